/*
 * Draws the halo tower as pixel art: a map of its front and forecourt, a scene of the land around
 * it, and the furniture of its floors. Draw is the way in; it hands the furniture to a ThingList
 * and saves the two large pictures itself. Outside builds the map in layers, ground first and then
 * a canvas of the same size with the tower on it, so the order of its calls decides what covers
 * what. The furniture methods each fill a small canvas of their own from back to front. They share
 * no changing state, only the measures and colour ramps at the top.
 */
using static Vantor.ContentTool.Shape;

namespace Vantor.ContentTool;

/// <summary>光环大楼 from its forecourt, its floors, and its end.</summary>
static class HaloTower
{
    /// <summary>The map outside, in cells; the front of the tower covers the columns 4 to 21 down to row 33.</summary>
    public const int Wide = 26, High = 46;

    /// <summary>
    /// In pixels the front runs from x 64 to 352 and ends above y 544, with its axis at 208. Middle
    /// is written out by itself, so it has to be moved by hand when Left or Right changes, or the
    /// rings and the door leave the centre.
    /// </summary>
    const int Cell = 16, Left = 4 * Cell, Right = 22 * Cell, Foot = 34 * Cell, Middle = 13 * Cell;

    /// <summary>
    /// Ramps are listed from dark to light, and the shading functions below return a step on them,
    /// counted from 0. Light has four steps: 0 is teal3 and 3 is stone6. Putting a colour into the
    /// middle of a ramp shifts the meaning of the steps after it.
    /// </summary>
    const string Steel = "ink dusk teal1 stone1-4", Light = "teal3-5 stone6";

    public static void Draw(Output output)
    {
        var things = new ThingList(output);
        // The 11 belongs to the eleven cells that Panorama draws, 11 * 16 = 176 pixels; change
        // both together.
        things.Add("panorama", 11, [Panorama()]);
        // Both states come from one drawing in which only two colours differ, so the doors stay in
        // place when the power changes.
        things.Add("towerlift", LiftDoors(hasPower: true), cells: 3);
        things.Add("towerlift-dark", LiftDoors(hasPower: false), cells: 3);
        things.Add("smashedwindow", SmashedWindow());
        things.Add("ringcore", RingCore(), cells: 3);
        things.Add("telescope", Telescope());
        things.Add("servers", Servers(), cells: 2);
        things.Add("towerdesk", Desk(), cells: 3);
        things.Add("deadpalm", DeadPlant());
        things.Add("labbench", LabBench(), cells: 2);
        things.Add("vat", Vat(), cells: 2);
        things.Add("brokenvat", BrokenVat(), cells: 2);
        things.Add("labglass", LabGlass());
        things.Add("lunchtable", LunchTable(), cells: 2);
        // Outside works at 16 pixels to a cell. Doubled, a cell of the map is 32 pixels and the
        // whole picture 832 by 1472.
        output.Picture("../GuanghuanTower/Outside", Outside().Enlarged(2));
        output.Picture("Place/光楼周围", Surroundings(), (8, 216), 16);
    }

    /// <summary>The whole map, to be cut into its tiles. The tower stands in the water: when it falls, it is a bridge.</summary>
    public static Picture Outside()
    {
        // Rows 0 to 33 are water, which the tower then covers in columns 4 to 21; rows 34 to 45
        // are the forecourt. The 34 is the same row as in Foot, so a taller tower needs both
        // changed.
        string[] plan = [.. Enumerable.Range(0, High).Select(row => row < 34 ? "##########################" : "##hpppppppppppppppppppph##")];
        Picture ground = Scenes.Paint(plan, new Dictionary<char, string> { ['#'] = "water", ['p'] = "pavement", ['h'] = "heath" });
        // Inlays writes into ground itself, so it has to run before the tower is laid over that
        // picture.
        Inlays(ground);
        var canvas = new Canvas(Wide * Cell, High * Cell);
        // The three tiers step outwards by setbacks of 44, 18 and 0 pixels. The first ends at y
        // 128 but the second starts at 112, so the later tier covers the joint. The third starts
        // at 336, just where the second ends.
        Tier(canvas, Left + 44, Right - 44, 0, 8 * Cell, 3);
        Tier(canvas, Left + 18, Right - 18, 7 * Cell, 21 * Cell, 8);
        // The ring reaches 176 pixels to either side of the axis, from x 32 to 384, so it stands
        // 32 pixels clear of the widest tier. It needs the wall of the second tier already there
        // to throw its shadow on.
        Ring(canvas, 12 * Cell + 8, 176, 34);
        // The ledges follow the second tier because their windows are cut into its wall.
        Ledge(canvas, 6 * Cell, 12 * Cell);
        Ledge(canvas, 17 * Cell, 21 * Cell);
        Tier(canvas, Left, Right, 21 * Cell, Foot, 5);
        Ring(canvas, 27 * Cell, 204, 40);
        // The glow of the lower ring reaches down to about y 502 and the porch begins at 498, so
        // the porch comes last and is not tinted.
        Entrance(canvas);
        // Two cells of the forecourt show what the whole front will be.
        return ground.Draw(canvas.Finish(), 0, 0).Draw(Rubble(), 4 * Cell, 43 * Cell).Draw(FallenFront(), 21 * Cell, 43 * Cell);
    }

