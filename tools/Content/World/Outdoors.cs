/*
 * Paints what stands in open country, from rocks and plants to wrecks and graves, and files it by
 * name in a ThingList. Draw calls the painting methods; each fills a Canvas of its own and returns
 * it, with no state kept between calls. Shapes are laid from back to front, so moving a call
 * changes what hides what. The uneven forms of rocks, trees and pines come from Noise.Hash with
 * fixed seeds, not from a random generator, so a changed seed or hash argument gives a different
 * picture.
 */
using static Vantor.ContentTool.Shape;

namespace Vantor.ContentTool;

/// <summary>Rocks, plants, wrecks, and what people leave in the open.</summary>
static class Outdoors
{
    public static void Draw(ThingList things)
    {
        // Things that grow are given several variants under one name, while those that stand get
        // one picture each. The wider canvases also pass a number of cells: 3 for those 52 and 54
        // wide, 2 for those 38 and 36 wide.
        things.Grow("rock", Rock(18, 16, 2), Rock(21, 13, 6), Rock(15, 17, 9), Boulders());
        things.Grow("tree", Tree(1), Tree(5), Tree(12, 13, mirrored: true), Tree(3, 18));
        things.Grow("pine", Pine(0, 1), Pine(5, 0.86), Pine(-3, 1.1), Pine(10, 0.8));
        things.Grow("cactus", Cactus(), Cactus(mirrored: true), SmallCactus(), YoungCactus());
        things.Stand("barrel", Barrel("rust1-5"));
        things.Stand("barrel-blue", Barrel("ink blue1-4"));
        things.Stand("crate", Crate());
        things.Stand("tires", Tires());
        things.Stand("pole", Pole());
        things.Stand("lamp", Lamp());
        things.Stand("wreck", Wreck(), cells: 3);
        things.Stand("wreck-pickup", Pickup(), cells: 3);
        things.Stand("sandbags", Sandbags(), cells: 2);
        things.Stand("fence", Fence());
        things.Stand("sign", Sign());
        things.Stand("wantedboard", WantedBoard());
        things.Stand("tent", Tent(), cells: 2);
        things.Stand("well", Well());
        things.Stand("grave", Grave());
    }

    /// <summary>
    /// Ten corners, 36 degrees apart, are pulled in towards the middle by noise, then the stone is
    /// shaded facet by facet. The halves are whole-number divisions: a width of 21 puts the middle
    /// at 11 and gives a reach of 9.
    /// </summary>
    static Canvas Rock(int width, int height, int seed)
    {
        var canvas = new Canvas(width + 2, height + 2);
        // Small rocks keep facets of 4.5 pixels; the width counts only above 22.5. A width of 21
        // would give 4.2, so the lower bound holds.
        double facet = Math.Max(4.5, width / 5.0);
        var outline = Enumerable.Range(0, 10).Select(i =>
        {
            double angle = i * Math.PI / 5, far = 0.80 + 0.2 * Noise.Hash(i, 0, seed);
            return (width / 2 + 1 + Angle.Cos(angle) * (width / 2 - 1) * far, height / 2 + 1.5 + Angle.Sin(angle) * (height / 2 - 1) * far);
        }).ToArray();
        canvas.Fill(Plate(outline), "steel", (x, y) =>
        {
            // Each facet takes the light of its middle.
            var (u, v) = Nearest(x, y);
            // Light falls from the upper left. A facet point in the middle gives 3.12, one at the
            // upper left corner 7.68 and one at the lower right -1.44. As u and v belong to the
            // facet and not to the pixel, each facet is one flat shade.
            return 6 * (0.52 - 0.34 * (u / width * 2 - 1) - 0.42 * (v / height * 2 - 1));
        });
        // Nearest lays a grid over the rock, with one point somewhere inside each square, and
        // returns the closest of the nine points in and around the pixel's own square. The points
        // are hashed again for each pixel, so neighbours agree on them without a stored table. The
        // two seeds keep a point's x and y independent.
        return canvas;

        (double X, double Y) Nearest(double x, double y) =>
            (from row in Enumerable.Range((int)(y / facet) - 1, 3)
             from column in Enumerable.Range((int)(x / facet) - 1, 3)
             let px = (column + 0.1 + 0.8 * Noise.Hash(column, row, seed)) * facet
             let py = (row + 0.1 + 0.8 * Noise.Hash(column, row, seed + 1)) * facet
             orderby (px - x) * (px - x) + (py - y) * (py - y)
             select (px, py)).First();
    }

