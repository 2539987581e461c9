/*
 * Checks that forged, oversized or endless requests are refused or cut down to size while other
 * players go on undisturbed. The tests enter players through the inherited _server and speak in
 * numbered ops: Tell waits for the answer, Send does not, and code 0 means accepted, 1000 refused.
 * What others get to see is read over their own lines, from chat lists or the map's 9200 messages.
 * One test leaves the server out and drives a Line over a pipe, because it must decide itself when
 * a request is done.
 */
using System.IO.Pipelines;
using System.Net;
using System.Text.Json;
using Microsoft.AspNetCore.Connections;
using Vantor.Server;
using Vantor.Testing;
using VantorNet;
using static Vantor.Testing.TestServer;

namespace Vantor.Tests;

/// <summary>Somebody whose program says what no game would say. The others play on as before.</summary>
public sealed class DishonestPlayerTests() : OnlineTests(TestGame.World())
{
    const int Private = 5;

    (Caller Line, long Account) Enter(string name)
    {
        // Op 11 gives the player his name. Letters and invitations below are addressed by that
        // name, so it must be set before anybody writes to him.
        var player = _server.Enter(name);
        Tell(player.Line, 11, new { name });
        return player;
    }

    [Fact]
    public void Whoever_takes_the_old_name_of_another_reads_none_of_his_letters()
    {
        // The letter is sent while b still holds the name. Afterwards b becomes "B" and the thief
        // becomes "b", and still the counts are 1 for the writer, 1 for the first b and 0 for the
        // thief: a letter belongs to whoever held the name when it was written.
        var (a, b, thief) = (Enter("a").Line, Enter("b").Line, Enter("c").Line);
        int Lines(Caller reader) => Tell(reader, 10, new { channel = Private }).Body.GetProperty("messages").GetArrayLength();
        Tell(a, 9, new { channel = Private, target = "b", content = "only for you" });
        Tell(b, 11, new { name = "B" });
        Tell(thief, 11, new { name = "b" });
        Assert.Equal((1, 1, 0), (Lines(a), Lines(b), Lines(thief)));
    }

    [Fact]
    public void Whoever_writes_without_end_pushes_nobody_else_s_letters_out()
    {
        var (a, b, loud) = (Enter("a").Line, Enter("b").Line, Enter("c").Line);
        Tell(a, 9, new { channel = Private, target = "b", content = "only for you" });
        // These fifty go to a and not to b, so the one letter b can read must survive however much
        // is kept of the others.
        for (int i = 0; i < 50; i++) Tell(loud, 9, new { channel = Private, target = "a", content = "!" });
        Assert.Equal(1, Tell(b, 10, new { channel = Private }).Body.GetProperty("messages").GetArrayLength());
    }

    [Fact]
    public void Chat_has_no_more_channels_than_the_game_shows()
    {
        var line = Enter("a").Line;
        Assert.Equal([0, 1000], [Tell(line, 9, new { channel = 1, content = "here" }).Code, Tell(line, 9, new { channel = 77, content = "there" }).Code]);
    }

    /// <summary>Everybody reads it at the upper edge of his map.</summary>
    [Fact]
    public void Nobody_covers_the_others_windows_with_empty_lines()
    {
        var line = Enter("a").Line;
        // The zero-width space vanishes, the inner line break becomes a space and the last one is
        // trimmed, which leaves "b c".
        Assert.Equal("b c", Tell(line, 11, new { name = "\u200bb\nc\n" })["name"]);
        Tell(line, 9, new { channel = 1, content = "here" + new string('\n', 100) + "there" });
        Assert.DoesNotContain('\n', Tell(line, 10, new { channel = 1 }).Body.GetProperty("messages")[0].GetProperty("content").GetString()!);
    }

    /// <summary>Everybody on the map would draw them.</summary>
    [Theory, InlineData(12), InlineData(14)]
    public void Nobody_brings_a_crowd_or_somebody_who_is_nobody(int op)
    {
        var (strange, other) = (Enter("a").Line, Enter("b").Line);
        foreach (var line in new[] { strange, other }) Tell(line, 12, new { locId = "砂原", x = 1, y = 1 });
        // 501 followers are sent, the first of them null. The list must arrive cut to 20 at most,
        // but not empty, so a server that dropped the whole crowd would fail here too.
        strange.Send(op, new { locId = "砂原", x = 1, y = 1, followers = Enumerable.Repeat(new { unitId = "main2" }, 500).Prepend(null) });
        var followers = Next(other, 9200).Body.GetProperty("player").GetProperty("followers").EnumerateArray().ToArray();
        Assert.InRange(followers.Length, 1, 20);
        Assert.DoesNotContain(followers, follower => follower.ValueKind == JsonValueKind.Null);
    }

