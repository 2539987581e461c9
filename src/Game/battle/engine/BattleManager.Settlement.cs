namespace Vantor;

/// <summary>What a battle earns, and its end, which comes once.</summary>
public sealed partial class BattleManager
{
    public void HandleEnemyExpGold(Battler? atker, EnemyConfig enemyConfig, int legendLevel)
    {
        if (BattleRules.NoDrop) return;
        BattleParam.exp += enemyConfig.exp * (legendLevel + 1);
        BattleParam.gold += enemyConfig.gold * (legendLevel + 1);
    }
    /// <param name="getItemId2">A legend drop fixed by a developer.</param>
    [NotBuilt] public void HandleEnemyDrop(int legendLevel, EnemyConfig enemyConfig, string? getItemId2, int legendLvel) { }

    /// <summary>True when the battle is over.</summary>
    /// <param name="left">Living enemies.</param>
    /// <param name="right">Members who can act.</param>
    [NotBuilt] public bool TrySettleBattle(int left, int right) => false;
    [NotBuilt] public void PrepareVictoryIncome() { }
    /// <summary>Rented tanks take their share.</summary>
    [NotBuilt] public (int total, int kept, int rent) GetGoldOnBattleWin() => (BattleParam.gold, BattleParam.gold, 0);
    /// <param name="isAlive">With a lost battle: the party has escaped.</param>
    [NotBuilt] public void OnBattleEnd(bool isAlive, bool isWin) { }

    /// <summary>Anybody of the other side; there must be one.</summary>
    public Battler GetRandomEnemySingle(Battler atker)
    {
        var others = battlers.FindAll(unit => unit.battlerTeam != atker.battlerTeam);
        return others[Dice.Range(0, others.Count)];
    }
}
