/*
 * Answers what the unit's numbers are at this moment and applies damage to them. Nearly every
 * getter first splits on UsesActorBattleRules: a unit without it reads enemyConfig and its own
 * fields, a member reads tankStat when driving and actorStat on foot, and BuffUtil then adds the
 * effects of buffs and affixes. TakeDamage lowers HP, or sends the damage through
 * TakeDamageInTank, where SP comes first and part of the excess reaches the driver. Broken silver
 * armour stays in its slot, and brokenSilverArmor makes defence, speed and shield leave it out.
 */
namespace Vantor;

/// <summary>The values of an enemy that grow.</summary>
public enum PropertyType { HP, ATK, DEF }

/// <summary>The unit's numbers, and the one way in which it loses HP.</summary>
public sealed partial class Battler
{
    const string SilverArmor = "ec_0006", BrokenShield = "ec_5000";
    /// <summary>The slot of a shield or a body armour.</summary>
    const int ShieldSlot = 4, NoSlot = -1;

    // ---- HP, and the SP of a tank ----
    public int GetHp() => actorStat?.hp ?? enemyHp;
    public int GetSp() => tankStat?.sp ?? 0;
    public int GetHpMax() => actorStat?.GetHpMax() ?? GetEnemyHpMax();
    public int GetBattleHp(out int maxHp)
    {
        if (!UsesActorBattleRules) { maxHp = enemyHpMax; return enemyHp; }
        maxHp = actorStat!.GetHpMax();
        return actorStat.hp;
    }
    /// <summary>
    /// The cast keeps the fraction: 30 of 120 gives 0.25, where whole numbers would give 0.
    /// </summary>
    public float GetHpRate() => GetBattleHp(out int max) / (float)max;
    /// <summary>The share of its HP that a member has lost since the battle began.</summary>
    public float GetHpLoseRateForThisBattle() => UsesActorBattleRules && actorStat!.hp < playerStartHp ? (playerStartHp - actorStat.hp) / (float)actorStat.GetHpMax() : 0;

    // What players in one battle tell each other: the SP of whoever drives, else the HP.
    public int GetExternalHp() => battlerTeam == BattlerTeam.Enemy && !UsesActorBattleRules ? enemyHp : tankStat?.sp ?? actorStat?.hp ?? 0;
    /// <summary>
    /// The counterpart of GetExternalHp: the number is SP for a driver and HP for others, so both
    /// ends must agree on who is in a tank. While a remnant's shield holds, a lower value is
    /// ignored and a higher one is taken: at 500 HP, 400 changes nothing and 600 is set.
    /// </summary>
    public void SetExternalHp(int hp)
    {
        if (UsesActorBattleRules)
        {
            if (tankStat != null) tankStat.sp = Math.Max(0, hp);
            else if (actorStat != null) actorStat.hp = Math.Max(0, hp);
        }
        else if (hp >= enemyHp || !HasRemnantShield) enemyHp = hp;
    }

    bool HasRemnantShield => Get<WorldBossRemnant>()?.Shield > 0;

    /// <summary>Gives what is left (SP in a tank) and the damage that went through the tank.</summary>
    public (int value, int overflow) TakeDamage(int damage, Battler? atker)
    {
        // A fixed world boss loses nothing here and the attacker gets no credit for the damage.
        // The remnant's shield stops only damage above 0.
        if (WorldBossBattle.IsFixed(this) || damage > 0 && HasRemnantShield) return (enemyHp, 0);
        // Credits the full hit, also the part beyond what the target had left: 50 damage against
        // 10 HP counts as 50.
        if (atker != null) atker.causeDamageThisBigTurn += damage;
        if (tankStat != null && actorStat != null) return TakeDamageInTank(damage, tankStat, actorStat);

        // From here on the damage goes straight to HP. A member stops at 0, while an enemy can go
        // below: 50 damage at 30 HP leaves it at -20.
        hpLoseThisBigTurn = damage;
        if (actorStat == null) return (enemyHp -= damage, 0);
        return (actorStat.hp = Math.Max(0, actorStat.hp - damage), 0);
    }

