/*
 * Draws the things of one hall and registers them under their names. Draw makes one ThingList over
 * the output and passes it the result of one method for each thing. Those methods take nothing and
 * share no state. Each fills a fresh canvas from back to front, so a later shape covers an earlier
 * one and the order of the lines is part of the picture.
 */
using static Vantor.ContentTool.Shape;

namespace Vantor.ContentTool;

/// <summary>What only the hunters' association has.</summary>
static class HunterHall
{
    const int WallHigh = 9;

    public static void Draw(Output output)
    {
        var things = new ThingList(output);
        things.Add("palisade", Palisade());
        things.Stand("pillar", Pillar());
        // The trophy goes through an overload that takes a list of finished pictures, so Finish is
        // called here, while the other things are handed over as bare canvases.
        things.Add("trophy", 3, [Trophy().Finish()], under: -WallHigh);
        things.Stand("noticeboard", NoticeBoard(), cells: 3);
        things.Stand("easel", Easel());
        things.Add("mirror", Mirror());
        things.Stand("honey", Honey());
        things.Stand("target", Target());
    }

    /// <summary>Stands row behind row: each hides the feet of the one behind.</summary>
    static Canvas Palisade()
    {
        var canvas = new Canvas(16, 30);
        Skyline.Palisade(canvas, 0, 16, 30, 25, 7);
        canvas.Fill(Block(0, 14, 16, 3), "wood", (_, y) => y < 15 ? 4.6 : 2.2, Edge.Ink);
        return canvas;
    }

    /// <summary>Bears the open front of the hall, and its colours.</summary>
    static Canvas Pillar()
    {
        var canvas = new Canvas(18, 58);
        canvas.Put(Block(5, 3, 8, 54, 0.5, 3), "wood");
        canvas.Put(Block(2, 50, 14, 7, bevel: 1.5), "steel");
        canvas.Put(Block(2, 2, 14, 5, bevel: 1.5), "wood", add: 0.8);
        Skyline.Banner(canvas, 3, 10, 12, 24, "rust1-4");
        // The skull lies on the banner and so must come after it. Ball, jaw and eyes share the
        // pillar's middle at 9; the eyes are the pixels 7 and 10.
        canvas.Fill(Ball(9, 19, 3.4, 3), "bone", 4);
        canvas.Fill(Block(7, 21, 4, 3, 0), "bone", 3);
        foreach (int x in new[] { 7, 10 }) canvas.Stroke(x, 19, x, 19, "ink");
        return canvas;
    }

    /// <summary>The first one that paid. Nobody remembers what it was.</summary>
    static Canvas Trophy()
    {
        var canvas = new Canvas(62, 34);
        canvas.Put(Plate([(19, 4), (43, 4), (45, 18), (31, 33), (17, 18)], 0.3, 2), "wood", shadow: 2);
        // Mirrored about 31, the middle of the canvas: the horns start at 23 and 39, bend at 11
        // and 51 and end at 3 and 59. Both limbs of a horn have radius 3 at the bend, so they join
        // without a step. The skull, drawn next, hides the roots.
        foreach (int side in new[] { -1, 1 })
            canvas.Put(Limb(31 + side * 8, 12, 4, 31 + side * 20, 14, 3).And(Limb(31 + side * 20, 14, 3, 31 + side * 28, 3, 1)), "bone", shadow: 1);
        canvas.Put(Lump([(21, 7), (41, 7), (40, 17), (36, 24), (35, 30), (27, 30), (26, 24), (22, 17)], 1, 5), "bone");
        foreach (int x in new[] { 26, 36 }) canvas.Fill(Ball(x, 14.5, 2.8, 3.2), "ink rust3", (px, py) => px + py < x + 13.5 ? 1 : 0);
        foreach (int x in new[] { 29, 32 }) canvas.Stroke(x, 25, x, 27, "ink");
        return canvas;
    }

