/*
 * Draws the things of an abandoned harbour and saves them: three houses, wrecks and gear, a
 * pendant, a grave and a resting old man. Draw is the way in; it passes the houses to
 * House.DrawTown, the objects to a ThingList, and lets OldHunterAtRest save its own picture. Most
 * objects are canvases filled from back to front, so a line moved up or down changes what hides
 * what. The variations come from fixed seeds and loop counters, not from chance at run time.
 */
using static Vantor.ContentTool.Shape;

namespace Vantor.ContentTool;

/// <summary>白帆港, the harbour without ships: its houses, and what the sea left behind. Also the old hunter's last rest.</summary>
static class Harbour
{
    static readonly Dictionary<string, House> Houses = new()
    {
        ["白帆港盐仓"] = new(5, 4, "wood", "tin", 2, Chimney: 14),
        ["白帆港船票处"] = new(6, 4, "brick", "slab", 2, "wave", Awning: "teal"),
        ["白帆港船坞"] = new(6, 4, "tin", "planks", 1, "gear", Gate: 3),
    };

    public static void Draw(Output output)
    {
        House.DrawTown(output, seed: 70, Houses);

        var things = new ThingList(output);
        things.Stand("lighthouse", Lighthouse(), cells: 3);
        things.Stand("crane", Crane(), cells: 3);
        // Two wrecks from one drawing. The seed changes the rust and the stains, and also moves
        // the hole in the side: it spans x 79 to 96 with seed 3 and 84 to 101 with seed 8.
        things.Stand("hull", Hull("ink teal1-5", 3), cells: 7);
        things.Stand("hull-red", Hull("bark1 rust1-5", 8), cells: 7);
        things.Stand("hull-ribs", Ribs(), cells: 6);
        things.Stand("boat", Boat(), cells: 2);
        things.Stand("salt", Salt(), cells: 2);
        things.Stand("fish", Fish(), cells: 2);
        things.Stand("rope", Rope());
        things.Stand("anchor", Anchor());
        things.Stand("bollard", Bollard());
        // The order of the two pictures counts: dull first, shining second.
        things.Add("pendant", 1, [Pendant(shines: false), Pendant(shines: true)]);
        things.Stand("grave-pendant", Grave());
        OldHunterAtRest(output);
    }

    /// <summary>Painted white and red, so that ships see it by day as well.</summary>
    static Canvas Lighthouse()
    {
        var canvas = new Canvas(56, 134);
        canvas.Put(Lump([(2, 131), (6, 120), (20, 115), (38, 116), (51, 121), (54, 131)], 1, 6), "steel");
        // The shape is kept because it is used twice, once in white and once cut into bands, so
        // the red cannot leave the outline of the tower.
        var tower = Plate([(12, 122), (18, 40), (38, 40), (44, 122)], 0.5, 7);
        canvas.Put(tower, "stone2-6", edge: Edge.Ink);
        // Bands of 18 rows, red where the band number is even. The 3 shifts them so that the
        // tower, from y 40 to 122, has red at its top and at its foot. Without an edge of their
        // own they look like paint, not like rings put round it.
        canvas.Put(tower.Where((_, y) => (int)(y + 3) / 18 % 2 == 0), "rust1-4", edge: Edge.None);
        canvas.Fill(Block(23, 104, 10, 17, 1), "wood", (x, _) => (int)x % 4 == 0 ? 1.4 : 2.8, Edge.Ink);
        foreach (var (x, y) in new[] { (29, 84), (24, 64) }) canvas.Fill(Block(x, y, 4, 6), "teal1-2", 0, Edge.Ink);
        canvas.Put(Block(12, 36, 32, 5, 0.5, 1.5), "gun");
        foreach (int x in new[] { 13, 20, 35, 42 }) canvas.Stroke(x, 29, x, 36, "stone3");
        canvas.Stroke(13, 29, 42, 29, "stone4");
        // The light is brightest at (27, 26), where it reaches step 3, stone6. It loses a step
        // every 3 pixels sideways but only every 9 up or down, which makes a tall flame.
        canvas.Fill(Block(20, 17, 16, 19), "rust4-6 stone6", (x, y) => 3 - Math.Abs(x - 27) / 3 - Math.Abs(y - 26) / 9, Edge.Ink);
        foreach (int x in new[] { 24, 31 }) canvas.Stroke(x, 17, x, 35, "dusk");
        // Drawn after the lamp and its bars, so the roof covers their upper ends.
        canvas.Put(Plate([(16, 18), (21, 9), (35, 9), (40, 18)], 0.5, 3), "rust1-5");
        canvas.Put(Limb(28, 9, 1.6, 28, 3, 0.9), "gun");
        return canvas;
    }