    (int sp, int overflow) TakeDamageInTank(int damage, TankStat tank, ActorStat driver)
    {
        // Has to be worked out before SP is lowered. With 100 SP, 130 damage leaves 30 over, and
        // 60 damage gives -40, meaning that the tank took it all.
        int overflow = damage - tank.sp;
        // The whole hit is added once more, so the driver can be hurt while the tank still has SP:
        // 60 damage against 100 SP gives -40 + 60 = 20, with 40 SP left.
        if (GetBuffNum(BuffID.chongzhuang) != null) overflow += damage;
        tank.sp = Math.Max(0, tank.sp - damage);
        // Only this share reaches the driver, rounded down; a small excess can come to 0 and then
        // leaves the driver untouched.
        int through = overflow > 0 ? (int)(overflow * BattleTuning.OverflowToActorRate) : 0;
        if (through > 0)
        {
            driver.hp = Math.Max(0, driver.hp - through);
            hpLoseThisBigTurn = through;
        }
        // The overflow is returned before the rate is applied and may be negative, so it is not
        // the HP that the driver lost.
        return (tank.sp, overflow);
    }

    /// <summary>More acid (中酸) on the tank, else on the member.</summary>
    public void AddZhongsuan()
    {
        if (!UsesActorBattleRules) return;
        if (tankStat != null) tankStat.zhongsuan++;
        else actorStat!.zhongsuan++;
    }

    // ---- Defence, hitting, evading ----
    public int GetDef() =>
        !UsesActorBattleRules ? BuffUtil.legend_tiegu(this, (int)(enemyConfig!.def * GetEnmeyDataPower(PropertyType.DEF, legengdOnly: true)))
        : tankStat != null ? TankChargeAffixes.ChassisDefense(tankStat.GetDipanDef(), this)
        : actorStat!.GetDefExcludingSlot(BrokenSlot);
    public int GetHit() =>
        !UsesActorBattleRules ? enemyConfig!.hit
        : tankStat != null ? actorStat!.GetTankLevel() + tankStat.GetHit()
        : actorStat!.GetBattleLevel();
    /// <summary>
    /// Whole-number division drops the half: a tank level of 7 and a tank value of 4 give 5.
    /// </summary>
    public int GetMiss() =>
        !UsesActorBattleRules ? enemyConfig!.miss
        : tankStat != null ? (actorStat!.GetTankLevel() + tankStat.GetMiss()) / 2
        : actorStat!.GetBattleLevel() / 2;

    /// <summary>Resistance against an element; 512 stops it whole.</summary>
    public int GetRes(DamageType type)
    {
        if (!UsesActorBattleRules) return enemyConfig!.GetRes(type);
        // In a tank the member's own resistance does not count; the tank gives 256 or nothing.
        int own = tankStat == null ? actorStat!.GetRes(DataUtil.GetAttackTypeByDamageType(type)) : OriginalTankShield.Protects(tankStat, type) ? 256 : 0;
        return type == DamageType.Normal ? own : own + WorldBossActivityRewards.FishingResistanceBonus(this);
    }

    /// <summary>
    /// Worked out anew from the gear, so a speed read earlier is out of date once silver armour has
    /// broken.
    /// </summary>
    public void RefreshTurnSpeed() => speed = UsesActorBattleRules ? actorStat!.GetSpeedExcludingSlot(BrokenSlot) : enemyConfig!.GetSpeed(this);

    // ---- Shields ----
    public int GetShield()
    {
        if (!UsesActorBattleRules) return shield;
        // A driver has no shield of this kind, whatever is worn in the slot.
        if (tankStat != null || IsSilverArmorBroken) return 0;
        return DataUtil.TryGetItemData(ShieldItem?.id, out var data) ? data.def : 0;
    }

