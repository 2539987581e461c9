/*
 * Paints headwear and face gear onto a portrait canvas in layers, where whatever is painted later
 * covers what came before. Draw picks the hat by its name in the look, and first lays two locks of
 * hair for the hat to overlap. Goggles, glasses and mask are separate entry points that don't look
 * at the hat, so their caller decides whether and in which order they go on. Cloth gives most of
 * the hats and the mask the same soft relief. Nothing is kept between calls: the canvas holds the
 * whole result, in coordinates that are mostly mirrored about x = 30.
 */
using static Vantor.ContentTool.Shape;

namespace Vantor.ContentTool;

/// <summary>Hats of portraits, and everything worn before the face.</summary>
public static class PortraitHats
{
    /// <summary>
    /// A hat name without a case below paints no hat, yet the locks of hair are still drawn under
    /// the condition that follows. A new hat therefore needs its own case here.
    /// </summary>
    public static void Draw(Canvas canvas, Look look)
    {
        Ramp dye = look.HatDye;
        // The locks come first so that the hat covers their upper ends near y = 18. A hood gets
        // none. A bald head gets none either unless the person is old: "bald" with IsOld set still
        // shows hair at the sides.
        if (look.Hat != "hood" && (look.Hair != "bald" || look.IsOld)) DrawHairBelow(canvas, look);
        switch (look.Hat)
        {
            case "cap":
                Cloth(canvas, [(15, 19), (17, 9), (25, 4), (35, 4), (43, 9), (45, 19)], dye, 10);
                // The brim follows the crown because it has to cover the crown's lower edge: the
                // crown ends at y = 19, the brim spans 16 to 24.
                Cloth(canvas, [(12, 20), (30, 16), (48, 20), (46, 24), (30, 21), (14, 24)], dye, 3, -0.2);
                break;
            case "helmet":
                Cloth(canvas, [(14, 20), (15, 10), (24, 3), (36, 3), (45, 10), (46, 20)], dye, 11);
                Cloth(canvas, [(11, 20), (30, 17), (49, 20), (48, 25), (30, 22), (12, 25)], dye, 2, -0.6);
                // Both strokes start at y = 26, just under the outer ends of the rim at y = 25,
                // and run inward to y = 38. They mirror each other: 15 and 45, then 18 and 42.
                canvas.Stroke(15, 26, 18, 38, "bark1 sand1", 1);
                canvas.Stroke(45, 26, 42, 38, "bark1 sand1", 1);
                break;
            case "hood":
                DrawHood(canvas, dye);
                break;
            case "hat":
                Cloth(canvas, [(17, 17), (19, 5), (26, 2), (34, 2), (41, 5), (43, 17)], dye, 9);
                // The band takes its colours from look.Below instead of the hat's dye. It must lie
                // between crown and brim: it covers the crown's lower edge, and the brim, painted
                // next, covers its own.
                canvas.Put(Plate([(17, 13), (30, 15), (43, 13), (43.5, 17), (30, 19), (16.5, 17)], 0.5, 1), look.Below);
                Cloth(canvas, [(3, 20), (14, 17.5), (30, 19), (46, 17.5), (57, 20), (47, 24), (30, 23), (13, 24)], dye, 3);
                // The hat's shadow just under the brim. Shade gets an amount but no dye, so it
                // works on what is already painted there, and Where keeps it above y = 27.
                canvas.Shade(Block(16, 24, 28, 3).Where((x, y) => y < 27), -0.9);
                break;
            case "kerchief":
                // The loose end at the side goes first, so that the main cloth covers the place
                // where the two join.
                Cloth(canvas, [(42, 20), (52, 24), (56, 34), (50, 32), (48, 38), (43, 27)], dye, 4, -0.5);
                Cloth(canvas, [(14, 23), (15, 12), (23, 5), (37, 5), (45, 12), (46, 23), (38, 18), (30, 17), (22, 18)], dye, 8);
                // The dots are shading on the finished cloth and not a second colour, so they
                // follow the dye and have to come after it.
                foreach (var (x, y) in new[] { (20, 14), (27, 9), (34, 12), (40, 16), (29, 15) }) canvas.Shade(Ball(x, y, 1.1), 1.4);
                break;
            case "toque":
                // The middle puff is last in the array and so overlaps both side puffs. Heights
                // are 0.9 of the radius: the side ones reach down to 9 + 5.4 = 14.4, the middle
                // one to 7 + 7.65 = 14.65, and the band that starts at y = 13 hides these lower
                // edges.
                foreach (var (x, y, radius) in new[] { (19, 9, 6.0), (41, 9, 6.0), (30, 7, 8.5) }) canvas.Put(Ball(x, y, radius, radius * 0.9), dye, gain: 0.85, edge: Edge.Soft);
                canvas.Put(Block(16, 13, 28, 8, 0.6, 2), dye, -0.5);
                // Gives five seams, at x = 20, 25, 30, 35 and 40, each from y = 15 to 19 and so
                // within the band.
                for (int x = 20; x < 44; x += 5) canvas.Seam(x, 15, x, 19);
                break;
            case "turban":
                Cloth(canvas, [(14, 19), (13, 9), (22, 2), (38, 2), (47, 9), (46, 19)], dye, 10);
                // The two wraps borrow the drawing of hair locks, but with the hat's dye. The
                // second crosses over the first, and the ball comes last to sit on top of both.
                PortraitHair.DrawLock(canvas, [(13, 12), (28, 4), (36, 3), (22, 18), (14, 21)], dye, 0, 3);
                PortraitHair.DrawLock(canvas, [(47, 12), (38, 6), (24, 17), (30, 21), (46, 21)], dye, -0.2, 3);
                canvas.Put(Ball(30, 13, 2.6).AtMost(1.2), "rust2-5");
                break;
        }
    }

