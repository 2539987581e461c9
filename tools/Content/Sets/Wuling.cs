/*
 * Draws the houses of a coal town and the things that stand or lie about in its land. Draw is the
 * way in: it gives the Houses table to House.DrawTown, then adds the other pictures to a ThingList
 * under their names. The methods below it each paint one thing on a canvas of their own and share
 * no changing state. Within a method the order of calls matters, because later shapes cover
 * earlier ones.
 */
using static Vantor.ContentTool.Shape;

namespace Vantor.ContentTool;

/// <summary>The coal town in the mountains (乌岭): brick, slate and soot. And what the monsters of its land leave behind.</summary>
static class Wuling
{
    /// <summary>
    /// Shared by CoalHeap and CoalBin, so that coal looks the same in both.
    /// </summary>
    const string Coal = "ink dusk stone1-3";

    /// <summary>
    /// Chimney, Fan, Awning and Gate are given by name, and an entry that leaves one out takes the
    /// default of House. A key written twice would not fail here: the later entry would replace the
    /// earlier one.
    /// </summary>
    static readonly Dictionary<string, House> Houses = new()
    {
        ["乌岭旅馆"] = new(8, 5, "brick", "slate", 3, "bed", Chimney: 112),
        ["乌岭传送"] = new(4, 4, "stone", "slate", 1, "wave", Fan: 40),
        ["乌岭空屋"] = new(7, 4, "stone", "slate", 3, Chimney: 14),
        ["乌岭猎人事务所"] = new(5, 4, "stone", "slate", 3, "gun", Chimney: 66),
        ["乌岭药棚"] = new(5, 4, "wood", "reed", 1, "cross", Chimney: 62),
        ["乌岭道具店"] = new(5, 4, "brick", "slate", 3, "bag", Awning: "violet"),
        ["乌岭民居1"] = new(4, 4, "brick", "slate", 2, Chimney: 10),
        ["乌岭民居2"] = new(5, 4, "brick", "slate", 1, Chimney: 64),
        ["乌岭车棚"] = new(8, 4, "tin", "slate", 2, "gear", Gate: 3, Fan: 100),
    };

    public static void Draw(Output output)
    {
        House.DrawTown(output, seed: 61, Houses);

        var things = new ThingList(output);
        things.Stand("headframe", ShaftTower(), cells: 3);
        things.Stand("alarmclock", AlarmClock(), cells: 3);
        things.Stand("coal", CoalHeap(34, 17, 6), cells: 2);
        things.Stand("coal-small", CoalHeap(18, 11, 9));
        things.Stand("herbrack", HerbRack(), cells: 3);
        things.Stand("crowfence", CrowFence(), cells: 3);
        // Rails gives a finished Picture, not a Canvas like the others, because it has to choose
        // for itself to go without an outline.
        things.Add("rails", 1, [Rails()]);
        things.Stand("sharkbones", SharkBones(), cells: 4);
        things.Add("whiteflower", WhiteFlower());
        things.Add("quiltpile", QuiltPile(), cells: 2);
        things.Add("picture-guests", Guests());
        things.Add("coalbin", CoalBin());
    }

    /// <summary>Over the old shaft in the middle of the town.</summary>
    static Canvas ShaftTower()
    {
        var canvas = new Canvas(52, 86);
        canvas.Fill(Block(4, 66, 36, 18), "brick", (x, y) => 2.6 + Building.Surface("brick", x, y, 5), Edge.Ink);
        // The dark opening ends at y 84 like the brick wall, so both stand on the same ground; its
        // lowest rows are one step lighter.
        canvas.Fill(Block(15, 71, 12, 13), "ink dusk", (_, y) => y > 80 ? 1 : 0, Edge.Ink);
        Skyline.Headframe(canvas, 21, 67, 64);
        // The rope hangs at x 21, the middle of the opening (15 + 12 / 2), and ends just above its
        // upper edge at 71.
        canvas.Stroke(21, 18, 21, 70, "stone2");
        return canvas;
    }

