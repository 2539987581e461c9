/*
 * Draws the houses of a river town and the things in its streets and rooms. MansardHouse paints a
 * whole house onto a Lot, which hands it to the output under the map's name; the smaller things
 * are painted by one method each and go through a ThingList. Parts are laid from back to front, so
 * the order of the calls decides what covers what. Shading functions return a place on the colour
 * ramp, counted from 0, and small sums added to it make seams, stains and shadows. Pipe and Wheel
 * are shared by several things.
 */
using static Vantor.ContentTool.Shape;

namespace Vantor.ContentTool;

/// <summary>索岚镇: bricks, green copper and pipes on the river.</summary>
static class RiverTown
{
    const string Copper = "ink teal1-5", Quay = "ink dusk stone1-4", Moss = "olive1-4";

    static readonly Ramp Bricks = "bark1 rust1-2 skin1-3";

    public static void Draw(Output output)
    {
        MansardHouse(output, "索岚镇酒馆", 6, 5, "cup");
        MansardHouse(output, "索岚镇传送屋", 4, 11, "wave");
        MansardHouse(output, "索岚镇租车店", 7, 17, "car", gate: 2);
        MansardHouse(output, "索岚镇猎人事务所", 5, 23, "star");
        // No sign and no gate: the defaults leave the plain house with a door.
        MansardHouse(output, "索岚镇民居", 5, 8);

        var things = new ThingList(output);
        things.Stand("willow", Willow(), cells: 3);
        things.Stand("valve", Valve());
        things.Stand("crocodilesign", CrocodileSign());
        things.Add("sluice", Sluice(), cells: 3);
        // The bridge, the quay and the wall pipes come as finished pictures without an outline,
        // because a dark rim would show where they meet their neighbours. The other things are
        // handed over as canvases.
        things.Add("stonebridge", 2, [StoneBridge()]);
        things.Add("quay", 1, [QuayWall()]);
        things.Add("wallpipe", 1, [WallPipe(valve: false)]);
        things.Add("wallvalve", 1, [WallPipe(valve: true)]);
        things.Add("leak", Leak());
        things.Add("keyboard", KeyBoard(), cells: 2);
        things.Add("leftboots", LeftBoots(), cells: 2);
        things.Add("pipebar", PipeBar(), cells: 2);
        things.Add("meters", Meters(), cells: 2);
        things.Stand("waterpump", Pump());
    }

