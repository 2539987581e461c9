/*
 * Paints natural ground, and the yards, fields, slabs and roads laid on it. Each public method
 * fits the signature that Terrain keeps for its kind. It takes noise from the area, may set an
 * uneven edge, chooses a base tone for each pixel in Fill and then scatters marks over it. Most
 * thresholds split noise into patches of neighbouring tones. Pavement and Road also read
 * area.Colors before they write it, so they depend on the layers painted earlier. Gaps serves
 * Clay, and Fray serves Grass and Marsh.
 */
using System.Numerics;
using static Vantor.GroundColors;
using static Vantor.GroundMarks;

namespace Vantor;

/// <summary>The land under the sky. Two or three neighbouring tones each, so that people and tanks stand out.</summary>
static class OpenGround
{
    public static void Sand(GroundArea area, GroundLayer layer)
    {
        float[] drifts = area.Drifts;
        layer.Fill((i, _, _) => drifts[i] > 0.625f ? Sand6 : drifts[i] < 0.355f ? Sand4 : Sand5);
        // The marks take the tone next to the one they lie on, which softens the borders between
        // patches. The tone after on: has to be one that Fill uses.
        area.Scatter(layer, 7, 9, 0.5f, Ripples, Sand5, on: Sand6);
        area.Scatter(layer, 8, 9, 0.5f, Ripples, Sand4, on: Sand5);
        area.Scatter(layer, 18, 13, 0.4f, Dashes, Sand6, on: Sand5);
        area.Scatter(layer, 9, 9, 0.5f, Ripples, Sand3, on: Sand4);
        area.Scatter(layer, 10, 22, 0.3f, Pebbles, Stone4, Stone5, Stone2);
        area.Scatter(layer, 12, 34, 0.4f, Scrub, Olive3, Olive4, Sand3);
    }

    /// <summary>Deep sand: long ridges that the wind has drawn, bent by the land.</summary>
    public static void Dunes(GroundArea area, GroundLayer layer)
    {
        const int ridge = 17;
        float[] bend = area.Spots((52, 21, 46), (17, 22, 8)), worn = area.Spots((19, 23, 1));
        layer.Fill((i, x, y) =>
        {
            // Five pixels to the right count as one down, so the ridges slant, and bend makes them
            // wind.
            float at = y + x / 5f + bend[i];
            // The remainder by Floor stays from 0 up to 17 for negative places too; % would give
            // negative ones there.
            at -= (float)Math.Floor(at / ridge) * ridge;
            // A sharp light edge, a long slope behind it, and the dark side before the next one.
            float strong = Math.Clamp(worn[i] * 1.5f, 0.25f, 1);
            if (at < 1) return worn[i] > 0.3f ? Sand7 : Sand6;
            if (at < 7 * strong) return Sand6;
            if (at > ridge - 1.5f) return worn[i] > 0.3f ? Sand3 : Sand4;
            // With worn at 0.6, strong is 0.9: Sand6 reaches to 6.3, Sand5 to 11.6, Sand4 to 15.5,
            // and the dark side fills the rest. Where worn is low, strong stops at 0.25 and the
            // ridge is nearly flat.
            return at > ridge - 6 * strong ? Sand4 : Sand5;
        });
    }

    /// <summary>Trodden earth of yards and streets.</summary>
    public static void Earth(GroundArea area, GroundLayer layer)
    {
        layer.Edge(0.44f, area.Grain);
        float[] spots = area.Cloud(20, 90, 1.7);
        layer.Fill((i, _, _) => spots[i] > 0.66f ? Sand3 : spots[i] < 0.34f ? Sand5 : Sand4);
        area.Scatter(layer, 91, 8, 0.45f, Ripples, Sand3, on: Sand4);
        area.Scatter(layer, 93, 9, 0.3f, Dashes, Sand4, on: Sand5);
        area.Scatter(layer, 92, 16, 0.35f, Pebbles, Sand5, Sand6, Sand2);
    }

