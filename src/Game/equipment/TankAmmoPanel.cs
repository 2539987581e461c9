/*
 * Shows the weapons of a tank with their loaded shells above a paged list of the special shells
 * that it carries. Open looks up the tank, returns to page 0 and has RefreshAll draw both halves,
 * which need tankStat and so cannot run before it. FrameTick then turns pages or changes the tank
 * by calling Open with another id. Blueprint builds the boxes that the refresh methods find by
 * name or by child position.
 */
namespace Vantor;

/// <summary>The shells of a tank: how many each weapon holds, and the special ones that it carries.</summary>
public sealed class TankAmmoPanel : Panel
{
    /// <summary>
    /// Blueprint builds this many rows and the refresh loops index them, so both must use the same
    /// numbers. RowCount is also the page size asked of Save.
    /// </summary>
    const int WeaponRows = 5, RowCount = 10;

    public static TankAmmoPanel instance = null!;

    public BtnAnim pageleft = null!, pageright = null!;
    public int pageIndex, pageMax, curPageMaxCount;
    /// <summary>
    /// The current page only: row i shows lsit[i].
    /// </summary>
    public List<ItemInstance> lsit = [];
    public string tankId = "";
    public TankStat? tankStat;

    public void Open(string tankId)
    {
        (this.tankId, tankStat, pageIndex) = (tankId, Save.GetTankStatById(tankId), 0);
        MenuPanel.instance.activeUI = Entity;
        Entity.Show();
        RefreshAll();
    }

    public void Close() => Entity.Hide();

    // ---- What it shows ----

    public void RefreshAll()
    {
        RefreshTop();
        RefreshList();
    }

    public void RefreshTop()
    {
        var top = Entity.Need("Main/Top");
        top.Need("TankName").Need<Text>().Content = StringUtil.GetTankName(tankId);
        var holes = TankGear.Holes(tankStat!).ToList();
        for (int i = 0; i < WeaponRows; i++)
        {
            var row = top.Need("Weapon").Child(i)!;
            // With 3 holes, rows 0 to 2 are on and rows 3 and 4 are off; a sixth hole would have
            // no row.
            row.On = i < holes.Count;
            if (!row.On) continue;
            var (item, _, type) = holes[i];
            // An empty hole shows the sign of its slot type, a filled one that of its item.
            row.Need("Icon").Need<Image>().Sprite = SpriteUtil.GetTankEquipIcon(item?.itemType ?? type);
            row.Need("Title").Need<Text>().Content = item?.GetShowName() ?? "";
            var shells = row.Need("Value1").Need<Text>();
            shells.Content = HumanGear.DataOf(item) is { } data ? TankGear.Shells(item!, data) : "";
            // Emptiness is read from the text: "0/20" turns the figure red, while "10/20" and the
            // blank text of an empty hole stay white.
            shells.Tint = shells.Content.StartsWith("0/", StringComparison.Ordinal) ? Palette.Rust5 : Color.White;
        }
    }

    public void RefreshList()
    {
        (lsit, pageMax, int total) = Save.GetTankAmmoList(pageIndex, RowCount, tankId);
        curPageMaxCount = lsit.Count;
        for (int i = 0; i < RowCount; i++)
        {
            var row = Entity.Need("Main/List").Child(i)!;
            // A page of 7 kinds fills rows 0 to 6 and hides 7 to 9, which would otherwise index
            // past the end of lsit.
            row.On = i < curPageMaxCount;
            if (!row.On) continue;
            // Name and count are found by position, so Blueprint must add them to the row in this
            // order.
            row.Child(0)!.Need<Text>().Content = StringUtil.GetNameById(lsit[i].id);
            row.Child(1)!.Need<Text>().Content = lsit[i].num.ToString();
        }
        Entity.Need("Main/Page/Page").Need<Text>().Content = Paging.Label(pageIndex, pageMax);
        // The total comes from Save together with the page; it is not summed from lsit, which
        // holds one page.
        Entity.Need("Main/Center/Value").Need<Text>().Content = $"{total}/{tankStat!.ammoMax}";
    }

    // ---- Buttons ----

    protected override void FrameTick()
    {
        if (!HasFocus) return;
        // The chain handles one button a frame. Leaving hides this panel before AmmoPanel opens
        // again.
        if (Pad.bBtn.IsClick()) { Sounds.OnCursorCancel(); Close(); AmmoPanel.instance.ReOpen(); }
        else if (Pad.arrowLeftBtn.IsClick()) Turn(pageleft, -1);
        else if (Pad.arrowRightBtn.IsClick()) Turn(pageright, 1);
        else if (Pad.lBtn.IsClick()) TurnTank(-1);
        else if (Pad.rBtn.IsClick()) TurnTank(1);
    }

    void Turn(BtnAnim arrow, int step)
    {
        Sounds.OnCursorMove();
        arrow.Active();
        pageIndex = Paging.Next(pageIndex, step, pageMax);
        RefreshAll();
    }

    void TurnTank(int step)
    {
        Sounds.OnCursorMove();
        // Going through Open replaces tankStat and resets the page, since the page of one tank may
        // not exist for the next.
        Open(Save.GetNextTankId(tankId, step));
    }

    public static Entity Blueprint()
    {
        var panel = Ui.Panel<TankAmmoPanel>();
        var main = Ui.BesideMenu(panel);
        var top = Ui.Box(main, "Top", "T", 0, -28, 964, 420);
        Ui.Cap(top, "L", "TL", 4, -4);
        Ui.Cap(top, "R", "TR", -4, -4);
        Ui.Write(Ui.Box(top, "TankName", "T", 0, 0, 700, 62), size: TextSize.Head, align: Align.Center);
        var weapons = Ui.Box(top, "Weapon", "T", 0, -74, 964, 346);
        for (int i = 0; i < WeaponRows; i++)
        {
            var row = Ui.Ground(Ui.Box(weapons, i.ToString(), "TL", 0, -69 * i, 964, 66), "well");
            Ui.Sign(row, "Icon", "L", 12, 0);
            Ui.Write(Ui.Box(row, "Title", "L", 92, 0, 600, 66), size: TextSize.Row);
            Ui.Write(Ui.Box(row, "Value1", "R", -24, 0, 180, 66), align: Align.Right);
        }
        Ui.Label(main, "特殊炮弹", "TL", 28, -462, 300, 44);
        Ui.Write(Ui.Box(Ui.Box(main, "Center", "TR", -28, -458, 300, 52), "Value"), align: Align.Right, color: Palette.Rust6);
        var list = Ui.Box(main, "List", "T", 0, -516, 964, 310);
        for (int i = 0; i < RowCount; i++)
        {
            // Two columns: i % 2 picks the column and i / 2 the line, so row 5 lies at 486, -124.
            var row = Ui.Ground(Ui.Box(list, i.ToString(), "TL", 486 * (i % 2), -62 * (i / 2), 478, 58), "well");
            Ui.Write(Ui.Box(row, "Name", "L", 20, 0, 340, 58), size: TextSize.Row);
            Ui.Write(Ui.Box(row, "Count", "R", -20, 0, 90, 58), size: TextSize.Row, align: Align.Right, color: Palette.Sand7);
        }
        var shells = panel.Need<TankAmmoPanel>();
        (shells.pageleft, shells.pageright) = Ui.Page(main, "B", 0, 16);
        return panel;
    }
}
