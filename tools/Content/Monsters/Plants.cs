/*
 * Builds the plants as Creature values, each holding a drawing action that runs only when
 * Piece.Draw calls it for a battle or map picture. Size reaches the record as pixels for one unit,
 * so the shapes keep one set of coordinates at any scale. In these, y grows downwards, and Feet
 * stays at (0, 0) unless it is set. Feet and Muzzles use the same units and must move with the
 * shapes: the cactus at size 1 turns (14, -34) with feet (0, 1) into the fire point (14, -35).
 * Later shapes cover earlier ones, so the order of the calls is part of the picture.
 */
using static Vantor.ContentTool.Anatomy;
using static Vantor.ContentTool.Shape;

namespace Vantor.ContentTool;

/// <summary>What has roots, or lost them.</summary>
public static class Plants
{
    /// <summary>
    /// Without Muzzles its FirePoints come out empty, so shots leave from its front.
    /// </summary>
    public static Creature Tumbleweed(double size) => new(canvas =>
    {
        Ramp straw = "bark1 sand1-5";
        for (int i = 0; i < 14; i++)
        {
            // The 14 twigs stand about 25.7 degrees apart, the first at 8 degrees.
            double turn = i * 360 / 14.0 + 8, cos = Angle.Cos(turn * Math.PI / 180), sin = Angle.Sin(turn * Math.PI / 180);
            // The tip is the point (19, 3) turned by the same angle, about 9 degrees further round
            // than the root, so the twigs all slant one way as if it were rolling.
            canvas.Limbs(straw, -0.4, (cos * 12, -18 + sin * 12, 1.6), (cos * 19 - sin * 3, -18 + sin * 19 + cos * 3, 0.7));
        }
        canvas.Flesh(Ball(0, -18, 16, 16), straw, -0.7, texture: Rough(5, 2, 3));
        for (int i = 0; i < 11; i++)
        {
            // The radius cycles through 6, 8.6, 11.2 and 13.8 while the turn goes on by 33
            // degrees, so rings of equal size do not lie on each other.
            double turn = i * 33, radius = 6 + i % 4 * 2.6;
            // Cutting the inner ellipse out of a larger one leaves a thin ring. With radius 6 the
            // outer half axes are 8 and 5.32, the inner ones 6 and 3.72. Adding 18 to y measures
            // from the middle of the ball.
            canvas.Put(Ball(0, -18, radius + 2, radius * 0.62 + 1.6, turn).Where((x, y) => IsOutside(x, y + 18, radius, turn)), straw, add: 0.3 + i % 3 * 0.4, edge: i % 3 == 0 ? Edge.Soft : Edge.None);
        }
        canvas.Fill(Ball(4, -19, 7.4), "ink");
        canvas.Eye(4.6, -19, 5.6, "stone4-6", 2.4);
        canvas.Limbs("olive2-4", 0.2, (-8, -31, 1.4), (-13, -39, 0.8));
        canvas.Put(Ball(-12, -38, 3, 1.8, -40), "olive3-5");

        static bool IsOutside(double x, double y, double radius, double turn)
        {
            // Turns the point back into the ellipse's own axes, so turn and the factor 0.62 must
            // match those given to Ball. At turn 0 and radius 6, x = 7 gives 1.36 and stays, x = 5
            // gives 0.69 and is cut.
            double cos = Angle.Cos(turn * Math.PI / 180), sin = Angle.Sin(turn * Math.PI / 180);
            double u = (x * cos + y * sin) / radius, v = (y * cos - x * sin) / (radius * 0.62);
            return u * u + v * v > 1;
        }
    }, size);

    /// <summary>It has not had water for weeks, and shows it.</summary>
    public static Creature Cactus(double size) => new(canvas =>
    {
        Ramp skin = "ink olive2-5";
        canvas.Limbs(skin, -0.4, (-4, -22, 6), (-17, -21, 5.4), (-21, -12, 5), (-20, -6, 4.4));
        // The cut at y = 0 gives a flat foot. One unit in five is darker, as ribs; above -26 they
        // shift with the bend, by 10 to the right at y = -46. The 60 keeps the value positive,
        // because a negative remainder would also be below 1 and darken everything left of the
        // middle.
        canvas.Flesh(Limb(0, -4, 9, 1, -26, 10.4).And(Limb(1, -26, 10.4, 8, -43, 9.6)).And(Limb(8, -43, 9.6, 17, -47, 7)).Where((_, y) => y < 0), skin, texture: (x, y) => Math.Floor(x + (y < -26 ? (y + 26) * 0.5 : 0) + 60) % 5 < 1 ? -1 : 0);
        canvas.Limbs(skin, 0.2, (6, -20, 5.4), (18, -20, 5), (23, -27, 4.6), (26, -22, 3.6));
        // The sign of x points the spines away from the middle: (-9, -8) ends at (-13, -11), (9,
        // -10) at (13, -13).
        foreach (var (x, y) in new[] { (-9, -8), (-9, -18), (-9, -30), (-3, -42), (6, -53), (9, -10), (-24, -14), (-26, -8), (17, -25), (27, -30), (16, -55) })
            canvas.Spike(x, y, 2.6, x + Math.Sign(x) * 4, y - 3, add: 0.4);
        canvas.Put(Ball(8, -53, 4, 3), "violet2-4", add: 0.4);
        canvas.Put(Ball(13, -55, 3.6, 2.6, 30), "violet2-4", add: 0.6);
        canvas.Eye(6, -39, 3.2, "stone4-6", 1.3);
        canvas.Eye(14, -40, 3, "stone4-6", 1.3);
        // The lids have the colour of the skin and must follow the eyes, whose upper part they
        // hide.
        canvas.Put(Ball(6, -41.4, 3.8, 1.8), skin, add: 0.3, edge: Edge.None);
        canvas.Put(Ball(14, -42.4, 3.6, 1.8), skin, add: 0.3, edge: Edge.None);
        canvas.Stroke(7, -31, 9, -33, "ink");
        canvas.Stroke(9, -33, 14, -32, "ink");
        canvas.Sand(-12, 12, 1, 4);
    }, size) { Feet = (0, 1), Muzzles = [(14, -34)] };

