/*
 * Draws the many-legged monsters: a factory pairs a run of canvas calls with a size and sets
 * anchors such as Feet on the resulting Creature. Positions are literal numbers with y growing
 * downward; Ant and Scorpion use frames away from the origin, the others sit around it. Order
 * matters, since far legs and wings go on before bodies, and near limbs after them. Ant, Bee,
 * Butterfly and Scorpion take callbacks that draw on the same canvas at a fixed step, which is how
 * LaserBug and Courier reuse a body. Binoculars, Helmet, LostMap and HeadLamp have the shape of
 * such callbacks, so their coordinates must fit the body they are passed to.
 */
using static Vantor.ContentTool.Anatomy;
using static Vantor.ContentTool.Shape;

namespace Vantor.ContentTool;

/// <summary>What has six legs or more.</summary>
public static class Insects
{
    /// <summary>
    /// Mantis spells the same colours out by hand, so a change here does not reach its eyes.
    /// </summary>
    const string RedEye = "rust2-3 rust5 stone6";

    /// <summary>
    /// A given head replaces the default eye and jaws instead of adding to them. It runs after the
    /// body but before the feelers and near legs, so those still go on top of it.
    /// </summary>
    public static Creature Ant(Ramp shell, double size, Action<Canvas>? head = null) => new(canvas =>
    {
        // The knee doubles as the key for the hip: 54 gives 44, 64 gives 52, and anything else
        // gives 38. The leg with knee 64 thus runs (52, 34), (64, 24), (72, 53). Changing a knee
        // value here means changing the tests too, or the leg falls through to hip 38.
        foreach (var (knee, foot) in new[] { (54, 60), (64, 72), (40, 38) }) canvas.Limbs(shell, -1.3, Edge.Ink, (knee == 54 ? 44 : knee == 64 ? 52 : 38, 34, 2.2), (knee, 24, 1.9), (foot, 53, 0.9));
        canvas.Flesh(Ball(19, 28, 18, 14, -14), shell, 0.2, texture: Ringed(8, -0.26));
        canvas.Flesh(Ball(39, 33, 6, 5.5), shell);
        canvas.Flesh(Ball(50, 32, 9, 8), shell, 0.2);
        canvas.Flesh(Ball(68, 29, 12, 10.5, 12), shell, 0.2, texture: Rough(4, 0.8));
        if (head != null) head(canvas);
        else
        {
            canvas.Eye(71, 25, 4.4, RedEye);
            // One jaw outline, drawn around its own origin, is placed twice: at (76, 34) turned by
            // -4 and at (76, 38.2) turned by 14.
            foreach (var (rise, turn) in new[] { (0.0, -4.0), (4.2, 14.0) }) canvas.Flesh(Lump([(0, -3), (10, -5), (15, 2), (9, -1), (0, 3)], 0.8, 3, 0).At(76, 34 + rise, turn), "bone", 0.5);
        }
        canvas.Limbs(shell, 0, Edge.Ink, (66, 20, 1.3), (72, 8, 1.1), (82, 5, 0.9));
        canvas.Limbs(shell, 0, Edge.Ink, (62, 20, 1.3), (66, 6, 1.1), (74, 1, 0.9));
        foreach (var (x, knee, kneeY, foot) in new[] { (44, 34, 30, 26), (50, 50, 30, 48), (55, 68, 40, 72) }) canvas.Limbs(shell, 0, Edge.Ink, (x, 38, 2.7), (knee, kneeY, 2.4), (foot, 56, 1));
    }, size) { Feet = (47, 57) };

    /// <summary>A lens for an eye.</summary>
    public static Creature LaserBug(double size) => Ant("dusk stone1-5", size, canvas =>
    {
        canvas.Put(Ball(75, 27, 8.6), "gun");
        // The lens centre lies 2 to the right of its housing, so the housing shows 4.2 wide on the
        // left and only 0.2 on the right, and the bug seems to look ahead.
        canvas.Put(Ball(77, 27, 6.4), "rust1-5 stone6", add: 0.6);
        canvas.Put(Limb(50, 22, 2, 50, 14, 2), "steel");
        canvas.Put(Ball(50, 12, 4), "rust3-5 stone6", add: 0.4);
        canvas.Rivets(8, 20, 30, 20, 6);
    });