    /// <summary>It rang once, and that was the end of the old time. Nobody has wound it since.</summary>
    static Canvas AlarmClock()
    {
        var canvas = new Canvas(50, 58);
        // The block starts at y 46, so the extra 1.4 falls on its top row and makes a lit edge.
        canvas.Fill(Block(7, 46, 36, 11), "steel", (x, y) => 3.2 + Building.Surface("stone", x, y, 3) + (y < 47 ? 1.4 : 0), Edge.Ink);
        // Everything in this loop is mirrored about x 25: the bells, for example, lie at 13 and
        // 37. The body is painted later and covers the inner ends of the legs and posts.
        foreach (int side in new[] { -1, 1 })
        {
            canvas.Put(Limb(25 + side * 9, 40, 2.2, 25 + side * 14, 47, 1.8), "brass");
            canvas.Put(Limb(25 + side * 8, 14, 1.3, 25 + side * 11, 9, 1.3), "gun");
            canvas.Put(Ball(25 + side * 12, 8.5, 7, 5.2, side * 0.6), "brass");
        }
        canvas.Put(Limb(25, 13, 1.4, 25, 5, 1.4), "gun");
        canvas.Put(Block(22, 2, 6, 4, 0.6, 1), "steel");
        canvas.Put(Ball(25, 28, 18, 17), "rust1-5");
        // The shade is 2.6 in the middle, where x + y is 53; it rises towards the upper left and
        // falls towards the lower right.
        canvas.Fill(Ball(25, 28, 13.6, 12.8), "stone3-6", (x, y) => 2.6 - (x + y - 53) / 22, Edge.Ink);
        for (int hour = 0; hour < 12; hour++)
        {
            // Each hour is 30 degrees clockwise from the top, and the cosine is negated because y
            // grows downwards. Hour 0 is marked above the middle, hour 3 from x 35.5 to 36.5 at y
            // 28. The radii differ because the face is wider than it is high.
            double dx = Angle.Sin(hour * Math.PI / 6), dy = -Angle.Cos(hour * Math.PI / 6);
            canvas.Stroke(25 + dx * 10.5, 28 + dy * 9.8, 25 + dx * 11.5, 28 + dy * 10.8, hour % 3 == 0 ? "ink" : "stone2");
        }
        // Five to twelve.
        canvas.Stroke(25, 28, 25, 23, "ink");
        // This is the minute hand: 5 to the left and 8 up is about 32 degrees before twelve, close
        // to the mark for 55 minutes. It is longer than the hour hand, 9.4 against 5.
        canvas.Stroke(25, 28, 20, 20, "ink");
        canvas.Fill(Ball(25.5, 28.5, 1.4), "rust3");
        // A crack from the day it fell off its shelf.
        canvas.Stroke(32, 20, 30, 24, "stone2");
        canvas.Stroke(30, 24, 33, 27, "stone2");
        return canvas;
    }

    /// <summary>
    /// The canvas is 8 wider and 7 higher than the heap, which leaves a margin around it. For 34 x
    /// 17 the canvas is 34 x 24, and the heap is 26 wide with its foot at y 23. The width must
    /// therefore be more than 8.
    /// </summary>
    static Canvas CoalHeap(int width, int height, int seed)
    {
        var canvas = new Canvas(width, height + 7);
        Skyline.Heap(canvas, width / 2.0, height + 6, width - 8, height, Coal, seed);
        return canvas;
    }

    /// <summary>Bunches of herbs hang down to dry.</summary>
    static Canvas HerbRack()
    {
        var canvas = new Canvas(50, 34);
        foreach (int x in new[] { 4, 45 }) canvas.Put(Limb(x, 32, 1.6, x, 4, 1.4), "wood");
        canvas.Put(Limb(2, 6, 1.4, 48, 6, 1.4), "wood");
        Ramp[] herbs = ["olive2-5", "violet1-3", "olive2-5", "rust2-4", "olive3-5", "teal2-4"];
        for (int i = 0; i < herbs.Length; i++)
        {
            // Six bunches hang from x 9.5 to 41, between the posts at 4 and 45; a seventh would
            // come to 47.3, beyond the right post. A bunch is 6 wide, so the step of 6.3 just
            // keeps neighbours apart. The noise gives them different lengths, the same in each
            // run.
            double x = 9.5 + i * 6.3, low = 19 + 5 * Noise.Hash(i, 2, 8);
            canvas.Stroke(x, 7, x, 10, "sand5");
            canvas.Put(Plate([(x - 1, 10), (x + 1, 10), (x + 3, low), (x, low + 2), (x - 3, low)], 0.3, 1.5), herbs[i]);
        }
        return canvas;
    }

