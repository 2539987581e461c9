/*
 * Lets the player swap the part in one slot of a tank for one from a cargo, or take it out.
 * OpenPage stores tank, kind, slot, cursor and page; RefreshAll loads that page and the fitted
 * part, then fills the top and the rows. Cursor 0 stands for an empty slot, so the parts start at
 * cursor 1. The two sealed classes supply the figure, its text and the name, one for weapons and
 * one for computers and engines. OnPressEnter makes the change through TankGear and goes back.
 */
namespace Vantor;

/// <summary>What sits in one slot of a tank: the parts in the cargo of all tanks that fit there, each compared with the fitted one.</summary>
public abstract class TankPartPickerPanel : PagePickerPanel
{
    /// <summary>The kind of part that the slot takes.</summary>
    public ItemType itemType;
    public TankStat? tankStat;
    /// <summary>Each with the tank that carries it.</summary>
    public List<(ItemInstance item, string? tankId)> list = [];

    /// <summary>What parts are compared by; 0 for none.</summary>
    protected abstract float FigureOf(ItemInstance? item);
    protected abstract string Written(float figure);
    protected abstract string NameOf(ItemInstance item);
    /// <summary>Whatever else a row says of its part.</summary>
    protected virtual void ShowMore(Entity row, ItemInstance? item) { }

    /// <summary>
    /// The fields must be set before RefreshAll, which reads them to find the list and the fitted
    /// part. The slot must be a valid index into the tank's slots of this kind.
    /// </summary>
    protected void OpenPage(TankStat tank, ItemType type, int slot, int cursor, int page)
    {
        (tankStat, itemType, equipIndex, cursorIndex, pageIndex) = (tank, type, slot, cursor, page);
        MenuPanel.instance.activeUI = Entity;
        EquipmentWideLayout.Apply(this);
        RefreshAll();
        Entity.Show();
    }

    protected override ItemInstance? Chosen => GetCurItemInstance().item;
    /// <summary>
    /// Cursor 0 is the row for taking the part out, so it gives no item and no tank; cursor 1 gives
    /// list[0]. A cursor past the end of the list gives the same as 0.
    /// </summary>
    public (ItemInstance? item, string? tankId) GetCurItemInstance() => cursorIndex == 0 ? default : list.ElementAtOrDefault(cursorIndex - 1);

    // ---- What it shows ----

    public override void RefreshAll()
    {
        (list, pageMax) = Save.GetTankEquipByTypesByPage(pageIndex, ItemsPerPage, itemType, tankStat!.id);
        // A page noted earlier may no longer exist. With pageIndex 2 and pageMax 2 the last page
        // is 1, so page 0 is loaded instead.
        if (pageIndex >= pageMax) (list, pageMax) = Save.GetTankEquipByTypesByPage(pageIndex = 0, ItemsPerPage, itemType, tankStat.id);
        nowEquipItem = TankGear.Filled(TankGear.SlotsOf(tankStat, itemType)[equipIndex]);

        RefreshTop();
        ShowPage(list, RenderListItem);
    }

    void RefreshTop()
    {
        var fitted = Center.Need("CurEquip");
        var name = fitted.Need("Name").Need<Text>();
        name.Content = nowEquipItem == null ? "" : NameOf(nowEquipItem);
        EquipmentDevourPresentation.Row(name, nowEquipItem);
        fitted.Need("Atk").Need<Text>().Content = Figure(nowEquipItem);
        fitted.Need("Icon").Need<Image>().Sprite = SpriteUtil.GetTankEquipIcon(itemType);
        ShowMore(fitted, nowEquipItem);
    }

    string Figure(ItemInstance? item) => item == null ? "0" : Written(FigureOf(item));

    void RenderListItem(Entity row, (ItemInstance item, string? tankId) part)
    {
        var name = row.Need("Name").Need<Text>();
        name.Content = NameOf(part.item);
        EquipmentDevourPresentation.Row(name, part.item);
        row.Need("Value").Need<Text>().Content = Figure(part.item);
        // The row names the cargo just when the part lies in another tank than the one being
        // fitted.
        row.Need("Atk").On = part.tankId != tankStat!.id;
        row.Need("Atk").Need<Text>().Content = $"在{StringUtil.GetTankName(part.tankId!)}货仓";
    }

    public override void RefreshCursor()
    {
        for (int i = 0; i < curPageMaxCount; i++) RowAt(i).Child(0)!.On = i == cursorIndex && HasFocus;

        var chosen = GetCurItemInstance().item;
        var preview = Center.Need("ToEquip");
        preview.Need("Name").Need<Text>().Content = chosen == null ? "不装备" : NameOf(chosen);
        var figure = preview.Need("Atk").Need<Text>();
        figure.Content = Figure(chosen);
        // Nothing counts as 0: taking out a part of 30 compares 0 with 30, and filling an empty
        // slot with it compares 30 with 0.
        figure.Tint = ComparisonArrow.ColorFor(FigureOf(chosen), FigureOf(nowEquipItem));
        ShowMore(preview, chosen);
    }

