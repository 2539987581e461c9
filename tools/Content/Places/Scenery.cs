namespace Vantor.ContentTool;

/// <summary>A wide view of the wasteland, painted from the sky down to the viewer's feet.</summary>
/// <param name="horizon">Row on which the ground begins.</param>
/// <param name="seed">Another number is another place of the same kind.</param>
public sealed class Scenery(int horizon, int seed)
{
    public const int Width = 668, Height = 360;

    const double Middle = Width / 2.0;

    /// <summary>Steps of a four by four dot pattern, which mixes neighbouring bands of the sky.</summary>
    static readonly int[] Dots = [0, 8, 2, 10, 12, 4, 14, 6, 3, 11, 1, 9, 15, 7, 13, 5];

    public Picture Picture { get; } = new(Width, Height);

    public int Horizon => horizon;

    public int Seed => seed;

    /// <summary>Bands from the top down to the horizon.</summary>
    public Scenery Sky(Ramp bands)
    {
        Each(0, horizon, (x, y) => bands.At((double)y / horizon * bands.Count + (Dots[y % 4 * 4 + x % 4] / 16.0 - 0.5)));
        return this;
    }

    /// <summary>A disc with stripes of light round it.</summary>
    /// <param name="colors">Stripes, disc.</param>
    public Scenery Sun(double x, double y, double radius, Ramp colors)
    {
        Each(0, horizon, (column, row) =>
        {
            double dx = column + 0.5 - x, dy = row + 0.5 - y, far = Math.Sqrt(dx * dx + dy * dy);
            return far < radius ? colors[1] : far < radius * 1.4 && row % 2 == 0 ? colors[0] : Color.None;
        });
        return this;
    }

    /// <summary>Long and flat, with a light upper edge.</summary>
    /// <param name="colors">Body, edge.</param>
    public Scenery Clouds(Ramp colors, double above = 0.64)
    {
        Each(0, (int)(horizon * 0.85), (x, y) => !IsCloud(x, y) ? Color.None : IsCloud(x, y - 1) ? colors[0] : colors[1]);
        return this;

        // A lattice that lies level: turned ones make slanting clouds.
        bool IsCloud(int x, int y) => y >= 0 && (4 * Level(x, y, 60, 1) + 2 * Level(x, y, 30, 2) + Level(x, y, 15, 3)) / 7 > above;
        double Level(double x, double y, double cell, int layer) => Lattice(x / cell, y * 4.5 / cell, seed * 7 + layer);
    }

    /// <summary>Flat-topped hills along the horizon.</summary>
    /// <param name="steps">Terraces. With 0, round hills.</param>
    public Scenery Hills(Color color, double height, double cell, int steps, int layer)
    {
        for (int x = 0; x < Width; x++)
        {
            double rise = Lattice(x / cell, layer * 7.3, seed + layer);
            if (steps > 0) rise = Math.Floor(rise * steps) / steps * 0.75 + rise * 0.25;
            int top = (int)(horizon - rise * height);
            Picture.Fill(x, top, 1, Math.Max(0, horizon - top), color);
        }
        return this;
    }

    /// <summary>What is left of a town: broken towers with holes for windows.</summary>
    public Scenery Towers(Color color, Color window, double height, double gap = 16)
    {
        int x = 0;
        for (int i = 0; x < Width; i++)
        {
            int width = 7 + (int)(10 * Chance(i, 0)), tall = (int)((0.18 + 0.82 * Chance(i, 1)) * height * (Chance(i, 2) < 0.7 ? 1 : 0.4));
            bool leans = tall > height * 0.6 && width > 11;
            for (int column = 0; column < width; column++)
            {
                int bite = Chance(i * 31 + column, 3) < 0.35 ? (int)(5 * Chance(i * 31 + column, 4)) : 0, top = horizon - 4 - tall + bite + (leans ? column / 2 : 0);
                Picture.Fill(x + column, top, 1, Math.Max(1, horizon - top), color);
            }
            for (int row = horizon - tall + 2; row < horizon - 5; row += 4)
                for (int column = 2; column < width - 2; column += 3)
                    if (Chance(row * 57 + column, 5 + i) < 0.3) Picture.Fill(x + column, row, 1, 2, window);
            x += width + (int)(gap * Chance(i, 6));
        }
        return this;
    }

