/*
 * Shows that no state leaks between worlds: each pass leaves the pause flag set, so a flag that
 * survived disposal would fail the second pass.
 */
using Vantor.Engine;
using Vantor.Testing;

namespace Vantor.Tests;

public class StartTests
{
    [Fact]
    public void The_world_starts_afresh_in_every_test()
    {
        for (int i = 0; i < 2; i++)
        {
            using var game = TestGame.World();
            Assert.True(GameManager.instance.Entity.Shown);
            Assert.False(GameManager.instance.isPause);
            GameManager.instance.isPause = true;
        }
        Assert.Null(GameManager.instance);
    }
}