    public void OnShieldBroken()
    {
        if (!UsesActorBattleRules) { shield = 0; return; }
        if (ShieldItem is not { } broken)
        {
            Log.Warning($"[Battler] {Entity.Name} 破盾时防具位为空 → 跳过（不抛，避免杀死亡/伤害协程链）");
            return;
        }
        // Silver armour is only marked as broken and remains equipped, so this branch returns
        // before the slot is overwritten below.
        if (BreakSilverArmor())
        {
            if (TeamBattleClient.CurrentRoomId != 0) TeamBattleClient.BroadcastShieldBroken(this);
            if (BattleRules.LocalArena && VantorArenaPreview.UsesEngineProbe)
                BattleEventLog.Add(new() { kind = BattleEventKind.Buff, toUnit = BattleUnitId.KeyOf(this), note = "silver-armor-broken" });
            return;
        }
        // Other pieces are replaced in the member's equipment by the broken shield, which takes
        // over the affix, instance id and drop token of the old piece.
        actorStat!.equiped[ShieldSlot] = new(BrokenShield, 1, false, 0, 0)
        {
            affixId = broken.affixId, affixStar = broken.affixStar, instanceId = broken.instanceId, dropToken = broken.dropToken,
        };
        if (TeamBattleClient.IsRemoteControlled(this) && !TeamBattleClient.IsMyUnit(this)) TeamBattleClient.BroadcastShieldBroken(this);
    }

    /// <summary>Silver armour breaks for this battle only. True when it has.</summary>
    public bool BreakSilverArmor()
    {
        if (ShieldItem?.id != SilverArmor) return false;
        brokenSilverArmor = ShieldItem;
        return true;
    }
    /// <summary>
    /// The null test matters: with an empty slot and nothing broken, null would equal null and
    /// count as broken armour. A different piece in the slot ends the effect.
    /// </summary>
    public bool IsSilverArmorBroken => brokenSilverArmor != null && ShieldItem == brokenSilverArmor;

    ItemInstance? ShieldItem => actorStat?.equiped.ElementAtOrDefault(ShieldSlot);
    /// <summary>The piece that gives nothing any more.</summary>
    int BrokenSlot => IsSilverArmorBroken ? ShieldSlot : NoSlot;

    // ---- Chances; 暴击 is a critical hit, 暴伤 its damage ----
    public float GetMissRate(BattleCommand? bc)
    {
        // Members start from 0.05 plus title and tank computers, enemies from their definition.
        // The effects for sky and underground need a command, so they are left out when bc is
        // null.
        float rate = UsesActorBattleRules
            ? WorldBossActivityRewards.FinalTitleCriticalBonus(this) + 0.05f + (tankStat?.GetComputerMissRate() ?? 0)
            : enemyConfig!.missRate + (bc == null ? 0 : BuffUtil.InTheSky(bc, this) + BuffUtil.UnderTheGround(bc, this));
        return rate + BuffUtil.shengcunbenneng(this) + BuffUtil.shuigui2(this);
    }

    public float GetHitRate()
    {
        float rate = 1 + (UsesActorBattleRules && tankStat != null ? tankStat.GetComputerHitRate() : 0);
        return rate + BuffUtil.affix_jinzhun(this) + BuffUtil.shaqishoutao(this) + BuffUtil.hitDown(this);
    }