    [Fact]
    public void Only_what_is_long_in_a_game_may_be_long()
    {
        var (line, account) = Enter("a");
        string text = new('a', 1 << 20);
        // The text has 1,048,576 characters. As a place or a user name it is refused, while the
        // same length inside a stored game, op 7, is accepted below.
        Assert.Equal([1000, 1000], [Tell(line, 12, new { locId = text }).Code, Tell(line, 2, new { username = text, password = "secret" }).Code]);
        Tell(line, 8, new { zip = 0 });
        Assert.Equal(0, Tell(line, 7, new { accountId = account, data = JsonSerializer.Serialize(new { text }) }).Code);
    }

    /// <summary>The buyer's bag would be too large to be stored.</summary>
    [Fact]
    public void Nobody_offers_millions_of_a_thing()
    {
        var line = Enter("a").Line;
        // The number goes into the item's own JSON, which is itself a string inside the data
        // string, so the server has to unpack two layers before it can judge it.
        int Sell(int num) => Tell(line, 311, new { data = JsonSerializer.Serialize(new { itemJson = $$"""{"id":"repair00","num":{{num}}}""", price = 1, expireHours = 5 }) }).Code;
        Assert.Equal([0, 1000], [Sell(500), Sell(20_000_000)]);
    }

    /// <summary>The other line would stay on the map for ever.</summary>
    [Fact]
    public void A_line_that_enters_for_a_second_account_leaves_with_the_first()
    {
        var (line, _) = Enter("a");
        Tell(line, 12, new { locId = "砂原", x = 1, y = 1 });
        var other = Enter("b").Line;
        Tell(other, 12, new { locId = "砂原", x = 1, y = 1 });
        // The inner call makes account c and yields its token, and op 6 then enters with it on the
        // line that already plays a. The other player must be told with action 5 that a has left
        // the map.
        Tell(line, 6, new { token = Tell(line, 2, new { username = "c", password = "secret" })["token"] });
        Assert.Equal("5", Next(other, 9200)["action"]);
    }

    [Fact]
    public void A_mate_whose_stored_game_nobody_can_read_still_fights_along()
    {
        var (host, mate) = (Enter("a"), Enter("b"));
        foreach (var (line, _) in new[] { host, mate }) Tell(line, 12, new { locId = "砂原", x = 1, y = 1 });
        Tell(host.Line, 330, new { data = """{"targetName":"b"}""" });
        // The team id is known only from the 9503 message that the invitation brings to the mate,
        // so the invitation has to come first.
        Tell(mate.Line, 331, new { data = $$"""{"teamId":{{Next(mate.Line, 9503)["teamId"]}},"accept":true}""" });
        Tell(mate.Line, 8, new { zip = 0 });
        // Both saves are valid JSON of the wrong shape, one with a number and one with null where
        // the actors belong. The host must still count two members each time.
        foreach (string save in (string[])["""{"actors":7}""", """{"actors":null}"""])
        {
            Tell(mate.Line, 7, new { accountId = mate.Account, data = save });
            Assert.Equal(2, Tell(host.Line, 29).Body.GetProperty("members").GetArrayLength());
            host.Line.Send(30, new { roomId = 0 });
        }
    }

    /// <summary>All of it would lie in the server's memory.</summary>
    [Theory, InlineData("127.0.0.1", 50), InlineData("192.168.1.30", 1)]
    public async Task Whoever_asks_on_without_waiting_for_answers_is_read_no_further(string from, int most)
    {
        var sent = new Pipe();
        // The pipe is filled and closed before reading starts, so Read never has to wait for
        // bytes. If it stops early, it is because too many requests are not yet done.
        await sent.Writer.WriteAsync(Enumerable.Repeat(Caller.Frame(3), 100).SelectMany(frame => frame).ToArray());
        await sent.Writer.CompleteAsync();
        var line = new Line(new DefaultConnectionContext { Transport = new Ends(sent.Reader, sent.Writer), RemoteEndPoint = new IPEndPoint(IPAddress.Parse(from), 1) });
        int read = 0;
        var reading = line.Read(_ => { read++; return Task.CompletedTask; }, CancellationToken.None);
        // Nothing has been marked done so far, so this is the number taken on credit: up to 50
        // from the local address, only 1 from the other. The hundred calls of Done then let the
        // rest through, and none may be lost.
        Assert.InRange(read, 1, most);
        for (int done = 0; done < 100; done++) line.Done();
        await reading;
        Assert.Equal(100, read);
    }

    sealed record Ends(PipeReader Input, PipeWriter Output) : IDuplexPipe;

