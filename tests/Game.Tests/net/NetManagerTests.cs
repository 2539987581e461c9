/*
 * Plays a whole game against a TestServer and checks what NetManager does when its line is taken
 * over, lost or silent: it either comes back to the same session or ends the game at the title.
 * Most tests log in, disturb the line and then follow IsReconnecting, Connected and the scene. A
 * restarted server listens at another port, so reconnecting can succeed after NetSession.ZonePort
 * has been set to it. Waiting times are shortened by moving GameTime on.
 */
using VantorNet;
using VantorNet.WorldBoss;

namespace Vantor.Tests;

public sealed class NetManagerTests
{
    const int Heartbeat = 3;

    static NetManager Net => NetManager.Instance!;

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_kick_ends_the_game_behind_its_notice(bool byMouse)
    {
        using var game = TestGame.World();
        using var server = new TestServer();
        server.LogIn("a");
        var shelves = new NpcShopList { itemList = ["ea_0001"] };
        Assert.Single(shelves.GetItemList());
        // A second login to the same account from another line is what kicks the game out.
        var (other, _) = server.Enter("a");
        TestServer.Until(() => KickNoticeDialog.IsOpen && !Net.Connected);
        // Keys pressed right as the notice appears must neither open the menu nor close the
        // notice. After the sixty frames below it can be confirmed.
        TestGame.Taps(Key.X, Key.A);
        Assert.False(MenuPanel.instance.Entity.Shown);
        Assert.True(KickNoticeDialog.IsOpen);       // read first

        Host.Frames(60);
        if (byMouse) TestGame.Click(Scenes.FindShown("Confirm")!); else TestGame.Tap(Key.A);
        Host.Frames(30);
        Assert.Equal(SceneID.Title, Scenes.Main!.Name);
        Assert.False(Net.IsReconnecting || NetSession.IsLoggedIn || SaveManager.OnlineMode);
        Assert.Empty(shelves.GetItemList());        // nobody could deliver it to a game without a server
        other.Dispose();
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]      // another window has logged in meanwhile
    public void A_lost_line_comes_back_to_the_same_session_or_ends_the_game(bool isGone)
    {
        using var game = TestGame.World();
        using var server = new TestServer();
        server.LogIn("a");
        // Same() is taken before the restart and asked afterwards, so it compares the later
        // session with this one.
        var (map, isSame) = (Player.Map, NetSession.Same());
        server.Restart();
        TestServer.Until(() => Net.IsReconnecting);
        // Done while the game cannot find the server yet, so the other login surely comes before
        // the return.
        if (isGone) server.Enter("a");
        NetSession.ZonePort = server.GamePort;      // this server has come back at another one
        TestServer.Until(() => !Net.IsReconnecting);
        Assert.Equal(!isGone, Net.Connected && NetSession.ServerId > 0 && Player.Map == map);
        Assert.Equal(!isGone, isSame());
        if (isGone)
        {
            TestServer.Until(() => Scenes.Main!.Name == SceneID.Title);
            WayIn.Use(server.GamePort, server.ContentPort);
            // The reason for the end must still be on the login form after a minute, not only for
            // the moment it happened.
            Host.Step(60);                          // he is away
            WayIn.OpenForm();
            Assert.True(LoginPanel.instance.tipRoot.Shown);
            Assert.Contains("不算数", LoginPanel.instance.tip.Content);
            return;
        }

        // The server knows whose line it is.
        server.Enter("a");
        TestServer.Until(() => KickNoticeDialog.IsOpen);
    }

