/*
 * Checks how a hit becomes damage and what it leaves behind, from resistance and a tank's armour
 * to the booking of a kill. Each test builds its own game, disposed at the end, and all but the
 * bonus test open a stage before they put units on it. Constructing a DamageInput already works
 * out the damage; ApplyDamageCommon carries it out and reports back through a callback.
 */
using Vantor.Engine;
using Vantor.Testing;
using Vantor.Tests.core;

namespace Vantor.Tests;

public class DamageTests
{
    /// <summary>
    /// 512 stands for full resistance: 100 * (512 - 256) / 512 = 50, and -256 gives 150. Heal and
    /// Ice pass defFire by and keep their 100.
    /// </summary>
    [Theory]
    [InlineData(512, DamageType.Fire, 0)]
    [InlineData(256, DamageType.Fire, 50)]
    [InlineData(-256, DamageType.Fire, 150)]
    [InlineData(512, DamageType.Heal, 100)]
    [InlineData(512, DamageType.Ice, 100)]
    public void Resistance_counts_against_its_element(int fire, DamageType type, int expected)
    {
        using var game = TestGame.Bare();
        BattleStage.Open();
        var enemy = BattleStage.Enemy("ant");
        enemy.enemyConfig!.defFire = fire;
        Assert.Equal(expected, new DamageInput(100, null, enemy, type).damage);
    }

    /// <summary>
    /// The overflow is the damage less the tank's 30 sp, so -20 means that 20 sp are left. In the
    /// rammed row 50 counts as 100, 100 - 30 = 70 overflows, and half of that, 35, takes the driver
    /// from 100 to 65.
    /// </summary>
    [Theory]
    [InlineData(50, 0, false, 0, 20, 100)]
    [InlineData(10, 0, false, 20, -20, 100)]
    [InlineData(50, 0.5f, true, 0, 70, 65)]         // rammed: what comes through counts twice
    public void A_tank_takes_the_damage_first(int damage, float throughRate, bool isRammed, int sp, int overflow, int hp)
    {
        using var game = TestGame.Bare();
        BattleStage.Open();
        var driver = BattleStage.Member("main1");
        driver.tankStat = new TankStat { sp = 30 };
        BattleTuning.OverflowToActorRate = throughRate;
        if (isRammed) driver.AddBuffSimple(BuffID.chongzhuang, 1);
        Assert.Equal((sp, overflow), driver.TakeDamage(damage, null));
        Assert.Equal(hp, driver.actorStat!.hp);
    }

    [Fact]
    public void A_shield_stops_one_strong_hit_and_then_is_gone()
    {
        using var game = TestGame.World();
        BattleStage.Open();
        // The miss rate goes to 0 so that a chance miss cannot pass for a hit the shield stopped.
        var (hero, enemy) = (BattleStage.Member("main1"), BattleStage.Enemy("crab"));
        (enemy.enemyConfig!.missRate, enemy.shield) = (0, 100);
        DamageInput Hit(int attack) => new(new BattleCommand { user = hero, atkFix = attack }, enemy, DamageType.Normal);

        Assert.InRange(Hit(60).damage, 1, 60);
        Assert.Equal(100, enemy.shield);
        // Kept in a variable because building the input uses up the shield; a second call would
        // meet an enemy without one.
        var strong = Hit(1000);
        Assert.Equal((0, true, 0), (strong.damage, strong.isShieldBroken, enemy.shield));
        Assert.InRange(Hit(1000).damage, 200, 5000);
    }

    /// <summary>
    /// Both commas, the slash and the bar separate numbers. Parts that are no number or not above
    /// zero drop out, and -1 is the answer when nothing is left.
    /// </summary>
    [Theory]
    [InlineData("5，10,-3/x|20", new[] { 5, 10, 20 })]
    [InlineData("0,-1", new[] { -1 })]
    [InlineData(null, new[] { -1 })]
    public void Bonus_damage_is_one_of_the_numbers(string? text, int[] possible)
    {
        using var game = TestGame.Bare();
        for (int i = 0; i < 20; i++) Assert.Contains(DamageInput.PickBonusValue(text), possible);
    }

    /// <summary>
    /// Legend level 2 multiplies the reward by three: 40 exp become 120 and 100 gold become 300.
    /// The second hit lands on a dead enemy, so it must still call back but book nothing more.
    /// </summary>
    [Fact]
    public void A_kill_is_booked_once_a_life()
    {
        using var game = TestGame.World();
        var battle = BattleStage.Open();
        var (hero, enemy) = (BattleStage.Member("main1"), BattleStage.Enemy("ant", hp: 5));
        DataUtil.enemyConfigDic.Define("ant", ant => (ant.id, ant.exp, ant.gold) = ("ant", 40, 100));
        enemy.legendLevel = 2;
        int calls = 0;
        for (int i = 0; i < 2; i++)
        {
            battle.ApplyDamageCommon(new DamageInput(9, hero, enemy, DamageType.Normal), () => calls++, true);
            TestGame.Until(() => calls == i + 1);
        }
        Assert.Equal((120, 300, 1), (BattleParam.exp, BattleParam.gold, SaveManager.GetSavePlayer()!.killedEnmeyNum));
    }

    [Fact]
    public void A_broken_shield_is_replaced_but_silver_armour_breaks_for_one_battle()
    {
        using var game = TestGame.Bare();
        BattleStage.Open();
        var hero = BattleStage.Member("main1");
        hero.actorStat!.equiped[4] = new ItemInstance { id = "ec_0006" };
        hero.OnShieldBroken();
        Assert.Equal((true, 0, "ec_0006"), (hero.IsSilverArmorBroken, hero.GetShield(), hero.actorStat.equiped[4]!.id));

        // The replacement ec_5000 takes over the affix and its stars; only the item's id changes.
        hero.actorStat.equiped[4] = new ItemInstance { id = "ec_0001", affixId = "affix_dongxi", affixStar = 3 };
        hero.OnShieldBroken();
        Assert.Equal(("ec_5000", "affix_dongxi", 3), (hero.actorStat.equiped[4]!.id, hero.actorStat.equiped[4]!.affixId, hero.actorStat.equiped[4]!.affixStar));
    }
}
