/*
 * Paints the pictures for one village through a single Output: five low houses, a bell tower,
 * outdoor props, room furniture and an explosion sheet. Draw is the way in and calls everything
 * else. The buildings paint on the canvas of their own Lot and hand it over under a map name,
 * while each prop method returns a fresh Canvas that Draw registers in a ThingList under a key.
 * Within a picture the order of calls matters, because later shapes cover earlier ones. Variation
 * comes from fixed seeds and plain arithmetic on loop indices, and the palettes and the red hand
 * are shared between the pictures.
 */
using static Vantor.ContentTool.Shape;

namespace Vantor.ContentTool;

/// <summary>无歌村: held by bandits who have forbidden music. Shutters nailed, roofs low, red hands on the doors.</summary>
static class SilentVillage
{
    /// <summary>
    /// Each palette is a list of colour names, where a range such as stone1-4 stands for four
    /// entries. A tone picks along the list from 0, so in Grey 0 is ink, 1 is dusk and 2 is stone1.
    /// Adding or removing a name therefore shifts all the tones that are used with that palette.
    /// </summary>
    const string Grey = "ink dusk stone1-4", Boards = "ink bark1 olive2 stone1-2 sand2", Daub = "rust2 rust4", Slate = "ink dusk olive1-3 stone2";

    public static void Draw(Output output)
    {
        // The last number is the seed for wall texture, roof patches and window boards. The houses
        // each get their own, so that two of the same width still differ.
        LowHouse(output, "无歌村民居", 5, 4);
        LowHouse(output, "无歌村酒馆", 5, 6, sign: "cup");
        LowHouse(output, "无歌村战车工具武器店", 7, 5, sign: "gun");
        LowHouse(output, "无歌村战车店", 7, 9, gate: true, sign: "gear");
        LowHouse(output, "无歌村大门", 7, 12, gate: true);
        BellTower(output);

        var things = new ThingList(output);
        things.Stand("nosong", NoSongSign());
        things.Stand("gaggedbell", GaggedBell(), cells: 2);
        things.Stand("instruments", Instruments(), cells: 3);
        things.Stand("barricade", Barricade(), cells: 3);
        things.Stand("searchlight", Searchlight(), cells: 2);
        things.Stand("stakes", Stakes());
        // From here on the things belong indoors and go through Add; the outdoor ones above go
        // through Stand.
        things.Add("cradle", Cradle());
        things.Add("lostsongs", LostSongs(), cells: 2);
        things.Add("slippers", Slippers(), cells: 2);
        things.Add("bossseat", BossSeat(), cells: 2);
        things.Add("finebox", FineBox());
        things.Add("wrappedtools", WrappedTools(), cells: 2);
        things.Add("nailedpiano", NailedPiano(), cells: 2);
        things.Add("pillowgun", PillowGun(), cells: 2);
        things.Add("pointingboard", PointingBoard(), cells: 2);
        // The sheet was enlarged twice, so the pixels per unit are doubled as well and the
        // explosion keeps its size in the world.
        output.Picture("../WugeChapter/MineExplosion", MineExplosion(), pixelsPerUnit: 2 * Output.Map);
    }

    /// <summary>Ten patterns, five side by side. The game cuts them out by number.</summary>
    static Picture MineExplosion()
    {
        const int side = 96;
        var all = new Picture(5 * side, 2 * side);
        // Column is i % 5 and row is i / 5, with the integer division done before the
        // multiplication. Frame 7 lands at x 192, y 96, which becomes 384, 192 after the
        // enlargement. Changing this order would change which pattern a number cuts out.
        foreach (var (i, frame) in new Explosion(side, 22, 15, Explosion.Fire).Frames(10).Index()) all.Draw(frame, i % 5 * side, i / 5 * side);
        return all.Enlarged(2);
    }

