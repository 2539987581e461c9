/*
 * Draws four-legged animals and a few kindred ones in side view, facing right, with y growing
 * downward. The public methods return a Creature made from a size and a callback that paints on a
 * Canvas; Buffalo and Boar go through Bull, which paints body and legs and then calls their own
 * head callback. Order inside a callback is part of the drawing: far limbs come first with a lower
 * add, then the body, near limbs and head details, so that later parts hide the joints of earlier
 * ones. Hound puts its soles near y 65, the others put the ground at y 0.
 */
using static Vantor.ContentTool.Anatomy;
using static Vantor.ContentTool.Shape;

namespace Vantor.ContentTool;

/// <summary>What has fur and four legs.</summary>
public static class Beasts
{
    /// <summary>Lean, with a crest of steel along its back and a row of teeth.</summary>
    /// <param name="spikes">What stands on its back.</param>
    /// <param name="tail">How thick it is.</param>
    public static Creature Hound(Ramp fur, double size, string spikes = "steel", double tail = 1, Ramp? collar = null, string eye = "rust3-4 rust6 stone6") => new(canvas =>
    {
        // Far legs, hind then front, as joint positions only; the radii are the same for both and
        // stand in the call below. Painted before the body, which then covers the hips.
        foreach (var (hip, knee, heel, foot) in new[] { ((24.0, 36.0), (31.0, 45.0), (27.0, 53.0), (31.0, 62.0)), ((62.0, 38.0), (66.0, 48.0), (65.0, 55.0), (65.0, 62.0)) })
        {
            // Four joints give three parts. This overload of Limbs inks only the first and keeps
            // the lower ones soft, so the leg reads as one piece.
            canvas.Limbs(fur, -1.6, (hip.Item1, hip.Item2, 6), (knee.Item1, knee.Item2, 4), (heel.Item1, heel.Item2, 2.8), (foot.Item1, foot.Item2, 2.2));
            // The paw reaches 6 ahead of the foot and only 3 behind, which shows where the hound
            // is heading. Its sole lies at 64, one above the near paws at 65, for depth.
            canvas.Put(Plate([(foot.Item1 - 3, 61), (foot.Item1 + 4, 61), (foot.Item1 + 6, 64), (foot.Item1 - 3, 64)], 0.5, 1.4), fur, add: -1.6);
        }
        // The factor scales the radii and leaves the joints alone: with a tail of 2 the root grows
        // from 3.4 to 6.8, but the length stays. The root lies under the body that follows.
        canvas.Limbs(fur, 0, (14, 28, 3.4 * tail), (7, 21, 2.6 * tail), (5, 12, 1.8 * tail), (9, 5, 0.8 * tail));
        canvas.Flesh(Lump([(16, 30), (26, 24), (44, 27), (58, 22), (64, 28), (62, 40), (52, 42), (40, 36), (24, 38)], 5.5, 10), fur, texture: Rough(3, 1.7, 2.2));
        // Four ribs, at x 32, 37, 42 and 47. They must follow the body, or it would paint them
        // over.
        for (int rib = 32; rib < 50; rib += 5) canvas.Stroke(rib, 34, rib + 3, 40, fur, 1);
        // Near legs. The hip carries its own radius, because the haunch (8.5) is heavier than the
        // shoulder (7); the foot is only an x, since both stand at y 62.
        foreach (var (hip, knee, heel, foot) in new[] { ((20.0, 34.0, 8.5), (24.0, 45.0), (15.0, 53.0), 19.0), ((57.0, 36.0, 7.0), (55.5, 46.0), (56.0, 54.0), 57.0) })
        {
            // Joined into one shape, the three limbs are put once with one soft edge, unlike the
            // far legs, which go in part by part.
            canvas.Flesh(Limb(hip.Item1, hip.Item2, hip.Item3, knee.Item1, knee.Item2, 4.6).And(Limb(knee.Item1, knee.Item2, 4.4, heel.Item1, heel.Item2, 3))
                .And(Limb(heel.Item1, heel.Item2, 3, foot, 62, 2.4)), fur, edge: Edge.Soft);
            canvas.Put(Plate([(foot - 3, 62), (foot + 4, 62), (foot + 7, 65), (foot - 3, 65)], 0.5, 1.6), fur);
        }
        // Both base and tip add the same offset, so the crest follows the back while each spike
        // leans 4 to the left and rises 11: the first goes from (25, 23) to (21, 12). The offset
        // arrays need one entry for each of the six steps.
        for (int i = 0; i < 6; i++)
            canvas.Spike(25 + i * 7, 22 + new[] { 1, 2, 3, 2, 0, -2 }[i], 6, 21 + i * 7, 11 + new[] { 1, 2, 3, 2, 0, -2 }[i], spikes, 0.4);
        canvas.Flesh(Limb(60, 27, 9, 70, 20, 8), fur, edge: Edge.None, texture: Rough(5, 1, 2.2));
        // Far ear, put before the skull so that the skull overlaps its root. The near ear comes
        // after the skull for the opposite reason.
        canvas.Spike(66, 13, 7, 60, 1, "bark1", 0);
        canvas.Put(Plate([(63, 13), (70, 12), (60, 1)], 0.4), fur, add: -0.5);
        // The mouth is layered: lower jaw, then the dark gap, then the skull with the upper jaw,
        // which trims the gap from above. Teeth come last, or the skull would cover their roots.
        canvas.Flesh(Lump([(69, 27), (82, 29), (81, 32), (70, 32)], 1.2, 3, 0), fur, -0.8);
        canvas.Fill(Plate([(70, 24), (89, 24), (82, 30), (70, 30)], 0), "rust1");
        canvas.Flesh(Lump([(66, 14), (76, 12), (82, 17), (89, 19), (89, 23), (78, 25), (68, 25)], 2.2, 6), fur, texture: Rough(5, 1, 2.5));
        canvas.Put(Plate([(70, 13), (77, 12), (67, 1)], 0.4), fur);
        // Five teeth over 16 units, so 3.2 wide each. The direction of the run turns them: this
        // one goes right and points down, the next goes left and points up.
        canvas.Teeth(73, 25.5, 89, 24.5, 5, 4);
        canvas.Teeth(82, 30, 72, 30.5, 3, 3);
        canvas.Eye(77, 17, 2.7, eye);
        canvas.Put(Ball(90, 18.6, 2.2, 2), "ink stone1 stone3");
        canvas.Put(Plate([(59, 17), (67, 31), (63, 35), (54, 21)], 0.6, 1.5), collar ?? "ink bark1 rust2-3");
        foreach (var (x, y) in new[] { (58, 21), (61, 26), (64, 31) }) canvas.Spike(x, y, 4, x + 4.5, y - 2.6, "steel", 0.6);
    }, size) { Feet = (42, 65) };

