/*
 * Paints the small signs for the six elements and the four resistance marks into the sheet that
 * the caller hands in. Draw walks a table of names and painters, gives each painter a fresh canvas
 * and stores the finished picture as "element_" plus the name. The resistance marks take another
 * way: Arrows fills their pixels directly in a picture, without a canvas. The painters share
 * nothing but the canvas size, on which their fixed coordinates depend.
 */
using static Vantor.ContentTool.Shape;

namespace Vantor.ContentTool;

/// <summary>The six kinds of attack, and how well somebody stands each of them.</summary>
public static class ElementSigns
{
    const int Size = 20;

    public static void Draw(Sheet kit)
    {
        foreach (var (name, draw) in new (string, Action<Canvas>)[]
            { ("fire", Fire), ("ice", Ice), ("electricity", Electricity), ("sound", Sound), ("gas", Gas), ("laser", Laser) })
        {
            var canvas = new Canvas(Size, Size);
            draw(canvas);
            kit.Add($"element_{name}", canvas.Finish());
        }
        kit.Add("resist_double", Arrows(true, "rust4", "rust6", 1, 9));
        kit.Add("resist_weak", Arrows(true, "rust5", "rust6", 5));
        kit.Add("resist_half", Arrows(false, "blue3", "blue4", 5));
        kit.Add("resist_immune", Arrows(false, "blue3", "blue4", 1, 9));
    }

    static void Fire(Canvas canvas)
    {
        canvas.Put(Lump([(10, 1.5), (13, 6), (15.5, 9), (16, 13), (13, 18), (7, 18), (4, 13), (5, 9), (7.5, 9.5)], 0.6, 4, 1), "rust2-5", add: 0.2);
        canvas.Put(Lump([(10.4, 8), (12.6, 12), (12.4, 16.4), (8, 16.6), (7.4, 13)], 0.4, 3, 0), "rust5-6 stone6", edge: Edge.None);
    }

    static void Ice(Canvas canvas)
    {
        // The fork at the end of one arm, laid out along the x axis from the origin, so that the
        // loop can turn arm and fork together. The turns 30, 90 and so on to 330 give six arms.
        Shape twig = Limb(5, 0, 0.7, 7, 2.5, 0.6).And(Limb(5, 0, 0.7, 7, -2.5, 0.6));
        for (int turn = 30; turn < 360; turn += 60)
            canvas.Put(Limb(0, 0, 1, 8, 0, 1).And(twig).At(10, 10, turn), "blue2-4", add: 0.8, edge: Edge.None);
        canvas.Put(Ball(10, 10, 2.2), "blue4 stone6", add: 1, edge: Edge.None);
    }

    static void Electricity(Canvas canvas) =>
        canvas.Put(Plate([(11.5, 1), (4.5, 11), (9, 11), (6.5, 19), (15.5, 8), (10.8, 8), (14, 1)], 0.2, 1.4), "rust4-6 stone6");

    static void Sound(Canvas canvas)
    {
        canvas.Put(Plate([(2, 7), (5, 7), (9.5, 3), (9.5, 17), (5, 13), (2, 13)], 0.3, 2), "violet1-4", add: 0.3);
        // Each ring is 1.9 thick: radius 9 keeps what lies beyond 7.1. IsWave also cuts the ring
        // to a wedge of about 49 degrees above and below the level, open to the right.
        foreach (double radius in new[] { 5.3, 9 })
            canvas.Fill(Ball(9.5, 10, radius).Where((x, y) => IsWave(x - 9.5, y - 10, radius - 1.9)), "violet4", edge: Edge.Ink);

        static bool IsWave(double x, double y, double inner) => x * x + y * y > inner * inner && x > 1.5 && Math.Abs(y) < 1.14 * x;
    }

    static void Gas(Canvas canvas)
    {
        foreach (var (x, y, radius) in new[] { (6, 12, 4.4), (13.5, 12.5, 4.6), (10, 7.5, 4.8) })
            canvas.Put(Ball(x, y, radius, radius * 0.92), "olive2 acid1-3", gain: 0.9, edge: Edge.Soft);
        foreach (double x in new[] { 7.5, 12 }) canvas.Fill(Ball(x, 10, 1.5, 1.7), "ink");
    }

    static void Laser(Canvas canvas)
    {
        canvas.Put(Limb(1.5, 18.5, 1.3, 12, 8, 1.5), "teal3-5 stone6", add: 0.6);
        // Even rays are 7 long, odd ones 4.6, an eighth of a turn apart. The disc drawn last
        // covers where they meet.
        for (int ray = 0; ray < 8; ray++)
            canvas.Fill(Limb(0, 0, 1.1, ray % 2 == 0 ? 7 : 4.6, 0, 0.35).At(12.6, 7.4, ray * 45), "teal5");
        canvas.Fill(Ball(12.6, 7.4, 3), "stone6");
    }

    /// <summary>Triangles one above the other, each from its upper row on.</summary>
    static Picture Arrows(bool up, Color color, Color edge, params int[] tops)
    {
        var picture = new Picture(17, 20);
        foreach (int top in tops)
            for (int row = 0; row < 6; row++)
            {
                // The half width runs from 0 to 5, or back, so rows are 1 to 11 pixels wide round
                // column 8. Tops 1 and 9 fill rows 2 to 7 and 10 to 15, which leaves a gap for the
                // outline.
                int half = up ? row : 5 - row;
                picture.Fill(8 - half, 1 + top + row, 2 * half + 1, 1, color).Fill(8 - half, 1 + top + row, 1, 1, edge);
            }
        return picture.Outlined();
    }
}
