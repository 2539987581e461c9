namespace Vantor;

/// <summary>What a member wears in one place: the pieces of the bag that fit there, each compared with what is worn now.</summary>
public abstract class SlotPickerPanel : WearingPanel
{
    const int ItemsPerPage = 5, RowCount = ItemsPerPage + 1;
    const float BarredAlpha = 0.1f;

    /// <summary>0 is "不装备", 1 to 5 are the items of the page.</summary>
    public int cursorIndex;
    /// <summary>The place of equipment that is filled.</summary>
    public int equipIndex;
    public int pageIndex, pageMax;
    /// <summary>Rows on the page, with the first one.</summary>
    public int curPageMaxCount;
    public ActorStat? actorStat;
    public List<ItemInstance> list = [];
    public ItemInstance? nowEquipItem;
    /// <summary>The figure of what is worn; 0 for nothing.</summary>
    public int valueCur;

    protected abstract ItemType ListedType { get; }
    protected abstract ItemDetailPanelOpenType DetailType { get; }
    /// <summary>What the member would have with the item, or without any.</summary>
    protected abstract int FigureOf(ItemInstance? item);
    /// <summary>What stands there when nothing is worn.</summary>
    protected abstract string NothingWorn { get; }
    /// <summary>Whatever else a row says of its item.</summary>
    protected virtual void ShowMore(Entity row, ItemInstance? item) { }
    protected abstract void ShowSlotSign(Entity icon);
    protected abstract void ReOpenPicker();

    protected Entity Center => Entity.Need("Center");
    Entity RowAt(int index) => Center.Need("Equip" + (index + 1));

    protected override void Created()
    {
        base.Created();
        ItemDetailPanel.WaysBack[DetailType] = ReOpenPicker;
    }

    protected void Open(ActorStat member, int slot, int cursor, int page)
    {
        (actorStat, equipIndex, cursorIndex, pageIndex) = (member, slot, cursor, page);
        MenuPanel.instance.activeUI = Entity;
        EquipmentWideLayout.Apply(this);
        RefreshAll();
        Entity.Show();
    }

    public void Close() => Entity.Hide();

    public ItemInstance? GetCurItemInstance() => cursorIndex == 0 ? null : list.ElementAtOrDefault(cursorIndex - 1);

    // ---- What it shows ----

    public void RefreshAll()
    {
        var save = SaveManager.GetSavePlayer()!;
        (list, pageMax) = save.GetItemByTypesByPage(pageIndex, ItemsPerPage, [ListedType]);
        if (pageIndex >= pageMax) (list, pageMax) = save.GetItemByTypesByPage(pageIndex = 0, ItemsPerPage, [ListedType]);
        curPageMaxCount = list.Count + 1;
        nowEquipItem = actorStat!.equiped[equipIndex];
        valueCur = ComparedFigure(nowEquipItem);

        ShowWorn(Center.Need("CurEquip"));
        RowAt(0).Need("Name").Need<Text>().Content = "不装备";
        for (int i = 1; i < RowCount; i++)
        {
            var row = RowAt(i);
            row.Child(0)!.Hide();
            row.On = i < curPageMaxCount;
            if (row.On) ShowItem(row, list[i - 1]);
        }
        cursorIndex = Math.Min(cursorIndex, curPageMaxCount - 1);
        Entity.Need("Page/Page").Need<Text>().Content = Paging.Label(pageIndex, pageMax);
        RefreshCursor();
    }

    /// <summary>Nothing counts as 0, whatever the member has without it.</summary>
    int ComparedFigure(ItemInstance? item) => item == null ? 0 : FigureOf(item);

    void ShowWorn(Entity worn)
    {
        var name = worn.Need("Name").Need<Text>();
        name.Content = nowEquipItem?.GetShowName() ?? NothingWorn;
        EquipmentDevourPresentation.Row(name, nowEquipItem);
        worn.Need("Atk").Need<Text>().Content = FigureOf(nowEquipItem).ToString();
        ShowSlotSign(worn.Need("Icon"));
        ShowMore(worn, nowEquipItem);
    }

