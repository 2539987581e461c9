namespace Vantor;

/// <summary>What a beaten enemy gives. It is handed out when the battle is won.</summary>
public sealed partial class BattleManager
{
    const string CoralVillage = "珊瑚村";

    public void HandleEnemyExpGold(Battler? atker, EnemyConfig enemyConfig, int legendLevel)
    {
        if (BattleRules.NoDrop) return;
        BattleParam.exp += enemyConfig.exp * (legendLevel + 1);
        BattleParam.gold += enemyConfig.gold * (legendLevel + 1);
    }

    /// <param name="getItemId2">A legend drop fixed by a developer.</param>
    public void HandleEnemyDrop(int legendLevel, EnemyConfig enemyConfig, string? getItemId2, int legendLvel)
    {
        if (BattleRules.NoDrop) return;
        ServerBattleDropClient.NoteEnemyDefeated(enemyConfig.id, legendLevel, enemyConfig.hpMax);

        // Dungeons give better pieces, but one a battle; their bosses give all they have.
        bool isDungeon = BattleTuning.DungeonLootStarMax > 0 || BattleParam.locId == CoralVillage, onlyOne = isDungeon && !BattleParam.isBoss;
        if (onlyOne && BattleParam.getItems.Count > 0) return;
        int starMax = BattleTuning.DungeonLootStarMax < 1 ? 3 : Math.Min(10, BattleTuning.DungeonLootStarMax);
        int stars = isDungeon ? Math.Max(0, starMax - enemyConfig.level / 20) : legendLvel;

        if (!isDungeon && legendLevel > 0 && !DovrinEquipmentDrops.AppliesTo(enemyConfig)) DropLegendItem(enemyConfig, getItemId2, legendLvel);
        float rateScale = SaveManager.GetSavePlayer()!.GetDropRateFix() * BattleTuning.EnemyDropRateScale;
        foreach (var row in enemyConfig.getItemList)
        {
            if (onlyOne && BattleParam.getItems.Count > 0) break;
            if (Dice.Next() < Math.Min(1, row.rate * rateScale) && !IsDroppedElsewhere(row.id))
                AddDrop(row.id, isDungeon, isDungeon || legendLevel > 0, enemyConfig.level, stars);
        }
        if (!onlyOne || BattleParam.getItems.Count == 0) DovrinEquipmentDrops.AddDrop(enemyConfig, isDungeon, stars);
    }

    static void DropLegendItem(EnemyConfig enemyConfig, string? fixedId, int legendLevel)
    {
        if (BattleTuning.LegendDropRateScale <= 0 || Dice.Next() >= BattleTuning.LegendDropRateScale) return;
        var id = BattleTuning.LegendDropItemId != "" ? BattleTuning.LegendDropItemId
            : !string.IsNullOrEmpty(fixedId) ? fixedId : DataUtil.GetRandomLegendItemId(enemyConfig.level, legendLevel);
        if (!string.IsNullOrEmpty(id) && !IsDroppedElsewhere(id)) AddDrop(id, true, true, enemyConfig.level, legendLevel);
    }

    static bool IsDroppedElsewhere(string id) => DovrinEquipmentDrops.IsExclusiveItem(id) || ServerBattleDropClient.BlockLocalEquipment(id);

    /// <param name="isLegend">A first one of its kind.</param>
    /// <param name="makesLegend">One that joins others.</param>
    static void AddDrop(string id, bool isLegend, bool makesLegend, int enemyLevel, int enemyLegend)
    {
        if (BattleParam.getItems.TryGetValue(id, out var drop))
        {
            drop.num++;
            drop.isLegend |= makesLegend;
        }
        else BattleParam.getItems[id] = new(1, isLegend, enemyLevel, enemyLegend);
    }
}
