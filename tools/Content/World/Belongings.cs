/*
 * Paints the furniture and keepsakes of single rooms and adds them to a ThingList by name. Draw is
 * the way in; it calls the builders, and a builder paints a new Canvas from back to front and
 * shares no state with the others. Footprints and Measures finish their canvas and hand over a
 * picture, while the others return the Canvas as it is. Where a Fill takes a function, it gets the
 * position and answers with a tone, counted from 0 in the ramp beside it. Y grows downwards, so a
 * floor has a larger y than what stands on it.
 */
using static Vantor.ContentTool.Shape;

namespace Vantor.ContentTool;

/// <summary>What stands in one room only, and tells who lives there before he does.</summary>
static class Belongings
{
    /// <summary>
    /// The number of cells follows the width of the canvas: 16 to 22 pixels go without it or with
    /// 1, 28 to 34 take 2, and the 50 of the radish gun take 3. Widen a canvas past its group and
    /// the count must change too.
    /// </summary>
    public static void Draw(ThingList things)
    {
        things.Add("oilpot", EngineOverPot(), cells: 2);
        things.Add("spades", Spades(), cells: 2);
        things.Add("inkdesk", InkDesk(), cells: 2);
        things.Add("hatstand", HatStand());
        things.Add("handkerchiefs", Handkerchiefs(), cells: 2);
        things.Add("singleboots", SingleBoots(), cells: 2);
        things.Add("dogbasket", DogBasket());
        things.Add("picture-brows", Brows());
        things.Add("cans", Cans(), cells: 2);
        things.Add("cardtable", CardTable(), cells: 2);
        things.Add("tally", Tally());
        things.Add("keys", Keys(), cells: 2);
        things.Add("coil", Coil());
        // No wrench has index -1, so this board is full; the next one lacks index 3 and shows its
        // print.
        things.Add("wrenches", Wrenches(lost: -1), cells: 2);
        things.Add("wrenches-lost", Wrenches(lost: 3), cells: 2);
        things.Add("cointable", CoinTable(), cells: 2);
        things.Add("lampshelf", LampShelf(), cells: 2);
        things.Add("radishgun", RadishGun(), cells: 3);
        things.Add("bed-sprouts", SproutingBed());
        things.Add("cagedflower", CagedFlower());
        things.Add("hendesk", HenDesk());
        things.Add("mop", Mop());
        things.Add("footprints", 1, [Footprints()]);
        things.Add("specimens", Specimens());
        things.Add("shawlchair", ShawlChair());
        things.Add("screwjars", ScrewJars(), cells: 2);
        things.Add("lifebelt", Lifebelt());
        things.Add("float", Float());
        things.Add("dripbowl", DripBowl());
        things.Add("divingsuit", DivingSuit());
        things.Add("rods", Rods(), cells: 2);
        things.Add("sandtray", SandTray());
        things.Add("measures", 1, [Measures()], under: -15);
        things.Add("forms", Forms());
    }

    /// <summary>Supper is in one pot, the oil in the other.</summary>
    static Canvas EngineOverPot()
    {
        var canvas = new Canvas(34, 34);
        foreach (int x in new[] { 2, 28 }) canvas.Put(Block(x, 18, 4, 15, 0, 1), "wood");
        canvas.Put(Block(4, 8, 26, 12, 0.5, 2), "gun", add: 0.4);
        foreach (int x in new[] { 7, 14, 21 }) canvas.Put(Block(x, 2, 6, 8, 0.5, 1), "rusty", add: 0.6);
        canvas.Put(Ball(29, 14, 4, 4).AtMost(1), "steel");
        canvas.Fill(Block(9, 13, 12, 2), "stone2");
        // Joins the engine, whose block ends at y 20, to the pot that starts at 24, so the pot
        // hangs rather than floats.
        canvas.Stroke(17, 20, 17, 23, "ink");
        canvas.Put(Block(11, 24, 12, 8, 1, 2), "ink blue1-4");
        canvas.Fill(Ball(17, 25, 5, 1.6), "ink");
        canvas.Stroke(9, 26, 9, 27, "stone3");
        canvas.Stroke(24, 26, 24, 27, "stone3");
        return canvas;
    }

