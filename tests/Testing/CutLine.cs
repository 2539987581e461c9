/*
 * Relays TCP between the game and a local server. Accept opens a server connection for each game
 * connection and starts one task per direction. Plain directions share one byte budget through
 * Take; with a chance given, what the server sends goes through PassRoughly instead, which neither
 * counts bytes nor heeds IsSilent. Whichever direction ends first closes both sockets, and so ends
 * the other.
 */
using System.Buffers.Binary;
using System.Net;
using System.Net.Sockets;

namespace Vantor.Testing;

/// <summary>Stands between the game and its server, and cuts the line after so many bytes, whichever way they went. The next line is whole again.</summary>
public sealed class CutLine : IDisposable
{
    /// <summary>
    /// A head is a four-byte big-endian length and one more byte; the length leaves the head out.
    /// </summary>
    const int Head = 5, Rarely = 40;
    static readonly byte[] TeamFrame = "{\"op\":9403,"u8.ToArray();

    readonly Random? _chance;
    byte[]? _late;

    readonly TcpListener _listener = new(IPAddress.Loopback, 0);
    readonly int _server;
    readonly Lock _lock = new();
    /// <summary>
    /// The largest int stands for no cut planned.
    /// </summary>
    int _left = int.MaxValue;

    /// <param name="chance">Then frames of a team battle get lost, come twice, or late.</param>
    public CutLine(int serverPort, Random? chance = null)
    {
        (_server, _chance) = (serverPort, chance);
        // Port 0 lets the system choose, so Port gives the real number only after this.
        _listener.Start();
        _ = Task.Run(Accept);
    }

    public int Port => ((IPEndPoint)_listener.LocalEndpoint).Port;
    /// <summary>Bytes since the last <see cref="CutAfter"/>.</summary>
    public int Passed { get; private set; }

    /// <summary>As when a cable is pulled: nothing arrives any more, and nothing ends.</summary>
    public volatile bool IsSilent;

    public void CutAfter(int bytes) { lock (_lock) (_left, Passed) = (bytes, 0); }
    public void Dispose() => _listener.Dispose();

    async Task Accept()
    {
        while (true)
            try
            {
                var game = await _listener.AcceptTcpClientAsync();
                var server = new TcpClient { NoDelay = true };
                game.NoDelay = true;
                await server.ConnectAsync(IPAddress.Loopback, _server);
                _ = Pass(game, server);
                _ = _chance == null ? Pass(server, game) : PassRoughly(server, game);
            }
            catch (Exception end) when (end is SocketException or ObjectDisposedException) { return; }
    }

    async Task Pass(TcpClient from, TcpClient to)
    {
        byte[] some = new byte[1 << 16];
        try
        {
            for (int read; (read = await from.GetStream().ReadAsync(some)) > 0;)
            {
                // Reading goes on and the bytes are dropped uncounted, so both sockets stay open.
                if (IsSilent) continue;
                int allowed = Take(read);
                await to.GetStream().WriteAsync(some.AsMemory(0, allowed));
                // What fits the budget has been sent already, so a message can end in its middle.
                if (allowed < read) break;
            }
        }
        catch (Exception end) when (end is IOException or ObjectDisposedException or InvalidOperationException) { }
        from.Dispose();
        to.Dispose();
    }

    async Task PassRoughly(TcpClient from, TcpClient to)
    {
        try
        {
            for (byte[] head = new byte[Head]; ;)
            {
                await from.GetStream().ReadExactlyAsync(head);
                byte[] message = [.. head, .. new byte[BinaryPrimitives.ReadInt32BigEndian(head)]];
                await from.GetStream().ReadExactlyAsync(message.AsMemory(Head));
                await to.GetStream().WriteAsync(Roughen(message));
            }
        }
        catch (Exception end) when (end is IOException or ObjectDisposedException or InvalidOperationException) { }
        from.Dispose();
        to.Dispose();
    }

    byte[] Roughen(byte[] message)
    {
        byte[] late = _late ?? [];
        _late = null;
        // Other frames get 40, which no mishap matches. Of the 40 draws for a team frame, 0 loses
        // it, 1 doubles it and 2 keeps it for the next call. A frame kept earlier goes out last in
        // each case.
        int mishap = message.AsSpan(Head).StartsWith(TeamFrame) ? _chance!.Next(Rarely) : Rarely;
        if (mishap == 2) _late = message;
        return mishap switch { 0 or 2 => late, 1 => [.. message, .. message, .. late], _ => [.. message, .. late] };
    }

    int Take(int wanted)
    {
        lock (_lock)
        {
            int allowed = Math.Min(wanted, _left);
            Passed += allowed;
            // After CutAfter(100), reads of 60 and 70 pass 60 and 40; the short one lifts the
            // limit for the next line. A read that just fits leaves 0, and the cut comes with the
            // next byte.
            _left = allowed < wanted ? int.MaxValue : _left - allowed;
            return allowed;
        }
    }
}
