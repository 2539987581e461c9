/*
 * Draws the furnishings of rooms, from beds and shelves to doors and things that lie on counters,
 * and enters them in a ThingList. Draw is the way in: it calls one method per thing, passing a
 * ramp, a state or a loader where several things share a shape. Shapes are layered from back to
 * front, so the order of calls inside a method decides what stays visible. Methods that return a
 * Picture have finished it themselves, and the others hand over the canvas. Doors, chests and
 * wardrobes give the closed picture first and the open one second.
 */
using static Vantor.ContentTool.Shape;

namespace Vantor.ContentTool;

/// <summary>What stands in rooms: a light top and a darker front.</summary>
static class Furniture
{
    public static void Draw(ThingList things)
    {
        things.Add("bed", Bed("rust1-5"));
        things.Add("bed-blue", Bed("ink blue1-4"));
        things.Add("quilt", Quilt("rust1-5"));
        things.Add("table", Table(), cells: 2);
        things.Add("stool", Stool());
        things.Add("counter", Box(16, 8, 13, "wood"));
        things.Add("shelf", Shelf(Books), cells: 2);
        things.Add("shelf-goods", Shelf(Goods), cells: 2);
        things.Add("shelf-bottles", Shelf(Spirits), cells: 2);
        things.Add("shelf-parts", Shelf(Parts), cells: 2);
        things.Add("locker", Locker());
        things.Add("stove", Stove());
        things.Add("chest", 1, Chest(open: false), Chest(open: true));
        things.Add("poster", Poster());
        things.Add("rug", 3, [Rug()]);
        // SunHigh is also the height of the sun patch inside Window, so the value given here and
        // the picture change together.
        things.Add("window", 1, [Window()], under: SunHigh);
        things.Add("window-red", 1, [Window("rust1-4")], under: SunHigh);
        things.Add("window-green", 1, [Window("olive2-5")], under: SunHigh);
        things.Add("bottles", 1, [Bottles()], under: -CounterHigh);
        things.Add("till", 1, [Till()], under: -CounterHigh);
        things.Add("papers", 1, [Papers()], under: -CounterHigh);
        things.Add("door", 1, Door(open: false), Door(open: true));
        things.Add("steeldoor", 1, SteelDoor(open: false), SteelDoor(open: true));
        things.Add("wardrobe", 1, Wardrobe(open: false), Wardrobe(open: true));
        things.Add("note", 1, Note(2), Note(3));
    }

    static Canvas Box(int width, int top, int front, Ramp ramp)
    {
        // One pixel is left free on each side. The counter, 16 wide with a top of 8 and a front of
        // 13, gets a canvas of 18 by 23.
        var canvas = new Canvas(width + 2, top + front + 2);
        // The front's first row is dark, as the shadow under the top, and each fifth column is a
        // groove between boards.
        canvas.Fill(Block(1, 1 + top, width, front), ramp, (x, y) => (int)y == 1 + top ? 1.6 : (int)x % 5 == 4 ? 1.5 : 2.8);
        canvas.Fill(Block(1, 1, width, top), ramp, (_, y) => (int)y == 1 ? 5.9 : (int)y % 5 == 0 ? 3.5 : 4.6);
        return canvas;
    }

    /// <summary>Laid for whoever comes home first.</summary>
    static Canvas Table()
    {
        var canvas = new Canvas(34, 25);
        // The legs start at row 13, behind the front and the top, so they have to be painted
        // before both.
        foreach (int x in new[] { 3, 28 }) canvas.Put(Block(x, 13, 3, 11, 0, 1), "wood", add: -0.6);
        canvas.Fill(Block(1, 14, 32, 4), "wood", (x, _) => (int)x % 8 == 7 ? 1.6 : 2.6, Edge.Ink);
        // The top runs through row 14, where the front begins. Painted later, it wins that row and
        // no gap shows between them.
        canvas.Fill(Block(1, 4, 32, 11), "wood", (x, y) => (int)y == 4 ? 5.9 : (int)y % 4 == 0 ? 3.6 : 4.6, Edge.Ink);
        canvas.Fill(Ball(9, 9.5, 4, 2.6), "stone4-6", (x, y) => x + y < 18 ? 2 : 1, Edge.Ink);
        canvas.Fill(Ball(9, 9.2, 1.8, 1), "rust4");
        canvas.Put(Block(18, 5, 3, 6, 0.4, 1), "stone3-6");
        canvas.Put(Block(26, 4, 3, 7, 0.5, 1), "teal2-5");
        canvas.Stroke(27, 1, 27, 3, "teal4");
        return canvas;
    }