    /// <summary>A stone and a piece of it.</summary>
    static Canvas Boulders()
    {
        var canvas = new Canvas(24, 17);
        // The small stone comes second and so lies in front. Corners are 45 degrees apart, with
        // separate noise for x and y. Math.Floor cuts the shade into flat steps: with a hash of 0,
        // a spot half a radius left of and above the middle gets 1.7 + 0.9 + 1.1 = 3.7, and one as
        // far right and below gets 1.7. The hash shifts the upright step by patches of 4 pixels,
        // which roughens its border.
        foreach (var (x, y, wide, high, seed) in new[] { (9.5, 9.0, 8.0, 7.0, 3), (18.5, 13.0, 4.4, 3.2, 4) })
            canvas.Fill(Plate([.. Enumerable.Range(0, 8).Select(i => (x + Angle.Cos(i * Math.PI / 4) * wide * (0.86 + 0.16 * Noise.Hash(i, 1, seed)), y + Angle.Sin(i * Math.PI / 4) * high * (0.86 + 0.16 * Noise.Hash(i, 2, seed))))]),
                "steel", (px, py) => 1.7 - Math.Floor((px - x) / wide * 1.7 + 0.3 * Noise.Hash((int)px / 4, (int)py / 4, seed)) * 0.9 - Math.Floor((py - y) / high * 1.7) * 1.1, Edge.Ink);
        return canvas;
    }

    /// <summary>
    /// Branch does the work by calling itself: one trunk, then 2, 4 and 8 limbs, 15 in all. The
    /// trunk length sets the size of the whole tree, since each limb's length is a share of its
    /// parent's.
    /// </summary>
    public static Canvas Tree(int seed, double trunk = 16, bool mirrored = false)
    {
        var canvas = new Canvas(52, 52, mirrored: mirrored);
        // Up is -PI / 2 because y grows downwards; the further 0.1 leans the trunk a little to the
        // left before any mirroring.
        Branch(26, 50, -Math.PI / 2 - 0.1, trunk, 3, 0, seed);
        foreach (int side in new[] { -6, 6 }) canvas.Put(Limb(26, 48, 2.4, 26 + side, 50.5, 1), "ink bark1 sand1-4", edge: Edge.None);
        return canvas;

        void Branch(double x, double y, double angle, double length, double thick, int depth, int chance)
        {
            double toX = x + Angle.Cos(angle) * length, toY = y + Angle.Sin(angle) * length;
            // Stops after depth 3. The children are painted before their parent, so the thicker
            // limb covers the joint; they start at 0.62 of its thickness, just under the 0.66 at
            // which it ends. The next chance is 2c + 2 on one side and 2c + 4 on the other, so 1
            // leads to 4 and 6, then to 10, 12, 14 and 16, and no two limbs of one depth share a
            // number.
            if (depth < 3)
                for (int side = -1; side <= 1; side += 2)
                    Branch(toX, toY, angle + side * (0.45 + 0.35 * Noise.Hash(chance, side, depth)),
                        length * (0.62 + 0.2 * Noise.Hash(chance, side, depth + 9)), thick * 0.62, depth + 1, chance * 2 + side + 3);
            canvas.Put(Limb(x, y, thick, toX, toY, thick * 0.66), "ink bark1 sand1-4", edge: Edge.None);
        }
    }

