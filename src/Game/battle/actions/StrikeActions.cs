/*
 * Plays a close-combat attack as one routine: settle the targets, sound, message, broadcast, then
 * the blow. Subclasses supply the blow in Strike and have to see that next is called, because the
 * routine waits for it before onActionFinish can run.
 */
namespace Vantor;

/// <summary>Attacks that reach their target with the hand.</summary>
public abstract class StrikeAction : Component, I_Action
{
    public Clip? atkAC;

    public void Excute(BattleCommand bc, Action onActionFinish) => BattleManager.instance.StartRoutine(Attack(bc), onEnd: onActionFinish);

    IEnumerable<Wait> Attack(BattleCommand bc)
    {
        bc.targets = BattleCommand.FilterTargets(bc.targets);
        // Holds the routine until the new targets are in the command; that list can still be
        // empty.
        if (bc.targets.Count == 0) yield return Wait.Done(next => ActionUtil.GetRandomTargetsForBC(bc, targets => { bc.targets = targets; next(); }, null));
        bc.user.PlaySE(atkAC);
        if (!bc.arenaReplayFollowUp) yield return BattleMsgPanel.Line(bc.user.GetMsgAtk(), clear: true);
        // A replayed attack is not broadcast, or it would be sent out a second time.
        if (!bc.arenaReplay) TeamBattleClient.BroadcastShot(bc);
        yield return Wait.Done(next => Strike(bc, next));
    }
    protected abstract void Strike(BattleCommand bc, Action next);
}

/// <summary>With bare hands.</summary>
public sealed class Action_PlayerEmpty : StrikeAction
{
    protected override void Strike(BattleCommand bc, Action next) => bc.user.HandlePlayerEmpty(bc, next);
}

/// <summary>With a blade (钢刀).</summary>
public sealed class Action_Gangdao : StrikeAction
{
    public Clip? defAC;
    protected override void Strike(BattleCommand bc, Action next) => bc.user.HandlePlayerNearAtk(bc, defAC, next);
}
