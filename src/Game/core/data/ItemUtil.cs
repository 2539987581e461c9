namespace Vantor;

/// <summary>
/// Puts items into bag, cargo and warehouse and takes them out. Equipment is issued by the server: ask for it with a source text
/// and store what comes. Without an answer to the caller (no <c>onGranted</c>) nothing happens at all. An answer that comes when another
/// game is played already reaches nobody.
/// </summary>
public static class ItemUtil
{
    // ---- Grants ----
    /// <summary>The template itself comes back when it is no equipment.</summary>
    public static void GrantEquipment(string source, ItemInstance? template, Action<List<ItemInstance>>? onGranted, Action? onFail = null)
    {
        if (onGranted == null) return;
        if (template == null) onFail?.Invoke();
        else if (!ItemInstance.NeedsInstanceId(template.itemType)) onGranted([template]);
        else Issue(source, new(template.id, template.num), onGranted, onFail);
    }
    /// <summary>With an affix that the server rolls.</summary>
    public static void GrantLegendEquipment(string source, string itemId, int enemyLevel, int enemyLegend, Action<List<ItemInstance>>? onGranted, Action? onFail = null) =>
        GrantOne(source, new(itemId, 1) { mode = "roll", enemyLevel = enemyLevel, enemyLegend = enemyLegend }, onGranted, onFail);
    public static void GrantAffixEquipment(string source, string itemId, string? affixId, int enemyLevel, int enemyLegend, Action<List<ItemInstance>>? onGranted, Action? onFail = null)
    {
        if (string.IsNullOrEmpty(affixId)) GrantLegendEquipment(source, itemId, enemyLevel, enemyLegend, onGranted, onFail);
        else GrantOne(source, new(itemId, 1) { mode = "affix", affixId = affixId, enemyLevel = enemyLevel, enemyLegend = enemyLegend }, onGranted, onFail);
    }
    public static void GrantDesignEquipment(string source, string itemId, string? affixId, int affixStar, Action<List<ItemInstance>>? onGranted, Action? onFail = null) =>
        GrantOne(source, new(itemId, 1) { mode = "design", affixId = affixId ?? "", affixStar = affixStar }, onGranted, onFail);
    /// <summary>Equipment drops one at a time.</summary>
    public static void GrantBattleDropItem(string source, string itemId, int num, bool isLegend, int enemyLevel, int enemyLegend, Action<List<ItemInstance>>? onGranted, Action? onFail = null)
    {
        if (!IsEquipId(itemId)) onGranted?.Invoke([NewItem(itemId, num)]);
        else if (isLegend) GrantLegendEquipment(source, itemId, enemyLevel, enemyLegend, onGranted, onFail);
        else GrantEquipment(source, NewItem(itemId), onGranted, onFail);
    }
    /// <summary>One item as the reward of an event. Who owes something for it gives that only when it has arrived.</summary>
    public static void AddItem(string itemId, Action<bool>? onDone = null)
    {
        if (!DataUtil.TryGetItemData(itemId, out _)) { onDone?.Invoke(false); return; }
        GrantEquipment("event", NewItem(itemId), granted =>
        {
            granted.ForEach(ItemGrant.GrantToBagOrWarehouse);
            onDone?.Invoke(true);
        }, () =>
        {
            onDone?.Invoke(false);
            HotfixBridge.Tip("网络异常，未能取得物品，请稍后再试");
        });
    }

    static void GrantOne(string source, EquipmentGrantClient.Ask ask, Action<List<ItemInstance>>? onGranted, Action? onFail)
    {
        if (onGranted == null) return;
        if (IsEquipId(ask.itemId)) Issue(source, ask, onGranted, onFail); else onGranted([NewItem(ask.itemId)]);
    }
    static void Issue(string source, EquipmentGrantClient.Ask ask, Action<List<ItemInstance>> onGranted, Action? onFail)
    {
        if (EquipmentGrantClient.Supported)
        {
            var (isSame, world) = (NetSession.Same(), GameManager.GetInstance());
            EquipmentGrantClient.Grant(source, [ask], issued =>
            {
                if (!isSame() || GameManager.GetInstance() != world) return;
                if (issued is { Count: > 0 }) onGranted(issued); else onFail?.Invoke();
            });
            return;
        }
        Log.Warning("[装备签发] 本区不支持服务端签发（未进区/老服务端？）⇒ 拒绝发放：" + ask.itemId);
        onFail?.Invoke();
    }
    static ItemInstance NewItem(string itemId, int num = 1) => new(itemId, num, false, 0, 0);

    // ---- Made here, without an instance id ----
    public static void AddHumanWeapon(string affixId, string itemId, int enemyLevel, int enemyLegend) =>
        AddItemInstanceToPlayer(NewLegend(itemId, affixId, enemyLevel, enemyLegend));
    public static void AddHumanEquip(string affixId, string itemId, int enemyLevel, int enemyLegend) => AddHumanWeapon(affixId, itemId, enemyLevel, enemyLegend);
    public static void AddTankEquipToWareHouse(string itemId, string affixId, int enemyLevel, int enemyLegend) =>
        SaveManager.GetSavePlayer()!.warehouseList.Add(NewLegend(itemId, affixId, enemyLevel, enemyLegend));
    /// <summary>A suit of six pieces.</summary>
    public static void AddHumanFangjuOneSuit(string affixId, int enemyLevel, int enemyLegend)
    {
        foreach (string itemId in new[] { "eb_0002", "ec_0002", "ed_0002", "ee_0002", "ef_0002", "eg_0002" }) AddHumanEquip(affixId, itemId, enemyLevel, enemyLegend);
    }
    static ItemInstance NewLegend(string itemId, string affixId, int enemyLevel, int enemyLegend)
    {
        var item = NewItem(itemId);
        item.SetNewAffix(affixId, DataUtil.GetRandomAffixStar(enemyLevel, enemyLegend));
        return item;
    }