    /// <summary>The open world around the tower, from cell (140, 209): what one sees behind the blast.</summary>
    static Picture Surroundings()
    {
        // One character is one cell, and the rows are equally long. A new character needs its
        // ground in the dictionary below.
        string[] plan =
        [
            "~~~~~~~~~~~~~~~~~~~~~~~~",
            "~~~~~~~~~~~~~~~~~~~~~~~~",
            "~~~~~~~~~~~~~~~~~~~~~~~~",
            "~~~~~~~~~~~~~~~~~~~~~~~~",
            "~~~~~~~~~~~~~~~~~~~~~~~~",
            "~~~~~~~~~~~~~~~~~~wwwwww",
            "~~~~~~~~~~~~~~~~wwwwwwww",
            "~~~~~~~~~wwwwwwwwwwwwwww",
            "~~~~~~~wwwwwwwwwwwwwwwww",
            "~~~~~~~~~~++++IIIIwwwwww",
            "~~~~~~~~~wwww+IIIIwwwwww",
            "......~~~wwww++wwIwwwwww",
            "........~wwwwwwwwwwwwwww",
            ",.......wwwwwwwwwwwwwwww",
        ];
        return Scenes.Paint(plan, new Dictionary<char, string> { ['~'] = "water", ['w'] = "snow", ['+'] = "pavement", ['I'] = "icecliff", ['.'] = "sand", [','] = "grass" });
    }

    /// <summary>Joins on all sides, as it is laid side by side.</summary>
    static Picture Rubble()
    {
        var canvas = new Canvas(Cell, Cell);
        canvas.Fill(Block(0, 0, Cell, Cell, 0), "ink dusk", 1);
        // Each stone is put nine times, shifted by a whole cell in both directions, so that what
        // leaves the tile on one side comes in on the other. The stone at x 14 with size 3 reaches
        // to about 17; its copy at x -2 supplies the missing piece at the left edge.
        foreach (var (x, y, size, turn) in new[] { (3.0, 3.0, 3.4, 10.0), (11, 2, 2.6, 50), (7, 8, 3.8, 30), (14, 9, 3, 70), (2, 12, 2.8, 20), (10, 14, 3.2, 0) })
            foreach (int right in new[] { -Cell, 0, Cell })
                foreach (int down in new[] { -Cell, 0, Cell })
                    canvas.Put(Block(-size, -size * 0.7, size * 2, size * 1.4, 0.3, 1.6).At(x + right, y + down, turn), size > 3.3 ? "dusk stone1-3" : "dusk stone1-2", add: -0.4);
        // An outline round the tile would show as a grid where the tiles meet.
        return canvas.Finish(outlined: false);
    }

    /// <summary>A piece of the front, windows up: so one walks over the tower to the other bank.</summary>
    static Picture FallenFront()
    {
        var canvas = new Canvas(Cell, Cell);
        // Light on the top and left edge, shade on the bottom and right: a bevel of one pixel that
        // makes each cell read as a plate.
        canvas.Fill(Block(0, 0, Cell, Cell, 0), "dusk stone1-4", (x, y) => y < 1 || x < 1 ? 4 : y > 15 || x > 15 ? 1 : 3);
        // The glint is the diagonal where x + y lies between 11 and 14; the point (6, 7) gives 13
        // and is bright. The cracks are drawn after it and cross it.
        canvas.Fill(Block(3, 4, 10, 8, 0), "ink teal1-3", (x, y) => x + y is > 11 and < 14 ? 3 : 1.5, Edge.Ink);
        canvas.Stroke(5, 4, 8, 8, "blue4");
        canvas.Stroke(8, 8, 7, 11, "blue4");
        return canvas.Finish(outlined: false);
    }

