/*
 * Checks how the server leads two players through a shared battle: opening and leaving a room,
 * passing frames on, and handing the battle over when a line is lost or a game starts anew. The
 * constructor brings both players into one team and Open starts a battle, each reading every
 * expected message in its exact order. A message left unread would be taken for the answer to a
 * later step, so tests with unpredictable pushes use NextFrame, Next or Tell, which skip whatever
 * they don't look for. The host sends frames with operation 32 and the guest with 31; both receive
 * them as push 9403.
 */
using Vantor.Engine;
using Vantor.Testing;

namespace Vantor.Tests.server;

/// <summary>Two players on one map, in one team; the first of them meets an enemy.</summary>
public sealed class RoomTests : IDisposable
{
    /// <summary>
    /// Types of battle frames. Act and End are sent by players here; the other four are expected
    /// from the server alone.
    /// </summary>
    const int End = 12, YouAreHost = 18, MateLost = 19, MateBack = 20, YouAreGuest = 21, Act = 5;

    /// <summary>
    /// Created before the server and disposed after it, as field initializers run from top to
    /// bottom.
    /// </summary>
    readonly TestGame _game = TestGame.World();
    readonly TestServer _server = new();
    readonly Caller _host, _guest;
    readonly long _hostAccount, _guestAccount;

    public RoomTests()
    {
        (_host, _hostAccount) = Enter("a");
        (_guest, _guestAccount) = Enter("b");
        // The guest's entry is announced to the host, and this has to be read before the host's
        // next request.
        Assert.Equal(9200, TestServer.Read(_host).Op);
        TestServer.Ask(_host, 330, new { data = """{"targetName":"b"}""" });
        string team = TestServer.Read(_guest)["teamId"];
        _guest.Send(331, new { data = $$"""{"teamId":{{team}},"accept":true}""" });
        // The reads run from left to right: first the reply to the acceptance, then the push about
        // it.
        Assert.Equal([0, 9503], [TestServer.Read(_guest).Code, TestServer.Read(_guest).Op]);
        Assert.Equal(9503, TestServer.Read(_host).Op);
    }

    public void Dispose()
    {
        _server.Dispose();
        _game.Dispose();
    }

    (Caller, long) Enter(string name)
    {
        var (line, account) = _server.Enter(name);
        TestServer.Ask(line, 11, new { name });
        // The same place and position for everybody puts the players on one map.
        TestServer.Ask(line, 12, new { locId = "砂原", x = 1, y = 1 });
        return (line, account);
    }

    /// <summary>Both have heard of it, and of each other's equipment and skins.</summary>
    long Open()
    {
        // Needs both lines to have nothing unread, because each message is checked by its
        // position. The host reads his reply, 9152 and 9151; the guest reads the invitation with
        // action 1 and then the same two.
        long room = long.Parse(TestServer.Ask(_host, 29)["roomId"]);
        Assert.Equal([9152, 9151], [TestServer.Read(_host).Op, TestServer.Read(_host).Op]);
        var invitation = TestServer.Read(_guest);
        Assert.Equal(("1", room.ToString(), "a"), (invitation["action"], invitation["roomId"], invitation.Body.GetProperty("member").GetProperty("name").GetString()));
        Assert.Equal([9152, 9151], [TestServer.Read(_guest).Op, TestServer.Read(_guest).Op]);
        return room;
    }

    /// <summary>
    /// The fixed seq and ts let a test see that both numbers reach the other player unchanged.
    /// </summary>
    static object Frame(long roomId, int type, string data = "") => new { roomId, type, data, seq = 7, ack = 0, ts = 1.5 };
    static (int, string, string) Seen(Answer push) => (push.Op, push["type"], push["data"]);

    [Fact]
    public void Frames_go_to_the_other_one_and_only_within_the_room()
    {
        long room = Open();
        // The two frames that must be dropped go out first. Had either been passed on, its text
        // would turn up in the reads below in place of the expected one.
        _host.Send(32, Frame(room + 1, Act, "another room"));
        _guest.Send(32, Frame(room, Act, "not the host"));
        Assert.Equal(0, TestServer.Ask(_guest, 31, Frame(room, Act, "from the guest")).Code);
        Assert.Equal((9403, "5", "from the guest"), Seen(TestServer.Read(_host)));
        _host.Send(32, Frame(room, Act, "from the host"));
        var frame = TestServer.Read(_guest);
        Assert.Equal((9403, "5", "from the host"), Seen(frame));
        Assert.Equal(("7", "1.5"), (frame["seq"], frame["ts"]));
    }

