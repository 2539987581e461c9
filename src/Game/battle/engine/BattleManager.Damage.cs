/*
 * Carries a hit with a known outcome into HP changes, broadcasts, log entries and a chain of lines
 * on the message panel. ApplyDamageCommon picks one branch (heal, miss, damage, broken shield or
 * nothing) and passes the callback along, so the battle goes on only after the last line.
 * ApplyDamage changes the numbers at once, while a broken part, a fall with its rewards or a
 * survivor's reaction follow inside the callbacks. A new branch must call the callback once on
 * each path, or the round waits.
 */
namespace Vantor;

/// <summary>What a hit does, told line by line; and small steps of actions.</summary>
public sealed partial class BattleManager
{
    const float ReadingTime = 0.2f;

    /// <summary>Calls back once, when the whole story of the hit is told.</summary>
    /// <param name="needRefresh">The first line of something new.</param>
    public void ApplyDamageCommon(DamageInput damageInput, Action? onFinishAction, bool needRefresh)
    {
        // The outcome is somebody else's.
        if (_replayOnly || damageInput.bc?.arenaReplay == true) { onFinishAction?.Invoke(); return; }
        Action done = () => onFinishAction?.Invoke();
        // A combo puts off the caller's callback: done then starts the second hit, and
        // onFinishAction is passed on to that one.
        if (EquipmentDevourCombat.TryCombo(damageInput)) done = () => FollowUp(damageInput, onFinishAction);
        // A handler that returns true has taken over the hit together with done, so nothing below
        // may run for it.
        if (WorldBossBattle.HandleHit(damageInput, done) || WorldBossRemnant.HandleHit(damageInput, done)) return;

        int msgIndex = needRefresh ? 0 : 1;
        var defer = damageInput.defer;
        // The order decides: a hit with healTargetPending 5 and damage 30 heals and takes no HP.
        // The broken shield gets its own line only when damage is 0 or less.
        if (damageInput.healTargetPending >= 1) ApplyDamageAffixHeal(damageInput, done, needRefresh);
        else if (damageInput.isMiss) TellMiss(damageInput, ref msgIndex, ref needRefresh, done);
        else if (damageInput.damage > 0) ApplyDamage(damageInput, msgIndex, needRefresh, done);
        else if (damageInput.isShieldBroken)
        {
            TellThenWait($"{defer.GetBattlerName()}的防御减弱了！", ref msgIndex, ref needRefresh, done);
            damageInput.AfterApplyDamage();
            RefreshRowsOf(defer);
        }
        else TellThenWait($"{defer.GetBattlerName()}没有受到损伤！", ref msgIndex, ref needRefresh, done);
    }

    /// <summary>The second hit of a combo, if there is still somebody to hit.</summary>
    void FollowUp(DamageInput first, Action? next)
    {
        // The first hit may have felled the target or taken it out of battlers; then next runs at
        // once, so the chain does not stop here.
        if (first.defer.Exists() && first.defer.GetHp() > 0 && battlers.Contains(first.defer)) ApplyDamageCommon(first.DevourFollowUp(), next, false);
        else next?.Invoke();
    }

    void TellMiss(DamageInput hit, ref int msgIndex, ref bool needRefresh, Action done)
    {
        var defer = hit.defer;
        TeamBattleClient.BroadcastDamage(defer, hit.atker, 0, defer.GetHp(), miss: true);
        if (BattleEventLog.KeepsHits)
            BattleEventLog.Add(new() { kind = BattleEventKind.Miss, turn = turnNum, fromUnit = BattleUnitId.KeyOf(hit.atker), toUnit = BattleUnitId.KeyOf(defer), hpAfter = defer.GetHp() });
        BattleFloatEvent.EmitMiss(defer);
        TellThenWait($"{defer.GetBattlerName()}躲开了攻击！", ref msgIndex, ref needRefresh, done);
    }