    /// <summary>The roof comes down almost to the ground: less wall, fewer windows, fewer witnesses.</summary>
    static void LowHouse(Output output, string map, int wide, int seed, bool gate = false, string? sign = null)
    {
        var lot = new Lot(wide, 4, 8);
        Canvas canvas = lot.Canvas;
        // The wall is 23 pixels high and ends exactly at the foot line. Roof, windows and sign are
        // all measured from here or from the foot.
        double eaves = lot.Foot - 23;
        // The tone starts at 2.9 plus texture. The top six rows lose 1.2 as the shadow of the
        // roof, and the dirt at the bottom loses 1.1, with a ragged upper edge because the noise
        // moves it from column to column.
        canvas.Fill(Block(3, eaves, lot.Right - 6, 23), Grey, (x, y) => 2.9 + Building.Surface("concrete", x, y, seed) - (y < eaves + 6 ? 1.2 : 0) - (y > lot.Foot - 3 - 5 * Noise.Spots(x, y, 5, seed) ? 1.1 : 0), Edge.Ink);

        // A roof that sags in the middle, patched with what there was.
        Shape roof = Free(-4, -6, lot.Right + 4, eaves + 6, (x, y) =>
        {
            // off runs from -1 at the left roof edge to 1 at the right, and sag is 5 in the middle
            // and 0 at both ends. The ridge thus lies at y 1 in the middle. slope cuts the upper
            // corners: at y -4 it sets in beyond |off| 0.7 and reaches 12 at the very edge, while
            // at eaves + 4 it is 0.
            double off = (x - lot.Right / 2.0) / (lot.Right / 2.0 + 4), sag = 5 * (1 - off * off), slope = Math.Max(0, Math.Abs(off) - 1 + 0.3 * (eaves + 4 - y) / (eaves + 8)) * 40;
            return y > sag - 4 + slope && y < eaves + 3 + sag * 0.5 ? 1 : -1;
        });
        // The roof darkens by 0.8 from y 0 down to the eaves. The 8 added to y keeps the texture
        // row positive although the roof begins above zero.
        canvas.Fill(roof, Slate, (x, y) => 3.2 - y / eaves * 0.8 + Building.Surface("slate", x, y + 8, seed) * 0.9, Edge.Ink);
        // Keeps only those roof points that have no roof two pixels below them, which gives a dark
        // lower rim that follows the sag. It has to come after the roof fill.
        canvas.Fill(roof.Where((x, y) => roof.HeightAt(x, y + 2) < 0), Slate, 1);
        // Two patches fewer than the house is wide: three on a width of 5, five on a width of 7.
        // Place and tilt come from index and seed, so a house keeps its patches from run to run.
        for (int i = 0; i < wide - 2; i++)
        {
            double x = 8 + i * 17 + 6 * Noise.Hash(i, 1, seed), y = 6 + 20 * Noise.Hash(i, 2, seed);
            canvas.Fill(Block(x, y, 12, 8, 0).At(0, 0, 3 - 6 * Noise.Hash(i, 3, seed)), i % 2 == 0 ? "rusty" : Boards, (px, _) => 2.6 + ((int)px % 4 == 0 ? -1 : 0), Edge.Ink);
        }

        const int door = 33;
        if (gate) canvas.Gate(door, lot.Foot, 46, 19, Boards);
        else canvas.Door(door, lot.Foot, Boards, high: 18);
        // Painted after the door, so that the hand lies on top of the boards.
        Hand(canvas, door + (gate ? 18 : 2), lot.Foot - 15);
        // Windows are tried every 17 pixels from x 9 and dropped where they would meet the
        // entrance. With a door, 9 stays, 26 and 43 fall out, and 60 is the next one. With a gate,
        // which spans 33 to 79, the next is 94. The loop condition keeps the last window inside
        // the wall.
        for (double x = 9; x + 11 < lot.Right - 6; x += 17)
            if (x + 12 < door || x > door + (gate ? 47 : 14)) NailedWindow(canvas, x, lot.Foot - 17, seed + (int)x);
        if (sign != null)
        {
            // It hangs by one nail.
            double x = door + (gate ? 14 : -2);
            canvas.Sign(x, eaves - 9, sign);
            // The plank runs down across the sign, 9 pixels over a length of 20, and must follow
            // it to lie in front.
            canvas.Put(Limb(x - 1, eaves - 8, 1, x + 19, eaves + 1, 1), "bark1 sand1-4", add: 0.4);
        }
        lot.HandOver(output, map);
    }

