namespace Vantor;

/// <summary>What a beaten enemy drops. It knows no save and no battle, so that the server rolls as the game does.</summary>
/// <param name="locId">The map.</param>
/// <param name="isBoss">Of the battle.</param>
public sealed class EnemyDrops(EnemyConfig enemy, int legendLevel, string? locId, bool isBoss)
{
    public const string CoralVillage = "珊瑚村";

    /// <param name="MakesLegend">One that joins others of its kind makes them legend items.</param>
    public readonly record struct Drop(string Id, bool IsLegend, bool MakesLegend, int EnemyLevel, int EnemyLegend);

    /// <summary>Dungeons give better pieces.</summary>
    public bool IsDungeon { get; } = BattleTuning.DungeonLootStarMax > 0 || locId == CoralVillage;
    /// <summary>Dungeons give one piece a battle; their bosses give all they have.</summary>
    public bool OnlyOne => IsDungeon && !isBoss;
    public int Stars => IsDungeon ? Math.Max(0, DungeonStars - enemy.level / 20) : legendLevel;
    static int DungeonStars => BattleTuning.DungeonLootStarMax < 1 ? 3 : Math.Min(10, BattleTuning.DungeonLootStarMax);

    /// <param name="difficultyFactor">See <see cref="SavePlayer.GetDropRateFix"/>.</param>
    /// <param name="isGiven">Game and server each leave out what the other gives.</param>
    /// <param name="fixedLegendId">A legend drop fixed by a developer.</param>
    public List<Drop> Roll(float difficultyFactor, bool hasTank, Func<string, bool> isGiven, string? fixedLegendId = null)
    {
        List<Drop> drops = [];
        if (!IsDungeon && legendLevel > 0 && !DovrinEquipmentDrops.AppliesTo(enemy) && RollLegend(hasTank, fixedLegendId) is { Length: > 0 } legendId && IsGiven(legendId))
            drops.Add(new(legendId, true, true, enemy.level, legendLevel));
        float rateScale = difficultyFactor * BattleTuning.EnemyDropRateScale;
        foreach (var row in enemy.getItemList)
        {
            if (OnlyOne && drops.Count > 0) break;
            if (Dice.Next() < Math.Min(1, row.rate * rateScale) && IsGiven(row.id))
                drops.Add(new(row.id, IsDungeon, IsDungeon || legendLevel > 0, enemy.level, Stars));
        }
        return drops;

        bool IsGiven(string id) => !DovrinEquipmentDrops.IsExclusiveItem(id) && isGiven(id);
    }

    string? RollLegend(bool hasTank, string? fixedId)
    {
        if (BattleTuning.LegendDropRateScale <= 0 || Dice.Next() >= BattleTuning.LegendDropRateScale) return null;
        return BattleTuning.LegendDropItemId != "" ? BattleTuning.LegendDropItemId
            : !string.IsNullOrEmpty(fixedId) ? fixedId : DataUtil.GetRandomLegendItemId(enemy.level, legendLevel, hasTank);
    }
}
