/*
 * Draws the machine monsters in the same way throughout: a factory gives Creature a drawing
 * routine and a size, and most add Feet or Muzzles in the same coordinates, so moving a gun or leg
 * means moving its anchor. The ground lies near y 0 with negative y upward, except in Robot, whose
 * feet are at y 96. Parts are laid from back to front, and Rust comes in mid-sequence, before the
 * parts that follow it exist. Arm, Press, SurgeryLamp and Sentry end with an optional callback
 * that is skipped when null, while Robot requires one, and Guard has the shape and coordinates for
 * it.
 */
using static Vantor.ContentTool.Anatomy;
using static Vantor.ContentTool.Shape;

namespace Vantor.ContentTool;

/// <summary>Small machines that go on working, with nobody to work for.</summary>
public static class Machines
{
    /// <summary>
    /// Sentry writes the same colours out itself, so a change here leaves its eye as it is.
    /// </summary>
    const string Glow = "rust2-4 rust6 stone6";

    /// <summary>
    /// A readonly field rather than a const, because a Ramp is built from its string at run time.
    /// </summary>
    static readonly Ramp Dark = "ink dusk";

    /// <summary>A barrel of oil on one wheel, with a gun: it guards a gate.</summary>
    public static Creature Barrel(double size) => new(canvas =>
    {
        canvas.Put(Limb(-9, -17, 1.6, -1, -6, 1.6), "steel");
        canvas.Wheel(0, -7, 7.6, "steel", 0, 3);
        // The second strut follows the wheel, while the first went on before it, so the wheel
        // hangs between the two.
        canvas.Put(Limb(7, -17, 1.6, 1, -6, 1.6), "steel", add: 0.4);
        canvas.Put(Limb(8, -30, 3.2, 27, -32, 2.8), "gun", add: 0.4);
        // The block ends at x 29 and is centred on y -32, which is the muzzle point set below.
        canvas.Put(Block(23, -36, 6, 8, 0.5, 2), "gun", add: 0.5);
        Drum(canvas, -13, -48, 26, 32, "teal2-5");
        // LastPart is read directly after Drum, so it stands for the drum. A part added between
        // the two calls would take its place.
        canvas.Rust(4, 0.55, canvas.LastPart);
        canvas.Put(Ball(0, -48, 13, 4), "teal2-5", add: 0.4);
        canvas.Put(Ball(5, -49, 3, 1.4), "gun");
        canvas.Put(Ball(7, -33, 6, 6.4).AtMost(3), "gun", add: 0.3);
        canvas.Eye(1, -40, 4, Glow);
        canvas.Type(-9, -30, "1.1/.1./1.1", "rust5");
    }, size) { Muzzles = [(29, -32)] };

    /// <summary>Round, with two hoops.</summary>
    static void Drum(Canvas canvas, double x, double y, double width, double height, Ramp ramp)
    {
        // Shades a cylinder lit from the left: the value peaks at 0.86 of the ramp's count 0.32 of
        // the way across and falls off to both sides. With four colours that is 3.44 at the peak,
        // 2.16 at the left edge and 0.72 at the right. Rows 9, 20, 31 and so on below the top lose
        // 1.4, which draws the dark hoops; rows above y give a negative remainder and match
        // nothing.
        canvas.Fill(Block(x, y, width, height, 1.4), ramp, (at, row) =>
            ramp.Count * (0.86 - Math.Abs(at - x - width * 0.32) / width) - (Math.Floor(row - y) % 11 is >= 9 and < 10 ? 1.4 : 0), Edge.Ink);
    }