    /// <summary>All ears and hunger.</summary>
    public static Creature Mouse(Ramp fur, double size) => new(canvas =>
    {
        Ramp pink = "rust1 skin1-3";
        // The tail starts at (-10, -6), inside the ball of the body painted later, so no root
        // shows.
        canvas.Limbs(pink, 0, (-10, -6, 1.4), (-18, -10, 1.2), (-25, -7, 1), (-29, -12, 0.8));
        canvas.Limbs(fur, -1.2, (-2, -6, 2.6), (1, -1.4, 1.3));
        canvas.Limbs(fur, -1.2, (8, -8, 2), (12, -1.4, 1.2));
        // Far ear, before the head; the near one follows the head and gets a pink inside.
        canvas.Put(Ball(12, -23, 5, 6, 14), fur, add: -1);
        canvas.Flesh(Ball(-2, -9.4, 12, 8.2, -10), fur, texture: Rough(2));
        foreach (int rib in new[] { -1, 3 }) canvas.Stroke(rib, -8, rib + 1, -4, fur, 1);
        canvas.Flesh(Ball(-7, -7, 6, 5.6), fur, edge: Edge.Soft);
        canvas.Limbs(pink, 0, (-9, -1.4, 1.5), (-2, -1.2, 1.2));
        canvas.Limbs(fur, 0.2, (6, -7, 2.2), (9, -1.4, 1.2));
        // Skull and snout are one shape, so no line runs between them. The snout narrows from 4 to
        // 1.4 just where the nose is filled in.
        canvas.Flesh(Ball(10, -14, 7, 6, 14).And(Limb(13, -13, 4, 20, -11, 1.4)), fur, edge: Edge.Soft);
        canvas.Put(Ball(1.6, -23, 6, 7, -16), fur, add: 0.2);
        // Smaller than the ear by about 2 all round and without an edge, which leaves a rim of
        // fur.
        canvas.Put(Ball(2.2, -22.4, 3.8, 4.8, -16), pink, add: 0.2, edge: Edge.None);
        canvas.Fill(Ball(20.4, -11.6, 1.5), "ink");
        canvas.Eye(12.6, -15, 2.1, "ink ink stone6");
        canvas.Put(Block(15.6, -9.4, 2, 3.4, 0.2, 0.6), "bone", add: 1);
        canvas.Stroke(16, -10.6, 11, -7.6, "stone1");
    }, size) { Feet = (1, 0) };

