using System.Collections;
using System.Reflection;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Vantor;

/// <summary>
/// A save as the bytes of a file: a mark, a checksum, the names of all fields by record, then the save with everything it reaches.
/// <para>What a file holds is told by names, so older and newer ones can be read: a field that it lacks stays zero or none, whatever a new
/// record begins with, and a field that nobody knows any more is skipped. A thing that two places hold is written once; the second place
/// says where in the file it stands. Records are made from the fields that want them, never from a name in the file.</para>
/// </summary>
public static class SaveFile
{
    /// <summary>Everything that a save may consist of, beside numbers, texts, lists, arrays and dictionaries.</summary>
    static readonly Type[] Records =
    [
        typeof(SavePlayer), typeof(ActorStat), typeof(TankStat), typeof(ItemInstance),
        typeof(SkillInstance), typeof(TaskInstance), typeof(TaskItemInstance), typeof(WantedRecord),
    ];
    static readonly Dictionary<Type, FieldInfo[]> Fields = Records.ToDictionary(record => record, FieldsInOrder);

    /// <summary>What follows in the file.</summary>
    enum Kind : byte { None, Number, Float, Text, Seen, Record, List, Dictionary }

    static ReadOnlySpan<byte> Mark => "RUSTSAV1"u8;
    static readonly int Head = Mark.Length + sizeof(uint);
    /// <summary>Far above any save. Whatever is larger is not even read.</summary>
    const int MostBytes = 1 << 26;
    /// <summary>A save has eight at most, counting each list.</summary>
    const int MostLevels = 32;