    /// <summary>It leaks, hums, and bites with both poles.</summary>
    public static Creature Battery(double size) => new(canvas =>
    {
        foreach (int x in new[] { -11, 2 }) canvas.Limbs("steel", -0.6, Edge.Ink, (x + 4, -12, 2.6), (x + 8, -7, 2.4), (x + 8, -1.6, 2.2));
        canvas.Put(Block(-17, -35, 34, 25, 1, 3), "ink dusk stone1-3", add: 0.2);
        canvas.Put(Block(-17, -35, 34, 7, 0.8, 2), "rust1-4", add: 0.2);
        canvas.Put(Block(-12, -41, 7, 6, 0.6, 1.6), "steel", add: 0.4);
        canvas.Put(Block(5, -41, 7, 6, 0.6, 1.6), "brass", add: 0.2);
        canvas.Type(-13, -32, "1.1/.../111", "ink stone6");
        canvas.Type(8, -32, ".1./111/.1.", "ink stone6");
        canvas.Eye(-1, -21, 3.6, "olive3 acid2-3 stone6");
        canvas.Eye(9, -21, 3.6, "olive3 acid2-3 stone6");
        canvas.Fill(Block(-3, -14, 16, 3, 0.4), Dark, 0, Edge.Soft);
        // The teeth hang from the mouth's upper edge, so they share its start at (-3, -14) and its
        // width of 16.
        canvas.Teeth(-3, -14, 13, -14, 4, 3);
        // Each drip starts 1 below the lid and runs down by its own length: the first goes from y
        // -27 to -15.
        foreach (var (x, length) in new[] { (-14, 12), (-9, 6), (14, 9) }) canvas.Put(Limb(x, -27, 1.8, x, -27 + length, 2.2), "acid1-3", add: 0.3, edge: Edge.Soft);
        foreach (int x in new[] { -13, 8 }) canvas.Limbs("steel", 0.2, Edge.Ink, (x, -10, 3), (x - 4, -6, 2.6), (x - 2, -1.6, 2.4));
        canvas.Put(Ball(-18, -1, 7, 1.8), "acid1-3", edge: Edge.Soft);
        // Each stroke begins where the one before it ended, so the spark stays unbroken from (-8,
        // -42) to (8, -42), just above the two poles.
        foreach (var (x1, y1, x2, y2) in new[] { (-8, -42, -4, -48), (-4, -48, 0, -43), (0, -43, 4, -49), (4, -49, 8, -42) }) canvas.Stroke(x1, y1, x2, y2, "blue4 stone6", 1);
    }, size) { Feet = (-2, 0) };

    /// <summary>A shopping trolley that shops by itself.</summary>
    public static Creature Trolley(double size) => new(canvas =>
    {
        canvas.Limbs("steel", 0, Edge.Ink, (-6, -30, 2.6), (-16, -50, 2.4), (4, -60, 2.2), (20, -50, 2));
        canvas.Spike(20, -50, 5, 31, -48, "steel", 0.6);
        canvas.Spike(19, -48, 5, 25, -37, "steel", 0.4);
        canvas.Put(Ball(-16, -50, 3.6), "brass");
        canvas.Put(Ball(4, -60, 3.4), "brass");
        // The goods must come before the basket, which covers their lower parts; they show from 4
        // to 7 units above its top edge.
        foreach (var (x, y, ramp) in new[] { (-12, -32, "sand2-6"), (2, -34, "teal1-5"), (10, -31, "rust1-4") }) canvas.Put(Block(x - 6, y, 13, 12, 0.6, 2), ramp);
        // The remainder is a whole number, so 0 and 1 count as wire and 2 to 4 as gap: two units
        // of wire in every five, both ways. At x -24 it is 76 % 5 = 1, wire; at x -23 it is 2.
        // Adding 100 keeps it positive, since a negative remainder would pass as wire everywhere.
        // Gaps are painted dark, not left open.
        canvas.Fill(Plate([(-24, -27), (22, -27), (16, -9), (-18, -9)], 0.6), "ink dusk stone2 stone4", (x, y) => Math.Floor(x + 100) % 5 < 1.4 || Math.Floor(y + 100) % 5 < 1.4 ? 3 : 0.6, Edge.Ink);
        canvas.Put(Limb(-27, -29, 1.8, 24, -29, 1.8), "rust2-4", add: 0.5);
        canvas.Eye(14, -19, 5, Glow);
        canvas.Put(Limb(-18, -7, 1.4, 18, -7, 1.4), "steel");
        foreach (int x in new[] { -15, 14 }) canvas.Wheel(x, -3.4, 3.8, "steel", 0, 1.2);
    }, size);

