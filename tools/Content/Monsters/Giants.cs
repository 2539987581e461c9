/*
 * Builds upright monsters as Creature objects, each made of a painting callback and a size. Apart
 * from IceLady, who paints herself from back to front, they go through Giant, which draws a shared
 * body from a Body record and calls three painters for head, clothes and held things at fixed
 * points in between. Later parts cover earlier ones, so the choice of painter also decides what a
 * detail can hide. Y is 0 at the ground and negative upwards, and x grows to the right, where they
 * look. Ramps, hands and props are repeated as plain numbers between Body and the painters, so
 * change them together.
 */
using static Vantor.ContentTool.Anatomy;
using static Vantor.ContentTool.Shape;

namespace Vantor.ContentTool;

/// <summary>Who stands upright and is too large for the clothes of the towns.</summary>
public static class Giants
{
    /// <param name="Skirt">Where the coat ends above the ground; 0 without one.</param>
    /// <param name="Girth">More than 1 is fat.</param>
    sealed record Body(Ramp Skin, Ramp Coat, Ramp Trousers, double Skirt = 0, double Girth = 1)
    {
        /// <summary>
        /// Falls back to the coat given to the constructor. Passing the skin ramp here instead
        /// gives bare arms under a coloured torso, as Foreman and Varu do.
        /// </summary>
        public Ramp Sleeves { get; init; } = Coat;

        public Ramp Boots { get; init; } = "ink ink dusk stone1";

        /// <summary>The near hand.</summary>
        public (double X, double Y) Hand { get; init; } = (6, -34);

        /// <summary>
        /// Both hands are absolute positions and are not widened by Girth, so a fat body needs
        /// hands set further out, or the arms vanish in front of the belly.
        /// </summary>
        public (double X, double Y) FarHand { get; init; } = (26, -34);
    }

    /// <summary>
    /// Paints from back to front: far arm, legs, skirt, torso, clothes, head, near arm, held
    /// things, near hand. Clothes can therefore be covered by the head and the near arm, while held
    /// things cover both. Painters get the same unscaled canvas as the body, and size is handed to
    /// the Creature.
    /// </summary>
    static Creature Giant(double size, Body body, Action<Canvas> head, Action<Canvas> clothes, Action<Canvas> held) => new(canvas =>
    {
        // Girth stretches widths only. Shoulders stay at -54 and hips at -30, which lets Face and
        // the props use fixed heights for thin and fat alike.
        double wide = body.Girth;
        var (handX, handY) = body.Hand;
        var (farX, farY) = body.FarHand;
        // The elbow is the midpoint of shoulder and hand, pushed 4 right and 4 down so that the
        // arm bends. With the default far hand (26, -34) and a girth of 1 it lands on (22.5, -40).
        // The low add of -0.9 sets the far arm apart from the near one at 0.2.
        canvas.Limbs(body.Sleeves, -0.9, (11 * wide, -54, 6), ((11 * wide + farX) / 2 + 4, (farY - 54) / 2 + 4, 5), (farX, farY, 4));
        canvas.Flesh(Ball(farX, farY, 4.6), body.Skin, -0.4);
        // The far leg goes first, so that the near one overlaps it where the thighs meet.
        Leg(7 * wide, -1);
        Leg(-7 * wide, 0);
        // The hem hangs at -Skirt on the sides and 3 units lower in the middle: a Skirt of 8 gives
        // -8 and -5. A smaller value means a longer coat, and it has to stay well under 34, where
        // the waist begins.
        if (body.Skirt > 0)
            canvas.Flesh(Lump([(-13 * wide, -34), (12 * wide, -34), (17 * wide, -body.Skirt), (4, -body.Skirt + 3), (-17 * wide, -body.Skirt)], 1, 7, 1), body.Coat, -0.5, texture: Rough(6, 0.8, 5));
        // Reaches down to -28, below the skirt's top at -34 and the hips at -30, so it hides both
        // joins.
        canvas.Flesh(Lump([(-13 * wide, -59), (12 * wide, -59), (16 * wide, -46), (11 * wide, -28), (-12 * wide, -28), (-16 * wide, -46)], 3, 12), body.Coat, texture: Rough(3, 0.6, 5));
        clothes(canvas);
        head(canvas);
        // This elbow is pushed 7 to the left and 6 down, away from the body. The default hand (6,
        // -34) puts it on (-10.5, -38).
        canvas.Limbs(body.Sleeves, 0.2, (-13 * wide, -54, 7), ((-15 * wide + handX) / 2 - 7, (handY - 54) / 2 + 6, 5.8), (handX, handY, 4.6));
        held(canvas);
        // Drawn after the held things, so the fist closes over a handle that passes through Hand.
        // A prop that should cover the hand cannot be done in the held painter.
        canvas.Flesh(Ball(handX, handY, 5), body.Skin, 0.2);

        // x is the middle of the leg. The knee sits one unit forward, and the boot reaches from 6
        // behind to 10 in front, with its sole on the ground at 0. The boot takes half the leg's
        // shade.
        void Leg(double x, double add)
        {
            canvas.Limbs(body.Trousers, add, (x, -30, 7.4), (x + 1, -16, 6), (x, -5, 5));
            canvas.Put(Plate([(x - 6, -6), (x + 4, -6), (x + 10, -2), (x + 10, 0), (x - 6, 0)], 0.6, 2), body.Boots, add: add / 2);
        }
    }, size);

