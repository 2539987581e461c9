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

    public void Excute(BattleCommand bc, Action onActionFinish) => Battle.StartRoutine(Act(bc, bc.user), onEnd: onActionFinish);
    protected abstract IEnumerable<Wait> Act(BattleCommand bc, Battler user);

    // ---- Steps ----
    protected static List<Battler> Candidates(Battler user) => Battle.GetTargetListByRange(user, AttackRange.SingleEnemy);
    /// <summary>None when nobody is left.</summary>
    protected static Battler? ChooseTarget(Battler user) => Candidates(user) is { Count: > 0 } all ? all[Dice.Range(0, all.Count)] : null;

    protected static Wait Say(string text) => BattleMsgPanel.Line(text, clear: true);
    protected static Wait Add(string text) => BattleMsgPanel.Line(text);
    protected Wait FlashUp(Battler user) => Wait.Done(next => user.Flash(matArr, next));
    protected static Wait Knock(Battler target) => Wait.Done(next => target.OffsetAnim(next, new(0.3f, 0, 0)));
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

/// <summary>The ordinary attack. Enemies without actions of their own have it too.</summary>
public class Action_EnemyNormalAtk : EnemyAction
{
    public string atkText = "攻击";
    protected virtual DamageType Element => DamageType.Normal;

    protected override IEnumerable<Wait> Act(BattleCommand bc, Battler user)
    {
        if (ChooseTarget(user) is not { } target) yield break;
        if (user.GetBuffNum(BuffID.jiakechong) is { } shots && Dice.Next() < 0.5f) shots.turnLeft++;
        yield return FlashUp(user);
        user.PlaySE(atkAC);
        yield return Say(user.GetMsgAtkWithText(atkText));
        yield return Knock(target);
        target.PlaySE(defAC);
        yield return Wait.Done(next => ActionUtil.HandleDamageCommon(user, target, null, true, new DamageInput(bc, target, Element), next));
    }
}

/// <summary>Piercing sound.</summary>
public sealed class Action_DovrinSonic : Action_EnemyNormalAtk
{
    public Action_DovrinSonic() => atkText = "使出了刺耳的音波";
    protected override DamageType Element => DamageType.Sound;
}

/// <summary>Does nothing.</summary>
public sealed class Action_EnemyIdel : EnemyAction
{
    public string idelText = "在耍酒疯";
    public Clip? idelClip;

    protected override IEnumerable<Wait> Act(BattleCommand bc, Battler user)
    {
        user.PlaySE(idelClip);
        yield return Say(user.GetMsgAtkWithText(idelText));
    }
}

/// <summary>The weaker it is, the likelier it burrows (遁地) and leaves a mine on the map.</summary>
public sealed class Action_EnemyDundi : EnemyAction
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
