/*
 * Draws the houses of the border towns and the things that furnish them. Draw first has
 * House.DrawTown turn the table of houses into pictures, then registers the things one by one in a
 * ThingList over the same output. The drawing methods share no changing state and paint from back
 * to front, so a later part covers an earlier one. They return an unfinished canvas, except for
 * the rug, which finishes its own picture.
 */
using static Vantor.ContentTool.Shape;

namespace Vantor.ContentTool;

/// <summary>岩渡, the fortress over the river, and 界镇, which lives on a painted line: their houses, and what stands nowhere else.</summary>
static class BorderTowns
{
    /// <summary>
    /// The key is the name under which a house reaches DrawTown. In this form of initialiser a
    /// repeated key replaces the earlier house without an error, so a copied row must be renamed.
    /// </summary>
    static readonly Dictionary<string, House> Houses = new()
    {
        ["岩渡旅馆"] = new(6, 4, "stone", "slate", 2, "bed", Chimney: 80),
        ["岩渡道具店"] = new(5, 4, "concrete", "slate", 2, "bag", Awning: "teal"),
        ["岩渡猎人事务所"] = new(5, 4, "concrete", "slab", 2, "gun", Fan: 6),
        ["岩渡CB1"] = new(5, 4, "stone", "slate", 2, "cup", Awning: "rust", Chimney: 66),
        ["岩渡民居"] = new(4, 4, "stone", "slate", 1, Chimney: 50),
        ["岩渡修理厂"] = new(6, 4, "concrete", "slab", 2, "wrench", Gate: 3, Fan: 8),
        ["岩渡引擎厂"] = new(6, 4, "concrete", "tin", 2, "gear", Gate: 3, Chimney: 12),
        ["岩渡出租屋"] = new(6, 4, "tin", "slate", 2, "car", Gate: 3),
        ["界镇旅馆"] = new(7, 4, "mud", "planks", 3, "bed", Chimney: 12),
        ["界镇道具店"] = new(5, 4, "mud", "reed", 2, "bag", Awning: "rust"),
        ["界镇猎人事务所"] = new(5, 4, "wood", "reed", 2, "gun"),
        ["界镇海关"] = new(4, 3, "wood", "slab", 1, "stamp"),
        ["界镇民居"] = new(4, 4, "mud", "reed", 1, Chimney: 50),
        ["界镇水屋"] = new(4, 4, "mud", "tin", 2),
        ["村庄爷爷家"] = new(5, 4, "mud", "planks", 3, Chimney: 12),
    };

    public static void Draw(Output output)
    {
        House.DrawTown(output, seed: 201, Houses);
        var things = new ThingList(output);
        // Where a canvas below has its cells given, they are its width divided by 16, rounded
        // down: the tower's 54 pixels make 3, the gate's 84 make 5. Change width and cells
        // together.
        things.Stand("bridgetower", BridgeTower(), cells: 3);
        things.Add("ferry", Ferry(), cells: 4);
        things.Stand("chesstable", ChessTable(), cells: 2);
        things.Stand("shoes", Shoes(), cells: 3);
        things.Add("bordergate", BorderGate(), cells: 5);
        things.Stand("sandfence", SandFence());
        things.Add("paintedline", PaintedLine());
        things.Add("stage", Stage(), cells: 3);
        things.Add("tins", Tins());
        things.Add("gambletable", CardTable(), cells: 2);
        things.Add("pledges", Pledges(), cells: 2);
        // The rug goes in as a finished picture because it needs finishing without an outline; the
        // other things are handed over as canvases.
        things.Add("rug-cards", 3, [CardRug()]);
        things.Add("knifeposter", KnifePoster());
    }