    /// <summary>Floors of two cells: a band of glass above a band of steel.</summary>
    static void Tier(Canvas canvas, int left, int right, int top, int foot, int seed)
    {
        // The shade is a sum: a base that falls from left to right, then the joints, the tint of
        // the plate and the dirt at the foot. Each term can be changed alone.
        canvas.Fill(Block(left, top, right - left, foot - top, 0), Steel, (x, y) =>
        {
            // Floors are counted from the foot upwards, so a height that is no multiple of 32
            // leaves its cut floor at the top. The lowest tier is 208 high: six floors and half of
            // a seventh.
            int up = (int)(foot - y), column = (int)(x - left);
            double step = 3.9 - (x - left) / (right - left) * 0.7;
            if (column % 32 is 0 or 1) step += column % 32 == 0 ? 1.2 : -1;
            // Within a floor of 32 rows, row 31 is the lit lip, row 0 the dark joint under it, and
            // row 15 the line between steel and glass.
            step += (up % 32) switch { 31 => 1.2, 0 => -1.4, 15 => -1, _ => 0 };
            // The hash takes the number of the plate, not the pixel, so a whole plate of 32 by 32
            // turns a little lighter or darker. The last term darkens an uneven strip along the
            // foot.
            return step + (Noise.Hash(column / 32, up / 32, seed) - 0.5) * 0.4 - (up < 4 + 5 * Noise.Spots(x, y, 6, seed) ? 1 : 0);
        }, Edge.Ink);
        // A pane starts 29 rows above the foot of its floor and is 12 high, which keeps it between
        // the middle line and the lip. The test against top is tight: the highest panes of the
        // first tier start at y 3 and need more than 2, so a tier one row shorter loses a row of
        // windows.
        for (int y = foot - 29; y > top + 2; y -= 32)
            for (int x = left + 5; x + 24 <= right; x += 32) Pane(canvas, x, y, seed);
        // A line of light runs up each edge.
        foreach (int x in new[] { left + 1, right - 3 }) canvas.Fill(Block(x, top + 2, 2, foot - top - 4, 0), Light, (px, _) => px < x + 1 ? 2 : 1);
    }

    static void Pane(Canvas canvas, int x, int y, int seed)
    {
        // One number per pane decides its fate: above 0.82 it is lit in rust, below 0.10 it is
        // broken, otherwise it is plain glass. It comes from position and seed, so moving a tier
        // also deals out its windows anew.
        double chance = Noise.Hash(x, y, seed);
        // The hole has its centre 6 to 18 pixels into the pane and widens by 0.4 to each side per
        // row, with a ragged rim from the second hash. Pixels beside the hole fall through to the
        // glint tests, so a broken pane keeps its reflections. The glints slant because 1.4 is
        // added per row: five rows down they lie 7 pixels further left.
        canvas.Fill(Block(x, y, 24, 12, 0), chance > 0.82 ? "rust3-5" : "ink teal1-3 blue4", (px, py) => chance > 0.82 ? 1.6 - (py - y) / 12
            : chance < 0.10 && Math.Abs(px - x - 6 - 12 * Noise.Hash(x, y, 9)) < 3 + (py - y) * 0.4 + 5 * Noise.Hash((int)px / 2, (int)py / 3, seed) ? 0
            : px - x + (py - y) * 1.4 is > 7 and < 11 ? 3.4 : px - x + (py - y) * 1.4 is > 13 and < 15 ? 2.6 : 1.5, Edge.Ink);
        canvas.Stroke(x + 12, y, x + 12, y + 11, "ink");
    }

    /// <summary>The halo stands off the wall, wider than the tower. Its glow lies on the floor below it.</summary>
    static void Ring(Canvas canvas, double y, double wide, double high)
    {
        // This has to stay a constant, since the patterns below compare against it and C# patterns
        // accept nothing else.
        const double thick = 13;
        double Depth(double px, double py)
        {
            // The upright distance of a point below the front arc of an ellipse with the half axes
            // wide and high. For the upper ring the arc is at y 234 on the axis, so y 240 gives 6,
            // inside the band of 0 to 13. Beyond the ends the answer is -1, which none of the
            // tests below accept.
            double u = (px - Middle) / wide;
            return Math.Abs(u) >= 1 ? -1 : py - (y + high * Math.Sqrt(1 - u * u));
        }

        // First five rows of shadow right under the band, then twelve rows of glow. Both stop at
        // Left and Right, although the ring goes on, as there is no wall further out.
        canvas.Shade(Free(Left, y, Right, y + high + 34, (px, py) => Depth(px, py) is > thick and < thick + 5 ? 1 : -1), -1.4);
        canvas.Shade(Free(Left, y, Right, y + high + 44, (px, py) => Depth(px, py) is >= thick + 5 and < thick + 17 ? 1 : -1), 0.9);
        // The last half percent at each end, about a pixel, is cut off, because the arc runs
        // almost upright there.
        Shape band = Free(Middle - wide, y - 3, Middle + wide, y + high + thick, (px, py) => Depth(px, py) is >= 0 and < thick && Math.Abs(px - Middle) < wide * 0.995 ? 1 : -1);
        canvas.Fill(band, Light, (px, py) =>
        {
            // The first two rows are the bright rim and the last three the dark underside. They
            // return early, so joints and the dead segment touch only what is between.
            double down = Depth(px, py), off = Math.Abs(px - Middle) / wide;
            if (down < 2) return 3.2;
            if (down > thick - 3) return 0;
            // Segments with dark joints, one of them without light.
            int segment = (int)(Angle.Of(Math.Sqrt(Math.Max(0, 1 - off * off)), (px - Middle) / wide) * 9 + 40);
            // Adding 40 keeps the segment numbers positive. Without it the cast would cut towards
            // zero and melt the two segments beside the axis into one. Segment 43 is the dead one;
            // the others dim towards the ends of the ring and have a brighter stripe in the middle
            // rows.
            return (segment == 43 ? 0.4 : 2) - off * 0.9 + (down is > 5 and < 8 ? 1 : 0);
        }, Edge.Ink);
        for (int i = -12; i <= 12; i++)
        {
            // Sine and cosine of the same angle give a point on the arc that Depth measures from,
            // so the clamps sit on the band. Equal angles crowd them at the ends as on a real
            // hoop: on the upper ring the first gap is about 20 pixels and the last under 6.
            double px = Middle + Angle.Sin(i * 0.112) * wide, from = y + high * Angle.Cos(i * 0.112);
            canvas.Fill(Block(px, from + 1, 2, thick - 2, 0), "stone1-3", (x, _) => x < px + 1 ? 2 : 0);
        }
    }

