/*
 * Moves parts and tools between a tank's cargo and the warehouse, one page of rows at a time. The
 * base class holds the items of the current page and draws a row from them. WarehouseSavePanel
 * gathers ticks over several pages and moves the ticked items on confirmation. WarehouseLoadPanel
 * hands a single item to TankSelectPanel instead. Both load their page in RefreshPage, which has
 * to run again after items have moved.
 */
namespace Vantor;

/// <summary>The warehouse (仓库) keeps parts and tools of tanks, as many as the player likes.</summary>
public abstract class WarehousePanel : CounterPanel
{
    /// <summary>
    /// The items of the current page only, with row number and index the same. RefreshPage replaces
    /// it, and a cursor past its end gives no item.
    /// </summary>
    public List<ItemInstance> lsit = [];

    protected override ItemInstance? ItemAtCursor => lsit.ElementAtOrDefault(cursorIndex);

    /// <param name="isLacking">The tank has no such place in its cargo.</param>
    protected void ShowRow(int index, bool isLacking, bool hasTick)
    {
        // Three cases: an item shows its name and weight; a lacking place shows an empty row with
        // child 3 over it; a place that exists but is empty hides the whole row.
        var (row, item) = (RowAt(index), lsit.ElementAtOrDefault(index));
        row.On = item != null || isLacking;
        row.Child(1)!.Need<Text>().Content = item?.GetShowName() ?? "";
        row.Child(2)!.Need<Text>().Content = item == null ? "" : TankGear.Tonnes(HumanGear.DataOf(item)?.GetWeight(item) ?? 0);
        row.Child(3)!.On = item == null;
        row.Child(4)!.On = item != null && hasTick;
    }

    protected static Entity Layout<T>(string title, float nameAt, params string[] hints) where T : WarehousePanel, new()
    {
        var (counter, _, bottom) = Layout<T>(title, nameAt, height: 150, hints);
        Ui.Write(Ui.Box(bottom, "Result", "TL", 48, -30, 620, 66), counter.Question, color: Palette.Stone6);
        return counter.Entity;
    }
}

/// <summary>Puts cargo of a tank into the warehouse.</summary>
public sealed class WarehouseSavePanel : WarehousePanel
{
    /// <summary>Enough for the largest cargo; places that a tank lacks are covered.</summary>
    const int Pages = 3;

    public static WarehouseSavePanel instance = null!;

    /// <summary>Ticked, on any page.</summary>
    public List<ItemInstance> selectedList = [];
    public string tankId = "";

    protected override ItemDetailPanelOpenType? DetailType => ItemDetailPanelOpenType.WarehouseSavePanel;
    protected override void AfterDetails() => ReOpen(false);
    protected override string Question => "：要存放哪个？";

    public void Open(string tankId, int cursorIndex, int pageIndex, bool clear)
    {
        this.tankId = tankId;
        // Ticks survive when details close or the page turns, and are dropped when the caller asks
        // for a fresh start.
        if (clear) selectedList.Clear();
        Begin(cursorIndex, pageIndex);
    }

    public void ReOpen(bool clear) => Open(tankId, cursorIndex, pageIndex, clear);

    public override void RefreshPage()
    {
        // tankId must name an existing tank, as the result is used without a null check.
        var tank = Save.GetTankStatById(tankId)!;
        (lsit, _) = tank.GetItemByTypesByPage(pageIndex, RowCount, TankItemListPanel.GetItemTypes());
        Entity.Need("Main/P/Name").Need<Text>().Content = StringUtil.GetTankName(tankId);
        for (int i = 0; i < RowCount; i++)
        {
            // Counts places through all pages. With 8 rows, page index 1 and itemMax 10, rows 0
            // and 1 are places 8 and 9, and rows from 2 on are lacking.
            ShowRow(i, isLacking: i + RowCount * pageIndex >= tank.itemMax, hasTick: true);
            Tick(RowAt(i), lsit.ElementAtOrDefault(i) is { } item && selectedList.Contains(item));
        }
        ShowPage(lsit.Count, Pages);
    }

    public override void OnPressEnter()
    {
        if (ItemAtCursor is not { } item) return;
        // Remove tells whether the item was ticked; if it was not, it gets ticked now.
        if (!selectedList.Remove(item)) selectedList.Add(item);
        RefreshPage();
    }

    public override void OnPressConfirm() => Confirm(() => { if (selectedList.Count > 0) Store(); else Decline(NothingPicked); });

    void Store()
    {
        var cargo = Save.GetTankStatById(tankId)!.items;
        // Only what really left the cargo goes into the warehouse, so a ticked item that is no
        // longer there isn't added a second time.
        foreach (var item in selectedList) if (cargo.Remove(item)) Save.warehouseList.Add(item);
        selectedList.Clear();
        Answer("物品已存放！", RefreshPage);
    }

    /// <summary>Another tank.</summary>
    protected override void OnShoulder(int step)
    {
        Sounds.OnCursorOK();
        // Clears the ticks, because they point to items of the tank just left and Store looks only
        // in the current one's cargo.
        Open(Save.GetNextTankId(tankId, step), 0, 0, true);
    }

    public static Entity Blueprint() => Layout<WarehouseSavePanel>("", nameAt: 92, "Y 存入仓库", "X 详情", "R 换战车");
}

/// <summary>Takes things out of the warehouse, one by one, each for the tank that the player names.</summary>
public sealed class WarehouseLoadPanel : WarehousePanel
{
    public static WarehouseLoadPanel instance = null!;

    protected override ItemDetailPanelOpenType? DetailType => ItemDetailPanelOpenType.WarehouseLoadPanel;
    protected override void AfterDetails() => ReOpen();
    protected override string Question => "：要取出哪个呢？";

    public void Open(int cursorIndex, int pageIndex) => Begin(cursorIndex, pageIndex);
    public void ReOpen() => Open(cursorIndex, pageIndex);

    /// <summary>
    /// Asks for the page, and once more if its index is past the end. With 8 rows, taking the ninth
    /// item leaves one page, so index 1 becomes 0 and the list is read again.
    /// </summary>
    public override void RefreshPage()
    {
        (lsit, int pages) = Save.GetWarehouseListByPage(pageIndex, RowCount);
        // The last thing of the last page may just have been taken out.
        if (pageIndex >= pages) (lsit, pages) = Save.GetWarehouseListByPage(pageIndex = pages - 1, RowCount);
        for (int i = 0; i < RowCount; i++) ShowRow(i, isLacking: false, hasTick: false);
        ShowPage(lsit.Count, pages);
    }

    public override void OnPressEnter()
    {
        if (ItemAtCursor is not { } item) return;
        // The item stays in the warehouse here; TankSelectPanel receives it together with the kind
        // of opening and carries on from there.
        TakeFocus(false);
        TankSelectPanel.instance.Open(item, TankSelectPanelOpenType.WarehouseLoadPanel, null);
    }

    public static Entity Blueprint() => Layout<WarehouseLoadPanel>("仓库", nameAt: 28, "A 取出", "X 详情");
}