    /// <summary>The saved fields of a record as they stand in its class; none for any other type.</summary>
    public static FieldInfo[]? FieldsOf(Type type) => Fields.GetValueOrDefault(type);
    static FieldInfo[] FieldsInOrder(Type record) =>
    [
        .. record.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic)
            .Where(field => !field.IsDefined(typeof(NonSerializedAttribute))).OrderBy(field => field.MetadataToken),
    ];

    public static byte[] ToBytes(SavePlayer save)
    {
        var party = save.actors;
        if (party?.Exists(IsGuest) == true) save.actors = party.FindAll(member => !IsGuest(member));
        try { return Write(save); }
        finally { save.actors = party!; }

        static bool IsGuest(ActorStat? member) => member is { isGuest: true };
    }

    static byte[] Write(SavePlayer save)
    {
        using var stream = new MemoryStream(1 << 18);
        stream.Position = Head;
        using (var writer = new Writer(stream)) writer.WriteAll(save);
        byte[] bytes = stream.ToArray();
        Mark.CopyTo(bytes);
        BitConverter.TryWriteBytes(bytes.AsSpan(Mark.Length), Checksum(bytes.AsSpan(Head)));
        return bytes;
    }

    /// <exception cref="InvalidDataException">It is no save, or damaged. The message is for the player.</exception>
    public static SavePlayer FromBytes(byte[] bytes)
    {
        if (!bytes.AsSpan().StartsWith(Mark)) throw new InvalidDataException("这不是本游戏的存档。");
        if (!IsWhole(bytes)) throw new InvalidDataException("存档已损坏。");
        try
        {
            using var reader = new Reader(bytes);
            return reader.ReadAll();
        }
        // The bytes are as they were written, but not by this game.
        catch (Exception error) when (error is not OutOfMemoryException) { throw new InvalidDataException("存档内容无法识别。", error); }
    }

    static bool IsWhole(ReadOnlySpan<byte> bytes) =>
        bytes.Length > Head && bytes.StartsWith(Mark) && BitConverter.ToUInt32(bytes[Mark.Length..]) == Checksum(bytes[Head..]);

    /// <summary>Finds damage. It is no proof against somebody who changes a save on purpose.</summary>
    public static uint Checksum(ReadOnlySpan<byte> bytes)
    {
        uint sum = uint.MaxValue;
        foreach (ulong eight in MemoryMarshal.Cast<byte, ulong>(bytes)) sum = BitOperations.Crc32C(sum, eight);
        foreach (byte rest in bytes[(bytes.Length & ~7)..]) sum = BitOperations.Crc32C(sum, rest);
        return sum;
    }

    /// <summary>False for a missing file too, and for one that the disk cannot read any more.</summary>
    public static bool IsWhole(string path)
    {
        try { return IsWhole(ReadBytes(path)); }
        catch (IOException) { return false; }
    }

    /// <summary>When the file is damaged, the copy beside it serves.</summary>
    public static SavePlayer Read(string path)
    {
        try { return FromBytes(ReadBytes(path)); }
        catch (InvalidDataException error) when (IsWhole(path + ".bak"))
        {
            Log.Warning($"[存档] {Path.GetFileName(path)}：{error.Message} 改用上一次的备份。");
            return FromBytes(ReadBytes(path + ".bak"));
        }
    }

    /// <summary>Others may read and write the file meanwhile.</summary>
    static byte[] ReadBytes(string path)
    {
        using var file = new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.ReadWrite | FileShare.Delete);
        if (file.Length > MostBytes) return [];
        byte[] bytes = new byte[file.Length];
        file.ReadExactly(bytes);
        return bytes;
    }

    sealed class Writer(Stream stream) : BinaryWriter(stream)
    {
        /// <summary>Where in the file each thing stands.</summary>
        readonly Dictionary<object, long> _places = new(ReferenceEqualityComparer.Instance);

        public void WriteAll(SavePlayer save)
        {
            Write7BitEncodedInt(Records.Length);
            foreach (var record in Records)
            {
                Write(record.Name);
                Write7BitEncodedInt(Fields[record].Length);
                foreach (var field in Fields[record]) Write(field.Name);
            }
            WriteValue(save);
        }

        void WriteValue(object? value)
        {
            switch (value)
            {
                case null: Write(Kind.None); break;
                case string text: Write(Kind.Text); Write(text); break;
                case int number: WriteNumber(number); break;
                case float number: Write(Kind.Float); Write(number); break;
                case bool or long or Enum: WriteNumber(Convert.ToInt64(value)); break;
                default: WriteThing(value); break;
            }
        }

        void WriteThing(object thing)
        {
            if (_places.TryGetValue(thing, out long place))
            {
                Write(Kind.Seen);
                Write7BitEncodedInt64(place);
                return;
            }
            _places.Add(thing, OutStream.Position);
            switch (thing)
            {
                case IDictionary dictionary:
                    Write(Kind.Dictionary);
                    Write7BitEncodedInt(dictionary.Count);
                    foreach (DictionaryEntry entry in dictionary) { Write((string)entry.Key); WriteValue(entry.Value); }
                    break;
                case IList list:
                    Write(Kind.List);
                    Write7BitEncodedInt(list.Count);
                    foreach (var entry in list) WriteValue(entry);
                    break;
                default:
                    var fields = FieldsOf(thing.GetType()) ?? throw new NotSupportedException($"a save cannot hold a {thing.GetType().FullName}");
                    Write(Kind.Record);
                    Write7BitEncodedInt(Array.IndexOf(Records, thing.GetType()));
                    foreach (var field in fields) WriteValue(field.GetValue(thing));
                    break;
            }
        }

        void Write(Kind kind) => Write((byte)kind);
        void WriteNumber(long number) { Write(Kind.Number); Write7BitEncodedInt64(number); }
    }

    sealed class Reader(byte[] bytes) : BinaryReader(new MemoryStream(bytes) { Position = Head })
    {
        /// <summary>The records that this file knows, each with its fields; none for a field that the game has no longer.</summary>
        (string Name, FieldInfo?[] Fields)[] _records = [];
        readonly Dictionary<long, object> _made = [];
        int _level;

        public SavePlayer ReadAll()
        {
            _records = new (string, FieldInfo?[])[ReadCount()];
            foreach (ref var record in _records.AsSpan())
            {
                string name = ReadString();
                var known = Array.Find(Records, type => type.Name == name) is { } type ? Fields[type] : [];
                record = (name, new FieldInfo?[ReadCount()]);
                foreach (ref var field in record.Fields.AsSpan())
                {
                    string fieldName = ReadString();
                    field = Array.Find(known, candidate => candidate.Name == fieldName);
                }
            }
            return (SavePlayer?)ReadValue(typeof(SavePlayer)) ?? throw new InvalidDataException("no save");
        }

        /// <param name="type">What the place takes that the value is for.</param>
        object? ReadValue(Type type)
        {
            long place = BaseStream.Position;
            switch ((Kind)ReadByte())
            {
                case Kind.None: return null;
                case Kind.Number: return ToNumber(Read7BitEncodedInt64(), type);
                case Kind.Float: return ReadSingle();
                case Kind.Text: return ReadString();
                case Kind.Seen: return ReadSeen(Read7BitEncodedInt64(), place, type);
                case Kind.Record: return ReadRecord(place, type);
                case Kind.List: return ReadList(place, type);
                case Kind.Dictionary: return ReadDictionary(place, type);
                default: throw new InvalidDataException($"unknown kind at {place}");
            }
        }

        static object ToNumber(long number, Type type) =>
            type == typeof(int) ? checked((int)number) : type == typeof(bool) ? number != 0 : type.IsEnum ? Enum.ToObject(type, number) : number;

        object? ReadSeen(long first, long place, Type type)
        {
            if (_made.TryGetValue(first, out var made)) return made;
            if (first < Head || first >= place) throw new InvalidDataException($"wrong reference at {place}");
            // Until now only a field that was skipped has held it.
            long next = BaseStream.Position;
            BaseStream.Position = first;
            Enter();
            var value = ReadValue(type);
            _level--;
            BaseStream.Position = next;
            return value;
        }

        object ReadRecord(long place, Type type)
        {
            var (name, fields) = _records[Read7BitEncodedInt()];
            if (name != type.Name || FieldsOf(type) == null) throw new InvalidDataException($"{name} in place of {type.Name}");
            object record = _made[place] = RuntimeHelpers.GetUninitializedObject(type);
            Enter();
            foreach (var field in fields)
                if (field == null) Skip(); else field.SetValue(record, ReadValue(field.FieldType));
            _level--;
            return record;
        }

        IList ReadList(long place, Type type)
        {
            int count = ReadCount();
            var entryType = type.IsArray ? type.GetElementType()! : type.GenericTypeArguments.Single();
            var list = type.IsArray ? Array.CreateInstance(entryType, count) : (IList)Activator.CreateInstance(type)!;
            _made[place] = list;
            Enter();
            for (int i = 0; i < count; i++)
                if (type.IsArray) list[i] = ReadValue(entryType); else list.Add(ReadValue(entryType));
            _level--;
            return list;
        }

        IDictionary ReadDictionary(long place, Type type)
        {
            int count = ReadCount();
            var dictionary = (IDictionary)Activator.CreateInstance(type)!;
            _made[place] = dictionary;
            Enter();
            for (int i = 0; i < count; i++) dictionary[ReadString()] = ReadValue(type.GenericTypeArguments[1]);
            _level--;
            return dictionary;
        }

        /// <summary>Passes over a value that no field wants.</summary>
        void Skip()
        {
            Enter();
            switch ((Kind)ReadByte())
            {
                case Kind.None: break;
                case Kind.Number or Kind.Seen: Read7BitEncodedInt64(); break;
                case Kind.Float: ReadSingle(); break;
                case Kind.Text: ReadString(); break;
                case Kind.Record: foreach (var _ in _records[Read7BitEncodedInt()].Fields) Skip(); break;
                case Kind.List: for (int left = ReadCount(); left > 0; left--) Skip(); break;
                case Kind.Dictionary: for (int left = ReadCount(); left > 0; left--) { ReadString(); Skip(); } break;
                default: throw new InvalidDataException($"unknown kind before {BaseStream.Position}");
            }
            _level--;
        }

        /// <summary>Each entry takes a byte at least, so a false count is found before anything is made for it.</summary>
        int ReadCount()
        {
            int count = Read7BitEncodedInt();
            return count >= 0 && count <= BaseStream.Length - BaseStream.Position ? count : throw new InvalidDataException($"wrong count {count}");
        }

        void Enter() { if (++_level > MostLevels) throw new InvalidDataException("too many levels"); }
    }
}