    void ShowItem(Entity row, ItemInstance item)
    {
        Text name = row.Need("Name").Need<Text>(), value = row.Need("Value").Need<Text>();
        name.Content = item.GetShowName();
        EquipmentDevourPresentation.Row(name, item);
        name.Tint = Color.White.With(HumanGear.CanWear(actorStat!, item) ? 1 : BarredAlpha);
        (value.Content, value.Tint) = (FigureOf(item).ToString(), name.Tint.A < 1 ? Palette.Ink.With(0.5f) : Color.White);
    }

    public void RefreshCursor()
    {
        for (int i = 0; i < curPageMaxCount; i++) RowAt(i).Child(0)!.On = i == cursorIndex && HasFocus;

        var chosen = GetCurItemInstance();
        var preview = Center.Need("ToEquip");
        preview.Need("Name").Need<Text>().Content = chosen?.GetShowName() ?? "不装备";
        var figure = preview.Need("Atk").Need<Text>();
        figure.Content = FigureOf(chosen).ToString();
        figure.Tint = ComparisonArrow.ColorFor(ComparedFigure(chosen), valueCur);
        ShowMore(preview, chosen);
    }

    // ---- Buttons ----

    protected override void FrameTick()
    {
        if (!HasFocus) return;
        // The details answer to these two themselves while they are shown.
        bool free = !ItemDetailPanel.instance.Entity.Shown;
        if (Pad.arrowUpBtn.IsClick()) Move(-1);
        else if (Pad.arrowDownBtn.IsClick()) Move(1);
        else if (Pad.arrowLeftBtn.IsClick()) Turn(left, -1);
        else if (Pad.arrowRightBtn.IsClick()) Turn(right, 1);
        else if (free && Pad.bBtn.IsClick()) { Sounds.OnCursorCancel(); GoBack(); }
        else if (Pad.aBtn.IsClick()) { Sounds.OnCursorOK(); OnPressEnter(); }
        else if (free && Pad.xBtn.IsClick() && GetCurItemInstance() is { } item) { Sounds.OnCursorOK(); ItemDetailPanel.instance.Open(item, DetailType); }
    }

    void Move(int step)
    {
        ItemDetailPanel.instance.Close();
        Sounds.OnCursorMove();
        cursorIndex = Paging.Next(cursorIndex, step, curPageMaxCount);
        RefreshCursor();
    }

    void Turn(BtnAnim arrow, int step)
    {
        ItemDetailPanel.instance.Close();
        Sounds.OnCursorMove();
        arrow.Active();
        pageIndex = Paging.Next(pageIndex, step, pageMax);
        RefreshAll();
    }

    public void OnPressEnter()
    {
        ItemDetailPanel.instance.Close();
        if (GetCurItemInstance() is { } item) { PutOn(actorStat!, equipIndex, item, RefreshCursor); return; }
        HumanGear.TakeOff(actorStat!, equipIndex);
        GoBack();
    }

    protected override void ReOpenOpener() => HumanEquipPanel.instance.ReOpen();

    // ---- Layout ----

    /// <summary>Covers the panel of the equipment exactly.</summary>
    protected static (T Picker, Entity Center) Layout<T>(string figure) where T : SlotPickerPanel, new()
    {
        var picker = Ui.Panel<T>().Need<T>();
        (var center, picker.left, picker.right) = LayOut(picker.Entity, figure);
        return (picker, center);
    }

