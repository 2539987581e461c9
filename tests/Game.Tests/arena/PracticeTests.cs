/*
 * Tests the arena's practice matches, which the game fights by itself once an environment variable
 * has switched them on. Further variables make it check itself or use the party stored for an
 * account; only that last case needs a server, to fetch the party. The variables belong to the
 * whole process, so they are set before the game starts and cleared again when a test ends, even
 * if it fails.
 */
using VantorNet;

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
        // Seeded after the game is set up and before the match begins, so that setting up does not
        // use up rolls of the seeded sequence.
        Dice.Seed(seed);
        var save = SaveManager.GetSavePlayer()!;
        string before = WireJson.Write(save);
        TestGame.Taps(Key.Y, Key.A);
        var arena = VantorArenaPreview.GetInstance()!;
        Assert.True(VantorArenaPreview.InMatch, arena.status);
        // Runs until the panel is open and the battle scene is done, at most 400,000 passes. In a
        // battle it keeps pressing A, otherwise it only steps the game.
        for (int frames = 0; !(ArenaPanel.IsOpen && !GameManager.instance.BattleSceneBusy()); frames++)
        {
            Assert.True(frames < 400_000, $"round {BattleManager.GetInstance()?.turnNum}: {string.Join(" / ", BattleMsgPanel.GetInstance()?.msgList ?? [])}");
            if (BattleManager.GetInstance() != null) TestGame.Tap(Key.A, frames: 3); else Host.Step();
        }
        Assert.Equal(before, WireJson.Write(save));
        // One of twenty matches is used, and the board must show the score of the result. The save
        // itself was compared as text just before and has not changed.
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
            // The game fights unaided here; the test presses nothing and only waits for the file
            // with the findings to appear.
            TestGame.Until(() => File.Exists(Path.Combine(Files.Data, "VantorArena", "battle-check.json")), frames: 100_000);
        }
        finally { Environment.SetEnvironmentVariable("VANTOR_ARENA_CHECK", null); }
    }

    [Fact]
    public void The_accounts_party_practises_as_a_copy_that_can_be_opened_again()
    {
        Environment.SetEnvironmentVariable("VANTOR_ARENA_FORMAL_TEAM", "1");
        Environment.SetEnvironmentVariable("VANTOR_ARENA_RESUME_TEAM", "1");
        try
        {
            using var game = TestGame.Rich();
            using var server = new TestServer();
            server.LogIn("a");
            // Logging in alone stores no party on the server, so there is nothing to copy yet.
            Assert.Equal("账号在正式一区还没有角色", Assert.ThrowsAny<Exception>(() => TestServer.Await(VantorArenaPreview.BeginFormalTeam)).Message);

            TestServer.Fetch();
            // The checkpoint upload runs between taking the lease and giving it back, and the
            // party can be fetched only once it has been stored.
            long lease = CloudSaveManager.TryBeginOperationCheckpoint();
            TestServer.Await(() => CloudSaveManager.SaveEquipmentDevourCheckpointAsync(SaveManager.GetSavePlayer()!, NetManager.Instance!));
            CloudSaveManager.EndOperationCheckpoint(lease);
            TestServer.Await(VantorArenaPreview.BeginFormalTeam);
            TestServer.Until(() => GameManager.GetInstance()?.activeGameSceneId == "砂原酒吧");
            // The copy is played offline, with the four actors but without gold.
            Assert.Equal((false, 4, 0), (SaveManager.OnlineMode, SaveManager.GetSavePlayer()!.actors.Count, SaveManager.GetSavePlayer()!.gold));

            TestGame.Reopen();
            // After reopening, the copy must be found again without asking the server for it anew.
            Assert.True(VantorArenaPreview.ResumeFormalTeam());
            Assert.Equal(4, SaveManager.GetSavePlayer()!.actors.Count);
        }
        finally
        {
            Environment.SetEnvironmentVariable("VANTOR_ARENA_FORMAL_TEAM", null);
            Environment.SetEnvironmentVariable("VANTOR_ARENA_RESUME_TEAM", null);
        }
    }
}
