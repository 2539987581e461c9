/*
 * Paints the houses and loose things of one seaside town and passes them to the given Output. Draw
 * is the way in: each house method makes a Lot, paints on its Canvas and hands it over under a map
 * name, while the smaller things come back as canvases that go into a ThingList. Front, Arch and
 * Lamps are the shared parts that keep the houses alike. Nothing is remembered between calls, so
 * sizes, seeds and names all come in as arguments. Paint goes on from back to front and y grows
 * downwards, so moving a call changes what covers what.
 */
using static Vantor.ContentTool.Shape;

namespace Vantor.ContentTool;

/// <summary>Dovrin镇: white walls, round arches and domes by the sea; bright at night, loud till morning.</summary>
static class CoastTown
{
    /// <summary>
    /// Tones in the fills count from the first colour of a ramp, starting at 0. Putting "ink" in
    /// front therefore moves the other colours up by one, and the numbers in the fills have to move
    /// with them.
    /// </summary>
    const string White = "stone2-6", Dome = "ink blue1-4", Pantiles = "bark1 rust1-4", Frame = "ink teal1-4";

    public static void Draw(Output output)
    {
        Tavern(output);
        DomeHouse(output, "Dovrin镇时空隧道", 4, 5, "wave");
        DomeHouse(output, "Dovrin镇民居", 4, 9, null);
        Workshop(output, "Dovrin镇战车改造店", "gear", 12);
        Workshop(output, "Dovrin镇车库", "wrench", 15);

        var things = new ThingList(output);
        // The four palms differ in height and in the side they lean to, all under one name.
        things.Grow("palm", Palm(9), Palm(8, mirrored: true), Palm(7), Palm(9, mirrored: true));
        things.Stand("garland", Garland(), cells: 4);
        things.Stand("parasol", Parasol(), cells: 2);
        things.Stand("speakers", Speakers(), cells: 2);
        things.Stand("dovrinsign", NoteSign());
        things.Add("seawall", 1, [SeaWall()]);
        things.Add("pleasureboat", PleasureBoat(), cells: 4);
        things.Add("picture-singer", SingerPortrait(), cells: 2);
        things.Add("applause", ApplauseLamp(), cells: 2);
        things.Add("organengine", OrganEngine(), cells: 2);
        things.Add("deckchair", DeckChair(), cells: 2);
        things.Add("luggage", Luggage(), cells: 2);
        things.Add("shelltable", ShellTable(), cells: 2);
    }

    /// <summary>A front that ends in a curve, as all great houses here.</summary>
    static void Front(Canvas canvas, double left, double right, double foot, double high, double crown, int seed)
    {
        // Positions along the curve are measured in half widths from the middle, so the same
        // outline fits a front of any width.
        double middle = (left + right) / 2, half = (right - left) / 2;
        // And joins two shapes here: the straight wall and a free top that overlaps it by one
        // pixel, so no gap shows between them. The free shape answers 1 inside and -1 outside.
        Shape wall = Block(left, foot - high, right - left, high, 0).And(Free(left, foot - high - crown, right, foot - high + 1, (x, y) =>
        {
            // A high bow in the middle, a low one on each shoulder.
            double off = Math.Abs(x - middle) / half, top = off < 0.55 ? crown * Math.Sqrt(Math.Max(0, 1 - off * off / 0.34)) : crown * 0.32 * Math.Sqrt(Math.Max(0, 1 - (off - 0.76) * (off - 0.76) / 0.06));
            // The curve never sinks below 2 pixels. With a crown of 3 the shoulders would reach
            // only 0.32 * 3 = 0.96, so they become a flat ledge of 2; with a crown of 30 they rise
            // to 9.6.
            return y > foot - high - Math.Max(top, 2) ? 1 : -1;
        }));
        // The last 7 pixels on the right lie one tone deeper, as the side away from the light. The
        // dark band at the foot takes its upper edge from noise, with seed + 1 so that it does not
        // follow the mottling of the wall.
        canvas.Fill(wall, White, (x, y) => 3.3 + (Noise.Spots(x, y, 9, seed) - 0.5) * 0.7 - (x > right - 7 ? 1 : 0) - (y > foot - 2 - 4 * Noise.Spots(x, y, 5, seed + 1) ? 1.3 : 0), Edge.Ink);
        // The coping is a tone lighter, with a shadow below it.
        canvas.Fill(wall.Where((x, y) => wall.HeightAt(x, y - 2.5) < 0), White, 4.2);
        // This picks wall pixels that still have wall 2.5 above them but none 3.5 above, a thin
        // line that follows the curve right under the coping.
        canvas.Shade(wall.Where((x, y) => wall.HeightAt(x, y - 2.5) > 0 && wall.HeightAt(x, y - 3.5) < 0), -1.4);
    }

