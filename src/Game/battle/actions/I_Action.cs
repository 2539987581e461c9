namespace Vantor;

/// <summary>What a command does. Lies on the template of the item, skill or enemy action, and serves all units: waits run on the user.</summary>
public interface I_Action
{
    /// <param name="onActionFinish">To be called once, after everything is shown and applied.</param>
    void Excute(BattleCommand bc, Action onActionFinish);
}

/// <summary>An effect that can be played.</summary>
public interface I_Anim
{
    void AnimStart(Action onFinish);
}