    /// <summary>The pickers of people and of tanks look alike.</summary>
    internal static (Entity Center, BtnAnim Left, BtnAnim Right) LayOut(Entity panel, string figure)
    {
        Ui.Ground(Ui.Place(panel, "C", 0, 0, 1280, 1064), "panel");
        var center = Ui.Box(panel, "Center", "C", 0, 0, 1280, 1064);
        var worn = AddCompared(center, "CurEquip", -66);
        Ui.Write(Ui.Box(worn, "FigureTitle", "C", 76, 77, 200, 44), figure, TextSize.Small, Align.Center, Palette.Sand6);
        var preview = AddCompared(center, "ToEquip", -184);
        Ui.Compared(preview.Need("Atk").Need<Text>());
        preview.Need("Icon").Need<Image>().Sprite = Ui.Art("arrow_right_lit");
        for (int i = 0; i < RowCount; i++)
        {
            var row = Ui.ItemRow(center, "Equip" + (i + 1), "T", 0, -318 - 86 * i, 1224, 82);
            Ui.MiddleMarker(row);
            Ui.ItemName(row, "Name", "C", -322, 0, 516, 82);
            Ui.Write(Ui.Box(row, "Value", "C", 76, 0, 160, 82), align: Align.Center);
        }
        var (left, right) = Ui.Page(panel, "B", 0, 86);
        Ui.Hints(panel, "B", 0, 32, "X 详情");
        return (center, left, right);
    }

    /// <summary>Kind and range of the attack, for weapons.</summary>
    internal static void AddRange(Entity center)
    {
        foreach (string name in (string[])["CurEquip", "ToEquip"])
        {
            Ui.Sign(center.Need(name), "Shuxing", "C", -42, 0);
            Ui.Write(Ui.Box(center.Need(name), "Range", "C/L", 230, 0, 370, 110));
        }
        Ui.Write(Ui.Box(center.Need("CurEquip"), "RangeTitle", "C/L", 230, 77, 200, 44), "范围", TextSize.Small, color: Palette.Sand6);
    }

    static Entity AddCompared(Entity center, string name, float y)
    {
        var row = Ui.Ground(Ui.Box(center, name, "T", 0, y, 1224, 110), "well");
        Ui.Sign(row, "Icon", "C", -560, 0);
        Ui.Write(Ui.Box(row, "Name", "C", -302, 0, 436, 110));
        Ui.Write(Ui.Box(row, "Atk", "C", 76, 0, 160, 110), size: TextSize.Big, align: Align.Center);
        return row;
    }
}

/// <summary>For the three places of weapons.</summary>
public sealed class HumanEquipWeaponPanel : SlotPickerPanel
{
    public static HumanEquipWeaponPanel instance = null!;
    public static HumanEquipWeaponPanel? GetInstance() => instance;

    /// <summary>A sign for each place.</summary>
    public Sprite[] iconArr = [];

    protected override ItemType ListedType => ItemType.HumanWeapon;
    protected override ItemDetailPanelOpenType DetailType => ItemDetailPanelOpenType.HumanToEquipWeapon;
    protected override string NothingWorn => "徒手";
    protected override int FigureOf(ItemInstance? item) =>
        HumanGear.DataOf(item) is { } data ? actorStat!.GetAtkByItem(data, item!) : actorStat!.GetStrength();

    public new void Open(ActorStat actorStat, int equipIndex, int cursorIndex, int pageIndex) => base.Open(actorStat, equipIndex, cursorIndex, pageIndex);
    public void ReOpen() => Open(actorStat!, equipIndex, cursorIndex, pageIndex);
    protected override void ReOpenPicker() => ReOpen();

    protected override void ShowSlotSign(Entity icon) => icon.Need<Image>().Sprite = iconArr[equipIndex];

    protected override void ShowMore(Entity row, ItemInstance? item)
    {
        var data = HumanGear.DataOf(item);
        row.Need("Range").Need<Text>().Content = StringUtil.GetAttackRange(data?.attackRange ?? AttackRange.SingleEnemy, data?.attackTimes ?? 1);
        row.Need("Shuxing").Need<Image>().Sprite = SpriteUtil.GetShuxingSprite(data?.attackProperty ?? AttackProperty.Normal);
    }

