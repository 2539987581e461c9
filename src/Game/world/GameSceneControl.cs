namespace Vantor;

/// <summary>What a whole map is: lies on the root of its template.</summary>
public sealed class GameSceneControl : Component
{
    /// <summary>The town that the map belongs to; empty outside towns.</summary>
    public string townId = "";
    /// <summary>Where the fax leads from here: a map and an anchor on it. Empty on the open world map.</summary>
    public string returnLocId = "", returnTpId = "";
    /// <summary>While a member rides a tank.</summary>
    public Clip? bgmIfOnTank;
    public Clip? bgm;
    /// <summary>The ground that lies outside, seen at night around a room that does not fill the window: "sand", "rock" and so on.</summary>
    public string outside = "";
    /// <summary>Objects that the builders of maps note here.</summary>
    public List<Entity> flashObjs = [];
}