    /// <summary>Looking to the right, over the shoulders.</summary>
    static void Face(Canvas canvas, Ramp skin, string eye = "stone5-6", double jaw = 0)
    {
        canvas.Flesh(Ball(4, -60, 7, 6), skin, -0.8);
        // Skull and jaw are joined into one shape before drawing. The jaw value widens both radii
        // of the lower ball, so 2 turns 8 by 6.4 into 10 by 8.4 and makes the face heavier without
        // moving eye or nose.
        canvas.Flesh(Ball(5, -71, 9.4, 10).And(Ball(7, -66, 8 + jaw, 6.4 + jaw)), skin, texture: Rough(5, 0.6));
        canvas.Flesh(Ball(-2, -70, 2.8, 3.6), skin, 0.2, Edge.Soft);
        canvas.Flesh(Ball(14.6, -69.4, 3, 2.6), skin, 0.5, Edge.Soft);
        // Hats, patches and hair in the painters are placed around this point, so moving the eye
        // means moving those as well.
        canvas.Eye(9.6, -72.4, 2.2, eye, 1);
        canvas.Stroke(6, -76, 13, -74.4, "ink");
        canvas.Stroke(8, -63, 14, -63.6, "ink");
    }

    /// <summary>An eye patch, a shovel and a vocabulary.</summary>
    public static Creature Foreman(double size, bool hasAxe = false) => Giant(size,
        new("bark1 sand1 skin1-3", "ink ink dusk stone1-2", "ink dusk blue1 stone1") { Sleeves = "bark1 sand1 skin1-3", Hand = (8, -36) },
        canvas =>
        {
            // Has to come before the patch, hat and beard, which lie on top of it. The skin
            // repeats the ramp given to the body.
            Face(canvas, "bark1 sand1 skin1-3", jaw: 1.4);
            // Centred exactly on the eye that Face drew, and at 3.2 against 2.2 large enough to
            // hide it.
            canvas.Put(Ball(9.6, -72.4, 3.2), "ink");
            canvas.Stroke(-4, -77, 13, -71, "ink");
            // Only the part above -75 is kept, and the brim, from -77 to -74, covers the cut.
            canvas.Put(Ball(4, -78, 10.6, 6.4).Where((_, y) => y < -75), "sand2-4 rust6 sand7", add: 0.2);
            canvas.Put(Block(-7, -77, 24, 3, 0.6, 1.2), "sand2-4 rust6", add: 0.1);
            canvas.Lamp(13, -80, 3);
            canvas.Flesh(Lump([(3, -64), (14, -65), (14, -57), (8, -54), (3, -58)], 1, 4, 1), "ink dusk stone1", 0.3, texture: Rough(3, 1.6, 2));
        },
        canvas =>
        {
            foreach (int x in new[] { -8, 8 }) canvas.Put(Limb(x, -59, 1.8, x + 1, -32, 1.8), "rust1-4", edge: Edge.Soft);
            canvas.Put(Block(-13, -33, 26, 4, 0.6, 1.4), "wood", add: 0.4);
            canvas.Put(Block(-2, -34, 6, 6, 0.6, 1.4), "brass", add: 0.4);
        },
        canvas =>
        {
            // The handle passes close to the near hand at (8, -36): at x 8 the line is at about
            // -37. Both tool heads are fitted to its upper end at (24, -66).
            canvas.Put(Limb(-6, -12, 1.7, 24, -66, 1.7), "wood", add: 0.8);
            if (hasAxe)
            {
                canvas.Put(Plate([(17, -56), (25, -71), (38, -70), (44, -60), (40, -50), (30, -46)], 0.6, 3), "steel", add: 0.5);
                canvas.Put(Plate([(16, -57), (24, -71), (33, -69), (26, -52)], 0.6, 2), "rust1-4", add: 0.2);
            }
            else canvas.Put(Plate([(19, -62), (28, -66), (38, -76), (36, -86), (27, -86), (18, -74)], 0.8, 2.4), "steel", add: 0.3);
        });

