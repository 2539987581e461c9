/*
 * Builds large battle machines as Creature objects. Each method hands Creature a drawing function,
 * a size and marks such as Feet or Muzzles, and the picture itself comes from the order of calls
 * inside that function. Far parts go on first and near parts later, since what comes later covers
 * what came before. Coordinates are shared by a whole machine: y grows downward, the ground is
 * near y = 0, and everything standing on it has negative y. Feet and Muzzles use the same numbers
 * but are written apart from the shapes, so a gun or lamp that moves must take its muzzle along.
 */
using static Vantor.ContentTool.Anatomy;
using static Vantor.ContentTool.Shape;

namespace Vantor.ContentTool;

/// <summary>Large machines on wheels, rails and their own will.</summary>
public static class Vehicles
{
    /// <summary>
    /// Colours are written as text and turned into a Ramp by conversion. Glass steps from teal2
    /// straight to teal4, so panes get a hard gleam instead of an even slope.
    /// </summary>
    static readonly Ramp Glass = "ink teal1-2 teal4-5", Dark = "ink dusk";

    /// <summary>Nobody sits in the cab, and the blades still turn.</summary>
    public static Creature Harvester(double size, Action<Canvas>? more = null) => new(canvas =>
    {
        Ramp paint = "bark1 rust1-5";
        canvas.Put(Limb(-34, -62, 3, -38, -78, 2.6), "gun");
        canvas.Put(Limb(24, -24, 3, 46, -18, 3), "steel");
        canvas.Put(Plate([(-48, -30), (-46, -58), (-6, -60), (4, -34), (30, -28), (30, -14), (-46, -14)], 1.4, 4), paint, texture: TankFittings.Falling(-34));
        // LastPart is read right after the body is put, because after the next Put it would stand
        // for the cab. Rust below needs the body's number.
        int first = canvas.LastPart;
        canvas.Put(Plate([(-8, -40), (-4, -74), (22, -74), (28, -38)], 1, 3), paint, add: -0.1);
        canvas.Rust(18, 0.62, first);
        canvas.Put(Plate([(2, -44), (5, -68), (20, -68), (24, -44)], 0.5, 1), Glass, add: 0.3);
        canvas.Eye(15, -57, 4, "rust2-4 rust6 stone6");
        // Block takes left, top, width and height, so this roof runs from x = -11 to 25 and juts
        // out over the cab's top edge, which ends at -4 and 22.
        canvas.Put(Block(-11, -78, 36, 5, 0.8, 1.8), paint, add: 0.4);
        foreach (int y in new[] { -50, -45, -40 }) canvas.Stroke(-40, y, -18, y, "bark1");
        canvas.Wheel(-32, -9, 9.6, "brass", 0, 3);
        // The wheels differ in size, so their middles differ too: -9 + 9.6 and -14 + 14.6 both
        // come to 0.6. Change a radius and y has to follow, or the machine stands crooked.
        canvas.Wheel(8, -14, 14.6, "brass", 0, 4.4);
        // The reel.
        for (int turn = 0; turn < 360; turn += 45)
        {
            // Eight spokes, 45 degrees apart and started at 10 so that none lies level or upright.
            // For turn = 0 the spoke ends near (66.8, -17.4), 15 units from the hub at (52, -20).
            double cos = Angle.Cos((turn + 10) * Math.PI / 180), sin = Angle.Sin((turn + 10) * Math.PI / 180);
            canvas.Put(Limb(52, -20, 1.6, 52 + cos * 15, -20 + sin * 15, 1.6), "steel", add: -0.2);
            // The blade starts at the spoke's end and goes 19 out and 9 sideways, at right angles
            // to the spoke, so every blade hooks the same way round. Its tip is about 21 units
            // from the hub, whose middle is 20 above the ground: a longer blade would dig in.
            canvas.Spike(52 + cos * 15 , -20 + sin * 15, 7, 52 + cos * 19 - sin * 9, -20 + sin * 19 + cos * 9, "steel", 0.5);
        }
        // The hub comes after the spokes to hide the place where their inner ends meet.
        canvas.Put(Ball(52, -20, 5).AtMost(2.4), paint, add: 0.4);
        canvas.Put(Plate([(34, -5), (70, -5), (76, 0), (34, 0)], 0.4, 1.4), "steel", add: 0.2);
        foreach (int x in new[] { 38, 46, 54, 62 }) canvas.Spike(x + 4, -4, 5, x + 10, -11, "steel", 0.6);
        // The caller's additions are drawn last, over the finished machine and in its coordinates.
        // With null nothing is added.
        more?.Invoke(canvas);
    }, size) { Feet = (4, 0) };