    /// <summary>One for each kind of ground; the middle one wears its ribbon.</summary>
    static Canvas Spades()
    {
        var canvas = new Canvas(34, 40);
        canvas.Fill(Block(1, 9, 32, 3), "wood", (_, y) => y < 10 ? 5.4 : 3.4, Edge.Ink);
        for (int i = 0; i < 4; i++)
        {
            int x = 5 + i * 8;
            canvas.Put(Limb(x, 4, 0.7, x, 25, 0.7), "wood", add: 0.6);
            canvas.Put(Block(x - 2, 2, 5, 2, 0.3, 1), "wood");
            // The last spade has a square blade; the others taper to a point at y 36, and the
            // first of them is rusty.
            if (i == 3) canvas.Put(Block(x - 3, 24, 6, 12, 0.8, 1.5), "steel");
            else canvas.Put(Plate([(x - 3, 24), (x + 3, 24), (x + 3, 31), (x, 36), (x - 3, 31)], 0.3, 1.5), i == 0 ? "rusty" : "steel");
        }
        // The ribbon is set by hand for the shaft at x 13, which is i 1; it doesn't follow the
        // loop.
        canvas.Fill(Block(11, 14, 5, 2), "ink");
        canvas.Stroke(15, 16, 16, 19, "ink");
        return canvas;
    }

    static Canvas InkDesk()
    {
        var canvas = new Canvas(34, 30);
        // Dark lines at x 12 and 22 and at y 23 cut the front into six drawers.
        canvas.Fill(Block(2, 18, 30, 11), "wood", (x, y) => (int)x is 12 or 22 ? 1.2 : (int)y == 23 ? 1.6 : 2.8, Edge.Ink);
        canvas.Fill(Block(1, 8, 32, 11), "wood", (_, y) => y < 9 ? 5.9 : 4.6, Edge.Ink);
        // Five sheets, painted from the bottom up, each two pixels higher and the odd ones a pixel
        // to the right; only the lowest has an ink edge.
        for (int i = 0; i < 5; i++) canvas.Fill(Block(3 + i % 2, 10 - i * 2, 9, 3), "stone4-6", (_, y) => y < 11 - i * 2 ? 2 : 1, i == 0 ? Edge.Ink : Edge.Soft);
        canvas.Fill(Plate([(16, 11), (23, 10), (24, 16), (17, 17)], 0), "stone6", 0, Edge.Ink);
        canvas.Stroke(18, 13, 21, 13, "blue1");
        canvas.Stroke(18, 15, 20, 15, "blue1");
        canvas.Put(Block(26, 8, 5, 5, 0.4, 1), "ink blue1-3");
        canvas.Stroke(29, 3, 28, 7, "stone5");
        canvas.Fill(Ball(28, 16, 2.5, 1.4), "blue1");
        return canvas;
    }

    /// <summary>The man to it comes the day after tomorrow.</summary>
    static Canvas HatStand()
    {
        var canvas = new Canvas(16, 36);
        foreach (int x in new[] { 3, 13 }) canvas.Put(Limb(8, 29, 0.8, x, 34, 0.8), "wood");
        canvas.Put(Limb(8, 6, 1, 8, 32, 1), "wood");
        foreach (int x in new[] { 3, 13 }) canvas.Put(Limb(8, 14, 0.7, x, 11, 0.7), "wood");
        canvas.Put(Ball(8, 7, 7, 2).AtMost(1), "bark1 rust1-3");
        canvas.Put(Block(4, 1, 8, 6, 1, 1.5), "bark1 rust1-3", add: 0.4);
        canvas.Fill(Block(4, 5, 8, 1), "rust6");
        canvas.Fill(Block(9, 15, 4, 5), "stone6", 0, Edge.Ink);
        return canvas;
    }

    static Canvas Handkerchiefs()
    {
        var canvas = new Canvas(34, 20);
        // Drawn pixel by pixel so that the line can sag: y is 4 from x 8 to 26 and 3 beyond.
        for (int x = 1; x < 33; x++) canvas.Stroke(x, 3 + (x is > 7 and < 27 ? 1 : 0), x, 3 + (x is > 7 and < 27 ? 1 : 0), "stone4");
        string[] cloths = ["stone6", "blue4", "stone6", "violet4"];
        for (int i = 0; i < 4; i++)
        {
            int x = 2 + i * 8, high = i % 2 == 0 ? 9 : 7;
            canvas.Fill(Block(x, 4, 6, high), cloths[i], 0, Edge.Ink);
            canvas.Fill(Block(x + 4, 5, 1, high - 2), "stone4");
            canvas.Stroke(x + 2, 3, x + 2, 4, "rust4");
        }
        return canvas;
    }

