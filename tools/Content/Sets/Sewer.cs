/*
 * Paints the sewer's objects with code and adds them by name to a ThingList built on the given
 * output. Draw is the way in; the other methods each build a fresh picture and share no state, so
 * one can change without touching the rest. Outfall and Gauge are called twice, their flag
 * choosing the wet or the dry look. Within a method the order of paints matters, as later ones lie
 * over earlier ones.
 */
using static Vantor.ContentTool.Shape;

namespace Vantor.ContentTool;

/// <summary>The sewer below 索岚镇, with and without its water.</summary>
static class Sewer
{
    public static void Draw(Output output)
    {
        var things = new ThingList(output);
        // The wet picture comes first and the dry one second, here and for the gauge, so both must
        // keep the same order.
        things.Add("outfall", 2, Outfall(runs: true), Outfall(runs: false));
        things.Add("gauge", 1, Gauge(full: true), Gauge(full: false));
        things.Add("sluicecontrol", Controls(), cells: 3);
        things.Add("boots", Boots(), cells: 2);
        things.Add("sewerlamp", SewerLamp());
        things.Add("crocodileeyes", 2, [Eyes()]);
        things.Add("sewerbridge", 1, [Grate()]);
        things.Add("sewerladder", Ladder());
    }

    /// <summary>A pipe as high as a man, in the wall.</summary>
    static Canvas Outfall(bool runs)
    {
        var canvas = new Canvas(34, 36);
        canvas.Put(Ball(17, 14, 14, 13).AtMost(3), "ink teal1-4", add: 0.2);
        canvas.Fill(Ball(17, 14, 10.4, 9.6), "ink dusk", (x, y) => y > 19 ? 1 : 0, Edge.Ink);
        // 0.785 is about an eighth of a turn in radians. Radii 12 and 11 set the eight rivets
        // between the opening (10.4 by 9.6) and the rim (14 by 13).
        for (int i = 0; i < 8; i++) canvas.Rivet(17 + Angle.Cos(i * 0.785) * 12, 14 + Angle.Sin(i * 0.785) * 11);
        if (runs)
        {
            // The factor 1.1 makes the light streaks uneven: for whole x the remainder is 0 at 8,
            // 11, 15 and 19, so the gaps are three or four wide.
            canvas.Fill(Plate([(8, 17), (26, 17), (28, 34), (6, 34)], 0.4), "teal2-5 stone6", (x, y) => (int)(x * 1.1 + 20) % 4 == 0 ? 3.2 : 1.4, Edge.Ink);
            for (int x = 6; x < 30; x += 5) canvas.Put(Ball(x, 33, 3.2, 2), "teal4-5 stone6", add: 0.6, edge: Edge.None);
        }
        else
        {
            canvas.Fill(Plate([(13, 22), (20, 22), (19, 35), (14, 34)], 0.4), "olive1-4", (x, _) => (int)x % 3 == 0 ? 3 : 1.6);
            canvas.Stroke(23, 25, 23, 26, "teal5");
        }
        return canvas;
    }

    /// <summary>Tells from afar whether one gets wet.</summary>
    static Canvas Gauge(bool full)
    {
        var canvas = new Canvas(14, 36);
        canvas.Put(Block(2, 2, 10, 32, 0.6, 1.6), "steel", add: -0.3);
        canvas.Fill(Block(5, 5, 4, 26, 0), "ink");
        // Both levels end at 31, the foot of the slot: 9 + 22 or 27 + 4. The float below repeats
        // the tops 9 and 27, so change them together.
        canvas.Fill(Block(5, full ? 9 : 27, 4, full ? 22 : 4, 0), "teal3-5", (x, _) => x < 6 ? 2 : 1);
        for (int y = 7; y < 31; y += 4) canvas.Stroke(10, y, 11, y, "ink");
        canvas.Fill(Ball(7, full ? 9 : 27, 2.6, 1.6), "rust4", 0, Edge.Ink);
        return canvas;
    }

    /// <summary>Three levers, two lamps, one that works.</summary>
    static Canvas Controls()
    {
        var canvas = new Canvas(50, 38);
        // The tone falls slowly downwards and drops by 0.8 below 22. The steel bar painted next
        // covers 19 to 24 and hides that step.
        canvas.Fill(Block(2, 4, 46, 32), "ink teal1-4", (x, y) => 2.8 - (y - 4) / 26 + (y > 22 ? -0.8 : 0), Edge.Ink);
        canvas.Fill(Block(2, 19, 46, 5), "steel", (_, y) => y < 20 ? 5 : 4, Edge.Ink);
        canvas.Put(Ball(13, 11.5, 5.6).AtMost(1.4), "brass");
        canvas.Fill(Ball(13, 11.5, 4), "stone5-6", 1);
        canvas.Stroke(13, 11, 16, 9, "rust3");
        canvas.Fill(Ball(24, 9, 2), "rust4", 0, Edge.Ink);
        canvas.Fill(Ball(24, 15, 2), "acid1", 0, Edge.Ink);
        for (int i = 0; i < 3; i++)
        {
            canvas.Fill(Block(30 + i * 5, 8, 2, 9, 0), "ink");
            canvas.Put(Limb(31 + i * 5, 13, 0.9, 31 + i * 5, i == 1 ? 17 : 6, 0.9), "steel", add: 0.6);
            canvas.Put(Ball(31 + i * 5, i == 1 ? 18 : 5.4, 1.9), "rust2-5");
        }
        // Cutting x + y into steps of four gives slanting stripes: a sum of 35 yields 8 and dusk,
        // 36 yields 9 and rust5.
        canvas.Fill(Block(5, 30, 40, 4), "dusk rust5", (x, y) => (int)(x + y) / 4 % 2, Edge.None);
        return canvas;
    }