    /// <summary>Heavy in front, with a head that is always down.</summary>
    static Creature Bull(Ramp fur, double size, Action<Canvas> head, double hump = 6) => new(canvas =>
    {
        // Far legs stand at other x than the near ones (-20 and 14 against -25 and 19), so all
        // four remain visible.
        foreach (var (x, add) in new[] { (-20.0, -1.5), (14.0, -1.5) }) Leg(x, add);
        canvas.Limbs(fur, -0.4, (-30, -30, 2.2), (-35, -20, 1.6), (-34, -12, 1.4));
        canvas.Flesh(Ball(-34, -10, 2.6, 4), "ink bark1 sand1");
        // The hump raises just two points of the back: 6 puts them at y -44 and -45, 4 at -42 and
        // -43. Belly and legs are not affected.
        canvas.Flesh(Lump([(-30, -30), (-22, -38), (-4, -38), (5, -38 - hump), (15, -39 - hump), (24, -35), (28, -22), (18, -14), (-14, -15), (-28, -18)], 3, 14), fur, texture: Rough(6, 1.4));
        Leg(-25, 0);
        Leg(19, 0);
        // Comes after the near legs because the callback may paint on them too: two of the
        // buffalo's mud spots lie at (-25, -9) and (20, -8), on those legs.
        head(canvas);

        // The sign of add also picks the edge: below zero is a far leg with an ink outline, zero a
        // near leg that blends softly into the body already there. The hoof takes half of add and
        // ends at y 0.
        void Leg(double x, double add)
        {
            canvas.Flesh(Limb(x, -20, 6, x + 1, -9, 3.8).And(Limb(x + 1, -9, 3.6, x, -3, 3)), fur, add, add < 0 ? Edge.Ink : Edge.Soft);
            canvas.Put(Block(x - 3.6, -4, 8, 4, 0.6, 1.5), "ink dusk stone1", add: add / 2);
        }
    }, size);

