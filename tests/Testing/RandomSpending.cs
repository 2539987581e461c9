using Vantor.Engine;
using Vantor.Server;
using VantorNet;
using Xunit;

namespace Vantor.Testing;

/// <summary>
/// Feeds guns to guns, buys tanks for diamonds, earns gold and claims what Solan owes him, while answers are lost, come late or twice, and game and server end
/// at any moment. Of each upgrade there is either all that it cost and brought, or nothing, and each tank and each prize comes once.
/// </summary>
public static class RandomSpending
{
    const string Gun = "ea_0002", Name = "a";
    const int Steps = 12, Diamonds = 1800, Guns = 40, Gold = 50_000_000, Stones = 900, Factors = 90_000, Chest = 10, Claim = 2602;
    static readonly int[] Operations = [7, EquipmentDevourOnline.Op, EquipmentDevourOnline.Op, 46, 341, IncomeReportClient.OpIncomeReport, Claim];
    static readonly string[] Claims = ["bounty-claim", "chest-6", "chest-8", SolanChapterClient.CarClaim], Prizes = ["solan_glasses", "solan_iron_boots", .. SolanChapterClient.CarParts];

    static SavePlayer Save => SaveManager.GetSavePlayer()!;
    static DiamondTankCatalogPanel Catalogue => DiamondTankCatalogPanel.instance;

    /// <param name="Revision">Of the save that shows it.</param>
    sealed record Upgrade(int Revision, EquipmentDevourRules.Quote Quote, string[] Eaten, bool IsPaid, bool HasGrown);

    /// <summary>Gives the steps that it took.</summary>
    public static int Play(int seed)
    {
        var choice = new Random(seed);
        using var game = TestGame.World(PreviewSave.Begin);
        Dice.Seed(seed);
        using var server = new TestServer();
        server.MakeRich(Name, Diamonds - Wallet.Gift);
        server.LogIn(Name);
        TestServer.Fetch();
        (Save.gold, Save.legend) = (Gold, Factors);
        Save.items.Clear();
        Save.warehouseList.Clear();
        foreach (var tank in Save.tanks) tank.items.Clear();
        Save.items.Add(new(EquipmentDevourRules.StoneId, Stones, false, 0, 0));
        for (int i = 0; i < Guns; i++) Save.items.Add(new(Gun, 1, false, 0, 0) { instanceId = $"EQ-{seed}-{i}" });
        Save.tanks.RemoveAll(tank => tank.dipanId == SolanChapterClient.Car);
        string[] before = [.. OwnedPrizes()];
        TestServer.Store();
        BeatBosses();
        server.FetchScripts();
        TestServer.Await(() => EquipmentDevourOnline.LoadAsync(Save));

        var upgrades = new List<Upgrade>();
        int earned = 0;
        for (int step = 0; step < Steps; step++)
        {
            server.Upset(choice, Operations);
            switch (choice.Next(6))
            {
                case 0 or 1:
                    if (choice.Next(2) == 0)
                    {
                        // The first answer only tells the levels. The second is that to the upgrade.
                        server.Double(EquipmentDevourOnline.Op);
                        if (choice.Next(2) == 0) server.Lose(EquipmentDevourOnline.Op); else server.Delay(EquipmentDevourOnline.Op);
                    }
                    Feed(choice, upgrades);
                    break;
                case 2: BuyTank(choice.Next(DiamondTankPresentation.Ids.Length), choice.Next(30)); break;
                case 3:
                    string chest = "chest" + step;
                    Save.UpdateEventStat(chest, 1);
                    Assert.True(GoldIncome.Earn("event", Chest, "宝箱", () => VerifiedIncomeClient.Queue("event", Chest, [$"income-event-{Save.gameZhoumu}:{chest}"])));
                    earned += Chest;
                    break;
                case 4: server.SendLate(); break;
                case 5: Ask(Claims[choice.Next(Claims.Length)], choice.Next(2) == 0 ? choice.Next(20) : 10_000); break;
            }
            TestServer.Wait(choice.Next(40));
            if (choice.Next(3) == 0) Reopen(server, upgrades);
        }

        server.SendLate();
        server.Calm();
        Reopen(server, upgrades);
        BuyTank(0, 50);
        foreach (string claim in Claims) Ask(claim, 50);
        int Due() => Gold + earned - upgrades.Sum(upgrade => upgrade.Quote.Gold);
        for (int tries = 0; Save.gold != Due() || CloudSaveManager.LocalHasUnsyncedChanges; tries++)
        {
            Assert.True(tries < 40, $"{Save.gold} G of {Due()} are there");
            TestServer.Wait(5000);
        }
        Reopen(server, upgrades);
        Assert.Equal(Due(), Save.gold);
        var bought = TestServer.Ask(46, new ChatSendReq()).Body<DiamondTankPurchaseState.Catalog>()!.purchases!;
        Assert.Equal(bought.Select(receipt => receipt.tankId).Order(), Save.tanks.Where(tank => DiamondTankPresentation.IsDiamond(tank.dipanId)).Select(tank => tank.id).Order());
        Assert.Equal(before.Concat(Prizes).Order(), OwnedPrizes());
        Assert.Single(Save.tanks, tank => tank.dipanId == SolanChapterClient.Car);
        long diamonds = Diamonds + SolanChapterContent.Definition.mysteryBountyDiamonds - bought.Length * DiamondTankCatalogPanel.Price
            - upgrades.Where(upgrade => upgrade.IsPaid).Sum(upgrade => upgrade.Quote.Diamonds);
        Assert.Equal(diamonds, TestServer.Ask(340).Body<WalletDto>()!.diamond);
        return Steps;
    }

