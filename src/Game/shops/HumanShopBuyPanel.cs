/*
 * Sells goods for people in two ways. Stackable goods are bought by number and go straight to the
 * bag, while equipment is bought singly, after asking who puts it on or whether it goes to the
 * bag. RenderWare fills the details and, for equipment, compares the ware with what each member
 * wears. PlaceOf links both halves: the place that is compared is the place a bought piece is put
 * on.
 */
namespace Vantor;

/// <summary>Sells weapons, armour, medicine and tools for people.</summary>
public sealed class HumanShopBuyPanel : BuyPanel
{
    public static HumanShopBuyPanel instance = null!;

    protected override ItemDetailPanelOpenType? DetailType => ItemDetailPanelOpenType.HumanShopBuyPanel;
    protected override string WeaponHint => "比较武器";

    static bool IsStack(ItemData ware) => ware.itemType is ItemType.HumanNormal or ItemType.HumanTool or ItemType.HumanRecover or ItemType.HumanBattle;

    // ---- The chosen ware ----

    protected override void RenderWare(ItemData ware)
    {
        bool isWeapon = ware.itemType == ItemType.HumanWeapon, isArmour = DataUtil.IsHumanFangju(ware.itemType);
        // Other types show no details and leave compareType at None, as RenderForCurItem has just
        // set it.
        if (!isWeapon && !isArmour && !IsStack(ware)) return;
        Detail(0, "持有", Save.GetHumanItemsHaveCount(ware.id).ToString());
        // Row 1 holds the effect for stackable goods only; weapons and armour write their own
        // value over it below.
        if (StringUtil.GetItemEffect(ware) is { Length: > 0 } effect) Detail(1, effect);
        if (isWeapon)
        {
            Detail(1, "攻", ware.value.ToString());
            Detail(2, StringUtil.GetDistanceTypeText(ware.weaponDistanceType));
            Detail(3, StringUtil.GetAttackRange(ware.attackRange, ware.attackTimes));
            Detail(4, StringUtil.GetAttackProperty(ware.attackProperty));
        }
        else if (isArmour)
        {
            Detail(1, "防", ware.value.ToString());
            Detail(2, "速", ware.speed.ToString());
        }
        else return;
        // Must be set before the loop, because RenderCompareHuman takes its label from it.
        compareType = isWeapon ? CompareType.HumanWeapon : CompareType.HumanFangju;
        for (int i = 0; i < Save.actors.Count; i++) RenderCompareHuman(i, Save.actors[i], ware);
    }

    /// <summary>
    /// A weapon goes to the place chosen with Y, armour to the one its type dictates.
    /// </summary>
    int PlaceOf(ItemData ware) => ware.itemType == ItemType.HumanWeapon ? weaponIndex : DataUtil.GetEquipFangjuIndex(ware.itemType);

    void RenderCompareHuman(int index, ActorStat member, ItemData ware)
    {
        var figure = DataUtil.TryGetActorConfig(member.id, out var config) ? config.spriteArrDown.FirstOrDefault() : null;
        var worn = HumanGear.DataOf(member.equiped[PlaceOf(ware)]);
        // An empty place counts as 0. A ware of 30 against a worn 22 gives 8 and "better"; 22
        // against 30 gives -8, shown as 8 with "worse".
        int gain = ware.value - (worn?.value ?? 0);
        // Tested before CanEquip, so a piece already worn reads as the same one whatever the
        // profession.
        if (worn?.id == ware.id) Slot(index, figure, "compare_3", "");
        else if (!CanEquip(member, ware)) Slot(index, figure, "compare_4", "");
        else Slot(index, figure, VerdictOn(gain, 0), gain == 0 ? "" : (compareType == CompareType.HumanWeapon ? "攻" : "防") + Math.Abs(gain));
    }

    static bool CanEquip(ActorStat member, ItemData ware) => ware.IsPropMeet(HumanGear.ProfessionOf(member));

    public override void OnPressY() { if (compareType == CompareType.HumanWeapon) NextWeapon(HumanGear.WeaponSlots); }

    // ---- Buying ----

    public override void OnPressEnter()
    {
        if (Ware is not { } ware) return;
        int price = PriceOf(ware);
        if (!CanPay(price)) return;
        // No limit on room, so gold decides: 100 gold at a price of 30 allows 3.
        if (DataUtil.IsHumanEquip(ware.itemType)) AskWhere(ware, price);
        else if (IsStack(ware)) AskHowMany(ware, price, int.MaxValue, ItemUtil.AddItemInstanceToPlayer);
    }

    void AskWhere(ItemData ware, int price)
    {
        // Read once, so every answer uses the place that was compared when the question was asked.
        int place = PlaceOf(ware);
        var answers = Save.actors.Where(member => CanEquip(member, ware))
            .Select(member => new ChoiceItem(Save.nameDic[member.id], () => Purchase(ware, price, granted => PutOn(member, place, granted)))).ToList();
        // Added after the members, so the bag remains a choice even when nobody can equip the
        // ware.
        answers.Add(new("放包裹", () => Purchase(ware, price, granted => granted.ForEach(ItemUtil.AddItemInstanceToPlayer))));
        Ask("：要直接装备，\n还是放包裹？", answers);
    }

    /// <summary>What was worn there goes into the bag.</summary>
    public static void PutOn(ActorStat member, int place, List<ItemInstance> granted)
    {
        // Comes first, since the next line overwrites the place. The granted list must hold at
        // least one piece.
        HumanGear.TakeOff(member, place);
        member.equiped[place] = granted[0];
        Save.OnTujianItem(granted[0]);
    }

    public static Entity Blueprint() => Layout<HumanShopBuyPanel>();
}
