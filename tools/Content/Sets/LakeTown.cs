/*
 * Draws one lakeside town: its houses, then the boats, racks and plants at the water. Draw hands
 * the house table to House.DrawTown and then fills a ThingList, calling a drawing method for each
 * picture; Reeds and Skiff serve twice, with different arguments. The drawing methods share no
 * state. Each fills a fresh canvas from back to front, so moving a line changes what covers what.
 */
using static Vantor.ContentTool.Shape;

namespace Vantor.ContentTool;

/// <summary>苇泊: houses under reed roofs, and what lies about at the water.</summary>
static class LakeTown
{
    /// <summary>
    /// Inside this class Houses means this table and not the class of that name in the same
    /// namespace. A repeated key replaces the earlier house without an error.
    /// </summary>
    static readonly Dictionary<string, House> Houses = new()
    {
        ["苇泊工坊"] = new(7, 4, "tin", "reed", 2, "wrench", Gate: 2, Fan: 84),
        ["苇泊传送"] = new(4, 4, "tin", "reed", 1, "wave"),
        ["苇泊旅馆"] = new(6, 4, "wood", "reed", 2, "bed", Chimney: 78),
        ["苇泊道具店"] = new(5, 4, "wood", "reed", 2, "bag", Awning: "teal"),
        ["苇泊战车店"] = new(5, 4, "tin", "reed", 1, "gear", Gate: 2),
        ["苇泊猎人事务所"] = new(5, 4, "wood", "reed", 2, "gun", Chimney: 10),
        ["苇泊学堂"] = new(6, 4, "mud", "reed", 3, "star", Chimney: 12),
        ["苇泊民居1"] = new(4, 4, "mud", "reed", 1, Chimney: 50),
        ["苇泊民居2"] = new(4, 4, "wood", "reed", 1, Chimney: 46),
    };

    public static void Draw(Output output)
    {
        House.DrawTown(output, seed: 201, Houses);

        var things = new ThingList(output);
        things.Add("reeds", Reeds(3));
        things.Add("reeds2", Reeds(8));
        things.Add("lilies", Lilies());
        things.Add("mooring", Mooring());
        things.Add("skiff", Skiff("ink teal1-4", leaks: true), cells: 3);
        things.Add("skiff-red", Skiff("bark1 rust1-4", leaks: false), cells: 3);
        things.Add("lake_ferry", Ferry(), cells: 4);
        things.Stand("skiff-dry", SkiffOnBlocks(), cells: 3);
        things.Stand("netrack", NetRack(), cells: 3);
        things.Stand("fishrack", FishRack(), cells: 2);
        things.Stand("telephone", Telephone());
        things.Add("blackboard", Blackboard(), cells: 2);
    }

    /// <summary>
    /// The seed changes only height and lean, so reeds and reeds2 keep the same feet, colours and
    /// choice of stalks with heads.
    /// </summary>
    static Canvas Reeds(int seed)
    {
        var canvas = new Canvas(24, 30) { Origin = (2, 0) };
        for (int i = 0; i < 9; i++)
        {
            // As long as Noise.Hash stays within 0 to 1, high runs from 13 to 24 and lean from
            // -2.5 to 2.5, and the tallest head still begins at row 1 of the canvas.
            double foot = 3 + i * 1.7, high = 13 + 11 * Noise.Hash(i, 0, seed), lean = (Noise.Hash(i, 1, seed) - 0.5) * 5;
            canvas.Stroke(foot, 28 - i % 3, foot + lean, 28 - high, i % 2 == 0 ? "olive3" : "olive4");
            // Two stalks in three bear a head. It begins 3 above the tip and is 5 long, so it
            // covers the tip.
            if (i % 3 != 1) canvas.Fill(Block(foot + lean - 0.5, 25 - high, 2, 5, 0), "sand1-3", (_, y) => y < 27 - high ? 2 : 1);
        }
        return canvas;
    }

    static Canvas Lilies()
    {
        var canvas = new Canvas(16, 12);
        foreach (var (x, y) in new[] { (4, 5), (11, 3), (10, 9) }) canvas.Fill(Ball(x, y, 3.4, 2).Where((px, py) => px < x || Math.Abs(py - y) > 0.6), "olive3-4", (px, py) => px + py < x + y ? 1 : 0);
        canvas.Fill(Ball(5, 4, 1.4, 1.2), "violet4");
        return canvas;
    }

