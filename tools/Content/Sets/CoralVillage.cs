/*
 * Paints one house for each width from 2 to 6 and hands each over under a name that ends in its
 * width. The width is the only input: it decides size, colours, number of domes and, through the
 * noise, waves and lit windows. ShellHouse works from back to front, with coral behind, then
 * domes, doorway and waves, and coral again in front.
 */
using static Vantor.ContentTool.Shape;

namespace Vantor.ContentTool;

/// <summary>珊瑚村: domes like shells that stand in the sea up to their windows. The reef has grown onto them.</summary>
static class CoralVillage
{
    static readonly string[] Shells = ["ink teal1-5", "ink violet1-4", "ink blue1-4"], Reef = ["rust2-5", "violet1-4", "teal2-5"];

    public static void Draw(Output output)
    {
        for (int wide = 2; wide <= 6; wide++) ShellHouse(output, wide);
    }

    static void ShellHouse(Output output, int wide)
    {
        var lot = new Lot(wide, 3, 18);
        Canvas canvas = lot.Canvas;
        double foot = lot.Foot, right = lot.Right;
        Landmarks.Coral(canvas, 7, foot - 8, 26 + wide, Reef[wide % 3]);
        if (wide > 2) Landmarks.Coral(canvas, right - 8, foot - 12, 30, Reef[(wide + 1) % 3]);

        // A wide house is two that have grown together.
        double main = wide > 4 ? 16 + wide * 3.2 : right / 2 - 2, middle = wide > 4 ? right - main - 2 : right / 2;
        if (wide > 4) Dome(main * 0.75 + 1, main * 0.75, 24, Shells[(wide + 1) % 3]);
        Dome(middle, main, wide > 2 ? 42 : 34, Shells[wide % 3]);

        // The sea goes in and out below.
        canvas.Fill(Block(middle - 7, foot - 13, 14, 13, 0).And(Ball(middle, foot - 13, 7)), "bone", 3.4, Edge.Ink);
        canvas.Fill(Block(middle - 5, foot - 12, 10, 12, 0).And(Ball(middle, foot - 12, 5)), "ink teal1-2", (_, y) => y > foot - 5 ? 2 : 0.6, Edge.Ink);
        // A wave ends at most 4 pixels after its start, and the next may start after 5, so they
        // stay apart.
        for (int x = 2; x < right - 4; x += 5)
            if (Noise.Hash(x, wide, 3) > 0.3) canvas.Stroke(x, foot - 1, x + 2 + (int)(Noise.Hash(x, wide, 4) * 3), foot - 1, "teal5");
        Landmarks.Coral(canvas, right - 5, foot, 15, Reef[(wide + 2) % 3]);
        if (wide > 3) Landmarks.Coral(canvas, 5, foot, 13, Reef[wide % 3]);
        lot.HandOver(output, "珊瑚村民居" + wide);

        void Dome(double x, double half, double high, Ramp shell)
        {
            double rim = foot - 11;
            // The ribs of a shell all begin at its crown.
            canvas.Put(Ball(x, rim, half, high).Where((_, y) => y < rim + 1), shell, gain: 0.9, texture: (px, py) =>
                Math.Abs((px - x) / Math.Sqrt(Math.Max(0.04, 1 - (rim - py) * (rim - py) / (high * high))) / half * 4 % 1) < 0.16 ? -0.9 : 0);
            canvas.Fill(Block(x - half, rim, half * 2, 11, 0), "stone2-6", (px, py) =>
                3.4 - (px - x) / half * 0.6 - (py > foot - 3 - 4 * Noise.Spots(px, py, 5, wide) ? 1.8 : 0), Edge.Ink);
            // This band lies over the seam between dome and wall.
            canvas.Fill(Block(x - half - 1, rim - 1, half * 2 + 2, 3, 0), "bone", 3.6, Edge.Ink);
            foreach (int side in new[] { -1, 1 }) Porthole(x + side * half * 0.45, rim - high * 0.34, Noise.Hash((int)x, wide, side + 5) > 0.35);
        }

        void Porthole(double x, double y, bool lit)
        {
            canvas.Fill(Ball(x, y, 4.4), "brass", 3, Edge.Ink);
            canvas.Fill(Ball(x, y, 2.7), lit ? "rust4-6 stone6" : "teal1-4", (px, py) => px + py < x + y ? 2.2 : 1.2, Edge.Ink);
        }
    }
}
