namespace Vantor;

/// <summary>
/// Told in one round and struck in the next, so that the party can answer. It opens each round of its enemy; whoever sleeps through the
/// second half has forgotten it.
/// </summary>
public abstract class ForetoldAction : EnemyAction
{
    /// <summary>Of the enemy's own attack.</summary>
    public float damageRate = 1;

    protected abstract string Warning(List<Battler> meant);
    protected abstract string Blow { get; }
    /// <summary>Said when it finds nobody.</summary>
    protected virtual string InVain => Blow;
    /// <summary>What the party gains then.</summary>
    protected virtual void Relent(Battler user) { }

    /// <summary>Whom it is meant for.</summary>
    protected abstract List<Battler> Choose(Battler user);
    /// <summary>Whom it really hits a round later.</summary>
    protected abstract List<Battler> Victims(Battler user, List<Battler> meant);

    /// <summary>Each mark remembers whose blow it announces.</summary>
    static List<Battler> MeantBy(Battler user) => Battle.battlers.FindAll(unit => unit.GetHp() > 0 && unit.GetBuffNum(BuffID.foretold)?.remark == BattleUnitId.KeyOf(user));

    /// <summary>Of a whole herd one winds up at a time: the party can answer that.</summary>
    public static bool MayOpen(Battler user) => Battle.battlers.TrueForAll(unit => unit.GetBuffNum(BuffID.foretold) is not { } mark || mark.remark == BattleUnitId.KeyOf(user));

    /// <summary>Nobody need fear the blow of somebody who has fallen.</summary>
    public static void Forget(Battler user) => MeantBy(user).ForEach(unit => unit.RemoveBuff(BuffID.foretold));

    protected override IEnumerable<Wait> Act(BattleCommand bc, Battler user)
    {
        bc.atkFix = (int)(damageRate * user.GetEnemyAtk());
        var meant = MeantBy(user);
        var hits = (meant.Count == 0 ? Choose(user) : Victims(user, meant)).ConvertAll(target => new DamageInput(bc, target, DamageType.Normal));
        yield return Wait.For(Strike(bc, hits));
        if (meant.Count == 0) foreach (var hit in hits) Mark(hit.defer, user);
        else
        {
            Forget(user);
            if (hits.Count == 0) Relent(user);
            yield return Wait.For(ApplyAll(hits, 1));
        }
        yield return Wait.Seconds(0.3f);
    }

    static void Mark(Battler target, Battler user)
    {
        if (target.AddBuff(BuffID.foretold, 2) is not { } mark) return;
        // First: guests hear of the mark when it is shown.
        mark.remark = BattleUnitId.KeyOf(user);
        Effects.ShowStatus(target, mark, "Anim_warningBUFF");
    }

    protected override IEnumerable<Wait> Show(Battler user, List<DamageInput> hits)
    {
        yield return FlashUp(user);
        if (MeantBy(user).Count == 0) { yield return Say(user.GetMsgAtkWithText(Warning(hits.ConvertAll(hit => hit.defer)))); yield break; }
        user.PlaySE(atkAC);
        yield return Say(user.GetMsgAtkWithText(hits.Count == 0 ? InVain : Blow));
        foreach (var hit in hits)
        {
            yield return Knock(hit.defer);
            hit.defer.PlaySE(defAC);
            BattleHitReaction.Present(hit);
        }
    }
}

/// <summary>A heavy blow, long aimed at one of the party: a hook on a chain, a buffalo that gives way to nobody. He can defend himself, or somebody covers him.</summary>
public sealed class Action_AimedBlow : ForetoldAction
{
    /// <summary>Goes on with the name of whom it is meant for.</summary>
    public string warningText = "盯上了";
    public string blowText = "扑了过来";

    protected override string Warning(List<Battler> meant) => warningText + meant.FirstOrDefault()?.GetBattlerName();
    protected override string Blow => blowText;

    protected override List<Battler> Choose(Battler user) => Candidates(user).FindAll(unit => unit.GetHp() > 0) is { Count: > 0 } all ? [all[Dice.Range(0, all.Count)]] : [];
    protected override List<Battler> Victims(Battler user, List<Battler> meant) => Candidates(user).Exists(meant.Contains) ? meant : Choose(user);
}

/// <summary>
/// Meant for everybody who moves: the night watchman asks for badges (工作证), a singer takes breath for a high note. Who defends himself is spared;
/// when all do, it turns its back on them for a round.
/// </summary>
public sealed class Action_查证 : ForetoldAction
{
    public string warningText = "要查工作证：都站好，别动";
    public string blowText = "抓住了乱动的人";
    public string inVainText = "点了点头，转身巡逻去了";

    protected override string Warning(List<Battler> meant) => warningText;
    protected override string Blow => blowText;
    protected override string InVain => inVainText;
    protected override void Relent(Battler user) => user.AddBuff(BuffID.beituxi, 2);

    protected override List<Battler> Choose(Battler user) => Battle.GetTargetListByRange(user, AttackRange.AllEnemy).FindAll(unit => unit.GetHp() > 0);
    protected override List<Battler> Victims(Battler user, List<Battler> meant) => meant.FindAll(unit => unit.GetBuffNum(BuffID.fangyu) == null);
}
