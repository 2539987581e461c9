/*
 * Paints pieces of distant settlements onto a Canvas that the caller owns; the methods return
 * nothing and keep no state. Where a method takes a foot, it subtracts heights from it, since y
 * grows downwards. Larger pieces are built from smaller ones: House adds Windows to a Building,
 * Chimney and WaterTower stand on Drum, and the scrap wall and rampart use Building.DrawWall.
 * Later paint covers earlier paint, so callers work from back to front. Noise is hashed from
 * positions and seeds, which means that moving a piece can change its details.
 */
using static Vantor.ContentTool.Shape;

namespace Vantor.ContentTool;

/// <summary>Parts of places as one sees them from the open land. The foot is a part's lower edge.</summary>
static class Skyline
{
    /// <summary>Smaller than life, so that a whole town fits behind its wall.</summary>
    public static void House(Canvas canvas, double x, double foot, int wide, int roofHigh, int wallHigh, string wall, string roof, int seed)
    {
        Building.Draw(canvas, x, foot - wallHigh - roofHigh, wide, roofHigh, wallHigh, wall, roof, seed);
        // Whole-number division gives the count of windows: a width of 30 has room for 3, and
        // anything under 14 gets none.
        Windows(canvas, x + 5, foot - wallHigh + 4, (wide - 6) / 8, 1, seed);
    }

    /// <summary>Rows of small windows; in some of them there is light.</summary>
    public static void Windows(Canvas canvas, double x, double y, int columns, int rows, int seed, double lit = 0.35, int rowHigh = 11)
    {
        for (int row = 0; row < rows; row++)
            for (int column = 0; column < columns; column++)
                canvas.Fill(Block(x + column * 8, y + row * rowHigh, 4, 5), Noise.Hash(column, row, seed) < lit ? "rust4-5" : "teal1-2",
                    (_, py) => py - y - row * rowHigh < 2 ? 1 : 0, Edge.Ink);
    }

    /// <summary>Sheets, boards and doors of cars, whatever stood around, put up as a wall.</summary>
    public static void ScrapWall(Canvas canvas, double left, double right, double foot, int high, int seed)
    {
        string[] kinds = ["tin", "wood", "tin", "planks"];
        for (double x = left; x < right; )
        {
            // With hashes of 0.5 a sheet is 11 wide and exactly as tall as asked, since high - 3
            // gets 3 back.
            int i = (int)x, wide = (int)Math.Min(right - x, 8 + 7 * Noise.Hash(i, 1, seed)), tall = high - 3 + (int)(7 * Noise.Hash(i, 2, seed));
            // Leaves no sliver at the end: with 16 pixels to go and a sheet of 11, the last 5 are
            // added to it. When left and right are a whole number of pixels apart, the last sheet
            // ends exactly on right, and that ends the loop.
            if (right - x - wide < 6) wide = (int)(right - x);
            Building.DrawWall(canvas, x, foot - tall, wide, tall, kinds[(int)(Noise.Hash(i, 3, seed) * 3)], seed + i);
            // LastPart has to be read straight after the sheet is painted; then the rust is meant
            // for this sheet and not for its neighbours.
            canvas.Rust(seed + i, 0.6, canvas.LastPart);
            canvas.Rivets(x + 2, foot - tall + 2, x + wide - 2, foot - tall + 2, 5);
            x += wide;
        }
    }

    /// <summary>A wall with a walk on top and teeth before it.</summary>
    public static void Rampart(Canvas canvas, double left, double right, double foot, int high, string kind, int seed)
    {
        int wide = (int)(right - left);
        Building.DrawWall(canvas, left, foot - high, wide, high, kind, seed);
        // Teeth are 5 wide with gaps of 3, and reach one row down into the wall so that no gap
        // shows. From 0 to 40 they start at 0, 8, 16, 24 and 32.
        for (double x = left; x < right - 3; x += 8) Building.DrawWall(canvas, x, foot - high - 5, 5, 6, kind, seed + 1);
    }

    /// <summary>Pointed stakes.</summary>
    public static void Palisade(Canvas canvas, double left, double right, double foot, int high, int seed)
    {
        // Each stake is 4 wide, so a span that is a multiple of 4 ends flush; from 0 to 10 the
        // last one ends at 12. Noise varies the height by stake and also the shade, so that they
        // stand apart.
        for (double x = left; x < right; x += 4)
        {
            double top = foot - high - 3 * Noise.Hash((int)x, 0, seed);
            canvas.Put(Plate([(x, foot), (x, top + 3), (x + 2, top), (x + 4, top + 3), (x + 4, foot)], 0, 1), "wood", add: Noise.Hash((int)x, 1, seed) - 0.4);
        }
    }