    /// <summary>
    /// Paints an opening with a round top, standing on foot. The height includes the half circle,
    /// so it must be more than half the width: a door of 13 by 20 has a radius of 6.5 and 13.5 of
    /// straight side below it.
    /// </summary>
    static void Arch(Canvas canvas, double middle, double foot, double wide, double high, Ramp ramp, Func<double, double, double> step)
    {
        Shape arch = Block(middle - wide / 2, foot - high + wide / 2, wide, high - wide / 2, 0).And(Ball(middle, foot - high + wide / 2, wide / 2));
        // The surround is the same shape, 2 pixels larger at the sides and top but not below. It
        // goes on first, and the opening then covers all but its border.
        canvas.Fill(Block(middle - wide / 2 - 2, foot - high + wide / 2, wide + 4, high - wide / 2, 0).And(Ball(middle, foot - high + wide / 2, wide / 2 + 2)), "sand2-5", (x, _) => x < middle ? 3 : 2, Edge.Ink);
        canvas.Fill(arch, ramp, step, Edge.Ink);
    }

    /// <summary>
    /// Every fourth pixel column is darker, which makes the seams between planks. The columns are
    /// counted on the canvas, not from the door, so moving a door by other than 4 pixels shifts its
    /// seams.
    /// </summary>
    static void ArchDoor(Canvas canvas, double middle, double foot) =>
        Arch(canvas, middle, foot, 13, 20, Frame, (x, _) => 2.6 + ((int)x % 4 == 3 ? -1.3 : 0));

    /// <summary>
    /// The test cuts the pane along a diagonal, with the lighter tone at the upper left. In the
    /// middle column that is everything more than 7 pixels above the foot.
    /// </summary>
    static void ArchWindow(Canvas canvas, double middle, double foot, bool lit) =>
        Arch(canvas, middle, foot, 7, 11, lit ? "rust4-6 stone6" : "teal1-4", (x, y) => x - middle + y - foot < -7 ? 2.2 : 1.2);

    /// <summary>Lamps in three colours along a line.</summary>
    static void Lamps(Canvas canvas, double x1, double y1, double x2, double y2, double hang, int count)
    {
        string[] colors = ["rust5", "teal5", "violet3"];
        // Four short straight strokes for each lamp are enough to make the wire look curved. A
        // count of 0 draws neither wire nor lamps.
        for (int i = 0; i < count * 4; i++)
        {
            // The 4.0 keeps this from being a whole number division, which would give 0 for each
            // i.
            double t = i / (count * 4.0), next = (i + 1) / (count * 4.0);
            canvas.Stroke(At(t).X, At(t).Y, At(next).X, At(next).Y, "dusk");
        }
        // Each lamp sits in the middle of its share of the wire, so none lands on an end: with 5
        // lamps they are at 0.1, 0.3, 0.5, 0.7 and 0.9. The wire sags by 4 * hang * t * (1 - t),
        // which is exactly hang halfway, and the lamp hangs 2 pixels below it.
        for (int i = 0; i < count; i++)
        {
            var (x, y) = At((i + 0.5) / count);
            canvas.Fill(Ball(x, y + 2, 1.8), colors[i % 3], 0, Edge.Ink);
            canvas.Stroke(x - 0.5, y + 1, x - 0.5, y + 1, "stone6");
        }

        (double X, double Y) At(double t) => (x1 + (x2 - x1) * t, y1 + (y2 - y1) * t + 4 * hang * t * (1 - t));
    }