    /// <summary>Hind legs like levers, and an ear of wheat that was not its own.</summary>
    public static Creature Locust(double size) => new(canvas =>
    {
        Ramp shell = "ink olive2 acid1 olive5 acid2";
        canvas.Limbs(shell, -1.2, Edge.Ink, (-6, -12, 2), (-15, -26, 1.6), (-21, -1, 1));
        // Both legs come from a hip and a foot offset: x 5 with foot 1 gives (5, -10), (8, -6),
        // (4, -1).
        foreach (var (x, foot) in new[] { (5, 1), (9, 10) }) canvas.Limbs(shell, -1, Edge.Ink, (x, -10, 1.4), (x + 3, -6, 1.1), (foot + 3, -1, 0.8));
        canvas.Flesh(Limb(6, -13, 5, -22, -9, 2), shell, texture: Ringed(4));
        canvas.Put(Plate([(8, -19), (-12, -19), (-29, -11), (-10, -12), (6, -12)], 0.5, 2), "olive2-5", add: 0.3);
        canvas.Flesh(Ball(9, -15, 6, 6), shell, 0.2);
        canvas.Flesh(Lump([(12, -22), (19, -21), (20, -13), (16, -9), (12, -12)], 1, 4, 1), shell, 0.3);
        canvas.Eye(16, -18, 2.8, RedEye);
        canvas.Limbs(shell, 0, (17, -22, 0.8), (24, -29, 0.7), (31, -28, 0.6));
        // The wheat.
        canvas.Stroke(18, -9, 28, -14, "sand3");
        // Grains go on in pairs, one on either side of the ear, and each pair moves 2.2 right and
        // 1.2 up. The first pair sits at (25, -14.6) and (26, -11.6), the last at (31.6, -18.2)
        // and (32.6, -15.2).
        for (int i = 0; i < 4; i++)
        {
            canvas.Put(Ball(25 + i * 2.2, -14.6 - i * 1.2, 2, 1.4, -50), "sand3 sand5 sand6-7", add: 0.4);
            canvas.Put(Ball(26 + i * 2.2, -11.6 - i * 1.2, 2, 1.4, 10), "sand3 sand5 sand6-7", add: 0.4);
        }
        canvas.Limbs(shell, 0, Edge.Ink, (8, -10, 1.6), (13, -6, 1.3), (11, -1, 0.9));
        // The near hind leg is split in two calls so that the thigh can be much thicker than the
        // shin. Both hold the knee at (-12, -29); move it in both or the leg comes apart.
        canvas.Limbs(shell, 0.3, Edge.Ink, (-2, -11, 3.4), (-12, -29, 1.9));
        canvas.Limbs(shell, 0.2, Edge.Ink, (-12, -29, 1.6), (-16, -1.4, 1.1), (-10, -1, 1));
    }, size) { Feet = (-3, 0) };

