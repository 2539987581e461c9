/*
 * Paints the landmarks of the open land, one public method for each place, onto a canvas that the
 * caller supplies. The parameter foot is the row of the ground, and heights are subtracted from
 * it, while the columns are mostly fixed numbers, so a method fits only a canvas of the width it
 * was laid out for. Each method works from back to front, and the gateway and what lies before it
 * come late. Cave, Hut, Fir and Coral are parts shared by or repeated within the places; walls,
 * gates, windows and heaps come from the drawing helpers. House is called here as a method and is
 * not the record of that name.
 */
using static Vantor.ContentTool.Shape;
using static Vantor.ContentTool.Skyline;

namespace Vantor.ContentTool;

/// <summary>Caves, ruins, huts and works in the open land.</summary>
static class Landmarks
{
    /// <summary>The hall of the hunters: one long roof, horns over the gate, and a mast that calls them home.</summary>
    public static void HunterHall(Canvas canvas, double foot)
    {
        // Everything is laid out about column 56. The side houses reach 12 pixels behind the
        // middle wall (0 to 36 and 76 to 112, against 24 to 88), so the wall has to be drawn after
        // them.
        Mast(canvas, 100, foot - 40, 48);
        House(canvas, 0, foot, 36, 22, 24, "wood", "planks", 4);
        House(canvas, 76, foot, 36, 22, 24, "wood", "planks", 9);
        Building.DrawWall(canvas, 24, foot - 34, 64, 34, "wood", 5);
        // Only the band of the roof, a bent strip whose left slope is lighter than the right one.
        // The gable that follows fills the space beneath it, up to the same inner peak at foot -
        // 62.
        canvas.Fill(Plate([(16, foot - 34), (56, foot - 76), (96, foot - 34), (88, foot - 30), (56, foot - 62), (24, foot - 30)]), "bark1 rust1-4", (x, _) => x < 56 ? 3.5 : 1.8, Edge.Ink);
        canvas.Fill(Plate([(25, foot - 32), (56, foot - 62), (87, foot - 32)]), "wood", (_, y) => (int)(foot - y) % 5 == 0 ? 1.6 : 3, Edge.Ink);
        Gateway(canvas, 56, foot, 24, 22);
        GateFrame(canvas, 56, foot, "wood", 24);
        // The sign of side mirrors horn and banner about 56. The banner is 10 wide, so 5 is taken
        // off to centre it: it runs from 25 or from 77.
        foreach (int side in new[] { -1, 1 })
        {
            canvas.Put(Limb(56 + side * 5, foot - 41, 2.4, 56 + side * 15, foot - 43, 1.8).And(Limb(56 + side * 15, foot - 43, 1.8, 56 + side * 18, foot - 53, 0.7)), "bone");
            Banner(canvas, 56 + side * 26 - 5, foot - 30, 10, 20, "rust1-4");
        }
        // Comes after the horns, to cover the ends where they start 5 pixels from the middle.
        canvas.Put(Lump([(50, foot - 46), (62, foot - 46), (60, foot - 36), (57, foot - 31), (55, foot - 31), (52, foot - 36)], 1, 4), "bone");
        foreach (int x in new[] { 53, 58 }) canvas.Fill(Block(x, foot - 42, 2, 3), "ink");
    }

