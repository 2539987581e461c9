namespace Vantor;

/// <summary>
/// What an enemy does. The component lies on a template that all enemies of a kind share, so nothing of a running attack is kept in it.
/// </summary>
public abstract class EnemyAction : Component, I_Action
{
    public Clip? atkAC, defAC;
    /// <summary>The ordinary look, and the flash before an attack.</summary>
    public Material?[] matArr = [null, new("white")];

    protected static BattleManager Battle => BattleManager.instance;

    public virtual void Excute(BattleCommand bc, Action onActionFinish) =>
        Battle.StartRoutine(bc.arenaReplay ? Show(bc.user, (bc.targets ?? []).ConvertAll(target => new DamageInput(bc, target, DamageType.Normal))) : Act(bc, bc.user), onEnd: onActionFinish);
    protected abstract IEnumerable<Wait> Act(BattleCommand bc, Battler user);

    /// <summary>How the attack looks, up to where its hits are applied. A guest of this battle sees it too, and is told what it does.</summary>
    protected virtual IEnumerable<Wait> Show(Battler user, List<DamageInput> hits) { yield return Say(Announcement(user)); }
    protected virtual string Announcement(Battler user) => user.GetMsgAtk();

    /// <summary>Shows it here, and at the guest's.</summary>
    protected IEnumerable<Wait> Strike(BattleCommand bc, params List<DamageInput> hits)
    {
        bc.targets = hits.ConvertAll(hit => hit.defer);
        TeamBattleClient.NoteActionTargetsResolved(bc);
        TeamBattleClient.OthersSeeThis = true;
        try { yield return Wait.For(Show(bc.user, hits)); }
        finally { TeamBattleClient.OthersSeeThis = false; }
    }

    // ---- Steps ----
    protected static List<Battler> Candidates(Battler user) => Battle.GetTargetListByRange(user, AttackRange.SingleEnemy);
    /// <summary>None when nobody is left.</summary>
    protected static Battler? ChooseTarget(Battler user) => Candidates(user) is { Count: > 0 } all ? all[Dice.Range(0, all.Count)] : null;

    protected static Wait Say(string text) => BattleMsgPanel.Line(text, clear: true);
    protected static Wait Add(string text) => BattleMsgPanel.Line(text);
    protected Wait FlashUp(Battler user) => Wait.Done(next => user.Flash(matArr, next));
    protected static Wait Knock(Battler target) => Wait.Done(next => target.OffsetAnim(next, new(0.3f, 0, 0)));
    /// <summary>With tooth and claw.</summary>
    protected IEnumerable<Wait> Bite(Battler user, List<DamageInput> hits)
    {
        yield return FlashUp(user);
        user.PlaySE(atkAC);
        yield return Say(Announcement(user));
        foreach (var hit in hits)
        {
            yield return Knock(hit.defer);
            hit.defer.PlaySE(defAC);
            BattleHitReaction.Present(hit);
        }
    }
    protected static Wait Apply(DamageInput hit, bool clear = false) => Wait.Done(next => Battle.ApplyDamageCommon(hit, next, clear));

    /// <summary>Hits that were decided together are applied one after the other.</summary>
    protected static IEnumerable<Wait> ApplyAll(List<DamageInput> hits, int firstLine)
    {
        foreach (var (index, hit) in hits.Index())
            if (hit.defer.Exists() && hit.defer.GetHp() > 0) yield return Apply(hit, index + firstLine > 0);
    }

    /// <summary>A fallen or waiting enemy of the group comes.</summary>
    protected static IEnumerable<Wait> Call()
    {
        if (Battle.GetToSummon() is not { } unit) { yield return Add("但没有出现！"); yield break; }
        yield return Add(StringUtil.GetNameById(unit.id) + "出现了！");
        Battle.HandleSummon(unit);
    }

    protected static IEnumerable<Wait> Heal(Battler user, int amount, string full, string some)
    {
        int before = user.enemyHp;
        bool isFull = before + amount > user.enemyHpMax;
        user.enemyHp = Math.Min(before + amount, user.enemyHpMax);
        TeamBattleClient.BroadcastHeal(user, user.enemyHp, user.enemyHp - before);
        yield return Add(isFull ? full : some);
    }
}