    /// <summary>The blade is as wide as the road, and it is never off duty.</summary>
    public static Creature SnowPlough(double size) => new(canvas =>
    {
        Ramp paint = "bark1 rust2-5 rust6";
        canvas.Put(Plate([(-54, -24), (30, -24), (28, -12), (-50, -12)], 1), Dark, 0.6);
        canvas.Put(Plate([(-56, -50), (-14, -50), (-12, -18), (-56, -18)], 1, 3), "olive1-5", add: -0.3);
        // The heap's lowest points lie on y = -50, the upper edge of the box put just before, so
        // both must move together.
        canvas.Put(Lump([(-54, -50), (-40, -60), (-24, -58), (-14, -50)], 1, 4, 1), "blue4 stone5-6", add: 0.2);
        canvas.Put(Plate([(-12, -18), (-12, -68), (18, -68), (24, -46), (36, -42), (38, -18)], 1.4, 4), paint, texture: TankFittings.Falling(-42));
        // No variable is needed here as in Harvester: the cab is still the last part when Rust
        // asks for it.
        canvas.Rust(8, 0.7, canvas.LastPart);
        canvas.Put(Plate([(-4, -46), (-4, -62), (14, -62), (19, -46)], 0.5, 1), Glass, add: 0.4);
        canvas.Put(Block(-4, -76, 11, 8, 1.4, 2.4), "rust4-6 stone6", add: 0.2);
        foreach (int x in new[] { -44, -22, 20 }) canvas.Wheel(x, -11, 11, "steel", 0, 3.6);
        canvas.Lamp(36, -34, 4.4);
        // The two arms reach to x = 50 and are put before the blade, which then covers their front
        // ends.
        foreach (int y in new[] { -30, -14 }) canvas.Put(Limb(36, y, 2.4, 50, y - 2, 2.4), "steel", add: 0.3);
        canvas.Put(Plate([(50, -46), (58, -48), (53, -26), (58, -8), (72, 0), (48, 0), (44, -22)], 0.8, 3.4), "steel", add: 0.4);
        // Diagonal warning stripes: the function gives colour 0 or 1 of the ramp, and it stays the
        // same wherever x + y does. At (50, -4) the sum is 136, divided by 4 gives 34, so 0; at
        // (54, -4) it is 35, so 1. Each stripe is thus 4 units wide along x.
        canvas.Fill(Plate([(48, -8), (58, -8), (72, 0), (48, 0)], 0), "ink rust5", (x, y) => Math.Floor((x + y + 90) / 4) % 2);
        canvas.Teeth(58, -46, 58, -10, 4, -5);
        // Where cuts the lumps off just below the ground. The one at (77, -4) has a half height of
        // 6 * 0.9 = 5.4 and would reach 1.4, so it loses its foot at y = 1; the one at (66, -6)
        // ends at 0.3 and stays whole.
        foreach (var (x, y, radius) in new[] { (66, -6, 7), (77, -4, 6), (72, -12, 5), (85, -2, 4) }) canvas.Put(Ball(x, y, radius * 1.2, radius * 0.9).Where((_, at) => at < 1), "blue4 stone5-6", add: 0.3, edge: Edge.Soft);
    }, size) { Feet = (2, 0) };

