/*
 * Paints the street furniture, ruins, dig plot and half-built tank that Draw names and hands to
 * ThingList. Each builder opens its own canvas, lays parts on it from back to front and returns
 * it, so a later line covers an earlier one and the order of lines is the depth. y grows
 * downwards. Stand finishes a canvas and puts a shadow below it; the plot alone goes through Add,
 * as two pictures that are already finished.
 */
using static Vantor.ContentTool.Shape;

namespace Vantor.ContentTool;

/// <summary>What people build in the streets and before the gates.</summary>
static class TownThings
{
    /// <summary>
    /// ThingList works out the pivot from the cells, each 16 wide. A picture 50 wide at 3 cells has
    /// 1 to spare on either side, and its pivot lies at x = 1 + 8 = 9, the middle of its first
    /// cell. The canvas widths in the builders suit these counts, so change a width and its cells
    /// together.
    /// </summary>
    public static void Draw(ThingList things)
    {
        things.Stand("stall", Stall("rust2-4", ["rust4", "acid1", "sand6", "violet3"]), cells: 3);
        things.Stand("stall-blue", Stall("blue1-3", ["stone4", "rust3", "teal4", "stone3"]), cells: 3);
        things.Stand("bench", Bench(), cells: 2);
        things.Stand("watchtower", Watchtower(), cells: 2);
        things.Stand("ruin", Ruin(3), cells: 3);
        things.Stand("ruin2", Ruin(8), cells: 3);
        things.Stand("ruin3", Flats(4), cells: 3);
        things.Stand("ruin4", Fireplace(), cells: 2);
        // The place in the list becomes the picture's name: 0 is the untouched bed, 1 the hole.
        things.Add("plot", 1, [Plot(dug: false), Plot(dug: true)]);
        things.Stand("halftank", HalfTank(), cells: 3);
    }

    /// <summary>A striped roof over boxes of goods.</summary>
    static Canvas Stall(Ramp cloth, string[] goods)
    {
        var canvas = new Canvas(50, 44);
        foreach (int x in new[] { 4, 45 }) canvas.Put(Limb(x, 41, 1.4, x, 12, 1.3), "wood");
        canvas.Fill(Block(4, 17, 42, 12), "ink bark1", 1);
        canvas.Fill(Block(2, 31, 46, 11), "wood", (x, y) => (int)y == 31 ? 1.4 : (int)x % 6 == 5 ? 1.5 : 2.9, Edge.Ink);
        canvas.Fill(Block(1, 26, 48, 6), "wood", (_, y) => y < 27 ? 5.8 : 4.6, Edge.Ink);
        // Four boxes, so goods must hold at least four colours. Integer division piles the five
        // balls: i 0 to 2 lie side by side, i 3 and 4 sit 2.4 higher and 1.4 to the right, in the
        // gaps between them.
        for (int box = 0; box < 4; box++)
            for (int i = 0; i < 5; i++)
                canvas.Fill(Ball(7 + box * 11.4 + i % 3 * 2.8 + i / 3 * 1.4, 26 - i / 3 * 2.4, 1.9), goods[box], 0, i == 0 ? Edge.Ink : Edge.None);
        // Cloth and pale stripes share one outline. This line paints all of it, the next repaints
        // what Stripe refuses, so both need the same corners.
        canvas.Fill(Plate([(4, 3), (46, 3), (49, 15), (1, 15)], 0), cloth, (x, y) => Stripe(x, y) ? 2.4 - (y > 12 ? 1 : 0) : 0.6, Edge.Ink);
        canvas.Fill(Plate([(4, 3), (46, 3), (49, 15), (1, 15)], 0).Where((x, y) => !Stripe(x, y)), "stone4-6", (_, y) => y > 12 ? 0 : y < 5 ? 2 : 1);
        // Cut off above y = 15, the balls leave a scalloped hem hanging under the cloth.
        for (int x = 1; x < 49; x += 6) canvas.Fill(Ball(x + 3, 15.4, 3, 2.2).Where((_, y) => y > 15), "stone5");
        return canvas;

        // Stripes widen with y as the roof does: 5 at y = 0, 6 at y = 15. They count from the
        // middle: x = 25 gives 20, even, so cloth; at y = 0, x = 31 gives 21, so a pale one. An
        // even number added leaves that choice unchanged.
        static bool Stripe(double x, double y) => (int)Math.Floor((x - 25) / (5 + y / 15) + 20) % 2 == 0;
    }

    static Canvas Bench()
    {
        var canvas = new Canvas(34, 19);
        foreach (int x in new[] { 5, 27 }) canvas.Put(Block(x, 4, 2, 14, 0, 1), "gun");
        canvas.Fill(Block(2, 2, 30, 3), "wood", 4, Edge.Ink);
        canvas.Fill(Block(2, 6, 30, 3), "wood", 3.4, Edge.Ink);
        canvas.Fill(Block(1, 11, 32, 4), "wood", (_, y) => y < 12 ? 5.4 : y > 14 ? 2.4 : 4.4, Edge.Ink);
        return canvas;
    }

