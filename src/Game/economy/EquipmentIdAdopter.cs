namespace VantorNet;

/// <summary>Gives equipment the ids that the server has issued for a stored save.</summary>
public static class EquipmentIdAdopter
{
    /// <summary>Every piece under the name of its place, such as items[4] or actors[0]/equiped[2].</summary>
    public static Dictionary<string, ItemInstance> ItemsByPath(SavePlayer save)
    {
        var all = new Dictionary<string, ItemInstance>();
        Add("items", save.items);
        Add("warehouseList", save.warehouseList);
        for (int i = 0; i < save.actors.Count; i++) Add($"actors[{i}]/equiped", save.actors[i].equiped);
        for (int i = 0; i < save.tanks.Count; i++)
        {
            var tank = save.tanks[i];
            Add($"tanks[{i}]/holes", tank.holes);
            Add($"tanks[{i}]/computer", tank.computer);
            Add($"tanks[{i}]/engine", tank.engine);
            Add($"tanks[{i}]/items", tank.items);
        }
        return all;

        void Add(string list, IReadOnlyList<ItemInstance?>? items)
        {
            for (int i = 0; i < (items?.Count ?? 0); i++) if (items![i] is { } item) all[$"{list}[{i}]"] = item;
        }
    }

    /// <param name="items">As they stood when the save left: by now they may lie elsewhere.</param>
    public static void Apply(EquipmentIdPatch[]? patches, Dictionary<string, ItemInstance> items)
    {
        foreach (var patch in patches ?? [])
        {
            if (patch.path == null || !items.TryGetValue(patch.path, out var item)) continue;
            if (item.instanceId == "" && !string.IsNullOrEmpty(patch.instanceId)) item.instanceId = patch.instanceId;
            if (!string.IsNullOrEmpty(patch.affixId)) item.affixId = patch.affixId;
            if (patch.affixStar >= 0) item.affixStar = Math.Min(patch.affixStar, ItemInstance.MaxEquipmentStar);
        }
    }
}
