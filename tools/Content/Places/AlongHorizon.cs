namespace Vantor.ContentTool;

/// <summary>What grows or was built where the ground of a <see cref="Scenery"/> ends.</summary>
public static class AlongHorizon
{
    /// <summary>Conifers, in groups.</summary>
    /// <param name="colors">Shaded side, middle, light side.</param>
    public static Scenery Pines(this Scenery scenery, Ramp colors, int high, double gap = 14)
    {
        foreach (var (x, foot, tall) in Row(scenery, 130, high, gap))
            for (int down = 0; down < tall; down++)
            {
                // Each storey of branches begins narrow again.
                int storey = Math.Max(4, tall / 5), half = (int)(0.17 * down + 0.12 * tall * (down % storey) / storey + 0.5);
                if (down > tall - 3) half = 1;
                for (int across = -half; across <= half; across++)
                    scenery.Picture[x + across, foot - tall + down] = down > tall - 3 ? colors[0] : colors[across > half * 0.25 ? 0 : across < -half * 0.35 ? 2 : 1];
            }
        return scenery;
    }

    /// <summary>Trees with round crowns, in groups.</summary>
    /// <param name="colors">Trunk, shaded side, middle, light side.</param>
    public static Scenery Trees(this Scenery scenery, Ramp colors, int high, double gap = 26)
    {
        foreach (var (x, foot, tall) in Row(scenery, 135, high, gap))
        {
            scenery.Picture.Fill(x - 1, foot - tall / 2, 2, tall / 2, colors[0]);
            double wide = tall * 0.42;
            for (int up = tall / 4; up <= tall; up++)
                for (int across = (int)-wide - 2; across <= wide + 2; across++)
                {
                    double v = (up - tall * 0.64) / (tall * 0.37), u = across / wide;
                    double edge = u * u + v * v + 0.5 * (Noise.Hash((x + across) / 3, (foot - up) / 2, scenery.Seed) - 0.5);
                    if (edge < 1) scenery.Picture[x + across, foot - up] = colors[u - v > 0.5 ? 1 : u - v < -0.6 ? 3 : 2];
                }
        }
        return scenery;
    }

    /// <summary>Houses like shells, up to their doors in the water.</summary>
    /// <param name="shells">For each colour a shaded side, a middle and a light side.</param>
    public static Scenery Domes(this Scenery scenery, Ramp shells, int high, double gap)
    {
        foreach (var (x, foot, tall) in Row(scenery, 140, high, gap))
        {
            int half = (int)(tall * 0.72), shell = (int)(scenery.Chance(x, 143) * (shells.Count / 3)) * 3;
            for (int up = 0; up <= tall; up++)
            {
                double reach = half * Math.Sqrt(1 - (double)up * up / (tall * tall + 1));
                for (int across = (int)-reach; across <= reach; across++)
                {
                    double side = across / (reach + 1);
                    bool isRib = Math.Abs(side * 3.5 % 1) < 0.14;
                    scenery.Picture[x + across, foot - up] = up < 3 ? "stone4" : shells[shell + (side > 0.35 || isRib && side > -0.3 ? 0 : side < -0.3 && !isRib ? 2 : 1)];
                }
            }
            foreach (int side in new[] { -1, 1 }) scenery.Picture.Fill(x + side * half / 2 - 1, foot - tall / 2 - 1, 4, 4, "ink").Fill(x + side * half / 2, foot - tall / 2, 2, 2, "rust6");
            scenery.Picture.Fill(x - 2, foot - 7, 5, 8, "ink").Fill(x - half - 3, foot + 1, 2 * half + 7, 1, "stone6");
        }
        return scenery;
    }

    /// <summary>From left to right, the farther ones first where two overlap.</summary>
    static IEnumerable<(int X, int Foot, int Tall)> Row(Scenery scenery, int layer, int high, double gap)
    {
        List<(int X, int Foot, int Tall)> row = [];
        double x = -4;
        for (int i = 0; x < Scenery.Width + 8; i++)
        {
            row.Add(((int)x, scenery.Horizon + 1 + (int)(5 * scenery.Chance(i, layer)), (int)(high * (0.55 + 0.45 * scenery.Chance(i, layer + 1)))));
            // Now and then the row opens.
            x += gap * (0.4 + 0.8 * scenery.Chance(i, layer + 2)) * (scenery.Chance(i, layer + 3) < 0.14 ? 5 : 1);
        }
        return row.OrderBy(one => one.Foot);
    }
}