    /// <summary>Its note is seen from the sea before the town is.</summary>
    static void Tavern(Output output)
    {
        var lot = new Lot(7, 4, 42);
        Canvas canvas = lot.Canvas;
        // The roof goes on before the front, which hides its lower part. Tiles are 5 wide and 7
        // high, light on the left and dark on the right. The brackets round the remainder are
        // needed, since switch binds tighter than %.
        canvas.Fill(Block(4, 2, lot.Right - 8, 22), Pantiles, (x, y) => 2.6 + ((int)x % 5) switch { 0 => 0.9, 4 => -1.2, _ => 0 } + ((int)y % 7 == 6 ? -0.8 : 0), Edge.Ink);
        Front(canvas, 1, lot.Right - 1, lot.Foot, 42, 30, 4);
        // The sign: a golden note on violet, with lamps all round.
        canvas.Put(Ball(56, 9, 20, 18).AtMost(3), "ink violet1-4", add: -0.2, shadow: 2);
        // The pattern is 15 wide and starts at 49, which puts its middle column on 56, the centre
        // of the sign.
        canvas.Type(49, 0, "....000000000../....000000000../....000000000../....0.......0../....0.......0../....0.......0../....0.......0../....0.......0../....0.......0../..000.....000../.0000....0000../.0000....0000../..00......00...", "rust6");
        // The count has to stay even. The two colours take turns, and with an odd number the last
        // lamp would match the first beside it.
        for (int i = 0; i < 14; i++)
        {
            // The lamps run on an ellipse 1.5 pixels inside the edge of the sign, 18.5 by 16.5
            // against 20 by 18.
            double turn = i * Math.Tau / 14;
            canvas.Fill(Ball(56 + Angle.Cos(turn) * 18.5, 9 + Angle.Sin(turn) * 16.5, 1.4), i % 2 == 0 ? "rust6" : "stone6");
        }
        // The windows stand in pairs round the middle at 56, 26 and 42 pixels to each side.
        foreach (int x in new[] { 14, 30, 82, 98 }) ArchWindow(canvas, x, lot.Foot - 8, lit: true);
        // The light is strongest on the floor and loses one tone for each 7 pixels upwards, from
        // 4.6 at the foot to about 1 at the top.
        Arch(canvas, 56, lot.Foot, 21, 25, "rust3-6 stone6", (_, y) => 4.6 - (lot.Foot - y) / 7);
        // Two open leaves cover the sides of the bright arch, from 45 to 51 and from 61 to 67, and
        // leave 10 pixels of light between them.
        foreach (int side in new[] { -1, 1 }) canvas.Fill(Block(56 + side * 8 - 3, lot.Foot - 18, 6, 18, 0), Frame, (x, _) => 2.6 + ((int)x % 3 == 0 ? -1 : 0), Edge.Ink);
        Lamps(canvas, 2, lot.Foot - 37, 36, lot.Foot - 34, 5, 5);
        Lamps(canvas, 76, lot.Foot - 34, 110, lot.Foot - 37, 5, 5);
        lot.HandOver(output, "Dovrin镇酒馆");
    }

    /// <summary>
    /// Paints terrace, finial, dome and drum before the front, since each is partly hidden by what
    /// follows. The seed shapes the stains on the wall and picks the lit windows; without a sign
    /// the house stays plain.
    /// </summary>
    static void DomeHouse(Output output, string map, int wide, int seed, string? sign)
    {
        var lot = new Lot(wide, 4, 22);
        Canvas canvas = lot.Canvas;
        double middle = lot.Right / 2.0;
        // The terrace behind its parapet.
        canvas.Fill(Block(2, 10, lot.Right - 4, 30), "sand3-6", (x, y) => 1.6 + ((int)x % 8 == 0 || (int)y % 6 == 0 ? -0.8 : 0.3), Edge.Ink);
        // The finial begins at -12, just where the dome has its crown (17 - 29), and is painted
        // first so that the dome covers its root.
        canvas.Put(Limb(middle, -12, 1.2, middle, -18, 0.9), "brass");
        // Only the upper half of the ellipse is kept. Ribs are counted outwards from the middle,
        // so they fall at 0, 8 and 16 pixels on both sides alike.
        canvas.Put(Ball(middle, 17, 22, 29).Where((_, y) => y < 18), Dome, gain: 0.9, texture: (x, _) => Math.Abs(x - middle) % 8 < 1 ? -0.7 : 0);
        // The drum overlaps the dome by a row and is a pixel wider on each side, which hides the
        // cut.
        canvas.Fill(Block(middle - 23, 17, 46, 7), White, (_, y) => y < 19 ? 4.2 : 3, Edge.Ink);
        Front(canvas, 1, lot.Right - 1, lot.Foot, 32, 3, seed);
        // The whole number divisions put the door in the middle of a 16 pixel column. A right edge
        // of 64 gives 32, then 2, then 32, and less 8 the door stands at 24.
        double door = lot.Right / 2 / 16 * 16 - 8;
        ArchDoor(canvas, door, lot.Foot);
        // Whether a window is lit comes from its place and the seed, so houses of the same width
        // can differ.
        foreach (double x in new[] { door - 16, door + 16, door + 29 }) ArchWindow(canvas, x, lot.Foot - 7, Noise.Hash((int)x, seed, 1) > 0.5);
        if (sign != null) canvas.Sign(door - 9, lot.Foot - 36, sign);
        lot.HandOver(output, map);
    }