    /// <summary>All of them for the same foot.</summary>
    static Canvas SingleBoots()
    {
        var canvas = new Canvas(34, 28);
        canvas.Fill(Block(2, 3, 30, 23), "wood", 1.4, Edge.Ink);
        for (int row = 0; row < 2; row++)
            for (int i = 0; i < 3; i++)
            {
                if (row == 1 && i == 1) continue;
                // The lower row is shifted by two, so no boot stands below one of the same
                // leather: 0, 1, 2 above, then 2, the gap and 1.
                string leather = ((i + row * 2) % 3) switch { 0 => "bark1 rust1-3", 1 => "bark1 sand1-4", _ => "ink stone1-3" };
                // Floors at y 13 and 24 are the upper edges of the boards painted after the loops;
                // change them together.
                int x = 4 + i * 9, floor = 13 + row * 11;
                canvas.Put(Block(x + 2, floor - 8, 4, 7, 0.3, 1).And(Block(x, floor - 4, 6, 4, 0.5, 1)), leather, add: 0.8);
            }
        foreach (int y in new[] { 2, 13, 24 }) canvas.Fill(Block(1, y, 32, 2), "wood", (_, at) => at < y + 1 ? 5 : 3.4);
        return canvas;
    }

    static Canvas DogBasket()
    {
        var canvas = new Canvas(20, 16);
        // Every third diagonal is darker, which gives the weave.
        canvas.Fill(Ball(10, 8, 9, 6.5), "sand1-4", (x, y) => (int)(x + y) % 3 == 0 ? 1 : 2, Edge.Ink);
        canvas.Fill(Ball(10, 6.5, 7, 4), "olive1-4", (_, y) => y < 5 ? 1 : 2, Edge.Ink);
        canvas.Stroke(7, 7, 12, 6, "stone6");
        foreach (var (x, y) in new[] { (6, 6), (6, 8), (13, 5), (13, 7) }) canvas.Stroke(x, y, x, y, "stone6");
        return canvas;
    }

    /// <summary>A monster as the painter sees them all.</summary>
    static Canvas Brows()
    {
        var canvas = new Canvas(18, 22);
        canvas.Put(Block(1, 1, 16, 18, bevel: 1), "brass");
        canvas.Fill(Block(3, 3, 12, 14), "teal1");
        canvas.Fill(Ball(9, 11, 5, 5.6), "olive4");
        foreach (int x in new[] { 5, 10 })
        {
            canvas.Fill(Block(x, 7, 3, 2), "ink");
            canvas.Stroke(x + 1, 10, x + 1, 10, "rust6");
        }
        canvas.Stroke(6, 14, 11, 14, "rust2");
        return canvas;
    }

    /// <summary>Without labels: each a surprise at the same price.</summary>
    static Canvas Cans()
    {
        var canvas = new Canvas(34, 32);
        // Rows hold four, three and two cans, painted from the bottom up, so the upper ones
        // overlap the lids they stand on.
        for (int row = 0; row < 3; row++)
            for (int i = 0; i <= 3 - row; i++)
            {
                // Each row starts 4 pixels further right, half a can's step of 8, so a can stands
                // over a gap.
                double x = 1 + i * 8 + row * 4, y = 22 - row * 8;
                canvas.Fill(Block(x, y + 1, 7, 8), "stone1-5", (at, _) => at < x + 1 ? 2 : at < x + 3 ? 4 : at < x + 5 ? 3 : 1, Edge.Ink);
                canvas.Fill(Block(x, y, 7, 2), "stone3-6", 2);
            }
        return canvas;
    }

    static Canvas CardTable()
    {
        var canvas = new Canvas(34, 27);
        foreach (int x in new[] { 5, 26 }) canvas.Put(Block(x, 14, 3, 12, 0, 1), "wood", add: -0.6);
        // The same oval as the next one but 2 lower and darker; what stays visible is the table's
        // thickness.
        canvas.Fill(Ball(17, 12, 16, 8), "wood", 2.4, Edge.Ink);
        canvas.Fill(Ball(17, 10, 16, 8), "wood", 4.4, Edge.Ink);
        canvas.Fill(Ball(17, 10, 13.5, 6.2), "teal2-3", (_, y) => y < 7 ? 0 : 1);
        foreach (var (x, y) in new[] { (8, 8), (11, 11), (20, 12), (23, 8) })
        {
            canvas.Fill(Block(x, y, 3, 4), "stone6");
            canvas.Stroke(x + 1, y + 1, x + 1, y + 2, x % 2 == 0 ? "rust3" : "ink");
        }
        foreach (int x in new[] { 14, 18 }) canvas.Fill(Block(x, 4, 3, 4), "stone3-5", (at, _) => at < x + 1 ? 2 : 1, Edge.Ink);
        return canvas;
    }

