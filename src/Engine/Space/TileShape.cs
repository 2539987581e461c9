/*
 * Lets a whole tile map take part in the queries and contacts of Space as one shape. Space calls
 * Measure after a change; it stores the matrices between cells and world and places the box of
 * used cells. Holds and Meets then turn world points into cells with those matrices, but ask the
 * map for its tiles at each call.
 */
using System.Numerics;

namespace Vantor.Engine;

/// <summary>All cells of the tile map on the same object that hold a tile.</summary>
public sealed class TileShape : Shape
{
    /// <summary>Between the cells and the world, as last measured.</summary>
    Matrix4x4 _toWorld, _toCells;

    internal override void Measure()
    {
        _toWorld = Matrix4x4.CreateTranslation(new(Offset, 0)) * Entity.World;
        Matrix4x4.Invert(_toWorld, out _toCells);
        var (x, y, width, height) = Get<TileMap>()?.Used ?? default;
        Span<Vector2> local = stackalloc Vector2[4];
        Outline.Box(new(x, y), new(x + width, y + height), local);
        // An empty map hands over no corners, and Space keeps a shape without corners out of its
        // grid.
        Place(width == 0 ? [] : local);
    }

    internal override bool Holds(Vector2 point)
    {
        Vector2 cell = ToCells(point);
        // Floor, not a bare cast: -0.3 lies in cell -1, but a cast would give 0.
        return Get<TileMap>()?.HasShape((int)MathF.Floor(cell.X), (int)MathF.Floor(cell.Y)) == true;
    }

    internal override bool Meets(ReadOnlySpan<Vector2> corners, bool upright)
    {
        if (Get<TileMap>() is not { } map) return false;
        Vector2 min = new(float.PositiveInfinity), max = new(float.NegativeInfinity);
        foreach (Vector2 corner in corners)
        {
            Vector2 cell = ToCells(corner);
            min = Vector2.Min(min, cell);
            max = Vector2.Max(max, cell);
        }

        // Only cells that are really there: a large shape may reach far over the edge of the map.
        var used = map.Used;
        // Right and top are exclusive: a shape from 2 to 4 tries cells 2 and 3. Slack draws the
        // range in, so that a rounding error at a cell's edge does not bring in its neighbour.
        int left = Math.Max(used.X, (int)MathF.Floor(min.X + Outline.Slack));
        int bottom = Math.Max(used.Y, (int)MathF.Floor(min.Y + Outline.Slack));
        int right = Math.Min(used.X + used.Width, (int)MathF.Ceiling(max.X - Outline.Slack));
        int top = Math.Min(used.Y + used.Height, (int)MathF.Ceiling(max.Y - Outline.Slack));
        Span<Vector2> square = stackalloc Vector2[4];
        for (int y = bottom; y < top; y++)
            for (int x = left; x < right; x++)
            {
                if (!map.HasShape(x, y)) continue;
                // With neither side turned, the range of cells is already exact, so the first tile
                // in it decides.
                if (upright && Upright) return true;
                CellCorners(x, y, square);
                if (Outline.Meet(square, corners)) return true;
            }
        return false;
    }

    /// <summary>
    /// Tries the other map's tiles one by one as world squares against this map, so the work grows
    /// with the other's used box.
    /// </summary>
    internal bool MeetsTiles(TileShape other)
    {
        if (other.Get<TileMap>() is not { } map) return false;
        var used = map.Used;
        Span<Vector2> square = stackalloc Vector2[4];
        for (int y = used.Y; y < used.Y + used.Height; y++)
            for (int x = used.X; x < used.X + used.Width; x++)
            {
                if (!map.HasShape(x, y)) continue;
                other.CellCorners(x, y, square);
                if (Meets(square, other.Upright)) return true;
            }
        return false;
    }

    Vector2 ToCells(Vector2 worldPoint) => Vector2.Transform(worldPoint, _toCells);

    void CellCorners(int x, int y, Span<Vector2> corners)
    {
        Outline.Box(new(x, y), new(x + 1, y + 1), corners);
        foreach (ref Vector2 corner in corners) corner = Vector2.Transform(corner, _toWorld);
    }
}
