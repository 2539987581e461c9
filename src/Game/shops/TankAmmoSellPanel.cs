/*
 * Sells shells out of one tank's ammunition, with ticking, price and trade left to the base
 * counter. Open stores the tank's id before it starts the counter, and must have run once before
 * ReOpen.
 */
namespace Vantor;

/// <summary>Sells a tank's shells.</summary>
public sealed class TankAmmoSellPanel : TankSellPanel
{
    public static TankAmmoSellPanel instance = null!;

    protected override ItemDetailPanelOpenType? DetailType => ItemDetailPanelOpenType.TankAmmoSellPanel;
    protected override void AfterDetails() => ReOpen(true);
    /// <summary>
    /// The base counter takes sold pieces out of this very list, so it must be the tank's own and
    /// not a copy. Without a tank it is empty.
    /// </summary>
    protected override List<ItemInstance> Goods => tankStat?.ammos ?? [];
    protected override (List<ItemInstance> page, int pageMax) GetPage() => Goods.Page(pageIndex, RowCount);

    public void Open(string tankId, int cursorIndex, int pageIndex)
    {
        this.tankId = tankId;
        Open(cursorIndex, pageIndex, clear: true);
    }

    /// <summary>
    /// Open drops the ticks in any case, so the argument makes no difference here.
    /// </summary>
    public override void ReOpen(bool clear) => Open(tankId!, cursorIndex, pageIndex);

    public static Entity Blueprint() => Layout<TankAmmoSellPanel>();
}
