/*
 * Builds creatures that crawl, hop or swim, each as a new Creature around a lambda that paints
 * from back to front; where there are far and near limbs, the body goes between them. Crab,
 * Crocodile, Frog and Snake also take a delegate and call it at a fixed place in that order. Tin,
 * Rock, Reeds, Missile, Drip and Viper are made for those places, and a caller may bring its own.
 * The lambdas leave size to Creature. Separate calls are tied only by equal numbers, so a head
 * that moves needs its eyes, teeth and Muzzles moved by hand.
 */
using static Vantor.ContentTool.Anatomy;
using static Vantor.ContentTool.Shape;

namespace Vantor.ContentTool;

/// <summary>What crawls, hops, swims or digs.</summary>
public static class Crawlers
{
    /// <summary>
    /// Shared by both kinds of shark, the clam and the two eyes of Drip, so a new colour here
    /// changes them all.
    /// </summary>
    const string RedEye = "rust3-4 rust6 stone6";

    /// <summary>What is deeper lies in the sand.</summary>
    static bool IsAbove(double x, double y) => y < 0;

    /// <summary>On tiptoe: the ground is hot, and it is the reason.</summary>
    public static Creature Lizard(double size) => new(canvas =>
    {
        Ramp skin = "bark1 rust2-5 rust6";
        canvas.Limbs(skin, 0, (-14, -17, 5), (-26, -12, 3.8), (-37, -14, 2.6), (-44, -23, 1.6), (-40, -30, 0.8));
        // The far legs stand 5 to the right of the near ones and take -1.4, which keeps the pairs
        // apart. They come before the body so that it hides their upper ends.
        foreach (int x in new[] { -8, 13 }) canvas.Limbs(skin, -1.4, Edge.Ink, (x, -15, 3), (x + 6, -10, 2.4), (x + 4, -1, 1.4));
        canvas.Flesh(Lump([(-20, -19), (-6, -25), (10, -24), (20, -22), (18, -13), (0, -10), (-16, -12)], 2, 8), skin, texture: Rough(5, 1.2));
        // Math.Min lifts the second and third spike by 1 each and keeps the rest level, as the
        // back does: spike 0 starts at (-18, -22), spike 2 at (-6, -24), spike 5 at (12, -24). A
        // tip lies 3 to the left of its base and 8 above it.
        for (int i = 0; i < 6; i++) canvas.Spike(-18 + i * 6, -22 - Math.Min(i, 2), 5, -21 + i * 6, -30 - Math.Min(i, 2), "rust1-3", 0.3);
        canvas.Flesh(Lump([(16, -27), (28, -29), (39, -22), (38, -17), (18, -14)], 2, 6), skin, 0.2, texture: Rough(6));
        canvas.Stroke(26, -18, 38, -19, "ink");
        canvas.Eye(26, -25, 2.8, "olive3 acid2-3 stone6", 1.1);
        foreach (int x in new[] { -13, 8 })
        {
            canvas.Limbs(skin, 0.2, Edge.Ink, (x, -15, 3.8), (x - 5, -9, 2.8), (x - 1, -1.6, 1.6));
            canvas.Limbs(skin, 0.4, Edge.Soft, (x - 1, -1.4, 1.3), (x + 4, -1, 1));
            canvas.Put(Ball(x + 9, -4, 3, 2.2), "stone4-6", add: 0.2, edge: Edge.None);
            canvas.Put(Ball(x + 12, -8, 2, 1.8), "stone5-6", add: 0.2, edge: Edge.None);
        }
    }, size) { Feet = (2, 0) };