    /// <param name="includePoying">Shadow shells (破影) count.</param>
    public float GetBaojiRateCore(bool includePoying)
    {
        float rate = UsesActorBattleRules ? WorldBossActivityRewards.FinalTitleCriticalBonus(this) + 0.05f : enemyConfig!.baojiRate;
        rate += BuffUtil.juji(this) + BuffUtil.affix_dongxi(this) + BuffUtil.affix_huixin(this) + BuffUtil.usingTiedan(this);
        rate += BuffUtil.affix_jichou(this) + BuffUtil.legend_jichou(this);
        if (!includePoying) return rate;
        rate += BuffUtil.poyingBaoji(this);
        // The limit to 0 to 1 applies only with the affix_poying buff; otherwise the sum is
        // returned as it is and can exceed 1.
        return GetBuffNum(BuffID.affix_poying) != null ? Math.Clamp(rate, 0, 1) : rate;
    }
    public float GetBaojiRateForCommand(BattleCommand? command)
    {
        if (command == null) return GetBaojiRateCore(false);
        float rate = GetBaojiRateCore(command.originType == BattleCommanType.TankAmmo && BattleTuning.IsPoyingAmmo(command.originId));
        // The bonus depends on the command's own user, so asking about somebody else's command
        // adds nothing. A rate of 0.9 with a bonus of 0.2 ends at 1, but without a bonus nothing
        // is cut off here.
        float skinBonus = command.user == this ? WorldBossRewards.CriticalBonus(command) : 0;
        return skinBonus > 0 ? Math.Clamp(rate + skinBonus, 0, 1) : rate;
    }
    public float GetBaoshangRate() => 2 + BuffUtil.affix_wanmei(this) + BuffUtil.affix_zhenhun(this);

    // ---- Enemies grow with legend stars and play-throughs ----
    /// <param name="legengdOnly">Play-throughs do not count.</param>
    public float GetEnmeyDataPower(PropertyType propertyType, bool legengdOnly)
    {
        // These units keep the values of their definition; EnemyPowerScale does not touch them
        // either.
        if (WorldBossBattle.IsFixed(this) || WorldBossRemnant.IsRemnant(this)) return 1;
        // The switch binds tighter than the multiplication, so the scale multiplies whichever star
        // factor is chosen.
        float factor = BattleTuning.EnemyPowerScale * propertyType switch
        {
            PropertyType.DEF => StarConfig.DefFactor(legendLevel), PropertyType.ATK => StarConfig.AtkFactor(legendLevel),
            PropertyType.HP => StarConfig.HpFactor(legendLevel), _ => 1,
        };
        return legengdOnly ? factor : factor * DataUtil.GetZhoumuPower(zhoumuNum);
    }
    public int GetEnemyAtk()
    {
        // Fractions are dropped before the buffs, and each buff below works on the result of the
        // one before, so changing their order can change the attack value.
        int atk = (int)(enemyConfig!.atk * GetEnmeyDataPower(PropertyType.ATK, legengdOnly: false));
        atk = BuffUtil.legend_pohuai(this, atk);
        atk = BuffUtil.atkUp(this, atk);
        atk = BuffUtil.atkUp2(this, atk);
        return BuffUtil.madaifu(this, atk);
    }
    /// <summary>
    /// Calculated at each call from the definition, stars and play-throughs, whereas GetBattleHp
    /// reads the stored enemyHpMax.
    /// </summary>
    public int GetEnemyHpMax() => BuffUtil.legend_xuexing(this, (int)(enemyConfig!.hpMax * GetEnmeyDataPower(PropertyType.HP, legengdOnly: false)));

    // ---- Members ----
    public int GetHumanStrength() => actorStat!.GetStrength() + Action_Qiangtiyao.Bonus(this);
    /// <param name="itemData">None for bare hands.</param>
    public int GetAtkByHumanWeapon(ItemData? itemData, ItemInstance? itemInstance) =>
        !UsesActorBattleRules ? 0
        : itemData == null || itemInstance == null ? GetHumanStrength()
        : actorStat!.GetAtkByItem(itemData, itemInstance) + Action_Qiangtiyao.Bonus(this);

    /// <summary>Stars of an affix on the tank's computers together.</summary>
    public int GetComputerAffixNumById(string affixId) =>
        UsesActorBattleRules && tankStat != null ? tankStat.computer.Where(item => item?.affixId == affixId).Sum(item => item!.affixStar) : 0;
    /// <summary>Stars of an affix on protective gear together.</summary>
    public int GetFangjuAffixNumById(string affixId) => actorStat?.GetFangjuAffixNum(affixId) ?? 0;
}