    public static Creature Buffalo(double size) => Bull("ink dusk bark1 sand1 stone2", size, canvas =>
    {
        // Repeats the ramp given to Bull, which does not pass its own on to the callback. Change
        // both together, or head and body no longer match.
        Ramp fur = "ink dusk bark1 sand1 stone2";
        // Far horn, before the head; the near one is put after it. Two limbs make the bend, and
        // the radius shrinks to 1 at the tip.
        canvas.Put(Limb(27, -37, 3.4, 20, -44, 2.6).And(Limb(20, -44, 2.6, 25, -52, 1)), "bone", add: -1);
        canvas.Flesh(Lump([(24, -36), (36, -36), (42, -22), (40, -14), (33, -14), (26, -24)], 2.4, 7), fur, 0.4, texture: Rough(2));
        canvas.Flesh(Ball(39, -14.5, 5.6, 4.4), "bark1 sand1 skin1-2");
        canvas.Fill(Ball(42, -15.5, 1.2), "ink");
        canvas.Put(Limb(30, -36, 4, 42, -42, 3).And(Limb(42, -42, 3, 44, -53, 1)), "bone", add: -0.4);
        canvas.Eye(35.4, -28, 2.2);
        canvas.Put(Ball(42.6, -10.6, 2.6), "brass", add: 0.4);
        canvas.Fill(Ball(42.4, -11.4, 1.1), "ink");
        // Dried mud.
        foreach (var (x, y, size) in new[] { (-17, -18, 6), (-7, -16, 4), (3, -17, 5), (-25, -9, 3), (20, -8, 3) })
            canvas.Put(Ball(x, y, size, size * 0.6), "sand2-4", add: -0.4, edge: Edge.None);
    });

    public static Creature Boar(double size) => Bull("ink bark1 sand1-3", size, canvas =>
    {
        Ramp fur = "ink bark1 sand1-3";
        // Eight bristles. Up to x 0 they stand at y -37, then the base climbs by 0.3 per unit to
        // meet the hump: at x 18 it is -42.4.
        for (int x = -24; x <= 18; x += 6) canvas.Spike(x, -37 - Math.Max(0, x) * 0.3, 5, x - 5, -46 - Math.Max(0, x) * 0.3, "ink bark1 sand1");
        // Riveted plates.
        canvas.Put(Plate([(-24, -35), (-8, -37), (-8, -20), (-26, -22)], 0.8, 2), "steel", add: -0.3, shadow: 1);
        canvas.Put(Plate([(-6, -38), (16, -42), (18, -22), (-6, -20)], 0.8, 2), "steel", add: -0.3, shadow: 1);
        // Counts back from the newest part to reach the first of the two plates, so this has to
        // stay right behind them, before anything else is put.
        canvas.Rust(44, 0.64, canvas.LastPart - 1);
        canvas.Rivets(-21, -33, -11, -34, 5);
        canvas.Rivets(-3, -35, 13, -38, 5);
        canvas.Rivets(-3, -23, 14, -25, 6);
        canvas.Put(Plate([(24, -40), (30, -50), (33, -38)], 0.8, 2), fur);
        canvas.Flesh(Lump([(20, -40), (34, -36), (48, -22), (48, -14), (36, -13), (24, -20)], 2.4, 8), fur, 0.2, texture: Rough(8));
        canvas.Flesh(Ball(48.5, -18, 3.4, 5.6, -10), "bark1 skin1-3");
        canvas.Fill(Ball(49.6, -19.6, 0.9), "ink");
        canvas.Fill(Ball(49.8, -16.4, 0.9), "ink");
        canvas.Put(Limb(40, -14, 2.6, 48, -19, 2).And(Limb(48, -19, 2, 49, -28, 0.7)), "bone", add: 0.4);
        canvas.Eye(35, -29, 2.2, "rust3-4 rust6 stone6");
    }, 4);

