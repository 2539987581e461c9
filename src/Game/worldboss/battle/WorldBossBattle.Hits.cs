namespace Vantor;

/// <summary>Hits on the boss, and what he does himself.</summary>
public static partial class WorldBossBattle
{
    /// <summary>True when the boss has taken the hit; then it calls back.</summary>
    public static bool HandleHit(DamageInput hit, Action done)
    {
        if (!IsFixed(hit.defer)) return false;
        if (!IsReporter || Ledger!.Aborted) { done(); return true; }
        var element = DataUtil.GetAttackTypeByDamageType(hit.type);
        var (kind, damage) = Mechanics!.Hit(WithEnergy(WithMate(hit.damage)), element, IsWeaponAttack(hit.bc), hit.isMiss);
        if (kind == WbHitKind.Body) damage = HurtBody(hit, damage);
        else TeamBattleClient.BroadcastWorldBossHit(hit, kind, 0, PresentedHp, Mechanics);
        ShowHit(hit.defer, kind);
        string benefit = kind == WbHitKind.ShieldBroken ? WorldBossBreakBenefits.OnBreak(BattleManager.instance, hit.atker) : "";
        BattleMsgPanel.instance.Open(Told(kind, damage) + benefit, false, done, false);
        return true;
    }

    static void ShowHit(Battler boss, WbHitKind kind)
    {
        if (Floating(kind) is { Length: > 0 } text) ArenaDamageFloat.Tell(boss, text);
        if (kind <= WbHitKind.Body) boss.Get<WorldBossAppearance>()?.Impact(onShield: kind != WbHitKind.Body);
    }

    /// <summary>Two parties wait for each other, and for the one who breaks the shield: without this they would be quicker apart.</summary>
    static int WithMate(int damage) =>
        BattleManager.instance.battlers.Exists(unit => unit.battlerTeam == BattlerTeam.Player && !TeamBattleClient.IsMyUnit(unit)) ? 2 * damage : damage;

    /// <summary>With each quarter of the energy that all players gather together, everybody hits him harder by a quarter.</summary>
    static int WithEnergy(int damage) => WorldBossOnlineServices.Current?.Energy is { fullEnergy: > 0, energy: > 0 } bar
        ? (int)Math.Min(int.MaxValue, damage * (4 + Math.Min(4, 4 * bar.energy / bar.fullEnergy)) / 4) : damage;

    /// <summary>With the hits that the server has not counted yet.</summary>
    static int PresentedHp => (int)Math.Max(0, Boss!.curHp - Ledger!.PendingDamage);

    /// <summary>Never more than the boss has left. The server counts it, and his life follows.</summary>
    static int HurtBody(DamageInput hit, int damage)
    {
        damage = Math.Min(damage, PresentedHp);
        if (damage < 1) return 0;
        BattleHitReaction.Commit(hit);
        string who = TeamBattleClient.WhoOf(hit.atker);
        BattleDamageTally.Add(who, damage);
        _hits!.Add(Math.Max(1, BattleManager.instance.turnNum), damage, who);
        if (hit.atker != null) hit.atker.causeDamageThisBigTurn += damage;
        BattleFloatEvent.Emit(hit.defer, damage, BattleFloatEvent.Kind.Enemy, hit.isBaoji, hit.isSuperCritical);
        TeamBattleClient.BroadcastWorldBossHit(hit, WbHitKind.Body, damage, PresentedHp, Mechanics!);
        return damage;
    }

    /// <summary>The shield falls on him.</summary>
    internal static void Shock(int damage, Battler attacker)
    {
        foreach (var boss in BossUnits) HurtBody(new(damage, attacker, boss, DamageType.Normal), damage);
    }

    /// <summary>The server counts the shells that lie there. Fails with a <see cref="WbException"/>, and then none is gone.</summary>
    internal static async Task TakeShells(Battler user, string shell, int count)
    {
        if (!IsReporter || WorldBossOnlineServices.Current is not { } services) throw WbException.Mismatched("破影弹使用资格尚未确认");
        var ledger = Ledger!;
        Busy = true;
        try { await services.Poying("ammo-use", shell, count, ledger.SessionId, BattleUnitId.OwnerOf(user)); }
        finally { if (Ledger == ledger) Busy = false; }
        BroadcastMechanics();
    }

