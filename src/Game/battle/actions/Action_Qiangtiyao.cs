namespace Vantor;

/// <summary>A drug that strengthens its user (强体药) until the end of the battle, five times at most.</summary>
public sealed class Action_Qiangtiyao : Component, I_Action
{
    [NotBuilt] public void Excute(BattleCommand bc, Action onActionFinish) => onActionFinish();
    [NotBuilt] public static bool CanUse(BattleCommand? command) => false;
    /// <summary>What the unit has gained in strength.</summary>
    [NotBuilt] public static int Bonus(Battler user) => 0;
}
