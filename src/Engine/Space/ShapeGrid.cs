using System.Numerics;
using System.Runtime.InteropServices;

namespace Vantor.Engine;

/// <summary>A range of grid squares, both ends included.</summary>
readonly record struct GridArea(int Left, int Bottom, int Right, int Top)
{
    /// <summary>Large enough that most things lie in one or two squares, small enough that a square holds few of them.</summary>
    const float SquareSize = 2;

    public static int Square(float value) => (int)MathF.Floor(value / SquareSize);
    public static GridArea Of(Vector2 min, Vector2 max) => new(Square(min.X), Square(min.Y), Square(max.X), Square(max.Y));

    public double Squares => (Right - (double)Left + 1) * (Top - (double)Bottom + 1);
    public bool Holds(int x, int y) => x >= Left && x <= Right && y >= Bottom && y <= Top;
}

/// <summary>Keeps shapes by the squares that they lie in, so that a search looks only at its surroundings.</summary>
sealed class ShapeGrid
{
    /// <summary>Shapes over more squares than this, such as whole maps, stand in a list of their own.</summary>
    const int MostSquares = 64;

    readonly Dictionary<(int X, int Y), List<Shape>> _squares = [];
    readonly List<Shape> _wide = [];

    /// <summary>Puts the shape where its box lies now.</summary>
    public void Put(Shape shape)
    {
        GridArea area = GridArea.Of(shape.Min, shape.Max);
        if (shape.Area == area) return;
        Remove(shape);
        shape.Area = area;
        if (area.Squares > MostSquares) { _wide.Add(shape); return; }
        for (int y = area.Bottom; y <= area.Top; y++)
            for (int x = area.Left; x <= area.Right; x++)
            {
                ref List<Shape>? square = ref CollectionsMarshal.GetValueRefOrAddDefault(_squares, (x, y), out _);
                (square ??= new(4)).Add(shape);
            }
    }

    public void Remove(Shape shape)
    {
        if (shape.Area is not { } area) return;
        shape.Area = null;
        if (area.Squares > MostSquares) { _wide.Remove(shape); return; }
        for (int y = area.Bottom; y <= area.Top; y++)
            for (int x = area.Left; x <= area.Right; x++) _squares[(x, y)].Remove(shape);
    }

    /// <summary>Adds every shape that holds the point.</summary>
    public void Find(Vector2 point, ref Hits hits)
    {
        if (_squares.TryGetValue((GridArea.Square(point.X), GridArea.Square(point.Y)), out var square))
            foreach (Shape shape in square) if (BoxHolds(shape, point) && shape.Holds(point)) hits.Add(shape);
        foreach (Shape shape in _wide) if (BoxHolds(shape, point) && shape.Holds(point)) hits.Add(shape);
    }

    static bool BoxHolds(Shape shape, Vector2 point) =>
        point.X >= shape.Min.X && point.Y >= shape.Min.Y && point.X <= shape.Max.X && point.Y <= shape.Max.Y;

    /// <summary>Adds every shape whose box meets this one, each once.</summary>
    public void Near(Vector2 min, Vector2 max, List<Shape> found)
    {
        GridArea area = GridArea.Of(min, max);
        if (area.Squares <= _squares.Count)
        {
            for (int y = area.Bottom; y <= area.Top; y++)
                for (int x = area.Left; x <= area.Right; x++)
                    if (_squares.TryGetValue((x, y), out var square)) Take(square, x, y);
        }
        else
        {
            foreach (var ((x, y), square) in _squares) if (area.Holds(x, y)) Take(square, x, y);
        }
        foreach (Shape shape in _wide) if (Shape.BoxesMeet(min, max, shape.Min, shape.Max)) found.Add(shape);

        void Take(List<Shape> square, int x, int y)
        {
            foreach (Shape shape in square)
            {
                // A shape stands in several squares; it counts in the first that both areas share.
                GridArea own = shape.Area!.Value;
                if (x == Math.Max(own.Left, area.Left) && y == Math.Max(own.Bottom, area.Bottom)
                    && Shape.BoxesMeet(min, max, shape.Min, shape.Max)) found.Add(shape);
            }
        }
    }

    public void Clear() { _squares.Clear(); _wide.Clear(); }
}
