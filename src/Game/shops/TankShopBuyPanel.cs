/*
 * Shows the chosen ware for tanks in the right column, compares it with what each tank carries,
 * and sells it into a tank's cargo. RenderWare picks a branch by item type; the branches for
 * weapons, control units and engines also set compareType. That shared field then decides which
 * fitted part is compared, which figure is judged and whether Y does anything. Buying checks the
 * money first, then asks for a tank, and adds the goods only in the callback of Purchase.
 */
namespace Vantor;

/// <summary>Sells weapons, engines, C units, armour and tools for tanks. All of it is delivered into the cargo.</summary>
public sealed class TankShopBuyPanel : TankBuyPanel
{
    const int Holes = 5;

    public static TankShopBuyPanel instance = null!;

    protected override ItemDetailPanelOpenType? DetailType => ItemDetailPanelOpenType.TankShopBuyPanel;
    protected override string WeaponHint => "比较炮穴";
    protected override string PlacesSign => "货";
    protected override (int Held, int Most) PlacesOf(TankStat tank) => (tank.items.Count, tank.itemMax);

    // ---- The chosen ware ----

    protected override void RenderWare(ItemData ware)
    {
        switch (ware.itemType)
        {
            case ItemType.TankMain or ItemType.TankSecond or ItemType.TankSpecial: RenderRightWeapon(ware); break;
            case ItemType.TankComputer: RenderRightComputer(ware); break;
            case ItemType.TankEngine: RenderRightEngine(ware); break;
            case ItemType.TankArmor:
                Detail(0, "装甲包");
                Detail(1, "补给片数", ware.value.ToString());
                break;
            case ItemType.TankTool: Detail(0, "车用道具"); break;
        }
        // Must come after the switch, because the weapon, computer and engine branches set
        // compareType there. Armour and tools leave it as it was.
        if (compareType == CompareType.None) RenderTankItemStat();
        else for (int i = 0; i < tankStats.Count; i++) RenderCompareTank(i, tankStats[i], ware);
    }

    void RenderRightWeapon(ItemData ware)
    {
        compareType = CompareType.TankWeapon;
        // The last arm stands for TankSpecial, as RenderWare sends only the three weapon types
        // here.
        string kind = ware.itemType switch { ItemType.TankMain => "主炮", ItemType.TankSecond => "副炮", _ => "特装" };
        Detail(0, kind, StringUtil.GetAttackProperty(ware.attackProperty));
        Detail(1, "攻", ware.value.ToString());
        Detail(2, StringUtil.GetDistanceTypeText(ware.weaponDistanceType));
        Detail(3, StringUtil.GetAttackRange(ware.attackRange, ware.attackTimes));
        Detail(4, "防", ware.def.ToString());
        // A negative ammoNum means no limit: -1 shows ∞, while 0 shows 0.
        Detail(5, "弹仓", ware.ammoNum < 0 ? "∞" : ware.ammoNum.ToString());
        Detail(6, "重", TankGear.Tonnes(ware.weight));
    }

    void RenderRightComputer(ItemData ware)
    {
        compareType = CompareType.TankComputer;
        Detail(0, "控制装置");
        Detail(1, "命中", ware.hit.ToString());
        Detail(2, "回避", ware.miss.ToString());
        Detail(3, "防", ware.def.ToString());
        Detail(4, ware.GetComputerAffixName());
        Detail(5, "重", TankGear.Tonnes(ware.weight));
    }

    void RenderRightEngine(ItemData ware)
    {
        compareType = CompareType.TankEngine;
        Detail(0, "引擎");
        // For an engine, value is the load it can carry, so it is written as a weight; for a
        // weapon the same field is the attack.
        Detail(1, "承载", TankGear.Tonnes(ware.value));
        Detail(2, "防", ware.def.ToString());
        Detail(3, "无特性");
        Detail(4, "重", TankGear.Tonnes(ware.weight));
    }

    // ---- For which tank it is better ----

    void RenderCompareTank(int index, TankStat tank, ItemData ware)
    {
        // Null when the place is empty or the tank has no such hole; the old figure then counts as
        // 0 in the verdict.
        var fitted = HumanGear.DataOf(FittedIn(tank));
        var (value, old, text) = compareType switch
        {
            CompareType.TankWeapon => (ware.value, fitted?.value, "攻" + ware.value),
            CompareType.TankComputer => (ware.def, fitted?.def, "防" + ware.def),
            _ => (ware.value, fitted?.value, TankGear.Tonnes(ware.value)),
        };
        // The order matters: the same model already fitted gives compare_3 before the fit is even
        // tested, then a wrong hole gives compare_4, and only then are the figures compared. For
        // example, a weapon of attack 120 over an empty, matching hole is judged as 120 against 0.
        string verdict = fitted?.id == ware.id ? "compare_3" : !Fits(tank, ware) ? "compare_4" : VerdictOn(value, old ?? 0);
        Slot(index, FigureOf(tank), verdict, verdict is "compare_1" or "compare_2" ? text : "");
    }

    /// <summary>
    /// Weapons are looked up at weaponIndex, where a tank with fewer holes yields null. The
    /// computer and engine come from place 0, which has to exist even when nothing is fitted.
    /// </summary>
    ItemInstance? FittedIn(TankStat tank) => compareType switch
    {
        CompareType.TankWeapon => tank.holes.ElementAtOrDefault(weaponIndex),
        CompareType.TankComputer => tank.computer[0],
        _ => tank.engine[0],
    };

    /// <summary>
    /// Only weapons can fail to fit; the other kinds pass without a look at the holes.
    /// </summary>
    bool Fits(TankStat tank, ItemData ware) =>
        compareType != CompareType.TankWeapon || DataUtil.IsHoleTypeMatchWeaponType(tank.holeTypes.ElementAtOrDefault(weaponIndex), ware.itemType);

    public override void OnPressY() { if (compareType == CompareType.TankWeapon) NextWeapon(Holes); }

    // ---- Buying ----

    public override void OnPressEnter()
    {
        if (Ware is not { } ware) return;
        int price = PriceOf(ware);
        // The price is worked out once and handed on, so the sum checked here is the sum charged.
        // ignoreLimit means that adding the goods is not the step that turns a full cargo away.
        if (CanPay(price)) AskTank(tank => Purchase(ware, price, granted => granted.ForEach(item => ItemUtil.AddItemInstanceToTankId(item, tank.id, ignoreLimit: true))));
    }

    public static Entity Blueprint() => Layout<TankShopBuyPanel>();
}
