namespace Vantor;

/// <summary>Prices that differ from town to town.</summary>
public static class DocumentShopRules
{
    [NotBuilt] public static int BuyPrice(string id, int normalPrice) => normalPrice;
    [NotBuilt] public static int EngineUpgradePrice(ItemData next, ItemData current, int normalPrice) => normalPrice;
}

/// <summary>What enemies around the town of Dovrin drop.</summary>
public static class DovrinEquipmentDrops
{
    /// <summary>Nobody else drops it.</summary>
    [NotBuilt] public static bool IsExclusiveItem(string? id) => false;
    [NotBuilt] public static bool AppliesTo(EnemyConfig? enemy) => false;
    /// <summary>Puts what a beaten enemy drops into <see cref="BattleParam.getItems"/>.</summary>
    [NotBuilt] public static void AddDrop(EnemyConfig enemy, bool dungeonLoot, int starLegend) { }
}
