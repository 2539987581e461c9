/*
 * Draws the single things that stand between the towns and puts each into a ThingList under its
 * own name. Every thing has one method, which makes a new canvas, paints on it from back to front
 * and returns it; nothing is kept between them but three shared colour ramps. The order of the
 * calls in a method is therefore its depth: what stands behind comes first, and sand, snow or mud
 * that buries a foot comes after it. Coordinates are pixels with y growing downwards, and many of
 * them repeat a point of another part, so joined parts have to be moved together.
 */
using static Vantor.ContentTool.Shape;

namespace Vantor.ContentTool;

/// <summary>What one comes past between the towns. Each was left there by somebody, and can be seen to have been.</summary>
static class Roadside
{
    /// <summary>
    /// Colours from dark to light. Drift and Snow are for the heaps that hide where a thing enters
    /// the ground, Snow also for the snowman himself, and Bones for both skeletons.
    /// </summary>
    const string Drift = "sand2-6", Snow = "stone3-6", Bones = "bark1 sand3 sand6-7 stone6";

    public static void Draw(Output output)
    {
        var things = new ThingList(output);
        // The count of cells is set by hand and not taken from the canvas. The bus is 76 pixels
        // wide but stands on four cells, which are 64, so its picture reaches beyond them.
        things.Stand("bus", Bus(), cells: 4);
        things.Stand("busstop", BusStop(), cells: 3);
        things.Stand("signpost", Signpost());
        things.Stand("trafficlight", TrafficLight());
        things.Stand("fuelpump", FuelPump(), cells: 3);
        things.Stand("pylon", Pylon(), cells: 2);
        things.Stand("dish", Dish(), cells: 3);
        things.Stand("parlour", Parlour(), cells: 3);
        things.Stand("piano", Piano(), cells: 2);
        things.Stand("washingtank", WashingTank(), cells: 4);
        things.Stand("sunkentank", SunkenTank(), cells: 2);
        things.Stand("restingrobot", RestingRobot(), cells: 2);
        things.Stand("helmets", Helmets(), cells: 2);
        things.Stand("bomb", Bomb(), cells: 2);
        things.Stand("pedestal", Pedestal());
        things.Stand("parachute", Parachute(), cells: 2);
        things.Stand("cattlebones", CattleBones(), cells: 3);
        things.Stand("whalebones", WhaleBones(), cells: 4);
        things.Stand("dryboat", DryBoat(), cells: 3);
        things.Stand("seaview", SeaView(), cells: 2);
        things.Stand("diver", Diver());
        things.Stand("coalcart", CoalCart(), cells: 2);
        things.Stand("birdcage", BirdCage());
        things.Stand("snowman", Snowman());
        things.Stand("skis", Skis());
        things.Stand("planetail", PlaneTail(), cells: 3);
        things.Stand("tractor", Tractor(), cells: 3);
        things.Stand("swing", Swing(), cells: 2);
        things.Stand("picnic", Picnic(), cells: 3);
    }

    /// <summary>It went no farther, so they moved in: curtains, a stove, a flower at the door.</summary>
    static Canvas Bus()
    {
        var canvas = new Canvas(76, 45);
        // The stovepipe starts at y 12, below the roof's edge at 10. As the body is painted
        // afterwards, it hides the lower end.
        canvas.Put(Limb(57, 12, 1.5, 57, 4, 1.5), "gun");
        canvas.Put(Block(53, 2, 8, 3, bevel: 1), "gun");
        canvas.Put(Plate([(3, 17), (8, 10), (68, 10), (72, 14), (72, 40), (3, 40)], 1.5, 4), "bark1 rust1-5");
        // LastPart means the body just put down. Another part between the two lines would get the
        // rust instead.
        canvas.Rust(12, 0.60, canvas.LastPart);
        canvas.Fill(Block(4, 27, 68, 3), "stone4-5", (x, _) => x < 40 ? 1 : 0);
        for (int i = 0; i < 5; i++)
        {
            // Five windows, at 8, 17, 26, 35 and 44. The second and third have striped curtains,
            // drawn 4 and 5 pixels wide across a pane of 7; the fourth is lit, brighter in its
            // upper rows; the first and last stay dark.
            double x = 8 + i * 9;
            canvas.Fill(Block(x, 15, 7, 9), "dusk", 0, Edge.Ink);
            if (i is 1 or 2) canvas.Fill(Block(x, 15, 3 + i, 9), "teal3-5", (px, _) => (int)px % 2);
            if (i == 3) canvas.Fill(Block(x, 15, 7, 9), "rust5-6", (_, y) => y < 19 ? 1 : 0);
        }
        canvas.Fill(Block(55, 15, 9, 24), "ink dusk", (x, _) => x < 59 ? 0 : 1, Edge.Ink);
        // Points where x + y is below 86 take the lighter colour, which makes a slanting
        // reflection in the upper left of the pane.
        canvas.Fill(Plate([(65, 14), (71, 15), (71, 24), (65, 24)]), "teal1-2", (x, y) => x + y < 86 ? 1 : 0, Edge.Ink);
        canvas.Put(Ball(17, 38, 5.5).AtMost(2), "rubber");
        // Covers the bottom of the wheel, which reaches down to 43.5. The step, the bricks and the
        // flower come later and so stand in front of the sand.
        canvas.Put(Lump([(1, 43), (5, 36), (16, 38), (30, 40), (48, 43)], 1, 4), Drift);
        canvas.Put(Plate([(54, 39), (65, 39), (67, 43), (52, 43)], 0.3, 1), "wood");
        canvas.Put(Block(68, 38, 5, 5, bevel: 1), "brick");
        canvas.Stroke(70, 34, 70, 37, "olive4");
        canvas.Fill(Ball(70.5, 33, 2), "rust6", 0, Edge.Ink);
        return canvas;
    }

    /// <summary>Three were told to wait. One lost patience.</summary>
    static Canvas BusStop()
    {
        var canvas = new Canvas(52, 41);
        canvas.Put(Limb(8, 38, 1.3, 8, 8, 1.2), "steel");
        canvas.Put(Ball(8, 8, 6.4).AtMost(1.5), "ink blue1-4");
        canvas.Type(4, 6, ".000000./0.00.00./00000000/.0....0.", "stone6");
        Suitcase(17, 27, 11, "bark1 rust1-4");
        Suitcase(30, 25, 9, "ink teal1-4");
        // The third one lies open, and nothing is in it.
        canvas.Fill(Plate([(41, 31), (50, 31), (50, 36), (41, 36)]), "bark1 sand1-3", (_, y) => y < 33 ? 1 : 2, Edge.Ink);
        // Overlaps the lower edge of the open lid, so lid and case look hinged.
        canvas.Put(Block(40, 35, 11, 4, bevel: 1), "wood");
        return canvas;

        void Suitcase(double x, double y, double wide, Ramp leather)
        {
            // The handle goes in before the case, which covers its lowest row, so only the part
            // that sticks out is seen.
            canvas.Fill(Block(x + wide / 2 - 2, y - 2, 5, 3), "ink");
            // The height is worked out from the top, so the cases stand on the same line, y 39,
            // whatever their size: from 27 it is 12, from 25 it is 14.
            canvas.Put(Block(x, y, wide, 39 - y, 1, 2), leather);
            foreach (double strap in new[] { x + 2, x + wide - 3 }) canvas.Stroke(strap, y + 1, strap, 37, "sand5");
        }
    }

