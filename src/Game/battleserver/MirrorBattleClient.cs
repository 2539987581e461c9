namespace VantorMirrorBattle;

/// <summary>Talks to the battle server for this player's game. The battle here computes nothing meanwhile; it shows what the server tells.</summary>
public static partial class MirrorBattleClient
{
    const string LogPrefix = "[MB-CLIENT] ";
    const double RetryAfter = 6, AckFlushSec = 5;
    const int MostRetries = 4;

    static BattleSocket? _socket;
    static PacketLine? _line;
    static int _port, _connectTries;
    static double _connectAt;
    /// <summary>Real time at which the line ends; 0 for not yet.</summary>
    static double _closeAt;

    /// <summary>The server has answered, and has got this player's team.</summary>
    public static bool Connected { get; private set; }
    public static bool JoinRejected { get; private set; }
    public static string JoinRejectReason { get; private set; } = "";
    /// <summary>The server fights.</summary>
    public static bool InBattle { get; private set; }
    public static int BattleId { get; private set; }
    /// <summary>Real time of the last message.</summary>
    public static double HeardAt { get; private set; }

    public static void Connect(int port)
    {
        DisconnectNow("新的一场");
        (_port, _connectTries) = (port, 0);
        Call();
    }

    static void Call()
    {
        ResetForNewBattle();
        MirrorBattleClientManager.Make();
        _socket?.Dispose();
        _socket = new(0);
        _line = _socket.Call(_port);
        _connectAt = GameTime.Real;
    }

    /// <summary>Calls again while nobody answers.</summary>
    public static void Tick()
    {
        if (Connected || _socket == null || _line!.IsOpen || GameTime.Real - _connectAt < RetryAfter || _connectTries >= MostRetries) return;
        Log.Warning($"{LogPrefix}★战斗服连接没成 ⇒ 重试第 {++_connectTries} 次");
        Call();
    }

    /// <summary>Every frame, also after the battle: the last word must still go out.</summary>
    internal static void TickAuto()
    {
        PayOwedGold();
        if (_socket == null) return;
        _socket.Tick();
        if (_closeAt > 0 && (GameTime.Real >= _closeAt || _line!.IsIdle)) { DisconnectNow("结算确认已送达"); return; }
        if (!Connected && _line is { IsOpen: true, HasEnded: false }) Join();
        while (_line!.TryTake(out byte[] bytes))
        {
            HeardAt = GameTime.Real;
            try { Handle(Wire.Read(bytes)); }
            catch (Exception error) { Log.Warning($"{LogPrefix}消息处理失败（已忽略）：{error.Message}"); }
        }
        if (Connected && _line.HasEnded) { Connected = false; Log.Info(LogPrefix + "战斗服断开"); }
        BindUnits();
    }

    static void Join()
    {
        if (SaveManager.GetSavePlayer() is not { } save) return;
        (Connected, HeardAt) = (true, GameTime.Real);
        Send(new JoinBattleMsg
        {
            token = NetSession.ResumeToken, mode = "coop", displayName = "", roomKey = MirrorBattleGate.RoomKey, expectPlayers = MirrorBattleGate.ExpectPlayers,
            accountId = NetSession.AccountId,
        });
        // How many enemies come is the server's to decide.
        Send(new TeamSnapshotMsg { teamJson = TeamSnapshotZip.Pack(CloudSaveSerializer.SerializeTeamSnapshot(save)), enemyGroup = MirrorBattleGate.EnemyGroup, seed = MirrorBattleGate.Seed });
    }

    static void Send(object message) => _line!.Send(Wire.Write(message));

    static void Handle(object message)
    {
        switch (message)
        {
            case JoinBattleReplyMsg { ok: false } no: (JoinRejected, JoinRejectReason) = (true, string.IsNullOrEmpty(no.reason) ? "rejected" : no.reason); break;
            case BattleStartMsg start: HandleBattleStart(start); break;
            case TurnStartMsg start: HandleTurnStart(start); break;
            case TurnProgressMsg progress: HandleTurnProgress(progress); break;
            case TurnResolveMsg round: HandleTurnResolve(round); break;
            case BattleOverMsg over: HandleBattleOver(over); break;
        }
    }

    /// <summary>What was said last still gets its time.</summary>
    public static void Disconnect()
    {
        if (SettledAckSent && Connected) _closeAt = GameTime.Real + AckFlushSec; else DisconnectNow("主动断开");
    }

    internal static void DisconnectNow(string why)
    {
        if (_socket == null) return;
        _socket.Dispose();
        (_socket, _line, _closeAt, Connected, InBattle) = (null, null, 0, false, false);
        Log.Info($"{LogPrefix}已断开（{why}）");
    }

    static void ResetForNewBattle()
    {
        (Connected, JoinRejected, JoinRejectReason, InBattle, BattleId, _closeAt) = (false, false, "", false, 0, 0);
        ResetUnits();
        ResetTurns();
        ResetSettlement();
    }
}

/// <summary>Keeps the line to the battle server going, whatever scene runs.</summary>
public sealed class MirrorBattleClientManager : Component
{
    static MirrorBattleClientManager? _instance;

    public static void Make()
    {
        if (_instance.Exists()) return;
        var root = new Entity(nameof(MirrorBattleClientManager));
        _instance = root.Add<MirrorBattleClientManager>();
        Scenes.KeepForRun(root);
        Host.Ended.Register(() => MirrorBattleClient.DisconnectNow("程序结束"));
    }

    protected override void FrameTick() => MirrorBattleClient.TickAuto();
}