    /// <param name="back">Reeds, plates or a second mouth.</param>
    public static Creature Crocodile(Ramp skin, double size, Action<Canvas> back, double tail = 0, string crest = "olive1-4") => new(canvas =>
    {
        // Tail thickens the first two points in full and the third by half, and lifts the tip.
        // With 6 the root has a radius of 15 instead of 9, and the tip stands at y = -26 instead
        // of -20.
        canvas.Limbs(skin, 0, (-26, -15, 9 + tail), (-44, -12, 7 + tail), (-60, -12, 5 + tail / 2), (-74, -20 - tail, 2));
        // Five spikes, from x = -66 to -34, climb from y = -17.5 to -21.5 when tail is 0;
        // subtracting tail keeps them on the edge of a thicker one. The divisor is 8.0 because x
        // is an int: 4 / 8 would give 0 instead of 0.5, and the spikes would sit too low.
        for (int x = -66; x < -26; x += 8) canvas.Spike(x, -17 - (x + 70) / 8.0 - tail, 6, x - 3, -25 - (x + 70) / 8.0 - tail, crest);
        foreach (int x in new[] { -14, 18 }) canvas.Limbs(skin, -1.5, (x, -12, 5), (x + 8, -7, 4), (x + 8, -2, 3));
        canvas.Flesh(Lump([(-34, -20), (-16, -26), (14, -26), (28, -22), (26, -8), (-4, -5), (-30, -8)], 2, 9), skin, texture: Rough(4, 1.5));
        canvas.Fill(Lump([(-30, -9), (0, -7), (26, -10), (24, -6), (-4, -4), (-28, -6)], 0.4, 2, 0), "sand4-6", 0.6, Edge.None);
        for (int x = -28; x < 24; x += 8) canvas.Spike(x, -24, 7, x - 3, -32, crest);
        // The load goes over the body and its crest, but under the jaws and the near legs that
        // follow. Whatever is passed in can therefore reach towards the head without covering the
        // face.
        back(canvas);
        // The mouth depends on this order: lower jaw, the inside over it, the skull over the upper
        // edge of the inside, and the teeth last, so that they stand in the opening.
        canvas.Flesh(Plate([(30, -12), (66, -9), (67, -6), (32, -3)], 1, 3), skin, -0.6);
        canvas.Fill(Plate([(30, -18), (68, -16), (64, -9), (32, -11)], 0), "rust1-2", 0.5);
        canvas.Flesh(Lump([(22, -28), (34, -30), (42, -22), (64, -21), (70, -18), (66, -14), (36, -14), (22, -12)], 1.6, 6), skin, 0.2, texture: Rough(9, 1.2));
        canvas.Teeth(38, -14, 67, -14.6, 8, 4.4);
        canvas.Teeth(64, -9, 38, -11, 6, 3.4);
        canvas.Eye(33, -29, 3, "olive3 acid2-3 stone6", 1);
        canvas.Fill(Ball(67, -20, 1.2), "ink");
        foreach (int x in new[] { -22, 12 })
        {
            canvas.Limbs(skin, 0.2, (x, -12, 6), (x - 5, -6, 4.6), (x + 2, -2.4, 3));
            foreach (int toe in new[] { 3, 6 }) canvas.Spike(x + toe, -2.4, 3, x + toe + 4, -0.4, add: 0.4);
        }
    }, size);

    public static void Reeds(Canvas canvas)
    {
        foreach (var (x, tipX, tipY) in new[] { (-20, -30, -46), (-12, -14, -50), (-4, 2, -45), (6, 12, -42) })
        {
            canvas.Limbs("olive2-5", 0.3, (x, -24, 1.6), (tipX, tipY, 0.9));
            // Gives a brown head to the reeds at -20, -12 and -4, but not to the one at 6. In C# a
            // remainder keeps the sign of the left side, so -20 % 8 is -4, while 12 % 8 is 4 and
            // would not match. A new reed gets its head only from a negative x of this series.
            if (x % 8 == -4) canvas.Put(Limb(tipX - 0.4, tipY + 6, 1.8, tipX, tipY, 1.8), "bark1 sand1-2", add: 0.4);
        }
        // Comes last to cover the feet of the reeds, which all start at y = -24 within this lump.
        canvas.Put(Lump([(-26, -24), (-10, -29), (10, -28), (18, -23), (0, -21)], 1, 3, 0), "olive2-5", add: 0.2, texture: Rough(2, 2, 2));
    }

    /// <summary>Whiskers, and a mouth as wide as its laziness.</summary>
    public static Creature Catfish(double size) => new(canvas =>
    {
        Ramp skin = "bark1 sand1-5";
        canvas.Put(Plate([(-34, -14), (-50, -29), (-46, -12), (-50, -4)], 1.4, 2), skin, add: -0.4);
        canvas.Put(Plate([(-14, -30), (-6, -42), (6, -40), (8, -30)], 1, 2), skin, add: -0.6);
        // The outline goes down to y = 2, and IsAbove cuts it at 0, so the fish ends in a straight
        // line. Sand, from -40 to 40, hides that line and for this reason is the last call.
        canvas.Flesh(Lump([(-38, -14), (-18, -29), (12, -33), (32, -24), (36, -12), (30, 0), (-20, 2), (-36, -4)], 2, 13).Where(IsAbove), skin, texture: Rough(6, 1.6, 4));
        // The dark mouth goes in before the two lips, which then cover its lower and upper edge.
        canvas.Fill(Lump([(8, -11), (24, -14), (38, -14), (37, -8), (22, -8)], 0.6, 2, 0), "ink rust1", 1, Edge.Ink);
        canvas.Flesh(Limb(12, -7, 2.8, 37, -8, 3), skin, 0.4, Edge.Soft);
        canvas.Flesh(Limb(14, -17, 2.4, 38, -17, 3), skin, 0.5, Edge.Soft);
        canvas.Eye(22, -25, 3.4, "stone4-6", 1.4);
        canvas.Put(Ball(21.6, -27, 4.4, 2.6), skin, add: 0.2, edge: Edge.Soft);
        canvas.Limbs(skin, 0.6, (36, -14, 1.6), (46, -20, 1.2), (54, -14, 1), (56, -4, 0.8));
        canvas.Limbs(skin, 0.4, (30, -8, 1.6), (40, -1, 1.2), (48, -3, 0.9));
        canvas.Put(Plate([(2, -10), (-10, -4), (-4, -16)], 1.6, 2), skin, add: -0.2);
        canvas.Put(Block(-24, -25, 12, 6, 0.5, 1.2), "rust1-4", add: 0.2);
        canvas.Type(-21, -23.4, "1.11.1", "stone3 stone6");
        canvas.Sand(-40, 40, 2, 6);
    }, size) { Feet = (0, 2) };