    /// <summary>Downhill since the shift that nobody came back from.</summary>
    public static Creature MineCart(double size) => new(canvas =>
    {
        // The load goes in before the tub, whose front wall and rim then hide its underside. The
        // radius is a whole number here, so radius / 2 drops the half: 9 gives 4, which makes
        // these lumps a little uneven.
        foreach (var (x, y, radius) in new[] { (-16, -46, 9), (0, -50, 10), (14, -46, 9), (-4, -44, 9) })
            canvas.Put(Lump([(x - radius, y + 6), (x - radius / 2, y - 6), (x + 4, y - 7), (x + radius, y), (x + radius / 2, y + 8)], 0.6, 4, 0), "ink ink dusk stone1-2", add: 0.4);
        canvas.Put(Plate([(-32, -44), (32, -44), (24, -14), (-24, -14)], 1, 4), "rusty", add: -0.2, texture: Rough(4, 1.2));
        // The rim covers y = -48 to -42 and so hides the tub's upper edge at -44. It is 70 wide
        // against the tub's 64 and overhangs by 3 on each side.
        canvas.Put(Block(-35, -48, 70, 6, 0.8, 2), "steel", add: -0.3);
        canvas.Put(Plate([(-6, -43), (6, -43), (5, -14), (-5, -14)], 0, 1.6), "steel", add: -0.4);
        canvas.Rivets(-26, -38, -22, -18, 7);
        canvas.Rivets(26, -38, 22, -18, 7);
        canvas.Eye(13, -32, 4.6, "rust2-4 rust6 stone6");
        canvas.Eye(-14, -32, 4.6, "rust2-4 rust6 stone6");
        canvas.Put(Block(-28, -15, 56, 5, 0.6, 1.6), "gun", add: 0.2);
        foreach (int x in new[] { -16, 16 }) canvas.Wheel(x, -7, 7.4, "steel", 0, 1.6);
        // The rail is put after the wheels and covers their lowest rim: they reach 0.4, while the
        // rail begins at -1.6. It ends at y = 1, the height given in Feet.
        canvas.Put(Block(-42, -1.6, 84, 2.6, 0.2, 1), "steel", add: 0.4);
        // Each spark starts low by a wheel and flies up to the left, which is what makes the cart
        // seem to run to the right.
        foreach (var (x1, y1, x2, y2) in new[] { (-22, -3, -40, -12), (-24, -2, -46, -5), (-20, -4, -31, -17), (10, -3, -4, -10) }) canvas.Stroke(x1, y1, x2, y2, "rust5-6", 1);
    }, size) { Feet = (0, 1) };

