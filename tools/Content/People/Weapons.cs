using static Vantor.ContentTool.Shape;

namespace Vantor.ContentTool;

/// <summary>What each member of the party likes best. All point to the left and are held at the origin.</summary>
public static class Weapons
{
    public static void Draw(Canvas canvas, string weapon, (double X, double Y, double Turn) place)
    {
        foreach (var (shape, ramp, add) in Parts(weapon)) canvas.Put(shape.At(place.X, place.Y, place.Turn), ramp, add);
    }

    static (Shape, Ramp, double)[] Parts(string weapon) => weapon switch
    {
        "rifle" =>
        [
            (Plate([(7, 1), (-2, 1.2), (-2, -1.2), (7, -2.4)], 0.2, 1.2), "bark1 sand1-3", 0),
            (Limb(-1, 0, 1, -13, 0, 0.8), "gun", 1),
        ],
        "machine gun" =>
        [
            (Plate([(8, 1.4), (2, 1), (2, -1), (8, -2)], 0.2, 1.2), "bark1 sand1-3", 0),
            (Limb(-4, 0, 1.1, -13, 0, 1.1), "gun", 1),
            (Block(-5, -2, 8, 4.4, 0.3, 1.2), "gun", 0.6),
            (Block(-2, 2, 4, 3, 0.3, 1.2), "olive2-5", 0),
        ],
        "wrench" =>
        [
            (Limb(6, 0, 1.2, -8, 0, 1.2), "steel", 0.4),
            (Plate([(-8, -2.4), (-13, -3.6), (-13, -1.4), (-10.6, -0.8), (-10.6, 0.8), (-13, 1.4), (-13, 3.6), (-8, 2.4)], 0.4, 1.4), "steel", 0.6),
        ],
        "syringe" =>
        [
            (Limb(8, 0, 0.6, 3, 0, 0.6), "steel", 1),
            (Limb(-9, 0, 0.6, -14, 0, 0.5), "steel", 2),
            (Block(-8, -2.2, 12, 4.4, 0.5, 1.6), "teal2-5 stone6", 0),
            (Block(4, -3, 1.6, 6, 0.2, 1), "steel", 0.6),
        ],
        "brush" =>
        [
            (Limb(9, 0, 1, -7, 0, 1), "wood", 0.8),
            (Block(-9, -1.8, 3, 3.6, 0.2, 1), "steel", 0.6),
            (Lump([(-9, -1.8), (-12, -2.4), (-16, 0.6), (-12, 2.2), (-9, 1.8)], 0.4, 2, 1), "violet1-4", 0.6),
        ],
        "cane" => [(Limb(10, 0, 0.9, -13, 0, 0.7), "gun", 0.4), (Ball(10, 0, 1.8), "brass", 0.4)],
        "" => [],
        _ => throw new ArgumentException($"Nobody can draw the weapon '{weapon}'."),
    };
}