    /// <summary>A way in: dark inside, with the light of the day on its floor.</summary>
    public static void Gateway(Canvas canvas, double middle, double foot, int wide = 22, int high = 20)
    {
        double top = foot - high;
        // Stays at the darkest shade until about 54 percent of the way down, then brightens to 5.5
        // at the foot. With a height of 20, the floor light starts nearly 11 rows below the top.
        canvas.Fill(Block(middle - wide / 2, top, wide, high), "ink dusk bark1 sand1-3", (_, y) => Math.Max(0, (y - top) / high * 12 - 6.5), Edge.Ink);
    }

    /// <summary>Posts and a beam round a gateway.</summary>
    public static void GateFrame(Canvas canvas, double middle, double foot, string ramp, int wide = 22, int high = 22)
    {
        foreach (double x in new[] { middle - wide / 2 - 5, middle + wide / 2 }) canvas.Put(Block(x, foot - high - 5, 5, high + 5, bevel: 1.5), ramp, shadow: 2);
        canvas.Put(Block(middle - wide / 2 - 7, foot - high - 4, wide + 14, 6, bevel: 1.5), ramp, shadow: 2);
    }

    /// <summary>Round, upright and lit from the left: silos, boilers, chimneys.</summary>
    public static void Drum(Canvas canvas, double x, double foot, int wide, int high, Ramp ramp, int hoops = 9)
    {
        canvas.Fill(Block(x, foot - high, wide, high, 0.5), ramp, (px, py) =>
            ramp.Count * (0.82 - Math.Abs(px - x - wide * 0.34) / wide * 0.9) + ((int)(foot - py) % hoops == hoops - 1 ? -0.9 : 0), Edge.Ink);
        canvas.Fill(Ball(x + wide / 2.0, foot - high, wide / 2.0, Math.Max(1.5, wide / 6.0)), ramp, ramp.Count * 0.8, Edge.Ink);
    }

    public static void Chimney(Canvas canvas, double x, double foot, int high, Ramp ramp, bool smoke = true)
    {
        if (smoke)
        {
            // Smoke goes behind the stack, farthest puff first. It rises to 17 rows above the top
            // and 20 pixels right of x, so the canvas needs that room.
            canvas.Put(Ball(x + 13, foot - high - 12, 7, 5), "stone2-5", edge: Edge.Soft);
            canvas.Put(Ball(x + 7, foot - high - 7, 5.5, 4.4), "stone2-5", edge: Edge.Soft);
            canvas.Put(Ball(x + 4, foot - high - 2, 3.4, 3), "stone2-5", edge: Edge.Soft);
        }
        Drum(canvas, x, foot, 7, high, ramp, 12);
        canvas.Fill(Ball(x + 3.5, foot - high, 2, 0.9), "ink");
    }

    /// <summary>A mast of bars with a red lamp.</summary>
    public static void Mast(Canvas canvas, double x, double foot, int high)
    {
        for (int i = 0; i < high - 3; i += 5)
        {
            // Half the mast's width at this height and at the next brace, narrowing to nothing at
            // the top. For a height of 20 it is 3.5, 2.625, 1.75 and 0.875. Without the cast to
            // double the division would give 0 and the braces would not narrow.
            double half = 3.5 * (1 - i / (double)high), next = 3.5 * (1 - (i + 5) / (double)high);
            canvas.Stroke(x - half, foot - i, x + next, foot - i - 5, "stone2");
            canvas.Stroke(x + half, foot - i, x - next, foot - i - 5, "stone2");
        }
        foreach (double side in new[] { -3.5, 3.5 }) canvas.Stroke(x + side, foot, x, foot - high, "stone3");
        canvas.Fill(Ball(x + 0.5, foot - high, 1.6), "rust3-5", 1);
    }

    /// <summary>A tank on legs.</summary>
    public static void WaterTower(Canvas canvas, double x, double foot, int high, int seed)
    {
        // Legs end 4 rows above the tank's lower edge and are painted first, so the tank hides
        // their ends. The tank's foot lies 24 rows below the top, so legs show only when high is
        // more than that.
        foreach (var (from, to) in new[] { (1, 4), (23, 20), (9, 10), (15, 14) }) canvas.Put(Limb(x + from, foot, 1.1, x + to, foot - high + 20, 1), "rusty");
        Drum(canvas, x + 1, foot - high + 24, 22, 16, "steel", 7);
        // Drum paints its body and then its lid, so the part before the last is the body. This has
        // to run before the roof is added, which would shift the count.
        canvas.Rust(seed, 0.6, canvas.LastPart - 1);
        canvas.Fill(Plate([(x - 1, foot - high + 9), (x + 12, foot - high), (x + 25, foot - high + 9), (x + 12, foot - high + 12)]), "steel", (px, _) => 5.4 - (px - x) / 7, Edge.Ink);
    }

