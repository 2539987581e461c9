/*
 * Forces a legend with MUST_MEET_LEGEND and starts the same fight with and without a ban on
 * escape. The levels are summed once an enemy stands in battle, so 1 means a single legend of
 * level one.
 */
using Vantor.Testing;

namespace Vantor.Tests;

public class LegendTests
{
    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 0)]
    public void Nobody_becomes_a_legend_in_a_fight_that_a_story_forces_on_the_party(bool banEscape, int legends)
    {
        using var game = TestGame.Rich();
        GameSetting.MUST_MEET_LEGEND = true;
        GameManager.instance.Fight(PrefabUtil.GetEnemyGroupObj("EG_00020A"), banEscape, onWin: null);
        TestGame.Until(() => BattleManager.GetInstance() is { } battle && battle.battlers.Exists(unit => unit.battlerTeam == BattlerTeam.Enemy));
        Assert.Equal(legends, BattleManager.instance.battlers.Sum(unit => unit.legendLevel));
    }
}