    static void Workshop(Output output, string map, string sign, int seed)
    {
        var lot = new Lot(6, 4, 20);
        Canvas canvas = lot.Canvas;
        canvas.Fill(Block(2, 4, lot.Right - 4, 24), Pantiles, (x, y) => 2.6 + ((int)x % 5) switch { 0 => 0.9, 4 => -1.2, _ => 0 } + ((int)y % 7 == 6 ? -0.8 : 0), Edge.Ink);
        Front(canvas, 1, lot.Right - 1, lot.Foot, 38, 14, seed);
        // The slats are 5 pixels high and are counted from the foot upwards, so the lowest one is
        // whole whatever the height of the lot.
        Arch(canvas, 40, lot.Foot, 46, 33, "gun", (_, y) => 3 + ((int)(lot.Foot - y) % 5) switch { 0 => -1.6, 4 => 0.8, _ => 0 });
        ArchWindow(canvas, 82, lot.Foot - 8, lit: false);
        canvas.Sign(31, 19, sign);
        Lamps(canvas, 2, 30, 94, 30, 4, 11);
        lot.HandOver(output, map);
    }

    /// <summary>
    /// Builds a palm from rings of trunk, 5 pixels each, and hangs the crown on its upper end. The
    /// canvas has room for 9 rings: with 10 the crown would stand at 27.1 and its right frond would
    /// end at 46.1, beyond the width of 46.
    /// </summary>
    static Canvas Palm(int rings, bool mirrored = false)
    {
        var canvas = new Canvas(46, 61, mirrored: mirrored) { Origin = (0, 3) };
        // The same square law that bends the trunk gives the crown its place, so the two have to
        // be changed together. The crown sits 3 pixels below the trunk's end and covers it.
        double crownX = 21 + rings * rings * 0.06 + 0.1, crownY = 58 - rings * 5;
        // Each ring ends where the next begins, and the lean grows with the square of the height:
        // 0.06 after one ring, 4.86 after nine. Every second ring is a little lighter.
        for (int i = 0; i < rings; i++) canvas.Put(Limb(21 + i * i * 0.06, 55 - i * 5, 2.8 - i * 0.1, 21 + (i + 1) * (i + 1) * 0.06, 50 - i * 5, 2.6 - i * 0.1), "bark1 sand1-5", edge: Edge.Soft, add: i % 2 * 0.4);
        // Each frond has a reach to the side, a rise and a drop. The first bends up to 5.6 pixels
        // above the crown at half its length, then its tip hangs 5.1 below it.
        foreach (var (dx, dy, drop) in new[] { (-19, -2, 13), (19, -1, 13), (-13, -10, 1), (14, -10, 2), (-8, 8, 12), (10, 8, 12), (1, -13, -2) })
        {
            double x = crownX, y = crownY, toX = x + dx, toY = y + dy * 0.7 + drop * 0.5;
            // Fronds that point down are darker, as they lie in the shade of the others.
            canvas.Put(Plate([(x - 1, y - 2), (x + dx * 0.5, y + dy * 0.8 - 4), (toX, toY), (x + dx * 0.5, y + dy * 0.8 + 2), (x + 1, y + 2)], 0.4, 2.4), "ink olive2 acid1 olive4-5",
                add: dy < 0 ? 0.3 : -0.5, texture: (px, py) => ((int)(px + py)) % 3 == 0 ? -0.9 : 0);
        }
        foreach (int side in new[] { -2, 2 }) canvas.Put(Ball(crownX + side, crownY + 3, 2.4), "bark1 sand2-4");
        return canvas;
    }

    static Canvas Garland()
    {
        var canvas = new Canvas(70, 46);
        foreach (int x in new[] { 4, 65 })
        {
            canvas.Put(Limb(x, 43, 1.6, x, 5, 1.3), "ink teal1-4");
            canvas.Put(Ball(x, 4, 2.6), "brass", add: 0.5);
        }
        // The wire hangs 11 pixels deep, from 8 at the posts to 19 in the middle.
        Lamps(canvas, 5, 8, 64, 8, 11, 9);
        return canvas;
    }