    /// <summary>Below the roof's edge all houses are alike: bricks, and a pipe that has always leaked.</summary>
    static void MansardHouse(Output output, string map, int wide, int seed, string? sign = null, int gate = 0)
    {
        var lot = new Lot(wide, 4, 18);
        Canvas canvas = lot.Canvas;
        // The roof's top lies above y 0 and the chimney goes higher still, to about -17, so the
        // lot has to keep room above its origin. The wall is the 27 pixels from the eaves down to
        // the foot.
        double eaves = lot.Foot - 27, top = -6;
        canvas.Put(Limb(lot.Right - 14, top + 6, 3.6, lot.Right - 14, top - 7, 3.6), Bricks, shadow: 2);
        canvas.Fill(Block(lot.Right - 19, top - 10, 10, 3), "stone3-5", 1, Edge.Ink);
        // The first five rows under the eaves are darkened as the roof's shadow, and the strip at
        // the right edge as the side turned from the light. The seed varies the bricks from house
        // to house.
        canvas.Fill(Block(2, eaves, lot.Right - 4, 27), Bricks, (x, y) => 3 + Building.Surface("brick", x, y, seed) - (y < eaves + 5 ? 1.3 : 0) - (x > lot.Right - 8 ? 0.6 : 0), Edge.Ink);
        canvas.Fill(Block(1, lot.Foot - 6, lot.Right - 2, 6), Quay, (x, y) => 4 + Building.Surface("stone", x, y, seed) - (y > lot.Foot - 3 ? 0.8 : 0), Edge.Ink);

        // Steep below, flat above: two tones of old copper.
        canvas.Fill(Plate([(8, top), (lot.Right - 8, top), (lot.Right - 3, top + 13), (3, top + 13)], 0.4), Copper, (x, y) => 4.4 + Sheets(x, y) - (x - 8) / lot.Right * 0.5, Edge.Ink);
        // Halving y stretches the noise, so the lighter patches come out about twice as high as
        // wide, like streaks running down the copper. The last rows at the eaves are darkened.
        canvas.Fill(Plate([(2, top + 13), (lot.Right - 2, top + 13), (lot.Right + 3, eaves + 3), (-3, eaves + 3)], 0.4), Copper, (x, y) =>
            3.3 + Sheets(x, y) + (Noise.Spots(x, y / 2, 6, seed) > 0.66 ? 1 : 0) - (y > eaves + 1 ? 1.3 : 0), Edge.Ink);
        // A gutter over the line where roof and wall meet; it has to come after both.
        canvas.Fill(Block(-3, eaves + 2, lot.Right + 6, 3), "steel", 3.6, Edge.Ink);

        // Whole-number division picks the cell: a house of 5 has its door in cell 2, at x 33, and
        // one of 6 in cell 3, at x 49. A gate starts in cell 2 whatever the width, and two cells
        // of gate make 46 pixels.
        double door = (gate > 0 ? 2 : wide / 2) * 16 + 1, doorWide = gate > 0 ? gate * 16 + 14 : 13;
        // Whether a dormer is lit hangs on its x and the house's seed, not on chance.
        for (double x = 16; x < lot.Right - 20; x += 26) RoundDormer(canvas, x + 3, top + 25, Noise.Hash((int)x, seed, 4) > 0.4);
        if (gate > 0) canvas.Gate(door, lot.Foot, (int)doorWide, 21, "olive1-4");
        else canvas.Door(door, lot.Foot);
        // Windows stand 16 apart and are left out where they would touch the entrance. With a door
        // at 33 that is 13 wide, x 8 stays because it ends at 20, while 24 and 40 are skipped. The
        // loop stops short of the right edge, where the pipe runs.
        for (double x = 8; x + 11 < lot.Right - 17; x += 16)
            if (x + 12 < door || x > door + doorWide + 1) canvas.Window(x, lot.Foot - 19, Noise.Hash((int)x, 2, seed) > 0.5, frame: "bone");
        if (sign != null) canvas.Sign(door + doorWide / 2 - 9, eaves - 4, sign);

        // The pipe comes out of the ground, round the corner and in again.
        Pipe(canvas, lot.Right - 5, lot.Foot - 1, lot.Right - 5, eaves + 9);
        // Starts where the upright piece ended, so that piece's collar sits on the corner as the
        // joint.
        Pipe(canvas, lot.Right - 5, eaves + 9, lot.Right - 14, eaves + 9);
        canvas.Put(Ball(lot.Right - 5, lot.Foot - 12, 3.4).AtMost(1.4), "rust2-5", add: 0.3);
        canvas.Fill(Ball(lot.Right - 5, lot.Foot - 12, 1.2), "ink");
        // Comes last, when house, entrance and pipe are all on the canvas.
        lot.HandOver(output, map);

        // A seam every nine pixels: a dark column with a light one to its right. The cast cuts
        // towards zero and remainders of negative numbers are not positive, so the overhang left
        // of -1 gets no seam.
        static double Sheets(double x, double y) => ((int)x % 9) switch { 0 => -1.1, 1 => 0.5, _ => 0 };
    }

    static void Pipe(Canvas canvas, double x1, double y1, double x2, double y2)
    {
        // The thick collar goes on the second end only. Swapping the two ends of a call therefore
        // moves the collar.
        canvas.Put(Limb(x1, y1, 2.3, x2, y2, 2.3), "ink teal1-4", add: 0.3);
        canvas.Put(Limb(x2 - 0.1, y2, 3.1, x2 + 0.1, y2, 3.1), "ink teal1-4", add: 0.5);
    }

    static void RoundDormer(Canvas canvas, double x, double y, bool lit)
    {
        canvas.Put(Ball(x, y, 7.4, 7.8).AtMost(2), Copper, add: 0.6);
        // The upper left of the pane is one step lighter, as a reflection. Lit and dark windows
        // differ in the ramp only.
        canvas.Fill(Ball(x, y + 0.5, 4.4), lit ? "rust4-6 stone6" : "teal1-4", (px, py) => px - x + py - y < -1 ? 2.4 : 1.3, Edge.Ink);
        canvas.Stroke(x, y - 3, x, y + 4, "ink");
    }

