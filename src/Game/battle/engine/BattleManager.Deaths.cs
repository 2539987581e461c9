namespace Vantor;

/// <summary>Units without HP leave the battle; then both sides are counted.</summary>
public sealed partial class BattleManager
{
    [NotBuilt] public void CheckDeath(Action? onFinish) => onFinish?.Invoke();
    [NotBuilt] public void AfterHandleDeadAnim(List<Battler> deadList, Action? onFinish) => onFinish?.Invoke();
    /// <summary>For deaths that another computer has decided.</summary>
    [NotBuilt] public void DeadAnimOnly(List<Battler>? deadList, Action? onFinish) => onFinish?.Invoke();
    [NotBuilt] public IEnumerable<Wait> BattlerDeadAnimCoroutine(List<Battler> deadList, Action? onFinishAction) { onFinishAction?.Invoke(); yield break; }
    /// <param name="operablePlayer">Living people whom the player commands.</param>
    [NotBuilt] public void CountBattleSides(out int aliveEnemy, out int operablePlayer) => aliveEnemy = operablePlayer = 0;

    /// <param name="upFlag">Down to its lower place, else back up.</param>
    [NotBuilt] public IEnumerable<Wait> GoToPosCouroutine(Entity trans, bool upFlag, Action? onFinishAction) { onFinishAction?.Invoke(); yield break; }
    [NotBuilt] public IEnumerable<Wait> GoToPosCouroutine(Entity trans, Vector3 target, Action? onFinishAction) { onFinishAction?.Invoke(); yield break; }
}
