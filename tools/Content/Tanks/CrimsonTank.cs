/*
 * Draws one large tank in layers: a hull, two guns and a bay cover, each on a canvas of its own,
 * and apart from them the launcher's small picture. Art ties the drawing methods to the cuts of
 * the game's picture, and LayeredTank calls them. The layers share one set of units, so moving a
 * part in one method can push it into another's cut, and LayeredTank.File then throws. Hull ends
 * by calling Turret, and later parts cover earlier ones.
 */
using static Vantor.ContentTool.Shape;

namespace Vantor.ContentTool;

/// <summary>赤色黎明, the red dawn: a rising sun on its turret, and a bay in its stern that nobody should stand on.</summary>
static class CrimsonTank
{
    const string Red = "ink rust1-4", Gold = "brass";

    /// <summary>
    /// The drawing gets (1315 + 2) / 11 = 119 by (604 - 5) / 11 = 54 pixels, rounded down, which is
    /// about 183 by 83 units. The main gun's cut holds columns 0 to 41 and rows 12 to 19 of them.
    /// </summary>
    public static readonly LayeredTank Art = new((1560, 744), (239, 132, 1315, 604), 11, (-2, 5), Hull,
        new((239, 265, 460, 92), (246, 311), MainGun), new((274, 399, 181, 55), (281, 426), BowGun), new((1348, 317, 112, 40), (1407, 323), BayCover));

    static void Hull(Canvas canvas, int frame)
    {
        canvas.Track([(42, 64), (54, 59), (152, 59), (167, 63), (152, 75), (56, 75)], 5, frame);
        canvas.Wheel(47, 65, 5.4, Gold, frame);
        canvas.Wheel(163, 65, 5.2, Gold, frame);
        for (int x = 62; x <= 146; x += 14) canvas.Wheel(x, 73, 6.6, Gold, frame);

        // The stern is a box with the bay in it, open above between two cheeks.
        canvas.Put(Plate([(138, 40), (140, 22), (152, 22), (152, 40)], 0.4, 2.4), Red, add: 0.2);
        // The cover's cut holds columns 101 to 110, about 155 to 171 units, so the cheeks must
        // stay outside of that.
        canvas.Put(Plate([(173, 40), (173, 22), (177, 25), (179, 40)], 0.4, 2.4), Red, add: -0.2);
        canvas.Put(Plate([(34, 52), (46, 38), (60, 35), (179, 35), (179, 50), (173, 61), (40, 61)], 0.6, 4), Red, shadow: 2, texture: TankFittings.Falling(47));
        int first = canvas.LastPart;
        // Every other skirt, at 44, 80, 116 and 152, has x % 36 == 8 and hangs 2 units lower at
        // one corner, as if bent.
        for (int x = 44; x < 160; x += 18) canvas.Put(Plate([(x, 56), (x + 17, 56), (x + 16, x % 36 == 8 ? 68 : 66), (x + 1, 66)], 0.2, 1.6), Red, add: -0.5);
        canvas.Rust(5, 0.78, first);
        canvas.Fill(Plate([(38, 51.5), (178, 51.5), (177, 53.5), (38, 53.5)], 0), "rust6", 0);
        canvas.Put(Block(147, 39, 5, 11, 0.2, 1.4), "steel", add: 0.4);
        canvas.Seam(88, 37, 88, 50);
        canvas.Seam(132, 37, 132, 50);
        foreach (int x in new[] { 158, 164, 170 }) canvas.Fill(Block(x, 40, 4, 9, 0.2), "ink bark1", 1, Edge.Soft);
        // The bow gun sits in a ball.
        canvas.Put(Block(32.4, 36.6, 14, 7.4, 0.1, 2), Red, add: 0.3);
        canvas.Put(Ball(40, 41, 4.4).AtMost(2.4), "gun", add: 0.6);
        canvas.Lamp(49, 48, 3.4);
        canvas.Lamp(58, 43, 3);
        canvas.Shovel(92, 46);

        Turret(canvas);
    }