    // ---- Containers ----
    public static bool IsEquipId(string? itemId) => DataUtil.TryGetItemData(itemId, out var data) && ItemInstance.NeedsInstanceId(data.itemType);
    /// <summary>An old stack of equipment cannot give up a single piece; says so to the player.</summary>
    public static bool CanEquipWithoutSplitting(ItemInstance item)
    {
        if (!SaveManager.OnlineMode || item.num < 2 || !ItemInstance.NeedsInstanceId(item.itemType)) return true;
        HotfixBridge.Tip("这件旧装备需要先核对编号，暂时不能拆开装备。");
        return false;
    }
    /// <summary>Another piece of the list has the item's id.</summary>
    public static bool AlreadyHasInstanceId(List<ItemInstance>? list, ItemInstance? item) =>
        list != null && !string.IsNullOrEmpty(item?.instanceId) && list.Exists(other => other != item && other.instanceId == item.instanceId);

    /// <summary>Fills up a stack first. Equipment goes in as the object itself, of anything else copies: the given item keeps its number.</summary>
    public static List<ItemInstance> AddItemInstanceToList(List<ItemInstance> list, ItemInstance item)
    {
        if (ItemInstance.NeedsInstanceId(item.itemType))
        {
            AddPiece(list, item);
            return list;
        }
        // What has lost its definition stays in one piece.
        int stack = DataUtil.TryGetItemData(item.id, out var data) ? Math.Max(1, data.stack) : item.num, left = item.num;
        if (list.Find(entry => entry.id == item.id && entry.num < stack) is { } open)
        {
            int added = Math.Min(left, stack - open.num);
            open.num += added;
            left -= added;
        }
        for (; left > 0; left -= stack)
        {
            var entry = item.Copy();
            entry.num = Math.Min(left, stack);
            list.Add(entry);
        }
        return list;
    }
    static void AddPiece(List<ItemInstance> list, ItemInstance item)
    {
        if (AlreadyHasInstanceId(list, item))
        {
            Log.Warning($"[装备ID] 拒绝把重复 instanceId 再放入容器：{item.instanceId}（id={item.id}）");
            return;
        }
        if (item.num > 1) Log.Warning($"[装备ID] AddItemInstanceToList 收到带 instanceId 的装备批量数量={item.num}，跳过重复 ID 副本；调用方必须逐件使用服务端签发对象");
        item.num = 1;
        list.Add(item);
    }

    public static void AddItemInstanceToPlayer(ItemInstance item)
    {
        var save = SaveManager.GetSavePlayer()!;
        if (GuanghuanTowerMission.IsProtectedItem(item.id) && save.items.Exists(other => other.id == item.id)) return;
        save.OnTujianItem(item);
        AddItemInstanceToList(save.items, item);
    }
    public static void AddItemInstanceToTankAmmo(TankStat tank, ItemInstance item) => AddItemInstanceToList(tank.ammos, item);
    /// <summary>False when the cargo is full.</summary>
    public static bool AddItemInstanceToTankId(ItemInstance item, string tankId, bool ignoreLimit)
    {
        var save = SaveManager.GetSavePlayer()!;
        save.OnTujianItem(item);
        var tank = save.GetTankStatById(tankId)!;
        if (!ignoreLimit && tank.IsFullItem()) return false;
        tank.items.Add(item);
        return true;
    }
    /// <summary>The item must be an entry of the list.</summary>
    public static List<ItemInstance> RemoveItemFromList(List<ItemInstance> list, ItemInstance item, int count)
    {
        if (GuanghuanTowerMission.IsProtectedItem(item.id) || !list.Contains(item)) return list;
        item.num -= count;
        if (item.num <= 0) list.Remove(item);
        return list;
    }
    public static void RemoveItemFromPlayer(ItemInstance item, int count) => RemoveItemFromList(SaveManager.GetSavePlayer()!.items, item, count);

    public static bool IsHumanItem(ItemType type) => type < ItemType.TankArmor;
    /// <summary>Without shells; <see cref="DataUtil.IsTankItem"/> includes them.</summary>
    public static bool IsTankItem(ItemType type) => type is >= ItemType.TankArmor and <= ItemType.TankEngine;
}

/// <summary>Stores items that the server has issued already.</summary>
public static class ItemGrant
{
    /// <summary>Shells included.</summary>
    public static bool IsTankEquip(string? itemId) => DataUtil.TryGetItemData(itemId, out var data) && DataUtil.IsTankItem(data.itemType);
    /// <summary>What belongs to tanks goes to the warehouse.</summary>
    public static void GrantToBagOrWarehouse(ItemInstance? item)
    {
        if (!DataUtil.IsNotNull(item)) return;
        if (IsTankEquip(item.id))
        {
            GrantToWarehouse(item);
            return;
        }
        item.NormalizeAmmo();
        ItemUtil.AddItemInstanceToPlayer(item);
    }
    public static void GrantToWarehouse(ItemInstance? item)
    {
        if (!DataUtil.IsNotNull(item)) return;
        item.NormalizeAmmo();
        if (SaveManager.GetSavePlayer() is not { } save)
        {
            Log.Warning("[ItemGrant] 无法入仓库：SavePlayer 为空 " + item.id);
            return;
        }
        save.OnTujianItem(item);
        save.warehouseList.Add(item);
    }
}
