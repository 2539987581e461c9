/*
 * Plays the world boss event against a test server: the hunt itself, the story before it, energy
 * shadows, treasure, epilogue, shells and prizes. Begin prepares an account, Ask sends an op that
 * must succeed and decodes its answer, and Tell is used where a refusal, code 1000, is expected.
 * Many tests let the server lose an answer and repeat the request, which must bring the first
 * result again and not a second reward. Restarts check that this state is stored, and GameTime
 * moves the clock where something is daily or comes back.
 */
using System.Text.Json;
using Vantor.Testing;
using VantorNet.WorldBoss;

namespace Vantor.Tests;

public sealed class EventTests() : OnlineTests(TestGame.World())
{
    /// <param name="isHunter">The story before the hunt lies behind him.</param>
    (Caller Line, long Account) Begin(string name, int level = 40, bool isHunter = false)
    {
        // The stored game carries the level that decides who may take part: 40 is enough below and
        // 35 is not. A hunter also has the investigation done, without which op 75 is refused.
        var player = _server.Enter(name);
        Tell(player.Line, 8, new { zip = 0 });
        Assert.Equal(0, Tell(player.Line, 7, new { accountId = player.Account, level, data = "{}" }).Code);
        if (isHunter) EventJourney.Investigate(player.Line);
        return player;
    }

    static Answer Tell(Caller line, int op, object? body = null)
    {
        // Skips whatever arrives before an answer with this op, so messages pushed in between are
        // lost to the caller. Tests that want such a message read it with TestServer.Next. Unread
        // answers to an earlier Send of the same op would be taken for this one.
        line.Send(op, body);
        for (Answer news; ;) if ((news = TestServer.Read(line)).Op == op) return news;
    }
    static T Ask<T>(Caller line, int op, object? body = null)
    {
        var answer = Tell(line, op, body);
        Assert.Equal(0, answer.Code);
        return WireJson.Read<T>(answer.Body.ToString())!;
    }
    /// <summary>
    /// One hit in round 1. The seq counts the hits of a session from 1, and a repeated seq is a
    /// repeated hit.
    /// </summary>
    static object Hit(string sessionId, int seq, long accountId, long damage) =>
        new { sessionId, round = 1, hits = new[] { new { seq, accountId, damage } }, targetPart = "core" };

    [Fact]
    public void Begins_with_the_first_who_is_strong_enough_and_grows_with_each_more()
    {
        var weak = Begin("weak", level: 35);
        Assert.Equal(0, Ask<WbActivity>(weak.Line, 70).activityId);
        Assert.Equal(1000, Tell(weak.Line, 75, new { activityId = 1 }).Code);
        // The boss has 150,000 for each participant: one brings 150,000, and the second raises
        // both the maximum and what is left to 300,000.
        Assert.Equal(150_000, Ask<WbActivity>(Begin("a").Line, 70).maxHp);
        var shared = Ask<WbActivity>(Begin("b").Line, 70);
        Assert.Equal((1, 1, 300_000, 300_000), (shared.activityId, shared.status, shared.maxHp, shared.curHp));
        // Nobody fights him before he knows who he is.
        Assert.Equal("请先完成断章之影的调查", Tell(_server.Enter("a").Line, 75, new { activityId = 1 }).Text);
    }

