/*
 * Paints the floor of a round square as one picture and the things that stand on it as canvases
 * for a ThingList. Layout steers the floor: Floor lays the mosaic first, then goes through the
 * letters and paints a bed for each T and steps for each R. Where nothing is painted the picture
 * stays empty. The things do not read Layout, so moving a wall there changes the floor alone.
 */
using static Vantor.ContentTool.Shape;

namespace Vantor.ContentTool;

/// <summary>共创者广场: a round place among trees, where everybody who helped has laid a stone.</summary>
static class CreatorSquare
{
    const int Cell = 16;

    /// <summary>As the game walls it: B solid, R and T closed to tanks, the others open.</summary>
    static readonly string[] Layout =
    [
        "BBBBBBBBBBBBBBBB", "BB....::::::::::", "B.....RRRR::::::", "B..TTTbbbbTTT:::", "B..Two....woT:::", "B..To......wT:::", "B.Rb.......bbR::", "B:Rbb......bbR::",
        "B::Tw......oT:::", "B::Tow....owT:::", "B::TTTb..bTTT:::", "B::::Tb..bT:::::", "B:::::RRRR::::::", "B:::::::::::::::", "B:::::::::::::::", "B:::::::::::::::",
    ];

    public static void Draw(Output output)
    {
        var things = new ThingList(output);
        things.Stand("creatorstatue", Statue(), cells: 3);
        things.Stand("giftchest", GiftChest(), cells: 2);
        things.Stand("blossom", Blossom(), cells: 2);
        things.Stand("paperlamp", PaperLamp());
        things.Stand("cogsign", CogSign(), cells: 2);
        things.Stand("champion", Champion());
        // From the upper left corner of the square.
        output.Picture("Thing/mosaic", Floor(), pivot: (0, 0));
    }

    /// <summary>Stones, beds and steps; the grass between them is the map's.</summary>
    static Picture Floor()
    {
        var picture = new Picture(Layout[0].Length * Cell, Layout.Length * Cell);
        Mosaic(picture);
        // Row comes first in Layout, while Bed and Steps take column first.
        for (int row = 0; row < Layout.Length; row++)
            for (int column = 0; column < Layout[row].Length; column++)
            {
                if (Layout[row][column] == 'T') Bed(picture, column, row);
                if (Layout[row][column] == 'R') Steps(picture, column, row);
            }
        return picture;
    }

    /// <summary>Stones in every colour there is, in rings round the statue, and four ways in.</summary>
    static void Mosaic(Picture picture)
    {
        // The middle of the rings in pixels, 128 and 118.4. It is not the middle of the picture,
        // as the square lies nearer to the upper edge.
        const double middleX = 8 * Cell, middleY = 7.4 * Cell;
        Ramp stone = "stone2-5";
        Ramp[] gifts = ["rust2-4", "teal2-4", "sand4-6", "blue2-4", "violet2-4", "olive3-5"];
        // These bounds, rows 3 to 11 and columns 3 to 12, enclose the round place within its
        // steps. A larger place in Layout needs them changed as well.
        for (int y = 3 * Cell; y < 12 * Cell; y++)
            for (int x = 3 * Cell; x < 13 * Cell; x++)
            {
                char letter = Layout[y / Cell][x / Cell];
                // Beds and steps are painted later, and the cells with a colon stay empty.
                if (letter is 'T' or 'R' or ':') continue;
                // Distances are taken from the middle of the pixel. The factor 1.12 presses the
                // rings flat, so one that is 7 pixels deep at the side is 6.25 deep above and
                // below.
                double u = x + 0.5 - middleX, v = (y + 0.5 - middleY) * 1.12, far = Math.Sqrt(u * u + v * v), turn = Angle.Of(u, v) + Math.PI;
                // Each ring has six tiles more than the one inside it, which keeps tiles about as
                // wide as they are deep. At a distance of 24 that is ring 3 with 18 tiles, each
                // about 8.4 pixels long. Odd rings are turned by half a tile, so that joints do
                // not line up.
                int ring = (int)(far / 7), count = Math.Max(6, ring * 6), tile = (int)(turn / Math.Tau * count + ring % 2 * 0.5);
                // Both are pixels from the tile's inner and first edge. The distance counts as at
                // least 4, so that the joints near the centre do not swallow the tiles.
                double inRing = far - ring * 7, inTile = (turn / Math.Tau * count + ring % 2 * 0.5 - tile) * Math.Tau * Math.Max(far, 4) / count;
                // Chance depends on tile and ring only, so all pixels of a tile get the same
                // colour.
                double chance = Noise.Hash(tile, ring, 12);
                bool joint = inRing < 1 || inTile < 1;
                // Rings 3, 6 and 8 are coloured throughout; elsewhere about one tile in ten is.
                Ramp ramp = ring is 3 or 6 or 8 || chance > 0.9 ? gifts[(int)(Noise.Hash(tile, ring, 13) * 6)] : stone;
                // The pixel next to a joint is 0.8 lighter, which gives each tile a lit edge.
                picture[x, y] = joint ? "stone1" : ramp.At((ramp == stone ? 1.6 : 0.6) + chance + (inRing < 2 || inTile < 2 ? 0.8 : 0));
            }
    }