    /// <summary>Strokes for what was drunk and not paid.</summary>
    static Canvas Tally()
    {
        var canvas = new Canvas(18, 20);
        canvas.Put(Block(1, 1, 16, 15, bevel: 1), "wood");
        canvas.Fill(Block(3, 3, 12, 11), "teal1");
        foreach (int y in new[] { 4, 10 })
        {
            // Five uprights, at x 4 to 12; the slanted stroke ends at 10, so the last stays
            // uncrossed.
            for (int x = 4; x < 13; x += 2) canvas.Stroke(x, y, x, y + 2, "stone5");
            canvas.Stroke(4, y + 2, 10, y, "stone5");
        }
        canvas.Stroke(4, 8, 6, 8, "stone5");
        return canvas;
    }

    static Canvas Keys()
    {
        var canvas = new Canvas(28, 20);
        canvas.Put(Block(1, 1, 26, 16, bevel: 1), "wood");
        canvas.Fill(Block(2, 2, 24, 14), "bark1");
        for (int i = 0; i < 8; i++)
        {
            // Column is i % 4 and row is i / 4 in whole numbers: i 5 hangs at x 10, y 10.
            int x = 4 + i % 4 * 6, y = 3 + i / 4 * 7;
            canvas.Stroke(x, y, x + 1, y, "stone5");
            // The hook is already painted, so these two are left bare.
            if (i is 2 or 5) continue;
            canvas.Stroke(x, y + 1, x, y + 4, "rust6");
            canvas.Stroke(x + 1, y + 1, x + 1, y + 1, "rust6");
            canvas.Stroke(x + 1, y + 4, x + 1, y + 4, "rust6");
        }
        return canvas;
    }

    static Canvas Coil()
    {
        var canvas = new Canvas(22, 40);
        canvas.Put(Block(3, 30, 16, 8, 0.4, 1.5), "gun");
        // Even rows are dark and odd ones bright, a little less so from x 10 on, so each pair of
        // rows looks like one turn of wire.
        canvas.Fill(Block(7, 13, 8, 18), "rust1-5", (x, y) => (int)y % 2 == 0 ? 1 : x < 10 ? 4 : 3, Edge.Ink);
        canvas.Put(Ball(11, 9, 8, 4), "steel");
        // Three sparks of two strokes: the second stroke starts where the first ends, as in 2,7 to
        // 4,4 to 2,1.
        foreach (var (x, y, toX, toY) in new[] { (2, 7, 4, 4), (4, 4, 2, 1), (18, 5, 20, 3), (20, 3, 18, 1), (17, 13, 19, 16), (19, 16, 17, 19) }) canvas.Stroke(x, y, toX, toY, "blue4");
        canvas.Stroke(6, 34, 8, 34, "acid2");
        canvas.Stroke(12, 33, 15, 35, "rust4");
        return canvas;
    }

    /// <summary>From the largest to the smallest. Of a lost one only its print is left.</summary>
    static Canvas Wrenches(int lost)
    {
        var canvas = new Canvas(34, 22);
        canvas.Fill(Block(1, 1, 32, 18), "sand2-4", (x, y) => (int)x % 4 == 2 && (int)y % 4 == 2 ? 0 : 1, Edge.Ink);
        for (int i = 0; i < 6; i++)
        {
            // Whole numbers only: i * 3 is divided by 2 and rounded down, so low runs 16, 15, 13,
            // 12, 10, 9.
            int x = 3 + i * 5, low = 16 - i * 3 / 2;
            // Handle and jaws are joined into one shape, which serves both the tool and its print.
            var wrench = Block(x + 1, 5, 2, low - 5, 0, 1).And(Block(x, 3, 4, 3, 0, 1)).And(Block(x, low - 2, 4, 3, 0, 1));
            if (i == lost) canvas.Fill(wrench, "sand5");
            else canvas.Put(wrench, "steel", add: 0.8);
            // For a lost wrench the notch takes the colour of the print and vanishes in it.
            canvas.Stroke(x + 1, 3, x + 2, 3, i == lost ? "sand5" : "ink");
        }
        return canvas;
    }

