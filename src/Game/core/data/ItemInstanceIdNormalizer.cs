namespace Vantor;

/// <summary>The repair that every save passes before it becomes live.</summary>
public static class ItemInstanceIdNormalizer
{
    public const int EquipedSlotCount = 9, HoleSlotCount = 5;
    /// <summary>Computers and engines, each.</summary>
    public const int CeSlotCount = 2;

    [NotBuilt] public static void Apply(SavePlayer? save) { }
    /// <summary>Short arrays get empty slots.</summary>
    [NotBuilt] public static void RepairSlotArrays(SavePlayer save) { }
    /// <summary>Repeats lose their id, never the item.</summary>
    [NotBuilt] public static void RepairDuplicateInstanceIds(SavePlayer save) { }
    /// <summary>A piece of equipment lies in one place only.</summary>
    [NotBuilt] public static void RemoveReferenceAliases(SavePlayer save) { }
    public static void Normalize(ItemInstance? item) => item?.NormalizeAmmo();
}
