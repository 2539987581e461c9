/*
 * Computes how buffs and affixes of attacker and target change one hit. Most rules take a number,
 * test who holds which buff, and return the number changed or as it came; the caller feeds the
 * result into the next rule. Fractions are cut off at each step, so changing the order can change
 * the outcome. Several rules also have effects: they spend a buff, add one, call a unit or queue a
 * shot, so asking them twice for one hit is not harmless. BattleRules.LocalArena switches many
 * side checks, because there members can stand on both sides.
 */
namespace Vantor;

/// <summary>Rules of a hit. Damage passes them in the order in which they stand here.</summary>
public static partial class BuffUtil
{
    // ---- Attack, defence and element ----
    /// <summary>Loose plates (松动).</summary>
    public static int ningsong(int def, Battler? atker, Battler defer) =>
        def >= 1 && BattleCombatText.Mechanical(defer) && Holds(defer, BuffID.ningsong) ? def * (100 - Math.Clamp(Strength(defer, BuffID.ningsong), 0, 100)) / 100 : def;
    /// <summary>
    /// Lets the attacker ignore part of the defence by chance: 30% plus 5% a star, so 45% with
    /// three stars. On success 40% remains, 100 becoming 40.
    /// </summary>
    public static int affix_wangqie(int def, Battler? atker, Battler defer)
    {
        // The roll stands last, so no die is cast when there is no defence or no affix.
        if (def < 1 || !Holds(atker, BuffID.affix_wangqie) || !Chance(0.3f + 0.05f * Strength(atker, BuffID.affix_wangqie))) return def;
        BattleCombatText.Trigger(atker, BuffID.affix_wangqie);
        return (int)(def * 0.4f);
    }
    /// <summary>
    /// Takes a tenth of the defence for each point of strength, at most half. With strength 3, 80
    /// becomes 80 * 70 / 100 = 56; multiplying before dividing keeps the whole-number result exact
    /// to the last step.
    /// </summary>
    public static int zhongGangdan(int def, Battler? atker, Battler defer) =>
        def >= 1 && Holds(defer, BuffID.zhongGangdan) ? def * (100 - 10 * Math.Clamp(Strength(defer, BuffID.zhongGangdan), 0, 5)) / 100 : def;
    /// <summary>
    /// Strength 1 gives nothing. From 2 on each point adds a fifth, so strength 5 doubles the
    /// defence.
    /// </summary>
    public static int madaifu2(int def, Battler defer) =>
        Strength(defer, BuffID.madaifu) is >= 2 and var strength ? (int)(def * (1 + 0.2f * strength)) : def;
    /// <summary>
    /// Only the item's attackProperty decides; the instance and the attacker are not read.
    /// </summary>
    public static DamageType GetDamageType(ItemData itemData, ItemInstance? itemInstance, Battler? atker) => DataUtil.GetDamageType(itemData.attackProperty);
    /// <summary>The fewer pieces of gear, the stronger.</summary>
    public static int zisekutou(int atk, Battler atker) =>
        atker.UsesActorBattleRules && Holds(atker, BuffID.zisekutou) ? (int)(atk * (1 + 0.05f * atker.actorStat!.equiped[3..].Count(item => item == null))) : atk;
    /// <summary>Dazzles the target.</summary>
    public static void dadengtoukui(Battler? atker, Battler? defer, BattleCommand bc)
    {
        // IsEnemyCreature is false for null, which is what allows the unchecked access to the
        // target in the next line.
        if (Holds(atker, BuffID.dadengtoukui) && bc.originDistanceType == WeaponDistanceType.NearDistance && IsEnemyCreature(defer))
            defer!.AddBuffWithIntensity(BuffID.hitDown, 2, 2);
    }