    static Canvas CoinTable()
    {
        var canvas = new Canvas(34, 27);
        foreach (int x in new[] { 3, 28 }) canvas.Put(Block(x, 15, 3, 11, 0, 1), "wood", add: -0.6);
        canvas.Fill(Block(1, 16, 32, 4), "wood", 2.6, Edge.Ink);
        canvas.Fill(Block(1, 6, 32, 11), "wood", (_, y) => y < 7 ? 5.9 : (int)y % 4 == 0 ? 3.6 : 4.6, Edge.Ink);
        // Each stack starts two lower and is two shorter, so they all end at y 12; alternating
        // rows make single coins.
        for (int i = 0; i < 4; i++)
            canvas.Fill(Block(3 + i * 4, 3 + i * 2, 3, 9 - i * 2), "rust4-6", (_, y) => (int)y % 2 == 0 ? 0 : 2, Edge.Ink);
        canvas.Put(Block(20, 8, 11, 7, 0, 1), "wood");
        for (int x = 22; x < 30; x += 2) canvas.Stroke(x, 9, x, 13, "stone5");
        foreach (var (x, y) in new[] { (22, 10), (24, 12), (26, 10), (28, 11) }) canvas.Stroke(x, y, x, y + 1, "rust3");
        return canvas;
    }

    static Canvas LampShelf()
    {
        var canvas = new Canvas(34, 40);
        canvas.Fill(Block(1, 5, 32, 33), "wood", 1.5);
        canvas.Fill(Block(1, 1, 32, 4), "wood", 4.6);
        for (int board = 0; board < 3; board++)
        {
            int floor = 15 + board * 11;
            for (int i = 0; i < 4; i++)
            {
                int x = 3 + i * 7;
                // Dark lamps move one place to the left from board to board: place 2, then 1, then
                // 0 and 3.
                bool burns = (i + board) % 3 != 2;
                canvas.Fill(Block(x + 1, floor - 8, 3, 1), "stone4");
                canvas.Fill(Block(x, floor - 7, 5, 5), burns ? "rust4-6" : "stone1-3", (at, y) => at > x + 1 && at < x + 4 && y > floor - 6 ? 2 : 1);
                canvas.Fill(Block(x, floor - 2, 5, 2), i % 2 == 0 ? "teal3" : "rust2");
            }
            canvas.Fill(Block(1, floor, 32, 1), "sand4");
        }
        return canvas;
    }

    /// <summary>A gun that has found honest work.</summary>
    static Canvas RadishGun()
    {
        var canvas = new Canvas(50, 22);
        foreach (int x in new[] { 7, 42 }) canvas.Put(Block(x, 1, 2, 8, 0, 1), "wood");
        canvas.Put(Limb(12, 6, 2, 47, 6, 2), "olive1-5");
        canvas.Put(Block(3, 2, 12, 8, 0.5, 2), "olive1-5");
        canvas.Put(Block(44, 3, 4, 6, 0.3, 1), "gun");
        // Odd radishes are pale and hang a pixel lower; bulb and root share the i % 2, so they
        // stay joined.
        for (int i = 0; i < 5; i++)
        {
            int x = 17 + i * 5;
            canvas.Stroke(x, 8, x, 10, "olive5");
            canvas.Put(Ball(x + 0.5, 13 + i % 2, 2, 2.4), i % 2 == 0 ? "rust2-4 violet4" : "stone3-6");
            canvas.Stroke(x, 16 + i % 2, x, 17 + i % 2, "stone5");
        }
        return canvas;
    }

    static Canvas SproutingBed()
    {
        var canvas = new Canvas(18, 36) { Origin = (0, 2) };
        canvas.Put(Block(1, 1, 16, 9, bevel: 1), "wood");
        canvas.Put(Block(2, 6, 14, 24, 1, 2), "stone2-6");
        canvas.Put(Block(4, 8, 10, 5, 1, 1.5), "stone3-6", add: 0.4);
        canvas.Put(Block(2, 15, 14, 15, 0.8, 2), "olive2-6");
        canvas.Put(Block(1, 29, 16, 4, bevel: 1), "wood");
        // The stems start on the pillow, so they are painted after it; the two leaves sit a pixel
        // apart in height.
        foreach (var (x, y) in new[] { (6, 9), (9, 10), (12, 9) })
        {
            canvas.Stroke(x, y - 5, x, y, "olive4");
            canvas.Fill(Block(x - 2, y - 6, 2, 2).And(Block(x + 1, y - 5, 2, 2)), "acid1-2", 1, Edge.Soft);
        }
        return canvas;
    }

