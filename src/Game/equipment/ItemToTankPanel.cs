/*
 * Lets the player choose a slot of a tank for a weapon, computer or engine from its cargo, and
 * exchanges the part with what sits there. Open sets the tank and the part, collects the usable
 * slots and then either shows the rows or refuses with a message. Moving the cursor recolours the
 * new part's figure against the part in the chosen slot. Confirming, cancelling and dismissing a
 * refusal lead back to the cargo list. The two sealed panels differ in their number of rows, the
 * figures they write and compare, and their headings.
 */
namespace Vantor;

/// <summary>Into which slot of its own tank does a part of the cargo go? It stands alone over the map.</summary>
public abstract class ItemToTankPanel : PlacePickerPanel
{
    /// <summary>Slots that take the part.</summary>
    public int maxCount;
    /// <summary>What sits in each of them.</summary>
    public List<(ItemInstance? item, int slot)> list = [];
    public TankStat? tankStat;

    /// <summary>
    /// Both the number of rows laid out and the most slots offered. The Blueprint of a subclass
    /// must lay out this many, since RefreshCenter goes through them all.
    /// </summary>
    protected abstract int RowCount { get; }
    protected abstract string WrittenFigure(ItemData data, ItemInstance part);
    /// <summary>What the colour compares.</summary>
    protected virtual float FigureOf(ItemInstance part) => HumanGear.ValueOf(part);
    /// <summary>Whatever else a row says of its part; none for an empty slot.</summary>
    protected virtual void ShowMore(Entity row, ItemData? data) { }

    public virtual void Open(TankStat tankStat, ItemInstance item)
    {
        (this.tankStat, itemInstance, cursorIndex) = (tankStat, item, 0);
        // Set before RefreshCursor, which shows the marker only while the panel has the focus.
        // Refuse takes it back.
        MenuPanel.instance.activeUI = Entity;
        // Needs the tank and the part that were set above. The rows are drawn only when at least
        // one slot was found, because RefreshCursor reads list[cursorIndex].
        CalcMaxCount();
        // What belongs to a rented tank cannot be kept by exchanging it.
        if (tankStat.isRent) Refuse("租来的战车不能更换装备");
        else if (maxCount == 0) Refuse("该战车不能装备此武器类型");
        else
        {
            RefreshCenter();
            RefreshCursor();
            Entity.Show();
        }
    }

    public void CalcMaxCount()
    {
        // An empty slot still has its entry, with a null item, so maxCount counts the slots that
        // can be chosen and not the parts in them.
        list = [.. TankGear.Usable(tankStat!, itemInstance!.itemType).Take(RowCount)];
        maxCount = list.Count;
    }

    void Refuse(string text)
    {
        Sounds.OnRefuse();
        MenuPanel.instance.activeUI = null;
        // The panel itself was not shown, so closing the message goes straight back to the opener.
        AsidePanel.instance.Open(text, () => { }, () => { AsidePanel.instance.Close(); ReOpenOpener(); }, true);
    }

    // ---- What it shows ----

    public void RefreshCenter()
    {
        RenderItem(Entity.Need("Center/ToEquip"), itemInstance);
        for (int i = 0; i < RowCount; i++)
        {
            // Past the end of the list the default pair has a null item, so such a row is drawn
            // like an empty slot. The next line then hides its name and icon: with three usable
            // slots out of five, rows 3 and 4 stay blank, and "<空>" is read just in real slots.
            RenderItem(RowAt(i), list.ElementAtOrDefault(i).item);
            RowAt(i).Need("Name").On = RowAt(i).Need("Icon").On = i < maxCount;
        }
    }

    void RenderItem(Entity row, ItemInstance? part)
    {
        var data = HumanGear.DataOf(part);
        row.Need("Name").Need<Text>().Content = part?.GetShowName() ?? "<空>";
        // Switched off rather than emptied, so a row without known data shows no figure left over
        // from an earlier part.
        row.Need("Atk").On = data != null;
        if (data != null) row.Need("Atk").Need<Text>().Content = WrittenFigure(data, part!);
        // The icon follows the kind of the part to be fitted, not what the row holds, so empty
        // slots get one as well.
        if (row.Find("Icon") is { } icon) icon.Need<Image>().Sprite = SpriteUtil.GetTankEquipIcon(itemInstance!.itemType);
        ShowMore(row, data);
    }

    public void RefreshCursor()
    {
        for (int i = 0; i < RowCount; i++) RowAt(i).Child(0)!.On = i == cursorIndex && HasFocus;
        var fitted = list[cursorIndex].item;
        // An empty slot counts as an improvement whatever the new part's figure is. Otherwise the
        // two figures are compared, so this has to run again at each cursor step.
        Entity.Need("Center/ToEquip/Atk").Need<Text>().Tint = fitted == null ? ComparisonArrow.Better : ComparisonArrow.ColorFor(FigureOf(itemInstance!), FigureOf(fitted));
    }