    /// <summary>The last one runs on time, with a skull for a lamp bracket.</summary>
    public static Creature LastTrain(double size) => new(canvas =>
    {
        Ramp iron = "ink ink dusk stone1-3";
        // Smoke first, so that the chimney stands in front of it. The puffs drift to the left,
        // away from the face at the right end.
        foreach (var (x, y, radius) in new[] { (-14, -112, 11), (-30, -122, 14), (-50, -126, 13), (-66, -120, 9), (-2, -104, 7) }) canvas.Put(Ball(x, y, radius * 1.2, radius), "ink dusk stone1-3", add: 0.2, edge: Edge.Soft, texture: Rough((int)radius, 1.4));
        canvas.Put(Plate([(-86, -76), (-40, -76), (-38, -20), (-86, -20)], 1.4, 4), iron, add: 0.1);
        canvas.Put(Block(-92, -83, 60, 8, 1.2, 2.4), "rust1-4", add: -0.2);
        canvas.Put(Block(-78, -68, 26, 22, 0.8, 1), "rust2-6", add: 0.1);
        foreach (int x in new[] { -72, -64, -56 }) canvas.Stroke(x, -68, x, -46, "ink");
        // The tone makes a flat block look like a round boiler. It is brightest at y = -52 with
        // 0.86 of the ramp, falls to 0.70 at the upper edge and to 0.14 at the lower one. Both
        // ends stay within the ramp, so a taller boiler needs a divisor above 50 to keep its
        // underside from dropping below zero.
        canvas.Fill(Block(-40, -60, 100, 44, 14), iron, (_, y) => iron.Count * (0.86 - Math.Abs(y + 52) / 50), Edge.Ink);
        // Kept before the brass bands are put, since each of them becomes the last part in turn
        // and Rust is called only after the loop.
        int first = canvas.LastPart;
        foreach (int x in new[] { -24, 4, 32 })
        {
            canvas.Put(Block(x, -66, 5, 52, 0.8, 1.6), "brass", add: -0.4);
            canvas.Rivets(x + 2, -58, x + 2, -24, 9);
        }
        canvas.Rust(71, 0.7, first);
        canvas.Put(Plate([(14, -64), (12, -88), (8, -98), (34, -98), (30, -88), (28, -64)], 1, 3.4), iron, add: 0.5);
        // Where keeps what lies above y = -62, turning the ball into a dome with a flat foot.
        canvas.Put(Ball(-10, -64, 10, 9).Where((_, y) => y < -62), "brass", add: 0.1);
        // The front is a face.
        canvas.Put(Ball(62, -42, 17, 25).AtMost(5), "gun", add: -0.1);
        canvas.Put(Lump([(50, -58), (58, -66), (70, -65), (78, -56), (76, -46), (70, -42), (70, -34), (56, -34), (56, -42), (50, -48)], 1.4, 6, 1), "bone", add: -0.1);
        foreach (double x in new[] { 58.0, 69.4 }) canvas.Put(Ball(x, -52, 4.4, 5), "ink rust2-4 rust6", add: 0.2);
        canvas.Fill(Plate([(63, -46), (66, -46), (64.6, -42)], 0.4), "ink");
        foreach (int x in new[] { 58, 62, 66 }) canvas.Stroke(x, -39, x, -35, "ink");
        canvas.Put(Ball(66, -76, 9, 9).AtMost(4), "gun", add: 0.3);
        // The lens is smaller than the lamp behind it and sits 3 further right, so the housing
        // shows as a rim. Its right edge, 69 + 6.6, is where the second muzzle lies.
        canvas.Put(Ball(69, -76, 6.6, 7.4), "rust5-6 sand7 stone6", add: 0.4);
        canvas.Put(Block(-90, -22, 166, 7, 0.8, 2), "rust1-4", add: -0.1);
        foreach (int x in new[] { -72, -44, -12, 16, 44 }) canvas.Wheel(x, -12, 12.6, "rust1-4", 0, 2.4);
        canvas.Put(Limb(-44, -10, 2, 44, -10, 2), "steel", add: 0.6);
        // Six slats fan out because their tops move by 2 a step and their feet by 4: the first
        // runs from 62 to a foot at 72, the last from 72 to one at 92. The tone switches between
        // -0.2 and 0.3, which keeps neighbours apart.
        for (int i = 0; i < 6; i++) canvas.Put(Plate([(62 + i * 2, -17), (66 + i * 2, -17), (78 + i * 4, 0), (72 + i * 4, 0)], 0.2, 1.6), "steel", add: i % 2 * 0.5 - 0.2);
        canvas.Put(Block(-100, -1.4, 204, 3, 0.2, 1), "steel", add: 0.3);
    }, size) { Feet = (0, 1), Muzzles = [(80, -38), (76, -76)] };

