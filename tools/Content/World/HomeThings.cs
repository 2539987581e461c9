/*
 * Draws a set of home furnishings pixel by pixel and hands each one to a ThingList under a name.
 * Draw is the way in: it calls one method per thing, and each of these paints on a fresh canvas
 * from back to front, so the order of the calls inside decides what covers what. The rugs come
 * back as finished pictures without an outline, while the rest come back as canvases that are not
 * finished here. Where a tone is given as a number or a function, it picks a place in the colour
 * ramp named beside it, counted from 0.
 */
using static Vantor.ContentTool.Shape;

namespace Vantor.ContentTool;

/// <summary>Other tables, beds, rugs and pictures than those of <see cref="Furniture"/>, so that no two rooms need the same.</summary>
static class HomeThings
{
    /// <summary>
    /// The cells argument goes with the width of the canvas: things drawn 32 or 34 pixels wide are
    /// added with cells: 2, those of 14 to 18 pixels without it. Whoever widens a thing has to look
    /// at its line here too.
    /// </summary>
    public static void Draw(ThingList things)
    {
        things.Add("rug-blue", 3, [StripedRug()]);
        things.Add("rug-patch", 3, [PatchedRug()]);
        things.Add("rug-round", 3, [RoundRug()]);
        things.Add("table-cloth", LaidTable(), cells: 2);
        things.Add("table-round", RoundTable(), cells: 2);
        things.Add("workbench", Workbench(), cells: 2);
        things.Add("dresser", Dresser(), cells: 2);
        things.Add("shelf-jars", HangingShelf(), cells: 2);
        things.Add("drawers", Drawers());
        things.Add("bed-patch", PatchedBed());
        things.Add("cot", Cot());
        things.Add("chair", Chair());
        things.Add("settle", Settle(), cells: 2);
        things.Add("floorlamp", FloorLamp());
        things.Add("oven", Oven(), cells: 2);
        things.Add("cooker", Cooker());
        things.Add("houseplant", HousePlant());
        things.Add("picture-dunes", Dunes());
        things.Add("picture-family", Family());
        things.Add("picture-tank", TankPicture());
        things.Add("clock", Clock(west: false));
        things.Add("clock-west", Clock(west: true));
        things.Add("coats", Coats());
        things.Add("pans", Pans(), cells: 2);
        things.Add("wallmap", WallMap(), cells: 2);
    }

    /// <summary>
    /// Threads on every second row, in columns 0-1 and 46-47. These are just the columns that a rug
    /// body from 2 to 45 leaves free on a canvas 48 wide, so body and fringe have to be changed
    /// together.
    /// </summary>
    static void Fringes(Canvas canvas, string color)
    {
        for (int y = 3; y < 30; y += 2)
            foreach (int x in new[] { 0, 46 }) canvas.Stroke(x, y, x + 1, y, color);
    }

    static Picture StripedRug()
    {
        var canvas = new Canvas(48, 32);
        // The columns are named in pairs that add up to 47 (2 and 45, 9 and 38, 23 and 24), which
        // keeps the stripes mirrored about the middle. A new stripe needs both of its columns.
        // Index 2 is stone4, the colour of the fringe.
        canvas.Fill(Block(2, 1, 44, 30), "blue1-2 stone4", (x, _) => (int)x switch { 2 or 45 or 6 or 41 => 0, 4 or 43 or 9 or 38 => 2, 23 or 24 => 2, 20 or 27 => 0, _ => 1 });
        Fringes(canvas, "stone4");
        return canvas.Finish(outlined: false);
    }

