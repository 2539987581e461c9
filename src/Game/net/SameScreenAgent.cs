namespace Vantor;

/// <summary>Tells the server where this player's party walks and how it looks, so that others on the map see it; the others come back as pushes.</summary>
public sealed partial class SameScreenAgent : Component
{
    const int EnterScene = 12, Move = 13, State = 14, NoPlace = 1309;
    const double TickInterval = 0.1;
    /// <summary>While packets carry the steps, one goes over the line now and then: it is answered.</summary>
    const double TcpMoveKeepAliveSec = 3;
    /// <summary>A longer way is a jump, and is told as if he had just come.</summary>
    const float TeleportJumpCells = 2;

    public static SameScreenAgent? Instance { get; private set; }

    double _nextTick;
    /// <summary>The map of the last report; empty when the server must be told anew.</summary>
    string _reportedLoc = "";
    Vector2? _reportedCell;
    string _reportedLooks = "";
    int _moveSeq;
    double _lastTcpMoveAt;

    static GameManager? World => GameManager.GetInstance();
    static bool IsOnline => SaveManager.OnlineMode && NetSession.ServerId > 0 && NetManager.Instance is { Connected: true };
    static bool InBattle => Scenes.IsLoaded(SceneID.Battle);

    protected override void Created() => Instance = this;
    protected override void Destroyed() { if (Instance == this) Instance = null; }

    // ---- What makes the last report worthless ----

    /// <summary>The leader has jumped: the place is reported anew.</summary>
    public static void ResetReportedCell() { if (Instance is { } agent) agent._reportedLoc = ""; }
    /// <summary>The server may have forgotten where everybody stands.</summary>
    public static void OnReconnected()
    {
        ResetReportedCell();
        RealtimeUdpClient.Start(NetSession.ZoneHost, NetSession.UdpPort, NetSession.ResumeToken);
    }
    /// <summary>"no" is no tank. The next look at the party tells it.</summary>
    public static void NotifyVehicleChange(string tankId, string tankIdOld) { if (Instance is { } agent) agent._nextTick = 0; }

    protected override void FrameTick()
    {
        if (!IsOnline || World is not { Leader: { } leader } world || !world.player.Exists() || world.activeGameSceneId == "")
        {
            _reportedLoc = "";
            ForgetOthers();
            return;
        }
        TickOthers();
        if (GameTime.Unscaled >= _nextTick)
        {
            _nextTick = GameTime.Unscaled + TickInterval;
            ReportLooks(world);
        }
        if (InBattle) return;

        var cell = new Vector2(PlayerContorlNew.SnapCellCenter(leader.targetPosition.X), PlayerContorlNew.SnapCellCenter(leader.targetPosition.Y));
        if (_reportedLoc != world.activeGameSceneId || _reportedCell is not { } last || Vector2.Distance(last, cell) > TeleportJumpCells) ReportPlace(world, leader, cell);
        else if (last != cell) ReportStep(leader, cell);
        _reportedCell = cell;
    }

    void ReportPlace(GameManager world, PlayerContorlNew leader, Vector2 cell)
    {
        string loc = _reportedLoc = world.activeGameSceneId;
        ForgetOthers();
        _reportedLooks = Looks(world);
        var ask = new EnterSceneReq
        {
            locId = loc, x = cell.X, y = cell.Y, dir = leader.directionRecord, vehicleId = VehicleLook(leader.actorStat?.tankId), unitId = ActorStat.HeroId,
            followers = Followers(world), skinId = ActorSkinResolver.CurrentSkinId(ActorStat.HeroId),
        };
        NetManager.Instance!.Client.SendRealtime(EnterScene, ask, reply =>
        {
            // He may be elsewhere by now.
            if (_reportedLoc != loc || World?.activeGameSceneId != loc) return;
            if (reply.code == NoPlace) Log.Warning("[SameScreen] " + reply.msg);
            if (reply.code == 0) foreach (var player in reply.Body<EnterSceneResult>()?.players ?? []) Show(player);
        });
    }

    void ReportStep(PlayerContorlNew leader, Vector2 cell)
    {
        var step = new SceneMoveReq
        {
            x = cell.X, y = cell.Y, dir = leader.directionRecord, unitId = ActorStat.HeroId, seq = ++_moveSeq, ts = (float)GameTime.Unscaled,
            skinId = ActorSkinResolver.CurrentSkinId(ActorStat.HeroId),
        };
        bool isSent = RealtimeUdpClient.TrySendMove(step.seq, step.ts, step.x, step.y, ActorStat.HeroId, step.dir);
        if (isSent && GameTime.Unscaled - _lastTcpMoveAt <= TcpMoveKeepAliveSec) return;
        _lastTcpMoveAt = GameTime.Unscaled;
        NetManager.Instance!.Client.SendRealtime(Move, step, reply =>
        {
            if (reply.code == 0) return;
            _reportedLoc = "";
            Log.Warning($"[SameScreen] 移动上报被拒 code={reply.code} msg={reply.msg} → 已作废上报格子，下一帧重发真实位置");
        });
    }

    /// <summary>Tanks, skins, who follows, and whether he fights.</summary>
    void ReportLooks(GameManager world)
    {
        string looks = Looks(world);
        if (_reportedLoc == "" || looks == _reportedLooks) return;
        _reportedLooks = looks;
        NetManager.Instance!.Client.SendRealtime(State, new SceneStateReq
        {
            state = InBattle ? 1 : 0, vehicleId = VehicleLook(world.Leader?.actorStat?.tankId), unitId = ActorStat.HeroId, followers = Followers(world),
            skinId = ActorSkinResolver.CurrentSkinId(ActorStat.HeroId),
        });
    }

    static string Looks(GameManager world) => string.Join('|', Followers(world).Select(member => $"{member.unitId}:{member.vehicleId}:{member.skinId}")
        .Append(VehicleLook(world.Leader?.actorStat?.tankId)).Append(ActorSkinResolver.CurrentSkinId(ActorStat.HeroId)).Append(InBattle.ToString()));

    static FollowerWrap[] Followers(GameManager world) =>
    [
        .. world.teamFollower.Where(follower => follower.Exists()).Select((follower, i) =>
        {
            var walker = follower!.Get<TeamFollowerControl>();
            string unit = walker?.actorId is { Length: > 0 } actor ? actor : "main" + (i + 2);
            return new FollowerWrap { unitId = unit, vehicleId = VehicleLook(walker?.tankId), skinId = ActorSkinResolver.CurrentSkinId(unit) };
        }),
    ];

    /// <summary>The chassis; empty on foot.</summary>
    static string VehicleLook(string? tankId) =>
        string.IsNullOrEmpty(tankId) ? "" : StringUtil.GetDipanIdByTankId(tankId) is { Length: > 0 } chassis ? chassis : tankId.StartsWith("taxi_", StringComparison.Ordinal) ? "taxi_01" : tankId;
}