    [Theory, InlineData(YouAreHost), InlineData(MateLost), InlineData(MateBack), InlineData(YouAreGuest)]
    public void No_player_speaks_for_the_server(int type)
    {
        long room = Open();
        _guest.Send(31, Frame(room, type, $"{room}|{_guestAccount}"));
        // A plain frame follows the forbidden one on the same line. As the first frame the other
        // player gets is this plain one, the forbidden one was dropped and not merely late.
        _guest.Send(31, Frame(room, Act));
        _host.Send(32, Frame(room, type, $"{room}|{_hostAccount}"));
        _host.Send(32, Frame(room, Act));
        Assert.Equal((Act.ToString(), ""), NextFrame(_host));
        Assert.Equal((Act.ToString(), ""), NextFrame(_guest));
    }

    [Fact]
    public void A_team_outlives_the_server()
    {
        _server.Restart();
        var (line, _) = _server.Enter("b");
        var members = TestServer.Ask(line, 26).Body.GetProperty("members").EnumerateArray();
        // Only "b" has entered since the restart. Names and leadership are kept, but the place of
        // both is empty, as neither has told the new server where he is.
        Assert.Equal([("a", 1, ""), ("b", 0, "")], members.Select(member => (member.GetProperty("name").GetString(), member.GetProperty("isLeader").GetInt32(), member.GetProperty("locId").GetString())));
    }

    [Fact]
    public void His_mate_reads_that_somebody_has_gone_and_that_he_is_back()
    {
        _guest.Dispose();
        while (TestServer.Read(_host) is not { Op: 9200 } push || push["action"] != "5") { }
        // The test clock is moved by a minute and the host sends something before he looks for the
        // news, so the test need not wait in real time.
        GameTime.SetUtcNow(GameTime.UtcNow.AddMinutes(1));
        _host.Send(3, new { clientTime = 0 });
        Assert.Equal("「b」下线了，队伍还在。", News());
        _server.Enter("b");
        Assert.Equal("「b」回来了", News());

        string News() { while (true) if (TestServer.Read(_host) is { Op: 9503 } push) return push["text"]; }
    }

    [Fact]
    public void Whoever_was_refused_can_still_be_invited()
    {
        var (first, second) = (Enter("c").Item1, Enter("d").Item1);
        Ask(first, 330, """{"targetName":"d"}""");
        string team = Invitation(second)["teamId"];
        Ask(second, 331, $$"""{"teamId":{{team}},"accept":false}""");
        Ask(second, 330, """{"targetName":"c"}""");
        Ask(first, 331, $$"""{"teamId":{{Invitation(first)["teamId"]}},"accept":true}""");
        second.Dispose();
        // Asked again until the server has noticed the closed line. The one who invited comes
        // first, now without a place, and the one who accepted is still at his.
        while (Members() is not ["", "砂原"]) { }

        string?[] Members()
        {
            first.Send(26);
            while (true) if (TestServer.Read(first) is { Op: 26 } reply) return [.. reply.Body.GetProperty("members").EnumerateArray().Select(member => member.GetProperty("locId").GetString())];
        }
        // Only sends, unlike TestServer.Ask; the replies are passed over by the loops in
        // Invitation and Members.
        void Ask(Caller line, int op, string data) => line.Send(op, new { data });
        Answer Invitation(Caller line) { while (true) if (TestServer.Read(line) is { Op: 9503 } push && push["action"] == "1") return push; }
    }

    [Fact]
    public void The_host_hears_when_his_mate_leaves_or_loses_his_line()
    {
        long room = Open();
        // Leaving and losing the line look alike to the host: both give MateLost with the guest's
        // account. Opening again in between shows that a guest who left can be called to the next
        // battle.
        _guest.Send(30, new { roomId = room });
        Assert.Equal((9403, MateLost.ToString(), _guestAccount.ToString()), Seen(TestServer.Read(_host)));
        Open();
        _guest.Dispose();
        while (TestServer.Read(_host) is var push)
            if (push.Op == 9403) { Assert.Equal(MateLost.ToString(), push["type"]); break; }
    }