    /// <summary>It has nothing left to lift.</summary>
    static Canvas Crane()
    {
        var canvas = new Canvas(86, 96);
        canvas.Put(Limb(54, 22, 1.6, 50, 5, 1.1), "rusty");
        canvas.Stroke(76, 24, 51, 6, "dusk");
        canvas.Stroke(10, 10, 49, 5, "dusk");
        canvas.Put(Limb(66, 26, 2.6, 8, 10, 1.6), "rust1-5");
        canvas.Put(Limb(66, 34, 1.8, 12, 13, 1.1), "rust1-5");
        canvas.Stroke(9, 12, 9, 44, "ink");
        canvas.Put(Limb(9, 44, 1.8, 7, 50, 1.3), "gun");
        // The legs lean towards each other, from x 28 and 58 at the ground to 38 and 50 at the
        // top, where the cab then hides their ends.
        foreach (int x in new[] { 28, 58 }) canvas.Put(Limb(x, 92, 2.4, x < 40 ? 38 : 50, 36, 2), "rusty");
        // The upper strut is drawn in by 4 pixels at each end, (78 - 58) / 5, to follow the
        // leaning legs.
        foreach (int y in new[] { 78, 58 }) canvas.Stroke(32 + (78 - y) / 5, y, 55 - (78 - y) / 5, y - 12, "rust2");
        canvas.Put(Block(32, 22, 28, 17, 0.5, 2), "rust1-5");
        // LastPart is read right after the cab is put, so that the rust goes to the cab; a part
        // put in between would take it instead.
        canvas.Rust(4, 0.6, canvas.LastPart);
        canvas.Fill(Block(35, 25, 9, 8), "teal1-3", (x, y) => x + y < 66 ? 2 : 1, Edge.Ink);
        canvas.Put(Block(60, 24, 18, 13, 0.5, 2), "gun");
        foreach (int x in new[] { 22, 52 }) canvas.Put(Block(x, 88, 12, 6, 0.5, 1.5), "steel");
        return canvas;
    }

    /// <summary>A coaster on dry land, leaning a little.</summary>
    static Canvas Hull(string paint, int seed)
    {
        // The seed also serves as a distance in pixels for the hole. Above 12 its corner at (90 +
        // seed, 75) would lie outside the side of the hull, so pick small seeds for new wrecks.
        var canvas = new Canvas(118, 82);
        canvas.Put(Limb(44, 34, 1.7, 40, 4, 1.2), "wood");
        canvas.Stroke(41, 6, 12, 38, "dusk");
        canvas.Stroke(41, 6, 72, 26, "dusk");
        canvas.Put(Block(74, 17, 27, 24, 0.5, 2), "stone2-6");
        canvas.Fill(Block(72, 13, 31, 5), "wood", 3.4, Edge.Ink);
        foreach (int x in new[] { 78, 86, 94 }) canvas.Fill(Block(x, 22, 5, 6), "ink teal1-2", (_, y) => y < 24 ? 2 : 1, Edge.Ink);
        canvas.Put(Limb(90, 13, 3, 91, 5, 3), paint);
        // Put after the mast, the deckhouse and the funnel, as it hides the foot of the deckhouse,
        // which reaches down to y 41. The texture darkens all below y 66 by a whole step and
        // mottles the rest by less than half of one.
        canvas.Put(Plate([(1, 36), (16, 40), (102, 38), (116, 33), (107, 66), (100, 80), (20, 80), (9, 66)], 0.5, 9), paint, gain: 0.9,
            texture: (x, y) => (y > 66 ? -1 : 0) + (Noise.Spots(x, y, 8, seed) - 0.5) * 0.8);
        int hull = canvas.LastPart;
        canvas.Rust(seed, 0.58, hull);
        // Follows the upper edge of the hull one pixel inside it; if the hull changes its shape,
        // these points have to follow.
        canvas.Fill(Plate([(2, 37), (16, 41), (102, 39), (115, 34), (114, 38), (102, 43), (16, 45), (4, 41)], 0), "stone3-6", 2);
        foreach (int x in new[] { 26, 40, 54, 68 }) canvas.Fill(Ball(x, 53, 2.6), "ink dusk", (_, y) => y > 53 ? 1 : 0, Edge.Ink);
        canvas.Seam(22, 60, 102, 59);
        // Where she struck.
        canvas.Fill(Lump([(76 + seed, 60), (86 + seed, 57), (93 + seed, 63), (90 + seed, 75), (80 + seed, 76)], 1), "ink dusk", (_, y) => y > 70 ? 1 : 0, Edge.Ink);
        return canvas;
    }

