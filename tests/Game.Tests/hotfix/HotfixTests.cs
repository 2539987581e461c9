/*
 * Checks how downloaded code is fetched, run and connected to the game. `Load` points the game at
 * a local `TestServer`, starts the check and waits for it to finish; the tests then look at the
 * kept file, the panels or the bridge. Requests, events and replies pass through bounded boxes
 * that drop their oldest entries. A script host, tried on its own in the last test, must cut off
 * code that does not end.
 */
using System.Text;
using Vantor.Testing;
using VantorNet;
using VantorRes;

namespace Vantor.Tests.hotfix;

/// <summary>Downloaded code: how it comes, what it may cost, and the boxes between it and the game.</summary>
public sealed class HotfixTests
{
    static void Load(TestServer server)
    {
        // The address has to be set before the check begins, or the check would go to whatever
        // server was configured earlier.
        ServerConfig.Use("127.0.0.1", server.GamePort, server.ContentPort);
        Host.Post(HotfixBootstrap.BeginCheck);
        TestServer.Until(() => HotfixBootstrap.CheckFinished);
    }

    [Fact]
    public void Code_is_fetched_once_and_kept_and_a_damaged_copy_is_fetched_again()
    {
        using var game = TestGame.World();
        using var server = new TestServer();
        List<string> notes = [];
        HotfixBootstrap.OnHotfixFinished += (version, note) => notes.Add($"{version} {note}");
        Load(server);
        Assert.True(HotfixBootstrap.ReadyForOnlineGame && HotfixBridge.HasScripts);
        byte[] code = File.ReadAllBytes(HotfixUpdater.LocalDllPath);

        TestGame.Reopen();
        // Handlers do not outlive `Reopen`, so the note taker is added after each one. Three loads
        // give exactly three notes.
        HotfixBootstrap.OnHotfixFinished += (version, note) => notes.Add($"{version} {note}");
        Load(server);
        // The damaged copy must be noticed on the next start: the third load downloads again, and
        // the file ends up equal to the bytes read after the first.
        File.WriteAllText(HotfixUpdater.LocalDllPath, "damaged");
        TestGame.Reopen();
        HotfixBootstrap.OnHotfixFinished += (version, note) => notes.Add($"{version} {note}");
        Load(server);
        Assert.Equal(["410 已下载 v410", "410 本地缓存 v410", "410 已下载 v410"], notes);
        Assert.Equal(code, File.ReadAllBytes(HotfixUpdater.LocalDllPath));
    }

    /// <summary>The shipped content serves as well, but nobody is told that he has the newest.</summary>
    [Fact]
    public void Who_gets_no_package_hears_of_it_and_can_try_again()
    {
        using var game = TestGame.World();
        using var server = new TestServer();
        Load(server);
        // Holding the file open without sharing keeps the server from reading it, so the update
        // fails for as long as this block lasts. Retry is clicked only after the block has
        // released it.
        using (File.Open(server.Offer("new.json", "{}"), FileMode.Open, FileAccess.Read, FileShare.None))
        {
            Host.Post(AssetService.Begin);
            Host.Post(HotfixUpdatePanel.ShowGate);
            TestServer.Until(() => AssetService.Tried);
            Host.Frames(2);
            Assert.Equal("资源更新失败", Scenes.FindShown("HotfixUpdateCanvas")!.Need("Box/Title").Need<Text>().Content);
        }
        Scenes.FindShown("Retry")!.Need<Button>().Click();
        TestServer.Until(() => HotfixUpdatePanel.IsClosed);
        Assert.True(AssetService.Ready);
    }

    /// <summary>
    /// Only the loopback host passes. The last host merely begins with the same digits, so a
    /// comparison by prefix would wrongly let it in.
    /// </summary>
    [Theory]
    [InlineData("http://127.0.0.1:19100", true)]
    [InlineData("http://192.168.1.20:19100", false)]
    [InlineData("https://127.0.0.1.example.org", false)]
    public void Code_is_taken_only_from_here(string root, bool isTrusted) => Assert.Equal(isTrusted, HotfixUpdater.IsTrusted(root));

    [Fact]
    public void The_boxes_keep_the_newest_and_a_kick_is_not_replaced()
    {
        using var game = TestGame.World();
        Assert.False(HotfixBridge.RequestUi("kick", ""));
        for (int i = 0; i < 40; i++) HotfixBridge.RequestEvent("hit", i.ToString());
        // The box holds 32, so of 40 events the first eight, 0 to 7, are dropped and number 8 is
        // now the oldest.
        Assert.Equal((32, "hit\u00018"), (HotfixBridge.EventCount, HotfixBridge.PeekEvent(0)));
        HotfixBridge.SetLotteryReady(true);
        for (int i = 0; i < 10; i++) HotfixBridge.TryRequestLotteryDraw(i == 2 ? 10 : 5);
        // The third request is the only one for 10. Finding it in front shows that the two before
        // it were dropped.
        Assert.Equal(10, HotfixBridge.PeekLotteryDrawCount());
        for (int i = 0; i < 20; i++) HotfixBridge.PushNetReply(i, 0, "a\u0001b", "c\u0001d");
        // Sixteen of twenty replies remain, starting with number 4. A separator inside the first
        // text becomes a space, because it would split the record; the last text may keep its own,
        // since no field follows it.
        Assert.Equal((16, "4\u00010\u0001a b\u0001c\u0001d"), (HotfixBridge.NetReplyCount(), HotfixBridge.PeekNetReply()));

        using var server = new TestServer();
        Load(server);
        HotfixBridge.RequestUi("kick", """{"reason":"走开"}""");
        // While the kick waits to be taken, another request is refused and does not overwrite it.
        Assert.False(HotfixBridge.RequestUi("useItem", ""));
        Host.Frames(3);
        Assert.True(HotfixBridge.UiRequestTaken && KickNoticeDialog.IsOpen);
    }

    [Fact]
    public void Code_that_never_ends_is_stopped_and_works_again()
    {
        // `Hang` keeps running statements while `Wait` blocks inside a single call, so a limit
        // that only counts statements would miss the second. `Twice` then shows that the same host
        // still works, and `Reach` that scripts see neither `System` nor `importNamespace`.
        using var host = new ScriptHost("""
            const wait = () => Atomics.wait(new Int32Array(new SharedArrayBuffer(4)), 0, 0, 10_000);
            const GameHotfix = { Main: { Hang() { while (true) { } }, Wait() { wait(); }, Twice(a) { return 2 * a; }, Reach() { return typeof System + typeof importNamespace; } } };
            """, typeof(HotfixBridge));
        foreach (string way in (string[])["Hang", "Wait"]) Assert.ThrowsAny<Exception>(() => host.Call("GameHotfix.Main", way));
        Assert.Equal("6", host.Call("GameHotfix.Main", "Twice", 3).ToString());
        Assert.Equal("undefinedundefined", host.Call("GameHotfix.Main", "Reach").ToString());
    }
}