    void ApplyDamage(DamageInput hit, int msgIndex, bool needRefresh, Action done)
    {
        var (defer, atker, damage) = (hit.defer, hit.atker, hit.damage);
        // Commit comes before TakeDamage and so still finds the HP from before the hit. The
        // broadcast, the log and the floating number come after it because they need the result.
        BattleHitReaction.Commit(hit);
        var (left, overflow) = defer.TakeDamage(damage, atker);
        TeamBattleClient.BroadcastDamage(defer, atker, damage, left, miss: false, hit.isBaoji, hit.isSuperCritical);
        BattleDamageTally.Add(TeamBattleClient.WhoOf(atker), damage);
        if (BattleRules.LocalArena) VantorArenaPreview.RecordHit(defer, damage);
        if (BattleEventLog.KeepsHits) LogHit(hit);
        BattleFloatEvent.Emit(defer, damage, FloatKind(defer, overflow), hit.isBaoji, hit.isSuperCritical);
        RefreshRowsOf(defer);

        // The lines nest: critical line, damage line, then one outcome. A tank loses a part only
        // with overflow above 0 or forcePartBreak, and only if OnGetOverDamage names one; its
        // driver does not fall here, even with left at 0. Without a tank, left below 1 is a fall.
        ApplyDamageOnShowBaoji(hit, ref msgIndex, ref needRefresh, () => Tell($"{defer.GetBattlerName()} 损伤了 {damage}！", ref msgIndex, ref needRefresh, () =>
        {
            if (defer.tankStat is { } tank && (overflow > 0 || hit.forcePartBreak) && tank.OnGetOverDamage(overflow, hit.forcePartBreak) is { } part)
                TellPart(hit, tank, part, msgIndex, needRefresh, done);
            else if (defer.tankStat == null && left < 1) TellFall(hit, msgIndex, needRefresh, done);
            else ApplyDamageCommonTakeDamageNotDead(hit, done, false);
        }));
    }

    void LogHit(DamageInput hit) => BattleEventLog.Add(new()
    {
        kind = BattleEventKind.Damage, turn = turnNum, fromUnit = BattleUnitId.KeyOf(hit.atker), toUnit = BattleUnitId.KeyOf(hit.defer),
        value = hit.damage, hpAfter = hit.defer.GetHp(), armorAfter = hit.defer.tankStat?.sp,
        isCrit = hit.isBaoji, isShieldBroken = hit.isShieldBroken, isPartBreak = hit.forcePartBreak,
    });

    /// <summary>
    /// In a tank, overflow 0 gives TankArmor and 1 or more gives TankPart. Without a tank the
    /// unit's battle rules decide, not its team.
    /// </summary>
    public static BattleFloatEvent.Kind FloatKind(Battler defer, int overflow) =>
        defer.tankStat != null ? overflow > 0 ? BattleFloatEvent.Kind.TankPart : BattleFloatEvent.Kind.TankArmor
        : defer.UsesActorBattleRules ? BattleFloatEvent.Kind.ActorHp : BattleFloatEvent.Kind.Enemy;

    /// <summary>A part of the tank was hit; without its chassis, or when it was rented, the tank is gone.</summary>
    void TellPart(DamageInput hit, TankStat tank, TankEquipHideSp part, int msgIndex, bool needRefresh, Action done)
    {
        var defer = hit.defer;
        TeamBattleClient.BroadcastPart(defer, tank, part.itemInstance);
        RefreshRowsOf(defer);
        defer.RefreshTankMaoyanAnim();
        TellThenWait(part.GetMsgStr(defer.GetTankName(tank)), ref msgIndex, ref needRefresh, () =>
        {
            // A rented tank is lost with whichever part breaks; in a friendly match it falls under
            // the next test like any other tank. The text is built before GetOff because it names
            // the tank, and done comes last.
            if (tank.isRent && !BattleRules.Friendly)
                TellThenWait($"{defer.GetTankName(tank)}丢下你逃跑了！", ref msgIndex, ref needRefresh, () => { GetOff(defer); LoseRentedTank(defer, tank); done(); });
            else if (part.isDipan && tank.tankSituation == TankEquipSituation.Broken && defer.UsesActorBattleRules)
                TellThenWait("战车无法再乘坐！", ref msgIndex, ref needRefresh, () => { GetOff(defer); done(); });
            else done();
        });
    }

    void GetOff(Battler defer)
    {
        defer.OnChangeUpdown(() =>
        {
            BattleMenuPanel.GetInstance()?.RefershMenu();
            defer.RefreshTankMaoyanAnim();
        });
        RefreshRowsOf(defer);
    }

    public static void LoseRentedTank(Battler defer, TankStat tank)
    {
        // The local save is written only for a unit controlled here. For a remote one the copy is
        // marked, the tank's id is sent, and the method returns before it touches the save.
        if (TeamBattleClient.IsRemoteControlled(defer))
        {
            Log.Info($"[TeamBattle] 远程队友的出租车作废 → 主机不动存档，发 tankgone 帧让车主自己删 {tank.id}");
            tank.tankSituation = TankEquipSituation.Broken;     // this copy is not driven again
            TeamBattleClient.BroadcastTankGone(defer, tank.id);
            return;
        }
        var save = SaveManager.GetSavePlayer()!;
        if (save.actors.Find(actor => actor.tankId == tank.id) is { } driver) driver.tankId = "";
        save.OnDeleteRentTank(tank, true);
    }