    /// <summary>It hangs from its rail and sorts whoever passes.</summary>
    public static Creature Arm(double size, Action<Canvas>? hand = null) => new(canvas =>
    {
        Ramp paint = "sand2-4 rust6 sand7";
        canvas.Put(Plate([(-24, -8), (8, -8), (13, 0), (-29, 0)], 0.8, 2.4), "gun", add: 0.2);
        canvas.Put(Block(-20, -17, 24, 10, 1, 2.6), paint, add: -0.3);
        // Diagonal stripes 3 wide that pick colour 0 or 1 of the ramp: at (-20, -10) the quotient
        // is 10, giving 0, and at (-17, -10) it is 11, giving 1. The 60 keeps the sum positive
        // over the block; otherwise odd stripes would give -1.
        canvas.Fill(Block(-20, -10, 24, 3, 0), "ink rust6", (x, y) => Math.Floor((x + y + 60) / 3) % 2);
        canvas.Put(Limb(-8, -20, 7, -18, -50, 5.6), paint, shadow: 1);
        canvas.Put(Limb(-15, -26, 1.8, -23, -46, 1.8), "steel", add: 0.6);
        canvas.Put(Limb(-18, -52, 5.4, 16, -62, 4.2), paint, add: 0.2);
        canvas.Put(Limb(-12, -60, 1.6, 8, -66, 1.6), "steel", add: 0.6);
        // The joints sit on the ends of the beams and hide the seams, so moving a beam means
        // moving its joint. The brass cap is 0.4 of the radius: 2.8 on a 7.
        foreach (var (x, y, radius) in new[] { (-8, -20, 7), (-18, -52, 7), (17, -62, 5.4) })
        {
            canvas.Put(Ball(x, y, radius).AtMost(3), "gun", add: 0.2);
            canvas.Put(Ball(x, y, radius * 0.4), "brass", add: 0.4, edge: Edge.Soft);
        }
        // Called before the rod, eye and gripper are drawn, so it can only work on the base, beams
        // and joints.
        canvas.Rust(9, 0.68);
        canvas.Put(Limb(18, -60, 3, 20, -46, 3), "steel");
        canvas.Eye(25, -61, 3, Glow);
        // Mirrored by side, the fingers spread to x 11 and 29, then bend inward to end at 15 and
        // 25.
        foreach (int side in new[] { -1, 1 })
        {
            canvas.Put(Limb(20, -46, 2.2, 20 + side * 9, -40, 2.2), "steel", add: 0.3);
            canvas.Spike(20 + side * 9, -40, 5, 20 + side * 5, -27, "steel", 0.4);
        }
        hand?.Invoke(canvas);
    }, size) { Feet = (-8, 0) };

    /// <summary>Snow on all channels, and still it talks.</summary>
    public static Creature Television(double size) => new(canvas =>
    {
        foreach (var (x, add) in new[] { (-7, -0.6), (8, 0.4) })
        {
            canvas.Limbs("wood", add, Edge.Ink, (x, -14, 2.8), (x + 4, -8, 2.4), (x + 1, -2.4, 2.2));
            canvas.Put(Plate([(x - 2, -3), (x + 5, -3), (x + 8, 0), (x - 2, 0)], 0.4, 1.4), "gun", add: add + 0.4);
        }
        canvas.Stroke(-4, -48, -14, -66, "steel", 4);
        canvas.Stroke(2, -48, 12, -64, "steel", 4);
        canvas.Put(Ball(-14, -66, 2), "rust2-5");
        canvas.Put(Ball(12, -64, 2), "rust2-5");
        canvas.Put(Block(-23, -48, 46, 35, 2, 4), "wood", add: 0.5);
        canvas.Put(Block(-18, -44, 28, 26, 2.4, 1.6), "gun", add: 0.2);
        // Scaling by size before flooring makes a grain 1/size units wide, so a larger size gives
        // more grains, not bigger ones: at size 2 the 24 units hold 48 across. The factor 3.9
        // stays just under the ramp's four colours for a hash up to 1.
        canvas.Fill(Block(-16, -42, 24, 22, 3), "dusk stone2 stone4 stone6", (x, y) => Noise.Hash((int)Math.Floor(x * size), (int)Math.Floor(y * size), 5) * 3.9);
        // The face goes on after the snow, which would otherwise cover it.
        foreach (int x in new[] { -9, 1 }) canvas.Fill(Ball(x, -33, 2.6, 3.4), "ink");
        canvas.Fill(Plate([(-11, -26), (-6, -28), (-2, -25), (4, -28), (4, -25), (-2, -22.6), (-7, -24.6), (-11, -23)], 0), "ink");
        canvas.Put(Ball(16, -39, 3), "brass", add: 0.4);
        canvas.Put(Ball(16, -31, 3), "brass", add: 0.4);
        foreach (int y in new[] { -24, -21, -18 }) canvas.Stroke(14, y, 18, y, "ink");
    }, size) { Muzzles = [(8, -30)] };

