/*
 * Brings a team battle onto the battle server and back. A battle starts in one of two ways:
 * OnEncounterAskTeam asks for mates and opens a room, or OnPush receives another player's
 * invitation, and both go through MirrorBattleGate.BeginWithRoom. Tick, called each frame, then
 * drives the gate and the command menu. The gate answers once, through OnSettled or OnRejected,
 * and both handlers call MirrorBattleGate.End, because a gate left active would take the next
 * battle for this one. Without a host and a port, Tick and OnEncounterAskTeam do nothing.
 */
namespace VantorMirrorBattle;

/// <summary>Hands team battles to the battle server, when the program was started with the address of one.</summary>
public static partial class MirrorBattleProduct
{
    public const int AskTeam = 56, Invitation = 9410;
    const string LogPrefix = "[MB-PROD] ";
    const int AskMs = 3000, DefaultSeed = 20261003;
    const double RoomLasts = 120, TipPause = 1.5;

    /// <summary>Of the battle server.</summary>
    public static string HostOverride = "";
    public static int PortOverride;

    /// <summary>
    /// The client whose pushes are being listened to; null until the first one is found.
    /// </summary>
    static NetClient? _heard;
    static string _myRoom = "";
    static double _roomMadeAt, _lastTipAt = double.MinValue;

    public static bool Enabled => HostOverride != "" && PortOverride > 0;

    /// <summary>Once a frame, also in a battle.</summary>
    public static void Tick()
    {
        if (!Enabled) return;
        Init();
        MirrorBattleGate.Tick();
        TickMenu();
    }

    static void Init()
    {
        // Runs every frame because the client can be replaced, and a new one needs its own push
        // handler.
        if (NetManager.Instance?.Client is not { } client || client == _heard) return;
        // The gate's events are static and outlive a client. Subscribing again for a second client
        // would handle every ending twice.
        if (_heard == null)
        {
            MirrorBattleGate.OnSettled += OnSettled;
            MirrorBattleGate.OnRejected += OnRejected;
        }
        _heard = client;
        client.OnServerPush += OnPush;
    }

    /// <summary>Sets the dice by it, too.</summary>
    public static int MakeSeed()
    {
        // The remainder lies between 0 and 1,999,999,999 and so fits an int. Zero is replaced
        // because EnterBattleAsMate reads a seed of 0 as none given.
        int seed = (int)(GameTime.UtcNow.Ticks % 2_000_000_000);
        if (seed == 0) seed = DefaultSeed;
        Dice.Seed(seed);
        return seed;
    }

    // ---- Who meets the enemy ----

    /// <summary>To be called before the battle here begins. With a mate online the server fights it, else it is an ordinary one.</summary>
    public static async void OnEncounterAskTeam(string enemyGroup, int seed, bool isBoss)
    {
        if (!Enabled) return;
        // A room name is kept for 120 seconds, so encounters within that time name the same room.
        if (_myRoom == "" || GameTime.Real - _roomMadeAt > RoomLasts)
            (_myRoom, _roomMadeAt) = ($"b{NetSession.AccountId}-{GameTime.UtcNow.Ticks % 100_000_000}", GameTime.Real);
        if (NetManager.Instance is not { } net) { FallBack("无 NetManager"); return; }
        var ask = new ServerBattleOpenReq { battleId = _myRoom, enemyGroup = enemyGroup, seed = seed, isBoss = isBoss, expectPlayers = 2, hostName = NetSession.Username };
        var reply = await net.RequestAsync(AskTeam, ask, AskMs);
        // A failed request or a reply without a body counts as nobody invited. With two mates
        // reached, the gate is told to expect three players.
        int invited = reply.code == 0 ? reply.Body<ServerBattleOpenResult>()?.pushed ?? 0 : 0;
        if (invited < 1) FallBack(reply.code == 0 ? "没有在线队友" : "区服不接这一场");
        else MirrorBattleGate.BeginWithRoom(HostOverride, PortOverride, enemyGroup, _myRoom, invited + 1, seed, "遇敌开战（组队）");
    }

    static void FallBack(string why)
    {
        Log.Info($"{LogPrefix}这一场走老路径（{why}）");
        TeamBattleClient.ReportBattleStart();
    }

    // ---- Who is invited ----

    public static void OnPush(NetMsg push)
    {
        if (push.op != Invitation || push.Body<ServerBattleInvitePushMsg>() is not { action: 0, battleId.Length: > 0 } invitation) return;
        if (BattleManager.ViewerMode || GameManager.GetInstance() is not { } world || world.BattleSceneBusy())
        {
            Log.Warning($"{LogPrefix}收到同战邀请，但本机正在战斗/已在场上 ⇒ 忽略（房={invitation.battleId}）");
            return;
        }
        EnterBattleAsMate(invitation);
    }

    static void EnterBattleAsMate(ServerBattleInvitePushMsg invitation)
    {
        string group = invitation.enemyGroup ?? "";
        if (!MirrorBattleGate.BeginWithRoom(HostOverride, PortOverride, group, invitation.battleId!, invitation.expectPlayers, invitation.seed, "受邀同战"))
        {
            Tip("这场没连上战斗服，先不进去了");
            return;
        }
        // The dice must be set before the battle starts, or its first throws would not follow the
        // invitation's seed.
        Dice.Seed(invitation.seed == 0 ? DefaultSeed : invitation.seed);
        // If no battle opens here, the gate has to be closed again, else it would stay active with
        // nothing to fight.
        if (!HotfixBridge.StartBattleByEnemyGroup(group, invitation.isBoss, "mb-mate")) MirrorBattleGate.End("受邀进场失败");
    }

    // ---- The end ----

    static void OnSettled(int winner)
    {
        var battle = BattleManager.GetInstance();
        if (battle.Exists()) battle.isSettledByServer = true;
        MirrorBattleGate.End("服务端结算完毕");
        if (!battle.Exists()) return;
        // After a win, Leave is handed over as a callback to the settlement messages; any other
        // result leaves at once.
        if (winner == 1) battle.PlayServerSettlementMessages(MirrorBattleClient.RewardExp, MirrorBattleClient.RewardGold, MirrorBattleClient.RewardDrops, Leave);
        else Leave();

        void Leave()
        {
            battle.CleanupServerDrivenBattleArtifacts();
            battle.OnBattleEnd(isAlive: true, isWin: winner == 1);
        }
    }

    static void OnRejected(string reason)
    {
        Tip($"战斗服没接上（{reason}）… 这一场改为本机进行");
        // The battle here has waited for this, and goes on by itself.
        MirrorBattleGate.End("战斗服回绝：" + reason);
    }

    static void Tip(string text)
    {
        // A tip within 1.5 seconds of the last one shown is dropped, not queued.
        if (GameTime.Real - _lastTipAt < TipPause) return;
        _lastTipAt = GameTime.Real;
        HotfixBridge.Tip(text);
    }
}
