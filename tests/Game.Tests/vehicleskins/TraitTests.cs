/*
 * Checks the battle traits of vehicle skins and which skin a tank is taken to wear. Both tests
 * open a preview battle, and Begin picks the player's attack command and an enemy from it. Chance
 * decides some traits, so those are rolled a thousand times and the count is held against a range.
 */
using Vantor.Testing;
using VantorNet.WorldBoss;

namespace Vantor.Tests.vehicleskins;

public sealed class TraitTests
{
    /// <summary>
    /// The battlers are read only once the menu is shown and has the focus; before that there may
    /// be no battle to read from.
    /// </summary>
    static (BattleCommand Command, Battler Enemy) Begin(string weapon)
    {
        TestGame.Until(() => BattleMenuPanel.instance is { HasFocus: true } menu && menu.Entity.Shown, 1200);
        var all = BattleManager.instance.battlers;
        return (all.Find(unit => unit.battlerTeam == BattlerTeam.Player)!.GetBattleCommandPageAtk(0, 99).page.Find(command => command.itemInstance!.id == weapon)!, all.Find(unit => unit.battlerTeam == BattlerTeam.Enemy)!);
    }

    /// <summary>All wear seven stars: half of the hits, half of the critical damage more, or a fifth of everything.</summary>
    [Theory]
    [InlineData("crimson", 500, 0, 0, 100)]
    [InlineData("thunder", 0, 500, 0, 100)]
    [InlineData("no6", 0, 0, 0.5f, 100)]
    [InlineData("desert", 0, 0, 0, 120)]
    public void Each_family_has_its_own_trait(string family, int decisive, int doubled, float critical, int hurt)
    {
        using var game = TestGame.World(() => Preview.OpenAttack("ta_0001/" + family));
        var (command, enemy) = Begin("ta_0001");
        InRange(decisive, Count(() => WorldBossVehicleSkins.RollDecisive(command)));
        // Twice 1,500,000,000 is past int.MaxValue (2,147,483,647), so a strike counts only if the
        // damage is capped there and has not wrapped round to a negative number.
        InRange(doubled, Count(() =>
        {
            var hit = new DamageInput(1_500_000_000, command.user, enemy, DamageType.Normal) { bc = command, isBaoji = true, damage = 1_500_000_000 };
            WorldBossVehicleSkins.ApplySuperCritical(hit);
            return hit is { isSuperCritical: true, damage: int.MaxValue };
        }));
        Assert.Equal(critical, WorldBossVehicleSkins.CriticalDamageBonus(command));
        // Only the wearer's own normal damage may grow: with desert 100 becomes 120, while his
        // healing and the enemy's blow stay at 100.
        int[] damage = [Of(command.user, DamageType.Normal), Of(command.user, DamageType.Heal), Of(enemy, DamageType.Normal)];
        Assert.Equal([hurt, 100, 100], damage);

        static int Of(Battler attacker, DamageType type) => WorldBossVehicleSkins.ApplyDesertDamage(100, attacker, type);
        static int Count(Func<bool> strikes) => Enumerable.Range(0, 1000).Count(_ => strikes());
        // With 500 expected the count may lie from 420 to 580, about five standard deviations each
        // way, so chance hardly ever fails the test. With 0 expected not a single hit is let
        // through.
        static void InRange(int expected, int count) => Assert.InRange(count, expected == 0 ? 0 : expected - 80, expected == 0 ? 0 : expected + 80);
    }

    [Fact]
    public void A_tank_wears_what_the_server_says_and_nothing_where_that_contradicts_itself()
    {
        using var game = TestGame.World(() => Preview.OpenAttack("ta_0001/tank_xslm"));
        var (command, _) = Begin("ta_0001");
        Assert.Null(WorldBossVehicleSkins.For(command.user));
        PreviewSave.BeginSkins();
        Assert.Equal("VS-0", WorldBossVehicleSkins.For(command.user)?.id);

        var all = VehicleSkinClient.VehicleSkins!;
        Assert.Throws<WbException>(() => VehicleSkinClient.Hold(2, all));
        // The rows are copied first, so that the change of one chance stays in arrays of this
        // test's own. It is taken back afterwards, or the last Hold would throw for this reason.
        all.mergeChanceByStars = [.. all.mergeChanceByStars!.Select(row => row.ToArray())];
        all.mergeChanceByStars[1][2]++;
        Assert.Throws<WbException>(() => VehicleSkinClient.Hold(1, all));
        all.mergeChanceByStars[1][2]--;
        // Hold accepts the table with this tankId; the contradiction shows only in the lookup,
        // which then gives null.
        all.skins![4].tankId = "tank_xslm";
        VehicleSkinClient.Hold(1, all);
        Assert.Null(WorldBossVehicleSkins.For(command.user));
    }
}
