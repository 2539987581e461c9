/*
 * Paints what belongs to one farming town: first its houses, then the things that stand in and
 * around it. Draw passes the Houses table to House.DrawTown and registers the other drawings in a
 * ThingList under fixed names. Most painters return an unfinished canvas, while Dune is finished
 * in Draw itself. Heap and Hen paint onto a canvas that their callers own, so that crate and cart,
 * or flock and single hen, share one shape. Variety comes from seeds and from the paint passed in.
 */
using static Vantor.ContentTool.Shape;

namespace Vantor.ContentTool;

/// <summary>麦塘: houses that wear their garden on the roof, and what a farm in a gorge needs.</summary>
static class FarmTown
{
    /// <summary>
    /// The values follow the order of House's parameters. Chimney, Awning and Gate are given by
    /// name because what stands before them may be left out, as in the last two rows, which have no
    /// sixth value.
    /// </summary>
    static readonly Dictionary<string, House> Houses = new()
    {
        ["麦塘传送"] = new(4, 4, "stone", "sod", 1, "wave"),
        ["麦塘旅馆"] = new(6, 4, "mud", "sod", 2, "bed", Chimney: 78),
        ["麦塘道具店"] = new(5, 4, "mud", "sod", 2, "bag", Awning: "teal"),
        ["麦塘战车店"] = new(8, 4, "wood", "planks", 3, "gear", Gate: 3),
        ["麦塘猎人事务所"] = new(5, 4, "stone", "sod", 2, "gun", Chimney: 10),
        ["麦塘酒馆"] = new(6, 4, "wood", "sod", 3, "cup", Awning: "rust", Chimney: 12),
        ["麦塘民居1"] = new(4, 4, "mud", "sod", 2, Chimney: 12),
        ["麦塘民居2"] = new(5, 4, "mud", "sod", 1, Chimney: 62),
    };

    public static void Draw(Output output)
    {
        House.DrawTown(output, seed: 301, Houses);

        var things = new ThingList(output);
        things.Add("wheat", Wheat(2));
        things.Stand("granary", Granary(), cells: 3);
        things.Stand("windmill", Windmill(), cells: 3);
        things.Stand("horsemill", HorseMill(), cells: 3);
        things.Stand("hive", Hive("ink blue1-4"));
        things.Stand("hive-yellow", Hive("sand1 rust3-6"));
        things.Stand("scarecrow", Scarecrow());
        things.Stand("fruittree", FruitTree(3, "rust3-4"));
        things.Stand("fruittree2", FruitTree(8, "rust5-6"));
        things.Stand("haybale", HayBale());
        things.Stand("radishes", Radishes());
        things.Stand("radishcart", RadishCart(), cells: 3);
        things.Stand("hens", Hens(), cells: 2);
        things.Add("hen", Accountant());
        things.Add("plank", Plank());
        things.Stand("fridge", Fridge("ink stone2-6"));
        things.Stand("fridge-room", Fridge("ink teal1-5", isRoom: true));
        // Finished here and not by the list, because the dune is to have no outline. The list
        // therefore gets an array with one ready picture.
        things.Add("dune", 3, [Dune().Finish(outlined: false)]);
    }

    static Canvas Wheat(int seed)
    {
        // The origin leaves room for tall ears: a stalk of the back row starts at 19 and can be 18
        // high, so its ear reaches about y -0.8, which the shift of 2 brings back into the
        // picture.
        var canvas = new Canvas(24, 27) { Origin = (2, 2) };
        for (int i = 0; i < 11; i++)
        {
            // Stalks stand in three rows: i % 3 * 2 sets the feet at 23, 21 and 19 in turn. Height
            // and lean use different hash columns, so a tall stalk need not lean far.
            double foot = 1.5 + i * 1.5, high = 12 + 6 * Noise.Hash(i, 0, seed), lean = 1 + 2 * Noise.Hash(i, 1, seed), down = 23 - i % 3 * 2;
            canvas.Stroke(foot, down, foot + lean, down - high, i % 2 == 0 ? "sand4" : "sand3");
            canvas.Fill(Limb(foot + lean, down - high + 3, 0.9, foot + lean + 0.6, down - high - 1, 0.8), "sand5-6 rust6", (x, _) => x > foot + lean ? 2 : 0);
        }
        return canvas;
    }