    const int CounterHigh = 15, SunHigh = 34;

    /// <summary>Hangs in the wall; below it the sun lies on the floor.</summary>
    static Picture Window(Ramp? curtains = null)
    {
        var canvas = new Canvas(18, 16);
        canvas.Put(Block(1, 1, 16, 14, bevel: 1), "wood");
        // Light falls in diagonal bands chosen by x - y: -1 gives the bright streak, -7 the dark
        // lower left corner, and 8 the plain middle step.
        canvas.Fill(Block(3, 3, 12, 10), "blue3-4 stone6", (x, y) => (x - y) switch { > -2 and < 1 => 2, < -5 => 0, _ => 1 }, Edge.Ink);
        canvas.Stroke(9, 3, 9, 12, "sand2");
        // Without curtains the window stays bare. Otherwise they come after the glass and its bar,
        // covering columns 2 to 5 and 12 to 15 with stripes one pixel wide.
        if (curtains != null)
            foreach (int x in new[] { 2, 12 }) canvas.Fill(Block(x, 2, 4, 12), curtains, (at, _) => (int)at % 2 == 0 ? 2 : 1, Edge.Ink);
        // The patch of sun slants to the right, by 11.9 at its lowest row, and so ends near column
        // 41 of 46. The same margin on the left keeps the window centred.
        const int side = 14, above = 10;
        Color sun = ((Color)"stone6").Faded(0.17);
        var all = Picture.Map(18 + 2 * side, 16 + above + SunHigh, (x, y) =>
        {
            // Rows count from the top of the patch, which lies 10 rows below the window. At 20
            // rows down it starts at column 14 + 2 + 7 = 23 and is 13 wide.
            double down = y - 16 - above, left = side + 2 + down * 0.35;
            return down >= 0 && x >= left && x < left + 13 ? sun : default;
        });
        // The window is laid over the empty top of the larger picture, shifted by the side margin,
        // so it doesn't touch the sun.
        return all.Draw(canvas.Finish(), side, 0);
    }

    // What stands on counters.

    static Picture Bottles()
    {
        var canvas = new Canvas(16, 12);
        foreach (var (x, glass) in new[] { (2, "teal2-5"), (6, "rust2-5"), (11, "olive2-5") })
        {
            // Bodies begin at row 5, right under the necks, and end on the same row, so the
            // bottles stand level.
            canvas.Put(Block(x, 5, 3, 6, 0.4, 1), glass);
            canvas.Stroke(x + 1, 2, x + 1, 4, "stone5");
        }
        return canvas.Finish();
    }

    static Picture Till()
    {
        var canvas = new Canvas(16, 14);
        canvas.Put(Block(2, 6, 12, 7, 0.4, 1.5), "brass");
        // The upper part reaches one row into the brass below it, so the two join without a gap.
        canvas.Put(Block(4, 2, 8, 5, 0.4, 1), "gun");
        canvas.Stroke(6, 4, 9, 4, "acid2");
        foreach (int x in new[] { 4, 7, 10 }) canvas.Stroke(x, 9, x + 1, 9, "bark1");
        return canvas.Finish();
    }

    static Picture Papers()
    {
        var canvas = new Canvas(16, 10);
        canvas.Fill(Plate([(2, 4), (8, 3), (9, 8), (3, 9)], 0), "stone5-6", (x, _) => x < 5 ? 1 : 0, Edge.Ink);
        canvas.Stroke(4, 6, 7, 5, "stone2");
        canvas.Put(Block(11, 4, 3, 5, 0.3, 1), "rust1-4");
        canvas.Stroke(12, 1, 13, 3, "stone5");
        return canvas.Finish();
    }

    static Canvas Bed(Ramp cover)
    {
        var canvas = new Canvas(18, 34);
        canvas.Put(Block(1, 1, 16, 9, bevel: 1), "wood");
        canvas.Put(Block(2, 6, 14, 24, 1, 2), "stone2-6");
        canvas.Put(Block(4, 8, 10, 5, 1, 1.5), "stone3-6", add: 0.4);
        // The cover goes last because it hides the lower part of the sheet and adds the foot of
        // the bed.
        Cover(canvas, cover);
        return canvas;
    }

    /// <summary>The lower half of a bed, to lie over somebody.</summary>
    static Canvas Quilt(Ramp cover)
    {
        // The canvas has the same size as the one in Bed, so Cover lands on the same pixels and
        // the quilt fits exactly over a bed drawn at the same place. Change both sizes together.
        var canvas = new Canvas(18, 34);
        Cover(canvas, cover);
        return canvas;
    }

