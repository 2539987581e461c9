/*
 * Paints fixtures such as terminals, booths and belts, and files them under their names in a
 * ThingList. Draw is the way in: it calls one private method per kind of thing, and each of these
 * starts a fresh Canvas, paints it and hands it back, so they share no state. Later paint covers
 * earlier paint, which makes the order of calls inside a method the order from back to front. The
 * belt alone is finished into pictures here, because three of its directions are derived from the
 * first.
 */
using static Vantor.ContentTool.Shape;

namespace Vantor.ContentTool;

/// <summary>Terminals, booths, belts and what else hums.</summary>
static class MapMachines
{
    public static void Draw(ThingList things)
    {
        things.Stand("terminal", Terminal());
        things.Add("booth", 1, Booth("teal2"), Booth("teal4"), Booth("teal5"));
        things.Stand("vending", Vending());
        things.Stand("lottery-crimson", Lottery("rust1-5"));
        things.Stand("lottery-thunder", Lottery("ink blue1-4"));
        things.Stand("lottery-desert", Lottery("sand2-7"));
        things.Add("lift", Lift());
        things.Add("manhole", 1, Manhole(open: false), Manhole(open: true));
        things.Add("gate", 1, Gate(14), Gate(9), Gate(3));
        // The array holds the four finished frames, so the other directions reuse them instead of
        // drawing the belt again.
        Picture[] belt = [.. Enumerable.Range(0, 4).Select(frame => Belt(frame).Finish())];
        things.Add("belt-right", 1, belt);
        things.Add("belt-left", 1, [.. belt.Select(picture => picture.Mirrored())]);
        things.Add("belt-down", 1, [.. belt.Select(picture => picture.Turned())]);
        // Mirror first, then turn: the turn that takes right to down takes left to up. Mirroring
        // after the turn would leave the belt running down.
        things.Add("belt-up", 1, [.. belt.Select(picture => picture.Mirrored().Turned())]);
    }

    static Canvas Terminal()
    {
        var canvas = new Canvas(18, 28);
        canvas.Put(Block(1, 13, 16, 14, bevel: 1.5), "steel");
        canvas.Put(Block(2, 2, 14, 13, 1, 1.5), "steel");
        canvas.Fill(Block(4, 4, 10, 8), "olive1", 0, Edge.Ink);
        // For y of 5, 7 and 9 the remainder is 1, 5 and 3, so the lines end at x 8, 12 and 10 like
        // uneven text.
        for (int y = 5; y < 11; y += 2) canvas.Stroke(5, y, 7 + y * 5 % 6, y, "acid2");
        canvas.Stroke(4, 18, 13, 18, "stone5");
        return canvas;
    }

    static Canvas Booth(Ramp glass)
    {
        var canvas = new Canvas(20, 36);
        canvas.Put(Block(1, 1, 18, 34, 0.5, 2), "ink teal1-5");
        canvas.Fill(Block(4, 8, 12, 23), glass, 0, Edge.Ink);
        canvas.Stroke(6, 10, 6, 26, "stone6");
        canvas.Put(Block(4, 3, 12, 3, bevel: 1), "rust4-6");
        return canvas;
    }

    static Canvas Vending()
    {
        var canvas = new Canvas(18, 32);
        canvas.Put(Block(1, 1, 16, 30, 0.5, 2), "rust1-5");
        canvas.Fill(Block(3, 5, 9, 15), "teal1", 0, Edge.Ink);
        // i % 3 picks the column (x 4, 7, 10) and i / 3 the shelf (y 7, 12, 17). With three to a
        // shelf, colours that alternate by i also alternate down each column.
        for (int i = 0; i < 9; i++) canvas.Stroke(4 + i % 3 * 3, 7 + i / 3 * 5, 4 + i % 3 * 3, 9 + i / 3 * 5, i % 2 == 0 ? "rust5" : "teal5");
        canvas.Stroke(14, 8, 14, 12, "stone5");
        canvas.Fill(Block(4, 24, 8, 3), "ink");
        return canvas;
    }