    /// <summary>Somebody corrected it, and somebody corrected him.</summary>
    static Canvas Signpost()
    {
        var canvas = new Canvas(36, 42);
        // The post comes first and the three boards are nailed over it. Their outlines run
        // clockwise or not as needed; what counts is the side of the tip: right, left, right.
        canvas.Put(Limb(18, 39, 1.7, 17, 4, 1.5), "wood");
        canvas.Put(Plate([(4, 6), (28, 6), (33, 10), (28, 14), (4, 14)], 0.3, 1.5), "wood", add: 0.8);
        canvas.Type(8, 9, "00.000.00/.........0/000.00.00", "bark1");
        // Crossed out in red, and pointed the other way.
        canvas.Stroke(6, 13, 26, 7, "rust3");
        // The two red strokes cross at (16, 10), in the middle of the upper board, and have to
        // follow its lettering to strike it out.
        canvas.Stroke(6, 7, 26, 13, "rust3");
        canvas.Put(Plate([(31, 17), (8, 16), (2, 20), (8, 25), (31, 24)], 0.3, 1.5), "stone2-6");
        // This stroke and the next two make an arrow; all three share the point (8, 20), near the
        // tip of the board.
        canvas.Stroke(8, 20, 27, 20, "rust3");
        canvas.Stroke(8, 20, 11, 18, "rust3");
        canvas.Stroke(8, 20, 11, 22, "rust3");
        canvas.Put(Plate([(8, 28), (25, 27), (29, 30), (25, 34), (8, 33)], 0.3, 1.5), "wood", add: 0.3);
        canvas.Type(13, 29, ".000./...0./..0../...../..0..", "stone6");
        return canvas;
    }

    /// <summary>No street is left to cross. It still says stop.</summary>
    static Canvas TrafficLight()
    {
        // The origin adds one row above y 0, so the canvas is one higher than the 48 rows below
        // it.
        var canvas = new Canvas(28, 49) { Origin = (0, 1) };
        canvas.Put(Limb(14, 44, 1.6, 11, 22, 1.5), "steel");
        canvas.Put(Plate([(3, 3), (15, 1), (18, 24), (6, 26)], 1, 2.5), "gun");
        // The box leans, and the lamps follow it: 0.8 to the right for every 6.5 down. Only the
        // upper one has a strong colour, and the speck added after the loop makes it glow.
        foreach (var (x, y, light) in new[] { (10.0, 7.0, "rust4"), (10.8, 13.5, "sand1"), (11.6, 20.0, "olive2") })
        {
            canvas.Fill(Ball(x, y, 2.8), light, 0, Edge.Ink);
            canvas.Stroke(x - 2, y - 3, x + 2, y - 3, "stone3");
        }
        canvas.Stroke(9, 6, 9, 6, "rust6");
        // Buries the foot of the post, which ends at y 44 inside this heap.
        canvas.Put(Lump([(3, 46), (8, 39), (15, 37), (22, 41), (26, 46)], 1, 5), Drift);
        return canvas;
    }

    /// <summary>The hose is tied in a knot, and the cans still stand in the queue.</summary>
    static Canvas FuelPump()
    {
        var canvas = new Canvas(54, 42);
        canvas.Put(Block(2, 35, 18, 5, bevel: 1), "steel");
        canvas.Put(Block(4, 10, 14, 26, 1, 3), "bark1 rust1-5");
        // Has to stay directly behind the casing; after the next line LastPart would be the globe.
        canvas.Rust(8, 0.66, canvas.LastPart);
        canvas.Put(Ball(11, 7, 5.4, 5), "stone3-6");
        canvas.Stroke(9, 7, 13, 7, "rust3");
        canvas.Fill(Block(6, 14, 10, 6), "stone5", 0, Edge.Ink);
        canvas.Type(7, 16, "000.000/0.0.0.0/000.000", "ink");
        canvas.Put(Limb(18, 22, 1, 22, 30, 1).And(Limb(22, 30, 1, 24, 23, 1)), "rubber", add: 0.6);
        // The knot lies over the bend of the hose near (22, 30) and hides the joint of its two
        // pieces.
        canvas.Put(Ball(23, 29, 2.8), "rubber", add: 0.8);
        for (int i = 0; i < 3; i++)
        {
            // Cans at 28, 36 and 44, each 6 wide, so two pixels of ground show between them.
            double x = 28 + i * 8;
            canvas.Fill(Block(x + 1, 28, 4, 2), "ink");
            canvas.Put(Block(x, 30, 6, 10, 0.5, 1.5), i == 1 ? "ink blue1-4" : i == 2 ? "rusty" : "olive1-5");
            canvas.Stroke(x + 1, 32, x + 4, 37, "ink");
        }
        return canvas;
    }

    /// <summary>It has let go of its wires, and a pair of birds has moved in.</summary>
    static Canvas Pylon()
    {
        var canvas = new Canvas(46, 76);
        const string Iron = "ink dusk stone1-4";
        canvas.Put(Limb(9, 72, 1.4, 22, 8, 1), Iron);
        canvas.Put(Limb(35, 72, 1.4, 25, 8, 1), Iron);
        for (int i = 0; i < 5; i++)
        {
            // Five fields of 12 rows from the ground upwards, the first from 68 to 56 and the last
            // from 20 to 8, where the legs end. Each gets two crossing struts and a bar on top.
            double low = 68 - i * 12, high = low - 12;
            canvas.Stroke(Left(low), low, Right(high), high, "stone1");
            canvas.Stroke(Right(low), low, Left(high), high, "stone2");
            canvas.Stroke(Left(high), high, Right(high), high, "stone3");
        }
        canvas.Put(Limb(4, 18, 1, 42, 14, 1), Iron);
        canvas.Put(Limb(9, 30, 1, 39, 27, 1), Iron);
        // The insulators hang below the ends of the arms. The torn wire starts at (41, 20), the
        // lower end of the second one, so both have to move together.
        foreach (var (x, y) in new[] { (5, 20), (41, 16), (10, 32) }) canvas.Put(Block(x - 1, y, 3, 4, bevel: 1), "ink teal2-5");
        canvas.Stroke(41, 20, 43, 40, "ink");
        canvas.Stroke(43, 40, 42, 55, "ink");
        // Comes after the legs, whose tops at y 8 it covers. The texture changes with x + y and
        // gives slanting straws.
        canvas.Put(Ball(23.5, 8, 6, 3), "bark1 sand1-4", texture: (x, y) => (int)(x + y) % 2);
        canvas.Fill(Ball(22, 4.5, 2.2), "ink dusk", 1, Edge.Ink);
        canvas.Stroke(25, 4, 26, 4, "rust5");
        return canvas;

        // These two lines repeat the legs painted above: at y 8 they give 22 and 25, at y 72 they
        // give 9 and 35. If a leg is moved, its line must follow, or the struts miss it.
        static double Left(double y) => 22 - (y - 8) * 13 / 64;
        static double Right(double y) => 25 + (y - 8) * 10 / 64;
    }