    /// <summary>Dried-up lakes. The cracks are the borders between points scattered in squares.</summary>
    public static void Clay(GroundArea area, GroundLayer layer)
    {
        float[] drifts = area.Drifts, grain = area.Grain, gaps = Gaps(area, area.Spots((4, 3, 3)));
        layer.Edge(0.40f, grain);
        layer.Fill((i, _, _) =>
        {
            uint plain = drifts[i] > 0.5f ? Sand5 : Sand4;
            // Keeps cracks away from the rim of the lake; grain moves that limit between 0.56 and
            // 0.66, so it does not show as a line.
            if (layer.Depth[i] < 0.56f + 0.1f * grain[i]) return plain;
            // A pixel whose upper left neighbour is a crack catches the light. This reads one row
            // and one pixel back, so it cannot serve the first row of the area.
            return gaps[i] < 1 ? Sand3 : gaps[i - GroundArea.Side - 1] < 1 && grain[i] > 0.35f ? Sand6 : plain;
        });
    }

    /// <summary>How much farther the second nearest of the scattered points is than the nearest.</summary>
    static float[] Gaps(GroundArea area, float[] bend)
    {
        // The spare squares hold the neighbours of pixels at the border. They allow bend to push a
        // pixel right by up to one square, but not left: a negative bend could leave the squares
        // laid out here.
        const int square = 9, squares = GroundArea.Side / square + 5;
        int firstColumn = (int)Math.Floor(area.Left / (double)square) - 1, firstRow = (int)Math.Floor(area.Top / (double)square) - 1;
        var points = new Vector2[squares * squares];
        for (int i = 0; i < points.Length; i++)
        {
            int column = firstColumn + i % squares, row = firstRow + i / squares;
            // Each point keeps 15 % away from the sides of its square, so no two come close
            // together. A chance of 0.5 in column 2 gives 2.5 * 9 = 22.5. The dice take the map's
            // squares, not the block's, so cracks run on from block to block.
            points[i] = new((column + 0.15f + 0.7f * GroundNoise.Chance(column, row, 40)) * square, (row + 0.15f + 0.7f * GroundNoise.Chance(column, row, 41)) * square);
        }
        float[] gaps = area.Take<float>();
        for (int i = 0; i < GroundArea.Pixels; i++)
        {
            float x = area.Left + i % GroundArea.Side + bend[i], y = area.Top + i / GroundArea.Side;
            // Index of the upper left one of the nine squares round the pixel; k then walks
            // through them, three to a row.
            int near = ((int)Math.Floor(y / square) - firstRow - 1) * squares + (int)Math.Floor(x / square) - firstColumn - 1;
            float nearest = float.MaxValue, second = float.MaxValue;
            for (int k = 0; k < 9; k++)
            {
                var point = points[near + k / 3 * squares + k % 3];
                float right = point.X - x, down = (point.Y - y) * 1.25f, far = right * right + down * down;
                // The old nearest moves down to second before it is lost. Both start at the
                // largest float, so the first two points always replace them.
                if (far < nearest) (nearest, second) = (far, nearest);
                else if (far < second) second = far;
            }
            // Roots first, then the difference, so that the gap is in pixels: squares of 9 and 16
            // give 4 - 3 = 1, just too wide for a crack. On the border between two points it is 0.
            gaps[i] = MathF.Sqrt(second) - MathF.Sqrt(nearest);
        }
        return gaps;
    }

    public static void Grass(GroundArea area, GroundLayer layer)
    {
        float[] spots = area.Cloud(24, 30, 1.6);
        layer.Fill((i, _, _) => spots[i] < 0.37f ? Olive4 : Olive5);
        area.Scatter(layer, 31, 6, 0.5f, Tufts, Olive4, Olive6, on: Olive5);
        area.Scatter(layer, 32, 6, 0.5f, Tufts, Olive3, Olive5, on: Olive4);
        Fray(area, layer, 33, Olive4, Olive5);
    }