    /// <summary>Round and striped; what it carries makes the difference.</summary>
    public static Creature Bee(double size, double sting, Action<Canvas> gear) => new(canvas =>
    {
        Ramp body = "ink sand2 sand4 rust6 sand7";
        canvas.Put(Ball(-7, -24, 6, 15, -34), "blue3-4 stone6 stone6", add: -0.6);
        // A larger sting pushes the tip down and to the left while the root stays put: 0 ends at
        // (-20, 5), 10 ends at (-26, 15). It goes on before the body, which then covers the root.
        canvas.Put(Limb(-17, 1, 2, -20 - sting * 0.6, 5 + sting, 0.5), "steel", add: 0.4);
        foreach (int x in new[] { 2, 8 }) canvas.Limbs("ink dusk stone1", 0, (x, 6, 1.3), (x + 2, 11, 1), (x - 1, 15, 0.8));
        // Bands 5 wide that lean by 0.3 per unit of y: at (0, 0) the quotient is 20, even, so the
        // shade drops by 9; at (5, 0) it is 21 and stays. The 100 keeps the sum positive over the
        // body; below zero, odd bands would give -1, pass the test as well, and merge with their
        // neighbours.
        canvas.Flesh(Ball(-7, -3, 15, 11, -16), body, texture: (x, y) => Math.Floor((x - y * 0.3 + 100) / 5) % 2 < 1 ? -9 : 0);
        canvas.Flesh(Ball(6, -6, 8, 8), "bark1 sand1-3", 0.3, texture: Rough(3, 2, 2));
        canvas.Flesh(Ball(15, -7, 7.4, 7), "ink bark1 sand1", 0.4);
        canvas.Eye(17.6, -8, 3.4, RedEye);
        canvas.Limbs("ink dusk stone1", 0.4, (16, -13, 0.9), (21, -20, 0.8));
        canvas.Put(Ball(2, -23, 6.6, 14, 22), "blue4 stone5 stone6", add: 0.2);
        canvas.Stroke(2, -13, 5, -32, "blue3");
        // Gear goes on last and so lies over the whole bee. It is called without a null check, so
        // a caller with nothing to add must still pass an empty action.
        gear(canvas);
    }, size) { Height = 18, Feet = (0, 14) };

    /// <summary>
    /// Drawn in Bee's frame: the tubes start at x 18, just where its eye sits, and the extra leg
    /// reaches up from the body to hold them.
    /// </summary>
    public static void Binoculars(Canvas canvas)
    {
        canvas.Put(Limb(18, -10, 3, 27, -10, 3.4), "gun", add: 0.4);
        canvas.Put(Limb(18, -5, 3, 27, -4.4, 3.4), "gun", add: 0.6);
        canvas.Put(Ball(28, -10, 1.6, 3), "teal3-5", add: 0.6, edge: Edge.None);
        canvas.Put(Ball(28, -4.4, 1.6, 3), "teal3-5", add: 0.6, edge: Edge.None);
        canvas.Limbs("ink dusk stone1", 0.8, (9, 0, 1.4), (16, 1, 1.2), (22, -2, 1.1));
    }

    public static void Helmet(Canvas canvas)
    {
        // Only the part above y -9 is kept, which makes a dome of the ball. The brim below spans
        // -10.4 to -8 and hides the cut, so the two must move together.
        canvas.Put(Ball(14.6, -11, 8.6, 7.6).Where((_, y) => y < -9), "olive", add: -0.2);
        canvas.Put(Block(5, -10.4, 19, 2.4, 0.5, 1), "olive", add: -0.6);
        canvas.Type(13, -16, ".1./111/.1.", "rust5 rust6");
    }

    /// <summary>Two pairs of wings, spread for the eye.</summary>
    public static Creature Butterfly(double size, Ramp wing, Ramp marks, Ramp body, Action<Canvas> gear) => new(canvas =>
    {
        Wing(-1, -0.9);
        Wing(1, 0);
        canvas.Flesh(Limb(0, -12, 3, -2, 12, 1.6), body, texture: Ringed(2, 3));
        canvas.Flesh(Ball(1, -16, 4.4), body, 0.3);
        canvas.Limbs(body, 0.4, (1, -19, 0.9), (-3, -27, 0.8), (-7, -28, 0.7));
        canvas.Limbs(body, 0.4, (3, -19, 0.9), (8, -27, 0.8), (12, -27, 0.7));
        canvas.Eye(2.6, -16.6, 1.8, "rust4-6 stone6");
        gear(canvas);

        // Mirrors one wing through side, which must be -1 or 1 as it multiplies x and the tilt.
        // For -1 the lower wing lands at (-12, 8) turned by -42 and the upper at (-17, -13) turned
        // by 42. The lower one goes on first and 0.4 darker, so the upper overlaps it.
        void Wing(int side, double add)
        {
            canvas.Put(Ball(side * 12, 8, 13, 8.4, side * 42).AtMost(4), wing, add - 0.4);
            canvas.Put(Ball(side * 17, -13, 18, 11.6, side * -42).AtMost(4), wing, add);
            canvas.Put(Ball(side * 20, -15, 5, 4), marks, add, edge: Edge.Soft);
            canvas.Put(Ball(side * 13, 9, 3.4), marks, add, edge: Edge.Soft);
            canvas.Stroke(side * 3, -6, side * 15, -20, wing, 1);
            canvas.Stroke(side * 4, -4, side * 22, -7, wing, 1);
        }
    }, size) { Height = 16, Feet = (0, 18) };

