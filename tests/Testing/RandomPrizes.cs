using System.Text.Json;
using Vantor.Engine;
using VantorNet;
using VantorNet.WorldBoss;
using Xunit;

namespace Vantor.Testing;

/// <summary>
/// Opens the event's chests, buys and gives back shells, and buys from the merchant, while answers are lost, come late or twice, and game and server end at
/// any moment. All that came was paid for once, whatever the player has heard of it.
/// </summary>
public static class RandomPrizes
{
    const string Name = "a", Medicine = "qiangtiyao";
    const int Steps = 12, Chests = 5, Rounds = WorldBossBattle.RoundsAlone, Gold = 1_000_000, Diamonds = 300, MedicinePrice = 10, Day = 86_400;
    static readonly int[] Operations = [7, 80, 104, 104, 104];

    static SavePlayer Save => SaveManager.GetSavePlayer()!;
    static WorldBossOnlineServices Event => WorldBossOnlineServices.Current!;

    /// <summary>How often the player has asked for something, and how often he was told that he has it.</summary>
    sealed class Wish { public int asked, had; }

    /// <summary>Gives the steps that it took.</summary>
    public static int Play(int seed)
    {
        var choice = new Random(seed);
        using var game = TestGame.World(PreviewSave.Begin);
        using var server = new TestServer();
        WinChests(EventJourney.Register(server, Name));
        server.LogIn(Name);
        TestServer.Fetch();
        Save.gold = Gold;
        Save.actors[0].level = 40;
        TestServer.Store();
        AwaitEvent();

        Wish chests = new(), medicines = new(), horns = new();
        for (int step = 0; step < Steps; step++)
        {
            server.Upset(choice, Operations);
            int patience = choice.Next(2) == 0 ? choice.Next(20) : 10_000;
            switch (choice.Next(5))
            {
                case 0: Try(chests, () => Event.OpenChests(1), patience); break;
                case 1: Try(medicines, () => Event.TestAction("buy", itemId: Medicine), patience); break;
                case 2: Try(horns, () => Event.TestAction("buy", itemId: EventItem.Horn), patience); break;
                case 3: Try(new(), () => Event.Poying("ammo-buy", WorldBossPoyingWallet.Paid, choice.Next(1, 9)), patience); break;
                case 4: Try(new(), () => Event.Poying("ammo-refund", WorldBossPoyingWallet.Paid, choice.Next(1, 9)), patience); break;
            }
            if (choice.Next(3) == 0) server.SendLate();
            if (choice.Next(3) == 0) Reopen(server, choice);
        }

        server.SendLate();
        server.Calm();
        Reopen(server, choice);
        TestServer.Await(Event.Refresh);
        // What was open until now may still have to be paid from the save.
        for (int tries = 0; CloudSaveManager.LocalHasUnsyncedChanges; tries++)
        {
            Assert.True(tries < 40, "the save is never stored");
            TestServer.Wait(5000);
        }
        Reopen(server, choice);

        string[] things = [.. TestServer.Ask(320, new { data = JsonSerializer.Serialize(new { size = 50 }) }).Body<Mails>()!.list.Select(mail => mail.title + mail.rewardJson)];
        int Came(string title, string thing = "") => things.Count(mail => mail.StartsWith(title, StringComparison.Ordinal) && mail.Contains(thing));
        var (opened, cured, blown) = (Came("活动宝箱") + Event.Energy!.effectChoicesAvailable, Came("云游商人", Medicine), Came("云游商人", EventItem.Horn));
        foreach (var (wish, came) in new[] { (chests, opened), (medicines, cured), (horns, blown) }) Assert.InRange(came, wish.had, wish.asked);
        var shells = TestServer.Await(() => Event.Poying("ammo-state"));
        Assert.Equal(
            (Chests - opened, Diamonds - cured * MedicinePrice - shells.paid * WorldBossPoyingWallet.Diamonds, Gold - blown * WorldBossMerchantScene.PriceOf("buy", EventItem.Horn)),
            (TestServer.Ask(71).Body<WbPersonal>()!.chestCount, TestServer.Ask(340).Body<WalletDto>()!.diamond, Save.gold));
        return Steps;
    }

    sealed class Mails { public Mail[] list = []; }
    sealed class Mail { public string title = "", rewardJson = ""; }

    static void WinChests(Caller line)
    {
        EventJourney.Investigate(line);
        for (int i = 0; i < Chests; i++)
        {
            string sessionId = TestServer.Ask(line, 75, new { activityId = 1 })["sessionId"];
            for (int round = 1; round <= Rounds; round++) TestServer.Ask(line, 77, new { sessionId, round, roundComplete = true });
            TestServer.Ask(line, 78, new { sessionId, rounds = Rounds });
        }
    }

    /// <summary>Now and then the player leaves before he knows what has come of it.</summary>
    static void Try(Wish wish, Func<Task> ask, int patience)
    {
        wish.asked++;
        Host.Post(async () =>
        {
            try
            {
                await ask();
                wish.had++;
            }
            catch (WbException) { }
        });
        TestServer.Wait(patience);
    }

    /// <summary>The program ends suddenly. The merchant has new goods on the next day.</summary>
    static void Reopen(TestServer server, Random choice)
    {
        if (choice.Next(2) == 0) GameTime.Advance(Day);
        server.Restart();       // with a purchase on its way, it would look into the tables that both share and the game empties now
        server.LogInAgain(Name);
        Host.Post(() => Scenes.Load(SceneID.Game));
        Host.Frames(60);
        AwaitEvent();
    }

    static void AwaitEvent() => TestServer.Until(() => WorldBossOnlineServices.Current is { ActivityRulesReady: true }, frame: .02);
}