    static void Ledge(Canvas canvas, int left, int right)
    {
        // Both ledges lie in row 20, just above the lowest tier. Below, the left one is recognised
        // by its left edge at column 6 and gets a window at either end; any other gets one at
        // column 20. Moving a ledge in Outside means moving its windows here.
        int top = 20 * Cell;
        canvas.Shade(Block(left, top + Cell, right - left, 7, 0), -1.3);
        // The plates are 16 wide, counted from the left end: a light first column, a dark last
        // one. The rows below 12 are the front edge and stay dark.
        canvas.Fill(Block(left, top, right - left, Cell, 0), "stone1-5", (x, y) => y > top + 12 ? 0.6 : 2.8 + ((int)(x - left) % 16 == 15 ? -1.2 : (int)(x - left) % 16 == 0 ? 0.6 : 0) + (Noise.Spots(x, y, 5, 4) - 0.5), Edge.Ink);
        // Whole division by 4 and the remainder by 2 give stripes four pixels wide: x 96 to 99 is
        // dusk, 100 to 103 rust.
        canvas.Fill(Block(left, top + 13, right - left, 3, 0), "dusk rust5", (x, _) => (int)x / 4 % 2);
        // The windows through which one comes out.
        foreach (int x in left == 6 * Cell ? new[] { 6 * Cell, 11 * Cell } : [20 * Cell])
        {
            // The opening reaches one row into the ledge, so no strip of wall is left as a sill.
            canvas.Fill(Block(x + 1, top - 17, 14, 18, 0), "ink dusk", (_, y) => y > top - 5 ? 1 : 0, Edge.Ink);
            canvas.Stroke(x + 1, top - 17, x + 5, top - 12, "blue4");
            canvas.Stroke(x + 14, top - 17, x + 11, top - 9, "blue4");
            canvas.Stroke(x + 2, top - 1, x + 3, top - 4, "blue4");
        }
    }

    static void Entrance(Canvas canvas)
    {
        canvas.Put(Plate([(Middle - 42, Foot), (Middle - 34, Foot - 46), (Middle + 34, Foot - 46), (Middle + 42, Foot)], 0.4, 4), "dusk stone1-5", shadow: 4);
        // The formula stays at 0 for about the first 14 of the 30 rows and then climbs to 3.6 at
        // the threshold: a black hall with light on its floor.
        canvas.Fill(Block(Middle - 17, Foot - 30, 34, 30, 0), "ink dusk teal1-2", (_, y) => Math.Max(0, (y - Foot + 30) / 30 * 7 - 3.4), Edge.Ink);
        foreach (int side in new[] { -1, 1 })
        {
            // Placed in mirror image, but both posts are brighter on their left half, as the light
            // comes from the left.
            canvas.Fill(Block(Middle + side * 23 - 2, Foot - 38, 4, 36, 0), Light, (x, _) => x < Middle + side * 23 ? 2.4 : 1.4, Edge.Ink);
            // Each leaf covers 11 to 17 pixels from the axis, over the dark hall drawn before, and
            // leaves an opening of 22 between them.
            canvas.Fill(Block(Middle + side * 14 - 3, Foot - 29, 6, 29, 0), "ink teal1-3 blue4", (x, y) => (int)(x + y) % 9 == 0 ? 3.4 : 1.6, Edge.Ink);
        }
        // The sign of the house: a ring round a tower.
        canvas.Fill(Ball(Middle, Foot - 38, 12, 5).Where((x, y) => Math.Pow((x - Middle) / 9.5, 2) + Math.Pow((y - Foot + 38) / 3, 2) > 1), Light, 3, Edge.Ink);
        // It follows the ring and so passes in front of both its arcs.
        canvas.Fill(Block(Middle - 2, Foot - 45, 4, 12, 0), "stone5-6", (x, _) => x < Middle ? 1 : 0, Edge.Ink);
    }

