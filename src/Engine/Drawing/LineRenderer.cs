using System.Numerics;

namespace Vantor.Engine;

/// <summary>A line through points, its width and colour running from start to end. Corners and ends are round.</summary>
public sealed class LineRenderer : Drawn
{
    /// <summary>Steps of a half circle.</summary>
    const int RoundSteps = 8;

    public Vector3[] Points = [];
    /// <summary>The points are places in the world, not on the object.</summary>
    public bool InWorld = true;
    public float StartWidth = 0.1f, EndWidth = 0.1f;
    public Color StartColor = Color.White, EndColor = Color.White;

    public override (Vector3 Min, Vector3 Max) Bounds
    {
        get
        {
            var (min, max) = BoundsOf(Points, InWorld ? Matrix4x4.Identity : Entity.World);
            var reach = new Vector3(MathF.Max(StartWidth, EndWidth) / 2 * WidthScale);
            return (min - reach, max + reach);
        }
    }

    private protected override bool HasLook => Points.Length > 1 && Tint.A > 0;
    float WidthScale => InWorld ? 1 : new Vector2(Entity.World.M11, Entity.World.M12).Length();

    private protected override void Draw(in CameraView view)
    {
        // Points that lie on each other have no direction between them, so they count once.
        Span<Stop> stops = Points.Length <= 64 ? stackalloc Stop[Points.Length] : new Stop[Points.Length];
        int count = 0;
        float length = 0;
        foreach (var point in Points)
        {
            var at = InWorld ? point : Vector3.Transform(point, Entity.World);
            var pixel = view.ToPixel(at.X, at.Y);
            if (count > 0)
            {
                float step = Vector2.Distance(pixel, stops[count - 1].At);
                if (step < 0.01f) continue;
                length += step;
            }
            stops[count++] = new Stop { At = pixel, Along = length };
        }
        if (count < 2) return;
        stops = stops[..count];
        foreach (ref var stop in stops)
        {
            float share = stop.Along / length;
            stop.HalfWidth = (StartWidth + (EndWidth - StartWidth) * share) / 2 * WidthScale * view.Scale;
            stop.Color = (Color.Lerp(StartColor, EndColor, share) * Tint).Packed;
        }

        // Each joint is drawn as its inner corner and a round outer side, so that a clear line never covers itself.
        var first = Across(stops[0], stops[1], stops[0].HalfWidth);
        Round(stops[0], stops[0].At, first, -first, outwards: stops[0].At - stops[1].At);
        var (left, right) = (stops[0].At + first, stops[0].At - first);
        for (int i = 1; i < count; i++)
        {
            var (before, stop) = (stops[i - 1], stops[i]);
            var end = Across(before, stop, stop.HalfWidth);
            if (i == count - 1)
            {
                Piece(before, stop, left, right, stop.At + end, stop.At - end);
                Round(stop, stop.At, end, -end, outwards: stop.At - before.At);
                return;
            }
            var next = Across(stop, stops[i + 1], stop.HalfWidth);
            var inner = InnerCorner(before, stop, stops[i + 1], end, next, out bool onLeft);
            if (onLeft)
            {
                Piece(before, stop, left, right, inner, stop.At - end);
                Round(stop, inner, -end, -next, outwards: -end - next);
                (left, right) = (inner, stop.At - next);
            }
            else
            {
                Piece(before, stop, left, right, stop.At + end, inner);
                Round(stop, inner, end, next, outwards: end + next);
                (left, right) = (stop.At + next, inner);
            }
        }
    }

    struct Stop
    {
        public Vector2 At;
        public float Along, HalfWidth;
        public uint Color;
    }

    /// <summary>From the middle of the line between two points to its left edge.</summary>
    static Vector2 Across(in Stop from, in Stop to, float halfWidth)
    {
        var along = Vector2.Normalize(to.At - from.At);
        return new Vector2(along.Y, -along.X) * halfWidth;
    }

    /// <summary>Where the edges of two pieces meet on the inside of a bend; never farther back than the shorter piece reaches.</summary>
    static Vector2 InnerCorner(in Stop before, in Stop stop, in Stop after, Vector2 end, Vector2 next, out bool onLeft)
    {
        var (coming, going) = (stop.At - before.At, after.At - stop.At);
        onLeft = coming.X * going.Y - coming.Y * going.X < 0;
        var side = end + next;
        if (!onLeft) side = -side;
        float width = side.Length();
        if (width < 1e-3f) return stop.At;   // the line turns back on itself
        float reach = 2 * stop.HalfWidth * stop.HalfWidth / width;
        return stop.At + side / width * MathF.Min(reach, MathF.Min(coming.Length(), going.Length()));
    }

    void Piece(in Stop from, in Stop to, Vector2 left, Vector2 right, Vector2 endLeft, Vector2 endRight)
    {
        var quad = DrawList.Quad(null, Material, OwnValues);
        (quad[0], quad[1], quad[2], quad[3]) = (Corner(left, from.Color), Corner(endLeft, to.Color), Corner(endRight, to.Color), Corner(right, from.Color));
    }

    /// <summary>A fan from one point to the arc between two edges, on the side that <paramref name="outwards"/> shows.</summary>
    void Round(in Stop stop, Vector2 from, Vector2 edge, Vector2 lastEdge, Vector2 outwards)
    {
        float start = MathF.Atan2(edge.Y, edge.X), turn = MathF.Atan2(lastEdge.Y, lastEdge.X) - start;
        if (turn > MathF.PI) turn -= MathF.Tau;
        if (turn < -MathF.PI) turn += MathF.Tau;
        var (sin, cos) = MathF.SinCos(start + turn / 2);
        if (cos * outwards.X + sin * outwards.Y < 0) turn -= MathF.CopySign(MathF.Tau, turn);
        int steps = Math.Max(1, (int)MathF.Ceiling(MathF.Abs(turn) / MathF.PI * RoundSteps));
        var last = stop.At + edge;
        for (int i = 1; i <= steps; i++)
        {
            (sin, cos) = MathF.SinCos(start + turn * i / steps);
            var next = stop.At + new Vector2(cos, sin) * stop.HalfWidth;
            DrawList.Triangle(Corner(from, stop.Color), Corner(last, stop.Color), Corner(next, stop.Color), Material, OwnValues);
            last = next;
        }
    }

    static Vertex Corner(Vector2 at, uint color) => new() { X = at.X, Y = at.Y, Color = color };
}