    /// <summary>Cloth that hangs from a beam, with a notch below.</summary>
    public static void Banner(Canvas canvas, double x, double y, int wide, int high, Ramp ramp)
    {
        canvas.Put(Plate([(x, y), (x + wide, y), (x + wide, y + high), (x + wide / 2.0, y + high - 3), (x, y + high)], 0, 1), ramp, shadow: 1);
    }

    /// <summary>The frame over a shaft, with its wheel.</summary>
    public static void Headframe(Canvas canvas, double x, double foot, int high)
    {
        canvas.Put(Limb(x + 18, foot, 1.6, x + 3, foot - high + 8, 1.4), "rusty");
        foreach (int side in new[] { -8, 8 }) canvas.Put(Limb(x + side, foot, 1.6, x + side / 3.0, foot - high + 6, 1.4), "rusty");
        // y / 10 is a whole number, so bars at 12, 23 and 34 reach 6, 5 and 4 pixels to each side
        // and follow the legs inwards. A height of 22 or less gets none.
        for (int y = 12; y < high - 10; y += 11) canvas.Put(Limb(x - 7 + y / 10, foot - y, 1, x + 7 - y / 10, foot - y, 1), "rusty");
        canvas.Fill(Ball(x, foot - high + 6, 8), "gun", 3, Edge.Ink);
        canvas.Fill(Ball(x, foot - high + 6, 6), "dusk", 0);
        for (int i = 0; i < 3; i++)
        {
            // 1.047 radians is 60 degrees, and each stroke crosses the whole wheel, so three
            // strokes make six spokes. The 0.3 tilts them off the level.
            double dx = Angle.Cos(i * 1.047 + 0.3) * 6, dy = Angle.Sin(i * 1.047 + 0.3) * 6;
            canvas.Stroke(x - dx, foot - high + 6 - dy, x + dx, foot - high + 6 + dy, "stone3");
        }
        canvas.Put(Ball(x, foot - high + 6, 2), "steel");
    }

    /// <summary>Trodden earth between the walls.</summary>
    public static void Yard(Canvas canvas, double left, double right, double foot, int deep) =>
        canvas.Fill(Block(left, foot - deep, right - left, deep), "sand2-4", (x, y) => 1.1 + 1.5 * Noise.Spots(x, y, 9, 4), Edge.Ink);

    /// <summary>Lies on whatever is there, thin at its lower edge.</summary>
    public static void Snow(Canvas canvas, double x, double top, int wide, int high, int seed)
    {
        // The wavy lower edge, used both to cut the shape and to shade its last row, so the two
        // match. With top 10, high 8 and noise of 0.5 it lies at 15.
        double Hem(double px) => top + high - 1 - 4 * Noise.Spots(px, 0, 5, seed);
        canvas.Fill(Block(x - 1, top - 2, wide + 2, high + 2, 0.8).Where((px, py) => py < Hem(px)), "stone3 blue4 stone5-6",
            (px, py) => py > Hem(px) - 1 ? 1 : px > x + wide - 3 || Noise.Spots(px, py, 7, seed) < 0.3 ? 2 : 3, Edge.Ink);
    }

    /// <summary>A heap of coal, scrap or stones.</summary>
    public static void Heap(Canvas canvas, double x, double foot, int wide, int high, Ramp ramp, int seed)
    {
        for (int row = high / 4; row >= 0; row--)
        {
            // Rows shrink upwards: for a width of 40 and a height of 12 the halves are 20, 15, 10
            // and 5. The 4 added to high keeps the top row from shrinking to nothing. Rows are
            // painted from the top down, so lower lumps lie in front, and the shade falls from
            // +0.5 at the left to about -0.7 at the right.
            double half = wide / 2.0 * (1 - row * 4.0 / (high + 4));
            for (double at = -half; at <= half; at += 4)
                canvas.Put(Ball(x + at + 2 * Noise.Hash((int)at, row, seed), foot - 2.5 - row * 4, 2.6 + Noise.Hash(row, (int)at, seed), 2.6), ramp,
                    add: -1.2 * (at + half) / (2 * half + 1) + 0.5, edge: Edge.Soft);
        }
    }
}
