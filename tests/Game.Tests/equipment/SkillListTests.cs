/*
 * Checks the skill list and the message box that belongs to it: using a skill, raising its level,
 * turning pages and members. Skill registers a config and builds an instance, and Open gives such
 * skills to the hero and shows the list. Answers appear in Box, which takes the focus from the
 * list; Read ends the typing and dismisses the message, after which the list must have the focus
 * again.
 */
using Vantor.Testing;
using static Vantor.Tests.equipment.Wardrobe;

namespace Vantor.Tests.equipment;

public class SkillListTests
{
    static SkillListPanel Panel => SkillListPanel.instance;
    static SkillAsidePanel Box => Panel.skillAsidePanel!;

    /// <summary>
    /// Raising a skill from level n costs levelupExp[n - 1], so four prices serve five levels: from
    /// 4 to 5 it costs 40.
    /// </summary>
    static SkillInstance Skill(string id, SkillType type = SkillType.Move, int level = 1, int uses = 3)
    {
        var config = new Entity(id).Add<SkillConfig>();
        (config.id, config.type, config.useTimesMax, config.levelupExp) = (id, type, [3, 3, 3, 3, 3], [10, 20, 30, 40]);
        DataUtil.skillConfigDic[id] = config;
        return new SkillInstance { id = id, type = type, skillLevel = level, useTimesLeft = uses };
    }

    /// <summary>
    /// Pack comes first because it opens the menu; it also empties the bag, which is why the repair
    /// skill finds no tools.
    /// </summary>
    static void Open(params SkillInstance[] skills)
    {
        Pack();
        Hero.skills = [.. skills];
        Panel.Open(Hero);
    }

    /// <summary>
    /// The first row shows that spent uses are reported before the skill's own condition: the same
    /// id with 3 uses left gets a different answer.
    /// </summary>
    [Theory]
    [InlineData("vantor_0001", SkillType.Move, 0, "使用次数耗尽")]
    [InlineData("any", SkillType.Tank, 3, "现在不能使用")]
    [InlineData("any", SkillType.Move, 3, "现在不能使用")]
    [InlineData("vantor_0001", SkillType.Move, 3, "没有怪物的味道")]
    [InlineData("mechanic_0001", SkillType.Repair, 3, "修理工具不足")]
    public void Every_answer_of_a_skill_leads_back_to_the_list(string id, SkillType type, int uses, string answer)
    {
        using var game = TestGame.World();
        Open(Skill(id, type, uses: uses));
        TestGame.Tap(Key.A);
        Assert.Contains(answer, Box.contetnAniming);
        Assert.False(Panel.HasFocus);
        Read();
        Assert.Equal((true, false, true), (Panel.HasFocus, Box.Entity.Shown, Panel.Entity.Shown));
    }

    [Fact]
    public void A_skill_is_amplified_for_points_until_the_highest_level()
    {
        using var game = TestGame.World();
        var skill = Skill("any", level: 4);
        Open(skill);
        Hero.skillPoint = 39;
        TestGame.Tap(Key.Y);
        Assert.Contains("无法进行增幅", Box.contetnAniming);
        Read();

        // The price at level 4 is 40, so 39 points were refused and 45 leave 5. Up moves from the
        // harmless answer to the one that pays.
        Hero.skillPoint = 45;
        TestGame.Tap(Key.Y);
        TestGame.Tap(Key.A);   // the harmless answer comes first
        Assert.Equal((4, true), (skill.skillLevel, Panel.HasFocus));
        TestGame.Taps(Key.Y, Key.Up, Key.A);
        Read();
        Assert.Equal((5, 5, 3, true), (skill.skillLevel, Hero.skillPoint, skill.useTimesLeft, Panel.HasFocus));
        TestGame.Tap(Key.Y);
        Assert.Contains("无法再增幅", Box.contetnAniming);
    }

    /// <summary>
    /// Seven skills make a page of six and a page of one. The second member has none: the page
    /// falls back to 0, the cursor to -1, and A, Y, Up and Left must do nothing, while the page
    /// count still reads 1/1.
    /// </summary>
    [Fact]
    public void A_member_with_fewer_pages_or_no_skills_shows_its_last_page()
    {
        using var game = TestGame.World();
        Save.actors.Add(new ActorStat { id = "main2", hp = 1, hpMax = 1 });
        Open([.. Enumerable.Range(0, 7).Select(i => Skill("skill" + i))]);
        TestGame.Tap(Key.Right);
        Assert.Equal((1, 1), (Panel.pageIndex, Panel.curPageMaxCount));
        TestGame.Taps(Key.R, Key.A, Key.Y, Key.Up, Key.Left);
        Assert.Equal((0, -1, true), (Panel.pageIndex, Panel.cursorIndex, Panel.HasFocus));
        Assert.Contains("1/1", TextOf(Panel, "Main/List/P/Page"));
    }

    [Fact]
    public void A_message_tells_once_that_it_stands_there_and_once_that_it_was_read()
    {
        using var game = TestGame.World();
        Open();
        MenuPanel.instance.activeUI = null;
        int typed = 0, read = 0;
        Box.Open("一二三四五六七八", () => typed++, () => read++, true);
        TestGame.Tap(Key.A);
        Assert.Equal((1, 0), (typed, read));
        // The first B dismisses the message; the second must not call the read callback again.
        TestGame.Taps(Key.B, Key.B);
        Assert.Equal((1, 1), (typed, read));
    }
}