    /// <summary>Cheeks full of what nobody wants to breathe.</summary>
    public static Creature Mushroom(double size) => new(canvas =>
    {
        Ramp stem = "sand2 sand4 sand6-7 stone6";
        foreach (int x in new[] { -6, 8 }) canvas.Put(Ball(x, -2, 5, 2.8), stem, add: -0.8);
        canvas.Flesh(Ball(1, -16, 20, 14.6), stem, -0.2);
        canvas.Put(Ball(1, -30, 22, 6), "bark1 rust1 sand2-3", add: -0.6);
        // Cut off at -30, so the darker ball before it still shows beneath as the underside of the
        // cap.
        canvas.Flesh(Ball(1, -31, 25, 20).Where((_, y) => y < -30), "rust1-5", texture: Rough(3, 0.8));
        foreach (var (x, y, width) in new[] { (-12, -38, 4.6), (2, -44, 5.6), (15, -36, 4), (-3, -34, 2.8), (20, -33, 2), (-19, -33, 2) }) canvas.Put(Ball(x, y, width, width * 0.74), "sand5-7 stone6", add: 0.1, edge: Edge.Soft);
        foreach (int x in new[] { -11, 15 }) canvas.Put(Ball(x, -12, 4.4, 3.4), "skin2-3", edge: Edge.None);
        canvas.Fill(Ball(3, -9, 2, 1.6), "ink");
        foreach (int x in new[] { -3, 9 }) canvas.Eye(x, -18, 3, "stone5-6", 1.4);
        canvas.Stroke(-7, -23, -1, -21, "ink");
        canvas.Stroke(7, -21, 13, -23, "ink");
        foreach (var (x, y, radius) in new[] { (28, -15, 3.4), (34, -20, 2.4), (-25, -10, 2.8) }) canvas.Put(Ball(x, y, radius), "olive4 acid2-3", edge: Edge.Soft);
    }, size) { Muzzles = [(12, -9)] };

