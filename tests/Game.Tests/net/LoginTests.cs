using Vantor.Testing;
using VantorNet;

namespace Vantor.Tests.net;

/// <summary>From the title to the hero's first step, by keys alone.</summary>
public sealed class LoginTests
{
    static LoginPanel Form => LoginPanel.instance;

    /// <summary>The program says where the server is before the first scene; the test has it later.</summary>
    static void AtTitle(TestServer server)
    {
        ServerConfig.Use("127.0.0.1", server.GamePort, server.ContentPort);
        (NetManager.Instance!.ServerHost, NetManager.Instance.ServerPort) = ("127.0.0.1", server.GamePort);
    }

    /// <summary>Types name and password; Enter goes from one to the other, and in.</summary>
    static void LogIn(string? name, string password)
    {
        TestGame.Tap(Key.A, frames: 5);
        TestServer.Until(() => Form.Entity.Shown && HotfixUpdatePanel.IsClosed);
        if (name != null)
        {
            TextInput.Type(name);
            TextInput.Edit(TextEdit.Enter);
            Host.Step();
        }
        TextInput.Type(password);
        TextInput.Edit(TextEdit.Enter);
        Host.Step();
    }

    [Fact]
    public void A_newcomer_types_name_and_password_names_his_hero_and_comes_back_to_him()
    {
        using var game = TestGame.Title();
        using var server = new TestServer();
        AtTitle(server);
        LogIn("newcomer", "secret");
        TestServer.Until(() => GetnamePanel.instance.Entity.Shown);
        TestGame.Tap(Key.Y);                                   // the name that is offered
        TestServer.Until(() => Scenes.Main!.Name == SceneID.Game && GameManager.GetInstance()?.Leader != null);
        var save = SaveManager.GetSavePlayer()!;
        save.gold = 4321;
        Host.Post(CloudSaveManager.MarkDirtyAndPushSoon);
        TestServer.Until(() => CloudSaveManager.LastConfirmedArchiveHash != "");

        TestGame.Reopen();
        server.Restart();
        AtTitle(server);
        LogIn(null, "secret");                                 // the name is remembered
        TestServer.Until(() => Scenes.Main!.Name == SceneID.Game && GameManager.GetInstance()?.Leader != null);
        Assert.Equal((4321, "石头"), (SaveManager.GetSavePlayer()!.gold, SaveManager.GetSavePlayer()!.nameDic["main1"]));
    }

    [Fact]
    public void Whatever_goes_wrong_is_told_and_leaves_a_way_on()
    {
        using var game = TestGame.Title();
        using var server = new TestServer();
        server.Enter("known");
        AtTitle(server);
        LogIn("known", "wrongwrong");
        TestServer.Until(() => Form.tip.Content == "账号或密码不对");
        TestGame.Tap(Key.Up, frames: 3);                       // from the first line round to the last key
        TestGame.Tap(Key.A, frames: 5);                        // 单机
        Assert.True(GetnamePanel.instance.Entity.Shown && !Form.Entity.Shown);
    }
}