    static Canvas Parasol()
    {
        var canvas = new Canvas(40, 38);
        foreach (int x in new[] { 6, 34 }) canvas.Put(Block(x - 4, 26, 8, 4, 0.4, 1.4).And(Block(x - 3, 29, 2, 6, 0)).And(Block(x + 1, 29, 2, 6, 0)), "wood", add: 0.4);
        canvas.Put(Limb(20, 35, 1.6, 20, 6, 1.2), "bone");
        canvas.Put(Ball(20, 26, 9, 3.4).AtMost(1.6), "stone3-6", add: 0.4);
        canvas.Fill(Ball(16, 24, 1.4), "rust4", 0, Edge.Ink);
        canvas.Fill(Block(23, 21, 2, 4, 0), "teal4", 0, Edge.Ink);
        // The cloth comes after pole, chairs and table, so that it hides the top of the pole.
        Shape cloth = Plate([(20, 2), (38, 15), (29, 18), (20, 16), (11, 18), (2, 15)], 0.5, 3);
        canvas.Put(cloth, "violet1-4", add: 0.4);
        // The stripes widen from 2 pixels at the tip to 8.7 at the lowest edge, so they fan out
        // from the pole. The half in 20.5 centres a light stripe on x 20; with a whole number an
        // edge would run down there.
        canvas.Fill(cloth.Where((x, y) => (int)Math.Floor((x - 20) / (2 + (y - 2) * 0.42) + 20.5) % 2 == 0), "stone4-6", (x, _) => x < 20 ? 2 : 1);
        return canvas;
    }

    /// <summary>They stand outside, for those who sleep.</summary>
    static Canvas Speakers()
    {
        var canvas = new Canvas(36, 42);
        Box(2, 14, 17, 26, 11, 27, 6);
        Box(18, 18, 16, 22, 26, 31, 5);
        // The small box comes last because it stands on the large one and overlaps its upper edge
        // by a pixel.
        Box(5, 2, 15, 13, 12, 8.5, 4);
        canvas.Type(22, 8, "...11/...1./...1./.111./.111.", "ink violet3");
        return canvas;

        // The cone is three discs inside each other, all sized from one radius, so a box needs
        // only its centre and that radius.
        void Box(double x, double y, double wide, double high, double coneX, double coneY, double radius)
        {
            canvas.Put(Block(x, y, wide, high, 0.5, 1.8), "ink dusk violet1-3");
            canvas.Put(Ball(coneX, coneY, radius).AtMost(2), "rubber", add: 0.5);
            canvas.Fill(Ball(coneX, coneY, radius * 0.62), "ink dusk", 1);
            canvas.Put(Ball(coneX, coneY, radius * 0.34), "brass", add: 0.4);
        }
    }

    static Canvas NoteSign()
    {
        var canvas = new Canvas(22, 36);
        canvas.Put(Limb(11, 34, 1.5, 11, 18, 1.5), "ink teal1-4");
        canvas.Put(Ball(11, 11, 9.6).AtMost(2.6), "ink violet1-4");
        canvas.Type(6, 5, "..0000000/..0000000/..0....0./..0....0./..0....0./..0....0./000..000./000..000./", "rust6");
        return canvas;
    }

    /// <summary>Between the promenade and the water. Pieces join on both sides.</summary>
    static Picture SeaWall()
    {
        var canvas = new Canvas(16, 22);
        canvas.Fill(Block(0, 12, 16, 9, 0), "stone1-5", (x, y) => y < 14 ? 4 : 2.4 + Building.Surface("stone", x, y, 4));
        // The posts are 8 pixels apart, half the width of the piece, so the distance stays the
        // same across a joint: 10 is followed by 18.
        foreach (int x in new[] { 2, 10 })
        {
            canvas.Fill(Block(x - 1, 3, 5, 10, 0), "ink");
            canvas.Fill(Block(x, 4, 3, 9, 0), "stone3-6", (px, _) => px < x + 1 ? 3 : 1.4);
        }
        // The rail comes after the posts and covers their upper ends.
        canvas.Fill(Block(0, 0, 16, 4, 0), "ink");
        canvas.Fill(Block(0, 1, 16, 2, 0), "stone4-6", (_, y) => y < 2 ? 2 : 0);
        // The dark lines are painted by hand above. An outline round the whole piece would also
        // run down both ends and show at each joint.
        return canvas.Finish(outlined: false);
    }

