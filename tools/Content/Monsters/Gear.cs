/*
 * Draws the clothes, machines and weapons that go with a guard, one static method per thing, onto
 * the canvas the caller passes in. Nothing is returned or remembered, so the order of calls
 * decides what covers what: a later part lies over an earlier one. Y grows downwards from the
 * ground at 0, so heights are negative, except in Tricycle. Most things sit at fixed coordinates
 * and fit only a body of matching proportions, while Boots, Helmet and Sandbags take a position.
 * SafetyVest draws its hat through Helmet, and OldBattery its cover through Sandbags.
 */
using static Vantor.ContentTool.Shape;

namespace Vantor.ContentTool;

/// <summary>What guards wear and carry: the hunters see the prize before the fight.</summary>
public static class Gear
{
    /// <summary>
    /// A foot is the point on the ground under the ankle: the sole lies at local y 0 and the toe
    /// points right, 10 units out against 4 for the heel. Without feet nothing is drawn.
    /// </summary>
    public static void Boots(Canvas canvas, Ramp leather, double size, params (double X, double Y)[] feet)
    {
        foreach (var (x, y) in feet)
        {
            canvas.Put(Plate([(-4, -10), (3, -10), (4, -5), (10, -3), (10, 0), (-4, 0)], 0.5, 2).At(x, y, 0, size), leather, add: 0.3);
            // The cuff comes second so that it overlaps the top of the shaft, from -12 to -9 where
            // the shaft begins at -10.
            canvas.Put(Plate([(-5, -12), (4, -12), (4, -9), (-5, -9)], 0.4, 1.2).At(x, y, 0, size), leather, add: 0.9);
        }
    }

    public static void Helmet(Canvas canvas, double x, double y, double size, string ramp, double turn = 0)
    {
        // The cut is made before At moves the shape, so v is still measured from the helmet's own
        // centre. Keeping v below 1 leaves the upper dome, and the brim then hides the cut edge.
        canvas.Put(Ball(0, 0, 12, 11).Where((_, v) => v < 1).At(x, y, turn, size), ramp, add: 0.1);
        canvas.Put(Plate([(-14, -1), (15, -1), (17, 3), (-14, 3)], 0.6, 1.6).At(x, y, turn, size), ramp, add: -0.2);
        canvas.Put(Ball(4, -6, 2.6).At(x, y, turn, size), "brass", add: 0.6);
    }

    public static void Pot(Canvas canvas)
    {
        canvas.Put(Plate([(-20, -53), (4, -57), (6, -39), (-16, -35)], 1.4, 4), "gun", add: 0.5);
        canvas.Put(Plate([(-23, -38), (9, -43), (9, -39), (-22, -34)], 0.8, 1.8), "gun", add: 0.8);
        canvas.Put(Limb(6, -49, 2, 20, -55, 2), "wood", add: 0.6);
    }

    public static void Tyre(Canvas canvas)
    {
        // Two conditions leave the front of a ring: below y -30, and outside an ellipse of half
        // axes 14 and 7 (196 and 49 are their squares) around (0, -33). At x 0 the rubber runs
        // from -26 to -18.
        canvas.Put(Ball(0, -31, 21, 13).Where((x, y) => y > -30 && x * x / 196 + (y + 33) * (y + 33) / 49 > 1), "ink dusk stone1-2", add: 0.3);
        // The tread follows the curve of the rim by rising 0.2 for each unit away from the middle:
        // the mark at x 0 starts at -21, the one at x 15 at -24.
        for (int x = -15; x <= 15; x += 5) canvas.Stroke(x, -21 - Math.Abs(x) * 0.2, x * 0.9, -19 - Math.Abs(x) * 0.2, "ink");
    }

    /// <summary>Blue work clothes with a belt.</summary>
    public static void Overalls(Canvas canvas)
    {
        canvas.Put(Lump([(-13, -23), (6, -25), (9, -13), (-2, -10), (-14, -13)], 1, 5, 1), "ink blue1-4", add: 0.2);
        canvas.Put(Plate([(6, -25), (10, -25), (13, -13), (9, -12)], 0.4, 1.2), "wood", add: 0.6);
        canvas.Put(Block(-7, -20, 7, 5, 0.3, 1), "blue2-4", edge: Edge.Soft);
    }