    /// <summary>A glass globe full of balls, on a box with a crank and a mouth.</summary>
    static Canvas Lottery(Ramp paint)
    {
        var canvas = new Canvas(22, 38);
        canvas.Put(Block(2, 19, 18, 18, 0.5, 2), paint);
        canvas.Fill(Ball(11, 11, 9.5, 9.5), "teal1", 0, Edge.Ink);
        for (int i = 0; i < 14; i++)
        {
            // Rows of five, five and four balls, counted from the bottom. The last row starts half
            // a place in: i of 10 gives 0.5 and i of 13 gives 3.5.
            double row = i < 5 ? 0 : i < 10 ? 1 : 2, at = i < 5 ? i : i < 10 ? i - 5 : i - 9.5;
            canvas.Put(Ball(5.2 + at * 2.9 + (row == 1 ? 0.4 : 0), 16.5 - row * 3, 1.7, 1.7), i % 3 == 0 ? "rust3-6" : i % 3 == 1 ? "teal3-5 stone6" : "sand4-7 stone6", add: 0.3);
        }
        canvas.Stroke(5, 6, 7, 4, "stone6");
        // Painted after globe and box to cover the seam where they meet.
        canvas.Put(Block(3, 18, 16, 3, bevel: 1), "steel");
        canvas.Put(Ball(7, 26, 2.6, 2.6), "steel", add: 0.3);
        canvas.Stroke(7, 24, 7, 27, "ink");
        canvas.Fill(Block(11, 27, 7, 6), "ink");
        canvas.Stroke(12, 32, 16, 32, "stone5");
        return canvas;
    }

    static Canvas Lift()
    {
        var canvas = new Canvas(20, 34);
        canvas.Put(Block(1, 1, 18, 32, bevel: 2), "gun");
        canvas.Put(Block(3, 7, 7, 25, bevel: 1), "steel");
        canvas.Put(Block(10, 7, 7, 25, bevel: 1), "steel");
        canvas.Stroke(8, 4, 11, 4, "acid2");
        return canvas;
    }

    static Canvas Manhole(bool open)
    {
        var canvas = new Canvas(18, 16);
        canvas.Put(Ball(9, 8, 7.5, 6).AtMost(1.5), "gun");
        if (open) canvas.Fill(Ball(9, 8.5, 5.5, 4.2), "ink");
        else
            for (int y = 5; y < 12; y += 2) canvas.Stroke(6, y, 12, y, "dusk");
        return canvas;
    }

    static Canvas Gate(int high)
    {
        var canvas = new Canvas(18, 30);
        // The lower edge stays at 28 whatever the height: 14, 9 and 3 give 28, 18 and 6 rows. The
        // striped sill is painted afterwards, over the gate's foot.
        canvas.Fill(Block(1, 28 - high * 2, 16, high * 2), "steel", (x, y) => (int)x % 4 == 0 ? 4 : (int)y % 6 == 0 ? 1 : 2.6);
        canvas.Fill(Block(1, 26, 16, 3), "dusk rust5", (x, _) => (int)x / 4 % 2);
        return canvas;
    }

    static Canvas Belt(int frame)
    {
        var canvas = new Canvas(16, 16);
        // Adding the distance from row 8 bends the stripes into arrowheads that point right. They
        // repeat every 8 pixels and move 2 per frame, so frame 3 leads back into frame 0. The 16
        // keeps the left side of % from going negative, as frame 3 subtracts 6.
        canvas.Fill(Block(0, 0, 16, 16), "ink dusk stone1-4", (x, y) =>
            y < 2 || y > 14 ? 4 : ((int)(x + Math.Abs(y - 8)) - frame * 2 + 16) % 8 < 2 ? 3.5 : 1.5);
        return canvas;
    }
}