    /// <param name="low">Rows by which it is smaller than the first one.</param>
    public static Canvas Pine(int low, double wide)
    {
        var canvas = new Canvas(30, 51);
        canvas.Put(Limb(15, 48, 2, 15, 41, 1.8), "ink bark1 sand1-4");
        // Each bough lies over the one below it.
        double step = 8 - low / 4.0;
        for (int bough = 3; bough >= 0; bough--)
        {
            // The 7 added to the step is the overlap between one bough and the next. Left and
            // right use different noise, so the tree is not quite even. At bough 3 and a width of
            // 1.1, half is 13.75 before noise, with 15 pixels from the middle to the canvas edge.
            double top = 5 + low + bough * step, half = (6.5 + bough * 2) * wide, foot = top + step + 7, left = half * (0.9 + 0.2 * Noise.Hash(bough, low, 3)), right = half * (0.9 + 0.2 * Noise.Hash(bough, low, 4));
            canvas.Put(Plate([(15, top), (15 + right, foot), (15 + right / 2, foot - 1.5), (15, foot + 1), (15 - left / 2, foot - 1.5), (15 - left, foot)], 0.4, 3), "ink olive1-4");
        }
        return canvas;
    }

    public static Canvas Cactus(bool mirrored = false)
    {
        var canvas = new Canvas(24, 32, mirrored: mirrored);
        // And joins both pieces of an arm into one shape, so they are painted as a single bent
        // limb. The arms come before the trunk, which then hides their roots.
        canvas.Put(Limb(12, 20, 2.2, 5, 19, 2.4).And(Limb(5, 19, 2.6, 5, 12, 2.3)), "olive1-6");
        canvas.Put(Limb(12, 16, 2.2, 19, 15, 2.4).And(Limb(19, 15, 2.4, 19, 8, 2.2)), "olive1-6");
        canvas.Put(Limb(12, 28, 4, 12, 6, 3.6), "olive1-6");
        canvas.Stroke(11, 2, 12, 2, "rust4");
        return canvas;
    }

    /// <summary>Three round ones, two of them in flower.</summary>
    static Canvas SmallCactus()
    {
        var canvas = new Canvas(22, 18);
        // The largest comes last and stands in front. Ribs are counted from each plant's own
        // middle, and the 20 keeps the number positive: offsets of -0.5 and 0.5 become 19 and 20,
        // where a plain cast would make both 0 and double a rib.
        foreach (var (x, y, size) in new[] { (16.5, 12.0, 4.0), (5.5, 12.5, 3.6), (11.0, 10.0, 5.6) })
            canvas.Put(Ball(x, y, size, size * 1.05), "olive1-6", texture: (px, _) => (int)(px - x + 20) % 3 == 0 ? -0.9 : 0);
        canvas.Stroke(10, 4, 12, 4, "rust4");
        canvas.Stroke(5, 8, 6, 8, "violet4");
        return canvas;
    }

    static Canvas YoungCactus()
    {
        var canvas = new Canvas(18, 24);
        canvas.Put(Limb(9, 14, 2, 14, 13, 2.2).And(Limb(14, 13, 2.3, 14, 9, 2)), "olive1-6");
        canvas.Put(Limb(8, 20, 3.6, 8, 6, 3), "olive1-6");
        return canvas;
    }

    static Canvas Barrel(Ramp paint)
    {
        var canvas = new Canvas(14, 19);
        // Brightest at x 4.6 with 3.75, falling to about 2.3 at the left edge and below 0 at the
        // right. The factor 5 matches the five shades in both paints that Draw passes. A light row
        // with a dark one beneath it, at 7 and 8 and again at 12 and 13, makes a raised hoop.
        canvas.Fill(Block(2, 5, 10, 12, 1), paint, (x, y) => 5 * (0.75 - Math.Abs(x - 4.6) / 9) + ((int)y is 7 or 12 ? 0.8 : (int)y is 8 or 13 ? -1 : 0));
        canvas.Fill(Ball(7, 4.5, 5, 2.4), paint, 3.6);
        canvas.Fill(Ball(7, 4.7, 3.6, 1.4), paint, 1.5);
        return canvas;
    }