    // ---- Buttons ----

    protected override void FrameTick()
    {
        if (!HasFocus) return;
        if (Pad.arrowUpBtn.IsClick()) Move(-1);
        else if (Pad.arrowDownBtn.IsClick()) Move(1);
        else if (Pad.bBtn.IsClick()) { Sounds.OnCursorCancel(); GoBack(); }
        else if (Pad.aBtn.IsClick()) { Sounds.OnCursorOK(); OnPressEnter(); }
    }

    void Move(int step)
    {
        Sounds.OnCursorMove();
        // Steps within maxCount, not RowCount, which keeps the cursor off the blank rows and
        // list[cursorIndex] valid.
        cursorIndex = Paging.Next(cursorIndex, step, maxCount);
        RefreshCursor();
    }

    public void OnPressEnter()
    {
        // The slot comes from the entry, not from the cursor, as usable slots need not be numbered
        // without gaps: with slots 2 and 4 in the list, cursor 1 means slot 4.
        TankGear.Exchange(tankStat!, list[cursorIndex].slot, itemInstance!, tankStat!);
        GoBack();
    }

    protected override void ReOpenOpener() => TankItemListPanel.instance.ComeBack();

    // ---- Layout ----

    /// <param name="top">Room for a title above the rows.</param>
    protected static (T Panel, Entity Center) Layout<T>(int rows, float height, float top) where T : ItemToTankPanel, new()
    {
        var panel = Ui.Panel<T>(shade: true);
        Ui.Ground(Ui.Place(panel, "C", 0, 0, 1224, height), "panel");
        var center = Ui.Box(panel, "Center", "T", 0, 0, 1160, height);
        AddPlaces(center, rows, top, figureWidth: 160);
        return (panel.Need<T>(), center);
    }
}

/// <summary>A weapon: the holes of its kind.</summary>
public sealed class ItemToTankAPanel : ItemToTankPanel
{
    const int Holes = 5;

    public static ItemToTankAPanel instance = null!;

    protected override int RowCount => Holes;
    protected override string WrittenFigure(ItemData data, ItemInstance part) => HumanGear.ValueOf(part).ToString();

    protected override void ShowMore(Entity row, ItemData? data) => ShowRange(row, data);

    public static Entity Blueprint()
    {
        var (picker, center) = Layout<ItemToTankAPanel>(Holes, height: 670, top: 0);
        AddRange(center);
        return picker.Entity;
    }
}

/// <summary>A computer (控制装置) or an engine (引擎).</summary>
public sealed class ItemToTankBPanel : ItemToTankPanel
{
    const int Slots = 2;

    public static ItemToTankBPanel instance = null!;

    bool IsEngine => itemInstance!.itemType == ItemType.TankEngine;

    protected override int RowCount => Slots;
    /// <summary>
    /// For an engine the colour compares the value from its data, 0 when that is unknown. The
    /// written figure below depends on the chassis of the tank as well.
    /// </summary>
    protected override float FigureOf(ItemInstance part) => IsEngine ? HumanGear.DataOf(part)?.value ?? 0 : part.GetEngineDef();
    protected override string WrittenFigure(ItemData data, ItemInstance part) =>
        IsEngine ? TankGear.Tonnes(data.GetEngineWeightMax(tankStat!.dipanId, part)) : part.GetEngineDef().ToString();

    public override void Open(TankStat tankStat, ItemInstance item)
    {
        // Must come first: IsEngine reads the itemInstance that is set there. The headings are
        // written after a refusal too, while the panel is not shown.
        base.Open(tankStat, item);
        var title = Entity.Need("Center/Title");
        (title.Child(0)!.Need<Text>().Content, title.Child(1)!.Need<Text>().Content) = IsEngine ? ("引擎", "载重") : ("控制装置", "防御");
    }

    public static Entity Blueprint()
    {
        var (picker, center) = Layout<ItemToTankBPanel>(Slots, height: 416, top: 40);
        // Fills the room that top: 40 leaves above the rows. Open writes the two headings by
        // index, so "Part" must stay the first child and "Figure" the second.
        var title = Ui.Box(center, "Title", "T", 0, -20, 1160, 40);
        Ui.Write(Ui.Box(title, "Part", "L", 108, 0, 430, 40), size: TextSize.Small, color: Palette.Sand6);
        Ui.Write(Ui.Box(title, "Figure", "L", 640, 0, 200, 40), size: TextSize.Small, color: Palette.Sand6);
        return picker.Entity;
    }
}
