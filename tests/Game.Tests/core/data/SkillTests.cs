/*
 * Checks how a skill counts its uses, how its texts take the numbers of a level, and under which
 * key the name of a raised skill is found. Each test sets up the skill "s" with only the fields it
 * needs and reads the result back. Levels count from 1, the arrays behind them from 0.
 */
namespace Vantor.Tests.core;

public class SkillTests
{
    [Theory]
    [InlineData(SkillType.Human, 3, 3, 1, 2, 3)]
    [InlineData(SkillType.Human, -1, -1, -1, -1, -1)]   // unlimited
    [InlineData(SkillType.Auto, 3, 0, 1, 1, 1)]         // passive: nobody counts
    public void Uses_until_the_next_rest(SkillType type, int most, int fresh, int used, int oneBack, int allBack)
    {
        using var game = TestGame.Bare();
        // Level 1 reads slot 0, so a 9 in a result would mean that the slot of another level was
        // read.
        DataUtil.skillConfigDic.Define("s", config => { config.type = type; config.useTimesMax = [most, 9, 9, 9, 9]; });
        var skill = new SkillInstance("s");
        Assert.Equal((1, fresh), (skill.skillLevel, skill.useTimesLeft));
        skill.useTimesLeft = used;
        // With 3 at most, 1 + 1 gives 2, InitUseTimes then fills up to 3, and one more stays 3.
        // The count of a passive skill is left at 1 by all three calls.
        skill.RecoverUseTimes(1);
        Assert.Equal(oneBack, skill.useTimesLeft);
        skill.InitUseTimes();
        Assert.Equal(allBack, skill.useTimesLeft);
        skill.RecoverUseTimes(1);
        Assert.Equal(allBack, skill.useTimesLeft);
    }

    [Fact]
    public void Texts_hold_the_numbers_of_the_level()
    {
        var template = new Entity("s");
        var numbers = template.Add<Num_Skill>();
        (numbers.number1, numbers.number2) = ([15], [20, 5]);
        template.Add<Des_General>().text = "伤害{0}%<br>概率{1}%";
        template.Add<Des_Level>().text = ["一级{0}", "二级{0}"];
        static string Green(int number) => StringUtil.GetColorTextGreenNamePage(number.ToString());

        Assert.Equal($"伤害{Green(20)}%\n概率{Green(5)}%", template.Need<Des_General>().GetDescription(2));
        // Level 0 reads as level 1, whose list [15] has nothing for the second mark, so {1} stays
        // in the text.
        Assert.Equal($"伤害{Green(15)}%\n概率{{1}}%", template.Need<Des_General>().GetDescription(0));
        Assert.Equal($"二级{Green(20)}", template.Need<Des_Level>().GetDescription(2));
    }

    [Theory]
    [InlineData(true, 1, "重击")]
    [InlineData(true, 3, "重击三级")]
    [InlineData(false, 3, "重击")]
    public void Raised_skills_have_names_of_their_own(bool canLevelUp, int level, string expected)
    {
        using var game = TestGame.Bare();
        // The key of a raised name is the id, an L and the level, here sL3.
        foreach (var (id, name) in new[] { ("s", "重击"), ("sL3", "重击三级") }) DataUtil.nameDataDic[id] = new(id, name);
        var config = DataUtil.skillConfigDic.Define("s", config => { config.id = "s"; config.canLevelUp = canLevelUp; });
        Assert.Equal(expected, config.GetSkillName(level));
    }
}