    /// <summary>Small ones are in a hurry, the large one wears the harpoons of others.</summary>
    public static Creature Shark(double size, bool isOld) => new(canvas =>
    {
        Ramp skin = "bark1 sand1-5";
        canvas.Put(Plate([(-44, -10), (-62, -38), (-50, -34), (-36, -18)], 1, 2), skin, add: -0.3);
        canvas.Put(Plate([(-14, -34), (-16, -60), (-6, -56), (10, -36)], 1, 2.4), skin, add: 0.1);
        // The harpoons of the large shark come before the body, so the skin closes over the places
        // where they enter. Each runs from (x, y) near the back to a free end at (tipX, tipY).
        if (isOld)
            foreach (var (x, y, tipX, tipY) in new[] { (-28, -24, -44, -58), (12, -34, 4, -70), (-8, -32, -30, -66) })
            {
                canvas.Limbs("steel", 0.6, (x, y, 1.7), (tipX, tipY, 1.5));
                canvas.Put(Ball(tipX, tipY, 3.2), "rust1-4", add: 0.3);
                canvas.Put(Ball(x, y, 3), "rusty", add: 0.2);
            }
        canvas.Flesh(Lump([(-50, -4), (-30, -24), (0, -38), (30, -42), (54, -34), (62, -26), (40, -4), (10, 2), (-30, 2)], 2, 14).Where(IsAbove), skin, texture: Rough(5, 1.3, 4));
        canvas.Flesh(Lump([(30, -6), (44, -18), (55, -19), (48, -8), (34, 0)], 2, 5), "sand4-7", -0.4, Edge.Soft);
        canvas.Fill(Lump([(28, -20), (42, -28), (61, -25), (54, -16), (36, -9)], 1, 3, 0), "ink rust1-2", 1.2, Edge.Ink);
        canvas.Teeth(32, -22, 60, -26, 7, 6);
        canvas.Teeth(54, -15, 34, -10, 5, 5);
        canvas.Eye(40, -34, 3, RedEye);
        // Each gill lies 5 further left and 1 lower than the one before: the first runs from (18,
        // -28) to (15, -14), the third from (8, -26) to (5, -12).
        for (int gill = 0; gill < 3; gill++) canvas.Stroke(18 - gill * 5, -28 + gill, 15 - gill * 5, -14 + gill, "ink");
        canvas.Put(Plate([(8, -12), (-12, 0), (-2, -16)], 2, 2.4), skin, add: 0.2);
        if (isOld) canvas.Stroke(46, -39, 36, -30, "rust2");
        canvas.Sand(-58, 46, 3, 7);
    }, size)
    {
        Feet = (0, 3),
        Hidden = isOld ? canvas =>
        {
            // A second picture that exists only for the large shark; for small ones Hidden is
            // null, so its users must allow for that. The first three corners are those of the
            // back fin above moved down by 30, -34 to -4, -60 to -30 and -56 to -26, which leaves
            // just the fin above the sand. A new fin or harpoon has to be changed in both
            // pictures.
            canvas.Put(Plate([(-14, -4), (-16, -30), (-6, -26), (10, -4)], 1, 2.4), "bark1 sand1-5");
            foreach (var (x, tipX, tipY) in new[] { (-6, -28, -34), (16, 8, -36) })
            {
                canvas.Limbs("steel", 0.6, (x, -2, 1.7), (tipX, tipY, 1.5));
                canvas.Put(Ball(tipX, tipY, 3.2), "rust1-4", add: 0.3);
            }
            canvas.Sand(-50, 40, 3, 7);
        } : null,
    };

    public static Creature Slug(double size) => new(canvas =>
    {
        Ramp slime = "olive1 olive3 acid1-3";
        canvas.Put(Lump([(-34, -2), (-20, -4), (30, -3), (36, 0), (-30, 0)], 1, 2, 0), slime, add: -0.8);
        canvas.Flesh(Lump([(-32, -3), (-22, -12), (-4, -22), (12, -18), (20, -28), (28, -28), (32, -18), (28, -4), (0, -2)], 2.4, 10, 3), slime, 0.1);
        // The spikes follow the back as it climbs towards the head, 8 to the right and 2.2 up each
        // time: the first starts at (-20, -13), the last at (4, -19.6).
        for (int i = 0; i < 4; i++) canvas.Spike(-20 + i * 8, -13 - i * 2.2, 6, -23 + i * 8, -21 - i * 2.2, "olive2-3 acid1", 0.2);
        foreach (var (x, y, radius) in new[] { (-14, -8, 2.4), (-3, -12, 3.2), (9, -9, 2.2) }) canvas.Put(Ball(x, y, radius), "acid2-3 stone6", add: -0.3, edge: Edge.Soft);
        // Both stalks end 2 below the centre of their eye. The eyes are drawn later and cover the
        // ends.
        canvas.Limbs(slime, 0.2, (22, -27, 2), (19, -38, 1.5));
        canvas.Limbs(slime, 0.4, (28, -27, 2), (34, -37, 1.5));
        canvas.Eye(19, -40, 3, "stone4-6", 1.2);
        canvas.Eye(35, -39, 3.2, "stone4-6", 1.3);
        canvas.Stroke(24, -16, 31, -18, "ink");
        canvas.Put(Ball(31, -11, 1.6, 2.6), "acid2-3 stone6", edge: Edge.Soft);
        canvas.Put(Ball(-2, -27, 2), "acid2-3", edge: Edge.Soft);
        canvas.Put(Ball(3, -33, 1.5), "acid2-3", edge: Edge.Soft);
    }, size) { Muzzles = [(34, -16)] };

