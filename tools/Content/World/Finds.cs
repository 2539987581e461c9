/*
 * Draws plants, holes, landmarks and barriers and enters them in a ThingList. Draw names each
 * thing and calls the method that builds its canvas, where later shapes cover earlier ones. Plant
 * and Fire are called with different arguments for the two pictures of one thing, on canvases of
 * equal size, so the parts they share stay in place. Sizes and positions are fixed numbers that
 * depend on each other within a method.
 */
using static Vantor.ContentTool.Shape;

namespace Vantor.ContentTool;

/// <summary>Plants to pick, holes to fall into, landmarks and barriers.</summary>
static class Finds
{
    public static void Draw(ThingList things)
    {
        things.Add("herb", 1, Plant("rust4", true), Plant("rust4", false));
        things.Add("nectar", 1, Plant("violet3", true), Plant("violet3", false));
        things.Add("hole", Hole());
        things.Add("stairs", Stairs());
        things.Stand("barrier", Barrier(), cells: 2);
        things.Stand("watertower", WaterTower(), cells: 3);
        things.Stand("statue", Statue());
        things.Stand("device", Device(), cells: 2);
        things.Add("campfire", 1, Fire(0), Fire(2));
    }

    static Canvas Plant(Ramp blossom, bool grown)
    {
        var canvas = new Canvas(16, 18);
        foreach (int side in new[] { -5, 5 }) canvas.Put(Limb(8, 16, 1.8, 8 + side, 11, 1), "olive2-5");
        // A picked plant keeps the same two leaves and loses the stem and blossom, so nothing else
        // shifts between the pictures.
        if (!grown) return canvas;
        canvas.Put(Limb(8, 16, 1.2, 8, 7, 1), "olive2-5");
        canvas.Fill(Ball(8, 5.5, 4, 3.6), blossom, 0, Edge.Ink);
        canvas.Fill(Ball(8, 5.5, 1.6), "rust6");
        return canvas;
    }

    static Canvas Hole()
    {
        var canvas = new Canvas(18, 16);
        canvas.Fill(Ball(9, 8, 8, 6.4), "sand2");
        // The dark oval sits one row lower than the sand. The rim is therefore 2.4 deep at the top
        // and 0.4 at the bottom, which makes the far edge show.
        canvas.Fill(Ball(9, 9, 6.8, 5), "ink");
        return canvas;
    }

    static Canvas Stairs()
    {
        var canvas = new Canvas(18, 18);
        // Rows 1, 5, 9 and 13 are the dark edges of the steps. Between them the step climbs with
        // y, from about 2.1 at row 2 to 5.9 at row 16.
        canvas.Fill(Block(1, 1, 16, 16), "ink dusk stone1-5", (_, y) => (int)y % 4 == 1 ? 1 : 1.5 + y / 3.6);
        return canvas;
    }

    static Canvas Barrier()
    {
        var canvas = new Canvas(34, 18);
        foreach (int x in new[] { 4, 27 }) canvas.Put(Block(x, 4, 3, 13, bevel: 1), "steel");
        canvas.Fill(Block(1, 5, 32, 5), "rust3 stone6", (x, y) => (int)(x + y) / 5 % 2, Edge.Ink);
        return canvas;
    }

    static Canvas WaterTower()
    {
        var canvas = new Canvas(48, 74);
        // Each pair is a leg's foot and top column. The legs end at row 34, behind the tank, which
        // is painted later down to row 38.
        foreach (var (foot, top) in new[] { (10, 14), (37, 33), (18, 19), (29, 28) }) canvas.Put(Limb(foot, 71, 1.5, top, 34, 1.3), "rusty");
        // The light peaks at column 15 with 5.16 and falls to both sides, to about 3.7 at the left
        // edge and 0.6 at the right, so the tank looks round. Rows 19 and 29 are hoops.
        canvas.Fill(Block(7, 12, 34, 26, 1), "steel", (x, y) => 6 * (0.86 - Math.Abs(x - 15) / 34) + ((int)y is 19 or 29 ? -1 : 0), Edge.Ink);
        // Rust goes on while the tank is still the last part; after the next Fill it would land on
        // the roof.
        canvas.Rust(7, 0.62, canvas.LastPart);
        canvas.Fill(Plate([(5, 13), (24, 2), (43, 13), (24, 17)]), "steel", (x, _) => 6 * (0.85 - x / 60), Edge.Ink);
        return canvas;
    }

    static Canvas Statue()
    {
        var canvas = new Canvas(18, 34);
        canvas.Put(Block(2, 24, 14, 9, bevel: 2), "steel");
        canvas.Put(Limb(9, 23, 3.6, 9, 13, 4), "brass");
        canvas.Put(Limb(12, 13, 1.6, 15, 5, 1.4), "brass");
        canvas.Put(Ball(9, 7, 3.8), "brass");
        return canvas;
    }

    /// <summary>The blue device that nobody in the home town understands.</summary>
    static Canvas Device()
    {
        var canvas = new Canvas(34, 36);
        canvas.Put(Block(3, 24, 28, 11, 1, 2), "gun");
        canvas.Put(Plate([(11, 25), (9, 8), (17, 2), (25, 8), (23, 25)], 0.5, 3), "ink blue1-4");
        canvas.Fill(Ball(17, 13, 4.2), "blue3-4 stone6", (x, y) => x + y < 28 ? 2 : 1, Edge.Ink);
        return canvas;
    }

    static Canvas Fire(int lean)
    {
        var canvas = new Canvas(20, 22);
        canvas.Put(Limb(3, 18, 1.6, 16, 15, 1.6), "wood");
        canvas.Put(Limb(4, 15, 1.6, 17, 18, 1.6), "wood");
        // Lean moves the tip alone, from column 9 to 11, while the base stays on the logs.
        canvas.Fill(Plate([(5, 14), (9 + lean, 2), (15, 14)], 1.5), "rust4");
        canvas.Fill(Plate([(7, 14), (9 + lean, 7), (13, 14)], 1), "rust5");
        canvas.Fill(Ball(10, 13, 1.8, 2.6), "rust6");
        return canvas;
    }
}
