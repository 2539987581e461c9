/*
 * Checks how settings reach the static BattleTuning, either as an object through Apply or as text
 * through ApplyPoyingConfigJson. Both ways bring values into range, so the tests read the
 * properties back instead of trusting the input. Each test opens a bare game before it applies
 * anything.
 */
namespace Vantor.Tests;

public class BattleTuningTests
{
    [Fact]
    public void Values_are_kept_within_their_limits()
    {
        using var game = TestGame.Bare();
        BattleTuning.Apply(new() { floatSize = 0.001f, floatDur = 0.1f, floatCritScale = 99, poyingBaseMul = float.PositiveInfinity, legendDropItemId = " ", worldBossBreakWeights = [1, 2] });
        Assert.Equal((0.005f, 0.15f, 5, 2.5f, ""), (BattleTuning.FloatSize, BattleTuning.FloatDur, BattleTuning.FloatCritScale, BattleTuning.PoyingBaseMul, BattleTuning.LegendDropItemId));
        // A field that was not given reads 1.2.
        Assert.Equal(1.2f, BattleTuning.FloatRise);

        // Without a positive weight there would be nothing to draw from, so the result sums to 10
        // instead.
        BattleTuning.Apply(new() { worldBossBreakWeights = [0, 0, 0, 0, 0, 0, 0, 0, 0, -5] });
        Assert.Equal(10, BattleTuning.WorldBossBreakWeights.Sum());
        // A negative weight counts as 0: the sum is 3, not -2.
        BattleTuning.Apply(new() { worldBossBreakWeights = [3, 0, 0, 0, 0, 0, 0, 0, 0, -5] });
        Assert.Equal(3, BattleTuning.WorldBossBreakWeights.Sum());
    }

    /// <summary>
    /// The two chances may not exceed 1 together: 0.6 and 0.6 make 1.2 and are scaled to 0.5 each.
    /// A chance of 9 is first cut to 1.
    /// </summary>
    [Theory]
    [InlineData(0.6f, null, 0.6f, 0.3f)]
    [InlineData(0.6f, 0.6f, 0.5f, 0.5f)]
    [InlineData(9f, 0f, 1f, 0f)]
    public void Both_chances_to_rise_share_one_roll(float two, float? one, float expectedTwo, float expectedOne)
    {
        using var game = TestGame.Bare();
        BattleTuning.Apply(new() { mutateDoubleChance = two, mutateSingleChance = one });
        Assert.Equal((expectedTwo, expectedOne), (BattleTuning.MutateDoubleChance, BattleTuning.MutateSingleChance));
    }

    [Fact]
    public void Shadow_shells_are_set_by_lines_or_an_object()
    {
        using var game = TestGame.Bare();
        BattleTuning.ApplyPoyingConfigJson("""
            # remark
            poyingEnabled = 0 # off
            =5
            poyingbasemul=9
            poyingStarCoef: 2.5e-1
            poyingCritAdd = much
            poyingAmmoId = am_test ; mine
            worldBossBreakWeights = [1,2,3,4,5,6,7,8,9,10]
            """.Replace("\n", "\r\n"));
        // Names ignore case, and = or : may separate them from the value. The multiplier 9 is cut
        // to 2.5, and the unreadable "much" leaves 0.3.
        Assert.Equal((false, 2.5f, 0.25f, 0.3f), (BattleTuning.PoyingEnabled, BattleTuning.PoyingBaseMul, BattleTuning.PoyingStarCoef, BattleTuning.PoyingCritAdd));
        Assert.Equal(55, BattleTuning.WorldBossBreakWeights.Sum());
        Assert.True(BattleTuning.IsPoyingAmmoId("am_test") && BattleTuning.IsPoyingAmmoId("am_wb_shadow_paid") && !BattleTuning.IsPoyingAmmo("am_test"));

        BattleTuning.ApplyPoyingConfigJson("""  { "poyingEnabled": true, "poyingBaseMul": 0.5, "tankPartHpScale": 9 }""");
        // The multiplier has a lower limit as well: 0.5 becomes 1.
        Assert.Equal((true, 1, 1), (BattleTuning.PoyingEnabled, BattleTuning.PoyingBaseMul, BattleTuning.TankPartHpScale));
        BattleTuning.ApplyPoyingConfigJson("{ broken");
        Assert.True(BattleTuning.PoyingEnabled);
    }
}