    /// <summary>Wet, soft, but it carries: moss, black mud and pools that one can wade.</summary>
    public static void Marsh(GroundArea area, GroundLayer layer)
    {
        float[] spots = area.Cloud(22, 34, 1.5), grain = area.Grain;
        layer.Edge(0.42f, grain);
        layer.Fill((i, _, _) =>
        {
            // Pools lie where spots are highest, with a thin light rim: 0.64 is Teal4, 0.70 is
            // Teal3. Lower values give the mud round the pool, then moss.
            if (spots[i] > 0.635f) return spots[i] < 0.65f ? Teal4 : Teal3;
            if (spots[i] > 0.60f) return Olive2;
            return spots[i] < 0.42f ? Olive4 : Olive3;
        });
        area.Scatter(layer, 35, 8, 0.4f, Waves, Teal3, Teal4, on: Teal3);
        area.Scatter(layer, 36, 7, 0.45f, Tufts, Olive3, Olive5, on: Olive4);
        area.Scatter(layer, 37, 7, 0.45f, Tufts, Olive2, Olive4, on: Olive3);
        area.Scatter(layer, 38, 15, 0.5f, Reeds, Olive2, Sand5, Olive2);
        Fray(area, layer, 39, Olive3, Olive4);
    }

    /// <summary>Furrows with young plants: radishes, beans.</summary>
    public static void Field(GroundArea area, GroundLayer layer)
    {
        float[] grain = area.Grain;
        layer.Edge(0.44f, grain);
        // One furrow is eight rows high. The mask also counts rightly for negative rows.
        layer.Fill((i, x, y) => (y & 7) switch
        {
            0 => Sand3,
            1 or 2 => grain[i] > 0.75f ? Sand3 : Sand2,
            6 or 7 => Sand1,
            _ => grain[i] > 0.85f ? Sand1 : Sand2,
        });
        // Plants stand in their rows, not scattered.
        const int apart = 8;
        // A plant reaches two rows up and one pixel to each side, so the loop must stay that far
        // inside the area's arrays.
        var box = layer.Box.Within(GroundArea.Reach);
        for (int y = box.Top; y < box.Bottom; y++)
            for (int x = box.Left; x < box.Right; x++)
            {
                int column = area.Left + x, row = area.Top + y, i = y * GroundArea.Side + x;
                // One place in each 8 by 8 square: columns 3, 11 and also -5 fit. The mask works
                // because apart is a power of two, and 8 matches the furrows. The depth keeps
                // plants off the frayed edge, and 18 % of the places stay bare.
                if ((column & apart - 1) != 3 || (row & apart - 1) != 2 || layer.Depth[i] < 0.62f || GroundNoise.Chance(column, row, 94) < 0.18f) continue;
                bool large = GroundNoise.Chance(column, row, 95) > 0.5f;
                area.Colors[i] = Olive3;
                area.Colors[i - GroundArea.Side - 1] = area.Colors[i - GroundArea.Side + 1] = Olive5;
                area.Colors[i - GroundArea.Side] = Olive4;
                // A large plant gets a third row and leaves at both sides, seven pixels instead of
                // four.
                if (large) area.Colors[i - 2 * GroundArea.Side] = Olive5;
                if (large) area.Colors[i - 1] = area.Colors[i + 1] = Olive4;
            }
    }

    public static void Snow(GroundArea area, GroundLayer layer)
    {
        float[] drifts = area.Drifts;
        layer.Fill((i, _, _) => drifts[i] < 0.42f ? Stone5 : Stone6);
        area.Scatter(layer, 70, 10, 0.45f, Ripples, Stone5, on: Stone6);
        area.Scatter(layer, 73, 13, 0.4f, Dashes, Blue4, on: Stone6);
        area.Scatter(layer, 71, 10, 0.5f, Ripples, Blue4, on: Stone5);
        area.Scatter(layer, 72, 26, 0.3f, Pebbles, Stone3, Stone4, Stone2);
    }

