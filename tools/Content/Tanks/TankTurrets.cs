using static Vantor.ContentTool.Shape;

namespace Vantor.ContentTool;

/// <summary>A turret seen from the left. Its zero point is the middle of its ring.</summary>
/// <param name="Gun">Mount of the gun: drawn behind the turret.</param>
/// <param name="Top">Mount of what stands on the roof.</param>
/// <param name="Back">Mount of what looks over the roof from behind.</param>
public sealed record Turret(Action<Canvas, Ramp> Draw, (double X, double Y) Gun, (double X, double Y) Top, (double X, double Y) Back);

public static class TankTurrets
{
    public static readonly Turret Classic = new((canvas, paint) =>
    {
        canvas.Stroke(23, -19, 28, -42, "gun", 3);
        canvas.Put(Plate([(-26, -1), (-22, -15), (-10, -22), (14, -23), (26, -17), (28, -7), (22, 0)], 1.5, 5), paint, texture: TankFittings.Falling(-13));
        canvas.Put(Block(-8, -27, 16, 4, 1), paint);
        canvas.Put(Block(15, -17, 13, 9, 1), paint, add: -0.4);
        canvas.Put(Plate([(-30, -14), (-22, -16), (-20, -3), (-28, -3)], 1.5, 3), paint, add: 0.2);
        canvas.Rust(9, 0.72);
        canvas.Rivets(-15, -4, 11, -4, 8);
    }, (-28, -9), (0, -27), (18, -23));

    /// <summary>Cast in one piece.</summary>
    public static readonly Turret Round = new((canvas, paint) =>
    {
        canvas.Put(Lump([(-18, -2), (-14, -12), (-2, -18), (12, -16), (20, -8), (20, -2)], 4, 12), paint, gain: 0.85);
        canvas.Put(Block(-24, -2, 48, 3, 0.8, 1.5), paint, add: -0.4);
        canvas.Put(Ball(-20, -9, 6, 7), paint);
        canvas.Rust(3, 0.72);
        canvas.Put(Block(0, -25, 13, 4, 1), paint);
        canvas.Put(Ball(-8, -11, 3, 2.6), "rust2 rust4 rust6 stone6");
        canvas.Seam(9, -14, 10, -4);
    }, (-22, -9), (6, -25), (18, -16));

    /// <summary>Flat and sharp.</summary>
    public static readonly Turret Sharp = new((canvas, paint) =>
    {
        canvas.Put(Plate([(-32, -4), (-20, -14), (16, -16), (34, -10), (34, -2), (-24, 0)], 1, 4), paint, texture: TankFittings.Falling(-8));
        canvas.Put(Plate([(-32, -3), (-18, -9), (-8, -1)], 0.5, 2), paint, add: 0.4);
        canvas.Put(Block(-4, -20, 14, 4, 0.6, 1.5), paint);
        canvas.Rust(4, 0.75);
        canvas.Seam(12, -13, 12, -2);
        canvas.Put(Block(-16, -17, 8, 4, 0.4, 1), "ink teal2 teal4", add: 0.2);
    }, (-28, -6), (2, -20), (24, -14));

    /// <summary>Upright walls, a thick shield, a cupola.</summary>
    public static readonly Turret Square = new((canvas, paint) =>
    {
        canvas.Put(Block(22, -18, 13, 12, 0.8), paint, add: -0.5);
        canvas.Put(Plate([(-20, 0), (-20, -21), (-14, -23), (18, -23), (24, -18), (24, 0)], 0.8, 3.4), paint, texture: TankFittings.Falling(-12));
        canvas.Put(Plate([(-27, -19), (-20, -20), (-20, -2), (-27, -3)], 0.8, 2.4), paint, add: 0.3);
        canvas.Put(Block(2, -29, 14, 6, 0.8), paint, add: 0.1);
        canvas.Rust(19, 0.78);
        canvas.Fill(Block(4, -27.4, 9, 1.6, 0), "ink");
        canvas.Put(Limb(-14, -22, 1.5, -14, -27, 1.5), "steel", add: 0.4);
    }, (-25, -11), (8, -29), (22, -21));

    /// <summary>A small dome for the roofs of cars.</summary>
    public static readonly Turret Cupola = new((canvas, paint) =>
    {
        canvas.Put(Ball(0, -2, 15, 13).Where((_, y) => y < 0), paint, add: -0.2, gain: 0.9);
        canvas.Put(Block(-18, -2, 36, 4, 0.8, 1.5), paint, add: -0.4);
        canvas.Put(Block(-2, -18, 12, 4, 0.8, 1.6), paint, add: 0.1);
        canvas.Fill(Block(-12, -9, 6, 2, 0), "ink");
        canvas.Rivets(-2, -5, 10, -5, 5);
    }, (-12, -7), (4, -18), (14, -4));

    /// <summary>A steel shield on a post, with nobody's back covered.</summary>
    public static readonly Turret Shield = new((canvas, paint) =>
    {
        canvas.Put(Limb(0, 4, 3, 0, -12, 2.4), "steel");
        canvas.Put(Block(-5, -18, 14, 8, 0.6), "gun", add: 0.3);
        canvas.Put(Plate([(-12, -30), (-5, -32), (-3, -6), (-12, -4), (-15, -12)], 0.5, 2.2), paint, add: 0.2);
        canvas.Fill(Block(-11, -25, 5, 1.8, 0), "ink");
        canvas.Rust(77, 0.74);
    }, (-8, -14), (6, -18), (10, -6));
}
