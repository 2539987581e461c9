/*
 * Checks the keys by which battle units are found: assigned ones, looked up with Lookup, and those
 * made from owner and name, looked up with LegacyFindByWho.
 */
using VantorNet;

namespace Vantor.Tests;

public class BattleUnitIdTests
{
    [Fact]
    public void Both_sides_are_numbered_apart()
    {
        using var game = TestGame.Bare();
        BattleStage.Open();
        Battler a = BattleStage.Member("a"), x = BattleStage.Enemy("x"), b = BattleStage.Member("b"), y = BattleStage.Enemy("y");
        // The null entry is skipped and uses up no number, so b is still p1.
        BattleUnitId.AssignAll([a, null, x, b, y], "test");
        Assert.Equal(["p0", "e0", "p1", "e1"], new[] { a, x, b, y }.Select(BattleUnitId.KeyOf));

        // Only the enemies take keys from the list: x gets s5, y gets s6, and s7 stays unused.
        Assert.Equal(2, BattleUnitId.AssignByOrder([a, x, y], ["s5", "s6", "s7"], BattlerTeam.Enemy, "test"));
        Assert.Equal("p0", BattleUnitId.KeyOf(a));
        Assert.Same(y, BattleUnitId.Lookup("s6"));
        Assert.Null(BattleUnitId.Lookup("s7"));
    }

    [Fact]
    public void Without_a_key_a_unit_goes_by_its_owner_or_its_name()
    {
        using var game = TestGame.Bare();
        BattleStage.Open();
        NetSession.AccountId = 10;
        Battler own = BattleStage.Member("hero"), mate = BattleStage.Member("hero"), rat = BattleStage.Enemy("Rat"), nameless = BattleStage.Enemy("E01");
        nameless.battlerName = "";
        BattleUnitId.RegisterUnit(mate, 7);
        // Owner 0 stands for the own account, hence "10:hero".
        BattleUnitId.RegisterUnit(own, 0);

        Assert.Equal(["10:hero", "7:hero", "e:Rat", "e:E01"], new[] { own, mate, rat, nameless }.Select(BattleUnitId.KeyOf));
        Assert.Equal([own, mate, rat, nameless], new[] { "10:hero", "7:hero", "e:Rat", "e:E01" }.Select(BattleUnitId.LegacyFindByWho));
        // Half a key finds nothing, nor does a name on the wrong side: "e:hero" names a party
        // member, "7:Rat" an enemy.
        Assert.All(new[] { "", ":hero", "hero", "e:hero", "7:Rat" }, who => Assert.Null(BattleUnitId.LegacyFindByWho(who)));
    }
}
