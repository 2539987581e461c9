/*
 * Plays one turn of the mystery man with a chosen draw and sees which way it ends: running away
 * calls the handler for a lost battle, teasing calls the action's own callback.
 */
namespace Vantor.Tests;

/// <summary>The mystery man (神秘人) runs away or teases.</summary>
public class MysteryManTests
{
    /// <summary>
    /// The draw 0.5 tells the turns apart: too high to run in turn 1, low enough in turn 9.
    /// </summary>
    [Theory]
    [InlineData(0.1f, 1, true)]
    [InlineData(0.5f, 1, false)]
    [InlineData(0.5f, 9, true)]
    [InlineData(0.7f, 9, false)]
    public void He_runs_more_often_in_every_ninth_turn(float draw, int turn, bool runs)
    {
        using var game = TestGame.World();
        var battle = BattleStage.Open();
        battle.Entity.Add<AudioPlayer>();
        battle.turnNum = turn;
        var man = BattleStage.Enemy("神秘人");
        bool goesOn = false, isOver = false;
        BattleParam.onLoseBattleAction = () => isOver = true;
        // Looks for a seed whose first draw lies within 0.01 of the wanted one. First stops right
        // after that draw, so the outer call seeds again to let the action receive it.
        Dice.Seed(Enumerable.Range(0, 10_000).First(seed => { Dice.Seed(seed); return Math.Abs(Dice.Next() - draw) < 0.01f; }));

        man.Entity.Add<SolanMysteryAction>().Excute(new() { user = man }, () => goesOn = true);
        TestGame.Until(() => { if (BattleMsgPanel.instance.Exists()) BattleMsgPanel.instance.PressEnter(); return goesOn || isOver; });
        Assert.Equal((runs, !runs), (isOver, goesOn));
    }
}
