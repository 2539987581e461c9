/*
 * Lets a member choose what to wear in one place. A subclass supplies the item type, the figure
 * and the signs; the base class loads one page of fitting items from the bag, shows the worn piece
 * and previews the chosen one. Open stores the member, slot, cursor and page, and RefreshAll then
 * reads them all. It also sets valueCur, which RefreshCursor needs for its comparison. Cursor 0
 * stands for wearing nothing, so the items start at cursor 1. Confirming either hands the item to
 * PutOn or takes the worn piece off and goes back.
 */
namespace Vantor;

/// <summary>What a member wears in one place: the pieces of the bag that fit there, each compared with what is worn now.</summary>
public abstract class SlotPickerPanel : PagePickerPanel
{
    /// <summary>
    /// Has to stay below 1: ShowItem tests the alpha of the name against 1 to decide whether the
    /// figure is dimmed too.
    /// </summary>
    const float BarredAlpha = 0.1f;

    public ActorStat? actorStat;
    /// <summary>
    /// Holds the current page only, so an index is a position on the page and not in the whole bag.
    /// </summary>
    public List<ItemInstance> list = [];
    /// <summary>The figure of what is worn; 0 for nothing.</summary>
    public int valueCur;

    protected abstract ItemType ListedType { get; }
    /// <summary>What the member would have with the item, or without any.</summary>
    protected abstract int FigureOf(ItemInstance? item);
    /// <summary>What stands there when nothing is worn.</summary>
    protected abstract string NothingWorn { get; }
    /// <summary>Whatever else a row says of its item.</summary>
    protected virtual void ShowMore(Entity row, ItemInstance? item) { }
    protected abstract void ShowSlotSign(Entity icon);

    protected void Open(ActorStat member, int slot, int cursor, int page)
    {
        (actorStat, equipIndex, cursorIndex, pageIndex) = (member, slot, cursor, page);
        MenuPanel.instance.activeUI = Entity;
        EquipmentWideLayout.Apply(this);
        RefreshAll();
        Entity.Show();
    }

    protected override ItemInstance? Chosen => GetCurItemInstance();
    /// <summary>
    /// Cursor 1 gives list[0]. A cursor beyond a short page gives null instead of throwing: with 3
    /// items, cursor 4 asks for list[3] and gets null.
    /// </summary>
    public ItemInstance? GetCurItemInstance() => cursorIndex == 0 ? null : list.ElementAtOrDefault(cursorIndex - 1);

    // ---- What it shows ----

    public override void RefreshAll()
    {
        (list, pageMax) = Save.GetItemByTypesByPage(pageIndex, ItemsPerPage, [ListedType]);
        // A remembered page may no longer exist. With pageMax 2 the pages are 0 and 1, so a
        // pageIndex of 2 is reset to 0 inside the call and the first page is loaded.
        if (pageIndex >= pageMax) (list, pageMax) = Save.GetItemByTypesByPage(pageIndex = 0, ItemsPerPage, [ListedType]);
        nowEquipItem = actorStat!.equiped[equipIndex];
        valueCur = ComparedFigure(nowEquipItem);

        ShowWorn(Center.Need("CurEquip"));
        ShowPage(list, ShowItem);
    }

    /// <summary>Nothing counts as 0, whatever the member has without it.</summary>
    int ComparedFigure(ItemInstance? item) => item == null ? 0 : FigureOf(item);

    void ShowWorn(Entity worn)
    {
        var name = worn.Need("Name").Need<Text>();
        name.Content = nowEquipItem?.GetShowName() ?? NothingWorn;
        EquipmentDevourPresentation.Row(name, nowEquipItem);
        // Printed with FigureOf and not from valueCur: an empty place shows what the member has
        // without an item, while the comparison starts from 0.
        worn.Need("Atk").Need<Text>().Content = FigureOf(nowEquipItem).ToString();
        ShowSlotSign(worn.Need("Icon"));
        ShowMore(worn, nowEquipItem);
    }