    /// <summary>Sewn from what could no longer be worn.</summary>
    static Picture PatchedRug()
    {
        string[] cloths = ["olive3", "sand3", "teal2", "skin1", "olive4", "stone2"];
        var canvas = new Canvas(48, 32);
        for (int row = 0; row < 3; row++)
            for (int column = 0; column < 4; column++)
            {
                // Four columns of 11 and three rows of 10 fill exactly the 44 by 30 pixels of the
                // rug, starting at 2, 1.
                int x = 2 + column * 11, y = 1 + row * 10;
                // The term (column + row) / 3 keeps the last column from repeating the first: in
                // row 0 the indices are 0, 2, 4 and then 6 + 1 = 7, which wraps to 1 instead of 0.
                // The rows come to 0 2 4 1, 3 5 2 4 and 0 3 5 1, so no two patches that share a
                // side have the same cloth.
                string cloth = cloths[(column * 2 + row * 3 + (column + row) / 3) % cloths.Length];
                canvas.Fill(Block(x, y, 11, 10), cloth);
                // Each patch brings only its upper and left seam, as the neighbours supply the
                // others.
                canvas.Fill(Block(x, y, 11, 1).And(Block(x, y, 1, 10)), "bark1");
                if ((column + row) % 3 == 0) canvas.Fill(Block(x + 4, y + 4, 4, 3), "sand5");
            }
        // The lower and right rim have no neighbour to draw their seam, so it is added here. The
        // lower one lies in row 31, below the last patch; the right one covers the last column of
        // the patches.
        canvas.Fill(Block(2, 31, 44, 1).And(Block(45, 1, 1, 30)), "bark1");
        return canvas.Finish(outlined: false);
    }

    static Picture RoundRug()
    {
        var canvas = new Canvas(48, 32);
        canvas.Fill(Ball(24, 16, 23, 15.5), "teal1-4 sand6", (x, y) =>
        {
            // Divided by the same radii as the ball, so d is 0 in the middle and 1 at the rim, and
            // the rings follow the oval. As d is a square, a limit of 0.72 lies at about 0.85 of
            // the way out.
            double u = (x - 24) / 23, v = (y - 16) / 15.5, d = u * u + v * v;
            // The first limit that fits wins, so they must stay in falling order. Index 4 is
            // sand6, which gives two light rings: one from 0.72 to 0.88 and a small one from 0.05
            // to 0.12.
            return d switch { > 0.88 => 1, > 0.72 => 4, > 0.45 => 1, > 0.34 => 3, > 0.12 => 2, > 0.05 => 4, _ => 1 };
        });
        return canvas.Finish(outlined: false);
    }

    /// <summary>The good cloth, a pot of tea and two cups.</summary>
    static Canvas LaidTable()
    {
        var canvas = new Canvas(34, 25);
        foreach (int x in new[] { 3, 28 }) canvas.Put(Block(x, 14, 3, 10, 0, 1), "wood", add: -0.6);
        // The hanging front of the cloth goes over the legs. Its stripes have the same period of 6
        // as the top, so they run on over the edge; the hem is tested first and cuts across them.
        canvas.Fill(Block(1, 14, 32, 6), "teal3-5 stone5", (x, y) => y > 18 ? 3 : (int)x % 6 < 3 ? 0 : 1, Edge.Ink);
        // The comparisons bind before ^, so a pixel is light (stone5) where it lies in just one of
        // the two stripes and teal5 where it lies in both or in neither. That gives checks 3 wide
        // and 2 high. The top ends in row 14 and covers the first row of the front.
        canvas.Fill(Block(1, 4, 32, 11), "teal4-5 stone5-6", (x, y) => (int)x % 6 < 3 ^ (int)y % 4 < 2 ? 2 : 1, Edge.Ink);
        canvas.Put(Ball(16, 7, 4.5, 4), "rust2-5");
        canvas.Stroke(20, 6, 22, 4, "rust5");
        canvas.Stroke(13, 4, 18, 4, "rust2");
        foreach (int x in new[] { 6, 26 }) canvas.Fill(Block(x, 7, 4, 4), "stone4-6", (cx, _) => cx < x + 2 ? 2 : 1, Edge.Ink);
        return canvas;
    }

    /// <summary>
    /// The foot goes first, then two ovals of the same size, 2 pixels apart. What the upper one
    /// leaves free of the lower one is seen as the thickness of the table top.
    /// </summary>
    static Canvas RoundTable()
    {
        var canvas = new Canvas(32, 26);
        canvas.Put(Limb(16, 12, 2, 16, 21, 2), "wood");
        canvas.Put(Limb(9, 23, 1.3, 16, 20, 1.3).And(Limb(23, 23, 1.3, 16, 20, 1.3)), "wood");
        canvas.Fill(Ball(16, 11, 15, 7.5), "wood", 2, Edge.Ink);
        canvas.Fill(Ball(16, 9, 15, 7.5), "wood", (_, y) => (int)y % 4 == 0 ? 3.6 : 4.6, Edge.Ink);
        canvas.Put(Block(14, 4, 4, 6, 0.4, 1), "stone3-6");
        canvas.Stroke(15, 2, 15, 3, "rust6");
        canvas.Stroke(16, 1, 16, 3, "rust5");
        return canvas;
    }