    /// <summary>Two headlights, four guns, six legs, and it sits on an ambulance.</summary>
    public static Creature Beetle(double size) => new(canvas =>
    {
        Ramp shell = "ink teal1-5";
        // The far legs come first and darker, with knees and feet set to the right. The near ones
        // at the end of the drawing bend to the left, so all six can be told apart.
        foreach (int x in new[] { -46, -8, 30 }) canvas.Limbs("gun", -0.6, Edge.Ink, (x, -34, 6), (x + 16, -48, 5), (x + 26, -2, 2.4));
        // Both upper guns are built from one start point. The dark mouth lies at (x + 62, y - 12),
        // tilted by -16 to suit the barrel's slope, and the matching muzzle is 2 further right:
        // for (-20, -88) that gives 42 and then (44, -100).
        foreach (var (x, y) in new[] { (-20, -88), (2, -92) })
        {
            canvas.Put(Limb(x, y + 6, 5.4, x + 54, y - 10, 4.6), "gun", add: 0.1);
            canvas.Put(Limb(x + 48, y - 8.4, 6.4, x + 56, y - 10.6, 6.4), "gun", add: 0.4);
            canvas.Fill(Ball(x + 62, y - 12, 2, 4.4, -16), "ink");
        }
        canvas.Put(Ball(-6, -42, 76, 22), "ink dusk stone1-3", add: -0.4);
        // Only the part above y = -40 is kept, as a dome over the dark belly. The row of steel
        // plates further down runs from -45 to -36 and hides the cut, and the lower ends of the
        // seams with it.
        canvas.Put(Ball(-10, -44, 72, 52).Where((_, y) => y < -40), shell, gain: 0.88, texture: Rough(4, 0.8, 6));
        int first = canvas.LastPart;
        canvas.Rust(26, 0.72, first);
        canvas.Seam(-20, -95, -30, -42);
        canvas.Seam(24, -88, 36, -42);
        canvas.Put(Ball(-38, -74, 13, 7, -32), "teal4-5 stone6", add: -0.4, edge: Edge.None);
        // Plates 13 wide at steps of 14 leave a gap of one unit. The last of the ten starts at x =
        // 54.
        for (int x = -72; x < 56; x += 14) canvas.Put(Block(x, -45, 13, 9, 0.8, 2.2), "steel", add: -0.2);
        canvas.Rivets(-68, -42, 50, -42, 14);
        foreach (int y in new[] { -70, -54 })
        {
            canvas.Put(Ball(34, y, 8.4).AtMost(3.4), "gun", add: 0.1);
            canvas.Put(Limb(36, y, 4.4, 82, y - 1, 3.8), "gun", add: 0.4);
            canvas.Put(Block(76, y - 6, 9, 10.4, 0.6, 2.6), "gun", add: 0.4);
            canvas.Fill(Ball(86, y - 1, 1.6, 3.2), "ink");
        }
        canvas.Put(Lump([(48, -44), (62, -50), (80, -44), (88, -30), (80, -18), (58, -16), (46, -26)], 2, 10), shell, 0.1, texture: Rough(8, 0.8));
        foreach (var (x, radius) in new[] { (64, 9.4), (82, 8.4) })
        {
            canvas.Put(Ball(x, -34, radius).AtMost(4), "steel", add: 0.4);
            canvas.Put(Ball(x + 1, -34, radius - 2.4), "rust5-6 sand7 stone6 stone6", add: 0.2);
        }
        // And joins both halves of a mandible into one shape before it is put, so no outline
        // crosses the joint. The second half starts with the same 3.2 that the first ends on, then
        // thins to 1.
        foreach (var (x, tipX) in new[] { (66, 80), (80, 98) }) canvas.Put(Limb(x, -20, 4, (x + tipX) / 2.0 + 4, -13, 3.2).And(Limb((x + tipX) / 2.0 + 4, -13, 3.2, tipX + 6, -20, 1)), "steel", add: 0.2);
        foreach (int x in new[] { -50, -14, 24 })
        {
            canvas.Limbs("steel", 0, Edge.Ink, (x, -32, 7), (x - 16, -50, 6), (x - 26, -3, 2.4));
            canvas.Put(Ball(x - 16, -50, 6.4).AtMost(3), shell, add: 0.3);
        }
    }, size) { Feet = (-6, 0), Muzzles = [(44, -100), (66, -104), (87, -71), (87, -55), (74, -34)] };