    /// <summary>Eight arms, all of them greasy.</summary>
    public static Creature Octopus(double size) => new(canvas =>
    {
        Ramp oil = "ink ink dusk stone1 blue2 violet3";
        // Two arms on each side lie behind the head, mirrored through side. The other four are
        // listed one by one after the head, because they cross in front of it and are not
        // symmetrical.
        foreach (int side in new[] { -1, 1 })
        {
            canvas.Limbs(oil, -0.6, (side * 8, -16, 5), (side * 24, -20, 3.8), (side * 33, -30, 2.6), (side * 28, -38, 1.4));
            canvas.Limbs(oil, -0.3, (side * 8, -12, 5), (side * 22, -10, 4), (side * 36, -12, 2.8), (side * 42, -20, 1.4));
        }
        // The noise is cut into ninths, and only the step with number 4 is lit: a whole number
        // less than 1 away from 4 can only be 4. A value of 0.5 gives 4.5, step 4, so 1.4; a value
        // of 0.6 gives 5.4, step 5, so 0. The result is thin winding bands, like a film of oil,
        // and not spots.
        canvas.Flesh(Ball(0, -34, 17, 19, 8), oil, 0.3, texture: (x, y) => Math.Abs(Math.Floor(Noise.Spots(x, y, 9, 3) * 9) - 4) < 1 ? 1.4 : 0);
        canvas.Put(Ball(-7, -44, 4.4, 2.8, -30), "violet3-4 stone6", add: 0.2, edge: Edge.None);
        // The knee lies halfway between root and end. Both are ints, so the half is dropped: (10 +
        // 33) / 2 gives 21. Turn then bends the tip back inwards while it rises from y = -3 to -9.
        foreach (var (x, endX, turn) in new[] { (-10, -32, 5), (10, 33, -5), (-4, -14, 6), (5, 17, -5) })
            canvas.Limbs(oil, 0.4, (x, -16, 5.4), ((x + endX) / 2, -6, 4.4), (endX, -3, 3), (endX + turn, -9, 1.6));
        foreach (var (x, y) in new[] { (-24, -3), (-18, -4), (24, -3), (18, -4), (10, -5), (-9, -5) }) canvas.Put(Ball(x, y, 1.3), "violet3-4", edge: Edge.Soft);
        canvas.Eye(-2, -28, 4, "rust5-6 stone6", 1.8);
        canvas.Eye(9, -28, 4.2, "rust5-6 stone6", 1.8);
        canvas.Stroke(-7, -34, 1, -31, "ink");
        canvas.Stroke(6, -31, 14, -34, "ink");
    }, size) { Muzzles = [(18, -24)] };

    /// <summary>It waits with a missile on its back, and with its mouth shut.</summary>
    public static Creature Frog(double size, Action<Canvas> load) => new(canvas =>
    {
        Ramp skin = "ink olive2-5 acid2";
        canvas.Limbs(skin, -1.4, (-4, -12, 5), (10, -8, 3), (10, -2, 2.4));
        // The load is painted before the body, so that the frog's back hides its underside. The
        // second of the Muzzles, (10, -46), is a fixed point near the nose of Missile and does not
        // follow another load.
        load(canvas);
        canvas.Flesh(Lump([(-22, -8), (-16, -22), (-2, -30), (12, -30), (20, -20), (16, -6), (-6, -2)], 2.4, 11), skin, texture: Rough(8, 1.6));
        canvas.Flesh(Lump([(2, -12), (18, -18), (22, -14), (14, -4), (0, -3)], 2, 5), "sand4-7", -0.5, Edge.Soft);
        canvas.Flesh(Lump([(-2, -26), (10, -32), (24, -28), (30, -21), (22, -16), (0, -18)], 2.2, 6), skin, 0.2, Edge.Soft);
        canvas.Stroke(2, -19, 30, -20, "ink");
        canvas.Eye(12, -34, 5, "rust5-6 stone6", 2);
        canvas.Limbs(skin, 0.3, (-14, -12, 7), (-20, -4, 4), (-6, -2.4, 2.8));
        canvas.Limbs(skin, 0.4, (10, -12, 3.4), (14, -3, 2.6));
        foreach (int x in new[] { -6, 14 })
            foreach (int toe in new[] { 0, 3, 6 }) canvas.Put(Ball(x + toe, -1.4, 1.8, 1.4), skin, add: 0.6, edge: Edge.Soft);
    }, size) { Feet = (0, 0), Muzzles = [(28, -20), (10, -46)] };