    /// <summary>Only the frames of a wooden ship are left.</summary>
    static Canvas Ribs()
    {
        var canvas = new Canvas(100, 51);
        for (int i = 0; i < 7; i++)
        {
            // The middle frame is the tallest, up to 40, and each step away from it costs 2.5. The
            // hash then breaks off up to 9 more, so the tops look uneven.
            double x = 12 + i * 12.5, high = 40 - Math.Abs(i - 3) * 2.5 - 9 * Noise.Hash(i, 2, 5);
            // Two limbs that meet at 55 percent of the height, first leaning back by 6 pixels and
            // then forward by 4, give the frame its curve.
            canvas.Put(Limb(x + 4, 46, 1.9, x - 2, 46 - high * 0.55, 1.8).And(Limb(x - 2, 46 - high * 0.55, 1.8, x + 2, 46 - high, 1.3)), "wood");
        }
        // The keel covers the feet of the frames.
        canvas.Put(Limb(4, 47, 3, 94, 47, 2.8), "wood");
        canvas.Put(Limb(94, 47, 2.8, 98, 22, 1.8), "wood");
        // The remainder sets the middle plank 6 pixels lower than its neighbours.
        for (int i = 0; i < 3; i++) canvas.Put(Limb(10 + i * 26, 31 + i % 2 * 6, 1.4, 30 + i * 24, 33 + i % 2 * 6, 1.4), "wood", add: 0.7);
        return canvas;
    }

    static Canvas Boat()
    {
        var canvas = new Canvas(40, 22);
        canvas.Put(Plate([(1, 6), (39, 6), (33, 20), (8, 20)], 0.8, 5), "wood", add: 0.4);
        // The dark half above y 7 is the inside of the far wall. The benches and the oar come
        // later and lie across it.
        canvas.Fill(Ball(20, 7, 16.5, 3.6), "ink bark1 sand1", (_, y) => y < 7 ? 0 : 1.4, Edge.Ink);
        foreach (int x in new[] { 13, 25 }) canvas.Fill(Block(x, 5, 4, 5), "wood", 4.6, Edge.Ink);
        canvas.Put(Limb(6, 4, 1, 34, 11, 1), "wood", add: 1);
        return canvas;
    }

    /// <summary>Sea salt, with a spade in it.</summary>
    static Canvas Salt()
    {
        var canvas = new Canvas(38, 30) { Origin = (0, 2) };
        canvas.Put(Lump([(2, 26), (9, 14), (17, 6), (23, 8), (33, 19), (36, 26)], 1, 9), "stone2-6", add: 0.7);
        canvas.Put(Limb(23, 14, 1, 30, 1, 1), "wood");
        canvas.Put(Lump([(22, 26), (22, 16), (27, 13), (33, 16), (34, 26)], 1, 4), "sand2-6");
        canvas.Stroke(25, 16, 30, 16, "rust3");
        return canvas;
    }

    /// <summary>A day's catch on the line.</summary>
    static Canvas Fish()
    {
        var canvas = new Canvas(36, 32);
        foreach (int x in new[] { 3, 33 }) canvas.Put(Limb(x, 30, 1.4, x, 3, 1.2), "wood");
        canvas.Fill(Block(1, 4, 34, 2), "wood", 4, Edge.Ink);
        for (int i = 0; i < 5; i++)
        {
            // Five fish, 5 pixels apart. The remainder by 2 below hangs every second one a row
            // lower, and the fourth, number 3, is the red one.
            double x = 8 + i * 5;
            canvas.Put(Ball(x, 13 + i % 2, 2, 5), i == 3 ? "rust2-5" : "blue1-4", edge: Edge.Soft);
            // The tail begins at 17, one row inside the body that ends at 18, so they stay joined;
            // both move with the same remainder.
            canvas.Fill(Plate([(x - 2, 21 + i % 2), (x, 17 + i % 2), (x + 2, 21 + i % 2)], 0), i == 3 ? "rust3" : "blue2");
        }
        return canvas;
    }

