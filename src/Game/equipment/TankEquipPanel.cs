/*
 * Shows the chassis and parts of one tank as rows, with its armour and weight above them and three
 * views that change the columns. Open loads the tank, RefreshAll rebuilds itemInstances and draws,
 * and RefreshCursor marks the chosen row. Row 0 is the chassis, so row n stands for
 * itemInstances[n - 1]; drawing, cursor and actions all rest on this offset. FrameTick moves the
 * cursor, turns the view or changes the tank, and leaves confirming to OnPressEnter. Other panels
 * come back through ReOpen, which keeps tank, row and view.
 */
namespace Vantor;

/// <summary>The equipment of a tank: its chassis (底盘), computers, engines and weapons, in three views.</summary>
public sealed partial class TankEquipPanel : Panel
{
    /// <summary>
    /// RowCount includes the chassis, so at most RowCount - 1 parts are shown. ViewCount is also
    /// the distance in Top between a tab's mark and its text.
    /// </summary>
    const int RowCount = 8, ViewCount = 3;

    public static TankEquipPanel instance = null!;

    public TankView TankLookRoot = null!;
    public BtnAnim leftbtn = null!, rightbtn = null!;
    /// <summary>The first row is the chassis.</summary>
    public int cursorIndex;
    /// <summary>The view: attack and defence, condition and weight, capacities.</summary>
    public int arrowIndex;
    public string tankId = "", dipanId = "";
    public TankStat? tankStat;
    public TankConfig? tankConfig;
    /// <summary>Rows in use.</summary>
    public int curMaxCount;
    /// <summary>Where the last column ends: figures alone, and figures with a unit.</summary>
    public readonly float[] widthArr = [-112, -72];
    /// <summary>What the rows below the chassis stand for; none for an empty slot.</summary>
    public List<(ItemInstance? item, int slot, ItemType type)> itemInstances = [];

    protected override void Created()
    {
        base.Created();
        // The detail and menu panels serve several openers; these two entries, keyed by the open
        // type, lead them back here.
        ItemDetailPanel.WaysBack[ItemDetailPanelOpenType.TankEquip] = ReOpen;
        ItemMenuPanel.WaysBack[ItemMenuPanelOpenType.TankEquipPanel] = ReOpen;
    }

    public void Open(string tankId, int cursorIndex, int arrowIndex)
    {
        // Comes first, since the chassis id is read from the tank and the configuration is looked
        // up by that id.
        tankStat = Save.GetTankStatById(tankId)!;
        dipanId = tankStat.dipanId;
        tankConfig = DataUtil.GetTankConfigSafe(dipanId);
        (this.tankId, this.cursorIndex, this.arrowIndex) = (tankId, cursorIndex, arrowIndex);
        MenuPanel.instance.activeUI = Entity;
        Entity.Show();
        EquipmentWideLayout.Apply(this);
        RefreshAll();
        // Comes after the rows are drawn, so that the marks and title colours are set on the
        // finished rows.
        RefreshCursor();
    }

    /// <summary>
    /// Looks the tank up again by its id and redraws everything, so changes made in another panel
    /// appear.
    /// </summary>
    public void ReOpen() => Open(tankId, cursorIndex, arrowIndex);
    public void Close() => Entity.Hide();

    /// <summary>
    /// Cursor 3 gives itemInstances[2]; the chassis has no entry and gets a null item of type
    /// TankMain. The cursor must stay below curMaxCount, or the list index throws.
    /// </summary>
    public (ItemInstance? item, int slot, ItemType type) GetCurItemInstance() => cursorIndex == 0 ? (null, 0, ItemType.TankMain) : itemInstances[cursorIndex - 1];

    // ---- What it shows ----

    Entity Main => Entity.Need("Main");
    Entity RowAt(int index) => Main.Need("Bottom").Child(index)!;

    public void RefreshAll()
    {
        RefreshTop();
        RefreshCenter();
        RefreshBottom();
    }

