using System.Buffers.Binary;

namespace VantorMirrorBattle;

/// <summary>
/// One end of a line on which packets get lost: messages of any length arrive whole, once and in order. Every packet carries its number and is
/// sent again until the other end has confirmed it.
/// </summary>
/// <param name="send">Puts a packet on the line.</param>
/// <param name="now">In seconds; so are all times here.</param>
public sealed class PacketLine(Action<byte[]> send, double now)
{
    /// <summary>With its head a packet passes every network in one piece.</summary>
    const int PacketSize = 1200, Head = 5;
    const int MostUnderWay = 256, MostRepeats = 20, LongestMessage = 1 << 23;
    const double RepeatAfter = 0.1, SignOfLifeEvery = 1, LongestSilence = 30;

    enum Kind : byte { Part, LastPart, Received, SignOfLife, End }

    sealed class Packet(byte[] bytes)
    {
        public readonly byte[] Bytes = bytes;
        public double SentAt;
        public int Sent;
    }

    readonly Queue<byte[]> _waiting = [];
    readonly SortedDictionary<int, Packet> _underWay = [];
    readonly Dictionary<int, byte[]> _early = [];
    readonly MemoryStream _message = new();
    readonly Queue<byte[]> _arrived = [];
    int _nextToSend, _nextToTake;
    double _heardAt = now, _lifeAt = double.MinValue;

    /// <summary>The other end has been heard.</summary>
    public bool IsOpen { get; private set; }
    public bool HasEnded { get; private set; }
    /// <summary>The other end has received all.</summary>
    public bool IsIdle => _waiting.Count == 0 && _underWay.Count == 0;

    public void Send(byte[] message)
    {
        int at = 0;
        do
        {
            int size = Math.Min(PacketSize - Head, message.Length - at);
            byte[] packet = Make(at + size == message.Length ? Kind.LastPart : Kind.Part, _nextToSend++, size);
            message.AsSpan(at, size).CopyTo(packet.AsSpan(Head));
            _waiting.Enqueue(packet);
            at += size;
        }
        while (at < message.Length);
    }

    /// <summary>The next message that is whole.</summary>
    public bool TryTake(out byte[] message) => _arrived.TryDequeue(out message!);

    /// <summary>Sends what is due. To be called in every frame.</summary>
    public void Tick(double now)
    {
        if (HasEnded) return;
        if (now - _heardAt > LongestSilence) { End(); return; }
        while (_waiting.TryPeek(out byte[]? next) && NumberOf(next) < _underWay.Keys.FirstOrDefault(NumberOf(next)) + MostUnderWay)
            _underWay.Add(NumberOf(next), new(_waiting.Dequeue()));
        foreach (var packet in _underWay.Values)
        {
            // Later and later: the other end may be loading a scene.
            if (packet.Sent > 0 && now - packet.SentAt < RepeatAfter * packet.Sent) continue;
            if (packet.Sent > MostRepeats) { End(); return; }
            packet.Sent++;
            packet.SentAt = now;
            send(packet.Bytes);
        }
        if (now - _lifeAt < SignOfLifeEvery) return;
        _lifeAt = now;
        send(Make(Kind.SignOfLife, 0));
    }

    public void Receive(ReadOnlySpan<byte> packet, double now)
    {
        if (HasEnded || packet.Length < Head) return;
        _heardAt = now;
        IsOpen = true;
        int number = NumberOf(packet);
        switch ((Kind)packet[0])
        {
            case Kind.Received: _underWay.Remove(number); break;
            case Kind.End: HasEnded = true; break;
            case Kind.Part or Kind.LastPart when number < _nextToTake + MostUnderWay:
                send(Make(Kind.Received, number));
                if (number >= _nextToTake) _early.TryAdd(number, packet.ToArray());
                while (_early.Remove(_nextToTake, out byte[]? next)) { _nextToTake++; Take(next); }
                break;
        }
    }

    /// <summary>Tells the other end. What it has not received yet is lost.</summary>
    public void End()
    {
        if (HasEnded) return;
        HasEnded = true;
        send(Make(Kind.End, 0));
    }

    void Take(byte[] packet)
    {
        _message.Write(packet, Head, packet.Length - Head);
        if (_message.Length > LongestMessage) { End(); return; }
        if ((Kind)packet[0] != Kind.LastPart) return;
        _arrived.Enqueue(_message.ToArray());
        _message.SetLength(0);
    }

    static byte[] Make(Kind kind, int number, int size = 0)
    {
        byte[] packet = new byte[Head + size];
        packet[0] = (byte)kind;
        BinaryPrimitives.WriteInt32LittleEndian(packet.AsSpan(1), number);
        return packet;
    }

    static int NumberOf(ReadOnlySpan<byte> packet) => BinaryPrimitives.ReadInt32LittleEndian(packet[1..]);
}
