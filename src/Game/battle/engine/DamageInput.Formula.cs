/*
 * Turns the attack, defence, hit and miss values gathered by the constructor into the final damage
 * of a hit. The running value lives in the field damage, which CalcDamage and its helpers read and
 * overwrite: first defence, accuracy, spread and critical strike, then guard, armour and shield,
 * then buffs, resistance and affixes. CalcDamage therefore runs after TakeDefense and TakeAttack,
 * and needs a command in bc. A hit whose damage is already known goes through CalcDamageForType
 * alone.
 */
namespace Vantor;

/// <summary>The formula of damage. Each step works on what the one before has left, so their order matters.</summary>
public sealed partial class DamageInput
{
    public void CalcDamage()
    {
        // A decisive strike arrives here with def 0 and is lifted to 1.
        def = Math.Max(1, def);
        damage = atk - DefenseTakesOff();
        // Each point of hit above miss adds 2 percent, each point below takes 2 percent off; a gap
        // of 38 points reaches the limits.
        if (damage > 0) damage = (int)(Math.Clamp(1 + 0.02f * (hit - miss), 0.24f, 1.76f) * damage);
        // The cast drops fractions, so a damage of 1 with a roll of 0.9 becomes 0 and can no
        // longer be critical.
        if (damage > 0) damage = (int)(Dice.Range(0.8f, 1.2f) * damage);
        if (damage > 0 && atker != null && IsCritical(atker)) StrikeCritically(atker);

        if (damage > 0 && defer.GetBuffNum(BuffID.fangyu) != null) damage = (int)(damage * 0.5f);
        if (damage > 0) damage = (int)(damage * TankArmor());
        // The shield is measured against what guard and armour leave: 100 halved by fangyu does
        // not break a shield of 60.
        if (damage > 0) HitShield(defer.GetShield());

        // From here the steps run without a check for damage above 0, so a negative value can be
        // passed in until the floor of 0 further down.
        damage = BuffUtil.damageResist(damage, atker, defer);
        damage = BuffUtil.damageGoldLegendFix(damage, atker, defer);
        damage = BuffUtil.damageFixByGameDifficulty(damage, atker, defer);
        damage = BuffUtil.ciguanhua3(damage, atker, defer);
        damage = BuffUtil.bahuajia(damage, defer);
        CalcDamageForType();
        damage = WorldBossFailureEffects.Damage(damage, atker, type);

        Affix(BuffID.affix_yuqiang, BuffUtil.affix_yuqiang(damage, atker, defer));
        Affix(BuffID.affix_xiangong, BuffUtil.affix_xiangong(damage, atker, defer));
        // -1 means no fixed damage, while 0 is a real one.
        if (fixedDamage < 0)
        {
            Affix(BuffID.affix_poshi, BuffUtil.affix_poshi(damage, atker, defer));
            Affix(BuffID.affix_xinyan, BuffUtil.affix_xinyan(damage, atker, defer));
        }
        if (bc!.originType == BattleCommanType.TankAmmo && BattleTuning.IsPoyingAmmo(bc.originId))
            Affix(BuffID.affix_poying, BuffUtil.affix_poying(damage, atker, defer));
        Affix(BuffID.affix_saoshe, BuffUtil.affix_saoshe(damage, bc, atker, defer));
        damage = BuffUtil.jiang(damage, atker);
        damage = BuffUtil.liudan(damage, bc);
        damage = BuffUtil.damageFix(damage, bc);
        damage = BuffUtil.sleep(damage, defer);
        damage = BuffUtil.banshouluanwu(damage, defer, atker);
        if (isBaoji)
        {
            Affix(BuffID.affix_zhennv, BuffUtil.affix_zhennv(damage, atker, defer, bc));
            BuffUtil.affix_jichou2(defer);
            BuffUtil.legend_jichou2(defer);
            BuffUtil.jiakechong(defer);
        }
        BuffUtil.shaqiBlade(atker, defer);
        BuffUtil.affix_fanji(atker, defer);

        damage = TankChargeAffixes.AmmoDamage(damage, bc);
        // A fixed damage replaces all that was computed, even the 0 left by a breaking shield;
        // only the two steps after it can still change it.
        damage = fixedDamage >= 0 ? fixedDamage : Math.Max(0, damage);
        damage = BuffUtil.affixProc(damage, atker, defer, this);
        damage = WorldBossVehicleSkins.ApplyDesertDamage(damage, atker, type);
    }

