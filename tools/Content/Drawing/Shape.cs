namespace Vantor.ContentTool;

/// <summary>
/// A form with a height at each point, which the <see cref="Canvas"/> lights. Files that draw have
/// <c>using static Vantor.ContentTool.Shape;</c>. Angles are degrees, clockwise.
/// </summary>
public sealed class Shape
{
    const double Outside = -1;

    readonly Func<double, double, double> _heightAt;

    Shape(double left, double top, double right, double bottom, Func<double, double, double> heightAt)
    {
        (Left, Top, Right, Bottom) = (left, top, right, bottom);
        _heightAt = heightAt;
    }

    public double Left { get; }
    public double Top { get; }
    public double Right { get; }
    public double Bottom { get; }

    /// <summary>How often the height is smoothed before it is lit.</summary>
    public int Blurs { get; private init; }

    /// <summary>Below 0 outside the shape.</summary>
    public double HeightAt(double x, double y) => x < Left || x > Right || y < Top || y > Bottom ? Outside : _heightAt(x, y);

    public static Shape Ball(double x, double y, double radiusX, double radiusY, double turn = 0)
    {
        double height = Math.Min(radiusX, radiusY);
        var ball = new Shape(-radiusX, -radiusY, radiusX, radiusY, (px, py) =>
        {
            double u = px / radiusX, v = py / radiusY, depth = 1 - u * u - v * v;
            return depth > 0 ? height * Math.Sqrt(depth) : Outside;
        });
        return ball.At(x, y, turn);
    }

    public static Shape Ball(double x, double y, double radius) => Ball(x, y, radius, radius);

    /// <summary>Arms, legs, barrels, pipes, horns: round, from one thickness to another.</summary>
    public static Shape Limb(double x1, double y1, double radius1, double x2, double y2, double radius2)
    {
        double dx = x2 - x1, dy = y2 - y1, length = dx * dx + dy * dy, wide = Math.Max(radius1, radius2);
        return new Shape(Math.Min(x1, x2) - wide, Math.Min(y1, y2) - wide, Math.Max(x1, x2) + wide, Math.Max(y1, y2) + wide, (px, py) =>
        {
            double t = length == 0 ? 0 : Math.Clamp(((px - x1) * dx + (py - y1) * dy) / length, 0, 1);
            double u = px - x1 - t * dx, v = py - y1 - t * dy, radius = radius1 + (radius2 - radius1) * t;
            double depth = radius * radius - u * u - v * v;
            return depth > 0 ? Math.Sqrt(depth) : Outside;
        });
    }

    /// <summary>Metal: flat, with a slope of <paramref name="bevel"/> at the edge. 1 to 2 for small parts, 3 to 5 for hulls.</summary>
    public static Shape Plate((double X, double Y)[] points, double round = 0.3, double bevel = 2) =>
        Polygon(points, round, depth => Math.Min(depth, bevel));

    /// <summary>An upright <see cref="Plate"/>.</summary>
    public static Shape Block(double x, double y, double width, double height, double round = 0.3, double bevel = 2) =>
        Plate([(x, y), (x + width, y), (x + width, y + height), (x, y + height)], round, bevel);

    /// <summary>Flesh, hair, cloth: rounded all over, up to <paramref name="depth"/> from the edge.</summary>
    public static Shape Lump((double X, double Y)[] points, double round = 1, double depth = 8, int blurs = 2)
    {
        var lump = Polygon(points, round, inside =>
        {
            double t = 1 - Math.Min(inside / depth, 1);
            return depth * Math.Sqrt(1 - t * t);
        });
        return lump.Blurred(blurs);
    }

    /// <summary>Any other form in a box, by its height at each place.</summary>
    public static Shape Free(double left, double top, double right, double bottom, Func<double, double, double> heightAt) =>
        new(left, top, right, bottom, heightAt);

    /// <summary>Turned and enlarged round its own origin, then moved there.</summary>
    public Shape At(double x, double y, double turn = 0, double scale = 1)
    {
        double cos = Angle.Cos(turn * Math.PI / 180), sin = Angle.Sin(turn * Math.PI / 180);
        (double X, double Y)[] corners = [.. from cornerX in new[] { Left, Right } from cornerY in new[] { Top, Bottom }
            select (x + scale * (cornerX * cos - cornerY * sin), y + scale * (cornerX * sin + cornerY * cos))];
        return new Shape(corners.Min(c => c.X), corners.Min(c => c.Y), corners.Max(c => c.X), corners.Max(c => c.Y), (px, py) =>
        {
            double u = (px - x) / scale, v = (py - y) / scale;
            return scale * HeightAt(u * cos + v * sin, v * cos - u * sin);
        }) { Blurs = Blurs };
    }

    /// <summary>Only the points that pass the test.</summary>
    public Shape Where(Func<double, double, bool> keep) => With((x, y) => keep(x, y) ? _heightAt(x, y) : Outside);

    /// <summary>Flattened on top: a disc instead of a ball.</summary>
    public Shape AtMost(double height) => With((x, y) => Math.Min(_heightAt(x, y), height));

    /// <summary>One body made of two shapes, without a line between them.</summary>
    public Shape And(Shape other) =>
        new(Math.Min(Left, other.Left), Math.Min(Top, other.Top), Math.Max(Right, other.Right), Math.Max(Bottom, other.Bottom),
            (x, y) => Math.Max(HeightAt(x, y), other.HeightAt(x, y))) { Blurs = Math.Max(Blurs, other.Blurs) };

    Shape Blurred(int times) => new(Left, Top, Right, Bottom, _heightAt) { Blurs = times };

    Shape With(Func<double, double, double> heightAt) => new(Left, Top, Right, Bottom, heightAt) { Blurs = Blurs };

    /// <summary>A polygon grown by <paramref name="round"/>, which rounds its corners.</summary>
    static Shape Polygon((double X, double Y)[] points, double round, Func<double, double> heightAtDepth)
    {
        return new Shape(points.Min(p => p.X) - round, points.Min(p => p.Y) - round,
            points.Max(p => p.X) + round, points.Max(p => p.Y) + round, (x, y) =>
        {
            double depth = round + DepthIn(points, x, y);
            return depth > 0 ? heightAtDepth(depth) : Outside;
        });
    }

    /// <summary>Distance to the nearest edge, negative outside.</summary>
    static double DepthIn((double X, double Y)[] points, double x, double y)
    {
        double nearest = double.MaxValue;
        bool inside = false;
        var (fromX, fromY) = points[^1];
        foreach (var (toX, toY) in points)
        {
            double dx = toX - fromX, dy = toY - fromY, length = dx * dx + dy * dy;
            if (fromY > y != toY > y && x < dx * (y - fromY) / dy + fromX) inside = !inside;
            double t = length == 0 ? 0 : Math.Clamp(((x - fromX) * dx + (y - fromY) * dy) / length, 0, 1);
            double u = x - fromX - t * dx, v = y - fromY - t * dy;
            nearest = Math.Min(nearest, u * u + v * v);
            (fromX, fromY) = (toX, toY);
        }
        return inside ? Math.Sqrt(nearest) : -Math.Sqrt(nearest);
    }
}
