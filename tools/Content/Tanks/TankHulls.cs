/*
 * Holds the side views of the tank hulls, each a drawing function together with the points where a
 * turret and a load may stand. Nothing is painted until Draw is called with a canvas, a paint and
 * a frame, and the same Hull can be drawn again with others. Y grows downwards, so what stands
 * above the ground is negative. Later parts cover earlier ones: running gear mostly comes first,
 * then the body over its upper edge, then the fittings, and changing that order changes what
 * shows.
 */
using static Vantor.ContentTool.Shape;

namespace Vantor.ContentTool;

/// <summary>A hull seen from the left. Its zero point lies on the ground, in the middle.</summary>
/// <param name="Draw">Gets the paint and the frame of the running gear.</param>
/// <param name="Ring">Where the turret stands.</param>
/// <param name="Deck">Where something may stand behind the turret.</param>
public sealed record Hull(Action<Canvas, Ramp, int> Draw, (double X, double Y) Ring, (double X, double Y) Deck);

/// <summary>Hulls on tracks.</summary>
public static class TankHulls
{
    static readonly Ramp Glass = "ink teal1-2 teal4-5";

    public static readonly Hull Medium = new((canvas, paint, frame) =>
    {
        // The loop is the middle of the belt, which reaches 5 further out: its lowest points, at
        // -6, put the tread's edge at -1, just above the ground.
        canvas.Track([(-52, -21), (-42, -24), (32, -24), (40, -21), (30, -6), (-38, -6)], 5, frame);
        // The two end wheels hang higher than the five road wheels. Wheel draws holes only for a
        // radius above 5, so the one at 37 stays plain.
        foreach (var (x, y, radius) in new[] { (-49, -18, 5.4), (37, -18, 5), (-33, -9, 6.6), (-20, -9, 6.6), (-7, -9, 6.6), (6, -9, 6.6), (19, -9, 6.6) })
            canvas.Wheel(x, y, radius, paint, frame);
        // Covers the upper run of the track. Falling(-31) makes the top edge, at -37, lighter by 6
        // * 0.05 = 0.3 and the bottom edge, at -23, darker by 0.4.
        canvas.Put(Plate([(-64, -27), (-48, -37), (40, -37), (48, -31), (48, -23), (-60, -23)], 1, 3), paint, shadow: 2, texture: TankFittings.Falling(-31));
        int first = canvas.LastPart;
        // C# keeps the sign in a remainder, so the test is for -8 and not for 40. It holds at -56
        // and -8, where one corner ends a unit higher than on the other skirts.
        for (int x = -56; x < 40; x += 16)
            canvas.Put(Plate([(x, -25), (x + 15, -25), (x + 15, x % 48 == -8 ? -19 : -18), (x + 1, -18)], 0, 1.5), paint, add: -0.3);
        canvas.Rust(5, firstPart: first);
        canvas.Seam(-28, -35, -28, -28);
        canvas.Seam(14, -35, 14, -28);
        canvas.Lamp(-53, -35);
        canvas.Shovel(-22, -31);
        canvas.Put(Block(19, -44, 12, 9, 0.5, 1.5), paint, add: -0.5);
        canvas.Can(33, -44);
        canvas.Can(40, -44);
        canvas.Exhaust(41, -27, 53, -29);
    }, (0, -36), (30, -43));