    [Theory]
    [InlineData(false)] [InlineData(true)]      // true: the server has ended in between
    public void Counts_each_hit_and_gives_each_chest_once_whatever_is_lost(bool restarted)
    {
        var (line, account) = Begin("a", isHunter: true);
        string id = Ask<WbStart>(line, 75, new { activityId = 1 }).sessionId!;
        void LoseThenAsk(int op, object body)
        {
            // The request is carried out and only its answer is lost, as the duplicated and replay
            // flags below show. Waiting for the mishap makes sure of that before a restart. The
            // new line replaces the captured variable, so the rest of the test goes on over it.
            _server.Lose(op);
            line.Send(op, body);
            TestServer.Until(() => _server.HadItsMishaps);
            if (restarted) { _server.Restart(); line = _server.Enter("a").Line; }
        }

        LoseThenAsk(77, Hit(id, 1, account, 500));
        // The 500 were counted the first time, so the repetition accepts 0 and the session stays
        // at 500. Seq 3 is then refused because seq 2 never came.
        var again = Ask<WbDamage>(line, 77, Hit(id, 1, account, 500));
        Assert.Equal((true, 0, 500, 1), (again.duplicated, again.acceptedDamage, again.sessionDamage, again.ackedSeq));
        Assert.Equal(1000, Tell(line, 77, Hit(id, 3, account, 500)).Code);
        for (int round = 1; round <= 25; round++) Ask<WbDamage>(line, 77, new { sessionId = id, round, roundComplete = true });

        LoseThenAsk(78, new { sessionId = id, rounds = 25 });
        // Settling again reports the first result as a replay, still with one chest. The session
        // can be looked up afterwards but not resumed.
        var end = Ask<WbEnd>(line, 78, new { sessionId = id, rounds = 25 });
        Assert.Equal((true, true, 1, 500, 500), (end.settled, end.replay, end.chestGranted, end.sessionDamage, end.soloDamage));
        var state = Ask<WbReconnect>(line, 79, new { sessionId = id });
        Assert.Equal((500, true, false, 25), (state.confirmedDamage, state.settled, state.canResume, state.rounds));

        LoseThenAsk(80, new { count = 1, reqId = "oc-1" });
        // The same reqId answers for the chest already opened and leaves 0. A new reqId would open
        // a second one and is refused.
        Assert.Equal(0, Ask<WbChest>(line, 80, new { count = 1, reqId = "oc-1" }).chestLeft);
        Assert.Equal(1000, Tell(line, 80, new { count = 1, reqId = "oc-2" }).Code);
    }

    /// <summary>Whoever has fought to the end may lose his game before he has read the result.</summary>
    [Theory]
    [InlineData(25, 1)] [InlineData(1, long.MaxValue)]
    public void A_fight_that_came_to_its_end_has_its_chest_though_nobody_settles_it(int rounds, long damage)
    {
        var (line, account) = Begin("a", isHunter: true);
        string id = Ask<WbStart>(line, 75, new { activityId = 1 }).sessionId!;
        long Chests() => Ask<WbPersonal>(line, 71, new { activityId = 1 }).chestCount;
        // Completes the rounds before the last one, 24 in the first case and none in the second,
        // and no chest may be there yet.
        for (int round = 1; round < rounds; round++) Ask<WbDamage>(line, 77, new { sessionId = id, round, roundComplete = true });
        Assert.Equal(0, Chests());
        Ask<WbDamage>(line, 77, Hit(id, 1, account, damage));
        Ask<WbDamage>(line, 77, new { sessionId = id, round = rounds, roundComplete = true });
        _server.Restart();
        line = _server.Enter("a").Line;
        long chests = Chests();
        Assert.InRange(chests, 1, long.MaxValue);
        // Settling after the restart reports the one chest for the fight, but the total stays as
        // it was, because the chest was already given when the fight ended.
        Assert.Equal((1, chests), (Ask<WbEnd>(line, 78, new { sessionId = id, rounds }).chestGranted, Chests()));
    }

    [Fact]
    public void The_chests_of_a_day_come_anew_at_midnight_like_all_that_is_daily()
    {
        // The test starts at 15:00 UTC, and an hour later it is 16:00 UTC, which is midnight at
        // UTC+8. The day of the chests changes there and not at midnight UTC.
        GameTime.SetUtcNow(new DateTime(2027, 3, 3, 15, 0, 0, DateTimeKind.Utc));
        var (line, _) = Begin("a", isHunter: true);
        long Fight()
        {
            string id = Ask<WbStart>(line, 75, new { activityId = 1 }).sessionId!;
            // The 25 answers are left unread here. The Ask for op 78 skips them, since they carry
            // op 77.
            for (int round = 1; round <= 25; round++) line.Send(77, new { sessionId = id, round, roundComplete = true });
            return Ask<WbEnd>(line, 78, new { sessionId = id, rounds = 25 }).chestGranted;
        }
        // Twenty fights of a day give a chest each, and the 21st can still be fought and settled
        // but gives none.
        Assert.Equal([.. Enumerable.Repeat(1, 20), 0], Enumerable.Range(0, 21).Select(_ => Fight()));
        GameTime.Advance(3600);
        Assert.Equal(1, Fight());
    }

