namespace Vantor;

/// <summary>Soft spots of chance, from 0 to 1. All sums are whole numbers, so a map looks the same on every computer.</summary>
sealed class GroundNoise
{
    const int One = 1 << 16;

    /// <summary>Soft steps between two lattice points.</summary>
    static readonly int[] Soft = [.. Enumerable.Range(0, 256).Select(t => t * t * (768 - 2 * t) >> 16)];

    readonly int _rightX, _rightY, _downX, _downY, _seed;

    /// <param name="size">Width of a spot in pixels.</param>
    /// <param name="stretch">How much longer than high the spots are; stretched spots lie level.</param>
    public GroundNoise(double size, int seed, double stretch = 1)
    {
        // Each seed turns its lattice by another angle; without that, straight edges show.
        double turn = stretch == 1 ? seed * 2.4 : 0.25;
        _rightX = (int)Math.Round(Math.Cos(turn) * One / (size * stretch));
        _rightY = (int)Math.Round(Math.Sin(turn) * One / (size * stretch));
        _downX = (int)Math.Round(-Math.Sin(turn) * One / size);
        _downY = (int)Math.Round(Math.Cos(turn) * One / size);
        _seed = seed;
    }

    /// <summary>The dice for a whole place: 0 to 1023.</summary>
    public static int Dice(int x, int y, int seed)
    {
        unchecked
        {
            uint n = (uint)x * 374761393 + (uint)y * 668265263 + (uint)seed * 974634777;
            n = (n ^ (n >> 13)) * 1274126177;
            return (int)((n ^ (n >> 16)) >> 22);
        }
    }

    public static float Chance(int x, int y, int seed) => Dice(x, y, seed) / 1024f;

    /// <summary>Adds the spots, times <paramref name="weight"/>, to the pixels of a box.</summary>
    /// <param name="left">Place of the first pixel of <paramref name="target"/> in the map.</param>
    /// <param name="side">Pixels in one row of it.</param>
    public void AddTo(float[] target, int left, int top, int side, GroundBox box, float weight)
    {
        float scale = weight / 1024f;
        for (int y = box.Top; y < box.Bottom; y++)
        {
            int u = (left + box.Left) * _rightX + (top + y) * _rightY, v = (left + box.Left) * _downX + (top + y) * _downY;
            int column = int.MinValue, row = int.MinValue, a = 0, b = 0, c = 0, d = 0;
            for (int x = box.Left, i = y * side + x; x < box.Right; x++, i++, u += _rightX, v += _downX)
            {
                if (u >> 16 != column || v >> 16 != row)
                {
                    (column, row) = (u >> 16, v >> 16);
                    (a, b) = (Dice(column, row, _seed), Dice(column + 1, row, _seed));
                    (c, d) = (Dice(column, row + 1, _seed), Dice(column + 1, row + 1, _seed));
                }
                int right = Soft[(u >> 8) & 255], down = Soft[(v >> 8) & 255];
                int upper = (a << 8) + (b - a) * right, lower = (c << 8) + (d - c) * right;
                target[i] += ((upper << 8) + (lower - upper) * down >> 16) * scale;
            }
        }
    }
}
