/*
 * Builds winged monsters, each as a new Creature around a lambda that paints it on a Canvas. A
 * later call lies over an earlier one, so the order of the lines decides what is in front. The
 * lambdas draw in fixed units and hand size to Creature unused; Height and Feet are set beside
 * them in the initialiser. The methods don't call each other and share no state, so one bird can
 * change without the rest.
 */
using static Vantor.ContentTool.Anatomy;
using static Vantor.ContentTool.Shape;

namespace Vantor.ContentTool;

/// <summary>What has two wings.</summary>
public static class Birds
{
    /// <summary>On duty, hence the tie.</summary>
    public static Creature Vulture(double size) => new(canvas =>
    {
        Ramp feathers = "ink dusk stone1-3", skin = "rust1 skin1-3";
        canvas.Put(Plate([(-20, -14), (-34, -4), (-27, -3), (-16, -6)], 1, 2), feathers, add: -0.6);
        foreach (int x in new[] { -5, 2 })
        {
            canvas.Limbs(skin, x < 0 ? 0 : -0.8, (x, -8, 2), (x + 1, -2, 1.5));
            canvas.Limbs(skin, x < 0 ? 0 : -0.8, (x + 1, -1.2, 1.3), (x + 7, -1, 1));
        }
        canvas.Flesh(Ball(-4, -21, 16, 14, 30), feathers, texture: Rough(3, 1.4));
        // Both loops run backwards so that upper rows and left-hand feathers come last and overlap
        // the others like tiles. Row 2, feather 4 is first, from (1.4, -14) to (-5.4, -6); row 0,
        // feather 0 is last, from (-9, -28) to (-15, -20). The shade falls from 0.3 in the top row
        // to -0.1 in the lowest.
        for (int row = 2; row >= 0; row--)
            for (int i = 4; i >= 0; i--)
                canvas.Put(Limb(-9 + i * 3.6 - row * 2, -28 + row * 7, 3.6, -15 + i * 3.4 - row * 2, -20 + row * 7, 2), feathers, add: 0.3 - row * 0.2, gain: 0.85, edge: Edge.Soft);
        canvas.Flesh(Limb(6, -31, 4, 11, -40, 3.2).And(Limb(11, -40, 3.2, 17, -42, 3.4)), skin);
        for (int i = 0; i < 5; i++) canvas.Put(Ball(-1 + i * 3.4, -32 + i * 1.4, 4, 3.4), "stone3-6", add: 0.1, edge: Edge.Soft);
        canvas.Flesh(Ball(18, -43, 6, 5.4), skin, 0.3);
        canvas.Put(Limb(22, -42, 3, 29, -40, 2).And(Limb(29, -40, 2, 30, -35, 0.8)), "sand1-5", add: 0.4);
        // Has to stand before the lid, whose lower edge at -46 + 1.6 = -44.4 reaches just past the
        // eye's centre and leaves the lower half open.
        canvas.Eye(19, -44.6, 2.4, "stone5-6", 1);
        // It would rather sleep.
        canvas.Put(Ball(19, -46, 3, 1.6), skin, add: 0.2, edge: Edge.None);
        canvas.Put(Plate([(9, -28), (13, -29), (15, -26), (18, -13), (13, -8), (10, -14), (10, -25)], 0.4, 1.6), "rust1-4", add: 0.5);
        canvas.Stroke(11, -20, 15, -22, "rust5");
    }, size) { Feet = (0, 0) };

