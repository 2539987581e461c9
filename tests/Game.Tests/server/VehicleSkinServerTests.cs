/*
 * Plays the requests about vehicle skins against a running server: drawing cards, putting them on
 * tanks and merging them. Begin enters and stores a save, Tell sends a request and waits for its
 * answer, and Ask also demands code 0 and reads the body into a type. Requests carry a reqId, and
 * one that is repeated must bring the first result again without a second effect. The last test
 * goes without a line and builds the lottery on a store of its own, to make a thousand draws
 * quickly.
 */
using Vantor.Server;
using Vantor.Testing;
using VantorNet.WorldBoss;

namespace Vantor.Tests;

public sealed class VehicleSkinServerTests() : OnlineTests(TestGame.World())
{
    const double Day = 86_400;

    /// <summary>His save holds two tanks with skins and one without.</summary>
    Caller Begin()
    {
        var (line, account) = _server.Enter("a");
        // The save has to be read (8) before it is stored (7), since the server refuses one that
        // does not build on what was read.
        Tell(line, 8, new { zip = 0 });
        string data = """{"actors":[{"id":"main1","hp":60}],"tanks":[{"id":"t1","dipanId":"tank_xslm"},{"id":"t2","dipanId":"no6"},{"id":"t3","dipanId":"no1"}]}""";
        Assert.Equal(0, Tell(line, 7, new { accountId = account, level = 30, data }).Code);
        return line;
    }

    /// <summary>
    /// Passes over whatever else the server sends in between. An answer is known by its op alone,
    /// so no two requests of the same op may be open at once.
    /// </summary>
    static Answer Tell(Caller line, int op, object body)
    {
        line.Send(op, body);
        for (Answer news; ;) if ((news = TestServer.Read(line)).Op == op) return news;
    }
    static T Ask<T>(Caller line, object body)
    {
        var answer = Tell(line, 151, body);
        Assert.Equal(0, answer.Code);
        return WireJson.Read<T>(answer.Body.ToString())!;
    }
    /// <summary>
    /// With pay 0 the draw uses the free one of the day, with pay 1 it costs diamonds: 35 for one,
    /// 315 for ten.
    /// </summary>
    static object Draw(string reqId, int pay = 1, int count = 1, string policyVersion = "1") => new { pool = "crimson", action = "lottery-draw", reqId, count, pay, policyVersion };
    /// <summary>
    /// Only for changes that must succeed, because Ask demands code 0. Refusals are tested with
    /// Tell.
    /// </summary>
    static WbVehicleSkins Change(Caller line, string action, string reqId, string? skinId = "", string tankId = "", string? materialId = "") =>
        Ask<WbVehicleSkins>(line, new { action, reqId, skinId, tankId, materialId, mergePolicyVersion = "1" });

    [Theory]
    [InlineData(false)] [InlineData(true)]      // true: the server has ended in between
    public void A_draw_whose_answer_was_lost_costs_and_brings_no_more(bool restarted)
    {
        var line = Begin();
        _server.Lose(151);
        line.Send(151, Draw("sl-1"));
        // Without this wait the restart could come before the draw was made, and the test would
        // show nothing.
        TestServer.Until(() => _server.HadItsMishaps);
        if (restarted)
        {
            _server.Restart();
            line = _server.Enter("a").Line;
        }
        // The same reqId once more: 300 - 35 = 265 diamonds are left, where a second draw would
        // have left 230.
        var again = Ask<WbSkinLotteryState>(line, Draw("sl-1"));
        Assert.Equal((true, 265, 35, 1), (again.replay, again.diamond, again.costDiamond, again.results!.Length));
        // A prize arrives either as a letter or as a card in the inventory, so the two counts
        // together must make one.
        int letters = int.Parse(Tell(line, 320, new { data = """{"page":1,"size":10}""" })["total"]);
        Assert.Equal(1, letters + again.inventory!.skins!.Length);
    }

    [Fact]
    public void One_draw_a_day_is_free_and_nobody_draws_by_other_rules_or_without_diamonds()
    {
        var line = Begin();
        Assert.Equal(300, Ask<WbSkinLotteryState>(line, Draw("f1", pay: 0)).diamond);
        // The free draw of the day is gone. The two requests after it fail for the old policy
        // version and for the price: ten draws cost 315, and he has 300.
        Assert.Equal(1000, Tell(line, 151, Draw("f2", pay: 0)).Code);
        Assert.Equal(1592, Tell(line, 151, Draw("p1", policyVersion: "0")).Code);
        Assert.Equal(1000, Tell(line, 151, Draw("p2", count: 10)).Code);
        GameTime.Advance(Day);
        // None of the refusals took a diamond, and a day later a free draw is there again.
        Assert.Equal((300, 1), (Ask<WbSkinLotteryState>(line, new { pool = "desert", action = "lottery-query" }) is var state ? state.diamond : 0, state.freeLeft));
    }