    /// <summary>It once listened to the sky. Now it keeps the rain for whoever drinks.</summary>
    static Canvas Dish()
    {
        var canvas = new Canvas(56, 41);
        // The legs meet at (28, 26), behind the bowl that is painted next.
        foreach (int x in new[] { 17, 39 }) canvas.Put(Limb(28, 26, 1.8, x, 38, 1.6), "gun");
        canvas.Put(Ball(28, 19, 25.5, 12), "steel");
        canvas.Rust(6, 0.66, canvas.LastPart);
        // The hollow is lit the wrong way round for a ball, lighter to the right and below, and
        // that makes it look sunken.
        canvas.Fill(Ball(28, 16.5, 24, 9.5), "stone2-5", (x, y) => 1.4 + (x - 28) / 16 + (y - 16) / 8, Edge.Ink);
        // The water is smaller than the hollow and sits lower in it, so the far wall stays in
        // sight. Rows where the sum divides by 7 become ripples, and x / 6 tilts them a little.
        canvas.Fill(Ball(29, 19, 17, 5.5), "teal2-5", (x, y) => (int)(y * 2 + x / 6) % 7 == 0 ? 2.4 : 1, Edge.Ink);
        canvas.Put(Limb(28, 19, 1, 38, 4, 1), "gun");
        canvas.Put(Ball(38.5, 4.5, 2.6), "brass");
        canvas.Put(Ball(9, 7, 3, 2.4), "ink blue1-4");
        canvas.Fill(Ball(11.5, 4.8, 1.8), "blue2", 0, Edge.Ink);
        canvas.Stroke(14, 5, 14, 5, "rust5");
        return canvas;
    }

    /// <summary>Everything of the evening is there but the house.</summary>
    static Canvas Parlour()
    {
        var canvas = new Canvas(56, 40);
        canvas.Put(Limb(6, 36, 1, 6, 9, 1), "brass");
        canvas.Put(Plate([(3, 2), (9, 2), (11, 10), (1, 10)], 0.3, 2), "bark1 rust2-5");
        canvas.Put(Ball(6, 36, 4, 2), "brass");
        canvas.Put(Block(12, 13, 16, 22, 3, 3), "bark1 rust1-4");
        canvas.Put(Block(14, 25, 14, 7, 1.5, 2), "bark1 rust1-5", add: 0.6);
        // The arms come after back and cushion and cover the cushion's ends, so one seems to look
        // between them into the chair.
        foreach (int x in new[] { 11, 25 }) canvas.Put(Block(x, 22, 5, 15, 2, 2), "bark1 rust1-5");
        canvas.Stroke(19, 15, 22, 18, "sand6");
        canvas.Stroke(22, 15, 19, 18, "sand6");
        canvas.Put(Block(36, 29, 18, 8, bevel: 1), "wood");
        canvas.Put(Block(37, 14, 16, 15, 1, 2), "wood", add: -0.4);
        // The ramp's entry 2 is for the upper left half, where x + y is below 62: (40, 18) gives
        // 58 and is light, (47, 25) gives 72 and is dark.
        canvas.Fill(Block(39, 17, 9, 9, 1), "ink teal1-2", (x, y) => x + y < 62 ? 2 : 1, Edge.Ink);
        canvas.Stroke(50, 18, 50, 18, "rust5");
        canvas.Stroke(50, 21, 50, 21, "sand6");
        canvas.Stroke(45, 13, 39, 5, "stone2");
        canvas.Stroke(46, 13, 51, 6, "stone2");
        // A cactus has taken the programme over.
        canvas.Put(Limb(43.5, 25, 2, 43.5, 20, 1.8), "olive2-5");
        return canvas;
    }

    /// <summary>Carried this far, by people who could not leave it and could not carry it on.</summary>
    static Canvas Piano()
    {
        var canvas = new Canvas(42, 38);
        canvas.Put(Block(3, 6, 35, 29, bevel: 2), "ink bark1 sand1-3");
        canvas.Put(Block(2, 3, 37, 4, bevel: 1), "ink bark1 sand1-4", add: 0.6);
        // Dividing by 10 makes panels that change colour at x 10, 20 and 30. The sheet of music is
        // painted over them later.
        canvas.Fill(Block(6, 10, 29, 7), "bark1 sand1", (x, _) => (int)x / 10 % 2, Edge.Ink);
        canvas.Put(Block(2, 19, 37, 3, bevel: 1), "ink bark1 sand1-4");
        // Columns 13, 14 and 27 are dark over their whole height: keys that are gone. Elsewhere
        // every third column is dark in the upper two rows only, as the black keys, and the rest
        // is light.
        canvas.Fill(Block(4, 22, 33, 4), "ink stone5-6", (x, y) => (int)x is 13 or 14 or 27 ? 0 : (int)x % 3 == 0 && y < 24 ? 0 : 2, Edge.Ink);
        canvas.Fill(Block(7, 29, 25, 6), "ink bark1", 1);
        foreach (int x in new[] { 3, 34 }) canvas.Put(Block(x, 26, 4, 10, bevel: 1), "ink bark1 sand1-3");
        foreach (int x in new[] { 17, 23 }) canvas.Stroke(x, 34, x, 36, "sand5");
        canvas.Fill(Plate([(15, 7), (21, 8), (26, 7), (26, 16), (21, 17), (15, 16)]), "stone6", 0, Edge.Ink);
        foreach (int y in new[] { 10, 13 }) canvas.Stroke(17, y, 24, y, "stone2");
        // Two dots as notes, one on each page, so they have to come after the paper and its lines.
        canvas.Stroke(18, 9, 18, 9, "ink");
        canvas.Stroke(23, 12, 23, 12, "ink");
        return canvas;
    }