    [Fact]
    public void Pays_everybody_by_rank_when_the_boss_falls()
    {
        var (a, b) = (Begin("a", isHunter: true), Begin("b", isHunter: true));
        Tell(a.Line, 11, new { name = "铁锅" });
        // With b counted in before the first blow, the boss has 300,000. The 200,000 of a leave
        // 100,000, and the blow of b is cut down to that.
        Ask<WbActivity>(b.Line, 70);
        long Fight((Caller Line, long Account) who, long damage) =>
            Ask<WbDamage>(who.Line, 77, Hit(Ask<WbStart>(who.Line, 75, new { activityId = 1 }).sessionId!, 1, who.Account, damage)).acceptedDamage;
        Assert.Equal(200_000, Fight(a, 200_000));
        Assert.Equal(100_000, Fight(b, long.MaxValue));      // no more than he had left
        Assert.Equal(2, Ask<WbActivity>(a.Line, 70).status);
        Assert.Equal([a.Account, b.Account], Ask<WbRank>(a.Line, 72, new { activityId = 1, pageNo = 1, pageSize = 20 }).rankList!.Select(line => line.accountId));
        // By rank, and one for the fight in which he fell.
        Assert.Equal((5, 4 + 1), (Ask<WbPersonal>(a.Line, 71).chestCount, Ask<WbPersonal>(b.Line, 71).chestCount));
        Assert.Equal(1000, Tell(a.Line, 75, new { activityId = 1 }).Code);
        // The reward waits in the mailbox, where rewardJson is a string holding JSON of its own
        // and has to be parsed a second time.
        Assert.Equal(640_000, JsonDocument.Parse(Tell(a.Line, 320, new { data = "{\"size\":9}" }).Body.GetProperty("list")[0].GetProperty("rewardJson").GetString()!).RootElement.GetProperty("gold").GetInt64());
        // Also when he has not come since the server has started.
        _server.Restart();
        Assert.Equal("铁锅", Ask<WbMarkers>(_server.Enter("b").Line, 82).champion!.name);
    }

    [Fact]
    public void A_fight_is_only_for_those_who_are_in_it()
    {
        var (a, b) = (Begin("a", isHunter: true), Begin("b", isHunter: true));
        string id = Ask<WbStart>(a.Line, 75, new { activityId = 1 }).sessionId!;
        // The one body serves the three ops, as each finds the session by its sessionId. That
        // session belongs to a, so b is refused for settling, resuming and striking.
        Assert.Equal([1000, 1000, 1000], new[] { 78, 79, 77 }.Select(op => Tell(b.Line, op, Hit(id, 1, b.Account, 1)).Code));
        Assert.Equal(1000, Tell(a.Line, 77, Hit(id, 1, b.Account, 1)).Code);
        Assert.Equal(1000, Tell(a.Line, 76, new { activityId = 1, memberIds = new[] { b.Account } }).Code);       // not in a team
        // A session the server does not know counts as settled and is no error. The same holds
        // below for the older session of a once he has started a new one.
        Assert.True(Ask<WbEnd>(a.Line, 78, new { sessionId = "lost" }).settled);
        Ask<WbStart>(a.Line, 75, new { activityId = 1 });
        Assert.True(Ask<WbReconnect>(a.Line, 79, new { sessionId = id }).settled);
    }

