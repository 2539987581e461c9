namespace Vantor;

/// <summary>Where the Solan chapter lets the player go.</summary>
public static class SolanChapterAccess
{
    [NotBuilt] public static bool AllowsTown(string id) => true;
}

/// <summary>Items, enemies and groups of the Solan chapter.</summary>
public static class SolanChapterContent
{
    /// <summary>Adds what the whole game uses of it to the tables.</summary>
    [NotBuilt] public static void RegisterSharedData() { }
    /// <summary>Items that only this chapter gives.</summary>
    public static bool IsChapterExclusive(string? id) => id is
        "te_0050" or "tb_shop_thunder" or "eb_0006" or "ec_0006" or "ed_0006" or "ee_0006" or "ef_0006" or "eg_0006" or "ea_solan_neutron" or "ta_solan_155";
    [NotBuilt] public static Entity? Group(string id) => null;
    /// <summary>What the bestiary shows as the drops of a chapter's enemy; none for all others.</summary>
    [NotBuilt] public static string[]? GetBookDropRows(string enemyId) => null;
}

/// <summary>The rules of a chapter's map.</summary>
public sealed class SolanChapterRuntime : Component
{
    [NotBuilt] public static bool CanStep(Vector3 from, Vector3 to) => true;
}