    public static Entity Blueprint()
    {
        var (picker, center) = Layout<HumanEquipWeaponPanel>("攻击力");
        picker.iconArr = HumanGear.SpritesOf(..HumanGear.WeaponSlots);
        AddRange(center);
        return picker.Entity;
    }
}

/// <summary>For helmet, armour, clothing, gloves, shoes and jewellery (防具).</summary>
public sealed class HumanEquipFangjuPanel : SlotPickerPanel
{
    public static HumanEquipFangjuPanel instance = null!;
    public static HumanEquipFangjuPanel? GetInstance() => instance;

    public ItemType itemType = ItemType.HumanHelmet;
    /// <summary>Marks a higher and a lower resistance.</summary>
    public Sprite[] arrowArr = [];

    protected override ItemType ListedType => itemType;
    protected override ItemDetailPanelOpenType DetailType => ItemDetailPanelOpenType.HumanToEquipFangju;
    protected override string NothingWorn => "";
    protected override int FigureOf(ItemInstance? item) => GetValue(HumanGear.DataOf(item)?.value ?? 0);

    public void Open(ActorStat actorStat, ItemType itemType, int cursorIndex, int pageIndex)
    {
        this.itemType = itemType;
        Open(actorStat, DataUtil.GetEquipFangjuIndex(itemType), cursorIndex, pageIndex);
    }

    public void ReOpen() => Open(actorStat!, itemType, cursorIndex, pageIndex);
    protected override void ReOpenPicker() => ReOpen();

    /// <summary>The member's defence with such a value in this place. Devour levels do not count here.</summary>
    public int GetValue(int value)
    {
        int others = 0;
        for (int slot = HumanGear.WeaponSlots; slot < HumanGear.Slots; slot++)
            if (slot != equipIndex) others += HumanGear.DataOf(actorStat!.equiped[slot])?.value ?? 0;
        return value + actorStat!.GetStamina() + others;
    }

    protected override void ShowSlotSign(Entity icon) => icon.Need<SpriteHelper>().SetImage(DataUtil.GetImageFangjuIndex(itemType));
    protected override void ShowMore(Entity row, ItemInstance? item) { if (row.Name == "ToEquip") RefreshPropertyDef(HumanGear.DataOf(item)); }

    public void RefreshPropertyDef(ItemData? itemDataTE)
    {
        var worn = HumanGear.DataOf(nowEquipItem);
        for (int i = 0; i < Ui.Elements.Length; i++)
        {
            var cell = Entity.Need("Bottom").Child(i)!;
            int value = GetPropertyDefByIndex(itemDataTE, i), old = GetPropertyDefByIndex(worn, i);
            cell.Need("Name").Need<Text>().Content = value.ToString();
            cell.Need("Arrow").On = value != old;
            if (value != old) cell.Need("Arrow").Need<Image>().Sprite = arrowArr[value > old ? 0 : 1];
        }
    }

    public int GetPropertyDefByIndex(ItemData? itemDataTE, int index) => ItemDetailPanel.Resistances(itemDataTE).ElementAtOrDefault(index);

    public static Entity Blueprint()
    {
        var (picker, center) = Layout<HumanEquipFangjuPanel>("防卫力");
        picker.arrowArr = [Sprite.Need("Image/UI/compare_1"), Sprite.Need("Image/UI/compare_2")];
        center.Need("CurEquip/Icon").Add<SpriteHelper>().sprites = HumanGear.SpritesOf(HumanGear.WeaponSlots..);
        var resistances = Ui.Box(picker.Entity, "Bottom", "B", 0, 147, 1224, 78);
        foreach (var cell in Ui.ElementCells(resistances, 6, new(199, 78), new(205, 0)))
        {
            Ui.Write(Ui.Box(cell, "Name", "R", -50, 0, 70, 78), size: TextSize.Row, align: Align.Right);
            Ui.Picture(cell, "Arrow", "R", -4, 0, 56, 56);
        }
        return picker.Entity;
    }
}