    static Canvas PleasureBoat()
    {
        var canvas = new Canvas(66, 46);
        canvas.Put(Limb(33, 28, 1.4, 33, 3, 1), "bone");
        // Both strings start at the masthead, so their colours run outwards in the same order on
        // both sides.
        Lamps(canvas, 33, 4, 4, 27, 3, 5);
        Lamps(canvas, 33, 4, 62, 25, 3, 5);
        canvas.Put(Block(20, 19, 26, 11, 0.5, 2), "stone3-6");
        foreach (int x in new[] { 23, 31, 39 }) canvas.Fill(Block(x, 22, 4, 5), "rust4-6", (_, y) => y < 24 ? 2 : 1, Edge.Ink);
        canvas.Fill(Block(17, 16, 32, 4), "violet1-4", 2.4, Edge.Ink);
        // The hull covers the foot of the cabin, and the strip of water painted last covers the
        // keel.
        canvas.Put(Plate([(1, 27), (12, 30), (54, 30), (65, 25), (58, 41), (10, 41)], 0.6, 5), "stone2-6");
        canvas.Fill(Plate([(6, 35), (61, 34), (58, 41), (10, 41)], 0), "violet1-3", (_, y) => y < 38 ? 2 : 1);
        // Whole number division makes steps of 4 pixels, and one step in three is bright: 12 to
        // 15, then 24 to 27.
        canvas.Fill(Block(4, 41, 58, 3, 1), "teal2-5", (x, _) => (int)x / 4 % 3 == 0 ? 3 : 1);
        return canvas;
    }

    // What stands in the rooms.

    /// <summary>The owner, painted by the owner, twice as large as he is.</summary>
    static Canvas SingerPortrait()
    {
        var canvas = new Canvas(30, 30);
        canvas.Put(Block(1, 1, 28, 27, 1, 2.5), "brass");
        canvas.Fill(Block(5, 5, 20, 19), "violet1-2", (x, y) => Math.Abs(x - 15) + Math.Abs(y - 12) < 11 ? 1 : 0, Edge.Ink);
        canvas.Fill(Plate([(8, 24), (10, 18), (20, 18), (22, 24)], 0), "rust5-6", (x, _) => x < 15 ? 1 : 0, Edge.Ink);
        canvas.Fill(Ball(15, 14, 4, 4.6), "skin3", 0, Edge.Ink);
        canvas.Fill(Plate([(11, 11), (14, 5), (19, 7), (19, 11)], 0), "violet3-4", (x, _) => x < 15 ? 1 : 0);
        canvas.Stroke(13, 13, 13, 14, "ink");
        canvas.Stroke(17, 13, 17, 14, "ink");
        canvas.Fill(Ball(15, 17, 1.8, 1.2), "ink");
        canvas.Put(Limb(20, 20, 0.9, 22, 17, 1.6), "steel", add: 1);
        return canvas;
    }

    /// <summary>When it shines, one claps. It always shines.</summary>
    static Canvas ApplauseLamp()
    {
        var canvas = new Canvas(32, 22);
        canvas.Put(Block(1, 1, 30, 18, 1, 2), "gun");
        canvas.Fill(Block(4, 4, 24, 12), "violet1-2", 1, Edge.Ink);
        canvas.Type(6, 5, "..0.0.../0.0.0.0./0.0.0.0./0.0.0.0./0000000./0000000.0/00000000/.00000../..000...", "rust6");
        // The second hand is the first one turned round. The pair leaves columns 15 and 16 free,
        // and the short strokes of the clap go there.
        canvas.Type(17, 5, "...0.0../.0.0.0.0/.0.0.0.0/.0.0.0.0/.0000000/0.000000/00000000/..00000./...000..", "rust5");
        foreach (int y in new[] { 5, 8 }) canvas.Stroke(15, y, 15, y + 1, "stone6");
        return canvas;
    }