    static void Bed(Picture picture, int column, int row)
    {
        string[] flowers = ["rust4", "violet4", "rust6", "stone6", "blue4"];
        int left = column * Cell, top = row * Cell;
        picture.Fill(left, top, Cell, Cell, "olive3");
        for (int i = 0; i < 26; i++)
        {
            // Offsets run from 0 to 13, so a tuft or flower 2 pixels wide stays inside its cell.
            // The different numbers added to row keep x, y and colour independent of each other.
            int x = left + (int)(14 * Noise.Hash(i, column, row + 40)), y = top + (int)(14 * Noise.Hash(i, column, row + 60));
            picture.Fill(x, y, 2, 1, "olive4").Fill(x, y + 1, 1, 1, "olive2");
            // Every third tuft carries a flower, 9 of the 26.
            if (i % 3 != 0) continue;
            Color flower = flowers[(int)(5 * Noise.Hash(i, column, row + 80))];
            picture.Fill(x, y, 2, 2, flower).Fill(x + 1, y + 1, 1, 1, "olive2");
        }
        // Only sides without another bed get a kerb, so neighbouring beds grow together. It is
        // painted after the plants and covers those at the edge. The lower kerb comes last and
        // runs through the corners.
        foreach (var (dx, dy) in new[] { (0, -1), (-1, 0), (1, 0), (0, 1) })
        {
            if (Layout[row + dy][column + dx] == 'T') continue;
            // A low kerb towards the place and the grass.
            if (dy != 0) picture.Fill(left, dy < 0 ? top : top + 13, Cell, 3, "stone4").Fill(left, dy < 0 ? top : top + 13, Cell, 1, "stone5").Fill(left, dy < 0 ? top + 2 : top + 15, Cell, 1, "stone1");
            else picture.Fill(dx < 0 ? left : left + 13, top, 3, Cell, "stone4").Fill(dx < 0 ? left : left + 13, top, 1, Cell, "stone5").Fill(dx < 0 ? left + 2 : left + 15, top, 1, Cell, "stone1");
        }
    }

    static void Steps(Picture picture, int column, int row)
    {
        // An R beside another R in the same row belongs to steps that go up or down the picture,
        // so the treads lie across. Otherwise the cell is on the left or right side, and the
        // treads stand upright.
        bool across = Layout[row][column - 1] == 'R' || Layout[row][column + 1] == 'R';
        // Four treads of 4 pixels fill the cell exactly, each with a light first line and a dark
        // last one.
        for (int i = 0; i < 4; i++)
        {
            int x = column * Cell + (across ? 0 : i * 4), y = row * Cell + (across ? i * 4 : 0), wide = across ? Cell : 4, high = across ? 4 : Cell;
            picture.Fill(x, y, wide, high, "stone4").Fill(x, y, across ? wide : 1, across ? 1 : high, "stone6").Fill(across ? x : x + 3, across ? y + 3 : y, across ? wide : 1, across ? 1 : high, "stone1");
        }
    }

    /// <summary>The way there: a small cog on a post, among flowers.</summary>
    static Canvas CogSign()
    {
        var canvas = new Canvas(32, 34);
        canvas.Put(Limb(16, 31, 1.8, 16, 16, 1.6), "wood");
        // A tooth is drawn above the origin, then turned by 45 degrees a step and moved to the
        // centre. It reaches from 6 to 10 pixels out; the disc of 7.4 painted next hides its root
        // and leaves 2.6 to be seen.
        for (int tooth = 0; tooth < 8; tooth++) canvas.Put(Block(-1.6, -10, 3.2, 4, 0.3, 1.2).At(16, 11, tooth * 45), "rust2-5 rust6");
        canvas.Put(Ball(16, 11, 7.4).AtMost(2.4), "rust2-5 rust6", add: 0.2);
        // The middle lies at 16 + 11 = 27, so the lighter half is the upper left.
        canvas.Fill(Ball(16, 11, 3.2), "blue3-4 stone6", (x, y) => x + y < 26 ? 2 : 1, Edge.Ink);
        foreach (var (x, color) in new[] { (5, "violet1-4"), (10, "rust3-6"), (22, "blue1-4"), (27, "violet1-4") })
        {
            canvas.Stroke(x, 31, x, 27, "olive3");
            canvas.Put(Ball(x, 26, 2.6, 2.2), color, add: 0.6);
        }
        return canvas;
    }

