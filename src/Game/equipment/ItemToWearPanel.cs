/*
 * Puts one item of the bag on a member of the party. Open stores the item, takes the focus and
 * draws the first member; FrameTick then reads the pad. L and R change curActorIndex and redraw
 * everything, up and down change cursorIndex and redraw the markers and the colour, and A hands
 * member, TargetSlot and item to PutOn, which goes back to the bag on success. The weapon panel
 * makes the cursor the slot, while the panel of protective gear takes the slot from the item and
 * shows a single row.
 */
namespace Vantor;

/// <summary>Who wears a piece of the bag? It stands alone over the map; the shoulder buttons turn to the next member.</summary>
public abstract class ItemToWearPanel : PlacePickerPanel
{
    public BtnAnim left = null!, right = null!;
    public int curActorIndex;
    public int teamCount;

    /// <summary>The place of equipment under the cursor.</summary>
    protected abstract int TargetSlot { get; }
    /// <summary>Rows with places of the member.</summary>
    protected abstract int SlotRows { get; }
    /// <summary>
    /// The number shown beside an item. It may depend on the member, so the rows must be drawn
    /// again after a turn.
    /// </summary>
    protected abstract int FigureOf(ItemData data, ItemInstance item);
    protected abstract void PlayTurnSound();
    /// <summary>Whatever else a row says of its item; none for an empty place.</summary>
    protected virtual void ShowMore(Entity row, ItemData? data) { }

    /// <summary>
    /// Looked up afresh on each call, so a changed curActorIndex takes effect with the next redraw.
    /// </summary>
    public ActorStat GetActorStat() => Save.actors[curActorIndex];

    public virtual void Open(ItemInstance item)
    {
        (itemInstance, cursorIndex, curActorIndex, teamCount) = (item, 0, 0, Save.actors.Count);
        // Must come before RefreshMember: the marker is drawn only while HasFocus is true, and the
        // focus follows activeUI.
        MenuPanel.instance.activeUI = Entity;
        RefreshMember();
        Entity.Show();
    }

    // ---- What it shows ----

    void RefreshMember()
    {
        RefreshTop();
        RefreshCenter();
        RefreshCursor();
    }

    public void RefreshTop()
    {
        var (top, member) = (Entity.Need("Top"), GetActorStat());
        // A member without a config still gets a name; the portrait is then null and the property
        // text empty.
        var config = DataUtil.TryGetActorConfig(member.id, out var known) ? known : null;
        top.Need("Actor").Need<Image>().Sprite = config?.eyeSprite;
        top.Need("Name").Need<Text>().Content = member.GetActorName();
        top.Need("Prop").Need<Text>().Content = config?.GetPropName() ?? "";
    }

    /// <summary>The place that a row stands for.</summary>
    int SlotOf(int row) => TargetSlot - cursorIndex + row;

    public void RefreshCenter()
    {
        RenderListItem(Entity.Need("Center/ToEquip"), itemInstance);
        // The upper row is the item on offer, these are the pieces worn now. Both go through
        // FigureOf, so a weapon's number is worked out for the member shown.
        for (int i = 0; i < SlotRows; i++) RenderListItem(RowAt(i), GetActorStat().equiped[SlotOf(i)]);
    }

    void RenderListItem(Entity row, ItemInstance? equip)
    {
        var data = HumanGear.DataOf(equip);
        // Name and figure are switched separately: a piece whose data is not found keeps its name
        // but shows no number.
        row.Need("Name").On = equip != null;
        row.Need("Atk").On = data != null;
        row.Need("Name").Need<Text>().Content = equip?.GetShowName() ?? "";
        row.Need("Atk").Need<Text>().Content = data == null ? "" : FigureOf(data, equip!).ToString();
        ShowMore(row, data);
    }

    /// <summary>The colour tells which piece is the better one by itself, whoever wears it.</summary>
    public void RefreshCursor()
    {
        for (int i = 0; i < SlotRows; i++) RowAt(i).Child(0)!.On = i == cursorIndex && HasFocus;
        // With weapons TargetSlot follows the cursor, so the colour has to be worked out again
        // after each move. It compares ValueOf, not the FigureOf number on the row; an empty place
        // counts as better.
        var worn = GetActorStat().equiped[TargetSlot];
        Entity.Need("Center/ToEquip/Atk").Need<Text>().Tint =
            worn == null ? ComparisonArrow.Better : ComparisonArrow.ColorFor(HumanGear.ValueOf(itemInstance), HumanGear.ValueOf(worn));
    }

    // ---- Buttons ----

    protected override void FrameTick()
    {
        if (!HasFocus) return;
        // One press is handled per frame, the first that matches. With a single row up and down
        // are skipped, which keeps cursorIndex at 0 as SlotOf needs.
        if (SlotRows > 1 && Pad.arrowUpBtn.IsClick()) Move(-1);
        else if (SlotRows > 1 && Pad.arrowDownBtn.IsClick()) Move(1);
        else if (Pad.bBtn.IsClick()) { Sounds.OnCursorCancel(); GoBack(); }
        else if (Pad.aBtn.IsClick()) { Sounds.OnCursorOK(); OnPressEnter(); }
        else if (Pad.lBtn.IsClick()) Turn(left, -1);
        else if (Pad.rBtn.IsClick()) Turn(right, 1);
    }

