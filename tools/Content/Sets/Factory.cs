/*
 * Paints the furniture and machines of one place and registers them by name in a ThingList that
 * writes to the given output. Draw calls one painter for each thing, and each painter returns a
 * new canvas of its own size. Inside a painter the order of calls is the depth: what is put later
 * lies over what came before. Scrap takes a seed, so one painter yields two different heaps.
 */
using static Vantor.ContentTool.Shape;

namespace Vantor.ContentTool;

/// <summary>回收工厂: what still runs there, and what it runs on.</summary>
static class Factory
{
    public static void Draw(Output output)
    {
        var things = new ThingList(output);
        things.Add("freightlift", FreightLift(), cells: 3);
        things.Stand("press", Press(), cells: 3);
        things.Stand("scrap", Scrap(4), cells: 2);
        things.Stand("scrap2", Scrap(11), cells: 2);
        things.Stand("scales", Scales(), cells: 2);
        things.Add("cauldron", Cauldron());
        things.Add("desk", Desk(), cells: 3);
        things.Add("armchair", Armchair());
        things.Add("tentacles", Tentacles(), cells: 2);
    }

    /// <summary>High and wide enough for whatever has wheels.</summary>
    static Canvas FreightLift()
    {
        var canvas = new Canvas(52, 42);
        canvas.Put(Block(1, 1, 50, 40, bevel: 2), "gun");
        // The sum is cut to a whole number before the division, which gives slanting bands four
        // pixels wide: x + y = 11 picks colour 0, 12 picks colour 1.
        canvas.Fill(Block(3, 9, 46, 4), "dusk rust5", (x, y) => (int)(x + y) / 4 % 2);
        foreach (int x in new[] { 4, 26 })
        {
            canvas.Put(Block(x, 14, 22, 26, bevel: 1), "steel");
            // Four grooves on each door, at 18, 23, 28 and 33.
            for (int y = 18; y < 38; y += 5) canvas.Stroke(x + 3, y, x + 18, y, "stone2");
        }
        foreach (int x in new[] { 22, 26, 30 }) canvas.Fill(Block(x - 1, 4, 2, 2), x == 26 ? "acid2" : "olive1");
        return canvas;
    }

    /// <summary>Turns anything into a cube.</summary>
    static Canvas Press()
    {
        var canvas = new Canvas(52, 57) { Origin = (0, 1) };
        // The dark inside comes first and is wider than the opening: the posts put later cover
        // three pixels of it on either side, so no gap shows between them.
        canvas.Fill(Block(7, 12, 38, 30), "ink dusk", (_, y) => y > 34 ? 1 : 0, Edge.Ink);
        canvas.Put(Limb(26, 8, 3, 26, 24, 3), "steel");
        canvas.Put(Block(10, 22, 32, 8, bevel: 1.5), "steel");
        canvas.Fill(Block(14, 33, 24, 10), "rust1-4", (x, y) => 1 + 3 * Noise.Spots(x, y, 3, 8), Edge.Ink);
        foreach (int x in new[] { 1, 42 }) canvas.Put(Block(x, 6, 9, 49, bevel: 2), "rust2-5");
        canvas.Put(Block(1, 1, 50, 11, 1, 2), "rust2-5");
        canvas.Put(Block(1, 43, 50, 12, bevel: 2), "gun");
        canvas.Fill(Block(10, 46, 32, 4), "dusk rust5", (x, y) => (int)(x + y) / 4 % 2);
        canvas.Fill(Block(44, 28, 4, 4), "acid2", 0, Edge.Ink);
        return canvas;
    }

    static Canvas Scrap(int seed)
    {
        var canvas = new Canvas(36, 28);
        canvas.Fill(Lump([(1, 27), (5, 15), (13, 6), (21, 4), (29, 12), (35, 27)], 1, 4), "ink bark1 sand1-2", (x, y) => 3 * Noise.Spots(x, y, 3, seed));
        string[] paints = ["steel", "rust1-4", "ink teal1-4", "gun", "brass", "ink blue1-3"];
        // Goes from the top down, so lower pieces lie in front. The spread grows with the depth to
        // follow the slope of the heap: half is 4.2 for the first piece at y 8 and 13.65 for the
        // last at 23.75.
        for (int i = 0; i < 16; i++)
        {
            double across = Noise.Hash(i, 1, seed), y = 8 + i * 1.05, half = 3 + (y - 6) * 0.6;
            double x = 18 + (across * 2 - 1) * half;
            // A second hash, so that the paint does not depend on the place. A hash of 0.5 gives
            // 48, and 48 % 6 is 0, which is steel. The result must not be negative, as it is an
            // index.
            string paint = paints[(int)(Noise.Hash(i, 2, seed) * 97) % paints.Length];
            if (i % 3 == 0) canvas.Put(Ball(x, y, 3, 2.4).AtMost(1), paint);
            else if (i % 3 == 1) canvas.Put(Limb(x - 4, y + 2, 1.1, x + 4, y - 2, 1.1), paint);
            else canvas.Put(Block(x - 3, y - 2, 6, 5, 0.4, 1), paint);
        }
        return canvas;
    }

