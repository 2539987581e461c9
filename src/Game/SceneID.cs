namespace Vantor;

/// <summary>The names of the game's scenes.</summary>
public static class SceneID
{
    public const string Title = "Title", Game = "game", Battle = "Battle";
}