    static void NailedWindow(Canvas canvas, double x, double y, int seed)
    {
        canvas.Fill(Block(x, y, 11, 10), "ink dusk", 0.4, Edge.Ink);
        // The seed already includes the window's x, so neighbouring windows are boarded
        // differently. With a lean of 3 the first board falls from y + 3 to y + 7 and the second
        // climbs from y + 7.2 to y + 2.1, so they cross.
        double lean = 2 + 2 * Noise.Hash(seed, 1, 2);
        canvas.Put(Limb(x - 2, y + lean, 1.6, x + 13, y + 10 - lean, 1.6), "bark1 sand1-4", add: 0.2);
        canvas.Put(Limb(x - 2, y + 9 - lean * 0.6, 1.6, x + 13, y + lean * 0.7, 1.6), "bark1 sand1-4", add: 0.6);
        // A stroke that ends where it starts leaves a single dot: the nail head.
        foreach (double nail in new[] { x, x + 10 }) canvas.Stroke(nail, y + 4, nail, y + 4, "stone4");
    }

    /// <summary>The bandits' mark: this house belongs to us.</summary>
    static void Hand(Canvas canvas, double x, double y) =>
        canvas.Type(x, y, "...1.1.../.1.1.1.1./.1.1.1.1./.1111111./11111111./1.111111./..11111../...111.../....0....", Daub);

    /// <summary>The rope still hangs there. Nobody would pull it.</summary>
    static void BellTower(Output output)
    {
        // The 64 is room above y 0. The tower needs it because its roof reaches up to -62; a low
        // house gets by with 8.
        var lot = new Lot(3, 3, 64);
        Canvas canvas = lot.Canvas;
        // The right side is darkened by 1. On the left a negative number is subtracted, so that
        // strip becomes 0.6 lighter.
        canvas.Fill(Block(4, -32, 40, lot.Foot + 32), Grey, (x, y) => 3 + Building.Surface("stone", x, y + 60, 6) - (x > 35 ? 1 : 0) - (x < 8 ? -0.6 : 0) - (y > lot.Foot - 3 - 5 * Noise.Spots(x, y, 5, 2) ? 1 : 0), Edge.Ink);
        // And joins shapes. The ball is as wide as the block and sits on its top edge, which turns
        // the opening into an arch.
        canvas.Fill(Block(13, -18, 22, 22, 0).And(Ball(24, -18, 11)), "ink dusk", (x, y) => x > 30 && y > -12 ? 1 : 0, Edge.Ink);
        canvas.Put(Limb(11, -20, 1.8, 37, -20, 1.8), "wood");
        canvas.Stroke(24, -19, 24, -4, "sand4");
        canvas.Stroke(24, -3, 26, 0, "sand3");
        canvas.Put(Block(10, 3, 28, 4, 0.3, 1.4), "steel", add: -0.4);
        canvas.Put(Plate([(-2, -30), (20, -60), (26, -62), (30, -56), (50, -30)], 0.5, 3), Slate, texture: (x, y) => Building.Surface("slate", x, y + 80, 3));
        // Part of the roof is gone.
        canvas.Fill(Plate([(30, -48), (38, -45), (42, -36), (33, -38)], 0.4), "ink dusk", 0.4, Edge.Ink);
        canvas.Stroke(31, -41, 41, -40, "sand2");
        canvas.Door(17, lot.Foot, Boards);
        canvas.Put(Limb(12, lot.Foot - 14, 1.7, 35, lot.Foot - 8, 1.7), "bark1 sand1-4", add: 0.4);
        // Their flag hangs where the clock was.
        canvas.Put(Plate([(-4, 2), (16, 1), (15, 22), (10, 18), (6, 23), (2, 18), (-3, 21)], 0.3, 1.5), "ink rust1-2 sand1", shadow: 1);
        Hand(canvas, 2, 5);
        lot.HandOver(output, "无歌村钟楼");
    }

