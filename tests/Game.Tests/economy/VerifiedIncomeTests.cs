/*
 * Checks that gold claimed with proofs reaches the save once, through lost, doubled and late
 * answers, server restarts and closed games. Open uses up a source and queues a claim in a journal
 * on the disk; UntilPaid then drives the game until no claim is pending. The later tests call the
 * parts directly: Capture and Restore for the progress behind a claim, FaultFor and TryApply for a
 * receipt, and Identity for the request id.
 */
using Vantor.Testing;
using VantorNet;
using Claims = Vantor.VerifiedIncomeClient;

namespace Vantor.Tests.economy;

/// <summary>Gold that the server pays comes once, whatever happens on the way.</summary>
public sealed class VerifiedIncomeTests() : OnlineTests(TestGame.World(PreviewSave.Begin))
{
    const int Op = IncomeReportClient.OpIncomeReport;
    const string Chest = "box1";

    static SavePlayer Save => SaveManager.GetSavePlayer()!;
    static string JournalPath => Path.Combine(Files.Data, "verified-income", $"{NetSession.AccountId}-{NetSession.ServerId}.json");
    /// <summary>
    /// Comes from the disk, so it shows what a game that is closed now would find at its next
    /// start.
    /// </summary>
    static Claims.Journal Kept => WireJson.Read<Claims.Journal>(File.ReadAllText(JournalPath))!;

    void Begin()
    {
        _server.LogIn("a");
        TestServer.Fetch();
        TestServer.Store();
    }

    /// <summary>As the game does it: the source is used up first.</summary>
    static bool Open(string chest, int gold)
    {
        // The order matters: progress can be captured only for a source that the save shows as
        // used up, as a later test demonstrates.
        Save.UpdateEventStat(chest, 1);
        return Claims.Queue("event", gold, [$"income-event-{Save.gameZhoumu}:{chest}"]);
    }

    /// <summary>Nothing is owed any more, and the server has the save with the gold.</summary>
    static void UntilPaid()
    {
        // Gives up after 20 rounds without an end, so that a claim that is stuck fails the test
        // below instead of hanging it.
        for (int tries = 0, left = Kept.pending.Count; tries < 20 && left > 0; tries++)
        {
            // Up to 200 short steps, about a second of real time, for the next claim to go.
            for (int i = 0; i < 200 && Kept.pending.Count == left; i++) { Thread.Sleep(5); Host.Step(.005); }
            // Nothing moves: an answer was lost, and the game waits until it may ask again.
            if (Kept.pending.Count == left) GameTime.Advance(NetClient.StaleDropWindowSec);
            left = Kept.pending.Count;
        }
        Assert.Empty(Kept.pending);
    }

    [Theory]
    [InlineData("", false)]
    [InlineData("lost", false)]
    [InlineData("lost", true)]
    [InlineData("doubled", false)]
    [InlineData("late", false)]
    public void A_chest_pays_once_whatever_becomes_of_the_answer(string mishap, bool serverEnds)
    {
        Begin();
        int gold = Save.gold;
        if (mishap == "lost") _server.Lose(Op);
        if (mishap == "doubled") _server.Double(Op);
        if (mishap == "late") _server.Delay(Op);
        Assert.True(Open(Chest, 300));
        // The same claim again is accepted but adds no second payment; the same chest with another
        // amount is refused.
        Assert.True(Open(Chest, 300));
        Assert.False(Open(Chest, 400));
        // Without a mishap there is nothing to wait for but the gold itself.
        TestServer.Until(() => _server.HadItsMishaps && (mishap != "" || Save.gold > gold));
        if (serverEnds)
        {
            _server.Restart();
            // The server may come back on another port, so the game has to be told where it is
            // now.
            NetSession.ZonePort = _server.GamePort;
            TestServer.Until(() => EconomyAuthorityClient.Ready);
        }
        _server.SendLate();
        UntilPaid();
        Assert.True(Open("box2", 50));
        UntilPaid();
        // 300 + 50 gold in two receipts: the revision counts payments, so a doubled one would show
        // here too.
        Assert.Equal((gold + 350, 2), (Save.gold, VerifiedIncomeReceipt.RevisionOf(Save)));
    }

    [Fact]
    public void A_game_that_is_closed_at_any_moment_loses_and_doubles_no_gold()
    {
        const int chests = 12;
        Begin();
        int gold = Save.gold;
        for (int i = 0; i < chests; i++)
        {
            Assert.True(Open("chest" + i, 100));
            // From 0 steps for the first chest to 22 for the last, so that the game is closed at a
            // different stage of the exchange each time.
            for (int step = 0; step < 2 * i; step++) { Thread.Sleep(1); Host.Step(.01); }
            // Chests 2, 5, 8 and 11 also lose an answer.
            if (i % 3 == 2) _server.Lose(Op);
            _server.LogInAgain("a");
        }
        UntilPaid();
        Assert.Equal(gold + chests * 100, Save.gold);
        // Exactly 1: taking up a claim again after a restart must not count the chest twice.
        Assert.All(Enumerable.Range(0, chests), i => Assert.Equal(1, Save.GetEventStat("chest" + i)));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]      // the program ends before the server has answered
    public void The_next_play_through_begins_when_everything_is_paid(bool isClosed)
    {
        Begin();
        var (gold, before) = (Save.gold, Save.gameZhoumu);
        Open(Chest, 300);
        string end = "";
        Claims.BeginNewCycle(() => end = "begun", reason => end = reason);
        if (isClosed)
        {
            // The new cycle is in the save, but the game is closed before the callback, so end
            // stays empty in this case.
            TestServer.Until(() => Save.gameZhoumu > before);
            _server.LogInAgain("a");
        }
        else TestServer.Until(() => end != "");
        // The 300 are carried into the new cycle, while the place and the chest start afresh. A
        // refusal would show as its reason in end.
        Assert.Equal((isClosed ? "" : "begun", before + 1, gold + 300, GameSetting.START_POS_LOC, 0), (end, Save.gameZhoumu, Save.gold, Save.locId, Save.GetEventStat(Chest)));
        Host.Post(CloudSaveManager.MarkDirtyAndPushSoon);
        TestServer.Until(() => Kept is { cycleArchive: "", cycleReview: "" });
    }

