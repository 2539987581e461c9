/*
 * Opens a real battle, waits for the command menu to have the focus and picks the skill list with
 * one press, which must leave that list open and not also choose an entry.
 */
using Vantor.Engine;
using Vantor.Testing;

namespace Vantor.Tests;

public class BattleMenuTests
{
    [Fact]
    public void The_press_that_opens_a_list_chooses_nothing_in_it()
    {
        using var game = TestGame.Rich();
        Assert.True(GameManager.instance.OnBattleForEnemyGroup(PrefabUtil.GetEnemyGroupObj("EG_00001")!));
        TestGame.Until(() => BattleMenuPanel.GetInstance() is { battler: not null, HasFocus: true });
        TestGame.Taps(Key.Right, Key.Right, Key.A);
        Assert.True(BattleCommandPanel.instance.HasFocus);
        Assert.Equal(BattleCommandPanelType.Skill, BattleCommandPanel.instance.openType);
    }
}