    [Fact]
    public void The_story_goes_step_by_step_and_gives_its_things_once()
    {
        var (line, _) = Begin("a");
        int Step(int step, string from) => Tell(line, 87, new { step, from }).Code;
        string Held() => string.Join(" ", Ask<DzProgress>(line, 86).bagItems!.Where(item => item.num == 1).Select(item => item.id));
        DzResult Fight(int index)
        {
            // A lost fight drops nothing, and the next try gets a token of its own. The win is
            // then sent twice with one token, and the second answer must be the replay of the
            // first.
            string token = Ask<DzEngage>(line, 89, new { index }).token!;
            Assert.Equal("", Ask<DzResult>(line, 90, new { index, token, win = false, rounds = 3 }).dropItemId);
            token = Ask<DzEngage>(line, 89, new { index }).token!;
            _server.Lose(90);
            line.Send(90, new { index, token, win = true, rounds = 3 });
            TestServer.Until(() => _server.HadItsMishaps);
            var result = Ask<DzResult>(line, 90, new { index, token, win = true, rounds = 3 });
            Assert.Equal((true, true), (result.ok, result.replay));
            return result;
        }

        // In order: step 2 before step 1 is refused, step 1 from the wrong place is refused, step
        // 1 passes, its repetition passes as well, and then step 2 follows.
        Assert.Equal([1000, 1000, 0, 0, 0], [Step(2, "guild"), Step(1, "hq"), Step(1, "bar"), Step(1, "bar"), Step(2, "guild")]);
        Assert.Equal(1000, Tell(line, 89, new { index = 1 }).Code);
        // Winning the fight moves the story to step 3 by itself. That is why the next steps sent
        // are 4, and why 6 is still too early.
        Assert.Equal(("wb_remnant_weak", 3), (Fight(0).dropItemId, Ask<DzProgress>(line, 86).step));
        Assert.Equal([1000, 0, 0], [Step(6, "hq"), Step(4, "guild"), Step(4, "rock")]);
        // Step 4 has taken the remnant of the first fight away again, so nothing is held.
        Assert.Equal("", Held());
        Assert.Equal("wb_remnant_anger", Fight(1).dropItemId);
        Assert.Equal("wb_remnant_anger wb_shadow_treasure_map", Held());
        string horn = Ask<DzStep>(line, 87, new { step = 6, from = "hq" }).grantedInstances![0].instanceId;
        // Repeating step 6 must name the same instance, or the player would own the horn twice.
        // The step also takes the second remnant and leaves the detector in its place.
        Assert.Equal(horn, Ask<DzStep>(line, 87, new { step = 6, from = "hq" }).grantedInstances![0].instanceId);
        Assert.Equal("wb_residue_detector wb_shadow_treasure_map", Held());

        string[] all = ["fire", "ice", "electric", "sound", "gas", "laser"];
        // Each of the six kinds has to be there for both humans and tanks. A doubled one or
        // "normal" does not fill a gap.
        Assert.False(Ask<DzCollection>(line, 91, new { humanAttrs = all, tankAttrs = new[] { "ice", "ice", "normal" } }).complete);
        Assert.True(Ask<DzCollection>(line, 91, new { humanAttrs = all, tankAttrs = all }).complete);
    }

