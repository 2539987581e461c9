/*
 * Talks to the game port in raw bytes and in whole messages, to test how frames are put together,
 * how long they may be and which saves are stored. Caller.Frame builds the bytes of a message,
 * SendBytes sends any part of them, and Read or Ask takes the answer.
 */
using Vantor.Testing;

namespace Vantor.Tests;

/// <summary>What arrives in other pieces than it was sent, or is not what it should be.</summary>
public sealed class WireTests() : OnlineTests(TestGame.Bare())
{
    const int Beat = 3, LongestText = 8 << 20;

    [Fact]
    public void Messages_come_in_single_bytes_and_several_at_once()
    {
        using var line = new Caller(_server.GamePort);
        byte[] frame = Caller.Frame(Beat);
        foreach (byte one in frame) line.SendBytes([one]);
        Assert.Equal(Beat, TestServer.Read(line).Op);
        // Two whole frames and the first 7 bytes of a third. The server must answer the two and
        // keep the rest until its end arrives.
        line.SendBytes([.. frame, .. Caller.Frame(5), .. frame[..7]]);
        Assert.Equal((Beat, 5), (TestServer.Read(line).Op, TestServer.Read(line).Op));
        line.SendBytes(frame[7..]);
        Assert.Equal(Beat, TestServer.Read(line).Op);
    }

    [Theory] [InlineData(0, true)] [InlineData(1, false)]
    public void The_longest_message_is_read_and_a_longer_one_ends_its_line_only(int more, bool isRead)
    {
        using var line = new Caller(_server.GamePort);
        using var other = new Caller(_server.GamePort);
        // The limit leaves 5 bytes of the frame uncounted. Filling the text up to it makes a frame
        // of 8,388,608 + 5 bytes, and one more letter is too long.
        int envelope = Caller.Frame(Beat, new { text = "" }).Length - 5;
        byte[] frame = Caller.Frame(Beat, new { text = new string('a', LongestText - envelope + more) });
        // The other side stops reading when it has seen the length.
        var sending = Task.Run(() => { try { line.SendBytes(frame); } catch (IOException) { } });
        // News is an answer or the end of the line, so both cases get past this wait.
        TestServer.Until(() => line.HasNews);
        Assert.Equal(isRead, !line.HasEnded);
        if (isRead) Assert.Equal(0, line.Read().Code);
        TestServer.Until(() => sending.IsCompleted);
        Assert.Equal(0, TestServer.Ask(other, Beat).Code);
    }

    [Fact]
    public void Only_the_account_s_own_whole_save_is_stored_and_comes_back_letter_for_letter()
    {
        // The odd spaces and the escaped letter beside a plain one would change if the server
        // parsed the save and wrote it anew.
        const string save = """{ "gold" : 5, "name":"\u94c1锅", "items":[{"id":"ea_0001","itemType":5},{"itemType":5,"instanceId":"EQ-1"},{"itemType":1}] }""";
        var (line, account) = _server.Enter("a");
        Answer Store(string data, long owner = 0, int zip = 0) => TestServer.Ask(line, 7, new { data, zip, accountId = owner == 0 ? account : owner, gold = 5 });
        Assert.Equal(1102, Store(save).Code);           // it does not build on what is stored: nobody has read that yet
        // This read finds nothing, but it is what allows the saves below to be judged by their
        // content.
        Assert.Equal("False", TestServer.Ask(line, 8, new { zip = 0 })["exists"]);
        Assert.Equal([1102, 1000, 1000, 1000, 1000], [Store(save, owner: account + 1).Code, Store("[]").Code, Store("{\"gold\":").Code, Store("").Code, Store("no gzip", zip: 1).Code]);
        Assert.Equal("False", TestServer.Ask(line, 8, new { zip = 0 })["exists"]);

        var stored = Store(save);
        // Only items[0] needs an id: items[1] has its instanceId already, and items[2] is of
        // another itemType.
        var patch = Assert.Single(stored.Body.GetProperty("equipmentIdPatches").EnumerateArray());
        Assert.Equal("items[0]", patch.GetProperty("path").GetString());
        // After a restart the save can only come from the disk.
        _server.Restart();
        var read = TestServer.Ask(_server.Enter("a").Line, 8, new { zip = 0 });
        Assert.Equal((save, stored["marketCheckpointHash"]), (read["data"], read["mailCheckpointHash"]));
    }
}