    static void Cover(Canvas canvas, Ramp cover)
    {
        // Diagonal stripes 4 wide return every 12: x + y from 24 to 27 is darkened by 0.6, while
        // 28 to 35 is left as it is.
        canvas.Put(Block(2, 15, 14, 15, 0.8, 2), cover, texture: (x, y) => (int)((x + y) / 4) % 3 == 0 ? -0.6 : 0);
        canvas.Put(Block(1, 29, 16, 4, bevel: 1), "wood");
    }

    static Canvas Stool()
    {
        var canvas = new Canvas(14, 15);
        // Both legs start from one point under the seat, which is painted over them and hides
        // where they meet.
        foreach (int x in new[] { 3, 11 }) canvas.Put(Limb(7, 8, 1, x, 13, 1), "wood");
        canvas.Put(Ball(7, 5, 5.5, 3.2).AtMost(1), "rust1-5");
        return canvas;
    }

    /// <summary>Three boards, each laden from its number and the row where its things stand.</summary>
    public static Canvas Shelf(Action<Canvas, int, int> load)
    {
        var canvas = new Canvas(34, 40);
        canvas.Fill(Block(1, 5, 32, 33), "wood", 1.5);
        canvas.Fill(Block(1, 1, 32, 4), "wood", 4.6);
        for (int board = 0; board < 3; board++)
        {
            // The boards lie at rows 15, 26 and 37, which leaves 10 free rows above each. A loader
            // that stacks higher paints over the board above, or over the top edge.
            int floor = 15 + board * 11;
            // Loaders fill upwards from the row just above the floor. The board is painted after
            // them, so it stays whole if they reach into it.
            load(canvas, board, floor);
            canvas.Fill(Block(1, floor, 32, 1), "sand4");
        }
        return canvas;
    }

    static void Books(Canvas canvas, int board, int floor)
    {
        string[] covers = ["rust3", "teal3", "stone4", "olive4", "blue2", "violet2", "sand5"];
        for (int x = 3, i = 0; x < 29; x += 3, i++)
        {
            // One number settles gap, height and colour. At 0.15 or less the place stays empty;
            // 0.5 gives a book 7 high in colour 48 % 7 = 6, the last one.
            double chance = Noise.Hash(i, board, 4);
            if (chance > 0.15) canvas.Fill(Block(x, floor - 5 - (int)(chance * 4), 2, 5 + (int)(chance * 4)), covers[(int)(chance * 97) % covers.Length]);
        }
    }

    /// <summary>Boxes, tins and sacks.</summary>
    static void Goods(Canvas canvas, int board, int floor)
    {
        string[] paints = ["sand2-5", "rust2-4", "teal2-4", "stone3-5", "olive3-5"];
        // The loop moves x itself, by the width of each box plus 1. The last box can start at
        // column 26, and at the greatest width of 7, for a hash below 1, it ends just at the
        // shelf's side.
        for (int x = 3, i = 0; x < 27; i++)
        {
            double chance = Noise.Hash(i, board, 11);
            int wide = 4 + (int)(chance * 4), high = 4 + (int)(Noise.Hash(i, board, 12) * 5);
            // Each board starts two paints further on, so boxes above one another don't repeat the
            // same order: the second board begins with teal.
            Ramp paint = paints[(i + 2 * board) % paints.Length];
            canvas.Fill(Block(x, floor - high, wide, high), paint, (_, y) => (int)y == floor - high ? 2.9 : 1.6);
            // Boxes of 4 or 5 are too narrow for a label; one of 6 gets a label 4 wide.
            if (wide > 5) canvas.Fill(Block(x + 1, floor - high + 2, wide - 2, 1), "stone5");
            x += wide + 1;
        }
    }

    static void Spirits(Canvas canvas, int board, int floor)
    {
        string[] glass = ["teal3", "rust4", "olive4", "sand6", "rust2", "teal4"];
        for (int x = 3, i = 0; x < 29; x += 4, i++)
        {
            // Skipping still advances x and i, so a missing bottle leaves a gap and the others
            // keep their places and colours.
            if (Noise.Hash(i, board, 21) < 0.12) continue;
            // Steps of 5 through 6 colours reach each of them before one returns: 0, 5, 4, 3, 2, 1
            // on the first board. The other boards begin 2 or 4 further on.
            string color = glass[(i * 5 + board * 2) % glass.Length];
            canvas.Fill(Block(x, floor - 5, 3, 5), color);
            canvas.Fill(Block(x + 1, floor - 8, 1, 3), color);
            canvas.Fill(Block(x, floor - 3, 3, 1), "stone5");
        }
    }

