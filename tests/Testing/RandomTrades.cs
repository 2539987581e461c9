using System.Diagnostics;
using System.Text.Json;
using Vantor.Engine;
using VantorNet;
using VantorNet.WorldBoss;
using Xunit;

namespace Vantor.Testing;

/// <summary>
/// Buys, sells, earns, wins, draws skins and changes equipment online, while answers are lost, come late or twice, and the server ends in between. In the end
/// game and server agree about all gold, all diamonds and every piece.
/// </summary>
public sealed class RandomTrades
{
    const string Gun = "ea_0002", Name = "a";
    const int Steps = 12, Sale = 57, Income = 58, Issue = 61, Change = 94, Store = 7, Open = 59, Settle = 60, Draw = 151;
    const int Diamonds = 300, PriceOfDraw = 35, MostDraws = Diamonds / PriceOfDraw, GunsInPurse = 100, Chest = 10;
    static readonly int[] Operations = [Sale, Income, Issue, Change, Store, Open, Settle, Draw];
    /// <summary>It drops two parts of tanks.</summary>
    const string Enemy = "Enemy_0252";

    static SavePlayer Save => SaveManager.GetSavePlayer()!;
    static int Price => DataUtil.itemDataDic[Gun].gold;

    readonly Random _choice;
    readonly TestServer _server;
    readonly List<ItemInstance> _sold = [];
    int _bought, _chests, _won, _drawn;
    string _refusal = "";

    RandomTrades(Random choice, TestServer server) => (_choice, _server) = (choice, server);

    /// <summary>Gives the steps that it took.</summary>
    public static int Play(int seed)
    {
        using var game = TestGame.World(PreviewSave.Begin);
        Dice.Seed(seed);
        using var server = new TestServer();
        server.LogIn(Name);
        TestServer.Fetch();
        BattleTuning.EnemyDropRateScale = 1000;
        Save.items.Clear();
        Save.gold = GunsInPurse * Price;
        new RandomTrades(new Random(seed), server).Play();
        return Steps;
    }

    void Play()
    {
        for (int i = 0; i < Steps; i++)
        {
            _server.Upset(_choice, Operations);
            switch (_choice.Next(6))
            {
                case 0: BuyOne(); break;
                case 1: if (Save.items.Count > 0) SellOne(); break;
                case 2: OpenChest("chest" + i); break;
                case 3:
                    if (Save.items.FirstOrDefault() is { } gun) EquipmentOperationReporter.Complete(EquipmentOperationReporter.Begin("smith", gun), gun, 0, 0, null);
                    break;
                case 4:
                    Host.Post(Win);
                    _won++;
                    break;
                case 5:
                    // Now and then he leaves before he knows what has come of it.
                    if (_drawn < MostDraws && DrawSkin(tries: _choice.Next(2) == 0 ? 1 : 100)) _drawn++;
                    break;
            }
            if (_choice.Next(6) == 0) Restart();
            Pass(_choice.Next(3) * 5);
        }

        _server.SendLate();
        // The one that is still open, or one more.
        if (_drawn < MostDraws && DrawSkin(tries: 100)) _drawn++;
        Assert.Equal(_bought, Save.items.Concat(_sold).Select(gun => gun!.instanceId).Distinct().Count());
        SellAll();
        AwaitReports();
        CheckBooks();
    }

    void BuyOne() => Wait(done =>
    {
        Save.gold -= Price;
        ItemUtil.GrantEquipment("shop", new(Gun, 1, false, 0, 0), guns =>
        {
            Save.items.AddRange(guns);
            _bought += guns.Count;
            done();
        }, () => { Save.gold += Price; done(); });
    });

    void SellOne() => Wait(done =>
    {
        var gun = Save.items[0]!;
        NpcSellCommit.Submit(Save.items, [new(gun, 1)], _ => { Save.items.Remove(gun); _sold.Add(gun); done(); }, why => { _refusal = why; done(); });
    });

    /// <summary>Half of them are paid by the server, half are in the purse at once.</summary>
    void OpenChest(string chest)
    {
        Save.UpdateEventStat(chest, 1);
        Assert.True(GoldIncome.Earn("event", Chest, "宝箱", _choice.Next(2) == 0 ? null : () => VerifiedIncomeClient.Queue("event", Chest, [$"income-event-{Save.gameZhoumu}:{chest}"])));
        _chests++;
    }

    void SellAll()
    {
        for (int tries = 0; Save.items.Count > 0; tries++)
        {
            Assert.True(tries < 100, "a gun can never be sold: " + _refusal);
            SellOne();
            Pass(NetClient.StaleDropWindowSec);
        }
    }

    static void AwaitReports()
    {
        for (int tries = 0; Waiting; tries++)
        {
            Assert.True(tries < 100, "a report is never answered");
            // What stands there holds the world, and drops come when it is free.
            if (GameManager.instance.isPause) TestGame.Tap(Key.A, frames: 60);
            // Whatever is on its way arrives before time jumps: on a busy computer the game would lose its patience each time.
            for (var clock = Stopwatch.StartNew(); Waiting && clock.ElapsedMilliseconds < 500; Thread.Sleep(1)) Host.Step(.005);
            if (Waiting) Pass(NetClient.StaleDropWindowSec);
        }
    }