    /// <summary>Now and then the player leaves before he knows what has come of it.</summary>
    static void Feed(Random choice, List<Upgrade> upgrades)
    {
        var guns = Save.items.Where(item => item.id == Gun).Take(2).ToArray();
        var eater = guns[choice.Next(guns.Length)];
        var quote = EquipmentDevourRules.Cost(eater.devourLevel + 1);
        ItemInstance[] food = [.. EquipmentDevourRules.Materials(Save, eater).Where(item => !guns.Contains(item)).Take(quote.Materials)];
        bool isPaid = choice.Next(2) == 0;
        var owner = Save;
        Host.Post(async () =>
        {
            var outcome = await EquipmentDevourOnline.UpgradeAsync(owner, eater, food, isPaid);
            if (outcome.Ok) upgrades.Add(new(VerifiedIncomeReceipt.RevisionOf(owner), quote, [.. food.Select(item => item.instanceId)], isPaid, outcome.Success));
        });
        TestServer.Wait(choice.Next(2) == 0 ? choice.Next(20) : 10_000);
    }

    /// <summary>Those whose defeat Solan pays for.</summary>
    static void BeatBosses()
    {
        ServerBattleDropClient.BeginRun();
        foreach (string boss in (string[])["Enemy_SOLAN_CROCODILE", "Enemy_SOLAN_MYSTERY"]) ServerBattleDropClient.NoteEnemyDefeated(boss, 0);
        ServerBattleDropClient.PrefetchVictorySettlement();
        ServerBattleDropClient.Reset();
    }

    /// <summary>His own pieces of these kinds are among them.</summary>
    static IEnumerable<string> OwnedPrizes() =>
        EquipmentDevourRules.Stores(Save).SelectMany(store => store).Concat(EquipmentDevourRules.Equipped(Save)).Select(item => item.id).Where(Prizes.Contains).Order();

    static void Ask(string claim, int patience)
    {
        BeFree();
        Host.Post(() => SolanChapterClient.Act(null, claim));
        TestServer.Wait(patience);
    }

    /// <summary>Words about what has come of something else may stand in the way.</summary>
    static void BeFree() => TestServer.Until(() => { if (GameManager.instance.isPause) TestGame.Tap(Key.A); return !GameManager.instance.isPause; });

    /// <summary>Opens the catalogue, which also brings what was paid for before.</summary>
    static void BuyTank(int which, int patience)
    {
        BeFree();
        Host.Post(() => Catalogue.Open(DiamondTankPresentation.Ids[which]));
        TestServer.Wait(patience);
        TestGame.Taps(Key.A, Key.A);
        TestServer.Wait(patience);
        while (Catalogue.Entity.Shown) TestGame.Tap(Key.B);
    }

    /// <summary>The program ends suddenly. What the server's save does not show has never happened.</summary>
    static void Reopen(TestServer server, List<Upgrade> upgrades)
    {
        // Whoever has not heard of his levels comes back once more.
        do server.LogInAgain(Name); while (!EquipmentDevourOnline.Active);
        upgrades.RemoveAll(upgrade => upgrade.Revision > VerifiedIncomeReceipt.RevisionOf(Save));
        var guns = Save.items.Where(item => item.id == Gun).ToArray();
        Assert.Empty(guns.Select(gun => gun.instanceId).Intersect(upgrades.SelectMany(upgrade => upgrade.Eaten)));
        Assert.Equal(
            (Stones - upgrades.Sum(upgrade => upgrade.Quote.Stones), Factors - upgrades.Sum(upgrade => upgrade.Quote.Factors), Guns - upgrades.Sum(upgrade => upgrade.Eaten.Length), upgrades.Count(upgrade => upgrade.HasGrown)),
            (EquipmentDevourRules.StonesIn(Save), Save.legend, guns.Length, guns.Sum(gun => gun.devourLevel)));
        server.FetchScripts();
        Host.Post(() => Scenes.Load(SceneID.Game));
        Host.Frames(60);
    }
}
