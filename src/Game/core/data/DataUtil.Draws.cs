namespace Vantor;

/// <summary>Random draws over the tables.</summary>
public static partial class DataUtil
{
    /// <summary>None for types that get no affix.</summary>
    [NotBuilt] public static string? GetRandomAffixId(ItemType itemType) => null;
    [NotBuilt] public static float AffixWeightOf(string affixId) => 1;
    [NotBuilt] public static int GetRandomAffixStar(int enemyLevel, int enemyLegend) => 1;
    /// <summary>What a legend enemy of that level and rank drops; none when nothing fits.</summary>
    [NotBuilt] public static string? GetRandomLegendItemId(int maxLevel, int legendLvel) => null;
    /// <summary>What a legend enemy takes on when it rises in battle; empty while none is known.</summary>
    [NotBuilt] public static string GetRandomLegendAffixId() => "";
    [NotBuilt] public static Entity? GetRandomEnemyGroup() => null;
    /// <summary>The next boss of the battles in a row (连战); none when all are beaten.</summary>
    [NotBuilt] public static Entity? GetLianzhanBossGroup() => null;
}
