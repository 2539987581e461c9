/*
 * Finds the equipment in a parsed save that has no id and draws a new one for each piece. Missing
 * filters what All yields, and All relies on In to pair each object with its path. The whole chain
 * is lazy: ids are drawn while the caller enumerates, so SaveArea can stop at its limit, and
 * enumerating twice would give different ids.
 */
using System.Security.Cryptography;
using System.Text.Json;

namespace Vantor.Server;

/// <summary>Every piece of equipment bears an id that was given out once, ever.</summary>
static class EquipmentIds
{
    public static string Next() => "EQ-" + RandomNumberGenerator.GetHexString(32, lowercase: true);

    /// <summary>An id for each piece of a save that lacks one, with the name of its place.</summary>
    public static IEnumerable<EquipmentIdPatch> Missing(JsonElement save) =>
        from piece in All(save)
        where Text(piece.Item, "instanceId") == "" && IsEquipment(piece.Item)
        select new EquipmentIdPatch { path = piece.Path, instanceId = Next(), affixId = "", affixStar = -1 };

    static bool IsEquipment(JsonElement item) => item.TryGetProperty("itemType", out var type) && type.TryGetInt32(out int kind) && ItemInstance.NeedsInstanceId((ItemType)kind);
    /// <summary>
    /// A missing, null or non-string property reads as "", so Missing treats such an instanceId as
    /// lacking.
    /// </summary>
    public static string Text(JsonElement item, string name) => item.TryGetProperty(name, out var text) && text.ValueKind == JsonValueKind.String ? text.GetString()! : "";

    /// <summary>All things of a save, wherever they lie.</summary>
    public static IEnumerable<(string Path, JsonElement Item)> All(JsonElement save)
    {
        foreach (string list in (string[])["items", "warehouseList"])
            foreach (var item in In(save, list, list)) yield return item;
        // These lists lie one level deeper, so a path names owner and place, such as
        // actors[2]/equiped[0].
        foreach (var (owners, list) in new[] { ("actors", "equiped"), ("tanks", "holes"), ("tanks", "computer"), ("tanks", "engine"), ("tanks", "items") })
            foreach (var (path, owner) in In(save, owners, owners))
                foreach (var item in In(owner, list, $"{path}/{list}")) yield return item;
    }

    static IEnumerable<(string Path, JsonElement Item)> In(JsonElement owner, string list, string path)
    {
        if (!owner.TryGetProperty(list, out var items) || items.ValueKind != JsonValueKind.Array) yield break;
        int place = 0;
        foreach (var item in items.EnumerateArray())
        {
            if (item.ValueKind == JsonValueKind.Object) yield return ($"{path}[{place}]", item);
            // Entries that are no objects count too, so the path keeps the true array index:
            // [null, {}] yields only items[1].
            place++;
        }
    }
}