    /// <summary>On legs, with plates against mice. The nest below is empty.</summary>
    static Canvas Granary()
    {
        var canvas = new Canvas(50, 74);
        // Legs and plates come before the walls, which cover the upper ends of the legs from y 57
        // up.
        foreach (int x in new[] { 8, 24, 41 })
        {
            canvas.Put(Limb(x, 71, 2, x, 56, 2), "wood");
            canvas.Put(Block(x - 4, 58, 9, 2, 0.2, 1), "steel");
        }
        canvas.Fill(Ball(33, 70, 5, 2), "sand3-5", (x, y) => (int)(x * 2 + y) % 3, Edge.Ink);
        // Sums up the shade: a joint at every sixth row, less light right of 38 and under the
        // eaves above 29. At (40, 26) that is 3.8 - 0.8 - 1.2 = 1.8.
        canvas.Fill(Block(4, 24, 42, 33), "wood", (x, y) => ((int)y % 6 == 5 ? 1.6 : 3.8) - (x > 38 ? 0.8 : 0) - (y < 29 ? 1.2 : 0), Edge.Ink);
        canvas.Fill(Block(18, 36, 14, 16, 0), "wood", (x, _) => (int)x % 4 == 1 ? 1.6 : 2.8, Edge.Ink);
        canvas.Stroke(18, 51, 31, 37, "sand5");
        canvas.Fill(Block(20, 30, 10, 4, 0), "ink dusk", 0, Edge.Ink);
        // Somebody has counted.
        for (int i = 0; i < 4; i++) canvas.Stroke(8 + i * 2, 42, 8 + i * 2, 46, "stone5");
        // Runs across the four uprights at 8, 10, 12 and 14, and so makes the fifth mark.
        canvas.Stroke(7, 46, 15, 42, "stone5");
        // Comes after the walls, because the roof hangs down to 27 and they begin at 24. Its light
        // fades downwards, from 0.5 more at y 4 to 0.5 less at y 24, with a darker band along the
        // lower edge.
        canvas.Fill(Plate([(1, 27), (10, 8), (25, 2), (40, 8), (49, 27)], 0.3), "olive1-6", (x, y) =>
            2.6 + Building.Surface("sod", x, y, 9) + (14 - y) / 20 - (y > 24 ? 1.2 : 0), Edge.Ink);
        foreach (var (x, y) in new[] { (14, 12), (30, 8), (37, 17), (21, 19) }) canvas.Fill(Ball(x, y, 1.3), "rust6");
        return canvas;
    }

    /// <summary>The one that one sees from outside, as high as it is.</summary>
    static Canvas Windmill()
    {
        // With a scale of 2 the coordinates count in units of two pixels, so the drawing space is
        // 49 by 56. The door puts x * 2 into its pattern for that reason: its joints are one pixel
        // wide and four apart.
        var canvas = new Canvas(98, 112, scale: 2);
        Towns.Mill(canvas, 24, 54);
        canvas.Fill(Block(21, 44, 6, 10, 0), "wood", (x, _) => (int)(x * 2) % 4 == 3 ? 1.6 : 2.8, Edge.Ink);
        return canvas;
    }