    static Canvas Willow()
    {
        const string leaves = "ink olive2-5";
        var canvas = new Canvas(66, 62);
        canvas.Put(Limb(33, 58, 5, 31, 30, 3.6), "ink bark1 sand1-3");
        // This curtain hangs behind the crown, so it is painted first and is the darkest. The
        // three after the crown go from the lowest row to the highest.
        Curtain(9, 15, 34, -1.2, 2);
        canvas.Put(Lump([(10, 22), (13, 9), (25, 3), (42, 3), (54, 9), (57, 22), (33, 30)], 2, 9), leaves, gain: 0.85, add: -0.3, texture: Anatomy.Rough(4, 1.4, 4));
        // Each lower row of branches begins under the one above and hangs into the water, if there is any.
        Curtain(7, 20, 30, -0.5, 7);
        Curtain(10, 12, 24, 0, 11);
        Curtain(8, 6, 17, 0.6, 17);
        return canvas;

        void Curtain(int count, double top, double high, double add, int seed)
        {
            for (int i = 0; i < count; i++)
            {
                // off runs from nearly -1 at the left to nearly 1 at the right; nine branches
                // start at -0.89 and the fifth is at 0. The row is widest when it starts near y
                // 14, and its outer branches begin up to 8 pixels lower, which rounds the crown.
                double off = (i + 0.5) / count * 2 - 1, half = 30 - Math.Abs(14 - top) * 0.6, x = 33 + off * half, y = top + off * off * 8;
                // The noise gives each branch its own length. Only the row that starts at 20
                // passes the test for top: its three middle branches, at -0.29, 0 and 0.29, are
                // cut to 0.4 of their length so that the trunk can be seen.
                double length = high * (0.7 + 0.45 * Noise.Hash(i, 1, seed)) * (top > 18 && Math.Abs(off) < 0.3 ? 0.4 : 1);
                canvas.Put(Plate([(x - 2.6, y), (x + 2.6, y), (x + 2 + off, y + length * 0.7), (x + off * 2, y + length), (x - 2 + off, y + length * 0.7)], 0.4, 2), leaves,
                    add: add - off * 0.5, edge: Edge.Soft, texture: (_, py) => (int)py % 4 == 0 ? -0.8 : 0);
            }
        }
    }

    static Canvas Valve()
    {
        var canvas = new Canvas(20, 34);
        Pipe(canvas, 10, 32, 10, 17);
        canvas.Put(Block(5, 22, 10, 4, 0.5, 1.6), "ink teal1-4", add: 0.3);
        canvas.Put(Limb(10, 15, 1.3, 10, 9, 1.3), "steel");
        Wheel(canvas, 10, 8, 7.4, 6.4);
        foreach (int y in new[] { 20, 24, 28 }) canvas.Stroke(15, y, 16, y + 1, "blue4");
        return canvas;
    }

    /// <summary>Red, with spokes. What it opens is another question.</summary>
    static void Wheel(Canvas canvas, double x, double y, double wide, double high)
    {
        // The condition cuts a smaller ellipse out of the middle and leaves a rim about 2.6 thick.
        // Both radii have to be larger than 3, or the hole and the spokes lose their size.
        canvas.Put(Ball(x, y, wide, high).AtMost(2).Where((px, py) => Math.Pow((px - x) / (wide - 2.6), 2) + Math.Pow((py - y) / (high - 2.6), 2) > 1), "rust1-5", add: 0.6);
        for (int i = 0; i < 3; i++)
        {
            // Three strokes through the middle, 60 degrees apart, make six spokes. The hub then
            // covers their crossing.
            double dx = Angle.Cos(i * Math.PI / 3) * (wide - 3), dy = Angle.Sin(i * Math.PI / 3) * (high - 3);
            canvas.Stroke(x - dx, y - dy, x + dx, y + dy, "rust3");
        }
        canvas.Put(Ball(x, y, 1.9), "steel", add: 0.5);
    }

