namespace Vantor.ContentTool;

/// <summary>Walls in place of a sky, and floors laid by hand.</summary>
public static class Interiors
{
    /// <summary>Faces of rock up to a dark roof, with stalactites. Its foot covers the far edge of the ground.</summary>
    /// <param name="tones">Six, from dark to light.</param>
    public static Scenery RockWall(this Scenery scenery, Ramp tones)
    {
        int horizon = scenery.Horizon;
        scenery.Each(0, horizon + 8, (x, y) =>
        {
            double edge = horizon + 6 * Scenery.Lattice(x / 14.0, 0, scenery.Seed);
            if (y >= edge + 2) return Color.None;
            if (y >= edge) return "ink";
            var (faceX, faceY, gap) = Face(x, y);
            double tone = 0.1 + 0.5 * Math.Pow(Math.Clamp(faceY / horizon, 0, 1.2), 1.2) + 0.34 * (Noise.Hash((int)(faceX * 7), (int)(faceY * 7), scenery.Seed) - 0.5)
                - 0.25 * Math.Abs(faceX - Scenery.Width / 2.0) / Scenery.Width;
            return tones.At(tone * 6 - (gap < 1 ? 1 : 0));
        });
        for (int i = 0; i < 26; i++)
        {
            int x = (int)(Scenery.Width * scenery.Chance(i, 120)), length = 10 + (int)(32 * scenery.Chance(i, 121)), half = 3 + (int)(5 * scenery.Chance(i, 122));
            for (int y = 0; y < length; y++)
            {
                double reach = half * (1 - (double)y / length);
                for (int column = (int)-reach; column <= reach; column++)
                    scenery.Picture[x + column, y] = tones[column < -reach * 0.2 ? 2 : column > reach * 0.45 ? 0 : 1];
            }
        }
        return scenery;

        // The nearest of points scattered on a grid, and how much farther the second nearest lies.
        (double X, double Y, double Gap) Face(int x, int y)
        {
            double nearest = 1e9, second = 1e9, faceX = 0, faceY = 0;
            int column = (int)Math.Floor(x / 11.0), row = (int)Math.Floor(y / 16.0);
            for (int j = row - 2; j <= row + 2; j++)
                for (int i = column - 2; i <= column + 2; i++)
                {
                    double px = (i + 0.5 + 0.9 * (Noise.Hash(i, j, scenery.Seed + 1) - 0.5)) * 11, py = (j + 0.5 + 0.9 * (Noise.Hash(i, j, scenery.Seed + 2) - 0.5)) * 16;
                    double dx = x - px, dy = (y - py) * 0.62, far = Math.Sqrt(dx * dx + dy * dy);
                    if (far < nearest) (second, nearest, faceX, faceY) = (nearest, far, px, py);
                    else if (far < second) second = far;
                }
            return (faceX, faceY, second - nearest);
        }
    }

    /// <summary>Props of wood that hold up the roof of a mine, with a lamp on each.</summary>
    /// <param name="colors">Outline, shaded side, wood, light side.</param>
    public static Scenery Beams(this Scenery scenery, Ramp colors, int gap)
    {
        Picture view = scenery.Picture;
        int foot = scenery.Horizon + 9;
        view.Fill(0, 7, Scenery.Width, 11, colors[0]).Fill(0, 8, Scenery.Width, 9, colors[2]).Fill(0, 8, Scenery.Width, 2, colors[3]).Fill(0, 15, Scenery.Width, 2, colors[1]);
        for (int x = gap / 2; x < Scenery.Width; x += gap)
        {
            view.Fill(x, 4, 11, foot - 4, colors[0]).Fill(x + 1, 5, 9, foot - 6, colors[2]).Fill(x + 1, 5, 2, foot - 6, colors[3]).Fill(x + 7, 5, 3, foot - 6, colors[1]);
            view.Fill(x + 2, 24, 7, 9, colors[0]).Fill(x + 3, 25, 5, 7, "rust6").Fill(x + 4, 26, 2, 3, "stone6");
        }
        return scenery;
    }

