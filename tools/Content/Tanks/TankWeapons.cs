/*
 * Holds the table of weapons a tank can carry: for each a kind, the point its shots leave from and
 * a routine that paints it. Point and painting are both measured from the weapon's mount, with x
 * falling towards the front and y falling upwards. TankPictures looks entries up by name, has Draw
 * painted at WeaponSize and hangs the result on a hole's mount. It scales and rounds Muzzle on its
 * own, without looking at the picture, so the two must be changed together. Within a routine later
 * calls paint over earlier ones.
 */
using static Vantor.ContentTool.Shape;

namespace Vantor.ContentTool;

/// <summary>The three kinds of weapon that a hole can take, by the names of the parts in a tank's model.</summary>
public enum WeaponKind { Main, Second, Special }

/// <summary>A tank's weapon, pointing to the left. Its zero point is its mount.</summary>
public sealed record TankWeapon(WeaponKind Kind, (double X, double Y) Muzzle, Action<Canvas> Draw);

public static class TankWeapons
{
    static readonly Ramp Light = "teal2 teal4-5 stone6";

    /// <summary>
    /// The key is also the sprite's name on the sheet and in the text of Mounts, and a chassis
    /// names its weapons by it, so a rename must reach the chassis too. Kind decides the depth:
    /// outside the gun spots, Special goes behind the turret with order 1 and the others go before
    /// it with 4. A Muzzle of (-45, 0) becomes (-29, 0) pixels, since -45 * 0.65 is -29.25.
    /// </summary>
    public static readonly Dictionary<string, TankWeapon> All = new()
    {
        ["gun_long"] = new(WeaponKind.Main, (-45, 0), canvas =>
        {
            canvas.Put(Limb(0, 0, 3.6, -14, 0, 3.4), "gun");
            canvas.Put(Limb(-14, 0, 2.7, -40, 0, 2.5), "gun", add: 0.5);
            canvas.Put(Block(-28, -3, 8, 6, 0.5, 2.5), "gun");
            canvas.Put(Block(-45, -4, 9, 8, 0.5, 2.5), "gun", add: 0.4);
            canvas.Stroke(-41, -2, -41, 2, "ink");
        }),
        ["gun_short"] = new(WeaponKind.Main, (-27, 0), canvas =>
        {
            canvas.Put(Limb(0, 0, 3.8, -12, 0, 3.4), "gun");
            canvas.Put(Limb(-12, 0, 2.6, -26, 0, 2.6), "gun", add: 0.5);
            canvas.Put(Block(-28, -3.4, 5, 7, 0.5, 2), "gun", add: 0.4);
        }),
        // Thin as a sting.
        ["gun_needle"] = new(WeaponKind.Main, (-46, 1), canvas =>
        {
            canvas.Put(Limb(0, 0, 3.6, -10, 0, 3), "gun");
            canvas.Put(Limb(-10, 0, 1.9, -46, 1, 1.4), "gun", add: 0.8);
            canvas.Put(Block(-18, -3, 5, 6, 0.5, 2), "brass");
        }),
        ["gun_heavy"] = new(WeaponKind.Main, (-46, 0), canvas =>
        {
            canvas.Put(Limb(0, 0, 5, -16, 0, 4.6), "gun", add: 0.1);
            canvas.Put(Limb(-16, 0, 3.5, -38, 0, 3.2), "gun", add: 0.4);
            canvas.Put(Block(-47, -6, 6, 12, 0.6, 2.6), "gun", add: 0.4);
            canvas.Put(Block(-39.5, -5, 5, 10, 0.6, 2.6), "gun", add: 0.2);
        }),
        ["gun_fat"] = new(WeaponKind.Main, (-30, -2), canvas =>
        {
            // The barrel climbs two units on its way to the front, so the sleeve, the bore and
            // Muzzle are centred on y -2 as well.
            canvas.Put(Limb(0, 0, 5, -24, -2, 4.4), "gun", add: 0.2);
            canvas.Put(Block(-30, -8, 8, 12, 0.6, 3), "gun", add: 0.3);
            canvas.Fill(Ball(-30, -2, 1.6, 4), "ink");
            canvas.Put(Block(-12, -6.4, 4, 11, 0.4, 2), "gun");
        }),
        ["gun_twin"] = new(WeaponKind.Main, (-37, 0), canvas =>
        {
            // Two barrels at y -4 and 3 share one Muzzle between them; the block after the loop
            // covers both and ties them together.
            foreach (int y in new[] { -4, 3 })
            {
                canvas.Put(Limb(0, y, 2.2, -34, y, 1.9), "gun", add: 0.6);
                canvas.Put(Block(-38, y - 2.8, 6, 5.6, 0.3), "gun", add: 0.4);
            }
            canvas.Put(Block(-10, -7, 8, 13, 0.6), "gun");
        }),
        ["gun_beam"] = new(WeaponKind.Main, (-36, 0), canvas =>
        {
            canvas.Put(Plate([(-30, -2), (-10, -5), (2, -5), (2, 5), (-10, 5), (-30, 2)], 0.6, 3), "steel");
            // The top is minus half the height, so each ring stays centred on y 0 while it
            // shrinks: 10.2 high at x 9, 7 high at x 25.
            foreach (int x in new[] { 9, 17, 25 }) canvas.Put(Block(-x, -6 + x * 0.1, 3, 12 - x * 0.2, 0.3, 1), Light, add: 0.8);
            canvas.Put(Ball(-33, 0, 4), "teal2-5 stone6", add: 0.4);
        }),
        ["machine_gun"] = new(WeaponKind.Second, (-34, -6), canvas =>
        {
            // The barrel lies 6 units above the mount, and Muzzle with it.
            canvas.Put(Limb(-8, -6, 1.8, -34, -6, 1.5), "gun", add: 0.8);
            canvas.Put(Block(-24, -8, 12, 4.4, 0.3, 1.4), "gun", add: 0.2);
            canvas.Put(Block(-12, -10, 15, 7, 0.5), "gun", add: 0.2);
            canvas.Put(Block(-7, -5, 7, 6, 0.3, 1.5), "bark1 sand2-3 sand5");
        }),
        ["flame_gun"] = new(WeaponKind.Second, (-33, -5), canvas =>
        {
            canvas.Put(Limb(6, -5, 4.4, -6, -5, 4.4), "rust");
            canvas.Put(Limb(-10, -5, 2, -26, -5, 1.9), "gun", add: 0.4);
            canvas.Put(Plate([(-33, -9.5), (-25, -7), (-25, -3), (-33, -0.5)], 0.3, 1.5), "gun", add: 0.3);
            canvas.Fill(Ball(-33, -5, 1.4, 2.4), "rust5");
            canvas.Put(Block(-4, -2, 6, 4, 0.2, 1), "gun");
        }),
        ["harpoon"] = new(WeaponKind.Second, (-35, -6), canvas =>
        {
            canvas.Put(Limb(-8, -6, 1.5, -29, -6, 1.3), "brass");
            canvas.Put(Plate([(-37, -6), (-28, -10.5), (-30, -6), (-28, -1.5)], 0.3, 1.4), "steel", add: 0.6);
            canvas.Put(Block(-12, -9.5, 15, 7, 0.6), "gun");
            canvas.Put(Ball(-1, -2, 4), "wood", add: 0.4);
        }),
        ["laser"] = new(WeaponKind.Second, (-31, -6), canvas =>
        {
            canvas.Put(Limb(-8, -6, 2.8, -26, -6, 2), "steel");
            canvas.Put(Ball(-29, -6, 2.8), "rust2-5 stone6", add: 0.5);
            canvas.Put(Block(-10, -11, 14, 9, 1), "steel");
            canvas.Stroke(-6, -7, 0, -7, "rust4");
        }),
        ["rockets"] = new(WeaponKind.Special, (-19, -13), canvas =>
        {
            canvas.Put(Plate([(-8, 0), (-6, -8), (4, -8), (5, 0)], 0.5), "steel");
            canvas.Put(Plate([(-18, -19), (18, -23), (20, -10), (-16, -6)], 1, 2.5), "steel", add: -0.4);
            // Each tube steps 0.4 right and 4.2 down, along the slanted front of the box; the
            // middle one, at y -12.8, is level with Muzzle.
            for (int tube = 0; tube < 3; tube++) canvas.Put(Ball(-17.4 + tube * 0.4, -17 + tube * 4.2, 2.2), "rust", add: 0.6, edge: Edge.Soft);
            canvas.Seam(-5, -20, -3, -8);
            canvas.Stroke(2, -16, 12, -17, "rust3");
        }),
        ["coil"] = new(WeaponKind.Special, (0, -28), canvas =>
        {
            canvas.Put(Block(-7, -6, 14, 6, 0.6), "steel");
            // Four rings from y -9 up to -21, narrowing from 6.4 to 3.7; the ball above them is
            // where Muzzle lies.
            for (int ring = 0; ring < 4; ring++) canvas.Put(Ball(0, -9 - ring * 4, 6.4 - ring * 0.9, 2.4), "rust", add: 0.4);
            canvas.Put(Ball(0, -28, 5.8), "blue1-4 stone6", add: 0.2);
        }),
        ["mortar"] = new(WeaponKind.Special, (-12, -26), canvas =>
        {
            canvas.Put(Plate([(-10, 0), (-6, -7), (8, -7), (12, 0)], 0.5), "steel");
            canvas.Put(Limb(5, -6, 5.8, -10, -24, 5.2), "gun");
            canvas.Put(Ball(-11, -25.5, 5.6, 3.6, -42), "gun", add: 0.8);
            // Same centre and tilt as the ball before it, so a rim stays all round; move the two
            // together.
            canvas.Fill(Ball(-11, -25.5, 3.6, 2.1, -42), "ink");
            canvas.Put(Plate([(-4, -14), (3, -20), (5, -18), (-2, -12)], 0.3, 1), "gun", add: 0.4);
        }),
        ["dish"] = new(WeaponKind.Special, (-14, -18), canvas =>
        {
            canvas.Put(Limb(2, 0, 2.4, 0, -14, 2), "steel");
            canvas.Put(Ball(-4, -18, 6, 13, -18), "steel", add: -0.2);
            canvas.Put(Ball(-6, -17.4, 4.4, 10.4, -18), "dusk stone1-3", add: -0.4, edge: Edge.None);
            canvas.Put(Limb(-5, -17, 1, -14, -19, 1), "brass");
            canvas.Put(Ball(-14.5, -19, 2.4), "rust3-5 stone6", add: 0.4);
        }),
    };
}