    static Canvas CagedFlower()
    {
        var canvas = new Canvas(20, 32);
        canvas.Fill(Block(2, 4, 16, 25), "ink dusk", 0.6);
        canvas.Stroke(10, 14, 10, 22, "acid1");
        canvas.Stroke(7, 18, 9, 19, "acid1");
        foreach (var (x, y) in new[] { (7, 11), (13, 11), (10, 8), (10, 14) }) canvas.Fill(Ball(x, y, 2.2, 2.2), "stone6");
        canvas.Fill(Ball(10, 11, 1.6, 1.6), "rust6");
        canvas.Put(Plate([(6, 21), (14, 21), (13, 27), (7, 27)], 0.3, 1), "rust1-4");
        // The bars come after the flower, to shut it in, and before the two plates, which cover
        // their ends. They stand at x 2, 7, 12 and 17.
        for (int x = 2; x <= 17; x += 5) canvas.Fill(Block(x, 3, 1, 27), "stone4");
        canvas.Put(Block(1, 1, 18, 3, 0.3, 1), "gun");
        canvas.Put(Block(1, 28, 18, 3, 0.3, 1), "gun");
        return canvas;
    }

    /// <summary>An abacus, a nest, and nobody on it.</summary>
    static Canvas HenDesk()
    {
        var canvas = new Canvas(18, 26);
        canvas.Fill(Block(1, 15, 16, 10), "wood", (_, y) => (int)y == 19 ? 1.4 : 2.8, Edge.Ink);
        canvas.Fill(Block(1, 7, 16, 9), "wood", (_, y) => y < 8 ? 5.8 : 4.6, Edge.Ink);
        // Twice x plus y, modulo 3, runs through the lower three tones as slanted straw; the egg
        // goes on top.
        canvas.Fill(Ball(6, 10, 4.8, 3), "sand3-6", (x, y) => (int)(x * 2 + y) % 3, Edge.Ink);
        canvas.Fill(Ball(6, 9, 2, 1.5), "stone6");
        canvas.Put(Block(12, 3, 4, 10, 0, 1), "wood");
        foreach (int y in new[] { 5, 7, 9 }) canvas.Stroke(13, y, 14, y, y == 7 ? "teal4" : "rust4");
        return canvas;
    }

    static Canvas Mop()
    {
        var canvas = new Canvas(18, 34);
        canvas.Put(Limb(13, 2, 0.8, 8, 22, 0.8), "wood", add: 0.6);
        // Painted over the handle, whose end at y 22 vanishes in the bucket; the water and then
        // the mop's head come on top.
        canvas.Put(Plate([(2, 20), (14, 20), (13, 32), (3, 32)], 0.4, 2), "steel");
        canvas.Fill(Ball(8, 21, 5.5, 2), "blue2-4", (x, _) => x < 7 ? 2 : 1, Edge.Ink);
        canvas.Put(Ball(8, 20, 3.5, 2.5), "stone3-6");
        return canvas;
    }

    /// <summary>Wet, and only ever away from the booth.</summary>
    static Picture Footprints()
    {
        var canvas = new Canvas(16, 16);
        foreach (var (x, y) in new[] { (4, 2), (10, 9) })
        {
            canvas.Fill(Block(x, y, 3, 3), "blue2");
            canvas.Fill(Block(x, y + 4, 3, 2), "blue2");
            canvas.Stroke(x, y, x, y + 1, "blue3");
        }
        return canvas.Finish(outlined: false);
    }

    static Canvas Specimens()
    {
        var canvas = new Canvas(18, 20);
        canvas.Put(Block(1, 1, 16, 16, bevel: 1), "wood");
        canvas.Fill(Block(3, 3, 12, 12), "stone6");
        // Three of the four places, 6 pixels apart. The strokes after the loop are the label and
        // the pin of the fourth at 10, 10, whose butterfly is missing.
        foreach (var (x, y, color) in new[] { (4, 4, "rust3"), (10, 4, "blue2"), (4, 10, "olive3") })
        {
            canvas.Fill(Block(x, y, 1, 3).And(Block(x + 3, y, 1, 3)).And(Block(x + 1, y + 1, 2, 1)), color);
            canvas.Stroke(x + 1, y + 4, x + 2, y + 4, "stone3");
        }
        canvas.Stroke(11, 14, 12, 14, "stone3");
        canvas.Stroke(12, 11, 12, 11, "ink");
        return canvas;
    }