    public void RefreshTop()
    {
        var top = Main.Need("Top");
        for (int i = 0; i < ViewCount; i++)
        {
            // The first three children of Top are the marks, the next three the texts: in view 1,
            // child 1 is on and child 4 turns red.
            top.Child(i)!.On = i == arrowIndex;
            top.Child(i + ViewCount)!.Need<Text>().Tint = i == arrowIndex ? ConstantSet.selectedRed : Color.Black;
        }
        // The third view has no headings, because its cells mix different figures: shells,
        // percentages and loads.
        var (first, second) = arrowIndex switch { 0 => ("攻击", "守备"), 1 => ("状态", "重量"), _ => ("", "") };
        Main.Need("Head1").Need<Text>().Content = first;
        Main.Need("Head2").Need<Text>().Content = second;
        // The heading moves with the column below it: -112 - 28 = -140 in view 0, and -72 - 28 =
        // -100 in the others.
        MoveColumn(Main.Need("Head2"), widthArr[arrowIndex == 0 ? 0 : 1] - 28);
    }

    /// <summary>
    /// Replaces the horizontal place and keeps the height that Blueprint gave.
    /// </summary>
    static void MoveColumn(Entity column, float end) => column.Need<Rect>().Place = new(end, column.Need<Rect>().Place.Y);

    public void RefreshCenter()
    {
        var (center, tank) = (Main.Need("Center"), tankStat!);
        center.Need("TankName").Need<Text>().Content = StringUtil.GetTankName(tankId);
        TankLookRoot.Show(tank);
        // The margin is tested against -0.005 and not 0, so a tiny excess is not marked: with a
        // load of 50, a weight of 50.004 stays white and 50.01 turns red.
        float weight = tank.GetWeightNow(true), load = tank.GetWeightMax();
        Write(0, $"{tank.sp}/{tank.GetSpMax()}");
        Write(1, TankGear.Tonnes(weight));
        Write(2, TankGear.Tonnes(load));
        // An overloaded tank cannot move.
        Write(3, TankGear.Tonnes(load - weight)).Tint = load - weight <= -0.005f ? Palette.Rust5 : Color.White;

        // Returns the text so that the caller can tint it. The figure is the second child of its
        // cell, and cell numbers follow the labels in Blueprint.
        Text Write(int cell, string text)
        {
            var value = center.Need("TankStat").Child(cell)!.Child(1)!.Need<Text>();
            value.Content = text;
            return value;
        }
    }

    public void RefreshBottom()
    {
        var tank = tankStat!;
        // The order here is the order of the rows: computers, engines, then weapons. Each entry
        // keeps its slot and type even without an item, so that ChangePart knows what to open for
        // an empty slot.
        itemInstances =
        [
            .. TankGear.Usable(tank, ItemType.TankComputer).Select(part => (part.item, part.slot, ItemType.TankComputer)),
            .. TankGear.Usable(tank, ItemType.TankEngine).Select(part => (part.item, part.slot, ItemType.TankEngine)),
            .. TankGear.Holes(tank),
        ];
        // A chassis with more slots than rows would need a second page; none has them.
        if (itemInstances.Count >= RowCount) itemInstances.RemoveRange(RowCount - 1, itemInstances.Count - RowCount + 1);
        // Counts the chassis too. With 9 parts, the trim above removes 2 from index 7 on; 7
        // remain, and all 8 rows are in use.
        curMaxCount = itemInstances.Count + 1;
        for (int i = 0; i < RowCount; i++) RowAt(i).On = i < curMaxCount;

        ShowRow(RowAt(0), SpriteUtil.GetTankDipanIcon(), StringUtil.GetNameById(dipanId), ChassisColumns(tank));
        for (int i = 0; i < itemInstances.Count; i++)
        {
            var (item, _, type) = itemInstances[i];
            var row = RowAt(i + 1);
            // An empty slot keeps its row with a blank name, so it can still be chosen and filled.
            string name = item == null ? "" : DataUtil.IsTankWeapon(type) ? item.GetEquipmentRowName() : item.GetShowName();
            ShowRow(row, SpriteUtil.GetTankEquipIcon(item?.itemType ?? type), name, PartColumns(item, type));
            EquipmentDevourPresentation.Row(row.Need("Title").Need<Text>(), item);
        }
    }

    void ShowRow(Entity row, Sprite? icon, string title, (string first, string second, bool hasUnit) columns)
    {
        row.Need("Icon").Need<Image>().Sprite = icon;
        row.Need("Title").Need<Text>().Content = title;
        row.Need("Value1").Need<Text>().Content = columns.first;
        var last = row.Need("Value2");
        last.Need<Text>().Content = columns.second;
        // Both columns get the same size, the main one for view 0 and the row size for the other
        // views.
        last.Need<Text>().FontSize = row.Need("Value1").Need<Text>().FontSize = arrowIndex == 0 ? TextSize.Main : TextSize.Row;
        // Text with a unit ends 40 further right, at -72 instead of -112.
        last.Need<Rect>().Place = new(widthArr[columns.hasUnit ? 1 : 0], 0);
    }