    [Fact]
    public void A_card_fits_the_tank_of_its_family_and_two_make_a_better_one_just_once()
    {
        var line = Begin();
        // Draws the free card of each day until two share family and star. The limit of 400 days
        // makes bad luck a failed test instead of an endless loop.
        for (int day = 0, cards = 0; cards < 2; day++)
        {
            Assert.True(day < 400);
            // Max over int? gives null for an empty inventory, where a plain int would throw.
            cards = Ask<WbSkinLotteryState>(line, Draw($"f{day}", pay: 0)).inventory!.skins!.GroupBy(card => (card.family, card.star)).Max(same => (int?)same.Count()) ?? 0;
            GameTime.Advance(Day);
        }
        var all = Ask<WbVehicleSkins>(line, new { action = "query" });
        Assert.Equal(["t1", "t2"], all.tanks!.Select(tank => tank.tankId));
        WorldBossVehicleSkins.ValidateMergePolicy(all);
        // One draw a day brings at most one card and the loop stops at the first pair, so no group
        // can have more than two. Which of them is kept matters below: it is the one that ends up
        // on the tank.
        var (kept, material) = all.skins!.GroupBy(card => (card.family, card.star)).First(same => same.Count() == 2).ToArray() is [var one, var two] ? (one, two) : default;
        string tank = kept.family == "no6" ? "t2" : "t1";

        // The card is first tried on the tank of the other family, which must be refused.
        Assert.Equal(1000, Tell(line, 151, new { action = "equip", reqId = "e0", skinId = kept.id, tankId = tank == "t1" ? "t2" : "t1" }).Code);
        Change(line, "equip", "e1", material.id, tank);
        // The second card takes the place of the first: just one card may name this tank, and it
        // is the one put on last.
        Assert.Equal(kept.id, Assert.Single(Change(line, "equip", "e2", kept.id, tank).skins!, card => card.tankId == tank).id);
        // Whoever registers for the arena is seen in it.
        var board = Tell(line, 152, new { action = "register", tactic = 0 }).Body.GetProperty("teams").EnumerateArray().First(team => team.GetProperty("accountId").GetInt64() < 1_000_000_000);
        var team = Tell(line, 152, new { action = "team", accountId = board.GetProperty("accountId").GetInt64() }).Body;
        Assert.Equal(kept.id, Assert.Single(team.GetProperty("skins").EnumerateArray()).GetProperty("id").GetString());
        // With the roles exchanged the card on the tank would be used up, and that is refused.
        Assert.Equal(1000, Tell(line, 151, new { action = "merge", reqId = "m0", skinId = material.id, materialId = kept.id, mergePolicyVersion = "1" }).Code);
        // The reqId of the refused merge is used again and gets an answer of its own, so a refusal
        // is not replayed.
        Assert.Equal(1593, Tell(line, 151, new { action = "merge", reqId = "m0", skinId = kept.id, materialId = material.id, mergePolicyVersion = "0" }).Code);
        // The second round repeats reqId m1 although the material is already gone. It must succeed
        // as a replay, with one card fewer and one star more in total, not per request.
        for (int time = 0; time < 2; time++)
        {
            var merged = Change(line, "merge", "m1", kept.id, materialId: material.id);
            Assert.Equal((true, 100, kept.star, kept.star + 1), (merged.merge!.success, merged.merge.chancePercent, merged.merge.beforeStar, merged.merge.afterStar));
            Assert.Equal((time == 1, all.skins!.Length - 1, kept.star + 1), (merged.replay, merged.skins!.Length, merged.skins.Single(card => card.id == kept.id).star));
        }
    }

    /// <summary>The highest prize comes 1.5 times in a hundred draws, and for 1,980 diamonds at the latest.</summary>
    [Fact]
    public void Whoever_has_paid_long_enough_gets_the_highest_prize()
    {
        string folder = Directory.CreateTempSubdirectory("rustland-lottery-").FullName;
        using (var store = new Store(Path.Combine(folder, "server.db")))
        {
            var zone = new Zone(store);
            var saves = new SaveArea(zone);
            var wallet = new Wallet(zone, saves);
            var mail = new MailArea(zone, new Marks(zone), wallet);
            var lottery = new LotteryArea(zone, new SkinArea(zone, saves, new EventCourse(zone, saves, mail)), wallet, mail);
            int paid = 0, sure = 0;
            // Exactly enough for the 100 rounds: ten draws at once cost 315, the price of nine
            // single ones at 35.
            store.Do(() => wallet.Give(1, 100 * 315));
            for (int round = 0; round < 100; round++)
                store.Do(() =>
                {
                    var state = lottery.Draw(new Server.Player(1, null!), new() { pool = "desert", reqId = $"r{round}", count = 10, policyVersion = "1" });
                    Assert.Equal(315, state.results!.Sum(result => result.charge));
                    foreach (var result in state.results!)
                    {
                        // The draw whose own charge brings the sum to 1,980 is already the
                        // guaranteed one. With 1,960 paid, a charge of 20 or more is enough.
                        Assert.Equal(paid + result.charge >= 1980, result.guaranteed);
                        if (result.guaranteed) sure++;
                        // The highest prize sets the sum back to 0 whether it came by luck or by
                        // guarantee.
                        paid = result.tier == "特赏" ? 0 : paid + result.charge;
                    }
                    Assert.Equal(paid, state.paidSinceTop);
                });
            // At most 15, as 31,500 diamonds are paid in all and each guaranteed prize uses up at
            // least 1,980 of them. None at all would take a lucky prize before every limit, which
            // is next to impossible in a thousand draws.
            Assert.InRange(sure, 1, 15);
        }
        Directory.Delete(folder, recursive: true);
    }
}
