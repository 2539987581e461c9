namespace VantorNet;

/// <summary>
/// Things that downloaded code gives to the player. Equipment needs an id that only the server issues: it is asked, and the piece comes with its answer.
/// </summary>
public static partial class HotfixBridge
{
    const string GrantSource = "hotfix";

    /// <summary>At least one. True when it is there or on its way.</summary>
    public static bool AddItem(string itemId, int num)
    {
        if (Live == null || !DataUtil.TryGetItemData(itemId, out _))
        {
            Log("给物品失败：物品不存在 " + itemId);
            return false;
        }
        if (!EquipmentGrantClient.Supported && RefuseLocalEquipment(itemId, nameof(AddItem))) return false;
        int given = Math.Max(1, num);
        ItemUtil.GrantEquipment(GrantSource, new(itemId, given, false, 0, 0), items => Book(items, $"x{given}"), () =>
        {
            Log("装备未发放（服务端未签发）：" + itemId);
            Tip("网络异常，装备未能到账，请稍后再试");
        });
        return true;
    }

    /// <summary>One piece with a random affix of so many stars at most. Food and tools have none.</summary>
    public static bool AddDungeonDrop(string itemId, int starMax)
    {
        if (Live == null || !DataUtil.TryGetItemData(itemId, out var data))
        {
            Log("副本掉落发放失败：物品不存在 " + itemId);
            return false;
        }
        int legend = Math.Clamp(starMax, 1, ItemInstance.MaxEquipmentStar) - 1;
        if (!ItemInstance.NeedsInstanceId(data.itemType))
        {
            bool rolls = !DataUtil.IsHumanBattleUseItem(data.itemType);
            Book([new(itemId, 1, rolls, 0, legend)], rolls ? $"{legend + 1}★ 以内随机 + 随机词条" : "无词条");
            return true;
        }
        if (!EquipmentGrantClient.Supported && RefuseLocalEquipment(itemId, nameof(AddDungeonDrop))) return false;
        ItemUtil.GrantLegendEquipment(GrantSource, itemId, 0, legend, items => Book(items, "roll 词缀星级"), () => Log("副本掉落未发放（服务端未签发）：" + itemId));
        return true;
    }

    static void Book(List<ItemInstance> items, string how)
    {
        items.ForEach(ItemGrant.GrantToBagOrWarehouse);
        Log($"物品已按类型入账：{GetItemName(items[0].id)} {how}");
    }

    /// <summary>Puts it into the bag, whatever it is.</summary>
    /// <param name="itemJson">As <see cref="GetItemJsonAt"/> gives it.</param>
    public static bool AddItemInstanceJson(string itemJson) => Take(itemJson, nameof(AddItemInstanceJson), ItemUtil.AddItemInstanceToPlayer);
    /// <summary>The same, but what belongs to tanks goes to the warehouse.</summary>
    public static bool GrantItemInstanceJson(string itemJson) => Take(itemJson, nameof(GrantItemInstanceJson), ItemGrant.GrantToBagOrWarehouse);

    static bool Take(string itemJson, string where, Action<ItemInstance> store) => Guard("物品入账失败", false, () =>
    {
        if (Live == null || itemJson == "") return false;
        if (WireJson.Read<ItemInstance>(itemJson) is not { } item || !DataUtil.TryGetItemData(item.id, out _))
        {
            Log("物品不存在（可能是新版本内容/热更配置没加载）：" + itemJson);
            return false;
        }
        item.num = Math.Max(1, item.num);
        if (string.IsNullOrEmpty(item.instanceId) && RefuseLocalEquipment(item.id, where)) return false;
        store(item);
        Log($"物品已入账：{GetBagItemPlainName(item)} x{item.num}");
        return true;
    });

    /// <summary>Equipment made here would have no id. Says so to the player.</summary>
    internal static bool RefuseLocalEquipment(string itemId, string where)
    {
        if (!ItemUtil.IsEquipId(itemId)) return false;
        Log($"[装备签发] 本区不支持服务端签发，拒绝本地发放（{where}）：{itemId}");
        Tip("装备暂时无法发放，请稍后再试");
        return true;
    }

    /// <summary>In the bag only.</summary>
    public static int GetItemCount(string itemId) => Live?.items.Where(item => item?.id == itemId && itemId != "").Sum(item => Math.Max(1, item.num)) ?? 0;
}