    /// <summary>It has slept for a long time, but not deeply.</summary>
    public static void Volcano(Canvas canvas, double foot)
    {
        // The smoke goes first, so that the rim drawn next hides its lower part.
        foreach (var (x, y, size) in new[] { (78, 84, 10), (68, 88, 9), (60, 81, 7) }) canvas.Put(Ball(x, foot - y, size, size * 0.75), "stone1-4", edge: Edge.Soft);
        var slope = Plate([(0, foot), (8, foot - 16), (20, foot - 28), (30, foot - 52), (42, foot - 74), (52, foot - 71), (62, foot - 75), (70, foot - 73), (82, foot - 48), (94, foot - 30), (106, foot - 14), (112, foot)], 0);
        canvas.Fill(slope, "ink bark1 sand1 skin1 sand2-4", (x, y) =>
        {
            // Ridges run down from the rim, wider below.
            double down = (y - foot + 78) / 78, ridge = (x - 56) / (0.25 + down);
            // Three parts: the tone falls from left to right by 1 for every 34 pixels, broad noise
            // along the ridges moves it, and a finer grain breaks it up. As ridge is x divided by
            // 0.25 + down, the same streak lies 2 pixels from the middle at the top and 10 at the
            // foot for a ridge of 8. The 0.25 also keeps the divisor from coming near zero at the
            // rim.
            return 3.4 - (x - 56) / 34 + 2.4 * (Noise.Spots(ridge, y / 4, 9, 4) - 0.5) + (Noise.Hash((int)ridge / 4, (int)y / 9, 6) - 0.5) * 0.9;
        }, Edge.Ink);
        canvas.Fill(Ball(56, foot - 72, 13, 3.6), "rust2-6", (x, _) => 3.6 - Math.Abs(x - 54) / 4, Edge.Ink);
        // The streams start at 70, inside the crater oval around 72, so they seem to run over its
        // edge. They have to follow both slope and crater.
        Lava([(50, 70), (47, 58), (51, 49), (44, 38)]);
        Lava([(63, 70), (66, 60), (63, 52), (72, 42), (74, 31)]);
        Cave(canvas, 56, foot, 26, 25);
        foreach (int x in new[] { 8, 98 }) canvas.Put(Lump([(x - 8, foot), (x - 5, foot - 9), (x + 4, foot - 11), (x + 9, foot)], 0.5, 5), "ink bark1 sand1 skin1 sand2-3");

        void Lava((int X, int Up)[] way)
        {
            // Each piece starts as thick as the last one ended: the first goes from 2.2 to 1.8,
            // the second from 1.8 to 1.4. The fifth would end at 0.2 and a sixth below zero, so a
            // stream can have six points at most.
            for (int i = 1; i < way.Length; i++)
                canvas.Fill(Limb(way[i - 1].X, foot - way[i - 1].Up, 2.6 - i * 0.4, way[i].X, foot - way[i].Up, 2.2 - i * 0.4), "rust3-5", (x, _) => (int)x % 3 == 0 ? 1 : 2, Edge.Soft);
        }
    }

    /// <summary>A hole in the rock, with beams where people have been at work.</summary>
    static void Cave(Canvas canvas, double middle, double foot, int wide, int high)
    {
        // Divided by 2.0, so that an odd width keeps its half pixel. The mouth narrows towards the
        // top, and the beams drawn after it hide its edges.
        double half = wide / 2.0;
        canvas.Fill(Plate([(middle - half, foot), (middle - half + 2, foot - high * 0.7), (middle - half / 2, foot - high), (middle + half / 2, foot - high), (middle + half - 2, foot - high * 0.7), (middle + half, foot)], 0),
            "ink dusk bark1 sand1-2", (_, y) => Math.Max(0, (y - foot + high) / high * 11 - 7), Edge.Ink);
        foreach (int side in new[] { -1, 1 }) canvas.Put(Limb(middle + side * half, foot - 1, 2.2, middle + side * (half - 3), foot - high, 2), "wood");
        canvas.Put(Limb(middle - half, foot - high, 2.3, middle + half, foot - high, 2.3), "wood");
    }

    /// <summary>Harbour without ships: a shed, a crane, and the white sail that gave it its name.</summary>
    public static void Harbour(Canvas canvas, double foot)
    {
        // Mast and sails come before the hull, which hides their lower ends; the quay further down
        // in turn covers the lowest rows of the hull.
        canvas.Put(Limb(22, foot - 10, 1.6, 22, foot - 84, 1.2), "wood");
        canvas.Put(Plate([(24, foot - 82), (27, foot - 60), (46, foot - 32), (24, foot - 30)], 0, 3), "stone4-6", texture: (_, y) => (int)(foot - y) % 12 == 0 ? -1 : 0);
        canvas.Put(Plate([(20, foot - 74), (6, foot - 32), (20, foot - 32)], 0, 2), "stone3-6");
        canvas.Put(Plate([(0, foot - 26), (50, foot - 26), (44, foot - 10), (8, foot - 10)], 0, 3), "ink teal1-5");
        // LastPart has to be read right after the hull is drawn; a part put in between would take
        // the rust instead. The factory wall keeps to the same order.
        canvas.Rust(4, 0.55, canvas.LastPart);
        // The crane has nothing left to lift.
        foreach (int x in new[] { 92, 104 }) canvas.Put(Limb(x, foot - 4, 1.6, 98, foot - 64, 1.3), "rust1-5");
        // The arm crosses the tip of the two legs at 98, and the rope below hangs from near its
        // left end. All three have to move together.
        canvas.Put(Limb(108, foot - 62, 2.4, 64, foot - 76, 1.4), "rust1-5");
        canvas.Stroke(66, foot - 74, 66, foot - 56, "ink");
        canvas.Put(Ball(66, foot - 54, 2.4), "gun");
        // The joints are tested first and so run through both the light upper side and the darker
        // front of the quay.
        canvas.Fill(Block(0, foot - 13, 112, 13), "wood", (x, y) => (int)x % 6 == 5 ? 1.6 : y < foot - 9 ? 4.8 : 2.4, Edge.Ink);
        House(canvas, 32, foot, 48, 22, 26, "tin", "planks", 6);
        Gateway(canvas, 56, foot);
        GateFrame(canvas, 56, foot, "wood");
        foreach (int x in new[] { 6, 96 }) canvas.Put(Limb(x, foot - 1, 2.4, x, foot - 15, 2.4), "wood");
    }

