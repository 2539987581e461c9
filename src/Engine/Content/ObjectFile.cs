/*
 * Builds a tree of entities from one JSON file. Read makes the root, hands it to the caller and
 * then fills it. FillObject offers each entry to SetPlain, then to SetComponent, and calls itself
 * for the objects below. The plan has to be read before that, since it gives a tile map its rows
 * and lets an entry name a cell by its sign. A badly formed entry is logged and left out, and the
 * others still apply.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using System.Text.Json;

namespace Vantor.Engine;

/// <summary>An object with its components and the objects below it: a map, a thing on it, an effect.</summary>
sealed class ObjectFile(string path) : ContentFile(path)
{
    /// <summary>
    /// Null when the file has no plan; a cell given as two numbers works without one.
    /// </summary>
    MapPlan? _plan;

    /// <summary>Hands on the root before it is filled, so that what it holds may refer to it. A table has none.</summary>
    public void Read(string name, Action<Entity> add) => ReadFile(file =>
    {
        if (IsTable(file)) return;
        if (file.TryGetProperty("plan", out var plan)) _plan = new MapPlan(plan, Number(file, "left"), Number(file, "bottom"));
        var root = Make(file, name);
        Begin(root);
        add(root);
        FillObject(file, root, root);
    });

    static int Number(JsonElement file, string name) => file.TryGetProperty(name, out var number) ? number.GetInt32() : 0;

    /// <summary>An empty object, or a copy of the template that it names.</summary>
    Entity Make(JsonElement json, string name)
    {
        if (!json.TryGetProperty("template", out var path)) return new Entity(name);
        var template = Templates.Get(path.GetString()!);
        if (template == null)
        {
            ContentLog.Missing("template", path.GetString()!);
            return new Entity(name);
        }
        // SetReferences gets the chance to finish the template before it is copied. If it is
        // unfinished even then, that is logged and the copy is still made.
        if (IsUnfinished(template)) SetReferences();
        if (IsUnfinished(template)) ContentLog.Wrong($"{Path}, {name}: {path} is built from this file itself");
        var copy = Templates.AsRead(template).Loose();
        copy.Name = name;
        return copy;
    }

    void FillObject(JsonElement json, Entity entity, Entity root)
    {
        // Kept for last, wherever it stands in the file: a child's cell is a place on the map, and
        // moving the parent afterwards would shift the child off it.
        JsonElement objects = default;
        foreach (var entry in json.EnumerateObject())
            try
            {
                if (entry.Name == "objects") objects = entry.Value;
                else if (!SetPlain(entry.Name, entry.Value, entity, root)) SetComponent(entry.Name, entry.Value, entity, root);
            }
            catch (Exception error) when (ContentJson.IsFormat(error)) { Wrong(entity, $"{entry.Name}: {error.Message}"); }

        // Comes after the entries, so rows that the component brought itself win over the plan.
        if (_plan != null && entity.Get<TileMap>() is { Rows.Length: 0 } map) (map.Rows, map.Left, map.Bottom) = (_plan.Rows, _plan.Left, _plan.Bottom);
        if (objects.ValueKind == JsonValueKind.Undefined) return;
        foreach (var part in objects.EnumerateArray())
            try
            {
                var child = Make(part, part.TryGetProperty("name", out var name) ? name.GetString()! : "Object");
                entity.Add(child);
                FillObject(part, child, root);
            }
            catch (Exception error) when (ContentJson.IsFormat(error)) { Wrong(entity, $"an object in it: {error.Message}"); }
    }

    /// <summary>False when the entry is no setting of the object itself.</summary>
    bool SetPlain(string name, JsonElement value, Entity entity, Entity root)
    {
        switch (name)
        {
            case "template": break;
            // Read has used these already. On an object below the root they fall to default and
            // are taken for the name of a component.
            case "plan" or "left" or "bottom" when entity == root: break;
            case "name":
                if (entity == root) Wrong(entity, "the outermost object has the name of its file");
                break;
            case "tag": entity.Tag = value.GetString()!; break;
            case "layer": entity.Layer = value.GetInt32(); break;
            case "hidden": entity.On = !value.GetBoolean(); break;
            case "at": entity.LocalPosition = ContentType.Vector(value); break;
            case "angle": entity.AngleZ = value.GetSingle(); break;
            case "scale":
                // The number 2 gives (2, 2, 2); in a vector, a missing part counts as 1.
                entity.Scale = value.ValueKind == JsonValueKind.Number ? new Vector3(value.GetSingle()) : ContentType.Vector(value, missing: 1);
                break;
            // A cell belongs to the map, wherever its object hangs.
            case "cell": entity.Position = Cell(value); break;
            default: return false;
        }
        return true;
    }

    Vector3 Cell(JsonElement value)
    {
        var (x, y) = value.ValueKind == JsonValueKind.Array
            ? (value[0].GetInt32(), value[1].GetInt32())
            : (_plan ?? throw new FormatException("the file has no plan")).Find(value.GetString()!);
        // The middle of the cell: [3, 5] gives (3.5, 5.5, 0).
        return new Vector3(x + 0.5f, y + 0.5f, 0);
    }

    void SetComponent(string name, JsonElement value, Entity entity, Entity root)
    {
        // A component that came with the template is filled further instead of getting a second
        // one beside it. The type must match exactly, so a derived class does not count.
        if (ComponentClasses.Find(name) is { } type) Fill(root, entity.Components.FirstOrDefault(known => known.GetType() == type) ?? Add(entity, type), value);
        else if (value.ValueKind == JsonValueKind.Object) ContentLog.Missing("class", name);
        else Wrong(entity, $"\"{name}\" is neither a setting nor a class");
    }
}

/// <summary>The drawing of a map, one sign a cell, upper row first.</summary>
sealed class MapPlan
{
    /// <summary>
    /// The last place of each sign and how often it occurs; Find gives out the place only when the
    /// count is 1.
    /// </summary>
    readonly Dictionary<char, (int X, int Y, int Count)> _signs = [];

    public string[] Rows { get; }
    /// <summary>The cell of the lower left sign.</summary>
    public int Left { get; }
    public int Bottom { get; }

    public MapPlan(JsonElement rows, int left, int bottom)
    {
        Rows = [.. rows.EnumerateArray().Select(row => row.GetString()!)];
        (Left, Bottom) = (left, bottom);
        for (int row = 0; row < Rows.Length; row++)
            for (int column = 0; column < Rows[row].Length; column++)
            {
                ref var sign = ref CollectionsMarshal.GetValueRefOrAddDefault(_signs, Rows[row][column], out _);
                // Row 0 is the top: with three rows and bottom 10 it gets y 12, and row 2 gets y
                // 10. A new sign starts from Count 0.
                sign = (left + column, bottom + Rows.Length - 1 - row, sign.Count + 1);
            }
    }

    /// <summary>The cell of a sign that stands in the plan once.</summary>
    public (int X, int Y) Find(string sign)
    {
        // One sign is one char, so an empty or longer text is refused like an unknown sign.
        if (sign.Length != 1 || !_signs.TryGetValue(sign[0], out var place)) throw new FormatException($"the sign \"{sign}\" is not in the plan");
        if (place.Count > 1) throw new FormatException($"the sign \"{sign}\" stands in the plan {place.Count} times");
        return (place.X, place.Y);
    }
}
