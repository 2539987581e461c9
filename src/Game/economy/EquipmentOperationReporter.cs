namespace VantorNet;

/// <summary>One change of a piece of equipment, for the server's books.</summary>
public sealed class EquipmentOperationReport
{
    public string reqId = "", op = "", instanceId = "", itemId = "", affixBefore = "", affixAfter = "", note = "";
    public int starBefore, starAfter, costStone;
    public long costGold, costLegend, costDiamond;
    /// <summary>Instance ids of what was used up.</summary>
    public string[] consumed = [];
}

/// <summary>
/// Tells the server how a town has changed equipment: ask <see cref="Ready"/> for each piece first, then begin, change the piece, and complete.
/// </summary>
public sealed class EquipmentOperationReporter : Component
{
    const int ReportOp = 94, PatienceMs = 8000;
    const double BetweenTriesSec = 10;

    static EquipmentOperationReporter? instance;

    /// <summary>What the server has not answered yet, oldest first.</summary>
    readonly AccountJournal<List<EquipmentOperationReport>> _journal = new((account, zone) => $"equipment-operations-{zone}-{account}.json");
    bool _sending;
    double _next;

    protected override void Created() => instance = this;

    /// <summary>False, with a message to the player, while an online game does not know the piece yet.</summary>
    public static bool Ready(ItemInstance item)
    {
        if (!SaveManager.OnlineMode || item.instanceId != "") return true;
        // The server gives ids to what it finds in a stored save.
        SaveManager.Save();
        CloudSaveManager.PushCheckpointNow();
        HotfixBridge.Tip("装备数据正在同步，请稍后再试");
        return false;
    }

    /// <summary>None offline.</summary>
    /// <param name="op">"compose", "decompose", "smith" or "engine".</param>
    public static EquipmentOperationReport? Begin(string op, ItemInstance item) => !SaveManager.OnlineMode ? null : new()
    {
        reqId = $"eo-{Guid.NewGuid():N}", op = op, instanceId = item.instanceId, itemId = item.id, starBefore = item.affixStar, affixBefore = item.affixId ?? "",
    };

    /// <param name="consumed">Instance ids of what was used up.</param>
    public static void Complete(EquipmentOperationReport? report, ItemInstance item, long gold, long legend, List<string>? consumed)
    {
        if (report == null || instance == null) return;
        (report.starAfter, report.affixAfter) = (item.affixStar, item.affixId ?? "");
        (report.costGold, report.costLegend, report.consumed) = (gold, legend, [.. consumed ?? []]);
        instance._journal.Content.Add(report);
        instance._journal.Write();
        instance._next = 0;
    }

    protected override void FrameTick()
    {
        if (!_sending && GameTime.Real >= _next && EconomyAuthorityClient.Ready && _journal.Content.Count > 0
            && NetManager.Instance!.Client.CanRetryTimedOutRequest(ReportOp)) Send(_journal.Content);
    }

    async void Send(List<EquipmentOperationReport> pending)
    {
        (_sending, _next) = (true, GameTime.Real + BetweenTriesSec);
        try
        {
            var report = pending[0];
            var reply = await NetManager.Instance!.RequestAsync(ReportOp, report, PatienceMs);
            // Unanswered, it goes out again; another account's waits in its own file.
            if (reply.code < 0 || pending != _journal.Content) return;
            if (reply.code > 0) Log.Error("[装备上报] 服务端拒绝：" + reply.msg);
            pending.Remove(report);
            _journal.Write();
        }
        finally { _sending = false; }
    }
}
