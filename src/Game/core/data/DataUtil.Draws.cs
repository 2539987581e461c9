namespace Vantor;

/// <summary>Random draws over the tables.</summary>
public static partial class DataUtil
{
    /// <summary>None for types that get no affix.</summary>
    public static string? GetRandomAffixId(ItemType itemType)
    {
        if (!affixPool.TryGetValue(itemType, out var pool) || pool.Count == 0) return null;
        float sum = pool.Sum(AffixWeightOf);
        if (sum <= 0) return pool[Dice.Range(0, pool.Count)];
        float left = Dice.Range(0f, sum);
        return pool.Find(id => (left -= AffixWeightOf(id)) <= 0) ?? pool[^1];
    }

    public static float AffixWeightOf(string affixId) => affixId switch
    {
        BuffID.affix_shuangdan => BattleTuning.AffixWeightShuangdan,
        BuffID.affix_zhennv => BattleTuning.AffixWeightZhennv,
        BuffID.affix_dongxi => BattleTuning.AffixWeightDongxi,
        BuffID.affix_wanmei => BattleTuning.AffixWeightWanmei,
        _ => AffixProc.Get(affixId) is { } proc ? Math.Max(0, proc.weight) : 1,
    };

    /// <param name="enemyLevel">Of the enemy, or the place, that yields the piece.</param>
    public static int GetRandomAffixStar(int enemyLevel, int enemyLegend)
    {
        int highest = enemyLegend + enemyLevel / 20;
        if (BattleTuning.DungeonLootStarMax < 1) return Dice.Range(1, highest + 1);
        highest = Math.Max(1, Math.Min(highest, Math.Clamp(BattleTuning.DungeonLootStarMax, 1, 10)));
        float luck = Dice.Range(0f, 1f);
        if (highest >= 3 && luck < 0.02f) return 3;
        return highest >= 2 && luck < 0.1f ? 2 : 1;
    }

    /// <summary>What a legend enemy of that level and rank drops; none when nothing fits.</summary>
    public static string? GetRandomLegendItemId(int maxLevel, int legendLvel, bool hasTank)
    {
        var (low, high) = legendLvel switch
        {
            1 => (maxLevel - 15, maxLevel),
            2 => (maxLevel - 10, maxLevel + 5),
            3 => (maxLevel - 5, maxLevel + 10),
            _ => (1, maxLevel),
        };
        // Who has no tank finds no guns for one.
        var pool = hasTank ? legendItemPoolAll : legendItemPoolHumanEquip;
        var drops = pool.Where(item => item.legendDropFlag && item.legendDropLevel <= high
            && !DovrinEquipmentDrops.IsExclusiveItem(item.id) && !SolanChapterContent.IsChapterExclusive(item.id)).ToList();
        var fitting = drops.FindAll(item => item.legendDropLevel >= low);
        if (fitting.Count == 0) fitting = drops;
        return fitting.Count == 0 ? null : fitting[Dice.Range(0, fitting.Count)].id;
    }

    /// <summary>What a legend enemy takes on when it rises in battle; empty while none is known.</summary>
    public static string GetRandomLegendAffixId()
    {
        if (!string.IsNullOrEmpty(GameSetting.LEGEND_AFFIX_ID)) return GameSetting.LEGEND_AFFIX_ID;
        return legendAffixIds.Count == 0 ? "" : legendAffixIds[Dice.Range(0, legendAffixIds.Count)];
    }

    public static Entity? GetRandomEnemyGroup() => enemyGroupList.Count == 0 ? null : enemyGroupList[Dice.Range(0, enemyGroupList.Count)];

    /// <summary>The next boss of the battles in a row (连战); none when all are beaten.</summary>
    public static Entity? GetLianzhanBossGroup() =>
        enemyGroupList.Where(group => group.Name.StartsWith("EG_2", StringComparison.Ordinal)).ElementAtOrDefault(GameManager.GetInstance()?.lianzhanLegendBoss ?? 0);
}