    /// <summary>He runs a sawmill, or ate one.</summary>
    public static Creature SawBear(double size)
    {
        // One ramp serves as skin, coat, trousers and boots, so the body reads as a single pelt.
        // The head is built here and not by Face, as it needs a snout.
        Ramp fur = "bark1 sand1-4";
        return Giant(size, new(fur, fur, fur, Girth: 1.25) { Boots = fur, Hand = (10, -40), FarHand = (32, -46) },
            canvas =>
            {
                canvas.Flesh(Ball(-4, -80, 5, 5), fur, 0.1);
                canvas.Flesh(Ball(12, -81, 5, 5), fur, 0.3);
                canvas.Flesh(Ball(5, -70, 13, 12), fur, texture: Rough(4, 1.4));
                canvas.Flesh(Ball(15, -66, 8, 6.4), "sand2-5", 0.3);
                canvas.Fill(Ball(21, -69, 2.6, 2), "ink");
                canvas.Fill(Block(12, -63.4, 9, 2, 0.4), "rust1");
                canvas.Teeth(12, -63.6, 21, -63.6, 3, 3);
                canvas.Eye(9, -74, 2.4, "rust3-4 rust6 stone6");
            },
            canvas =>
            {
                canvas.Put(Lump([(-6, -56), (15, -56), (18, -22), (-9, -22)], 1, 4, 1), "stone2-6", add: -0.2);
                canvas.Put(Block(0, -40, 12, 8, 0.4, 1), "stone2-5", edge: Edge.Soft);
                foreach (var (x, y) in new[] { (2, -48), (12, -30), (-2, -28) }) canvas.Put(Ball(x, y, 3, 2), "rust2-3", edge: Edge.None);
            },
            canvas =>
            {
                canvas.Put(Plate([(18, -45), (52, -50), (56, -47), (53, -43), (18, -37)], 0.6, 2), "steel", add: 0.4);
                for (int i = 0; i < 7; i++)
                {
                    // Seven teeth along the top edge, 4.6 apart. The roots rise by 0.6 per tooth
                    // here and by 0.9 on the lower edge, since the blade narrows towards its tip;
                    // tune both when the blade changes.
                    canvas.Spike(22 + i * 4.6, -46 - i * 0.6, 3.4, 24 + i * 4.6, -50 - i * 0.6, "steel", 0.8);
                    canvas.Spike(22 + i * 4.6, -37 - i * 0.9, 3.4, 24 + i * 4.6, -33 - i * 0.9, "steel", 0.3);
                }
                // The motor covers the roots of the blade and lies around the near hand at (10,
                // -40), which is then painted on top as if gripping it.
                canvas.Put(Block(4, -49, 17, 15, 1.4, 3), "rust1-5", add: 0.1);
                canvas.Put(Limb(6, -50, 1.8, 16, -53, 1.8), "gun", add: 0.6);
            });
    }

    /// <summary>Somebody cut a border into it, and it takes that seriously.</summary>
    public static Creature Statue(double size)
    {
        // Shared by body and boots, so the coat looks carved from the same block as the hands.
        Ramp stone = "dusk stone1-4";
        return Giant(size, new(stone, stone, stone, Skirt: 8, Girth: 1.2) { Boots = stone, Hand = (27, -34), FarHand = (34, -52) },
            canvas =>
            {
                canvas.Put(Plate([(-7, -62), (-8, -82), (0, -88), (12, -87), (17, -80), (17, -62)], 1.4, 4), stone, texture: Rough(4, 1.4, 4));
                canvas.Put(Plate([(3, -78), (18, -77), (19, -74), (3, -74)], 0.4, 1.4), stone, add: 0.4);
                canvas.Put(Plate([(12, -75), (21, -67), (12, -66)], 0.4, 1.6), stone, add: 0.4);
                canvas.Eye(9, -72, 2.2, "rust2-4 rust6");
                canvas.Fill(Block(5, -64, 12, 2, 0), "ink");
            },
            canvas =>
            {
                canvas.Put(Block(-11, -57, 23, 30, 0.8, 2), stone, add: 0.3);
                // Five rows of 15 characters, split by slashes. Keep the rows equally long when
                // editing, or the columns no longer line up. It stands below the slab, which ends
                // at -27.
                canvas.Type(-12, -24, "11111..1.1..111/..1...11111.1.1/.111...1.1..111/..1..1.1.1....1/11111..1.1..111", "ink dusk");
                // The two seams share the point (-9, -34), which makes them one crack with a bend.
                canvas.Seam(-15, -52, -9, -34);
                canvas.Seam(-9, -34, -16, -20);
                canvas.Put(Lump([(-18, -62), (-4, -62), (-8, -56), (-18, -54)], 1, 3, 1), "olive2-4", edge: Edge.None, texture: Rough(3, 2, 2));
            },
            canvas =>
            {
                // The shaft leans by 2 over its whole height and passes within two units of the
                // near hand at (27, -34), so that the fist covers it.
                canvas.Put(Limb(28, -2, 3, 30, -84, 3), stone, add: 0.2);
                canvas.Put(Plate([(19, -82), (41, -84), (43, -96), (30, -104), (17, -94)], 0.8, 3), stone, add: 0.3);
                canvas.Type(27, -96, "..1../.111./1.1.1/..1..", "rust2 rust3");
            });
    }