    /// <summary>One horn is half gone.</summary>
    public static Creature Goat(double size) => new(canvas =>
    {
        Ramp fur = "dusk stone1-5";
        foreach (var (x, add) in new[] { (-13.0, -1.5), (12.0, -1.5) }) Leg(x, add);
        canvas.Flesh(Lump([(-18, -27), (-8, -31), (8, -29), (16, -32), (17, -20), (6, -15), (-12, -16)], 3, 9), fur, texture: Rough(4, 1.6));
        canvas.Spike(-19, -29, 5, -26, -34, "dusk stone2-4");
        // Shaggy below.
        for (int x = -12; x <= 10; x += 5) canvas.Spike(x, -17, 6, x - 1, -10, "dusk stone1-4", -0.4);
        Leg(-17, 0);
        Leg(8, 0);
        canvas.Flesh(Limb(13, -28, 6, 21, -40, 4.6), fur, edge: Edge.Soft, texture: Rough(5));
        // The whole horn is the far one: three limbs curl back and taper to 0.8, and the head then
        // covers its root.
        canvas.Put(Limb(20, -45, 2.8, 13, -52, 2.4).And(Limb(13, -52, 2.4, 6, -50, 1.6)).And(Limb(6, -50, 1.6, 4, -44, 0.8)), "sand1-3 sand5", add: 0.2);
        canvas.Flesh(Limb(21, -43, 5.4, 30, -36, 3.4), fur, 0.3);
        // The broken horn: a single limb that is still 2.4 thick where it ends, so it looks cut
        // off.
        canvas.Put(Limb(23, -46, 2.8, 21, -54, 2.4), "sand1-3 sand5", add: 0.6);
        canvas.Put(Plate([(17, -43), (9, -40), (17, -38)], 0.8, 1.6), fur, add: -0.4);
        // A spike with its tip straight below makes the beard: the base runs from x 25.5 to 30.5
        // and the point hangs 11 lower.
        canvas.Spike(28, -33, 5, 28, -22, "stone2-5 stone6");
        canvas.Eye(24.6, -43, 2, "rust5-6 stone6", 0.9);
        canvas.Fill(Ball(32.6, -36.6, 1.1), "ink");

        void Leg(double x, double add)
        {
            canvas.Limbs(fur, add, (x, -20, 4.4), (x + 2, -11, 2.6), (x + 1, -3, 1.8));
            canvas.Put(Block(x - 1.6, -3.4, 5, 3.4, 0.4, 1.2), "ink dusk stone1", add: add / 2);
        }
    }, size);

