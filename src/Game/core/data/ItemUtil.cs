namespace Vantor;

/// <summary>
/// Puts items into bag, cargo and warehouse and takes them out. Equipment is issued by the server: ask for it with a source text
/// and store what comes. Without an answer to the caller (no <c>onGranted</c>) nothing happens at all.
/// </summary>
public static class ItemUtil
{
    // ---- Grants ----
    [NotBuilt] public static void GrantEquipment(string source, ItemInstance? template, Action<List<ItemInstance>>? onGranted, Action? onFail = null) => onFail?.Invoke();
    /// <summary>With an affix that the server rolls.</summary>
    [NotBuilt] public static void GrantLegendEquipment(string source, string itemId, int enemyLevel, int enemyLegend, Action<List<ItemInstance>>? onGranted, Action? onFail = null) => onFail?.Invoke();
    [NotBuilt] public static void GrantAffixEquipment(string source, string itemId, string? affixId, int enemyLevel, int enemyLegend, Action<List<ItemInstance>>? onGranted, Action? onFail = null) => onFail?.Invoke();
    [NotBuilt] public static void GrantDesignEquipment(string source, string itemId, string? affixId, int affixStar, Action<List<ItemInstance>>? onGranted, Action? onFail = null) => onFail?.Invoke();
    [NotBuilt] public static void GrantBattleDropItem(string source, string itemId, int num, bool isLegend, int enemyLevel, int enemyLegend, Action<List<ItemInstance>>? onGranted, Action? onFail = null) => onFail?.Invoke();
    /// <summary>One item as the reward of an event.</summary>
    [NotBuilt] public static void AddItem(string itemId) { }

    // ---- Made here, without an instance id ----
    [NotBuilt] public static void AddHumanWeapon(string affixId, string itemId, int enemyLevel, int enemyLegend) { }
    [NotBuilt] public static void AddHumanEquip(string affixId, string itemId, int enemyLevel, int enemyLegend) { }
    [NotBuilt] public static void AddTankEquipToWareHouse(string itemId, string affixId, int enemyLevel, int enemyLegend) { }
    /// <summary>A suit of six pieces.</summary>
    [NotBuilt] public static void AddHumanFangjuOneSuit(string affixId, int enemyLevel, int enemyLegend) { }

    // ---- Containers ----
    [NotBuilt] public static bool IsEquipId(string? itemId) => false;
    /// <summary>An old stack of equipment cannot give up a single piece; says so to the player.</summary>
    [NotBuilt] public static bool CanEquipWithoutSplitting(ItemInstance item) => true;
    [NotBuilt] public static bool AlreadyHasInstanceId(List<ItemInstance>? list, ItemInstance? item) => false;
    /// <summary>Fills up a stack first. Equipment goes in as the object itself.</summary>
    [NotBuilt] public static List<ItemInstance> AddItemInstanceToList(List<ItemInstance> list, ItemInstance item) => list;
    [NotBuilt] public static void AddItemInstanceToPlayer(ItemInstance item) { }
    [NotBuilt] public static void AddItemInstanceToTankAmmo(TankStat tank, ItemInstance item) { }
    /// <summary>False when the cargo is full.</summary>
    [NotBuilt] public static bool AddItemInstanceToTankId(ItemInstance item, string tankId, bool ignoreLimit) => false;
    /// <summary>The item must be an entry of the list.</summary>
    [NotBuilt] public static List<ItemInstance> RemoveItemFromList(List<ItemInstance> list, ItemInstance item, int count) => list;
    [NotBuilt] public static void RemoveItemFromPlayer(ItemInstance item, int count) { }

    public static bool IsHumanItem(ItemType type) => type < ItemType.TankArmor;
    /// <summary>Without shells; <see cref="DataUtil.IsTankItem"/> includes them.</summary>
    public static bool IsTankItem(ItemType type) => type is >= ItemType.TankArmor and <= ItemType.TankEngine;
}

/// <summary>Stores items that the server has issued already.</summary>
public static class ItemGrant
{
    /// <summary>Shells included.</summary>
    [NotBuilt] public static bool IsTankEquip(string? itemId) => false;
    /// <summary>What belongs to tanks goes to the warehouse.</summary>
    [NotBuilt] public static void GrantToBagOrWarehouse(ItemInstance? item) { }
    [NotBuilt] public static void GrantToWarehouse(ItemInstance? item) { }
}