    [Fact]
    public void Whoever_reads_none_of_his_answers_is_let_go()
    {
        var (line, account) = Enter("a");
        Tell(line, 8, new { zip = 0 });
        // The stored game holds 6 MiB of text. Sixteen requests for it ask for about 96 MiB that
        // this client never reads, and the server must end the line instead of waiting on it. The
        // last check shows that it still answers others.
        Tell(line, 7, new { accountId = account, data = JsonSerializer.Serialize(new { text = new string('a', 6 << 20) }) });
        for (int i = 0; i < 16; i++) line.Send(8, new { zip = 0 });
        TestServer.Until(() => _server.Lines == 0);
        Assert.Equal(0, Tell(Enter("b").Line, 3).Code);
    }

    [Fact]
    public void Who_is_merely_connected_leaves_lines_for_everybody_else()
    {
        List<Caller> lines = [];
        // Opens the given number of lines from one address and counts those still open once each
        // has either an answer or its end. They are kept in the list undisposed, so they go on
        // counting against their address in later calls.
        int Answered(string from, int calls)
        {
            Caller[] called = [.. Enumerable.Range(0, calls).Select(_ => new Caller(_server.GamePort, from))];
            lines.AddRange(called);
            foreach (var line in called)
                try { line.Send(3); }
                catch (IOException) { }     // ended already
            TestServer.Until(() => called.All(line => line.HasNews));
            return called.Count(line => !line.HasEnded);
        }
        Assert.InRange(Answered("127.0.0.3", 40), 4, 16);
        Assert.Equal(0, Answered("127.0.0.3", 1));
        Assert.Equal((1, 40), (Answered("127.0.0.4", 1), Answered("127.0.0.1", 40)));
        foreach (var line in lines) line.Dispose();
        // The server notices closed lines only after a while, so a new one is tried until it is
        // let in.
        TestServer.Until(() => Answered("127.0.0.3", 1) == 1);
    }

    /// <summary>Each may hold a game of some megabytes.</summary>
    [Fact]
    public void Who_makes_accounts_without_end_does_not_fill_the_disk()
    {
        using var strange = new Caller(_server.GamePort, "127.0.0.3");
        int made = 0;
        while (made < 200 && Tell(strange, 2, new { username = $"x{made}", password = "secret" }).Code == 0) made++;
        // The loop ends at the first refusal or at 200, so a server without any limit fails the
        // upper bound. Another address can still make an account, x0 can still log in from the
        // exhausted one, and a day later that address may make new ones.
        Assert.InRange(made, 20, 100);
        using var friend = new Caller(_server.GamePort, "127.0.0.4");
        Assert.Equal([0, 0], [Tell(friend, 2, new { username = "friend", password = "secret" }).Code, Tell(strange, 2, new { username = "x0", password = "secret" }).Code]);
        GameTime.Advance(24 * 3600);
        Assert.Equal(0, Tell(strange, 2, new { username = "next day", password = "secret" }).Code);
    }

    [Fact]
    public void Nobody_takes_over_an_account_while_its_owner_names_his_first_hero()
    {
        var line = Enter("a").Line;
        using var thief = new Caller(_server.GamePort);
        // Account a exists but has no stored game yet. Op 110 must neither change its password nor
        // leave a game in it, which the last line confirms with exists being False.
        Tell(thief, 110, new { username = "a", newPassword = "stolen", saveJson = SaveCodec.Compress("{}") });
        Assert.Equal([1000, 0], [Tell(thief, 2, new { username = "a", password = "stolen" }).Code, Tell(thief, 2, new { username = "a", password = "secret" }).Code]);
        Assert.Equal("False", Tell(line, 8, new { zip = 0 })["exists"]);
    }

    [Fact]
    public void Only_a_thing_goes_to_the_market()
    {
        var line = Enter("a").Line;
        string thing = WireJson.Write(new ItemInstance("repair00", 1, false, 0, 0));
        int Offer(string item) => Tell(line, 311, new { data = JsonSerializer.Serialize(new { itemJson = item, price = 1, expireHours = 1 }) }).Code;
        // The 5000 trailing spaces leave the JSON valid and the item the same, so the second offer
        // can only be refused for its text.
        Assert.Equal([0, 1000], [Offer(thing), Offer(thing + new string(' ', 5000))]);
    }

    /// <summary>The arena shows everybody the ids of a team's equipment.</summary>
    [Fact]
    public void Whoever_sells_a_piece_that_is_not_his_does_not_keep_its_owner_from_selling_it()
    {
        // Both accounts send the same reqId and the same instanceId. Both sales must pass, so
        // neither id may be remembered across accounts.
        int Sell(Caller line) => Tell(line, 57, new { reqId = "r1", kind = 1, biz = 1, items = new[] { new { id = "ea_0001", num = 1, instanceId = "EQ-1" } } }).Code;
        Assert.Equal([0, 0], [Sell(Enter("thief").Line), Sell(Enter("a").Line)]);
    }
}