    /// <summary>One of a pair on both sides of the road. The lamp burns day and night: nobody knows where it is switched off.</summary>
    static Canvas BridgeTower()
    {
        var canvas = new Canvas(54, 104);
        canvas.Put(Limb(27, 14, 1.2, 27, 3, 0.9), "gun");
        Building.DrawWall(canvas, 5, 26, 44, 77, "stone", 4);
        canvas.Fill(Block(5, 62, 44, 4), "steel", (_, y) => y < 63 ? 4.6 : 2, Edge.Ink);
        // Battlements, and a lantern between them.
        Building.DrawWall(canvas, 2, 20, 50, 12, "concrete", 8);
        // Four merlons start at 2, 16, 30 and 44, the last ending at 52, flush with the parapet.
        // They reach down to 22 and overlap the parapet from 20 on, so no gap shows. The lantern
        // is wider than the space from 24 to 30 it hangs in and therefore has to follow them.
        for (int x = 2; x < 50; x += 14) Building.DrawWall(canvas, x, 13, 8, 9, "concrete", 8 + x);
        canvas.Put(Ball(27, 14, 5, 5.4), "rust4-6 stone6", add: 1);
        canvas.Put(Block(20, 6, 14, 4, 0.5, 1.5), "gun");
        foreach (int x in new[] { 15, 34 }) canvas.Fill(Block(x, 74, 5, 14), "rust4-6", (_, y) => y > 84 ? 2 : 1, Edge.Ink);
        canvas.Put(Block(20, 36, 14, 23, 0, 1), "rust1-4", texture: (x, _) => (int)x % 5 == 0 ? -0.8 : 0);
        canvas.Type(22, 41, "....1...../...111..../..1.1.1.../....1...../1...1...1./11..1..11./.1111111../...111....", "rust6 stone6");
        return canvas;
    }

    /// <summary>It has not crossed since there is a bridge, and is ready all the same.</summary>
    static Canvas Ferry()
    {
        var canvas = new Canvas(68, 40);
        canvas.Put(Limb(46, 20, 1.2, 46, 3, 1), "wood");
        canvas.Fill(Plate([(48, 4), (60, 8), (48, 12)], 0), "rust3-4", (x, _) => x < 53 ? 1 : 0, Edge.Ink);
        canvas.Put(Plate([(2, 17), (66, 17), (59, 37), (10, 37)], 0.5, 3), "ink teal1-4", texture: (_, y) => (int)y % 6 == 5 ? -1 : 0);
        // LastPart is the hull just put, so this call must stay directly behind it; after the
        // deck, the rust would land on the deck.
        canvas.Rust(5, 0.62, canvas.LastPart);
        canvas.Fill(Block(6, 17, 56, 7), "wood", (x, y) => y < 18 ? 5.4 : (int)x % 7 == 6 ? 1.8 : 3.4, Edge.Ink);
        foreach (int x in new[] { 16, 30 }) canvas.Fill(Block(x, 15, 6, 9), "wood", (_, y) => y < 17 ? 5.2 : 2.6, Edge.Ink);
        canvas.Put(Limb(24, 26, 0.9, 4, 10, 0.9), "wood");
        canvas.Put(Ball(20, 31, 4.4).AtMost(1.6), "rubber");
        canvas.Put(Ball(44, 31, 4.4).AtMost(1.6), "rubber");
        return canvas;
    }

    /// <summary>The board is drawn on the table. Screws stand for most of the men.</summary>
    static Canvas ChessTable()
    {
        var canvas = new Canvas(32, 26);
        foreach (int x in new[] { 5, 27 }) canvas.Put(Limb(x, 24, 1.5, x, 15, 1.4), "wood");
        canvas.Fill(Block(1, 5, 30, 13), "wood", (_, y) => y > 15 ? 2 : 4.4, Edge.Ink);
        // Column and row are counted in steps of three pixels, and the parity of their sum picks
        // the colour: pixel (6, 6) gives 0 + 0, bark1, and (9, 6) gives 1 + 0, sand7. The last
        // column is two pixels wide, as 20 does not divide by 3.
        canvas.Fill(Block(6, 6, 20, 9), "bark1 sand7", (x, y) => ((int)(x - 6) / 3 + (int)(y - 6) / 3) % 2);
        foreach (var (x, y) in new[] { (9, 5), (15, 8), (24, 5) }) canvas.Put(Block(x, y - 2, 2, 5, bevel: 1), "rust1-5");
        foreach (var (x, y) in new[] { (12, 11), (18, 6), (21, 11) }) canvas.Put(Block(x, y - 2, 2, 5, bevel: 1), "steel");
        return canvas;
    }

