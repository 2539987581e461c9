using Vantor.Engine;
using VantorNet;
using Xunit;

namespace Vantor.Testing;

/// <summary>The line ends in the middle of a new player's login, of his first upload, and of his next login. He tries again until he is in, and nothing is lost.</summary>
public static class CutLogin
{
    /// <summary>Bytes of a whole login that fetches a save, and some more.</summary>
    public const int Length = 3400;
    const double Patience = 0.5;

    /// <param name="place">After so many bytes, whichever way they went.</param>
    /// <returns>The frames since the program was opened again.</returns>
    public static int Play(int place)
    {
        using var game = TestGame.Title();
        using var server = new TestServer();
        int gold;
        using (var line = LogIn(server, place))
        {
            line.CutAfter(place);
            gold = ++SaveManager.GetSavePlayer()!.gold;
            Host.Post(() =>
            {
                CloudSaveManager.MarkDirtyAndPushSoon();
                CloudSaveManager.PushCheckpointNow();
            });
            Host.Step();
            TestServer.Until(() => !CloudSaveManager.HasChanges, TestServer.PatientFrame);
        }
        // A server that is there would be asked to store once more, but it answers only in frames.
        server.Restart(samePorts: true);
        TestGame.Reopen();
        using (LogIn(server, place)) Assert.Equal(gold, SaveManager.GetSavePlayer()!.gold);
        return GameTime.Frame;
    }

    static CutLine LogIn(TestServer server, int place)
    {
        var line = new CutLine(server.GamePort);
        WayIn.Use(server.GamePort, server.ContentPort);
        WayIn.OpenForm();
        // The server names its own port, for the login and for the zone.
        ServerAddressConfig.Current = ServerAddressConfig.Current! with { Port = line.Port };
        ServerSelectLogic.OnZonesReady += zones => { foreach (var zone in zones ?? []) zone.port = line.Port; };
        line.CutAfter(place);
        WayIn.Fill(Settings.Has("login_username") ? null : "hunter", "secret");
        double next = GameTime.Real + Patience;
        TestServer.Until(() =>
        {
            if (!WayIn.HasArrived && GameTime.Real > next) { Insist(); next = GameTime.Real + Patience; }
            return WayIn.HasArrived;
        }, TestServer.PatientFrame);
        return line;
    }

    /// <summary>What a player would do who sees what stands there.</summary>
    static void Insist()
    {
        if (GetnamePanel.instance is { Entity.Shown: true }) TestGame.Tap(Key.Y);
        else if (LoginPanel.instance is { loginRoot.Shown: true } form)
        {
            form.passwordInput.Content = "secret";          // after the zone was entered it is asked for again
            Host.Post(form.OnLoginClick);
        }
        else if (LoginPanel.instance is { ServerSelectRoot.Shown: true }) TestGame.Tap(Key.A);
    }
}