    /// <summary>He prescribes what he drinks.</summary>
    public static Creature Doctor(double size) => Giant(size,
        new("rust1 rust3 skin2-3 skin4", "stone2-6", "ink dusk stone1-2", Skirt: 12, Girth: 1.2) { Hand = (31, -56), FarHand = (34, -34) },
        canvas =>
        {
            // Repeats the skin given to the body, which this painter cannot reach; a change in one
            // place leaves face and hands in different colours.
            Ramp skin = "rust1 rust3 skin2-3 skin4";
            Face(canvas, skin, jaw: 2);
            canvas.Put(Plate([(-6, -73), (-6, -86), (13, -86), (13, -80), (0, -80), (-2, -72)], 0.6, 2.4), "ink ink dusk stone1", add: 0.4);
            canvas.Put(Ball(16, -69, 3.2), "rust2-5", add: 0.4);
        },
        canvas =>
        {
            canvas.Put(Plate([(0, -60), (12, -60), (9, -34), (3, -34)], 0.4, 1.6), "teal1-4");
            canvas.Limbs("gun", 0.6, (-4, -59, 1.2), (1, -46, 1.2), (10, -48, 1.2), (12, -58, 1.2));
            canvas.Put(Ball(4, -44, 3), "steel", add: 0.6);
            // The third number is the width, and the height is 0.6 of it: a stain of 5 is 3 high.
            foreach (var (x, y, width) in new[] { (-12, -38, 5), (12, -26, 5), (-9, -20, 6) }) canvas.Put(Ball(x, y, width, width * 0.6), "rust1-3", edge: Edge.None);
            // Torn at the hem.
            for (int x = -18; x < 18; x += 7) canvas.Spike(x, -13, 6, x + 1, -5 - Noise.Hash(x, 3, 3) * 4, "stone2-5", -0.4);
            // The pocket comes after the tears and before the instrument, which then sticks out of
            // its top edge at -36.
            canvas.Put(Block(-15, -36, 9, 8, 0.4, 1), "stone3-6", edge: Edge.Soft);
            canvas.Put(Limb(-11, -36, 1, -11, -42, 1), "rust3-4");
        },
        canvas =>
        {
            // The lower end of the bottle lies around the near hand at (31, -56), and the neck and
            // label are added above, where the fist leaves them visible.
            canvas.Put(Limb(32, -60, 5, 35, -74, 5), "ink olive2 acid1-2", add: 0.2);
            canvas.Put(Limb(36, -80, 2.4, 37, -88, 2), "ink olive2 acid1-2", add: 0.4);
            canvas.Put(Block(30, -73, 8, 8, 0.3, 1), "sand5-7", edge: Edge.Soft);
            canvas.Type(32, -71, "1.1/.1./1.1", "ink");
        });

    /// <summary>It has been under water for a while, and likes it there.</summary>
    public static Creature WaterGhost(double size) => Giant(size,
        new("teal4-5 stone5-6", "ink ink teal1-3", "ink ink teal1-2") { Boots = "ink teal1-3", Hand = (27, -42), FarHand = (40, -58) },
        canvas =>
        {
            // The hair behind the head has to be drawn before Face. The strands and the fringe
            // follow after it, so that they fall across the skin.
            canvas.Flesh(Lump([(-8, -78), (4, -86), (14, -80), (10, -68), (-2, -52), (-14, -36), (-20, -40), (-14, -58)], 2, 6), "ink ink dusk blue1", 0.4);
            Face(canvas, "teal4-5 stone5-6", "rust3 rust6 stone6");
            canvas.Fill(Plate([(5, -65), (17, -68), (14, -60), (8, -59)], 0.6), "ink rust1", 0.6, Edge.Ink);
            // The teeth follow the upper edge of the mouth filled just before, from (5, -65) to
            // (17, -68). Move both together.
            canvas.Teeth(5.6, -65, 17, -67.6, 5, 3.4);
            foreach (var (x, tipX, tipY) in new[] { (-8, -18, -34), (-6, -12, -38), (-3, -5, -42), (0, 0, -50) })
                canvas.Limbs("ink ink dusk blue1-2", 0.5, (x, -80, 3), ((x + tipX) / 2 - 2, -62, 2.6), (tipX, tipY, 1));
            canvas.Flesh(Lump([(-7, -76), (-3, -85), (8, -86), (15, -80), (8, -79), (1, -74)], 1.4, 4, 1), "ink ink dusk blue1-2", 0.5, Edge.Soft);
            canvas.Limbs("ink ink dusk blue1-2", 0.5, (12, -81, 2), (17, -72, 1.4), (16, -62, 0.8));
        },
        canvas =>
        {
            // AtMost cuts the ball to a flat rim, and the smaller ball inside it makes the glass.
            canvas.Put(Ball(3, -46, 8).AtMost(3), "brass", add: 0.1);
            canvas.Put(Ball(3, -46, 5), "ink teal2-4", add: 0.4);
            canvas.Limbs("bark1 rust1-3", 0.3, (-6, -50, 2), (-22, -56, 2), (-25, -38, 2), (-15, -30, 2));
            foreach (var (x, y) in new[] { (-12, -18), (16, -24), (-18, -34), (8, -12), (22, -44) }) canvas.Put(Ball(x, y, 1.6, 2.8), "blue3-4 stone6", edge: Edge.Soft);
            canvas.Limbs("olive1-4", 0.3, (-14, -56, 1.8), (-8, -46, 1.6), (-13, -36, 1.2));
        },
        canvas =>
        {
            // The shaft is aimed through the near hand: at y -42 it is at x 26.8, against 27 for
            // the hand.
            canvas.Put(Limb(20, -8, 1.8, 34, -78, 1.8), "rusty", add: 0.6);
            // The three prongs start along the crossbar, which is drawn after them to cover their
            // roots.
            foreach (var (x, y, tipX, tipY) in new[] { (27, -76, 27, -98), (35, -79, 39, -103), (42, -80, 50, -99) }) canvas.Spike(x, y, 5, tipX, tipY, "steel", 0.5);
            // The puddle is added through With, outside the three painters, as a flat ellipse
            // around the feet at ground level.
            canvas.Put(Limb(27, -76, 2, 43, -80, 2), "steel", add: 0.2);
        }).With(canvas => canvas.Put(Ball(2, 0, 26, 3.4), "blue2-4", add: -0.2, edge: Edge.None));

