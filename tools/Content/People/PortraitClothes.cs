/*
 * Paints what a portrait shows below the head, before the face is drawn over it. Draw lays down
 * the shoulders, then the neck, then the pieces that mark the garment, and at the end a scarf
 * where one is still missing. Look.Coat colours the garment and Look.Below whatever shows under or
 * around it: shirt, tie, scarf or shawl. Scarf, Collar and Lapels are fixed outlines that go
 * through Cloth, which gives them the same thickness and tone.
 */
using static Vantor.ContentTool.Shape;

namespace Vantor.ContentTool;

/// <summary>Neck and shoulders of portraits.</summary>
public static class PortraitClothes
{
    public static void Draw(Canvas canvas, Look look)
    {
        // These two are worn over the shirt, so the shoulders take the dye of Below and the coat's
        // dye goes to bib and straps.
        bool isShirtOutside = look.Garment is "overalls" or "apron";
        double wide = look.IsBig ? 4 : look.IsChild ? -4 : 0;
        Ramp coat = look.Coat, below = look.Below;
        // At the foot, big shoulders span x 2 to 58 and a child's 10 to 50. The lowest points lie
        // at y 64, outside the 60 rows, so the bottom edge never shows.
        canvas.Put(Lump([(6 - wide, 64), (9 - wide, 52), (22, 47), (38, 47), (51 + wide, 52), (54 + wide, 64)], 2, 5, 1), isShirtOutside ? below : coat, -0.9);
        // The neck starts above the chin, where the face will cover it.
        canvas.Put(Plate([(25, 38), (35, 38), (36, 50), (24, 50)], 0.5, 3), look.Skin, -0.9);
        switch (look.Garment)
        {
            case "vest":
                Cloth(canvas, [(22, 47), (30, 58), (38, 47), (40, 60), (20, 60)], below);
                canvas.Put(Lump([(25, 46), (30, 53), (35, 46)], 0.6, 3, 1), look.Skin, -0.4, edge: Edge.None);
                break;
            case "armour":
                canvas.Put(Plate([(3, 62), (5, 51), (14, 48), (19, 52), (19, 62)], 1, 3), coat, -0.6);
                canvas.Put(Plate([(57, 62), (55, 51), (46, 48), (41, 52), (41, 62)], 1, 3), coat, -0.6);
                canvas.Rivets(8, 54, 8, 59, 4);
                canvas.Rivets(51, 54, 51, 59, 4);
                Scarf(canvas, below);
                break;
            case "overalls":
            case "apron":
                Collar(canvas, below);
                canvas.Put(Plate([(19, 57), (41, 57), (42, 64), (18, 64)], 0.5, 2), coat, -0.6);
                foreach (var (top, foot) in new[] { (18, 21), (42, 39) }) canvas.Put(Limb(top, 48, 1.8, foot, 58, 1.8).AtMost(1), coat, -0.6);
                if (look.Garment == "overalls") foreach (int x in new[] { 21, 39 }) canvas.Put(Ball(x, 58, 1.5).AtMost(1), "brass", 0.6);
                break;
            case "suit":
            case "uniform":
                canvas.Put(Lump([(23, 46), (30, 62), (37, 46)], 0.8, 3, 1), look.Garment == "suit" ? "stone2-6" : coat, 0.2);
                canvas.Put(Plate([(28.5, 50), (31.5, 50), (32.5, 62), (27.5, 62)], 0.4, 1.5), below, -0.6);
                Lapels(canvas, coat);
                if (look.Garment == "uniform")
                {
                    canvas.Put(Ball(44, 56, 2.4).AtMost(1), "brass", 0.8);
                    foreach (int x in new[] { 9, 46 }) canvas.Put(Block(x, 51, 6, 3, 0.3, 1), "brass");
                }
                break;
            case "shawl":
                Cloth(canvas, [(4, 62), (10, 50), (22, 45), (30, 52), (30, 64)], below);
                Cloth(canvas, [(56, 62), (50, 50), (38, 45), (28, 54), (34, 64)], below, -0.3);
                break;
            case "shirt" or "dress":
                canvas.Put(Lump([(24, 46), (30, look.Garment == "dress" ? 54 : 52), (36, 46)], 0.6, 3, 1), look.Skin, -0.4);
                Collar(canvas, coat);
                break;
            case "coat":
                canvas.Put(Lump([(23, 46), (30, 62), (37, 46)], 0.8, 3, 1), below, -0.6);
                Lapels(canvas, coat);
                break;
            // Jackets and cloaks land here. They show cloth at the neck even without a scarf:
            // after "red jacket, white shirt" it is white.
            default:
                Scarf(canvas, below);
                break;
        }
        // The three excluded garments already got this cloth in the switch.
        if (look.HasScarf && look.Garment is not ("jacket" or "armour" or "cloak")) Scarf(canvas, below);
    }

    static void Scarf(Canvas canvas, Ramp dye) => Cloth(canvas, [(18, 47), (30, 52), (42, 47), (44, 52), (30, 58), (16, 52)], dye);

    static void Collar(Canvas canvas, Ramp dye)
    {
        Cloth(canvas, [(22, 45), (29, 54), (24, 57), (18, 49)], dye, 0.2);
        Cloth(canvas, [(38, 45), (31, 54), (36, 57), (42, 49)], dye, -0.3);
    }

    static void Lapels(Canvas canvas, Ramp dye)
    {
        Cloth(canvas, [(20, 46), (30, 60), (24, 62), (14, 52)], dye, 0.2);
        Cloth(canvas, [(40, 46), (30, 60), (36, 62), (46, 52)], dye, -0.3);
    }

    /// <summary>
    /// Cloth is toned down by 0.7: a left lapel with add 0.2 ends at -0.5, a right one with -0.3 at
    /// -1, on the side away from the light.
    /// </summary>
    static void Cloth(Canvas canvas, (double, double)[] points, Ramp dye, double add = 0) =>
        canvas.Put(Lump(points, 0.8, 3, 1), dye, add - 0.7, 0.9);
}
