namespace Vantor;

/// <summary>Where a figure of the event finds room on a map.</summary>
public static partial class WorldBossPreludeScene
{
    /// <summary>In front of the map, where people stand.</summary>
    const float Depth = -1;
    /// <summary>Square units from which on a picture is a background, and not a thing on the ground.</summary>
    const float LeastBackground = 16;
    const float BodySize = 0.7f;
    /// <summary>Cells around the two ends of a way, and the most that one search looks at.</summary>
    const int Detour = 8, MostReached = 4096;

    static readonly Vector3[] Ways = [new(0, 1, 0), new(1, 0, 0), new(0, -1, 0), new(-1, 0, 0)];

    public static bool HasGround(Entity map, Vector3 point)
    {
        var place = new Vector2(point.X, point.Y);
        var layers = map.GetAll<TileMap>();
        if (layers.Exists(layer => IsNamed(layer, "water") && layer.Has(place))) return false;
        if (map.Get<DovrinTownMap>() is { } town) return town.IsWalkableWorld(point);
        return layers.Exists(layer => !IsNamed(layer, "wall") && !IsNamed(layer, "water") && layer.Has(place))
            || map.GetAll<SpriteRenderer>().Exists(picture => picture.Sprite != null && IsBackgroundAt(picture.Bounds, place));
    }

    static bool IsNamed(TileMap layer, string word) => layer.Entity.Name.Contains(word, StringComparison.OrdinalIgnoreCase);

    static bool IsBackgroundAt((Vector3 Min, Vector3 Max) box, Vector2 place) =>
        (box.Max.X - box.Min.X) * (box.Max.Y - box.Min.Y) >= LeastBackground
        && place.X >= box.Min.X && place.X <= box.Max.X && place.Y >= box.Min.Y && place.Y <= box.Max.Y;

    /// <summary>Whether a figure may stand there.</summary>
    /// <param name="self">Its own body is not in its way.</param>
    public static bool Walkable(Entity map, Vector3 point, Entity? self, bool ignoreParty)
    {
        if (!HasGround(map, point)) return false;
        foreach (var shape in Space.InBox(new(point.X, point.Y), new(BodySize)))
            if (shape.Solid && !(ignoreParty && PlayerContorlNew.PartyLayers.Contains(shape.Layer)) && !IsPartOf(shape.Entity, self)) return false;
        return true;
    }

    static bool IsPartOf(Entity thing, Entity? whole)
    {
        for (var above = thing; above != null; above = above.Parent) if (above == whole) return true;
        return false;
    }

    /// <summary>A cell near the seed, never the seed's own.</summary>
    public static bool FindFree(Entity map, Vector3 seed, out Vector3 position) =>
        Find(Rings(seed, 1, 5), cell => Walkable(map, cell, null, ignoreParty: false), Centre(seed), out position);

    /// <summary>The seed's cell or one close by, away from exits.</summary>
    public static bool FindMarshPosition(Entity map, Vector3 seed, out Vector3 position)
    {
        var middle = Centre(seed);
        var near = Rings(seed, 0, 2).Select(cell => (Cell: cell, Steps: MathF.Abs(cell.X - middle.X) + MathF.Abs(cell.Y - middle.Y)))
            .Where(found => found.Steps <= 2).OrderBy(found => found.Steps).Select(found => found.Cell);
        return Find(near, cell => WorldBossPlacement.SafeForNpc(map, cell, null), middle, out position);
    }

    /// <summary>A cell near the seed to which one can walk from where one arrives.</summary>
    public static bool FindReachableFree(Entity map, Vector3 seed, Vector3 arrival, out Vector3 position)
    {
        var reached = Reach(map, Centre(arrival), Centre(seed));
        return Find(Rings(seed, 0, 8), cell => reached.Contains(cell) && Walkable(map, cell, null, ignoreParty: false), seed, out position);
    }

    static HashSet<Vector3> Reach(Entity map, Vector3 from, Vector3 to)
    {
        Vector3 min = Vector3.Min(from, to) - new Vector3(Detour), max = Vector3.Max(from, to) + new Vector3(Detour);
        var reached = new HashSet<Vector3> { from };
        var open = new Queue<Vector3>([from]);
        while (reached.Count < MostReached && open.TryDequeue(out var cell))
        {
            foreach (var way in Ways)
            {
                var next = cell + way;
                if (next.X < min.X || next.X > max.X || next.Y < min.Y || next.Y > max.Y || reached.Contains(next)) continue;
                if (!HasGround(map, next) || !TransformUtil.CanMove(next, way, PlayerContorlNew.PartyLayers)) continue;
                reached.Add(next);
                open.Enqueue(next);
            }
        }
        return reached;
    }

    static Vector3 Centre(Vector3 point) => new(MathF.Floor(point.X) + 0.5f, MathF.Floor(point.Y) + 0.5f, Depth);

    /// <summary>Square rings of cells around a place, the inner ones first.</summary>
    static IEnumerable<Vector3> Rings(Vector3 seed, int from, int to)
    {
        for (int ring = from; ring <= to; ring++)
            for (int x = -ring; x <= ring; x++)
                for (int y = -ring; y <= ring; y++)
                    if (Math.Max(Math.Abs(x), Math.Abs(y)) == ring) yield return Centre(seed) + new Vector3(x, y, 0);
    }

    static bool Find(IEnumerable<Vector3> cells, Func<Vector3, bool> test, Vector3 otherwise, out Vector3 position)
    {
        foreach (var cell in cells)
        {
            if (!test(cell)) continue;
            position = cell;
            return true;
        }
        position = otherwise;
        return false;
    }
}
