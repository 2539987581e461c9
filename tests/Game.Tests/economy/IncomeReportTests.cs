/*
 * Follows earned income from the moment it is booked in the save to the server's answer, by
 * reading the journal file between the steps. Earnings collect as pending, are bundled into one
 * active batch with a request id, and leave the journal when that batch is answered. The other
 * tests take single parts without a server: how a batch is bundled and compared with what was
 * granted, how a damaged journal is opened, and how a battle's result is handed over as JSON.
 */
using Vantor.Testing;
using VantorNet;
using Pending = Vantor.IncomeReportClient.Pending;

namespace Vantor.Tests.economy;

/// <summary>The server hears of everything that an online game earns, once.</summary>
public sealed class IncomeReportTests
{
    const int Report = IncomeReportClient.OpIncomeReport;

    /// <summary>
    /// Read from the disk on each access; the file is named after the current account and server,
    /// so it exists only after a login and a first entry.
    /// </summary>
    static IncomeReportClient.Journal Kept => WireJson.Read<IncomeReportClient.Journal>(File.ReadAllText(
        Path.Combine(Files.Data, "income-reports", $"{NetSession.AccountId}-{NetSession.ServerId}.json")))!;

    [Fact]
    public void Income_goes_out_together_and_under_the_same_id_until_it_is_answered()
    {
        using var game = TestGame.World(PreviewSave.Begin);
        IncomeReportClient.Report("event", 5, 0, "宝箱");       // nobody is told offline
        using var server = new TestServer();
        server.LogIn("a");
        server.Lose(Report);
        int gold = SaveManager.GetSavePlayer()!.gold;
        GoldIncome.Earn("event", 100, "宝箱");
        GoldIncome.Earn("task", 30, "任务 1");
        GoldIncome.Earn("event", 20, "隐藏物品");
        Assert.Equal(gold + 150, SaveManager.GetSavePlayer()!.gold);
        // Three and not four: the report made offline has left nothing behind.
        Assert.Equal(3, Kept.pending.Count);

        TestServer.Until(() => server.HadItsMishaps);
        var sent = Kept.active!;
        // Entries of one source are added up, 100 + 20 = 120, and keep the note of the first.
        Assert.Equal([("event", 120L, "宝箱"), ("task", 30L, "任务 1")], sent.items.Select(item => (item.src, item.gold, item.note)));
        GoldIncome.Earn("event", 7, "宝箱");                    // waits for the next one
        Host.Step(13);
        // The lost batch keeps its id, so that the server can recognise a repeat, and the late 7
        // stays outside it.
        Assert.Equal((sent.reqId, 1), (Kept.active!.reqId, Kept.pending.Count));
        GameTime.Advance(NetClient.StaleDropWindowSec);
        TestServer.Until(() => Kept is { active: null, pending.Count: 0, review.Count: 0 });
    }

    [Fact]
    public void What_the_server_books_only_in_part_is_noticed()
    {
        var batch = IncomeReportClient.Bundle([
            new Pending { src = "battle", gold = 100, battleId = "a" }, new Pending { src = "decompose", legend = 9 },
            new Pending { src = "battle", gold = 50, battleId = "a" }, new Pending { src = "battle", gold = 30, battleId = "b" }]);
        // The three battle entries become one item of 180 gold, and the id "a" that occurs twice
        // is kept once.
        Assert.Equal(["a", "b"], batch.items[0].battleIds);
        // Both figures have to match the batch: 100 granted of 100 reported is still too little,
        // because 180 were sent.
        foreach (var (reported, granted, isAll) in new[] { (180, 180, true), (180, 0, false), (100, 100, false) })
            Assert.Equal(isAll, IncomeReportClient.GoldFullyAuthorized(batch, new() { granted = [new() { src = "battle", reportedGold = reported, grantedGold = granted }] }));
        Assert.False(IncomeReportClient.GoldFullyAuthorized(batch, new()));
    }

    [Fact]
    public void A_damaged_journal_gives_way_to_its_copy_and_is_never_overwritten()
    {
        using var game = TestGame.Bare();
        string path = Path.Combine(Files.Data, "j-1-7.json");
        // A new journal each time, so that its content comes from the files and not from memory.
        AccountJournal<List<int>> Open() => new((account, zone) => $"j-{zone}-{account}.json");
        (NetSession.AccountId, NetSession.ServerId) = (7, 1);
        File.WriteAllText(path, "[1,");
        File.WriteAllText(path + ".bak", "[1]");
        Assert.Equal([1], Open().Content);
        // Now neither file can be read: the journal starts empty, but the broken text is kept
        // under another name.
        File.WriteAllText(path + ".bak", "");
        Assert.Empty(Open().Content);
        Assert.Equal("[1,", File.ReadAllText(path + ".damaged"));
    }

    [Fact]
    public void The_result_of_a_battle_is_told_once_and_never_mixed_with_the_next()
    {
        using var game = TestGame.Bare();
        BattleResult.MarkStart("a\"b\n");
        (BattleParam.exp, BattleParam.gold, BattleParam.getItems) = (120, 50, new() { ["A"] = new(1), ["SERVER:7"] = new(3) { item = new() { id = "B" } } });
        // The server's figures replace the local 120 and 50, and the negative experience becomes
        // 0.
        BattleResult.OverrideFromServer(-5, 300, "C,1");
        BattleResult.Fill(isAlive: true, isWin: true);
        Assert.Equal("""{"ended":true,"tag":"a\"b\n","isWin":true,"isAlive":true,"exp":0,"gold":300,"drops":"C,1"}""", BattleResult.ConsumeJson());
        Assert.StartsWith("""{"ended":false,"tag":"",""", BattleResult.ConsumeJson(), StringComparison.Ordinal);
        BattleResult.Reset();
        BattleResult.Fill(isAlive: true, isWin: true);
        // After the reset the local figures count again. The drop under "SERVER:7" is told by the
        // id of its item, B, not by its key.
        Assert.EndsWith(""""exp":120,"gold":50,"drops":"A,1|B,3"}"""", BattleResult.PeekJson(), StringComparison.Ordinal);
    }
}