    public static void Missile(Canvas canvas)
    {
        canvas.Put(Plate([(-32, -25), (-42, -30), (-30, -33)], 0.4, 1.6), "rust2-4");
        canvas.Put(Limb(-32, -32, 5.6, 0, -45, 5.6), "steel", add: 0.4);
        // The base of the nose, from (-2, -51) to (3, -39), has its middle near (0, -45), where
        // the tube ends. It comes after the tube to cover the round end.
        canvas.Put(Plate([(-2, -51), (14, -51), (3, -39)], 1, 3), "rust2-5", add: 0.2);
        canvas.Put(Plate([(-34, -38), (-40, -48), (-26, -41)], 0.4, 1.6), "rust2-4", add: 0.2);
        canvas.Put(Block(-18, -45, 4, 18, 0.4, 1.4), "bark1 sand1-3", add: 0.2);
    }

    /// <summary>Plates of ice on an old shell.</summary>
    public static Creature Turtle(double size) => new(canvas =>
    {
        Ramp skin = "ink teal1-4", shell = "ink blue1-4 stone6";
        canvas.Spike(-29, -7, 7, -40, -4, "teal1-4");
        foreach (int x in new[] { -12, 20 }) canvas.Flesh(Limb(x, -10, 5, x + 3, -4, 4.4), skin, -1.2);
        // The ice goes in before the shell, which covers the broad feet of the spikes and lets
        // them seem to grow out of it.
        foreach (var (x, y, tipX, tipY) in new[] { (-18, -28, -25, -43), (-7, -34, -10, -54), (5, -35, 7, -56), (16, -30, 23, -45) })
            canvas.Spike(x, y, 10, tipX, tipY, "blue3-4 stone5-6", 0.3);
        canvas.Flesh(Limb(22, -14, 6, 34, -18, 5), skin, texture: Rough(2));
        // Only the upper half of the ball stays, a dome from y = -36 to -9. The block drawn below
        // covers the cut, from -11 to -6, and stands out by 1 on each side.
        canvas.Put(Ball(-2, -9, 29, 27).Where((_, y) => y < -9), shell, gain: 0.85);
        foreach (var (x, y) in new[] { (-16, -19), (0, -26), (14, -18), (-2, -14) }) canvas.Put(Plate([(x - 6, y), (x - 3, y - 5), (x + 4, y - 5), (x + 7, y), (x + 3, y + 4), (x - 4, y + 4)], 0.8, 2.4), shell, add: 0.4, edge: Edge.Soft);
        canvas.Put(Block(-32, -11, 60, 5, 1.4, 2), "blue2-4 stone6", add: -0.2);
        canvas.Flesh(Ball(39, -20, 8, 7), skin, 0.2);
        canvas.Flesh(Plate([(43, -21), (51, -18), (43, -14)], 1, 2), "bone", edge: Edge.Soft);
        canvas.Eye(40, -22, 2.4, "rust5-6 stone6", 1);
        foreach (int x in new[] { -20, 12 })
        {
            canvas.Flesh(Limb(x, -9, 6.4, x + 2, -4, 5), skin, 0.2);
            foreach (int toe in new[] { 0, 4 }) canvas.Put(Ball(x + toe + 1, -1.6, 1.7), "bone", edge: Edge.Soft);
        }
        // Icicles hang from the rim every 9 units, and the hash of x makes them uneven: 0 puts the
        // tip at y = -0.6, 0.5 at -2.1.
        for (int x = -26; x < 26; x += 9) canvas.Spike(x, -6, 4, x, -0.6 - Noise.Hash(x, 1, 3) * 3, "blue4 stone6", 0.6);
    }, size);

    /// <summary>Rust has closed it almost for good.</summary>
    public static Creature Clam(double size) => new(canvas =>
    {
        Ramp shell = "bark1 sand1 skin1 sand2 skin2 sand4";
        // Lower half, cut at y = -13. The texture counts steps of the angle around (-34, -12), so
        // its ribs fan out from the hinge. Adding 100 keeps the count positive, since a remainder
        // of -1 would fall in with the even ribs and join them.
        canvas.Put(Ball(-2, -12, 34, 12).Where((_, y) => y > -13), shell, add: -0.6, gain: 0.85, texture: (x, y) => Math.Floor(Angle.Of(x + 34, y + 12) * 14 + 100) % 2 < 1 ? -0.7 : 0.2);
        canvas.Fill(Plate([(-34, -13), (30, -25), (33, -13)], 1), "ink rust1", 0.6, Edge.Ink);
        canvas.Flesh(Lump([(-18, -14), (4, -18), (28, -17), (30, -12), (-14, -11)], 1, 3, 1), "violet1-4", 0.2);
        canvas.Put(Ball(13, -19, 5.6), "stone4-6 stone6", add: 0.1);
        canvas.Eye(22, -18, 2, RedEye);
        // The upper half ends on a slanting line, at y = -16 by the hinge and at -25 for x = 26,
        // so the shell gapes to the right. It is drawn after the flesh and the pearl and covers
        // the top of the pearl, which reaches -24.6 where this edge lies at about -23. The teeth
        // after it follow the same slope.
        canvas.Put(Ball(-4, -20, 36, 24, -14).Where((x, y) => y < -16 - (x + 34) * 0.15), shell, gain: 0.85, texture: (x, y) =>
            (Math.Floor(Angle.Of(x + 36, y + 12) * 12 + 100) % 2 < 1 ? -0.8 : 0.3) + Rough(3, 1.2)(x, y));
        canvas.Teeth(-10, -19, 28, -25, 7, 4);
        canvas.Put(Ball(-33, -14, 6, 6), "rusty", add: 0.2);
        canvas.Rivet(-34, -15);
    }, size) { Muzzles = [(28, -17)] };