    /// <summary>Small, on four large wheels, with its nose down.</summary>
    public static readonly Hull Light = new((canvas, paint, frame) =>
    {
        canvas.Track([(-44, -17), (-36, -21), (30, -21), (38, -18), (30, -6), (-34, -6)], 5, frame);
        foreach (int x in new[] { -29, -11, 7, 25 }) canvas.Wheel(x, -10, 8.6, paint, frame, 2.6);
        canvas.Put(Plate([(-56, -21), (-30, -36), (32, -36), (42, -28), (40, -20), (-52, -19)], 1, 3), paint, shadow: 2, texture: TankFittings.Falling(-28));
        // Takes the number of the hull plate while that is still the last part; the fenders come
        // later.
        canvas.Rust(15, 0.7, canvas.LastPart);
        canvas.Seam(-22, -34, -26, -22);
        canvas.Rivets(-18, -23, 34, -23, 8);
        // Fenders like folded wings.
        canvas.Put(Plate([(-58, -20), (-46, -25), (8, -25), (14, -21)], 0.6, 1.5), paint, add: 0.5);
        canvas.Put(Plate([(16, -21), (20, -25), (44, -25), (54, -19)], 0.6, 1.5), paint, add: 0.2);
        canvas.Lamp(-42, -31);
        canvas.Crate(26, -42, 9, 6);
        canvas.Exhaust(40, -27, 51, -33);
    }, (-2, -35), (26, -38));

    /// <summary>The track runs all round the hull.</summary>
    public static readonly Hull Heavy = new((canvas, paint, frame) =>
    {
        canvas.Track([(-60, -32), (-44, -40), (34, -40), (50, -30), (44, -6), (-50, -6)], 6, frame);
        canvas.Put(Plate([(-58, -28), (-42, -34), (32, -34), (44, -26), (38, -12), (-46, -12)], 1.5, 3), paint, texture: TankFittings.Falling(-24));
        int first = canvas.LastPart;
        // Here the wheels follow the side plate, unlike on the other hulls: the plate reaches down
        // to -12 and would hide their tops, at -13.6.
        for (int x = -38; x <= 26; x += 16) canvas.Wheel(x, -8, 5.6, paint, frame);
        canvas.Put(Plate([(-40, -40), (-32, -48), (32, -48), (40, -40)], 1, 3), paint, add: -0.2);
        canvas.Rust(8, 0.69, first);
        canvas.Put(Block(-20, -31, 26, 15, 1, 2), paint, add: 0.2);
        canvas.Rivets(-18, -29, 4, -29, 7);
        canvas.Put(Limb(-16, -23, 2.4, -32, -22, 1.8), "gun", add: 0.6);
        canvas.Seam(14, -32, 14, -14);
        for (int y = -28; y <= -20; y += 4) canvas.Stroke(20, y, 28, y, paint, 1);
        canvas.Exhaust(26, -48, 38, -56);
        canvas.Exhaust(34, -46, 46, -54);
    }, (-2, -47), (24, -48));

    /// <summary>A square box on wheels that overlap.</summary>
    public static readonly Hull Square = new((canvas, paint, frame) =>
    {
        canvas.Track([(-54, -22), (-46, -27), (42, -27), (50, -22), (40, -6), (-44, -6)], 5, frame);
        // The rear row has to come first. The front wheels stand 20 apart and are 16.8 wide, so
        // this row shows only in the gaps of 3.2 between them.
        for (int x = -30; x <= 36; x += 22) canvas.Wheel(x - 4, -10, 8.4, "gun", frame);
        for (int x = -41; x <= 40; x += 20) canvas.Wheel(x, -10, 8.4, paint, frame, 2.2);
        canvas.Put(Plate([(-62, -30), (-56, -35), (-34, -37), (-32, -46), (48, -46), (52, -30), (52, -25), (-62, -25)], 0.5, 3), paint, shadow: 2, texture: TankFittings.Falling(-35));
        canvas.Rust(12, 0.74, canvas.LastPart);
        canvas.Put(Block(-62, -28, 114, 4, 0.4, 1.4), paint, add: -0.2);
        // A machine gun in the bow, and spare links as more armour.
        canvas.Put(Ball(-33, -40, 4), paint, add: 0.2);
        canvas.Put(Limb(-35, -40, 1.3, -45, -39, 1.2), "gun", add: 0.8);
        for (int x = -22; x < -2; x += 7) canvas.Put(Block(x, -38, 6, 7, 0.2, 1.2), "gun", add: 0.6);
        canvas.Shovel(2, -32);
        canvas.Lamp(-52, -38);
        canvas.Exhaust(46, -40, 48, -54);
        canvas.Exhaust(54, -38, 56, -52);
    }, (4, -45), (36, -46));

