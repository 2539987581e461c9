using Vantor.Testing;
using VantorNet.WorldBoss;

namespace Vantor.Tests.worldboss;

public sealed class HubTests
{
    static string Read(string path) => WorldBossPanel.instance.Entity.Need("Main/" + path).Need<Text>().Content;

    /// <summary>The game as an account that is strong enough for the event.</summary>
    static void Begin(TestServer server)
    {
        var (line, account) = server.Enter("a");
        TestServer.Ask(line, 8, new { zip = 0 });
        TestServer.Ask(line, 7, new { accountId = account, level = 40, data = "{}" });
        server.LogIn("a");
        TestServer.Until(() => WorldBossFeature.Instance!.worldMarkers != null);
        Host.Post(() => WorldBossPanel.instance.Open());
        Host.Step();
    }

    [Fact]
    public void Shows_the_event_as_the_server_has_it_now()
    {
        using var game = TestGame.World();
        using var server = new TestServer();
        Begin(server);
        Assert.Equal(("BOSS血量　600,000 / 600,000", "讨伐中", "麦塘城外"), (Read("Fight/BOSS血条/Left"), Read("Fight/Face/State"), Read("Fight/Fact0/Value")));
    }

    [Fact]
    public void Opens_a_chest_once_though_the_answer_is_lost()
    {
        using var game = TestGame.World();
        using var server = new TestServer();
        Begin(server);
        var feature = WorldBossFeature.Instance!;
        Task Ask(Func<Task> action)
        {
            var done = new TaskCompletionSource();
            Host.Post(async () => { try { await action(); done.SetResult(); } catch (Exception error) { done.SetException(error); } });
            TestServer.Until(() => done.Task.IsCompleted);
            return done.Task;
        }
        // Who fights to the last round has a chest.
        Assert.True(Ask(async () =>
        {
            string id = (await feature.api!.Solo(feature.activity!.activityId)).sessionId!;
            for (int round = 1; round <= 25; round++) await feature.api.Call<WbDamage>(77, new { sessionId = id, round, roundComplete = true });
            await feature.api.Call<WbEnd>(78, new { sessionId = id, rounds = 25 });
        }).IsCompletedSuccessfully);

        server.Lose(80);
        Assert.Equal(WbException.NoAnswer, ((WbException)Ask(() => feature.services!.OpenChests(1)).Exception!.InnerException!).Code);
        Assert.Equal(1, feature.services!.PendingChests);
        Assert.Equal(WbException.Mismatch, ((WbException)Ask(() => feature.services.OpenChests(10)).Exception!.InnerException!).Code);
        Assert.Equal(WbException.Busy, ((WbException)Ask(() => feature.services.OpenChests(1)).Exception!.InnerException!).Code);
        Assert.True(Ask(feature.api!.Cooldown).IsCompletedSuccessfully);
        // Another program finds it on the disk. The server has no second chest to give.
        WbChest? opened = null;
        var later = new WorldBossOnlineServices(feature.api!);
        Assert.True(Ask(async () => opened = await later.OpenChests(later.PendingChests)).IsCompletedSuccessfully);
        Assert.Equal((0, 1, 0), (opened!.chestLeft, opened.rewardList!.Length, later.PendingChests));
    }
}