    /// <summary>Its gun has found an honest trade.</summary>
    static Canvas WashingTank()
    {
        var canvas = new Canvas(72, 42);
        canvas.Put(Limb(66, 39, 1.3, 66, 9, 1.2), "wood");
        canvas.Put(Block(4, 28, 34, 11, 5, 2), "rubber");
        // Wheels at 9, 17, 25 and 33, inside the track. AtMost flattens them into discs.
        for (int i = 0; i < 4; i++) canvas.Put(Ball(9 + i * 8, 34, 3.4).AtMost(1.5), "steel");
        canvas.Put(Plate([(3, 22), (9, 18), (34, 18), (40, 24), (38, 30), (4, 30)], 0.5, 3), "olive1-5");
        canvas.Put(Limb(28, 14, 1.7, 46, 11, 1.5), "olive1-5");
        canvas.Put(Plate([(11, 18), (14, 9), (27, 8), (31, 13), (30, 19)], 1, 3), "olive1-6");
        // Two parts back from the turret, over the gun, is the hull. A part added between hull and
        // this line changes what rusts.
        canvas.Rust(4, 0.62, canvas.LastPart - 2);
        canvas.Put(Ball(20, 8, 4.5, 1.8), "olive1-5");
        // The line starts at the muzzle, (46, 11), sags at (56, 13) and ends near the top of the
        // pole. The washing follows it and hangs over it.
        canvas.Stroke(46, 11, 56, 13, "ink");
        canvas.Stroke(56, 13, 66, 10, "ink");
        canvas.Put(Plate([(43, 12), (46, 14), (49, 14), (52, 13), (53, 18), (50, 17), (50, 25), (45, 25), (45, 18), (42, 17)], 0.2, 2), "stone3-6");
        canvas.Put(Plate([(56, 14), (63, 13), (64, 26), (61, 26), (60, 18), (58, 27), (55, 27)], 0.2, 2), "ink blue1-4");
        return canvas;
    }

    /// <summary>The marsh took it with great patience. The crew gave up in time.</summary>
    static Canvas SunkenTank()
    {
        var canvas = new Canvas(44, 38);
        // Pole and flag come before the hull, so the pole seems to rise from behind it.
        canvas.Put(Limb(14, 20, 1, 11, 4, 1), "wood");
        canvas.Put(Plate([(10, 4), (2, 3), (3, 8), (1, 12), (11, 12)], 0.3, 2), "stone3-6");
        canvas.Put(Limb(29, 22, 2, 41, 14, 1.7), "olive1-5");
        canvas.Put(Plate([(8, 33), (11, 21), (16, 17), (28, 18), (33, 25), (34, 34)], 1, 4), "olive1-5");
        canvas.Rust(7, 0.60, canvas.LastPart);
        canvas.Put(Ball(20, 18, 5, 2.2), "olive1-6");
        // A dark ellipse, smaller than the cupola, leaves a rim around it: the hatch is open.
        canvas.Fill(Ball(20, 17.6, 3.4, 1.2), "ink");
        // Closes over the lower edge of the hull at 33 to 34. No tracks are painted, because the
        // mud would cover them.
        canvas.Put(Lump([(3, 35), (6, 31), (14, 32), (22, 30), (32, 32), (39, 32), (41, 36)], 1, 3), "olive1-4");
        // The remainder varies the tips: stalks at 6, 9 and 37 begin at 27, 26 and 26.
        foreach (int x in new[] { 6, 9, 37 }) canvas.Stroke(x, 25 + x % 4, x, 33, "olive5");
        return canvas;
    }

    /// <summary>It was on its way to be taken apart, and sat down to look at something.</summary>
    static Canvas RestingRobot()
    {
        var canvas = new Canvas(38, 39) { Origin = (0, 1) };
        // The far leg is painted before the trunk and the near one after it. That order alone
        // makes the robot sit sideways.
        canvas.Put(Limb(12, 28, 3, 23, 27, 2.6), "rusty");
        canvas.Put(Block(5, 14, 15, 18, 1.5, 3), "ink teal1-5");
        canvas.Rust(3, 0.58, canvas.LastPart);
        canvas.Put(Block(6, 2, 13, 11, 2, 2.5), "steel");
        canvas.Fill(Block(12, 5, 6, 3), "ink", 0);
        // A bright spot inside the dark visor, which must be there first.
        canvas.Stroke(15, 6, 16, 6, "rust6");
        canvas.Stroke(9, 1, 9, 1, "rust3");
        canvas.Put(Limb(12, 31, 3.2, 23, 30, 2.8).And(Limb(23, 30, 2.8, 25, 34, 2.6)), "steel");
        // The arm ends at (25, 22), just beside the lower end of the flower's stem at (27, 22), so
        // hand and flower have to be moved together.
        canvas.Put(Limb(12, 18, 2.3, 18, 24, 2).And(Limb(18, 24, 2, 25, 22, 1.8)), "steel");
        canvas.Stroke(28, 13, 27, 22, "olive4");
        canvas.Fill(Ball(28.5, 11.5, 2.8), "stone6", 0, Edge.Ink);
        canvas.Stroke(28, 11, 28, 11, "rust5");
        return canvas;
    }

    /// <summary>Both sides lie here; whoever put them up did not ask.</summary>
    static Canvas Helmets()
    {
        var canvas = new Canvas(42, 33);
        // The second number is the top of the grave's helmet and sets the height of its post too.
        // The outer two share a colour, and the one in the middle wears the other side's.
        foreach (var (x, top, ramp) in new[] { (8.0, 9.0, "olive1-5"), (21.0, 6.0, "ink blue1-4"), (34.0, 10.0, "olive1-5") })
        {
            canvas.Put(Lump([(x - 6, 30), (x - 4, 26), (x + 4, 26), (x + 6, 30)], 0.5, 3), "steel");
            canvas.Put(Limb(x, 27, 1.2, x, top + 3, 1.2), "wood");
            canvas.Put(Limb(x - 4, top + 9, 1, x + 4, top + 9, 1), "wood");
            // The condition keeps the dome only, and the brim painted next covers the cut. With
            // top 6 the ball's centre is at 9, the dome runs from 4 to 10 and the brim from 9 to
            // 11.
            canvas.Put(Ball(x, top + 3, 5, 5).Where((_, y) => y < top + 4), ramp);
            canvas.Put(Block(x - 6, top + 3, 12, 2, bevel: 1), ramp);
        }
        // A hole in the middle helmet, painted after the loop so that nothing covers it.
        canvas.Stroke(23, 8, 23, 8, "ink");
        return canvas;
    }