    /// <summary>Rings of light in the slabs; they all point to the door.</summary>
    static void Inlays(Picture ground)
    {
        Ramp dark = "stone1 stone2", glow = "teal2-4";
        // The loop keeps to the paved columns, so no ring runs out over heath or water.
        for (int y = Foot; y < High * Cell; y++)
            for (int x = 3 * Cell; x < 23 * Cell; x++)
            {
                // Downward distances count one and a half times, which flattens the circles: a
                // ring 58 pixels out to the side is only about 39 rows below the door.
                double u = x + 0.5 - Middle, v = (y + 0.5 - Foot) * 1.5, far = Math.Sqrt(u * u + v * v), ring = far % 58;
                // Only the first 5 of every 58 pixels outwards belong to a ring. The space within
                // 40 of the door stays clear, which also drops the ring at 0, and the limit of 240
                // just lets the one at 232 finish. That leaves four, at 58, 116, 174 and 232.
                if (far < 40 || ring > 5 || far > 240) continue;
                bool worn = Noise.Spots(x, y, 9, 31) > 0.66;
                // Dark rims enclose the light, which is brighter on its inner half. Worn patches
                // lose the light but keep the groove.
                ground[x, y] = ring is < 1 or > 4 ? dark[0] : worn ? dark[1] : glow[ring < 2.5 ? 2 : 1];
            }
    }

    /// <summary>What makes each floor a floor of this tower: sky, and the halo passing by.</summary>
    static Picture Panorama()
    {
        const int wide = 11 * Cell, high = 30;
        Ramp sky = "blue2-4 stone5-6";
        Picture view = Picture.Map(wide, high, (x, y) =>
        {
            // Scaling y three times as much as x draws the clouds out sideways.
            double cloud = Noise.Cloud(x * 0.6, y * 1.8, 12, 5);
            // Every second pixel, as on a chessboard, gets 0.25 more and so changes to the next
            // blue two and a half rows earlier, which blends the bands. Clouds are kept out of the
            // top rows.
            return cloud > 0.60 && y > 7 ? sky[cloud > 0.66 ? 4 : 3] : sky.At(0.2 + y / 10.0 + ((x + y) % 2 == 0 ? 0.25 : 0));
        });
        var canvas = new Canvas(wide, high);
        // Below is 0 in the middle of the halo, at y 15 in the centre of the view and at y 6 at
        // its ends. The bright line is tested first, so the joints every 17 pixels do not cut it.
        canvas.Fill(Free(0, 0, wide, high, (x, y) => Below(x, y) is > -4 and < 4 ? 1 : -1), Light, (x, y) => Below(x, y) is > -3 and < 0 ? 3.2 : (int)x % 17 == 0 ? 0 : 1.6, Edge.Ink);
        view.Draw(canvas.Finish(), 0, 0);
        // The posts come after the halo, which therefore stays outside the window.
        for (int x = 0; x < wide; x += 32) view.Fill(x, 0, 1, high, "ink").Fill(x + 1, 0, 2, high, "stone3").Fill(x + 3, 0, 1, high, "ink");
        // The frame covers the ends of the posts. Rows 4 to 24 remain as the view.
        view.Fill(0, 0, wide, 1, "ink").Fill(0, 1, wide, 2, "stone4").Fill(0, 3, wide, 1, "ink").Fill(0, high - 5, wide, 1, "ink").Fill(0, high - 4, wide, 3, "stone4").Fill(0, high - 1, wide, 1, "ink").Fill(wide - 1, 0, 1, high, "ink");
        // One pane is broken, and it draws.
        foreach (var (x, y) in new[] { (75, 10), (76, 11), (77, 11), (78, 12), (79, 14), (80, 15), (77, 10), (78, 9), (79, 8), (75, 12), (74, 13), (73, 15) }) view[x, y] = "stone6";
        return view;

        // The halo bends away to both sides.
        static double Below(double x, double y) => y - 15 + Math.Pow((x - wide / 2.0) / (wide / 2.0), 2) * 9;
    }