    /// <summary>Hers. Nobody else sits there.</summary>
    static Canvas ShawlChair()
    {
        var canvas = new Canvas(18, 26);
        // Two limbs that meet at 9, 24 and are joined into one bent runner before painting.
        canvas.Put(Limb(2, 22, 0.9, 9, 24, 0.9).And(Limb(9, 24, 0.9, 16, 22, 0.9)), "wood");
        foreach (int x in new[] { 3, 13 }) canvas.Put(Block(x, 1, 2, 21, 0, 1), "wood");
        canvas.Fill(Block(4, 14, 10, 5), "wood", (_, y) => y < 15 ? 5.8 : 4.2, Edge.Ink);
        canvas.Put(Plate([(2, 3), (16, 3), (15, 11), (9, 15), (3, 11)], 0.4, 1.5), "ink violet1-4");
        foreach (var (x, y) in new[] { (5, 14), (7, 16), (11, 16), (13, 14) }) canvas.Stroke(x, y, x, y, "violet4");
        canvas.Stroke(6, 6, 12, 6, "violet4");
        return canvas;
    }

    /// <summary>Sorted by thread, and each with a note.</summary>
    static Canvas ScrewJars()
    {
        var canvas = new Canvas(34, 24);
        for (int row = 0; row < 2; row++)
        {
            int floor = 9 + row * 11;
            for (int i = 0; i < 5; i++)
            {
                int x = 2 + i * 6;
                canvas.Fill(Block(x, floor - 7, 5, 7), "teal4-5", (at, _) => at < x + 1 ? 1 : 0, Edge.Ink);
                // The filling is 3, 4 or 5 high and its top rises by the same amount, so it always
                // rests on the board and stays inside the jar of 7.
                canvas.Fill(Block(x, floor - 3 - (i + row) % 3, 5, 3 + (i + row) % 3), "stone2-3", (at, y) => (int)(at + y) % 2);
                canvas.Fill(Block(x, floor - 8, 5, 1), "rust3");
                canvas.Fill(Block(x + 1, floor - 4, 3, 3), "stone6");
            }
            canvas.Fill(Block(1, floor, 32, 2), "wood", (_, y) => y < floor + 1 ? 5.4 : 3, Edge.Ink);
        }
        return canvas;
    }

    static Canvas Lifebelt()
    {
        var canvas = new Canvas(18, 20);
        // A squared distance over 16 leaves a hole of radius 4. The comparisons bind before ==, so
        // the tone asks whether both are true or both false: upper left and lower right are red,
        // the other two quarters white.
        canvas.Fill(Ball(9, 9, 7.5, 7.5).Where((x, y) => (x - 9) * (x - 9) + (y - 9) * (y - 9) > 16), "rust3 stone6", (x, y) => x < 9 == y < 9 ? 0 : 1, Edge.Ink);
        return canvas;
    }

    static Canvas Float()
    {
        var canvas = new Canvas(18, 22);
        canvas.Put(Block(1, 3, 16, 17, 1.5, 3), "rust2-6");
        // Two straps, each 3 pixels in from the side, that start a pixel above the body and so run
        // over its edge.
        foreach (int x in new[] { 4, 12 }) canvas.Fill(Block(x, 2, 2, 18), "sand6", 0);
        canvas.Put(Ball(9, 3, 2.5, 2).AtMost(1), "gun");
        canvas.Fill(Block(7, 10, 4, 4), "stone6");
        return canvas;
    }

    static Canvas DripBowl()
    {
        var canvas = new Canvas(16, 24);
        canvas.Put(Plate([(2, 15), (14, 15), (11, 22), (5, 22)], 0.4, 1.5), "ink blue1-4");
        // As wide as the bowl's rim and painted after it, so the water closes the bowl; the two
        // columns from x 6 are the gleam.
        canvas.Fill(Ball(8, 15, 6, 2.2), "blue3-4 stone6", (x, _) => x < 6 ? 1 : x < 8 ? 2 : 0, Edge.Ink);
        return canvas;
    }

