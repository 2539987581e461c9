/*
 * Checks how a party member grows, what gear adds to the member's figures, and how experience,
 * healing and rest change them. A member finds its profession through its actor definition, so
 * DefineSoldier fills the actor, profession and skill tables before members who need them are
 * made. Growth holds random parts, which the tests meet with ranges or with differences taken
 * before and after. Values are stored with fractions, and the getters give them out cut to whole
 * numbers.
 */
namespace Vantor.Tests.core;

public class MemberTests
{
    /// <summary>
    /// The profession's key "Soldier" is the name of the enum value. The skills come at levels 1,
    /// 11 and 12, so a member of level 11 has two and gains the third with the next level.
    /// </summary>
    static void DefineSoldier()
    {
        DataUtil.actorConfigDic.Define("a", actor => actor.prof = ActorProfession.Soldier);
        DataUtil.profConfigDic.Define("Soldier", prof =>
        {
            (prof.hpMaxInit, prof.hpMaxGrow, prof.speedInit, prof.speedGrow, prof.staminaInit) = (100, 10, 5.5f, 1.5f, 8.9f);
            prof.skillToLeartList = [new() { id = "first", num = 1 }, new() { id = "second", num = 11 }, new() { id = "third", num = 12 }];
        });
        foreach (string skill in new[] { "first", "second", "third" }) DataUtil.skillConfigDic.Define(skill, config => config.useTimesMax = [3, 4, 5, 6, 7]);
    }

    /// <summary>
    /// Level 11 means ten steps: strength is 10 + 10 × 4.5 = 55 and hpMax 100 plus 80 to 120. Skill
    /// points grow by 8 to 12 a level as well, from 0 at level 1.
    /// </summary>
    [Theory]
    [InlineData(1, 0, 10, 100, 100, 1)]
    [InlineData(11, 10000, 55, 180, 220, 2)]    // ten levels of 8 to 12 each
    public void A_new_member_has_grown_to_its_level(int level, int exp, int strength, int hpLow, int hpHigh, int skills)
    {
        using var game = TestGame.Bare();
        DefineSoldier();
        var member = new ActorStat("a", level);
        Assert.Equal((exp, strength, skills), (member.exp, member.GetStrength(), member.skills.Count));
        Assert.InRange(member.hp, hpLow, hpHigh);
        Assert.True(member.IsFullHp());
        Assert.InRange(member.skillPoint, 8 * (level - 1), 12 * (level - 1));
    }

    [Fact]
    public void A_level_up_tells_what_the_screens_will_show()
    {
        using var game = TestGame.Bare();
        DefineSoldier();
        var member = new ActorStat("a", 11);
        // These must be read first, since the call below raises the member itself as well as
        // reporting the change.
        int hp = member.hpMax, speed = member.GetSpeed(), points = member.skillPoint;
        var change = DataUtil.profConfigDic["Soldier"].OnLevelUpGetActorPropertyChange(member);
        // Strength goes from 55 to 59.5, which is shown as 59.
        Assert.Equal((12, 4.5f, 59), (member.level, change.strength, member.GetStrength()));
        // The reported speed has to match the step between the whole numbers shown: from 5.5 to 7
        // the screen goes from 5 to 7, a step of 2, where a raw growth of 1.5 would be cut to 1.
        Assert.Equal((member.hpMax - hp, member.GetSpeed() - speed, member.skillPoint - points), (change.hpMax, (int)change.speed, (int)change.skillPoint));
        Assert.Equal(["third"], change.newSkillIds);
    }

    /// <summary>
    /// At level 40 the stored 3 is replaced by 10 + 39 × 4.5 = 185.5; at 41 the stored value is
    /// left as it is.
    /// </summary>
    [Fact]
    public void Strength_follows_the_level_up_to_40()
    {
        using var game = TestGame.Bare();
        DefineSoldier();
        ActorStat young = new() { id = "a", level = 40, strength = 3 }, old = new() { id = "a", level = 41, strength = 3 };
        ActorStrengthRules.NormalizeSave(new() { actors = [young], initActorStatDic = { ["a"] = old } });
        Assert.Equal((185.5f, 3f), (young.strength, old.strength));
    }

