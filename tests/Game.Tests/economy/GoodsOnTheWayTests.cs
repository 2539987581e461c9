using Vantor.Testing;
using VantorNet;

namespace Vantor.Tests.economy;

/// <summary>Things leave the save for the market and the shop, and things and money come back by mail, while game and server end at any moment.</summary>
public sealed class GoodsOnTheWayTests
{
    const string Thing = "repair00", Market = "GameHotfix.Market", Mail = "GameHotfix.Mail";
    const int Things = 6, Steps = 10, Shelf = 1, Own = 2;

    static SavePlayer Save => SaveManager.GetSavePlayer()!;
    /// <summary>What is still there, and what has been paid for the rest.</summary>
    static int Worth => Save.gold + Save.items.Where(item => item.id == Thing).Sum(item => item.num) * DataUtil.itemDataDic[Thing].GetSellGold();

    [Theory] [InlineData(1)] [InlineData(2)] [InlineData(3)]
    public void Each_thing_and_each_payment_arrives_once(int seed)
    {
        var random = new Random(seed);
        using var game = TestGame.World(PreviewSave.Begin);
        using var server = new TestServer();
        server.LogIn("a");
        TestServer.Fetch();
        Save.items.Clear();
        Save.warehouseList.Clear();
        // One that comes twice cannot make good for another one that is lost.
        for (int i = 0; i < Things; i++) Save.items.Add(new(Thing, 1 << i, false, 0, 0));
        int all = Worth;
        TestServer.Store();
        FetchCode(server);

        for (int step = 0; step < Steps; step++)
        {
            switch (random.Next(4))
            {
                case 0:
                    Run(Market, "open", Shelf);
                    Run(Market, "told", "A", 0, "");
                    Run(Market, "told", "say", 0, "50");
                    break;
                case 1: TakeBack(random.Next(30)); break;
                case 2: TakeMail(random.Next(30)); break;
                case 3 when Save.items.FirstOrDefault() is { } sold:
                    Host.Post(() => NpcSellCommit.Submit([new(sold, sold.num)], _ => Save.items.Remove(sold), _ => { }));
                    break;
            }
            Wait(random.Next(40));
            // Whoever plays on sees first what became of it: nobody sells on the market what a shop is just buying.
            if (random.Next(2) == 0) Wait(500); else Reopen(server);
        }

        for (int tries = 0; Worth != all; tries++)
        {
            Assert.True(tries < 40, $"{Worth} of {all} are there");
            TakeBack(30);
            TakeMail(30);
            Wait(30);
        }
        TestServer.Until(() => !CloudSaveManager.LocalHasUnsyncedChanges);
        Reopen(server);
        TakeMail(50);
        Wait(50);
        Assert.Equal(all, Worth);
    }

    [Fact]
    public void A_late_answer_to_one_sale_does_not_stand_for_the_next()
    {
        const int Sale = 57;
        using var game = TestGame.World(PreviewSave.Begin);
        using var server = new TestServer();
        server.LogIn("a");
        TestServer.Fetch();
        int sold = 0;
        void Sell() => Host.Post(() => NpcSellCommit.Submit([new(new(Thing, 1, false, 0, 0), 1)], _ => sold++, _ => { }));

        server.Delay(Sale);
        Sell();
        TestServer.Until(() => sold == 1, frame: .1);
        server.Delay(Sale);
        Sell();
        TestServer.Until(() => server.HadItsMishaps);
        server.SendLate();
        TestServer.Until(() => sold == 2, frame: .1);
        Assert.Equal([1, 1], new[] { 1, 2 }.Select(number => Save.GetEventStat(NpcTradeClient.Sold + number)));
    }

    static void TakeBack(int patience)
    {
        Run(Market, "open", Own);
        Wait(patience);
        Run(Market, "told", "A", 0, "");
    }

    static void TakeMail(int patience)
    {
        Run(Mail, "open");
        Wait(patience);
        Run(Mail, "told", "Y", 0, "");
    }

    static void Run(string feature, string function, params object[] arguments) =>
        Host.Post(() => Assert.NotNull(HotfixBootstrap.Call("the test", feature, function, arguments)));

    /// <summary>Milliseconds, in the game and for the server.</summary>
    static void Wait(int time) { for (; time > 0; time--) { Thread.Sleep(1); Host.Step(.001); } }

    static void Reopen(TestServer server)
    {
        server.LogInAgain("a");
        FetchCode(server);
        Host.Post(() => Scenes.Load(SceneID.Game));
        Host.Frames(60);
    }

    static void FetchCode(TestServer server)
    {
        ServerConfig.Use("127.0.0.1", server.GamePort, server.ContentPort);
        Host.Post(HotfixBootstrap.BeginCheck);
        TestServer.Until(() => HotfixBootstrap.ReadyForOnlineGame);
    }
}