    /// <summary>The floor of caves: trodden rock.</summary>
    public static void Cave(GroundArea area, GroundLayer layer)
    {
        float[] spots = area.Cloud(26, 75, 1.6);
        layer.Fill((i, _, _) => spots[i] < 0.45f ? Sand1 : Sand2);
        area.Scatter(layer, 76, 9, 0.45f, Cracks, Sand1, on: Sand2);
        area.Scatter(layer, 77, 9, 0.45f, Ripples, Bark, on: Sand1);
        area.Scatter(layer, 78, 16, 0.5f, Stones, Sand2, Sand3, Sand1);
    }

    /// <summary>Old slabs: some sunken, some gone, and the land looks through the joints.</summary>
    public static void Pavement(GroundArea area, GroundLayer layer)
    {
        const int wide = 18, high = 12;
        float[] grain = area.Grain, drifts = area.Drifts, worn = area.Cloud(12, 81);
        layer.Edge(0.42f);
        layer.Fill((i, x, y) =>
        {
            // Odd rows are moved by half a slab, as in a brick wall. At x = 20, y = 13: row 1,
            // moved 29, column 1, and the pixel lies at 11, 1 in its slab.
            int row = (int)Math.Floor(y / (double)high), moved = x + (row & 1) * wide / 2, column = (int)Math.Floor(moved / (double)wide);
            int inX = moved - column * wide, inY = y - row * high;
            // Thrown once for a slab, not for a pixel, so a whole slab is missing (below 0.13) or
            // darker (above 0.72).
            float tone = GroundNoise.Chance(column, row, 80);
            bool joint = inX == wide - 1 || inY == high - 1;
            // Read before Fill writes this pixel, so it is still the ground below; sand stands in
            // where that is clear.
            uint land = area.Colors[i] == 0 ? Sand5 : area.Colors[i];
            if (layer.Ends(i, 0, 1)) return Stone1;
            // Drifted ground covers the slabs only near the border, and comes before the joints so
            // that none show through it.
            if (drifts[i] > 0.57f && layer.Depth[i] < 0.70f) return area.Colors[i];
            if (joint) return grain[i] > 0.55f ? Darker(land) : Stone2;
            if (tone < 0.13f) return grain[i] > 0.6f ? Darker(land) : land;
            if (layer.Ends(i, 0, -1)) return Stone5;
            if ((inX == 0 || inY == 0) && grain[i] > 0.25f) return Stone5;
            return tone > 0.72f || worn[i] > 0.6f ? Stone3 : Stone4;
        });
        area.Scatter(layer, 82, 11, 0.4f, Cracks, Stone2, on: Stone4);
    }

    public static void Road(GroundArea area, GroundLayer layer)
    {
        float[] drifts = area.Drifts, spots = area.Cloud(14, 50);
        layer.Edge(0.42f);
        layer.Edge(0.46f, area.Grain);
        layer.Fill((i, _, _) =>
        {
            // What the wind brought is what lies beside the road.
            if (drifts[i] > 0.58f && layer.Depth[i] < 0.70f) return area.Colors[i];
            if (layer.Ends(i, 0, -1)) return Stone3;
            if (layer.Ends(i, 0, 1)) return Stone1;
            // Wear comes in wide patches, and the cracks below use the next darker tone of each.
            return spots[i] > 0.56f ? Stone3 : Stone2;
        });
        area.Scatter(layer, 51, 9, 0.5f, Cracks, Stone1, on: Stone2);
        area.Scatter(layer, 52, 9, 0.5f, Cracks, Stone2, on: Stone3);
    }

    /// <summary>Tufts on the border itself, so that green ground ends frayed.</summary>
    static void Fray(GroundArea area, GroundLayer layer, int seed, uint low, uint high)
    {
        var border = new GroundLayer(area);
        // Takes a band on both sides of the outline from the depth, in a layer of its own, so the
        // tufts also stand on the neighbouring ground and the terrain's own Inside stays
        // unchanged.
        for (int i = 0; i < GroundArea.Pixels; i++) border.Inside[i] = layer.Depth[i] is > 0.36f and < 0.56f;
        area.Scatter(border, seed, 4, 0.6f, Tufts, low, high);
    }
}
