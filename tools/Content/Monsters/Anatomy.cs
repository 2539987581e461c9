using static Vantor.ContentTool.Shape;

namespace Vantor.ContentTool;

/// <summary>Pieces that many bodies share.</summary>
public static class Anatomy
{
    /// <summary>Uneven skin or fur, for <see cref="Canvas.Put"/>.</summary>
    public static Func<double, double, double> Rough(int seed, double strength = 1, double cell = 3) =>
        (x, y) => (Noise.Spots(x, y, cell, seed) - 0.5) * strength;

    /// <summary>Dark lines across a body, <paramref name="gap"/> apart.</summary>
    public static Func<double, double, double> Ringed(double gap, double slant = 0, double dark = -1) =>
        (x, y) => Math.Floor(x + y * slant + 1000) % gap < 1 ? dark : 0;

    /// <summary>A body of flesh: less light than metal, or it looks like plastic.</summary>
    public static void Flesh(this Canvas canvas, Shape shape, Ramp skin, double add = 0, Edge edge = Edge.Ink, Func<double, double, double>? texture = null) =>
        canvas.Put(shape, skin, add, 0.85, edge, texture: texture);

    /// <summary>Arms, legs and tails, from joint to joint.</summary>
    public static void Limbs(this Canvas canvas, Ramp skin, double add, params (double X, double Y, double Radius)[] joints) =>
        canvas.Limbs(skin, add, Edge.Soft, joints);

    /// <param name="edge">Between the parts of the limb: ink for shells and machines.</param>
    public static void Limbs(this Canvas canvas, Ramp skin, double add, Edge edge, params (double X, double Y, double Radius)[] joints)
    {
        for (int i = 1; i < joints.Length; i++)
        {
            var (from, to) = (joints[i - 1], joints[i]);
            canvas.Flesh(Limb(from.X, from.Y, from.Radius, to.X, to.Y, to.Radius), skin, add, i == 1 ? Edge.Ink : edge);
        }
    }

    /// <param name="pupil">Its radius, for eyes that look at somebody.</param>
    public static void Eye(this Canvas canvas, double x, double y, double radius, string colors = "rust3 rust5-6 stone6", double pupil = 0)
    {
        canvas.Put(Ball(x, y, radius), colors, add: 0.5);
        if (pupil > 0) canvas.Fill(Ball(x + radius * 0.3, y + radius * 0.1, pupil), "ink");
    }

    /// <summary>A row of teeth, pointing down when it runs to the right.</summary>
    public static void Teeth(this Canvas canvas, double x1, double y1, double x2, double y2, int count, double length)
    {
        double dx = (x2 - x1) / count, dy = (y2 - y1) / count, side = Math.Sqrt(dx * dx + dy * dy);
        for (int i = 0; i < count; i++)
        {
            double x = x1 + dx * i, y = y1 + dy * i;
            canvas.Put(Plate([(x, y), (x + dx, y + dy), (x + dx / 2 - dy / side * length, y + dy / 2 + dx / side * length)], 0.2, 1.2), "bone", add: 0.6, edge: Edge.Soft);
        }
    }

    /// <summary>A thorn, horn or claw that stands on (x, y).</summary>
    public static void Spike(this Canvas canvas, double x, double y, double width, double tipX, double tipY, string ramp = "bone", double add = 0)
    {
        double dx = tipX - x, dy = tipY - y, length = Math.Sqrt(dx * dx + dy * dy), u = -dy / length * width / 2, v = dx / length * width / 2;
        canvas.Put(Plate([(x + u, y + v), (tipX, tipY), (x - u, y - v)], 0.3, 1.6), ramp, add);
    }

    /// <summary>A claw of crabs and scorpions, open to the right.</summary>
    public static void Pincer(this Canvas canvas, double x, double y, double size, double turn, Ramp skin, double add = 0)
    {
        canvas.Flesh(At(Lump([(2, 1), (9, 3), (16, 3), (23, 3), (17, 8), (8, 8), (1, 5)], 1, 4, 1)), skin, add - 0.3);
        canvas.Flesh(At(Lump([(2, -4), (10, -9), (20, -7), (26, 0), (18, -3), (10, -2), (4, 1)], 1.2, 5, 1)), skin, add);
        foreach (double tooth in new[] { 9, 13, 17 })
            canvas.Put(At(Plate([(tooth, -2.6), (tooth + 3.4, -2.6), (tooth + 1.7, 0.2)], 0.2, 1)), "bone", add: 0.6, edge: Edge.Soft);
        canvas.Flesh(At(Ball(0, 0, 7, 6.4)), skin, add);

        Shape At(Shape shape) => shape.At(x, y, turn, size);
    }

    /// <summary>Ground thrown up by what comes out of it: high in the middle, thin at the ends.</summary>
    public static void Sand(this Canvas canvas, double left, double right, double y, double size = 4, string ramp = "sand2-7")
    {
        int count = Math.Max(3, (int)((right - left) / size / 1.1));
        for (int i = 0; i <= count; i++)
        {
            double share = (double)i / count, grown = size * (0.5 + 0.5 * Angle.Sin(share * Math.PI) + 0.5 * Noise.Hash(i, count, 5));
            canvas.Put(Ball(left + (right - left) * share, y - grown * 0.3, grown * 1.3, grown * 0.8).Where((_, at) => at < y + (i % 3 == 1 ? 1 : 0)),
                ramp, add: -0.4, gain: 0.75, edge: Edge.Soft, texture: Rough(i));
        }
    }
}