    static Canvas LiftDoors(bool hasPower)
    {
        var canvas = new Canvas(50, 38);
        canvas.Put(Block(2, 3, 46, 33, 0.4, 2.4), "dusk stone1-5");
        // The leaves are 17 wide and start at 7 and 25, which leaves the one dark column at 24 as
        // the gap between them.
        foreach (int x in new[] { 7, 25 }) canvas.Fill(Block(x, 11, 17, 25, 0), "stone1-5", (px, _) => 2.4 + ((int)(px - x) is 1 ? 1.4 : (int)(px - x) > 14 ? -1 : 0) - (px - x) / 17, Edge.Ink);
        canvas.Fill(Block(16, 3, 17, 7), "ink", 0, Edge.Ink);
        // The three rows between the slashes form an arrow that points up.
        canvas.Type(22, 4, "..0../.000./00000", hasPower ? "rust5" : "stone1");
        canvas.Fill(Ball(45, 23, 1.6), hasPower ? "teal5" : "stone1", 0, Edge.Ink);
        return canvas;
    }

    /// <summary>In a side wall, seen from above: the way out onto the ledge, with the sea below.</summary>
    static Canvas SmashedWindow()
    {
        var canvas = new Canvas(16, 22);
        canvas.Fill(Block(1, 0, 14, 22, 0), "dusk stone1-5", 3.4, Edge.Ink);
        // The two remainders break slanting lines into short dashes: waves far below.
        canvas.Fill(Block(3, 3, 10, 16, 0), "teal1-4", (x, y) => (int)(y + x / 2) % 7 == 0 && (int)x % 5 < 3 ? 3 : 1, Edge.Ink);
        foreach (var (x, y, toX, toY) in new[] { (3, 3, 6, 7), (12, 3, 10, 6), (3, 18, 5, 14), (12, 18, 9, 15), (7, 18, 7, 17) }) canvas.Stroke(x, y, toX, toY, "stone6");
        return canvas;
    }

    /// <summary>It feeds the halo. It hums in the key of the lift.</summary>
    static Canvas RingCore()
    {
        var canvas = new Canvas(54, 58);
        canvas.Put(Plate([(4, 56), (9, 46), (45, 46), (50, 56)], 0.6, 3), "dusk stone1-5");
        canvas.Fill(Block(9, 52, 36, 3, 0), "dusk rust5", (x, _) => (int)x / 4 % 2);
        // The back half, the column and the front half must follow in this order, or the rings
        // would not go round the column.
        Half(front: false);
        canvas.Put(Limb(27, 47, 5, 27, 12, 5), "teal3-5 stone6", add: 0.2, gain: 0.8);
        for (int y = 14; y < 46; y += 8) canvas.Put(Ball(27, y, 7, 2.6), "dusk stone1-4", add: 0.2);
        Half(front: true);
        canvas.Put(Ball(27, 8, 7, 6), "steel");
        canvas.Stroke(27, 1, 27, 3, "teal5");
        return canvas;

        void Half(bool front)
        {
            // The comparison with front keeps the lower half of each ring for the front and the
            // upper one for the back. The ring at 38 has a radius of 24, the one at 22 a radius of
            // 20, and the inner ellipse that is cut out shrinks along with it.
            foreach (int y in new[] { 38, 22 })
                canvas.Fill(Ball(27, y, 24 - (38 - y) / 4.0, 8).Where((px, py) => py >= y == front && Math.Pow((px - 27) / (19.5 - (38 - y) / 4.0), 2) + Math.Pow((py - y) / 4.6, 2) > 1), Light, (px, _) => 2.8 - Math.Abs(px - 22) / 12, Edge.Ink);
        }
    }

    static Canvas Telescope()
    {
        var canvas = new Canvas(22, 33);
        canvas.Put(Limb(11, 29, 2, 11, 15, 1.8), "gun");
        canvas.Put(Block(6, 27, 10, 4, 0.6, 1.6), "gun");
        canvas.Put(Limb(16, 13, 4, 6, 7, 5), "stone2-5");
        canvas.Fill(Ball(5, 6.5, 3, 4, -30), "blue2-4 stone6", (x, y) => x + y < 11 ? 3 : 1.6, Edge.Ink);
        canvas.Put(Ball(18, 14.5, 2, 2.4), "gun", add: 0.4);
        canvas.Fill(Block(9, 18, 4, 4, 0), "rust4", 0, Edge.Ink);
        return canvas;
    }

    static Canvas Servers()
    {
        var canvas = new Canvas(34, 40);
        foreach (int x in new[] { 1, 17 })
        {
            canvas.Put(Block(x, 2, 16, 36, 0.3, 2), "ink dusk stone1-3", add: 0.4);
            for (int row = 0; row < 6; row++)
            {
                canvas.Fill(Block(x + 2, 6 + row * 5, 12, 3, 0), "ink");
                // The hash includes the x of the cabinet, otherwise both would show the same
                // lamps. The first lamp in a row is two pixels long.
                for (int lamp = 0; lamp < 4; lamp++)
                    canvas.Stroke(x + 3 + lamp * 3, 7 + row * 5, x + 3 + lamp * 3 + (lamp == 0 ? 1 : 0), 7 + row * 5, Noise.Hash(lamp + x, row, 4) switch { < 0.3 => "dusk", < 0.6 => "teal4", < 0.85 => "acid2", _ => "rust4" });
            }
        }
        return canvas;
    }