    static Canvas Crate()
    {
        var canvas = new Canvas(17, 21);
        // The first test wins, so the frame and the brace along y = x + 5 cover the gaps between
        // planks, which fall at x 3, 7 and 11. The brace runs from corner to corner inside the
        // frame; resizing the crate means moving the 5 as well.
        canvas.Fill(Block(1, 6, 15, 14), "wood", (x, y) => x < 3 || x > 14 || y < 8 || y > 18 || Math.Abs(x - y + 5) < 1.5 ? 3.4 : (int)x % 4 == 3 ? 1.2 : 2.4);
        canvas.Fill(Block(1, 1, 15, 5), "wood", (_, y) => (int)y == 5 ? 1.6 : 4.2);
        return canvas;
    }

    static Canvas Tires()
    {
        var canvas = new Canvas(17, 20);
        // Stacked from the ground up, 4 rows apart, each with a lighter face over its tread. The
        // hole below sits at 6.4, the face of the third tire (14.4 - 2 * 4), so another number of
        // tires needs another hole.
        for (int i = 0; i < 3; i++)
        {
            canvas.Put(Ball(8.5, 16 - i * 4, 7.4, 3.6), "rubber");
            canvas.Fill(Ball(8.5, 14.4 - i * 4, 7.4, 3.4), "rubber", 2.5);
        }
        canvas.Fill(Ball(8.5, 6.4, 3.6, 1.5), "ink");
        return canvas;
    }

    static Canvas Pole()
    {
        var canvas = new Canvas(26, 54);
        canvas.Put(Limb(13, 51, 1.7, 13, 4, 1.4), "wood");
        foreach (int y in new[] { 8, 15 })
        {
            canvas.Put(Block(2, y, 22, 2, bevel: 1), "wood");
            foreach (int x in new[] { 3, 8, 17, 22 }) canvas.Stroke(x, y - 2, x, y - 1, "teal4");
        }
        return canvas;
    }

    static Canvas Lamp()
    {
        var canvas = new Canvas(16, 44);
        canvas.Put(Limb(8, 40, 1.6, 8, 8, 1.3), "gun");
        canvas.Put(Block(4, 39, 8, 3, bevel: 1), "gun");
        canvas.Put(Ball(8, 9, 4, 2.4), "rust4-6 stone6", add: 1);
        // Painted after the bulb, so that the hood hides its upper part.
        canvas.Put(Block(2, 5, 12, 3, 0.5, 1), "steel");
        return canvas;
    }

    public static Canvas Wreck()
    {
        var canvas = new Canvas(52, 33);
        canvas.Put(Plate([(4, 16), (14, 15), (20, 5), (36, 5), (42, 15), (48, 17), (49, 26), (3, 26)], 1, 3), "ink teal1-5");
        // Rust goes on while only the body is there, before windows, seam and tyres are painted.
        canvas.Rust(5, 0.60);
        canvas.Fill(Plate([(19, 14), (22, 8), (27, 8), (27, 14)]), "dusk", 0, Edge.Ink);
        canvas.Fill(Plate([(30, 14), (30, 8), (35, 8), (39, 14)]), "dusk", 0, Edge.Ink);
        canvas.Seam(28, 15, 28, 25);
        foreach (int x in new[] { 13, 39 }) canvas.Put(Ball(x, 26, 5).AtMost(2), "rubber");
        // One wheel has a hub and the other is left bare; the pickup has its hub on the other
        // side.
        canvas.Put(Ball(39, 26, 2.4), "steel");
        return canvas;
    }

    public static Canvas Pickup()
    {
        var canvas = new Canvas(54, 33);
        canvas.Put(Plate([(3, 17), (14, 15), (18, 5), (30, 5), (32, 15), (51, 15), (51, 26), (2, 26)], 1, 3), "ink rust1-4");
        canvas.Rust(9, 0.50);
        canvas.Fill(Plate([(17, 14), (20, 8), (28, 8), (29, 14)]), "dusk", 0, Edge.Ink);
        canvas.Seam(31, 16, 31, 25);
        // The open bed: a dark strip laid across the top edge of the rear body at row 15.
        canvas.Fill(Block(33, 13, 17, 3), "ink bark1", 1, Edge.Ink);
        foreach (int x in new[] { 12, 42 }) canvas.Put(Ball(x, 26, 5).AtMost(2), "rubber");
        canvas.Put(Ball(12, 26, 2.4), "steel");
        return canvas;
    }