    /// <summary>
    /// Helmet and ring count, but the gun in slot 0 gives nothing except its attack, even with the
    /// same buffs and affix.
    /// </summary>
    [Fact]
    public void Gear_counts_and_weapons_do_not()
    {
        using var game = TestGame.Bare();
        ItemInstance Make(string id, int value) => Definitions.Piece(id, data =>
        {
            (data.value, data.speed, data.defIce) = (value, 2, 7);
            data.startBuff = [new() { id = "hpMaxUp", num = 50 }, new() { id = "other", num = 9 }];
        });
        var member = new ActorStat { hpMax = 100, speed = 5.9f, stamina = 8.9f, battleLevel = 1.5f, equiped = [Make("gun", 30), null, null, Make("helmet", 4), null, null, null, null, Make("ring", 1)] };
        member.equiped[8]!.affixId = member.equiped[0]!.affixId = BuffID.affix_kuangzhan;
        member.equiped[8]!.affixStar = member.equiped[0]!.affixStar = 3;

        // Two buffs of 50 bring 100 to 200 and "other" is ignored. Speed is 5.9 + 2 + 2 = 9.9,
        // shown as 9; defence 8.9 + 4 + 1 = 13.9, shown as 13; ice 7 + 7.
        Assert.Equal((200, 9, 13, 14), (member.GetHpMax(), member.GetSpeed(), member.GetDef(), member.GetRes(AttackProperty.Ice)));
        // Without the helmet in slot 3 speed is 7.9 and defence 9.9, both cut.
        Assert.Equal((7, 9), (member.GetSpeedExcludingSlot(3), member.GetDefExcludingSlot(3)));
        // The ring's three stars lift 1.5 to 4.5, shown as 4; counting the gun's stars too would
        // give 7.
        Assert.Equal((0, 4), (member.GetRes(AttackProperty.Normal), member.GetBattleLevel()));
        // An empty slot and an index of -1 both give 0 instead of throwing.
        Assert.Equal((30, 0, 0), (member.GetAtkByIndex(0), member.GetAtkByIndex(1), member.GetAtkByIndex(-1)));

        Assert.True(member.OnAddHp(999));
        Assert.Equal(200, member.hp);
        // Healing stops at the maximum with gear, but damage isn't stopped at 0: 200 - 300 leaves
        // -100.
        Assert.False(member.OnAddHp(-300));
        Assert.Equal(-100, member.hp);
    }

    /// <summary>
    /// Below the highest level the gain is added, 30 + 10. At that level it isn't: the stored 90
    /// becomes 50.
    /// </summary>
    [Fact]
    public void Experience_ends_at_the_highest_level()
    {
        using var game = TestGame.Bare();
        RuntimeTuning.MaxLevel = 3;
        ActorStat below = new() { level = 2, exp = 30 }, at = new() { level = 3, exp = 90 };
        foreach (var member in new[] { below, at }) member.OnAddExp(10);
        Assert.Equal((40, 50), (below.exp, at.exp));
    }

    /// <summary>
    /// A limited rest gives back one use, 1 to 2, and a full one refills to 3, the first entry of
    /// useTimesMax. With 0 hp neither hp nor skill uses come back.
    /// </summary>
    [Theory]
    [InlineData(5, true, 100, 2)]
    [InlineData(5, false, 100, 3)]
    [InlineData(0, false, 0, 1)]                // no rest revives the dead
    public void A_rest(int hp, bool limited, int hpAfter, int usesAfter)
    {
        using var game = TestGame.Bare();
        DefineSoldier();
        var member = new ActorStat { hp = hp, hpMax = 100, skills = [new("first") { useTimesLeft = 1 }] };
        member.OnInn(limited);
        Assert.Equal((hpAfter, usesAfter), (member.hp, member.skills[0].useTimesLeft));
    }
}
