/*
 * Paints a house front on a canvas. Draw puts down the wall and then the roof above it, and
 * DrawWall also serves for a wall alone. Both look up a material's colour ramp and middle step,
 * then shift that step pixel by pixel with the pattern from Surface and extra shading near the
 * edges. A name missing from the tables throws, and for a roof that happens after the wall is
 * painted.
 */
using static Vantor.ContentTool.Shape;

namespace Vantor.ContentTool;

/// <summary>A roof over a wall, seen from the front, and what both are made of.</summary>
static class Building
{
    static readonly Dictionary<string, (string Ramp, double Step)> Walls = new()
    {
        ["mud"] = ("plaster", 3.6), ["wood"] = ("wood", 3.6), ["brick"] = ("brick", 2.6), ["tin"] = ("steel", 3),
        ["stone"] = ("steel", 2.7), ["concrete"] = ("steel", 3.2),
    };

    static readonly Dictionary<string, (string Ramp, double Step)> Roofs = new()
    {
        ["tin"] = ("steel", 3), ["planks"] = ("bark1 rust1 sand1 skin1-2 sand5", 2.6), ["slab"] = ("steel", 3.2), ["tiles"] = ("bark1 rust1-4", 2.4),
        ["slate"] = ("ink dusk stone1-3", 2.6), ["reed"] = ("bark1 sand1-5", 3),
        ["sod"] = ("olive1-6", 2.6),
    };

    /// <param name="wide">Of the roof; the wall is 2 narrower on each side.</param>
    public static void Draw(Canvas canvas, double x, double top, int wide, int roofHigh, int wallHigh, string wall, string roof, int seed)
    {
        // With x 0 and wide 40 the roof spans 0 to 40 and the wall 2 to 38, starting at the row
        // where the roof ends.
        DrawWall(canvas, x + 2, top + roofHigh, wide - 4, wallHigh, wall, seed, underEaves: true);
        DrawRoof(canvas, x, top, wide, roofHigh, roof, seed);
    }

    public static void DrawWall(Canvas canvas, double x, double top, int wide, int high, string kind, int seed, bool underEaves = false)
    {
        var (ramp, middle) = Walls[kind];
        canvas.Fill(Block(x, top, wide, high), ramp, (px, py) =>
        {
            double down = py - top, step = middle + Surface(kind, px, down, seed);
            if (underEaves && down < 5) step -= 1.3;
            if (px > x + wide - 6) step -= 0.5;
            return down > high - 2 - 4 * Noise.Spots(px, py, 5, seed + 7) ? step - 0.9 : step;
        }, Edge.Ink);
    }

    static void DrawRoof(Canvas canvas, double x, double top, int wide, int high, string kind, int seed)
    {
        var (ramp, middle) = Roofs[kind];
        canvas.Fill(Block(x, top, wide, high), ramp, (px, py) =>
        {
            double down = py - top, step = middle + Surface(kind, px, down, seed + 3) + (0.45 - down / high);
            // The order of tests matters. With high 20, rows from 17 to 18 gain 0.9 as a lip and
            // those past 18 lose 1.4, which the looser test would otherwise catch first.
            return down < 1 ? step + 1.5 : down > high - 2 ? step - 1.4 : down > high - 3 ? step + 0.9 : step;
        }, Edge.Ink);
        // LastPart has to be read straight after the roof's Fill, or the rust would go to another
        // part.
        if (kind == "tin") canvas.Rust(seed, 0.62, canvas.LastPart);
    }

    /// <summary>Steps lighter or darker by place.</summary>
    public static double Surface(string kind, double x, double y, int seed)
    {
        int column = (int)x, row = (int)y;
        switch (kind)
        {
            case "tin":
                return (column % 4) switch { 0 => 0.9, 1 => 0.2, 2 => -0.1, _ => -0.8 } + (row % 11 == 0 ? -1.1 : 0) + Noise.Hash(column / 16, row / 11, seed) - 0.5;
            case "wood":
                // Boards are 5 rows high and shift by 9 columns each, so their ends don't line up:
                // the first board changes at column 23, the second at 14.
                return (row % 5) switch { 4 => -1.6, 0 => 0.6, _ => 0 } + (Noise.Hash((column + row / 5 * 9) / 23, row / 5, seed) - 0.5) * 1.4;
            case "planks" or "reed":
                return (column % 5) switch { 4 => -1.6, 0 => 0.6, _ => 0 } + (Noise.Hash(column / 5, 0, seed) - 0.5) * 1.6;
            case "brick" or "tiles" or "slate" or "stone":
                // Alternate courses move by half a brick. Joints fall on columns 7 and 15 in rows
                // 0 to 3, but on 3 and 11 in rows 4 to 7.
                int moved = column + row / 4 % 2 * 4;
                return (row % 4 == 3 || moved % 8 == 7 ? -1.3 : 0) + (Noise.Hash(moved / 8, row / 4, seed) - 0.5) * 1.5;
            case "slab" or "concrete":
                return (row % 12 == 11 || column % 16 == 15 ? -1 : 0) + (Noise.Spots(x, y, 7, seed) - 0.5) * 0.8;
            case "sod":
                return (Noise.Spots(x, y, 6, seed) - 0.5) * 1.6 + (Noise.Hash(column, row / 2, seed) > 0.86 ? 1.2 : 0);
            default:
                return (Noise.Spots(x, y, 7, seed) - 0.5) * 1.3;
        }
    }
}