    /// <summary>
    /// Three firs stand behind the hut, rooted at foot - 12, since x % 4 is 2 for each of them. The
    /// other two come after the hut, on the ground line and in front.
    /// </summary>
    public static void WoodHut(Canvas canvas, double foot)
    {
        foreach (int x in new[] { 10, 66, 74 }) Fir(canvas, x, foot - 14 + x % 4, 40);
        Hut(canvas, 16, foot, 48, "wood", "planks", 6);
        foreach (int x in new[] { 5, 74 }) Fir(canvas, x, foot, 34);
    }

    /// <summary>
    /// The hut is 52 wide from 14, which puts its middle at 40, where Hut has its door. Whatever
    /// hangs or leans on the wall has to follow it.
    /// </summary>
    public static void HillHut(Canvas canvas, double foot)
    {
        Hut(canvas, 14, foot, 52, "mud", "reed", 3);
        // Garlic hangs under the eaves, and the spade is never far.
        foreach (int x in new[] { 20, 25, 58 }) canvas.Put(Ball(x, foot - 22, 1.6, 2.6), "stone4-6");
        canvas.Put(Limb(72, foot - 2, 1, 69, foot - 22, 1), "wood");
        canvas.Put(Block(69, foot - 6, 6, 6, bevel: 1), "steel");
        canvas.Put(Block(0, foot - 11, 13, 11, bevel: 1.5), "wood");
        foreach (int x in new[] { 3, 7, 11 }) canvas.Put(Ball(x, foot - 12, 2.6), "olive3-6");
    }

    /// <summary>
    /// The door has fixed columns, 33 to 46, while wall and windows go by x. So x + wide / 2 has to
    /// be 40, as with 16 and 48 or 14 and 52.
    /// </summary>
    static void Hut(Canvas canvas, double x, double foot, int wide, string wall, string roof, int seed)
    {
        // The chimney is drawn before the building, whose roof then covers its foot. Roof and wall
        // are 22 and 26 high, which together make the 48 taken off foot.
        Chimney(canvas, x + wide - 14, foot - 40, 12, "brick", smoke: false);
        Building.Draw(canvas, x, foot - 48, wide, 22, 26, wall, roof, seed);
        canvas.Fill(Block(33, foot - 20, 14, 20), "wood", (px, _) => (int)px % 4 == 0 ? 1.4 : 2.8, Edge.Ink);
        canvas.Stroke(44, foot - 10, 44, foot - 9, "rust6");
        Windows(canvas, x + wide - 14, foot - 18, 1, 1, seed, lit: 1);
        Windows(canvas, x + 7, foot - 18, 1, 1, seed, lit: 1);
    }

    static void Fir(Canvas canvas, double x, double foot, int high)
    {
        canvas.Put(Limb(x, foot - 1, 1.8, x, foot - 10, 1.6), "wood");
        // Three tiers from the bottom up, each narrower and laid over the tip of the one below.
        // For a height of 40 they start 6, 16 and 26 above the foot and are 16.8 high, so the tip
        // lies at 42.8. Only the lowest has an ink edge; the soft ones let the tiers grow
        // together.
        for (int i = 0; i < 3; i++)
        {
            double low = foot - 6 - i * high * 0.25, half = 10 - i * 2.4;
            canvas.Put(Plate([(x - half, low), (x, low - high * 0.42), (x + half, low)], 0.6, 3), "olive1-4", edge: i == 0 ? Edge.Ink : Edge.Soft);
        }
    }

