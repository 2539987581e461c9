namespace Vantor;

/// <summary>What lies around a map.</summary>
static class MapSurroundings
{
    /// <summary>Further than any window sees.</summary>
    const int Cells = 20;
    /// <summary>Below every layer of every map.</summary>
    const int Order = -100;
    static readonly Color Night = new(0.16f, 0.15f, 0.25f);

    /// <summary>Corners of all that is drawn in tiles; none for a map without any.</summary>
    public static (Vector2 Min, Vector2 Max)? Measure(Entity map)
    {
        (Vector2 Min, Vector2 Max)? all = null;
        foreach (var tiles in map.GetAll<TileMap>())
        {
            if (!tiles.Drawn || tiles.Used is not { Width: > 0 } used) continue;
            var corner = new Vector2(tiles.Entity.Position.X + used.X, tiles.Entity.Position.Y + used.Y);
            var other = corner + new Vector2(used.Width, used.Height);
            all = all is var (min, max) ? (Vector2.Min(min, corner), Vector2.Max(max, other)) : (corner, other);
        }
        return all;
    }

    /// <summary>How much a camera shows of a map in height: a room that fits is seen from nearer.</summary>
    public static float ViewHeight((Vector2 Min, Vector2 Max)? map)
    {
        // Both are whole multiples of the art's own pixels in the usual windows, or close to it.
        const float far = 14, near = 11.25f;
        return map is var (min, max) && max.Y - min.Y <= near && max.X - min.X <= near * 16 / 9 ? near : far;
    }

    /// <summary>The ground outside a room. It blocks nobody.</summary>
    public static void Add(Entity map)
    {
        if (map.Get<GameSceneControl>()?.outside is not { Length: > 0 } ground || Measure(map) is not var (min, max)) return;
        var (width, height) = ((int)(max.X - min.X) + 2 * Cells, (int)(max.Y - min.Y) + 2 * Cells);
        var around = new Entity("Outside");
        var tiles = around.Add<TileMap>();
        (tiles.Order, tiles.Tint, tiles.Legend) = (Order, Night, [". ground/" + ground]);
        (tiles.Left, tiles.Bottom) = ((int)min.X - Cells, (int)min.Y - Cells);
        tiles.Rows = [.. Enumerable.Repeat(new string('.', width), height)];
        map.Add(around);
    }
}
