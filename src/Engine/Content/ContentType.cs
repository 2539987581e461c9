/*
 * Turns JSON values into the objects that fields hold. Of looks a type up in Known or lets Make
 * choose its reader, and the readers of lists and records call those of their items and fields in
 * turn. Two flags guide the caller: HoldsReferences asks it to wait until the file is whole,
 * FillsPresentValue to hand in what the field holds now. A template that is not there throws a
 * MissingReferenceException, apart from the errors for a value of the wrong shape. Known and
 * Materials have no lock, so calls must not overlap on two threads.
 */
using System.Collections;
using System.Numerics;
using System.Reflection;
using System.Text.Json;

namespace Vantor.Engine;

/// <summary>How content writes a value of one type. Made once a type.</summary>
sealed class ContentType
{
    /// <summary>Value, what the field holds now, root of the file.</summary>
    public delegate object? Reader(JsonElement value, object? present, Entity root);

    static readonly Dictionary<Type, ContentType> Known = [];
    static readonly Dictionary<string, Material> Materials = [];

    public Reader Read { get; }
    /// <summary>Can only be set when all files are read.</summary>
    public bool HoldsReferences { get; }
    /// <summary>A record keeps the values that content leaves out.</summary>
    public bool FillsPresentValue { get; }

    ContentType(Reader read, bool holdsReferences = false, bool fillsPresentValue = false)
    { Read = read; HoldsReferences = holdsReferences; FillsPresentValue = fillsPresentValue; }

    public static ContentType Of(Type type)
    {
        if (!Known.TryGetValue(type, out var known)) Known[type] = known = Make(type);
        return known;
    }

    /// <summary>
    /// [1, 2] gives (1, 2, missing); a list of any other length than two or three is refused.
    /// </summary>
    internal static Vector3 Vector(JsonElement value, float missing = 0) =>
        value.ValueKind == JsonValueKind.Array && value.GetArrayLength() is (2 or 3) and var count
            ? new(value[0].GetSingle(), value[1].GetSingle(), count == 3 ? value[2].GetSingle() : missing)
            : throw Not(value, "list of two or three numbers");

    static ContentType Make(Type type)
    {
        // The new wrapper carries no flags, so an inner type that holds references is handed on as
        // it is and keeps its own.
        if (Nullable.GetUnderlyingType(type) is { } inner) return Of(inner) is var plain && plain.HoldsReferences ? plain : new(OrNone(plain.Read));
        if (type == typeof(string)) return new(OrNone((value, _, _) => Text(value)));
        if (type == typeof(int)) return new((value, _, _) => value.ValueKind == JsonValueKind.Number && value.TryGetInt32(out int number) ? number : throw Not(value, "whole number"));
        if (type == typeof(float)) return new((value, _, _) => value.ValueKind == JsonValueKind.Number ? value.GetSingle() : throw Not(value, "number"));
        if (type == typeof(bool)) return new((value, _, _) => value.ValueKind is JsonValueKind.True or JsonValueKind.False ? value.GetBoolean() : throw new FormatException($"{value.GetRawText()} is neither true nor false"));
        if (type.IsEnum) return new((value, _, _) => Choice(value, type));
        // Takes the number types not handled above. 300 for a byte throws an OverflowException,
        // but 2.5 is rounded to 2, where an int refuses it.
        if (type.IsPrimitive) return new((value, _, _) => value.ValueKind == JsonValueKind.Number ? Convert.ChangeType(value.GetDecimal(), type) : throw Not(value, type.Name));
        if (type == typeof(Vector2)) return new((value, _, _) => Vector(value) is var vector ? new Vector2(vector.X, vector.Y) : default);
        if (type == typeof(Vector3)) return new((value, _, _) => Vector(value));
        if (type == typeof(Color)) return new((value, _, _) => Color.Parse(Text(value)));
        if (type == typeof(Sprite)) return new(OrNone((value, _, _) => Text(value) is { Length: > 0 } path ? Sprite.Need(path) : null));
        if (type == typeof(Clip)) return new(OrNone((value, _, _) => Text(value) is { Length: > 0 } path ? Sound(path) : null));
        // Refer searches below the root, where objects further down the file may not exist yet,
        // hence the flag.
        if (type == typeof(Entity) || typeof(Component).IsAssignableFrom(type))
            return new(OrNone((value, _, root) => Refer(Text(value), type, root)), holdsReferences: true);
        if (Fields.ElementOf(type) is { } element) return List(type, element);
        if (type == typeof(Picture)) return new(OrNone((value, _, _) => Text(value) is { Length: > 0 } path ? Picture.Get(path) ?? Sprite.Need(path).Picture : null));
        if (type == typeof(Material)) return new(OrNone((value, _, _) => Text(value) is { Length: > 0 } shader ? SharedMaterial(shader) : null));
        if (Fields.IsRecord(type)) return Record(type);
        // Throws only when content writes such a field, so a class may have one as long as content
        // leaves it out.
        return new((_, _, _) => throw new FormatException($"content cannot write a {type.Name}"));
    }

