/*
 * Opens the list of enemies that a skill can call up and follows a choice to its end: a battle, a
 * return to the map or a refusal. Open builds an area with the wanted number of groups and hands
 * its first page to the panel; Read then leads through the narration that answers a choice. The
 * outcome is steered by the static values in BattleTuning and TeamRules, which must be set before
 * the A that makes the choice.
 */
using Vantor.Testing;
using Vantor.Tests.world;

namespace Vantor.Tests.ui;

public class LureTests
{
    /// <summary>
    /// Only a pattern: Open gives the actor a copy, so the uses spent in a test are not taken from
    /// here.
    /// </summary>
    static readonly SkillInstance Skill = new() { id = "vantor_0005", skillLevel = 1, useTimesLeft = 3 };

    /// <summary>A list of so many enemies, over the skills of a member who can lure them.</summary>
    static EnemyListPanel Open(int enemies, EnemyLsitOpenType type = EnemyLsitOpenType.Youdi)
    {
        // Comes first, because the enemy list is reached through the skill list's enemyListPanel.
        SkillListPanel.instance.Open(SaveManager.GetSavePlayer()!.actors[0]);
        var area = new Entity("area").Add<AreaConfig>();
        for (int i = 0; i < enemies; i++)
        {
            var group = SmallMaps.Group("group" + i);
            group.Need<EnemyGroupConfig>().youdiEnemyId = "enemy" + i;
            // Stored under the group's own name, so that a battle can load the chosen group by its
            // path.
            Templates.Put("Prefab/EnemyGroup/group" + i, group);
            area.enemyGroupList.Add(new() { enemyGroup = group });
        }
        var panel = SkillListPanel.instance.enemyListPanel!;
        panel.Open(type, area.GetEnemyListPage(0, 8), area, new ActorStat { skills = [Skill.Copy()] }, 0, 0);
        return panel;
    }

    /// <summary>Ends the typing, then goes on.</summary>
    static void Read()
    {
        TestGame.Taps(Key.A, Key.A);
    }

    /// <summary>
    /// In the first row a use is spent, 3 to 2, and an enemy found. In the second nothing is found
    /// and, with a no-cost value of 1, all three uses remain.
    /// </summary>
    [Theory]
    [InlineData(150, 0, true, 2)]
    [InlineData(0.1f, 1, false, 3)]
    public void A_search_ends_in_a_battle_or_back_on_the_map(float hitRate, float noCost, bool found, int usesLeft)
    {
        using var game = TestGame.World();
        (BattleTuning.BountyHitRate, BattleTuning.BountyNoCost) = (hitRate, noCost);
        var panel = Open(9);
        // Nine enemies fill a page of eight and leave one over. Left turns from page 0 to page 1,
        // where the only entry is group8.
        TestGame.Tap(Key.Left);
        Assert.Equal((1, 1), (panel.pageIndex, panel.curPageMaxCount));
        TestGame.Tap(Key.A);
        Assert.False(panel.Entity.Shown);
        Read();
        Assert.Equal(usesLeft, panel.actorStat!.skills[0].useTimesLeft);
        Read();
        Assert.Equal((found, found), (GameManager.instance.BattleSceneBusy(), GameManager.instance.isPause));
        if (found) Assert.Equal("group8", BattleParam.encounterEnemyGroup!.Name);
    }

    [Fact]
    public void The_list_reads_the_buttons_again_when_nobody_can_be_lured()
    {
        using var game = TestGame.World();
        // With an empty list A opens nothing, so the panel must keep the focus.
        var panel = Open(0);
        TestGame.Tap(Key.A);
        Assert.True(panel.HasFocus);

        panel = Open(1);
        TeamRules.CanUseLure = false;
        TestGame.Tap(Key.A);
        // The refusal takes the focus while it is read; the list stays open beneath and gets it
        // back afterwards.
        Assert.False(panel.HasFocus);
        Read();
        Assert.True(panel.HasFocus && panel.Entity.Shown && !AsidePanel.instance.Entity.Shown);
    }

    [Fact]
    public void Who_only_scents_cannot_choose()
    {
        using var game = TestGame.World();
        var panel = Open(2, EnemyLsitOpenType.Liewudeqixi);
        TestGame.Tap(Key.A);
        Assert.True(panel.HasFocus);
        TestGame.Tap(Key.B);
        Assert.False(panel.Entity.Shown);
    }
}
