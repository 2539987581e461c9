/*
 * Draws vehicle hulls from the side, front to the left, with y growing downwards and the ground
 * near 0. A Hull gets a delegate that paints on the canvas it is handed, in the tank's paint and
 * for one animation frame, and then two points that lie within about two units of the upper
 * outline. Painting runs from back to front, so the order of calls decides what hides what.
 * Whoever moves a roof or deck has to move the two points with it.
 */
using static Vantor.ContentTool.Shape;

namespace Vantor.ContentTool;

/// <summary>Hulls on wheels.</summary>
public static class CarHulls
{
    /// <summary>
    /// Declared ahead of the hulls because static fields are initialised in the order of the text.
    /// </summary>
    static readonly Ramp Glass = "ink teal1-2 teal4-5", Shade = "ink dusk";

    public static readonly Hull SixWheels = new((canvas, paint, frame) =>
    {
        // The dark underbody comes first: the body ends at y -20 and this reaches down to -12, so
        // it shows as a strip of shadow between the wheels.
        canvas.Put(Plate([(-54, -22), (44, -22), (38, -12), (-46, -12)], 1), "ink dusk stone1");
        canvas.Put(Plate([(-68, -28), (-58, -40), (-40, -44), (44, -44), (54, -36), (54, -20), (-64, -20)], 1.5, 4), paint, texture: TankFittings.Falling(-34));
        // Taken right after the body, since parts put later would make another one the last; Rust
        // needs this number further down.
        int first = canvas.LastPart;
        // Wheel arches. The cut at y -15 keeps the upper half of the ball, and its 14 by 13
        // against the wheel's 11 leaves a dark rim once the wheel is painted over it.
        foreach (int x in new[] { -44, -6, 32 }) canvas.Fill(Ball(x, -16, 14, 13).Where((_, y) => y < -15), Shade, 0.5, Edge.Ink);
        canvas.Rust(6, 0.7, first);
        foreach (int x in new[] { -44, -6, 32 }) canvas.Wheel(x, -12, 11, paint, frame, 3.6);
        canvas.Put(Plate([(-56, -38), (-42, -41), (-42, -33), (-59, -33)], 0.3, 1), Glass, add: 0.6);
        canvas.Seam(-25, -42, -25, -30);
        canvas.Seam(13, -42, 13, -30);
        foreach (int x in new[] { -20, -10, 0 }) canvas.Fill(Block(x, -39, 6, 3, 0.2), Shade, 0.5, Edge.Soft);
        canvas.Lamp(-63, -27, 3);
        // A spare wheel: its frame is fixed at 0, so it stands still while the running wheels
        // follow the frame.
        canvas.Wheel(46, -40, 7, "steel", 0);
        canvas.Crate(20, -50);
        canvas.Crate(28, -50);
    }, (-4, -43), (26, -46));

    /// <summary>Open, for those who like wind and sand.</summary>
    public static readonly Hull Jeep = new((canvas, paint, frame) =>
    {
        canvas.Put(Plate([(-46, -22), (44, -22), (40, -12), (-42, -12)], 1), "ink dusk stone1");
        // Put before the body, whose rear edge at x 48 then hides the left part of this spare
        // wheel.
        canvas.Wheel(50, -34, 9, "steel", 0, 3);
        // Seats and the wheel behind the low door.
        canvas.Put(Plate([(-6, -50), (2, -52), (6, -32), (-6, -32)], 1, 2), "bark1 sand1-3", add: 0.2);
        canvas.Stroke(-20, -42, -14, -46, "gun", 1);
        canvas.Put(Plate([(-60, -32), (-54, -38), (-24, -41), (-20, -36), (-14, -31), (12, -31), (18, -40), (46, -40), (48, -20), (-60, -20)], 1, 3), paint, texture: TankFittings.Falling(-30));
        int first = canvas.LastPart;
        foreach (int x in new[] { -38, 30 }) canvas.Fill(Ball(x, -16, 14, 14).Where((_, y) => y < -14), Shade, 0.5, Edge.Ink);
        canvas.Rust(41, 0.7, first);
        foreach (int x in new[] { -38, 30 }) canvas.Wheel(x, -12, 11.5, paint, frame, 4);
        canvas.Put(Limb(-24, -41, 1.2, -16, -60, 1.2), "steel", add: 0.4);
        canvas.Put(Plate([(-21, -44), (-15, -58), (-13, -58), (-18, -43)], 0.2, 1), Glass, add: 1, edge: Edge.None);
        canvas.Lamp(-59, -30);
        // Three slots of the grille, at y -27, -25 and -23.
        for (int y = -27; y <= -23; y += 2) canvas.Stroke(-61, y, -57, y, Shade);
        canvas.Can(-8, -29, "olive");
        canvas.Crate(36, -47, 10, 7);
        // A small picture written row by row, rows parted by "/": here three wide and four high.
        canvas.Type(0, -28, ".1./111/.1./1.1", "stone3 stone6");
    }, (22, -39), (42, -40));