    /// <summary>Whoever pulls his sledge calls him uncle.</summary>
    public static Creature Godfather(double size)
    {
        Ramp fur = "stone1-6";
        return Giant(size, new(fur, "ink dusk bark1 sand1-2", "ink dusk stone1-2", Skirt: 10, Girth: 1.25) { Hand = (12, -42), FarHand = (33, -52) },
            canvas =>
            {
                // The far ear goes behind the skull and the near one is drawn after it, which
                // gives the head its depth.
                canvas.Put(Plate([(-6, -80), (-9, -97), (2, -84)], 0.8, 2), fur, add: -0.3);
                canvas.Flesh(Limb(2, -66, 11, 6, -75, 10), fur, texture: Rough(4, 1.4));
                for (int i = 0; i < 5; i++) canvas.Spike(-8 + i * 1.4, -74 + i * 4, 7, -17 + i * 2.4, -71 + i * 5, "stone2-5", 0.2);
                // Lower jaw first, then the muzzle over it, then the teeth hanging from the muzzle
                // across the gap. Another order would bury the teeth.
                canvas.Flesh(Plate([(10, -67), (27, -66), (25, -61), (10, -60)], 1, 2.4), fur, -0.7);
                canvas.Flesh(Lump([(6, -78), (16, -78), (31, -71), (31, -66), (14, -64), (6, -67)], 1.6, 5), fur, 0.3);
                canvas.Teeth(15, -65.6, 30, -66, 4, 4);
                canvas.Fill(Ball(31.6, -71, 2.4, 2), "ink");
                canvas.Put(Plate([(4, -82), (8, -98), (13, -81)], 0.8, 2), fur, add: 0.2);
                canvas.Eye(15, -76, 2.6, "blue2-4 stone6", 1);
                canvas.Stroke(10, -81, 20, -78, "ink");
                canvas.Put(Limb(27, -64, 1.8, 38, -61, 1.8), "wood", add: 0.6);
                canvas.Put(Ball(39, -61, 2), "rust4-6", add: 0.4);
                // The smoke puffs grow from 2.6 to 4 on the way up from the cigar's tip at (39,
                // -61).
                foreach (var (x, y, radius) in new[] { (42, -68, 2.6), (45, -75, 3.4), (42, -83, 4) }) canvas.Put(Ball(x, y, radius), "stone3-5", edge: Edge.Soft);
            },
            canvas =>
            {
                canvas.Put(Plate([(2, -58), (13, -58), (9, -34), (4, -34)], 0.4, 1.6), "stone4-6");
                canvas.Put(Plate([(6, -57), (10, -57), (10, -38), (7.6, -35), (5, -38)], 0.3, 1.2), "rust1-4", add: 0.3);
                // The fur collar of somebody else.
                for (int i = 0; i < 9; i++) canvas.Flesh(Ball(-18 + i * 4.4, -58 + Math.Abs(i - 4) * 0.8, 5.4, 4.8), "sand2-5", 0.2, Edge.Soft, Rough(i, 1.4, 2));
                // Min(i, 5 - i) runs 0, 1, 2, 2, 1, 0, so the beads sag from -49 at the ends to
                // -44.2 in the middle. The middle lies at x 6, where the pendant hangs.
                for (int i = 0; i < 6; i++) canvas.Put(Ball(-3 + i * 3.6, -49 + Math.Min(i, 5 - i) * 2.4, 2), "sand3 rust5-6 sand7", add: 0.4, edge: Edge.Soft);
                canvas.Put(Ball(6, -41, 3.4), "sand3 rust5-6 sand7", add: 0.3);
            },
            canvas =>
            {
                // The cane drops straight from the near hand at (12, -42), so both ends share its
                // x. The fist later hides the joint between cane and knob.
                canvas.Put(Limb(12, -42, 2, 12, -2, 1.7), "ink dusk stone1", add: 0.8);
                canvas.Put(Ball(12, -47, 4), "brass", add: 0.4);
            });
    }