    static Canvas Watchtower()
    {
        var canvas = new Canvas(38, 74);
        foreach (var (foot, top) in new[] { (5, 9), (33, 29) }) canvas.Put(Limb(foot, 71, 1.7, top, 30, 1.5), "wood");
        canvas.Put(Limb(6, 66, 1, 30, 44, 1), "wood");
        canvas.Put(Limb(32, 66, 1, 8, 44, 1), "wood");
        // The ladder.
        foreach (int x in new[] { 16, 21 }) canvas.Stroke(x, 40, x, 71, "sand3");
        for (int y = 43; y < 71; y += 4) canvas.Stroke(16, y, 21, y, "sand4");
        // The dark inside goes first, then the lamp, then the parapet that hides the lower edge of
        // both.
        canvas.Fill(Block(8, 13, 22, 14), "ink bark1", 1);
        canvas.Fill(Ball(19, 20, 4.4), "rust5-6", (x, y) => x + y < 38 ? 1 : 0, Edge.Ink);
        canvas.Put(Block(5, 26, 28, 12, bevel: 1.5), "rusty");
        canvas.Rivets(8, 29, 30, 29, 5);
        foreach (int x in new[] { 8, 29 }) canvas.Put(Limb(x, 26, 1.2, x, 12, 1.2), "wood");
        canvas.Fill(Plate([(2, 13), (9, 3), (29, 3), (36, 13)], 0), "steel", (x, y) => ((int)x % 4 == 3 ? 2 : 3.6) - (y > 11 ? 1.4 : 0), Edge.Ink);
        // LastPart is read straight after the roof is filled; keep the two lines together.
        canvas.Rust(6, 0.6, canvas.LastPart);
        return canvas;
    }

    /// <summary>Two corners of a house, and what lay between them.</summary>
    static Canvas Ruin(int seed)
    {
        var canvas = new Canvas(50, 40);
        // Height at which the wall breaks off; a larger value means a lower wall. With noise at
        // 0.5 it is 17.5, sinking to 26.5 in the middle and rising to 13.5 at the corners.
        double Top(double x) => 8 + 19 * Noise.Spots(x, 0, 9, seed) + (x is > 17 and < 33 ? 9 : 0) - (x is < 10 or > 40 ? 4 : 0);
        // x and the height are both rounded down to fours, so the edge breaks in brick-like steps:
        // 17.5 becomes 16. The lighter band beneath uses the unrounded height.
        canvas.Fill(Block(2, 2, 46, 36).Where((x, y) => y > Math.Floor(Top(Math.Floor(x / 4) * 4) / 4) * 4), "brick",
            (x, y) => 2.8 + Building.Surface("brick", x, y, seed) + (y < Top(x) + 4 ? 0.7 : 0), Edge.Ink);
        // The seed also picks the side: below 5 the window is on the right and the steel heap on
        // the left, otherwise the reverse.
        canvas.Fill(Block(seed < 5 ? 36 : 6, 20, 8, 9), "ink dusk", (_, y) => y > 26 ? 1 : 0, Edge.Ink);
        Skyline.Heap(canvas, 25, 38, 24, 8, "brick", seed);
        Skyline.Heap(canvas, seed < 5 ? 14 : 38, 38, 14, 5, "steel", seed + 1);
        return canvas;
    }

    /// <summary>What the war left of a block of flats: floors without fronts, and steel that sticks out.</summary>
    static Canvas Flats(int seed)
    {
        var canvas = new Canvas(50, 66);
        (double, double)[] outline = [(2, 64), (2, 12), (9, 8), (14, 15), (20, 12), (25, 24), (33, 22), (36, 33), (44, 30), (48, 40), (48, 64)];
        // Rods come before the wall, which covers their lower ends and leaves the tips sticking
        // out.
        foreach (var (x, y) in new[] { (6, 4), (18, 6), (29, 15), (41, 23) }) canvas.Stroke(x, y, x + 2, y + 12, "rust2");
        // A floor shows every 13 rows as a dark row with a light one under it: 12 and 13, 25 and
        // 26.
        canvas.Fill(Plate(outline, 0), "steel", (x, y) =>
            3.6 - x / 40 + ((int)y % 13 == 12 ? -1.5 : (int)y % 13 == 0 ? 0.9 : 0) + (Noise.Spots(x, y, 6, seed) - 0.5) * 1.4, Edge.Ink);
        for (int row = 0; row < 4; row++)
            for (int column = 0; column < 4; column++)
            {
                // Windows repeat every 13 rows too, two below each light row; change both steps
                // together.
                double x = 6 + column * 11, y = 15 + row * 13;
                // Leaves out windows where the broken edge falls away to the right: column 0 keeps
                // all four, column 1 three, columns 2 and 3 two each.
                if (y > 12 + column * 9) canvas.Fill(Block(x, y, 6, 7, 0), "ink dusk teal1", (_, py) => py > y + 5 ? 1 : 0, Edge.Ink);
            }
        Skyline.Heap(canvas, 33, 64, 23, 11, "steel", seed);
        Skyline.Heap(canvas, 11, 64, 11, 5, "brick", seed + 1);
        return canvas;
    }