    /// <summary>A van with a red cross.</summary>
    public static readonly Hull Ambulance = new((canvas, paint, frame) =>
    {
        canvas.Put(Plate([(-52, -22), (50, -22), (46, -12), (-46, -12)], 1), "ink dusk stone1");
        canvas.Put(Plate([(-64, -30), (-60, -38), (-42, -42), (-32, -60), (-28, -62), (54, -62), (57, -58), (57, -18), (-64, -18)], 1, 3), paint, texture: TankFittings.Falling(-40));
        int first = canvas.LastPart;
        // The red band has two tones: the rows above y -28 get 1.5, the rest down to -25 get 0.6.
        // It precedes the arches, whose tops reach up to it and must stay whole.
        canvas.Fill(Plate([(-63, -30), (57, -30), (57, -25), (-64, -25)], 0), "rust2-4", (_, y) => y < -28 ? 1.5 : 0.6);
        foreach (int x in new[] { -38, 34 }) canvas.Fill(Ball(x, -15, 14, 13).Where((_, y) => y < -14), Shade, 0.5, Edge.Ink);
        canvas.Rust(17, 0.73, first);
        foreach (int x in new[] { -38, 34 }) canvas.Wheel(x, -11.5, 11, "steel", frame, 3.4);
        canvas.Put(Plate([(-39, -42), (-30, -57), (-24, -57), (-24, -42)], 0.3, 1), Glass, add: 0.6);
        canvas.Put(Block(-19, -57, 13, 15, 0.3, 1), Glass, add: 0.2);
        canvas.Seam(-22, -60, -22, -20);
        canvas.Seam(-3, -60, -3, -20);
        // The cross in twelve corners around (24.5, -47.5): both bars are 17 long and 7 wide, so a
        // change to one corner needs its counterparts changed too.
        canvas.Fill(Plate([(21, -56), (28, -56), (28, -51), (33, -51), (33, -44), (28, -44), (28, -39), (21, -39), (21, -44), (16, -44), (16, -51), (21, -51)], 0), "rust3", edge: Edge.Soft);
        // The roof light has one set of colours in frame 0 and a brighter one in the others, which
        // makes it flash as the wheels turn. Its foot at y -62 rests on the roof.
        canvas.Put(Block(45, -69, 11, 7, 1, 2), frame == 0 ? "blue1-4" : "blue2-4 stone6", add: 0.4);
        canvas.Lamp(-62, -33, 3);
        canvas.Rivets(6, -59, 50, -59, 9);
    }, (12, -61), (32, -62));

    /// <summary>Long bonnet, round fenders, brass lamps: from a time when cars had manners.</summary>
    public static readonly Hull OldCar = new((canvas, paint, frame) =>
    {
        canvas.Put(Plate([(-48, -24), (50, -24), (46, -13), (-44, -13)], 1), "ink dusk stone1");
        canvas.Wheel(58, -30, 9, "brass", 0, 3);
        canvas.Put(Plate([(-54, -44), (-6, -46), (-6, -18), (-54, -20)], 1.5, 4), paint, texture: TankFittings.Falling(-34));
        // Read between bonnet and cabin, so it stands for the bonnet although the cabin is put
        // before Rust runs.
        int first = canvas.LastPart;
        canvas.Put(Plate([(-8, -46), (-2, -64), (40, -64), (50, -54), (54, -20), (-8, -18)], 1.5, 4), paint, texture: TankFittings.Falling(-40));
        canvas.Rust(51, 0.76, first);
        canvas.Put(Plate([(-6, -66), (42, -66), (46, -61), (-8, -61)], 0.8, 2), "ink dusk stone1-2", add: 0.2);
        canvas.Put(Plate([(-1, -47), (3, -58), (15, -58), (15, -47)], 0.5, 1), Glass, add: 0.4);
        canvas.Put(Plate([(21, -58), (35, -58), (40, -52), (40, -47), (21, -47)], 0.5, 1), Glass, add: 0.1);
        canvas.Seam(18, -60, 18, -22);
        // Five louvres in the bonnet, from x -42 to -18; the next step, -12, is past the limit.
        for (int x = -42; x <= -14; x += 6) canvas.Seam(x, -40, x, -28);
        // Radiator and lamp.
        canvas.Put(Plate([(-60, -46), (-54, -48), (-54, -18), (-60, -18)], 0.8, 2), "brass");
        foreach (int y in new[] { -40, -34, -28 }) canvas.Stroke(-60, y, -56, y, "bark1");
        foreach (int x in new[] { -38, 38 })
        {
            // Layers from the outside in: painted fender, dark arch, wheel. Another order would
            // bury the smaller ones.
            canvas.Put(Ball(x, -15, 18, 16).Where((_, y) => y < -15), paint, add: -0.2, shadow: 1);
            canvas.Fill(Ball(x, -13, 13, 13).Where((_, y) => y < -13), Shade, 0.5, Edge.Ink);
            canvas.Wheel(x, -11.5, 11, "brass", frame, 3);
        }
        // The running board spans x -22 to 22 and overlaps each fender, which ends at 20 from the
        // middle, by two units; hence it comes after them.
        canvas.Put(Block(-22, -18, 44, 4, 0.6, 1.4), "steel", add: 0.2);
        canvas.Lamp(-62, -38, 4.6);
        canvas.Stroke(-2, -44, 3, -44, "brass", 4);
    }, (22, -64), (44, -62));

