/*
 * Works out what skins do in a battle. Three traits go through TraitChance, which gives a
 * percentage only if the command's user has a skin of that family and Selected accepts the
 * command: RollDecisive and ApplySuperCritical roll against it, while CriticalDamageBonus returns
 * it as a fraction. The desert trait needs no roll; ApplyDesertDamage adds up the carriers that
 * DesertCarriers finds on the attacker's team.
 */
namespace VantorNet.WorldBoss;

/// <summary>What a skin does in a battle.</summary>
public static partial class WorldBossVehicleSkins
{
    /// <summary>
    /// The index is the number of stars, with 0 for none. ElementAtOrDefault makes any star count
    /// outside the table worth 0 instead of throwing.
    /// </summary>
    static readonly int[] TraitPercents = [0, 8, 10, 14, 20, 28, 38, 50], DesertPercents = [0, 2, 4, 6, 8, 10, 12, 20];

    public static int TraitPercent(int star) => TraitPercents.ElementAtOrDefault(star);
    public static int DesertDamagePercent(int star) => DesertPercents.ElementAtOrDefault(star);

    /// <summary>In percent; 0 without a skin of this family.</summary>
    public static int TraitChance(BattleCommand? command, string family) =>
        command != null && For(command.user) is { } skin && skin.family == family && Selected(command) ? TraitPercent(skin.star) : 0;

    /// <summary>The decisive strike, by skin or affix.</summary>
    public static bool RollDecisive(BattleCommand? command)
    {
        if (command == null) return false;
        int percent = TraitChance(command, "crimson");
        // Without the skin the affix rolls by itself. With it, one roll covers both, so the affix
        // does not get a second chance.
        if (percent == 0) return BuffUtil.rollZhongzhan(command.user);
        float affix = command.user.GetBuffNum(BuffID.affix_zhongzhan) != null ? BattleTuning.ZhongzhanProcRate : 0;
        // Chances are added, not rolled in turn: at 3 stars the limit is 0.14, plus
        // ZhongzhanProcRate if the user has the affix.
        if (Dice.Next() >= percent / 100f + affix) return false;
        BattleCombatText.TriggerVehicleSkin(command.user, BattleCombatText.CrimsonProc);
        return true;
    }

    /// <summary>Adds to what a critical hit multiplies the damage with.</summary>
    public static float CriticalDamageBonus(BattleCommand? command) => TraitChance(command, "no6") / 100f;

    /// <summary>May double a critical hit.</summary>
    public static void ApplySuperCritical(DamageInput? hit)
    {
        // The pattern also turns away null. Checking isSuperCritical keeps a hit from being
        // doubled twice, and a fixedDamage of 0 or more rules the hit out.
        if (hit is not { isBaoji: true, isSuperCritical: false, damage: > 0, fixedDamage: < 0 }) return;
        int percent = TraitChance(hit.bc, "thunder");
        if (percent == 0 || Dice.Next() >= percent / 100f) return;
        // 2L makes the product a long, so 1,500,000,000 becomes 3,000,000,000 and is then capped
        // at int.MaxValue instead of overflowing.
        hit.damage = (int)Math.Min(int.MaxValue, hit.damage * 2L);
        hit.isSuperCritical = true;
        BattleCombatText.TriggerVehicleSkin(hit.atker, BattleCombatText.ThunderProc);
    }

    /// <summary>Each living tank with this skin helps its whole team.</summary>
    public static int ApplyDesertDamage(int damage, Battler? attacker, DamageType damageType)
    {
        if (damage <= 0 || damageType == DamageType.Heal || attacker == null || BattleManager.instance is not { } battle) return damage;
        // The attacker need not wear the skin: two carriers with 7 stars on the team give 20 + 20
        // = 40 percent, and 1000 damage becomes 1400. Fractions are cut off.
        int percent = DesertCarriers(battle).Where(carrier => carrier.Unit.battlerTeam == attacker.battlerTeam).Sum(carrier => DesertDamagePercent(carrier.Skin.star));
        return (int)Math.Min(int.MaxValue, damage * (100L + percent) / 100);
    }

    public static void ShowDesertRoundTrait(BattleManager battle)
    {
        // Carriers of both teams show their text, without regard to who attacks.
        foreach (var (unit, _) in DesertCarriers(battle)) BattleCombatText.Trigger(unit, BattleCombatText.DesertWarProc);
    }

    /// <summary>Each tank counts once, even when two units stand for it.</summary>
    static IEnumerable<(Battler Unit, WbVehicleSkin Skin)> DesertCarriers(BattleManager battle) =>
        battle.battlers.Where(unit => unit.tankStat?.dipanId == "tank_smzz" && unit.GetHp() > 0).Select(unit => (Unit: unit, Skin: For(unit)!))
            .Where(carrier => carrier.Skin is { family: "desert", star: >= 1 and <= MostStars })
            .DistinctBy(carrier => (carrier.Unit.battlerTeam, carrier.Skin.ownerAccountId, carrier.Unit.tankStat!.id));
}