    /// <summary>It did not go off. Somebody waters the flowers, on tiptoe.</summary>
    static Canvas Bomb()
    {
        var canvas = new Canvas(42, 41);
        // One fin and its mirror image around x 22. Both come before the body, which hides where
        // they are fixed.
        foreach (int side in new[] { -1, 1 }) canvas.Put(Plate([(22 + side * 2, 4), (22 + side * 9, 2), (22 + side * 8, 11), (22 + side * 3, 15)], 0.2, 1.5), "gun");
        canvas.Put(Limb(21, 32, 7.5, 22, 14, 4), "ink dusk olive2-5");
        canvas.Rust(5, 0.64, canvas.LastPart);
        canvas.Fill(Plate([(14, 22), (29, 23), (29, 26), (14, 25)]), "rust5", 0);
        canvas.Put(Plate([(21, 3), (23, 3), (24, 15), (21, 15)], 0.2, 1), "steel");
        // The nose reaches down to 39.5, the centre at 32 plus a radius of 7.5, and this heap
        // buries it.
        canvas.Put(Lump([(7, 38), (11, 32), (20, 31), (31, 32), (35, 38)], 1, 5), Drift);
        foreach (int x in new[] { 4, 38 }) canvas.Put(Limb(x, 38, 1.1, x, 25, 1.1), "wood");
        // The rope goes from post to post and sags to (21, 32), so it takes two strokes that share
        // that point.
        canvas.Stroke(4, 28, 21, 32, "stone6");
        canvas.Stroke(21, 32, 38, 28, "stone6");
        // The flowers stand at uneven distances in front of the heap, which is why they come last.
        foreach (var (x, colour) in new[] { (11, "violet4"), (17, "rust6"), (26, "stone6"), (31, "violet4") })
        {
            canvas.Stroke(x, 36, x, 38, "olive4");
            canvas.Fill(Ball(x + 0.5, 35, 1.5), colour, 0, Edge.Ink);
        }
        return canvas;
    }

    /// <summary>The great man was melted down. His boots held.</summary>
    static Canvas Pedestal()
    {
        var canvas = new Canvas(30, 37);
        canvas.Put(Block(2, 29, 26, 6, bevel: 1.5), "steel");
        canvas.Put(Block(5, 14, 20, 16, bevel: 2), "steel");
        canvas.Fill(Block(9, 19, 12, 6), "brass", 3, Edge.Ink);
        canvas.Stroke(11, 21, 18, 21, "bark1");
        canvas.Stroke(11, 23, 15, 23, "bark1");
        foreach (int x in new[] { 8, 16 })
        {
            // Shaft and foot are joined before they are put down and count as one part. The first
            // foot ends at x 16, where the second boot begins.
            canvas.Put(Block(x, 4, 5, 10, bevel: 1.5).And(Block(x, 10, 8, 4, 1, 1.5)), "bark1 teal2-5");
            // A dark opening at the top of the shaft shows that the boot is empty.
            canvas.Fill(Ball(x + 2.5, 4, 2.2, 1), "ink");
        }
        return canvas;
    }

    /// <summary>The tree caught him well. The straps are cut.</summary>
    static Canvas Parachute()
    {
        var canvas = new Canvas(52, 60);
        canvas.Put(Limb(26, 56, 3, 25, 32, 2.4), "ink bark1 sand1-4");
        // The branches start inside the trunk and have no edge of their own, so no line shows
        // where wood meets wood. The roots further down are done in the same way.
        canvas.Put(Limb(25, 34, 2, 10, 20, 1.2).And(Limb(25, 34, 2, 40, 18, 1.2)), "ink bark1 sand1-4", edge: Edge.None);
        canvas.Put(Limb(17, 27, 1.2, 7, 30, 0.9).And(Limb(34, 25, 1.2, 45, 29, 0.9)), "ink bark1 sand1-4", edge: Edge.None);
        // Stripes eight pixels wide, dark and light in turn. The lower border goes up and down
        // between the points where the cloth hangs over the branches.
        canvas.Put(Lump([(4, 22), (8, 9), (22, 3), (37, 5), (47, 16), (48, 24), (41, 19), (35, 25), (28, 19), (19, 26), (13, 19)], 1, 8), "rust3-4 stone4-6", texture: (x, _) => (int)x / 8 % 2 == 0 ? -1.8 : 0.6);
        // The remainder brings the three lines together: from 19 and 28 they go to x 34, from 35
        // to x 35. The harness, painted next, spans 31 to 37 and covers their ends.
        foreach (var (x, y) in new[] { (19, 27), (28, 21), (35, 26) }) canvas.Stroke(x, y, 33 + x % 3, 41, "stone5");
        canvas.Put(Block(31, 41, 6, 4, bevel: 1), "olive2-5");
        canvas.Stroke(31, 45, 30, 48, "olive5");
        canvas.Stroke(36, 45, 37, 47, "olive5");
        foreach (int side in new[] { -5, 5 }) canvas.Put(Limb(26, 54, 2.2, 26 + side, 56.5, 1), "ink bark1 sand1-4", edge: Edge.None);
        return canvas;
    }

    /// <summary>It reached the trough.</summary>
    static Canvas CattleBones()
    {
        var canvas = new Canvas(56, 30);
        canvas.Put(Limb(6, 14, 1.5, 32, 12, 1.8), Bones);
        for (int i = 0; i < 5; i++)
        {
            // Ribs are 4.6 apart, from 10 to 28.4. Each bows 2.5 to the left halfway down and
            // comes back under its start, getting thinner on the way.
            double x = 10 + i * 4.6;
            canvas.Put(Limb(x, 13, 1.2, x - 2.5, 20, 1).And(Limb(x - 2.5, 20, 1, x, 26, 0.8)), Bones);
        }
        canvas.Put(Limb(6, 14, 1.2, 2.5, 19, 0.9), Bones);
        canvas.Put(Lump([(31, 10), (37, 10), (40, 17), (38, 23), (35, 23), (32, 17)], 0.5, 3), Bones);
        // The horns mirror each other around x 35: first outwards to the side, then upwards to a
        // thin tip.
        foreach (int side in new[] { -1, 1 }) canvas.Put(Limb(35 + side * 2, 11, 1.3, 35 + side * 6, 8, 1.1).And(Limb(35 + side * 6, 8, 1.1, 35 + side * 6, 3, 0.7)), Bones);
        canvas.Fill(Block(33, 14, 2, 2).And(Block(37, 14, 2, 2)), "ink");
        canvas.Put(Plate([(42, 18), (54, 18), (53, 27), (43, 27)], 0.3, 2), "steel");
        // The hollow is wider than high, and its far half, above y 18, is darker, so one looks
        // down into the trough.
        canvas.Fill(Ball(48, 18, 5.6, 2), "bark1 sand2", (_, y) => y < 18 ? 0 : 1, Edge.Ink);
        return canvas;
    }

