namespace Vantor.ContentTool.Sound;

/// <summary>
/// Sine and powers from plain arithmetic only. The versions of <see cref="Math"/> differ in the last digit
/// between computers, and a sound must come out as the same file everywhere.
/// </summary>
internal static class Exact
{
    /// <summary>Sine of an angle given in full turns.</summary>
    public static double Sine(double turns)
    {
        double x = turns - Math.Floor(turns + .25);             // -0.25 to 0.75
        if (x > .25) x = .5 - x;                                // the falling half mirrors the rising one
        double a = x * 6.283185307179586, s = a * a;
        return a * (1 - s / 6 * (1 - s / 20 * (1 - s / 42 * (1 - s / 72 * (1 - s / 110 * (1 - s / 156))))));
    }

    public static double Power(double x, double exponent) => x <= 0 ? 0 : PowerOf2(exponent * Log2(x));

    public static double PowerOf2(double x)
    {
        double whole = Math.Floor(x), a = (x - whole) * .6931471805599453, sum = 1;
        for (int i = 12; i > 0; i--) sum = 1 + a / i * sum;
        return Math.ScaleB(sum, (int)whole);
    }

    public static double Log2(double x)
    {
        int whole = Math.ILogB(x);
        double m = Math.ScaleB(x, -whole), a = (m - 1) / (m + 1), s = a * a, sum = 0;
        for (int i = 17; i > 0; i -= 2) sum = sum * s + 1.0 / i;
        return whole + 2 * a * sum * 1.4426950408889634;
    }

    /// <summary>A random value from -1 to 1 that is always the same for the same two numbers.</summary>
    public static double Random(int seed, int index)
    {
        uint x = (uint)index * 0x9E3779B1u ^ (uint)seed * 0x85EBCA77u;
        x = (x ^ x >> 15) * 0x2C1B3C6Du;
        x = (x ^ x >> 12) * 0x297A2D39u;
        return (x ^ x >> 15) / 2147483647.5 - 1;
    }
}