    /// <summary>Scales from the nose to the tail, and a drill to dig itself in.</summary>
    public static readonly Hull Scaled = new((canvas, paint, frame) =>
    {
        canvas.Track([(-46, -18), (-38, -21), (32, -21), (40, -18), (32, -6), (-36, -6)], 5, frame);
        for (int x = -32; x <= 28; x += 15) canvas.Wheel(x, -9, 6.8, "brass", frame);
        // Tail and drill go on before the body, which then covers their roots.
        canvas.Put(Lump([(40, -24), (52, -30), (66, -24), (58, -20), (40, -18)], 1, 5), paint, add: -0.6);
        canvas.Put(Plate([(-50, -32), (-74, -19), (-50, -14)], 0.6, 5), "steel", add: -0.2);
        // The seams grow with the drill: at -66 one runs from -23 to -16, at -54 from -27.8 to
        // -14.8.
        foreach (int x in new[] { -66, -60, -54 }) canvas.Seam(x, -23 - (x + 66) * 0.4, x + 4, -16 + (x + 66) * 0.1);
        canvas.Put(Lump([(-52, -18), (-50, -34), (-30, -46), (10, -50), (34, -42), (48, -26), (46, -18)], 1, 14), paint, gain: 0.85, shadow: 2);
        // The outline of the body once more, only to test where scales may lie. Change both
        // together.
        Shape back = Lump([(-52, -18), (-50, -34), (-30, -46), (10, -50), (34, -42), (48, -26), (46, -18)], 1, 14);
        // Works from the top row down and from the tail to the nose, so that each scale overlaps
        // the one behind it and the row above.
        for (int row = 4; row >= 0; row--)
            for (int column = 7; column >= 0; column--)
            {
                // Odd rows move by 7, half a scale, so that the joints are staggered: row 0 starts
                // at x = -50, row 1 at -43.
                double x = -50 + column * 14 + row % 2 * 7, y = -19 - row * 7;
                // The height is negative outside of the body; without this test scales would float
                // beyond its curved back.
                if (back.HeightAt(x, y - 2) < 0 || back.HeightAt(x + 6, y - 3) < 0) continue;
                // Higher rows are lighter, from -0.1 at the bottom to 0.62 at the top, which does
                // for the scales what Falling does for a plate.
                canvas.Put(Plate([(x - 6, y + 1), (x - 4, y - 6), (x + 5, y - 7), (x + 9, y - 1), (x + 3, y + 3)], 0.4, 2.5), paint, add: -0.1 + row * 0.18, gain: 0.9);
            }
        canvas.Rust(31, 0.76);
        canvas.Lamp(-45, -36);
        canvas.Put(Block(-52, -21, 96, 4, 0.4, 1.4), "steel", add: -0.4);
    }, (-4, -47), (30, -44));

