namespace Vantor;

/// <summary>The repair that every save passes before it becomes live. What an old save lacks may be missing.</summary>
public static class ItemInstanceIdNormalizer
{
    public const int EquipedSlotCount = 9, HoleSlotCount = 5;
    /// <summary>Computers and engines, each.</summary>
    public const int CeSlotCount = 2;

    public static void Apply(SavePlayer? save)
    {
        if (save == null) return;
        RepairSlotArrays(save);
        foreach (var place in Places(save))
            foreach (var item in place) Normalize(item);
        RepairDuplicateInstanceIds(save);
    }

    /// <summary>Short arrays get empty slots.</summary>
    public static void RepairSlotArrays(SavePlayer save)
    {
        const string tooShort = " 长度 {0} → {1}：疑似定长数组被截短（服务端剥离），已补齐空槽、不挪动已有装备";
        foreach (var actor in save.actors ?? []) Extend(ref actor.equiped, EquipedSlotCount, "角色装备槽" + tooShort);
        foreach (var tank in save.tanks ?? [])
        {
            Extend(ref tank.holeTypes, HoleSlotCount, "战车孔位类型 长度 {0} → {1}：多出的槽位按 None 补齐");
            Extend(ref tank.holes, HoleSlotCount, "战车武器孔" + tooShort);
            Extend(ref tank.computer, CeSlotCount, "战车电脑槽" + tooShort);
            Extend(ref tank.engine, CeSlotCount, "战车引擎槽" + tooShort);
        }
    }
    /// <param name="report">For slots that were cut off; an array that is missing altogether is no news.</param>
    static void Extend<T>(ref T[] slots, int count, string report)
    {
        if (slots?.Length >= count) return;
        if (slots != null) Log.Warning("[槽位修复] " + string.Format(report, slots.Length, count));
        Array.Resize(ref slots, count);
    }

    /// <summary>Repeats lose their id, never the item. They wait for the server to issue another.</summary>
    public static void RepairDuplicateInstanceIds(SavePlayer save)
    {
        RemoveReferenceAliases(save);
        HashSet<string> seen = [];
        int repeats = 0;
        foreach (var item in Places(save).SelectMany(place => place).OfType<ItemInstance>())
        {
            if (string.IsNullOrEmpty(item.instanceId) || seen.Add(item.instanceId)) continue;
            item.instanceId = item.dropToken = "";
            repeats++;
        }
        if (repeats > 0)
            Log.Warning($"[装备ID] 存档内发现 {repeats} 件重复 instanceId：已清空重复件的 ID（不删装备），等待来源核对，不自动增发编号。 若频繁出现说明还有入口在用 Copy() 搬运装备。");
    }

    /// <summary>A piece of equipment lies in one place only: the first.</summary>
    public static void RemoveReferenceAliases(SavePlayer save)
    {
        HashSet<ItemInstance> seen = new(ReferenceEqualityComparer.Instance);
        bool IsAlias(ItemInstance? item) => item != null && ItemInstance.NeedsInstanceId(item.itemType) && !seen.Add(item);
        foreach (var place in Places(save))
        {
            if (place is List<ItemInstance> list) list.RemoveAll(IsAlias);
            else for (int slot = 0; slot < place.Count; slot++) if (IsAlias(place[slot])) place[slot] = null;
        }
    }

    public static void Normalize(ItemInstance? item) => item?.NormalizeAmmo();

    /// <summary>Where items may be; slots may be empty. What is worn or fitted comes first, so that it stays where it is.</summary>
    static IEnumerable<IList<ItemInstance?>> Places(SavePlayer save)
    {
        List<ActorStat> actors = save.actors ?? [];
        List<TankStat> tanks = save.tanks ?? [];
        foreach (var actor in actors) yield return actor.equiped ?? [];
        foreach (var tank in tanks)
        {
            yield return tank.holes ?? [];
            yield return tank.computer ?? [];
            yield return tank.engine ?? [];
        }
        yield return (save.items ?? [])!;
        yield return (save.warehouseList ?? [])!;
        foreach (var tank in tanks)
        {
            yield return (tank.items ?? [])!;
            yield return (tank.ammos ?? [])!;
        }
    }
}
