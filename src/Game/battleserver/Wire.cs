/*
 * Turns message objects into bytes and back by reflection over their public fields. Write puts
 * down the number that IdOf derives from the type's full name and lets WriteValue walk through the
 * fields; Read finds the type by that number and ReadValue walks the same way. The bytes hold no
 * field names or type marks, so both walks must stay in step, and both ends need the same type
 * names and field order. Whole numbers and list lengths share one variable-length format, in
 * WriteCount and ReadCount.
 */
using System.Buffers.Binary;
using System.Reflection;
using System.Text;

namespace VantorMirrorBattle;

/// <summary>Messages as bytes: the message's number in 16 bits, then its fields in order, without names or padding.</summary>
public static class Wire
{
    const int LongestText = ushort.MaxValue - 1, LongestArray = 1 << 24;
    /// <summary>
    /// Malformed text throws instead of silently turning into replacement characters.
    /// </summary>
    static readonly UTF8Encoding Utf8 = new(encoderShouldEmitUTF8Identifier: false, throwOnInvalidBytes: true);

    /// <summary>
    /// Two types whose names hash to the same number would make ToDictionary throw when this class
    /// is first used, so a clash cannot go unnoticed.
    /// </summary>
    static readonly Dictionary<ushort, Type> Messages = new[]
    {
        typeof(JoinBattleMsg), typeof(TeamSnapshotMsg), typeof(SubmitCommandMsg), typeof(TurnPlayedMsg), typeof(BattleSettledAckMsg),
        typeof(JoinBattleReplyMsg), typeof(BattleStartMsg), typeof(TurnStartMsg), typeof(TurnProgressMsg), typeof(TurnResolveMsg), typeof(BattleOverMsg),
    }.ToDictionary(type => IdOf(type.FullName!));

    /// <summary>
    /// Must stand below Messages, as static fields are initialised from top to bottom. Records
    /// nested in messages have to be listed here too, or looking up their fields throws. Reflection
    /// promises no order, hence the sorting by token.
    /// </summary>
    static readonly Dictionary<Type, FieldInfo[]> Fields = Messages.Values.Concat([typeof(WireUnitRoster), typeof(WireAllyTeam), typeof(WireBattleEvent)])
        .ToDictionary(type => type, type => type.GetFields().OrderBy(field => field.MetadataToken).ToArray());

    public static ushort IdOf(string fullName)
    {
        // FNV-1a over the low byte of each letter, then both halves are folded into 16 bits.
        uint hash = 0x811C9DC5;
        foreach (char letter in fullName) hash = (hash ^ (byte)letter) * 0x01000193;
        return (ushort)(hash ^ hash >> 16);
    }

    /// <summary>Throws when a text or a list is too long for the line.</summary>
    public static byte[] Write(object message)
    {
        using var stream = new MemoryStream();
        using var writer = new BinaryWriter(stream);
        writer.Write(IdOf(message.GetType().FullName!));
        WriteValue(writer, message.GetType(), message);
        return stream.ToArray();
    }

    /// <summary>Throws when this is no whole message.</summary>
    public static object Read(byte[] bytes)
    {
        using var reader = new BinaryReader(new MemoryStream(bytes));
        ushort id = reader.ReadUInt16();
        return Messages.TryGetValue(id, out var type) ? ReadValue(reader, type)! : throw new InvalidDataException($"no message has the number {id:X4}");
    }

    /// <summary>
    /// The declared type is passed along because a null value cannot tell its own: a null text
    /// takes two zero bytes, a null list one.
    /// </summary>
    static void WriteValue(BinaryWriter writer, Type type, object? value)
    {
        switch (value)
        {
            case int or long: WriteNumber(writer, Convert.ToInt64(value)); break;
            case bool yes: writer.Write(yes); break;
            case null when type == typeof(string): writer.Write((ushort)0); break;
            case null: writer.Write((byte)0); break;
            case string text:
                byte[] letters = Utf8.GetBytes(text);
                if (letters.Length > LongestText) throw new InvalidDataException($"a text of {letters.Length} bytes is too long for a message");
                // The length is stored plus one, to keep null (0) apart from empty (1). "abc"
                // gives 4 and three bytes; the longest text, 65534 bytes, gives 65535 and just
                // fits.
                writer.Write((ushort)(letters.Length + 1));
                writer.Write(letters);
                break;
            case Array list:
                if (list.Length > LongestArray) throw new InvalidDataException($"a list of {list.Length} is too long for a message");
                WriteCount(writer, (ulong)list.Length + 1);
                foreach (object? element in list) WriteValue(writer, type.GetElementType()!, element);
                break;
            default:
                foreach (var field in Fields[type]) WriteValue(writer, field.FieldType, field.GetValue(value));
                break;
        }
    }