    /// <summary>
    /// The coordinates are positive, with the wheels centred at y 101, so this needs a canvas with
    /// another origin than the worn things use.
    /// </summary>
    public static void Tricycle(Canvas canvas)
    {
        canvas.Put(Limb(36, 100, 2.6, 118, 100, 2.6), "rust1-4", add: 0.4);
        canvas.Limbs("rust1-4", 0.4, (104, 100, 2.6), (112, 66, 2.4), (98, 60, 2.4));
        foreach (int x in new[] { 36, 62, 118 }) canvas.Wheel(x, 101, 12, "steel", 0, 3);
        canvas.Put(Block(74, 90, 20, 16, 2, 3), "gun", add: 0.2);
    }

    public static void SafetyVest(Canvas canvas)
    {
        canvas.Put(Plate([(-11, -51), (10, -51), (11, -22), (-12, -22)], 0.8, 2), "rust2 rust4-6", add: 0.1);
        canvas.Put(Block(-11, -38, 22, 4, 0, 1), "acid2-3 stone6", edge: Edge.None);
        canvas.Stroke(0, -50, 0, -23, "ink");
        // The hat sits at head height for the same body as the vest, so move the two together.
        Helmet(canvas, 1, -68, 1, "sand2-4 rust6 sand7");
    }

    public static void Motorbike(Canvas canvas)
    {
        canvas.Limbs("steel", 0.6, (-2, -78, 2), (8, -92, 2), (-4, -97, 2));
        canvas.Put(Limb(-4, -97, 3, -10, -97, 3), "rubber", add: 0.8);
        canvas.Put(Block(-46, -76, 30, 15, 3, 5), "ink blue1-4", add: 0.2);
        canvas.Put(Block(-44, -60, 9, 9, 0.6, 2), "steel");
        // Three cooling ribs, at -58, -55 and -52, overhang the steel block by one unit on both
        // sides.
        for (int y = -58; y < -50; y += 3) canvas.Stroke(-45, y, -34, y, "ink");
        canvas.Put(Limb(-42, -52, 2.6, -62, -48, 3), "steel", add: 0.6);
        canvas.Lamp(12, -90, 4.4);
    }

    public static void Cannon(Canvas canvas)
    {
        canvas.Put(Limb(-30, -34, 5.4, 18, -46, 4.2), "gun", add: 0.3);
        canvas.Put(Limb(14, -45, 5.8, 22, -47, 5.8), "gun", add: 0.5);
        // The bore is an ellipse tilted by -14 degrees to face along the barrel, which rises 12
        // over a length of 48. Change the barrel's slope and this angle has to follow.
        canvas.Fill(Ball(27, -48.4, 1.8, 4, -14), "ink");
        canvas.Put(Block(-34, -42, 13, 15, 1, 3), "gun", add: 0.1);
        canvas.Put(Block(-14, -44, 4, 16, 0.4, 1.4), "rust1-4", add: 0.2);
    }

    public static void ManholeCover(Canvas canvas)
    {
        canvas.Put(Ball(-6, -27, 21, 12, -8), "gun", add: 0.2);
        // The stripes run diagonally, 3 units wide: at (-6, -28) the sum gives 56 / 3, floor 18,
        // even and dark; three units to the right it is 19 and light. Adding 90 keeps the sum
        // positive across the disc, as a negative remainder would count as dark every time. AtMost
        // flattens the top.
        canvas.Put(Ball(-6, -28, 16, 8.4, -8).AtMost(2), "gun", add: 0.5, edge: Edge.Soft, texture: (x, y) => Math.Floor((x + y + 90) / 3) % 2 < 1 ? -0.9 : 0.3);
        canvas.Put(Limb(-28, -20, 1.8, -20, -8, 1.8), "wood", add: 0.6);
        canvas.Put(Limb(16, -24, 1.8, 18, -8, 1.8), "wood", add: 0.6);
    }

    /// <summary>It counts notes, and drops none.</summary>
    public static void CountingMachine(Canvas canvas)
    {
        canvas.Put(Block(9, -32, 25, 15, 1.4, 3), "stone2-6", add: -0.2);
        canvas.Put(Block(12, -29, 11, 5, 0.3, 1), "ink acid1-2", add: 0.4);
        // Notes are 8 wide but step by 5 at the top and 6 at the bottom, so they overlap and fan
        // out. The later ones also hang one unit higher.
        foreach (int i in new[] { 0, 1, 2 }) canvas.Put(Plate([(14 + i * 5, -17), (22 + i * 5, -17), (20 + i * 6, -7 - i), (12 + i * 6, -7 - i)], 0.2, 1), "olive3-6", add: 0.2);
    }