    /// <summary>It does nothing but look, and tell.</summary>
    public static Creature Camera(double size) => new(canvas =>
    {
        // The knee is half the foot's x in integer arithmetic: -14 gives -7, but 15 gives 7, not
        // 7.5. The centre leg comes first and darkest, as the one furthest back.
        foreach (var (x, add) in new[] { (0, -1.0), (-14, 0.0), (15, 0.4) }) canvas.Limbs("gun", add + 0.4, Edge.Ink, (0, -30, 2), (x / 2, -16, 1.8), (x, -1, 1.5));
        canvas.Put(Limb(0, -30, 2.6, 0, -40, 2.6), "steel");
        canvas.Put(Ball(0, -31, 4), "brass");
        canvas.Put(Plate([(-20, -55), (10, -58), (12, -42), (-18, -40)], 1, 3), "steel", add: 0.2);
        // Placed between the case and its hood so that LastPart still means the case.
        canvas.Rust(12, 0.72, canvas.LastPart);
        canvas.Put(Plate([(-23, -59), (15, -62), (16, -57), (-22, -54)], 0.6, 1.6), "steel", add: 0.6);
        canvas.Put(Ball(13, -50, 7.6, 8.4).AtMost(3), "gun", add: 0.2);
        canvas.Eye(14.6, -50, 5.4, "rust1-4 rust6 stone6", 1.6);
        canvas.Put(Ball(-13, -47, 1.8), "rust3-5 stone6", add: 0.6);
    }, size) { Muzzles = [(20, -50)] };

    /// <summary>A boiler that spits what it cooks.</summary>
    public static Creature FlameGun(double size) => new(canvas =>
    {
        canvas.Put(Plate([(-26, -14), (18, -14), (14, -6), (-22, -6)], 0.8, 2), "gun");
        canvas.Limbs("brass", 0, (-24, -32, 2), (-34, -26, 1.8), (-26, -14, 1.8));
        canvas.Put(Limb(-16, -26, 12.6, 14, -30, 10.6), "rust1-5", add: -0.1);
        // The front band, at x 2, starts at y -39, one lower than the rear one at -40.
        foreach (int x in new[] { -14, 2 }) canvas.Put(Block(x, -40 - (x > 0 ? -1 : 0), 4, 27, 0.6, 1.4), "brass", add: -0.2);
        canvas.Rust(21, 0.74);
        canvas.Put(Limb(16, -31, 5, 30, -33, 4), "gun", add: 0.3);
        canvas.Put(Plate([(29, -39), (37, -43), (37, -24), (29, -28)], 0.6, 2), "gun", add: 0.4);
        canvas.Fill(Ball(37.4, -33.4, 2.2, 7), "rust2-4", 1);
        // The flame springs from (40, -33), the same point as the muzzle, so shots and flame line
        // up; move both together.
        canvas.Put(Lump([(40, -33), (47, -39), (60, -36), (52, -33), (58, -28), (46, -28)], 0.6, 3, 1), "rust3-6", add: 0.6);
        canvas.Eye(6, -35, 4, "rust3 rust5-6 stone6", 1.5);
        canvas.Put(Limb(-20, -37, 2.4, -22, -50, 2), "gun");
        canvas.Put(Ball(-25, -55, 4.4, 3.4), "stone2-4", edge: Edge.Soft);
        foreach (int x in new[] { -16, 8 }) canvas.Wheel(x, -7, 7.4, "brass", 0, 2.2);
    }, size) { Feet = (-4, 0), Muzzles = [(40, -33)] };