    /// <summary>Nine insulators look for earth.</summary>
    public static Creature Pylon(double size) => new(canvas =>
    {
        Ramp iron = "dusk stone1-4";
        // The mast, its bars crossing.
        foreach (int side in new[] { -1, 1 }) canvas.Put(Limb(side * 46, -2, 4, side * 10, -118, 3), iron, add: side < 0 ? 0.3 : -0.2);
        for (int step = 0; step < 5; step++)
        {
            // Five sections stacked upward, each starting at the height and width where the one
            // below stopped: the first goes from y = -6 to -29 and from 45 to 38, the last ends at
            // -121 and 10. Losing 7 per side for every 23 of height follows the slope of the two
            // legs.
            double low = -6 - step * 23, high = low - 23, lowX = 45 - step * 7, highX = lowX - 7;
            canvas.Put(Limb(-lowX, low, 2, highX, high, 2), iron, add: 0.1);
            canvas.Put(Limb(lowX, low, 2, -highX, high, 2), iron, add: -0.3);
            canvas.Put(Limb(-highX, high, 2, highX, high, 2), iron, add: 0.4);
        }
        foreach (int side in new[] { -1, 1 }) canvas.Put(Plate([(side * 46 - 11, -7), (side * 46 + 11, -7), (side * 46 + 15, 0), (side * 46 - 15, 0)], 0.8, 2.4), "steel", add: -0.4);
        canvas.Put(Plate([(-10, -116), (10, -116), (3, -142), (-3, -142)], 0.6, 3), iron, add: 0.2);
        // The necks below hang 2 units inside the ends of these arms and 4 below y: (-112, 62)
        // carries the ones at (-60, -108) and (60, -108). Change an arm and its heads need new
        // starts.
        foreach (var (y, half) in new[] { (-112, 62), (-88, 50), (-64, 60) }) canvas.Put(Plate([(-half, y + 2), (0, y - 9), (half, y + 2), (half, y + 5), (0, y + 1), (-half, y + 5)], 0.5, 2.2), iron, add: 0.2);
        canvas.Rust(33, 0.62);
        // Nine heads on wires.
        (double X, double Y, double ToX, double ToY)[] heads =
            [(-60, -108, -78, -84), (60, -108, 84, -92), (-48, -84, -66, -52), (48, -84, 70, -60), (-58, -60, -76, -24), (58, -60, 82, -30), (-30, -110, -44, -134), (30, -110, 46, -136), (0, -142, 10, -160)];
        foreach (var (x, y, toX, toY) in heads)
        {
            // The neck sags: its middle is pushed 7 outward and 8 down from the halfway point.
            // From (-60, -108) to (-78, -84) it passes (-76, -88). The side comes from the sign of
            // toX, so a head at exactly 0 would get only the downward part.
            double middleX = (x + toX) / 2 + Math.Sign(toX) * 7, middleY = (y + toY) / 2 + 8;
            canvas.Limbs("ink dusk stone1-2", 0.4, (x, y, 2.4), (middleX, middleY, 2.2), (toX, toY, 2));
            foreach (double ring in new[] { 0.35, 0.7 }) canvas.Put(Ball(x + (middleX - x) * ring, y + (middleY - y) * ring, 4.6, 2.4), "bark1 rust1-4", add: 0.3);
            // Face and mouth are drawn about the origin and moved by At, while the eye gets toX
            // and toY added by hand. The shapes are not mirrored, so heads on the left side look
            // to the right as well.
            canvas.Put(Lump([(-8, -5), (2, -8), (12, -3), (12, 3), (0, 6), (-8, 4)], 1, 4, 1).At(toX, toY), "ink blue1-3", add: 0.3);
            canvas.Fill(Plate([(3, 1), (13, 0), (12, 3), (3, 4)], 0).At(toX, toY), "ink");
            canvas.Eye(toX + 3, toY - 3, 2.6, "rust4-6 stone6");
        }
        foreach (var (x, y) in new[] { (-90, -74), (96, -84), (86, -48), (-92, -14), (96, -20), (60, -146), (-58, -142), (24, -166) })
        {
            // Three strokes, each starting where the last one ended, make one jagged spark.
            canvas.Stroke(x - 4, y - 5, x + 1, y - 1, "blue4 stone6", 1);
            canvas.Stroke(x + 1, y - 1, x - 2, y + 2, "blue4 stone6", 1);
            canvas.Stroke(x - 2, y + 2, x + 5, y + 7, "blue4 stone6", 1);
        }
        canvas.Put(Plate([(-13, -52), (13, -52), (0, -74)], 1, 2), "rust5-6 sand7", add: -0.2);
        canvas.Type(-1.4, -66, ".11/11./.11/.1.", "ink ink");
    }, size) { Muzzles = [(20, -160), (84, -60)] };

