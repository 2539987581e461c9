namespace VantorNet;

/// <summary>Keeps the gold of the live save in step with the balance at the server, where the server keeps one.</summary>
public sealed class EconomyAuthorityClient : Component
{
    const int QueryOp = 95, ResumeOp = 96, TimeoutMs = 8000;
    const double BetweenQueriesSec = 2, RepeatedWithinSec = 5;

    sealed class Balance { public int gold; }
    sealed class Notice { public GoldAuthority? authority = null; public string? reason = null; }

    static EconomyAuthorityClient? _inst;

    /// <summary>It is about the gold of this game.</summary>
    Func<bool> _isSame = () => false;
    bool _querying, _wanted;
    double _next;
    string _map = "", _lastReason = "";
    /// <summary>A correction that came with a stored save. The server tells of it once more.</summary>
    (int Mode, long? Gold, double At) _corrected;

    /// <summary>The zone hears what the live save does.</summary>
    public static bool Ready => SaveManager.OnlineMode && SaveManager.SaveBelongsToCurrentAccount() && NetSession.ServerId > 0
        && NetManager.Instance is { Connected: true, IsReconnecting: false } && SaveManager.GetSavePlayer() != null;

    /// <summary>The server has changed the save's gold.</summary>
    public static event Action? Changed;
    public static void TellChange() => Changed?.Invoke();

    protected override void Created()
    {
        _inst = this;
        Scenes.SceneLoaded += _ => RequestQuery();
    }

    public static void RequestQuery() { if (_inst != null) _inst._wanted = true; }
    /// <summary>The player is back at the game.</summary>
    public static void Resume() => _inst?.Query(isBack: true);

    protected override void FrameTick()
    {
        if (!Ready) { _isSame = () => false; return; }
        if (!_isSame()) (_isSame, _lastReason, _corrected, _wanted, _next) = (NetSession.Same(), "", default, true, 0);
        if (GameManager.GetInstance() is { activeGameSceneId: { Length: > 0 } map } && map != _map) (_map, _wanted) = (map, true);
        if (_wanted && GameTime.Real >= _next) Query(isBack: false);
    }

    async void Query(bool isBack)
    {
        if (_querying || !Ready) return;
        _next = GameTime.Real + BetweenQueriesSec;
        // The server would answer for a save that is no longer true.
        _wanted = CloudSaveManager.LocalHasUnsyncedChanges;
        if (_wanted) return;
        _querying = true;
        try
        {
            var (isSame, sent) = (NetSession.Same(), SaveManager.GetSavePlayer()!.gold);
            var reply = await NetManager.Instance!.RequestAsync(isBack ? ResumeOp : QueryOp, isBack ? new Balance { gold = sent } : null, TimeoutMs);
            if (reply.code == 0 && Ready && isSame()) Apply(reply.Body<GoldAuthority>(), sent);
        }
        catch (Exception error) { Log.Warning("[金币对账] " + error.Message); }
        finally { _querying = false; }
    }

    /// <summary>The server tells of a change.</summary>
    public static void Push(string json)
    {
        if (_inst == null || !Ready || WireJson.Read<Notice>(json) is not { authority: { } told } notice) return;
        var (mode, gold, at) = _inst._corrected;
        _inst._corrected = default;
        if ((mode, gold) == (told.mode, told.gold) && GameTime.Real - at < RepeatedWithinSec) return;
        if (string.IsNullOrEmpty(told.reason)) told.reason = notice.reason;
        // What was earned or spent since the last stored save is not in that balance.
        if (!told.corrected && CloudSaveManager.LocalHasUnsyncedChanges) RequestQuery();
        else _inst.Apply(told, SaveManager.GetSavePlayer()!.gold);
    }

    /// <summary>The server tells its balance with each stored save.</summary>
    public static void SaveReceipt(GoldAuthority? told, int goldSent)
    {
        if (_inst == null || !Ready || told == null) return;
        _inst.Apply(told, goldSent);
        if (told.corrected) _inst._corrected = (told.mode, told.gold, GameTime.Real);
    }

    /// <param name="sent">The gold that the server knew of. What was spent since then stays spent.</param>
    void Apply(GoldAuthority? told, int sent)
    {
        var save = SaveManager.GetSavePlayer()!;
        if (told is not { mode: not 0, goldAuth: true, gold: >= 0 and <= int.MaxValue and var balance }) return;
        if (!told.corrected && save.gold != sent) { RequestQuery(); return; }
        int gold = (int)Math.Max(0, balance + Math.Min(0, save.gold - sent));
        if (gold != save.gold)
        {
            save.gold = gold;
            SaveManager.SaveLocalCheckpoint();
            TellChange();
        }
        if (!told.corrected || string.IsNullOrEmpty(told.reason) || told.reason == _lastReason) return;
        _lastReason = told.reason;
        HotfixBridge.Tip(told.reason);
    }
}
