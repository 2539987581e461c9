namespace Vantor;

/// <summary>Buys what lies on a tank. L and R change to another one.</summary>
public abstract class TankSellPanel : SellPanel
{
    /// <summary>None for the warehouse.</summary>
    public string? tankId;
    public TankStat? tankStat => Save.GetTankStatById(tankId);

    protected override long PriceShownFor(ItemInstance item) => (long)SellPriceOf(item) * item.num;
    protected override string Title => tankId == null ? "" : StringUtil.GetTankName(tankId);

    protected override void OnShoulder(int step)
    {
        if (tankId == null) return;
        Sounds.OnCursorMove();
        tankId = Save.GetNextTankId(tankId, step);
        ReOpen(true);
    }

    protected static Entity Layout<T>() where T : TankSellPanel, new() => Layout<T>("换战车", price: "价值");
}