    static Canvas Rope()
    {
        var canvas = new Canvas(17, 15);
        // Built from the ground up: each coil lies 2.6 higher, is 0.7 narrower and covers the back
        // of the one beneath. Every third column is darker, which gives the strands.
        for (int i = 0; i < 3; i++) canvas.Put(Ball(8.5, 11 - i * 2.6, 7.4 - i * 0.7, 3.4), "brass", texture: (x, _) => (int)x % 3 == 0 ? -1 : 0);
        canvas.Fill(Ball(8.5, 5, 3, 1.3), "ink");
        return canvas;
    }

    static Canvas Anchor()
    {
        var canvas = new Canvas(24, 30);
        canvas.Put(Limb(12, 25, 1.8, 12, 6, 1.6), "gun");
        canvas.Put(Limb(6, 10, 1.4, 18, 10, 1.4), "gun");
        // Both arms come from one line, mirrored by side. Each is two limbs joined at the bend,
        // where their thickness of 1.6 agrees.
        foreach (int side in new[] { -1, 1 }) canvas.Put(Limb(12, 26, 2, 12 + side * 8, 21, 1.6).And(Limb(12 + side * 8, 21, 1.6, 12 + side * 9, 16, 0.8)), "gun");
        canvas.Put(Ball(12, 4.5, 3.2), "gun");
        // The eye is no real hole but ink laid on the ball.
        canvas.Fill(Ball(12, 4.5, 1.4), "ink");
        // Comes last, when all the iron is in place.
        canvas.Rust(3, 0.5);
        return canvas;
    }

    static Canvas Bollard()
    {
        var canvas = new Canvas(14, 18);
        canvas.Put(Block(4, 6, 6, 10, 0.5, 2), "gun");
        canvas.Put(Ball(7, 5, 5.4, 3), "gun", add: 0.6);
        // Columns take turns between two shades, so the band looks like wound rope.
        canvas.Fill(Block(3, 10, 8, 3), "brass", (x, _) => (int)x % 2 == 0 ? 2 : 3.4, Edge.Ink);
        return canvas;
    }

    /// <summary>Small, half in the sand, and just bright enough.</summary>
    static Picture Pendant(bool shines)
    {
        var canvas = new Canvas(16, 16);
        canvas.Stroke(3, 5, 6, 9, "rust5");
        canvas.Stroke(13, 4, 9, 9, "rust5");
        canvas.Put(Ball(8, 10, 3.2, 3.4), "brass", add: 0.8);
        canvas.Fill(Ball(8, 10, 1.4), shines ? "stone6" : "rust3");
        var picture = canvas.Finish();
        // The star is drawn on the finished picture, because on the canvas it would be outlined
        // like a solid thing. It covers 5 by 5 pixels from (9, 3), above and to the right of the
        // pendant.
        if (shines) new Slots { ["o"] = "stone6" }.Draw(picture, 9, 3, "..o..\n..o..\nooooo\n..o..\n..o..");
        return picture;
    }

    /// <summary>The old hunter's, with the pendant on it.</summary>
    static Canvas Grave()
    {
        // Adds to the canvas of the common grave, so the cord and the pendant are placed to suit
        // that drawing and have to be checked when it changes.
        var canvas = Outdoors.Grave();
        canvas.Stroke(5, 5, 8, 9, "rust5");
        canvas.Stroke(11, 5, 8, 9, "rust5");
        canvas.Put(Ball(8, 11, 2), "brass", add: 1);
        return canvas;
    }

    /// <summary>He sat down beside his comrade, and that was that.</summary>
    static void OldHunterAtRest(Output output)
    {
        const int waist = 19, legs = 2;
        Picture standing = new Person("asleep, old, short white hair, white beard, grey coat").Walking(View.Front, 0);
        // Leaves out rows 19 and 20 of the standing figure: row 18 is copied as it is, row 19 is
        // taken from 21. The new picture is shorter by the same two rows, so the last row read is
        // still the last of the old one.
        Picture sitting = Picture.Map(standing.Width, standing.Height - legs, (x, y) => standing[x, y < waist ? y : y + legs]);
        // The anchor is reckoned from the shortened figure, with the shadow's side margin added,
        // so that he rests on the ground and does not float by the rows cut out.
        output.Picture("Thing/老猎人", GroundShadow.BelowWalker(sitting), (sitting.Width / 2 + GroundShadow.Side, sitting.Height - 1 - Output.FeetBelowMiddle));
    }
}