    /// <summary>Everything becomes a cube, it says.</summary>
    public static Creature Press(double size, Action<Canvas>? more = null) => new(canvas =>
    {
        Ramp paint = "ink olive1-4";
        foreach (int x in new[] { -20, 15 }) canvas.Put(Block(x, -10, 18, 10, 1, 2), "gun", add: 0.1);
        foreach (int x in new[] { -32, 25 }) canvas.Put(Block(x, -66, 11, 60, 1, 3), paint, add: -0.2);
        // The chamber spans x -21 to 25, exactly the space between the two columns, so it depends
        // on their positions and width.
        canvas.Fill(Block(-21, -50, 46, 38, 0), Dark, 0.6, Edge.Soft);
        canvas.Put(Block(-21, -27, 46, 16, 0.6, 2), "rusty", add: 0.4, texture: Rough(5, 2.4, 3));
        foreach (var (x, y, ramp) in new[] { (-14, -23, "teal2-4"), (0, -20, "rust2-4"), (12, -24, "stone2-4") }) canvas.Put(Block(x, y, 9, 6, 0.2, 1), ramp, edge: Edge.Soft);
        foreach (int x in new[] { -10, 10 }) canvas.Put(Limb(x + 2, -64, 3, x + 2, -46, 3), "steel", add: 0.6);
        canvas.Put(Block(-22, -48, 48, 10, 0.8, 2.6), "steel", add: 0.1);
        // The teeth run along the lower edge of the ram above, at y -38; if the ram moves down,
        // they must follow.
        canvas.Teeth(-21, -38, 25, -38, 7, 6);
        // The head block reaches down to y -63 and so covers the upper ends of the columns and
        // pistons, which must come first.
        canvas.Put(Block(-36, -79, 76, 16, 1.4, 4), paint);
        canvas.Put(Block(-38, -12, 80, 7, 0.8, 2), paint, add: -0.4);
        canvas.Rust(17, 0.62);
        canvas.Rivets(-33, -66, 36, -66, 8);
        canvas.Eye(-8, -71, 5, Glow);
        canvas.Eye(14, -71, 5, Glow);
        // Stripes as on Arm, but 4 wide: at (-36, -10) the quotient is 11, colour 1, and at (-32,
        // -10) it is 12, colour 0.
        canvas.Fill(Block(-36, -10, 76, 3, 0), "ink rust6", (x, y) => Math.Floor((x + y + 90) / 4) % 2);
        more?.Invoke(canvas);
    }, size) { Feet = (2, 0) };

    /// <summary>Half in the ground, and it feels every step.</summary>
    public static Creature Mine(double size) => new(canvas =>
    {
        // Angles in degrees; with y growing downward, 180 to 360 points up. They mirror around
        // 270, so 190 pairs with 350. The horn at 190 ends near (-25.6, -17.5).
        foreach (double turn in new[] { 190.0, 218, 248, 292, 322, 350 })
        {
            double cos = Angle.Cos(turn * Math.PI / 180), sin = Angle.Sin(turn * Math.PI / 180);
            // Horns start at 18 from the centre, inside the shell's radius of 21, and the shell
            // drawn afterwards hides their roots.
            canvas.Put(Limb(cos * 18, -13 + sin * 18, 2.6, cos * 25, -13 + sin * 25, 2.2), "steel", add: 0.2);
            canvas.Put(Ball(cos * 26, -13 + sin * 26, 2.8), "rust2-5", add: 0.3);
        }
        // The sphere would reach down to y 8; cutting it at 0 makes it look buried.
        canvas.Put(Ball(0, -13, 21).Where((_, y) => y < 0), "ink ink dusk stone1-3", gain: 0.9);
        canvas.Rust(3, 0.68);
        canvas.Rivets(-17, -13, 17, -13, 7);
        canvas.Put(Ball(3, -16, 8).AtMost(3), "gun", add: 0.4);
        canvas.Eye(4, -16, 5, Glow, 1.6);
        // The links alternate in height and brightness to read as a chain: (20, -3), then (25, -2)
        // lighter by 0.6, up to (45, -2).
        for (int i = 0; i < 6; i++) canvas.Put(Ball(20 + i * 5, -3 + i % 2, 3, 2), "steel", add: i % 2 * 0.6);
        canvas.Sand(-26, 24, 1, 5);
    }, size) { Feet = (0, 1) };