    [Fact]
    public void A_shadow_yields_energy_once_and_comes_back()
    {
        var (line, _) = Begin("a");
        var first = Ask<WbEnergyShadows>(line, 106);
        Assert.Equal((28, 0), (first.shadows!.Length, first.hidden!.Length));
        Assert.All(first.shadows, shadow => Assert.NotNull(WorldBossEnergyLayout.Load()!.Find(shadow.mapId!, shadow.x, shadow.y)));
        string shadowKey = first.shadows.First(shadow => shadow.type == 2).shadowKey!;
        string Engage(string reqId) => Ask<WbTestReceipt>(line, 104, new { action = "engage", reqId, shadowKey }).ticket!;
        object Won(string reqId, string ticket, bool win = true) => new { reqId, shadowKey, shadowType = 2, win, ticket };

        // One reqId always gets the same ticket, so a repeated engage does not open a second
        // fight. A ticket the server never gave out is refused.
        Assert.Equal(Engage("e1"), Engage("e1"));
        Assert.Equal(1000, Tell(line, 105, Won("h0", "made up")).Code);
        // Losing is accepted but brings no energy and no experience, and the shadow can be engaged
        // again under a new reqId.
        var lost = Ask<WbEnergyReceipt>(line, 105, Won("h1", Engage("e1"), win: false));
        Assert.Equal((true, 0, 0), (lost.ok, lost.gain, lost.expGranted));
        string ticket = Engage("e2");
        _server.Lose(105);
        line.Send(105, Won("h2", ticket));
        TestServer.Until(() => _server.HadItsMishaps);
        _server.Restart();
        line = _server.Enter("a").Line;
        var won = Ask<WbEnergyReceipt>(line, 105, Won("h2", ticket));
        Assert.Equal((true, 300, 100, 300, 300), (won.replay, won.gain, won.expGranted, won.energy, won.energyState!.myContribution));
        // The ticket is used up by the win. Only the request that used it, h2, may ask for the
        // result again, and under another reqId it is refused.
        Assert.Equal(1000, Tell(line, 105, Won("h3", ticket)).Code);

        var left = won.shadowState!.hidden!;
        // The beaten shadow is gone from the 28, leaving 27 in state 0, and two hidden points have
        // appeared in its wake.
        Assert.Equal((2, 27), (left.Length, won.shadowState.shadows!.Count(shadow => shadow.state == 0)));
        object point = new { action = "hidden", reqId = "p1", left[0].shadowKey, left[0].index };
        long found = Ask<WbTestReceipt>(line, 104, point).energyState!.material;
        Assert.InRange(found, 8, 12);
        Assert.Equal(found, Ask<WbTestReceipt>(line, 104, point).energyState!.material);
        Assert.Equal(1000, Tell(line, 104, new { action = "hidden", reqId = "p2", left[0].shadowKey, left[0].index }).Code);
        // After 16 minutes the shadow is back, and the hidden point nobody has picked is gone too.
        GameTime.Advance(16 * 60);
        Assert.Equal((28, 0), (Ask<WbEnergyShadows>(line, 106).shadows!.Count(shadow => shadow.state == 0), Ask<WbEnergyShadows>(line, 106).hidden!.Length));
    }

    [Fact]
    public void The_treasure_is_dug_up_once_whatever_is_lost()
    {
        var (line, _) = Begin("a");
        object Dig(string reqId) => new { reqId, mapId = 1, gridX = 90, gridY = 15 };
        Assert.Equal((1, 0), (Ask<WbTreasureStatus>(line, 97).open, Ask<WbTreasureStatus>(line, 97).canDig));
        Assert.Equal(1000, Tell(line, 98, Dig("t0")).Code);
        // Walks the story up to the second won fight, after which the treasure map is in the bag.
        // Step 3 is not sent because the first win brings it about.
        foreach (var (step, from) in new[] { (1, "bar"), (2, "guild") }) Ask<DzStep>(line, 87, new { step, from });
        void Win(int index) => Ask<DzResult>(line, 90, new { index, token = Ask<DzEngage>(line, 89, new { index }).token, win = true, rounds = 3 });
        Win(0);
        foreach (var (step, from) in new[] { (4, "guild"), (4, "rock") }) Ask<DzStep>(line, 87, new { step, from });
        Win(1);

        Assert.Equal(1, Ask<WbTreasureStatus>(line, 97).canDig);
        // Op 99 only asks what became of a request. Before the dig it finds nothing, and after the
        // lost answer it returns the receipt, so the player learns of his reward without digging
        // again.
        Assert.False(Ask<WbTreasureReceipt>(line, 99, new { reqId = "t1" }).found);
        _server.Lose(98);
        line.Send(98, Dig("t1"));
        TestServer.Until(() => _server.HadItsMishaps);
        var receipt = Ask<WbTreasureReceipt>(line, 99, new { reqId = "t1" });
        Assert.Equal((true, true, "t1"), (receipt.found, receipt.rewardSent, receipt.reqId));
        Assert.Equal(["wb_shadow_treasure_map", "chanzi"], receipt.consume!.Select(thing => thing.itemId));
        // Sending the dig again with t1 returns the same letter, while t2 would be a second
        // treasure and is refused.
        Assert.Equal(receipt.mailId, Ask<WbTreasureReceipt>(line, 98, Dig("t1")).mailId);
        Assert.Equal(1000, Tell(line, 98, Dig("t2")).Code);
        Assert.Equal((1, 0), (Ask<WbTreasureStatus>(line, 97).claimed, Ask<WbTreasureStatus>(line, 97).canDig));
    }