    /// <summary>Drips run backwards in it.</summary>
    /// <param name="skin">Fully see-through is not possible: a light rim and a coloured core do it.</param>
    public static Creature Snake(Ramp skin, double size, Ramp belly, Action<Canvas> head, double thick = 1) => new(canvas =>
    {
        (double X, double Y, double Radius)[] coil =
            [(-40, -3, 1), (-28, -6, 4), (-10, -5, 6), (12, -5, 6.6), (24, -9, 6.8), (14, -17, 6.8), (-8, -16, 6.8), (-18, -23, 6.6), (-6, -31, 6.2), (6, -37, 6), (8, -48, 6), (14, -58, 6)];
        // Starts at 1 because each piece joins a point to the one before it: twelve points give
        // eleven pieces. Neighbours share a point and its radius, so the body has no steps. The
        // order of the list is also the order of painting, from the tip of the tail to the neck.
        for (int i = 1; i < coil.Length; i++)
        {
            var (from, to) = (coil[i - 1], coil[i]);
            Shape piece = Limb(from.X, from.Y, from.Radius * thick, to.X, to.Y, to.Radius * thick);
            // Pieces 1 to 4 are the lowest winding and take -0.4. Only 6 and 8 get an ink edge,
            // which sets the upper windings off from those they cross; ink on every piece would
            // draw a line at each joint.
            canvas.Flesh(piece, skin, i < 5 ? -0.4 : 0, i is 6 or 8 ? Edge.Ink : Edge.None, texture: Rough(4, 1));
            // The core is a strip with 0.4 of the radius, laid 1 lower than the middle. Thick
            // scales both but leaves the path alone: at 0.7 a radius of 6.8 becomes about 4.8,
            // with a core of 1.9.
            canvas.Put(Limb(from.X, from.Y + 1, from.Radius * thick * 0.4, to.X, to.Y + 1, to.Radius * thick * 0.4), belly, edge: Edge.None);
        }
        // The head covers the open end of the neck at (14, -58). It is not told about thick, so a
        // head must be drawn to fit that point at any thickness.
        head(canvas);
    }, size) { Feet = (-4, 0) };

    /// <summary>A needle for a tongue, a bag for a hood.</summary>
    public static void Drip(Canvas canvas)
    {
        canvas.Put(Plate([(5, -72), (23, -72), (22, -55), (14, -51), (6, -55)], 1.4, 3), "teal3-5 stone6", add: -0.3);
        // The liquid keeps 2 away from the sides of the bag, 7 to 21 within 5 to 23, and starts 8
        // below its top, so the bag looks partly filled.
        canvas.Put(Plate([(7, -64), (21, -64), (20, -57), (14, -53), (8, -57)], 0.6, 1), "olive3 acid1-3", add: 0.2, edge: Edge.None);
        canvas.Eye(12, -67, 2, RedEye);
        canvas.Eye(19, -67, 2, RedEye);
        canvas.Put(Limb(22, -58, 2.4, 30, -57, 2), "steel", add: 0.4);
        canvas.Stroke(31, -57, 42, -55, "stone5 stone6", 1);
        canvas.Put(Ball(44, -52, 1.6, 2.2), "acid2-3", edge: Edge.Soft);
    }

    public static void Viper(Canvas canvas)
    {
        // The same colours as the skin that Bestiary gives to Enemy_0510. The head receives only
        // the canvas, so a new skin there has to be repeated here.
        Ramp skin = "ink ink dusk stone1-2";
        canvas.Fill(Plate([(16, -60), (38, -61), (34, -52), (16, -52)], 0.6), "rust1-2", 0.8, Edge.Ink);
        canvas.Flesh(Plate([(12, -55), (34, -53), (32, -49), (14, -48)], 1, 2.4), skin, -0.2);
        canvas.Flesh(Lump([(6, -62), (14, -70), (28, -69), (40, -62), (38, -58), (14, -56)], 2, 6), skin, 0.6, texture: Rough(4));
        canvas.Spike(34, -58, 4, 33, -50, add: 0.6);
        canvas.Spike(28, -57, 4, 27, -50, add: 0.6);
        canvas.Eye(24, -65, 2.6, "rust3-6 stone6");
        canvas.Stroke(36, -55, 46, -54, "rust3");
        canvas.Stroke(46, -54, 49, -57, "rust3");
    }