    public static void LostMap(Canvas canvas)
    {
        canvas.Put(Plate([(-9, 8), (-2, 6), (4, 9), (11, 6), (12, 18), (4, 21), (-2, 18), (-8, 20)], 0.2, 1), "sand5-7 stone6", add: 0.2);
        // The folds join the sheet's own corners at x -2 and x 4, so they must follow if the
        // outline changes.
        canvas.Seam(-2, 7, -2, 18);
        canvas.Seam(4, 9, 4, 20);
        canvas.Type(5, 11, "1.1/.1./1.1", "rust2-3");
        canvas.Stroke(-6, 16, 3, 12, "rust3");
    }

    public static void HeadLamp(Canvas canvas)
    {
        // Cut off below y -15, the ball becomes a cap for Butterfly's head, which is centred at
        // (1, -16).
        canvas.Put(Ball(1, -17, 5.6, 5).Where((_, y) => y < -15), "rust2-6", add: 0.2);
        canvas.Lamp(5, -18.6, 3);
    }

    /// <summary>Keeps accounts of who owes what.</summary>
    public static Creature Mantis(double size) => new(canvas =>
    {
        Ramp shell = "ink olive2-5";
        canvas.Limbs(shell, -1.2, Edge.Ink, (-8, -18, 2), (0, -26, 1.6), (4, -1, 0.9));
        canvas.Limbs(shell, -1.2, Edge.Ink, (-12, -16, 2), (-20, -24, 1.6), (-22, -1, 0.9));
        canvas.Flesh(Limb(-8, -20, 6, -28, -10, 2.4), shell, texture: Ringed(5, 0.4));
        canvas.Put(Plate([(-2, -27), (-14, -27), (-34, -12), (-16, -16), (-4, -20)], 0.6, 2), "olive2-6", add: 0.4);
        canvas.Flesh(Limb(-6, -22, 4.2, 6, -46, 2.8), shell, 0.2);
        canvas.Limbs(shell, -1, Edge.Ink, (5, -42, 2.2), (16, -36, 2), (22, -48, 1.6));
        canvas.Put(Plate([(21, -49), (31, -42), (35, -30), (27, -39)], 0.4, 1.5), "steel", add: -0.2);
        canvas.Put(Plate([(0, -54), (13, -54), (9, -45), (6, -43), (3, -46)], 1.4, 3), shell, add: 0.4);
        canvas.Eye(13, -54, 3.2, "rust2-3 rust5 stone6");
        canvas.Eye(1, -55, 2.6, "rust2-3 rust5 stone6");
        canvas.Limbs(shell, 0.4, (6, -57, 0.8), (4, -66, 0.7), (-2, -70, 0.6));
        canvas.Limbs(shell, 0.4, (9, -57, 0.8), (14, -66, 0.7), (20, -67, 0.6));
        // The ledger.
        canvas.Put(Plate([(6, -30), (20, -33), (23, -20), (9, -17)], 0.4, 1.6), "rust1-4");
        canvas.Put(Plate([(9, -29.4), (19, -31.4), (21, -22), (11, -20)], 0, 1), "stone4-6", add: 0.4, edge: Edge.None);
        // The rules shift right by 0.2 per unit down to follow the leaning page: the first starts
        // at (11, -27), the last at (12.2, -21).
        foreach (int line in new[] { 0, 3, 6 }) canvas.Stroke(11 + line * 0.2, -27 + line, 18 + line * 0.2, -28.4 + line, "stone1");
        // The near arm and its blade come after the ledger so that they pass in front of it; the
        // far arm was drawn before the head.
        canvas.Limbs(shell, 0.3, Edge.Ink, (4, -38, 2.6), (13, -27, 2.4), (25, -40, 1.8));
        canvas.Put(Plate([(24, -43), (36, -35), (40, -20), (31, -31), (24, -36)], 0.4, 1.6), "steel", add: 0.5);
        canvas.Limbs(shell, 0.2, Edge.Ink, (-8, -18, 2.4), (-2, -28, 2), (-4, -1.4, 1));
        canvas.Limbs(shell, 0.2, Edge.Ink, (-14, -16, 2.4), (-24, -28, 2), (-30, -1.4, 1));
    }, size) { Feet = (-8, 0) };