    /// <summary>What the old world threw away comes here; some of it leaves again.</summary>
    public static void Factory(Canvas canvas, double foot)
    {
        Chimney(canvas, 84, foot - 44, 38, "rust1-5");
        Chimney(canvas, 98, foot - 40, 28, "rust1-5", smoke: false);
        // Four teeth of 18 pixels, from 8 to 80, each with a dark strip on its steep left side and
        // a slope that darkens to the right. They reach down to foot - 42, and the wall from foot
        // - 46 covers their lower ends.
        for (int x = 8; x < 80; x += 18)
            canvas.Fill(Plate([(x, foot - 42), (x, foot - 62), (x + 18, foot - 48), (x + 18, foot - 42)], 0), "steel", (px, _) => px < x + 5 ? 1.2 : 3.8 - (px - x) / 10, Edge.Ink);
        Building.DrawWall(canvas, 4, foot - 46, 104, 46, "tin", 7);
        canvas.Rust(9, 0.58, canvas.LastPart);
        Windows(canvas, 10, foot - 40, 12, 1, 3, lit: 0.2);
        // Adding x and y makes the stripes slant. Sums from 8 to 11 give index 0, dusk, and those
        // from 12 to 15 index 1, rust5.
        canvas.Fill(Block(4, foot - 30, 104, 4), "dusk rust5", (x, y) => (int)(x + y) / 4 % 2, Edge.Ink);
        // A belt carries scrap up to the roof.
        canvas.Put(Limb(2, foot - 6, 3, 34, foot - 50, 3), "gun");
        // The heights follow the belt, which rises 44 over 32 pixels: at column 17 its middle is
        // about 27 up and the box sits at 32. Boxes and belt have to be changed together.
        foreach (var (x, up) in new[] { (8, 19), (17, 32), (26, 43) }) canvas.Put(Block(x - 3, foot - up - 3, 6, 5, bevel: 1), x == 17 ? "teal" : "rusty");
        Gateway(canvas, 56, foot, 28, 23);
        GateFrame(canvas, 56, foot, "steel", 28);
        Drum(canvas, 78, foot, 14, 21, "ink teal1-5");
        // The heaps come last, so they lie in front of wall, belt and drum.
        Heap(canvas, 100, foot, 22, 13, "rusty", 4);
        Heap(canvas, 8, foot, 18, 8, "steel", 8);
    }

    /// <summary>Only the highest roofs of the drowned village look out of its reef.</summary>
    public static void CoralVillage(Canvas canvas, double foot)
    {
        // These two corals stand behind the dome, the two at the end of the method in front of it,
        // so the village seems to sit inside the reef.
        Coral(canvas, 10, foot - 20, 30, "violet1-4");
        Coral(canvas, 70, foot - 18, 34, "rust2-5");
        // The oval would reach 4 pixels below foot, so it is cut off 4 above. The row of balls
        // further down hides the cut.
        canvas.Put(Ball(40, foot - 26, 27, 30).Where((_, y) => y < foot - 4), "ink teal1-5", gain: 0.9);
        foreach (int x in new[] { 26, 40, 54 }) canvas.Fill(Ball(x, foot - 36, 4.4), "rust4-6", (px, py) => px + py < x + foot - 36 ? 2 : 1, Edge.Ink);
        // The height repeats in steps of 5, 8 and 11 above foot, which gives an uneven heap
        // instead of a line.
        for (int i = 0; i < 9; i++) canvas.Put(Ball(14 + i * 6.5, foot - 5 - i % 3 * 3, 5, 4.4), "steel");
        Gateway(canvas, 40, foot, 20, 21);
        GateFrame(canvas, 40, foot, "bone", 20, 20);
        Coral(canvas, 6, foot, 20, "rust2-5");
        Coral(canvas, 72, foot, 18, "violet1-4");
    }

