namespace Vantor;

/// <summary>When the yellow hippos of Dovrin are beaten, a wave of enraged pink ones takes their place.</summary>
public sealed class DovrinHippoRageWave
{
    public const string YellowId = "Enemy_REGION_HIPPO", PinkId = "Enemy_REGION_HIPPO_RAGE";

    /// <summary>The opening group, when it holds nothing else.</summary>
    public readonly List<Battler> yellow = [];
    public bool spawned;

    public void Arm(List<Battler>? openingEnemies)
    {
        yellow.Clear();
        spawned = false;
        if (openingEnemies?.TrueForAll(unit => unit.id == YellowId) == true) yellow.AddRange(openingEnemies);
    }

    /// <summary>True when the wave has come and the battle goes on.</summary>
    public bool TrySpawn(BattleManager? manager)
    {
        if (spawned || yellow.Count == 0 || manager == null || BattleRules.PvpMode || BattleManager.ViewerMode || BattleManager.ServerDrivenMode) return false;
        if (yellow.Exists(hippo => !hippo.Exists() || hippo.enemyHp > 0)) return false;
        if (manager.battlers.Exists(unit => unit.battlerTeam == BattlerTeam.Enemy && unit.GetHp() > 0)) return false;
        if (!manager.battlers.Exists(unit => unit.battlerTeam == BattlerTeam.Player && unit.GetHp() > 0)) return false;
        if (manager.battlerParent.Find("EnemyGroup") is not { } group || !DataUtil.TryGetEnemyConfig(PinkId, out _)) return false;

        spawned = true;
        foreach (var hippo in yellow)
        {
            var pink = BattleManager.MakeEnemy(PinkId);
            pink.Entity.LocalPosition = hippo.Entity.LocalPosition;
            pink.battleSeq = manager.battlers.Count + 100;
            group.Add(pink.Entity);
            manager.HandleSummon(pink);
        }
        Log.Info($"[DOVRIN_HIPPO_RAGE] Yellow formation defeated; pink rage formation spawned before settlement: {yellow.Count}");
        return true;
    }
}