    [Fact]
    public void After_the_end_come_a_letter_a_talk_and_one_gift()
    {
        var (line, account) = Begin("a", isHunter: true);
        WbEpilogue Do(string action) => Ask<WbEpilogue>(line, 104, new { action });
        int Code(string action) => Tell(line, 104, new { action }).Code;
        Assert.False(Do("epilogue-state").eligible);
        Assert.Equal(1000, Code("epilogue-gift"));
        Ask<WbDamage>(line, 77, Hit(Ask<WbStart>(line, 75, new { activityId = 1 }).sessionId!, 1, account, long.MaxValue));
        Assert.Equal((true, false, 1), (Do("epilogue-state").eligible, Do("epilogue-state").animationSeen, Do("epilogue-state").normal!.rank));
        // The letter must be read before the talk and the talk must be held before the gift, so
        // the first talk and the early gift are refused.
        Assert.Equal([1000, 0, 1000, 0, 0], new[] { "epilogue-talk", "epilogue-read", "epilogue-gift", "epilogue-talk", "epilogue-seen" }.Select(Code));
        long gift = Do("epilogue-gift").giftMailId;
        // Asking twice yields one letter. The gift counts as claimed only once that letter has
        // been collected through op 322.
        Assert.Equal((gift, false), (Do("epilogue-gift").giftMailId, Do("epilogue-state").giftClaimed));
        Assert.Equal(0, Tell(line, 322, new { data = $"{{\"id\":{gift}}}" }).Code);
        Assert.True(Do("epilogue-state").giftClaimed);
    }

    [Fact]
    public void Shells_are_paid_once_and_given_back_for_the_same()
    {
        var (line, account) = Begin("a");
        var b = Begin("b");
        object Do(string action, string reqId, int count, long ownerAccountId = 0) => new { action, reqId, count, itemId = "am_wb_shadow_paid", ownerAccountId };
        long Diamonds() => Tell(line, 340).Body.GetProperty("diamond").GetInt64();
        _server.Lose(104);
        line.Send(104, Do("ammo-buy", "pa-1", 10));
        TestServer.Until(() => _server.HadItsMishaps);
        var bought = Ask<WbPoyingState>(line, 104, Do("ammo-buy", "pa-1", 10));
        // Buying 10 leaves 270 diamonds, and 6 shells given back later bring 18, so a shell is
        // worth 3. At that price the 100 asked for next would cost 300, more than is left.
        Assert.Equal((true, 10, 10, 270), (bought.replay, bought.paid, bought.refundable, Diamonds()));
        Assert.Equal([1000, 1000, 1000, 1000], new[] { Do("ammo-buy", "pa-2", 100), Do("ammo-refund", "pa-3", 11), Do("ammo-refund", "pa-4", -5), Do("ammo-exchange", "pa-5", 1) }.Select(body => Tell(line, 104, body).Code));
        // Here b names a as the owner of the shells, which the server must not accept.
        Assert.Equal(1000, Tell(b.Line, 104, Do("ammo-use", "pa-6", 1, account)).Code);
        var used = Ask<WbPoyingState>(line, 104, Do("ammo-use", "pa-7", 4));
        Assert.Equal((6, 4, true), (used.paid, used.consumed, used.revision > bought.revision));
        // Of the 10 shells 4 are used, so 6 go back for 18 diamonds: 270 + 18 = 288.
        Assert.Equal((18, 0, 288), (Ask<WbPoyingState>(line, 104, Do("ammo-refund", "pa-8", 6)).refundDiamond, Ask<WbPoyingState>(line, 104, Do("ammo-state", "", 1)).paid, Diamonds()));
    }