    /// <summary>It has been tested.</summary>
    static Canvas CrocodileSign()
    {
        var canvas = new Canvas(28, 34);
        canvas.Put(Limb(12, 32, 1.5, 12, 16, 1.5), "wood");
        // A row of teeth has taken its right corner.
        Shape board = Block(2, 3, 24, 17, 0.5, 1.5).Where((x, y) => x < 23 + (int)(y + 20) % 4 - (y > 12 ? (y - 12) * 1.4 : 0) || y < 6);
        // The bite is a sawtooth of four rows whose edge draws in below y 12: it is at 23 in row
        // 12, but at 17.4 in row 16. Above y 6 the board keeps its full width. The picture comes
        // afterwards, so it is not bitten along with the board.
        canvas.Put(board, "sand3 rust5-6 sand7", add: 0.2);
        canvas.Type(5, 8, "........00.../00.....0000../0000000000../0.0.0.00000./.......0.000./.0.0.0.0000./00000000000../.00000000...", "ink olive3");
        return canvas;
    }

    static Canvas Sluice()
    {
        var canvas = new Canvas(54, 48);
        canvas.Fill(Block(9, 16, 36, 22), "wood", (x, y) => 3 + ((int)(y - 16) % 6 == 5 ? -1.5 : 0) - (y > 30 ? 0.8 : 0), Edge.Ink);
        // The water is painted over the lowest four rows of the gate, so the planks seem to go on
        // below it.
        canvas.Fill(Block(9, 34, 36, 9), "teal2-5 stone6", (x, y) => (int)(x * 1.3) % 5 == 0 ? 3.4 : 1.4 + (y - 34) / 5, Edge.None);
        for (int x = 10; x < 44; x += 5) canvas.Put(Ball(x + 1, 43, 3.6, 2.4), "teal4-5 stone6", add: 0.4, edge: Edge.None);
        // The pillars come after water and foam and cover the ends of both.
        foreach (int x in new[] { 1, 43 }) canvas.Fill(Block(x, 8, 10, 36, 0.5), Quay, (px, py) => 4.2 + Building.Surface("stone", px, py, 3) - (px - x) / 8 - (py > 36 ? 1 : 0), Edge.Ink);
        canvas.Put(Block(0, 5, 54, 5, 0.4, 1.6), "steel", add: 0.3);
        foreach (int x in new[] { 18, 35 }) canvas.Put(Block(x, 10, 3, 12, 0, 1), "gun", add: 0.6);
        Wheel(canvas, 27, 8, 8, 7);
        return canvas;
    }

    /// <summary>From bank to bank, three cells long; its deck is two wide.</summary>
    static Picture StoneBridge()
    {
        var canvas = new Canvas(40, 66);
        // Stones are ten wide and seven high with dark joints. Odd courses are shifted by five:
        // joints are at x 10, 20 and 30 in the first and at 5, 15, 25 and 35 in the second. The
        // noise gives blocks of the same size a slightly different shade.
        canvas.Fill(Block(4, 0, 32, 66, 0), "stone1-4", (x, y) => 2 + ((int)y % 7 == 6 || (int)(x + (int)y / 7 % 2 * 5) % 10 == 0 ? -1 : 0) + (Noise.Hash((int)x / 10, (int)y / 7, 4) - 0.5));
        foreach (int x in new[] { 0, 34 })
        {
            canvas.Fill(Block(x, 0, 6, 66, 0), "ink");
            canvas.Fill(Block(x + 1, 0, 4, 66, 0), "stone2-5", (px, y) => ((int)y % 11 == 10 ? 0 : px < x + 2 ? 3 : 2) + (px > x + 4 ? -1 : 0));
        }
        // The posts are 11 high, so those at 55 end exactly at the canvas's edge, 66.
        foreach (var (x, y) in new[] { (0, 0), (34, 0), (0, 55), (34, 55) })
        {
            canvas.Put(Block(x, y, 6, 11, 0.2, 1.4), "stone1-5", add: 0.3);
            canvas.Put(Ball(x + 3, y + 2, 2.8), Copper, add: 0.6);
        }
        return canvas.Finish(outlined: false);
    }

