/*
 * Tests ranked matches from outside, as bare client lines sending message 152, where the action in
 * the body picks the work: register, board, match, submit-turn, turn-status, report or forfeit.
 * Register has to come first, as it uploads a save and enters the team. A match then runs in
 * rounds: Defend submits orders and Await polls until the round is worked out, and its answer
 * tells Defend who still stands. One test leaves the server out and drives ArenaMatches directly
 * with a resolver that does no work.
 */
using System.Text.Json.Nodes;
using Vantor.Server;

namespace Vantor.Tests.arena;

/// <summary>Ranked matches at the server, fought by a real resolver.</summary>
public sealed class ArenaServerTests() : OnlineTests(TestGame.Rich())
{
    /// <summary>
    /// Requires code 0 and shows the server's text when the code is another, so tests that expect a
    /// refusal call TestServer.Ask themselves. The body is parsed again as a JsonNode, which
    /// callers can index and send back, as they do with the match id.
    /// </summary>
    static JsonNode Ask(Caller line, object body)
    {
        var answer = TestServer.Ask(line, 152, body);
        Assert.True(answer.Code == 0, answer.Text);
        return JsonNode.Parse(answer.Body.GetRawText())!;
    }

    (Caller Line, long Account) Register(string name)
    {
        // The register action carries only a tactic, so the party has to reach the server
        // beforehand, through message 7. What is uploaded is the test's current save: whoever
        // wants an odd party must change it before calling this.
        var (line, account) = _server.Enter(name);
        TestServer.Ask(line, 8, new { zip = 0 });
        Assert.Equal(0, TestServer.Ask(line, 7, new { data = VantorNet.CloudSaveSerializer.SerializePreparedSave(SaveManager.GetSavePlayer()!), gold = 1, level = 30, accountId = account }).Code);
        Ask(line, new { action = "register", tactic = 1 });
        return (line, account);
    }

    /// <summary>The server reads all teams for whoever looks at the board, and finds opponents of the same strength.</summary>
    [Fact]
    public void Nobody_registers_a_trainload_or_people_weaker_than_nothing()
    {
        var party = SaveManager.GetSavePlayer()!;
        // Changed before Register, which serializes this same save. Even a party with hpMax of
        // minus a million must be listed with a power above zero.
        party.actors.ForEach(member => member.hpMax = -1_000_000);
        var (line, account) = Register("a");
        var teams = Ask(line, new { action = "board", tactic = 1 })["teams"]!.AsArray();
        Assert.True((double)teams.First(team => (long)team!["accountId"]! == account)!["power"]! > 0);
        // The upload with 10,000 more items is still accepted with code 0; it is the registration
        // after it that must be refused, with code 1000.
        party.tanks[0].items.AddRange(Enumerable.Repeat(new ItemInstance("repair00", 1, false, 0, 0), 10_000));
        Assert.Equal(0, TestServer.Ask(line, 7, new { data = VantorNet.CloudSaveSerializer.SerializePreparedSave(party), gold = 1, level = 30, accountId = account }).Code);
        Assert.Equal(1000, TestServer.Ask(line, 152, new { action = "register", tactic = 1 }).Code);
    }

    [Fact]
    public void The_board_knows_a_player_by_his_new_name()
    {
        var (line, account) = Register("a");
        // The team is not registered again after the renaming, so the new name has to reach the
        // board without that.
        TestServer.Ask(line, 11, new { name = "new name" });
        Assert.Equal("new name", (string?)Ask(line, new { action = "board", tactic = 1 })["teams"]!.AsArray().First(team => (long)team!["accountId"]! == account)!["name"]);
    }

    /// <summary>Everybody defends, so the match lasts.</summary>
    static JsonNode Defend(Caller line, JsonNode id, int round, JsonNode? last = null)
    {
        // Without an earlier answer the whole chain before ?? yields null, and the four starting
        // names are used. Later the names come from the last frame: side 0 with hp above 0.
        // Leaving out a unit that stands would get the orders refused, as the test of refused
        // orders shows.
        var party = last?["frame"]!["units"]!.AsArray().Where(unit => (int)unit!["side"]! == 0 && (int)unit["hp"]! > 0).Select(unit => (string)unit!["actor"]!) ?? ["main1", "main2", "main3", "maindog1"];
        Ask(line, new { action = "submit-turn", id, turn = round, orders = party.Select(actor => new { actor, kind = 5, slot = -1, ability = "off:", targets = Array.Empty<object>() }) });
        return Await(line, id, round);
    }

    /// <summary>
    /// Asks again at once while the round is pending and sets no time limit. As Ask demands code 0,
    /// refused orders fail the test here instead of being returned.
    /// </summary>
    static JsonNode Await(Caller line, JsonNode id, int round)
    {
        JsonNode status;
        do status = Ask(line, new { action = "turn-status", id, turn = round }); while ((bool)status["pending"]!);
        return status;
    }