    static Canvas DivingSuit()
    {
        var canvas = new Canvas(22, 38);
        // Legs, boots and arms come before the trunk, which hides where they join; the helmet
        // covers its top in turn.
        foreach (int x in new[] { 7, 12 }) canvas.Put(Block(x - 1, 24, 5, 11, 0.5, 1.5), "bark1 sand1-5");
        foreach (int x in new[] { 6, 12 }) canvas.Put(Block(x - 1, 33, 6, 4, 0.5, 1), "gun");
        canvas.Put(Limb(5, 16, 2, 3, 25, 2), "bark1 sand1-5");
        canvas.Put(Limb(17, 16, 2, 19, 25, 2), "bark1 sand1-5");
        canvas.Put(Block(5, 14, 12, 13, 1, 2.5), "bark1 sand1-5");
        canvas.Put(Ball(11, 8, 7, 7), "brass");
        // The centre has x + y = 19, so the gleam below 18 stays in the upper left.
        canvas.Fill(Ball(11, 8, 3.6, 3.6), "teal1-3", (x, y) => x + y < 18 ? 2 : 0, Edge.Ink);
        return canvas;
    }

    static Canvas Rods()
    {
        var canvas = new Canvas(34, 44);
        for (int i = 0; i < 5; i++)
        {
            // i * 5 % 7 gives 0, 5, 3, 1, 6, so the tips lie at 2, 7, 5, 3 and 8, uneven but the
            // same each time.
            int x = 5 + i * 6, high = 2 + i * 5 % 7;
            canvas.Put(Limb(x, 38, 1, x + 1, high, 0.5), i % 2 == 0 ? "wood" : "olive2-6");
            // The line ends where the float below starts; both use 14 + i % 3 * 3, so change them
            // together.
            canvas.Stroke(x + 2, high, x + 2, 14 + i % 3 * 3, "stone5");
            canvas.Fill(Block(x + 2, 14 + i % 3 * 3, 2, 2), i % 2 == 0 ? "rust3" : "stone6");
        }
        canvas.Fill(Block(1, 24, 32, 3), "wood", (_, y) => y < 25 ? 5.4 : 3.6, Edge.Ink);
        canvas.Put(Block(1, 35, 32, 7, 0.3, 1.5), "wood");
        return canvas;
    }

    /// <summary>The flag says where it was last.</summary>
    static Canvas SandTray()
    {
        var canvas = new Canvas(20, 28);
        foreach (int x in new[] { 2, 15 }) canvas.Put(Block(x, 18, 3, 9, 0, 1), "wood");
        canvas.Put(Block(1, 9, 18, 12, 0.3, 1), "wood");
        // Darker every third row, and x / 4 lifts the rows by one for every 4 pixels to the right:
        // ripples.
        canvas.Fill(Block(3, 11, 14, 7), "sand4-7", (x, y) => (int)(y + x / 4) % 3 == 0 ? 1 : 2, Edge.Ink);
        // Ends at y 13, two rows inside the sand that begins at 11, so the pole is stuck in it.
        canvas.Stroke(12, 3, 12, 13, "stone5");
        canvas.Fill(Plate([(7, 3), (12, 2), (12, 7)], 0.2), "rust3", 0, Edge.Ink);
        return canvas;
    }

    /// <summary>Water, to the line.</summary>
    static Picture Measures()
    {
        var canvas = new Canvas(16, 12);
        foreach (var (x, high) in new[] { (2, 9), (7, 7), (12, 5) })
        {
            canvas.Fill(Block(x, 11 - high, 3, high), "stone6", 0, Edge.Ink);
            canvas.Fill(Block(x, 11 - high * 0.6, 3, high * 0.6), "blue3");
            // Whole-number halves: high 9, 7 and 5 put the mark on rows 6, 7 and 8, while the
            // water starts at 5.6, 6.8 and 8, so both agree.
            canvas.Stroke(x, 10 - high / 2, x, 10 - high / 2, "rust3");
        }
        return canvas.Finish();
    }

    static Canvas Forms()
    {
        var canvas = new Canvas(18, 36);
        // Sheets are 3 high but only 2 apart, so each one overlaps the last; painted from the
        // floor up.
        for (int i = 0; i < 14; i++)
        {
            int x = 2 + (int)(Noise.Hash(i, 5, 2) * 4), y = 31 - i * 2;
            // Sheets 3, 8 and 13 are red, and their ramp has two tones, so they use 1 and 0 where
            // the white ones use 2 and 1.
            canvas.Fill(Block(x, y, 11, 3), i % 5 == 3 ? "rust3-4" : "stone4-6", (_, at) => at < y + 1 ? i % 5 == 3 ? 1 : 2 : i % 5 == 3 ? 0 : 1, i == 0 ? Edge.Ink : Edge.Soft);
        }
        canvas.Fill(Block(7, 1, 3, 3), "rust2", 0, Edge.Ink);
        return canvas;
    }
}