    /// <summary>The new damage, and the affix' name over the attacker when it has changed something.</summary>
    void Affix(string id, int changed) => damage = BattleCombatText.Changed(atker, id, damage, changed);

    /// <summary>
    /// Half of def, rounded down but at least 1: 7 takes off 3, and 1 takes off 1.
    /// </summary>
    int DefenseTakesOff()
    {
        bool ignored = forcePartBreak && WorldBossVehicleSkins.TraitChance(bc, "crimson") > 0 || WorldBossBreakBenefits.IgnoresDefense(bc, defer);
        return ignored ? 0 : Math.Max(1, def / 2);
    }

    bool IsCritical(Battler attacker)
    {
        float rate = attacker.GetBaojiRateForCommand(bc) + EquipmentDevourCombat.Crit(attacker, defer, bc);
        bool certain = WorldBossBreakBenefits.GuaranteedCritical(bc, defer);
        // Without any chance the answer is no before MUST_BAOJI is looked at.
        if (rate <= 0 && !certain) return false;
        float roll = Dice.Next();
        return certain || GameSetting.MUST_BAOJI || roll < rate;
    }

    void StrikeCritically(Battler attacker)
    {
        isBaoji = true;
        float bonus = WorldBossVehicleSkins.CriticalDamageBonus(bc);
        if (bonus > 0) BattleCombatText.TriggerVehicleSkin(attacker, BattleCombatText.HuProc);
        // plain keeps the ordinary critical damage, so that a later rise can be told apart: 100
        // with a rate of 1.5 gives 150, and anything above that is super critical.
        int plain = damage = MathUtil.RoundInt((bonus + attacker.GetBaoshangRate()) * damage);
        Affix(BuffID.affix_chaohui, BuffUtil.affix_chaohui(damage, attacker));
        WorldBossVehicleSkins.ApplySuperCritical(this);
        if (fixedDamage >= 0 || damage <= plain) return;
        isSuperCritical = true;
        BattleCombatText.SuperCritical(attacker);
    }

    /// <summary>Little of a hit gets into a tank.</summary>
    float TankArmor() =>
        defer.UsesActorBattleRules ? defer.tankStat != null ? BattleTuning.PlayerTankDamageScale : 1
        : defer is { battlerTeam: BattlerTeam.Enemy, enemyConfig.battlerType: BattlerType.Tank } ? BattleTuning.EnemyTankDamageScale : 1;

    /// <summary>A shield stops one strong hit whole, and breaks; of weaker ones it takes two fifths.</summary>
    void HitShield(int shield)
    {
        if (shield < 1) return;
        // Equality does not break it: against a shield of 100, a hit of 100 becomes 60, and one of
        // 101 becomes 0 and breaks the shield.
        if (damage <= shield) { damage = (int)(damage * 0.6f); return; }
        damage = 0;
        isShieldBroken = true;
        defer.OnShieldBroken();
    }

    /// <summary>Resistances.</summary>
    public void CalcDamageForType()
    {
        if (type == DamageType.Heal || damage < 1) return;
        // The two reductions multiply: a resistance of 128 alone leaves three quarters, 512 leaves
        // nothing.
        damage = (int)((1 - defer.GetRes(type) / 512f) * (1 - EquipmentDevourCombat.Resistance(defer, type)) * damage);
    }
}