    /// <summary>The keys to every cold store, and a laugh that needs no heating.</summary>
    public static Creature IceLady(double size) => new(canvas =>
    {
        // Goes round Giant, because a gown to the floor has no use for its legs and torso. The
        // back-to-front order has to be kept by hand here: far arm, back hair, dress, bodice,
        // head, near arm, keys.
        Ramp skin = "blue1-4 stone6", ice = "blue1-4 stone5-6", hair = "stone3-6";
        canvas.Limbs(skin, -0.8, (8, -72, 4), (24, -66, 3.4), (34, -78, 2.8));
        // Fingers fan out 7 units from the far hand. Degrees are turned into radians first, and
        // another 3 lifts the tips: a turn of -30 ends near (40.1, -85.5).
        foreach (int turn in new[] { -70, -30, 10 }) canvas.Spike(34, -79, 3, 34 + 7 * Angle.Cos(turn * Math.PI / 180), -79 + 7 * Angle.Sin(turn * Math.PI / 180) - 3, "blue3-4 stone6");
        canvas.Flesh(Lump([(-9, -92), (-12, -108), (0, -118), (12, -112), (8, -96), (-4, -76), (-16, -62), (-20, -70)], 2, 7), hair, -0.6);
        canvas.Flesh(Lump([(-8, -52), (8, -52), (18, -26), (30, -2), (14, 0), (-14, 0), (-32, -2), (-18, -26)], 1, 12, 1), ice, -0.2);
        // The dress is made of what hangs from the ceiling.
        for (int row = 0; row < 3; row++)
            for (int i = 0; i < 4 + row * 2; i++)
            {
                // Row 0 has four icicles, and later rows two more each. Dividing by the count less
                // one puts the outer ones exactly on the edges: row 0 gives -10, -3.3, 3.3 and 10.
                double half = 10 + row * 8, x = -half + i * 2 * half / (3 + row * 2);
                // Tips spread to 1.2 times the root's x, which flares the dress, and odd ones hang
                // 5 lower for a ragged hem. Going from top to bottom lets a row cover the tips of
                // the one above.
                canvas.Spike(x, -44 + row * 15, 8, x * 1.2, -24 + row * 14 + i % 2 * 5, "blue2-4 stone5-6", row * 0.1 + i % 2 * 0.3);
            }
        // The bodice covers the top of the dress, so its lower edge at -50 has to stay below the
        // dress's upper edge at -52.
        canvas.Flesh(Lump([(-9, -76), (9, -76), (7, -56), (8, -50), (-8, -50), (-7, -56)], 1.4, 6, 1), ice, 0.1);
        // Multiplying x by -1 or 1 mirrors the shoulder spikes. From the neck outwards the tips
        // reach further out and lower, from (12, -88) to (24, -78).
        foreach (int side in new[] { -1, 1 })
            for (int i = 0; i < 3; i++) canvas.Spike(side * (7 + i * 2), -75, 5, side * (12 + i * 6), -88 + i * 5, "blue3-4 stone6", 0.3);
        canvas.Flesh(Limb(1, -76, 3.4, 2, -84, 3), skin, -0.4);
        canvas.Flesh(Ball(4, -93, 8, 9.4), skin, 0.2);
        canvas.Eye(8, -95, 2, "rust3 rust6 stone6");
        canvas.Stroke(5, -99, 11, -97.6, "ink");
        canvas.Fill(Plate([(4, -89), (12, -91), (10, -85), (6, -85)], 0.4), "rust1-2", 1, Edge.Ink);
        canvas.Teeth(4.6, -89, 11.6, -90.8, 3, 2);
        canvas.Flesh(Lump([(-6, -96), (-4, -106), (6, -107), (13, -101), (6, -101), (-1, -92)], 1.2, 4, 1), hair, 0.1, Edge.Soft);
        foreach (var (x, height) in new[] { (-5, 10), (1, 15), (7, 12) }) canvas.Spike(x, -106, 6, x - 1, -107 - height, "blue3-4 stone6", 0.5);
        canvas.Limbs(skin, 0.3, (-8, -72, 4.2), (-19, -58, 3.6), (-10, -46, 3));
        // A ring made by cutting a circle with a squared radius of 18, about 4.2, out of a ball of
        // 7. It hangs at the near hand, which ends the arm at (-10, -46).
        canvas.Put(Ball(-8, -40, 7, 7).Where((x, y) => (x + 8) * (x + 8) + (y + 40) * (y + 40) > 18), "brass", add: 0.2);
        // The keys start at y -34, on the lower rim of the ring, and spread to their own tips,
        // where a small block makes the bit.
        foreach (var (x, tipX, tipY) in new[] { (-12, -16, -22), (-8, -8, -20), (-4, 0, -23) })
        {
            canvas.Put(Limb(x, -34, 1.4, tipX, tipY, 1.4), "brass", add: 0.4);
            canvas.Put(Block(tipX, tipY - 2, 4, 2.4, 0.2, 0.8), "brass", add: 0.4);
        }
    }, size);

    /// <summary>One voice, two chins, three coats of gold.</summary>
    public static Creature Singer(double size) => Giant(size,
        new("sand1 skin1-4", "sand2-3 rust5-6 sand7", "violet1-4", Skirt: 16, Girth: 1.45) { Hand = (27, -44), FarHand = (48, -70) },
        canvas =>
        {
            Face(canvas, "sand1 skin1-4", jaw: 3);
            // The roots rise over the first four spikes and then stay level, while Min(i, 6 - i)
            // peaks at the fourth: the tips climb from -96 to -102 and fall back again.
            for (int i = 0; i < 7; i++) canvas.Spike(-6 + i * 2.6, -76 - Math.Min(i, 3), 6, -19 + i * 5.4, -96 - Math.Min(i, 6 - i) * 2, "violet2-4 skin4", i % 2 * 0.4);
            canvas.Fill(Ball(13, -63, 4.4, 5), "ink rust1-2", 1.4, Edge.Ink);
            canvas.Put(Block(4, -76, 14, 6, 1, 1.6), "ink ink violet1 violet3", add: 0.2);
        },
        canvas =>
        {
            canvas.Put(Plate([(2, -60), (15, -60), (13, -32), (5, -32)], 0.4, 1.8), "violet1-4");
            foreach (int y in new[] { -54, -46, -38 }) canvas.Put(Ball(9, y, 1.7), "stone5-6", edge: Edge.Soft);
            // The sequins are placed by a hash of their index instead of a random source, so no
            // state is needed. The second argument, 1 or 2, keeps the across and down offsets
            // apart.
            for (int i = 0; i < 16; i++) canvas.Type(-18 + Noise.Hash(i, 1, 7) * 34, -56 + Noise.Hash(i, 2, 7) * 38, "0", "stone6");
        },
        canvas =>
        {
            canvas.Put(Limb(27, -44, 2.4, 25, -58, 2.2), "gun", add: 0.4);
            canvas.Put(Ball(24, -62, 4.6), "steel", add: 0.2);
            // Three sound waves, wider apart from the microphone and taller as they travel.
            foreach (var (x, radius) in new[] { (40, 5.0), (47, 9.0), (54, 13.0) })
                canvas.Put(Ball(x - 6, -62, 6, radius).Where((u, v) => u > x - 3.4 + 0.02 * (v + 62) * (v + 62) * -1), "violet3-4 skin4", add: 0.3);
        });

