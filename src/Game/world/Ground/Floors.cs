/*
 * Paints one kind of floor per method onto a layer that the area has already laid out, since the
 * noise is made only where the newest layer lies. Fill calls back for each pixel inside, and the
 * order of the tests there decides which detail wins. Patterns follow map coordinates, so they run
 * on across neighbouring blocks.
 */
using static Vantor.GroundColors;
using static Vantor.GroundMarks;

namespace Vantor;

/// <summary>Floors of rooms, halls and wards.</summary>
static class Floors
{
    static readonly uint[] Wood = [Bark, Sand1, Sand2, Sand3, Sand4];

    public static void Boards(GroundArea area, GroundLayer layer)
    {
        const int high = 6, length = 31;
        float[] worn = area.Cloud(22, 4), fibres = area.Cloud(9, 14, 4);
        layer.Fill((i, x, y) =>
        {
            // Floor, not integer division, because map pixels can be negative: y = -1 gives row -1
            // and inY 5.
            int row = (int)Math.Floor(y / (double)high), inY = y - row * high;
            int moved = x + (GroundNoise.Dice(row, 0, 11) * length >> 10), board = (int)Math.Floor(moved / (double)length);
            float step = 2.55f + (GroundNoise.Chance(board, row, 13) - 0.5f) * 0.85f;
            // Seam, board end and fibre exclude each other; wear comes on top. A chance of 0.5
            // gives 2.55, so Sand2; on the seam 1.55, so Sand1.
            if (inY == high - 1) step -= 1;
            else if (moved - board * length == 0) step -= 0.9f;
            else if (fibres[i] > 0.62f) step -= 0.45f;
            if (worn[i] > 0.66f) step -= 0.35f;
            return Wood[(int)Math.Clamp(step, 0, 4)];
        });
    }

    /// <summary>Bolted plates of two cells, some with a tread, some rusty.</summary>
    public static void Steel(GroundArea area, GroundLayer layer)
    {
        const int plate = 32;
        float[] rust = area.Spots((9, 84, 0.6f), (3, 85, 0.4f));
        layer.Fill((i, x, y) =>
        {
            int column = x >> 5, row = y >> 5, inX = x & plate - 1, inY = y & plate - 1;
            if (inX == plate - 1 || inY == plate - 1) return Dusk;
            bool rivet = inX is 3 or 27 && inY is 3 or 27;
            if (rivet) return Stone4;
            if (inX is 3 or 27 && inY is 4 or 28) return Stone1;
            if (inX == 0 || inY == 0) return Stone3;
            if (rust[i] > 0.77f) return rust[i] > 0.81f ? Sand2 : Sand1;
            float kind = GroundNoise.Chance(column, row, 86);
            // Dashes two pixels wide in every sixth, moved by three on alternate lines: inY 9 has
            // them from inX 6, inY 13 from inX 9.
            if (kind < 0.4f && inX is > 5 and < 26 && inY is > 5 and < 26 && (inX + (inY >> 2 & 1) * 3) % 6 < 2 && (inY & 3) == 1) return Stone3;
            return kind > 0.92f ? Stone1 : Stone2;
        });
        // Has to follow Fill, as it reads the painted colours: a dash that would touch a seam,
        // rivet or rust is left out.
        area.Scatter(layer, 87, 17, 0.4f, Dashes, Stone1, on: Stone2);
    }

    /// <summary>The hospital's tiles: once white, with cracks, gaps and old stains.</summary>
    public static void Tiles(GroundArea area, GroundLayer layer)
    {
        float[] stains = area.Cloud(21, 88), grain = area.Grain;
        layer.Fill((i, x, y) =>
        {
            int column = x >> 3, row = y >> 3, inX = x & 7, inY = y & 7;
            float tone = GroundNoise.Chance(column, row, 89);
            // Tested before the joints, so a missing tile loses its joint too.
            if (tone < 0.035f) return inY == 0 || inX == 0 ? Stone1 : grain[i] > 0.6f ? Stone1 : Stone2;
            bool stained = stains[i] > 0.64f;
            if (inX == 7 || inY == 7) return stained ? Stone2 : Stone3;
            if (stained) return tone > 0.5f ? Stone3 : Stone4;
            return tone > 0.92f ? Stone3 : tone > 0.70f ? Stone5 : Stone4;
        });
        area.Scatter(layer, 96, 19, 0.4f, Cracks, Stone3, on: Stone4);
    }

    /// <summary>The bed under conveyor belts: a grating with a striped edge.</summary>
    public static void Belt(GroundArea area, GroundLayer layer)
    {
        // Must not exceed GroundArea.Reach, or Ends could look beyond the pixel arrays.
        const int edge = 3;
        layer.Fill((i, x, y) =>
        {
            if (layer.Ends(i, -1, 0) || layer.Ends(i, 1, 0) || layer.Ends(i, 0, -1) || layer.Ends(i, 0, 1)) return Ink;
            // The outermost pixel is already Ink, so the stripes are two pixels wide.
            if (layer.Ends(i, -edge, 0) || layer.Ends(i, edge, 0) || layer.Ends(i, 0, -edge) || layer.Ends(i, 0, edge))
                return ((x + y) & 7) < 4 ? Rust5 : Dusk;
            return (x & 3) == 0 || (y & 3) == 0 ? Stone1 : Ink;
        });
    }
}