    /// <summary>With a vice, and what fell out of the machine.</summary>
    static Canvas Workbench()
    {
        var canvas = new Canvas(34, 28);
        foreach (int x in new[] { 2, 28 }) canvas.Put(Block(x, 15, 4, 12, 0, 1), "wood", add: -0.4);
        canvas.Fill(Block(5, 22, 24, 2), "wood", 2.4, Edge.Ink);
        // Joints fall on columns 10, 21 and 32, so the front reads as three boards of about equal
        // length.
        canvas.Fill(Block(1, 15, 32, 5), "wood", (x, _) => (int)x % 11 == 10 ? 1.4 : 2.4, Edge.Ink);
        // The row at the back edge is tested before the noise, so stains never break its light
        // line. Where the noise is above 0.68 the wood drops from 4.2 to 2.6.
        canvas.Fill(Block(1, 7, 32, 9), "wood", (x, y) => (int)y == 7 ? 5.4 : Noise.Spots(x, y, 2.5, 8) > 0.68 ? 2.6 : 4.2, Edge.Ink);
        canvas.Put(Block(3, 4, 8, 5, 0.3, 1), "ink blue1-4");
        canvas.Put(Block(5, 1, 2, 5, 0, 1).And(Block(9, 1, 2, 5, 0, 1)), "steel");
        canvas.Stroke(15, 12, 20, 10, "stone5");
        canvas.Stroke(15, 11, 15, 13, "stone4");
        canvas.Fill(Ball(26, 11, 3.5, 2.6), "gun", 4, Edge.Ink);
        canvas.Fill(Ball(26, 11, 1.2, 1), "ink");
        return canvas;
    }

    /// <summary>A cupboard below, plates above.</summary>
    static Canvas Dresser()
    {
        var canvas = new Canvas(34, 40);
        // The dark back panel has to come first, as plates, cups and boards are all laid over it.
        canvas.Fill(Block(3, 2, 28, 20), "wood", 1.5);
        canvas.Fill(Block(2, 1, 30, 3), "wood", 4.8);
        for (int i = 0; i < 4; i++)
        {
            canvas.Fill(Ball(7.5 + i * 6.5, 9, 2.6, 2.8), "stone6");
            canvas.Fill(Ball(7.5 + i * 6.5, 9, 1.3, 1.4), i % 2 == 0 ? "blue3" : "rust4");
        }
        canvas.Fill(Block(3, 12, 28, 1), "sand4");
        // The places are 5 apart, but 20 is left out, so one cup is missing from the row.
        foreach (var (x, color) in new[] { (5, "teal4"), (10, "stone5"), (15, "rust4"), (25, "stone5") }) canvas.Fill(Block(x, 15, 3, 4), color);
        canvas.Fill(Block(1, 19, 32, 4), "wood", (_, y) => y < 20 ? 5.9 : 4.8, Edge.Ink);
        // Two doors of 16 pixels side by side, from 1 to 16 and from 17 to 32. The knobs below
        // stand at 14 and 19, equally far from the line where the doors meet.
        foreach (int x in new[] { 1, 17 })
        {
            canvas.Put(Block(x, 23, 16, 15, 0, 1), "wood", add: -0.3);
            canvas.Fill(Block(x + 3, 26, 10, 9), "wood", (_, y) => y < 27 ? 1.4 : 2.6);
        }
        canvas.Stroke(14, 30, 14, 31, "rust6");
        canvas.Stroke(19, 30, 19, 31, "rust6");
        return canvas;
    }

