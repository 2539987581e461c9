namespace VantorNet;

/// <summary>Battles with others, as the server tells of them. A script may not take long, so everything is worked off after the call.</summary>
public static partial class HotfixBridge
{
    /// <summary>How many travel together, with the player; 0 without a team.</summary>
    public static void NoteTeam(int members) => TeamBattleClient.HasTeam = members > 1;
    public static void OnInvitedToBattle(long roomId, long hostAccountId, string hostName) => Host.Post(() => TeamBattleClient.OnInvitedToBattle(roomId, hostAccountId, hostName));
    public static void OnFrame(int type, long roomId, string data) => TeamBattleClient.OnFrame(type, roomId, data);
    public static void RequestAbort(long roomId, string text) => Host.Post(() => TeamBattleClient.RequestAbort(roomId, text));
}