    /// <summary>What the game has, and what the server says of it.</summary>
    void CheckBooks()
    {
        string[] drops = [.. Save.warehouseList.Where(item => item.dropToken != "").Select(item => item.instanceId)];
        Assert.Equal((2 * _won, 2 * _won), (drops.Length, drops.Distinct().Count()));
        Assert.Equal((GunsInPurse - _bought) * Price + _chests * Chest, Save.gold);
        _server.Calm();
        var (line, _) = _server.Enter(Name);
        var mails = TestServer.Ask(line, 320, new { data = JsonSerializer.Serialize(new { size = 50 }) }).Body.GetProperty("list").EnumerateArray().ToLookup(mail => mail.GetProperty("title").GetString() == "抽奖奖品");
        Assert.Equal((long)_bought * DataUtil.itemDataDic[Gun].GetSellGold(), mails[false].Sum(GoldOf));
        var lottery = WireJson.Read<WbSkinLotteryState>(TestServer.Ask(line, Draw, new { action = "lottery-query", pool = Pool }).Body.ToString())!;
        Assert.Equal((Diamonds - PriceOfDraw * (_drawn - 1 + lottery.freeLeft), _drawn), (lottery.diamond, mails[true].Count() + lottery.inventory!.skins!.Length));
    }

    const string Pool = "thunder";

    /// <summary>Goes to the machine and presses its key until it says what has come out; false when he gives up before.</summary>
    static bool DrawSkin(int tries)
    {
        var panel = WorldBossSkinLotteryPanel.instance;
        // Words about earlier trades may stand in the way.
        Until(() => { if (GameManager.instance.isPause) TestGame.Tap(Key.A); return !GameManager.instance.isPause; }, "the world never goes on");
        for (int i = 0; i < tries && !HasWon(); i++)
        {
            // It closes when the game loses the server for good.
            if (!panel.Entity.Shown)
            {
                Host.Post(() => WorldBossSkinLotteryPanel.Open(Pool, null));
                Pass(0);
                TestGame.Tap(Key.Down);
            }
            // The first one only asks.
            TestGame.Taps(Key.A, Key.A);
            Pass(i < 5 ? 0 : 9);
            // The prizes appear after a moment, and the next press would draw again.
            for (int step = 0; step < 2; step++) Host.Step(0.3);
        }
        // The answer may have come just now, or come while he leaves.
        if (!IsOpen()) Host.Step(0.3);
        bool hasWon = HasWon(), isOpen = IsOpen();
        while (panel.Entity.Shown) TestGame.Tap(Key.B);
        return hasWon || isOpen && !IsOpen();

        bool HasWon() => panel.Entity.Shown && panel.Entity.Need("Main/Told/TipText").Need<Text>().Content.Contains("获得", StringComparison.Ordinal);
        static bool IsOpen() => Settings.GetText($"skin-lottery.pending.z{NetSession.ServerId}.a{NetSession.AccountId}.{Pool}") is { Length: > 0 };
    }

    /// <summary>The victory is not waited for, so the drops come on the map.</summary>
    static void Win()
    {
        ServerBattleDropClient.BeginRun();
        ServerBattleDropClient.NoteEnemyDefeated(Enemy, 0);
        ServerBattleDropClient.PrefetchVictorySettlement();
        ServerBattleDropClient.Reset();
    }

    /// <summary>The game finds its way back by itself.</summary>
    void Restart()
    {
        _server.Restart();
        NetSession.ZonePort = _server.GamePort;
        // As long as it really takes: on a busy computer the game would lose its patience before the line is there.
        TestServer.Until(() => EconomyAuthorityClient.Ready);
    }

    /// <summary>Until it calls back, which it does in any case.</summary>
    static void Wait(Action<Action> step)
    {
        bool isDone = false;
        Host.Post(() => step(() => isDone = true));
        Until(() => isDone, "a trade never ends");
    }

    static void Until(Func<bool> isDone, string fault)
    {
        for (int tries = 0; !isDone(); tries++)
        {
            Assert.True(tries < 200, fault);
            Pass(tries < 5 ? 0 : 2);
        }
    }

    /// <summary>So much time in the game, after a moment for what is on the line.</summary>
    static void Pass(double seconds)
    {
        for (var clock = Stopwatch.StartNew(); clock.ElapsedMilliseconds < 10; Thread.Sleep(1)) Host.Step(.001);
        if (seconds == 0) return;
        // On a busy computer each jump would cost the game the answer that is just under way.
        for (var clock = Stopwatch.StartNew(); NetManager.Instance?.Client.PendingTicket > 0 && clock.ElapsedMilliseconds < 500; Thread.Sleep(1)) Host.Step(.001);
        Host.Step(seconds);
    }

    static bool Waiting => CloudSaveManager.LocalHasUnsyncedChanges
        || Directory.Exists(Path.Combine(Files.Data, "BattleSettlements")) && Directory.GetFiles(Path.Combine(Files.Data, "BattleSettlements"), "*.json").Any(file => File.ReadAllText(file) != "[]")
        || Directory.Exists(Path.Combine(Files.Data, "verified-income")) && Directory.GetFiles(Path.Combine(Files.Data, "verified-income"), "*.json")
            .Any(file => WireJson.Read<VerifiedIncomeClient.Journal>(File.ReadAllText(file))!.pending.Count > 0)
        || Directory.GetFiles(Files.Data, "equipment-operations-*.json").Any(file => File.ReadAllText(file) != "[]")
        || Directory.Exists(Path.Combine(Files.Data, "income-reports")) && Directory.GetFiles(Path.Combine(Files.Data, "income-reports"), "*.json")
            .Select(file => WireJson.Read<IncomeReportClient.Journal>(File.ReadAllText(file))!).Any(journal => journal.active != null || journal.pending.Count > 0);

    static long GoldOf(JsonElement mail) => JsonDocument.Parse(mail.GetProperty("rewardJson").GetString()!).RootElement.GetProperty("gold").GetInt64();
}
