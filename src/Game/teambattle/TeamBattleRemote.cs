namespace Vantor;

/// <summary>The side that joins another player's battle.</summary>
public static partial class TeamBattleRemote
{
    public static bool IsWorldReady() => Scenes.IsLoaded(SceneID.Game);
}
