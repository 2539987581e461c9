/*
 * Checks how buffs are added, refused, refreshed and worn down on units of the bare stage. Units
 * start with 100 hit points, which the burning test relies on. Nothing moves by itself: a test
 * calls the battle's own step and runs frames until its callback comes.
 */
using Vantor.Engine;
using Vantor.Testing;

namespace Vantor.Tests;

public class BuffTests
{
    [Fact]
    public void Each_way_to_add_a_buff_refreshes_it_in_its_own_way()
    {
        using var game = TestGame.Bare();
        BattleStage.Open();
        var enemy = BattleStage.Enemy("ant");
        enemy.AddBuff(BuffID.atkUp, 5);
        // AddBuff keeps the longer duration, 5 rather than 2, while AddBuffSimple adds the turns,
        // 5 + 2 = 7. Intensity does not fall below 0.
        Assert.Equal(5, enemy.AddBuff(BuffID.atkUp, 2)!.turnLeft);
        Assert.Equal(7, enemy.AddBuffSimple(BuffID.atkUp, 2)!.turnLeft);
        Assert.Equal(0, enemy.AddBuffWithIntensity(BuffID.atkUp, 0, -5)!.intensity);

        // The stronger fire counts whole, the other half; half of a hit's damage becomes its strength.
        enemy.AddBuff(BuffID.ranshao, 2, 20);
        // The hits of 20 and 60 give strengths 10 and 30; the stronger whole plus half the weaker
        // is 30 + 5 = 35.
        Assert.Equal(35, enemy.AddBuff(BuffID.ranshao, 2, 60)!.intensity);
        Assert.Null(enemy.AddBuff(BuffID.bingdong, 2, 60));
        // A unit without hit points takes no new buff.
        enemy.enemyHp = 0;
        Assert.Null(enemy.AddBuff(BuffID.atkUp2, 2));
    }

    [Fact]
    public void Screws_are_loosened_on_machines_only()
    {
        using var game = TestGame.Bare();
        BattleStage.Open();
        var (driver, machine, creature) = (BattleStage.Member("main1"), BattleStage.Enemy("drone"), BattleStage.Enemy("ant"));
        machine.enemyConfig!.battlerType = BattlerType.Mechanical;
        Assert.Null(driver.AddBuff(BuffID.ningsong, 2));
        Assert.Null(creature.AddBuff(BuffID.ningsong, 2));
        Assert.NotNull(machine.AddBuff(BuffID.ningsong, 2));
        driver.tankStat = new TankStat();
        Assert.NotNull(driver.AddBuff(BuffID.ningsong, 2));
        // Once the driver is out of the tank, the buff is no longer found on him.
        driver.tankStat = null;
        Assert.Null(driver.GetBuffNum(BuffID.ningsong));
    }

    [Fact]
    public void Burning_hurts_at_the_end_of_a_round_and_gets_weaker()
    {
        using var game = TestGame.Bare();
        var battle = BattleStage.Open();
        var enemy = BattleStage.Enemy("ant");
        var fire = enemy.AddBuff(BuffID.ranshao, 3, 50)!;
        bool done = false;
        battle.HandleCheckBuff([enemy], () => done = true);
        TestGame.Until(() => done);
        // A hit of 50 makes a fire of strength 25. The round's end takes that from 100, leaving
        // 75, and only then does the strength drop to 20 and the turns to 2.
        Assert.Equal((75, 20, 2), (enemy.enemyHp, fire.intensity, fire.turnLeft));
        Assert.Equal("ant 损伤了 25！", BattleMsgPanel.LastMsg);
    }

    /// <summary>
    /// The array splits the remark at dashes and turns unreadable parts into 0, so "-3" becomes 0
    /// and 3. The single value reads the remark as a whole: "-3" is -3, but "3-5" is no number and
    /// gives 0.
    /// </summary>
    [Theory]
    [InlineData("3-5", new[] { 3, 5 }, 0)]
    [InlineData("-3", new[] { 0, 3 }, -3)]
    [InlineData("abc", new[] { 0 }, 0)]
    [InlineData(null, new int[0], 0)]
    public void Remarks_hold_numbers(string? remark, int[] numbers, int number)
    {
        using var game = TestGame.Bare();
        BattleStage.Open();
        var enemy = BattleStage.Enemy("ant");
        enemy.AddBuff(BuffID.juji, 1)!.remark = remark;
        Assert.Equal(numbers, enemy.GetBuffRemarkValueArr(BuffID.juji));
        Assert.Equal(number, enemy.GetBuffRemarkValue(BuffID.juji));
    }
}
