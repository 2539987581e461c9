namespace VantorMirrorBattle;

/// <summary>One battle on the battle server, from the first call to its only end: settled by the server, or rejected, and then fought here.</summary>
public static class MirrorBattleGate
{
    const string LogPrefix = "[MB-GATE] ";
    const double WaitConnectGiveUpSec = 12, WaitBattleStartGiveUpSec = 75, WaitSceneGiveUpSec = 20, SilenceGiveUpSec = 90;

    /// <summary>From a successful begin to <see cref="End"/>.</summary>
    public static bool Active { get; private set; }
    /// <summary>The end has been told.</summary>
    public static bool Settled { get; private set; }
    public static string EnemyGroup { get; private set; } = "";
    public static string RoomKey { get; private set; } = "";
    public static int Seed { get; private set; }
    public static int ExpectPlayers { get; private set; } = 1;

    /// <summary>With the winner; 1 is the players' side.</summary>
    public static event Action<int>? OnSettled;
    /// <summary>With the reason, for the player.</summary>
    public static event Action<string>? OnRejected;

    static double _beganAt;
    static bool _everConnected;

    /// <summary>True when a run is under way, also an earlier one.</summary>
    /// <param name="why">For the log.</param>
    public static bool BeginWithRoom(string host, int port, string enemyGroup, string roomKey, int expectPlayers, int seed, string why)
    {
        if (Active) return true;
        if (port is < 1 or > ushort.MaxValue || host == "" || !ServerConfig.IsLocalHost(host))
        {
            // Whoever names another computer would get the player's login.
            Log.Warning($"{LogPrefix}没给本机的战斗服地址 ⇒ 不连（{why}）");
            return false;
        }
        (EnemyGroup, RoomKey, ExpectPlayers, Seed) = (enemyGroup, roomKey, Math.Max(1, expectPlayers), seed);
        (Active, Settled, _everConnected, _beganAt) = (true, false, false, GameTime.Real);
        MirrorBattleClient.Connect(port);
        Log.Info($"{LogPrefix}★ 本场交给战斗服：{host}:{port} 敌群={enemyGroup} 房={roomKey} 人数={ExpectPlayers}（{why}）");
        return true;
    }

    /// <summary>Once a frame, in the world and in a battle.</summary>
    public static void Tick()
    {
        if (!Active || Settled) return;
        MirrorBattleClient.Tick();
        if (ReasonToGiveUp() is { } reason)
        {
            Settled = true;
            Log.Warning($"{LogPrefix}★{reason} ⇒ 降级：本机照旧打（不再冻在观众模式）");
            Host.Tell(OnRejected, listener => ((Action<string>)listener)(reason), "a battle that the server does not fight");
        }
        else if (MirrorBattleClient.Ended)
        {
            Settled = true;
            MirrorBattleClient.ApplySettlementToLocalSave();
            MirrorBattleClient.SendSettledAck();
            Host.Tell(OnSettled, listener => ((Action<int>)listener)(MirrorBattleClient.Winner), "the end of a battle");
        }
    }

    static string? ReasonToGiveUp()
    {
        if (MirrorBattleClient.JoinRejected) return MirrorBattleClient.JoinRejectReason;
        double waited = GameTime.Real - _beganAt;
        bool isConnected = MirrorBattleClient.Connected;
        _everConnected |= isConnected;
        if (MirrorBattleClient.Ended) return null;
        if (MirrorBattleClient.InBattle)
            return !isConnected ? "战斗服中途断开" : GameTime.Real - MirrorBattleClient.HeardAt > SilenceGiveUpSec ? "战斗服一直没有消息"
                : waited > WaitSceneGiveUpSec && !BattleManager.GetInstance().Exists() ? "本机战斗没有开始" : null;
        return _everConnected && !isConnected ? "连上战斗服后又断开了（既没回执也没开场）"
            : !isConnected && waited > WaitConnectGiveUpSec ? $"连不上战斗服（{waited:0} 秒没连上）"
            : waited > WaitBattleStartGiveUpSec ? $"战斗服一直没开场（已等 {waited:0} 秒）" : null;
    }

    public static void End(string why)
    {
        if (!Active) return;
        (Active, Settled) = (false, false);
        MirrorBattleClient.Disconnect();
        Log.Info($"{LogPrefix}本场结束（{why}）");
    }
}