    /// <summary>For people with full pockets.</summary>
    static Canvas Scales()
    {
        var canvas = new Canvas(36, 36);
        canvas.Put(Block(1, 25, 34, 10, bevel: 1.5), "steel");
        canvas.Fill(Block(3, 26, 30, 5), "stone2-4", (x, _) => (int)x % 4 == 0 ? 0 : 1.5);
        canvas.Put(Block(26, 12, 5, 16, 0.5, 1), "gun");
        // The pale disc of radius 5 on this one of 7.2 leaves a brass rim.
        canvas.Put(Ball(28, 9, 7.2, 7.2).AtMost(1.5), "brass");
        canvas.Fill(Ball(28, 9, 5, 5), "stone6");
        canvas.Stroke(28, 9, 31, 6, "rust3");
        // A stroke that ends where it starts is a single dot. These four sit 4 pixels from the
        // middle of the dial at (28, 9).
        foreach (var (x, y) in new[] { (24, 9), (28, 5), (32, 9), (28, 13) }) canvas.Stroke(x, y, x, y, "dusk");
        return canvas;
    }

    static Canvas Cauldron()
    {
        var canvas = new Canvas(20, 28);
        canvas.Fill(Block(4, 21, 12, 5), "rust3-6", (x, y) => 3 * Noise.Spots(x, y, 2, 5), Edge.Ink);
        canvas.Put(Ball(10, 16, 8.6, 8), "gun");
        // The rim is wider than the brew painted next, 8.6 against 6.4, so a steel lip stays
        // visible round it. What climbs out has to come last, or the brew would cover its foot.
        canvas.Put(Ball(10, 10, 8.6, 3.6).AtMost(1), "steel");
        canvas.Fill(Ball(10, 10, 6.4, 2.2), "violet1-3", (x, _) => x < 9 ? 2 : 1);
        // One of them would like to leave.
        canvas.Put(Limb(13, 9, 1.6, 15, 3, 1).And(Limb(15, 3, 1, 12, 2, 0.8)), "violet1-4");
        return canvas;
    }

    static Canvas Desk()
    {
        var canvas = new Canvas(50, 28);
        // The dark columns 16 and 33 part the front into three, and the handles further down at 8,
        // 25 and 41 sit near the middle of each part. Move them together.
        canvas.Fill(Block(1, 11, 48, 16), "bark1 rust1 sand1-2", (x, y) => (int)x is 16 or 33 || (int)y == 12 ? 0.5 : 2, Edge.Ink);
        // Row 3 is tested first and becomes the bright far edge; after it every fourth row is a
        // darker joint between boards.
        canvas.Fill(Block(1, 3, 48, 10), "rust1 sand1-4", (_, y) => (int)y == 3 ? 4 : (int)y % 4 == 0 ? 1.8 : 2.6, Edge.Ink);
        canvas.Fill(Block(16, 5, 16, 6), "olive2-3", 1, Edge.Ink);
        canvas.Fill(Plate([(20, 6), (27, 5), (28, 9), (21, 10)], 0), "stone5-6", 1);
        canvas.Put(Block(4, 2, 6, 7, 0.5, 1), "rust1-4");
        canvas.Stroke(5, 4, 8, 4, "stone6");
        canvas.Put(Limb(42, 9, 1, 42, 3, 1), "brass");
        canvas.Put(Ball(41, 2.8, 4, 1.8).AtMost(1), "ink olive1-4");
        foreach (int x in new[] { 8, 25, 41 }) canvas.Stroke(x - 1, 18, x + 1, 18, "rust5");
        return canvas;
    }

    static Canvas Armchair()
    {
        // The origin moves the drawing down by one, so a shape at y 1 lands on pixel row 2.
        var canvas = new Canvas(18, 27) { Origin = (0, 1) };
        canvas.Put(Block(2, 1, 14, 17, 1, 2), "bark1 rust1-3");
        foreach (var (x, y) in new[] { (6, 5), (11, 5), (8, 9) }) canvas.Stroke(x, y, x, y, "rust4");
        canvas.Put(Block(2, 14, 14, 9, 1, 2), "rust1-4");
        foreach (int x in new[] { 1, 13 }) canvas.Put(Block(x, 12, 4, 12, 0.5, 1), "bark1 rust1-3", add: 0.5);
        return canvas;
    }

    /// <summary>Hung up to dry over the stove. One of them has not been told.</summary>
    static Canvas Tentacles()
    {
        var canvas = new Canvas(34, 17);
        canvas.Put(Limb(2, 2.5, 1.3, 32, 2.5, 1.3), "steel");
        // Where it hangs, how far it swings sideways, and how low it reaches. These are whole
        // numbers, so the division by 2.0 below matters: a bend of -3 has to give -1.5. The third
        // limb ends two pixels above the tip, which makes the end curl up.
        foreach (var (x, bend, tip) in new[] { (6, 4, 12), (14, -3, 14), (22, 3, 13), (28, 5, 8) })
        {
            canvas.Put(Limb(x, 4, 2.6, x, 8, 2.1).And(Limb(x, 8, 2.1, x + bend / 2.0, tip, 1.5)).And(Limb(x + bend / 2.0, tip, 1.5, x + bend, tip - 2, 1)), "violet1-4");
            for (int y = 5; y < 10; y += 3) canvas.Stroke(x - 1, y, x - 1, y, "violet4");
        }
        return canvas;
    }
}