    /// <summary>The tail ends in whatever its owner needs.</summary>
    public static Creature Scorpion(Ramp shell, double size, Action<Canvas> tail, Action<Canvas> load) => new(canvas =>
    {
        // These are integer divisions, exact because the legs stand 12 apart: x 58 puts the foot
        // at 71, x 94 puts it at 116, so the legs fan out. Any spacing that is not a multiple of
        // 12 would be truncated.
        foreach (int x in new[] { 58, 70, 82, 94 }) canvas.Limbs(shell, -1.6, Edge.Ink, (x, 84, 3.2), (x + (x - 58) / 6 + 6, 68, 2.6), (x + (x - 58) / 4 + 13, 94, 1.2));
        canvas.Limbs(shell, -1.2, Edge.Ink, (104, 78, 4.2), (116, 70, 3.6), (124, 62, 3.4));
        canvas.Pincer(128, 56, 0.92, -28, shell, -1.1);
        // Segments run from the root up to the tip, so each overlaps the one before. The tail
        // callback follows directly and should start near the last one, at (40, 13).
        foreach (var (x, y, radius) in new[] { (40, 74, 10.5), (27, 66, 9.6), (18, 54, 8.8), (15, 40, 8), (19, 27, 7.4), (29, 17, 6.8), (40, 13, 6.8) })
            canvas.Flesh(Ball(x, y, radius), shell, texture: Rough(x));
        tail(canvas);
        for (int ring = 0; ring < 7; ring++)
        {
            // The sine arches the back: height is about 15.3 at ring 0, 19 at ring 3 and 14.9 at
            // ring 6.
            double x = 42 + ring * 9.6, height = 14 + 5 * Angle.Sin((ring + 0.6) / 7 * Math.PI);
            // The spike goes on before its ring, which hides the base. Its tip is 10 above the top
            // of the untilted ring, since 80 - 0.28h - h is 80 - 1.28h.
            if (ring % 2 == 0) canvas.Spike(x, 80 - height * 1.1, 10, x - 6, 70 - height * 1.28);
            canvas.Flesh(Ball(x, 80 - height * 0.28, 10.5, height, 7), shell, -0.2, texture: (u, v) => (u > x + 6.5 ? -0.9 : 0) + (v < 70 - height * 0.3 ? 0.4 : 0) - (v > 86 ? 0.9 : 0));
        }
        // The load lies over the rings but under the head and near legs drawn next.
        load(canvas);
        canvas.Flesh(Ball(112, 76, 14, 13), shell, texture: Rough(31));
        foreach (var (x, y, radius) in new[] { (108.5, 66.5, 2.8), (116.5, 69.5, 4), (123.5, 75.5, 2.8) }) canvas.Eye(x, y, radius, "olive3 acid2-3 stone6");
        canvas.Spike(122, 82, 9, 124, 92);
        canvas.Spike(114, 85, 8, 115, 95);
        // Real division this time, so the feet spread smoothly from x 33 to 101.25 while the hips
        // span 50 to 92.
        foreach (int x in new[] { 50, 64, 78, 92 }) canvas.Limbs(shell, 0, Edge.Ink, (x, 88, 4.2), (x - 8 + (x - 50) / 3.5, 74, 3.7), (x - 15 + (x - 50) / 1.75, 92, 3), (x - 17 + (x - 50) / 1.6, 111, 1));
        canvas.Limbs(shell, 0, Edge.Ink, (102, 86, 5.4), (112, 98, 5), (124, 96, 4.6));
        canvas.Pincer(130, 92, 1.06, -6, shell, 0.1);
    }, size) { Feet = (74, 112) };