    /// <summary>A hook, rust, and no hurry.</summary>
    public static Creature Varu(double size) => Giant(size,
        new("bark1 sand1 skin1-3", "rusty", "ink dusk bark1 sand1", Girth: 1.45) { Sleeves = "bark1 sand1 skin1-3", Hand = (12, -34), FarHand = (40, -44) },
        canvas =>
        {
            Face(canvas, "bark1 sand1 skin1-3", "rust3 rust6 stone6", jaw: 2.6);
            // The dark and the light stroke lie one unit apart, which gives the scar a lit edge.
            canvas.Stroke(5, -80, 13, -66, "rust2");
            canvas.Stroke(6, -80, 14, -66, "skin4");
            canvas.Flesh(Lump([(2, -64), (17, -65), (16, -55), (8, -50), (1, -56)], 1.2, 4, 1), "ink ink dusk stone1", 0.4, texture: Rough(2, 1.6, 2));
            canvas.Put(Block(6, -62, 10, 2, 0.2, 0.8), "bone", add: 0.4, edge: Edge.Soft);
        },
        canvas =>
        {
            // Painted after the torso but before the near arm, so the plate shows only where that
            // arm leaves it free.
            canvas.Put(Plate([(-20, -58), (20, -58), (22, -44), (12, -32), (-14, -32), (-22, -44)], 1.2, 3.4), "steel", add: -0.5);
            // Works on the part put last, so it must directly follow the breastplate. A part drawn
            // in between would take the rust instead.
            canvas.Rust(7, 0.5, canvas.LastPart);
            canvas.Seam(2, -57, 2, -33);
            canvas.Rivets(-17, -54, 17, -54, 7);
            canvas.Rivets(-11, -36, 11, -36, 7);
            canvas.Type(-11, -49, ".111./11111/1.1.1/.111./.1.1.", "stone5 stone6");
            canvas.Put(Block(-17, -31, 34, 5, 0.8, 1.6), "wood", add: 0.4);
            // The shoulder plate belongs to the clothes, so the near arm still overlaps its lower
            // right side.
            canvas.Put(Ball(-23, -58, 11, 8.4), "steel", add: -0.3);
            foreach (int x in new[] { -30, -23, -16 }) canvas.Spike(x, -63, 6, x - 2, -75, "steel", 0.4);
        },
        canvas =>
        {
            // Starts next to the far hand at (40, -44), which was painted much earlier, so the
            // cuff covers it and the hook seems to take its place.
            canvas.Put(Limb(38, -46, 4.6, 46, -52, 3.4), "steel", add: -0.2);
            // Four limbs joined into one shape. Each begins at the point and radius where the one
            // before ends, and the last tapers to 0.8; keep these pairs equal, or the curve shows
            // a step.
            canvas.Put(Limb(46, -52, 2.8, 56, -58, 2.4).And(Limb(56, -58, 2.4, 63, -50, 2.2)).And(Limb(63, -50, 2.2, 58, -41, 1.8)).And(Limb(58, -41, 1.8, 51, -44, 0.8)), "steel", add: 0.5);
            // Links swing between x 14 and 15 and between two shades, so they can be told apart.
            // They run from -28, just under the near hand, down to the weight.
            for (int i = 0; i < 5; i++) canvas.Put(Ball(14 + i % 2, -28 + i * 5, 2.6, 3.2), "gun", add: 0.4 + i % 2 * 0.4);
            canvas.Put(Ball(15, -2, 6.6, 6), "gun", add: 0.2);
        });