    /// <summary>Someone sleeps in it whenever the wind is right.</summary>
    static Canvas WhaleBones()
    {
        var canvas = new Canvas(74, 48);
        for (int i = 0; i < 5; i++)
        {
            // The second rib is the highest. Heights are 29, 34, 29, 24 and 19, so the skeleton
            // falls off towards the skull at the right.
            double x = 14 + i * 11, high = 34 - Math.Abs(i - 1) * 5;
            // Two pieces make one bow. For the second rib they run from (25, 43) over (20, 22.6)
            // to (28, 9).
            canvas.Put(Limb(x, 43, 2.2, x - 5, 43 - high * 0.6, 2).And(Limb(x - 5, 43 - high * 0.6, 2, x + 3, 43 - high, 1)), Bones);
        }
        canvas.Put(Lump([(57, 44), (58, 37), (66, 35), (72, 41), (71, 45)], 1, 4), Bones);
        canvas.Put(Lump([(19, 23), (27, 30), (36, 31), (43, 25), (41, 33), (33, 37), (24, 34)], 0.5, 4), "rust3-5 stone5-6", texture: (x, _) => (int)x / 4 % 2 == 0 ? -1.5 : 0.5);
        // The left end, (12, 21), lies on the first rib. When the ribs are moved, ropes and
        // hammock have to go with them.
        canvas.Stroke(12, 21, 19, 24, "sand6");
        canvas.Stroke(43, 26, 51, 27, "sand6");
        // Comes last, so that the ribs, which end at y 43, seem to go on below the sand.
        canvas.Put(Lump([(2, 45), (10, 41), (26, 43), (44, 42), (58, 45)], 1, 3), Drift);
        return canvas;
    }

    /// <summary>He casts where the lake was. The float lies on the ground.</summary>
    static Canvas DryBoat()
    {
        var canvas = new Canvas(56, 40);
        canvas.Put(Limb(17, 27, 0.9, 43, 5, 0.6), "wood");
        // The inside of the boat and the bench come first; the near side is painted over them and
        // leaves just the upper part in view.
        canvas.Fill(Plate([(4, 22), (36, 22), (33, 27), (8, 27)]), "ink bark1 sand1", (_, y) => y < 24 ? 0 : 1, Edge.Ink);
        canvas.Put(Block(17, 22, 4, 5, bevel: 1), "wood");
        canvas.Put(Plate([(2, 22), (6, 25), (34, 25), (40, 20), (35, 36), (9, 36)], 0.5, 4), "ink blue1-4");
        canvas.Rust(9, 0.66, canvas.LastPart);
        canvas.Seam(7, 30, 35, 30);
        // From the tip of the rod, about (43, 5), to the float at (50, 35). The float is painted
        // afterwards and covers the end.
        canvas.Stroke(44, 5, 50, 33, "stone6");
        // Two colours, parted at the middle of the ball.
        canvas.Fill(Ball(50, 35, 2.6), "rust3 stone6", (_, y) => y < 35 ? 0 : 1, Edge.Ink);
        // His hat waits for him.
        canvas.Put(Ball(26, 22, 6, 1.8), "brass");
        canvas.Put(Ball(26, 20, 3.2, 2.8), "brass");
        return canvas;
    }

    /// <summary>One chair, two glasses.</summary>
    static Canvas SeaView()
    {
        var canvas = new Canvas(42, 46);
        canvas.Put(Limb(18, 42, 1, 22, 10, 1), "wood");
        // The stripes are six pixels wide and go by x alone. The cloth hides the top of the pole,
        // which ends at y 10.
        canvas.Put(Lump([(3, 15), (8, 6), (21, 2), (34, 6), (39, 18), (21, 13)], 0.5, 6), "rust2-4 stone5-6", texture: (x, _) => (int)x / 6 % 2 == 0 ? -2 : 1);
        canvas.Put(Limb(4, 42, 1, 17, 27, 1).And(Limb(4, 28, 1, 15, 42, 1)), "wood");
        // The cloth lies over the crossed legs. Its stripes slant, because they go by x + y, four
        // to a stripe.
        canvas.Put(Plate([(3, 25), (7, 25), (17, 35), (14, 38)], 0.3, 2), "ink teal2-5", texture: (x, y) => (int)(x + y) / 4 % 2 == 0 ? -1 : 0.5);
        canvas.Put(Block(25, 33, 12, 3, bevel: 1).And(Block(27, 35, 2, 8)).And(Block(33, 35, 2, 8)), "wood");
        // The glasses are five high from y 28 and so end at 33, where the table top begins. The
        // first column of each is light, as a reflection.
        foreach (int x in new[] { 27, 33 }) canvas.Fill(Block(x, 28, 3, 5), "blue4 stone6", (px, _) => px < x + 1 ? 1 : 0, Edge.Ink);
        return canvas;
    }

    /// <summary>The sea went, he came up, the birds came in.</summary>
    static Canvas Diver()
    {
        var canvas = new Canvas(30, 44);
        // Post and crossbar come first, and the suit hangs on them; the ends of both can be seen
        // where it stops.
        canvas.Put(Limb(15, 41, 1.8, 15, 18, 1.7), "wood");
        canvas.Put(Limb(4, 24, 1.3, 26, 22, 1.3), "wood");
        canvas.Put(Plate([(5, 21), (25, 20), (26, 26), (21, 26), (22, 37), (9, 37), (9, 27), (5, 27)], 1, 4), "bark1 sand2 sand4-6");
        canvas.Put(Ball(15, 20, 8, 3), "brass");
        // Painted after the collar, so the helmet rests in it.
        canvas.Put(Ball(15, 11, 8.4), "brass");
        canvas.Fill(Ball(15, 11.5, 4.6), "ink teal1-3", (x, y) => x + y < 24 ? 3 : 1, Edge.Ink);
        // The nest lies in the lower part of the helmet's window, and the bird looks out above it.
        // Both need the dark pane behind them.
        canvas.Put(Ball(15, 13.4, 3.6, 1.8), "bark1 sand1-4");
        canvas.Fill(Ball(14, 10.6, 1.5), "rust6", 0, Edge.Ink);
        return canvas;
    }

