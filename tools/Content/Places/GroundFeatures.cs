/*
 * Paints features straight into the picture of a scenery and returns the same scenery, so that
 * calls can be chained and later ones cover earlier ones. Water, pools and cracks decide pixel by
 * pixel from noise, where Color.None means that the ground stays. The others place single things
 * by number, and those that can overlap in depth are sorted from far to near first. Chance and
 * noise take the scenery's seed or a layer number of their own, which keeps the features
 * independent of each other.
 */
namespace Vantor.ContentTool;

/// <summary>What lies or grows on the ground of a <see cref="Scenery"/>, between the horizon and the viewer.</summary>
public static class GroundFeatures
{
    /// <summary>Water from the horizon to a shore.</summary>
    /// <param name="colors">Depth, water, light, foam, wet ground.</param>
    public static Scenery Water(this Scenery scenery, int shore, Ramp colors)
    {
        // The shoreline swings by up to 6.5 rows for noise from 0 to 1, and wet ground reaches 5
        // rows further; 16 rows below the shore hold both.
        scenery.Each(scenery.Horizon, shore + 16, (x, y) =>
        {
            double line = shore + 9 * (Scenery.Lattice(x / 60.0, 0, scenery.Seed + 60) - 0.5) + 4 * (Scenery.Lattice(x / 13.0, 0, scenery.Seed + 61) - 0.5);
            // Rows between this pixel and the shoreline, positive on the water. The tests below go
            // from dry ground outwards, so their order matters.
            double inside = line - y;
            if (inside < -5) return Color.None;
            if (inside < 0) return colors[4];
            // Foam lies at the very edge and in a second thin line, 7 to 11 rows out.
            if (inside < 1.4 || Math.Abs(inside - 7 - 4 * Scenery.Lattice(x / 25.0, 3, scenery.Seed)) < 0.6) return colors[3];
            double near = (double)(y - scenery.Horizon) / (shore - scenery.Horizon);
            // Waves grow towards the viewer: a noise cell measures 8 by 1.2 pixels at the horizon
            // and 30 by 2.8 at the shore.
            double wave = Scenery.Lattice(x / (8 + 22 * near), y / (1.2 + 1.6 * near), scenery.Seed + 62);
            // Deep water thins out towards the shore: at the horizon a wave below 0.36 is enough
            // for it, at the shore it takes one below 0.11.
            return colors[wave > 0.8 ? 2 : wave + near * 0.25 < 0.36 ? 0 : 1];
        });
        return scenery;
    }

    /// <summary>Puddles that lie flat, with a dark far bank and a light near one.</summary>
    /// <param name="colors">Bank, liquid, glints, near rim.</param>
    public static Scenery Pools(this Scenery scenery, Ramp colors, double above = 0.66)
    {
        scenery.Each(scenery.Horizon + 5, Scenery.Height, (x, y) =>
        {
            // A pool in rows 100 to 105 of a column gets its bank in 100 and 101, liquid from 102
            // to 105 and the rim in 106, just outside.
            if (!IsPool(x, y)) return IsPool(x, y - 1) ? colors[3] : Color.None;
            if (!IsPool(x, y - 2)) return colors[0];
            var (u, v) = scenery.FromAbove(x, y);
            // Squeezing u and stretching v draws the glints out into flat streaks.
            return Scenery.Lattice(u * 0.35, v * 2.4, scenery.Seed + 71) > 0.78 ? colors[2] : colors[1];
        });
        return scenery;

        bool IsPool(int x, int y)
        {
            var (u, v) = scenery.FromAbove(x, y);
            // A higher limit leaves fewer and smaller pools.
            return Noise.Cloud(u, v * 1.2, 34, scenery.Seed + 70) > above;
        }
    }

