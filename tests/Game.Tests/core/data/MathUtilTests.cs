/*
 * Pins down the arithmetic behind positions and upgrade prices: which way halves go, where
 * fractions are cut and what happens at the ends of the range. GetInt and RoundInt round to the
 * nearest even number, while prices drop the fraction.
 */
namespace Vantor.Tests;

public class MathUtilTests
{
    [Fact]
    public void Rounds_halves_to_the_even_neighbour()
    {
        Assert.Equal([0, 2, -2, 2, 4], new[] { 0.5f, 1.5f, -1.5f, 2.4f, 3.5f }.Select(MathUtil.GetInt));
        Assert.Equal([0, 2, -2, 2, 4], new[] { 0.5f, 1.5f, -1.5f, 2.4f, 3.5f }.Select(MathUtil.RoundInt));
        // The single-precision 1.35 lies a little above 1.35.
        Assert.Equal(new Vector3(1.2f, 1.4f, 0), MathUtil.FormatPos(new Vector3(1.25f, 1.35f, 0)));
    }

    /// <summary>
    /// The price is 100 × level × 1.1 to the power of the level, taken once, twice or three times.
    /// The fraction is cut after that factor: level 10 gives 2593.7 and 5187.5, so ammo costs 5187
    /// and not 2 × 2593.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 0, 0)]
    [InlineData(1, 110, 220, 330)]
    [InlineData(3, 399, 798, 1197)]
    [InlineData(10, 2593, 5187, 7781)]
    [InlineData(20, 13455, 26910, 40365)]                                       // 13454 with the exact 1.1
    [InlineData(10000, int.MaxValue, int.MaxValue, int.MaxValue)]               // never a negative price
    public void Upgrades_grow_dearer_by_a_tenth_a_level(int level, int engine, int ammo, int cargo)
    {
        Assert.Equal(engine, MathUtil.GetUpgradeEngineDefMoney(level));
        Assert.Equal(ammo, MathUtil.GetUpgradeAmmoMoney(level));
        Assert.Equal(cargo, MathUtil.GetUpgradeTankItemMoney(level));
        Assert.Equal(cargo, MathUtil.GetUpgradeDipanDefMoney(level));
    }

    /// <summary>
    /// The first engine's gold minus the second's, times 1.5: 101 gives 151.5, cut toward zero to
    /// 151. The reverse gives -151, so a cheaper engine yields a negative price.
    /// </summary>
    [Fact]
    public void Engine_swap_costs_half_more_than_the_difference()
    {
        Assert.Equal(151, MathUtil.GetUpgradeEngineBaseMoney(new ItemData { gold = 201 }, new ItemData { gold = 100 }));
        Assert.Equal(-151, MathUtil.GetUpgradeEngineBaseMoney(new ItemData { gold = 100 }, new ItemData { gold = 201 }));
    }

    [Fact]
    public void Logarithm_counts_fifties()
    {
        // A bare logarithm of 0 would be negative infinity, so zero needs its own answer.
        Assert.Equal(0, MathUtil.Log(0));
        Assert.Equal(11.5267f, MathUtil.Log(100), 0.0001f);
    }
}
