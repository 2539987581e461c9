namespace Vantor.Check;

/// <summary>What tables and code name already although its area is not built yet. Each entry goes with its area.</summary>
static class ComesLater
{
    static readonly string[] Beginnings =
    [
        // The event of the world boss.
        "picture Image/Item/wb_", "class WorldBoss",
        // Equipment of the chapter at Dovrin.
        "class DovrinOriginalItems",
        // Faces and enemies that come with downloaded stories.
        "picture Image/Enemy", "picture Image/Talk", "template Prefab/WantedNotice",
    ];

    /// <summary>Items whose class in battle is among them.</summary>
    static readonly string[] Items = ["am_wb_shadow", "am_wb_shadow_paid", "am_wb_shadow_residue", "dovrin_mabin"];

    public static bool HasActionOf(string item) => Items.Contains(item);
    public static bool Has(string missing) => Array.Exists(Beginnings, begin => missing.StartsWith(begin, StringComparison.Ordinal));
}