    /// <summary>Light in all colours, and long threads that nobody should touch.</summary>
    public static Creature Jellyfish(double size) => new(canvas =>
    {
        for (int i = 0; i < 7; i++)
        {
            // Bend is -3 for even threads and 3 for odd ones, so neighbours swing in opposite
            // ways. Thread 4 hangs from x = 6, takes the second colour, and passes (3, 14) and (9,
            // 28) to end at (3, 42); the ends lie at 38, 42 or 46.
            double x = -18 + i * 6, bend = i % 2 * 6 - 3;
            canvas.Limbs(new[] { "violet2-4", "blue2-4", "teal3-5" }[i % 3], 0.2, (x, 0, 2), (x + bend, 14, 1.7), (x - bend, 28, 1.4), (x + bend, 38 + i % 3 * 4, 0.9));
        }
        // Covers the upper ends of the threads. The ball is cut at y = 0, and its lowest 8 units
        // are darkened by 1.4 as the inner rim of the bell.
        canvas.Flesh(Ball(0, -2, 27, 25).Where((_, y) => y < 0), "blue1-4 stone6", 0, texture: (x, y) => y > -8 ? -1.4 : 0);
        // Two arches of light inside the bell, both cut at y = -3. Band 15 gives radii of 18 and
        // 21, band 9 gives 23.4 and 15, so the second is wider and lower and lies over the first.
        // The shade depends on x alone and falls from left to right.
        foreach (var (band, ramp) in new[] { (15.0, "violet2-4"), (9.0, "teal3-5") })
            canvas.Fill(Ball(0, -2, 27 - (band - 5) * 0.9, band + 6).Where((_, y) => y < -3), ramp, (x, _) => x < -4 ? 2.4 : x < 8 ? 1.4 : 0.6);
        canvas.Put(Ball(-10, -19, 5, 3, -30), "stone6", add: 0.5, edge: Edge.None);
        // Seven balls from -24 to 24 hide the straight cut of the bell, so they have to follow it.
        for (int x = -24; x <= 24; x += 8) canvas.Put(Ball(x, 0, 5, 3.4), "blue2-4 stone6", add: 0.1, edge: Edge.Soft);
        canvas.Eye(7, -9, 2.6, "ink ink stone6");
        canvas.Eye(16, -9, 2.6, "ink ink stone6");
    }, size) { Height = 14, Feet = (0, 42), Muzzles = [(12, 2)] };

    /// <summary>A crab in whatever it found.</summary>
    public static Creature Crab(Ramp shell, double size, Action<Canvas> house) => new(canvas =>
    {
        foreach (int x in new[] { -14, -6, 4 }) canvas.Limbs(shell, -1.2, Edge.Ink, (x, -9, 2.2), (x - 4, -15, 1.9), (x - 3, -1, 1));
        canvas.Limbs(shell, -0.8, Edge.Ink, (14, -12, 3), (28, -18, 2.6));
        canvas.Pincer(30, -21, 0.55, -30, shell, -0.6);
        // The house stands over the far legs and the far claw, and the body, eyes and near legs go
        // over its front edge. The second of the Muzzles, (38, -48), lies at the mouth of the gun
        // in Rock and stays there with any other house.
        house(canvas);
        canvas.Flesh(Lump([(6, -16), (18, -17), (24, -10), (18, -4), (4, -4)], 1.6, 6), shell, 0.1, texture: Rough(5));
        foreach (int x in new[] { 12, 20 })
        {
            canvas.Limbs(shell, 0.3, (x, -15, 1.6), (x + 1, -24, 1.4));
            canvas.Eye(x + 1, -27, 3.5, "stone4-6", 1.5);
        }
        foreach (int x in new[] { -12, -2, 8 }) canvas.Limbs(shell, 0.2, Edge.Ink, (x + 2, -8, 2.6), (x - 6, -14, 2.3), (x - 9, -0.8, 1));
        canvas.Limbs(shell, 0.2, Edge.Ink, (17, -7, 3.2), (26, -5, 3));
        canvas.Pincer(30, -8, 0.66, -12, shell, 0.3);
    }, size) { Muzzles = [(46, -12), (38, -48)] };

    public static void Tin(Canvas canvas)
    {
        canvas.Put(Plate([(-24, -33), (6, -38), (11, -9), (-20, -4)], 1, 5), "steel", add: -0.2);
        // The shade makes the label look round: it is 3.4 at x = -12 and loses 1 for every 8 units
        // to either side, so 2.4 at -20 and 0.9 at 8.
        canvas.Fill(Plate([(-22.6, -27), (7.4, -32), (10, -16), (-20.4, -11)], 0.4), "rust1-5", (x, y) => 3.4 - Math.Abs(x + 12) / 8);
        canvas.Type(-13, -24, "111.1/1...1/11..1/1...1/1...1", "sand6 sand7");
        canvas.Put(Ball(-22, -18.6, 5, 15, -9), "steel", add: 0.4);
        // The part is counted back from the newest one. A drawing call added or removed above can
        // change what the 3 points to, and the rust would land elsewhere.
        canvas.Rust(7, 0.6, canvas.LastPart - 3);
    }

