namespace Vantor;

/// <summary>A battle as the server sees it.</summary>
public sealed class BattleRun
{
    public BattleRunOpenReq open = new();
    /// <summary>Without a battle id until the server has given one.</summary>
    public BattleClientSettleReq settle = new();
}

/// <summary>The end of a fight against the world boss.</summary>
public sealed class BossSettlement { public string sessionId = "", reqId = ""; public int rounds; public WbAccountDamage[] damageByAccount = []; }

/// <summary>
/// What won battles drop. A battle stays in the journal until the server has a save that holds its drops: so neither a lost answer, nor a closed program,
/// nor a login that goes on from an older save loses or doubles them.
/// </summary>
public sealed class BattleSettlementRecovery : Component
{
    const int OpenOp = 59, SettleOp = 60, BossOp = 78, PatienceMs = 8000;
    const double ShortestPauseSec = 5, LongestPauseSec = 600;
    /// <summary>In the save, before a battle's id: its drops are there.</summary>
    public const string Marker = "battle_settlement_received_";

    static BattleSettlementRecovery? _inst;

    /// <summary>Won battles.</summary>
    readonly AccountJournal<List<BattleRun>> _journal = new((account, zone) => Path.Combine("BattleSettlements", $"{zone}_{account}.json"));
    bool _busy;
    double _next, _pause = ShortestPauseSec;

    protected override void Created() => _inst = this;

    /// <summary>True when the server knows the battle.</summary>
    public static async Task<bool> Open(BattleRun run)
    {
        if (run.settle.battleId != "") return true;
        var opened = (await NetManager.Instance!.RequestAsync(OpenOp, run.open, PatienceMs)).Body<BattleRunOpenResult>();
        // An answer that comes late may belong to an earlier battle.
        if (opened?.battleNonce == run.open.battleNonce) run.settle.battleId = opened.battleId;
        return run.settle.battleId != "";
    }

    /// <summary>The battle is won: from now on its drops are safe. None when the server does not answer.</summary>
    public static Task<BattleClientDropDto[]?> Settle(BattleRun run)
    {
        _inst!._journal.Content.Add(run);
        _inst._journal.Write();
        return Fetch(run);
    }

    static async Task<BattleClientDropDto[]?> Fetch(BattleRun run)
    {
        if (!await Open(run)) return null;
        var settled = (await NetManager.Instance!.RequestAsync(SettleOp, run.settle, PatienceMs)).Body<BattleClientSettleResult>();
        return settled?.battleId == run.settle.battleId ? settled.drops : null;
    }

    /// <summary>Puts the drops into the save, once.</summary>
    public static List<ItemInstance> Store(BattleRun run, BattleClientDropDto[] drops)
    {
        var save = SaveManager.GetSavePlayer()!;
        if (IsStored(run, save)) return [];
        List<ItemInstance> items = [.. drops.Select(drop => new ItemInstance(drop.itemId, drop.num, false, 0, 0)
        {
            instanceId = drop.instanceId, dropToken = drop.dropToken, affixId = drop.affixId, affixStar = drop.star,
        })];
        items.ForEach(ItemGrant.GrantToBagOrWarehouse);
        save.UpdateEventStat(Marker + run.settle.battleId, 1);
        CloudSaveManager.MarkDirtyAndPushSoon();
        return items;
    }

    static bool IsStored(BattleRun run, SavePlayer save) => run.settle.battleId != "" && save.GetEventStat(Marker + run.settle.battleId) > 0;

    static bool IsWorldFree => EconomyAuthorityClient.Ready && GameManager.GetInstance() is { isPause: false };

    protected override void FrameTick()
    {
        if (_busy || GameTime.Real < _next || !IsWorldFree || _journal.Content.Count + _bosses.Content.Count == 0) return;
        if (Array.TrueForAll([OpenOp, SettleOp, BossOp], NetManager.Instance!.Client.CanRetryTimedOutRequest)) Recover(_journal.Content, SaveManager.GetSavePlayer()!);
    }

    async void Recover(List<BattleRun> owed, SavePlayer save)
    {
        _busy = true;
        var isSame = NetSession.Same();
        try
        {
            bool isAnswered = true;
            if (owed.Find(run => !IsStored(run, save)) is { } run)
            {
                var drops = await Fetch(run);
                if (!isSame() || !IsWorldFree) return;
                isAnswered = drops != null;
                // The others have their turn before it is asked for again.
                owed.Remove(run);
                owed.Add(run);
                if (isAnswered && Store(run, drops!) is { Count: > 0 } items)
                    HotfixBridge.Tip($"从残骸中发现了{string.Join('、', items.Select(item => item.GetShowName()))}！");
            }
            else if (_bosses.Content is [var fight, ..]) isAnswered = await EndFight(fight);
            else if (!CloudSaveManager.HasChanges) Forget(owed, save);
            _pause = isAnswered ? ShortestPauseSec : Math.Min(2 * _pause, LongestPauseSec);
            _next = GameTime.Real + _pause;
        }
        finally { _busy = false; }
    }

    /// <summary>The server has a save with all of them.</summary>
    void Forget(List<BattleRun> owed, SavePlayer save)
    {
        foreach (var run in owed) save.eventDic.Remove(Marker + run.settle.battleId);
        owed.Clear();
        _journal.Write();
    }

    // ---- The world boss, whose prizes come by mail ----

    /// <summary>Oldest first.</summary>
    readonly AccountJournal<List<BossSettlement>> _bosses = new((account, zone) => Path.Combine("BattleSettlements", $"{zone}_{account}-boss.json"));

    /// <summary>The request that ends the fight. It is sent again, after a crash too, until the end is confirmed.</summary>
    public static BossSettlement TrackBoss(string id, int rounds, WbAccountDamage[] damage)
    {
        var owed = _inst!._bosses.Content;
        if (owed.Find(fight => fight.sessionId == id) is { } before) return before;
        var fight = new BossSettlement { sessionId = id, reqId = "end-" + id, rounds = rounds, damageByAccount = damage };
        owed.Add(fight);
        _inst._bosses.Write();
        return fight;
    }

    public static void ConfirmBoss(string id)
    {
        if (_inst!._bosses.Content.RemoveAll(fight => fight.sessionId == id) > 0) _inst._bosses.Write();
    }

    /// <summary>True when the server has answered.</summary>
    static async Task<bool> EndFight(BossSettlement fight)
    {
        var (isSame, reply) = (NetSession.Same(), await NetManager.Instance!.RequestAsync(BossOp, fight, PatienceMs));
        bool isSettled = isSame() && reply.Body<WbEnd>() is { settled: true };
        if (isSettled) ConfirmBoss(fight.sessionId);
        return isSettled;
    }
}
