/*
 * Covers what a save records about the player's progress, such as counters, bounties, kills,
 * finds, renown, towns and titles, and how the lists on screen are made from it. The pattern
 * repeats: definitions go into DataUtil's tables, events are reported through the On… and Add…
 * methods, and a paged query is compared with the expected rows. Records keep plain ids. The
 * queries join them with the definitions, which is why an id may be stored and yet not be shown.
 */
namespace Vantor.Tests.core;

public class ProgressTests
{
    [Fact]
    public void Daily_counters_begin_anew_at_midnight_in_UTC_plus_8()
    {
        using var game = TestGame.Bare();
        var save = new SavePlayer();
        // One minute before midnight in UTC+8.
        GameTime.SetUtcNow(new DateTime(2026, 5, 1, 15, 59, 0, DateTimeKind.Utc));
        Assert.Equal((1, 2, "2026-05-01"), (save.AddDailyStat("lianzhan"), save.AddDailyStat("lianzhan"), save.dailyStatDate));
        GameTime.Advance(120);
        // 120 seconds later it is a new day there, though not in UTC. Merely reading the counter
        // resets it and moves the date.
        Assert.Equal((0, "2026-05-02"), (save.GetDailyStat("lianzhan"), save.dailyStatDate));
    }

    /// <summary>
    /// A kill sets the counter and makes a record when there is none. A counter that already stands
    /// isn't raised, so the bear keeps 5 and the wolf the 2 set by hand.
    /// </summary>
    [Fact]
    public void A_bounty_counts_once_and_pays_when_collected()
    {
        using var game = TestGame.Bare();
        foreach (var (id, gold, sort) in new[] { ("wolf", 500, 3), ("bear", 90, 2), ("free", 7, 1) }) DataUtil.wantedConfigDic.Define(id, wanted => (wanted.id, wanted.gold, wanted.sort) = (id, gold, sort));
        var save = new SavePlayer { actors = [new() { level = 23 }], eventDic = { ["bear"] = 5 } };
        save.OnKillWanted("wolf");
        save.OnKillWanted("bear");
        // The level rises between two wolf kills, and finishLevel must still tell the 23 of the
        // first.
        save.actors[0].level = 30;
        save.eventDic["wolf"] = 2;
        save.OnKillWanted("wolf");
        Assert.Equal((2, 5, 2, 23), (save.GetEventStat("wolf"), save.GetEventStat("bear"), save.wantedRecords.Count, save.wantedRecords[0].finishLevel));
        Assert.Equal((false, 0), (save.IsFinishWanted("wolf"), save.GetWantedMoney()));
        // A bounty counts as finished, and its 500 enter the sum, when the gold has been
        // collected, not at the kill.
        save.GetWantedRecord("wolf")!.receiveGold = true;
        Assert.Equal((true, "500G"), (save.IsFinishWanted("wolf"), save.GetGameStatItemByIndex(0).value));
        // The rows follow sort, so the wolf with 3 falls off a page of two. The bear shows as
        // beaten although its gold is still waiting.
        Assert.Equal(
            [("free", "<color=#dc0000>在逃中</color>", "7G"), ("bear", "<color=#96F0B4>LV23击破</color>", "90G")],
            save.GetGameStatPage2(0, 2).page);
    }

    /// <summary>
    /// The entry for n stars is at index n - 1, and the list grows with zeros up to there: 5 stars
    /// give 0 0 0 0 1. No stars leave it untouched, even null. The separate counter is for exactly
    /// two stars.
    /// </summary>
    [Theory]
    [InlineData(0, 0, "")]
    [InlineData(2, 1, "0 1")]
    [InlineData(5, 0, "0 0 0 0 1")]
    public void Kills_are_counted_by_stars(int stars, int twoStars, string byStar)
    {
        var save = new SavePlayer { killedLegendEnmeyNumByStar = null! };       // as older files have it
        save.OnKillEnemy(stars, "rat");
        Assert.Equal((1, twoStars, byStar, "rat"), (save.killedEnmeyNum, save.killedLegendEnmeyNum2, string.Join(' ', save.killedLegendEnmeyNumByStar ?? []), save.tujianEnemys.Single()));
    }

    [Fact]
    public void The_bestiary_is_sorted_and_shows_what_still_exists()
    {
        using var game = TestGame.Bare();
        var save = new SavePlayer();
        // "A" is reported twice and must be listed once; "c" brings an affix for the second half
        // of the test.
        foreach (string id in new[] { "b", "A", "c", "A", "gone" }) save.OnTujianItem(new() { id = id, affixId = id == "c" ? "fire" : "" });
        Assert.Equal(["A", "b", "c", "gone"], save.tujianItems);
        foreach (string id in new[] { "A", "b", "c", "more" }) DataUtil.itemDataDic.Define(id);
        // "gone" is stored but has no definition, so three finds remain, out of four that exist.
        // Page 5 doesn't come back empty as in a plain Page call but falls back to the last one.
        var (page, pages, total) = save.GetGameTujianPage(5, 2, 1);             // the last page instead
        Assert.Equal(("c", 2, 3, 4), (page.Single().id, pages, total, save.GetGameTujianMax(1)));

        // With no affix defined yet there are 0 pages, where a plain Page call would report 1.
        Assert.Equal((0, 0), (save.GetGameTujianPage(-1, 11, 2) is var none ? none.pageMax : -1, none.total));
        foreach (string id in new[] { BuffID.affix_xuli, "fire", BuffID.affix_tanxu }) DataUtil.affixDic.Define(id);
        var affixes = save.GetGameTujianPage(0, 11, 2);
        Assert.Equal([BuffID.affix_tanxu, BuffID.affix_xuli, "fire"], affixes.page.Select(entry => entry.id));
        // The three rows still make a total of 1, because the two shown to everybody aren't finds.
        Assert.Equal(1, affixes.total);                                          // two are shown to everybody
    }