    /// <summary>The village's first law, and its only one.</summary>
    static Canvas NoSongSign()
    {
        var canvas = new Canvas(28, 42);
        canvas.Put(Limb(14, 40, 1.8, 14, 22, 1.7), "bark1 sand1-3");
        // The smaller disc painted on this one leaves a red ring 3 pixels wide. Both are lighter
        // towards the upper left, where x + y is small.
        canvas.Fill(Ball(14, 14, 12.8), "rust2-3", (x, y) => x + y < 26 ? 1 : 0, Edge.Ink);
        canvas.Fill(Ball(14, 14, 9.8), "stone4-5", (x, y) => x + y < 29 ? 1 : 0);
        // In such patterns a slash starts a new row, a dot leaves the pixel alone, and a digit
        // picks the colour from the palette. The red bar comes afterwards, so that it strikes
        // through the note.
        canvas.Type(9, 8, "...0000000/...0000000/...0.....0/...0.....0/...0.....0/...0.....0/.000...000/0000..0000/.00....00.", "ink");
        canvas.Fill(Limb(6.5, 7, 1.1, 21, 21, 1.1), "rust3");
        return canvas;
    }

    static Canvas GaggedBell()
    {
        var canvas = new Canvas(41, 37);
        // It lies on its side; a blanket is stuffed into its mouth.
        canvas.Put(Ball(36, 17, 3, 2.6), "brass");
        // The outline is widest at x 10, the mouth, and narrows towards the crown on the right.
        // Columns 17 and 28 are darkened as rings around the body.
        canvas.Put(Lump([(10, 2), (16, 7), (28, 8), (34, 12), (34, 22), (28, 26), (16, 28), (10, 33)], 1, 8), "bark1 sand1 sand3-6", gain: 0.9, texture: (x, _) => (int)x is 17 or 28 ? -0.8 : 0);
        canvas.Fill(Ball(10, 17.5, 5, 15.5), "bark1 sand2", (x, _) => x < 8 ? 1 : 0, Edge.Ink);
        canvas.Put(Lump([(10, 6), (4, 8), (1, 15), (3, 24), (8, 30), (12, 27), (13, 12)], 1, 4), "rust1-4", texture: (x, y) => (int)(x + y * 0.7) % 5 == 0 ? -0.9 : 0);
        canvas.Put(Limb(4, 26, 1.8, 2, 33, 1.2), "rust1-4");
        // The links are 3.8 high but only 3.6 apart, so the chain has no gaps.
        for (int i = 0; i < 7; i++) canvas.Put(Ball(22 + Angle.Sin(i * 0.5) * 2, 6 + i * 3.6, 1.4, 1.9), "steel", add: 0.4);
        return canvas;
    }