    [Fact]
    public void Windows_that_were_opened_without_a_line_fill_themselves_when_it_is_back()
    {
        using var game = TestGame.World();
        using var server = new TestServer();
        server.LogIn("a");
        server.Restart();
        TestServer.Until(() => Net.IsReconnecting);
        Host.Post(() =>
        {
            ArenaPanel.instance.Open();
            WorldBossVehicleSkinMenu.Open(null);
            DiamondTankCatalogPanel.instance.Open("");
        });
        Host.Frames(10);
        // Opened without a line, the three windows have nothing yet. They must fill after the
        // reconnect without being opened again.
        Assert.Equal((false, false, false), Filled());
        NetSession.ZonePort = server.GamePort;
        TestServer.Until(() => Filled() == (true, true, true));

        static (bool, bool, bool) Filled() => (VantorArenaPreview.GetInstance()!.IsBoardRead, VehicleSkinClient.VehicleSkins != null, DiamondTankPurchaseState.Synced);
    }

    [Fact]
    public void A_line_that_only_looks_open_is_given_up_when_the_player_comes_back()
    {
        using var game = TestGame.World();
        using var server = new TestServer();
        server.LogIn("a");
        server.Lose(Heartbeat);
        Host.SetFocus(false);
        // Getting the focus back sends a heartbeat as a probe. Its answer is lost, while the
        // socket itself stays open.
        Host.SetFocus(true);
        for (int probe = 0; probe < 2; probe++)
        {
            TestServer.Until(() => server.HadItsMishaps);
            Assert.False(Net.IsReconnecting);
            // One unanswered probe is not enough to give up the line. The next loss is registered
            // before the clock moves on, because that is when the second probe goes out.
            if (probe == 0) server.Lose(Heartbeat);
            GameTime.Advance(6);
        }
        TestServer.Until(() => Net.IsReconnecting);
        TestServer.Until(() => !Net.IsReconnecting);
        Assert.True(Net.Connected);

        server.Lose(Heartbeat);
        // With the line restored, a heartbeat also goes out after ten seconds without a change of
        // focus. It uses up the loss just registered.
        Host.Step(10);
        TestServer.Until(() => server.HadItsMishaps);
    }

    /// <summary>Whoever only waits, as for his mate, would wait for ever.</summary>
    [Fact]
    public void A_silent_line_is_noticed_while_the_player_does_nothing()
    {
        using var game = TestGame.World();
        using var server = new TestServer();
        // Stands between game and server, so the line can fall silent without being closed.
        using var line = new CutLine(server.GamePort);
        TestServer.LogIn("a", line.Port);
        bool isTold = false;
        line.IsSilent = true;
        TestServer.Until(() =>
        {
            // Gathered over all frames, since the hint need not be on screen any more when
            // reconnecting begins.
            isTold |= TipLine.Shown.Contains("还没有回应");
            return Net.IsReconnecting;
        }, TestServer.PatientFrame);
        Assert.True(isTold);
        line.IsSilent = false;
        TestServer.Until(() => TipLine.Shown == "" && Net.Connected, TestServer.PatientFrame);
    }

    [Fact]
    public void A_server_that_stays_away_ends_the_game_after_its_patience()
    {
        using var game = TestGame.World();
        using var server = new TestServer();
        server.LogIn("a");
        server.Restart();
        TestServer.Until(() => Net.IsReconnecting);
        GameTime.Advance(150);
        TestServer.Until(() => Scenes.Main!.Name == SceneID.Title);
        Assert.False(Net.IsReconnecting || NetSession.IsLoggedIn);
    }

    [Fact]
    public void A_request_that_waits_too_long_behind_others_is_never_sent()
    {
        using var game = TestGame.World();
        using var server = new TestServer();
        server.LogIn("a");
        server.Lose(900);
        // The first request holds the line for three seconds, and the second runs out of its 50 ms
        // while still in the queue.
        Task<NetMsg> first = Net.RequestAsync(900, null, 3000), second = Net.RequestAsync(901, null, 50);
        TestServer.Until(() => second.IsCompleted && server.HadItsMishaps);
        Assert.False(first.IsCompleted);
        // Serves as a detector: if 901 were sent after all, this loss would be used up and
        // HadItsMishaps would turn true.
        server.Lose(901);
        GameTime.Advance(3);
        TestServer.Until(() => first.IsCompleted);
        Host.Frames(5);
        Assert.False(server.HadItsMishaps);
    }
}