    [Fact]
    public void Renown()
    {
        using var game = TestGame.Bare();
        DataUtil.nameDataDic["sand"] = new("sand", "砂原");
        var save = new SavePlayer { renownDic = { ["sand"] = 3 } };
        Assert.Null(save.OnAddRenown(null));
        // The answer names the places that gained renown, by name where one is known and otherwise
        // by id.
        Assert.Equal("砂原,reed", save.OnAddRenown([new("sand", 10), new("reed", 5)]));
        Assert.Equal(0, save.GetRenownListPage(0, 6).pageMax);
        DataUtil.renownConfigList.Add(new Entity().Add<RenownConfig>());
        DataUtil.renownConfigList[0].id = "sand";
        // The list follows the configured places: reed has renown but no entry there, so sand
        // stands alone with 3 + 10.
        Assert.Equal(13, save.GetRenownListPage(0, 6).page.Single().value);
    }

    [Fact]
    public void Towns_become_destinations_when_they_were_visited()
    {
        using var game = TestGame.Bare();
        foreach (string town in new[] { "solan", "reed", "sand" }) DataUtil.AddOrSetTeleport(town, town + " map", "fax", tunnel: false);
        DataUtil.AddOrSetTeleport("reed", "tunnel", "end", tunnel: true);
        var save = new SavePlayer();
        // Empty and null towns are skipped, and a second visit adds nothing.
        foreach (string? town in new[] { "reed", "", null, "solan", "reed" }) save.OnArriveTown(town);
        Assert.Equal(["reed", "solan"], save.arrivedTownIdList);
        // One visited town may open several ways, here its own map and the tunnel. Solan was
        // reached but isn't offered while its event stat is missing.
        Assert.Equal([("reed", "reed map", "fax"), ("reed", "tunnel", "end")], save.GetArrivedTownList(isTankTp: true));
        save.UpdateEventStat("solan-town-visited", 1);
        GameSetting.UNLOCK_ALL_TELEPORT = true;
        // The switch opens all four teleports, three towns and a tunnel, to a tank; on foot one is
        // left.
        Assert.Equal((4, 1), (save.GetArrivedTownList(isTankTp: true).Count, save.GetArrivedTownListByPage(0, 18, isTankTp: false).page.Count));
    }

    /// <summary>
    /// Hours take at least three digits and grow when needed, so 60000 minutes show four instead of
    /// starting over.
    /// </summary>
    [Theory]
    [InlineData(0, "000:00")]
    [InlineData(65, "001:05")]
    [InlineData(59999, "999:59")]
    [InlineData(60000, "1000:00")]
    public void Play_time(int minutes, string expected) => Assert.Equal(expected, new SavePlayer { gamePastMinutes = minutes }.GetPastTime());

    [Fact]
    public void Statistics()
    {
        using var game = TestGame.Bare();
        var save = new SavePlayer { actors = [new() { level = 7 }], gameZhoumu = 1, nameDic = { ["a"] = "", ["rented"] = "" } };
        // One tank has a name entry and is owned, one is rented, and one has no entry; an empty
        // name still makes an entry.
        save.tanks = [new() { id = "a" }, new() { id = "rented", isRent = true }, new() { id = "unclaimed" }];
        // Page 1 holds the two rows after the first eleven, thirteen in all, so index 13 below is
        // just past the end and gets the placeholder row.
        var (page, pages) = save.GetGameStatPage(1, 11);
        Assert.Equal([("休息次数/费用", null, "0/0G"), ("出租车租金", null, "0G")], page);
        // The play-through is stored from 0 and shown from 1, so level 7 with gameZhoumu 1 reads
        // 7/2.
        Assert.Equal((2, "1", "7/2"), (pages, save.GetGameStatItemByIndex(9).value, save.GetGameStatItemByIndex(10).value));
        Assert.Equal(("未注册", "", ""), save.GetGameStatItemByIndex(13));
    }

    /// <summary>
    /// The order of the save is kept. A title without a definition is left out for everybody, and a
    /// limited one for members other than its owner.
    /// </summary>
    [Fact]
    public void Titles_may_belong_to_one_member()
    {
        using var game = TestGame.Bare();
        DataUtil.actorCallConfigDic.Define("free");
        DataUtil.actorCallConfigDic.Define("hers", call => call.limitActorId = "nurse");
        var save = new SavePlayer { calls = ["hers", "gone", "free"] };
        Assert.Equal(["free"], save.GetCallListByPage(0, 9, "hero").page);
        Assert.Equal(["hers", "free"], save.GetCallListByPage(0, 9, "nurse").page);
    }
}
