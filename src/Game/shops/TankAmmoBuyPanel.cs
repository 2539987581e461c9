/*
 * Sells special shells into the ammunition store of a chosen tank. OnPressEnter goes from ware to
 * price, then to the tank and the number, and only the last callback puts shells on the tank.
 * PlacesOf supplies the held and greatest numbers that the base class uses to list tanks with
 * room.
 */
namespace Vantor;

/// <summary>Sells special shells, as many as the tank has room for.</summary>
public sealed class TankAmmoBuyPanel : TankBuyPanel
{
    public static TankAmmoBuyPanel instance = null!;

    protected override ItemDetailPanelOpenType? DetailType => ItemDetailPanelOpenType.TankAmmoBuyPanel;
    protected override Sprite? IconOf(ItemData ware) => SpriteUtil.GetBattleIcon("TankAmmoIcon");
    protected override string PlacesSign => "弹";
    protected override (int Held, int Most) PlacesOf(TankStat tank) => (tank.GetAmmoHaveNum(), tank.ammoMax);
    /// <summary>
    /// Only the gun in the first hole counts. The result only marks the tank; AskTank filters by
    /// room, so a marked tank can still be chosen.
    /// </summary>
    protected override bool CanUse(TankStat tank) => tank.holes.FirstOrDefault() is { } gun && TankGear.FiresShells(gun);

    protected override void RenderWare(ItemData ware)
    {
        if (ware.itemType == ItemType.TankAmmo)
        {
            Detail(0, "特殊炮弹");
            Detail(1, StringUtil.GetItemEffect(ware));
            Detail(2, "连射主炮打不了");
        }
        RenderTankItemStat();
    }

    public override void OnPressEnter()
    {
        // Only shells belong among the shells.
        if (Ware is not { itemType: ItemType.TankAmmo } ware) return;
        int price = PriceOf(ware);
        if (!CanPay(price)) return;
        AskTank(tank =>
        {
            ChoicePanel.instance.Close();
            // The room left is the upper limit: 14 shells held of 20 allow 6 more. It is at least
            // 1, since AskTank offers no full tank.
            AskHowMany(ware, price, tank.ammoMax - tank.GetAmmoHaveNum(), shells =>
            {
                ItemUtil.AddItemInstanceToTankAmmo(tank, shells);
                Save.OnTujianItem(shells);
            });
        });
    }

    public static Entity Blueprint() => Layout<TankAmmoBuyPanel>();
}