    /// <summary>Everything that made a sound, on one heap.</summary>
    static Canvas Instruments()
    {
        var canvas = new Canvas(56, 44);
        // A double bass stands behind.
        canvas.Put(Limb(21, 22, 1.4, 17, 3, 1.1), "wood");
        canvas.Put(Ball(23, 30, 8, 9).And(Ball(21.5, 20, 6, 6.4)), "bark1 rust1-2 sand2-4");
        canvas.Fill(Ball(24, 28, 1.6, 2.2), "ink");
        canvas.Stroke(18, 6, 23, 35, "stone5");
        // A drum with a boot through its skin.
        canvas.Fill(Block(31, 19, 18, 17, 1), "rust1-4", (x, y) => 3 - Math.Abs(x - 37) / 7 + ((int)(x + y * 0.6) % 6 == 0 ? 0.9 : 0), Edge.Ink);
        canvas.Fill(Ball(40, 19, 9, 3.6), "sand5-7 stone6", 2, Edge.Ink);
        canvas.Fill(Ball(42, 19, 4, 1.8), "ink");
        // Comes after skin and hole, so that the boot stands in front of both. Its shaft ends at y
        // 19, in the middle of the hole.
        canvas.Put(Block(41, 9, 5, 10, 0.6, 1.6).And(Block(41, 8, 9, 4, 1, 1.6)), "bark1 sand1-2");
        // Trumpet, guitar, bells.
        canvas.Put(Limb(4, 37, 1.5, 19, 33, 1.3), "brass");
        canvas.Put(Plate([(1, 33), (6, 36), (7, 39), (2, 42)], 0.4, 1.6), "brass", add: 0.5);
        canvas.Put(Limb(36, 37, 1.2, 52, 30, 1), "wood");
        canvas.Put(Ball(30, 38, 6, 4.4).And(Ball(35, 36, 4, 3.6)), "bark1 sand2-5");
        canvas.Fill(Ball(32, 37, 1.6), "ink");
        canvas.Put(Ball(49, 39, 4.4, 3.4), "brass");
        canvas.Put(Ball(14, 39, 4, 3), "steel", add: 0.4);
        return canvas;
    }

    static Canvas Barricade()
    {
        var canvas = new Canvas(54, 36);
        canvas.Put(Ball(44, 23, 9).AtMost(1.6), "wood");
        canvas.Fill(Ball(44, 23, 6.4), "ink dusk", 1);
        // Each limb is centred on zero, so it turns about its own middle before it is moved to the
        // hub. Three limbs give six spokes, long enough to overlap the rim.
        foreach (double turn in new[] { 0, 60, 120 }) canvas.Put(Limb(-7, 0, 0.9, 7, 0, 0.9).At(44, 23, turn), "wood", add: 0.6);
        // The factor 0.16 tilts the seams along with the top edge: its corners (4, 8) and (30, 4)
        // give 8.64 and 8.8, nearly the same value.
        canvas.Put(Plate([(4, 8), (30, 4), (33, 24), (7, 29)], 0.4, 1.5), Boards, texture: (x, y) => (int)(y + x * 0.16) % 6 == 0 ? -1.2 : 0);
        Hand(canvas, 14, 11);
        canvas.Put(Block(24, 22, 15, 11, 0.4, 1.8), "wood");
        foreach (var (x, y, toX, toY) in new[] { (8, 33, 1, 12), (18, 33, 12, 16), (40, 33, 32, 13), (50, 33, 52, 10) })
        {
            canvas.Put(Limb(x, y, 1.8, toX, toY, 1.5), "bark1 sand1-4", add: 0.3);
            canvas.Put(Plate([(toX - 1.8, toY + 1), (toX - 0.5, toY - 5), (toX + 1.8, toY + 1)], 0.2, 1), "bone");
        }
        // The remainder sets the barbs at uneven heights: x 3, 8 and 13 give y 19, 21 and 20.
        for (int x = 3; x < 52; x += 5) canvas.Type(x, 19 + x % 3, ".0./000/.0.", "stone3");
        return canvas;
    }

    static Canvas Searchlight()
    {
        var canvas = new Canvas(34, 62);
        foreach (var (foot, top) in new[] { (4, 9), (30, 25) }) canvas.Put(Limb(foot, 59, 1.7, top, 28, 1.5), "bark1 sand1-3");
        canvas.Put(Limb(5, 54, 1, 27, 36, 1), "bark1 sand1-3");
        canvas.Put(Limb(29, 54, 1, 8, 36, 1), "bark1 sand1-3");
        canvas.Put(Block(4, 22, 26, 7, 0.4, 1.6), Boards, add: 0.4);
        Hand(canvas, 12, 21);
        canvas.Put(Limb(19, 22, 1.4, 19, 14, 1.4), "gun");
        canvas.Put(Lump([(9, 4), (22, 5), (26, 10), (22, 16), (10, 17)], 0.8, 5, 1), "gun", add: 0.3);
        // The glass is on the left end, so the lamp shines to the left. It is brightest at y 9 and
        // fades by one tone every 4 pixels.
        canvas.Fill(Ball(9, 10.5, 3.6, 7.4), "rust5-6 stone6", (x, y) => 2.4 - Math.Abs(y - 9) / 4, Edge.Ink);
        return canvas;
    }