    /// <summary>The night shift, all of it.</summary>
    public static Creature Mutant(double size)
    {
        Ramp skin = "dusk stone1-3 olive5 stone5";
        return Giant(size, new(skin, "ink blue1-3", "ink dusk blue1-2", Girth: 1.35) { Sleeves = skin, Boots = skin, Hand = (16, -30), FarHand = (40, -50) },
            canvas =>
            {
                canvas.Flesh(Lump([(-12, -62), (-14, -78), (-2, -90), (12, -88), (20, -74), (16, -60), (4, -54)], 3, 10), skin, texture: Rough(4, 1.6));
                // The last argument is tied to the radius, 0.4 of it, so that large and small eyes
                // keep the same look.
                foreach (var (x, y, radius) in new[] { (10, -78, 4.4), (1, -74, 3), (16, -70, 2.6), (4, -84, 2.4), (-7, -70, 2.4), (12, -86, 2) }) canvas.Eye(x, y, radius, "rust4 rust6 stone6 stone6", radius * 0.4);
                canvas.Fill(Plate([(0, -66), (18, -64), (15, -56), (4, -57)], 1), "ink rust1", 0.8, Edge.Ink);
                canvas.Teeth(1, -66, 18, -64, 5, 4);
                canvas.Put(Plate([(-14, -82), (-6, -94), (6, -97), (9, -89), (-8, -80)], 0.8, 2.2), "ink blue1-3", add: 0.2);
                canvas.Put(Ball(0, -91, 2.4), "brass", add: 0.4);
            },
            canvas =>
            {
                // The uniform did not grow with him.
                canvas.Flesh(Lump([(2, -56), (16, -52), (12, -34), (0, -30), (-4, -44)], 1.6, 6), skin, 0.1, texture: Rough(6, 1.4));
                canvas.Put(Plate([(-14, -54), (-8, -54), (-8, -48), (-11, -45), (-14, -48)], 0.4, 1.4), "brass", add: 0.3);
                // Three more arms, each a root, a bend and a tip. They come with the clothes, so
                // they lie over the torso but behind the head and the near arm.
                foreach (var (x, y, middleX, middleY, tipX, tipY) in new[] { (14, -44, 32, -34, 44, -22), (-14, -46, -34, -56, -38, -76), (-16, -38, -36, -32, -42, -14) })
                {
                    canvas.Limbs(skin, 0, (x, y, 6), (middleX, middleY, 5), (tipX, tipY, 4));
                    // The claws carry on in the direction of the forearm: down if the tip is below
                    // the bend, up if above. The second arm goes from -56 to -76, so its claws end
                    // at -86. With both at one height they would lie flat, and the middle one
                    // would have no length.
                    foreach (int finger in new[] { -4, 0, 4 }) canvas.Spike(tipX + finger, tipY, 4, tipX + finger * 2, tipY + Math.Sign(tipY - middleY) * 10, "bone", 0.2);
                }
            },
            canvas =>
            {
                foreach (var (x, y, length) in new[] { (-16, -26, 10), (-2, -26, 14), (10, -28, 8), (18, -28, 12) }) canvas.Put(Limb(x, y, 2.2, x, y + length, 2.8), "olive4 acid2-3", add: -0.1, edge: Edge.Soft);
                // Painted with the held things, so the slime covers the boots.
                canvas.Put(Ball(2, 0, 30, 3), "olive4 acid2-3", add: -0.3, edge: Edge.None);
            });
    }

    /// <summary>Dressed for dinner, and it lives among the coats.</summary>
    public static Creature Wardrobe(double size)
    {
        Ramp skin = "ink ink dusk blue1 stone2 stone4";
        // A girth below 1 gives a narrow body, and the hands are set far out for long arms.
        return Giant(size, new(skin, "ink ink dusk stone1", "ink ink dusk stone1", Girth: 0.8) { Boots = "ink dusk stone1 stone3", Hand = (20, -48), FarHand = (32, -60) },
            canvas =>
            {
                // A third arm, drawn by the head painter so that it lies over the clothes but
                // under the head. The blade starts at its last point, (-44, -54).
                canvas.Limbs(skin, 0, (-8, -34, 3), (-26, -26, 2.6), (-38, -38, 2.2), (-44, -54, 1.6));
                canvas.Spike(-44, -54, 5, -48, -68, "steel", 0.4);
                canvas.Flesh(Limb(2, -60, 4, 6, -68, 4), skin, -0.2);
                canvas.Flesh(Lump([(-26, -80), (-8, -88), (14, -82), (22, -72), (20, -66), (4, -66), (-14, -72)], 2, 7), skin, 0.4);
                canvas.Put(Ball(-8, -83, 12, 2.4, -4), "stone4 stone6", edge: Edge.None);
                canvas.Fill(Plate([(8, -69), (22, -70), (21, -62), (10, -62)], 0.6), "ink rust1", 0.4, Edge.Ink);
                canvas.Teeth(8, -69.6, 22, -70.4, 5, 3.6);
                // The ends run from right to left here and from left to right in the upper row.
                // Keep them opposed, because the two rows face each other.
                canvas.Teeth(21, -61.6, 10, -61.6, 4, 3);
            },
            canvas =>
            {
                canvas.Put(Plate([(0, -59), (11, -59), (8, -36), (4, -36)], 0.4, 1.4), "stone4-6", add: 0.2);
                canvas.Put(Plate([(1, -60), (5, -57), (9, -60), (9, -54), (5, -56), (1, -54)], 0.3, 1.2), "rust1-4", add: 0.4);
                canvas.Put(Plate([(-10, -30), (-2, -30), (-14, -8), (-18, -10)], 0.6, 2), "ink ink dusk stone1", add: 0.2);
                canvas.Put(Ball(-6, -50, 2.4), "rust3-5", edge: Edge.Soft);
            },
            canvas =>
            {
                // Both sets of claws start about one unit from Hand and FarHand, so move them
                // along with those. The factor 1.6 spreads the tips, from 4 apart to 6.4. The near
                // hand is painted afterwards and covers the roots of its own claws.
                foreach (int claw in new[] { -4, 0, 4 })
                {
                    canvas.Spike(21, -49 + claw, 3.6, 33, -52 + claw * 1.6, "steel", 0.5);
                    canvas.Spike(33, -61 + claw, 3.6, 44, -65 + claw * 1.6, "steel", 0.2);
                }
            });
    }
}