    public static void Tractor(Canvas canvas)
    {
        // Both wheels reach the same ground line at y 1: -17 + 18 here and -12 + 13 for the
        // smaller one.
        canvas.Wheel(-30, -17, 18, "rust1-4", 0, 5);
        canvas.Wheel(34, -12, 13, "rust1-4", 0, 4);
        canvas.Put(Limb(40, -66, 3, 44, -94, 2.6), "gun", add: 0.2);
        canvas.Put(Ball(48, -101, 6, 4.6), "stone1-3", edge: Edge.Soft);
    }

    /// <summary>With a belt, and a medal of somebody else.</summary>
    public static void Coat(Canvas canvas)
    {
        canvas.Put(Lump([(-27, -38), (-8, -41), (16, -46), (21, -30), (18, -12), (-2, -14), (-27, -12)], 1.4, 8, 1), "ink olive1-4", add: 0.3);
        canvas.Put(Plate([(-4, -43), (1, -43), (3, -14), (-3, -14)], 0.4, 1.4), "wood", add: 0.5);
        foreach (int y in new[] { -36, -28, -20 }) canvas.Put(Ball(12, y, 1.8), "brass", add: 0.4);
        canvas.Put(Plate([(10, -46), (20, -48), (25, -36), (17, -33)], 0.6, 2), "sand2-5", add: 0.1);
    }

    public static void Ledger(Canvas canvas)
    {
        canvas.Put(Plate([(-36, -34), (-16, -38), (-13, -18), (-34, -14)], 0.6, 2), "rust1-4", add: 0.2);
        canvas.Put(Plate([(-33, -33), (-18, -36), (-16, -20), (-32, -17)], 0, 1), "sand6-7 stone6", add: 0.2, edge: Edge.None);
        foreach (int y in new[] { 0, 4, 8 }) canvas.Stroke(-31, -29 + y, -20, -31 + y, "stone1");
        canvas.Put(Block(-4, -17, 17, 12, 0.8, 2), "gun", add: 0.4);
        canvas.Type(-1, -14, "1.1.1.1/......./1.1.1.1", "acid2 acid3");
    }

    public static void EightyEight(Canvas canvas)
    {
        canvas.Put(Limb(-4, -38, 5.4, 48, -58, 4), "gun", add: 0.3);
        canvas.Put(Limb(44, -56.6, 6, 52, -59.6, 6), "gun", add: 0.6);
        // Tilted by -22 degrees to sit across the mouth of the barrel, which climbs 20 over a
        // length of 52.
        canvas.Fill(Ball(56.6, -61.4, 2, 4.4, -22), "ink");
        canvas.Put(Plate([(-12, -54), (4, -60), (12, -36), (-6, -30)], 1, 3), "olive1-4", add: 0.3);
        canvas.Type(-5, -47, "111.111/1.1.1.1/111.111/1.1.1.1/111.111", "stone5 stone6");
    }

    public static void OldBattery(Canvas canvas)
    {
        canvas.Put(Limb(14, -48, 5.4, 62, -54, 4.4), "gun", add: 0.3);
        canvas.Put(Block(57, -61, 10, 14, 0.8, 3), "gun", add: 0.5);
        // The bags come last so that they stand in front of the barrel's lower end.
        Sandbags(canvas, -38, 40, 0);
    }

    /// <summary>
    /// Stacks two rows upwards from y, the ground line. A bag is placed while its left edge is
    /// before right, so the last one may stick out beyond it; with right at or below left there are
    /// none.
    /// </summary>
    public static void Sandbags(Canvas canvas, double left, double right, double y)
    {
        // The upper row is shifted by 7, about half a bag, and shortened by 7 at the right. From
        // -38 to 40 this gives six bags starting at -38 and five starting at -31, with a gap of 1
        // between neighbours.
        for (int row = 0; row < 2; row++)
            for (double x = left + row * 7; x < right - row * 7; x += 13) canvas.Put(Block(x, y - 8 - row * 7, 12, 7, 2, 3), "sand2-5", add: 0.1 + row * 0.3);
    }
}