    // ---- Damage ----
    public static int affix_chaohui(int damage, Battler? atker)
    {
        // A missing attacker counts as one without stars.
        int stars = atker?.GetComputerAffixNumById(BuffID.affix_chaohui) ?? 0;
        // Three times in ten the damage is multiplied by a random factor between 1 and 1 + stars /
        // 3. With three stars, 100 ends between 100 and 200.
        return stars > 0 && Chance(0.3f) ? (int)(damage * Dice.Range(1f, 1 + stars / 3f)) : damage;
    }
    /// <summary>
    /// Ten percent less for each turn left, so five turns halve the damage and the protection fades
    /// as the buff runs out. A member in a tank gets nothing from it; members on foot and enemies
    /// do.
    /// </summary>
    public static int damageResist(int damage, Battler? atker, Battler defer) =>
        damage >= 1 && !(defer.UsesActorBattleRules && defer.tankStat != null) && defer.GetBuffNum(BuffID.damageResist) is { } resist
            ? (int)(damage * (1 - 0.1f * resist.turnLeft)) : damage;
    /// <summary>The rich take more.</summary>
    public static int damageGoldLegendFix(int damage, Battler? atker, Battler defer)
    {
        // Applies only to targets of the player's side, and not in the local arena.
        if (damage < 1 || BattleRules.LocalArena || defer.battlerTeam != BattlerTeam.Player) return damage;
        var save = SaveManager.GetSavePlayer()!;
        // Both divisions are between whole numbers, so only full thousands of legend and full
        // ten-thousands of gold count: 2500 and 35000 give 2 + 3 = 5, which is then scaled.
        float percent = BattleTuning.GoldDamageScale * (save.legend / 1000 + save.gold / 10000);
        // A cap of 0 or less means no cap.
        if (BattleTuning.GoldDamageCapPct > 0) percent = Math.Min(percent, BattleTuning.GoldDamageCapPct);
        return (int)(damage * (1 + percent * 0.01f));
    }
    /// <summary>
    /// Difficulty helps or hinders the player's side in both directions. On 3 its hits of 100
    /// become 50, and hits of 100 against it become 150.
    /// </summary>
    public static int damageFixByGameDifficulty(int damage, Battler? atker, Battler defer)
    {
        if (damage < 1 || BattleRules.LocalArena) return damage;
        int difficulty = SaveManager.GetSavePlayer()!.gameDifficulty;
        float factor = atker?.battlerTeam == BattlerTeam.Player ? difficulty switch { 0 => 1.2f, 2 => 0.8f, 3 => 0.5f, _ => 1 } : 1;
        // The target's side is looked at second and replaces the attacker's factor, so a hit
        // within the player's side goes by the damage-taken values. On a difficulty not listed the
        // earlier factor stays.
        if (defer.battlerTeam == BattlerTeam.Player) factor = difficulty switch { 0 => 0.8f, 2 => 1.2f, 3 => 1.5f, _ => factor };
        return (int)(damage * factor);
    }
    /// <summary>A plant with fewer than four tentacles bears more.</summary>
    public static int ciguanhua3(int damage, Battler? atker, Battler defer) =>
        damage >= 1 && Holds(defer, BuffID.ciguanhua) ? (int)(damage * (1 - 0.2f * (4 - Strength(defer, BuffID.ciguanhua)))) : damage;
    /// <summary>
    /// A fifth less, for members outside a tank only.
    /// </summary>
    public static int bahuajia(int damage, Battler defer) => OnFoot(defer) && Holds(defer, BuffID.bahuajia) ? (int)(damage * 0.8f) : damage;
    /// <summary>
    /// Thirty percent more against enemy creatures; 100 becomes 130.
    /// </summary>
    public static int affix_yuqiang(int damage, Battler? atker, Battler defer) =>
        damage >= 1 && Holds(atker, BuffID.affix_yuqiang) && IsEnemyCreature(defer) ? (int)(damage * 1.3f) : damage;
    /// <summary>The first strike of a round; being hit loses it too.</summary>
    public static int affix_xiangong(int damage, Battler? atker, Battler defer)
    {
        // A hit without damage spends the buff of neither side.
        if (damage < 1) return damage;
        if (Holds(atker, BuffID.affix_xiangong))
        {
            // Strength is a percentage here and must be read before the buff is removed below.
            damage = (int)(damage * (1 + Strength(atker, BuffID.affix_xiangong) / 100f));
            atker!.RemoveBuff(BuffID.affix_xiangong);
        }
        // The target loses its own first strike whether or not the attacker had one.
        defer.RemoveBuff(BuffID.affix_xiangong);
        return damage;
    }
    /// <summary>
    /// Each star adds 15% while the target has more than half its HP, and 10% at half or below.
    /// With two stars against a target at 60 of 100 HP, 100 becomes 130.
    /// </summary>
    public static int affix_poshi(int damage, Battler? atker, Battler defer)
    {
        if (damage < 1 || !Holds(atker, BuffID.affix_poshi)) return damage;
        int hp = defer.GetBattleHp(out int max);
        if (max <= 0) return damage;
        // 2L makes the comparison run in long, so that doubling a large HP value does not
        // overflow.
        int percentPerStar = max < 2L * hp ? 15 : 10;
        return Capped((long)damage * (Strength(atker, BuffID.affix_poshi) * percentPerStar + 100) / 100);
    }
    /// <summary>Grows with each whole tenth of HP that the target has lost.</summary>
    public static int affix_xinyan(int damage, Battler? atker, Battler defer)
    {
        if (damage < 1 || !Holds(atker, BuffID.affix_xinyan)) return damage;
        int hp = defer.GetBattleHp(out int max);
        if (max <= 0 || hp >= max) return damage;
        // HP below zero counts as zero, which limits this to ten tenths. At 30 of 100 HP it gives
        // 70 * 10 / 100 = 7; with two stars the factor is (7 * 2 * 25 + 1000) / 1000 = 1.35, that
        // is 2.5% per tenth and star.
        long tenths = (max - Math.Max(0L, hp)) * 10 / max;
        return Capped(damage * (tenths * Strength(atker, BuffID.affix_xinyan) * 25 + 1000) / 1000);
    }
    public static int affix_poying(int damage, Battler? atker, Battler defer)
    {
        if (damage < 1 || !BattleTuning.PoyingEnabled || !Holds(atker, BuffID.affix_poying)) return damage;
        // Stars beyond ten add nothing.
        double stars = Math.Clamp(Strength(atker, BuffID.affix_poying), 0, 10);
        // Computed in double and limited before the cast, since the tuned factors may carry the
        // product past the range of int.
        return (int)Math.Min(int.MaxValue, (BattleTuning.PoyingStarCoef * stars + 1) * BattleTuning.PoyingBaseMul * damage);
    }
    /// <summary>Each hit of a second weapon makes the next one stronger.</summary>
    public static int affix_saoshe(int damage, BattleCommand bc, Battler? atker, Battler defer)
    {
        // Only weapons of the type TankSecond build up and use this bonus.
        if (damage < 1 || atker == null || bc.itemInstance?.itemType != ItemType.TankSecond) return damage;
        int stars = atker.GetComputerAffixNumById(BuffID.affix_saoshe);
        if (stars <= 0) return damage;
        // The stars come from the tank's computers, while the bonus collects in a buff of the same
        // id. The strength is read after this addition, each point counting one percent.
        atker.AddBuffWithIntensity(BuffID.affix_saoshe, 1, stars);
        return (int)(damage * (1 + Strength(atker, BuffID.affix_saoshe) / 100f));
    }
    public static int jiang(int damage, Battler? atker)
    {
        if (damage < 1 || atker is not { UsesActorBattleRules: true } || !Holds(atker, BuffID.jiang)) return damage;
        // The buff's strength serves as the skill level at which the percentage is looked up, so
        // it has to be read before the buff goes. Without a skill definition the percentage is 0,
        // yet the buff is still spent.
        int percent = NumberOf("soldier_0002", Strength(atker, BuffID.jiang));
        atker.RemoveBuff(BuffID.jiang);
        return (int)(damage * (1 + percent / 100f));
    }
    /// <summary>Grenades (榴弹) share their damage among the targets.</summary>
    public static int liudan(int damage, BattleCommand bc) =>
        bc.itemInstance?.id != "am_0003" ? damage : bc.targets is { Count: > 0 } targets ? damage / targets.Count : 0;
    /// <summary>
    /// A command without item data leaves the damage as it is.
    /// </summary>
    public static int damageFix(int damage, BattleCommand bc) => DataOf(bc) is { } data ? (int)(damage * data.damageFixRate) : damage;
    /// <summary>Wakes the target, and doubles the damage.</summary>
    public static int sleep(int damage, Battler defer)
    {
        if (damage < 1 || !Holds(defer, BuffID.sleep)) return damage;
        // Damage below 1 has already returned, so only a hit that hurts wakes the target.
        defer.AddBuffWithIntensity(BuffID.beituxi, 1, 1);
        defer.RemoveBuff(BuffID.sleep);
        return damage * 2;
    }
    public static int banshouluanwu(int damage, Battler? defer, Battler? atker)
    {
        // Strength is a whole factor in this rule, not a percentage: 3 triples the damage.
        if (damage < 1 || atker == null || defer == null || !Holds(atker, BuffID.bashouluanwu)) return damage;
        bool machine = defer.enemyConfig?.battlerType is BattlerType.Mechanical or BattlerType.Tank;
        // In the local arena a target on the other side counts if it is a machine or sits in a
        // tank. Elsewhere it must be a machine among the enemies.
        bool applies = BattleRules.LocalArena
            ? atker.battlerTeam != defer.battlerTeam && (machine || defer.tankStat != null)
            : machine && defer.battlerTeam == BattlerTeam.Enemy;
        return applies ? damage * Strength(atker, BuffID.bashouluanwu) : damage;
    }
    /// <summary>
    /// Adds a fixed amount instead of multiplying, and has no lower limit on the damage, so it can
    /// also raise a hit that earlier rules brought to 0.
    /// </summary>
    public static int affix_zhennv(int damage, Battler? atker, Battler defer, BattleCommand bc)
    {
        if (!Holds(atker, BuffID.affix_zhennv) || DataOf(bc) is not { } data) return damage;
        if (defer.battlerTeam != BattlerTeam.Enemy && !(BattleRules.LocalArena && defer.battlerTeam != atker!.battlerTeam)) return damage;
        if (!Chance(0.3f + 0.05f * Strength(atker, BuffID.affix_zhennv))) return damage;
        // The extra is a tenth of the target's full HP, at most twice the value in the item data:
        // with 5000 HP and a value of 150 it is min(500, 300) = 300.
        return damage + Math.Min((int)(defer.GetHpMax() * 0.1f), 2 * data.value);
    }