    /// <summary>The donkey's place is empty.</summary>
    static Canvas HorseMill()
    {
        var canvas = new Canvas(50, 46);
        canvas.Put(Ball(25, 35, 21, 9), "steel", add: -0.6);
        canvas.Put(Ball(25, 31, 19, 7.6), "steel", add: 0.3);
        // Smaller than the stone below it, 13 against 19, so a steel rim stays free round the
        // grain.
        canvas.Fill(Ball(25, 31, 13, 4.6), "sand4-6", (x, y) => Noise.Spots(x, y, 3, 4) * 2.6);
        canvas.Put(Limb(25, 30, 2.2, 25, 6, 1.8), "wood");
        canvas.Put(Ball(15, 24, 6, 8), "steel", add: 0.7);
        canvas.Fill(Ball(14, 24, 1.8, 2.4), "ink", 0);
        canvas.Put(Limb(15, 20, 1.4, 47, 15, 1.3), "wood");
        foreach (var (x, y) in new[] { (44, 16), (47, 16) }) canvas.Stroke(x, y, x - 1, y + 9, "rust2");
        // The condition cuts an oval hole into the collar, about 2.2 wide and 1.9 high to each
        // side of its middle. Without it this would be a solid ball.
        canvas.Fill(Ball(45, 27, 4, 3.4).Where((x, y) => (x - 45) * (x - 45) + (y - 27) * (y - 27) * 1.4 > 5), "rust1-3", 1, Edge.Ink);
        return canvas;
    }

    /// <summary>One for each cell of a path through the marsh, so that they can be counted.</summary>
    static Canvas Plank()
    {
        var canvas = new Canvas(16, 16);
        // Rows 7 and 11 are dark, which parts the wood into three boards; the right end lies in
        // shade.
        canvas.Fill(Block(1, 4, 14, 9, 0.3, 1), "wood", (x, y) => ((int)y % 4 == 3 ? 1.8 : 3.6) - (x > 12 ? 0.8 : 0), Edge.Ink);
        foreach (int x in new[] { 3, 12 }) canvas.Fill(Block(x, 8, 1, 1, 0), "steel", 4);
        return canvas;
    }

    /// <summary>From the hotel on the road to the hunters. A room has a window and a mat before the door.</summary>
    static Canvas Fridge(Ramp paint, bool isRoom = false)
    {
        var canvas = new Canvas(18, 32);
        // The mat has to be first: the body reaches down to 29 and covers its upper edge, so that
        // it seems to lie before the door.
        if (isRoom) canvas.Fill(Block(3, 28, 12, 3, 0), "rust2-4", (x, _) => (int)x % 3, Edge.Ink);
        canvas.Put(Block(2, 1, 14, 28, 0.5, 1.5), paint);
        canvas.Stroke(3, 11, 14, 11, "ink");
        foreach (int y in new[] { 7, 14 }) canvas.Stroke(5, y, 5, y + 2, "stone2");
        // The window is split along a diagonal: where x + y is below 25 it takes the brighter
        // colour.
        if (isRoom) canvas.Fill(Block(8, 15, 5, 5, 0), "rust5-6", (x, y) => x + y < 25 ? 1 : 0, Edge.Ink);
        return canvas;
    }

    static Canvas Hive(Ramp paint)
    {
        var canvas = new Canvas(18, 28);
        foreach (int x in new[] { 4, 13 }) canvas.Put(Limb(x, 26, 1.2, x, 21, 1.2), "wood");
        // The boxes overlap by one row, so the upper one, painted later and a little lighter,
        // closes the joint.
        canvas.Put(Block(2, 15, 14, 8, 0.3, 1.2), paint);
        canvas.Put(Block(2, 8, 14, 8, 0.3, 1.2), paint, add: 0.5);
        canvas.Put(Block(1, 5, 16, 3, 0.3, 1), "steel");
        canvas.Fill(Block(6, 19, 6, 2, 0), "ink", 0);
        foreach (var (x, y) in new[] { (4, 3), (12, 1), (15, 12), (8, 17) }) canvas.Fill(Block(x, y, 2, 1, 0), "rust6", 0);
        return canvas;
    }

