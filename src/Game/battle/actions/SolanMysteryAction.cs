namespace Vantor;

/// <summary>The mystery man never strikes: he teases, or he is gone, and the battle with him.</summary>
public sealed class SolanMysteryAction : Component, I_Action
{
    const float EscapeChance = 0.4f, ChanceInNinthTurn = 0.625f;

    public void Excute(BattleCommand command, Action onActionFinish)
    {
        var (battle, user) = (BattleManager.instance, command.user);
        if (Dice.Next() >= (battle.turnNum % 9 == 0 ? ChanceInNinthTurn : EscapeChance))
        {
            BattleMsgPanel.instance.Open(user.GetMsgAtkWithText("挑衅……"), true, onActionFinish, false);
            return;
        }
        AudioSEManager.instance.OnEscape();
        BattleMsgPanel.instance.Open(user.GetBattlerName() + "逃走了！", true, () => battle.OnBattleEnd(isAlive: true, isWin: false), false);
    }
}