    /// <summary>Two boards on the wall with preserves, a trunk below.</summary>
    static Canvas HangingShelf()
    {
        var canvas = new Canvas(34, 42);
        string[] contents = ["rust4", "olive4", "sand6", "rust2", "teal4", "violet3"];
        for (int board = 0; board < 2; board++)
        {
            // The boards lie at 10 and 22. Jars, lids and glints are all measured up from here, so
            // moving a board takes its jars along.
            int floor = 10 + board * 12;
            for (int i = 0; i < 5; i++)
            {
                // Leaves one gap per board, at a different place: the fourth jar on the upper
                // board (3 % 5) and the first on the lower one ((0 + 3) % 5).
                if ((i + board * 3) % 5 == 3) continue;
                int x = 3 + i * 6;
                // With six contents, i * 2 stays on even indices on the upper board, and the added
                // 3 moves the lower board to odd ones. So no colour is found on both.
                canvas.Fill(Block(x, floor - 6, 5, 6), contents[(i * 2 + board * 3) % contents.Length], 0, Edge.Ink);
                canvas.Fill(Block(x, floor - 7, 5, 1), "stone5");
                canvas.Stroke(x + 1, floor - 5, x + 1, floor - 4, "stone6");
            }
            canvas.Fill(Block(1, floor, 32, 2), "wood", (_, y) => y < floor + 1 ? 5.4 : 3, Edge.Ink);
        }
        canvas.Put(Block(4, 28, 26, 12, 0.5, 2), "wood");
        canvas.Fill(Block(4, 32, 26, 1), "ink");
        foreach (int x in new[] { 8, 24 }) canvas.Stroke(x, 28, x, 39, "stone3");
        return canvas;
    }

    /// <summary>
    /// The top takes rows 4 to 9, and three drawers of 6 rows follow at 10, 16 and 22, each with
    /// its handle 3 rows down. The teal piece comes last, as it stands on the top and reaches up
    /// behind it to row 1.
    /// </summary>
    static Canvas Drawers()
    {
        var canvas = new Canvas(18, 30);
        canvas.Fill(Block(1, 4, 16, 6), "wood", (_, y) => y < 5 ? 5.9 : 4.8, Edge.Ink);
        for (int y = 10; y < 28; y += 6)
        {
            canvas.Put(Block(1, y, 16, 6, 0, 1), "wood", add: -0.2);
            canvas.Stroke(7, y + 3, 10, y + 3, "rust6");
        }
        canvas.Put(Block(4, 1, 5, 6, 0.4, 1), "teal2-5");
        return canvas;
    }

    /// <summary>
    /// Painted from the head to the foot: frame and bars, mattress, pillow, quilt, and last the
    /// foot end, which begins in row 30 right where the quilt stops.
    /// </summary>
    static Canvas PatchedBed()
    {
        string[] cloths = ["teal3", "sand5", "olive4", "skin2", "stone4"];
        var canvas = new Canvas(18, 34);
        canvas.Put(Block(1, 1, 16, 9, bevel: 1), "gun");
        foreach (int x in new[] { 4, 8, 12 }) canvas.Fill(Block(x, 3, 2, 4), "ink");
        canvas.Put(Block(2, 6, 14, 24, 1, 2), "stone2-6");
        canvas.Put(Block(4, 8, 10, 5, 1, 1.5), "stone3-6", add: 0.4);
        canvas.Fill(Block(2, 15, 14, 15), "bark1", 0, Edge.Ink);
        // The nine patches are counted row by row: i % 3 is the column and i / 3 the row. The last
        // column is only 4 wide, so that it ends at 16 with the quilt. The cloths come to 0 2 4, 2
        // 4 1 and 4 1 3, so patches that share a side always differ.
        for (int i = 0; i < 9; i++) canvas.Fill(Block(2 + i % 3 * 5, 15 + i / 3 * 5, i % 3 == 2 ? 4 : 4.9, 4.9), cloths[(i * 2 + i / 3) % cloths.Length]);
        canvas.Put(Block(1, 30, 16, 3, bevel: 1), "gun");
        return canvas;
    }