    static Canvas Mooring()
    {
        var canvas = new Canvas(10, 20);
        canvas.Put(Limb(5, 17, 2.4, 5, 4, 2.4), "wood");
        canvas.Fill(Ball(5, 3.4, 2.4, 1.2), "wood", 5);
        foreach (int y in new[] { 8, 10 }) canvas.Stroke(2, y, 7, y + 1, "sand6");
        return canvas;
    }

    /// <summary>Seen from the side; what stands in it is lake.</summary>
    static Canvas Skiff(Ramp paint, bool leaks)
    {
        var canvas = new Canvas(48, 20);
        canvas.Put(Plate([(1, 4), (9, 7), (38, 7), (46, 3), (41, 16), (34, 18), (12, 18), (6, 15)], 0.5, 3), paint);
        // A leak only changes the ramp, and both ramps have the three tones the function can ask
        // for. Above 9 lies the shadow under the rim; below it (12, 11) gives 4 + 11 = 15,
        // divisible by 5, and so a glint of tone 2.
        canvas.Fill(Plate([(7, 8), (40, 7), (36, 12), (11, 12)], 0.3), leaks ? "teal2-4" : "bark1 sand1-2", (x, y) => y < 9 ? 0 : (int)(x / 3 + y) % 5 == 0 ? 2 : 1, Edge.Ink);
        foreach (int x in new[] { 16, 28 }) canvas.Fill(Block(x, 7, 4, 5, 0), "wood", 4.4, Edge.Ink);
        canvas.Stroke(11, 5, 34, 14, "sand5");
        canvas.Fill(Ball(35, 14.5, 3, 1.6, 20), "sand4-5", 1, Edge.Ink);
        return canvas;
    }

    /// <summary>Planks on barrels, with a bell, a rope and room for a hen.</summary>
    static Canvas Ferry()
    {
        var canvas = new Canvas(66, 46);
        // The barrels come first: they reach from about 36 to 44 and the deck ends at 39, so only
        // their lower parts show.
        for (int i = 0; i < 6; i++) canvas.Put(Ball(8 + i * 10, 40, 5, 3.6), i % 2 == 0 ? "ink blue1-4" : "rust1-5");
        canvas.Fill(Block(1, 25, 64, 14), "wood", (x, y) => (int)x % 6 == 5 ? 2 : y > 36 ? 2.6 : 4.4, Edge.Ink);
        foreach (int x in new[] { 3, 61 }) canvas.Put(Limb(x, 30, 1.4, x, 12, 1.2), "wood");
        canvas.Stroke(3, 15, 24, 18, "sand6");
        canvas.Stroke(24, 18, 44, 18, "sand6");
        canvas.Stroke(44, 18, 61, 15, "sand6");
        canvas.Put(Limb(50, 31, 1.3, 50, 5, 1.2), "wood");
        canvas.Put(Block(43, 4, 9, 2, 0.2, 1), "wood");
        canvas.Put(Ball(44, 10, 2.8, 3).And(Block(41, 11, 6, 2, 0.3, 1)), "brass");
        canvas.Put(Block(10, 20, 16, 8, 0.3, 1.5), "wood", add: -0.4);
        canvas.Fill(Block(9, 18, 18, 4), "teal3-4", (x, _) => (int)x % 6 < 3 ? 1 : 0, Edge.Ink);
        return canvas;
    }

    static Canvas SkiffOnBlocks()
    {
        var canvas = new Canvas(50, 28);
        // Each trestle is two legs that meet at (x, 16); the hull, drawn afterwards, reaches down
        // to 19 and hides the joint.
        foreach (int x in new[] { 11, 36 })
        {
            canvas.Put(Limb(x - 3, 26, 1.2, x, 16, 1.2), "wood");
            canvas.Put(Limb(x + 3, 26, 1.2, x, 16, 1.2), "wood");
        }
        canvas.Put(Plate([(1, 18), (8, 8), (20, 4), (33, 4), (43, 8), (48, 17), (40, 19), (9, 19)], 0.5, 4), "ink teal1-5");
        canvas.Seam(8, 13, 43, 13);
        canvas.Stroke(8, 8, 43, 8, "teal2");
        canvas.Fill(Block(18, 8, 8, 6), "wood", 4.6, Edge.Ink);
        canvas.Rivets(19, 9, 25, 9, 5);
        canvas.Fill(Ball(34, 15, 2, 1.5), "ink", 0);
        return canvas;
    }