    /// <summary>Skills, things and bare hands do nothing to him.</summary>
    internal static bool IsWeaponAttack(BattleCommand? command) =>
        command is { user: { battlerTeam: BattlerTeam.Player } user, itemInstance: { } weapon } && DataUtil.TryGetItemData(weapon.id, out var data)
        && (user.tankStat == null ? data.itemType == ItemType.HumanWeapon : data.itemType == ItemType.TankAmmo || DataUtil.IsTankWeapon(data.itemType));

    static string Told(WbHitKind kind, int damage) => kind switch
    {
        WbHitKind.ShieldBroken => "护盾击破！",
        WbHitKind.WrongElement => "属性不符",
        WbHitKind.Body => "本体伤害 " + damage,
        WbHitKind.Missed => "攻击未命中",
        _ => "免疫异常／仅限武器攻击",
    };

    static string Floating(WbHitKind kind) => kind switch { WbHitKind.ShieldBroken => "破盾", WbHitKind.WrongElement => "属性不符", WbHitKind.Immune => "免疫异常", _ => "" };

    /// <summary>His life never falls with a hit: the server says when it is over.</summary>
    public static void BeforeCheckDeath(BattleManager bm)
    {
        if (!Active) return;
        if (Ledger!.Aborted) Finish(bm, true, false, "");
        else if (BossKilled && IsReporter) foreach (var unit in BossUnits) unit.enemyHp = 0;
    }

    // ---- What he does ----

    /// <summary>The template of the boss's next action. The engine puts each one before the others.</summary>
    public static Entity? QueuedAction(int index) => _config?.enemyActionObj[Mechanics!.Actions[ActionCount - 1 - index]];

    internal static IEnumerable<Wait> Act(BattleCommand command, int action)
    {
        var (user, party) = (command.user, WorldBossSkillVisual.LivingParty());
        if (action == WorldBossMechanics.Report)
        {
            yield return BattleMsgPanel.Line(Mechanics!.Shield > 0 ? $"属性护盾已展开（{StringUtil.GetAttackProperty(Mechanics.Property)}）" : "本回合属性护盾已被击破", clear: true);
            yield break;
        }
        if (action == WorldBossMechanics.Freezing)
        {
            var free = party.FindAll(unit => unit.actorStat != null && !IsActorFrozen(unit));
            if (free.Count == 0) { yield return BattleMsgPanel.Line("没有可冻结的角色", clear: true); yield break; }
            var target = free[Dice.Range(0, free.Count)];
            yield return Wait.For(Cast(user, [target], WorldBossSkillVisual.Freeze));
            WorldBossFreezeVisual.Show(target);
            Mechanics!.Freeze(TeamBattleClient.WhoOf(target));
            BroadcastMechanics();
            yield return BattleMsgPanel.Line(target.GetBattlerName() + "被冻结，下回合开始时自动解除", clear: true);
            yield break;
        }
        bool isStrong = action == WorldBossMechanics.StrongShot;
        command.targets = isStrong && party.Count > 0 ? [party[Dice.Range(0, party.Count)]] : party;
        yield return BattleMsgPanel.Line(isStrong ? "BOSS发动强力单体攻击！" : "BOSS发动群体攻击！", clear: true);
        var skill = isStrong ? WorldBossSkillVisual.Strong : Mechanics!.Round % 2 == 1 ? WorldBossSkillVisual.Shotgun : WorldBossSkillVisual.Beam;
        yield return Wait.For(Cast(user, command.targets, skill));
        yield return Wait.For(WorldBossSkillVisual.Strike(command, DamageType.Normal, isStrong ? 3 : 1));
    }

    // ---- What his powers forbid ----

    public static bool IsActorFrozen(Battler? actor) => Active && Mechanics!.IsFrozen(TeamBattleClient.WhoOf(actor));
    /// <summary>The boss does not take this buff.</summary>
    public static bool BlocksStatus(Battler? target, string id) => IsFixed(target) && WorldBossMechanics.IsNegative(id);
}

/// <summary>One of the boss's actions.</summary>
public sealed class WorldBossBossAction : Component, I_Action
{
    public int action;

    public void Excute(BattleCommand bc, Action onActionFinish) => BattleManager.instance.StartRoutine(WorldBossBattle.Act(bc, action), onEnd: onActionFinish);
}