    public static void DrawGoggles(Canvas canvas)
    {
        // The strap lies under both lenses, so it has to be painted before them; its middle and
        // theirs share y = 18.5.
        canvas.Put(Block(13, 16, 34, 5, 0.5), "ink bark1 sand1");
        foreach (int x in new[] { 22, 38 })
        {
            canvas.Put(Ball(x, 18.5, 6.4, 5).AtMost(2), "bark1 sand2 sand4-7");
            // The lens is smaller than the ball before it, 4.4 by 3.2 against 6.4 by 5, which
            // leaves that ball visible as a rim. The shade is 3 in the middle, grows to the upper
            // left and falls to the lower right: 4 pixels right of the middle it is 3 - 4 * 0.28 =
            // 1.88.
            canvas.Fill(Ball(x, 18.5, 4.4, 3.2), "rust3-6", (px, py) => 3 - (px - x + py - 18.5) * 0.28, Edge.Ink);
            canvas.Stroke(x - 2, 17, x - 1, 17, "stone6");
            canvas.Stroke(x - 2, 18, x - 2, 18, "stone6");
        }
    }

    public static void DrawGlasses(Canvas canvas)
    {
        // Side pieces and bridge are painted before the rims, which then cover their inner ends.
        canvas.Stroke(15, 31, 18, 31, "bark1");
        canvas.Stroke(42, 31, 45, 31, "bark1");
        canvas.Stroke(29, 30, 31, 30, "sand3");
        foreach (double x in new[] { 23.5, 37.5 })
        {
            Shape glass = Ball(x, 31.5, 5, 4.6);
            // HeightAt is negative outside a shape, so only the ring between the two balls is
            // filled and the eyes behind the glass stay as they were. The steps run diagonally:
            // for x = 23.5 a sum px + py below 52.5 gives 2, below 58.5 gives 1, the rest 0. So
            // (19, 28) with 47 gets 2 and (28, 35) with 63 gets 0.
            canvas.Fill(Ball(x, 31.5, 6.4, 6).Where((px, py) => glass.HeightAt(px, py) < 0), "bark1 sand3 rust5", (px, py) => px + py < x + 29 ? 2 : px + py < x + 35 ? 1 : 0);
        }
    }

    public static void DrawMask(Canvas canvas, Ramp dye)
    {
        Cloth(canvas, [(16, 36), (30, 34), (44, 36), (42, 44), (34, 50), (26, 50), (18, 44)], dye, 5);
        foreach (int x in new[] { 21, 39 })
        {
            // One filter at each side of the cloth, flattened by AtMost. The two slits must follow
            // it; each is four pixels wide, from x - 2 to x + 1.
            canvas.Put(Ball(x, 44, 4.4).AtMost(2), "steel");
            foreach (int y in new[] { 43, 45 }) canvas.Stroke(x - 2, y, x + 1, y, "dusk");
        }
    }

    static void DrawHairBelow(Canvas canvas, Look look)
    {
        // Not a length but the y at which the locks end: 52 for "long", 41 for "bob", "tied" and
        // "tails", 30 for all other hair, which includes the old and bald.
        double length = look.Hair is "long" or "bob" or "tied" or "tails" ? look.Hair == "long" ? 52 : 41 : 30;
        PortraitHair.DrawLock(canvas, [(15, length), (12, 24), (14, 18), (19, 18), (18, 28)], look.HairDye);
        PortraitHair.DrawLock(canvas, [(45, length), (48, 24), (46, 18), (41, 18), (42, 28)], look.HairDye);
    }

    static void DrawHood(Canvas canvas, Ramp dye)
    {
        Shape opening = Plate([(18, 22), (24, 15), (36, 15), (42, 22), (43, 36), (37, 44), (23, 44), (17, 36)], 1.5);
        Shape cloth = Lump([(16, 18), (21, 11), (27, 8), (33, 8), (39, 11), (44, 18), (46, 30), (46, 40), (41, 50), (19, 50), (14, 40), (14, 30)], 4, 7, 1);
        // The opening is cut out of the cloth, so the hood leaves the face inside it unpainted.
        canvas.Put(cloth.Where((x, y) => opening.HeightAt(x, y) < 0), dye, -0.8);
        foreach (var (x1, x2) in new[] { (15, 12), (45, 48) }) canvas.Shade(Limb(x1, 22, 0.6, x2, 44, 0.6), -1);
        // Darkens only the border of the opening, as the shadow of the hood. A point such as (30,
        // 30) meets none of the three conditions and keeps its shade.
        canvas.Shade(opening.Where((x, y) => y < 22 || x < 20 || x > 40), -1);
    }

    /// <summary>
    /// Shifts every shade by -0.7, so an add of 0 arrives as -0.7 and the helmet's rim with -0.6 as
    /// -1.3. The hat cases and the mask share these constants; a change here alters them together.
    /// </summary>
    static void Cloth(Canvas canvas, (double, double)[] points, Ramp dye, double depth, double add = 0) =>
        canvas.Put(Lump(points, 1.2, depth, 1), dye, add - 0.7, 0.85);
}