    /// <summary>Wheels, tins of oil and iron.</summary>
    static void Parts(Canvas canvas, int board, int floor)
    {
        // Three things fit on a board, at columns 3, 11 and 19. Counting from the board's number
        // makes the first board begin with a wheel, the second with tins and the third with iron.
        for (int x = 3, i = board; x < 26; x += 8, i++)
            switch (i % 3)
            {
                case 0:
                    canvas.Put(Ball(x + 3.5, floor - 4, 4, 4), "rubber");
                    canvas.Fill(Ball(x + 3.5, floor - 4, 1.6, 1.6), "stone4");
                    break;
                case 1:
                    canvas.Fill(Block(x, floor - 7, 3, 7), "rust4");
                    canvas.Fill(Block(x + 4, floor - 5, 3, 5), "blue2");
                    canvas.Fill(Block(x, floor - 5, 3, 1), "stone5");
                    break;
                default:
                    canvas.Fill(Block(x, floor - 3, 7, 3), "stone3");
                    canvas.Fill(Block(x + 1, floor - 6, 4, 3), "stone4");
                    break;
            }
    }

    static Canvas Locker()
    {
        var canvas = new Canvas(16, 38);
        canvas.Put(Block(1, 1, 14, 36, bevel: 1.5), "ink teal1-5");
        for (int y = 7; y < 12; y += 2) canvas.Stroke(5, y, 10, y, "teal1");
        canvas.Stroke(12, 19, 12, 21, "stone5");
        return canvas;
    }

    static Canvas Stove()
    {
        var canvas = new Canvas(18, 42);
        canvas.Put(Limb(9, 16, 2.2, 9, 2, 2.2), "gun");
        // The body starts at row 14 and covers the lower end of the pipe, which reaches down to
        // row 16.
        canvas.Put(Block(1, 14, 16, 27, bevel: 2), "gun");
        canvas.Fill(Block(1, 14, 16, 7), "gun", 4);
        canvas.Fill(Block(4, 27, 10, 7), "rust2-6", (x, y) => 1 + 4 * Noise.Spots(x, y, 2, 3), Edge.Ink);
        return canvas;
    }

    static Canvas Chest(bool open)
    {
        var canvas = new Canvas(16, 18);
        canvas.Put(Block(1, 8, 14, 9, 0.3, 1.5), "wood");
        // The dark inside begins at row 6, where the raised lid ends, and hides the upper edge of
        // the box.
        if (open) canvas.Fill(Block(2, 6, 12, 4), "ink dusk", 0.5);
        canvas.Put(Block(1, open ? 1 : 4, 14, 5, 0.5, 1.5), "wood", add: 0.8);
        // The bands start at the top of the lid, wherever it is, and so come after lid and box to
        // run across both.
        foreach (int x in new[] { 3, 12 }) canvas.Stroke(x, open ? 1 : 4, x, 16, "stone3");
        if (!open) canvas.Put(Block(6, 8, 4, 4, bevel: 1), "brass");
        return canvas;
    }

    /// <summary>Lies on the floor: no outline, and fringes on both ends.</summary>
    static Picture Rug()
    {
        var canvas = new Canvas(48, 32);
        // This lighter ground stays visible in two columns at each end, where the fringes go; the
        // red field covers the rest of it.
        canvas.Fill(Block(0, 2, 48, 28), "sand6", (_, _) => 0);
        canvas.Fill(Block(2, 1, 44, 30), "rust1-4", (x, y) =>
        {
            // The first value is the distance to the nearest edge of the red field. The second
            // grows half as fast sideways as downwards, so equal values form a diamond twice as
            // wide as high.
            double side = Math.Min(Math.Min(x - 2, 46 - x), Math.Min(y - 1, 31 - y)), middle = Math.Abs(x - 24) / 2 + Math.Abs(y - 16);
            // Borders are tested first, so they win over the pattern. In the middle, the centre
            // gives 0 and step 3, 5 gives the dark ring, 7 gives step 2, and 9 or more the plain
            // ground.
            return side < 1 ? 0 : side < 2 ? 3 : side < 3 ? 1 : side < 4 ? 3 : middle < 4 ? 3 : middle < 6 ? 0 : middle < 9 ? 2 : 1;
        });
        for (int y = 3; y < 30; y += 2)
            foreach (int x in new[] { 0, 46 }) canvas.Stroke(x, y, x + 1, y, "sand3");
        return canvas.Finish(outlined: false);
    }