    /// <summary>Branches that end in knobs.</summary>
    public static void Coral(Canvas canvas, double x, double foot, int high, Ramp ramp)
    {
        // Each branch is given by how far it leans and how high it ends, as shares of high. It
        // first goes outwards to an elbow and then more steeply up: for a height of 30, the branch
        // 0.38, 0.8 bends 6.8 to the right and 13.2 up and ends 8.6 to the right and 22 up. Both
        // limbs have the same thickness at the elbow; the end is thicker again, which makes the
        // knob.
        foreach (var (side, up) in new[] { (-0.36, 0.72), (0.38, 0.8), (-0.12, 1.0), (0.2, 0.55) })
        {
            canvas.Put(Limb(x, foot - 2, high / 11.0 + 0.6, x + side * high * 0.6, foot - high * up * 0.55, high / 13.0 + 0.4)
                .And(Limb(x + side * high * 0.6, foot - high * up * 0.55, high / 13.0 + 0.4, x + side * high * 0.75, foot - high * up + 2, high / 12.0 + 0.6)), ramp);
        }
    }

    /// <summary>The shaft of the coal town. Its rails come out on the right.</summary>
    public static void Mine(Canvas canvas, double foot)
    {
        // The headframe stands on foot - 24, behind the hill, which is drawn next and hides its
        // legs.
        Headframe(canvas, 26, foot - 24, 56);
        canvas.Fill(Plate([(0, foot), (4, foot - 18), (14, foot - 30), (34, foot - 36), (58, foot - 40), (74, foot - 32), (80, foot)], 0), "ink dusk stone1-4", (x, y) =>
            3.4 - (x - 30) / 40 - (y - foot + 40) / 40 + (Noise.Hash((int)(x + y / 2) / 6, (int)y / 7, 5) - 0.5) * 2, Edge.Ink);
        House(canvas, 0, foot, 30, 14, 18, "tin", "planks", 7);
        // Follows the hill, as the mouth is cut into its right side. The rails come after it, or
        // its dark would cover them.
        Cave(canvas, 66, foot, 22, 22);
        foreach (int x in new[] { 61, 70 }) canvas.Stroke(x, foot - 7, x, foot - 1, "stone4");
        Heap(canvas, 42, foot, 22, 10, "ink dusk stone1-2", 3);
    }

    /// <summary>Three floors of the last war. Nobody has come to fetch the beds.</summary>
    public static void Hospital(Canvas canvas, double foot)
    {
        // The wide wall holds both wings, and the higher middle part is laid over it. The roof
        // edges follow both walls, because they lie on their upper rims.
        Building.DrawWall(canvas, 2, foot - 50, 108, 50, "concrete", 6);
        Building.DrawWall(canvas, 34, foot - 72, 44, 72, "concrete", 3);
        canvas.Fill(Block(0, foot - 54, 34, 6), "steel", 4, Edge.Ink);
        canvas.Fill(Plate([(78, foot - 54), (92, foot - 54), (97, foot - 47), (112, foot - 48), (112, foot - 46), (78, foot - 46)], 0), "steel", 4, Edge.Ink);
        canvas.Fill(Block(32, foot - 76, 48, 6), "steel", 4.4, Edge.Ink);
        Windows(canvas, 8, foot - 42, 3, 3, 5, lit: 0);
        Windows(canvas, 82, foot - 42, 3, 3, 8, lit: 0.12);
        canvas.Put(Block(45, foot - 66, 22, 20, 0.5, 1.5), "stone3-6", shadow: 2);
        // Two crossed bars with the same middle as the plate, at 56 and foot - 56.
        canvas.Fill(Block(53, foot - 63, 6, 14).And(Block(49, foot - 59, 14, 6)), "blue2");
        // A shell went in on the right and did not come out.
        canvas.Fill(Lump([(90, foot - 49), (97, foot - 47), (106, foot - 46), (108, foot - 34), (100, foot - 27), (94, foot - 34)], 1), "ink dusk", (_, y) => y < foot - 33 ? 0 : 1, Edge.Ink);
        // The bar has to follow the hole, which was itself painted over the windows of the right
        // wing.
        canvas.Stroke(95, foot - 45, 103, foot - 38, "rust2");
        Gateway(canvas, 56, foot, 22, 21);
        GateFrame(canvas, 56, foot, "steel");
        Heap(canvas, 100, foot, 24, 9, "steel", 5);
        // Ivy takes the left wing.
        for (int i = 0; i < 14; i++)
            canvas.Put(Ball(4 + 11 * Noise.Hash(i, 1, 4) * (1 - i / 20.0), foot - 3 - i * 3.2, 3.2, 2.6), "olive1-4", edge: Edge.Soft);
    }

