/*
 * Draws the looping effects that stay round a figure, each as a row of pictures. The public
 * methods hand a drawing function to Loop, which calls it once for each frame with a fresh canvas
 * and a time from 0 up to, but not including, 1. For the loop to close without a jump, whatever
 * moves must be back at its start at time 1, by a remainder or a full sine wave. Noise.Hash takes
 * fixed numbers instead of the time, so each piece keeps its own place and phase through all
 * frames.
 */
using static Vantor.ContentTool.Shape;

namespace Vantor.ContentTool;

/// <summary>What stays round somebody: healing, strength, fire, frost, smoke. All run in a loop.</summary>
public static class Auras
{
    /// <summary>
    /// Time moves in steps of 0.125, so the limits 0.25, 0.5 and 0.75 in Beacon fall on whole
    /// frames.
    /// </summary>
    const int Frames = 8;

    /// <summary>Small signs that rise, or fall, and grow pale.</summary>
    /// <param name="sign">Typed pixels of one sign: digits for the steps of the colours.</param>
    public static Picture[] Signs(int width, int height, string sign, Ramp young, Ramp old, int count = 9, bool falls = false)
    {
        // Rows are parted by '/', and the first one gives the width: ".1./101/.1." is 3 wide and 3
        // high.
        int wide = sign.Split('/')[0].Length, high = sign.Split('/').Length;
        return Loop(width, height, (canvas, time) =>
        {
            for (int i = 0; i < count; i++)
            {
                // The hash shifts the phase and the remainder wraps it: 0.7 at time 0.5 gives 0.2.
                // Falling turns only the way round; the colour still follows age.
                double age = (Noise.Hash(i, 1, 5) + time) % 1, up = falls ? 1 - age : age;
                // Each sign has a strip of its own, and for a hash from 0 to 1 it stays between
                // 0.2 and 0.8 of it.
                double x = (width - wide) * (i + 0.2 + 0.6 * Noise.Hash(i, 2, 5)) / count;
                canvas.Type(x, (1 - up) * (height - high), sign, age < 0.6 ? young : old);
            }
        });
    }

    /// <summary>One sign that bobs and flashes.</summary>
    public static Picture[] Beacon(int width, int height, string sign, Ramp calm, Ramp bright)
    {
        int wide = sign.Split('/')[0].Length;
        // The sign stands 2 pixels lower in frames 3 to 5, as both limits are excluded, and is
        // bright in frames 0 to 3.
        return Loop(width, height, (canvas, time) => canvas.Type((width - wide) / 2, time is > 0.25 and < 0.75 ? 2 : 0, sign, time < 0.5 ? bright : calm));
    }

    /// <summary>Tongues of fire along the ground.</summary>
    public static Picture[] Flames(int width, int height)
    {
        return Loop(width, height, (canvas, time) =>
        {
            int tongues = width / 8;
            // Layers go from large to small, because the later ones are painted over the earlier;
            // the other way round, the outer flame would hide the inner ones.
            for (int layer = 0; layer < 3; layer++)
                for (int i = 0; i < tongues; i++)
                {
                    double beat = Angle.Sin((time + Noise.Hash(i, 1, 7)) * 2 * Math.PI), size = new[] { 1, 0.66, 0.34 }[layer];
                    // With a hash from 0 to 1, the largest layer reaches between 0.24 and 0.94 of
                    // the height.
                    double x = 5 + (width - 10) * (i + 0.5) / tongues, high = height * (0.42 + 0.34 * Noise.Hash(i, 2, 7) + 0.18 * beat) * size, half = 4.6 * size;
                    canvas.Fill(Lump([(x - half, height - 4), (x - half * 0.7, height - 4 - high * 0.4), (x + beat * 2, height - 3 - high), (x + half * 0.8, height - 4 - high * 0.36), (x + half, height - 4)], 0.6, 2, 0),
                        "rust3 rust5 rust6", layer);
                }
        });
    }

    /// <summary>Ice round the feet, and flakes in the air.</summary>
    public static Picture[] Frost(int width, int height)
    {
        return Loop(width, height, (canvas, time) =>
        {
            // The spikes, one for every 6 pixels, do not use the time and stand still; only the
            // flakes below move.
            for (int i = 0; i < width / 6; i++)
            {
                double x = 4 + i * 6, high = 5 + 8 * Noise.Hash(i, 3, 8);
                canvas.Put(Plate([(x - 2, height - 2), (x - 1.4 + Noise.Hash(i, 4, 8) * 3, height - 2 - high), (x + 3, height - 2)], 0.2, 1.6), "blue2-4 stone6", add: 0.4);
            }
            for (int i = 0; i < 9; i++)
            {
                double age = (Noise.Hash(i, 1, 8) + time) % 1, x = 3 + (width - 7) * Noise.Hash(i, 2, 8), y = age * (height - 9);
                canvas.Type(x, y, i % 2 == 0 ? ".1./101/.1." : "0", "stone6 blue4");
            }
        });
    }

    /// <summary>From a damaged tank.</summary>
    public static Picture[] Smoke(int width, int height, Ramp ramp)
    {
        return Loop(width, height, (canvas, time) =>
        {
            // Ages lie 0.2 apart and the oldest is drawn first, so young puffs cover it. At time
            // 0.5 the order is 0.9, 0.7, 0.5, 0.3, 0.1.
            foreach (var (age, i) in Enumerable.Range(0, 5).Select(i => (Age: (i / 5.0 + time) % 1, i)).OrderByDescending(puff => puff.Age))
            {
                // The radius grows from 9 to 29 percent of the width. Up to age 0.45 the limit in
                // the filter below is not above zero, so holes open only later.
                double radius = width * (0.09 + 0.2 * age), x = width * (0.34 + 0.3 * age + 0.2 * (Noise.Hash(i, 1, 6) - 0.5)), y = height - 4 - age * (height - width * 0.45);
                // It thins out as it rises.
                Shape puff = Ball(x, y, radius).Where((px, py) => Noise.Spots(px - x, py - y, 3.2, 6 + i) > (age - 0.45) * 1.5);
                canvas.Put(puff, ramp, add: age, edge: Edge.None);
            }
        });
    }

    /// <summary>
    /// Time 1 is left out, since it would show frame 0 a second time.
    /// </summary>
    static Picture[] Loop(int width, int height, Action<Canvas, double> draw) => [.. Enumerable.Range(0, Frames).Select(frame =>
    {
        var canvas = new Canvas(width, height);
        draw(canvas, (double)frame / Frames);
        return canvas.Finish(outlined: false);
    })];
}