    /// <summary>Sheets side by side, light on the upper left edge.</summary>
    /// <param name="tones">From dark to light.</param>
    public static Scenery PlateWall(this Scenery scenery, int width, int height, Ramp tones, double light = 0.3)
    {
        int horizon = scenery.Horizon;
        scenery.Each(0, horizon, (x, y) =>
        {
            double tone = light + 0.22 * y / horizon + 0.22 * (Noise.Hash(x / width, y / height, scenery.Seed) - 0.5);
            double edge = x % width == 0 || y % height == 0 ? 1 : x % width == width - 1 || y % height == height - 1 ? -1.3 : 0;
            return tones.At(tone * tones.Count + edge);
        });
        return scenery;
    }

    public static Scenery Rivets(this Scenery scenery, int width, int height, Color head)
    {
        for (int y = 0; y < scenery.Horizon - 4; y += height)
            for (int x = 0; x < Scenery.Width; x += width)
                foreach (var (dx, dy) in new[] { (4, 4), (width - 5, 4), (4, height - 5), (width - 5, height - 5) })
                    if (y + dy < scenery.Horizon - 3) scenery.Picture.Fill(x + dx, y + dy, 1, 1, head).Fill(x + dx, y + dy + 1, 1, 1, "ink");
        return scenery;
    }

    /// <summary>A pipe along the wall, held by clamps.</summary>
    /// <param name="tones">Five, from dark to light.</param>
    public static Scenery Pipe(this Scenery scenery, int middle, int half, Ramp tones)
    {
        Ramp steel = "stone2 stone4";
        for (int y = -half; y <= half; y++)
        {
            double light = 1 - Math.Abs(y + half * 0.35) / (half * 1.2);
            scenery.Picture.Fill(0, middle + y, Scenery.Width, 1, Math.Abs(y) == half ? "ink" : tones.At(light * tones.Count));
        }
        for (int x = middle % 50 + 8; x < Scenery.Width; x += 78)
            scenery.Picture.Fill(x, middle - half - 1, 8, 2 * half + 3, "ink").Fill(x + 1, middle - half, 6, 2 * half + 1, steel[0]).Fill(x + 1, middle - half, 3, 2 * half + 1, steel[1]);
        return scenery;
    }

    /// <summary>Windows with bars.</summary>
    /// <param name="colors">Glass, light corner.</param>
    public static Scenery Windows(this Scenery scenery, int top, int width, int height, int gap, Ramp colors)
    {
        for (int left = gap / 2; left < Scenery.Width; left += gap + width)
            for (int y = -2; y < height + 2; y++)
                for (int x = -2; x < width + 2; x++)
                {
                    bool isFrame = x < 0 || y < 0 || x >= width || y >= height || x % 9 == 8;
                    scenery.Picture[left + x, top + y] = isFrame ? "ink" : x + y < (width + height) / 3 ? colors[1] : colors[0];
                }
        return scenery;
    }

    /// <summary>A strip along the foot of the wall: yellow and black, or just a skirting board.</summary>
    public static Scenery Strip(this Scenery scenery, int height, Ramp colors)
    {
        int top = scenery.Horizon - height;
        scenery.Each(top, scenery.Horizon, (x, y) => y == top || y == scenery.Horizon - 1 ? "ink" : colors[(x + y) % 14 < 7 ? 0 : colors.Count - 1]);
        return scenery;
    }

    /// <summary>Joints of slabs that run towards the middle of the horizon.</summary>
    /// <param name="tones">Those of the ground: joints are a tone darker.</param>
    public static Scenery Slabs(this Scenery scenery, Ramp tones, double width = 16, double depth = 1)
    {
        scenery.Each(scenery.Horizon, Scenery.Height, (x, y) =>
        {
            double down = y - scenery.Horizon + 0.5, u = (x + 0.5 - Scenery.Width / 2.0) / (down + 30), next = (x + 1.5 - Scenery.Width / 2.0) / (down + 30);
            double slabs = 16 / width * 3.2, rows = 700 * depth / (down + 30), rowBelow = 700 * depth / (down + 31);
            bool isJoint = Math.Floor(u * slabs) != Math.Floor(next * slabs) || Math.Floor(rows) != Math.Floor(rowBelow);
            if (!isJoint) return Color.None;
            int tone = Enumerable.Range(0, tones.Count).FirstOrDefault(step => tones[step] == scenery.Picture[x, y]);
            return tones.At(tone - 1);
        });
        return scenery;
    }
}
