namespace Vantor;

/// <summary>Where the goods lie that a tank shop or the warehouse keeper buys.</summary>
public enum TankItemSellType { Warehouse, TankItem }

/// <summary>Sells a tank's cargo, or from the warehouse.</summary>
public sealed class TankItemSellPanel : TankSellPanel
{
    public static TankItemSellPanel instance = null!;

    public TankItemSellType shopSellType;

    protected override ItemDetailPanelOpenType? DetailType => ItemDetailPanelOpenType.TankItemSellPanel;
    protected override bool SplitsStacks => false;
    protected override string ValueOf(ItemInstance item) => TankGear.Tonnes(HumanGear.DataOf(item)?.GetWeight(item) ?? 0);
    protected override List<ItemInstance> Goods => shopSellType == TankItemSellType.Warehouse ? Save.warehouseList : tankStat?.items ?? [];
    protected override (List<ItemInstance> page, int pageMax) GetPage() =>
        (shopSellType == TankItemSellType.Warehouse ? Goods : Goods.FindAll(item => ItemUtil.IsTankItem(item.itemType))).Page(pageIndex, RowCount);

    /// <param name="tankId">None for the warehouse.</param>
    /// <param name="clear">Nothing is ticked yet.</param>
    public void Open(TankItemSellType shopSellType, int cursorIndex, int pageIndex, string? tankId, bool clear)
    {
        (this.shopSellType, this.tankId) = (shopSellType, shopSellType == TankItemSellType.Warehouse ? null : tankId);
        // The warehouse has no neighbours to turn to.
        Entity.Need("Bottom").Need<HintLine>().buttons = this.tankId == null ? ["A", "Y", "X"] : ["A", "Y", "X", "R"];
        Open(cursorIndex, pageIndex, clear);
    }

    public override void ReOpen(bool clear) => Open(shopSellType, cursorIndex, pageIndex, tankId, clear);

    public static Entity Blueprint() => Layout<TankItemSellPanel>();
}