    /// <summary>It wears a hunter's helmet, and salutes.</summary>
    static Canvas Scarecrow()
    {
        var canvas = new Canvas(26, 38);
        canvas.Put(Limb(13, 36, 1.3, 13, 12, 1.3), "wood");
        canvas.Put(Limb(3, 19, 1.2, 23, 14, 1.2), "wood");
        canvas.Put(Plate([(8, 16), (18, 16), (20, 29), (15, 27), (12, 30), (7, 27)], 0.4, 2), "teal1-4");
        canvas.Put(Limb(9, 18, 2, 4, 20, 2), "teal1-4");
        canvas.Put(Limb(17, 17, 2, 21, 15, 2), "teal1-4");
        canvas.Put(Ball(13, 10.5, 4.4), "plaster");
        // Cut off at y 9, so that the helmet leaves the lower face free for the eyes.
        canvas.Put(Ball(13, 7.6, 5.4, 3.6).Where((_, y) => y < 9), "gun");
        canvas.Fill(Block(10, 10, 2, 2, 0), "ink", 0);
        canvas.Fill(Block(14, 10, 2, 2, 0), "ink", 0);
        foreach (var (x, y) in new[] { (1, 20), (2, 22), (24, 13), (23, 11) }) canvas.Stroke(x, y, x + 1, y - 2, "sand6");
        return canvas;
    }

    static Canvas FruitTree(int seed, Ramp fruit)
    {
        var canvas = new Canvas(42, 50);
        canvas.Put(Limb(21, 47, 3, 20, 28, 2.2).And(Limb(20, 34, 1.6, 29, 25, 1.4)), "wood");
        // Five balls make the crown. Each is lit from the upper left: the last term takes off 0.8
        // at the right edge of a ball and about 1.1 at its foot. The noise adds or takes up to 1.1
        // for leaves and uses the seed, so the trees differ in more than their fruit.
        foreach (var (x, y, size) in new[] { (11, 22, 8.5), (31, 21, 8.5), (21, 25, 9), (15, 12, 9), (27, 12, 9.0) })
            canvas.Fill(Ball(x, y, size, size * 0.85), "olive1-6", (px, py) =>
                2.4 + (Noise.Spots(px, py, 4, seed) - 0.5) * 2.2 - (px - x + (py - y) * 1.6) / size * 0.8, Edge.Soft);
        // The range of 8 to 35 by 9 to 28 keeps the fruit over the crown; two may overlap.
        for (int i = 0; i < 9; i++)
        {
            double x = 8 + 27 * Noise.Hash(i, 0, seed), y = 9 + 19 * Noise.Hash(i, 1, seed);
            canvas.Fill(Ball(x, y, 1.7), fruit, (px, py) => px + py < x + y ? 1 : 0, Edge.Ink);
        }
        return canvas;
    }

    static Canvas HayBale()
    {
        var canvas = new Canvas(18, 17);
        canvas.Fill(Ball(9, 9, 7.6, 7), "sand1-6", (x, y) =>
        {
            double far = Math.Sqrt((x - 9) * (x - 9) + (y - 9) * (y - 9));
            // Every third step outwards is a dark ring, about 2.7 pixels apart. At a distance of 5
            // the number is 5, which gives 4; at 2.4 it is 3, which gives 2. The lower right loses
            // one more.
            return ((int)(far * 1.1 + 0.4) % 3 == 0 ? 2 : 4) - (x + y > 22 ? 1 : 0);
        }, Edge.Ink);
        return canvas;
    }

    static Canvas Radishes()
    {
        // The middle radish sits higher and its leaves reach y 0, hence the two free rows above.
        var canvas = new Canvas(18, 22) { Origin = (0, 2) };
        canvas.Fill(Block(1, 9, 16, 9), "wood", (x, y) => (int)y == 13 ? 1.6 : (int)x % 8 == 0 ? 2 : 3.8, Edge.Ink);
        Heap(canvas, 9, 9, 3);
        return canvas;
    }