    // ---- What a hit brings about besides ----
    public static void affix_jichou2(Battler defer)
    {
        // The stars are read from the computers, then handed to a buff of the same id on the unit
        // that was hit.
        int stars = defer.GetComputerAffixNumById(BuffID.affix_jichou);
        if (stars <= 0) return;
        defer.AddBuffSimple(BuffID.affix_jichou, stars);
        BattleCombatText.Trigger(defer, BuffID.affix_jichou);
    }
    public static void legend_jichou2(Battler defer)
    {
        // The legend affix itself is no buff; it permits this one, which uses the same id.
        if (defer.battlerTeam == BattlerTeam.Enemy && defer.legendAffixId == BuffID.legend_jichou) defer.AddBuffWithIntensity(BuffID.legend_jichou, 1, 1);
    }
    /// <summary>
    /// Lengthens a buff that is already there and does not create one.
    /// </summary>
    public static void jiakechong(Battler defer) { if (defer.GetBuffNum(BuffID.jiakechong) is { } shell) shell.turnLeft++; }
    public static void shaqiBlade(Battler? atker, Battler? defer)
    {
        // Only enemy creatures bleed from this; a missing target fails the same test.
        if (Holds(atker, BuffID.shaqiBlade) && IsEnemyCreature(defer)) defer!.AddBuffSimple(BuffID.liuxue, 1);
    }

