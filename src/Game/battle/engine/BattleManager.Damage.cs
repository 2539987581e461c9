namespace Vantor;

/// <summary>What a hit does, told line by line; and small steps of actions.</summary>
public sealed partial class BattleManager
{
    /// <param name="needRefresh">The first line clears the box.</param>
    [NotBuilt] public void ApplyDamageCommon(DamageInput damageInput, Action? onFinishAction, bool needRefresh) => onFinishAction?.Invoke();
    /// <summary>The hit heals instead.</summary>
    [NotBuilt] public void ApplyDamageAffixHeal(DamageInput damageInput, Action? onFinishAction, bool needRefresh) => onFinishAction?.Invoke();
    /// <summary>The line about a critical hit (暴击).</summary>
    [NotBuilt] public void ApplyDamageOnShowBaoji(DamageInput damageInput, ref int msgIndex, ref bool needRefresh, Action? onfinish) => onfinish?.Invoke();
    /// <summary>Some enemies react to a hit that they survive.</summary>
    [NotBuilt] public void ApplyDamageCommonTakeDamageNotDead(DamageInput damageInput, Action? onFinishAction, bool needRefresh) => onFinishAction?.Invoke();
    public bool GetApplyDamageNeedRefresh(int msgIndex, ref bool needRefresh) => msgIndex == 0;

    public IEnumerable<Wait> WaitCoroutine(float waitTime, Action onfinish) => Wait.Later(waitTime, onfinish);
    public void WaitCommon(float waitTime, Action onfinish) => StartRoutine(WaitCoroutine(waitTime, onfinish));

    /// <summary>Red for a moment.</summary>
    [NotBuilt] public void TakeDamageAnim(int hpLeft, Battler defer) { }
    [NotBuilt] public void PlayAtkAnim(Entity? animObjAtk, Battler atker, Clip? audio, Action? onFinishAction) => onFinishAction?.Invoke();
    [NotBuilt] public void PlayDefAnim(Entity? animObj, Battler defer, Action? onFinishAction) => onFinishAction?.Invoke();
}