    /// <summary>It delivers, with a stamp for a sting.</summary>
    public static Creature Courier(double size) => Scorpion("ink dusk stone1-3", size,
        canvas => canvas.Spike(47, 14, 9, 62, 24, "rust2-5", 0.2),
        canvas =>
        {
            canvas.Put(Plate([(48, 34), (84, 30), (88, 58), (52, 62)], 1, 4), "sand2-6", add: 0.2);
            // The band's corners lie on the slanting top and bottom edges of the parcel, so
            // reshaping the parcel means moving them too.
            canvas.Put(Plate([(64, 32), (70, 31.4), (74, 59.6), (68, 60)], 0, 1), "rust2-4", add: 0.4, edge: Edge.None);
            canvas.Type(54, 48, "111/1.1/111", "stone1");
            canvas.Limbs("bark1 sand1-2", 0.4, (50, 58, 2), (54, 78, 2));
            canvas.Limbs("bark1 sand1-2", 0.4, (86, 54, 2), (90, 76, 2));
        });

    /// <summary>It came up the lift shaft: cables for feelers, a button for every floor.</summary>
    public static Creature Centipede(double size) => new(canvas =>
    {
        (double X, double Y, double Radius)[] rings =
            [(-52, -12, 8), (-41, -14, 9), (-29, -13, 9.6), (-17, -15, 10), (-5, -20, 10.4), (5, -30, 10.6), (10, -42, 10.6), (13, -54, 10.6), (20, -65, 11)];
        // The last ring, next to the head, gets no legs. Rings above y -18 hold theirs out in the
        // air, the others stand on y -1: (-52, -12) steps to (-42, -1), while (5, -30) reaches
        // (23, -32).
        foreach (var (x, y, _) in rings[..8]) canvas.Limbs("rust1-5", -1, Edge.Ink, (x, y, 1.8), (x + 8, y - 8 - (y < -18 ? 0 : 4), 1.5), (x + (y < -18 ? 18 : 10), y < -18 ? y - 2 : -1, 0.8));
        for (int i = 0; i < rings.Length; i++)
        {
            var (x, y, radius) = rings[i];
            canvas.Flesh(Ball(x, y, radius, radius * 0.9), "dusk stone1-4", texture: Rough(i, 0.8));
            // Rings 1, 4 and 7 get a lit button, the rest brass. From ring 5 on the body stands
            // upright, so the button moves from the top to the front. Ring 4 is the turning point:
            // its far leg is raised, but its near leg still stands on the ground.
            canvas.Put(Ball(x + (i > 4 ? 4 : 0), y + (i > 4 ? 0 : -3), 3), i % 3 == 1 ? "rust4-6 stone6" : "brass", add: 0.5);
            if (i < 8) canvas.Limbs("rust1-5", 0.2, Edge.Ink, (x + (i > 4 ? 6 : 0), y + 5, 2), (x + (i > 4 ? 18 : -6), y + (i > 4 ? 1 : -2), 1.7), (x + (i > 4 ? 22 : -8), i > 4 ? y + 10 : -1, 0.8));
        }
        canvas.Flesh(Ball(26, -68, 11, 9.6, 12), "dusk stone1-4", 0.3);
        canvas.Eye(30, -71, 3.4, RedEye);
        foreach (var (x, y) in new[] { (33, -60), (27, -58) }) canvas.Spike(x, y, 6, x + 5, y + 11, "bone", 0.4);
        canvas.Limbs("gun", 0.6, (24, -77, 1.4), (30, -90, 1.2), (44, -92, 1));
        canvas.Limbs("gun", 0.6, (20, -76, 1.4), (16, -92, 1.2), (26, -100, 1));
    }, size) { Feet = (-18, 0) };
}
