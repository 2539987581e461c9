/*
 * Pins down the bytes that Wire writes and the delivery that PacketLine promises. The first tests
 * compare exact bytes and read them back, then feed in messages that are cut short or impossible.
 * The last joins two PacketLines through plain queues and a clock of its own, so loss and silence
 * can be played without a network or real waiting.
 */
using VantorMirrorBattle;

namespace Vantor.Tests.battleserver;

/// <summary>Game and battle server understand each other, byte for byte, also over a bad line.</summary>
public sealed class LineTests
{
    /// <summary>
    /// The sign is folded in first: 0, -1 and 120 become 0, 1 and 240, and up to 240 one byte is
    /// enough. 121 becomes 242, which takes a first byte F1 and then the 2 that goes beyond 240.
    /// </summary>
    [Theory]
    [InlineData(0, "00")]
    [InlineData(-1, "01")]
    [InlineData(120, "F0")]
    [InlineData(121, "F102")]
    [InlineData(240, "F1F0")]
    [InlineData(1144, "F90000")]
    [InlineData(100000, "FA400D03")]
    [InlineData(int.MaxValue, "FBFEFFFFFF")]
    [InlineData(int.MinValue, "FBFFFFFFFF")]
    public void A_number_takes_as_many_bytes_as_it_needs(int number, string bytes)
    {
        byte[] message = Wire.Write(new TurnPlayedMsg { turn = number });
        // The first two bytes tell the type of the message and are left out of the comparison.
        Assert.Equal(bytes, Convert.ToHexString(message[2..]));
        Assert.Equal(number, ((TurnPlayedMsg)Wire.Read(message)).turn);
    }

    [Fact]
    public void None_and_empty_differ()
    {
        Assert.Equal(0xF34C, Wire.IdOf("abc"));
        // A reply: yes, no reason, an empty room, two players of -1.
        Assert.Equal("01" + "0000" + "0100" + "04" + "01", Convert.ToHexString(Wire.Write(new JoinBattleReplyMsg { ok = true, roomKey = "", players = 2, expectPlayers = -1 })[2..]));
        // Turn 1 is written as 02. The list that was not set is 00, while a list of one text
        // counts as 02, one more than its length; the text has the same extra one in a length of
        // two bytes, low byte first.
        Assert.Equal("02" + "00" + "02020061", Convert.ToHexString(Wire.Write(new TurnProgressMsg { turn = 1, expected = ["a"] })[2..]));

        var start = new BattleStartMsg
        {
            mode = "coop", unitIds = [], unitNames = [null, ""], isBoss = true, allies = [new() { accountId = 1L << 40, teamJson = "锈" }],
            roster = [new() { unitId = "p1", accountId = long.MinValue, side = 1 }, default],
        };
        var read = (BattleStartMsg)Wire.Read(Wire.Write(start));
        // The bytes are compared, not the structs, because struct equality would compare their
        // arrays by reference.
        Assert.Equal(Wire.Write(start), Wire.Write(read));
        Assert.Equal(("coop", null, 1L << 40, "锈", long.MinValue), (read.mode, read.enemyUnits, read.allies![0].accountId, read.allies[0].teamJson, read.roster![0].accountId));
        Assert.True(read.unitNames is [null, ""]);
    }

    [Fact]
    public void What_is_no_message_is_refused()
    {
        // A text's length is stored plus one in two bytes, so 65534 is the longest that fits:
        // 65534 + 1 = 65535.
        Assert.ThrowsAny<Exception>(() => Wire.Write(new TeamSnapshotMsg { teamJson = new('x', 65535) }));
        Wire.Write(new TeamSnapshotMsg { teamJson = new('x', 65534) });
        byte[] good = Wire.Write(new TurnStartMsg { turn = 1, expectedUnits = ["a", "b"], deadlineMs = 40000 });
        // Each shorter beginning, from nothing to all but the last byte, must throw and not give a
        // half-filled message.
        for (int size = 0; size < good.Length; size++) Assert.ThrowsAny<Exception>(() => Wire.Read(good[..size]));
        // The three bytes kept are the type and the turn; the four after them claim a huge count
        // with nothing behind it.
        Assert.ThrowsAny<Exception>(() => Wire.Read([.. good[..3], 250, 0, 0, 255]));         // 16 million texts in seven bytes
        Assert.ThrowsAny<Exception>(() => Wire.Read([0, 0, 0]));
    }

    /// <summary>Each end is told the time, so half a minute passes at once.</summary>
    [Fact]
    public void Messages_arrive_whole_and_in_order_though_every_fifth_packet_is_lost()
    {
        double now = 0;
        // One counter serves both directions, so answers and repeated packets are lost as well as
        // first ones.
        int sent = 0;
        Queue<byte[]> toServer = [], toGame = [];
        var game = new PacketLine(packet => { if (++sent % 5 != 0) toServer.Enqueue(packet); }, now);
        var server = new PacketLine(packet => { if (++sent % 5 != 0) toGame.Enqueue(packet); }, now);
        void Run(Func<bool> until, double atMost)
        {
            // The clock is shared with the code below and goes on from where the last Run left it;
            // the limit is counted from there.
            for (double end = now + atMost; !until() && now < end; now += 1 / 60.0)
            {
                game.Tick(now);
                server.Tick(now);
                while (toServer.TryDequeue(out byte[]? packet)) server.Receive(packet, now);
                while (toGame.TryDequeue(out byte[]? packet)) game.Receive(packet, now);
            }
        }

        // The empty message must arrive as a message of its own, and the twenty long ones are each
        // 100,000 bytes, far more than a packet holds.
        byte[][] messages = [[1], [], .. Enumerable.Range(0, 20).Select(i => Enumerable.Range(0, 100_000).Select(at => (byte)(at * i >> 3)).ToArray())];
        foreach (byte[] message in messages) game.Send(message);
        Run(() => game.IsIdle, atMost: 20);
        Assert.True(game.IsIdle && game.IsOpen && server.IsOpen);
        foreach (byte[] message in messages)
        {
            Assert.True(server.TryTake(out byte[] arrived));
            Assert.Equal(message, arrived);
        }
        // Packets sent again must not make a message arrive twice.
        Assert.False(server.TryTake(out _));

        Run(() => false, atMost: 40);
        Assert.False(game.HasEnded || server.HasEnded);         // nothing said, but both are there
        // Now the game's end alone is ticked and hears nothing more, so after 31 seconds it must
        // give the line up.
        for (double end = now + 31; now < end; now++) game.Tick(now);
        Assert.True(game.HasEnded);
    }
}
