namespace Vantor;

/// <summary>What each kind of party command does, and escapes.</summary>
public sealed partial class BattleManager
{
    /// <summary>Ends with <see cref="OnFinishOneCommand"/>.</summary>
    [NotBuilt] public void HandleActionPlayer(BattleCommand battleCommand) => StartRoutine(OnFinishOneCommand());
    /// <summary>The chance that an escape succeeds.</summary>
    [NotBuilt] public float GetRunawayRate() => 0;
    /// <summary>An enemy runs away; the battle treats it like a fallen one.</summary>
    public void OnEnemyEscape(Battler user, Action? onFinish) => AfterHandleDeadAnim([user], onFinish);
}