    /// <summary>
    /// Bonnet, cabin and boot are a single outline, so one part number is enough for the rust. This
    /// hull brings its own checkers and sign, and a chassis that uses it needs no marks for them.
    /// </summary>
    public static readonly Hull Taxi = new((canvas, paint, frame) =>
    {
        canvas.Put(Plate([(-50, -20), (50, -20), (46, -12), (-46, -12)], 1), "ink dusk stone1");
        canvas.Put(Plate([(-66, -30), (-60, -36), (-30, -40), (-16, -56), (26, -56), (40, -40), (60, -37), (62, -18), (-66, -18)], 1.2, 3.4), paint, texture: TankFittings.Falling(-34));
        int first = canvas.LastPart;
        foreach (int x in new[] { -40, 38 }) canvas.Fill(Ball(x, -14, 13, 13).Where((_, y) => y < -13), Shade, 0.5, Edge.Ink);
        canvas.Rust(61, 0.72, first);
        foreach (int x in new[] { -40, 38 }) canvas.Wheel(x, -11, 10.5, "steel", frame, 3.4);
        canvas.Put(Plate([(-24, -40), (-13, -53), (0, -53), (0, -40)], 0.4, 1), Glass, add: 0.5);
        canvas.Put(Plate([(6, -53), (24, -53), (34, -40), (6, -40)], 0.4, 1), Glass, add: 0.1);
        canvas.Seam(3, -38, 3, -20);
        canvas.Checkers(-24, 24, -32);
        canvas.Lamp(-64, -30, 3);
        // The bumpers stick out four units beyond the body at either end: -70 against -66 here, 66
        // against 62 at the back.
        canvas.Put(Block(-70, -21, 10, 4, 0.5, 1.4), "steel", add: 0.5);
        canvas.Put(Block(56, -21, 10, 4, 0.5, 1.4), "steel", add: 0.3);
        canvas.TaxiSign(-18, -64);
    }, (16, -55), (46, -39));

    /// <summary>A gun carriage behind sandbags.</summary>
    public static readonly Hull Carriage = new((canvas, paint, frame) =>
    {
        canvas.Put(Plate([(-58, -26), (54, -26), (50, -12), (-54, -12)], 1, 3), paint, add: -0.3);
        canvas.Rust(91, 0.66, canvas.LastPart);
        foreach (int x in new[] { -44, -16, 14, 42 }) canvas.Wheel(x, -11, 11, paint, frame, 3);
        canvas.Put(Limb(48, -22, 2.6, 68, -10, 2.4), "steel");
        // Two rows of sandbags, laid like bricks: seven from x -58, then six from x -50 and 8
        // higher, which is just the height of a bag. Bags are 14 wide at steps of 15, so a gap of
        // one parts them. The upper row gets more light, 0.4 instead of 0.1.
        for (int row = 0; row < 2; row++)
            for (int x = -58 + row * 8; x < 46 - row * 10; x += 15) canvas.Put(Block(x, -35 - row * 8, 14, 8, 2.4, 3.4), "sand2-5", add: 0.1 + row * 0.3);
        canvas.Lamp(-60, -24, 3.4);
    }, (0, -42), (34, -42));
}