    /// <summary>A small one still has its fur.</summary>
    public static Creature Elephant(Ramp skin, double size, bool hasFur, Action<Canvas>? armour = null) => new(canvas =>
    {
        foreach (double x in new[] { -26.0, 20.0 }) Leg(x, -1.5);
        canvas.Limbs(skin, 0, (-42, -44, 2.4), (-48, -32, 1.6), (-48, -24, 1.4));
        canvas.Flesh(Lump([(-40, -40), (-32, -58), (-6, -64), (18, -62), (32, -50), (30, -26), (10, -18), (-26, -18), (-40, -26)], 3, 20), skin, texture: Rough(7, 1.3, 4));
        Leg(-33, 0);
        Leg(13, 0);
        // hasFur is read in four places: this fringe, the spikes under the trunk, the hair on the
        // head, and the tusks, which are bone with fur and steel without. Odd spikes of the fringe
        // sit 3 lower, which makes it ragged.
        if (hasFur)
            for (int i = 0; i < 9; i++) canvas.Spike(-36 + i * 8, -24 + i % 2 * 3, 9, -38 + i * 8, -10 + i % 2 * 3, "bark1 sand1-3", 0.3);
        // Armour goes over the body, fringe and near legs but under trunk, head and ear, which are
        // still to come. Without a callback nothing is added.
        armour?.Invoke(canvas);
        // The trunk swings forward.
        canvas.Limbs(skin, 0, (52, -48, 8), (60, -36, 6.4), (61, -24, 5.2), (67, -14, 4.4), (75, -14, 3.8));
        canvas.Fill(Ball(78, -14, 1.6, 2.4), "ink");
        // The tip lies straight below the base by the given length; the longest, from (70, -10),
        // just touches the ground.
        if (!hasFur)
            foreach (var (x, y, length) in new[] { (65, -11, 7), (70, -10, 10), (75, -10, 6) }) canvas.Spike(x, y, 4, x, y + length, "blue3-4 stone6", 0.6);
        for (int y = -40; y <= -20; y += 5) canvas.Shade(Block(55, y, 10, 1.2, 0), -0.9);
        // Covers the start of the trunk at (52, -48), so the trunk has to be finished, bands
        // included, before this.
        canvas.Flesh(Ball(42, -56, 16, 17), skin, texture: Rough(9, 1, 4));
        if (hasFur) canvas.Flesh(Lump([(32, -70), (42, -80), (54, -68), (44, -64)], 2, 5), "bark1 sand1-3", texture: Rough(3, 1.6, 2));
        canvas.Flesh(Lump([(34, -70), (20, -72), (10, -60), (14, -42), (24, -36), (34, -48)], 2, 6), skin, 0.2, texture: Rough(4));
        canvas.Put(Limb(48, -42, 4, 60, -32, 3).And(Limb(60, -32, 3, 72, -34, 2)).And(Limb(72, -34, 2, 78, -42, 0.8)), hasFur ? "bone" : "steel", add: 0.4);
        canvas.Eye(50, -60, 2.8, "rust3-4 rust6 stone6");

        // Foot and toes end at y 0. The toes sit at x and x + 5, in the front half of a foot 16
        // wide, and the foot stays 0.8 below the leg in add, near or far.
        void Leg(double x, double add)
        {
            canvas.Flesh(Limb(x, -28, 10, x, -6, 7.6), skin, add, add < 0 ? Edge.Ink : Edge.Soft, Rough(5, 1, 4));
            canvas.Put(Block(x - 8, -6, 16, 6, 1, 2), skin, add: add - 0.8, edge: Edge.Soft);
            foreach (int toe in new[] { 0, 5 }) canvas.Put(Ball(x + toe, -2, 2, 2), "bone", add: add / 2, edge: Edge.Soft);
        }
    }, size) { Feet = (-4, 0) };

    /// <summary>Mostly mouth.</summary>
    public static Creature Hippo(Ramp skin, double size, bool isMad) => new(canvas =>
    {
        foreach (double x in new[] { -18.0, 12.0 }) canvas.Flesh(Limb(x, -12, 6, x, -4, 5), skin, -1.5);
        canvas.Flesh(Ball(-6, -24, 28, 19), skin, texture: Rough(3, 1, 4));
        canvas.Limbs(skin, 0, (-32, -28, 2.4), (-37, -24, 1.4));
        foreach (double x in new[] { -23.0, 6.0 })
        {
            canvas.Flesh(Limb(x, -12, 7.4, x, -4, 5.8), skin, edge: Edge.Soft);
            foreach (int toe in new[] { -1, 4 }) canvas.Put(Ball(x + toe, -1.6, 1.8), "bone", add: 0.2, edge: Edge.Soft);
        }
        // Lower jaw, throat, upper jaw.
        double open = isMad ? 6 : 0;
        // Opening moves four points down by 6 and leaves (20, -8) in place as the hinge. The upper
        // jaw never moves, so the gap filled next stretches at its front lower corner only.
        canvas.Flesh(Lump([(16, -20 + open), (42, -18 + open), (46, -13 + open), (40, -8 + open), (20, -8)], 2, 6), skin, -0.4);
        canvas.Fill(Plate([(18, -30), (46, -28), (44, -14 + open), (20, -12)], 0), "rust1-2", (x, _) => x > 34 ? 1 : 0);
        // The base drops by the full opening but the tip by half, so the tusks show more when the
        // mouth is open: 9 high when calm, from -17 to -26, and 12 when mad, from -11 to -23.
        foreach (int x in new[] { 26, 40 }) canvas.Spike(x, -17 + open, 5, x + 1, -26 + open / 2, add: 0.4);
        canvas.Flesh(Ball(20, -34, 13, 13), skin, edge: Edge.Soft);
        canvas.Flesh(Lump([(20, -42), (34, -38), (46, -40), (50, -33), (46, -27), (24, -26)], 3, 8), skin, 0.2, texture: Rough(6));
        canvas.Spike(45, -26, 4, 44, -19, add: 0.4);
        canvas.Fill(Ball(47, -39, 1.5), "ink");
        canvas.Flesh(Ball(11, -46, 4, 4.6), skin, -0.4);
        canvas.Flesh(Ball(24, -44, 5, 4.6), skin, 0.2);
        // A pupil of 0 makes Eye leave it out, so the mad eye is a bare glow. The calm one has its
        // pupil at (26.3, -44.1), a little forward.
        canvas.Eye(25.4, -44.4, 3, isMad ? "rust3-4 rust6 stone6" : "stone4-6", isMad ? 0 : 1.2);
        if (isMad) canvas.Stroke(20, -49, 29, -46, "ink");
    }, size);