    /// <summary>Rock, with a mountain gun that it never lets cool down.</summary>
    public static void Rock(Canvas canvas)
    {
        // The gun comes before the rock, which then hides its rear part. The barrel, its thicker
        // end and the dark bore lie on one slanting line and have to be moved together.
        canvas.Put(Limb(-2, -34, 5, 30, -46, 4.4), "gun", add: 0.2);
        canvas.Put(Limb(26, -44.6, 5.8, 32, -46.8, 5.8), "gun", add: 0.4);
        canvas.Fill(Ball(36, -48.4, 2, 4, -20), "ink");
        canvas.Flesh(Lump([(-28, -8), (-27, -26), (-14, -40), (2, -38), (12, -24), (12, -8), (-8, -4)], 1.4, 12, 1), "dusk stone1-4", texture: Rough(8, 2, 5));
        foreach (var (x1, y1, x2, y2) in new[] { (-20, -30, -12, -22), (-12, -22, -14, -10), (-12, -22, 0, -26), (0, -26, 6, -16) }) canvas.Seam(x1, y1, x2, y2);
        canvas.Put(Lump([(-26, -24), (-14, -38), (-6, -39), (-14, -30), (-20, -22)], 0.6, 2, 1), "olive2-4", add: 0.3, edge: Edge.None);
        // A steel ball over the rock, close to the point (-2, -34) where the barrel starts, so the
        // gun seems to come out of a mount.
        canvas.Put(Ball(-2, -33, 7), "steel", add: -0.2);
    }

    /// <summary>It comes out of the dry lake on a long neck, and is wet inside.</summary>
    public static Creature SandNeck(double size) => new(canvas =>
    {
        Ramp skin = "bark1 sand1-5";
        canvas.Limbs("olive1-4", 0, (-40, -18, 3), (-62, -30, 2), (-58, -44, 1));
        // Like the other swimmers in sand it is cut at y = 0 by IsAbove, although the outline goes
        // down to 2. The slabs that follow are drawn on top and are not cut, so they must stay
        // above the ground themselves.
        canvas.Flesh(Lump([(-66, -6), (-58, -34), (-34, -52), (0, -54), (28, -40), (38, -10), (20, 2), (-50, 2)], 3, 22).Where(IsAbove), skin, -0.1, texture: Rough(6, 1.8, 5));
        // The crust breaks into slabs.
        foreach (var (x, y, width) in new[] { (-52, -24, 18), (-34, -40, 20), (-10, -46, 20), (12, -36, 17), (-30, -22, 20), (-6, -26, 19), (16, -18, 15), (-48, -8, 14) })
            canvas.Put(Plate([(x - width / 2, y), (x - width / 3, y - 9), (x + width / 3, y - 10), (x + width / 2, y - 2), (x + width / 4, y + 7), (x - width / 4, y + 6)], 1, 3), skin, add: 0.3, gain: 0.85, texture: Rough(x, 1.4));
        (double X, double Y, double Radius)[] neck = [(26, -26, 18), (38, -42, 15.5), (42, -58, 14), (40, -74, 13), (44, -90, 12.4), (56, -102, 12)];
        // Six flattened balls overlap into a neck, from the shoulder up to the head, with radii
        // falling from 18 to 12. The whole part of x goes to Rough, so each ball gets another
        // first argument than its neighbours.
        foreach (var (x, y, radius) in neck) canvas.Flesh(Ball(x, y, radius, radius * 0.84, 10), skin, texture: Rough((int)x, 1.6));
        // Stops at five because the sixth ball is the root of the head and carries no spike. The
        // first runs from (13, -30) to (1, -39), up and away from the throat.
        for (int i = 0; i < 5; i++) canvas.Spike(neck[i].X - 13, neck[i].Y - 4, 8, neck[i].X - 25, neck[i].Y - 13, "olive1-4", 0.2);
        canvas.Flesh(Lump([(58, -98), (84, -92), (88, -84), (62, -84)], 2, 5), skin, -0.5);
        // The inside of the mouth lies over the lower jaw and under the skull, which follows. It
        // is lighter beyond x = 72, towards the opening, and darker in the throat.
        canvas.Fill(Plate([(60, -106), (92, -102), (84, -88), (62, -92)], 0.6), "ink teal1-2", (x, _) => x > 72 ? 1.6 : 0.8, Edge.Ink);
        canvas.Flesh(Lump([(48, -104), (56, -118), (72, -118), (94, -106), (94, -100), (66, -98)], 3, 9), skin, 0.3, texture: Rough(3, 1.4));
        canvas.Teeth(66, -100, 94, -101, 6, 7);
        canvas.Teeth(86, -89, 64, -91, 5, 5);
        canvas.Eye(68, -112, 4, "teal3-5 stone6", 1.6);
        // Dry water plants.
        foreach (var (x, y, length) in new[] { (50, -116, 26), (56, -119, 22), (46, -110, 24), (34, -80, 18), (-20, -50, 16), (-2, -53, 18), (-44, -42, 14) })
            canvas.Limbs("olive2-4", 0.3, (x, y, 1.8), (x - 8, y + length * 0.5, 1.4), (x - 7, y + length, 0.8));
        // The drops fall away from the mouth in a slanting row: (74, -78), (80, -69) and (86,
        // -60).
        for (int drop = 0; drop < 3; drop++) canvas.Put(Ball(74 + drop * 6, -78 + drop * 9, 1.8, 2.8), "blue3-4 stone6", edge: Edge.Soft);
        // Stays last, so that the sand covers the cut edge of the body along the ground.
        canvas.Sand(-72, 46, 4, 10);
    }, size) { Feet = (-4, 4), Muzzles = [(92, -94)] };
}