    /// <summary>The town's edge above the water. Pieces join on both sides.</summary>
    static Picture QuayWall()
    {
        var canvas = new Canvas(16, 16);
        // The rows from the top: a dark line, a bright edge, two rows of coping and its shadow,
        // then stone that darkens towards the water.
        canvas.Fill(Block(0, 0, 16, 16, 0), Quay, (x, y) => y < 1 ? 0 : y < 4 ? (y < 2 ? 5.4 : 4.4) : y < 5 ? 1 : 3 + Building.Surface("stone", x, y + 3, 5) - (y > 11 ? 1 : 0));
        // The noise is taken per two columns, so the moss ends in small steps, at a height between
        // y 12 and 15.
        canvas.Fill(Block(0, 12, 16, 4, 0).Where((x, y) => y > 15 - 3 * Noise.Hash((int)x / 2, 0, 6)), Moss, 2);
        canvas.Fill(Ball(8, 8.5, 1.8), "ink");
        return canvas.Finish(outlined: false);
    }

    static Canvas Pump()
    {
        var canvas = new Canvas(24, 34);
        canvas.Put(Block(3, 28, 18, 5, 0.4, 1.6), Quay, add: 0.8);
        canvas.Put(Limb(11, 28, 4, 11, 11, 3.6), Copper);
        canvas.Put(Ball(11, 9, 5, 3.4), Copper, add: 0.5);
        canvas.Put(Limb(11, 17, 1.6, 4, 17, 1.6).And(Limb(4, 17, 1.6, 4, 20, 1.6)), Copper, add: 0.3);
        canvas.Put(Limb(11, 7, 1.2, 20, 5, 1.2).And(Limb(20, 5, 1.2, 21, 19, 1.2)), "rust2-5", add: 0.2);
        canvas.Stroke(3, 23, 3, 26, "blue4");
        return canvas;
    }

    // What stands in the rooms. Pipes run through each of them, and all of them sweat.

    /// <summary>Runs along a wall, side by side.</summary>
    static Picture WallPipe(bool valve)
    {
        var canvas = new Canvas(16, 20);
        // The shade depends on the row alone. That makes the left and right edges equal, and
        // pieces put side by side run on as one pipe.
        canvas.Fill(Block(0, 4, 16, 6), Copper, (_, y) => (int)y switch { 4 => 0, 5 => 4, 6 => 5, 7 => 4, 8 => 2.5, _ => 0 });
        canvas.Fill(Block(0, 11, 16, 4), Copper, (_, y) => (int)y switch { 11 => 4, 12 => 3, 13 => 2, _ => 0 });
        canvas.Fill(Block(6, 3, 4, 13), Copper, (x, y) => y < 4 || y > 14 || x < 7 ? 0 : 3, Edge.None);
        if (valve)
        {
            // This wheel is painted flat, disc upon disc, each smaller one leaving a ring of the
            // one before.
            canvas.Fill(Ball(8, 8, 6.4), "ink");
            canvas.Fill(Ball(8, 8, 5.4), "rust3-4", (x, y) => x + y < 15 ? 1 : 0);
            canvas.Fill(Ball(8, 8, 3), "ink");
            canvas.Fill(Block(7, 3, 2, 10).And(Block(3, 7, 10, 2)), "rust4");
            canvas.Stroke(12, 16, 12, 18, "blue4");
        }
        return canvas.Finish(outlined: false);
    }

    /// <summary>Stands below the valve, since always.</summary>
    static Canvas Leak()
    {
        var canvas = new Canvas(20, 20);
        canvas.Fill(Ball(10, 16, 9, 3), "blue2-3", (x, _) => x < 9 ? 1 : 0);
        canvas.Put(Plate([(3, 6), (17, 6), (15, 17), (5, 17)], 0.3, 1.5), "wood", texture: (x, y) => (int)x % 4 == 0 || (int)y == 12 ? -1.2 : 0);
        canvas.Fill(Ball(10, 6, 7, 2.4), "blue3-4", (x, _) => x < 9 ? 1 : 0, Edge.Ink);
        canvas.Stroke(10, 1, 10, 3, "blue4");
        return canvas;
    }