    /// <summary>Somebody's coffee is still on it.</summary>
    static Canvas Desk()
    {
        var canvas = new Canvas(50, 32);
        canvas.Fill(Block(2, 18, 46, 12), "stone2-5", (x, y) => y > 27 ? 0.5 : (int)x % 23 < 1 ? 0.6 : 2, Edge.Ink);
        // The top reaches one row over the front drawn before it, so no gap can open between them.
        canvas.Fill(Block(1, 13, 48, 6), "stone3-6", (_, y) => y < 14 ? 3 : 2, Edge.Ink);
        canvas.Put(Block(8, 2, 14, 11, 0.6, 1.8), "gun", add: 0.4);
        canvas.Fill(Block(10, 4, 10, 7), "teal1-4", (x, y) => (int)y % 2 == 0 && x < 17 ? 3 : 0.6);
        canvas.Fill(Block(26, 14, 9, 3, 0), "stone1", 0);
        canvas.Fill(Block(39, 9, 4, 5), "rust3-4", (x, _) => x < 41 ? 1 : 0, Edge.Ink);
        canvas.Fill(Plate([(28, 8), (34, 7), (35, 12), (29, 13)], 0), "stone6", 0, Edge.Ink);
        return canvas;
    }

    static Canvas DeadPlant()
    {
        var canvas = new Canvas(24, 34);
        // Each leaf rises to a knee halfway out and then hangs to its tip. For (3, 16) the knee is
        // at (7.5, 15) and the tip at (3, 20). A listed y below about 2.7 would put the tip above
        // the knee, and the leaf would no longer droop.
        foreach (var (x, y) in new[] { (3, 16), (7, 5), (15, 3), (21, 13), (20, 21), (4, 23) }) canvas.Put(Limb(12, 23, 1.1, (12 + x) / 2.0, (y + 8) / 1.6, 1).And(Limb((12 + x) / 2.0, (y + 8) / 1.6, 1, x, y + 4, 0.5)), "bark1 sand1-4");
        // The pot comes last and hides where the stalks meet.
        canvas.Put(Plate([(5, 22), (19, 22), (17, 32), (7, 32)], 0.4, 2), "stone3-6");
        return canvas;
    }

    // The laboratory.

    static Canvas LabBench()
    {
        var canvas = new Canvas(34, 34);
        canvas.Put(Block(2, 18, 30, 14, 0.2, 1.5), "steel", add: -0.4);
        foreach (int x in new[] { 12, 22 }) canvas.Seam(x, 19, x, 31);
        canvas.Fill(Block(1, 11, 32, 8), "stone3-6", (_, y) => y < 12 ? 3 : 2, Edge.Ink);
        // A microscope, a flask that still boils, three glasses.
        canvas.Put(Block(3, 13, 8, 3, 0.3, 1), "gun");
        canvas.Put(Limb(9, 13, 1.2, 9, 7, 1.2), "gun");
        canvas.Put(Limb(5, 3, 1.4, 7, 10, 1.4), "steel", add: 0.6);
        canvas.Put(Plate([(16, 7), (18, 7), (22, 15), (12, 15)], 0.4, 1.5), "acid1-3");
        canvas.Fill(Block(16, 3, 2, 4), "stone5", 0, Edge.Ink);
        canvas.Stroke(18, 1, 19, 1, "acid2");
        foreach (var (x, glass) in new[] { (24, "rust4"), (27, "teal4"), (30, "violet3") })
        {
            canvas.Fill(Block(x, 8, 2, 7), "stone6", 0, Edge.Ink);
            // The liquid fills the lower four of the seven rows of the glass.
            canvas.Fill(Block(x, 11, 2, 4), glass);
        }
        return canvas;
    }

    /// <summary>
    /// Shared by both vats, which are 47 high, so the whole and the broken one stand on the same
    /// spot.
    /// </summary>
    static void VatFoot(Canvas canvas)
    {
        canvas.Put(Ball(15, 40, 13, 5).AtMost(1.5), "gun");
        canvas.Put(Block(3, 36, 24, 5, 0.6, 2), Steel, add: 0.4);
        canvas.Stroke(8, 39, 10, 39, "acid2");
        canvas.Stroke(20, 39, 21, 39, "rust4");
    }