    /// <summary>All sorts of shoes, most of them in pairs.</summary>
    static Canvas Shoes()
    {
        var canvas = new Canvas(50, 36);
        canvas.Fill(Block(1, 3, 48, 15), "wood", (x, y) => (int)y % 7 == 6 ? 0.8 : 1.9, Edge.Ink);
        canvas.Fill(Block(1, 18, 48, 6), "wood", 4.8, Edge.Ink);
        canvas.Fill(Block(1, 24, 48, 11), "wood", (x, _) => (int)x % 8 == 7 ? 1.4 : 3, Edge.Ink);
        string[] leathers = ["rust2-4", "teal2-4", "sand3-5", "dusk stone1-2", "olive3-5", "violet1-3"];
        for (int i = 0; i < 12; i++)
        {
            // Integer division splits the twelve into two rows of six, the lower one set 0.8 to
            // the right. Shoe 7 lands at x = 4 + 7.6 + 0.8 = 12.4 and y = 20.
            double x = 4 + i % 6 * 7.6 + i / 6 * 0.8, y = i < 6 ? 9 : 20;
            // A step of 5 through six leathers uses each once per row, since 5 and 6 share no
            // divisor, and i / 6 shifts the lower row by one: shoes 0, 1, 2 take 0, 5, 4, and
            // shoes 6, 7, 8 take 1, 0, 5.
            canvas.Put(Block(x, y - 5, 3, 6, bevel: 1).And(Block(x, y - 1, 6, 3, bevel: 1)), leathers[(i * 5 + i / 6) % 6]);
        }
        return canvas;
    }

    /// <summary>One walks through below the beam. One half belongs to each side, and each has painted its own.</summary>
    static Canvas BorderGate()
    {
        var canvas = new Canvas(84, 66);
        // The sides mirror each other about x = 42: posts at 9 and 75, beams from 2 to 42 and from
        // 42 to 82. A number changed for one side needs its counterpart changed too.
        foreach (int side in new[] { 0, 1 })
        {
            string paint = side == 0 ? "bark1 rust1-4" : "ink teal1-4";
            double post = side == 0 ? 9 : 75;
            canvas.Put(Limb(post, 62, 4, post, 14, 3.4), paint, texture: (_, y) => (int)y / 8 % 2 == 0 ? 1.2 : -0.6);
            canvas.Put(Block(post - 6, 58, 12, 6, bevel: 1.5), "steel");
            canvas.Put(Block(side == 0 ? 2 : 42, 7, 40, 13, 0.4, 1.5), paint);
        }
        // Comes after the loop to hide the seam where the beams meet at 42; its own tone changes
        // there as well.
        canvas.Fill(Block(40, 4, 4, 20), "stone5-6", (x, _) => x < 42 ? 1 : 0, Edge.Ink);
        // Each half points to its own side.
        canvas.Type(14, 10, "...1........./..11........./.111111111111/..11........./...1.........", "rust6 stone6");
        canvas.Type(56, 10, ".........1.../.........11../111111111111./.........11../.........1...", "rust6 stone6");
        return canvas;
    }

    /// <summary>Slats against the drift. The sand is winning.</summary>
    static Canvas SandFence()
    {
        var canvas = new Canvas(18, 24);
        // i * 5 % 7 ends the slats unevenly without random numbers: it gives 0, 5, 3, 1, so their
        // left corners lie at rows 4, 9, 7 and 5.
        for (int i = 0; i < 4; i++) canvas.Fill(Plate([(1 + i * 4, 22), (2 + i * 4, 4 + i * 5 % 7), (4 + i * 4, 3 + i * 5 % 7), (4 + i * 4, 22)], 0), "wood", i % 2 == 0 ? 4 : 3, Edge.Ink);
        canvas.Stroke(0, 9, 17, 10, "stone3");
        canvas.Stroke(0, 15, 17, 14, "stone3");
        // Only the upper half of the ellipse is kept, which gives the drift a flat base. It comes
        // last to bury the feet of the slats at row 22.
        canvas.Fill(Ball(6, 23, 9, 5).Where((_, y) => y < 23), "sand4-6", (x, y) => 2.6 - (y - 17) / 3 - x / 14);
        return canvas;
    }

