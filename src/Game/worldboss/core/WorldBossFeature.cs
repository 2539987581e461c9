namespace Vantor;

/// <summary>What the game knows about the world event, for the account and the zone that are logged in. It asks the server again from time to time.</summary>
public sealed partial class WorldBossFeature : Component
{
    const int PatienceMs = 8000;
    const double PauseOpen = 20, PauseClosed = 60, LeastPause = 5;

    public static WorldBossFeature? Instance;

    /// <summary>None while nobody is logged in.</summary>
    public WorldBossClient? api;
    public WorldBossOnlineServices? services;
    public WorldBossEpilogueClient? epilogue;
    public WorldBossPreludeNetwork? prelude;
    public WbActivity? activity;
    public WbPersonal? personal;
    public WbCooldown? cooldown;
    public WbPunishment? punishment;
    public WbMarkers? worldMarkers;

    /// <summary>For the status line of the hub: the last failure, and the last news.</summary>
    public string error = "", message = "";
    /// <summary>Rises with each login. Whoever has waited for the server compares it before he writes anything.</summary>
    public int generation;
    bool _isPolling, _endTold;
    Func<bool> _isSame = () => false;
    double _refreshAt, _lastPoll = double.NegativeInfinity;
    NetManager _manager = null!;

    public static bool Ready => SaveManager.OnlineMode && NetSession.Login is (> 0, > 0) && SaveManager.GetSavePlayer() != null && HotfixBridge.GetLocId() != "";

    protected override void Created()
    {
        Instance = this;
        _manager = Need<NetManager>();
        _manager.OnReconnected += PollSoon;
    }

    protected override void Destroyed()
    {
        _manager.OnReconnected -= PollSoon;
        ResetSession();
        if (Instance == this) Instance = null;
    }

    protected override void FrameTick()
    {
        if (!Ready)
        {
            if (api != null) ResetSession();
            return;
        }
        if (!_isSame()) BeginSession();
        TickPlaces();
        TellEnd();
        if (HotfixBridge.IsInBattle()) { WorldBossPanel.Leave(); return; }
        ForgetLostFight();
        if (_isPolling || IsStarting || WorldBossBattle.Active || !_manager.Connected || GameTime.Real < _refreshAt) return;
        Run(RefreshOverview);
    }

    /// <summary>How the boss fell is news: it shows itself as soon as the party could walk. Whoever leaves in the middle is told again after the next login.</summary>
    void TellEnd()
    {
        // On the way to a mate's battle it would still stand there.
        if (_endTold || TeamBattleClient.WorldMoveLocked || epilogue?.State is not { eligible: true, animationSeen: false } ended || GameManager.GetInstance() is not { } world || !AutoSaveController.IsFree(world)) return;
        _endTold = true;
        WorldBossSettlementView.instance.Open(ended, null);
    }

    void BeginSession()
    {
        ResetSession();
        (_isSame, var save) = (NetSession.Same(), SaveManager.GetSavePlayer()!);
        api = new((op, body) => AskServer(op, body), _manager.Client);
        services = new(api, save);
        epilogue = new(api, services, save);
        prelude = new(api, services, save);
        api.TeamStarted += OnTeamStart;
        api.StateChanged += OnState;
        api.NoticeReceived += OnNotice;
        api.EnergyChanged += push => { services.EnergyPush(push); PollSoon(); };
        api.MarkersChanged += markers => { worldMarkers = markers; WorldBossPanel.Redraw(); };
    }

    async Task<NetMsg?> AskServer(int op, string body) => await _manager.RequestAsync(op, body, PatienceMs);

    void ResetSession()
    {
        if (api != null) WorldBossBattle.Clear();
        api?.Dispose();
        services?.Dispose();
        prelude?.Dispose();
        (prelude, api, services, epilogue, activity, personal, cooldown, punishment, worldMarkers) = (null, null, null, null, null, null, null, null, null);
        (error, message, _isPolling, _isSame, _refreshAt, _lastPoll) = ("", "", false, () => false, 0, double.NegativeInfinity);
        (IsStarting, _endTold) = (false, false);
        generation++;
        WorldBossPanel.Forget();
        WorldBossSettlementView.Forget();
    }

    /// <summary>Many shadows fall at the same time, and each is news: one question for all of them.</summary>
    void PollSoon() => _refreshAt = Math.Min(_refreshAt, _lastPoll + LeastPause);

    public async Task RefreshOverview()
    {
        if (_isPolling || api is not { } client) return;
        int asked = generation;
        (_isPolling, _lastPoll) = (true, GameTime.Real);
        _refreshAt = GameTime.Real + (WorldBossPanel.IsOpen ? PauseOpen : PauseClosed);
        try
        {
            var now = await client.Activity();
            var (own, pauses, penalty, markers) = (await client.Personal(now.activityId), await client.Cooldown(), await client.Punishment(), await client.Markers());
            if (asked != generation) return;
            (activity, personal, cooldown, punishment, worldMarkers) = (now, own, pauses, penalty, markers);
            // Whatever cannot be settled there must not keep the farewell away.
            try { await services!.Refresh(); }
            finally { await epilogue!.Refresh(); }
            // There is no event for him yet: instead of its rules comes what he lacks.
            if (now.activityId == 0 && WorldBossPanel.IsOpen) await client.Rules();
        }
        finally { if (asked == generation) _isPolling = false; }
    }

    /// <summary>Does something that asks the server, and tells in the hub when it fails.</summary>
    public async void Run(Func<Task> action)
    {
        int asked = generation;
        string failure = "";
        try { await action(); }
        catch (Exception problem) { failure = ReasonOf(problem); }
        if (asked != generation) return;
        error = failure;
        WorldBossPanel.Redraw();
    }

    void OnState(WbStatePush state)
    {
        if (activity?.activityId != state.activityId) return;
        (activity.curHp, activity.maxHp, activity.status) = (state.curHp, state.maxHp, state.status);
        WorldBossBattle.NoteState(state, activity.activityId);
        WorldBossPanel.Redraw();
    }

    void OnNotice(WbNotice notice)
    {
        message = WorldBossPanel.Safe(notice.text);
        PollSoon();
        if (!HotfixBridge.IsInBattle()) HotfixBridge.Tip(message);
        WorldBossPanel.Redraw();
    }
}