    [Fact]
    public void A_source_that_a_save_lacks_is_used_up_again_before_it_pays()
    {
        var save = Save;
        (save.gameZhoumu, save.tasks) = (2, [new() { id = "t1", taskStat = TaskStat.Finished }]);
        save.wantedRecords = [new() { wantedId = "w1", receiveGold = true }];
        save.UpdateEventStat(Chest, 1);
        foreach (var (source, id) in new[] { ("task", "t1"), ("bounty", "w1"), ("event", Chest) })
        {
            Claims.Entry claim = new() { src = source, proofIds = [$"income-{source}-2:{id}"] }, other = new() { src = source, proofIds = [$"income-{source}-2:other"] };
            // The snapshot holds the used state of this one source; for a source that the save
            // does not show as used, Capture throws.
            claim.progressSnapshot = VerifiedIncomeProgress.Capture(claim, save);
            Assert.Throws<InvalidOperationException>(() => VerifiedIncomeProgress.Capture(other, save));
            // Behind the claim in all three respects: the task is not finished, and the bounty and
            // the chest are missing. Made anew for each source.
            var older = new SavePlayer { gameZhoumu = 2, tasks = [new() { id = "t1", taskStat = TaskStat.Normal }] };
            VerifiedIncomeProgress.Restore(claim, older);
            Assert.Equal(claim.progressSnapshot, VerifiedIncomeProgress.Capture(claim, older));
            // The proofs name cycle 2, so a save in cycle 3 must not be touched.
            Assert.Throws<InvalidDataException>(() => VerifiedIncomeProgress.Restore(claim, new SavePlayer { gameZhoumu = 3 }));
        }
    }

    [Fact]
    public void A_receipt_counts_for_its_claim_and_in_its_turn_only()
    {
        var claim = new Claims.Entry { src = "battle", gold = 500, acceptCanonical = 1, reqId = "ir-1" };
        // Grants 320 where the claim asks for 500, which passes only while the claim accepts the
        // server's own figure.
        VerifiedIncomeReceipt Told(long gold, int revision, string id = "ir-1") => new()
        {
            granted = [new() { src = "battle", grantedGold = gold, canonicalGold = 1 }],
            verifiedIncomeReceipt = new() { reqId = id, goldDelta = gold, balanceAfter = gold, feeRevision = revision },
        };
        Assert.Null(Told(320, 1).FaultFor(claim));
        Assert.NotNull(Told(320, 1, "ir-2").FaultFor(claim));
        Assert.NotNull(Told(320, 0).FaultFor(claim));
        claim.acceptCanonical = 0;
        Assert.NotNull(Told(320, 1).FaultFor(claim));

        var save = new SavePlayer { gold = 10 };
        // Revisions have to follow one another: 2 is too early, 1 pays 10 + 320 = 330, 1 again
        // reports success without paying, 2 gives 650, and 4 skips one.
        foreach (var (revision, isApplied, gold) in new[] { (2, false, 10), (1, true, 330), (1, true, 330), (2, true, 650), (4, false, 650) })
            Assert.Equal((isApplied, gold), (Told(320, revision).TryApply(save), save.gold));
        // Revision 3 would be next, but the sum no longer fits into an int, so it is refused.
        save.gold = int.MaxValue;
        Assert.False(Told(320, 3).TryApply(save));
    }

    [Fact]
    public void The_same_proofs_give_the_same_id_in_any_order()
    {
        // A fixed value, so that any change in how the id is derived is noticed.
        Assert.Equal("ir-6bf7d616af803b1a051fadc98b397d5f", Claims.Identity(1, 1, "event", ["income-event-1:box1"]));
        Assert.Equal(Claims.Identity(1, 1, "task", ["income-task-1:a", "income-task-1:b"]), Claims.Identity(1, 1, "task", ["income-task-1:b", "income-task-1:a"]));
        // Refused are no proof at all, a proof of another source, the same proof twice, and one of
        // 102 characters without a cycle or colon.
        foreach (string[] bad in (string[][])[[], ["income-event-1:a"], ["income-task-1:a", "income-task-1:a"], ["income-task-" + new string('a', 90)]])
            Assert.Throws<ArgumentException>(() => Claims.Identity(1, 1, "task", bad));
    }
}