    /// <summary>What a game says of its place comes once a second.</summary>
    [Fact]
    public void A_mate_who_has_just_come_back_is_called_at_once()
    {
        long room = Open();
        _guest.Send(14, new { state = 1 });
        _host.Send(32, Frame(room, End));
        // Two lines have no order between them, so one player waits until the other has been heard.
        Assert.Equal((End.ToString(), ""), NextFrame(_guest));
        _guest.Send(30, new { roomId = room });
        // Waiting for this reply makes sure that the server knows the guest's place before the
        // host opens the next room; otherwise the call could come too soon to include him.
        Tell(_guest, 13, new { seq = 1, x = 1, y = 1 });
        _host.Send(30, new { roomId = room });
        _host.Send(29);
        while (TestServer.Read(_guest) is var push) if (push.Op == 9402) { Assert.Equal("1", push["action"]); break; }
    }

    /// <summary>The next frame of the battle, whatever else comes.</summary>
    static (string, string) NextFrame(Caller line)
    {
        while (true) if (TestServer.Read(line) is { Op: 9403 } push) return (push["type"], push["data"]);
    }

    [Fact]
    public void The_guest_goes_on_with_the_battle_of_a_host_who_is_gone()
    {
        long room = Open();
        _host.Dispose();
        Assert.Equal((MateLost.ToString(), _hostAccount.ToString()), NextFrame(_guest));
        // Losing the host does not hand over the battle at once. The guest's frame before the
        // clock moves brings no change, and the one after it has advanced by 10 makes him host.
        TestServer.Ask(_guest, 31, Frame(room, Act));       // too early
        GameTime.Advance(10);
        TestServer.Ask(_guest, 31, Frame(room, Act));
        Assert.Equal((YouAreHost.ToString(), _hostAccount.ToString()), NextFrame(_guest));

        using var back = _server.Enter("a").Line;
        // The data names the room and the account that now runs the battle, so the former host
        // knows whom he is joining.
        Assert.Equal((YouAreGuest.ToString(), $"{room}|{_guestAccount}"), NextFrame(back));
        Assert.Equal((MateBack.ToString(), _hostAccount.ToString()), NextFrame(_guest));
        // Operation 32 belongs to the host, so this frame arrives only if the server has really
        // changed the roles.
        _guest.Send(32, Frame(room, Act, "from the new host"));
        Assert.Equal((Act.ToString(), "from the new host"), NextFrame(back));
    }

    [Fact]
    public void A_host_whose_game_starts_anew_has_no_battle_any_more()
    {
        long room = Open();
        // The old line is still open and the clock stands still: a new login by the host hands the
        // battle over at once, without the delay that follows a lost line.
        using var back = _server.Enter("a").Line;
        Assert.Equal((YouAreHost.ToString(), _hostAccount.ToString()), NextFrame(_guest));
        Assert.Equal((YouAreGuest.ToString(), $"{room}|{_guestAccount}"), NextFrame(back));
    }

    [Fact]
    public void A_guest_whose_game_starts_anew_goes_back_to_his_mate_and_not_on_alone()
    {
        long room = Open();
        // Operation 41 stores the state of a battle and 42 reads it back. For a guest who starts
        // anew it must come back empty, since the battle goes on with his mate.
        Tell(_guest, 41, new { data = "how it stands" });
        using var back = _server.Enter("b").Line;
        Assert.Equal((YouAreGuest.ToString(), $"{room}|{_hostAccount}"), NextFrame(back));
        Assert.Equal("", Tell(back, 42, null!)["data"]);
    }