    /// <summary>Where the singer stood. Two cells deep: boards, and the drop before them.</summary>
    static Canvas Stage()
    {
        var canvas = new Canvas(50, 33);
        canvas.Fill(Block(1, 20, 48, 12), "wood", (x, y) => y > 30 ? 0.6 : (int)x % 12 == 0 ? 0.8 : 1.9, Edge.Ink);
        canvas.Fill(Block(1, 1, 48, 19), "wood", (x, y) => y < 2 || y > 17 ? 5.6 : 3.9 + Building.Surface("wood", x, y, 4) * 0.6, Edge.Ink);
        // A stroke that begins and ends on the same point marks just that point.
        foreach (int x in new[] { 4, 45 }) canvas.Stroke(x, 19, x, 19, "rust6");
        return canvas;
    }

    /// <summary>White, a foot wide, and painted anew each spring by both sides.</summary>
    static Canvas PaintedLine()
    {
        var canvas = new Canvas(16, 16);
        // The strip takes the full height of 16, so tiles set one above another join. Where the
        // noise is 0.14 or less the pixel is left out, which wears holes into the paint.
        canvas.Fill(Block(5, 0, 6, 16).Where((x, y) => Noise.Spots(x, y, 3, 6) > 0.14), "stone4-6", (x, y) => 1.2 + 1.6 * Noise.Spots(x, y, 4, 9));
        return canvas;
    }

    // 岩渡 plays: for tins, for boots, for whose turn it is.

    const string Heart = ".00.00./0000000/0000000/.00000./..000../...0...", Spade = "...0.../..000../.00000./0000000/.0.0.0./..000..";

    /// <summary>The town's money. Nobody knows what is in it.</summary>
    static Canvas Tins()
    {
        var canvas = new Canvas(24, 32);
        for (int row = 0; row < 3; row++)
            for (int i = 0; i < 3 - row; i++)
            {
                // Higher rows shift by half a tin, rounded down: row 0 starts at 1, row 1 at 1 + 7
                // / 2 = 4, row 2 at 1 + 14 / 2 = 8. A body ends at y + 9, the y of the row below,
                // so the tins rest on each other.
                int x = 1 + i * 7 + row * 7 / 2, y = 21 - row * 9;
                canvas.Fill(Block(x, y + 1, 7, 8), "stone2-5", (px, _) => px < x + 2 ? 2 : px < x + 4 ? 3 : px < x + 6 ? 1.5 : 0, Edge.Ink);
                canvas.Fill(Ball(x + 3.5, y + 1.4, 3.5, 1.5), "stone5", 0, Edge.Ink);
            }
        return canvas;
    }

    static Canvas CardTable()
    {
        var canvas = new Canvas(34, 27);
        canvas.Put(Limb(17, 14, 2.4, 17, 24, 3), "wood");
        canvas.Fill(Ball(17, 12, 15.6, 8.5), "wood", 2, Edge.Ink);
        // The same ellipse again, two pixels higher: what it leaves of the darker one shows as the
        // thickness of the table top.
        canvas.Fill(Ball(17, 10, 15.6, 8.5), "wood", 4.6, Edge.Ink);
        canvas.Fill(Ball(17, 10, 13, 6.5), "olive2-3", (x, y) => x + y < 22 ? 1 : 0);
        foreach (var (x, y, sign) in new[] { (7, 8, "rust3"), (11, 11, "ink"), (22, 11, "rust3") })
        {
            canvas.Fill(Block(x, y, 3, 4), "stone6", 0, Edge.Ink);
            canvas.Stroke(x + 1, y + 1, x + 1, y + 2, sign);
        }
        foreach (var (x, y) in new[] { (16, 4), (20, 5) }) canvas.Fill(Block(x, y, 3, 4), "stone3-5", (px, _) => px < x + 1 ? 2 : 1, Edge.Ink);
        return canvas;
    }

