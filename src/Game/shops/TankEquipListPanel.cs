/*
 * Lists tank engines with their carriers and opens the upgrade panel for the one chosen. Open
 * stores the kind of list and starts the counter, RefreshPage fetches one page from the save and
 * fills the rows, and OnPressEnter hands the engine under the cursor to UpgradeEnginePanel. ReOpen
 * returns to the same kind, row and page, as after the details.
 */
namespace Vantor;

public enum TankEquipListPanelOpenType { Engine }

/// <summary>The engines that a workshop can make better: fitted ones and cargo of the party's own tanks.</summary>
public sealed class TankEquipListPanel : CounterPanel
{
    public static TankEquipListPanel instance = null!;

    public TankEquipListPanelOpenType openType;
    /// <summary>Each with the tank that carries it.</summary>
    public List<(ItemInstance item, string? tankId)> lsit = [];

    /// <summary>
    /// Past the end of the page ElementAtOrDefault yields an empty tuple, whose item is null;
    /// OnPressEnter relies on that to ignore empty rows.
    /// </summary>
    protected override ItemInstance? ItemAtCursor => lsit.ElementAtOrDefault(cursorIndex).item;
    protected override ItemDetailPanelOpenType? DetailType => ItemDetailPanelOpenType.TankEquipListPanel;
    protected override void AfterDetails() => ReOpen();

    public void Open(TankEquipListPanelOpenType openType, int cursorIndex, int pageIndex)
    {
        this.openType = openType;
        Begin(cursorIndex, pageIndex);
    }

    public void ReOpen() => Open(openType, cursorIndex, pageIndex);

    /// <summary>
    /// This filter decides what the save returns. It does not look at openType, so a new kind of
    /// list needs a case here too.
    /// </summary>
    public ItemType[] GetItemTypes() => [ItemType.TankEngine];

    public override void RefreshMoney() => ShowMoney(Save.legend.ToString());

    public override void RefreshPage()
    {
        (lsit, int pages) = Save.GetTankEquipListPage(pageIndex, RowCount, GetItemTypes());
        ShowRows(lsit, (row, entry) =>
        {
            row.Child(1)!.Need<Text>().Content = entry.item.GetShowName();
            row.Child(2)!.Need<Text>().Content = StringUtil.GetEquipOriginText(entry.tankId);
            // A situation without a text leaves the field empty, which also wipes what the row
            // showed before.
            row.Need("State").Need<Text>().Content = StringUtil.GetSiduationWithColor(entry.item.tankSituation) ?? "";
        });
        ShowPage(lsit.Count, pages);
    }

    public override void OnPressEnter()
    {
        // What has lost its definition has no price either.
        if (ItemAtCursor is not { } item || HumanGear.DataOf(item) == null) return;
        // The focus is given up only once the engine has passed the check; otherwise the player
        // would be left at a list without focus.
        TakeFocus(false);
        UpgradeEnginePanel.instance.Open(item, 0);
    }

    public static Entity Blueprint()
    {
        var (panel, main, _) = Layout<TankEquipListPanel>("选择引擎", nameAt: 28, height: 112, "A 选择", "X 详情", "B 离开");
        AddMoney(main, "传说因子");
        for (int i = 0; i < panel.RowCount; i++)
        {
            var row = panel.RowAt(i);
            Ui.Place(row.Child(1)!, "L", 28, 0, 700, 76);
            // RefreshPage looks this box up by the name "State", so the two must agree.
            Ui.Write(Ui.Box(row, "State", "R", -400, 0, 80, 76), size: TextSize.Row, align: Align.Center);
            Ui.Place(row.Child(2)!, "R", -28, 0, 360, 76);
            // One engine is chosen at a time, so the rows need no tick.
            row.Need("Tick").Hide();
        }
        return panel.Entity;
    }
}
