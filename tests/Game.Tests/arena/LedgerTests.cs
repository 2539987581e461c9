/*
 * Tests the arena's book of teams, scores and daily matches without a server, on a file in a
 * temporary folder and with a clock the tests can move. Open builds a ledger with given teams, and
 * a match goes from Start to either Complete or Cancel before the same player may start another.
 * The last test concerns the items a team carries into a match and needs a game world instead of a
 * ledger.
 */
using Vantor.Tests.core;
using static Vantor.VantorArenaLedger;

namespace Vantor.Tests.arena;

public sealed class LedgerTests : IDisposable
{
    /// <summary>
    /// The test framework makes a new instance for each test case, so each has a folder of its own,
    /// which Dispose deletes.
    /// </summary>
    readonly string _file = Path.Combine(Directory.CreateTempSubdirectory().FullName, "arena.json");
    /// <summary>
    /// 15:00 UTC is 23:00 in UTC+8, one hour before the day changes there. The ledgers read this
    /// field through a function, so changing it also moves the time for a ledger already open.
    /// </summary>
    DateTimeOffset _now = new(2026, 5, 1, 15, 0, 0, TimeSpan.Zero);

    public void Dispose() => Directory.Delete(Path.GetDirectoryName(_file)!, recursive: true);

    /// <summary>
    /// A new registration does not set a score, so it is written to the team afterwards. This works
    /// only while Teams hands out the ledger's own objects and not copies.
    /// </summary>
    VantorArenaLedger Open(params (long Id, double Power, int Score)[] teams)
    {
        var ledger = new VantorArenaLedger(_file, () => _now);
        foreach (var (id, power, score) in teams)
        {
            ledger.SaveTeam(new() { id = id, name = "队" + id, power = power, snapshot = "{}" });
            ledger.Teams.Single(team => team.id == id).score = score;
        }
        return ledger;
    }

    /// <summary>
    /// The numbers fit an Elo step of 24 points. Against an equal a win brings 12; at 1000 against
    /// 800 a win is expected with about 0.76, so it brings 6 and a loss costs 18. The floor is 800:
    /// the first case would otherwise end at 788.
    /// </summary>
    [Theory]
    [InlineData(800, 800, Outcome.Loss, 800)]        // nobody falls lower
    [InlineData(1000, 1000, Outcome.Win, 1012)]
    [InlineData(1000, 1000, Outcome.Draw, 1000)]
    [InlineData(1000, 800, Outcome.Win, 1006)]
    [InlineData(1000, 800, Outcome.Loss, 982)]
    [InlineData(1000, 1200, Outcome.Win, 1018)]
    public void A_match_changes_the_challengers_score(int attacker, int defender, Outcome outcome, int after) => Assert.Equal(after, ScoreAfter(attacker, defender, outcome));

    [Fact]
    public void Opponents_are_near_and_take_turns()
    {
        // Too many points away; too strong; and two who are equally good.
        var ledger = Open((1, 100, 1000), (2, 100, 1201), (3, 161, 1000), (4, 100, 1000), (5, 101, 1000));
        // Each match is completed because a second Start is refused while one is open. A draw
        // between equals leaves the challenger at 1000, so the same two candidates remain for all
        // four matches.
        long[] met = [.. Enumerable.Range(0, 4).Select(_ =>
        {
            var match = ledger.Start(1, 0);
            ledger.Complete(match.Id, Outcome.Draw, 3, 0, 0, "");
            return match.Defender.id;
        })];
        Assert.Equal([4, 5, 4, 5], met);
    }

    [Fact]
    public void Twenty_matches_a_day_and_each_counts_once()
    {
        var ledger = Open((1, 100, 1000), (2, 100, 1000));
        // A cancelled match is not counted: the loop below can still play the full daily number.
        var cancelled = ledger.Start(1, 0);
        Assert.Throws<InvalidOperationException>(() => ledger.Start(1, 0));
        ledger.Cancel(cancelled.Id);
        for (int i = 0; i < DailyLimit; i++)
        {
            var match = ledger.Start(1, 0);
            var result = ledger.Complete(match.Id, Outcome.Draw, 1, 0, 0, "");
            // The second call brings another outcome and other figures, yet must return the very
            // same result, so an answer sent twice cannot score twice.
            Assert.Same(result, ledger.Complete(match.Id, Outcome.Win, 9, 9, 9, "again"));
        }
        Assert.Contains("20 场", Assert.Throws<InvalidOperationException>(() => ledger.Start(1, 0)).Message, StringComparison.Ordinal);
        _now = _now.AddHours(1);                     // midnight in UTC+8
        Assert.Equal(DailyLimit, new VantorArenaLedger(_file, () => _now).Remaining(1));
    }

    [Fact]
    public void Who_registers_again_keeps_score_and_place()
    {
        var ledger = Open((1, 100, 900), (2, 100, 950));
        ledger.SaveTeam(new() { id = 1, power = 5, snapshot = "{}" });
        // Registering again replaces the power, 100 by 5, but leaves the 900 points and the first
        // position in the list.
        Assert.Equal([(1, 900, 5.0), (2, 950, 100.0)], ledger.Teams.Select(team => (team.id, team.score, team.power)));
        Assert.Throws<InvalidOperationException>(() => ledger.SaveTeam(new() { id = 3, snapshot = "{}" }));
    }

    [Fact]
    public void A_team_brings_its_own_bag()
    {
        using var game = TestGame.World();
        DataUtil.itemDataDic.Define("food", food => (food.itemType, food.canUseInBattle) = (ItemType.HumanRecover, true));
        DataUtil.itemDataDic.Define("tool", tool => tool.itemType = ItemType.HumanTool);
        var save = SaveManager.GetSavePlayer()!;
        save.items = [new("tool", 1, false, 0, 0)];
        // A list where an object is expected is refused, and the bag stays as it was.
        Assert.False(VantorArenaControls.LoadInventory(save, """{"arenaInventory":[1]}"""));
        Assert.Single(save.items);
        // Just the food comes through: the tool is not marked for use in battle, and the other two
        // names are not defined.
        Assert.True(VantorArenaControls.LoadInventory(save, """{"arenaInventory":{"food":3,"tool":2,"unknown":1,"food2":"4"}}"""));
        Assert.Equal("""{"food":3}""", VantorArenaControls.CaptureInventory(1, save).actionId);
    }
}
