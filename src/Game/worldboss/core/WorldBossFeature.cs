namespace Vantor;

/// <summary>What the game knows about the world event, for the account and the zone that are logged in. It asks the server again from time to time.</summary>
public sealed class WorldBossFeature : Component
{
    const int PatienceMs = 8000;
    const double PauseOpen = 20, PauseClosed = 60, LeastPause = 5;

    public static WorldBossFeature? Instance;

    /// <summary>None while nobody is logged in.</summary>
    public WorldBossClient? api;
    public WorldBossOnlineServices? services;
    public WbActivity? activity;
    public WbPersonal? personal;
    public WbPunishment? punishment;
    public WbMarkers? worldMarkers;

    /// <summary>For the status line of the hub: the last failure, and the last news.</summary>
    public string error = "", message = "";
    /// <summary>Rises with each login. Whoever has waited for the server compares it before he writes anything.</summary>
    public int generation;
    bool _isPolling;
    (long Account, int Zone) _session;
    double _refreshAt, _lastPoll = double.NegativeInfinity;
    NetManager _manager = null!;

    static (long Account, int Zone) Login => (NetSession.AccountId, NetSession.ServerId);
    public static bool Ready => SaveManager.OnlineMode && Login is (> 0, > 0) && HotfixBridge.GetLocId() != "";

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
        if (_session != Login) BeginSession();
        if (HotfixBridge.IsInBattle()) { WorldBossPanel.Leave(); return; }
        if (_isPolling || !_manager.Connected || GameTime.Real < _refreshAt) return;
        Run(RefreshOverview);
    }

    void BeginSession()
    {
        ResetSession();
        _session = Login;
        api = new((op, body) => AskServer(op, body), _manager.Client);
        services = new(api);
        api.StateChanged += OnState;
        api.NoticeReceived += OnNotice;
        api.EnergyChanged += _ => PollSoon();
        api.MarkersChanged += markers => { worldMarkers = markers; WorldBossPanel.Redraw(); };
    }

    async Task<NetMsg?> AskServer(int op, string body) => await _manager.RequestAsync(op, body, PatienceMs);

    void ResetSession()
    {
        api?.Dispose();
        (api, services, activity, personal, punishment, worldMarkers) = (null, null, null, null, null, null);
        (error, message, _isPolling, _session, _refreshAt, _lastPoll) = ("", "", false, default, 0, double.NegativeInfinity);
        generation++;
        WorldBossPanel.Forget();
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
            var (own, penalty, markers) = (await client.Personal(now.activityId), await client.Punishment(), await client.Markers());
            if (asked == generation) (activity, personal, punishment, worldMarkers) = (now, own, penalty, markers);
        }
        finally { if (asked == generation) _isPolling = false; }
    }

    /// <summary>Does something that asks the server, and tells in the hub when it fails.</summary>
    public async void Run(Func<Task> action)
    {
        int asked = generation;
        string failure = "";
        try { await action(); }
        catch (Exception problem)
        {
            failure = problem is WbException ? problem.Message : "操作未完成，请刷新重试";
            Log.Warning("[WorldBoss] " + problem.Message);
        }
        if (asked != generation) return;
        error = failure;
        WorldBossPanel.Redraw();
    }

    void OnState(WbStatePush state)
    {
        if (activity?.activityId != state.activityId) return;
        (activity.curHp, activity.maxHp, activity.status) = (state.curHp, state.maxHp, state.status);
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