    /// <summary>Patches that lie flat far away and spread towards the viewer.</summary>
    /// <param name="tones">Five, from dark to light.</param>
    public Scenery Ground(Ramp tones)
    {
        Each(horizon, Height, (x, y) =>
        {
            double near = (y - horizon + 0.5) / (Height - horizon);
            var (u, v) = FromAbove(x, y);
            double spots = Noise.Cloud(u, v, 31, seed + 20);
            double tone = 0.60 - 0.16 * near + (y < horizon + 5 ? 0.16 : 0) + (spots - 0.5) * (0.62 - 0.2 * near) * Math.Min(1, 0.35 + near * 6);
            return tones.At(tone * tones.Count);
        });
        return this;
    }

    /// <summary>Short dashes in the next darker tone, longer near the viewer.</summary>
    public Scenery Dashes(Ramp tones, int count = 900)
    {
        for (int i = 0; i < count; i++)
        {
            var (x, y, near) = Spot(i, 30);
            int length = 2 + (int)(9 * near * Chance(i, 33));
            Color under = Picture[x, y];
            int tone = Enumerable.Range(0, tones.Count).FirstOrDefault(step => tones[step] == under);
            if (tone > 0) Picture.Fill(x, y, length, 1, tones[tone - 1]);
        }
        return this;
    }

    /// <param name="tones">Shadow, side, light side.</param>
    public Scenery Stones(Ramp tones, int count = 110, double size = 1)
    {
        foreach (int i in Enumerable.Range(0, count).OrderBy(i => Spot(i, 40).Y))
        {
            var (x, y, near) = Spot(i, 40);
            double high = (1 + 3.4 * near * Chance(i, 43)) * size, wide = high * 1.5;
            for (int row = (int)(-high - 1); row <= high + 2; row++)
                for (int column = (int)(-wide - 2); column <= wide + 3; column++)
                {
                    double round = column * column / (wide * wide) + row * row / (high * high);
                    if (round < 1) Picture[x + column, y + row] = row < -high * 0.1 && column < high * 0.5 ? tones[2] : tones[1];
                    else if (row >= high - 0.5 && row <= high + 0.7 && column > -wide && column < wide + 1.5) Picture[x + column, y + row] = tones[0];
                }
        }
        return this;
    }

    /// <summary>A place on the ground, more of them far away.</summary>
    public (int X, int Y, double Near) Spot(int index, int layer)
    {
        double near = Math.Pow(Math.Round(Chance(index, layer), 6), 1.5);
        return (4 + (int)((Width - 14) * Chance(index, layer + 1)), horizon + 3 + (int)((Height - horizon - 8) * near), near);
    }

    public double Chance(int index, int layer) => Noise.Hash(index, layer, seed);

    /// <summary>Sets each pixel of some rows that gets a colour.</summary>
    public void Each(int top, int bottom, Func<int, int, Color> colorAt)
    {
        for (int y = top; y < bottom; y++)
            for (int x = 0; x < Width; x++)
                if (colorAt(x, y) is { A: > 0 } color) Picture[x, y] = color;
    }

    /// <summary>Where a pixel of the ground lies, seen from above: to the right of the middle, and away from the viewer.</summary>
    public (double X, double Z) FromAbove(int x, int y)
    {
        double down = 144.0 * (y - horizon + 0.5) / (Height - horizon) + 9;
        return ((x + 0.5 - Middle) * 60 / down, 15000 / down);
    }

    /// <summary>Soft spots on a lattice that is not turned.</summary>
    public static double Lattice(double x, double y, int seed)
    {
        int left = (int)Math.Floor(x), top = (int)Math.Floor(y);
        double right = Soft(x - left), down = Soft(y - top);
        double upper = Noise.Hash(left, top, seed) * (1 - right) + Noise.Hash(left + 1, top, seed) * right;
        double lower = Noise.Hash(left, top + 1, seed) * (1 - right) + Noise.Hash(left + 1, top + 1, seed) * right;
        return upper * (1 - down) + lower * down;

        static double Soft(double t) => t * t * (3 - 2 * t);
    }
}
