namespace Vantor;

/// <summary>Where the goods lie that a tank shop or the warehouse keeper buys.</summary>
public enum TankItemSellType { Warehouse, TankItem }
public enum TankEquipListPanelOpenType { Engine }

/// <summary>Goods for tanks.</summary>
public sealed class TankShopBuyPanel : Panel
{
    public static TankShopBuyPanel instance = null!;
    public static TankShopBuyPanel? GetInstance() => instance;

    [NotBuilt] public void Open(List<string> itemIdList, int cursorIndex, int pageIndex) { }
}

/// <summary>Shells.</summary>
public sealed class TankAmmoBuyPanel : Panel
{
    public static TankAmmoBuyPanel instance = null!;
    public static TankAmmoBuyPanel? GetInstance() => instance;

    [NotBuilt] public void Open(List<string> itemIdList, int cursorIndex, int pageIndex) { }
}

/// <summary>Sells a tank's cargo, or from the warehouse.</summary>
public sealed class TankItemSellPanel : Panel
{
    public static TankItemSellPanel instance = null!;
    public static TankItemSellPanel? GetInstance() => instance;

    /// <param name="tankId">None for the warehouse.</param>
    /// <param name="clear">Nothing is ticked yet.</param>
    [NotBuilt] public void Open(TankItemSellType shopSellType, int cursorIndex, int pageIndex, string? tankId, bool clear) { }
}

/// <summary>Sells a tank's shells.</summary>
public sealed class TankAmmoSellPanel : Panel
{
    public static TankAmmoSellPanel instance = null!;
    public static TankAmmoSellPanel? GetInstance() => instance;

    [NotBuilt] public void Open(string tankId, int cursorIndex, int pageIndex) { }
}

/// <summary>The engines that can be made better.</summary>
public sealed class TankEquipListPanel : Panel
{
    public static TankEquipListPanel instance = null!;
    public static TankEquipListPanel? GetInstance() => instance;

    [NotBuilt] public void Open(TankEquipListPanelOpenType openType, int cursorIndex, int pageIndex) { }
}