    /// <summary>The unit shoots back, once until the next of the party has acted.</summary>
    public static void affix_fanji(Battler? atker, Battler? defer)
    {
        if (atker == null || defer == null) return;
        // In the arena only a unit with member rules answers, and only the other side. The braces
        // around the inner condition tie the following else to the arena check.
        if (BattleRules.LocalArena) { if (!defer.UsesActorBattleRules || defer.battlerTeam == atker.battlerTeam) return; }
        else if (defer.battlerTeam == BattlerTeam.Enemy && atker.battlerTeam != BattlerTeam.Enemy) return;
        // The flag is tested here but set in ShootOutOfTurn after a successful roll, so a failed
        // roll leaves the unit free to try again at the next hit.
        if (!Holds(defer, BuffID.fanjiFlag)) ShootOutOfTurn(defer, BuffID.affix_fanji, BuffID.fanjiFlag, atker);
    }

    // ---- At present nobody asks these; the doubled elements are fire, ice, electricity, sound, gas and laser ----
    public static int affix_relie(int damage, Battler? atker, DamageType damageType, DamageType damageTypeOrigin) => OfElement(BuffID.affix_relie, DamageType.Fire, damage, atker, damageType, damageTypeOrigin);
    public static int affix_linlie(int damage, Battler? atker, DamageType damageType, DamageType damageTypeOrigin) => OfElement(BuffID.affix_linlie, DamageType.Ice, damage, atker, damageType, damageTypeOrigin);
    public static int affix_pili(int damage, Battler? atker, DamageType damageType, DamageType damageTypeOrigin) => OfElement(BuffID.affix_pili, DamageType.Electricity, damage, atker, damageType, damageTypeOrigin);
    public static int affix_zhener(int damage, Battler? atker, DamageType damageType, DamageType damageTypeOrigin) => OfElement(BuffID.affix_zhener, DamageType.Sound, damage, atker, damageType, damageTypeOrigin);
    public static int affix_duwang(int damage, Battler? atker, DamageType damageType, DamageType damageTypeOrigin) => OfElement(BuffID.affix_duwang, DamageType.Gas, damage, atker, damageType, damageTypeOrigin);
    public static int affix_jilie(int damage, Battler? atker, DamageType damageType, DamageType damageTypeOrigin) => OfElement(BuffID.affix_jilie, DamageType.Laser, damage, atker, damageType, damageTypeOrigin);
    /// <summary>
    /// The type must match both before and after any change to it; a hit turned into the element on
    /// its way gets no bonus. Otherwise 100 becomes 150.
    /// </summary>
    static int OfElement(string id, DamageType element, int damage, Battler? atker, DamageType type, DamageType origin) =>
        damage >= 1 && Holds(atker, id) && type == element && origin == element ? (int)(damage * 1.5f) : damage;