    /// <summary>
    /// Wraps only types that can be none. For a plain int, null goes on to the reader and is
    /// refused.
    /// </summary>
    static Reader OrNone(Reader read) => (value, present, root) => value.ValueKind == JsonValueKind.Null ? null : read(value, present, root);

    static string Text(JsonElement value) => value.ValueKind == JsonValueKind.String ? value.GetString()! : throw Not(value, "text");

    static FormatException Not(JsonElement value, string kind) => new($"{value.GetRawText()} is no {kind}");

    static object Choice(JsonElement value, Type type)
    {
        // A number is taken even if no name stands for it. Names must match in case, and several
        // may be joined by commas.
        if (value.ValueKind == JsonValueKind.Number) return Enum.ToObject(type, value.GetInt32());
        return Enum.TryParse(type, Text(value), out var choice) ? choice : throw Not(value, type.Name);
    }

    static Clip? Sound(string path)
    {
        var clip = Clip.Get(path);
        if (clip == null) ContentLog.Missing("sound", path);
        return clip;
    }

    /// <summary>Everything that content draws with the same shader shares one material.</summary>
    static Material SharedMaterial(string shader)
    {
        if (!Materials.TryGetValue(shader, out var material)) Materials[shader] = material = new Material(shader);
        return material;
    }

    /// <summary>"Prefab/…" is a template, "." the file's own root, anything else a path below it.</summary>
    static object? Refer(string path, Type type, Entity root)
    {
        if (path.Length == 0) return null;
        bool isTemplate = path.StartsWith("Prefab/", StringComparison.Ordinal);
        var found = isTemplate ? Templates.Get(path) : path == "." ? root : root.Find(path);
        // A template may still be made, so it is thrown as missing and only noted; a wrong path
        // within the file is an error.
        if (found == null) throw isTemplate ? new MissingReferenceException(path) : new FormatException($"there is no \"{path}\" in this file");
        if (type == typeof(Entity)) return found;
        // Takes the first component of the type or of a class derived from it.
        return found.Components.FirstOrDefault(type.IsInstanceOfType) ?? throw new FormatException($"\"{path}\" has no {type.Name}");
    }

    static ContentType List(Type type, Type element)
    {
        // Looked up now, not while reading, because the list takes over the item's
        // HoldsReferences.
        var item = Of(element);
        return new(OrNone((value, _, root) =>
        {
            if (value.ValueKind != JsonValueKind.Array) throw Not(value, "list");
            // An array's length is not known until missing templates are skipped, so its items
            // gather in an ArrayList first.
            var items = type.IsArray ? new ArrayList() : (IList)Activator.CreateInstance(type)!;
            // Items get no present value, so records in a list start new. A missing template drops
            // its item and later ones move up: three entries with one missing give two. Any other
            // error gives up the whole list.
            foreach (var entry in value.EnumerateArray())
                try { items.Add(item.Read(entry, null, root)); }
                catch (MissingReferenceException missing) { missing.Note(); }
            return items is ArrayList array ? array.ToArray(element) : items;
        }), item.HoldsReferences);
    }

    static ContentType Record(Type type)
    {
        var fields = Fields.Of(type);
        return new(OrNone((value, present, root) =>
        {
            if (value.ValueKind != JsonValueKind.Object) throw Not(value, type.Name);
            // Fills the present record in place: if it holds 2 and 1 and content sets the first to
            // 5, it ends with 5 and 1. A new one is made only where there is none.
            var record = present ?? fields.New();
            foreach (var entry in value.EnumerateObject())
            {
                var field = fields.Find(entry.Name) ?? throw new FormatException($"{type.Name} has no field \"{entry.Name}\"");
                // Looked up while reading, because Known gets a type only after Make returns: a
                // record that holds its own kind would otherwise make itself without end.
                var content = Of(field.Type);
                try { field.Set(record, content.Read(entry.Value, content.FillsPresentValue ? field.Get(record) : null, root)); }
                catch (MissingReferenceException missing) { missing.Note(); }
            }
            return record;
        }), ReachesObjects(type, []), fillsPresentValue: true);
    }

    /// <summary>Whether an object may hang anywhere below a record. Records may hold their own kind.</summary>
    static bool ReachesObjects(Type type, HashSet<Type> seen)
    {
        if (type == typeof(Entity) || typeof(Component).IsAssignableFrom(type)) return true;
        if (Fields.ElementOf(type) is { } element) return ReachesObjects(element, seen);
        // A record seen before answers false, which ends the ring without losing anything, since
        // its first visit still goes through its other fields.
        return Fields.IsRecord(type) && seen.Add(type) && Fields.Of(type).Authored.Any(field => ReachesObjects(field.Type, seen));
    }
}

/// <summary>A template that content names and nobody has made yet.</summary>
sealed class MissingReferenceException(string path) : Exception
{
    /// <summary>
    /// The log keeps a path once, however many references name it.
    /// </summary>
    public void Note() => ContentLog.Missing("template", path);
}