/// <summary>What an enemy does to nobody. A guest reads of it; few of these moves show anything besides.</summary>
public abstract class EnemyMove : EnemyAction
{
    public override void Excute(BattleCommand bc, Action onActionFinish)
    {
        if (!bc.arenaReplay) TeamBattleClient.NoteActionTargetsResolved(bc);
        base.Excute(bc, onActionFinish);
    }

    protected override IEnumerable<Wait> Show(Battler user, List<DamageInput> hits) => [];
}

/// <summary>The ordinary attack. Enemies without actions of their own have it too.</summary>
public class Action_EnemyNormalAtk : EnemyAction
{
    public string atkText = "攻击";
    protected virtual DamageType Element => DamageType.Normal;

    protected override IEnumerable<Wait> Act(BattleCommand bc, Battler user)
    {
        if (ChooseTarget(user) is not { } target) yield break;
        if (user.GetBuffNum(BuffID.jiakechong) is { } shots && Dice.Next() < 0.5f) shots.turnLeft++;
        var hit = new DamageInput(bc, target, Element);
        yield return Wait.For(Strike(bc, hit));
        yield return Apply(hit);
    }

    protected override string Announcement(Battler user) => user.GetMsgAtkWithText(atkText);
    protected override IEnumerable<Wait> Show(Battler user, List<DamageInput> hits) => Bite(user, hits);
}

/// <summary>Piercing sound.</summary>
public sealed class Action_DovrinSonic : Action_EnemyNormalAtk
{
    public Action_DovrinSonic() => atkText = "使出了刺耳的音波";
    protected override DamageType Element => DamageType.Sound;
}

/// <summary>Spits something that numbs whoever stands outside a tank, until he sleeps or drinks 醉药. One at a time, so that the others can still help him.</summary>
public sealed class Action_麻汁 : Action_EnemyNormalAtk
{
    public Action_麻汁() => atkText = "张开壳，喷出一口麻汁";

    protected override IEnumerable<Wait> Act(BattleCommand bc, Battler user)
    {
        if (ChooseTarget(user) is not { } target) yield break;
        var hit = new DamageInput(bc, target, Element);
        yield return Wait.For(Strike(bc, hit));
        yield return Apply(hit);
        if (hit.isMiss || !CanBeNumbed(target)) yield break;
        target.actorStat!.paralyzed = true;
        yield return Add($"{target.GetBattlerName()}手脚麻了！得喝口醉药。");
    }

    /// <summary>A mate's game would not know of it.</summary>
    static bool CanBeNumbed(Battler target)
    {
        var party = Battle.battlers.FindAll(unit => unit is { battlerTeam: BattlerTeam.Player, actorStat: not null } && unit.GetHp() > 0 && !TeamBattleClient.IsRemoteControlled(unit));
        return target.tankStat == null && party.Count > 1 && party.Contains(target) && !party.Exists(unit => unit.actorStat!.paralyzed);
    }
}

/// <summary>Does nothing.</summary>
public sealed class Action_EnemyIdel : EnemyMove
{
    public string idelText = "在耍酒疯";
    public Clip? idelClip;

    protected override IEnumerable<Wait> Act(BattleCommand bc, Battler user)
    {
        user.PlaySE(idelClip);
        yield return Say(user.GetMsgAtkWithText(idelText));
    }
    protected override IEnumerable<Wait> Show(Battler user, List<DamageInput> hits)
    {
        user.PlaySE(idelClip);
        yield break;
    }
}

/// <summary>The weaker it is, the likelier it burrows (遁地) and leaves a mine on the map.</summary>
public sealed class Action_EnemyDundi : EnemyMove
{
    public string idleText = "在发呆", actionText = "潜入地下";

    protected override IEnumerable<Wait> Act(BattleCommand bc, Battler user)
    {
        bool leaves = Dice.Next() > user.GetHpRate();
        yield return Say(user.GetMsgAtkWithText(leaves ? actionText : idleText));
        if (!leaves) yield break;
        yield return Wait.Seconds(0.5f);
        if (GameManager.GetInstance() is { player: { } player } world) world.OnCreateMapMine(user.enemyHp + 100, player.Position);
        yield return Wait.Done(next => Battle.OnEnemyEscape(user, next));
    }
}
