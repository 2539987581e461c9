using System.Text.Json.Nodes;
using System.Text.Json.Serialization.Metadata;

namespace VantorNet;

/// <summary>
/// The player's things, for downloaded code. A source is a place where they lie: 0 the bag, 1 the warehouse, from 2 on the cargo of each tank.
/// Who asks for a place, a thing or a number that there isn't gets an empty answer.
/// </summary>
public static partial class HotfixBridge
{
    const int Bag = 0, Warehouse = 1, FirstCargo = 2;

    // ---- Names ----

    internal static string? TryGetName(string? id) =>
        id != null && DataUtil.nameDataDic.TryGetValue(id, out var entry) && !string.IsNullOrEmpty(entry.name) ? entry.name : null;
    public static string GetItemName(string id) => StringUtil.GetNameById(id);
    internal static string GetBagItemPlainName(ItemInstance? it) => it?.GetShowNamePlain() ?? "";
    internal static string GetBagItemShowName(ItemInstance? it) => it?.GetShowName() ?? "";
    public static int GetItemStack(string id) => DataUtil.TryGetItemData(id, out var data) ? Math.Max(1, data.stack) : 1;

    internal static TankStat? GetTankAt(int tankIndex) => Live?.tanks.ElementAtOrDefault(tankIndex);
    /// <summary>The name that the player gave it, or that of its chassis.</summary>
    internal static string GetTankName(TankStat? tank)
    {
        if (tank == null) return "";
        string?[] names =
        [
            StringUtil.GetTankNameSafe(tank.id), StringUtil.GetTankNameSafe(tank.dipanId),
            TryGetName(tank.dipanId), TryGetName(tank.dipanId + "_name"), TryGetName(tank.id),
        ];
        return names.FirstOrDefault(name => !string.IsNullOrEmpty(name)) ?? "";
    }

    // ---- Places ----

    internal static List<ItemInstance>? GetListBySource(int source) => source switch
    {
        Bag => Live?.items,
        Warehouse => Live?.warehouseList,
        _ => GetTankAt(source - FirstCargo)?.items,
    };
    static int SourceOf(bool fromWarehouse) => fromWarehouse ? Warehouse : Bag;
    static ItemInstance? ItemAt(int source, int index) => GetListBySource(source)?.ElementAtOrDefault(index);

    public static int GetItemSourceCount() => FirstCargo + (Live?.tanks.Count ?? 0);
    public static string GetItemSourceName(int source) => source switch
    {
        Bag => "背包",
        Warehouse => "仓库",
        _ => GetTankAt(source - FirstCargo) is not { } tank ? "" : GetTankName(tank) is { Length: > 0 } name ? name + " 货仓" : "战车货仓",
    };
    public static int CountItemsAt(int source) => GetListBySource(source)?.Count ?? 0;
    public static int GetBagCount(bool fromWarehouse) => CountItemsAt(SourceOf(fromWarehouse));

    // ---- One thing ----

    /// <summary>Id, number, type, name in colour, plain name, stars and how many make a stack.</summary>
    static string ItemRecord(ItemInstance? item) => !DataUtil.IsNotNull(item) ? "" :
        Record(item.id, item.num, item.itemType, GetBagItemShowName(item), GetBagItemPlainName(item), item.affixStar, GetItemStack(item.id));
    public static string GetItemInfoAt(int source, int index) => Guard($"取物品信息失败（来源 {source}）", "", () => ItemRecord(ItemAt(source, index)));
    public static string GetBagItemInfo(bool fromWarehouse, int index) => GetItemInfoAt(SourceOf(fromWarehouse), index);

    public static string GetItemJsonAt(int source, int index) =>
        Guard($"取物品 JSON 失败（来源 {source}）", "", () => ItemAt(source, index) is { } item ? WireJson.Write(item) : "");
    public static string GetBagItemJson(bool fromWarehouse, int index) => GetItemJsonAt(SourceOf(fromWarehouse), index);

    /// <summary>Name, stars, rank and price: of the piece that the player has, else of any such thing.</summary>
    public static string FindBagItemShowText(string itemId) => Guard("背包里查物品显示名失败", "", () =>
    {
        if (itemId == "") return "";
        bool isKnown = DataUtil.TryGetItemData(itemId, out var data);
        if (Live is { } save && save.items.Concat(save.warehouseList).FirstOrDefault(item => item?.id == itemId) is { } owned)
            return Record(GetBagItemShowName(owned), owned.affixStar, DropRank(owned.itemType, owned.affixStar), data?.gold ?? 0);
        return isKnown ? Record(GetItemName(itemId), 0, DropRank(data!.itemType, 0), data.gold) : "";
    });
    /// <summary>How much a find matters, 0 the most: weapons and gear with an affix, without one, other tank parts, the rest.</summary>
    internal static int DropRank(ItemType t, int star) => t switch
    {
        >= ItemType.HumanWeapon and <= ItemType.HumanJewelry or >= ItemType.TankMain and <= ItemType.TankSpecial => star >= 1 ? 0 : 1,
        ItemType.TankArmor or >= ItemType.TankComputer and <= ItemType.TankAmmo => 2,
        _ => 3,
    };

    // ---- Changes ----

    /// <summary>Takes away so many of it, at least one.</summary>
    public static bool RemoveItemAt(int source, int index, int num) => Guard($"移除物品失败（来源 {source}）", false, () =>
    {
        if (ItemAt(source, index) is not { } item || !DataUtil.IsNotNull(item) || GuanghuanTowerMission.IsProtectedItem(item.id)) return false;
        int removed = Math.Min(Math.Max(1, item.num), Math.Max(1, num));
        ItemUtil.RemoveItemFromList(GetListBySource(source)!, item, removed);
        Log($"{GetItemSourceName(source)} 移除：{GetItemName(item.id)} x{removed}（剩余 {Math.Max(0, item.num)}）");
        return true;
    });
    public static bool RemoveBagItemAt(bool fromWarehouse, int index, int num) => RemoveItemAt(SourceOf(fromWarehouse), index, num);

    public static bool SetItemJsonAt(int source, int index, string itemJson) =>
        itemJson != "" && ItemAt(source, index) is { } item && OverwriteInstance(item, itemJson, $"来源 {source} 第 {index} 条");

    /// <summary>Changes the very object, wherever it is worn or lies, in the fields that the text names. It stays the same kind of thing.</summary>
    /// <param name="what">How the log calls it.</param>
    internal static bool OverwriteInstance(ItemInstance target, string itemJson, string what)
    {
        ItemInstance? changed;
        JsonObject? named;
        try { (changed, named) = (WireJson.Read<ItemInstance>(itemJson), JsonNode.Parse(itemJson) as JsonObject); }
        catch (Exception error)
        {
            Log($"原地写回被拒（原文解析失败）：{what}：{error.Message}");
            return false;
        }
        if (changed == null || !DataUtil.IsNotNull(changed) || changed.id != target.id)
        {
            Log($"原地写回被拒（id 不一致）：{what}，原文 id={changed?.id ?? "?"}，目标 id={target.id}");
            return false;
        }
        foreach (JsonPropertyInfo field in WireJson.Options.GetTypeInfo(typeof(ItemInstance)).Properties)
            if (named!.ContainsKey(field.Name)) field.Set?.Invoke(target, field.Get!(changed));
        Guard("原地写回后落盘失败", SaveManager.Save);
        Log($"原地改写：{what} → {GetBagItemPlainName(target)} x{Math.Max(1, target.num)}");
        return true;
    }
}