    static Canvas NetRack()
    {
        var canvas = new Canvas(50, 34);
        foreach (int x in new[] { 3, 25, 46 }) canvas.Put(Limb(x, 32, 1.4, x, 4, 1.3), "wood");
        // Draws the pixels that lie on either of two sets of diagonals, five apart: (4, 6) by its
        // sum 10, (4, 9) by 4 - 9 + 60 = 55. The 60 is a multiple of 5, so it moves no line and
        // only keeps the number positive.
        for (int x = 4; x < 46; x++)
            for (int y = 6; y < 24 + 4 * Angle.Sin(x * 0.28); y++)
                if ((x + y) % 5 == 0 || (x - y + 60) % 5 == 0) canvas.Stroke(x, y, x, y, y < 14 ? "stone5" : "stone4");
        canvas.Put(Limb(2, 5, 1.1, 47, 5, 1.1), "wood");
        // Uses the same 0.28 as the lower edge of the net, so that the floats follow its wave;
        // change both together.
        foreach (int x in new[] { 9, 17, 32, 40 }) canvas.Put(Ball(x, 24 + 3 * Angle.Sin(x * 0.28), 2), "rust3-6");
        return canvas;
    }

    static Canvas FishRack()
    {
        var canvas = new Canvas(34, 30);
        foreach (int x in new[] { 3, 30 }) canvas.Put(Limb(x, 28, 1.4, x, 4, 1.3), "wood");
        canvas.Put(Limb(2, 6, 1.1, 31, 6, 1.1), "wood");
        for (int i = 0; i < 5; i++)
        {
            double x = 7 + i * 5, down = 13 + i % 2 * 2;
            canvas.Stroke(x, 6, x, 9, "sand6");
            canvas.Put(Ball(x, down, 1.9, 4.4), i % 2 == 0 ? "ink blue1-4" : "steel");
            // The tail starts at down + 3, inside the body, which ends at down + 4.4, so no gap
            // shows.
            canvas.Fill(Plate([(x, down + 3), (x - 2, down + 7), (x + 2, down + 7)], 0), i % 2 == 0 ? "blue2" : "stone3", 0, Edge.Ink);
        }
        return canvas;
    }

    /// <summary>It still rings.</summary>
    static Canvas Telephone()
    {
        var canvas = new Canvas(26, 52);
        canvas.Put(Limb(13, 49, 1.7, 13, 4, 1.4), "wood");
        canvas.Put(Block(3, 7, 20, 2, bevel: 1), "wood");
        foreach (int x in new[] { 4, 9, 16, 21 }) canvas.Stroke(x, 5, x, 6, "teal4");
        canvas.Put(Block(7, 22, 13, 16, 0.8, 1.5), "rust1-5");
        // The middle of the dial adds up to 45.5, so the test at 46 gives about the upper left
        // half stone6 and the rest stone4.
        canvas.Fill(Ball(14.5, 31, 3.6), "stone3-6", (x, y) => x + y < 46 ? 3 : 1, Edge.Ink);
        canvas.Fill(Ball(14.5, 31, 1.3), "ink");
        canvas.Put(Limb(8, 25, 1.8, 8, 33, 1.8), "gun");
        canvas.Put(Plate([(4, 22), (7, 18), (20, 18), (23, 22)], 0.3, 1.5), "steel");
        return canvas;
    }

    /// <summary>A boat, a fish, and what is left of yesterday.</summary>
    static Canvas Blackboard()
    {
        var canvas = new Canvas(34, 24);
        canvas.Put(Block(1, 1, 32, 20, bevel: 1.5), "wood");
        canvas.Fill(Block(3, 3, 28, 15, 0), "teal1-2", (x, y) => Noise.Spots(x, y, 6, 4) > 0.55 ? 1 : 0, Edge.Ink);
        // The first six lines make the boat: its top, two sides, floor, mast and sail, none beyond
        // x = 14. The other three, from 18 on, stand for writing.
        foreach (var (x1, y1, x2, y2) in new[] { (6, 11, 14, 11), (6, 11, 8, 14), (14, 11, 12, 14), (8, 14, 12, 14), (10, 5, 10, 10), (11, 6, 13, 9), (18, 7, 27, 7), (18, 10, 25, 10), (18, 13, 27, 13) })
            canvas.Stroke(x1, y1, x2, y2, "stone5");
        canvas.Fill(Block(5, 19, 5, 1, 0), "stone6");
        return canvas;
    }
}
