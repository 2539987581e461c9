/*
 * Paints hospital furniture and passes it to ThingList under the names in Draw. Each builder fills
 * a canvas of its own from back to front, so legs and frames come before the cloth, tops and
 * bottles that cover them, and moving a line changes what hides what. Put and Fill lay down solid
 * shapes, Stroke the thin lines. The builders share no state and can be changed one at a time.
 */
using static Vantor.ContentTool.Shape;

namespace Vantor.ContentTool;

/// <summary>Beds on wheels and what else a hospital leaves behind.</summary>
static class Ward
{
    /// <summary>
    /// Stand adds a ground shadow and lifts the pivot by the rows that takes; Add does neither. The
    /// cells must suit the canvas: 36 wide at 2 cells leaves 2 on each side and puts the pivot at x
    /// = 10, the middle of the first cell.
    /// </summary>
    public static void Draw(ThingList things)
    {
        things.Stand("stretcher", Stretcher(), cells: 2);
        things.Add("wardbed", WardBed());
        things.Stand("drip", Drip());
        things.Add("medicine", Medicine());
        things.Add("screen", Screen(), cells: 2);
        things.Stand("wheelchair", Wheelchair());
        things.Stand("operating", OperatingTable(), cells: 2);
        things.Add("xray", XRay(), cells: 2);
        things.Add("tickets", Tickets(), cells: 2);
        things.Add("doctordesk", DoctorsDesk(), cells: 2);
    }

    /// <summary>
    /// Crossed legs and wheels first, then the mattress over their upper ends. The blanket starts
    /// at 14, so the pillow around x = 8 stays in view, and the straps lie on top.
    /// </summary>
    static Canvas Stretcher()
    {
        var canvas = new Canvas(36, 24);
        canvas.Put(Limb(8, 12, 1, 26, 20, 1), "steel");
        canvas.Put(Limb(27, 12, 1, 9, 20, 1), "steel");
        foreach (int x in new[] { 8, 27 }) canvas.Put(Ball(x, 21, 2.2).AtMost(1.2), "rubber");
        canvas.Put(Block(2, 6, 32, 8, 0.8, 2), "stone2-6");
        canvas.Put(Ball(8, 8, 4, 2.6), "stone3-6", add: 0.4);
        canvas.Put(Block(14, 5, 19, 9, 0.8, 2), "teal1-5");
        foreach (int x in new[] { 18, 27 }) canvas.Fill(Block(x, 5, 2, 9, 0), "bark1");
        return canvas;
    }

    /// <summary>
    /// A bed seen lengthwise, head at the top. The bars end at y = 9 and the mattress starts at 8,
    /// so no gap shows; the foot rail comes last and covers the blanket's end.
    /// </summary>
    static Canvas WardBed()
    {
        var canvas = new Canvas(18, 36);
        canvas.Put(Block(1, 1, 16, 3, 0.5, 1), "steel");
        for (int x = 3; x < 16; x += 4) canvas.Stroke(x, 5, x, 9, "stone4");
        canvas.Put(Block(2, 8, 14, 24, 1, 2), "stone2-6");
        canvas.Put(Block(4, 9, 10, 6, 1, 1.5), "stone3-6", add: 0.5);
        canvas.Put(Block(2, 18, 14, 14, 0.8, 2), "teal2-5");
        canvas.Fill(Block(2, 18, 14, 2, 0), "stone6");
        canvas.Put(Block(1, 31, 16, 3, 0.5, 1), "steel");
        return canvas;
    }

    /// <summary>
    /// The feet come before the pole, which hides where they join. The tube starts just under the
    /// bag, whose lower edge is at y = 13.
    /// </summary>
    static Canvas Drip()
    {
        var canvas = new Canvas(16, 34);
        foreach (int x in new[] { 3, 13 }) canvas.Put(Limb(8, 29, 1, x, 32, 1), "gun");
        canvas.Put(Limb(8, 30, 1, 8, 3, 0.9), "steel");
        canvas.Stroke(4, 3, 12, 3, "stone4");
        canvas.Put(Block(9, 5, 5, 8, 1, 1.5), "teal3-5 stone6");
        canvas.Stroke(11, 14, 12, 24, "stone5");
        return canvas;
    }