    /// <summary>Room for three posters in front of it.</summary>
    static Canvas NoticeBoard()
    {
        var canvas = new Canvas(50, 40);
        foreach (int x in new[] { 4, 43 }) canvas.Put(Block(x, 8, 4, 31, 0, 1), "wood");
        canvas.Put(Plate([(0, 10), (4, 2), (46, 2), (50, 10)], 0, 1), "rust1-4");
        // Rows 11, 17, 23 and 29 are the dark gaps between the boards.
        canvas.Fill(Block(3, 10, 44, 22), "wood", (x, y) => (int)y % 6 == 5 ? 1.8 : 3 + (Noise.Spots(x, y, 5, 3) - 0.5), Edge.Ink);
        foreach (var (x, y) in new[] { (6, 12), (19, 25), (21, 12), (35, 13), (39, 24) }) canvas.Fill(Block(x, y, 5, 5, 0), "stone5-6", (px, py) => px + py < x + y + 5 ? 1 : 0);
        return canvas;
    }

    /// <summary>A monster with the eyebrows of an uncle.</summary>
    static Canvas Easel()
    {
        var canvas = new Canvas(20, 32);
        foreach (var (foot, top) in new[] { (3, 8), (16, 11) }) canvas.Put(Limb(foot, 30, 1.3, top, 2, 1.1), "wood");
        canvas.Fill(Block(2, 6, 16, 15), "sand6-7", (x, y) => x + y < 14 ? 1 : 0, Edge.Ink);
        canvas.Fill(Ball(10, 14.5, 5, 4.4), "olive2-4", (x, y) => x + y < 23 ? 2 : 1);
        foreach (int x in new[] { 7, 11 })
        {
            canvas.Stroke(x - 1, 11, x + 2, 11, "ink");
            canvas.Stroke(x, 13, x + 1, 13, "stone6");
        }
        canvas.Stroke(8, 17, 12, 17, "rust3");
        canvas.Put(Block(1, 21, 18, 3, 0, 1), "wood", add: 0.6);
        return canvas;
    }

    static Canvas Mirror()
    {
        var canvas = new Canvas(18, 32);
        canvas.Put(Block(1, 1, 16, 30, 0.8, 2), "brass");
        // The streaks slant, since two rows down count as much as one pixel to the right. At (10,
        // 8) the sum is 14, the remainder 0 and the tone 4, which is blue4; at (10, 12) the
        // remainder is 2 and the tone 3.
        canvas.Fill(Block(4, 4, 10, 24), "violet1-2 blue2-4", (x, y) => ((x + y / 2) % 14) switch { < 2 => 4, < 6 => 3, _ => 2 }, Edge.Ink);
        return canvas;
    }

    static Canvas Honey()
    {
        var canvas = new Canvas(18, 24);
        foreach (var (x, y) in new[] { (5, 16), (12.5, 17), (9, 8) })
        {
            canvas.Put(Ball(x, y, 4.2, 4.6), "rust2-6");
            canvas.Fill(Block(x - 3, y - 5, 6, 2, 0), "stone5-6", 1, Edge.Ink);
        }
        return canvas;
    }

    /// <summary>Whoever applies must hit it. It has few holes.</summary>
    static Canvas Target()
    {
        var canvas = new Canvas(20, 30);
        canvas.Put(Block(8, 14, 4, 15, 0.3, 1), "wood");
        // The rings are whole discs laid on each other, so they must go from the largest to the
        // smallest.
        canvas.Fill(Ball(10, 10, 9), "stone5-6", (x, y) => x + y < 18 ? 1 : 0, Edge.Ink);
        canvas.Fill(Ball(10, 10, 6.4), "rust3-4", (x, y) => x + y < 18 ? 1 : 0);
        canvas.Fill(Ball(10, 10, 3.8), "stone6");
        canvas.Fill(Ball(10, 10, 1.6), "rust3");
        // Both holes lie in the outer ring: (3, 6) is about 8 from the middle, between the radii
        // 6.4 and 9.
        foreach (var (x, y) in new[] { (3, 6), (16, 14) }) canvas.Stroke(x, y, x + 1, y, "ink");
        return canvas;
    }
}