    static Canvas Door(bool open)
    {
        var canvas = new Canvas(18, 26);
        canvas.Put(Block(1, 1, 16, 24, bevel: 1), "wood");
        canvas.Fill(Block(3, 4, 12, 21), "ink dusk", (_, y) => y > 20 ? 1 : 0, Edge.Ink);
        // The leaf hangs on the left. Closed, it fills the 12 columns of the opening; open, it is
        // 4 wide and leaves the dark doorway in view.
        double wide = open ? 4 : 12;
        canvas.Fill(Block(3, 4, wide, 21), "wood", (x, y) => (int)(x - 3) % 4 == 3 || (int)y is 9 or 19 ? 1.6 : open ? 2.6 : 3.6, Edge.Ink);
        if (!open) canvas.Stroke(12, 14, 12, 15, "rust6");
        return canvas;
    }

    static Canvas SteelDoor(bool open)
    {
        var canvas = new Canvas(18, 28);
        canvas.Put(Block(1, 1, 16, 26, bevel: 1.5), "gun");
        canvas.Fill(Block(3, 5, 12, 22), "ink dusk", (_, y) => y > 22 ? 1 : 0, Edge.Ink);
        if (!open)
        {
            // Two leaves of 6 cover the 12 columns of the opening. When open neither is painted,
            // and the dark fill shows instead.
            foreach (int x in new[] { 3, 9 }) canvas.Put(Block(x, 5, 6, 22, 0, 1), "steel");
            // The striped band runs across both leaves, so it has to follow them.
            canvas.Fill(Block(3, 17, 12, 4), "dusk rust5", (x, y) => (int)(x + y) / 3 % 2);
        }
        canvas.Stroke(8, 3, 9, 3, open ? "acid2" : "rust4");
        return canvas;
    }

    /// <summary>Nobody expects what waits in one of them.</summary>
    static Canvas Wardrobe(bool open)
    {
        var canvas = new Canvas(22, 38);
        canvas.Put(Block(3, 1, 16, 35, bevel: 1.5), "wood", add: 0.4);
        canvas.Put(Block(1, 1, 20, 4, bevel: 1), "wood", add: 0.8);
        foreach (int x in new[] { 4, 15 }) canvas.Stroke(x, 36, x + 2, 36, "bark1");
        if (open)
        {
            // The open picture is finished in this branch. The dark inside comes first, then the
            // doors turned to the sides, then two short strokes that the dark would otherwise
            // hide.
            canvas.Fill(Block(5, 7, 12, 27), "ink dusk", (_, y) => y > 31 ? 1 : 0, Edge.Ink);
            foreach (int x in new[] { 1, 18 }) canvas.Put(Block(x, 7, 3, 28, bevel: 1), "wood");
            foreach (int x in new[] { 9, 13 }) canvas.Stroke(x, 16, x, 17, "rust5");
            return canvas;
        }
        // The closed doors take columns 5 to 16, just the width of the opening in the other
        // picture.
        foreach (int x in new[] { 5, 11 })
        {
            canvas.Put(Block(x, 7, 6, 27, bevel: 1), "wood");
            canvas.Fill(Block(x + 2, 10, 2, 9), "sand1");
            canvas.Fill(Block(x + 2, 23, 2, 8), "sand1");
        }
        canvas.Stroke(9, 21, 9, 22, "rust6");
        canvas.Stroke(12, 21, 12, 22, "rust6");
        return canvas;
    }

    static Canvas Poster()
    {
        var canvas = new Canvas(16, 20);
        // The upper left corner, where x + y is below 10, is one step lighter than the rest of the
        // sheet.
        canvas.Fill(Block(2, 2, 12, 15), "sand4-7", (x, y) => x + y < 10 ? 3 : 2);
        canvas.Fill(Block(5, 6, 6, 6), "sand2");
        canvas.Stroke(4, 4, 11, 4, "rust3");
        canvas.Stroke(4, 14, 11, 14, "bark1");
        return canvas;
    }

    /// <summary>Paper that glints, so that one sees it from afar.</summary>
    static Canvas Note(int glint)
    {
        var canvas = new Canvas(16, 16);
        canvas.Put(Plate([(3, 6), (12, 4), (13, 12), (4, 14)], 0.2, 1), "stone3-6");
        canvas.Stroke(6, 8, 10, 7, "stone2");
        canvas.Stroke(6, 10, 10, 9, "stone2");
        // The two strokes cross near the paper's upper right corner. A glint of 2 runs over
        // columns 10 to 13 and rows 3 to 6, and 3 adds one pixel at each end. More than 4 would
        // leave the canvas on the right.
        canvas.Stroke(12 - glint, 4, 12 + glint - 1, 4, "rust6");
        canvas.Stroke(12, 4 - glint + 1, 12, 4 + glint, "rust6");
        return canvas;
    }
}
