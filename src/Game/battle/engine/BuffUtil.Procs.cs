/*
 * Rolls once for each row of AffixProc.All that the attacker holds as a buff, then multiplies the
 * damage or, on some failures, turns it into healing for the target. The result of one row is the
 * input of the next, so several affixes compound.
 */
namespace Vantor;

/// <summary>Affixes that strike by chance, after all other rules of a hit.</summary>
public static partial class BuffUtil
{
    /// <param name="di2">The hit being computed.</param>
    public static int affixProc(int damage, Battler? atker, Battler? defer, DamageInput? di2)
    {
        if (damage < 1 || atker == null) return damage;
        foreach (var row in AffixProc.All)
        {
            // The buff's intensity is the number of stars from which RateOf gets the chance.
            if (atker.GetBuffNum(row.id) is not { } affix) continue;
            int stars = affix.intensity;
            float rate = AffixProc.RateOf(row, stars);
            if (Dice.Next() < rate)
            {
                if (row.procDamageMult > 0) damage = Multiplied(row.procDamageMult);
                Log.Info($"[AffixProc] {row.id} 触发（善）：率 {rate:0.###}、星数 {stars}、伤害 → {damage}");
            }
            else if (row.failHealTargetPct > 0)
            {
                // Taken from the damage before it is set to 0 below: 200 at a share of 0.5 leaves
                // 100 to heal. It is only noted in the hit, not applied here.
                int heal = (int)(damage * row.failHealTargetPct);
                if (di2 != null) di2.healTargetPending += heal;
                Log.Info($"[AffixProc] {row.id} 未触发（恶）：率 {rate:0.###}、星数 {stars}、伤害归零、给 {defer?.GetBattlerName() ?? "?"} 回复 {heal}");
                damage = 0;
                BattleCombatText.Trigger(atker, row.id);
            }
            else if (row.failDamageMult >= 0) damage = Multiplied(row.failDamageMult);

            int Multiplied(float factor)
            {
                // A factor of 1 changes nothing and so announces nothing.
                if (factor == 1) return damage;
                BattleCombatText.Trigger(atker, row.id);
                return (int)(damage * factor);
            }
        }
        return damage;
    }
}
