namespace Vantor;

/// <summary>
/// On a thing, or on a layer of tiles with things: whoever stands behind one of them is hidden by it. People are drawn over all things
/// of the map, so what rises above the foot of a thing is drawn once more, over them.
/// </summary>
public sealed class Tall : Component
{
    const int OverPeople = 40;

    /// <summary>In cells from the lower edge of the thing's lowest row. Whoever stands before it or in its door reaches no higher.</summary>
    public float foot = 0.75f;

    readonly Dictionary<Sprite, Sprite?> _tops = [];

    protected override void Started()
    {
        var above = new Entity("Top");
        if (Get<TileMap>() is { } tiles) CopyTops(tiles, above.Add<TileMap>());
        else if (Get<SpriteRenderer>()?.Sprite is { } thing && TopOf(thing) is { } top)
        {
            var picture = above.Add<SpriteRenderer>();
            (picture.Sprite, picture.Order) = (top, OverPeople);
        }
        Entity.Add(above);
    }

    void CopyTops(TileMap tiles, TileMap tops)
    {
        tops.Order = OverPeople;
        var (left, bottom, width, height) = tiles.Used;
        for (int y = bottom; y < bottom + height; y++)
            for (int x = left; x < left + width; x++)
                if (tiles.Get(x, y) is { } thing && TopOf(thing) is { } top) tops.Set(x, y, top);
    }

    /// <summary>None for what is low.</summary>
    Sprite? TopOf(Sprite thing)
    {
        if (_tops.TryGetValue(thing, out var known)) return known;
        var (x, y, width, height) = thing.Area;
        // Pictures hang by the middle of that row's cell.
        float below = thing.Pivot.Y * height + (foot - 0.5f) * thing.PixelsPerUnit;
        int rows = height - (int)MathF.Round(below);
        return _tops[thing] = rows <= 0 ? null
            : new Sprite(thing.Name, thing.Picture, (x, y, width, rows), new(thing.Pivot.X, (thing.Pivot.Y * height - (height - rows)) / rows), thing.PixelsPerUnit);
    }
}