    /// <summary>
    /// Returns an amount to add, 0 for units without the affix, and not a factor.
    /// </summary>
    public static float affix_shuangdan(Battler battler) => Holds(battler, BuffID.affix_shuangdan) ? -0.25f : 0;
    public static int chongzhuang(int damage, Battler? atker, Battler defer)
    {
        // The arena goes by opposite sides; elsewhere only an enemy striking the player's side
        // counts.
        bool against = BattleRules.LocalArena
            ? defer.UsesActorBattleRules && atker != null && atker.battlerTeam != defer.battlerTeam
            : atker?.battlerTeam == BattlerTeam.Enemy && defer.battlerTeam == BattlerTeam.Player;
        // The drawback shows only once SP is exactly 0: then 40 becomes 80.
        return damage >= 1 && against && Holds(defer, BuffID.chongzhuang) && defer.GetSp() == 0 ? damage * 2 : damage;
    }
    public static void bianxingchong(DamageInput damageInput, Battler? atker, Battler defer)
    {
        // Fire brings out no further unit, nor does a hit without damage or one that does not come
        // from the player's side.
        if (defer.battlerTeam != BattlerTeam.Enemy || atker?.battlerTeam != BattlerTeam.Player || damageInput.damage < 1 || damageInput.type == DamageType.Fire) return;
        // When no hidden fallen unit is left, nothing is called.
        if (BattleManager.instance.GetHiddenFallen() is { } next) BattleManager.instance.HandleSummon(next);
    }

