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
    public (List<ItemInstance> page, int pageMax, int total) GetItemByTypesByPage2(int pageNum, int pageCount, ItemType[] itemTypes)
    {
        var all = GetItemByTypes(itemTypes);
        var (page, pageMax) = all.Page(pageNum, pageCount);
        return (page, pageMax, all.Count);
    }
    public (List<ItemInstance> page, int pageMax) GetWarehouseListByPage(int pageNum, int pageCount) => warehouseList.Page(pageNum, pageCount);
    public int GetHumanItemsHaveCount(string id) => items.Where(item => item.id == id).Sum(item => item.num);
    /// <summary>The repair kit.</summary>
    public ItemInstance? GetRepairItem() => items.Find(item => item.id == "repair00");
    /// <summary>Moves the entry to the front of the bag.</summary>
    public void TopItems(ItemInstance item)
    {
        if (items.Remove(item)) items.Insert(0, item);
    }
    /// <summary>After a use has lowered its number.</summary>
    public void AfterUseItem(ItemInstance item)
    {
        if (item.num < 1) items.Remove(item);
    }

    // ---- Cargo and shells ----
    /// <summary>From the cargo of all tanks with the party; that of the given tank comes first.</summary>
    public List<(ItemInstance item, string? place)> GetTankEquipByTypesByPage(ItemType itemType, string tankId)
    {
        var others = GetTankStatListUsingAndQianyin().Where(tank => tank.id != tankId);
        return [.. others.Prepend(GetTankStatById(tankId)!).SelectMany(tank => At(tank.id, tank.items)).Where(entry => entry.item.itemType == itemType)];
    }
    public (List<(ItemInstance item, string? place)> page, int pageMax) GetTankEquipByTypesByPage(int pageNum, int pageCount, ItemType itemType, string tankId) =>
        GetTankEquipByTypesByPage(itemType, tankId).Page(pageNum, pageCount);
    /// <summary>Armour packs within reach, the first of each kind.</summary>
    public List<(ItemInstance item, string? place)> GetTankArmorPags(string tankId) =>
        [.. GetTankEquipByTypesByPage(ItemType.TankArmor, tankId).DistinctBy(entry => entry.item.id)];
    /// <summary>The total counts shells, not entries.</summary>
    public (List<ItemInstance> page, int pageMax, int total) GetTankAmmoList(int pageNum, int pageCount, string tankId)
    {
        var shells = GetTankStatById(tankId)!.ammos.FindAll(ammo => ammo.itemType == ItemType.TankAmmo);
        var (page, pageMax) = shells.Page(pageNum, pageCount);
        return (page, pageMax, shells.Sum(ammo => ammo.num));
    }
    public TankStat? GetFirstTankCanTakeItem() => GetTankStatListUsingAndQianyin().Find(tank => !tank.IsFullItem());
    /// <summary>Free cargo places of all tanks with the party.</summary>
    public int GetCanTakeTankItem() => GetTankStatListUsingAndQianyin().Sum(tank => tank.itemMax - tank.items.Count);

    // ---- Fitted equipment, legend services, repairs ----
    /// <summary>Fitted and in the cargo; rented tanks keep what is theirs.</summary>
    public (List<(ItemInstance item, string? place)> page, int pageMax) GetTankEquipListPage(int pageNum, int pageCount, ItemType[] itemTypes) =>
        GetTankStatListUsingAndQianyin().Where(tank => !tank.isRent)
            .SelectMany(tank => At(tank.id, tank.Parts.Concat(tank.items))).Where(entry => itemTypes.Contains(entry.item.itemType))
            .ToList().Page(pageNum, pageCount);

    /// <summary>Pieces with an affix, or equipment without one. With an origin item: what may be composed with it.</summary>
    public (List<(ItemInstance item, string? place)> page, int pageMax) GetLegendItemByPage(int pageNum, int pageCount, bool isLegend, ItemInstance? originItem)
    {
        return GetTankStatListUsingAndQianyin().SelectMany(tank => At(tank.id, tank.items))
            .Concat(At(null, items)).Concat(At("warehouse", warehouseList)).Where(entry => Fits(entry.item))
            .ToList().Page(pageNum, pageCount);

        bool Fits(ItemInstance item)
        {
            if (originItem != null && WorldBossEpilogueClient.ProtectedGift(item.id)) return false;
            bool hasAffix = !string.IsNullOrEmpty(item.affixId);
            return isLegend ? hasAffix && (originItem == null || item.itemType == originItem.itemType) : !hasAffix && DataUtil.IsEquip(item.itemType);
        }
    }

    /// <summary>What is damaged: of each tank the chassis, then its parts.</summary>
    public (List<RepairListItem> page, int pageMax, int total) GetRepairListPage(int pageNum, int pageCount)
    {
        List<RepairListItem> all = [];
        foreach (var tank in GetTankStatListUsingAndQianyin())
        {
            if (tank.tankSituation != TankEquipSituation.OK) all.Add(new(tank));
            all.AddRange(tank.Parts.Where(part => part.tankSituation != TankEquipSituation.OK).Select(part => new RepairListItem(part, tank.id)));
        }
        var (page, pageMax) = all.Page(pageNum, pageCount);
        return (page, pageMax, all.Count);
    }

    static IEnumerable<(ItemInstance item, string? place)> At(string? place, IEnumerable<ItemInstance> items) => items.Select(item => (item, place));
}