    /// <summary>Two hands hold up a cog; there is room for more hands.</summary>
    static Canvas Statue()
    {
        var canvas = new Canvas(54, 66);
        canvas.Fill(Ball(27, 57, 25, 8), "stone2-5", (x, y) => y < 55 ? 3 : 2 - (x - 20) / 30, Edge.Ink);
        canvas.Put(Plate([(13, 57), (17, 42), (37, 42), (41, 57)], 0.6, 3), "stone2-6", texture: (_, y) => (int)y == 46 ? -1 : 0);
        canvas.Fill(Block(20, 48, 14, 6), "brass", 3, Edge.Ink);
        foreach (int y in new[] { 50, 52 }) canvas.Stroke(22, y, 31, y, "bark1");
        // Side mirrors everything round x 27. Arms and fingers come before the cog, which
        // therefore lies in front of the hands.
        foreach (int side in new[] { -1, 1 })
        {
            canvas.Put(Limb(27 + side * 4, 42, 3.6, 27 + side * 9, 30, 3).And(Limb(27 + side * 9, 30, 3, 27 + side * 10, 23, 3.4)), "bark1 sand2 sand4-7", gain: 0.9);
            // The tips stand 3.4 apart and the roots 2.6, so the fingers spread.
            for (int finger = 0; finger < 3; finger++) canvas.Put(Limb(27 + side * (7 + finger * 2.6), 22, 1.3, 27 + side * (6 + finger * 3.4), 15 + finger, 1.2), "bark1 sand2 sand4-7", add: 0.3);
        }
        for (int tooth = 0; tooth < 8; tooth++) canvas.Put(Block(-2.6, -14, 5.2, 6, 0.4, 1.6).At(27, 16, tooth * 45), "rust2-5 rust6");
        canvas.Put(Ball(27, 16, 10.6).AtMost(3), "rust2-5 rust6", add: 0.2);
        canvas.Fill(Ball(27, 16, 4.6), "blue3-4 stone6", (x, y) => x + y < 42 ? 2 : 1, Edge.Ink);
        return canvas;
    }

    /// <summary>A hunter in stone, his gun over his head.</summary>
    static Canvas Champion()
    {
        var canvas = new Canvas(26, 40);
        canvas.Put(Block(3, 29, 20, 9, 0.5, 2), "stone1-5");
        canvas.Fill(Block(8, 32, 10, 3), "brass", 3, Edge.Ink);
        foreach (int side in new[] { -1, 1 }) canvas.Put(Limb(13 + side * 2.4, 21, 2.2, 13 + side * 3.2, 28, 2.4), "stone2-6");
        canvas.Put(Limb(13, 16, 4.2, 13, 21, 3.8), "stone2-6");
        // One arm is bent with the hand back at the hip, the other goes up towards the gun.
        canvas.Put(Limb(9.6, 15, 1.8, 6, 18, 1.7).And(Limb(6, 18, 1.7, 9, 21, 1.6)), "stone2-6");
        canvas.Put(Limb(16.4, 15, 1.8, 19, 8, 1.6), "stone2-6");
        canvas.Put(Ball(13, 9.4, 4.4), "stone2-6", add: 0.2);
        canvas.Put(Limb(12, 5, 1.2, 24, 3, 1), "rust2-5 rust6", add: 0.2);
        return canvas;
    }

    static Canvas GiftChest()
    {
        var canvas = new Canvas(34, 30);
        canvas.Put(Block(3, 13, 28, 15, 0.6, 2.4), "ink violet1-4");
        canvas.Put(Plate([(2, 14), (4, 6), (30, 6), (32, 14)], 0.8, 3), "ink violet1-4", add: 0.5);
        // The ribbon runs over lid and body in one piece, so it has to wait until both are there.
        canvas.Fill(Block(14, 6, 6, 22, 0), "rust5-6", (x, _) => x < 16 ? 1 : 0, Edge.Ink);
        foreach (int side in new[] { -1, 1 }) canvas.Put(Ball(17 + side * 5, 4.4, 5, 3, side * 24), "rust4-6", add: 0.2);
        canvas.Put(Ball(17, 5, 2.4), "rust4-6", add: 0.6);
        // The gap under the lid is painted last, so that it cuts through the ribbon too.
        canvas.Fill(Block(2, 13, 30, 2, 0), "ink");
        return canvas;
    }

    static Canvas Blossom()
    {
        var canvas = new Canvas(46, 54);
        canvas.Put(Limb(23, 51, 3.4, 22, 28, 2.4), "ink bark1 sand1-3");
        canvas.Put(Limb(22, 34, 1.8, 33, 23, 1.4), "ink bark1 sand1-3", edge: Edge.Soft);
        // The last ball lies lowest in the middle and covers the fork of the branches. The texture
        // takes x, so each ball gets its own roughness.
        foreach (var (x, y, radius) in new[] { (11, 22, 9.0), (35, 22, 9), (23, 12, 11), (24, 25, 10) })
            canvas.Put(Ball(x, y, radius, radius * 0.86), "violet1-4 skin4 stone6", add: -0.6, gain: 0.85, edge: Edge.Soft, texture: Anatomy.Rough((int)x, 2, 2.6));
        return canvas;
    }

    static Canvas PaperLamp()
    {
        var canvas = new Canvas(16, 38);
        canvas.Put(Limb(8, 36, 1.5, 8, 12, 1.3), "ink teal1-3");
        // Every third row is darker, which gives the paper its ribs.
        canvas.Put(Ball(8, 9, 6, 6.6), "rust4-6 stone6", add: 0.6, gain: 0.6, texture: (_, y) => (int)y % 3 == 0 ? -0.8 : 0);
        canvas.Put(Block(5, 1, 6, 2, 0.3, 1), "gun");
        return canvas;
    }
}
