namespace Vantor.ContentTool;

/// <summary>x right, y forward, z up. Written as <c>(0, 8, 9.2)</c>.</summary>
public readonly record struct Point(double X, double Y, double Z)
{
    public double Length => Math.Sqrt(Dot(this));

    public double Dot(Point other) => X * other.X + Y * other.Y + Z * other.Z;

    public static implicit operator Point((double X, double Y, double Z) p) => new(p.X, p.Y, p.Z);

    public static Point operator +(Point a, Point b) => new(a.X + b.X, a.Y + b.Y, a.Z + b.Z);

    public static Point operator -(Point a, Point b) => new(a.X - b.X, a.Y - b.Y, a.Z - b.Z);

    public static Point operator *(Point a, double times) => new(a.X * times, a.Y * times, a.Z * times);
}

public enum Axis { X, Y, Z }

/// <summary>A solid thing of a <see cref="Model"/>, known by the distance from any point to its skin.</summary>
public sealed class Solid
{
    readonly Func<Point, double> _distance;

    Solid(Func<Point, double> distance) => _distance = distance;

    /// <summary>Negative inside.</summary>
    public double DistanceTo(Point point) => _distance(point);

    /// <param name="half">Half its size to each side of the middle.</param>
    public static Solid Box(Point middle, Point half, double round = 0.6) => new(point =>
    {
        Point from = point - middle;
        double x = Math.Abs(from.X) - half.X + round, y = Math.Abs(from.Y) - half.Y + round, z = Math.Abs(from.Z) - half.Z + round;
        double outside = new Point(Math.Max(x, 0), Math.Max(y, 0), Math.Max(z, 0)).Length;
        return outside + Math.Min(Math.Max(x, Math.Max(y, z)), 0) - round;
    });

    /// <param name="halfLength">Half its length along the axis.</param>
    public static Solid Cylinder(Point middle, Axis axis, double radius, double halfLength, double round = 0.2) => new(point =>
    {
        Point from = point - middle;
        var (along, u, v) = axis switch
        {
            Axis.X => (from.X, from.Y, from.Z),
            Axis.Y => (from.Y, from.X, from.Z),
            _ => (from.Z, from.X, from.Y),
        };
        double end = Math.Abs(along) - halfLength + round, side = Math.Sqrt(u * u + v * v) - radius + round;
        double outside = new Point(Math.Max(end, 0), Math.Max(side, 0), 0).Length;
        return outside + Math.Min(Math.Max(end, side), 0) - round;
    });

    public static Solid Ball(Point middle, Point half)
    {
        // Too short for a flat ball, never too long: a ray must not jump through.
        double least = Math.Min(half.X, Math.Min(half.Y, half.Z)) * 0.8;
        return new(point =>
        {
            Point from = point - middle;
            return (new Point(from.X / half.X, from.Y / half.Y, from.Z / half.Z).Length - 1) * least;
        });
    }

    /// <summary>Keeps only where x, y and z, each times its share, add up to less than the limit: a sloped plate.</summary>
    public Solid Cut(Point shares, double limit) =>
        new(point => Math.Max(_distance(point), (point.Dot(shares) - limit) / shares.Length));
}