    /// <summary>They point inwards.</summary>
    static Canvas Stakes()
    {
        var canvas = new Canvas(18, 28);
        for (int i = 0; i < 4; i++)
        {
            // The stakes are 4 wide and 4 apart, so they stand edge to edge from x 1 to 17, and
            // only the height of their tips varies.
            double top = 4 + 4 * Noise.Hash(i, 1, 7);
            canvas.Put(Plate([(1 + i * 4, 26), (1 + i * 4, top + 4), (3 + i * 4, top), (5 + i * 4, top + 4), (5 + i * 4, 26)], 0, 1), Boards, add: Noise.Hash(i, 2, 7) - 0.3);
        }
        canvas.Fill(Block(1, 14, 17, 2), "stone2-3", (x, _) => (int)x % 3 == 0 ? 1 : 0);
        return canvas;
    }

    // What stands in the rooms.

    /// <summary>Its rockers are wrapped in felt.</summary>
    static Canvas Cradle()
    {
        var canvas = new Canvas(24, 26);
        // The three limbs share their end points and radii and are joined before painting, so the
        // rocker is one continuous piece.
        canvas.Put(Limb(2, 20, 1.5, 7, 23, 1.7).And(Limb(7, 23, 1.7, 17, 23, 1.7)).And(Limb(17, 23, 1.7, 22, 20, 1.5)), "rust1-4");
        canvas.Put(Plate([(2, 11), (22, 11), (20, 21), (4, 21)], 0.4, 1.5), "wood", texture: (x, _) => (int)x % 4 == 0 ? -1 : 0);
        canvas.Put(Lump([(4, 11), (7, 7), (20, 8), (21, 13), (5, 13)], 0.6, 4), "teal2-5", texture: (x, _) => (int)x % 5 == 0 ? -0.8 : 0);
        canvas.Put(Block(4, 7, 6, 4, 1, 1.5), "stone3-6");
        canvas.Put(Lump([(1, 11), (1, 4), (5, 1), (9, 3), (5, 7), (5, 12)], 0.4, 3), "wood", add: 0.5);
        return canvas;
    }

    /// <summary>The village once had a hundred songs. They were struck out one by one.</summary>
    static Canvas LostSongs()
    {
        var canvas = new Canvas(34, 23);
        canvas.Put(Block(1, 1, 32, 20, bevel: 1), "wood");
        canvas.Fill(Block(3, 3, 28, 16), "sand6-7", (x, y) => Noise.Spots(x, y, 5, 9) > 0.5 ? 1 : 0);
        for (int row = 0; row < 3; row++)
        {
            for (int i = 0; i < 6; i++) canvas.Type(5 + i * 4, 4 + row * 5, (i + row) % 3 == 0 ? ".00/.0./00." : ".0/.0/00", "bark1");
            // Drawn after the notes of its row, rising by one pixel, so that it crosses them out.
            canvas.Stroke(4, 6 + row * 5, 29, 5 + row * 5, "rust3");
        }
        return canvas;
    }

    /// <summary>Boots stay outside: steps are a sound, too.</summary>
    static Canvas Slippers()
    {
        string[] felts = ["olive2-5", "rust2-4", "teal2-4", "stone2-5"];
        var canvas = new Canvas(34, 30);
        canvas.Fill(Block(1, 3, 32, 25), "wood", 1.4);
        canvas.Fill(Block(1, 1, 32, 4), "wood", 4.6, Edge.Ink);
        for (int board = 0; board < 2; board++)
        {
            int floor = 15 + board * 11;
            // The gap moves with the shelf: place 3 is empty on the upper one, place 2 on the
            // lower. Each slipper's centre lies one half-height above the floor, so it stands on
            // the board, and the remainder lets the four felts repeat safely in another order
            // below.
            for (int i = 0; i < 4; i++)
                if (i + board != 3)
                    foreach (int x in new[] { 5 + i * 7, 8 + i * 7 }) canvas.Put(Ball(x, floor - 3.4, 1.9, 3.4), felts[(i + board) % felts.Length], edge: Edge.Ink);
            canvas.Fill(Block(1, floor, 32, 2), "wood", 4.4);
        }
        return canvas;
    }