    /// <summary>A head of petals with all that follows from it.</summary>
    public static Creature Flower(double size, bool isKing) => new(canvas =>
    {
        Ramp leaf = "ink olive1-5", head = "rust1-4 violet4";
        foreach (var (kneeX, kneeY, midX, midY, tipX, tipY) in new[] { (22, 80, 8, 66, 4, 52), (60, 82, 74, 70, 80, 56) }) canvas.Limbs(leaf, 0, (42, 88, 4), (kneeX, kneeY, 3.2), (midX, midY, 2.4), (tipX, tipY, 1));
        if (isKing)
            foreach (var (kneeX, kneeY, tipX, tipY) in new[] { (10, 58, -8, 36), (74, 60, 92, 34) })
            {
                canvas.Limbs(leaf, 0.2, (40, 76, 4.4), (kneeX, kneeY, 3.6), (tipX, tipY, 2));
                canvas.Flesh(Ball(tipX, tipY - 4, 7, 6), head, 0.1);
                canvas.Fill(Block(tipX - 5, tipY - 5, 10, 2, 0.4), "ink");
                canvas.Teeth(tipX - 5, tipY - 4.6, tipX + 5, tipY - 4.6, 3, 3);
            }
        // One leaf outline pointing right serves for all four; 196 and 172 degrees turn it to the
        // left.
        foreach (var (x, y, turn, length) in new[] { (22, 83, 196, 1.0), (62, 84, -18, 1.1), (29, 89, 172, 0.8), (55, 89, 6, 0.8) })
            canvas.Flesh(Lump([(-4, -4), (10, -7), (24, 0), (10, 7), (-4, 4)], 0.6, 4, 0).At(x, y, turn, 0.8 * length), leaf);
        canvas.Flesh(Limb(42, 88, 6.5, 38, 74, 5.2).And(Limb(38, 74, 5.2, 40, 60, 4.6)).And(Limb(40, 60, 4.6, 44, 48, 4.6)), leaf, 0.2);
        foreach (int y in new[] { 80, 70, 60 }) canvas.Spike(35, y, 5, 27, y - 3);
        // The crown.
        for (int i = 0; i < (isKing ? 9 : 6); i++)
        {
            // Number and step belong together: nine petals at 20 degrees run from -170 to -10, six
            // at 30 from -170 to -20. Both fan over the top, and the head drawn next covers their
            // roots.
            double turn = -170 + i * (isKing ? 20 : 30);
            canvas.Flesh(Lump([(14, -6), (30, -7), (39, 0), (30, 7), (14, 6)], 0.8, 4, 0).At(45, 32, turn, isKing ? 1 : 0.8), i % 2 == 0 ? "rust1-4" : "rust2-5", i % 2 * 0.3);
        }
        canvas.Flesh(Lump([(24, 30), (34, 12), (54, 8), (70, 16), (60, 24), (44, 32), (34, 40)], 3, 9), head, texture: Rough(3));
        canvas.Flesh(Lump([(26, 36), (42, 36), (60, 36), (70, 34), (62, 50), (44, 56), (30, 48)], 3, 8), head, -0.5, texture: Rough(4));
        canvas.Fill(Plate([(30, 35), (46, 31), (62, 22), (72, 18), (72, 35), (60, 38), (40, 38)], 1), "ink rust1", 0.6);
        canvas.Flesh(Lump([(42, 35), (58, 33), (68, 29)], 2.2, 3, 0), "violet1-4", 0.2);
        canvas.Teeth(34, 33, 72, 17, 7, 6.5);
        canvas.Teeth(71, 36, 38, 38, 6, 5.5);
        canvas.Eye(36, 22, 3.2, "olive3 acid2-3 stone6", 1);
        canvas.Eye(46, 15, 3.4, "olive3 acid2-3 stone6", 1);
        if (isKing) canvas.Put(Plate([(30, 2), (32, -12), (39, -4), (45, -15), (51, -5), (58, -13), (60, 1)], 0.6, 2), "brass", add: 0.3);
    }, size) { Feet = (42, 92), Muzzles = [(74, 28)] };

    /// <summary>It has stood in the field since spring, and would like to go home.</summary>
    public static Creature Scarecrow(double size) => new(canvas =>
    {
        Ramp straw = "sand1-7", coat = "ink dusk stone1-3";
        canvas.Put(Limb(0, 0, 2, 0, -20, 2), "wood", add: 0.6);
        canvas.Put(Limb(-32, -43, 1.8, 32, -45, 1.8), "wood", add: 0.6);
        // The side mirrors the straw. On the right the tips are (37, -50), (40, -45), (37, -40)
        // and (40, -35); the roots at 29 vanish under the sleeve, which ends at 30.
        foreach (int side in new[] { -1, 1 })
            for (int i = 0; i < 4; i++) canvas.Spike(side * 29, -44, 4, side * (37 + i % 2 * 3), -50 + i * 5, "sand3-7", 0.2);
        // The remainder keeps the sign of x, so the tips end unevenly at -6, -8, -10 and -9.
        foreach (int x in new[] { -8, -3, 2, 7 }) canvas.Spike(x, -20, 5, x - 1, -8 - x % 3, "sand3-7", 0.2);
        canvas.Put(Lump([(-30, -49), (-10, -52), (10, -52), (30, -50), (30, -39), (12, -40), (11, -18), (-12, -17), (-12, -39), (-30, -38)], 1, 6, 1), coat, add: 0.2);
        canvas.Put(Block(-7, -32, 7, 7, 0.2, 1), "rust1-4", edge: Edge.Soft);
        canvas.Put(Plate([(-2, -50), (3, -50), (5, -32), (1, -28), (-3, -32)], 0.4, 1.4), "rust2-4", add: 0.4);
        for (int i = 0; i < 5; i++) canvas.Spike(-7 + i * 3.6, -50, 4, -9 + i * 4.6, -45, "sand3-7", 0.3);
        canvas.Flesh(Ball(1, -60, 10, 10.6), straw, -0.3, texture: Rough(3, 0.8));
        // It has worked late again.
        foreach (int x in new[] { -2, 6 })
        {
            canvas.Put(Ball(x, -59, 3.4, 3.4), "ink dusk stone1", add: -0.6, edge: Edge.None);
            canvas.Fill(Ball(x + 0.4, -60, 1.3), "rust6");
        }
        canvas.Stroke(-3, -53, 7, -54, "ink");
        foreach (int x in new[] { -2, 1, 4 }) canvas.Stroke(x, -54, x, -52, "ink");
        canvas.Put(Ball(1, -67, 18, 3.4, -4), "ink bark1 sand1-2", add: 0.5);
        canvas.Put(Plate([(-8, -69), (-6, -82), (3, -79), (9, -83), (10, -69)], 1, 3), "ink bark1 sand1-2", add: 0.4);
        // The band comes last, to cover the seam where the hat meets its brim.
        canvas.Put(Block(-8, -72, 17, 3, 0.2, 1), "rust2-3", edge: Edge.None);
    }, size);
}