    /// <summary>Canvas between two bars: for one night, or for years.</summary>
    static Canvas Cot()
    {
        var canvas = new Canvas(18, 32);
        foreach (int y in new[] { 5, 16, 27 }) canvas.Stroke(1, y + 2, 16, y + 2, "stone2");
        // The hem is tested first, so no crease runs through it. Adding 0.4 of y makes the creases
        // lean: they move 2 columns to the left for every 5 rows down.
        canvas.Fill(Block(3, 2, 12, 27), "olive2-5", (x, y) => y > 26 ? 0 : (int)(x + y * 0.4) % 7 == 0 ? 1 : 2, Edge.Ink);
        // The bars come after the cloth, to cover its long edges at columns 3 and 14.
        foreach (int x in new[] { 1, 14 }) canvas.Put(Block(x, 1, 3, 29, 0.3, 1), "wood");
        canvas.Put(Block(4, 3, 10, 5, 1, 1.5), "sand3-6");
        canvas.Put(Block(4, 21, 10, 6, 0.5, 1.5), "stone2-5");
        canvas.Stroke(4, 24, 13, 24, "rust3");
        return canvas;
    }

    /// <summary>
    /// Posts and slats come first, as the seat has to cover them where it crosses. It is shaded in
    /// three steps from its light back edge to the dark front.
    /// </summary>
    static Canvas Chair()
    {
        var canvas = new Canvas(14, 22);
        foreach (int x in new[] { 2, 10 }) canvas.Put(Block(x, 1, 2, 20, 0, 1), "wood");
        foreach (int y in new[] { 3, 7 }) canvas.Fill(Block(3, y, 8, 2), "wood", 4.4, Edge.Ink);
        canvas.Fill(Block(1, 12, 12, 5), "wood", (_, y) => y < 13 ? 5.8 : y > 15.5 ? 2.4 : 4.6, Edge.Ink);
        return canvas;
    }

    /// <summary>
    /// Back, seat, arms, feet, cushion: each part overlaps the one before it. The cushion comes
    /// last because it lies on both back and seat, in rows 7 to 13, while the seat begins in row
    /// 12.
    /// </summary>
    static Canvas Settle()
    {
        var canvas = new Canvas(34, 26);
        canvas.Put(Block(2, 1, 30, 14, 1, 2), "ink teal1-4");
        canvas.Stroke(17, 3, 17, 13, "teal1");
        canvas.Put(Block(3, 12, 28, 9, 1, 2), "teal1-5");
        foreach (int x in new[] { 1, 28 }) canvas.Put(Block(x, 9, 5, 13, 1, 1.5), "ink teal1-5");
        foreach (int x in new[] { 4, 28 }) canvas.Put(Block(x, 22, 2, 3, 0, 1), "wood");
        canvas.Put(Block(7, 7, 7, 7, 1, 1.5), "rust2-6");
        return canvas;
    }

    static Canvas FloorLamp()
    {
        var canvas = new Canvas(16, 36);
        canvas.Put(Ball(8, 33, 5, 2).AtMost(1), "brass");
        canvas.Put(Limb(8, 12, 0.8, 8, 32, 0.8), "brass");
        // Drawn after the pole, whose upper end at row 12 it hides. The lower rim is tested first
        // and is light all round; above it the left side is one step lighter than the right.
        canvas.Fill(Plate([(5, 2), (11, 2), (14, 12), (2, 12)], 0), "rust4-6", (x, y) => y > 10 ? 2 : x < 9 ? 1 : 0, Edge.Ink);
        return canvas;
    }

    /// <summary>Clay, with bread in it on good days.</summary>
    static Canvas Oven()
    {
        var canvas = new Canvas(34, 44);
        canvas.Put(Block(20, 1, 6, 16, 0, 1.5), "brick");
        canvas.Put(Lumped(), "plaster");
        // Mouth and embers are ovals cut off at row 32, where the brick base begins. The embers
        // must follow the mouth, or its dark would cover them.
        canvas.Fill(Ball(15, 29, 7, 6.5).Where((_, y) => y < 32), "ink dusk", 0, Edge.Ink);
        canvas.Fill(Ball(15, 31, 5, 3.6).Where((_, y) => y < 32), "rust3-6", (x, y) => 3.5 * Noise.Spots(x, y, 2, 5));
        // Every fourth row is mortar. Between these rows the joints stand 8 apart and move by 4
        // from course to course: at rows 33-35 they fall on 8, 16, 24 and 32, at rows 37-39 on 4,
        // 12, 20 and 28.
        canvas.Fill(Block(1, 32, 32, 10), "brick", (x, y) => (int)y % 4 == 0 || ((int)x + (int)y / 4 % 2 * 4) % 8 == 0 ? 1.2 : 2.8, Edge.Ink);
        canvas.Fill(Block(1, 32, 32, 2), "plaster", 5, Edge.Ink);
        return canvas;

        static Shape Lumped() => Lump([(5, 33), (4, 22), (10, 14), (24, 14), (30, 22), (29, 33)], 1, 8);
    }

