/*
 * Checks how buff instances are made, directly from a definition or by the passive-skill getters,
 * which take their numbers from Num_Skill. Template and Numbered build the content that the
 * getters look up.
 */
namespace Vantor.Tests;

public class BuffInstanceTests
{
    [Fact]
    public void Keeps_within_the_limits_of_its_definition()
    {
        var config = new BuffConfig { id = "sleep", maxTurnLeft = 3 };
        // The 12 turns are cut to the maximum of 3, while the intensity stays 50.
        var buff = new BuffInstance(config, 12, 50);
        Assert.Equal((3, 50), (buff.turnLeft, buff.intensity));
    }

    [Fact]
    public void Passive_skills_write_their_numbers_into_the_remark()
    {
        using var game = TestGame.Bare();
        Template<BuffConfig>("Prefab/Buff/s1").id = "s1";
        Template<BuffConfig>("Prefab/Buff/i1").id = "i1";
        DataUtil.skillConfigDic["s1"] = Numbered<SkillConfig>("s1");
        DataUtil.itemDataDic["i1"] = Numbered<ItemData>("i1");

        // Level 2 reads number2, that is [10, 20, 30], and takes its first two values; the next
        // getter takes only the first.
        var both = Assert.Single(new BuffGet_SkillTwoValue { skillId = "s1" }.GetBuffInstances(2));
        Assert.Equal(("s1", "10-20", 1, 1), (both.id, both.remark, both.turnLeft, both.intensity));
        Assert.Equal("10", Assert.Single(new BuffGet_SkillOneValue { skillId = "s1", buffId = "i1" }.GetBuffInstances(2)).remark);
        // An item has no levels.
        Assert.Equal("7", Assert.Single(new BuffGet_ItemOneValue { itemId = "i1" }.GetBuffInstances(2)).remark);
        // A buff id without a template gives an empty result, not an exception.
        Assert.Empty(new BuffGet_SkillOneValue { skillId = "s1", buffId = "unknown" }.GetBuffInstances(1));
    }

    static T Template<T>(string path) where T : Component, new()
    {
        var template = new Entity(path[(path.LastIndexOf('/') + 1)..]);
        Templates.Put(path, template);
        return template.Add<T>();
    }

    /// <summary>
    /// The numbers sit on the same entity as the returned component; number1 is the list for level
    /// 1 and for items.
    /// </summary>
    static T Numbered<T>(string id) where T : Component, new()
    {
        var template = new Entity(id);
        var numbers = template.Add<Num_Skill>();
        (numbers.number1, numbers.number2) = ([7], [10, 20, 30]);
        return template.Add<T>();
    }
}
