using Vantor.Testing;
using Xunit;

namespace Vantor.Tests;

/// <summary>Bosses of the far half against the party that the story plans: level, gear and guns of the shops before them, no luck needed.</summary>
public sealed class FairFightTests
{
    [Theory]
    [InlineData(3, "EG_20008")]
    [InlineData(3, "EG_30009")]
    [InlineData(4, "EG_30010")]
    [InlineData(5, "EG_GHL_MUTANT")]
    [InlineData(6, "EG_30011")]
    [InlineData(6, "EG_DOVRIN_SINGER")]
    [InlineData(8, "EG_SOLAN_VARU")]
    [InlineData(9, "EG_SOLAN_CROCODILE")]
    [InlineData(10, "EG_30012")]
    [InlineData(10, "EG_30013")]
    public void Who_has_heard_what_a_boss_fears_beats_him(int stage, string group)
    {
        for (int seed = 1; seed <= 3; seed++)
        {
            var told = FairFight.Play(stage.ToString(), group, seed);
            Assert.True(told is { Won: true, Rounds: >= 5 }, $"seed {seed}: {told}");
        }
    }
}