    /// <summary>All left ones. The crocodile is particular.</summary>
    static Canvas Boots()
    {
        var canvas = new Canvas(36, 28) { Origin = (0, 2) };
        Ramp[] leather = ["bark1 sand1-4", "ink dusk stone1-3", "bark1 rust1-4", "ink olive2-5"];
        // The upper pair is painted first, so that the lower pair overlaps its soles. The third
        // number picks the leather.
        foreach (var (x, y, i) in new[] { (25, 6, 1), (14, 5, 3), (9, 14, 2), (20, 14, 0) })
        {
            // Shaft and foot are joined before painting, so they are shaded as one body. Both end
            // at x + 6, which puts the heel right and the toe left.
            canvas.Put(Block(x, y - 4, 6, 11, 0.8, 2).And(Block(x - 4, y + 3, 10, 4, 1.4, 2)), leather[i], add: 0.4);
            canvas.Fill(Block(x - 5, y + 7, 11, 1.6, 0), "ink");
            canvas.Fill(Ball(x + 3, y - 4, 2.6, 1.2), "ink");
        }
        canvas.Put(Limb(26, 23, 1, 34, 21, 1), "bone");
        return canvas;
    }

    static Canvas SewerLamp()
    {
        var canvas = new Canvas(14, 18);
        canvas.Put(Block(3, 2, 8, 4, 0.4, 1.4), "gun");
        canvas.Fill(Ball(7, 9.5, 4, 5), "rust4-6", (x, y) => 2.8 - Math.Abs(x - 6) / 2, Edge.Ink);
        canvas.Stroke(7, 6, 7, 13, "dusk");
        canvas.Stroke(4, 9, 10, 9, "dusk");
        return canvas;
    }

    /// <summary>Nothing moves but the water.</summary>
    static Picture Eyes()
    {
        var canvas = new Canvas(34, 14);
        canvas.Put(Lump([(3, 11), (9, 7), (16, 8), (24, 6), (31, 10), (29, 12), (6, 13)], 0.4, 3), "stone2-5", add: -0.4, texture: Anatomy.Rough(3, 1.4));
        foreach (int x in new[] { 19, 27 })
        {
            canvas.Put(Ball(x, 5.5, 3.4), "stone2-5", add: 0.2);
            canvas.Fill(Ball(x - 0.5, 5.5, 1.9), "rust6");
            canvas.Stroke(x - 1, 4, x - 1, 6, "ink");
        }
        canvas.Stroke(5, 9, 6, 9, "ink");
        // Finished before it is cut, so the outline does not run along the cut. Losing the two
        // lowest rows gives the body a straight waterline.
        return canvas.Finish().Cut(0, 0, 34, 12);
    }

    static Picture Grate()
    {
        var canvas = new Canvas(16, 16);
        canvas.Fill(Block(0, 0, 16, 16, 0), "ink dusk");
        // Bars two wide at every fourth pixel let the pattern run on into a neighbouring tile. The
        // loop has one x for all rounds, so the tone function has to run within Fill.
        for (int x = 0; x < 16; x += 4) canvas.Fill(Block(x, 0, 2, 16, 0), "rusty", (px, _) => px < x + 1 ? 3.6 : 2);
        foreach (int y in new[] { 0, 13 }) canvas.Fill(Block(0, y, 16, 3, 0), "rusty", (_, py) => py < y + 1 ? 4 : 2.6);
        return canvas.Finish(outlined: false);
    }

    /// <summary>Up to the street, where it is day.</summary>
    static Canvas Ladder()
    {
        var canvas = new Canvas(18, 62);
        canvas.Fill(Ball(9, 6, 8, 5), "sand5-6 stone6", (x, y) => 1 + (y < 6 ? 1 : 0), Edge.Ink);
        foreach (int x in new[] { 4, 14 }) canvas.Put(Limb(x, 61, 1.2, x, 6, 1.2), "rusty", add: 0.4);
        // Rungs at 12, 24, 36 and 48 get tone 4, those between them tone 3.
        for (int y = 12; y < 60; y += 6) canvas.Fill(Block(5, y, 9, 2, 0), "rusty", y % 12 == 0 ? 4 : 3, Edge.Ink);
        return canvas;
    }
}