    /// <summary>Torn out of somebody's tank, with its exhausts for horns.</summary>
    static Canvas BossSeat()
    {
        var canvas = new Canvas(38, 44);
        // The underscore is there because out is a keyword. Each pipe leads outwards to out_ and
        // then turns 2 pixels back towards the middle, decided by which side of x 19 it starts on.
        // The backrest comes later and hides the lower ends.
        foreach (var (x, out_) in new[] { (11, 3), (27, 35) })
        {
            canvas.Put(Limb(x, 17, 2.2, out_, 10, 1.9), "steel");
            canvas.Put(Limb(out_, 10, 1.9, out_ + (x < 19 ? 2 : -2), 2, 1.5), "steel");
        }
        canvas.Put(Block(8, 7, 22, 23, 2, 2.5), "ink rust1-4");
        canvas.Rivets(9, 9, 29, 9, 5);
        Hand(canvas, 15, 13);
        foreach (int x in new[] { 9, 29 }) canvas.Put(Ball(x, 37, 6.5, 6).AtMost(2.5), "rubber");
        canvas.Put(Block(8, 28, 22, 9, 1.5, 2.5), "bark1 sand1-4");
        canvas.Put(Block(7, 35, 24, 4, 0.5, 1.5), "gun");
        foreach (int x in new[] { 4, 29 }) canvas.Put(Block(x, 24, 5, 9, 1, 1.5), "ink rust1-4");
        return canvas;
    }

    /// <summary>Ten for singing, five for humming.</summary>
    static Canvas FineBox()
    {
        var canvas = new Canvas(20, 28);
        canvas.Put(Block(2, 9, 16, 17, 0.4, 2), "gun");
        canvas.Fill(Block(2, 5, 16, 6), "gun", 4.4, Edge.Ink);
        canvas.Fill(Block(6, 7, 8, 2), "ink");
        canvas.Fill(Ball(10, 18, 6), "rust3");
        canvas.Fill(Ball(10, 18, 4.6), "stone5");
        canvas.Type(8, 15, ".000/.0.0/.0.0/00.0/00...", "ink");
        canvas.Stroke(7, 15, 13, 21, "rust3");
        // The last coin overlaps the one before it, so their order decides which lies on top. The
        // two on the right are lighter.
        foreach (var (x, y) in new[] { (4, 4), (15, 3), (12, 5) }) canvas.Fill(Ball(x, y, 2.6, 1.8), "rust5-6", x > 10 ? 1 : 0, Edge.Ink);
        return canvas;
    }

    /// <summary>Each spanner has its own rag, so that it rings on no bolt.</summary>
    static Canvas WrappedTools()
    {
        string[] rags = ["rust4", "teal4", "stone5", "olive4", "sand6"];
        var canvas = new Canvas(34, 24);
        canvas.Fill(Block(1, 1, 32, 21), "wood", (x, _) => (int)x % 8 == 0 ? 1.4 : 2.8);
        canvas.Fill(Block(1, 1, 32, 2), "wood", 5);
        for (int i = 0; i < 5; i++)
        {
            // The product is taken before the remainder, so the spanners end at 14, 16, 18, 15 and
            // 17. The rag and its loose end are measured from there and move along. There are
            // exactly five rags, and a sixth spanner would run past the array.
            double x = 5 + i * 6, end = 14 + i * 7 % 5;
            canvas.Put(Limb(x, 7, 1.3, x, end, 1.2), "steel", add: 0.6);
            canvas.Type(x - 2, 4, "0..0/0..0/0000", "stone5");
            canvas.Put(Block(x - 2, end - 4, 4, 5, 0.6, 1), rags[i]);
            canvas.Stroke(x + 2, end, x + 2, end + 3, rags[i]);
        }
        return canvas;
    }

