namespace VantorNet;

/// <summary>The player's tanks, their parts and cargo, for downloaded code. Hired tanks are listed, but their parts are not the player's.</summary>
public static partial class HotfixBridge
{
    static TankStat? TankById(string tankId) => tankId == "" ? null : Live?.GetTankStatById(tankId);
    static string ChassisName(TankStat tank) => TryGetName(tank.dipanId) ?? tank.dipanId;

    // ---- Parts, numbered through all tanks: weapons, control devices, engines ----

    static IEnumerable<(TankStat Tank, ItemInstance Item, string Slot, string Label)> PartsOf(TankStat tank) =>
    [
        .. Fitted(tank, tank.holes, "hole", i => HoleLabel(tank, i)),
        .. Fitted(tank, tank.computer, "computer", _ => "控制装置"),
        .. Fitted(tank, tank.engine, "engine", _ => "引擎"),
    ];
    static IEnumerable<(TankStat, ItemInstance, string, string)> Fitted(TankStat tank, ItemInstance?[] slots, string slot, Func<int, string> label) =>
        slots.Select((item, i) => (tank, item!, $"{slot}{i + 1}", label(i))).Where(part => DataUtil.IsNotNull(part.Item2));
    static IEnumerable<(TankStat Tank, ItemInstance Item, string Slot, string Label)> MountedParts() =>
        Live?.tanks.Where(tank => !tank.isRent).SelectMany(PartsOf) ?? [];

    internal static string HoleLabel(TankStat t, int holeIndex) => t.holeTypes.ElementAtOrDefault(holeIndex) switch
    {
        TankWeaponType.Main => "主炮",
        TankWeaponType.Second => "副炮",
        TankWeaponType.Special => "SE",
        _ => $"穴{holeIndex + 1}",
    };

    public static int CountTankParts() => MountedParts().Count();
    /// <summary>As any thing, then its tank, the tank's name, the slot, what the slot is called, and its condition.</summary>
    public static string GetTankPartInfoAt(int index) => Guard($"取已装配部件失败（{index}）", "", () =>
        MountedParts().ElementAtOrDefault(index) is { Item: { } item } part
            ? Record(ItemRecord(item), part.Tank.id, GetTankName(part.Tank), part.Slot, part.Label, item.tankSituation) : "");
    public static string GetTankPartJsonAt(int index) => MountedParts().ElementAtOrDefault(index).Item is { } item ? WireJson.Write(item) : "";
    public static bool SetTankPartJsonAt(int index, string itemJson) => itemJson != "" && MountedParts().ElementAtOrDefault(index) is { Item: { } item } part
        && OverwriteInstance(item, itemJson, $"已装配部件 {index}（{part.Label}）");

    // ---- Tanks ----

    public static int GetTankCount() => Live?.tanks.Count ?? 0;

    /// <summary>
    /// Id, name, chassis and its name, SP, condition, whether it is broken and hired, entries of cargo and shells, map and place, driver,
    /// whether it is towed, whether it needs repair and what that costs here.
    /// </summary>
    public static string GetTankInfoText(int index) => Guard($"取战车信息失败（{index}）", "", () =>
    {
        if (GetTankAt(index) is not { } tank) return "";
        bool needsRepair = tank.IsNeedRepair();
        return Record(tank.id, GetTankName(tank), tank.dipanId, ChassisName(tank), tank.sp, tank.tankSituation, tank.tankSituation == TankEquipSituation.Broken,
            tank.isRent, tank.items.Count, tank.ammos.Count, tank.locId, tank.locX, tank.locY, Live!.actors.Find(actor => actor.tankId == tank.id)?.id,
            Live.qianyinTankId == tank.id, needsRepair, needsRepair ? tank.GetRepaiGold(TownConsumeRate()) : 0);
    });
    internal static float TownConsumeRate() => World?.GetActiveTownConsumeRate() ?? 1;

    /// <summary>
    /// Of the chassis when no part is named: tank, id, name, condition, whether it is the chassis, slot, what it still bears in this battle and where
    /// it breaks, shells, stars and affix. What it doesn't have is -1.
    /// </summary>
    public static string GetTankPartText(string tankId, string partId) => Guard($"取战车部件失败：{tankId}/{partId}", "", () =>
    {
        if (TankById(tankId) is not { } tank) return "";
        if (partId == "") return Record(tank.id, tank.dipanId, ChassisName(tank), tank.tankSituation, true, "dipan", -1, -1, -1, 0, "");
        if (PartsOf(tank).FirstOrDefault(part => part.Item.id == partId) is not { Item: { } item } found) return "";
        var hidden = tank.hidespList?.Find(part => part.itemInstance == item);
        return Record(tank.id, item.id, GetItemName(item.id), item.tankSituation, false, found.Slot, hidden?.tehp ?? -1, hidden?.tebroken ?? -1,
            item.ammoNum, item.affixStar, item.affixId);
    });

