using static Vantor.ContentTool.Shape;

namespace Vantor.ContentTool;

/// <summary>What tanks roll on, seen from the side. The second of the two frames moves it by half a link.</summary>
public static class RunningGear
{
    /// <summary>Length of a link: 4 pixels at the usual size of a tank.</summary>
    const double Link = 4 / 0.65;

    public static void Wheel(this Canvas canvas, double x, double y, double radius, Ramp hub, int frame, double tyre = 1.8)
    {
        canvas.Put(Ball(x, y, radius).AtMost(radius / 2), "rubber", add: 0.2);
        // Flat: a round hub turns into a ball.
        canvas.Put(Ball(x, y, radius - tyre).AtMost(1.6), hub, add: -0.7, edge: Edge.None);
        for (int hole = 0; hole < 5; hole++)
        {
            double angle = hole * Math.Tau / 5 + 0.3 - frame * Math.Tau / 10;
            if (radius > 5) canvas.Shade(Ball(x + Angle.Cos(angle) * radius * 0.52, y + Angle.Sin(angle) * radius * 0.52, 0.9), -1.3);
        }
        canvas.Fill(Ball(x, y, radius * 0.3), hub, step: 0.75 * hub.Count);
    }

    /// <param name="loop">The middle of the belt, from its front upper corner clockwise.</param>
    public static void Track(this Canvas canvas, (double X, double Y)[] loop, double thick, int frame)
    {
        Shape belt = Plate(loop, thick);
        double middle = loop.Average(point => point.Y);
        canvas.Fill(belt, "dusk", 0, Edge.Ink);
        canvas.Fill(belt.Where((x, y) => Depth(x, y) > (IsOnLink(x, y) ? 0 : 1) && Depth(x, y) < 4.6), "ink dusk stone1-3",
            (x, y) => (IsOnLink(x, y) ? 2.2 : 1) + (Depth(x, y) < 2.8 ? 0.9 : 0) + (y < middle ? 0.8 : 0));

        double Depth(double x, double y) => thick - Nearest(loop, x, y).Outside;

        bool IsOnLink(double x, double y)
        {
            double links = Nearest(loop, x, y).Along / Link + frame / 2.0;
            return links - Math.Floor(links) < 0.5;
        }
    }

    /// <summary>How far a point lies outside of the loop, and how far along it.</summary>
    static (double Outside, double Along) Nearest((double X, double Y)[] loop, double x, double y)
    {
        var nearest = (Distance: double.MaxValue, Along: 0.0);
        double length = 0;
        bool isInside = false;
        for (int i = 0; i < loop.Length; i++)
        {
            var (fromX, fromY) = loop[i];
            var (toX, toY) = loop[(i + 1) % loop.Length];
            double dx = toX - fromX, dy = toY - fromY, side = Math.Sqrt(dx * dx + dy * dy);
            if (fromY > y != toY > y && x < dx * (y - fromY) / dy + fromX) isInside = !isInside;
            double share = Math.Clamp(((x - fromX) * dx + (y - fromY) * dy) / (side * side), 0, 1);
            double u = x - fromX - share * dx, v = y - fromY - share * dy, distance = Math.Sqrt(u * u + v * v);
            if (distance < nearest.Distance) nearest = (distance, length + share * side);
            length += side;
        }
        return (isInside ? -nearest.Distance : nearest.Distance, nearest.Along);
    }
}