    public static Canvas Sandbags()
    {
        var canvas = new Canvas(38, 18);
        // Four bags below, then three on top, shifted by half of the 9 pixel pitch: 10 lies
        // between 5.5 and 14.5.
        for (int i = 0; i < 7; i++)
            canvas.Put(Ball(i < 4 ? 5.5 + i * 9 : 10 + (i - 4) * 9, i < 4 ? 12.5 : 7.5, 5, 3.6).AtMost(2.6), "bark1 sand1-4 sand6");
        return canvas;
    }

    static Canvas Fence()
    {
        var canvas = new Canvas(18, 18);
        // The second post starts a row lower and is a row shorter, so both end at row 16. The
        // rails go over them and span the full canvas width.
        for (int i = 0; i < 2; i++) canvas.Put(Block(3 + i * 8, 2 + i, 4, 14 - i, bevel: 1), "wood");
        canvas.Fill(Block(0, 6, 18, 2), "wood", 3.5);
        canvas.Fill(Block(0, 11, 18, 2), "wood", 3.5);
        return canvas;
    }

    public static Canvas Sign()
    {
        var canvas = new Canvas(18, 22);
        canvas.Put(Limb(9, 20, 1.4, 9, 6, 1.4), "wood");
        canvas.Put(Block(1, 3, 16, 9, bevel: 1.5), "wood", add: 0.6);
        // Two lines of writing: y of 6 ends at x 11 and y of 8 at x 13.
        for (int y = 6; y < 10; y += 2) canvas.Stroke(4, y, 13 - y % 4, y, "bark1");
        return canvas;
    }

    /// <summary>For a poster where there is no wall.</summary>
    static Canvas WantedBoard()
    {
        var canvas = new Canvas(20, 28);
        foreach (int x in new[] { 4, 16 }) canvas.Put(Limb(x, 26, 1.3, x, 4, 1.3), "ink bark1 sand1-3");
        canvas.Put(Block(1, 3, 18, 18, bevel: 1.5), "ink bark1 sand1-3");
        // Only the upper left corner of the paper is lighter: (4, 5) adds up to 9 and gets shade
        // 3.
        canvas.Fill(Block(4, 5, 12, 14), "sand4-7", (x, y) => x + y < 10 ? 3 : 2);
        canvas.Fill(Block(7, 9, 6, 6), "sand2");
        canvas.Stroke(6, 7, 13, 7, "rust3");
        canvas.Stroke(6, 17, 13, 17, "bark1");
        return canvas;
    }

    public static Canvas Tent()
    {
        var canvas = new Canvas(36, 28);
        canvas.Put(Plate([(18, 2), (34, 26), (2, 26)], 0.5, 3), "olive1-5", add: 0.5);
        canvas.Fill(Plate([(18, 9), (24, 26), (12, 26)]), "ink dusk", 0.5, Edge.Ink);
        return canvas;
    }

    static Canvas Well()
    {
        var canvas = new Canvas(20, 28);
        canvas.Put(Block(2, 14, 16, 12, 0.5, 2), "steel");
        canvas.Fill(Ball(10, 14, 8, 3.2), "steel", 4, Edge.Ink);
        canvas.Fill(Ball(10, 14, 5.5, 1.8), "teal1");
        foreach (int x in new[] { 3, 17 }) canvas.Put(Limb(x, 14, 1, x, 5, 1), "wood");
        // Comes last to cover the tops of the posts, which reach up to row 5 while the eaves are
        // at 7.
        canvas.Put(Plate([(10, 1), (19, 7), (1, 7)], 0.3, 1.5), "brick");
        return canvas;
    }

    public static Canvas Grave()
    {
        var canvas = new Canvas(16, 20);
        // The mound goes first, so that the stone stands in it and hides its middle.
        canvas.Put(Ball(8, 16, 7, 3), "bark1 sand1-4");
        canvas.Put(Block(4, 4, 8, 12, 1.5, 1.5), "steel");
        canvas.Stroke(8, 6, 8, 11, "stone1");
        canvas.Stroke(6, 8, 10, 8, "stone1");
        return canvas;
    }
}