    /// <summary>It looks for somebody to lie on it.</summary>
    public static Creature Stretcher(double size) => new(canvas =>
    {
        // The same pair of x values, swapped, makes the crossed legs. The sign of x1 picks the
        // shade, so the second leg comes out darker.
        foreach (var (x1, x2) in new[] { (-24, 22), (22, -24) }) canvas.Put(Limb(x1, -24, 1.5, x2, -7, 1.5), "steel", add: x1 < 0 ? 0.2 : -0.6);
        canvas.Put(Limb(-34, -26, 2, 32, -26, 2), "steel");
        canvas.Limbs("steel", 0.3, (-34, -26, 1.8), (-38, -38, 1.6));
        canvas.Put(Lump([(-32, -34), (-10, -36), (14, -34), (30, -33), (34, -28), (-32, -27)], 1.4, 4, 1), "stone2-6", add: 0.1);
        canvas.Put(Ball(-26, -36, 8, 4.6), "stone3-6", add: 0.2);
        canvas.Put(Plate([(-14, -30), (30, -30), (27, -13), (20, -17), (12, -12), (4, -17), (-4, -13), (-12, -18)], 0.6, 2), "stone2-6", add: -0.2);
        canvas.Type(4, -28, ".1./111/.1.", "rust3 rust4");
        canvas.Put(Block(30, -33, 7, 9, 0.6, 1.6), "rust1-4", add: 0.4);
        canvas.Eye(35, -28.6, 2.6, "rust4-6 stone6");
        canvas.Limbs("steel", 0.6, (-20, -34, 1.1), (-18, -58, 1), (-8, -58, 1));
        // The bag is centred on x -8 and starts 1 below the end of the pole, so it seems to hang
        // from it.
        canvas.Put(Block(-12, -57, 8, 12, 1.4, 2), "rust2-4 violet4", add: 0.2);
        foreach (int x in new[] { -24, 22 }) canvas.Wheel(x, -4.4, 4.8, "steel", 0, 1.4);
    }, size);

    /// <summary>No shadow is allowed under it.</summary>
    public static Creature SurgeryLamp(double size, Action<Canvas>? more = null) => new(canvas =>
    {
        canvas.Put(Plate([(-22, -6), (2, -6), (8, 0), (-28, 0)], 0.8, 2), "stone1-5");
        canvas.Limbs("stone1-5", 0, Edge.Ink, (-10, -6, 3.4), (-18, -38, 3), (-6, -66, 2.8), (12, -58, 2.6));
        // These joints repeat the middle two points of the stand above; keep the numbers the same.
        foreach (var (x, y) in new[] { (-18, -38), (-6, -66) }) canvas.Put(Ball(x, y, 4.4), "teal1-5");
        canvas.Put(Ball(22, -54, 24, 11, 8), "stone1-6", add: -0.3);
        canvas.Put(Ball(23, -50, 21, 7.4, 8), "gun", add: 0.2);
        foreach (var (x, y) in new[] { (8, -52), (18, -48.6), (30, -47), (39, -47.6), (22, -53) }) canvas.Put(Ball(x, y, 4.2, 2.8, 8), "sand5 rust6 sand7 stone6 stone6", add: 0.4);
        canvas.Eye(15, -61, 3, Glow);
        more?.Invoke(canvas);
    }, size) { Feet = (-6, 0), Muzzles = [(24, -44)] };

    /// <summary>Three legs, two barrels, no holidays.</summary>
    public static Creature Sentry(Ramp paint, double size, Action<Canvas>? more = null) => new(canvas =>
    {
        foreach (var (x, add) in new[] { (4, -1.2), (-26, 0.0), (28, 0.3) })
        {
            // The knee lies at 0.7 of the way out: the foot at -26 has its knee at -18.2. The leg
            // at x 4 is the far one, so it goes on first and darkest.
            canvas.Limbs("gun", add + 0.2, Edge.Ink, (0, -26, 4), (x * 0.7, -18, 3.4), (x, -3, 2.8));
            canvas.Put(Plate([(x - 5, -4), (x + 5, -4), (x + 8, 0), (x - 8, 0)], 0.4, 1.4), "steel", add: add);
        }
        canvas.Put(Limb(0, -24, 6, 0, -34, 6), "steel");
        canvas.Can(-27, -47, "olive");
        // Each barrel ends in a block reaching x 49 and centred on its y, which gives the two
        // muzzle points. The body plate comes later and covers the roots.
        foreach (int y in new[] { -50, -42 })
        {
            canvas.Put(Limb(14, y, 3, 46, y, 2.6), "gun", add: 0.5);
            canvas.Put(Block(42, y - 3.6, 7, 7.2, 0.4, 2), "gun", add: 0.3);
        }
        canvas.Put(Plate([(-22, -58), (12, -62), (20, -52), (20, -38), (10, -32), (-20, -34)], 1.4, 4), paint);
        canvas.Put(Plate([(14, -58), (22, -56), (22, -36), (14, -34)], 0.8, 2), paint, add: 0.4);
        // Two plates were just added, so LastPart - 1 means the large body plate and not the
        // narrow front one. Another part in between would shift this.
        canvas.Rust(14, 0.66, canvas.LastPart - 1);
        canvas.Rivets(-18, -37, 6, -35, 7);
        canvas.Put(Ball(2, -49, 7).AtMost(2.4), "gun");
        canvas.Eye(3, -49, 4.8, "rust2-4 rust6 stone6");
        canvas.Stroke(-14, -58, -18, -76, "gun", 3);
        more?.Invoke(canvas);
    }, size) { Muzzles = [(49, -50), (49, -42)] };