    /// <summary>
    /// The hob lies in rows 9 to 16, the front below it. In the oven window only the lowest rows
    /// take index 2, rust3, and look like a glow. The pot comes last, as it stands on the hob and
    /// hides part of it.
    /// </summary>
    static Canvas Cooker()
    {
        var canvas = new Canvas(18, 34);
        canvas.Fill(Block(1, 9, 16, 8), "stone3-6", (_, y) => y < 10 ? 3 : 2, Edge.Ink);
        canvas.Fill(Ball(12.5, 13, 2.5, 1.6), "ink");
        canvas.Put(Block(1, 17, 16, 15, 0.3, 1), "stone2-6");
        canvas.Fill(Block(4, 22, 10, 6), "ink dusk rust3", (_, y) => y > 25 ? 2 : 0, Edge.Ink);
        foreach (int x in new[] { 4, 8, 12 }) canvas.Stroke(x, 19, x + 1, 19, "rust3");
        canvas.Put(Block(2, 5, 8, 8, 1, 1.5), "ink blue1-4");
        canvas.Stroke(3, 4, 8, 4, "stone5");
        canvas.Stroke(5, 2, 6, 2, "stone5");
        return canvas;
    }

    /// <summary>
    /// Seven stems start from the same point, 9, 19, and each ends thicker than it began, which
    /// makes the leaf. The pot comes afterwards and covers the point where they meet.
    /// </summary>
    static Canvas HousePlant()
    {
        var canvas = new Canvas(18, 30);
        foreach (var (x, y) in new[] { (2, 10), (15, 9), (5, 4), (12, 3), (9, 2), (3, 16), (15, 16) }) canvas.Put(Limb(9, 19, 0.8, x, y, 1.8), "olive2-6");
        canvas.Put(Plate([(4, 19), (14, 19), (12, 28), (6, 28)], 0.4, 1.5), "rust1-4");
        return canvas;
    }

    // What hangs on walls.

    static Canvas Framed(int width, Ramp frame)
    {
        // The frame runs from 1 to width - 2 and over rows 2 to 14. For a width of 16 its inside
        // is the block at 3, 4 of 10 by 9 pixels that the callers fill, which leaves 2 pixels of
        // frame on each side.
        var canvas = new Canvas(width, 20);
        canvas.Put(Block(1, 2, width - 2, 13, bevel: 1), frame);
        return canvas;
    }

    static Canvas Dunes()
    {
        var canvas = Framed(16, "brass");
        canvas.Fill(Block(3, 4, 10, 9), "blue4");
        canvas.Fill(Block(9, 5, 2, 2), "rust6");
        // Both dunes are ovals larger than the picture. The conditions cut them at its sides and
        // at row 13, or sand would lie on the frame. The darker one is drawn second and so stands
        // in front.
        canvas.Fill(Ball(5, 13, 5, 4).Where((x, y) => x > 3 && y < 13), "sand5");
        canvas.Fill(Ball(11, 14, 5, 4).Where((x, y) => x < 13 && y < 13), "sand3");
        return canvas;
    }

    static Canvas Family()
    {
        var canvas = Framed(16, "wood");
        canvas.Fill(Block(3, 4, 10, 9), "sand6");
        foreach (var (x, y, coat) in new[] { (4, 6, "rust3"), (9, 5, "teal3"), (7, 8, "sand2") })
        {
            // The height 11 - y makes every coat end at row 13, the lower edge of the picture,
            // however tall the person is: from 8 it is 5 high, from 7 it is 6, from 10 it is 3.
            // The last of the three is painted over the others and stands in front.
            canvas.Fill(Block(x, y + 2, 3, 11 - y), coat);
            canvas.Fill(Block(x, y, 3, 2), "skin3");
            canvas.Stroke(x, y, x + 2, y, "bark1");
        }
        return canvas;
    }