    (string first, string second, bool hasUnit) ChassisColumns(TankStat tank) => arrowIndex switch
    {
        0 => ("", tank.GetDipanDef().ToString(), false),
        1 => (StringUtil.GetSiduationWithColor(tank.tankSituation) ?? "", TankGear.Tonnes(tank.GetDipanWeight()), true),
        _ => ("", $"弹 {tank.ammoMax}  仓 {tank.itemMax}", false),
    };

    (string first, string second, bool hasUnit) PartColumns(ItemInstance? item, ItemType type)
    {
        // An empty slot ends here with blank columns, so the cases below can rely on an item.
        if (HumanGear.DataOf(item) is not { } data) return ("", "", false);
        // The condition view is the same for all parts and is settled here, which leaves views 0
        // and 2 to the switch.
        if (arrowIndex == 1) return (StringUtil.GetSiduationWithColor(item!.tankSituation) ?? "", TankGear.Tonnes(data.GetWeight(item)), true);
        // Computers and engines have no attack figure, so their case must stand before the general
        // one for view 0. The value of an engine is its load, printed in view 2. The last case
        // serves the weapons.
        return (arrowIndex, type) switch
        {
            (0, ItemType.TankComputer or ItemType.TankEngine) => ("", item!.GetEngineDef().ToString(), false),
            (0, _) => (HumanGear.ValueOf(item).ToString(), item!.GetEngineDef().ToString(), false),
            (_, ItemType.TankComputer) => ("", $"命 {data.hit}%  闪 {data.miss}%", true),
            (_, ItemType.TankEngine) => ("", $"承载 {TankGear.Tonnes(data.value)}", true),
            _ => ("", TankGear.Shells(item!, data), false),
        };
    }

    /// <summary>While something else reads the buttons, the chosen row stays marked.</summary>
    public void RefreshCursor()
    {
        for (int i = 0; i < RowCount; i++)
        {
            // The chosen row has one sign at a time: this marker with the focus, the red title
            // without it.
            RowAt(i).Child(0)!.On = i == cursorIndex && HasFocus;
            RowAt(i).Need("Title").Need<Text>().Tint = i == cursorIndex && !HasFocus ? ConstantSet.selectedRed : Color.White;
        }
    }

    /// <summary>While the details are shown, they follow the cursor.</summary>
    public void RefreshItemDetailPanel()
    {
        // ShowDetails runs only while the details are already open. On an empty slot it returns
        // false, and the details of the previous row are closed.
        if (ItemDetailPanel.instance.Entity.Shown && !ShowDetails()) ItemDetailPanel.instance.Close();
    }

    /// <returns>False for an empty slot.</returns>
    bool ShowDetails()
    {
        // The chassis is shown from the tank itself, since it has no item.
        if (cursorIndex == 0) ItemDetailPanel.instance.Open(tankStat!, ItemDetailPanelOpenType.TankEquip);
        else if (GetCurItemInstance().item is { } item) ItemDetailPanel.instance.Open(item, ItemDetailPanelOpenType.TankEquip);
        else return false;
        return true;
    }

    // ---- Buttons ----

    protected override void FrameTick()
    {
        if (!HasFocus) return;
        // The details answer to these two themselves while they are shown.
        bool free = !ItemDetailPanel.instance.Entity.Shown;
        // One button counts per frame, in this order. Confirming works with the details open too,
        // as OnPressEnter closes them.
        if (free && Pad.xBtn.IsClick()) { Sounds.OnCursorOK(); ShowDetails(); }
        else if (Pad.aBtn.IsClick()) { Sounds.OnCursorOK(); OnPressEnter(); }
        else if (free && Pad.bBtn.IsClick()) { Sounds.OnCursorCancel(); Close(); EquipPanel.instance.ReOpen(); }
        else if (Pad.arrowUpBtn.IsClick()) Move(-1);
        else if (Pad.arrowDownBtn.IsClick()) Move(1);
        else if (Pad.arrowLeftBtn.IsClick()) TurnView(leftbtn, -1);
        else if (Pad.arrowRightBtn.IsClick()) TurnView(rightbtn, 1);
        else if (Pad.lBtn.IsClick()) TurnTank(-1);
        else if (Pad.rBtn.IsClick()) TurnTank(1);
    }

