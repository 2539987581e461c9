/*
 * Builds weapons from simple shapes and paints them on a canvas wherever a hand holds them. Parts
 * looks up the list of shapes by the weapon's name, in coordinates round the grip, and Draw moves,
 * turns and paints them. The order within a list matters, because later shapes cover earlier ones.
 * A new weapon needs only a new case in Parts, as long as it keeps the grip at the origin and
 * points to the left.
 */
using static Vantor.ContentTool.Shape;

namespace Vantor.ContentTool;

/// <summary>What each member of the party likes best. All point to the left and are held at the origin.</summary>
public static class Weapons
{
    /// <summary>
    /// An empty name paints nothing. An unknown one throws before the first shape is painted, since
    /// the whole list is made before the loop begins.
    /// </summary>
    public static void Draw(Canvas canvas, string weapon, (double X, double Y, double Turn) place)
    {
        // All shapes get the same place and turn, so the weapon stays in one piece. Held at (50,
        // 30) without a turn, the rifle's barrel runs from (49, 30) to (37, 30). The last value
        // lets shapes of one paint stand out from each other, as the machine gun's barrel with 1
        // does from its body with 0.6.
        foreach (var (shape, ramp, add) in Parts(weapon)) canvas.Put(shape.At(place.X, place.Y, place.Turn), ramp, add);
    }

    /// <summary>From back to front: shape, paint, how much lighter.</summary>
    public static (Shape, Ramp, double)[] Parts(string weapon) => weapon switch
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
        "cane" => [(Limb(10, 0, 0.9, -13, 0, 0.7), "gun", 0.4), (Ball(10, 0, 1.8), "brass", 0.4)],
        "slingshot" =>
        [
            (Limb(2, 3, 1, -1, 0, 1).And(Limb(-1, 0, 1, -6, -1, 0.9)).And(Limb(-1, 0, 1, -2, -6, 0.9)), "wood", 0.8),
            (Limb(-6, -1, 0.6, 2, -7, 0.6).And(Limb(-2, -6, 0.6, 2, -7, 0.6)), "rust2-4", 0.4),
            (Ball(3, -7, 1.8), "steel", 0.4),
        ],
        "harpoon" =>
        [
            (Limb(8, 0, 0.9, -9, 0, 0.9), "brass", 0.2),
            (Plate([(-14, 0), (-8, -3), (-9, 0), (-8, 3)], 0.3, 1.2), "steel", 0.8),
            (Block(-3, -1.6, 6, 4, 0.4, 1.4), "gun", 0.4),
        ],
        "bottle" => [(Limb(1, 0, 2.2, -5, -2, 2.2), "ink olive2 acid1-2", 0.2), (Limb(-6, -2.4, 1, -9, -3.4, 0.9), "ink olive2 acid1-2", 0.6)],
        "pipe" => [(Limb(4, 2, 1.2, -12, -5, 1.2), "steel", 0.2), (Ball(-12, -5, 2), "steel", 0.6)],
        "knife" => [(Limb(3, 0, 1.1, -1, 0, 1.1), "wood", 0.4), (Plate([(-1, -1.6), (-9, 0.4), (-1, 1.4)], 0.2, 1), "steel", 0.8)],
        "grenade" => [(Ball(-2, -2, 3, 3.4), "olive1-5", 0.2), (Block(-3.4, -7, 3, 2.4, 0.2, 0.8), "steel", 0.6)],
        "dynamite" =>
        [
            (Block(-5, -6, 2.6, 9, 0.4, 1.2).And(Block(-2, -6, 2.6, 9, 0.4, 1.2)).And(Block(1, -6, 2.6, 9, 0.4, 1.2)), "rust1-4", 0.4),
            (Limb(-1, -6, 0.6, -4, -10, 0.6), "sand6 sand7", 0),
            (Ball(-4.6, -11, 1.7), "rust5-6 stone6", 0.6),
        ],
        "megaphone" => [(Plate([(1, -1.6), (1, 1.6), (-10, 5), (-10, -5)], 0.4, 2), "rust2-5", 0.2), (Limb(0, 1, 1, 1, 4, 1), "gun", 0.6)],
        "ticket" => [(Plate([(1, -6), (-6, -7), (-7, 2), (0, 3)], 0.2, 0.8), "sand6-7 stone6", 0.4), (Limb(-1, -3, 0.5, -5, -3.6, 0.5).And(Limb(-1, 0, 0.5, -5, -0.6, 0.5)), "rust3", 0)],
        "" => [],
        _ => throw new ArgumentException($"Nobody can draw the weapon '{weapon}'."),
    };
}
