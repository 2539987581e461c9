using System.Net;
using System.Net.Sockets;

namespace VantorMirrorBattle;

/// <summary>The lines over one port of this computer: one to the battle server, or one from each game that it serves. Nothing from outside gets in.</summary>
public sealed class BattleSocket : IDisposable
{
    const int Buffer = 1 << 20;
    static readonly IPEndPoint Anybody = new(IPAddress.Any, 0);

    readonly Socket _socket = new(AddressFamily.InterNetwork, SocketType.Dgram, ProtocolType.Udp) { Blocking = false, ReceiveBufferSize = Buffer, SendBufferSize = Buffer };
    readonly byte[] _packet = new byte[ushort.MaxValue];
    readonly Dictionary<EndPoint, PacketLine> _lines = [];
    readonly bool _takesCalls;

    /// <param name="port">0 for one that is free, on which nobody can call.</param>
    public BattleSocket(int port)
    {
        _takesCalls = port > 0;
        _socket.Bind(new IPEndPoint(IPAddress.Loopback, port));
    }

    public int Port => ((IPEndPoint)_socket.LocalEndPoint!).Port;
    public IEnumerable<PacketLine> Lines => _lines.Values;

    public PacketLine Call(int port) => Add(new IPEndPoint(IPAddress.Loopback, port));

    PacketLine Add(EndPoint other) => _lines[other] = new(packet => Send(packet, other), GameTime.Real);

    /// <summary>What does not go out now is sent again.</summary>
    void Send(byte[] packet, EndPoint other)
    {
        try { _socket.SendTo(packet, other); } catch (SocketException) { }
    }

    /// <summary>Takes in what has arrived, and sends what is due. To be called in every frame.</summary>
    public void Tick()
    {
        double now = GameTime.Real;
        while (_socket.Available > 0)
        {
            EndPoint from = Anybody;
            int size;
            // Some systems report here that an earlier packet found nobody.
            try { size = _socket.ReceiveFrom(_packet, ref from); } catch (SocketException) { continue; }
            if (_lines.GetValueOrDefault(from) is { } line || _takesCalls && (line = Add(from)) != null) line.Receive(_packet.AsSpan(0, size), now);
        }
        foreach (var line in _lines.Values) line.Tick(now);
        foreach (var (other, line) in _lines) if (line.HasEnded) _lines.Remove(other);
    }

    public void Dispose()
    {
        foreach (var line in _lines.Values) line.End();
        _socket.Dispose();
    }
}