    /// <summary>Long and flat, with skirts down to the wheels.</summary>
    public static readonly Hull Long = new((canvas, paint, frame) =>
    {
        canvas.Track([(-60, -19), (-50, -23), (46, -23), (54, -19), (44, -6), (-48, -6)], 5, frame);
        for (int x = -42; x <= 40; x += 13) canvas.Wheel(x, -9, 6.2, "brass", frame);
        canvas.Put(Plate([(-76, -24), (-44, -38), (20, -38), (28, -44), (58, -44), (62, -36), (60, -20), (-70, -20)], 0.8, 3.4), paint, shadow: 2, texture: TankFittings.Falling(-31));
        canvas.Rust(3, 0.8, canvas.LastPart);
        // The skirt hides the track's upper run. Its lower edge rises to -17 in the middle, clear
        // of the wheels, which end at -15.2, and hangs to -14 near the ends.
        canvas.Put(Plate([(-72, -24), (60, -24), (56, -14), (36, -14), (32, -17), (-40, -17), (-44, -14), (-60, -15)], 0.4, 2), paint, add: -0.5);
        for (int x = -44; x < 56; x += 20) canvas.Seam(x, -23, x, -16);
        canvas.Fill(Plate([(-66, -26.5), (60, -26.5), (60, -25), (-68, -25)], 0), "rust6");
        foreach (int x in new[] { 30, 37, 44 }) canvas.Fill(Block(x, -40, 4, 8, 0.2), "ink bark1", 1, Edge.Soft);
        canvas.Lamp(-56, -32, 3);
        canvas.Lamp(-48, -36, 3);
        canvas.Exhaust(58, -40, 68, -44);
    }, (-8, -37), (52, -44));

    /// <summary>A ship on air bags: the bow high, a fan astern.</summary>
    public static readonly Hull Ship = new((canvas, paint, frame) =>
    {
        // From stern to bow, so that each bag overlaps the one behind. In frame 1 the whole-number
        // division numbers the bags 6 to 0, and odd ones get 0.4 while even ones get -0.3; in
        // frame 0 they are all alike.
        for (int x = 44; x >= -50; x -= 15) canvas.Put(Ball(x, -8, 11, 8.5), "ink dusk stone1-3", add: frame == 0 ? 0 : (x + 50) / 15 % 2 * 0.7 - 0.3, gain: 0.85);
        // The fan in its ring.
        canvas.Put(Limb(56, -28, 2.4, 56, -44, 2), "steel");
        canvas.Put(Ball(58, -46, 7, 17), "steel", add: -0.3);
        canvas.Fill(Ball(58, -46, 4.6, 14), "ink dusk", 0.5);
        // An upright blade, then a short slanting one, look like a fan that turns.
        canvas.Put(frame == 0 ? Limb(58, -59, 1.3, 58, -33, 1.3) : Limb(55, -50, 1.6, 61, -42, 1.6), "brass", add: 0.5);
        canvas.Put(Plate([(-78, -44), (-62, -40), (50, -34), (58, -36), (54, -14), (-52, -14)], 1, 4), paint, shadow: 2, texture: TankFittings.Falling(-26));
        int first = canvas.LastPart;
        canvas.Put(Plate([(-80, -47), (-62, -43), (52, -37), (58, -38), (58, -33), (50, -32), (-62, -37), (-76, -41)], 0.3, 1.5), "wood", add: 0.6);
        canvas.Rust(22, 0.74, first);
        foreach (int x in new[] { -40, -26, 26, 40 })
        {
            // The brass disc comes first; the smaller glass on top leaves 1.4 of it as a rim.
            canvas.Put(Ball(x, -26, 3.4), "brass");
            canvas.Put(Ball(x, -26, 2), Glass, add: 0.4, edge: Edge.None);
        }
        canvas.Seam(-14, -34, -14, -16);
        canvas.Seam(14, -32, 14, -16);
        // Anchor and a painted eye at the bow.
        canvas.Put(Ball(-58, -32, 4.4, 3.6), "stone5 stone6", add: 0.6);
        canvas.Fill(Ball(-59, -31.6, 1.8), "ink");
        canvas.Type(-6, -30, ".1./111/.1./1.1/.1.", "stone1 stone4");
        canvas.Put(Limb(30, -36, 1.1, 30, -78, 0.9), "wood", add: 0.6);
        // Only the tip moves, by 2 units, and the flag flutters while its edge stays on the mast.
        canvas.Put(Plate(frame == 0 ? [(30, -79), (46, -75), (30, -70)] : [(30, -79), (46, -73), (30, -70)], 0.2, 1.4), "rust", add: 0.3);
    }, (-6, -39), (38, -38));
}