    /// <summary>What guests have staked: mostly one shoe, until the other one follows.</summary>
    static Canvas Pledges() => Furniture.Shelf((canvas, board, floor) =>
    {
        string[] leathers = ["sand3", "rust3", "stone4", "olive4"];
        for (int i = 0; i < 4; i++)
        {
            int x = 3 + i * 7;
            string leather = leathers[(i + board * 3) % leathers.Length];
            // The kind shifts by two from board to board: board 0 gets 0, 1, 2, 3, three shoes and
            // a hat, and board 1 gets 2, 3, 4, 0. Heights are counted upwards from floor, so the
            // pieces stand on whichever board is being filled.
            switch ((i + board * 2) % 5)
            {
                case 4: canvas.Fill(Ball(x + 2, floor - 3, 2.6), "rust5-6", 1); canvas.Fill(Ball(x + 2, floor - 3, 1.4), "stone6"); break;
                case 3: canvas.Fill(Block(x, floor - 3, 6, 2), leather); canvas.Fill(Block(x + 1, floor - 6, 4, 3), leather); break;
                default: canvas.Fill(Block(x, floor - 7, 3, 7), leather); canvas.Fill(Block(x, floor - 3, 6, 3), leather); break;
            }
            canvas.Stroke(x + 4, floor - 6, x + 5, floor - 6, "stone6");
        }
    });

    static Picture CardRug()
    {
        var canvas = new Canvas(48, 32);
        // The distance to the nearest edge picks the stripe. Pixel (2, 16) lies 1 inside and gets
        // 4, the sand5 at the end of the ramp; dark stripes run on both sides of it, and from 3 on
        // the field begins.
        canvas.Fill(Block(1, 1, 46, 30), "olive1-4 sand5", (x, y) => Math.Min(Math.Min(x - 1, 47 - x), Math.Min(y - 1, 31 - y)) switch { < 1 => 0, < 2 => 4, < 3 => 0, _ => 1.5 });
        canvas.Type(6, 6, Heart, "rust3");
        canvas.Type(35, 20, Heart, "rust3");
        canvas.Type(35, 6, Spade, "ink");
        canvas.Type(6, 20, Spade, "ink");
        // The bounds must enclose the diamond, which reaches 9 from its centre (24, 16): hence 15
        // to 33 and 7 to 25.
        canvas.Fill(Free(15, 7, 33, 25, (x, y) => 9 - Math.Abs(x - 24) - Math.Abs(y - 16)), "rust2-3", (x, y) => Math.Abs(x - 24) + Math.Abs(y - 16) < 6 ? 1 : 0);
        return canvas.Finish(outlined: false);
    }

    /// <summary>Whoever hits the nose chooses the next hunt.</summary>
    static Canvas KnifePoster()
    {
        var canvas = new Canvas(18, 22);
        canvas.Fill(Block(2, 2, 14, 17), "sand4-7", (x, y) => x + y < 12 ? 3 : 2, Edge.Ink);
        // Rings go from the largest to the smallest, since each covers the middle of the one
        // before.
        canvas.Fill(Ball(9, 10, 5), "rust3");
        canvas.Fill(Ball(9, 10, 3.4), "sand7");
        canvas.Fill(Ball(9, 10, 1.6), "rust3");
        // The points stay clear of the nose: the nearest, (6, 13), is about 4.2 from the centre,
        // against a radius of 1.6.
        foreach (var (x, y) in new[] { (12, 6), (6, 13), (13, 15) })
        {
            canvas.Stroke(x, y, x + 1, y - 1, "stone3");
            canvas.Stroke(x + 1, y - 2, x + 3, y - 4, "ink");
            canvas.Stroke(x + 2, y - 2, x + 3, y - 3, "blue3");
        }
        return canvas;
    }
}
