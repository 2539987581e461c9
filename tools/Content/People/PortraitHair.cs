/*
 * Paints the hair and beard of a portrait from outlines kept for each cut. PersonPortrait calls
 * DrawBehind before clothes and face, DrawBeard once the mouth is there, and Draw after the face,
 * so one cut wraps around the head in two passes. With a hat on, neither DrawBehind nor Draw is
 * called, but a beard still is drawn. Locks and beards go through DrawLock in the look's HairDye;
 * shine, stripes and stubble only shade what is already on the canvas.
 */
using static Vantor.ContentTool.Shape;

namespace Vantor.ContentTool;

/// <summary>Hair and beards of portraits, lock by lock.</summary>
public static class PortraitHair
{
    /// <param name="Behind">What is seen past the face.</param>
    /// <param name="Locks">From the crown to the brow; later ones lie on top.</param>
    sealed record Cut((double, double)[][] Behind, (double, double)[][] Locks);

    /// <summary>
    /// The back of the head for cuts that lie close to the skull: cropped, tied, tails and bun.
    /// </summary>
    static readonly (double, double)[] Crown = [(15, 14), (22, 7), (38, 7), (45, 14), (46, 30), (14, 30)];

    /// <summary>
    /// Points are pixels of the portrait, roughly mirrored around x 30. A cut that Look accepts
    /// from Heads.Hair needs an entry here, or the lookup throws a KeyNotFoundException. An empty
    /// Behind, as for crest and bald, leaves nothing to see past the face.
    /// </summary>
    static readonly Dictionary<string, Cut> Cuts = new()
    {
        ["short"] = new([[(16, 14), (22, 8), (38, 8), (45, 15), (46, 30), (14, 30)]],
        [
            [(15, 30), (13, 18), (20, 16), (18, 26)], [(45, 30), (47, 18), (40, 16), (42, 26)], [(44, 16), (44, 26), (36, 18)],
            [(17, 14), (30, 10), (40, 14), (38, 23), (31, 17)], [(16, 16), (26, 10), (34, 12), (29, 24), (24, 18)], [(15, 18), (20, 11), (27, 12), (20, 25)],
        ]),
        ["cropped"] = new([Crown],
        [
            [(15, 28), (14, 18), (19, 17), (17.5, 25)], [(45, 28), (46, 18), (41, 17), (42.5, 25)],
            [(15, 20), (16, 12), (23, 7), (37, 7), (44, 12), (45, 20), (38, 17), (30, 16), (22, 17)],
        ]),
        ["slick"] = new([[(13, 15), (20, 5), (40, 5), (47, 15), (47, 28), (13, 28)]],
        [
            [(15, 28), (13, 17), (18, 16), (17.5, 25)], [(45, 28), (47, 17), (42, 16), (42.5, 25)],
            [(45, 22), (46, 12), (38, 6), (36, 15), (40, 18)], [(15, 22), (14, 12), (20, 7), (26, 8), (20, 18)], [(19, 19), (20, 10), (30, 4), (40, 7), (43, 14), (40, 19), (30, 15)],
        ]),
        ["wild"] = new([[(13, 20), (10, 10), (17, 11), (18, 3), (26, 7), (32, 0), (36, 7), (44, 3), (45, 11), (51, 12), (47, 22), (46, 30), (14, 30)]],
        [
            [(14, 32), (12, 18), (20, 16), (18, 27)], [(46, 32), (48, 18), (40, 16), (42, 27)], [(46, 14), (45, 27), (36, 16)],
            [(30, 9), (43, 12), (39, 25), (31, 16)], [(20, 9), (35, 9), (32, 25), (25, 17)], [(13, 18), (20, 9), (28, 11), (20, 26)],
        ]),
        ["long"] = new([[(14, 14), (22, 6), (38, 6), (46, 14), (50, 34), (49, 54), (11, 54), (10, 34)]],
        [
            [(13, 16), (19, 14), (17, 34), (18, 50), (11, 52), (10, 34)], [(47, 16), (41, 14), (43, 34), (42, 50), (49, 52), (50, 34)],
            [(27, 6), (36, 6), (45, 12), (47, 27), (41, 24), (35, 18)], [(33, 6), (24, 6), (15, 12), (13, 27), (19, 25), (26, 18)],
        ]),
        ["bob"] = new([[(14, 14), (22, 6), (38, 6), (46, 14), (50, 30), (49, 43), (11, 43), (10, 30)]],
        [
            [(13, 16), (18, 14), (16.5, 32), (18, 41), (11, 43), (10, 30)], [(47, 16), (42, 14), (43.5, 32), (42, 41), (49, 43), (50, 30)],
            [(35, 7), (45, 13), (46, 24), (36, 24)], [(24, 7), (36, 7), (37, 24), (24, 25)], [(25, 7), (15, 13), (14, 24), (25, 24)],
        ]),
        ["tied"] = new([Crown, [(44, 18), (56, 20), (57, 36), (51, 46), (50, 32), (45, 27)]],
        [
            [(15, 16), (20, 14), (18, 30), (16, 38), (13, 30)], [(45, 16), (40, 14), (42, 30), (44, 36), (47, 30)],
            [(30, 7), (40, 8), (46, 16), (46, 27), (40, 22), (34, 15)], [(38, 7), (24, 7), (15, 14), (14, 26), (21, 25), (31, 18)],
        ]),
        ["tails"] = new([Crown, [(45, 18), (55, 17), (59, 28), (56, 44), (50, 36), (45, 27)], [(15, 18), (5, 17), (1, 28), (4, 44), (10, 36), (15, 27)]],
        [
            [(45, 18), (41, 15), (42.5, 28), (46, 30)], [(15, 18), (19, 15), (17.5, 28), (14, 30)],
            [(30, 7), (39, 8), (46, 16), (45, 26), (38, 23), (31, 16)], [(31, 7), (21, 8), (14, 16), (15, 26), (22, 24), (30, 17)],
        ]),
        ["bun"] = new([[(24, 9), (22, 5), (25, 2), (35, 2), (38, 5), (36, 9)], Crown],
        [
            [(15, 29), (13, 18), (19, 16), (17.5, 25)], [(45, 29), (47, 18), (41, 16), (42.5, 25)],
            [(30, 7), (39, 8), (46, 16), (45, 23), (39, 18), (32, 14)], [(30, 7), (21, 8), (14, 16), (15, 23), (21, 18), (29, 14)],
        ]),
        ["crest"] = new([], [[(25, 17), (20, 3), (30, -2), (40, 3), (35, 17), (30, 21)]]),
        // What is left above the ears.
        ["bald"] = new([], [[(15, 21), (17.6, 20), (17, 33), (14.6, 32)], [(45, 21), (42.4, 20), (43, 33), (45.4, 32)]]),
    };

