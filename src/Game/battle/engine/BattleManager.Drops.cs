/*
 * Adds up exp, gold and items of beaten enemies in BattleParam over the battle; BookKill calls
 * both handlers after it has marked the enemy.
 */
namespace Vantor;

/// <summary>What a beaten enemy gives. It is handed out when the battle is won.</summary>
public sealed partial class BattleManager
{
    public void HandleEnemyExpGold(Battler? atker, EnemyConfig enemyConfig, int legendLevel)
    {
        if (BattleRules.NoDrop) return;
        // Legend level 0 gives the plain amount, level 2 three times as much: 50 exp become 150.
        BattleParam.exp += enemyConfig.exp * (legendLevel + 1);
        BattleParam.gold += enemyConfig.gold * (legendLevel + 1);
    }

    /// <param name="getItemId2">A legend drop fixed by a developer.</param>
    public void HandleEnemyDrop(int legendLevel, EnemyConfig enemyConfig, string? getItemId2, int legendLvel)
    {
        if (BattleRules.NoDrop) return;
        ServerBattleDropClient.NoteEnemyDefeated(enemyConfig.id, legendLevel);

        var drops = new EnemyDrops(enemyConfig, legendLvel, BattleParam.locId, BattleParam.isBoss);
        // With OnlyOne, an item already won stops the roll, but the defeat has been noted above.
        if (drops.OnlyOne && BattleParam.getItems.Count > 0) return;
        var save = SaveManager.GetSavePlayer()!;
        foreach (var drop in drops.Roll(save.GetDropRateFix(), save.GetOnTankHumanNum() > 0, id => !ServerBattleDropClient.BlockLocalEquipment(id), getItemId2)) AddDrop(drop);
        if (!drops.OnlyOne || BattleParam.getItems.Count == 0) DovrinEquipmentDrops.AddDrop(enemyConfig, drops.IsDungeon, drops.Stars);
    }

    static void AddDrop(EnemyDrops.Drop drop)
    {
        if (BattleParam.getItems.TryGetValue(drop.Id, out var found))
        {
            // A repeated id adds to num and keeps the first drop's levels; once legend, the entry
            // stays legend.
            found.num++;
            found.isLegend |= drop.MakesLegend;
        }
        else BattleParam.getItems[drop.Id] = new(1, drop.IsLegend, drop.EnemyLevel, drop.EnemyLegend);
    }
}