    void Move(int step)
    {
        Sounds.OnCursorMove();
        // The limit is the rows in use and not RowCount, because a hidden row has no entry in
        // itemInstances.
        cursorIndex = Paging.Next(cursorIndex, step, curMaxCount);
        RefreshCursor();
        RefreshItemDetailPanel();
    }

    void TurnView(BtnAnim arrow, int step)
    {
        arrow.Active();
        Sounds.OnCursorMove();
        arrowIndex = Paging.Next(arrowIndex, step, ViewCount);
        // The view decides the texts, their size and the place of the last column, so everything
        // is drawn again.
        RefreshAll();
        RefreshCursor();
    }

    void TurnTank(int step)
    {
        Sounds.OnCursorMove();
        // The details belong to the tank being left. The next one opens at row 0 and view 0, since
        // it may have fewer parts than the old row number needs.
        ItemDetailPanel.instance.Close();
        Open(Save.GetNextTankId(tankId, step), 0, 0);
    }

    // ---- Layout: names and rows hang on the middle, since the panel may grow wider ----

    public static Entity Blueprint()
    {
        var entity = Ui.Panel<TankEquipPanel>();
        var panel = entity.Need<TankEquipPanel>();
        var (main, _, _) = Ui.Wall(entity);

        var center = Ui.Box(main, "Center", "T", 0, 0, 1280, 340);
        panel.TankLookRoot = Ui.TankView(center, "C", -376, -6, 472, 304);
        Ui.Write(Ui.Box(center, "TankName", "TL", 528, -28, 440, 84), size: TextSize.Head);
        var figures = Ui.Box(center, "TankStat", "C", 260, -56, 704, 188);
        // The order matters: RefreshCenter writes to these cells by number. They stand two by two,
        // so cell 3 lies at 356, -96.
        string[] labels = ["SP", "重量", "承载", "余量"];
        for (int i = 0; i < labels.Length; i++)
            Ui.Cell(figures, i.ToString(), "TL", 356 * (i % 2), -96 * (i / 2), 348, 90, labels[i], color: i == 0 ? Palette.Rust6 : null);

        var top = Ui.Box(main, "Top", "TR", -74, -342, 530, 60);
        // RefreshTop finds the tabs by child position, so nothing may be added to Top before them.
        Ui.Tabs(top, 174, "攻防", "状态", "容量");
        Ui.Hints(main, "TL", 40, -362, "X 详情");
        Ui.Write(Ui.Box(main, "Head1", "TR", -308, -414, 160, 38), size: TextSize.Small, align: Align.Right, color: Palette.Sand6);
        Ui.Write(Ui.Box(main, "Head2", "TR", -140, -414, 160, 38), size: TextSize.Small, align: Align.Right, color: Palette.Sand6);

        // The height fits the rows exactly: 7 steps of 72 and a last row of 70 make 574.
        var bottom = Ui.Box(main, "Bottom", "T", 0, -454, 1280, 574);
        for (int i = 0; i < RowCount; i++) AddRow(bottom, i);
        (panel.leftbtn, panel.rightbtn) = (Ui.Arrow(main, "Left", "TR", -612, -349), Ui.Arrow(main, "Right", "TR", -36, -349));
        return entity;
    }

    static void AddRow(Entity bottom, int index)
    {
        var row = Ui.ItemRow(bottom, index.ToString(), "TL/T", 640, -72 * index, 1224, 70);
        // RefreshCursor switches the first child of the row as its marker, so new boxes belong
        // after the existing ones.
        Ui.MiddleMarker(row);
        Ui.Sign(row, "Icon", "C", -568, 0);
        Ui.ItemName(row, "Title", "C", -194, 0, 660, 70);
        Ui.Write(Ui.Box(row, "Value1", "R", -280, 0, 160, 70), align: Align.Right);
        // Only the starting place: ShowRow moves this column whenever it fills the row.
        Ui.Write(Ui.Box(row, "Value2", "R", -112, 0, 400, 70), align: Align.Right);
    }
}