    /// <summary>It keeps everybody cool.</summary>
    public static Creature Fridge(double size) => new(canvas =>
    {
        canvas.Put(Block(-24, -78, 46, 70, 2, 4), "stone2-6");
        canvas.Put(Block(-18, -62, 30, 46, 1, 2), "gun");
        canvas.Put(Block(-16, -60, 26, 42, 0.8, 1), "blue1-4 stone6", add: -0.8);
        foreach (int y in new[] { -48, -34 }) canvas.Stroke(-16, y, 9, y, "stone5");
        foreach (var (x, y, ramp) in new[] { (-12, -55, "rust2-4"), (-4, -56, "teal2-5"), (4, -55, "rust4-6"), (-9, -41, "acid1-3"), (1, -42, "violet2-4"), (-10, -27, "rust4-6"), (-1, -27, "blue2-4") }) canvas.Put(Block(x, y, 5, 7, 0.8, 1.4), ramp, edge: Edge.Soft);
        // The glint comes after the shelves and goods so that it lies across them like a
        // reflection on glass.
        canvas.Stroke(-13, -24, -4, -56, "stone6");
        canvas.Put(Limb(15.6, -54, 1.6, 15.6, -30, 1.6), "steel", add: 0.8);
        canvas.Put(Block(-22, -76, 42, 10, 1, 1.6), "blue2-4", add: 0.2);
        canvas.Eye(-6, -71, 3.6, "rust3-4 rust6 stone6");
        canvas.Eye(8, -71, 3.6, "rust3-4 rust6 stone6");
        canvas.Rust(23, 0.76);
        foreach (int x in new[] { -15, 12 }) canvas.Wheel(x, -5, 5.4, "steel", 0, 1.6);
        foreach (var (x, y, radius) in new[] { (20, -14, 7), (29, -9, 5.6), (24, -4, 6), (36, -4, 4), (-26, -5, 5) }) canvas.Put(Ball(x, y, radius * 1.2, radius * 0.7), "blue3-4 stone5-6", add: 0.2, edge: Edge.Soft);
        // Six icicles, from x -22 to 18. The hash takes x, so lengths differ along the row; for a
        // hash from 0 to 1 the tips lie between y -2 and -5.
        for (int x = -22; x < 20; x += 8) canvas.Spike(x, -8, 4, x, -2 - Noise.Hash(x, 2, 2) * 3, "blue4 stone6", 0.4);
    }, size) { Muzzles = [(22, -30)] };

    /// <summary>Both lamps look for the way out.</summary>
    public static Creature ExitLamp(double size) => new(canvas =>
    {
        foreach (int x in new[] { -9, 7 }) canvas.Limbs("gun", 0.4, Edge.Ink, (x, -12, 2.2), (x + 3, -6, 2), (x, -1.4, 1.8));
        canvas.Put(Block(-19, -32, 38, 22, 1.4, 3), "olive1 olive3 acid1-2", add: 0.1);
        // Five rows of ten cells, split by slashes; keep the rows equally long so that the columns
        // stay in line.
        canvas.Type(-12, -26, "..1.....1./.111....11/1.1.111111/..1.....11/.1.1....1.", "stone5 stone6");
        foreach (int side in new[] { -1, 1 })
        {
            canvas.Put(Limb(side * 12, -33, 1.8, side * 13, -38, 1.8), "steel");
            canvas.Put(Ball(side * 13, -43, 8, 7.4), "stone1-5", add: -0.2);
            // Only the lamp's centre is mirrored. The glass and pupil offsets, 2.4 and 4, ignore
            // side, so both lamps look right: the pupils are at x -9 and 17.
            canvas.Put(Ball(side * 13 + 2.4, -43, 5.6, 5.8), "rust5-6 sand7 stone6 stone6", add: 0.4);
            canvas.Fill(Ball(side * 13 + 4, -42.6, 1.5), "ink");
        }
    }, size) { Feet = (-1, 0), Muzzles = [(18, -43)] };

