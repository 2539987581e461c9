/*
 * Checks the byte layout of the realtime packets and then sends a step through RealtimeUdpClient
 * to a TestServer. The client is started with the token of a logged-in session and has to become
 * Active before TrySendMove is accepted. A second Caller line on the same map shows that the step
 * was passed on.
 */
using Vantor.Testing;
using VantorNet;

namespace Vantor.Tests.net;

/// <summary>Steps on the map as single packets.</summary>
public sealed class RealtimeTests
{
    [Fact]
    public void Packets_are_as_agreed()
    {
        var move = RealtimePacket.EncodeMove(1, 2.5f, 10.5f, -3.5f, "main1", "Up");
        // After the four header bytes come the sequence number, three big-endian floats (2.5 is
        // 40200000), the byte lengths 5 and 2, and both texts without a separator.
        Assert.Equal("48010300" + "00000001" + "40200000" + "41280000" + "C0600000" + "0502" + "6D61696E31" + "5570", Convert.ToHexString(move));
        Assert.True(RealtimePacket.TryDecodeMove(move, move.Length, out var read));
        Assert.Equal(new(1, 2.5f, 10.5f, -3.5f, "main1", "Up"), read);
        Assert.False(RealtimePacket.TryDecodeMove(move, move.Length - 1, out _));
        // Encoding lets NaN through and decoding refuses it. With both texts empty the packet is
        // exactly MoveFixedBytes long, so length is not the reason.
        Assert.False(RealtimePacket.TryDecodeMove(RealtimePacket.EncodeMove(1, 2.5f, float.NaN, 0, "", ""), RealtimePacket.MoveFixedBytes, out _));

        var hello = RealtimePacket.EncodeHello(new string('k', 40));
        Assert.True(RealtimePacket.TryDecodeHello(hello, hello.Length, out var token));
        // A token is cut to 32 characters. With the header a full hello has 36 bytes, so 35 are
        // refused below.
        Assert.Equal(new string('k', 32), token);
        Assert.False(RealtimePacket.TryDecodeHello(hello, 35, out _));
        Assert.False(RealtimePacket.TryDecodeHello(RealtimePacket.EncodeHello(""), 36, out _));
        Assert.False(RealtimePacket.TryDecodeHelloAck(hello, hello.Length, out _));
        move[1] = 2;        // another version
        Assert.False(RealtimePacket.TryCheck(move, move.Length, out _));
    }

    [Fact]
    public void Steps_reach_the_server_and_a_wrong_token_does_not()
    {
        using var game = TestGame.World();
        using var server = new TestServer();
        server.LogIn("a");
        TestServer.Until(() => NetSession.ServerId > 0);
        RealtimeUdpClient.Start("127.0.0.1", server.GamePort, NetSession.ResumeToken);
        TestServer.Until(() => RealtimeUdpClient.Active);
        var (line, _) = server.Enter("b");
        var at = GameManager.instance.player!.Position;
        TestServer.Ask(line, 12, new { locId = GameManager.instance.activeGameSceneId, x = at.X, y = at.Y, dir = "Up", unitId = "main1" });
        Assert.True(RealtimeUdpClient.TrySendMove(77, 1, at.X, at.Y, "main1", "Left"));
        // Reads past other pushes until the one that carries seq 77.
        while (TestServer.Read(line) is var push && !(push.Op == 9200 && push.Body.GetProperty("player").GetProperty("seq").GetInt32() == 77)) { }

        RealtimeUdpClient.Start("127.0.0.1", server.GamePort, new string('0', 32));
        TestServer.Until(() => RealtimeUdpClient.State == RealtimeUdpClient.StFailed);
        // After the failure TrySendMove returns false, so the caller learns that the step was not
        // sent this way.
        Assert.False(RealtimeUdpClient.TrySendMove(78, 1, at.X, at.Y, "main1", "Left"));
    }
}