    static Canvas Medicine()
    {
        var canvas = new Canvas(18, 36);
        canvas.Put(Block(1, 1, 16, 34, bevel: 1.5), "stone2-6");
        // The pane is lighter in its upper left corner, where x + y stays below 20.
        canvas.Fill(Block(3, 9, 12, 15), "teal1-2", (x, y) => x + y < 20 ? 1 : 0, Edge.Ink);
        string[] bottles = ["rust4", "acid2", "blue3", "stone6", "violet3"];
        // Two rows of four: x is 4, 7, 10 or 13 and y is 12 or 19. Stepping through the five
        // colours by threes gives 0, 3, 1, 4, 2 before any repeats, so neighbours differ. The
        // shelf at y = 16 lies right under the first row.
        for (int i = 0; i < 8; i++) canvas.Fill(Block(4 + i % 4 * 3, 12 + i / 4 * 7, 2, 4, 0), bottles[i * 3 % 5]);
        canvas.Fill(Block(3, 16, 12, 1, 0), "stone4");
        // And joins the two bars into a cross, both centred on (9, 5.5).
        canvas.Fill(Block(8, 3, 2, 5, 0).And(Block(6.5, 4.5, 5, 2, 0)), "blue2");
        canvas.Stroke(9, 27, 9, 32, "stone2");
        return canvas;
    }

    /// <summary>Cloth between two beds.</summary>
    static Canvas Screen()
    {
        var canvas = new Canvas(36, 32);
        foreach (int x in new[] { 3, 18, 33 }) canvas.Put(Limb(x, 30, 0.9, x, 3, 0.9), "steel");
        // Folds repeat every 7 columns: 1.9 in the hollow, where x % 7 is 3, up to 3.4 at the
        // ridges. Below y = 23 a hem is 1 darker. The rail is drawn next, over the cloth's upper
        // edge.
        canvas.Fill(Block(3, 4, 30, 22, 0), "teal3-5 stone6", (x, y) => 1.9 + Math.Abs((int)x % 7 - 3) * 0.5 - (y > 23 ? 1 : 0), Edge.Ink);
        canvas.Put(Limb(2, 3, 1, 34, 3, 1), "steel");
        return canvas;
    }

    static Canvas Wheelchair()
    {
        var canvas = new Canvas(18, 24);
        canvas.Put(Block(4, 2, 9, 12, 0.8, 1.5), "ink blue1-4");
        canvas.Put(Block(4, 12, 11, 4, 0.6, 1.5), "ink blue1-4", add: 0.8);
        canvas.Put(Limb(14, 16, 1, 16, 21, 1), "steel");
        // The smaller dark disc on top leaves a rim 1.6 wide; the spokes have to come after it.
        canvas.Fill(Ball(7, 17, 5.4), "gun", 3, Edge.Ink);
        canvas.Fill(Ball(7, 17, 3.8), "dusk", 0);
        canvas.Stroke(4, 17, 10, 17, "stone3");
        canvas.Stroke(7, 14, 7, 20, "stone3");
        return canvas;
    }

    static Canvas OperatingTable()
    {
        var canvas = new Canvas(36, 42);
        canvas.Put(Limb(6, 38, 1.4, 6, 6, 1.2), "steel");
        canvas.Put(Limb(6, 5, 1.2, 17, 4, 1.2), "steel");
        canvas.Put(Plate([(12, 10), (15, 3), (23, 3), (26, 10)], 0.5, 2), "steel");
        canvas.Fill(Block(13, 10, 12, 2, 0), "rust6");
        // The column reaches up to y = 28, behind the table top that ends at 30, so it has to be
        // drawn first.
        canvas.Put(Block(15, 28, 9, 12, bevel: 1.5), "gun");
        canvas.Put(Block(2, 22, 32, 8, 0.8, 2), "teal1-5");
        canvas.Fill(Block(3, 21, 30, 4, 0.5), "teal4-5", 1);
        canvas.Fill(Lump([(20, 22), (26, 22), (28, 26), (22, 27)], 0.5), "rust2");
        return canvas;
    }

