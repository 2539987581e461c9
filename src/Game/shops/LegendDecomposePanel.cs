/*
 * Turns ticked legendary pieces into legend factors on the save. Open or OpenMarked prepares
 * selectedList and starts the counter, OnPressEnter ticks and unticks, and OnPressConfirm leads to
 * Decompose, which takes the pieces from where they lie and credits the sum. Ticks are kept as
 * item and place in selectedList, apart from the page held in lsit, so they outlast a change of
 * page. After a change to them RefreshPage must run, since the marks on the rows are drawn there.
 */
namespace Vantor;

/// <summary>Turns legendary equipment into legend factors (分解): all that is ticked, at once.</summary>
public sealed class LegendDecomposePanel : LegendPanel
{
    public static LegendDecomposePanel instance = null!;
    public static LegendDecomposePanel? GetInstance() => instance;

    /// <summary>Ticked, on any page.</summary>
    public List<(ItemInstance item, string? place)> selectedList = [];
    /// <summary>
    /// Added up anew at each read, so it follows the ticks by itself: pieces worth 3 and 5 give 8.
    /// </summary>
    public int totalMoney => selectedList.Sum(entry => entry.item.GetLegendNum());

    protected override ItemDetailPanelOpenType? DetailType => ItemDetailPanelOpenType.LegendDecomposePanel;
    protected override void AfterDetails() => ReOpen(false);
    protected override string ValueOf(ItemInstance item) => item.GetLegendNum().ToString();

    /// <param name="clear">Nothing is ticked yet.</param>
    public void Open(int cursorIndex, int pageIndex, bool clear)
    {
        if (clear) selectedList.Clear();
        Begin(cursorIndex, pageIndex);
    }

    /// <summary>With all legends up to this star ticked already that nobody will miss.</summary>
    public void OpenMarked(int maxStar)
    {
        // A page size of int.MaxValue fetches all pieces as one page. With maxStar 2, a spare
        // piece of star 2 is ticked and one of star 3 is not. While IsFeedKnown is false, IsSpare
        // refuses every piece and the counter opens without ticks.
        selectedList = [.. Save.GetLegendItemByPage(0, int.MaxValue, isLegend: true, null).Item1.Where(entry => entry.item.affixStar <= maxStar && IsSpare(entry.item))];
        // Passing true here would drop the ticks just set.
        Open(0, 0, clear: false);
    }

    /// <summary>It brings something, and was neither fed nor upgraded. What brings nothing are the rarest pieces, gifts among them.</summary>
    static bool IsSpare(ItemInstance item) => IsFeedKnown && item is { devourLevel: 0, engineLevel: 0 } && item.GetLegendNum() > 0 && !WorldBossEpilogueClient.ProtectedGift(item.id);
    /// <summary>After a lost answer it takes a while.</summary>
    static bool IsFeedKnown => !SaveManager.OnlineMode || EquipmentDevourOnline.BonusesActive;

    public void ReOpen(bool clear) => Open(cursorIndex, pageIndex, clear);

    public void RenderBottom(int nowMoney) => ShowSums(nowMoney.ToString(), totalMoney.ToString());

    public override void RefreshPage()
    {
        base.RefreshPage();
        // A row counts as ticked only when both item and place match an entry, as tuples compare
        // by their parts.
        for (int i = 0; i < lsit.Count; i++) Tick(RowAt(i), selectedList.Contains(lsit[i]));
    }

    public override void RefreshCursor()
    {
        base.RefreshCursor();
        // An empty row counts as 0, while the second sum still shows all ticks, those on other
        // pages included.
        if (HasFocus) RenderBottom(ItemAtCursor?.GetLegendNum() ?? 0);
    }

    public override void OnPressEnter()
    {
        if (ItemAtCursor is not { } item) return;
        if (WorldBossEpilogueClient.ProtectedGift(item.id))
        {
            ShowMessage("流光脉冲炮不可分解。");
            return;
        }
        // Remove returns false when the entry was not ticked, and only then is it added, so one
        // key both ticks and unticks.
        if (!selectedList.Remove(lsit[cursorIndex])) selectedList.Add(lsit[cursorIndex]);
        RefreshPage();
    }

    public override void OnPressConfirm() => Confirm(() =>
    {
        if (selectedList.Count == 0) Decline(NothingPicked);
        else if (selectedList.TrueForAll(entry => EquipmentOperationReporter.Ready(entry.item))) Decompose();
        else
        {
            // One piece that is not ready holds back the whole batch: nothing is taken and the
            // ticks stay.
            KeepCursor();
            GoOn();
        }
    });

    void Decompose()
    {
        int gained = 0;
        foreach (var entry in selectedList)
        {
            var report = EquipmentOperationReporter.Begin("decompose", entry.item);
            // A piece that has left its place earns nothing and is not counted; the rest of the
            // batch goes on.
            if (!TakeAway(entry)) continue;
            gained += entry.item.GetLegendNum();
            Save.legendDecomposeNum++;
            EquipmentOperationReporter.Complete(report, entry.item, 0, 0, null);
        }
        // Ticks and balance must be settled before Finish, which redraws the rows and the money
        // from them.
        selectedList.Clear();
        Save.legend += gained;
        IncomeReportClient.Report("decompose", 0, gained, "手动分解");
        Finish("分解成功！\n还想再分解什么？", () => Open(0, 0, true));
    }

    /// <summary>Drops all ticks.</summary>
    protected override void OnShoulder(int step)
    {
        Sounds.OnCursorMove();
        // Cursor and page stay where they are. The step is not looked at, so either direction does
        // the same.
        ReOpen(true);
    }

    public static Entity Blueprint()
    {
        var (panel, bottom) = Layout<LegendDecomposePanel>("分解", hasTicks: true, height: 200, "A 勾选", "Y 分解", "X 详情", "R 清空");
        AddSums(bottom, "可得");
        return panel.Entity;
    }
}