    /// <summary>Cracks that glow, or just gape.</summary>
    /// <param name="colors">Rim, inside, hottest.</param>
    public static Scenery Cracks(this Scenery scenery, Ramp colors, double wide = 0.02)
    {
        scenery.Each(scenery.Horizon + 14, Scenery.Height, (x, y) =>
        {
            var (u, v) = scenery.FromAbove(x, y);
            // The cracks follow the lines where the mixed noise passes 0.5; this is the distance
            // from that value.
            double away = Math.Abs(Noise.Spots(u, v, 26, scenery.Seed + 80) * 0.75 + Noise.Spots(u, v, 9, scenery.Seed + 81) * 0.25 - 0.5);
            double near = (double)(y - scenery.Horizon) / (Scenery.Height - scenery.Horizon);
            // Cracks stay shut in the farthest fifth of the ground and reach full width a little
            // beyond its middle. With an opening of 0.02, the hottest part ends at 0.007, the
            // inside at 0.015 and the rim at 0.026.
            double open = wide * Math.Clamp(near * 3 - 0.6, 0, 1) * (0.3 + 1.4 * Noise.Spots(u, v, 40, scenery.Seed + 82));
            return away < open * 0.35 ? colors[2] : away < open * 0.75 ? colors[1] : away < open * 1.3 ? colors[0] : Color.None;
        });
        return scenery;
    }

    /// <summary>Tufts of grass, larger near the viewer.</summary>
    /// <param name="colors">Shadow, blades, tips.</param>
    public static Scenery Tufts(this Scenery scenery, Ramp colors, int count)
    {
        foreach (int i in Enumerable.Range(0, count).OrderBy(i => scenery.Spot(i, 90).Y))
        {
            // The same number and layer as in the sorting, or the tufts would not stand in the
            // order they are painted in.
            var (x, y, near) = scenery.Spot(i, 90);
            int blades = 2 + (int)(4 * near + 2 * scenery.Chance(i, 93)), high = 2 + (int)(6 * near + 2 * scenery.Chance(i, 94));
            scenery.Picture.Fill(x - blades, y, 2 * blades + 1, 1, colors[0]);
            for (int blade = -blades; blade <= blades; blade += 2)
            {
                // Outer blades are shorter, but each keeps at least one pixel, which is then its
                // tip.
                int tall = Math.Max(1, high - Math.Abs(blade) / 2 - (int)(2 * scenery.Chance(i * 17 + blade, 95)));
                for (int up = 0; up < tall; up++) scenery.Picture[x + blade + blade * up / (2 * high), y - up] = colors[up == tall - 1 ? 2 : 1];
            }
        }
        return scenery;
    }

    /// <summary>Corals that the tide has left standing, larger near the viewer.</summary>
    /// <param name="colors">For each kind a shaded and a light side.</param>
    public static Scenery Corals(this Scenery scenery, Ramp colors, int count)
    {
        foreach (int i in Enumerable.Range(0, count).OrderBy(i => scenery.Spot(i, 150).Y))
        {
            var (x, y, near) = scenery.Spot(i, 150);
            // Colours come in pairs, so the index must be even: with six colours a chance of 0.5
            // gives 2, and the coral uses 2 and 3.
            int kind = (int)(scenery.Chance(i, 153) * (colors.Count / 2)) * 2, wide = 2 + (int)(2 * near), high = 5 + (int)(13 * near);
            scenery.Picture.Fill(x - 2 * wide, y, 5 * wide, 1 + wide / 3, ((Color)"dusk").Faded(0.4));
            foreach (var (side, tall) in new[] { (-1, 0.7), (0, 1.0), (1, 0.55) })
            {
                int left = x + side * (wide + 1), top = y - (int)(high * tall);
                scenery.Picture.Fill(left, top, wide, y - top, colors[kind + 1]).Fill(left + wide - 1, top, 1, y - top, colors[kind]).Fill(left, y - 2, wide, 2, colors[kind]);
            }
        }
        return scenery;
    }

    /// <summary>Poles with wires between them, smaller than the towers behind.</summary>
    public static Scenery Poles(this Scenery scenery, Color wood, Color wire, int high, int gap)
    {
        for (int x = gap / 3; x < Scenery.Width + gap; x += gap)
        {
            int top = scenery.Horizon + 3 - high;
            scenery.Picture.Fill(x, top, 2, high, wood).Fill(x - 4, top + 3, 10, 1, wood).Fill(x - 3, top + 7, 8, 1, wood);
            for (int along = 0; along < gap; along++)
            {
                // A parabola that is zero at both poles and hangs 6 rows deep halfway between
                // them.
                double hang = 4.0 * along * (gap - along) / (gap * gap) * 6;
                scenery.Picture[x + along + 4, top + 3 + (int)hang] = wire;
            }
        }
        return scenery;
    }