    static Canvas TankPicture()
    {
        var canvas = Framed(16, "gun");
        canvas.Fill(Block(3, 4, 10, 9), "blue1");
        // Six rows of ten signs, parted by slashes. Ten is the full inner width of the frame, so a
        // longer row would run over it.
        canvas.Type(3, 5, "......0000/.00000..../.0000...../0000000000/0000000000/.00000000.", "stone6");
        return canvas;
    }

    /// <summary>
    /// One drawing for both clocks: west turns the hands and lets the pendulum hang to the other
    /// side. The rod and its weight choose between 9 and 7 separately, and both have to agree or
    /// the weight comes off the rod.
    /// </summary>
    static Canvas Clock(bool west)
    {
        var canvas = new Canvas(16, 22);
        canvas.Put(Block(3, 1, 10, 19, 0.5, 1), "wood");
        canvas.Fill(Ball(8, 6, 3.6, 3.6), "stone6");
        canvas.Stroke(8, 6, 8, west ? 8 : 4, "ink");
        canvas.Stroke(8, 6, west ? 6 : 9, 6, "ink");
        canvas.Fill(Block(5, 11, 6, 7), "bark1");
        canvas.Stroke(8, 11, west ? 9 : 7, 15, "rust5");
        canvas.Fill(Ball(west ? 9 : 7, 16, 1.4, 1.4), "rust6");
        return canvas;
    }

    /// <summary>
    /// The rail comes first, then the coats, wider at the hem than at the shoulders. The hat is
    /// last, because it hangs over the collar of the right coat.
    /// </summary>
    static Canvas Coats()
    {
        var canvas = new Canvas(18, 26);
        canvas.Fill(Block(1, 2, 16, 3), "wood", (_, y) => y < 3 ? 5 : 3.6, Edge.Ink);
        canvas.Put(Plate([(3, 6), (7, 6), (9, 20), (2, 20)], 0.4, 1.5), "olive1-4");
        canvas.Put(Plate([(11, 6), (15, 6), (16, 16), (10, 16)], 0.4, 1.5), "rust1-4");
        canvas.Put(Ball(13, 5, 3.5, 2), "sand3-6");
        return canvas;
    }

    static Canvas Pans()
    {
        var canvas = new Canvas(32, 20);
        canvas.Fill(Block(1, 2, 30, 2), "gun", 4, Edge.Ink);
        foreach (var (x, size, metal) in new[] { (5, 4.0, "gun"), (14, 3.2, "brass"), (22, 2.4, "gun"), (28, 2.0, "rusty") })
        {
            canvas.Stroke(x, 4, x, 8, "stone3");
            // The middle lies one radius below row 8, so pans of every size begin where their hook
            // ends: 4.0 gives a middle at 12, 2.0 one at 10. The places are chosen so that
            // neighbours don't touch.
            canvas.Put(Ball(x, 8 + size, size, size).AtMost(1.5), metal);
        }
        return canvas;
    }

    /// <summary>Somebody has crossed out half of it.</summary>
    static Canvas WallMap()
    {
        var canvas = new Canvas(32, 22);
        canvas.Fill(Block(2, 2, 28, 16), "sand4-7", (x, y) => Noise.Spots(x, y, 5, 3) > 0.55 ? 1 : 2, Edge.Ink);
        canvas.Fill(Ball(22, 7, 5, 3), "blue3");
        // Each dash is 3 pixels long. Together they lead from the lower left towards the cross,
        // which is made of the two strokes that follow.
        foreach (var (x, y) in new[] { (5, 13), (9, 11), (13, 12), (17, 9) }) canvas.Stroke(x, y, x + 2, y, "rust3");
        canvas.Stroke(22, 12, 25, 15, "rust2");
        canvas.Stroke(25, 12, 22, 15, "rust2");
        canvas.Stroke(5, 5, 7, 5, "bark1");
        return canvas;
    }
}
