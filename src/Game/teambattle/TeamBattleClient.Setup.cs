namespace Vantor;

/// <summary>The host takes the mate's party into his battle, and tells him what it begins with.</summary>
public static partial class TeamBattleClient
{
    const int SetupResendForHelloMax = 3;

    static string? _lastSetupJson;
    static int _setupResends;
    static bool _mateGone;
    /// <summary>The mate's party has taken its places.</summary>
    static bool _remoteTeamInjected;

    /// <summary>The mate is on his way.</summary>
    public static bool RemoteHelloArrived { get; private set; }
    /// <summary>The mate's party, as his game has sent it.</summary>
    public static string? RemoteSnapshot { get; private set; }
    /// <summary>All mates can choose their commands at the same time.</summary>
    public static bool RemoteSupportsLockstep { get; private set; }
    /// <summary>A room holds two.</summary>
    public static long MateAccount => _mates.FirstOrDefault();
    /// <summary>He has left, or his line is lost.</summary>
    public static bool MateGoneAway => _mateGone || !Online();
    public static bool IsMateOffline(long accountId) => HasRemoteMate && MateGoneAway && accountId == MateAccount;

    /// <summary>The mate still looks at the round.</summary>
    public static bool WaitsForPlayback => HasListeners && !MateGoneAway && RuntimeTuning.ReliableFramesEnabled && !MatePlaybackCaughtUp;

    static void ResetRemoteJoinHandshake() =>
        (_lastSetupJson, _setupResends, _mateGone, _remoteTeamInjected, RemoteHelloArrived, RemoteSnapshot, RemoteSupportsLockstep) = (null, 0, false, false, false, null, false);

    /// <param name="data">Account, number of the hello, and 1 when commands can be chosen at the same time.</param>
    static void NoteRemoteHello(string data)
    {
        RemoteHelloArrived = true;
        RemoteSupportsLockstep = data.Split('|') is [_, _, "1", ..];
        // His return can have been told before this game became the host.
        if (_mateGone) NoteMateBack(MateAccount);
        // He has not heard of the beginning.
        else if (_lastSetupJson != null && _setupResends++ < SetupResendForHelloMax) SendEvent(TSetup, _lastSetupJson);
    }

    /// <summary>After the mate's party has taken its places.</summary>
    public static void BroadcastSetup(string enemyGroupName, bool isBoss, string enemies, string enemyPos)
    {
        _remoteTeamInjected = true;
        string team = CloudSaveSerializer.SerializeTeamSnapshot(SaveManager.GetSavePlayer());
        _lastSetupJson = WireJson.Write(new SetupPayload
        {
            accountId = NetSession.AccountId, enemyPrefab = enemyGroupName, isBoss = isBoss ? 1 : 0, team = TeamSnapshotZip.ShouldCompress(team) ? TeamSnapshotZip.Pack(team) : team,
            enemies = enemies, enemyPos = enemyPos, turn = LastTurnNum, sentUtcMs = new DateTimeOffset(GameTime.UtcNow).ToUnixTimeMilliseconds(),
            worldBoss = WorldBossBattle.StartData,
        });
        Log.Info($"[TeamBattle] 广播 setup enemy={enemyGroupName} {enemies} {enemyPos}");
        SendEvent(TSetup, _lastSetupJson);
    }
}