    void TellFall(DamageInput hit, int msgIndex, bool needRefresh, Action done)
    {
        var defer = hit.defer;
        // The kill counts for the attacker before the line is told. BookKill waits for the panel
        // to call back, yet runs before the reading pause and so before done.
        if (hit.atker != null) hit.atker.killNumThisBigTurn++;
        bool isEnemy = defer.battlerTeam == BattlerTeam.Enemy;
        TellThenWait(isEnemy ? $"打倒了{defer.GetBattlerName()}！" : $"{defer.GetBattlerName()} 倒下了！", ref msgIndex, ref needRefresh, done, beforeWait: () => BookKill(hit));
    }

    /// <summary>Once for each life of an enemy: a second hit on a fallen one earns nothing.</summary>
    void BookKill(DamageInput hit)
    {
        var defer = hit.defer;
        // Rewards are for enemies only, and not in a local arena or for a fixed world-boss unit. A
        // player unit leaves here too, after its zhongsuan is set to 0.
        if (defer.battlerTeam != BattlerTeam.Enemy || BattleRules.LocalArena || WorldBossBattle.IsFixed(defer))
        {
            if (defer is { battlerTeam: BattlerTeam.Player, actorStat: { } member }) member.zhongsuan = 0;
            return;
        }
        if (defer.isKillBooked) return;
        // The mark is set before the rewards, so a later call returns above even if a step below
        // throws.
        defer.isKillBooked = true;

        int legend = defer.legendLevel;
        // Without a config there is no exp, gold or drop to work out, but the kill still counts in
        // the save. Returning normally keeps the chain of TellFall going.
        if (!DataUtil.TryGetEnemyConfig(defer.id, out var config))
        {
            Log.Warning($"[Battle] 敌人 {defer.id} 缺配置 → 跳过经验/掉落统计，但伤害链继续流转（防卡死）");
            SaveManager.GetSavePlayer()!.OnKillEnemy(legend, defer.id);
            return;
        }
        if (config.id.StartsWith("Wanted", StringComparison.Ordinal)) beKilledWantedList.Add(config.id);
        SaveManager.GetSavePlayer()!.OnKillEnemy(legend, defer.id);
        if (!BattleRules.NoDrop) GoldBattleFacts.Record(defer.Entity.Id, config.id, legend, config.hpMax);
        HandleEnemyExpGold(hit.atker, config, legend);
        // The level goes in twice: the first is reported with the defeat, the second is used for
        // the roll.
        HandleEnemyDrop(legend, config, GameSetting.LEGEND_DROP_ITEM, legend);
    }

    /// <summary>Some enemies react to a hit that they survive.</summary>
    public void ApplyDamageCommonTakeDamageNotDead(DamageInput damageInput, Action? onFinishAction, bool needRefresh)
    {
        var defer = damageInput.defer;
        // At most one reaction comes per hit, the first that fits. Removing tiedanFlag keeps this
        // one from coming again until the flag is set anew.
        if (defer.GetBuffNum(BuffID.tiedanFlag) != null && defer.GetBuffNum(BuffID.zhongtiedan) != null)
        {
            defer.RemoveBuff(BuffID.tiedanFlag);
            Say($"{defer.GetBattlerName()}受到剧烈冲击！");
        }
        else if (defer.GetBuffNum(BuffID.shaqi) != null && defer.GetBuffNum(BuffID.UnderTheGround) == null
            && (damageInput.damage >= (int)(defer.enemyHpMax * 0.1f) || defer.GetHpRate() <= 0.1f))
        {
            // Reached by a heavy hit or by low HP: with enemyHpMax 255 the limit is 25, since the
            // cast drops the fraction, and HP at a tenth or less is enough by itself.
            // UnderTheGround blocks this branch while the buff lasts.
            defer.AddBuffSimple(BuffID.UnderTheGround, 1);
            defer.AddBuffWithIntensity(BuffID.atkUp, 1, 1);
            Say($"{defer.GetBattlerName()} 潜入地下！");
        }
        else if (defer is { battlerTeam: BattlerTeam.Enemy } && defer.GetBuffNum(BuffID.bianxingchong) != null
            && damageInput.type != DamageType.Fire && damageInput.damage > 0 && GetHiddenFallen() is { } half)
            BattleMsgPanel.instance.Open($"{StringUtil.GetNameById(half.id)}分裂了！", needRefresh, () => { HandleSummon(half); onFinishAction?.Invoke(); }, false);
        else onFinishAction?.Invoke();

        void Say(string text) => BattleMsgPanel.instance.Open(text, needRefresh, () => WaitCommon(ReadingTime, () => onFinishAction?.Invoke()), false);
    }