    public static void DrawBehind(Canvas canvas, Look look)
    {
        // Tone -0.7 against the -0.2 of DrawLock keeps this hair darker than the locks in front.
        foreach (var points in Cuts[look.Hair].Behind) canvas.Put(Lump(points, 1.4, 7, 1), look.HairDye, -0.7, 0.8);
        // The ribbon has the colour of scarf or shirt and sits where the tail leaves the head,
        // near x 44.
        if (look.Hair == "tied") canvas.Put(Block(43, 18, 5, 9, 0.5, 1.5), look.Below);
    }

    public static void Draw(Canvas canvas, Look look)
    {
        // The rim above the ears belongs to the old; others who are bald get no hair at all.
        if (look.Hair == "bald" && !look.IsOld) return;
        foreach (var points in Cuts[look.Hair].Locks) DrawLock(canvas, points, look.HairDye);
        // Dark lines on every fourth column, shifting with the height, inside a wedge that narrows
        // downwards: at y 0 they fall on x 24, 28, 32 and 36, at y 10 on 26, 30 and 34.
        if (look.Hair == "crest") canvas.Shade(Block(20, 0, 20, 20).Where((x, y) => (int)(x + y * 0.2) % 4 == 0 && Math.Abs(x - 30) < 8 - y * 0.2), -0.9);
        else if (look.Hair is not ("bald" or "slick" or "bob")) canvas.Shade(Block(16, 10, 24, 10).Where(IsShining), 0.9);
    }

    public static void DrawLock(Canvas canvas, (double, double)[] points, Ramp dye, double add = 0, double depth = 4, Edge edge = Edge.Soft) =>
        canvas.Put(Lump(points, 0.8, depth, 1), dye, add - 0.2, 0.88, edge);

    public static void DrawBeard(Canvas canvas, Look look)
    {
        Ramp dye = look.HairDye;
        switch (look.Face)
        {
            case "beard":
                // This lock covers the mouth that the face already has, so a new one is stroked on
                // row 42 and the moustache goes on top.
                DrawLock(canvas, [(16, 34), (20, 39), (26, 39), (30, 38), (34, 39), (40, 39), (44, 34), (42, 46), (34, 56), (30, 58), (26, 56), (18, 46)], dye, 0, 6, Edge.Ink);
                canvas.Stroke(27, 42, 33, 42, "rust1");
                DrawMoustache(canvas, dye);
                break;
            case "moustache":
                DrawMoustache(canvas, dye);
                break;
            case "stubble":
                // Stubble takes no dye: it darkens the skin below it, so the face has to be
                // painted first.
                canvas.Shade(Lump([(17, 36), (22, 40), (26, 39), (34, 39), (38, 40), (43, 36), (41, 41), (35, 46), (25, 46), (19, 41)], 0.3), -0.8);
                break;
        }
    }

    static void DrawMoustache(Canvas canvas, Ramp dye)
    {
        // The two halves mirror each other around x 30, the left one 0.3 lighter.
        DrawLock(canvas, [(30, 38), (23, 42), (20, 41), (25, 38)], dye, 0.3, 2);
        DrawLock(canvas, [(30, 38), (37, 42), (40, 41), (35, 38)], dye, 0, 2);
    }

    /// <summary>A band of light across the crown, broken between the locks.</summary>
    static bool IsShining(double x, double y)
    {
        // The band is highest at x 26, left of the middle, and sinks to both sides: at x 36 it
        // starts at 14.2.
        double top = 13 + Math.Abs(x - 26) * 0.12;
        // Columns whose x leaves 0 or 1 when divided by 5 get a longer band, which makes the lower
        // edge ragged. At x 26 the light runs from y 13 to 18, at x 28 from 13.24 to 16.74.
        return y > top && y < top + 3.5 + ((int)x % 5 < 2 ? 1.5 : 0);
    }
}