    [Fact]
    public void A_lone_player_finds_an_opponent_and_fights_to_the_end()
    {
        var (line, account) = Register("a");
        var began = Ask(line, new { action = "match" });
        var (match, id) = (began["match"]!, began["match"]!["id"]!);
        Assert.Equal(account, (long)match["attackerId"]!);
        Assert.False((bool)Ask(line, new { action = "turn-status", id, turn = 1 })["pending"]!);

        JsonNode last = null!;
        double longest = 0;
        // The outcome is null until the match is decided, so the loop runs for as many rounds as
        // the fight takes.
        for (int round = 1; last?["outcome"] == null; round++)
        {
            if (round == 2)
            {
                // The server ends; the match goes on from where it was.
                _server.Restart();
                // The old line does not outlast the restart, so the player enters anew. Asking for
                // a match while one is open returns the open one, hence the same id, and the frame
                // of round 1 must be the same to the letter.
                line = _server.Enter("a").Line;
                Assert.Equal(id.ToString(), Ask(line, new { action = "match" })["match"]!["id"]!.ToString());
                string before = last!["frame"]!.ToJsonString();
                Assert.Equal(before, Ask(line, new { action = "turn-status", id, turn = 1 })["frame"]!.ToJsonString());
            }
            if (round == 3)
            {
                // The player's line breaks; nobody fights on until he is back, and he may take his time.
                int lines = _server.Lines;
                // The count is taken before the line is closed; otherwise the fall the next step
                // waits for might already have happened.
                line.Dispose();
                TestServer.Until(() => _server.Lines < lines);
                TestServer.Wait(20 * 60_000);
                line = _server.Enter("a").Line;
            }
            double start = GameTime.Real;
            last = Defend(line, id, round, last);
            // The first three wait for their resolver to start.
            if (round > 3) longest = Math.Max(longest, GameTime.Real - start);
            Assert.NotNull(last["frame"]);
        }
        Assert.True(longest < 8, $"a round took {longest:0.0} s");
        var report = Ask(line, new { action = "report" })["result"]!;
        Assert.Equal(id.ToString(), report["id"]!.ToString());
        Assert.Equal((int)report["score"]!, (int)last["score"]!);
        // Whoever has lost the last answer asks again.
        Assert.Equal(last["outcome"]!.ToString(), Ask(line, new { action = "turn-status", id, turn = 1 })["outcome"]!.ToString());
        // One of the day's twenty matches is used. Asking for the match again after the restart
        // must not have cost a second one.
        Assert.Equal(19, (int)Ask(line, new { action = "board", tactic = 0 })["remaining"]!);
    }

    [Fact]
    public void A_resolver_that_ends_without_a_word_is_started_again_but_not_for_ever()
    {
        var folder = Directory.CreateTempSubdirectory("rustland-matches-");
        int starts = 0;
        // The function gives the command line that starts a resolver. This one prints a version
        // and exits without touching the match, and the counter shows how often it was tried.
        using (var matches = new ArenaMatches(folder.FullName, () => { starts++; return ["dotnet", "--version"]; }))
        {
            var match = matches.Begin(new(), new());
            matches.Submit(match, 1, []);
            Assert.False(matches.HasFailed(match));
            // Giving up does not settle the round: it stays pending while the match counts as
            // failed. The four starts are the first one and three repeats.
            Assert.True(SpinWait.SpinUntil(() => matches.IsPending(match, 1) && matches.HasFailed(match), TimeSpan.FromMinutes(2)));
            Assert.Equal(4, starts);
        }
        // Only after the block above has disposed of the matches, which work in this folder.
        folder.Delete(recursive: true);
    }

    /// <summary>One team with which no match can be fought would shut everybody out who is as strong.</summary>
    [Fact]
    public void After_a_match_that_was_called_off_one_meets_somebody_else()
    {
        var (line, _) = Register("a");
        // The first match must be called off before the second call, since an open match would
        // simply be returned again with the same defender.
        long Meet() => (long)Ask(line, new { action = "match" })["match"]!["defenderId"]!;
        long first = Meet();
        _server.SpoilMatches();
        Assert.NotEqual(first, Meet());
    }

    [Fact]
    public void There_is_an_opponent_for_every_strength()
    {
        var (line, _) = Register("a");
        var teams = Ask(line, new { action = "board", tactic = 0 })["teams"]!.AsArray()
            .Select(team => new VantorArenaLedger.Team { id = (long)team!["accountId"]!, power = (double)team["power"]!, score = (int)team["score"]! }).ToArray();
        // The powers rise by a twentieth, 105, 110.25, 115.76 and so on, 113 steps below 26,000.
        // Calling OpponentOf on the teams of the board checks them without fighting a match for
        // each.
        for (double power = 105; power < 26_000; power *= 1.05)
            Assert.True(VantorArenaLedger.OpponentOf(new() { id = 1, power = power, score = 800 }, teams, _ => 0) != null, $"nobody for {power:0}: {string.Join(' ', teams.Select(team => (int)team.power).Distinct())}");
    }

    [Fact]
    public void Refused_orders_are_given_again_and_who_gives_up_loses()
    {
        var (line, _) = Register("a");
        var id = Ask(line, new { action = "match" })["match"]!["id"]!;
        Ask(line, new { action = "submit-turn", id, turn = 1, orders = new[] { new { actor = "main1", kind = 5, slot = -1, ability = "", targets = Array.Empty<object>() } } });
        Answer answer;
        // Handing in orders for main1 alone is answered with code 0; the refusal arrives only
        // through turn-status. So this polls with the plain call until the code is no longer 0.
        // Round 1 is still open afterwards and takes a full set of orders.
        do answer = TestServer.Ask(line, 152, new { action = "turn-status", id, turn = 1 }); while (answer.Code == 0);
        Assert.Equal("我方尚有单位未指定指令", answer.Text);
        Assert.NotNull(Defend(line, id, 1)["frame"]);
        Assert.Equal("Loss", Ask(line, new { action = "forfeit", id })["outcome"]!.ToString());
        Assert.StartsWith("主动逃跑", Ask(line, new { action = "report" })["result"]!["report"]!.ToString());
    }
}
