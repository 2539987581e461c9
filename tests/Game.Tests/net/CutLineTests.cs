using Vantor.Testing;
using VantorNet;

namespace Vantor.Tests.net;

/// <summary>The line ends in the middle of a message, at one byte or another. CUTS=1 tries every single byte.</summary>
public sealed class CutLineTests
{
    static IEnumerable<int> Places(int length, Random chance)
    {
        int step = int.Parse(Environment.GetEnvironmentVariable("CUTS") ?? (length / 6 + 1).ToString());
        for (int place = chance.Next(step); place < length; place += step) yield return place;
    }

    [Fact]
    public void A_login_that_was_cut_off_can_be_tried_again_at_once() => Chance.Play(chance =>
    {
        using var game = TestGame.Title();
        using var server = new TestServer();
        foreach (int place in Places(LogIn(int.MaxValue), chance))
        {
            TestGame.Reopen();
            server.Restart();
            LogIn(place);
        }

        int LogIn(int cut)
        {
            using var line = new CutLine(server.GamePort);
            WayIn.Use(server.GamePort, server.ContentPort);
            WayIn.OpenForm();
            // The server names its own port, for the login and for the zone.
            ServerAddressConfig.Current = ServerAddressConfig.Current! with { Port = line.Port };
            ServerSelectLogic.OnZonesReady += zones => { foreach (var zone in zones ?? []) zone.port = line.Port; };
            line.CutAfter(cut);
            WayIn.Fill(Settings.Has("login_username") ? null : "hunter", "secret");
            double next = GameTime.Real + 0.3;
            TestServer.Until(() =>
            {
                if (!WayIn.HasArrived && GameTime.Real > next) { Insist(); next = GameTime.Real + 0.3; }
                return WayIn.HasArrived;
            });
            return line.Passed;
        }

        // What a player would do who sees what stands there.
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
    });

    [Fact]
    public void An_upload_that_was_cut_off_arrives_by_itself() => Chance.Play(chance =>
    {
        using var game = TestGame.World();
        using var server = new TestServer();
        using var line = new CutLine(server.GamePort);
        TestServer.LogIn("hunter", line.Port);
        TestServer.Fetch();
        var save = SaveManager.GetSavePlayer()!;
        line.CutAfter(int.MaxValue);
        Store();
        foreach (int place in Places(line.Passed, chance))
        {
            line.CutAfter(place);
            Store();
        }
        using var other = server.Enter("hunter").Line;
        Assert.Equal(save.gold.ToString(), TestServer.Ask(other, 8, new { zip = 0 })["gold"]);

        void Store()
        {
            save.gold++;
            Host.Post(() =>
            {
                CloudSaveManager.MarkDirtyAndPushSoon();
                CloudSaveManager.PushCheckpointNow();
            });
            Host.Step();
            TestServer.Until(() => !CloudSaveManager.HasChanges);
        }
    });
}
