namespace Vantor;

/// <summary>
/// What the item screens ask. The items in the answers are the save's own; a place is a tank's id, none for the bag, or "warehouse".
/// Pages count from 0; <c>pageNum</c> is the page, <c>pageCount</c> its size, <c>pageMax</c> how many there are.
/// </summary>
public sealed partial class SavePlayer
{
    // ---- Bag and warehouse ----
    public List<ItemInstance> GetItemByTypes(ItemType[] itemTypes) => items.FindAll(item => itemTypes.Contains(item.itemType));
    public (List<ItemInstance> page, int pageMax) GetItemByTypesByPage(int pageNum, int pageCount, ItemType[] itemTypes) => GetItemByTypes(itemTypes).Page(pageNum, pageCount);
    [NotBuilt] public (List<ItemInstance> page, int pageMax, int total) GetItemByTypesByPage2(int pageNum, int pageCount, ItemType[] itemTypes) => ([], 1, 0);
    public (List<ItemInstance> page, int pageMax) GetWarehouseListByPage(int pageNum, int pageCount) => warehouseList.Page(pageNum, pageCount);
    [NotBuilt] public int GetHumanItemsHaveCount(string id) => 0;
    /// <summary>The repair kit.</summary>
    [NotBuilt] public ItemInstance? GetRepairItem() => null;
    [NotBuilt] public void TopItems(ItemInstance item) { }
    /// <summary>After a use has lowered its number.</summary>
    [NotBuilt] public void AfterUseItem(ItemInstance item) { }

    // ---- Cargo and shells ----
    [NotBuilt] public List<(ItemInstance item, string? place)> GetTankEquipByTypesByPage(ItemType itemType, string tankId) => [];
    [NotBuilt] public (List<(ItemInstance item, string? place)> page, int pageMax) GetTankEquipByTypesByPage(int pageNum, int pageCount, ItemType itemType, string tankId) => ([], 1);
    /// <summary>Armour packs within reach, the first of each kind.</summary>
    [NotBuilt] public List<(ItemInstance item, string? place)> GetTankArmorPags(string tankId) => [];
    /// <summary>The total counts shells, not entries.</summary>
    [NotBuilt] public (List<ItemInstance> page, int pageMax, int total) GetTankAmmoList(int pageNum, int pageCount, string tankId) => ([], 1, 0);
    [NotBuilt] public TankStat? GetFirstTankCanTakeItem() => null;
    /// <summary>Free cargo places of all tanks with the party.</summary>
    [NotBuilt] public int GetCanTakeTankItem() => 0;

    // ---- Fitted equipment, legend services, repairs ----
    [NotBuilt] public (List<(ItemInstance item, string? place)> page, int pageMax) GetTankEquipListPage(int pageNum, int pageCount, ItemType[] itemTypes) => ([], 1);
    [NotBuilt] public (List<(ItemInstance item, string? place)> page, int pageMax) GetLegendItemByPage(int pageNum, int pageCount, bool isLegend, ItemInstance? originItem) => ([], 1);
    [NotBuilt] public (List<RepairListItem> page, int pageMax, int total) GetRepairListPage(int pageNum, int pageCount) => ([], 1, 0);
}
