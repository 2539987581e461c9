/*
 * Paints head and shoulders portraits of a dog and a bear, each on a fresh canvas with a two-tone
 * ground. Both go from back to front: neck or clothes, ears, head, eyes, muzzle and nose, so the
 * order of the calls is what hides the roots of ears and tufts. The helpers at the end are shared,
 * which is why both animals have the same middle line at x = 30.
 */
using static Vantor.ContentTool.Shape;

namespace Vantor.ContentTool;

/// <summary>Dogs and bears, face to face.</summary>
public static class AnimalPortrait
{
    /// <summary>
    /// Eyes are mirrored with Size - x, while noses, ears and cheeks are written around 30. The two
    /// agree only as long as Size is 60.
    /// </summary>
    const int Size = PersonPortrait.Size;

    public static Picture OfDog(Ramp coat, Ramp ear, Ramp collar, Ramp ground)
    {
        Canvas canvas = OnGround(ground);
        Fur(canvas, [(8, 64), (14, 47), (46, 47), (52, 64)], coat, -0.9);
        canvas.Put(Lump([(14, 45), (30, 51), (46, 45), (47, 51), (30, 57), (13, 51)], 0.8, 3, 1), collar, -0.5);
        canvas.Put(Ball(30, 56, 3).AtMost(1.2), "brass", 0.4);
        // This ear comes before the head, which hides its root. The other one is put after the
        // head and hangs over its edge.
        Fur(canvas, [(13, 24), (11, 6), (14, 3), (20, 8), (27, 16)], coat, 0);
        canvas.Put(Lump([(15, 20), (14, 9), (22, 16)], 0.4, 3, 1), "skin1-3", -0.6, edge: Edge.Soft);
        // Cheek tufts, put before the head so that only their tips stick out. For side = -1 and
        // far = 21 one runs from x = 18 to 9; the right side is darker.
        foreach (int side in new[] { -1, 1 })
            foreach (var (far, y) in new[] { (21.0, 37.0), (19.0, 42.0), (22.0, 31.0) })
                canvas.Put(Limb(30 + side * 12, y - 3, 4.5, 30 + side * far, y, 0.7), coat, side > 0 ? -0.9 : -0.3, 0.9);
        Fur(canvas, [(18, 16), (24, 12), (36, 12), (42, 16), (46, 28), (42, 40), (35, 47), (25, 47), (18, 40), (14, 28)], coat, -0.4);
        canvas.Put(Lump([(35, 14), (42, 7), (50, 10), (55, 26), (50, 28), (45, 20)], 1, 4, 1), ear, -0.5);
        DrawEyes(canvas, 21, 28, 3.4, "sand2 rust5");
        canvas.Put(Ball(30, 38.5, 9, 7.4), coat, 0.7, 0.85, Edge.Soft);
        DrawNose(canvas, 34.6, 4);
        // Tufts that fall over the brow.
        foreach (var points in new (double, double)[][] { [(17, 17), (27, 12), (25, 27)], [(43, 17), (33, 12), (36, 27)], [(24, 12), (36, 12), (30, 25)] })
            canvas.Put(Lump(points, 0.8, 4, 1), coat, 0, 0.9, Edge.Soft);
        return canvas.Finish(outlined: false);
    }

    public static Picture OfBear(Look look)
    {
        // A bear's fur takes its colour from the dye of the hat, as in Bear, so portrait and
        // battle figure match.
        Ramp coat = look.HatDye;
        Canvas canvas = OnGround(look.Ground);
        PortraitClothes.Draw(canvas, look);
        foreach (int x in new[] { 13, 47 })
        {
            canvas.Put(Ball(x, 12, 7), coat, -0.4, 0.9);
            canvas.Put(Ball(x, 13, 3.6).AtMost(1), "skin1-3", -0.8, edge: Edge.Soft);
        }
        Fur(canvas, [(18, 12), (26, 8), (34, 8), (42, 12), (49, 24), (49, 36), (42, 45), (34, 49), (26, 49), (18, 45), (11, 36), (11, 24)], coat, -0.5);
        foreach (var (x, y) in new[] { (16, 22), (20, 15), (43, 19), (45, 36), (15, 37), (30, 13), (38, 13) }) canvas.Shade(Limb(x, y, 0.6, x + 1.5, y + 2.5, 0.5), -0.9);
        DrawEyes(canvas, 21, 27, 2.6, "bark1 sand3");
        canvas.Put(Ball(30, 38, 10.5, 8), coat, 1, 0.8, Edge.Soft);
        DrawNose(canvas, 34, 5);
        return canvas.Finish(outlined: false);
    }

    static Canvas OnGround(Ramp ground)
    {
        var canvas = new Canvas(Size, Size);
        // Colour 1 fills the upper left, colour 0 the rest, split by a slanted line: (40, 0) gives
        // 40 and is still 1, (40, 10) gives 46 and is 0.
        canvas.Fill(Block(0, 0, Size, Size, 1), ground, (x, y) => x + y * 0.6 < 44 ? 1 : 0);
        return canvas;
    }

    /// <summary>
    /// Each layer leaves a rim of the one before: ink, iris, pupil, gleam. The pupil is radius -
    /// 1.7 wide, so radius has to be larger than that; the bear's 2.6 leaves 0.9.
    /// </summary>
    static void DrawEyes(Canvas canvas, double x, double y, double radius, Ramp iris)
    {
        foreach (double middle in new[] { x, Size - x })
        {
            canvas.Fill(Ball(middle, y, radius + 0.8, radius + 0.6), "ink");
            canvas.Fill(Ball(middle, y, radius - 0.4), iris, (_, py) => py > y ? 1 : 0);
            canvas.Fill(Ball(middle, y, radius - 1.7, radius - 1), "ink");
            // A stroke that ends where it starts sets a single dot. It is at the upper left in
            // both eyes, not mirrored, because the light comes from one side.
            canvas.Stroke(middle - 1.5, y - 1.5, middle - 1.5, y - 1.5, "stone6");
        }
    }

    static void DrawNose(Canvas canvas, double y, double radius)
    {
        canvas.Fill(Ball(30, y, radius, radius * 0.7), "ink");
        canvas.Stroke(28, y - 1.5, 29, y - 1.5, "stone2");
        canvas.Stroke(30, y + 2, 30, y + 7, "ink");
        canvas.Stroke(25, y + 7, 29, y + 8, "ink");
        canvas.Stroke(31, y + 8, 35, y + 7, "ink");
    }

    static void Fur(Canvas canvas, (double, double)[] points, Ramp coat, double add) => canvas.Put(Lump(points, 2, 9, 1), coat, add, 0.88);
}