    static object? ReadValue(BinaryReader reader, Type type)
    {
        if (type == typeof(int)) return (int)ReadNumber(reader);
        if (type == typeof(long)) return ReadNumber(reader);
        if (type == typeof(bool)) return reader.ReadByte() != 0;
        if (type == typeof(string)) return reader.ReadUInt16() is > 0 and var size ? Utf8.GetString(ReadBytes(reader, size - 1)) : null;
        if (type.IsArray)
        {
            ulong count = ReadCount(reader);
            if (count == 0) return null;
            // Each element takes a byte at least, so a made-up count cannot ask for more memory than the message has.
            if (count - 1 > (ulong)Math.Min(LongestArray, reader.BaseStream.Length - reader.BaseStream.Position)) throw new InvalidDataException($"a list of {count - 1} in a message");
            var list = Array.CreateInstance(type.GetElementType()!, (int)count - 1);
            for (int i = 0; i < list.Length; i++) list.SetValue(ReadValue(reader, type.GetElementType()!), i);
            return list;
        }
        // Held as object, so that a struct is filled inside its box and not in a copy.
        object record = Activator.CreateInstance(type)!;
        foreach (var field in Fields[type]) field.SetValue(record, ReadValue(reader, field.FieldType));
        return record;
    }

    /// <summary>Small numbers of either sign take few bytes.</summary>
    static void WriteNumber(BinaryWriter writer, long number) => WriteCount(writer, (ulong)(number << 1 ^ number >> 63));
    static long ReadNumber(BinaryReader reader)
    {
        ulong number = ReadCount(reader);
        // Undoes the folding of signs into the lowest bit: 0, 1, 2, 3 become 0, -1, 1, -2.
        return (long)(number >> 1) ^ -(long)(number & 1);
    }

    static void WriteCount(BinaryWriter writer, ulong count)
    {
        // The first byte tells the length: up to 240 it is the count itself, 241 to 248 take one
        // more byte, 249 two more, and 250 to 255 three to eight more. For example 1000 leaves 760
        // after subtracting 240, written as 243 and 248, and read as 240 + 2 * 256 + 248.
        switch (count)
        {
            case <= 240: writer.Write((byte)count); return;
            case <= 2287: writer.Write((byte)(241 + (count - 240 >> 8))); writer.Write((byte)(count - 240)); return;
            case <= 67823: writer.Write((byte)249); writer.Write((byte)(count - 2288 >> 8)); writer.Write((byte)(count - 2288)); return;
        }
        Span<byte> bytes = stackalloc byte[8];
        BinaryPrimitives.WriteUInt64LittleEndian(bytes, count);
        // Leading zero bytes are left out. The smallest count to get here, 67824, needs three
        // bytes and starts with 250.
        int size = Math.Max(3, bytes.LastIndexOfAnyExcept((byte)0) + 1);
        writer.Write((byte)(247 + size));
        writer.Write(bytes[..size]);
    }

    static ulong ReadCount(BinaryReader reader)
    {
        byte first = reader.ReadByte();
        switch (first)
        {
            case <= 240: return first;
            case <= 248: return 240 + 256ul * (first - 241u) + reader.ReadByte();
            // The high byte comes first here, unlike the little-endian form below.
            case 249: return 2288 + 256ul * reader.ReadByte() + reader.ReadByte();
        }
        Span<byte> bytes = stackalloc byte[8];
        ReadBytes(reader, first - 247).CopyTo(bytes);
        return BinaryPrimitives.ReadUInt64LittleEndian(bytes);
    }

    static byte[] ReadBytes(BinaryReader reader, int count) =>
        reader.ReadBytes(count) is var bytes && bytes.Length == count ? bytes : throw new EndOfStreamException("the message ends too early");
}
