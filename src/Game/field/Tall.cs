namespace Vantor;

/// <summary>
/// On a thing, or on a layer of tiles with things: whoever stands behind one of them is hidden by it. People are drawn over all things
/// of the map, so what rises above the foot of a thing is taken off and drawn over them.
/// </summary>
public sealed class Tall : Component
{
    const int OverPeople = 40;

    /// <summary>In cells from the lower edge of the thing's lowest row. Whoever stands before it or in its door reaches no higher.</summary>
    public float foot = 0.75f;

    /// <summary>None of both for what is low.</summary>
    readonly Dictionary<Sprite, (Sprite Foot, Sprite Top)?> _cut = [];

    protected override void Started()
    {
        var above = new Entity("Top");
        if (Get<TileMap>() is { } tiles) CutTiles(tiles, above.Add<TileMap>());
        else if (Get<SpriteRenderer>() is { Sprite: { } thing } picture && Cut(thing) is var (lower, upper))
        {
            var top = above.Add<SpriteRenderer>();
            (picture.Sprite, top.Sprite, top.Order) = (lower, upper, OverPeople);
        }
        Entity.Add(above);
    }

    void CutTiles(TileMap tiles, TileMap tops)
    {
        tops.Order = OverPeople;
        var (left, bottom, width, height) = tiles.Used;
        for (int y = bottom; y < bottom + height; y++)
            for (int x = left; x < left + width; x++)
            {
                if (tiles.Get(x, y) is not { } thing || Cut(thing) is not var (lower, upper)) continue;
                tiles.Set(x, y, lower);
                tops.Set(x, y, upper);
            }
    }

    (Sprite Foot, Sprite Top)? Cut(Sprite thing)
    {
        if (_cut.TryGetValue(thing, out var known)) return known;
        var (x, y, width, height) = thing.Area;
        // Pictures hang by the middle of the lowest row's cell.
        float hangsAt = thing.Pivot.Y * height;
        int below = (int)MathF.Round(hangsAt + (foot - 0.5f) * thing.PixelsPerUnit), above = height - below;
        return _cut[thing] = above <= 0 || below <= 0 ? null
            : (Part(y + above, below, hangsAt / below), Part(y, above, (hangsAt - below) / above));

        Sprite Part(int top, int rows, float pivot) => new(thing.Name, thing.Picture, (x, top, width, rows), new(thing.Pivot.X, pivot), thing.PixelsPerUnit);
    }
}
