namespace Vantor.Tests.arena;

/// <summary>Matches without a server.</summary>
public sealed class PracticeTests : IDisposable
{
    public PracticeTests() => Environment.SetEnvironmentVariable("VANTOR_ARENA", "1");
    public void Dispose() => Environment.SetEnvironmentVariable("VANTOR_ARENA", null);

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void The_party_fights_a_copy_of_itself(int seed)
    {
        using var game = TestGame.Rich();
        Dice.Seed(seed);
        var save = SaveManager.GetSavePlayer()!;
        string before = WireJson.Write(save);
        TestGame.Taps(Key.Y, Key.A);
        var arena = VantorArenaPreview.GetInstance()!;
        Assert.True(VantorArenaPreview.InMatch, arena.status);
        for (int frames = 0; !(ArenaPanel.IsOpen && !GameManager.instance.BattleSceneBusy()); frames++)
        {
            Assert.True(frames < 400_000, $"round {BattleManager.GetInstance()?.turnNum}: {string.Join(" / ", BattleMsgPanel.GetInstance()?.msgList ?? [])}");
            if (BattleManager.GetInstance() != null) TestGame.Tap(Key.A, frames: 3); else Host.Step();
        }
        Assert.Equal(before, WireJson.Write(save));
        Assert.Equal((19, arena.result!.score), (arena.BoardRemaining, arena.BoardScore));
        Assert.True(arena.result.damage > 0 && arena.result.received > 0);
    }

    [Fact]
    public void The_arena_tries_itself()
    {
        Environment.SetEnvironmentVariable("VANTOR_ARENA_CHECK", "1");
        try
        {
            using var game = TestGame.Rich();
            TestGame.Until(() => File.Exists(Path.Combine(Files.Data, "VantorArena", "battle-check.json")), frames: 100_000);
        }
        finally { Environment.SetEnvironmentVariable("VANTOR_ARENA_CHECK", null); }
    }
}
