/*
 * Draws the movable and blocking things of caves and enters them in a ThingList under their names.
 * Draw is the way in, and each picture comes from a small method that layers shapes from back to
 * front. Most methods hand over a canvas, but Ledge and Grating finish their own pictures without
 * an outline, because copies stand side by side. Things with two states pass two pictures in a
 * fixed order, the untouched switch before the pressed one.
 */
using static Vantor.ContentTool.Shape;

namespace Vantor.ContentTool;

/// <summary>What moves, blocks or gives way in caves and works.</summary>
static class DungeonThings
{
    public static void Draw(ThingList things)
    {
        things.Stand("cart", Cart());
        things.Add("ledge", 1, [Ledge()]);
        things.Add("switch", 1, Switch(pressed: false), Switch(pressed: true));
        things.Add("grating", 1, [Grating()]);
        things.Stand("coral", Coral("rust2-5"));
        things.Stand("coral-violet", Coral("violet1-4"));
        things.Stand("coral-teal", Coral("teal2-5"));
        things.Stand("flowerpot", FlowerPot());
        things.Add("mine", 1, Mine("rust3"), Mine("rust6"));
    }

    static Canvas Cart()
    {
        var canvas = new Canvas(20, 26) { Origin = (0, 2) };
        canvas.Put(Plate([(2, 8), (18, 8), (16, 19), (4, 19)], 0.4, 2), "rusty", add: 0.4);
        canvas.Rivets(4, 17, 16, 17, 4);
        // The dark opening goes over the body and the heap over the opening, so the load seems to
        // lie inside.
        canvas.Fill(Ball(10, 7.5, 8, 3), "gun", 1, Edge.Ink);
        Skyline.Heap(canvas, 9, 9, 11, 4, "ink dusk stone1-3", 4);
        foreach (int x in new[] { 5, 15 }) canvas.Put(Ball(x, 20, 2.8).AtMost(1.4), "steel");
        return canvas;
    }

    /// <summary>A step down in the rock. Pieces join on both sides.</summary>
    static Picture Ledge()
    {
        var canvas = new Canvas(16, 16);
        canvas.Fill(Block(0, 0, 16, 16, 0), "ink dusk stone1-4", (x, y) =>
        {
            // The lip's depth is drawn once per 4 columns, so it breaks in steps. A hash of 0.5
            // gives 6: step 4 down to row 6, one bright row at 5, then rock that darkens by a
            // sixth of a step per row.
            double ragged = 5 + 2 * Noise.Hash((int)x / 4, 0, 3);
            if (y < 1) return 3.4;
            if (y < ragged) return 4;
            if (y < ragged + 1) return 5;
            return y > 14 ? 0.5 : 2.6 - (y - ragged) / 6 + 1.2 * (Noise.Hash((int)x / 3, 1, 3) - 0.5);
        });
        return canvas.Finish(outlined: false);
    }

    static Canvas Switch(bool pressed)
    {
        var canvas = new Canvas(16, 16);
        // The cast comes before the division, which makes diagonal bands 3 wide: x + y of 7 gives
        // step 0, and 10 gives step 1.
        canvas.Fill(Block(1, 3, 14, 12, 0.5), "dusk rust5", (x, y) => (int)(x + y) / 3 % 2);
        canvas.Put(Block(3, pressed ? 6 : 3, 10, pressed ? 7 : 8, 0.5, 1.5), "steel", add: pressed ? -1 : 0.3);
        // Raised, the plate ends at row 11 and this strip fills rows 11 and 12 as its front.
        // Pressed, the plate itself reaches row 13, so both states end at the same height.
        if (!pressed) canvas.Fill(Block(3, 11, 10, 2), "stone1");
        canvas.Fill(Ball(8, pressed ? 9.5 : 7, 2), pressed ? "acid2" : "rust3", 0, Edge.Ink);
        return canvas;
    }

    /// <summary>Bars from the floor to above one's head. Pieces join on both sides.</summary>
    static Picture Grating()
    {
        var canvas = new Canvas(16, 30);
        foreach (int x in new[] { 1, 5, 9, 13 })
        {
            // The ink strips are 4 wide and meet, so the gaps between bars are solid ink. The last
            // column of one piece and the first of the next make up a gap of 2 as well.
            canvas.Fill(Block(x - 1, 1, 4, 28, 0), "ink", 0);
            canvas.Fill(Block(x, 2, 2, 26, 0), "steel", (px, _) => px < x + 1 ? 4.4 : 2.4);
        }
        // Rails come after the bars to pass in front of them, and run the full 16 columns so that
        // neighbouring pieces connect.
        foreach (int y in new[] { 4, 23 })
        {
            canvas.Fill(Block(0, y, 16, 4, 0), "ink");
            canvas.Fill(Block(0, y + 1, 16, 2, 0), "steel", (_, py) => py < y + 2 ? 4.6 : 2.6);
        }
        return canvas.Finish(outlined: false);
    }

    static Canvas Coral(Ramp ramp)
    {
        var canvas = new Canvas(24, 28);
        canvas.Put(Ball(12, 25, 8, 2.6), "steel");
        Landmarks.Coral(canvas, 12, 26, 24, ramp);
        return canvas;
    }

    static Canvas FlowerPot()
    {
        var canvas = new Canvas(16, 23) { Origin = (0, 1) };
        canvas.Put(Plate([(3, 12), (13, 12), (11, 20), (5, 20)], 0.4, 1.5), "brick", add: 1);
        // The rim is one pixel wider than the pot on each side and overlaps its top, so it must
        // follow the pot.
        canvas.Put(Block(2, 11, 12, 3, 0.3, 1), "brick", add: 1.4);
        foreach (int x in new[] { 4, 12 }) canvas.Put(Limb(8, 11, 1.2, x, 8, 1), "olive2-5");
        foreach (var (x, y) in new[] { (4, 6), (12, 6), (8, 3) })
        {
            canvas.Put(Ball(x, y, 2.8), "rust2-4");
            canvas.Fill(Block(x - 0.5, y - 0.5, 1, 1, 0), "rust6");
        }
        return canvas;
    }

    static Canvas Mine(Ramp lamp)
    {
        var canvas = new Canvas(16, 14);
        canvas.Put(Ball(8, 8, 6.4, 4.6).AtMost(2.4), "gun");
        foreach (int x in new[] { 4, 12 }) canvas.Stroke(x, 3, x, 5, "stone3");
        canvas.Fill(Ball(8, 6.5, 1.9, 1.5), lamp, 0, Edge.Ink);
        return canvas;
    }
}