    /// <summary>Let: an empty hook. Brought back: there is one key.</summary>
    static Canvas KeyBoard()
    {
        var canvas = new Canvas(34, 22);
        canvas.Put(Block(1, 1, 32, 19, bevel: 1), "wood");
        for (int i = 0; i < 10; i++)
        {
            // Two rows of five hooks. Number 6 is the second in the lower row, at (11, 12), and
            // holds the only key.
            int x = 5 + i % 5 * 6, y = 4 + i / 5 * 8;
            canvas.Stroke(x, y, x + 1, y, "stone5");
            if (i == 6) canvas.Type(x, y + 1, "00/00/.0/00/.0", "rust6");
            else canvas.Stroke(x, y + 5, x + 2, y + 5, "bark1");
        }
        return canvas;
    }

    /// <summary>Evidence. All of it is left.</summary>
    static Canvas LeftBoots() => Furniture.Shelf((canvas, board, floor) =>
    {
        string[] leathers = ["sand3", "rust3", "olive4", "stone3", "teal3", "rust4"];
        for (int i = 0; i < 4; i++)
        {
            int x = 4 + i * 7;
            // Even boards take leathers 0, 2, 4, 0 and odd ones 3, 5, 1, 3, so neighbouring boots
            // differ and two boards under each other share no colour.
            string leather = leathers[(i * 2 + board * 3) % leathers.Length];
            canvas.Fill(Block(x + 2, floor - 8, 3, 8), leather);
            // The foot sticks out to the left of the shaft on every boot, which is what makes them
            // all the same side of a pair.
            canvas.Fill(Block(x - 1, floor - 3, 6, 3), leather);
            canvas.Stroke(x - 1, floor - 1, x + 4, floor - 1, "ink");
            canvas.Fill(Block(x + 2, floor - 6, 3, 2), "stone6");
        }
    });

    /// <summary>Beer, water, and what comes out of the third one.</summary>
    static Canvas PipeBar()
    {
        var canvas = new Canvas(34, 40);
        canvas.Put(Block(2, 22, 30, 16, 0.4, 1.5), "brick");
        canvas.Put(Block(2, 3, 30, 13, 5, 4), Copper, add: 0.3);
        foreach (int x in new[] { 7, 26 }) canvas.Fill(Block(x, 3, 2, 13), "rust5", 0, Edge.Soft);
        foreach (var (x, color) in new[] { (8, "rust5"), (17, "blue3"), (26, "acid2") })
        {
            canvas.Put(Limb(x, 16, 1.3, x, 21, 1.3), "brass");
            canvas.Fill(Block(x - 2, 17, 5, 2), "rust3", 0, Edge.Ink);
            canvas.Fill(Block(x - 2, 26, 5, 6), "stone5-6", (_, y) => y < 27 ? 1 : 0, Edge.Ink);
            // Goes inside the glass painted just before and leaves its rim and sides showing. The
            // same colour serves for the stream, so a tap and its glass agree.
            canvas.Fill(Block(x - 1, 28, 3, 4), color);
            canvas.Stroke(x, 22, x, 24, color);
        }
        return canvas;
    }

    /// <summary>How much water there is, three times, with three answers.</summary>
    static Canvas Meters()
    {
        var canvas = new Canvas(34, 36);
        canvas.Put(Block(3, 12, 28, 22, 0.5, 2), "steel");
        canvas.Put(Limb(8, 12, 1.7, 8, 2, 1.7).And(Limb(26, 12, 1.7, 26, 2, 1.7)), Copper);
        // The last two numbers are the tip of the needle. They point three ways on purpose.
        foreach (var (x, y, toX, toY) in new[] { (9, 18, 7, 15), (17, 18, 17, 14), (25, 18, 28, 17) })
        {
            canvas.Fill(Ball(x, y, 4), "stone6", 0, Edge.Ink);
            canvas.Stroke(x, y, toX, toY, "rust3");
        }
        canvas.Fill(Block(7, 25, 20, 6), "ink dusk", 1, Edge.Ink);
        // Lamps at 9, 13, 17, 21 and 25. The remainder by 8 is 1 or 5 in turn, so the colours
        // alternate, beginning and ending with acid2.
        for (int x = 9; x < 26; x += 4) canvas.Stroke(x, 27, x, 29, x % 8 == 1 ? "acid2" : "rust4");
        return canvas;
    }
}
