/*
 * Feeds the authority client with receipts for a stored save and with pushes, and checks what
 * becomes of the gold in the save. Each test logs in, fetches and stores first; then it sets the
 * gold by hand and calls SaveReceipt or Push directly, so the order of events is exact.
 */
using Vantor.Testing;
using VantorNet;

namespace Vantor.Tests.economy;

/// <summary>Where the server keeps the balance, the save follows it and loses nothing that was earned or spent meanwhile.</summary>
public sealed class GoldAuthorityTests() : OnlineTests(TestGame.World(PreviewSave.Begin))
{
    static SavePlayer Save => SaveManager.GetSavePlayer()!;

    [Fact]
    public void The_gold_follows_the_balance_at_the_server()
    {
        _server.LogIn("a");
        TestServer.Fetch();
        TestServer.Store();
        int changes = 0;
        EconomyAuthorityClient.Changed += () => changes++;
        // A correction carries over what was spent since sending, but adds no gain: 500 + (660 -
        // 700) = 460, while 760 held ends at 500. A balance below zero or beyond an int leaves the
        // gold alone.
        foreach (var (held, sent, balance, isCorrected, mode, expected) in new[]
        {
            (700, 700, 500L, false, 1, 500),
            (660, 700, 500L, false, 1, 660),        // it moved while the server was answering
            (660, 700, 500L, true, 1, 460),         // what was spent stays spent
            (760, 700, 500L, true, 1, 500),
            (700, 700, 500L, false, 0, 700),        // this server keeps no balance
            (700, 700, -1L, true, 1, 700), (700, 700, 3_000_000_000, true, 1, 700),
        })
        {
            Save.gold = held;
            EconomyAuthorityClient.SaveReceipt(new() { mode = mode, goldAuth = true, corrected = isCorrected, gold = balance }, sent);
            Assert.Equal(expected, Save.gold);
        }
        // Rows one, three and four alter the gold; the others raise no event.
        Assert.Equal(3, changes);
    }

    [Fact]
    public void A_push_repeats_no_correction_and_undoes_no_income()
    {
        _server.LogIn("a");
        TestServer.Fetch();
        TestServer.Store();
        EconomyAuthorityClient.SaveReceipt(new() { mode = 1, goldAuth = true, corrected = true, gold = 500 }, Save.gold);
        Save.gold -= 100;
        const string told = """{"authority":{"mode":1,"goldAuth":true,"corrected":true,"gold":500},"reason":"x"}""";
        // Repeats the correction that the receipt has already brought, so the 100 spent since then
        // stay spent. The same push once more counts as a new one and sets 500.
        EconomyAuthorityClient.Push(told);
        Assert.Equal(400, Save.gold);
        EconomyAuthorityClient.Push(told);
        Assert.Equal(500, Save.gold);

        CloudSaveManager.MarkDirtyAndPushSoon();
        // Gained after the save was marked dirty, so a push of 500 without a correction must not
        // take it back.
        Save.gold += 50;
        EconomyAuthorityClient.Push("""{"authority":{"mode":1,"goldAuth":true,"gold":500}}""");
        Assert.Equal(550, Save.gold);
    }
}
