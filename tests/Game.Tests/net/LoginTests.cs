/*
 * Goes through the login as a player does, from the title and the form to the naming of the hero
 * and the game itself, and through the ways it can go wrong. WayIn points the game at the test
 * server, fills in the form and waits for the arrival. The tests look at the form's tip, at the
 * focus and at the save that was loaded. Where the server has to be silent, a CutLine stands
 * between it and the game.
 */
using Vantor.Testing;
using VantorNet;

namespace Vantor.Tests.net;

/// <summary>From the title to the hero's first step, by keys alone.</summary>
public sealed class LoginTests
{
    static LoginPanel Form => LoginPanel.instance;

    [Fact]
    public void A_newcomer_types_name_and_password_names_his_hero_and_comes_back_to_him()
    {
        using var game = TestGame.Title();
        using var server = new TestServer();
        WayIn.Use(server.GamePort, server.ContentPort);
        WayIn.LogIn("newcomer", "secret");
        WayIn.Arrive();
        TestServer.Until(() => EquipmentDevourOnline.Active);
        var save = SaveManager.GetSavePlayer()!;
        save.gold = 4321;
        TestServer.Store();

        // Game and server both start anew, so gold and name can only come from what was stored.
        TestGame.Reopen();
        server.Restart();
        WayIn.Use(server.GamePort, server.ContentPort);
        WayIn.LogIn(null, "secret");                                 // the name is remembered
        WayIn.Arrive();
        Assert.Equal((4321, "石头"), (SaveManager.GetSavePlayer()!.gold, SaveManager.GetSavePlayer()!.nameDic["main1"]));
    }

    /// <summary>The server has let him in by then: he would stand before the form and be in the game at once.</summary>
    [Fact]
    public void Nobody_turns_back_in_the_door_of_a_zone()
    {
        using var game = TestGame.Title();
        using var server = new TestServer();
        WayIn.Use(server.GamePort, server.ContentPort);
        WayIn.LogIn("newcomer", "secret");
        // B is pressed while the entry is under way, and the player must arrive all the same.
        TestServer.Until(() => ServerSelectLogic.IsEntering);
        TestGame.Tap(Key.B);
        WayIn.Arrive();
        Assert.Equal((true, 1), (SaveManager.OnlineMode, VantorNet.NetSession.ServerId));
    }

    [Fact]
    public void Who_comes_second_is_offered_a_name_that_is_free()
    {
        using var game = TestGame.Title();
        using var server = new TestServer();
        var (first, _) = server.Enter("first");
        TestServer.Ask(first, 11, new { name = "石头" });
        WayIn.Use(server.GamePort, server.ContentPort);
        WayIn.LogIn("second", "secret");
        TestServer.Until(() => GetnamePanel.instance.Entity.Shown);
        TestGame.Tap(Key.Y);
        // The first Y meets the name that "first" has taken, and the panel puts another in its
        // place. Only the second Y accepts it. The ending is a number from 10 to 99, as in 石头42.
        TestServer.Until(() => GetnamePanel.instance.GetInputName() != "石头");
        TestGame.Tap(Key.Y);
        TestServer.Until(() => WayIn.HasArrived);
        Assert.Matches("^石头[1-9][0-9]$", SaveManager.GetSavePlayer()!.nameDic["main1"]);
    }

    [Fact]
    public void Who_waits_for_a_silent_server_can_turn_back_and_try_again()
    {
        using var game = TestGame.Title();
        using var server = new TestServer();
        using var line = new CutLine(server.GamePort);
        WayIn.Use(server.GamePort, server.ContentPort);
        WayIn.OpenForm();
        // The form is opened first, and then only the port is changed, so the login runs through
        // the line that can be silenced.
        ServerAddressConfig.Current = ServerAddressConfig.Current! with { Port = line.Port };
        line.IsSilent = true;
        WayIn.Fill("newcomer", "secret");
        // Waits until the login is really on its way, so that B breaks off a waiting request and
        // not an idle form.
        TestServer.Until(() => NetManager.Instance!.Client.PendingTicket > 0);
        Assert.StartsWith("登录中", Form.tip.Content);
        TestGame.Tap(Key.B, frames: 5);
        Assert.False(Form.tipRoot.Shown || NetManager.Instance!.Connected);

        // Until a key is pressed, he reads why it did not work.
        TestGame.Tap(Key.A, frames: 5);
        Form.passwordInput.Leave();
        Form.OnLoginClick();
        TestServer.Until(() => Form.tip.Content.Contains("超时"), TestServer.PatientFrame);
        // Time alone must not take the message away. It goes with the next key, here Down.
        Host.Step(30);
        Host.Frames(5);
        Assert.True(Form.tipRoot.Shown);
        TestGame.Tap(Key.Down, frames: 5);
        Assert.False(Form.tipRoot.Shown);

        line.IsSilent = false;
        Form.OnLoginClick();
        WayIn.Arrive();
    }

    [Fact]
    public void Whose_server_was_silent_at_the_start_gets_in_as_soon_as_it_is_there()
    {
        using var game = TestGame.Title();
        using var server = new TestServer();
        // Nothing of the test server listens on these ports, so the check ends without the game
        // being ready. The login that follows has to make up for it.
        WayIn.Use(1, 1);
        Host.Post(HotfixBootstrap.BeginCheck);
        TestServer.Until(() => HotfixBootstrap.CheckFinished);
        Assert.False(HotfixBootstrap.ReadyForOnlineGame);
        WayIn.Use(server.GamePort, server.ContentPort);
        WayIn.LogIn("newcomer", "secret");
        WayIn.Arrive();
    }

    [Fact]
    public void Whatever_goes_wrong_is_told_and_leaves_a_way_on()
    {
        using var game = TestGame.Title();
        using var server = new TestServer();
        server.Enter("known");
        WayIn.Use(server.GamePort, server.ContentPort);
        WayIn.LogIn("", "known");                                    // Enter too early, and the name goes on where it was
        WayIn.Fill(null, "short");
        // A password that is too short stays in its line for the player to go on with.
        Assert.Equal(("known", "short", true), (Form.accountInput.Content, Form.passwordInput.Content, Form.passwordInput.HasFocus));
        WayIn.Fill(null, "wrongwrong");
        TestServer.Until(() => Form.tip.Content == "账号或密码不对");
        // After a refusal by the server the password is emptied, while the name and the focus
        // stay, so he can type again at once.
        Assert.Equal(("known", "", true), (Form.accountInput.Content, Form.passwordInput.Content, Form.passwordInput.HasFocus));
        Form.accountInput.Focus();
        foreach (var edit in (TextEdit[])[TextEdit.Next, TextEdit.Previous, TextEdit.Previous])     // from the first line round to the last key
        {
            TextInput.Edit(edit);
            Host.Frames(3);
        }
        TestGame.Tap(Key.A, frames: 5);                        // 单机
        // Playing alone has to stay open after a failed login, and leads straight to naming the
        // hero.
        Assert.True(GetnamePanel.instance.Entity.Shown && !Form.Entity.Shown);
    }
}