    /// <summary>
    /// Feet lies at x -3, the middle of the body, although the box reaches back to -27. The box is
    /// put before the body, which overlaps its front.
    /// </summary>
    public static Creature Rabbit(double size) => new(canvas =>
    {
        Ramp fur = "stone1-6", vest = "ink olive2-4";
        canvas.Put(Ball(-13, -10, 4.4), "stone4-6", add: 0.2);
        // The ammunition box is larger than its bearer.
        canvas.Put(Plate([(-27, -32), (-7, -34), (-6, -17), (-26, -15)], 0.8, 2.4), "olive", add: -0.6);
        canvas.Seam(-26, -28, -8, -30);
        canvas.Type(-20, -25, "1.1.1/1.1.1/1.1.1", "rust4 rust6");
        canvas.Flesh(Ball(-3, -12, 10, 10.4), fur);
        canvas.Put(Lump([(-8, -22), (4, -22), (7, -10), (0, -6), (-9, -8)], 1, 5, 1), vest, add: 0.2);
        canvas.Flesh(Ball(-5, -6, 7, 5.6), fur, edge: Edge.Soft);
        canvas.Limbs(fur, 0.3, (-7, -1.8, 2), (4, -1.6, 1.8));
        // Far ear, hidden at its root by the head that follows; the near ear comes after the head
        // and carries the skin-coloured line.
        canvas.Put(Limb(1, -28, 3, -6, -45, 2.4), fur, add: -0.6);
        canvas.Flesh(Ball(5, -25, 7.6, 7), fur, 0.2);
        canvas.Put(Limb(5, -30, 3.2, 3, -49, 2.6), fur, add: 0.3);
        canvas.Stroke(5, -33, 4, -46, "skin2");
        canvas.Eye(8, -26, 2.2, "ink ink stone6");
        canvas.Fill(Ball(12.4, -24, 1.2), "skin1");
        canvas.Put(Block(9.6, -20.4, 2.6, 3.4, 0.2, 0.8), "bone", add: 1);
        canvas.Limbs(fur, 0.3, (1, -14, 2.6), (9, -9, 2.2));
        // The strap runs from the box down across the chest, so it comes last, over vest and fur.
        canvas.Stroke(-9, -21, 6, -10, "bark1");
    }, size) { Feet = (-3, 0), Muzzles = [(10, -13)] };