    /// <summary>What chassis and parts still bear in this battle.</summary>
    public static string GetTankHideSpText(string tankId) => Lines(TankById(tankId) is not { hidespList: { } hidden } tank ? [] : hidden.Select(part => Record(
        part.isDipan ? tank.dipanId : part.itemInstance?.id, part.isDipan ? "底盘" : GetItemName(part.itemInstance?.id ?? ""), part.isDipan ? "dipan" : "part",
        part.GetTankEquipSituation(), part.tehp, part.tebroken, part.isDipan)));

    // ---- Cargo ----

    public static string GetTankCargoText(string tankId) => Guard($"取战车货仓失败：{tankId}", "", () =>
        Lines(TankById(tankId)?.items.Where(DataUtil.IsNotNull).Select(ItemRecord) ?? []));

    /// <summary>The whole entry. A cargo without a limit takes anything.</summary>
    public static bool MoveItemToTankCargo(bool fromWarehouse, int index, string tankId) => Guard("搬入货仓失败", false, () =>
    {
        if (TankById(tankId) is not { } tank)
        {
            if (tankId != "") Log("搬货失败：找不到战车 " + tankId);
            return false;
        }
        if (tank.itemMax > 0 && tank.IsFullItem())
        {
            Log($"搬货失败：货仓已满（{tank.items.Count}/{tank.itemMax}）");
            return false;
        }
        int source = SourceOf(fromWarehouse);
        if (ItemAt(source, index) is not { } item || !DataUtil.IsNotNull(item) || GuanghuanTowerMission.IsProtectedItem(item.id)) return false;
        GetListBySource(source)!.RemoveAt(index);
        tank.items.Add(item);
        Log($"搬入货仓：{GetTankName(tank)} ← {GetBagItemPlainName(item)} x{Math.Max(1, item.num)}");
        return true;
    });

    /// <summary>What belongs to tanks goes to the warehouse.</summary>
    public static bool MoveTankCargoToBag(string tankId, int index) => Guard("出货仓失败", false, () =>
    {
        if (TankById(tankId) is not { } tank || tank.items.ElementAtOrDefault(index) is not { } item || !DataUtil.IsNotNull(item)) return false;
        tank.items.RemoveAt(index);
        ItemGrant.GrantToBagOrWarehouse(item);
        Log($"出货仓：{GetTankName(tank)} → {GetBagItemPlainName(item)} x{Math.Max(1, item.num)}");
        return true;
    });

    // ---- Repairs, free of charge ----

    public static bool RepairTankAll(string tankId) => Guard("修理失败", false, () =>
    {
        if (TankById(tankId) is not { } tank)
        {
            if (tankId != "") Log("修理失败：找不到战车 " + tankId);
            return false;
        }
        if (!tank.IsNeedRepair())
        {
            Log($"修理跳过：{GetTankName(tank)} 没有需要修的部件");
            return false;
        }
        tank.HandleRepairAll();
        return Repaired($"{GetTankName(tank)}（全部部件 → OK）");
    });

    /// <summary>The chassis when no part is named. False when it was whole.</summary>
    public static bool RepairTankPart(string tankId, string partId) => Guard("修理部件失败", false, () =>
    {
        if (TankById(tankId) is not { } tank) return false;
        if (partId == "")
        {
            if (tank.tankSituation == TankEquipSituation.OK) return false;
            tank.tankSituation = TankEquipSituation.OK;
            return Repaired(GetTankName(tank) + " 底盘");
        }
        if (PartsOf(tank).FirstOrDefault(part => part.Item.id == partId) is not { Item: { } item } found)
        {
            Log($"修理失败：部件不在车上 {tankId}/{partId}");
            return false;
        }
        if (item.tankSituation == TankEquipSituation.OK) return false;
        item.tankSituation = TankEquipSituation.OK;
        return Repaired($"{GetTankName(tank)} {GetItemName(partId)}（原槽位 {found.Slot}）");
    });

    static bool Repaired(string what)
    {
        AudioSEManager.GetInstance()?.OnRepair();
        Log("已修理：" + what);
        return true;
    }

    // ---- Tanks that stories give ----

    public static bool SpawnTankOnMap(string dipanId, float x, float y, string dir, bool named) => StoryRuntime.SpawnTankOnMap(dipanId, x, y, dir, named);
    public static bool GiveTankToPlayer(string dipanId, bool named) => StoryRuntime.GiveTankToPlayer(dipanId, named);
    public static bool HasTank(string dipanId) => StoryRuntime.HasTank(dipanId);
    public static bool RemoveTankOnMap(string tankIdOrDipanId) => StoryRuntime.RemoveTankOnMap(tankIdOrDipanId);
    public static string GetTankDisplayName(string dipanId) => StoryRuntime.TankDisplayName(dipanId);
}
