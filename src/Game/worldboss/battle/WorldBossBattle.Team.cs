namespace Vantor;

/// <summary>
/// A fight of two. The host's game runs the boss and reports to the server; the mate's shows what it hears. When the host is gone, his mate's game does both.
/// </summary>
public static partial class WorldBossBattle
{
    // ---- What the host tells ----

    /// <summary>Shield, benefit and frozen units, as they are now.</summary>
    public static void BroadcastMechanics()
    {
        if (!IsReporter || BossUnits.FirstOrDefault() is not { } boss) return;
        var benefits = Mechanics!.Benefits;
        bool hasHelped = benefits.Kind is WbBreakBenefit.Supply or WbBreakBenefit.Repair;
        TeamBattleClient.BroadcastAct(boss, "worldBossState", WireJson.Write(new WbMechanicFrame
        {
            sessionId = Ledger!.SessionId, round = Mechanics.Round, shield = Mechanics.Shield, property = (int)Mechanics.Property,
            benefitKind = (int)benefits.Kind, benefitPhase = benefits.Phase, benefitRevision = ++_revision, benefitExtraActor = benefits.ExtraActor,
            benefitRecovery = hasHelped ? [.. Members.Select(unit => new WbBenefitRecovery { who = TeamBattleClient.WhoOf(unit), hp = unit.actorStat!.hp, sp = unit.tankStat?.sp ?? -1 })] : [],
            frozen = Mechanics.Frozen, ammoWallets = [.. WorldBossPoyingWallet.All],
        }));
    }

    static IEnumerable<Battler> Members => BattleManager.instance.battlers.Where(unit => unit is { battlerTeam: BattlerTeam.Player, actorStat: not null });

    static IEnumerable<Wait> Cast(Battler boss, List<Battler> targets, WorldBossSkillVisual.Skill skill)
    {
        TeamBattleClient.BroadcastAct(boss, "worldBossCast", Array.IndexOf(WorldBossSkillVisual.OfBoss, skill).ToString(), targets);
        return WorldBossSkillVisual.Play(boss, targets, skill);
    }

    // ---- What the mate makes of it ----

    /// <summary>The boss's group, for a battle against him.</summary>
    public static Entity? Join(WbStart? start)
    {
        if (start == null || WorldBossFeature.Instance?.api is not { } client) return null;
        Accept(client, start, team: true, reporter: false);
        return EnemyGroup;
    }

    public static void ReceiveMechanics(string json)
    {
        if (!Active || IsReporter || WireJson.Read<WbMechanicFrame>(json) is not { } state || state.sessionId != Ledger!.SessionId || state.benefitRevision <= _revision) return;
        _revision = state.benefitRevision;
        Mechanics!.Restore(state.round, state.shield, (AttackProperty)state.property);
        Mechanics.Benefits.Restore((WbBreakBenefit)state.benefitKind, state.benefitExtraActor, state.benefitPhase);
        Mechanics.Frozen = state.frozen;
        foreach (var unit in Members)
            if (IsActorFrozen(unit)) WorldBossFreezeVisual.Show(unit);
            else unit.Get<WorldBossFreezeVisual>()?.End();
        foreach (var (unit, values) in Members.Join(state.benefitRecovery, TeamBattleClient.WhoOf, values => values.who, (unit, values) => (unit, values)))
        {
            unit.actorStat!.hp = Math.Clamp(values.hp, 0, unit.actorStat.GetHpMax());
            if (unit.tankStat is { } tank && values.sp >= 0) tank.sp = Math.Min(values.sp, tank.GetSpMax());
        }
        foreach (var held in state.ammoWallets) WorldBossPoyingWallet.Accept(held);
        BattleMenuPanel.GetInstance()?.RefreshBottom();
        WorldBossBattleHud.Show();
    }

    public static void ReceiveHit(DamagePayload hit)
    {
        var kind = (WbHitKind)hit.wbKind;
        if (!Active || IsReporter || !Enum.IsDefined(kind) || BossUnits.FirstOrDefault() is not { } boss) return;
        Mechanics!.Restore(Mechanics.Round, hit.wbShieldHp, (AttackProperty)hit.wbProperty);
        if (kind == WbHitKind.Body)
        {
            Boss!.curHp = Math.Clamp(hit.hp, 0, Boss.curHp);
            boss.enemyHp = (int)Math.Max(1, Boss.curHp);
            BattleDamageTally.Add(hit.atk, hit.dmg);
            BattleHitReaction.Show(boss, BattleUnitId.LegacyFindByWho(hit.atk), hit.critical, 0);
            BattleFloatEvent.Emit(boss, hit.dmg, BattleFloatEvent.Kind.Enemy, hit.critical, hit.superCritical);
        }
        ShowHit(boss, kind);
    }

    public static IEnumerable<Wait> ShowCast(int skill, List<Battler> targets) =>
        BossUnits.FirstOrDefault() is { } boss ? WorldBossSkillVisual.Play(boss, targets, WorldBossSkillVisual.OfBoss[skill]) : [];

    // ---- The host is gone ----

    /// <summary>The round that was open begins anew here: what the server has counted holds, and everything else is forgotten.</summary>
    public static IEnumerable<Wait> PromoteReporter(BattleManager bm)
    {
        var ledger = Ledger!;
        Busy = true;
        var state = Client!.Reconnect(ledger.SessionId);
        yield return Wait.For(Answered(state));
        if (Ledger != ledger) yield break;
        Busy = false;
        string? end = null;
        try { end = TakeOver(bm, state.GetAwaiter().GetResult()); }
        catch (WbException error)
        {
            Log.Warning("[WorldBoss] " + error.Message);
            end = "接管未确认，本场停止补报，请查询累计记录";
        }
        if (end != null) Finish(bm, true, BossKilled, end);
        else bm.TakeOverLocalLoopAsHost();
    }

    /// <summary>Gives why the fight is over; none when it goes on.</summary>
    static string? TakeOver(BattleManager bm, WbReconnect state)
    {
        BossKilled |= state.bossCurHp < 1;
        // The host has settled it, and was gone before he could say so.
        if (state.settled) return "";
        var damage = state.damageByAccount ?? [];
        if (state.reporterAccountId != NetSession.AccountId || damage.Sum(line => line.damage) != state.confirmedDamage)
            throw WbException.Mismatched("服务端尚未确认本场接管，未继续伤害上报");
        var ledger = new WbBattleLedger(Ledger!.SessionId, team: true, reporter: true, Ledger.MaxRounds, state);
        _hits!.Stop();
        (Ledger, _hits) = (ledger, new(Client!, ledger, () => Ledger == ledger, OnConfirmed, state.ackedSeq));
        Mechanics = new(StartData!.battleSeed + state.rounds, ledger.MaxRounds);
        BattleDamageTally.Reset();
        foreach (var line in damage) BattleDamageTally.Correct(line.accountId + ":confirmed", line.damage);
        Boss!.curHp = state.bossCurHp;
        foreach (var unit in BossUnits) unit.enemyHp = (int)Math.Max(1, Boss.curHp);
        bm.turnNum = state.rounds;
        return BossKilled ? "BOSS已被击败！" : ledger.ReachedRoundLimit(state.rounds) ? "已完成挑战回合" : null;
    }

    /// <summary>The old host is back, and his mate has the fight. His own copy of it ends without a result.</summary>
    public static void LeaveToMate()
    {
        if (Active) _completing = true;
    }
}
