namespace VantorNet.WorldBoss;

/// <summary>The skin of one cannon.</summary>
public static class WorldBossRewards
{
    [NotBuilt] public static float CriticalBonus(BattleCommand? command) => 0;
    [NotBuilt] public static Entity? HitEffect(BattleCommand command, Entity? current) => current;
}