    /// <summary>The only green thing for a day's march grows out of the last load.</summary>
    static Canvas CoalCart()
    {
        var canvas = new Canvas(48, 34);
        // The cart lies tipped over, and the dark shape below fills its open end at the right,
        // where the coal has run out.
        canvas.Put(Plate([(4, 8), (20, 4), (27, 20), (9, 28)], 0.5, 3), "rusty");
        canvas.Rivets(8, 10, 20, 7);
        canvas.Fill(Plate([(20, 5), (27, 20), (24, 22), (18, 9)]), "ink", 0, Edge.Ink);
        foreach (var (x, y) in new[] { (4.5, 14.0), (8.0, 25.0) }) canvas.Put(Ball(x, y, 3.4).AtMost(1.5), "gun");
        // A heap of eleven lumps from x 20 to 43. The middle term lifts them towards the centre,
        // and i % 3 makes the line uneven: lump 0 is at y 29, lump 5 at 23.5 and lump 10 at 30.
        for (int i = 0; i < 11; i++)
            canvas.Put(Ball(20 + i * 2.3, 29 - (5 - Math.Abs(i - 5)) * 1.5 + i % 3, 3.4, 2.8), "ink dusk stone1-3");
        // The stem ends at y 20, close to the top of the heap, and is painted over the coal.
        canvas.Stroke(33, 10, 33, 20, "olive4");
        canvas.Put(Limb(33, 17, 1.2, 37, 14, 0.9), "olive3-5");
        canvas.Put(Limb(33, 18, 1.2, 29, 16, 0.9), "olive3-5");
        canvas.Fill(Ball(33.5, 8, 3.8), "rust6", 0, Edge.Ink);
        canvas.Fill(Ball(33.5, 8, 1.6), "bark1");
        return canvas;
    }

    /// <summary>The miners' bird. Its door stands open, and a bowl is still filled.</summary>
    static Canvas BirdCage()
    {
        var canvas = new Canvas(30, 44);
        canvas.Put(Limb(6, 41, 1.6, 6, 4, 1.5), "wood");
        canvas.Put(Limb(6, 5, 1.3, 19, 5, 1.2), "wood");
        canvas.Stroke(18, 7, 18, 9, "stone4");
        canvas.Fill(Ball(18, 16, 6.5, 7), "dusk stone1", 0, Edge.Ink);
        canvas.Fill(Block(12, 16, 13, 10), "dusk stone1", 0, Edge.Ink);
        // The bars are at 12, 15, 18, 21 and 24. The inner three begin at y 10 and the outer two
        // at 13, because the roof is round.
        for (int x = 12; x <= 24; x += 3) canvas.Stroke(x, 13 - (x is 12 or 24 ? 0 : 3), x, 25, "rust5");
        canvas.Put(Block(11, 25, 15, 3, bevel: 1), "brass");
        // The door begins at x 25, beside the last bar, and so stands open to the right. Its own
        // bars are alternate columns.
        canvas.Fill(Plate([(25, 17), (28, 19), (28, 26), (25, 24)]), "rust5 bark1", (x, _) => (int)x % 2, Edge.Ink);
        canvas.Stroke(15, 20, 21, 20, "sand4");
        canvas.Put(Ball(17, 39, 5, 2.6), "steel");
        // The food is a smaller ellipse within the bowl; the rim that is left shows how full it
        // is.
        canvas.Fill(Ball(17, 38, 3.6, 1.2), "sand6");
        return canvas;
    }

    /// <summary>The guard that was never relieved.</summary>
    static Canvas Snowman()
    {
        var canvas = new Canvas(34, 42);
        canvas.Put(Limb(28, 39, 1.3, 25, 13, 1), "wood");
        canvas.Put(Limb(27, 30, 2, 28, 39, 2.2), "wood");
        // Built from the ground up: belly, chest and head, each overlapping the one before.
        canvas.Put(Ball(14, 31, 10.5, 8.6), Snow);
        canvas.Put(Ball(14, 19, 8, 7), Snow);
        canvas.Put(Limb(20, 20, 1, 27, 23, 0.9), "ink bark1 sand1-3");
        canvas.Put(Ball(14, 10, 6, 5.6), Snow);
        // Cut off below y 9, so the helmet leaves free the face, whose eyes are at y 10.
        canvas.Put(Ball(14, 7.5, 7.4, 5.6).Where((_, y) => y < 9), "olive1-5");
        canvas.Stroke(12, 10, 12, 10, "ink");
        canvas.Stroke(17, 10, 17, 10, "ink");
        canvas.Put(Limb(15, 12, 1.2, 20, 13, 0.6), "rust3-5");
        // Covers the joint of head and chest. Its stripes are three pixels wide, and the loose end
        // goes over it afterwards in one colour.
        canvas.Fill(Plate([(8, 14), (20, 14), (20, 17), (8, 17)]), "rust2-3", (x, _) => (int)x / 3 % 2, Edge.Ink);
        canvas.Fill(Block(9, 17, 3, 7), "rust2-3", 1, Edge.Ink);
        foreach (int y in new[] { 21, 28, 32 }) canvas.Stroke(15, y, 15, y, "ink");
        return canvas;
    }

    /// <summary>Whoever wore them went on without.</summary>
    static Canvas Skis()
    {
        var canvas = new Canvas(32, 44);
        // Each ski is a long piece with a short one bent outwards at the tip. The two cross near
        // (16, 19).
        canvas.Put(Limb(8, 39, 1.8, 22, 5, 1.5).And(Limb(22, 5, 1.5, 25, 3, 1)), "bark1 rust1-5");
        canvas.Put(Limb(23, 39, 1.8, 11, 5, 1.5).And(Limb(11, 5, 1.5, 8, 3, 1)), "bark1 rust1-5");
        // Cap and rim sit just on the crossing and hide it.
        canvas.Put(Ball(16, 21, 5.4, 3), "ink blue1-4");
        canvas.Put(Ball(16, 17, 4.4, 4.6), "ink blue1-4");
        canvas.Put(Ball(16, 12.5, 2), "stone4-6");
        // Covers the lower ends, which are at y 39, so the skis stick in the snow.
        canvas.Put(Lump([(2, 41), (7, 36), (16, 35), (25, 36), (30, 41)], 1, 5), Snow);
        return canvas;
    }

    /// <summary>The rest of it must be under there somewhere.</summary>
    static Canvas PlaneTail()
    {
        var canvas = new Canvas(56, 50);
        // The tailplane on the far side comes before the hull and the one on the near side after
        // it. That gives the wreck its depth.
        canvas.Put(Plate([(22, 28), (3, 19), (1, 23), (20, 36)], 0.5, 2), "steel");
        canvas.Put(Plate([(18, 46), (20, 24), (27, 14), (34, 16), (42, 30), (46, 46)], 2, 6), "steel");
        canvas.Put(Plate([(27, 16), (33, 2), (41, 2), (41, 24), (36, 26)], 0.5, 3), "bark1 rust1-5");
        canvas.Fill(Ball(37, 10, 2.8), "stone6", 0, Edge.Ink);
        canvas.Put(Plate([(36, 28), (53, 24), (54, 28), (40, 37)], 0.5, 2), "steel");
        canvas.Seam(21, 32, 42, 33);
        canvas.Rivets(22, 36, 43, 37);
        foreach (int x in new[] { 25, 33 }) canvas.Fill(Ball(x, 41, 2.4), "ink", 0, Edge.Ink);
        canvas.Put(Lump([(6, 47), (12, 42), (22, 43), (32, 45), (42, 41), (50, 47)], 1, 5), Snow);
        // A second, small heap on the far tailplane, apart from the one that buries the hull.
        canvas.Put(Lump([(2, 20), (8, 19), (14, 24), (10, 24)], 0.5, 2), Snow);
        return canvas;
    }