    [Fact]
    public void Whoever_runs_the_battle_reports_the_fight_against_the_boss()
    {
        foreach (var (line, account) in new[] { (_host, _hostAccount), (_guest, _guestAccount) })
        {
            Tell(line, 8, new { zip = 0 });
            Tell(line, 7, new { accountId = account, level = 40, data = "{}" });
        }
        EventJourney.Investigate(_host);
        Open();
        string id = Tell(_host, 76, new { activityId = 1, memberIds = new[] { _guestAccount } })["sessionId"];
        // The guest learns the session from a push with the same operation number as the host's
        // request.
        Assert.Equal(id, Next(_guest, 76)["sessionId"]);
        (int, string) Hit(Caller line, int seq) => Tell(line, 77, new { sessionId = id, round = 1, hits = new[] { new { seq, accountId = _guestAccount, damage = 100 } } }) is var told && told.Code == 0 ? (0, told["sessionDamage"]) : (told.Code, "");
        // The guest's report is refused and adds nothing, so the host's report of the same hit
        // gives 100 and not 200.
        Assert.Equal([(1000, ""), (0, "100")], [Hit(_guest, 1), Hit(_host, 1)]);
        using var back = _server.Enter("a").Line;       // his game has ended, and the guest goes on
        // The new login has made the guest host, so now his report counts, 100 + 100 = 200, and
        // that of the former host is refused.
        Assert.Equal([(1000, ""), (0, "200")], [Hit(back, 2), Hit(_guest, 2)]);
        Assert.Equal(_guestAccount.ToString(), Tell(back, 79, new { sessionId = id })["reporterAccountId"]);
    }

    /// <summary>
    /// Throws away each message with another number and waits until the right one comes.
    /// </summary>
    static Answer Next(Caller line, int op)
    {
        while (true) if (TestServer.Read(line) is var answer && answer.Op == op) return answer;
    }
    /// <summary>
    /// Pushes that arrive before the reply are lost, so a test that needs one of them has to read
    /// it first.
    /// </summary>
    static Answer Tell(Caller line, int op, object body)
    {
        line.Send(op, body);
        return Next(line, op);
    }

    [Fact]
    public void Whoever_speaks_in_a_room_that_is_gone_hears_so()
    {
        _guest.Send(31, Frame(77, Act));
        // The reply itself is 0; that the room is gone comes as a separate push with action 2.
        Assert.Equal(0, TestServer.Read(_guest).Code);
        Assert.Equal(("2", "77"), TestServer.Read(_guest) is var over ? (over["action"], over["roomId"]) : default);
    }

    [Fact]
    public void A_battle_that_is_broken_off_calls_the_guest_back_and_one_that_has_ended_does_not()
    {
        long room = Open();
        _host.Send(30, new { roomId = room });
        Assert.Equal(("2", room.ToString()), TestServer.Read(_guest) is var over ? (over["action"], over["roomId"]) : default);

        room = Open();
        Tell(_guest, 41, new { data = "how it stands" });
        _host.Send(32, Frame(room, End));
        Assert.Equal(End.ToString(), TestServer.Read(_guest)["type"]);
        // The end of the battle also clears the state that the guest had stored.
        Assert.Equal("", Tell(_guest, 42, null!)["data"]);
        _host.Send(30, new { roomId = room });
        _guest.Send(14, new { state = 1 });      // still watches the end, and comes along to the next
        // Has to be read before Open, which expects the host's next message to be the reply with
        // the room.
        Assert.Equal(9200, TestServer.Read(_host).Op);
        // Open takes the guest's next message for an invitation with action 1, so a needless call
        // back with action 2 after the ended battle would fail here.
        Open();
    }

    [Fact]
    public void Whoever_leaves_a_mates_battle_does_not_begin_it_again_alone()
    {
        long room = Open();
        Tell(_guest, 41, new { data = "how it stands" });
        _guest.Send(30, new { roomId = room });
        // Leaving clears the stored state as the end does, so nothing is left from which he could
        // resume.
        Assert.Equal("", Tell(_guest, 42, null!)["data"]);
    }

    [Fact]
    public void Whoever_has_missed_the_end_hears_it_though_the_host_already_meets_the_next_enemies()
    {
        long room = Open();
        _host.Send(32, Frame(room, End, "won"));
        Assert.Equal((End.ToString(), "won"), NextFrame(_guest));
        _host.Send(30, new { roomId = room });
        // The new room's number is not kept: the guest goes on speaking in the old one and must
        // still be sent its last frame, data included.
        Open();
        _guest.Send(31, Frame(room, Act));
        Assert.Equal((End.ToString(), "won"), NextFrame(_guest));
    }

    [Fact]
    public void Whoever_is_just_being_called_opens_no_room_of_his_own()
    {
        Open();
        // The guest has been invited by Open but has sent nothing since, and this alone is enough
        // for the refusal.
        Assert.Equal(1361, TestServer.Ask(_guest, 29).Code);
    }
}
