/*
 * Takes UDP packets on the loopback address and hands each to the thread of the server's rules. A
 * hello ties the sender's address to the player of its token, and later moves from that address go
 * to PresenceArea.Move. Listening begins in the constructor and ends with Dispose.
 */
using System.Net;
using System.Net.Sockets;

namespace Vantor.Server;

/// <summary>Steps that come beside the lines, as single packets. Whoever sends them has said hello with his login's token.</summary>
sealed class StepSocket : IDisposable
{
    readonly UdpClient _socket;
    readonly AccountArea _accounts;
    readonly PresenceArea _places;
    /// <summary>
    /// Touched only in Take, which runs through toOneThread and not in the receiving loop.
    /// </summary>
    readonly Dictionary<IPEndPoint, Player> _players = [];

    /// <param name="toOneThread">Where the server's rules run.</param>
    public StepSocket(int port, AccountArea accounts, PresenceArea places, Action<Action> toOneThread)
    {
        (_accounts, _places) = (accounts, places);
        _socket = new UdpClient(new IPEndPoint(IPAddress.Loopback, port));
        // Nobody awaits the loop; disposing the socket ends it.
        _ = Listen(toOneThread);
    }

    async Task Listen(Action<Action> toOneThread)
    {
        while (true)
        {
            try
            {
                var packet = await _socket.ReceiveAsync();
                toOneThread(() => Take(packet.RemoteEndPoint, packet.Buffer));
            }
            catch (SocketException) { }     // somebody to whom an answer went has ended
            catch (ObjectDisposedException) { return; }
        }
    }

    /// <summary>
    /// A move counts only from a greeted address whose player has a line and a place; all else is
    /// dropped unanswered. The skin comes from the place, because Move would overwrite it.
    /// </summary>
    void Take(IPEndPoint from, byte[] packet)
    {
        if (RealtimePacket.TryDecodeHello(packet, packet.Length, out var token))
        {
            var player = _accounts.PlayerWith(token);
            // A hello with an unknown token also ends what an earlier one from this address had
            // set up.
            if (player != null) _players[from] = player; else _players.Remove(from);
            _socket.Send(RealtimePacket.EncodeHelloAck(player != null), from);
        }
        else if (RealtimePacket.TryDecodeMove(packet, packet.Length, out var step) && _players.GetValueOrDefault(from) is { Line: not null } walker && _places.Of(walker.Account) is { } place)
            _places.Move(walker, new() { x = step.X, y = step.Y, dir = step.Dir, unitId = step.UnitId, seq = step.Seq, ts = step.Ts, skinId = place.skinId });
    }

    public void Dispose() => _socket.Dispose();
}