    /// <summary>The hit heals instead.</summary>
    public void ApplyDamageAffixHeal(DamageInput damageInput, Action? onFinishAction, bool needRefresh)
    {
        var defer = damageInput.defer;
        // With 80 HP, 30 pending and a maximum of 100, after is 100 and 20 are reported, not 30.
        // The outer Max keeps HP that is already above the maximum: 120 of 100 stays 120 and
        // counts as no change.
        int before = defer.GetHp(), after = Math.Max(before, Math.Min(before + damageInput.healTargetPending, defer.GetHpMax()));
        if (defer.actorStat != null) defer.actorStat.hp = after;
        else defer.enemyHp = after;
        TeamBattleClient.BroadcastHeal(defer, after, after - before);
        RefreshRowsOf(defer);
        var text = after == before ? $"{defer.GetBattlerName()} 没有受到损伤！" : $"{defer.GetBattlerName()} 恢复了 {after - before} 点生命！";
        BattleMsgPanel.instance.Open(text, false, () => WaitCommon(ReadingTime, () => onFinishAction?.Invoke()), false);
    }

    /// <summary>The line about a critical hit (暴击).</summary>
    public void ApplyDamageOnShowBaoji(DamageInput damageInput, ref int msgIndex, ref bool needRefresh, Action? onfinish)
    {
        if (damageInput.isBaoji) Tell("间不容发！", ref msgIndex, ref needRefresh, onfinish);
        else onfinish?.Invoke();
    }

    // ---- The lines of one hit stand together ----
    public bool GetApplyDamageNeedRefresh(int msgIndex, ref bool needRefresh) => msgIndex == 0;
    /// <summary>
    /// The panel gets next as its callback: a step that must follow the line belongs in next, not
    /// after the call.
    /// </summary>
    void Tell(string text, ref int msgIndex, ref bool needRefresh, Action? next)
    {
        msgIndex++;
        BattleMsgPanel.instance.Open(text, GetApplyDamageNeedRefresh(msgIndex, ref needRefresh), next, false);
    }
    void TellThenWait(string text, ref int msgIndex, ref bool needRefresh, Action next, Action? beforeWait = null) =>
        Tell(text, ref msgIndex, ref needRefresh, () => { beforeWait?.Invoke(); WaitCommon(ReadingTime, next); });

    public static void RefreshRowsOf(Battler unit) { if (unit.battlerTeam == BattlerTeam.Player) BattleMenuPanel.GetInstance()?.RefreshBottom(); }

    // ---- Small steps of actions ----
    public IEnumerable<Wait> WaitCoroutine(float waitTime, Action onfinish) => Wait.Later(waitTime, onfinish);
    public void WaitCommon(float waitTime, Action onfinish) => StartRoutine(WaitCoroutine(waitTime, onfinish));

    /// <summary>Red for a moment.</summary>
    public void TakeDamageAnim(int hpLeft, Battler defer)
    {
        if (defer.spriteRenderer is not { } body) return;
        body.Tint = new(1, 0, 0);
        // The sprite may be gone after the pause, hence Exists. The tint goes back to white, not
        // to what it was before.
        WaitCommon(0.1f, () => { if (body.Exists()) body.Tint = Color.White; });
    }

    public void PlayAtkAnim(Entity? animObjAtk, Battler atker, Clip? audio, Action? onFinishAction)
    {
        if (animObjAtk != null) atker.PlaySE(audio);
        PlayOn(animObjAtk, atker, onFinishAction);
    }

    static void PlayOn(Entity? template, Battler unit, Action? next)
    {
        if (template == null) { next?.Invoke(); return; }
        var effect = template.Copy(unit.Entity);
        effect.LocalPosition = Vector3.Zero;
        // The copy is destroyed before next runs, so effects do not pile up on the unit.
        effect.Need<I_Anim>().AnimStart(() => { effect.Destroy(); next?.Invoke(); });
    }
}
