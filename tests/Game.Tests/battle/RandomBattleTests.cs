using Vantor.Engine;
using Vantor.Testing;

namespace Vantor.Tests;

public class RandomBattleTests
{
    /// <summary>Against every group of the game, each with another party.</summary>
    [Fact]
    public void Battles_end_whatever_happens_in_them()
    {
        // The groups are content, which the first world reads.
        TestGame.World().Dispose();
        int fought = 0;
        for (int seed = 0; seed < RandomBattle.Groups.Length; seed++) if (RandomBattle.Play(seed) > 0) fought++;
        Assert.InRange(fought, 100, RandomBattle.Groups.Length);
    }

    /// <summary>To the last frame: another throw of the dice anywhere would tell another line or end another round.</summary>
    [Fact]
    public void The_same_seed_gives_the_same_battle()
    {
        for (int seed = 0; seed < 20; seed++) Assert.Equal(RandomBattle.Play(seed), RandomBattle.Play(seed));
    }
}