    /// <summary>The house has gone; its chimney still stands.</summary>
    static Canvas Fireplace()
    {
        var canvas = new Canvas(34, 50);
        canvas.Fill(Plate([(9, 48), (9, 28), (12, 24), (12, 5), (15, 3), (17, 6), (21, 2), (21, 24), (24, 28), (24, 48)], 0), "brick",
            (x, y) => 3 - (x - 10) / 14 + Building.Surface("brick", x, y, 5), Edge.Ink);
        // The oval would reach y = 47; cutting it at 46 gives the hearth a flat floor.
        canvas.Fill(Ball(16.5, 41, 4.6, 6).Where((_, y) => y < 46), "ink dusk", (_, y) => y > 43 ? 1 : 0, Edge.Ink);
        Skyline.Heap(canvas, 7, 48, 11, 5, "brick", 3);
        Skyline.Heap(canvas, 26, 48, 9, 8, "brick", 6);
        return canvas;
    }

    /// <summary>A bed of earth with something below it, and the hole that is left.</summary>
    static Picture Plot(bool dug)
    {
        var canvas = new Canvas(16, 16);
        // Untouched earth has slanting furrows in three tones, 1.2, 2.0 and 2.8; dug earth is
        // flat.
        canvas.Fill(Ball(8, 9, 7.6, 6), "bark1 sand1-3", (x, y) => dug ? 1.6 : 1.2 + (int)(y + x / 5) % 3 * 0.8);
        if (dug)
        {
            canvas.Fill(Ball(7.5, 9.5, 5, 3.4), "ink bark1", (_, y) => y > 10 ? 1 : 0);
            canvas.Put(Ball(13, 6, 2.6, 2), "sand1-4", edge: Edge.Soft);
            return canvas.Finish(outlined: false);
        }
        // Stems run from one root to the leaf tips. Each leaf starts one left of and one above its
        // stem's end, so move both lists together.
        foreach (var (x, y) in new[] { (4, 4), (8, 2), (12, 4) }) canvas.Stroke(8, 9, x, y, "olive2");
        foreach (var (x, y) in new[] { (3, 3), (7, 1), (11, 3) }) canvas.Fill(Block(x, y, 2, 4), "olive4-5", (px, _) => px < x + 1 ? 1 : 0);
        canvas.Fill(Block(6, 8, 4, 3), "rust3-4", (px, py) => px + py < 16 ? 1 : 0);
        return canvas.Finish(outlined: false);
    }

    /// <summary>A hull on blocks; its turret still hangs on the hoist.</summary>
    static Canvas HalfTank()
    {
        var canvas = new Canvas(54, 56);
        foreach (int x in new[] { 4, 49 }) canvas.Put(Limb(x, 52, 1.8, x, 6, 1.6), "rust1-5");
        canvas.Put(Block(2, 3, 50, 5, bevel: 1.5), "rust1-5");
        canvas.Stroke(27, 8, 27, 15, "stone4");
        canvas.Stroke(20, 19, 27, 14, "stone3");
        canvas.Stroke(35, 19, 27, 14, "stone3");
        canvas.Put(Limb(18, 23, 1.7, 6, 23, 1.5), "gun");
        canvas.Put(Plate([(16, 27), (18, 20), (24, 17), (35, 18), (39, 27)], 0.5, 3), "olive1-5");
        canvas.Put(Block(24, 16, 6, 2, 0.3, 1), "olive1-5", add: 0.8);
        // The hull, half painted: ribs show where plates are missing.
        canvas.Put(Plate([(7, 42), (12, 34), (43, 34), (48, 42), (46, 46), (9, 46)], 0.4, 2.5), "rusty", add: 0.4);
        // Shares the left corners of the rusty hull and stops at x = 24, which leaves the right
        // half bare for the gap and its ribs.
        canvas.Put(Plate([(7, 42), (12, 34), (24, 34), (24, 46), (9, 46)], 0.4, 2.5), "olive1-5");
        canvas.Fill(Block(29, 37, 14, 4), "ink dusk", 0, Edge.Ink);
        foreach (int x in new[] { 32, 36, 40 }) canvas.Stroke(x, 37, x, 40, "stone3");
        canvas.Put(Block(19, 32, 16, 2, 0.5, 1), "gun");
        foreach (int x in new[] { 12, 34 }) canvas.Put(Block(x, 49, 9, 4, bevel: 1), "wood");
        // The wheels at 12 and 22 belong to the painted half and are steel; 32 and 42 are rusty.
        for (int i = 0; i < 4; i++) canvas.Put(Ball(12 + i * 10, 46, 3.6).AtMost(1.6), i < 2 ? "steel" : "rusty");
        return canvas;
    }
}