    void Move(int step)
    {
        Sounds.OnCursorMove();
        cursorIndex = Paging.Next(cursorIndex, step, SlotRows);
        RefreshCursor();
    }

    /// <summary>
    /// The cursor row is kept, so the same place can be compared from member to member. teamCount
    /// is the number taken in Open.
    /// </summary>
    void Turn(BtnAnim arrow, int step)
    {
        arrow.Active();
        PlayTurnSound();
        curActorIndex = Paging.Next(curActorIndex, step, teamCount);
        RefreshMember();
    }

    /// <summary>
    /// RefreshCursor brings the marker back after a refusal. On success PutOn leaves through
    /// GoBack, which drops the focus at once and hides the panel 0.1 seconds later.
    /// </summary>
    public void OnPressEnter() => PutOn(GetActorStat(), TargetSlot, itemInstance!, RefreshCursor);

    protected override void ReOpenOpener() => HumanItemListPanel.instance.ComeBack();

    // ---- Layout ----

    protected static (T Panel, Entity Center) Layout<T>(int slotRows) where T : ItemToWearPanel, new()
    {
        var panel = Ui.Panel<T>(shade: true);
        // The height grows with the rows: three rows give 296 + 98 * 3 = 590, one row gives 394.
        Ui.Ground(Ui.Place(panel, "C", 0, 0, 1224, 296 + 98 * slotRows), "panel");
        var top = Ui.Box(panel, "Top", "T", 0, -30, 1160, 96);
        Ui.EyeStrip(top, "Actor", "L", 76, 0);
        Ui.Write(Ui.Box(top, "Name", "L", 290, 0, 400, 90), size: TextSize.Head);
        Ui.Write(Ui.Box(top, "Prop", "R", -90, 0, 240, 90), size: TextSize.Row, align: Align.Right, color: Palette.Sand6);
        var picker = panel.Need<T>();
        (picker.left, picker.right) = (Ui.Cap(top, "L", "L", 0, 0), Ui.Cap(top, "R", "R", 0, 0));

        var center = Ui.Box(panel, "Center", "T", 0, -116, 1160, 156 + 98 * slotRows);
        AddPlaces(center, slotRows, top: 0, figureWidth: 130, HumanGear.Signs);
        return (picker, center);
    }
}

/// <summary>A weapon: who takes it, and in which of the three places?</summary>
public sealed class ItemToWeaponPanel : ItemToWearPanel
{
    public static ItemToWeaponPanel instance = null!;

    protected override int TargetSlot => cursorIndex;
    protected override int SlotRows => HumanGear.WeaponSlots;
    protected override int FigureOf(ItemData data, ItemInstance item) => GetActorStat().GetAtkByItem(data, item);
    protected override void PlayTurnSound() => Sounds.OnCursorMove();

    protected override void ShowMore(Entity row, ItemData? data) => ShowRange(row, data);

    public static Entity Blueprint()
    {
        var (picker, center) = Layout<ItemToWeaponPanel>(HumanGear.WeaponSlots);
        // Runs after Layout, because it adds the kind and range to the rows that already exist
        // under center. ShowMore looks both up in every row, the offered item included.
        AddRange(center);
        return picker.Entity;
    }
}

/// <summary>Protective gear (防具): its kind tells the place.</summary>
public sealed class ItemToFangjuPanel : ItemToWearPanel
{
    public static ItemToFangjuPanel instance = null!;

    public int equipIndex = HumanGear.WeaponSlots;

    protected override int TargetSlot => equipIndex;
    protected override int SlotRows => 1;
    protected override int FigureOf(ItemData data, ItemInstance item) => HumanGear.ValueOf(item);
    protected override void PlayTurnSound() => Sounds.OnCursorOK();

    public override void Open(ItemInstance item)
    {
        // Slot and icon are set before base.Open, which already draws the row and the comparison
        // from TargetSlot.
        equipIndex = DataUtil.GetEquipFangjuIndex(item);
        Entity.Need("Center/Equip1/Icon").Need<SpriteHelper>().SetImage(DataUtil.GetImageFangjuIndex(item));
        base.Open(item);
    }

    public static Entity Blueprint()
    {
        var (picker, center) = Layout<ItemToFangjuPanel>(1);
        // Layout gave this row the first of the signs; the helper lets Open swap in the picture
        // for the item's kind. Its list begins after the weapon places, so picture 0 belongs to
        // slot WeaponSlots.
        center.Need("Equip1/Icon").Add<SpriteHelper>().sprites = HumanGear.SpritesOf(HumanGear.WeaponSlots..);
        return picker.Entity;
    }
}