    // ---- Asked by others ----
    /// <summary>The chance that acid stays on the unit.</summary>
    public static float kangsuanmianju(Battler defer, float zhongsuanRate) => OnFoot(defer) && Holds(defer, BuffID.kangsuanmianju) ? zhongsuanRate - 0.2f : zhongsuanRate;
    /// <summary>The decisive strike (终战).</summary>
    public static bool rollZhongzhan(Battler? atker)
    {
        // A tuned rate of 0 or less switches the strike off for everyone.
        if (BattleTuning.ZhongzhanProcRate <= 0 || !Holds(atker, BuffID.affix_zhongzhan) || !Chance(BattleTuning.ZhongzhanProcRate)) return false;
        BattleCombatText.Trigger(atker, BuffID.affix_zhongzhan);
        return true;
    }

    // ---- Shots out of turn ----
    /// <summary>By chance, the unit's first working weapon fires next. The flag keeps it to one such shot, and is set even when no weapon works.</summary>
    /// <param name="affixId">Of the tank's computers.</param>
    static void ShootOutOfTurn(Battler unit, string affixId, string flagId, Battler target)
    {
        // Without a tank there are no computers to ask, so units on foot end here with 0 stars.
        int stars = unit.tankStat == null ? 0 : unit.GetComputerAffixNumById(affixId);
        // Five stars give 0.2 + 0.15, a chance of 35%.
        if (stars == 0 || !Chance(0.2f + 0.03f * stars)) return;
        unit.AddBuff(flagId, 1, 1);
        if (unit.tankStat!.GetFirstTankWeaponItemInstance() is not (item: { } weapon, index: var hole)) return;
        // The shot is marked as not set by the player. affix_xietong ignores such commands, which
        // keeps one supporting shot from calling for further ones.
        var shot = BattleCommand.NewForTankWeapon(unit, weapon, hole);
        (shot.procAffixId, shot.isPlayerSet) = (affixId, false);
        if (!shot.CheckCanUse(false)) return;
        // Targets arrive through the callback, so the shot is queued only there, once it has them.
        // The unit that prompted the shot is passed along to the choice.
        ActionUtil.GetRandomTargetsForBC(shot, targets =>
        {
            shot.targets = targets;
            BattleManager.instance.OnAddBattleCommandToFirst(unit, shot);
        }, target);
    }

    static bool Chance(float rate) => Dice.Next() < rate;
    /// <summary>
    /// Limits a long product to the largest int, as a plain cast could wrap round to a negative
    /// number. There is no lower limit.
    /// </summary>
    static int Capped(long damage) => (int)Math.Min(int.MaxValue, damage);
    /// <summary>
    /// False for enemies under their own rules, even though they have no tank either.
    /// </summary>
    static bool OnFoot(Battler unit) => unit is { UsesActorBattleRules: true, tankStat: null };
    static bool IsEnemyCreature(Battler? unit) => unit is { battlerTeam: BattlerTeam.Enemy, enemyConfig.battlerType: BattlerType.Creature };
    /// <summary>The first number of a skill at that level; 0 without a definition.</summary>
    static int NumberOf(string skillId, int level) => DataUtil.TryGetSkillConfig(skillId, out var config) ? config.Get<I_Number>()?.GetNumber(level).FirstOrDefault() ?? 0 : 0;
}
