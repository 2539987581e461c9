namespace Vantor;

/// <summary>Penalties of a lost event. There are none.</summary>
public static class WorldBossFailureEffects
{
    /// <param name="type">3 would forbid teleporting.</param>
    public static bool Active(int type) => false;
    public static int Defense(int amount, Battler? actor) => amount;
    public static int Damage(int amount, Battler? actor, DamageType type) => amount;
    public static int BattleIncome(int amount) => amount;
    /// <summary>Of inns, refills and repairs.</summary>
    public static int NpcServicePrice(int price) => price;
}
