using Vantor.Engine;
using Vantor.Testing;

namespace Vantor.Tests;

public class RandomBattleTests
{
    /// <summary>Against every group of the game, with a party that knows how to fight.</summary>
    [Fact]
    public void Battles_end_whatever_happens_in_them()
    {
        int count = 1, fought = 0;
        for (int i = 0; i < count; i++)
        {
            using var game = TestGame.Rich();
            var groups = Templates.All("Prefab/EnemyGroup");
            count = groups.Count;
            Dice.Seed(i);
            if (new Fighter(new Random(i)).Fight(groups[i]) > 0) fought++;
        }
        Assert.InRange(fought, 100, count);
    }
}