    /// <summary>They know every hunter who leaves.</summary>
    static Canvas CrowFence()
    {
        var canvas = new Canvas(50, 32);
        foreach (int x in new[] { 4, 18, 32, 46 }) canvas.Put(Limb(x, 30, 1.7, x, 13, 1.5), "wood");
        foreach (int y in new[] { 17, 24 }) canvas.Put(Limb(2, y, 1.2, 48, y + 1, 1.2), "wood");
        // The third value is the way a crow looks, 1 for right and -1 for left, and it turns all
        // sideways offsets round. The crow at x 11 has its head at 14 and its tail towards 6; the
        // one at 25 has its head at 22. The one at 32 is higher because a post stands there.
        foreach (var (x, y, looks) in new[] { (11, 13, 1), (25, 13, -1), (32, 9, -1), (40, 13, 1) })
        {
            canvas.Put(Ball(x, y - 2, 3.6, 2.7, looks * -0.5), "ink dusk blue1 stone1-2");
            canvas.Put(Limb(x - looks * 2, y - 1, 1.4, x - looks * 5, y + 1, 0.7), "ink dusk");
            canvas.Put(Ball(x + looks * 3, y - 5, 2), "ink dusk blue1 stone1-2");
            canvas.Stroke(x + looks * 5, y - 5, x + looks * 6, y - 5, "rust5");
            // Both ends are the same point, which makes a dot for the eye. It must follow the
            // head, or the head would cover it.
            canvas.Stroke(x + looks * 3, y - 6, x + looks * 3, y - 6, "stone6");
        }
        return canvas;
    }

    /// <summary>A piece of track from left to right.</summary>
    static Picture Rails()
    {
        var canvas = new Canvas(16, 16);
        foreach (int x in new[] { 1, 6, 11 }) canvas.Fill(Block(x, 2, 3, 12, 0), "bark1 sand1-2", (_, y) => y < 4 ? 2 : 1);
        // The rails run over the full 16 pixels, so that they meet those of the next piece. They
        // come after the sleepers and lie on top of them.
        foreach (int y in new[] { 4, 10 }) canvas.Fill(Block(0, y, 16, 2, 0), "stone2-4", (_, py) => py < y + 1 ? 2 : 0);
        // An outline would close the rails at both ends and show as a seam between two pieces.
        return canvas.Finish(outlined: false);
    }

    /// <summary>The sand fin (沙鳍兽) after its last fight, with the harpoons of all who tried before.</summary>
    static Canvas SharkBones()
    {
        var canvas = new Canvas(66, 42);
        canvas.Put(Ball(33, 38, 31, 5), "sand2-6", edge: Edge.Soft);
        // The back still has its skin; the belly is open.
        canvas.Put(Plate([(4, 25), (9, 33), (24, 37), (44, 37), (60, 33), (64, 27), (54, 20), (40, 15), (24, 17), (11, 25)], 0.6, 4), "bark1 sand1-6");
        canvas.Put(Plate([(28, 17), (31, 3), (38, 6), (41, 16)], 0.4, 2), "bark1 sand1-6");
        canvas.Put(Plate([(4, 27), (2, 12), (9, 17), (13, 26)], 0.4, 2), "bark1 sand1-6");
        // The dark hollow goes over the skin and before the ribs, which would vanish below it
        // otherwise.
        canvas.Fill(Plate([(17, 27), (24, 22), (42, 21), (47, 27), (43, 35), (22, 35)], 0.6), "ink rust1", (_, y) => y > 32 ? 1 : 0, Edge.Ink);
        // The rib tops run from x 21 to 43 and stay inside the hollow, which reaches from 17 to
        // 47.
        for (int i = 0; i < 5; i++) canvas.Put(Limb(21 + i * 5.5, 22, 1.1, 20 + i * 5.5, 35, 1.3), "bone");
        canvas.Stroke(55, 25, 57, 27, "ink");
        canvas.Stroke(57, 25, 55, 27, "ink");
        // The teeth are 3 wide and 3 apart, so they form a closed row from x 50 to 62.
        foreach (int x in new[] { 50, 53, 56, 59 }) canvas.Put(Plate([(x, 31), (x + 3, 31), (x + 1.5, 35)], 0.1, 1), "bone");
        // Each pair gives where a shaft enters the body and how high it ends. For (48, 2) it goes
        // from (48, 24) to (52, 5), with the knob at (52, 4).
        foreach (var (x, top) in new[] { (16, 5), (48, 2) })
        {
            canvas.Put(Limb(x, 24, 1, x + 4, top + 3, 1), "steel");
            canvas.Put(Ball(x + 4, top + 2, 2), "rust1-5");
        }
        return canvas;
    }

