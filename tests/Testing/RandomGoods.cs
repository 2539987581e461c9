using System.Text.Json;
using Vantor.Engine;
using VantorNet;
using Xunit;

namespace Vantor.Testing;

/// <summary>
/// Things leave the save for the market and the shop, and things and money come back by mail, while answers are lost, come late or twice, and game and
/// server end at any moment. In the end each thing and each payment is there once.
/// </summary>
public static class RandomGoods
{
    const string Thing = "repair00", Market = "GameHotfix.Market", Mail = "GameHotfix.Mail", Name = "a", Other = "b";
    const int Things = 6, Steps = 10, Stalls = 0, Shelf = 1, Own = 2;
    /// <summary>In which a lost answer is given up, and the answer to the next request is no longer taken for it.</summary>
    const int LongWait = 40_000;
    static readonly int[] Operations = [7, 57, 310, 311, 312, 313, 314, 320, 322, 323];

    static SavePlayer Save => SaveManager.GetSavePlayer()!;
    /// <summary>What is still there, and what has been paid for the rest.</summary>
    static int Worth => Save.gold + Save.items.Where(item => item.id == Thing).Sum(item => item.num) * Price;
    static int Price => DataUtil.itemDataDic[Thing].GetSellGold();

    /// <summary>Gives the steps that it took.</summary>
    public static int Play(int seed)
    {
        var choice = new Random(seed);
        using var game = TestGame.World(PreviewSave.Begin);
        using var server = new TestServer();
        server.LogIn(Name);
        TestServer.Fetch();
        Save.items.Clear();
        Save.warehouseList.Clear();
        // One that comes twice cannot make good for another one that is lost.
        for (int i = 0; i < Things; i++) Save.items.Add(new(Thing, 1 << i, false, 0, 0));
        int all = Worth;
        TestServer.Store();
        OfferThings(server);
        server.FetchScripts();

        for (int step = 0; step < Steps; step++)
        {
            server.Upset(choice, Operations);
            Move(choice);
            TestServer.Wait(choice.Next(40));
            // Whoever plays on sees first what became of it: nobody sells on the market what a shop is just buying.
            if (choice.Next(2) == 0) TestServer.Wait(LongWait); else Reopen(server);
        }

        server.SendLate();
        server.Calm();
        for (int tries = 0; Worth + Paid(server) != all; tries++)
        {
            Assert.True(tries < 40, $"{Worth} of {all} are there");
            // An offer of which the game never heard stands on the shelf until the next login, maybe before the others.
            TakeBack(30, tries % Things);
            TakeMail(30);
            TestServer.Wait(tries % 10 == 9 ? LongWait : 30);
        }
        TestServer.Until(() => !CloudSaveManager.LocalHasUnsyncedChanges);
        Reopen(server);
        TakeMail(50);
        TestServer.Wait(50);
        Assert.Equal(all, Worth + Paid(server));
        return Steps;
    }

    /// <summary>Offers, takes back, fetches, buys, or sells to a shop.</summary>
    static void Move(Random choice)
    {
        switch (choice.Next(5))
        {
            case 0:
                // Often more than one before the server has answered.
                Run(Market, "open", Shelf);
                for (int offers = Math.Min(choice.Next(1, 3), Save.items.Count), at = 0; at < offers; at++)
                {
                    Run(Market, "told", "A", at, "");
                    Run(Market, "told", "say", 0, "50");
                }
                break;
            case 1: TakeBack(choice.Next(30)); break;
            case 2: TakeMail(choice.Next(30)); break;
            case 3:
                Run(Market, "open", Stalls);
                TestServer.Wait(choice.Next(30));
                int offer = choice.Next(Things);
                // The price, and yes.
                for (int i = 0; i < 2; i++) Run(Market, "told", "A", offer, "");
                break;
            case 4 when Save.items.FirstOrDefault() is { } sold:
                int num = sold.num;
                // What comes by mail before the answer may lie on the same pile, and stays.
                Host.Post(() => NpcSellCommit.Submit(Save.items, [new(sold, num)], _ => { if ((sold.num -= num) < 1) Save.items.Remove(sold); }, _ => { }));
                break;
        }
    }

    /// <summary>Somebody else asks 1 G more for each of his than it is worth.</summary>
    static void OfferThings(TestServer server)
    {
        var (line, account) = server.Enter(Other);
        TestServer.Ask(line, 8, new { zip = 0 });
        var marks = new Dictionary<string, int>();
        for (int i = Things; i < 2 * Things; i++)
        {
            var thing = new ItemInstance(Thing, 1 << i, false, 0, 0);
            string offer = JsonSerializer.Serialize(new { itemJson = WireJson.Write(thing), price = thing.num * Price + 1, expireHours = 72 });
            marks["market_offer_" + TestServer.Ask(line, 311, new { data = offer })["id"]] = 1;
        }
        TestServer.Ask(line, 7, new { accountId = account, data = JsonSerializer.Serialize(new { eventDic = marks }) });
    }

    /// <summary>How often that one has got his price.</summary>
    static int Paid(TestServer server) => TestServer.Ask(server.Enter(Other).Line, 320, new { data = JsonSerializer.Serialize(new { size = 50 }) }).Body.GetProperty("total").GetInt32();

    static void TakeBack(int patience, int row = 0)
    {
        Run(Market, "open", Own);
        TestServer.Wait(patience);
        Run(Market, "told", "A", row, "");
    }

    static void TakeMail(int patience)
    {
        Run(Mail, "open");
        TestServer.Wait(patience);
        Run(Mail, "told", "Y", 0, "");
    }

    static void Run(string feature, string function, params object[] arguments) =>
        Host.Post(() => Assert.NotNull(HotfixBootstrap.Call("the test", feature, function, arguments)));

    static void Reopen(TestServer server)
    {
        server.LogInAgain(Name);
        server.FetchScripts();
        Host.Post(() => Scenes.Load(SceneID.Game));
        Host.Frames(60);
    }
}
