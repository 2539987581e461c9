/*
 * Checks the plain lookups and rules of DataUtil: experience, item families, skill numbers,
 * learning, shuffling and stripping tags. Theories cover the tables with values at their edges.
 * The tests on skills and learning start a bare game and put their own definitions into the
 * dictionaries that DataUtil reads.
 */
namespace Vantor.Tests;

public class DataUtilTests
{
    /// <summary>
    /// Levels 0 and 98 both give 9999999, and 99 goes beyond it, so that number is no upper limit.
    /// </summary>
    [Theory]
    [InlineData(0, 9999999)]
    [InlineData(1, 10)]
    [InlineData(39, 655300)]
    [InlineData(97, 9635200)]
    [InlineData(98, 9999999)]
    [InlineData(99, 10599999)]
    public void Experience_for_the_next_level(int level, int expected) => Assert.Equal(expected, DataUtil.GetExpMax(level));

    /// <summary>
    /// The slot is the index for armour worn by people; -1 means none, even for a weapon that can
    /// be equipped. Tank armour and shells belong to tanks without being equipment, and values
    /// outside the enum fall into no family.
    /// </summary>
    [Theory]
    [InlineData(ItemType.HumanWeapon, true, true, false, false, -1)]
    [InlineData(ItemType.HumanHelmet, true, true, false, false, 3)]
    [InlineData(ItemType.HumanJewelry, true, true, false, false, 8)]
    [InlineData(ItemType.TankArmor, false, false, true, false, -1)]
    [InlineData(ItemType.TankMain, false, true, true, true, -1)]
    [InlineData(ItemType.TankEngine, false, true, true, true, -1)]
    [InlineData(ItemType.TankAmmo, false, false, true, false, -1)]
    [InlineData((ItemType)(-1), false, false, false, false, -1)]
    [InlineData((ItemType)20, false, false, false, false, -1)]
    public void Item_types_fall_into_families(ItemType type, bool human, bool equip, bool tank, bool tankEquip, int slot)
    {
        Assert.Equal((human, equip, tank, tankEquip), (DataUtil.IsHumanItem(type), DataUtil.IsEquip(type), DataUtil.IsTankItem(type), DataUtil.IsTankEquip(type)));
        Assert.Equal(slot, DataUtil.GetEquipFangjuIndex(type));
    }

    [Fact]
    public void Skills_count_with_the_numbers_of_their_level()
    {
        using var game = TestGame.Bare();
        var template = new Entity("soldier_0001");
        // One number for each level; numbers and SkillConfig sit on the same entity, which is what
        // the dictionary entry leads to.
        template.Add<Num_Skill>().number2 = [50, 100];
        DataUtil.skillConfigDic["soldier_0001"] = template.Add<SkillConfig>();
        var skill = new SkillInstance { id = "soldier_0001", skillLevel = 2 };
        var member = new ActorStat { skills = [skill] };

        Assert.Equal(16, DataUtil.soldier_0001(33, member));
        // A member without the skill gets 0 and no exception.
        Assert.Equal(0, DataUtil.soldier_0001(33, new ActorStat()));
        Assert.Equal(51, DataUtil.soldier_0003(skill));
        skill.skillLevel = 1;                                                   // no chance given
        Assert.Equal(0, DataUtil.soldier_0003(skill));
    }

    [Fact]
    public void A_member_learns_what_its_profession_has_by_then()
    {
        using var game = TestGame.Bare();
        DataUtil.actorConfigDic["a"] = new Entity().Add<ActorConfig>();
        DataUtil.actorConfigDic["a"].prof = ActorProfession.Nurse;
        // The key is the name of the profession in the enum, which links the member's prof to its
        // list of skills.
        DataUtil.profConfigDic["Nurse"] = new Entity().Add<ProfConfig>();
        // Here num is the level at which a skill is learnt. At level 5, late needs 6 and drops
        // out, now is just reached, and known is left out because the member has it.
        DataUtil.profConfigDic["Nurse"].skillToLeartList = [new() { id = "late", num = 6 }, new() { id = "now", num = 5 }, new() { id = "known", num = 1 }, new() { id = "first", num = 1 }];
        var member = new ActorStat { id = "a", level = 5, skills = [new() { id = "known" }] };

        // The order is that of the profession's list, not that of the levels.
        Assert.Equal(["now", "first"], DataUtil.GetActorNotLearnSkill(member));
    }

    [Fact]
    public void Shuffled_copies_hold_the_same_and_leave_the_list_alone()
    {
        List<int> numbers = [.. Enumerable.Range(0, 50)];
        var shuffled = DataUtil.RandomSortList(numbers);
        Assert.Equal(Enumerable.Range(0, 50), numbers);
        // With fifty numbers the chance of drawing the old order again is too small to matter.
        Assert.NotEqual(numbers, shuffled);
        Assert.Equal(numbers, shuffled.Order());
    }

    /// <summary>
    /// A single &lt; that opens no tag has to survive.
    /// </summary>
    [Theory]
    [InlineData("<b><color=#fff>砂原</color></b>", "砂原")]
    [InlineData("1 < 2", "1 < 2")]
    public void Tags_are_taken_out_of_texts(string text, string expected) => Assert.Equal(expected, DataUtil.RemoveHtmlTags(text));
}
