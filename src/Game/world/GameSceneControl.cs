namespace Vantor;

/// <summary>What a whole map is: lies on the root of its template.</summary>
public sealed class GameSceneControl : Component
{
    /// <summary>The town that the map belongs to; empty outside towns.</summary>
    public string townId = "";
    public Clip? bgm;
}
