/*
 * Translates between values and the byte layout of the map channel, without any state of its own.
 * Each encoder lets Begin write the common header and then fills in the rest at fixed offsets.
 * Each decoder first passes TryCheck, then tests type and length before it reads further, and
 * reports a mismatch by returning false. RealtimeUdpClient sends the hello and the moves and reads
 * the answer, so an offset changed in an encoder must change in its decoder too.
 */
using System.Buffers.Binary;
using System.Text;

namespace VantorNet;

public readonly record struct RealtimeMove(int Seq, float Ts, float X, float Y, string UnitId, string Dir);

/// <summary>Steps on the map as single packets: a hello with the login's token, its answer, then moves. Numbers are big-endian.</summary>
public static class RealtimePacket
{
    public const byte Magic = 0x48, Version = 1;
    public const int MaxPacketBytes = 512, TokenBytes = 32, HeaderBytes = 4, MoveFixedBytes = 22;
    const byte Hello = 1, HelloAck = 2, Move = 3;
    const int LongestUnit = 64, LongestDir = 16;

    /// <summary>
    /// The fourth header byte stays 0, as a new array is zeroed.
    /// </summary>
    static byte[] Begin(byte type, int length)
    {
        var packet = new byte[length];
        (packet[0], packet[1], packet[2]) = (Magic, Version, type);
        return packet;
    }

    public static byte[] EncodeHello(string? resumeToken)
    {
        var packet = Begin(Hello, HeaderBytes + TokenBytes);
        // A shorter token leaves zeros behind it, which TryDecodeHello trims; a longer one is cut
        // to 32 bytes.
        Short(resumeToken, TokenBytes).CopyTo(packet, HeaderBytes);
        return packet;
    }

    public static byte[] EncodeHelloAck(bool ok)
    {
        var packet = Begin(HelloAck, HeaderBytes + 1);
        packet[HeaderBytes] = (byte)(ok ? 1 : 0);
        return packet;
    }

    public static byte[] EncodeMove(int seq, float ts, float x, float y, string? unitId, string? dir)
    {
        // These caps let each length fit its single byte and keep the longest move at 22 + 64 + 16
        // = 102 bytes.
        byte[] unit = Short(unitId, LongestUnit), way = Short(dir, LongestDir);
        var packet = Begin(Move, MoveFixedBytes + unit.Length + way.Length);
        BinaryPrimitives.WriteInt32BigEndian(packet.AsSpan(4), seq);
        BinaryPrimitives.WriteSingleBigEndian(packet.AsSpan(8), ts);
        BinaryPrimitives.WriteSingleBigEndian(packet.AsSpan(12), x);
        BinaryPrimitives.WriteSingleBigEndian(packet.AsSpan(16), y);
        (packet[20], packet[21]) = ((byte)unit.Length, (byte)way.Length);
        unit.CopyTo(packet, MoveFixedBytes);
        way.CopyTo(packet, MoveFixedBytes + unit.Length);
        return packet;
    }

    /// <summary>
    /// Cuts after encoding, so the limit counts bytes. Characters outside ASCII become question
    /// marks.
    /// </summary>
    static byte[] Short(string? text, int most) => Encoding.ASCII.GetBytes(text ?? "") is var bytes && bytes.Length > most ? bytes[..most] : bytes;

    public static bool TryCheck(byte[]? buffer, int length, out byte type)
    {
        // The length is that of the packet, not of the buffer, which the client reuses: bytes
        // beyond it may stem from an earlier packet.
        bool isOurs = buffer != null && length is >= HeaderBytes and <= MaxPacketBytes && buffer[0] == Magic && buffer[1] == Version;
        type = isOurs ? buffer![2] : (byte)0;
        return isOurs;
    }

    public static bool TryDecodeHello(byte[]? buffer, int length, out string token)
    {
        token = "";
        if (!TryCheck(buffer, length, out byte type) || type != Hello || length < HeaderBytes + TokenBytes) return false;
        token = Encoding.ASCII.GetString(buffer.AsSpan(HeaderBytes, TokenBytes).TrimEnd((byte)0));
        return token != "";
    }

    /// <summary>
    /// The result tells whether this is an answer at all, ok whether it was a yes.
    /// </summary>
    public static bool TryDecodeHelloAck(byte[]? buffer, int length, out bool ok)
    {
        bool isAnswer = TryCheck(buffer, length, out byte type) && type == HelloAck && length > HeaderBytes;
        ok = isAnswer && buffer![HeaderBytes] != 0;
        return isAnswer;
    }

    public static bool TryDecodeMove(byte[]? buffer, int length, out RealtimeMove move)
    {
        move = new(0, 0, 0, 0, "", "");
        if (!TryCheck(buffer, length, out byte type) || type != Move || length < MoveFixedBytes) return false;
        var packet = buffer.AsSpan(0, length);
        int unit = packet[20], way = packet[21];
        // With a unit of 3 bytes and a direction of 4, at least 29 must have come.
        if (length < MoveFixedBytes + unit + way) return false;
        move = new(BinaryPrimitives.ReadInt32BigEndian(packet[4..]), BinaryPrimitives.ReadSingleBigEndian(packet[8..]),
            BinaryPrimitives.ReadSingleBigEndian(packet[12..]), BinaryPrimitives.ReadSingleBigEndian(packet[16..]),
            unit == 0 ? ActorStat.HeroId : Encoding.ASCII.GetString(packet.Slice(MoveFixedBytes, unit)),
            way == 0 ? "Down" : Encoding.ASCII.GetString(packet.Slice(MoveFixedBytes + unit, way)));
        // One NaN or infinity makes the sum non-finite, so a single test covers all three. The
        // move is filled in even when this gives false.
        return float.IsFinite(move.X + move.Y + move.Ts);
    }
}
