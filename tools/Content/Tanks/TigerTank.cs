/*
 * Paints a tank as a hull with three separate layers: main gun, bow gun and lid. Art hands the
 * four routines to a LayeredTank along with the numbers that place them; Hull is given the frame,
 * passes it on to the track and wheels, and paints the turret last. The routines share one set of
 * coordinates, so a gun or the lid must move together with the place that the hull keeps for it.
 */
using static Vantor.ContentTool.Shape;

namespace Vantor.ContentTool;

/// <summary>no6, the tiger of the wasteland: square plates with painted stripes, and a lid in its flank.</summary>
static class TigerTank
{
    const string Sand = "sand1-6";

    public static readonly LayeredTank Art = new((1512, 780), (265, 88, 1240, 684), 12, (0, 0), Hull,
        new((467, 222, 296, 115), (474, 274), MainGun), new((265, 427, 166, 48), (274, 450), BowGun), new((915, 477, 158, 40), (985, 487), Lid) { Outlined = false });

    static void Hull(Canvas canvas, int frame)
    {
        canvas.Track([(32, 70), (42, 65), (140, 65), (150, 69), (142, 81), (42, 81)], 5.2, frame);
        for (int x = 56; x <= 136; x += 22) canvas.Wheel(x, 79, 9, "gun", frame);
        // Half a step of 22 off the wheels before, so this row covers the gaps between them.
        for (int x = 45; x <= 140; x += 22) canvas.Wheel(x, 79, 9, Sand, frame, 2.4);

        Shape side = Plate([(24.6, 57), (27, 51), (44, 47), (48, 35.4), (150, 35.4), (156, 50), (156, 63), (24.6, 63)], 0.5, 3);
        // Leaves a window from x 81.6 to 104.6 and y 47.8 to 56.8, in which Lid fits with about
        // 1.6 to spare on each side.
        canvas.Put(side.Where((x, y) => x is < 81.6 or > 104.6 || y is < 47.8 or > 56.8), Sand, shadow: 2, texture: TankFittings.Falling(49));
        // Read before the next Put, while the plate is still the last part, so that the rust is
        // given the plate.
        int first = canvas.LastPart;
        canvas.Rust(12, 0.78, first);
        // Of x 54, 67, 80 and so on, 80, 93 and 106 are left out, which keeps the stripes off the
        // lid.
        for (int x = 54; x < 150; x += 13)
            if (x is < 74 or > 106) Stripe(canvas, x, 37, 53);
        canvas.Put(Block(24.6, 59, 131, 4.4, 0.4, 1.4), Sand, add: -0.2);
        canvas.Put(Ball(27.6, 46.6, 5).Where((x, _) => x > 23.4), "gun", add: 0.4);
        canvas.Lamp(41, 42.6, 3.4);
        canvas.Exhaust(150, 40, 153, 24);
        canvas.Exhaust(143, 38, 145, 26);

        Turret(canvas);
    }

    static void Turret(Canvas canvas)
    {
        canvas.Put(Block(124, 15, 14, 15, 0.8), Sand, add: -0.5);
        // Ears, as its drivers say.
        foreach (int x in new[] { 76, 116 }) canvas.Put(Plate([(x - 4, 11), (x, 3), (x + 5, 11)], 0.4, 1.8), Sand, add: 0.3);
        canvas.Put(Plate([(70, 35), (70, 12), (76, 9), (118, 9), (126, 14), (126, 35)], 0.8, 4), Sand, shadow: 1, texture: TankFittings.Falling(22));
        int first = canvas.LastPart;
        canvas.Rust(19, 0.8, first);
        for (int x = 82; x < 122; x += 10) Stripe(canvas, x, 12, 30);
        canvas.Put(Plate([(64.8, 15), (72, 13), (72, 33), (64.8, 32)], 0.6, 2.4), Sand, add: 0.3);
        canvas.Put(Block(90, 3, 17, 6, 0.8), Sand, add: 0.1);
        canvas.Fill(Block(92, 4.8, 10, 1.6, 0), "ink");
    }

    /// <summary>
    /// Shades what lies beneath instead of painting anew, so the plate must come first. The stripe
    /// bends at half height and ends in a point at x + 4.
    /// </summary>
    static void Stripe(Canvas canvas, double x, double top, double bottom) =>
        canvas.Shade(Plate([(x, top), (x + 5, top), (x + 2, (top + bottom) / 2), (x + 4, bottom), (x + 1, (top + bottom) / 2 + 2), (x - 2, (top + bottom) / 2)], 0.2), -3);

    static void MainGun(Canvas canvas)
    {
        canvas.Put(Block(50, 18.8, 12.8, 11.4, 0.2, 4.4), "gun", add: 0.1);
        canvas.Put(Limb(52, 24.5, 4, 34, 24.5, 3.8), "gun", add: 0.6);
        canvas.Put(Block(46, 19.4, 3.4, 10.2, 0.1, 2.4), Sand, add: 0.3);
        canvas.Put(Block(28, 18.8, 8.4, 11.4, 0.2, 3), "gun", add: 0.4);
        canvas.Fill(Block(30.8, 22, 2, 5, 0), "ink");
    }

    static void BowGun(Canvas canvas)
    {
        canvas.Fill(Block(1.6, 44.7, 8, 3, 0), "gun", (_, y) => y < 46 ? 5 : 1.5);
        canvas.Fill(Block(9, 44.7, 10.8, 3, 0), "gun", (_, y) => y < 46 ? 4 : 2.2);
    }

    /// <summary>Fills its hole up to the corners.</summary>
    static void Lid(Canvas canvas)
    {
        canvas.Fill(Block(83.2, 49.4, 19.6, 5.9, 0), "ink");
        canvas.Fill(Block(84.7, 50.9, 16.8, 3, 0), "sand3-6", (x, y) => y > 52.4 ? 0 : (int)x % 5 == 0 ? 1 : 2);
    }
}