    void ShowItem(Entity row, ItemInstance item)
    {
        Text name = row.Need("Name").Need<Text>(), value = row.Need("Value").Need<Text>();
        name.Content = item.GetShowName();
        EquipmentDevourPresentation.Row(name, item);
        // A piece that the member cannot wear stays listed, but faint. The tint must be set before
        // the next statement, which reads its alpha: 0.1 gives a half-faded figure, 1 a white one.
        name.Tint = Color.White.With(HumanGear.CanWear(actorStat!, item) ? 1 : BarredAlpha);
        (value.Content, value.Tint) = (FigureOf(item).ToString(), name.Tint.A < 1 ? Palette.Ink.With(0.5f) : Color.White);
    }

    public override void RefreshCursor()
    {
        for (int i = 0; i < curPageMaxCount; i++) RowAt(i).Child(0)!.On = i == cursorIndex && HasFocus;

        var chosen = GetCurItemInstance();
        var preview = Center.Need("ToEquip");
        preview.Need("Name").Need<Text>().Content = chosen?.GetShowName() ?? "不装备";
        var figure = preview.Need("Atk").Need<Text>();
        figure.Content = FigureOf(chosen).ToString();
        // Both sides go through ComparedFigure. With an empty place and a weapon that gives 35,
        // the comparison is 35 against 0, even if the worn row prints a strength of 20.
        figure.Tint = ComparisonArrow.ColorFor(ComparedFigure(chosen), valueCur);
        ShowMore(preview, chosen);
    }

    public override void OnPressEnter()
    {
        ItemDetailPanel.instance.Close();
        // The return keeps this path away from TakeOff and GoBack, which are for an empty choice;
        // PutOn receives RefreshCursor as its callback.
        if (GetCurItemInstance() is { } item) { PutOn(actorStat!, equipIndex, item, RefreshCursor); return; }
        HumanGear.TakeOff(actorStat!, equipIndex);
        GoBack();
    }

    protected override void ReOpenOpener() => HumanEquipPanel.instance.ReOpen();
}

/// <summary>For the three places of weapons.</summary>
public sealed class HumanEquipWeaponPanel : SlotPickerPanel
{
    public static HumanEquipWeaponPanel instance = null!;

    /// <summary>A sign for each place.</summary>
    public Sprite[] iconArr = [];

    protected override ItemType ListedType => ItemType.HumanWeapon;
    protected override ItemDetailPanelOpenType DetailType => ItemDetailPanelOpenType.HumanToEquipWeapon;
    protected override string NothingWorn => "徒手";
    /// <summary>
    /// Without item data the figure is the bare strength; with it, GetAtkByItem works out the
    /// attack from both the data and the item itself.
    /// </summary>
    protected override int FigureOf(ItemInstance? item) =>
        HumanGear.DataOf(item) is { } data ? actorStat!.GetAtkByItem(data, item!) : actorStat!.GetStrength();

    /// <summary>
    /// Makes the protected Open public. The base prefix is needed, or the method would call itself
    /// without end.
    /// </summary>
    public new void Open(ActorStat actorStat, int equipIndex, int cursorIndex, int pageIndex) => base.Open(actorStat, equipIndex, cursorIndex, pageIndex);
    /// <summary>
    /// Repeats Open with the kept fields, so slot, cursor and page survive a visit to another
    /// panel. It needs an earlier Open, since actorStat starts as null.
    /// </summary>
    public void ReOpen() => Open(actorStat!, equipIndex, cursorIndex, pageIndex);
    protected override void ReOpenPicker() => ReOpen();

    /// <summary>
    /// equipIndex must lie below HumanGear.WeaponSlots, because Blueprint fills iconArr with the
    /// sprites of that range alone.
    /// </summary>
    protected override void ShowSlotSign(Entity icon) => icon.Need<Image>().Sprite = iconArr[equipIndex];