    static void Heap(Canvas canvas, double middle, double y, int count)
    {
        for (int i = 0; i < count; i++)
        {
            // Spreads the row evenly round the middle: three radishes stand at -4.6, 0 and 4.6.
            // Every second one is two pixels higher. A count of 0 paints nothing.
            double x = middle + (i - (count - 1) / 2.0) * 4.6, up = y - i % 2 * 2;
            canvas.Stroke(x, up - 3, x - 2, up - 7, "olive4");
            canvas.Stroke(x, up - 3, x + 2, up - 7, "olive5");
            canvas.Put(Ball(x, up, 2.7, 3), i % 3 == 2 ? "bone" : "rust1-3 violet3-4");
        }
    }

    static Canvas RadishCart()
    {
        var canvas = new Canvas(50, 32);
        canvas.Put(Limb(38, 20, 1.2, 49, 25, 1.1), "wood");
        // The far row goes first. Seven and six at the same spacing are half a step apart, so the
        // near ones fill the gaps, and the cart's side painted next hides the lower ends.
        Heap(canvas, 21, 10, 7);
        Heap(canvas, 21, 13, 6);
        canvas.Fill(Block(3, 13, 37, 9), "wood", (x, y) => (int)y == 17 ? 1.6 : (int)x % 9 == 3 ? 2.2 : 4, Edge.Ink);
        foreach (int x in new[] { 11, 32 })
        {
            canvas.Put(Ball(x, 24, 5.6), "wood");
            canvas.Fill(Ball(x, 24, 3.6), "bark1", 0);
            canvas.Stroke(x - 3, 24, x + 3, 24, "sand4");
            canvas.Stroke(x, 21, x, 27, "sand4");
        }
        return canvas;
    }

    /// <summary>One who counts, and six who learn it.</summary>
    static Canvas Hens()
    {
        var canvas = new Canvas(34, 18);
        Hen(canvas, 8, 9, 1.5);
        foreach (var (x, y) in new[] { (16, 7), (22, 6), (29, 7), (18, 13), (24, 13), (30, 13) }) Hen(canvas, x, y, 0.7);
        return canvas;
    }

    /// <summary>Before she had apprentices.</summary>
    static Canvas Accountant()
    {
        var canvas = new Canvas(14, 16);
        Hen(canvas, 8, 9, 1.5);
        return canvas;
    }

    static void Hen(Canvas canvas, double x, double y, double size)
    {
        // The size also chooses the plumage: above 1 is the pale big hen, anything else a brown
        // one. The head sits to the upper left, so hens look left.
        canvas.Put(Ball(x, y, 3.4 * size, 2.6 * size).And(Ball(x - 2.6 * size, y - 2.6 * size, 1.7 * size)), size > 1 ? "bone" : "rust4-6 sand7");
        canvas.Fill(Block(x - 3.4 * size, y - 5.4 * size, 2 * size, 1.4, 0), "rust3");
        canvas.Stroke(x, y + 2.6 * size, x, y + 4 * size, "rust4");
    }

    /// <summary>High enough for somebody who does not want to be seen from the road.</summary>
    static Canvas Dune()
    {
        const int wide = 84, high = 37;
        // Zero at both ends, since 1.3 - 0.3 is 1 and the sine of pi is 0. The curve peaks at
        // about 0.43 and not in the middle, so the crest stands near x 36. Top squares it, which
        // lets the foot run out flat.
        double Rise(double along) => Angle.Sin(Math.PI * along * (1.3 - 0.3 * along));
        double Top(double x) => high - 35 * Rise(x / wide) * Rise(x / wide);
        var canvas = new Canvas(wide, high);
        // The order of the tests matters: the shaded side wins over the bright crest, and the
        // crest over the ripples, which return every fifth row and are bent by a sine.
        canvas.Fill(Block(0, 0, wide, high, 0).Where((x, y) => y > Top(x)), "sand3-7", (x, y) =>
            x > 44 + (high - y) * -0.12 + 3 * Angle.Sin(y * 0.2) ? 0.9 : y < Top(x) + 2 ? 3.4 : (int)(y + 2 * Angle.Sin(x * 0.16)) % 5 == 0 ? 1.4 : 2.2);
        return canvas;
    }
}
