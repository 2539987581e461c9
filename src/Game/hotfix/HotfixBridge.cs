namespace VantorNet;

/// <summary>
/// What downloaded code may call of the game, and the game of it: code sees each public function here that takes and gives plain values. Records are
/// fields joined by U+0001, lists are records by line. Here are the boxes in which each leaves work for the other.
/// </summary>
public static partial class HotfixBridge
{
    const char Between = '\u0001';
    const int MostEvents = 32, MostDraws = 8, MostReplies = 16, PatienceForReplies = 10000;
    const string KickNotice = "kick";

    static readonly Queue<string> _events = new(), _replies = new();
    static readonly Queue<int> _draws = new();
    static readonly HashSet<string> _hotUseItemIds = [];
    static readonly Lock _eventLock = new(), _replyLock = new();
    static string? _uiRequest;

    /// <summary>Downloaded code runs.</summary>
    public static bool HasScripts => HotfixBootstrap.Domain != null;

    // ---- What has happened, for downloaded code. The oldest go first ----
    public static void RequestEvent(string? kind, string? json)
    {
        if (string.IsNullOrEmpty(kind)) return;
        lock (_eventLock)
        {
            while (_events.Count >= MostEvents) _events.Dequeue();
            _events.Enqueue($"{kind}{Between}{json}");
        }
    }
    public static int EventCount { get { lock (_eventLock) return _events.Count; } }
    public static int GetEventCount() => EventCount;
    public static string? PeekEvent(int index) { lock (_eventLock) return _events.ElementAtOrDefault(index); }
    public static void ClearEvents() { lock (_eventLock) _events.Clear(); }

    // ---- What downloaded code should show: one at a time, the newest counts ----

    /// <summary>It has taken the request.</summary>
    public static bool UiRequestTaken { get; private set; }

    /// <summary>Asks downloaded code to show something; false when there is none. Nothing takes the place of the notice that the game is over.</summary>
    public static bool RequestUi(string kind, string? json)
    {
        if (!HasScripts || _uiRequest?.StartsWith(KickNotice + Between, StringComparison.Ordinal) == true) return false;
        (_uiRequest, UiRequestTaken) = ($"{kind}{Between}{json}", false);
        return true;
    }
    public static bool RequestUiIfIdle(string kind, string? json) => _uiRequest == null && RequestUi(kind, json);
    public static string? PeekUiRequest() => _uiRequest;
    public static void ClearUiRequest() => (_uiRequest, UiRequestTaken) = (null, true);

    // ---- Items that downloaded code uses itself ----
    public static bool RegisterHotUseItem(string itemId) => itemId != "" && (_hotUseItemIds.Add(itemId) || true);
    public static bool IsHotUseItem(string itemId) => _hotUseItemIds.Contains(itemId);
    /// <summary>False when there is nobody to use it.</summary>
    public static bool RequestUseItem(string itemId, int num) => IsHotUseItem(itemId) && RequestUi("useItem", WireJson.Write(new { id = itemId, num }));
    public static bool RequestUseItemIfIdle(string itemId, int num) => _uiRequest == null && RequestUseItem(itemId, num);

    // ---- The lottery of a vending machine, when downloaded code plays it ----
    public static bool LotteryReady { get; private set; }
    public static void SetLotteryReady(bool ready)
    {
        LotteryReady = ready;
        if (!ready) _draws.Clear();
    }
    /// <summary>Leaves it to downloaded code; false when there is none.</summary>
    public static bool TryRequestLotteryDraw(int count)
    {
        if (!LotteryReady) return false;
        while (_draws.Count >= MostDraws) _draws.Dequeue();
        _draws.Enqueue(count == 10 ? 10 : 1);
        return true;
    }
    public static int PeekLotteryDrawCount() => _draws.TryPeek(out int count) ? count : 0;
    public static void ClearLotteryDraw() => _draws.TryDequeue(out _);

    public static bool IsLotteryPanelOpen() => AutoSellPanel.GetInstance() is { IsOpenNow: true };
    /// <summary>The light runs to this lamp, and the text says what was won.</summary>
    public static bool LotterySpinResult(int landCell, string prizeText) => Guard("抽奖动画播放失败", false, () =>
    {
        if (!IsLotteryPanelOpen()) return false;
        AutoSellPanel.instance.PlayServerSpin(landCell, prizeText, null);
        return true;
    });

    // ---- A name that downloaded code asks the player for. It decides what to do with it ----
    static string? _namePanelInput;
    public static bool OpenNamePanel(string actorId)
    {
        if (GetnamePanel.GetInstance() is not { } panel) return false;
        _namePanelInput = null;
        panel.Open(actorId == "" ? ActorStat.HeroId : actorId, name =>
        {
            _namePanelInput = name;
            panel.Close();
        });
        return true;
    }
    public static bool IsNamePanelOpen() => GetnamePanel.GetInstance() is { Entity.Shown: true };
    /// <summary>Once; none before the player has confirmed it.</summary>
    public static string? PeekNamePanelInput() => Interlocked.Exchange(ref _namePanelInput, null);

    // ---- Requests of downloaded code to the server ----

    /// <summary>Answers in the server's place, for pictures.</summary>
    internal static Func<int, string?>? sampleAnswers;

    /// <summary>The answer comes into the box below. False when there is no line.</summary>
    public static bool NetSendJson(int op, string? dataJson)
    {
        if (sampleAnswers?.Invoke(op) is { } sample) { PushNetReply(op, 0, "", sample); return true; }
        if (NetManager.Instance is not { Connected: true } net) return false;
        SendRaw(net, op, dataJson ?? "");
        return true;
    }
    static async void SendRaw(NetManager net, int op, string dataJson)
    {
        try
        {
            var reply = await net.RequestAsync(op, new NetRawReq { data = dataJson }, PatienceForReplies);
            PushNetReply(op, reply.code, reply.msg, reply.data);
        }
        catch (Exception error) { PushNetReply(op, -2, "请求异常:" + error.Message, ""); }
    }
    public static void PushNetReply(int op, int code, string? msg, string? data)
    {
        lock (_replyLock)
        {
            _replies.Enqueue(string.Join(Between, op, code, msg?.Replace(Between, ' '), data));
            while (_replies.Count > MostReplies) _replies.Dequeue();
        }
    }
    public static string PeekNetReply() { lock (_replyLock) return _replies.TryPeek(out string? oldest) ? oldest : ""; }
    public static void ClearNetReply() { lock (_replyLock) _replies.TryDequeue(out _); }
    public static int NetReplyCount() { lock (_replyLock) return _replies.Count; }
}
