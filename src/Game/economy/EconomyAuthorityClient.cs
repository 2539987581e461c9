namespace VantorNet;

/// <summary>Fetches the balance that the server keeps.</summary>
public sealed class EconomyAuthorityClient : Component
{
    /// <summary>The zone hears what the live save does.</summary>
    public static bool Ready => SaveManager.OnlineMode && SaveManager.SaveBelongsToCurrentAccount() && NetSession.ServerId > 0
        && NetManager.Instance is { Connected: true, IsReconnecting: false } && SaveManager.GetSavePlayer() != null;

    /// <summary>The save's gold has followed the server's.</summary>
    [NotBuilt] public static event Action? Changed { add { } remove { } }

    [NotBuilt] public static void RequestQuery() { }
    /// <summary>The server tells its balance with each stored save.</summary>
    [NotBuilt] public static void SaveReceipt(GoldAuthority? authority, int goldSent) { }
    /// <summary>The server tells of a change.</summary>
    [NotBuilt] public static void Push(string json) { }
    /// <summary>The player is back at the game.</summary>
    [NotBuilt] public static void Resume() { }
}