    /// <summary>Somebody counts its arms every evening. There is a list.</summary>
    static Canvas Vat()
    {
        var canvas = new Canvas(30, 47);
        VatFoot(canvas);
        canvas.Fill(Block(5, 7, 20, 30), "teal1-5", (x, y) => x < 8 ? 3.4 : x > 22 ? 1 : y < 11 ? 3 : 2, Edge.Ink);
        // Joined into one shape and filled with one colour, the body is a plain silhouette; filled
        // one by one, its parts could not be kept from showing as easily.
        canvas.Fill(Ball(15, 16, 3.2, 3.4).And(Limb(15, 20, 3.2, 15, 28, 2)).And(Limb(14, 21, 1, 9, 25, 0.9)).And(Limb(16, 21, 1, 21, 24, 0.9))
            .And(Limb(15, 24, 1, 9, 30, 0.9)).And(Limb(15, 24, 1, 21, 31, 0.9)).And(Limb(15, 28, 1, 13, 34, 0.9)).And(Limb(15, 28, 1, 17, 34, 0.9)), "teal1");
        canvas.Stroke(14, 16, 14, 16, "rust5");
        canvas.Stroke(17, 16, 17, 16, "rust5");
        foreach (var (x, y) in new[] { (10, 13), (20, 19), (11, 20), (19, 11) }) canvas.Stroke(x, y, x, y, "teal5");
        // The reflection is drawn after the body, so the body is behind glass.
        canvas.Fill(Block(7, 10, 1, 22), "stone6");
        canvas.Put(Block(3, 2, 24, 6, 1, 2), Steel, add: 0.6);
        return canvas;
    }

    /// <summary>Opened from inside. The guard's cap lies beside it.</summary>
    static Canvas BrokenVat()
    {
        var canvas = new Canvas(34, 47);
        // The puddle lies under the foot and is therefore drawn first.
        canvas.Fill(Ball(18, 42, 15, 4), "teal3-4", (x, _) => x < 16 ? 1 : 0);
        VatFoot(canvas);
        canvas.Fill(Plate([(5, 36), (5, 20), (8, 25), (11, 17), (13, 28), (17, 31), (20, 24), (22, 30), (25, 14), (25, 36)], 0), "teal3-5", (x, _) => x < 8 ? 2 : x > 22 ? 0 : 1, Edge.Ink);
        canvas.Fill(Block(7, 31, 16, 5), "teal2");
        canvas.Put(Lump([(23, 44), (24, 39), (30, 39), (31, 44)], 0.6, 3), "ink blue1-3");
        canvas.Fill(Block(21, 43, 5, 2), "ink");
        canvas.Stroke(27, 41, 28, 41, "rust6");
        foreach (var (x, y) in new[] { (2, 43), (7, 45), (13, 44) }) canvas.Stroke(x, y, x + 1, y - 1, "stone6");
        return canvas;
    }

    /// <summary>Keeps visitors and results apart. Stands side by side.</summary>
    static Canvas LabGlass()
    {
        var canvas = new Canvas(16, 22);
        // The diagonals repeat every 16 pixels, exactly the width of the panel, so they run on
        // into the next one.
        canvas.Fill(Block(0, 2, 16, 14), "teal3-5", (x, y) => ((int)(x + y) % 16) switch { < 2 => 2, 4 => 2, _ => 0.5 });
        canvas.Fill(Block(0, 0, 16, 2), "stone5-6", (_, y) => y < 1 ? 1 : 0);
        canvas.Fill(Block(0, 2, 16, 1).And(Block(0, 15, 16, 1)), "ink");
        canvas.Fill(Block(0, 16, 16, 5), "steel", (_, y) => y < 17 ? 4.6 : 2.8);
        // The post is on the left side only; panels in a row would otherwise show it double.
        canvas.Fill(Block(0, 2, 1, 19), "stone2");
        return canvas;
    }

    /// <summary>Each box has its owner's name. The owners are in a meeting.</summary>
    static Canvas LunchTable()
    {
        var canvas = new Canvas(34, 25);
        foreach (int x in new[] { 4, 28 }) canvas.Put(Block(x, 14, 2, 10, 0, 1), "steel");
        // Covers the tops of the legs, as the table top then covers the first row of this edge.
        canvas.Fill(Block(1, 14, 32, 3), "steel", 2.6, Edge.Ink);
        canvas.Fill(Block(1, 4, 32, 11), "stone3-6", (_, y) => y < 5 ? 3 : 2, Edge.Ink);
        foreach (var (x, y, lid) in new[] { (4, 6, "teal3-4"), (13, 8, "rust3-4"), (23, 6, "blue2-3") })
        {
            canvas.Fill(Block(x, y, 7, 5), lid, (_, py) => py < y + 1 ? 1 : 0, Edge.Ink);
            canvas.Stroke(x + 2, y + 2, x + 4, y + 2, "stone6");
        }
        return canvas;
    }
}