    /// <summary>
    /// Serves the worn piece and the preview alike. Without data it shows one enemy, one hit and
    /// the normal property.
    /// </summary>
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

    /// <summary>
    /// One panel serves all these places: the listed type and the sign of the slot both follow this
    /// field.
    /// </summary>
    public ItemType itemType = ItemType.HumanHelmet;
    /// <summary>Marks a higher and a lower resistance.</summary>
    public Sprite[] arrowArr = [];

    protected override ItemType ListedType => itemType;
    protected override ItemDetailPanelOpenType DetailType => ItemDetailPanelOpenType.HumanToEquipFangju;
    protected override string NothingWorn => "";
    protected override int FigureOf(ItemInstance? item) => GetValue(HumanGear.ValueOf(item));

    public void Open(ActorStat actorStat, ItemType itemType, int cursorIndex, int pageIndex)
    {
        // Must come before the inherited Open, whose RefreshAll reads ListedType; set later, the
        // list would be that of the previous place.
        this.itemType = itemType;
        Open(actorStat, DataUtil.GetEquipFangjuIndex(itemType), cursorIndex, pageIndex);
    }

    public void ReOpen() => Open(actorStat!, itemType, cursorIndex, pageIndex);
    protected override void ReOpenPicker() => ReOpen();

    /// <summary>The member's defence with such a value in this place.</summary>
    public int GetValue(int value)
    {
        int others = 0;
        // Adds up the other armour places and skips equipIndex, since value stands for the piece
        // there and would otherwise be counted beside the one it replaces. Stamina 10, others 5
        // and 3, and a value of 4 give 22.
        for (int slot = HumanGear.WeaponSlots; slot < HumanGear.Slots; slot++)
            if (slot != equipIndex) others += HumanGear.ValueOf(actorStat!.equiped[slot]);
        return value + actorStat!.GetStamina() + others;
    }

    protected override void ShowSlotSign(Entity icon) => icon.Need<SpriteHelper>().SetImage(DataUtil.GetImageFangjuIndex(itemType));
    /// <summary>
    /// The resistances are shown once, under Bottom, so only the preview row refreshes them. The
    /// name must match the one that RefreshCursor looks up.
    /// </summary>
    protected override void ShowMore(Entity row, ItemInstance? item) { if (row.Name == "ToEquip") RefreshPropertyDef(HumanGear.DataOf(item)); }

    public void RefreshPropertyDef(ItemData? itemDataTE)
    {
        var worn = HumanGear.DataOf(nowEquipItem);
        for (int i = 0; i < Ui.Elements.Length; i++)
        {
            var cell = Entity.Need("Bottom").Child(i)!;
            int value = GetPropertyDefByIndex(itemDataTE, i), old = GetPropertyDefByIndex(worn, i);
            cell.Need("Name").Need<Text>().Content = value.ToString();
            // Equal values hide the arrow. Otherwise 15 against a worn 10 takes arrowArr[0], and 5
            // against 10 takes arrowArr[1].
            cell.Need("Arrow").On = value != old;
            if (value != old) cell.Need("Arrow").Need<Image>().Sprite = arrowArr[value > old ? 0 : 1];
        }
    }

    /// <summary>
    /// An index past the end of the resistances gives 0 instead of throwing.
    /// </summary>
    public int GetPropertyDefByIndex(ItemData? itemDataTE, int index) => ItemDetailPanel.Resistances(itemDataTE).ElementAtOrDefault(index);

    public static Entity Blueprint()
    {
        var (picker, center) = Layout<HumanEquipFangjuPanel>("防卫力");
        picker.arrowArr = [Sprite.Need("Image/UI/compare_1"), Sprite.Need("Image/UI/compare_2")];
        // ShowSlotSign needs this component on the icon; its sprites begin where those of the
        // weapon panel end.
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