    /// <summary>Nobody could carry it to the heap, so the lid was nailed down.</summary>
    static Canvas NailedPiano()
    {
        var canvas = new Canvas(36, 40);
        canvas.Put(Block(2, 4, 32, 32, 0.4, 2), "ink bark1 sand1-3");
        canvas.Fill(Block(1, 1, 34, 5), "bark1 sand1-4", (_, y) => y < 2 ? 4 : 3, Edge.Ink);
        canvas.Fill(Block(2, 20, 32, 5), "stone5-6", (x, _) => (int)x % 3 == 0 ? 0 : 1, Edge.Ink);
        for (int x = 4; x < 32; x += 6) canvas.Fill(Block(x, 20, 2, 3), "ink");
        canvas.Fill(Block(1, 25, 34, 3), "bark1 sand1-4", 2.6, Edge.Ink);
        // Lid, keys and ledge must be finished by now, because the two crossed boards lie over
        // them. The nail dots then go on the ends of the boards.
        canvas.Put(Limb(3, 12, 2, 33, 26, 2), "wood", add: 0.5);
        canvas.Put(Limb(3, 27, 2, 33, 13, 2), "wood", add: 0.8);
        foreach (var (x, y) in new[] { (4, 12), (32, 25), (4, 26), (32, 13) }) canvas.Stroke(x, y, x, y, "stone6");
        foreach (int x in new[] { 5, 29 }) canvas.Fill(Block(x, 35, 3, 4), "bark1", 0, Edge.Ink);
        return canvas;
    }

    /// <summary>For trying it out, quietly.</summary>
    static Canvas PillowGun()
    {
        var canvas = new Canvas(38, 30);
        canvas.Put(Limb(20, 17, 1.6, 12, 27, 1.4).And(Limb(20, 17, 1.6, 28, 27, 1.4)), "wood");
        canvas.Put(Limb(10, 12, 2.6, 26, 13, 3.2), "gun", add: 0.5);
        canvas.Put(Block(22, 8, 13, 11, 1, 2.5), "ink olive1-4");
        // Covers the muzzle, which starts at about x 7, and so must come after the barrel. The two
        // strokes tie it up crosswise.
        canvas.Put(Lump([(2, 5), (13, 4), (14, 12), (13, 20), (2, 20), (3, 12)], 0.8, 5), "stone3-6");
        canvas.Stroke(8, 4, 8, 20, "rust3");
        canvas.Stroke(2, 12, 13, 12, "rust3");
        return canvas;
    }

    /// <summary>One buys with a finger here.</summary>
    static Canvas PointingBoard()
    {
        var canvas = new Canvas(34, 23);
        canvas.Put(Block(1, 1, 32, 20, bevel: 1), "wood");
        canvas.Fill(Block(3, 3, 28, 16), "sand6");
        // Two upright bars and one level bar divide the board into six fields, and each pattern
        // below fills one. The hand is six rows high and so starts at y 12, right under the level
        // bar.
        canvas.Fill(Block(12, 3, 1, 16).And(Block(21, 3, 1, 16)).And(Block(3, 11, 28, 1)), "sand3");
        canvas.Type(4, 5, ".00..../0000000/.00000.", "teal2");
        canvas.Type(14, 4, ".000../00000./00.00./00000./.000..", "bark1");
        canvas.Type(24, 4, "..0../.000./.000./.000./.0.0.", "rust3");
        canvas.Type(5, 13, ".000/.000/00000/00000", "olive3");
        canvas.Type(15, 13, "0000/0..0/0000/0000", "blue2");
        canvas.Type(23, 12, ".00..../.00..../.000000/.000000/0000000/.00000.", "skin2");
        return canvas;
    }
}