    /// <summary>An engine one can sing to: each cylinder has its pipe.</summary>
    static Canvas OrganEngine()
    {
        var canvas = new Canvas(36, 48);
        for (int i = 0; i < 5; i++)
        {
            // Tops differ but all pipes end at 30, one pixel inside the engine block that is
            // painted over them afterwards.
            int x = 5 + i * 6, top = new[] { 9, 4, 1, 4, 9 }[i];
            canvas.Put(Block(x - 1, top, 5, 30 - top, 0.6, 2), "brass", add: 0.2);
            canvas.Fill(Block(x, 22, 3, 3), "ink");
        }
        canvas.Put(Block(2, 29, 32, 13, 0.6, 2.5), "ink blue1-4");
        canvas.Rivets(4, 31, 32, 31, 5);
        canvas.Put(Ball(9, 40, 5.4).AtMost(2), "steel");
        canvas.Fill(Ball(9, 40, 2), "ink");
        canvas.Put(Block(17, 35, 14, 5, 0.4, 1), "stone4-6");
        for (int x = 19; x < 30; x += 3) canvas.Stroke(x, 35, x, 37, "ink");
        foreach (int x in new[] { 4, 27 }) canvas.Put(Block(x, 42, 5, 4, 0, 1), "wood");
        return canvas;
    }

    /// <summary>The spare part is on the ship. The ship is listening to a song.</summary>
    static Canvas DeckChair()
    {
        var canvas = new Canvas(36, 30);
        canvas.Put(Limb(4, 4, 1.2, 27, 27, 1.2).And(Limb(31, 14, 1.2, 12, 27, 1.2)), "wood");
        // The cast takes the whole sum before the division, so the stripes are 4 pixels wide and
        // slant with y. The result is 0 or 1 and picks one of the two colours.
        canvas.Fill(Plate([(2, 3), (11, 2), (21, 16), (33, 12), (33, 18), (17, 23)], 0.6), "blue2 stone6", (x, y) => (int)(x + y * 0.7) / 4 % 2, Edge.Ink);
        canvas.Put(Ball(6, 7, 4.4, 2.8, 50), "rust3-6");
        return canvas;
    }

    /// <summary>Whoever arrives has a trunk and an instrument.</summary>
    static Canvas Luggage()
    {
        var canvas = new Canvas(34, 38);
        // Body, shoulder and neck are joined into one shape before painting, so no edges show
        // between them.
        canvas.Put(Ball(26, 27, 6.4, 8).And(Ball(26, 17, 4.6, 5)).And(Limb(26, 13, 1.9, 26, 4, 1.9)), "ink violet1-3");
        canvas.Stroke(22, 21, 30, 21, "rust5");
        canvas.Put(Block(2, 23, 21, 13, 0.6, 2), "bark1 sand1-4");
        canvas.Put(Block(4, 14, 16, 9, 0.6, 2), "ink teal1-4");
        canvas.Put(Limb(9, 13, 0.8, 15, 13, 0.8), "wood");
        canvas.Fill(Block(5, 27, 4, 4), "rust4");
        canvas.Fill(Ball(14, 30, 2.4), "stone6");
        canvas.Fill(Block(17, 26, 4, 3), "blue3");
        canvas.Fill(Block(12, 17, 5, 3), "sand7");
        return canvas;
    }

    /// <summary>White, on one leg, with something cold and a parasol of paper in it.</summary>
    static Canvas ShellTable()
    {
        var canvas = new Canvas(32, 28);
        canvas.Put(Limb(16, 14, 1.8, 16, 23, 1.8), White);
        canvas.Put(Ball(16, 24, 7, 2.4).AtMost(1), White);
        // The same ellipse is painted twice, 2 pixels apart. What stays visible of this lower,
        // darker one is the rim of the table.
        canvas.Fill(Ball(16, 13, 15, 7), White, 1.6, Edge.Ink);
        // The grooves all run towards a point at x 16, y 2. The ellipse begins at 4, so the
        // divisor stays above zero.
        canvas.Fill(Ball(16, 11, 15, 7), White, (x, y) => Math.Abs(x - 16) / (y - 2) % 0.5 < 0.1 ? 3 : 3.9, Edge.Ink);
        foreach (var (x, juice) in new[] { (9, "rust4-5"), (21, "teal4-5") })
        {
            canvas.Fill(Plate([(x - 2, 5), (x + 3, 5), (x + 2, 11), (x - 1, 11)], 0), juice, (px, _) => px < x ? 1 : 0, Edge.Ink);
            canvas.Type(x, 2, ".000/00000/..0", juice == "rust4-5" ? "violet3" : "rust3");
        }
        return canvas;
    }
}