    /// <summary>Small, white and alone in a marsh.</summary>
    static Canvas WhiteFlower()
    {
        var canvas = new Canvas(14, 16);
        canvas.Put(Limb(7, 14, 1, 7, 7, 0.9), "olive2-5");
        canvas.Put(Limb(7, 13, 1.1, 3.5, 10.5, 0.8), "olive2-5");
        // The three petals above y 6 are one step lighter than the two below. The heart of the
        // flower follows and covers their inner ends.
        foreach (var (x, y) in new[] { (7.0, 2.6), (10.0, 5.0), (8.8, 8.0), (5.2, 8.0), (4.0, 5.0) }) canvas.Fill(Ball(x, y, 2), "stone5-6", y < 6 ? 1 : 0, Edge.Ink);
        canvas.Fill(Ball(7, 5.6, 1.6), "rust6");
        return canvas;
    }

    /// <summary>For whoever is cold at night. Nobody has ever seen who brings them.</summary>
    static Canvas QuiltPile()
    {
        string[] cloths = ["violet1-4", "olive2-5", "rust1-4", "stone2-5", "teal1-4", "sand3-6"];
        var canvas = new Canvas(36, 50);
        canvas.Put(Block(2, 42, 32, 6, 0.4, 1.5), "wood");
        // The loop takes one cloth for each quilt, so its count must not exceed the length of
        // cloths.
        for (int i = 0; i < 6; i++)
        {
            // The shift to the side runs 2, 3, 0, 1, 2, 3, which makes the pile untidy but the
            // same in each run. The lowest quilt ends at y 42, right on the board; the others rise
            // by 5 at a height of 6, so each covers one row of the one below.
            int aside = (i * 5 + 2) % 4, y = 36 - i * 5;
            canvas.Put(Block(3 + aside, y, 26 + i % 2, 6, 2, 2.5), cloths[i], texture: (x, _) => (int)x % 7 == 0 ? -0.8 : 0);
        }
        canvas.Put(Block(7, 6, 16, 6, 2, 2.5), "stone3-6");
        // A nightcap has been left on top.
        canvas.Put(Lump([(12, 7), (14, 2), (21, 2), (27, 6), (26, 9), (20, 6), (20, 8)], 0.6, 3), "ink blue1-4");
        canvas.Fill(Ball(27, 9, 1.8), "stone6", 0, Edge.Ink);
        return canvas;
    }

    /// <summary>The former guests. One of them is still here.</summary>
    static Canvas Guests()
    {
        var canvas = new Canvas(18, 22);
        canvas.Put(Block(1, 1, 16, 18, bevel: 1.5), "brass");
        canvas.Fill(Block(4, 4, 10, 12), "olive2");
        foreach (var (x, coat) in new[] { (4, "rust3"), (11, "stone4") })
        {
            canvas.Fill(Block(x, 12, 3, 4), coat);
            canvas.Fill(Block(x, 9, 3, 3), "skin3");
            canvas.Fill(Block(x, 8, 3, 1), "bark1");
        }
        // The dark figure is painted last but for its eyes and stands in the gap from x 7 to 11
        // that the two guests leave.
        canvas.Fill(Ball(9, 9, 2.6, 4).And(Block(7, 9, 4, 7)), "ink");
        canvas.Type(7, 7, "0.0/.../.0.", "acid2");
        return canvas;
    }

    static Canvas CoalBin()
    {
        var canvas = new Canvas(20, 24);
        canvas.Put(Lump([(3, 12), (6, 5), (10, 7), (14, 4), (17, 12)], 0.4, 3), Coal, texture: (x, y) => 2 * Noise.Spots(x, y, 2, 6) - 1);
        // The front of the bin starts at y 10 and the coal ends at 12, so painting it after the
        // coal hides the lower rows and the coal seems to lie inside.
        canvas.Put(Plate([(1, 10), (18, 10), (16, 22), (3, 22)], 0.3, 1.5), "rusty");
        canvas.Put(Limb(13, 13, 0.9, 18, 3, 0.9), "wood");
        return canvas;
    }
}