    /// <summary>It ploughed until the pumpkins overtook it.</summary>
    static Canvas Tractor()
    {
        var canvas = new Canvas(56, 44);
        canvas.Put(Limb(43, 20, 1.1, 43, 7, 1.1), "gun");
        // The body with its bonnet. It has to be the last part put down when the rust is laid on
        // in the next line.
        canvas.Put(Plate([(24, 19), (50, 19), (52, 23), (52, 33), (22, 33)], 1, 3), "bark1 rust1-5");
        canvas.Rust(6, 0.60, canvas.LastPart);
        for (int x = 45; x < 51; x += 2) canvas.Stroke(x, 23, x, 29, "bark1");
        canvas.Put(Limb(9, 20, 1.1, 11, 5, 1.1).And(Limb(27, 20, 1.1, 26, 5, 1.1)), "gun");
        canvas.Put(Plate([(6, 2), (30, 2), (31, 6), (5, 6)], 0.5, 2), "bark1 rust1-5");
        canvas.Put(Block(11, 15, 8, 8, 1, 2), "wood");
        // The big wheel covers the rear of the body. Its tread is made of slanting bands three
        // pixels wide, which go by x + y.
        canvas.Put(Ball(15, 30, 12).AtMost(3), "rubber", texture: (x, y) => (int)(x + y) / 3 % 2 == 0 ? 0.5 : 0);
        canvas.Put(Ball(15, 30, 6).AtMost(2), "brass");
        canvas.Put(Ball(45, 35, 6.6).AtMost(2), "rubber");
        canvas.Put(Ball(45, 35, 3).AtMost(1.5), "brass");
        // The vine is painted over the finished tractor, then its leaves, and the pumpkins on top.
        canvas.Put(Limb(26, 41, 1, 31, 27, 0.9).And(Limb(31, 27, 0.9, 38, 20, 0.9)), "olive2-5");
        foreach (var (x, y) in new[] { (27, 35), (33, 24), (39, 18), (22, 39) }) canvas.Put(Ball(x, y, 3, 2), "olive2-5");
        // The third number is the size; the height is 0.85 of it, so they are flat. A dark rib
        // falls on every third column, and the 20 keeps the number positive left of the middle,
        // where the cast would otherwise make one rib too wide.
        foreach (var (x, y, size) in new[] { (32.0, 38.0, 4.6), (33.0, 17.0, 3.6) })
            canvas.Put(Ball(x, y, size, size * 0.85), "rust2-6", texture: (px, _) => (int)(px - x + 20) % 3 == 0 ? -0.8 : 0);
        return canvas;
    }

    /// <summary>The rope is new. The tree is not.</summary>
    static Canvas Swing()
    {
        var canvas = new Canvas(58, 60);
        canvas.Put(Limb(18, 56, 3.6, 20, 26, 2.8), "ink bark1 sand1-4");
        canvas.Put(Limb(20, 30, 2.4, 50, 20, 1.6), "ink bark1 sand1-4", edge: Edge.None);
        foreach (int side in new[] { -6, 6 }) canvas.Put(Limb(18, 54, 2.4, 18 + side, 56.5, 1), "ink bark1 sand1-4", edge: Edge.None);
        // The crown is five balls that overlap, with soft edges so that they grow into one. The
        // noise is taken for blocks of two by two pixels and shifts the shade by at most about 0.6
        // either way, which reads as leaves.
        foreach (var (x, y, size) in new[] { (9.0, 19.0, 7.5), (44.0, 14.0, 8.5), (31.0, 18.0, 7.0), (18.0, 11.0, 9.0), (31.0, 9.0, 8.0) })
            canvas.Put(Ball(x, y, size, size * 0.82), "ink olive2-5", edge: Edge.Soft, texture: (px, py) => (Noise.Hash((int)px / 2, (int)py / 2, 4) - 0.5) * 1.2);
        // At x 42 the branch is at about y 22.7, so the rope starts on it. Its lower end, at 40,
        // is hidden by the tyre, which begins at 38.6.
        canvas.Stroke(42, 23, 42, 40, "sand6");
        canvas.Put(Ball(42, 45, 6.4), "rubber", add: 0.6);
        // The hole is painted in a green and not cut out, so it keeps that colour on whatever
        // ground the swing stands.
        canvas.Fill(Ball(42, 45, 3), "olive3", 0, Edge.Ink);
        return canvas;
    }

    /// <summary>Places for four. A piece of the cloth is missing, with the marks of many teeth.</summary>
    static Canvas Picnic()
    {
        var canvas = new Canvas(56, 32);
        // The right border runs in and out between x 43 and 48: that is the bite. The squares are
        // five by four, and y / 3 leans their columns to the left going down, much like the
        // cloth's left border.
        canvas.Fill(Plate([(8, 9), (46, 9), (43, 14), (47, 17), (43, 20), (48, 23), (45, 29), (2, 29)], 0), "rust3-4 stone5-6", (x, y) => ((int)(x + y / 3) / 5 + (int)y / 4) % 2 == 0 ? 1 : 3, Edge.Ink);
        foreach (var (x, y) in new[] { (13, 14), (36, 13), (10, 24), (36, 25) })
        {
            canvas.Fill(Ball(x, y, 4, 2.2), "stone6", 0, Edge.Ink);
            // The plates on the right, at x 36, have something red on them; the two on the left
            // are empty but for a grey middle.
            canvas.Fill(Ball(x, y, 1.8, 1), x > 30 ? "rust3" : "stone5");
        }
        // The basket's weave alternates in blocks of two by two pixels. It stands on the cloth
        // between the plates, and its handle starts and ends at the rim, y 12.
        canvas.Put(Block(18, 12, 12, 10, 1, 2), "ink bark1 sand1-5", texture: (x, y) => ((int)x / 2 + (int)y / 2) % 2 == 0 ? -0.8 : 0.4);
        canvas.Put(Limb(19, 12, 0.9, 24, 4, 0.9).And(Limb(24, 4, 0.9, 29, 12, 0.9)), "wood");
        canvas.Fill(Ball(24, 11, 2.4), "rust3", 0, Edge.Ink);
        return canvas;
    }
}
