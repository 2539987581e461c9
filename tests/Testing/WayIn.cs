using Vantor.Engine;
using VantorNet;

namespace Vantor.Testing;

/// <summary>From the title into an online game, by keys alone.</summary>
public static class WayIn
{
    /// <summary>The program says where the server is before the first scene; a test has it later.</summary>
    public static void Use(int gamePort, int contentPort)
    {
        ServerConfig.Use("127.0.0.1", gamePort, contentPort);
        (NetManager.Instance!.ServerHost, NetManager.Instance.ServerPort) = ("127.0.0.1", gamePort);
    }

    public static void OpenForm()
    {
        TestGame.Tap(Key.A, frames: 5);
        TestServer.Until(() => LoginPanel.instance.Entity.Shown && HotfixUpdatePanel.IsClosed, TestServer.PatientFrame);
    }

    /// <summary>Types name and password; Enter goes from one to the other, and in.</summary>
    /// <param name="name">None when it is remembered.</param>
    public static void LogIn(string? name, string password)
    {
        OpenForm();
        Fill(name, password);
    }

    public static void Fill(string? name, string password)
    {
        foreach (string line in new[] { name, password }.OfType<string>())
        {
            TextInput.Type(line);
            TextInput.Edit(TextEdit.Enter);
            Host.Step();
        }
    }

    /// <summary>The hero stands on his map. A new one takes the name that is offered.</summary>
    public static void Arrive()
    {
        TestServer.Until(() => GetnamePanel.instance is { Entity.Shown: true } || HasArrived);
        if (!HasArrived) TestGame.Tap(Key.Y);
        TestServer.Until(() => HasArrived);
    }
    public static bool HasArrived => Scenes.Main!.Name == SceneID.Game && GameManager.GetInstance()?.Leader != null;
}
