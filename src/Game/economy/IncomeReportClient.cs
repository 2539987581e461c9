/*
 * Keeps the income of each account and zone in a journal file until the server has answered for
 * it. Report appends an entry, FrameTick waits until _flushAt, and Flush bundles what is pending
 * into the active request and sends it. Without a usable answer TryLater leaves that request in
 * place and sets the next try; otherwise Finish clears it and checks the granted gold. Only one
 * request is open at a time, and income that comes meanwhile stays in pending.
 */
namespace Vantor;

/// <summary>Tells the server of income that the game has credited itself. What comes within a moment goes out together.</summary>
public sealed class IncomeReportClient : Component
{
    /// <summary>
    /// MaxBatch only ends the wait early and does not cap a request: 14 entries gathered while
    /// another request was open go out together.
    /// </summary>
    public const int OpIncomeReport = 58, MaxBatch = 10, ImmediateGold = 50_000, ImmediateLegend = 20_000;
    const int TimeoutMs = 12_000;
    public const double FlushDelay = .6;
    const double SecondTryDelay = 1.2, LaterTryDelay = 10;

    /// <summary>One piece of income.</summary>
    public sealed class Pending { public string src = ""; public long gold, legend; public string note = ""; public string? battleId; }
    /// <summary>All income from one source.</summary>
    public sealed class Item { public string src = ""; public long gold, legend; public string note = ""; public string[] battleIds = []; }
    /// <summary>Goes out under the same id until it is answered.</summary>
    public sealed class Req { public int incomeProtocol = 1; public string reqId = ""; public Item[] items = []; }
    /// <summary>
    /// An item counts as granted only if both amounts equal its gold: for 500 sent, an answer of
    /// 500 reported and 400 granted puts the batch under review.
    /// </summary>
    public sealed class Grant { public string? src; public long reportedGold, grantedGold; }
    public sealed class Authorization { public Grant[]? granted, rejected; }
    public sealed class Journal
    {
        public List<Pending> pending = [];
        /// <summary>On its way, or waiting for the next try.</summary>
        public Req? active;
        /// <summary>The server has booked less than these say. They are kept for whoever looks into it.</summary>
        public List<Req> review = [];
    }

    static IncomeReportClient? _inst;

    readonly AccountJournal<Journal> _journal = new((account, zone) => Path.Combine("income-reports", $"{account}-{zone}.json"));
    bool _busy;
    /// <summary>
    /// Tries in a row without a usable answer; Finish sets it back to 0.
    /// </summary>
    int _failures;
    /// <summary>
    /// Serves both the gathering delay and the wait between tries. It starts at 0, so what an
    /// earlier run left in the journal goes out as soon as the connection allows.
    /// </summary>
    double _flushAt;

    protected override void Created() => _inst = this;

    public static void Report(string src, long gold, long legend, string note)
    {
        // One positive amount is enough, and a negative one beside it counts as 0: gold 500 with
        // legend -3 is booked as 500 and 0.
        if (src == "" || (gold <= 0 && legend <= 0) || _inst == null) return;
        if (!SaveManager.OnlineMode || !SaveManager.SaveBelongsToCurrentAccount() || NetSession.AccountId < 1 || NetSession.ServerId < 1) return;
        _inst.Add(new() { src = src, gold = Math.Max(0, gold), legend = Math.Max(0, legend), note = note, battleId = src == "battle" ? ServerBattleDropClient.BattleId : null });
    }

    void Add(Pending income)
    {
        var journal = _journal.Content;
        // Only the first entry starts the wait; later ones do not prolong it, so steady income
        // cannot hold back the report.
        if (journal is { active: null, pending.Count: 0 }) _flushAt = GameTime.Real + FlushDelay;
        journal.pending.Add(income);
        _journal.Write();
        // While a request is active, _flushAt holds the wait before its next try, which new income
        // must not cut short.
        if (journal.active == null && (income.gold >= ImmediateGold || income.legend >= ImmediateLegend || journal.pending.Count >= MaxBatch)) _flushAt = 0;
    }

    protected override void FrameTick()
    {
        if (_busy || GameTime.Real < _flushAt || !EconomyAuthorityClient.Ready || !NetManager.Instance!.Client.CanRetryTimedOutRequest(OpIncomeReport)) return;
        var journal = _journal.Content;
        if (journal.active != null || journal.pending.Count > 0) Flush(journal);
    }

    async void Flush(Journal journal)
    {
        // Set before the first await, since FrameTick would otherwise send the same batch again in
        // the next frame.
        _busy = true;
        try
        {
            if (journal.active == null)
            {
                journal.active = Bundle(journal.pending);
                journal.pending.Clear();
                // The id must be on disk before the request leaves: after a restart the same batch
                // then goes out under the same id, instead of its income being bundled under a new
                // one.
                _journal.Write();
            }
            var batch = journal.active;
            var reply = await NetManager.Instance!.RequestAsync(OpIncomeReport, batch, TimeoutMs);
            if (journal != _journal.Content) return;        // another account's waits in its own file
            // Any code but 0 and an unreadable body count as unanswered, so the batch stays
            // active.
            if (reply.code != 0 || reply.Body<Authorization>() is not { } answer) TryLater(batch);
            else Finish(journal, batch, answer);
        }
        finally { _busy = false; }
    }

    void TryLater(Req batch)
    {
        // The first failure waits 1.2 seconds and is not logged; from the second on it is 10
        // seconds, with a warning.
        bool isFirst = _failures++ == 0;
        _flushAt = GameTime.Real + (isFirst ? SecondTryDelay : LaterTryDelay);
        if (!isFirst) Log.Warning("[收入上报] 结果待确认，已保留同一请求号：" + batch.reqId);
    }

    void Finish(Journal journal, Req batch, Authorization answer)
    {
        (journal.active, _failures, _flushAt) = (null, 0, GameTime.Real + FlushDelay);
        if (GoldFullyAuthorized(batch, answer)) Log.Info("[收入上报] 已上报 reqId=" + batch.reqId);
        else
        {
            journal.review.Add(batch);
            Log.Warning("[收入上报] 金币授权不完整，原请求已保留待核对：" + batch.reqId);
        }
        // Written once, after the batch has left active and, if short of gold, entered review, so
        // that the file never lacks it in between.
        _journal.Write();
    }

    /// <summary>One entry for each source, in the order of their first income.</summary>
    public static Req Bundle(IEnumerable<Pending> income) => new()
    {
        reqId = $"ir-{Guid.NewGuid():N}",
        items = [.. income.GroupBy(one => one.src).Select(same => new Item
        {
            src = same.Key, gold = same.Sum(one => one.gold), legend = same.Sum(one => one.legend), note = same.First().note,
            battleIds = [.. same.Select(one => one.battleId).Where(id => !string.IsNullOrEmpty(id)).Distinct()!],
        })],
    };

    /// <summary>Sources that brought legend factors only need no entry.</summary>
    public static bool GoldFullyAuthorized(Req batch, Authorization answer) => batch.items.All(item =>
        item.gold == 0 || Array.Find(answer.granted ?? [], grant => grant.src == item.src) is { } grant && (grant.reportedGold, grant.grantedGold) == (item.gold, item.gold));
}