    /// <summary>The doctor's own chest. The bottle has healed in well.</summary>
    static Canvas XRay()
    {
        var canvas = new Canvas(32, 26);
        canvas.Put(Block(1, 1, 30, 23, 0.5, 1.5), "steel");
        canvas.Fill(Block(4, 4, 24, 17), "ink teal1-2", 1, Edge.Ink);
        canvas.Fill(Block(15, 5, 2, 15), "teal5");
        // Four pairs of ribs, at y = 6, 9, 12 and 15, each falling by one away from the spine.
        for (int y = 6; y < 18; y += 3)
        {
            canvas.Stroke(8, y + 1, 14, y, "teal5");
            canvas.Stroke(17, y, 23, y + 1, "teal5");
        }
        // Body and neck only meet at y = 10, and And joins them into one bottle. Drawn after the
        // ribs, it covers them.
        canvas.Fill(Block(18, 10, 5, 9).And(Block(20, 6, 2, 4)), "stone6");
        canvas.Fill(Block(19, 13, 3, 3), "rust4");
        return canvas;
    }

    /// <summary>4128 waiting, one called.</summary>
    static Canvas Tickets()
    {
        var canvas = new Canvas(36, 22);
        // Two sets of slanting creases; the first wins where they cross. At (10.5, 12.5) the first
        // gives 27, no multiple of 4, the second 42, a multiple of 7, so -0.8. Adding 40 keeps the
        // second sum positive across the heap, since the cast rounds towards zero and would double
        // a band there.
        canvas.Put(Lump([(3, 20), (6, 11), (13, 6), (21, 4), (28, 11), (33, 20)], 0.6, 6), "stone2-6", texture: (x, y) => (int)(x * 0.6 + y * 1.7) % 4 == 0 ? -1.3 : (int)(x * 1.4 - y + 40) % 7 == 0 ? -0.8 : 0);
        foreach (var (x, y) in new[] { (8, 14), (16, 9), (22, 15), (27, 14), (13, 17) })
        {
            canvas.Fill(Block(x, y, 5, 3), "stone6", 0, Edge.Soft);
            canvas.Stroke(x + 1, y + 1, x + 3, y + 1, "rust3");
        }
        return canvas;
    }

    /// <summary>One bottle for the patient, the others against the noise.</summary>
    static Canvas DoctorsDesk()
    {
        var canvas = new Canvas(36, 36);
        canvas.Put(Block(2, 19, 32, 14, 0.3, 1.5), "steel", add: -0.4);
        canvas.Seam(18, 20, 18, 32);
        canvas.Fill(Block(1, 11, 34, 9), "stone3-6", (_, y) => y < 12 ? 3 : 2, Edge.Ink);
        // y is the top of the glass, with neck and stopper in the three rows above. The feet land
        // between 14 and 17, all on the desk top, which spans 11 to 20.
        foreach (var (x, y, glass) in new[] { (3, 8, "olive2-5"), (8, 6, "teal2-5"), (13, 9, "olive2-5"), (29, 7, "rust2-5") })
        {
            canvas.Put(Block(x, y, 4, 8, 0.4, 1), glass);
            canvas.Stroke(x + 1, y - 3, x + 2, y - 3, "stone5");
            canvas.Stroke(x + 1, y - 2, x + 2, y - 1, glass, 2);
        }
        canvas.Put(Limb(19, 16, 1.6, 26, 16, 1.6), "olive2-5");
        canvas.Put(Ball(22, 12, 3, 1.6), "stone3-6");
        // Lies at y = 34, below the desk's front edge at 33: this bottle is on the floor.
        canvas.Put(Limb(5, 34, 1.4, 11, 34, 1.4), "teal2-5");
        return canvas;
    }
}