    /// <summary>Two legs, one gun arm, and orders from long ago.</summary>
    public static Creature Robot(Ramp paint, double size, Action<Canvas> arm) => new(canvas =>
    {
        foreach (var (x, add) in new[] { (32, -1.0), (54, 0.0) })
        {
            canvas.Limbs("steel", add, Edge.Ink, (x, 64, 5), (x - 5, 76, 4.4), (x + 1, 88, 3.8));
            // The foot takes 0.8 of the leg's shade, so the far one is darkened by 0.8 against 1
            // for its leg.
            canvas.Put(Plate([(x - 6, 88), (x + 6, 88), (x + 12, 95), (x - 8, 95)], 0.5, 2.5), paint, add: add * 0.8);
        }
        canvas.Limbs("steel", -1, Edge.Ink, (63, 38, 4), (73, 48, 3.5), (78, 58, 3));
        canvas.Put(Plate([(73, 56), (83, 56), (81, 66), (75, 66)], 0.5), paint, add: -1);
        canvas.Put(Plate([(22, 34), (30, 24), (60, 24), (68, 34), (62, 58), (50, 66), (36, 66), (26, 56)], 1, 5), paint, add: -0.3);
        canvas.Seam(28, 56, 62, 56);
        canvas.Put(Block(36, 50, 18, 10, 1), "steel", add: -0.5);
        foreach (int y in new[] { 52, 55, 58 }) canvas.Stroke(38, y, 52, y, "ink");
        canvas.Put(Ball(46, 38, 8).AtMost(4), "steel");
        canvas.Put(Ball(46, 38, 5.4), "rust2-6 stone6", add: 0.3);
        canvas.Put(Plate([(36, 10), (56, 10), (60, 17), (58, 24), (36, 24)], 1.5, 3), paint);
        canvas.Fill(Block(43, 14, 17, 6, 0.5), Dark, 0, Edge.Soft);
        canvas.Put(Ball(54, 17, 2.8, 2.4), "rust3-4 rust6 stone6", add: 0.4, edge: Edge.None);
        canvas.Put(Ball(24, 36, 10, 9), paint, add: -0.2);
        canvas.Rust(4, 0.78);
        // The near arm is left to the caller, and goes on last, over the body and after Rust.
        // There is no null check. The muzzle stays at (64, 34) whatever the arm, so a gun should
        // end there.
        arm(canvas);
    }, size) { Feet = (44, 96), Muzzles = [(64, 34)] };

    /// <summary>Cap, badge, truncheon. The building is gone, the shift is not.</summary>
    public static void Guard(Canvas canvas)
    {
        canvas.Put(Plate([(32, 11), (34, 3), (58, 2), (61, 10)], 1, 2.4), "ink blue1-3", add: 0.2);
        canvas.Put(Plate([(50, 10), (68, 10), (66, 13), (50, 13)], 0.4, 1.2), "ink dusk stone1", add: 0.8);
        canvas.Put(Ball(48, 6, 3), "brass", add: 0.6);
        canvas.Put(Plate([(54, 30), (61, 30), (60, 36), (57.5, 39), (55, 36)], 0.4, 1.4), "brass", add: 0.4);
        canvas.Limbs("steel", 0.2, Edge.Ink, (24, 40, 4.5), (30, 54, 4), (44, 54, 3.6));
        // The truncheon's tip is at (64, 34), which is also the point Robot sets as its muzzle.
        canvas.Put(Limb(42, 56, 2.8, 64, 34, 3), "gun", add: 0.8);
        canvas.Stroke(57, 42, 62, 36, "blue4 stone6", 1);
        // The fist comes last, on the end of the arm at (44, 54), so that it closes over the
        // truncheon's grip.
        canvas.Put(Ball(44, 54, 5), "ink blue1-3", add: 0.4);
    }
}
