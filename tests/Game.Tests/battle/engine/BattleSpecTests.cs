/*
 * Pins the JSON text of a battle description and shows which static battle rules each of the two
 * clearing methods resets.
 */
namespace Vantor.Tests;

public class BattleSpecTests
{
    [Fact]
    public void Is_written_with_every_field_in_order()
    {
        Assert.Equal(
            """{"isBoss":false,"youdiEnemyId":null,"units":[{"enemyId":"rat","name":null,"legendLevel":2,"hpMax":0,"atk":0,"def":0,"speed":0,"hit":0,"miss":0,"exp":0,"gold":0,"x":1.5,"y":0,"sprites":null},"""
            + """{"enemyId":null,"name":"竞技场","legendLevel":0,"hpMax":9,"atk":8,"def":7,"speed":6,"hit":0,"miss":0,"exp":0,"gold":0,"x":0,"y":-1,"sprites":["a"]}]}""",
            new BattleSpec().Add("rat", 2, 1.5f, 0).AddCustom("竞技场", 9, 8, 7, 6, ["a"], 0, -1).ToJson());
        // A coordinate that JSON cannot hold gives an empty string instead of an exception.
        Assert.Equal("", BattleSpec.New().Add("rat", 0, float.NaN, 0).ToJson());
    }

    [Fact]
    public void A_match_and_the_other_rules_are_cleared_apart()
    {
        using var game = TestGame.Bare();
        BattleRules.PvpMode = true;
        // PvpMode alone does not count for Any, and Describe leaves it out too.
        Assert.False(BattleRules.Any);
        (BattleRules.NoDrop, BattleRules.Tag, BattleRules.Friendly) = (true, "arena-7", true);
        Assert.Equal("noDrop=1\u0001noConsume=0\u0001friendly=1\u0001tag=arena-7", BattleRules.Describe());

        // Clear resets NoDrop and Tag but leaves the match flags, Friendly and PvpMode.
        // ClearFriendly does the reverse, which is why NoDrop is set again before it.
        BattleRules.Clear();
        Assert.Equal((true, true, false, ""), (BattleRules.Friendly, BattleRules.PvpMode, BattleRules.NoDrop, BattleRules.Tag));
        BattleRules.NoDrop = true;
        BattleRules.ClearFriendly();
        Assert.Equal((false, false, true), (BattleRules.Friendly, BattleRules.PvpMode, BattleRules.NoDrop));
    }
}