    /// <summary>It collects: bills, tin, whoever still owes.</summary>
    public static Creature Tornado(double size) => new(canvas =>
    {
        Ramp wind = "dusk stone1-5";
        for (int ring = 0; ring < 11; ring++)
        {
            // The funnel is built from the ground up. Its half width grows faster than its height,
            // from 9 at ring 0 to 75 at ring 10, and the sine lets the middle sway by up to 7.
            // Rings are 11.6 apart but at least 20 high, so no gap opens between them.
            double y = -6 - ring * 11.6, half = 9 + ring * ring * 0.42 + ring * 2.4, x = Angle.Sin(ring * 0.8) * 7;
            // The texture cycles through -0.8, 0 and 0.8 in slightly slanted bands. Adding 400
            // keeps the sum positive although y is negative here; below zero the remainder in C#
            // turns negative and the cycle would break. At (0, -60) the sum is 304, the band 101,
            // the remainder 2 and the result 0.8.
            canvas.Flesh(Ball(x, y, half, 10 + ring * 0.5, ring % 2 * 8 - 4), wind, ring * 0.06 - 0.3, Edge.Soft, (u, v) => (Math.Floor((v * 1.6 + u * 0.16 + 400) / 3) % 3 - 1) * 0.8);
        }
        foreach (var (x, y, turn, width) in new[] { (-56, -104, 20, 13), (50, -70, -24, 11), (-34, -48, 34, 10), (70, -112, 12, 12), (26, -24, -14, 9), (-70, -76, -30, 10), (4, -130, 8, 12), (40, -136, 30, 10) })
        {
            // The sheet is laid around the origin so that At turns it about its own middle. Its
            // lines of writing stay level and are only half as wide, which keeps them on the paper
            // when it is tilted.
            canvas.Put(Block(-width / 2.0, -width * 0.7, width, width * 1.4, 0.3, 1).At(x, y, turn), "sand4-7 stone6", add: 0.4);
            foreach (int line in new[] { -4, -1, 2 }) canvas.Stroke(x - width * 0.25, y + line, x + width * 0.25, y + line, "rust3");
        }
        foreach (var (x, y, turn) in new[] { (-46, -128, -20), (58, -92, 30), (-28, -26, 15) })
        {
            canvas.Put(Plate([(-14, -7), (12, -9), (15, 6), (-11, 8)], 0.4, 1.8).At(x, y, turn), "rusty", add: 0.4);
            canvas.Stroke(x - 8, y, x + 8, y - 1, "bark1");
        }
        // A face that knows your name.
        canvas.Put(Plate([(-22, -102), (-4, -94), (-6, -86), (-20, -90)], 1.4, 2), "ink rust2-4 rust6", add: 0.4);
        // The other eye mirrored about x = 6: -22 becomes 34 and -4 becomes 16. Move one and the
        // other has to follow.
        canvas.Put(Plate([(34, -102), (16, -94), (18, -86), (32, -90)], 1.4, 2), "ink rust2-4 rust6", add: 0.4);
        canvas.Fill(Lump([(-14, -78), (6, -72), (28, -78), (22, -56), (6, -50), (-8, -56)], 1.6, 4, 0), "ink dusk", 0.4, Edge.Ink);
        // The upper row runs left to right and the lower one right to left. The direction decides
        // to which side the teeth point, so both bite into the mouth.
        canvas.Teeth(-12, -76, 27, -76, 6, 7);
        canvas.Teeth(19, -56, -6, -56, 4, 5);
        canvas.Sand(-26, 28, 2, 7);
    }, size) { Feet = (0, 2), Muzzles = [(8, -66)] };
}