    /// <summary>Low houses at the edge of a town, with some light behind the windows.</summary>
    /// <param name="colors">Roof, wall, shaded side, dark window, lit window.</param>
    public static Scenery Houses(this Scenery scenery, Ramp colors, int high)
    {
        int x = -6;
        for (int i = 0; x < Scenery.Width; i++)
        {
            int width = 24 + (int)(26 * scenery.Chance(i, 100)), tall = (int)(high * (0.55 + 0.45 * scenery.Chance(i, 101))), top = scenery.Horizon + 2 - tall;
            Picture view = scenery.Picture;
            view.Fill(x, top, width, tall, colors[1]).Fill(x + width - 5, top, 5, tall, colors[2]).Fill(x - 1, top - 3, width + 2, 4, colors[0]);
            if (scenery.Chance(i, 102) < 0.5) view.Fill(x + 5, top - 9, 3, 7, colors[2]);
            else if (scenery.Chance(i, 103) < 0.5) view.Fill(x + width / 2, top - 10, 9, 8, colors[2]).Fill(x + width / 2, top - 10, 6, 7, colors[1]);
            // Windows keep clear of the ground and of the shaded side; a house of 13 rows or fewer
            // gets none.
            for (int row = top + 5; row < scenery.Horizon - 6; row += 10)
                for (int column = x + 4; column < x + width - 9; column += 8)
                    view.Fill(column, row, 4, 5, colors[scenery.Chance(row * 37 + column, 104) < 0.4 ? 4 : 3]);
            // Squaring makes narrow gaps common and wide ones rare: 0.5 gives 8 columns, 0.9 gives
            // 27.
            x += width + (int)(34 * Math.Pow(scenery.Chance(i, 105), 2));
        }
        return scenery;
    }

    /// <summary>Broken walls and pillars that still stand on the plain.</summary>
    /// <param name="colors">Outline, shaded side, wall, light edge.</param>
    public static Scenery Walls(this Scenery scenery, Ramp colors, int count, int high)
    {
        // The same chance sets the foot below, so this order paints the farther walls first.
        foreach (int i in Enumerable.Range(0, count).OrderBy(i => scenery.Chance(i, 110)))
        {
            int foot = scenery.Horizon + 2 + (int)(20 * scenery.Chance(i, 110)), x = (int)((Scenery.Width + 40) * (i + 0.8 * scenery.Chance(i, 111)) / count) - 30;
            bool isPillar = scenery.Chance(i, 112) < 0.45;
            int width = isPillar ? 8 : 26 + (int)(34 * scenery.Chance(i, 113)), tall = (int)(high * (0.5 + 0.5 * scenery.Chance(i, 114)));
            // The empty margin leaves room for the outline that Inked adds.
            var wall = new Picture(width + 2, tall + 4);
            for (int column = 1; column <= width; column++)
            {
                double broken = isPillar ? 0.12 : 0.7 * Scenery.Lattice(column / 8.0, i * 5, scenery.Seed + 115);
                int top = 2 + (int)(tall * broken + 2 * scenery.Chance(i * 91 + column / 2, 116));
                for (int row = top; row < tall + 2; row++)
                {
                    // Every second course is shifted by half a stone: in row 7 the upright joints
                    // are at columns 5 and 15, in row 13 at 10 and 20.
                    bool isJoint = row % 6 == 0 || (column + row / 6 % 2 * 5) % 10 == 0;
                    bool isHole = !isPillar && column % 20 is > 7 and < 14 && row > tall * 0.45 && row < tall * 0.45 + 9;
                    if (isHole) continue;
                    wall[column, row] = row == top || column == 1 ? colors[3] : column > width - (isPillar ? 3 : 4) || isJoint && scenery.Chance(row * 13 + column, 117) < 0.6 ? colors[1] : colors[2];
                }
            }
            Picture shadow = Picture.Map(width + 10, 3, (_, _) => ((Color)"dusk").Faded(0.4));
            // The last row of stones, tall + 1 in the wall's own picture, lands exactly on the
            // foot.
            scenery.Picture.Draw(shadow, x + 2, foot - 1).Draw(Inked(wall, colors[0]), x, foot - tall - 1);
        }
        return scenery;

        // Only empty pixels beside or above the stones become line, so none is drawn under the
        // foot.
        static Picture Inked(Picture wall, Color line) => Picture.Map(wall.Width, wall.Height, (x, y) =>
            wall[x, y].A == 0 && (wall[x - 1, y].A | wall[x + 1, y].A | wall[x, y + 1].A) != 0 ? line : wall[x, y]);
    }
}
