namespace VantorNet;

/// <summary>Loads the downloaded code and drives it.</summary>
public static class HotfixBootstrap
{
    /// <summary>The downloaded code runs and is new enough.</summary>
    [NotBuilt] public static bool ReadyForOnlineGame => true;
    /// <summary>What the server says unasked and the game itself does not know.</summary>
    [NotBuilt] public static void RelayPush(int op, string dataJson) { }
}
