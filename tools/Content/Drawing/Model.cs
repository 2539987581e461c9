using System.Collections;

namespace Vantor.ContentTool;

/// <summary>The way a thing on the map faces, as the player sees it.</summary>
public enum Side { Down, Left, Right, Up }

/// <summary>
/// A tank or another thing of the map, described once by its solids and seen from four sides, 45 degrees from above.
/// </summary>
public sealed class Model : IEnumerable
{
    /// <summary>Rays a pixel, each way. The pixel shows what most of them hit.</summary>
    const int Rays = 3;

    const double Away = 80, Near = 0.04;

    readonly record struct Part(Solid Solid, Ramp Ramp, Func<Point, double> Add);

    /// <summary>What one ray or one pixel shows: a part's number, or -1 for nothing.</summary>
    readonly record struct Hit(int Part, double Light, double Depth, Point At)
    {
        public static readonly Hit None = new(-1, 0, double.MaxValue, default);
    }

    readonly List<Part> _parts = [];

    /// <param name="add">Steps lighter or darker than the light alone makes it.</param>
    public void Add(Solid solid, Ramp ramp, double add = 0) => Add(solid, ramp, _ => add);

    /// <param name="add">The same by place: links of a track, stripes.</param>
    public void Add(Solid solid, Ramp ramp, Func<Point, double> add) => _parts.Add(new(solid, ramp, add));

    public IEnumerator GetEnumerator() => _parts.GetEnumerator();

    /// <param name="x">The pixel corner over which the middle of the model's ground stands.</param>
    public Picture View(Side side, int width, int height, double x, double y)
    {
        var camera = new Camera(side);
        var hits = new Hit[width, height];
        for (int row = 0; row < height; row++)
            for (int column = 0; column < width; column++) hits[column, row] = Look(camera, column - x, row - y);
        return Picture.Map(width, height, (column, row) => ColorAt(hits, column, row)).Outlined();
    }

    Hit Look(Camera camera, double left, double top)
    {
        var hits = new List<Hit>();
        for (int i = 0; i < Rays * Rays; i++)
            hits.Add(Cast(camera, left + (i % Rays + 0.5) / Rays, top + (i / Rays + 0.5) / Rays));
        if (hits.Count(hit => hit.Part >= 0) * 2 < hits.Count) return Hit.None;
        var most = hits.Where(hit => hit.Part >= 0).GroupBy(hit => hit.Part).OrderByDescending(group => group.Count()).ThenBy(group => group.Key).First();
        return new Hit(most.Key, most.Average(hit => hit.Light), most.Average(hit => hit.Depth), most.ElementAt(most.Count() / 2).At);
    }

    Hit Cast(Camera camera, double x, double y)
    {
        Point from = camera.Right * x - camera.Up * y + camera.Viewer * Away;
        for (double depth = 0; depth < 2 * Away;)
        {
            Point at = from - camera.Viewer * depth;
            double free = DistanceTo(at);
            if (free < Near) return new Hit(NearestPart(at), LightAt(at, camera), depth, at);
            depth += free * 0.95;
        }
        return Hit.None;
    }

    double LightAt(Point at, Camera camera)
    {
        const double step = 0.12;
        var slope = new Point(
            DistanceTo(at + (step, 0, 0)) - DistanceTo(at - (step, 0, 0)),
            DistanceTo(at + (0, step, 0)) - DistanceTo(at - (0, step, 0)),
            DistanceTo(at + (0, 0, step)) - DistanceTo(at - (0, 0, step)));
        Point normal = slope * (1 / Math.Max(slope.Length, 1e-9));
        double light = 0.40 - 0.20 * normal.Dot(camera.Right) + 0.26 * normal.Dot(camera.Up) + 0.12 * normal.Dot(camera.Viewer);
        // Inner corners are darker: little room in front of the skin.
        const double room = 1.6;
        return light * (0.55 + 0.45 * Math.Clamp(DistanceTo(at + normal * room) / room, 0, 1));
    }

    Color ColorAt(Hit[,] hits, int x, int y)
    {
        Hit here = hits[x, y];
        if (here.Part < 0) return default;
        var (_, ramp, add) = _parts[here.Part];
        double step = here.Light * ramp.Count + add(here.At);
        foreach (var (dx, dy, shade) in new[] { (-1, 0, -1.0), (0, -1, -1.0), (1, 0, -0.6), (0, 1, -0.6) })
        {
            Hit next = At(x + dx, y + dy);
            if (next.Part < 0 || next.Part == here.Part) continue;
            double behind = here.Depth - next.Depth;
            if (behind > 2) return "ink";
            if (behind > 0.9) step += shade;
        }
        Hit above = At(x, y - 1);
        if (above.Part != here.Part && above.Depth > here.Depth + 0.9) step += 0.8;
        return ramp.At(step);

        Hit At(int column, int row) =>
            column < 0 || row < 0 || column >= hits.GetLength(0) || row >= hits.GetLength(1) ? Hit.None : hits[column, row];
    }

    double DistanceTo(Point point)
    {
        double nearest = double.MaxValue;
        foreach (Part part in _parts) nearest = Math.Min(nearest, part.Solid.DistanceTo(point));
        return nearest;
    }

    int NearestPart(Point point) => Enumerable.Range(0, _parts.Count).MinBy(i => _parts[i].Solid.DistanceTo(point));

    /// <summary>The screen's directions in the model's space.</summary>
    readonly struct Camera
    {
        static readonly double Half = Math.Sqrt(0.5);

        public Camera(Side side)
        {
            Point ground;
            (Right, ground) = side switch
            {
                Side.Down => (new Point(-1, 0, 0), new Point(0, 1, 0)),
                Side.Left => (new Point(0, -1, 0), new Point(-1, 0, 0)),
                Side.Right => (new Point(0, 1, 0), new Point(1, 0, 0)),
                _ => (new Point(1, 0, 0), new Point(0, -1, 0)),
            };
            Up = (new Point(0, 0, 1) - ground) * Half;
            Viewer = (new Point(0, 0, 1) + ground) * Half;
        }

        public Point Right { get; }
        public Point Up { get; }

        /// <summary>From the model to the eye.</summary>
        public Point Viewer { get; }
    }
}