    [Fact]
    public void Prizes_come_once_each_and_are_worn_by_one()
    {
        var (line, account) = Begin("a");
        (int Code, WbEnergy? State) Do(string action, string reqId, string shadowKey = "", int tier = 0, string itemId = "")
        {
            // The third argument travels as shadowKey whatever the action is, so further down it
            // carries the name of a reward or the id of an actor. State is null after a refusal
            // and may only be read when the code is 0.
            var answer = Tell(line, 104, new { action, reqId, shadowKey, tier, itemId });
            return (answer.Code, answer.Code == 0 ? WireJson.Read<WbTestReceipt>(answer.Body.ToString())!.energyState : null);
        }
        Assert.Equal([1000, 1000, 1000, 1000], new[] { Do("claim", "1"), Do("claim", "2", tier: -1), Do("exchange", "3", itemId: "ea_wb_residue_gas"), Do("detector", "4") }.Select(done => done.Code));
        for (int i = 0; i < 30; i++)
        {
            var shadows = Ask<WbEnergyShadows>(line, 106).shadows!.Where(shadow => shadow.state == 0).ToArray();
            // There are 28 shadows, so the 30 wins run out of them once. The clock then moves 16
            // minutes ahead to bring them back.
            if (shadows.Length == 0) { GameTime.Advance(16 * 60); shadows = [.. Ask<WbEnergyShadows>(line, 106).shadows!]; }
            var (shadowKey, shadowType) = (shadows[0].shadowKey, shadows[0].type);
            string ticket = Ask<WbTestReceipt>(line, 104, new { action = "engage", reqId = $"e{i}", shadowKey }).ticket!;
            Ask<WbEnergyReceipt>(line, 105, new { reqId = $"h{i}", shadowKey, shadowType, win = true, ticket });
        }
        // Claiming tier 0 sets the lowest bit of the mask. Request 5 may be repeated, but request
        // 6 asks for a tier already taken.
        Assert.Equal(1, Do("claim", "5").State!.personalMask);
        Assert.Equal((0, 1000), (Do("claim", "5").Code, Do("claim", "6").Code));
        // Buying something else leaves the one sonic device in stock. Buying that brings the stock
        // to 0, and the next buyer's request is refused.
        Assert.Equal(1, Do("buy", "7", itemId: "qiangtiyao").State!.merchant!.sonicLeft);
        Assert.Equal((0, 1000), (Do("buy", "8", itemId: "tb_wb_sonic").State!.merchant!.sonicLeft, Do("buy", "9", itemId: "tb_wb_sonic").Code));

        EventJourney.Investigate(line);
        // Whoever strikes the last blow has a title to wear.
        Assert.Equal(1000, Do("open-reward", "10", "wb_title_final_hit").Code);
        Ask<WbDamage>(line, 77, Hit(Ask<WbStart>(line, 75, new { activityId = 1 }).sessionId!, 1, account, long.MaxValue));
        // The blow alone is not enough: the title has to be opened as a reward before an actor can
        // wear it.
        Assert.Equal(1000, Do("final-title-equip", "11", "main1").Code);
        Assert.True(Do("open-reward", "12", "wb_title_final_hit").State!.finalHitTitleOwned);
        Assert.Equal(("main1", ""), (Do("final-title-equip", "13", "main1").State!.finalHitTitleActorId, Do("final-title-unequip", "14").State!.finalHitTitleActorId));
        // So has everybody who was there.
        var (other, _) = _server.Enter("b");
        // Both stand on the same map, so that the other player is sent the 9200 message showing
        // the title.
        foreach (var who in new[] { line, other }) Tell(who, 12, new { locId = "砂原", x = 1, y = 1 });
        Assert.Equal("main1", Do("disaster-title-equip", "15", "main1").State!.disasterTitleActorId);
        Assert.Equal("wb_title_disaster", TestServer.Next(other, 9200).Body.GetProperty("player").GetProperty("titleId").GetString());
        // The first three get paint for a tank.
        Assert.Equal([0, 0, 1000], new[] { "16", "16", "17" }.Select(id => Do("open-reward", id, "skin_boss_01").Code));
        // Request 16 was sent twice and 17 refused, so exactly one skin may be there.
        Assert.Equal("crimson", Assert.Single(Ask<WbVehicleSkins>(line, 151, new { action = "query" }).skins!).family);
    }
}