    /// <summary>The tower of light, and what is left of it.</summary>
    public static void HaloTower(Canvas canvas, double foot, bool fallen)
    {
        // Shared by the stump and the standing tower, so both look like the same building.
        const string Steel = "ink dusk teal1 stone1-4";
        if (fallen)
        {
            // The inside of the far wall, darkest on the left. It stands higher than the near wall
            // drawn after the rods, so it shows above the broken edge.
            canvas.Fill(Plate([(19, foot), (19, foot - 44), (27, foot - 38), (35, foot - 49), (44, foot - 40), (53, foot - 46), (61, foot - 36), (61, foot)], 0), "ink dusk", (x, _) => x / 40, Edge.Ink);
            foreach (int x in new[] { 26, 38, 52 }) canvas.Stroke(x, foot - 28, x + 3, foot - 46 - x % 5, "stone2");
            canvas.Fill(Plate([(18, foot), (18, foot - 33), (25, foot - 38), (30, foot - 27), (38, foot - 31), (45, foot - 24), (54, foot - 33), (62, foot - 28), (62, foot)], 0), Steel, Tone(18, 44, foot), Edge.Ink);
            // The halo has come down round the stump.
            Halo(40, foot - 13, 38, 9, "gun", behind: true);
            // The heaps are drawn between the two halves of the ring, so the front half lies over
            // them.
            Heap(canvas, 16, foot, 32, 15, "steel", 4);
            Heap(canvas, 62, foot, 34, 20, "steel", 7);
            Halo(40, foot - 13, 38, 9, "gun", behind: false);
            return;
        }
        // The order makes the rings go round the tower: each rear half comes before the shaft it
        // encircles, and the front halves come after. Every shaft is centred on 40, and the lower
        // one covers the last rows of the one above it: the middle shaft begins at foot - 100, the
        // upper one ends at foot - 96.
        Halo(40, foot - 118, 34, 9, "teal3-5 stone6", behind: true);
        canvas.Put(Limb(40, foot - 128, 2, 40, foot - 148, 0.8), "steel");
        Shaft(26, 28, foot - 96, 36);
        Halo(40, foot - 74, 36, 9, "teal3-5 stone6", behind: true);
        Shaft(22, 36, foot - 50, 50);
        Halo(40, foot - 74, 36, 9, "teal3-5 stone6", behind: false);
        Halo(40, foot - 118, 34, 9, "teal3-5 stone6", behind: false);
        Shaft(18, 44, foot, 52);
        Gateway(canvas, 40, foot, 20, 22);
        GateFrame(canvas, 40, foot, "steel", 20);
        canvas.Fill(Block(28, foot - 32, 24, 3), "teal5", 0, Edge.Ink);

        void Shaft(int x, int wide, double bottom, int high)
        {
            canvas.Fill(Block(x, bottom - high, wide, high), Steel, Tone(x, wide, bottom), Edge.Ink);
            // The whole divisions give only as many windows as fit: 2 by 2 for the upper shaft, 3
            // by 3 for the middle one, 4 by 4 for the lowest. Adding x and high gives each shaft
            // its own seed.
            Windows(canvas, x + 6, bottom - high + 4, (wide - 6) / 8, (high - 4) / 12, x + high, lit: 0.5, rowHigh: 12);
        }

        // Falls from 4.6 at the left edge to 2.0 at the right, with a seam every 12 rows counted
        // up from the bottom: a dark row and a light one under it. The stump passes the same
        // numbers as the lowest shaft, so its shading matches.
        static Func<double, double, double> Tone(int x, int wide, double bottom) => (px, py) =>
            4.6 - (px - x) / wide * 2.6 + ((int)(bottom - py) % 12) switch { 11 => -1.4, 10 => 0.8, _ => 0 };

        // The comparison py < y binds before ==, so behind picks the upper half of the ring and
        // its opposite the lower one; two calls with the same measures make it whole. The ring is
        // 5 thick at the sides and 4 at top and bottom, so wide and high must be larger than that.
        void Halo(double x, double y, double wide, double high, Ramp ramp, bool behind) =>
            canvas.Fill(Ball(x, y, wide, high).Where((px, py) => py < y == behind && Outside((px - x) / (wide - 5), (py - y) / (high - 4))), ramp,
                (px, _) => ramp.Count * (0.85 - Math.Abs(px - x + 12) / wide * 0.6), Edge.Ink);

        static bool Outside(double u, double v) => u * u + v * v > 1;
    }
}