    public override void OnPressEnter()
    {
        ItemDetailPanel.instance.Close();
        var (part, holder) = GetCurItemInstance();
        // A chosen part comes with its holder. Exchange sends the old part to that holder's cargo
        // without regard to the limit, as the new part has just left a place there. TakeOut needs
        // room in this tank's own cargo; without it the slot keeps its part and the panel stays
        // open.
        if (part != null) TankGear.Exchange(tankStat!, equipIndex, part, Save.GetTankStatById(holder)!);
        else if (!TankGear.TakeOut(tankStat!, equipIndex, itemType)) { Refuse("货仓已满\n无法卸下装备", RefreshCursor); return; }
        GoBack();
    }

    protected override void ReOpenOpener()
    {
        ItemDetailPanel.instance.Close();
        TankEquipPanel.instance.ReOpen();
    }

    // ---- Layout ----

    protected static T LayOut<T>(string figure) where T : TankPartPickerPanel, new()
    {
        var (picker, center) = Layout<T>(figure);
        // Equip names count from 1, so row 0 is Equip1. RenderListItem looks this text up by the
        // name Atk to write whose cargo the part is in.
        for (int i = 0; i < RowCount; i++)
            Ui.Write(Ui.Box(center.Need("Equip" + (i + 1)), "Atk", "C/R", 596, 0, 400, 82), size: TextSize.Small, align: Align.Right, color: Palette.Sand7);
        return picker;
    }
}

/// <summary>For a weapon hole (炮穴).</summary>
public sealed class TankEquipWeaponPanel : TankPartPickerPanel
{
    public static TankEquipWeaponPanel instance = null!;

    protected override ItemDetailPanelOpenType DetailType => ItemDetailPanelOpenType.TankToEquipWeapon;
    protected override float FigureOf(ItemInstance? item) => HumanGear.ValueOf(item);
    /// <summary>
    /// The cast drops the fraction: 41.9 is written as 41.
    /// </summary>
    protected override string Written(float figure) => ((int)figure).ToString();
    protected override string NameOf(ItemInstance item) => item.GetEquipmentRowName();

    public void Open(TankStat tankStat, ItemType itemType, int equipIndex, int cursorIndex, int pageIndex) => OpenPage(tankStat, itemType, equipIndex, cursorIndex, pageIndex);
    public void ReOpen() => Open(tankStat!, itemType, equipIndex, cursorIndex, pageIndex);
    protected override void ReOpenPicker() => ReOpen();

    protected override void ShowMore(Entity row, ItemInstance? item)
    {
        var data = HumanGear.DataOf(item);
        row.Need("Range").Need<Text>().Content = data == null ? "" : StringUtil.GetAttackRange(data.attackRange, data.attackTimes);
        row.Need("Shuxing").On = data != null;
        if (data != null) row.Need("Shuxing").Need<Image>().Sprite = SpriteUtil.GetShuxingSprite(data.attackProperty);
    }

    public static Entity Blueprint()
    {
        var picker = LayOut<TankEquipWeaponPanel>("攻击");
        AddRange(picker.Center);
        return picker.Entity;
    }
}

/// <summary>For a computer (控制装置, C) or an engine (E).</summary>
public sealed class TankEquipCEPanel : TankPartPickerPanel
{
    public static TankEquipCEPanel instance = null!;

    protected override ItemDetailPanelOpenType DetailType => ItemDetailPanelOpenType.TankToEquipCE;
    protected override float FigureOf(ItemInstance? item) => HumanGear.DataOf(item) is { } data ? GetValue(data, item!) : 0;
    /// <summary>
    /// An engine's load is written in tonnes. A computer's defence loses trailing zeros: 12.50
    /// becomes 12.5, and 12 stays 12.
    /// </summary>
    protected override string Written(float figure) => itemType == ItemType.TankEngine ? TankGear.Tonnes(figure) : figure.ToString("0.##", System.Globalization.CultureInfo.InvariantCulture);
    protected override string NameOf(ItemInstance item) => item.GetShowName();

    /// <summary>The load of an engine on this chassis, or the defence of a computer.</summary>
    public float GetValue(ItemData itemData, ItemInstance itemInstance) =>
        itemType == ItemType.TankEngine ? itemData.GetEngineWeightMax(tankStat!.dipanId, itemInstance) : itemInstance.GetEngineDef();

    public void Open(TankStat tankStat, ItemType itemType, int equipIndex, int cursorIndex)
    {
        // One panel serves both kinds, so the title is rewritten on opening; the layout starts
        // with the one for engines.
        Entity.Need("Center/CurEquip/FigureTitle").Need<Text>().Content = itemType == ItemType.TankEngine ? "承载" : "守备";
        OpenPage(tankStat, itemType, equipIndex, cursorIndex, 0);
    }

    public void ReOpen() => Open(tankStat!, itemType, equipIndex, cursorIndex);
    protected override void ReOpenPicker() => ReOpen();

    public static Entity Blueprint() => LayOut<TankEquipCEPanel>("承载").Entity;
}
