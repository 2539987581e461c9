namespace Vantor.ContentTool;

/// <summary>Chance that is the same on every computer and in every run. All values run from 0 to 1.</summary>
public static class Noise
{
    /// <summary>A value for a whole place: the dice of everything that is scattered.</summary>
    public static double Hash(int x, int y, int seed)
    {
        unchecked
        {
            uint n = (uint)x * 374761393 + (uint)y * 668265263 + (uint)seed * 974634777;
            n = (n ^ (n >> 13)) * 1274126177;
            return (n ^ (n >> 16)) / 4294967296.0;
        }
    }

    /// <summary>Soft spots about <paramref name="cell"/> pixels wide.</summary>
    public static double Spots(double x, double y, double cell, int seed)
    {
        // Each seed turns its lattice by another angle; without that, straight edges show.
        double turn = seed * 2.4, cos = Angle.Cos(turn), sin = Angle.Sin(turn);
        double u = (x * cos + y * sin) / cell, v = (y * cos - x * sin) / cell;
        int left = (int)Math.Floor(u), top = (int)Math.Floor(v);
        double right = Smooth(u - left), down = Smooth(v - top);
        double upper = Mix(Hash(left, top, seed), Hash(left + 1, top, seed), right);
        double lower = Mix(Hash(left, top + 1, seed), Hash(left + 1, top + 1, seed), right);
        return Mix(upper, lower, down);
    }

    /// <summary>Spots with smaller spots in them, for large areas.</summary>
    public static double Cloud(double x, double y, double cell, int seed) =>
        (4 * Spots(x, y, cell, seed) + 2 * Spots(x, y, cell / 2, seed + 11) + Spots(x, y, cell / 4, seed + 23)) / 7;

    static double Smooth(double t) => t * t * (3 - 2 * t);

    static double Mix(double a, double b, double share) => a + (b - a) * share;
}

/// <summary>
/// Use these instead of <see cref="Math"/>: its last digits differ from system to system, and with them a pixel on an edge.
/// </summary>
public static class Angle
{
    public static double Sin(double radians) => Math.Round(Math.Sin(radians), 9);

    public static double Cos(double radians) => Math.Round(Math.Cos(radians), 9);

    /// <summary>Direction of a point seen from the origin, from -pi to pi.</summary>
    public static double Of(double x, double y) => Math.Round(Math.Atan2(y, x), 9);
}