    /// <summary>It flies with somebody's lunch.</summary>
    public static Creature Gull(double size) => new(canvas =>
    {
        Ramp white = "stone2-6";
        // The far wing goes in before the body and at -1; the near wing follows after the body, so
        // the gull sits between the two.
        canvas.Put(Lump([(2, -4), (-6, -22), (4, -37), (16, -40), (14, -24), (12, -4)], 1, 4, 1), white, add: -1);
        canvas.Put(Plate([(-18, -3), (-32, -8), (-31, 1), (-18, 4)], 1, 2), white, add: -0.6);
        canvas.Flesh(Ball(-2, 0, 19, 9, -6), white, 0.2);
        canvas.Flesh(Ball(16, -8, 8, 7), white, 0.2, Edge.Soft);
        canvas.Put(Lump([(-10, -3), (-24, -18), (-34, -36), (-22, -34), (0, -20), (8, -4)], 1, 4, 1), white);
        canvas.Put(Plate([(-24, -26), (-36, -39), (-22, -36), (-14, -28)], 0.6, 2), "ink dusk stone1-2", edge: Edge.Soft);
        foreach (int i in new[] { 0, 1, 2 }) canvas.Stroke(-20 + i * 6, -19 + i * 2, -8 + i * 4, -6, "stone2");
        canvas.Put(Limb(22, -7, 2.4, 31, -5, 1.2), "rust4-6", add: 0.4);
        canvas.Eye(18, -10, 1.9, "ink ink stone6");
        canvas.Stroke(15, -14, 21, -12, "ink");
        // The fish.
        canvas.Put(Plate([(30, 10), (25, 15), (34, 15)], 0.4, 1.2), "blue2-4");
        canvas.Put(Ball(29, 2, 4, 8, 8), "blue1-4 stone6", add: 0.2);
        canvas.Fill(Ball(29.6, -3, 1), "ink");
        canvas.Limbs("rust4-5", 0, (-8, 8, 1.3), (-16, 10, 1.1));
    }, size) { Height = 20, Feet = (-2, 12) };

    /// <summary>All bats hang upside down; these two also smell.</summary>
    public static Creature Bat(Ramp fur, Ramp wing, double size, double belly, string eye) => new(canvas =>
    {
        foreach (int side in new[] { -1, 1 })
        {
            // Multiplying each x by side mirrors the wing. The finger bones below end close to
            // corners of this outline, so the two lists of points have to change together.
            canvas.Put(Lump([(side * 4, -8), (side * 15, -23), (side * 34, -24), (side * 43, -6), (side * 36, 1), (side * 29, -4), (side * 23, 6), (side * 16, 0), (side * 8, 8)], 0.6, 3, 1),
                wing, add: side < 0 ? 0 : -0.3);
            foreach (var (x, y) in new[] { (42, -6), (24, 5), (16, 0) }) canvas.Limbs(fur, 0.2, (side * 16, -22, 1.4), (side * x, y, 0.8));
            canvas.Limbs(fur, 0.3, (side * 5, -6, 2), (side * 16, -22, 1.6), (side * 34, -23, 1));
            canvas.Spike(side * 16, -22, 3, side * 17, -29, "bone");
        }
        // The legs end at 13 + belly, but the body reaches down to 11 + 1.5 * belly. With 0 the
        // feet stand 2 clear of it; with 5 they end at 18 inside a body that reaches 18.5, and
        // little more than the tips show.
        foreach (int x in new[] { -3, 3 }) canvas.Limbs(fur, -0.4, (x, 6 + belly, 1.6), (x, 13 + belly, 1.2));
        canvas.Flesh(Ball(0, 1 + belly / 2, 8 + belly, 10 + belly), fur, texture: Rough(4, 1.6, 2));
        foreach (int side in new[] { -1, 1 })
        {
            canvas.Put(Plate([(side * 2, -16), (side * 10, -31), (side * 10, -14)], 1.2, 2), fur, add: 0.2);
            canvas.Put(Plate([(side * 5, -16), (side * 9, -26), (side * 9, -15)], 0.3, 1), "rust1 skin1-2", edge: Edge.None);
        }
        canvas.Flesh(Ball(1, -11, 9, 8), fur, 0.2, Edge.Soft, Rough(6, 1, 2));
        canvas.Eye(-2, -13, 2.4, eye);
        canvas.Eye(5, -13, 2.6, eye);
        canvas.Fill(Ball(2, -7.4, 4, 2.4), "ink");
        canvas.Teeth(-1, -8.6, 5, -8.6, 2, 3.4);
        // These places are fixed and don't follow belly. They suit the value 5, where the body
        // ends at 18.5.
        if (belly > 0)
            foreach (var (x, y, radius) in new[] { (-13, 19, 4), (-5, 25, 3), (12, 21, 5) }) canvas.Put(Ball(x, y, radius, radius * 0.8), "olive4 acid2-3", add: -0.2, edge: Edge.Soft);
    }, size) { Height = 18, Feet = (0, 14) };
}
