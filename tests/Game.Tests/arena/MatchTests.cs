/*
 * Plays ranked matches in the game itself against a test server, mostly by pressing keys. Register
 * logs in, opens the board and stores a defending team, after which a press of A starts a match.
 * PlayUntil then steps the game until a condition holds. Tests that interrupt a match stop in
 * round 2, note the hit points with Standing, return through ComeBack and compare. They also check
 * that the player's own save is untouched by the match.
 */
using VantorNet;

namespace Vantor.Tests.arena;

/// <summary>The player's side of a ranked match, from the board to the prize.</summary>
public sealed class MatchTests() : OnlineTests(TestGame.Rich())
{
    static VantorArenaPreview Arena => VantorArenaPreview.GetInstance()!;
    /// <summary>
    /// Both are needed: the panel must be open again and the battle scene must have finished.
    /// </summary>
    static bool IsBack => !GameManager.instance.BattleSceneBusy() && ArenaPanel.IsOpen;

    void Register()
    {
        _server.LogIn("a");
        TestServer.Fetch();
        TestGame.Click(CanvasManager.instance.Entity.Need(MapBar.Name + "/竞技场入口"));
        TestServer.Until(() => Arena.onlineTeams.Length > 0);
        // The two steps left reach the entry that stores the defence, and the two steps right
        // afterwards return to where the next A begins a match. The tests rely on that position.
        TestGame.Taps(Key.Left, Key.Left, Key.A);
        TestServer.Until(() => Arena.status != "");
        Assert.Equal("防守阵容已保存", Arena.status);
        TestGame.Taps(Key.Right, Key.Right);
    }

    /// <summary>Chooses the first attack for everybody, again and again.</summary>
    static void PlayUntil(Func<bool> done)
    {
        // Keys are pressed only on every fourth pass, and only in a battle or while the aside
        // panel is shown. The other passes sleep a millisecond and step the game, which leaves
        // time for the answers of the server. After 200,000 passes the test fails and tells what
        // held it.
        for (int frames = 0; !done(); frames++)
        {
            Assert.True(frames < 200_000, $"held by {GameManager.instance.HeldBy}, round {BattleManager.GetInstance()?.turnNum}: {string.Join(" / ", BattleMsgPanel.GetInstance()?.msgList ?? [])}");
            if (frames % 4 == 0 && (BattleManager.GetInstance() != null || AsidePanel.instance.Entity.Shown)) TestGame.Tap(Key.A);
            else
            {
                Thread.Sleep(1);
                Host.Step();
            }
        }
    }

    [Fact]
    public void Played_by_keys_from_registration_to_the_result()
    {
        Register();
        var save = SaveManager.GetSavePlayer()!;
        // Kept as text, because comparing the object with itself after the match would show no
        // change inside it.
        string before = CloudSaveSerializer.SerializePreparedSave(save);
        ArenaPanel.instance.isFromTerminal = true;
        TestGame.Tap(Key.A);
        TestServer.Until(() => VantorArenaPreview.InMatch);
        Assert.True(VantorArenaPreview.SkipSave);
        PlayUntil(() => IsBack);
        Assert.True(ArenaPanel.instance.isFromTerminal);
        Assert.Same(save, SaveManager.GetSavePlayer());
        Assert.False(VantorArenaPreview.SkipSave);
        Assert.Equal(before, CloudSaveSerializer.SerializePreparedSave(save));
        TestServer.Until(() => Arena.result != null);
        Assert.Equal(Arena.onlineScore, Arena.result!.score);
        Assert.InRange(Arena.result.rounds, 1, VantorArenaPreview.MaxRounds);
    }

    [Fact]
    public void A_match_that_is_called_off_says_so_on_the_board()
    {
        Register();
        TestGame.Tap(Key.A);
        TestServer.Until(() => VantorArenaPreview.InMatch);
        _server.SpoilMatches();
        PlayUntil(() => IsBack);
        // The match had been taken from the day's number; the full number shows that it was given
        // back.
        TestServer.Until(() => Arena.onlineRemaining == VantorArenaLedger.DailyLimit);
        Host.Frames(120);
        Assert.Equal("竞技场执行异常，本场取消，积分不变。可以重新匹配。", ArenaPanel.instance.Entity.GetAll<Text>().Single(text => text.Entity.Name == "Proc").Content);
    }

    [Fact]
    public void Whoever_is_thrown_out_has_his_own_save_and_may_go_on_later()
    {
        Register();
        var save = SaveManager.GetSavePlayer()!;
        TestGame.Tap(Key.A);
        TestServer.Until(() => VantorArenaPreview.InMatch);
        PlayUntil(() => BattleManager.GetInstance()?.turnNum == 2);
        int[] standing = Standing();

        // Leaves in the middle of the match, without giving up. The player's own save object must
        // be back in place and the flags of the match cleared.
        Scenes.Load(SceneID.Title);
        Host.Frames(5);
        Assert.Same(save, SaveManager.GetSavePlayer());
        Assert.False(VantorArenaPreview.InMatch || VantorArenaPreview.SkipSave || BattleRules.PvpMode);

        ComeBack();
        Assert.Equal(standing, Standing());
    }

    [Fact]
    public void When_game_and_server_end_in_a_match_it_goes_on_and_gold_earned_just_before_is_kept()
    {
        Register();
        // The next one of itself would come only after a while.
        CloudSaveManager.MarkDirtyAndPushSoon();
        // With nothing waiting and no upload under way, the gold added next cannot slip into an
        // earlier upload. Nothing here marks it as changed either, so starting the match has to
        // see to its being stored.
        TestServer.Until(() => !CloudSaveManager.HasChanges && !CloudSaveManager.UploadInFlight);
        int gold = SaveManager.GetSavePlayer()!.gold += 777;
        TestGame.Tap(Key.A);
        TestServer.Until(() => VantorArenaPreview.InMatch);
        PlayUntil(() => BattleManager.GetInstance()?.turnNum == 2);
        int[] standing = Standing();

        // The gold is now read from what the server kept, so it is missing if it was not stored
        // before the match.
        _server.LogInAgain("a");
        Assert.Equal(gold, SaveManager.GetSavePlayer()!.gold);
        ComeBack();
        Assert.Equal(standing, Standing());
    }

    static int[] Standing() => [.. BattleManager.instance.battlers.Select(unit => unit.GetHp())];

    /// <summary>To the second round.</summary>
    static void ComeBack()
    {
        Scenes.Load(SceneID.Game);
        Host.Frames(60);
        ArenaPanel.instance.Open();
        TestGame.Tap(Key.A);
        // A on the board takes up the open match instead of beginning another. Waiting for the
        // menu to have the focus ensures that the hit points are compared when round 2 awaits
        // orders.
        TestServer.Until(() => BattleManager.GetInstance()?.turnNum == 2 && BattleMenuPanel.instance.HasFocus);
    }
}