    /// <summary>
    /// Belongs to the hull layer, so it must stay right of the main gun's cut: its leftmost point,
    /// 67, falls in column 43.
    /// </summary>
    static void Turret(Canvas canvas)
    {
        canvas.Stroke(130, 12, 134, 0, "gun", 3);
        canvas.Put(Block(74, 31, 56, 5, 0.5, 1.6), "gun", add: 0.2);
        canvas.Put(Plate([(70, 31), (74, 15), (86, 8), (120, 8), (133, 15), (135, 27), (130, 33), (74, 33)], 0.8, 5), Red, texture: TankFittings.Falling(20));
        int first = canvas.LastPart;
        canvas.Put(Plate([(67, 17), (75, 15), (77, 32), (67, 31)], 0.5, 2.6), Red, add: 0.3);
        canvas.Rust(9, 0.8, first);
        // The sun comes up over the turret ring.
        Shape side = Block(80, 12, 48, 18, 0);
        // Seven rays from 180 to 360 degrees, 30 apart, fan out to the left, up and to the right.
        // The filter trims them to the turret's side and to what lies above the ring at 30.
        for (int ray = 0; ray < 7; ray++)
            canvas.Fill(Plate([(0, -2.2), (24, -4.6), (24, 4.6), (0, 2.2)], 0).At(104, 30, 180 + ray * 30).Where((x, y) => side.HeightAt(x, y) > 0 && y < 30), "rust5", 0);
        canvas.Fill(Ball(104, 30, 10.5).Where((_, y) => y < 30), "rust4 rust6", 1, Edge.Ink);
        canvas.Fill(Ball(102, 28, 5).Where((_, y) => y < 29), "stone6");
        canvas.Put(Block(92, 2, 18, 6, 0.8, 2), Red, add: 0.2);
        canvas.Fill(Block(94, 4, 9, 1.6, 0), "ink");
        canvas.Rivets(78, 30, 78, 18, 4);
    }

    /// <summary>The 815: too long for any garage.</summary>
    static void MainGun(Canvas canvas)
    {
        // Ends at 61.8 units, in column 40, which leaves one column of the cut for the outline.
        canvas.Put(Block(34, 20.6, 27.8, 8, 0.1, 4), "gun", add: 0.1);
        canvas.Put(Limb(36, 24.6, 3.1, 10, 24.6, 3), "gun", add: 0.6);
        foreach (int x in new[] { 55, 46, 37, 24 }) canvas.Put(Block(x, 20.4, 3, 8.4, 0.1, 2), Gold, add: 0.3);
        canvas.Put(Block(3.6, 20.4, 10, 8.4, 0.1, 2.6), "gun", add: 0.5);
        foreach (double x in new[] { 6.2, 10 }) canvas.Fill(Block(x, 23, 1.6, 3.4, 0), "rust4");
    }

    static void BowGun(Canvas canvas)
    {
        // 40 units are exactly 26 pixels, so the light upper part ends on a pixel's edge.
        canvas.Fill(Block(8, 38.6, 12, 3, 0), "gun", (x, y) => y < 40 ? 5 : x < 11 ? 1.5 : 3);
        canvas.Fill(Block(18, 38.6, 11, 3, 0), "gun", (_, y) => y < 40 ? 4 : 2.2);
    }

    /// <summary>Its hinge is on the right.</summary>
    static void BayCover(Canvas canvas) => canvas.Fill(Block(157, 27.8, 12, 1.5, 0), "rust4-5", (x, _) => (int)x % 4 == 0 ? 0 : 1);

    /// <summary>What rises out of the bay. 26 wide, so that 11 pixels for one give it the size that the game expects.</summary>
    public static Picture Launcher()
    {
        var canvas = new Canvas(26, 13);
        canvas.Put(Limb(7, 6.5, 3.8, 20, 6.5, 3.8), "steel", add: -0.2);
        foreach (int x in new[] { 8, 14, 19 }) canvas.Put(Block(x, 2.4, 2, 8, 0.2, 2), "rust1-4");
        canvas.Put(Plate([(1.6, 6.5), (6, 3.4), (8, 3), (8, 10), (6, 9.6)], 0.3, 3), "rust2-5 rust6", add: 0.2);
        canvas.Put(Block(21, 3, 3, 7, 0.3, 1.6), "gun");
        return canvas.Finish();
    }
}