    public static Creature Hedgehog(double size) => new(canvas =>
    {
        Ramp coal = "ink ink dusk stone1-2";
        // Four fans of quills, from the outside in, so that inner ones overlap the roots of outer
        // ones. Angles between 190 and 330 degrees have a negative sine, which points up here.
        for (int row = 0; row < 4; row++)
            for (double turn = 190 + row * 7; turn < 330; turn += 17 - row)
            {
                // Tips lie 23, 18.4, 13.8 and 9.2 from the centre (-3, -11), and roots 9 closer.
                // At 270 degrees the outer quill runs from y -25 to -35.15, since the tip's height
                // is stretched by 1.05.
                double far = 23 - row * 4.6, cos = Angle.Cos(turn * Math.PI / 180), sin = Angle.Sin(turn * Math.PI / 180);
                canvas.Spike(-3 + cos * (far - 9), -11 + sin * (far - 9), 6, -3 + cos * far, -11 + sin * far * 1.05, "ink dusk stone1 stone3", row * 0.25);
            }
        // Shares its centre with the quills and comes after them, to bury the roots of the inner
        // rows.
        canvas.Flesh(Ball(-3, -11, 14, 11), coal, 0.2, texture: Rough(3, 1.6, 2));
        // Still warm inside.
        foreach (var (x, y) in new[] { (-9, -13), (-3, -17), (-1, -9) }) canvas.Put(Ball(x, y, 2, 1.5, 20), "rust3-6", add: 0.4, edge: Edge.Soft);
        canvas.Flesh(Limb(8, -10, 7, 18, -6, 2), "bark1 sand1-4", 0.2);
        canvas.Fill(Ball(19, -6.6, 1.7), "ink");
        canvas.Eye(11.6, -11, 1.9, "ink ink stone6");
        foreach (int x in new[] { -9, 1, 7 }) canvas.Put(Limb(x, -2, 2, x + 3, -1.4, 1.4), "bark1 sand1-3", add: 0.2);
    }, size);

    /// <summary>Long arms, a cap, and something round in its hand.</summary>
    public static Creature Monkey(double size) => new(canvas =>
    {
        Ramp fur = "ink bark1 sand1-3", face = "sand1 skin1-3";
        canvas.Limbs(fur, -0.4, (-8, -10, 2), (-18, -10, 1.8), (-22, -20, 1.6), (-17, -26, 1.4));
        canvas.Limbs(fur, -1.2, (5, -10, 3.6), (9, -6, 2.8), (8, -2, 2.4));
        // The far arm hangs nearly to the ground and starts under the body; the near arm is raised
        // and is put after the head.
        canvas.Limbs(fur, -1.2, (8, -26, 3), (16, -18, 2.4), (20, -9, 2.2));
        canvas.Flesh(Ball(0, -18, 9.6, 12, 12), fur, texture: Rough(4, 1.4, 2.4));
        canvas.Flesh(Ball(3.4, -17, 5, 7.6, 12), face, edge: Edge.None);
        canvas.Limbs(fur, 0, (-4, -10, 4.4), (1, -6, 3.2), (-3, -2, 2.6));
        canvas.Flesh(Ball(7, -34, 8.6, 8), fur, 0.2);
        canvas.Flesh(Ball(1, -33, 3, 3.4), face, edge: Edge.Soft);
        canvas.Flesh(Ball(10.6, -32, 5.6, 5.6), face, 0.2, Edge.Soft);
        canvas.Fill(Block(9, -29.6, 6, 1.2, 0), "ink");
        canvas.Eye(10.4, -34.6, 1.8, "stone5-6", 0.9);
        canvas.Put(Lump([(-1, -38), (2, -45), (12, -45), (14, -39)], 1, 4, 1), "olive1-5");
        canvas.Put(Plate([(10, -39.6), (20, -38.6), (19, -37), (10, -37)], 0.3, 1), "olive1-4");
        canvas.Limbs(fur, 0.3, (-4, -26, 3.6), (-12, -34, 2.8), (-8, -45, 2.4));
        // The round thing sits just above the hand at (-8, -45). Muzzles names the same point, so
        // move arm, ball, cap and muzzle together.
        canvas.Put(Ball(-8, -50, 4.6, 5.2), "olive1-5", add: 0.2);
        canvas.Put(Block(-9.6, -57, 4, 3, 0.3, 1), "steel", add: 0.6);
    }, size) { Muzzles = [(-8, -50)] };
}
