using System.Numerics;

namespace Vantor.Engine;

/// <summary>Answers about closed outlines in the plane, given by their corners in order.</summary>
static class Outline
{
    /// <summary>
    /// Shapes must reach this far into each other to overlap. Neighbours on the grid share their edge,
    /// and a walk of many small steps ends a rounding error beside its cell.
    /// </summary>
    public const float Slack = 1e-3f;

    /// <summary>Left and lower edges belong to the outline, right and upper ones to the neighbour.</summary>
    public static bool Contains(ReadOnlySpan<Vector2> corners, Vector2 point)
    {
        if (corners.Length < 3) return false;
        bool inside = false;
        Vector2 from = corners[^1];
        foreach (Vector2 to in corners)
        {
            if (from.Y > point.Y != to.Y > point.Y
                && point.X < (from.X - to.X) * (point.Y - to.Y) / (from.Y - to.Y) + to.X)
                inside = !inside;
            from = to;
        }
        return inside;
    }

    /// <summary>Corners of a circle around the origin. So many stay within half a hundredth of the true radius.</summary>
    public const int RoundCorners = 32;
    static readonly Vector2[] Round =
        [.. Enumerable.Range(0, RoundCorners).Select(i => i * MathF.Tau / RoundCorners).Select(a => new Vector2(MathF.Cos(a), MathF.Sin(a)))];

    public static void Circle(Vector2 middle, float radius, Span<Vector2> corners)
    {
        for (int i = 0; i < RoundCorners; i++) corners[i] = middle + Round[i] * radius;
    }

    public static void Box(Vector2 min, Vector2 max, Span<Vector2> corners)
    {
        corners[0] = min;
        corners[1] = new(max.X, min.Y);
        corners[2] = max;
        corners[3] = new(min.X, max.Y);
    }

    /// <summary>Whether the two reach into each other by more than the slack.</summary>
    public static bool Meet(ReadOnlySpan<Vector2> one, ReadOnlySpan<Vector2> other)
    {
        if (one.Length < 3 || other.Length < 3) return false;
        Span<Vector2> smaller = other.Length <= 64 ? stackalloc Vector2[other.Length] : new Vector2[other.Length];
        DrawIn(other, smaller);

        foreach (Vector2 corner in smaller) if (Contains(one, corner)) return true;
        foreach (Vector2 corner in one) if (Contains(smaller, corner)) return true;
        Vector2 from = one[^1];
        foreach (Vector2 to in one)
        {
            Vector2 otherFrom = smaller[^1];
            foreach (Vector2 otherTo in smaller)
            {
                if (Cross(from, to, otherFrom, otherTo)) return true;
                otherFrom = otherTo;
            }
            from = to;
        }
        return false;
    }

    /// <summary>Moves every corner towards the middle by the slack, so that edges that only touch no longer do.</summary>
    static void DrawIn(ReadOnlySpan<Vector2> corners, Span<Vector2> smaller)
    {
        Vector2 middle = Vector2.Zero;
        foreach (Vector2 corner in corners) middle += corner / corners.Length;
        for (int i = 0; i < corners.Length; i++)
            smaller[i] = corners[i] + Vector2.Clamp(middle - corners[i], new Vector2(-Slack), new Vector2(Slack));
    }

    static bool Cross(Vector2 a, Vector2 b, Vector2 c, Vector2 d) =>
        Side(a, b, c) * Side(a, b, d) < 0 && Side(c, d, a) * Side(c, d, b) < 0;

    /// <summary>Above 0 when the point lies left of the way from one end to the other.</summary>
    static float Side(Vector2 from, Vector2 to, Vector2 point) =>
        (to.X - from.X) * (point.Y - from.Y) - (to.Y - from.Y) * (point.X - from.X);
}
