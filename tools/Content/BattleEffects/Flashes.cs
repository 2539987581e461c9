/*
 * Paints the short animations of muzzle fire and impact as arrays of pictures, in which the index
 * is the time. No picture state is shared: callers pass sizes and ramps, and shape, size and place
 * follow from the frame number. Flames, bolts and rays go onto a Canvas in layers, the widest at
 * ramp step 0 first, so that the narrower, higher steps stay visible on top. Rings and the slash
 * are computed pixel by pixel with Picture.Map instead. Where Noise.Hash gets the frame as an
 * argument a thing jumps between pictures; where it does not, the thing keeps its course.
 */
using static Vantor.ContentTool.Shape;

namespace Vantor.ContentTool;

/// <summary>What leaves a muzzle, to the left, and what strikes: flames, lightning, rings, sparks. One picture for each frame.</summary>
public static class Flashes
{
    /// <summary>
    /// Separate from the flame's ramp, so smoke stays the same whatever colours the caller picks.
    /// </summary>
    static readonly Ramp Smoke = "stone2-4";

    /// <summary>Two pictures of fire, then smoke. A cannon recoils at the second and its shell leaves at the third.</summary>
    /// <param name="colors">From the outer flame to the middle.</param>
    public static Picture[] Muzzle(int width, int height, Ramp colors)
    {
        return [.. Enumerable.Range(0, 5).Select(frame =>
        {
            var canvas = new Canvas(width, height);
            // The muzzle sits two pixels from the right edge and everything is measured leftwards
            // from it. Length and height are 0 in the last two pictures, which hold smoke alone.
            double x = width - 2, y = height / 2.0, length = width * new[] { 0.55, 0.92, 0.66, 0, 0 }[frame], high = height * new[] { 0.3, 0.36, 0.18, 0, 0 }[frame];
            // The third picture paints only the two outer layers, so the hot middle goes out
            // before the flame does.
            if (frame < 3)
                for (int layer = 0; layer < 4 - (frame == 2 ? 2 : 0); layer++)
                {
                    // The layer number is also the ramp step. Canvas clamps steps to the ramp, so
                    // a ramp with fewer than four colours repeats its last one.
                    double size = new[] { 1, 0.74, 0.45, 0.22 }[layer], reach = length * new[] { 1, 0.86, 0.7, 0.55 }[layer];
                    canvas.Fill(Flame(x, y, reach, high * size), colors, layer);
                }
            if (frame >= 2)
                foreach (var (dx, dy, radius) in new[] { (0.18, -0.14, 0.15), (0.38, -0.2, 0.18), (0.56, -0.1, 0.14), (0.3, 0.1, 0.12) })
                {
                    // Puffs shrink by the factors 1.25, 0.83 and 0.41. At height 20 the puff of
                    // 0.15 has radius 3.75, 2.49, then 1.23; at 0.8 or less it is left out.
                    double left = radius * height * (1.25 - (frame - 2) * 0.42);
                    // Put after the flame, so smoke covers it in the third picture. The puffs rise
                    // 1.6 pixels a picture.
                    if (left > 0.8) canvas.Put(Ball(x - width * dx, y + height * dy - (frame - 2) * 1.6, left), Smoke, edge: Edge.None);
                }
            return canvas.Finish(outlined: false);
        })];
    }

    /// <summary>
    /// Walks the upper edge out to the tip and the lower edge back. The teeth below stand at other
    /// distances and are a tenth flatter, so the flame is not a mirror image of itself.
    /// </summary>
    static Shape Flame(double x, double y, double length, double high) => Plate(
    [
        (x, y - high * 0.3), .. new[] { (0.25, 0.55), (0.34, 1), (0.5, 0.45), (0.66, 0.72), (0.78, 0.25), (1, 0.05) }.Select(at => (x - length * at.Item1, y - high * at.Item2)),
        .. new[] { (0.78, 0.28), (0.62, 0.66), (0.48, 0.42), (0.36, 0.92), (0.22, 0.5) }.Select(at => (x - length * at.Item1, y + high * at.Item2 * 0.9)), (x, y + high * 0.3),
    ], 0.2, 1);

    /// <summary>A gun that fires on: the flash jumps, comes and goes.</summary>
    public static Picture[] Burst(int width, int height)
    {
        Picture[] flash = Muzzle(width, height, "rust3 rust5-6 stone6"), low = Muzzle(width * 3 / 4, height * 3 / 4, "rust3 rust5-6 stone6");
        // The three-quarter picture is moved by the missing quarter in width and half of that in
        // height, so both muzzles meet: at 40 by 16, a picture of 30 by 12 goes to (10, 2).
        Picture small = new Picture(width, height).Draw(low[1], width / 4, height / 8);
        // Ends on the smoke of the fourth picture. Repeated entries are the same Picture object,
        // so changing one changes its twin.
        return [flash[0], flash[1], small, flash[0], flash[1], small, flash[3]];
    }

    /// <summary>A stream of balls that grow on their way: fire, frost or gas.</summary>
    public static Picture[] Stream(int width, int height, Ramp[] ages)
    {
        const int balls = 13;
        return [.. Enumerable.Range(0, 8).Select(frame =>
        {
            var canvas = new Canvas(width, height);
            // The front reaches 0.25, 0.5, 0.75 and then 1. From the seventh picture the back
            // follows, at a third and two thirds, so the stream lets go of the nozzle first.
            double front = Math.Min(1, (frame + 1) / 4.0), back = Math.Max(0, (frame - 5) / 3.0);
            // From the far end to the nozzle, so the small near balls lie on the large far ones.
            for (int i = balls - 1; i >= 0; i--)
            {
                // Odd pictures shift the balls by half a gap, which reads as flow. The largest
                // value is 12.5 / 13, or 0.96, so it stays below 1.
                double along = (i + frame % 2 * 0.5) / balls;
                if (along > front || along < back) continue;
                double radius = 1.8 + along * height * 0.32 * (0.8 + 0.4 * Noise.Hash(i, frame, 5));
                // Halving the frame number holds the sway for two pictures, while the radius
                // changes in each.
                double sway = (Noise.Hash(i, frame / 2, 6) - 0.5) * along * height * 0.4;
                // Taking 0.01 off the length keeps the index in range: with three ages, 0.96 *
                // 2.99 gives 2, the last. The array must not be empty.
                canvas.Put(Ball(width - 3 - along * (width - height * 0.45), height / 2.0 + sway, radius), ages[(int)(along * (ages.Length - 0.01))], add: 0.4, edge: Edge.None);
            }
            return canvas.Finish(outlined: false);
        })];
    }

    /// <summary>From the sky into the ground.</summary>
    public static Picture[] Lightning(int width, int height, Ramp colors)
    {
        return [.. new[] { 2.2, 2.8, 1.6, 2.4, 0.8 }.Select((thick, frame) =>
        {
            var canvas = new Canvas(width, height);
            List<(double X, double Y)> points = [(width / 2.0, 0)];
            // A joint every 7 rows, each wandering from the one before. The clamp needs a width of
            // at least 10, or Math.Clamp throws.
            for (int y = 6; y < height - 4; y += 7)
                points.Add((Math.Clamp(points[^1].X + 12 * (Noise.Hash(y, frame, 3) - 0.5), 5, width - 5), y));
            // The last joint is fixed, so the bolt strikes the middle however far it wandered.
            points.Add((width / 2.0, height - 2));
            for (int layer = 0; layer < 3; layer++)
            {
                double wide = new[] { thick + 1.4, thick, thick * 0.45 }[layer];
                for (int i = 1; i < points.Count; i++) canvas.Fill(Limb(points[i - 1].X, points[i - 1].Y, wide, points[i].X, points[i].Y, wide), colors, layer);
                // Every third joint throws a branch towards the other side of the middle, which
                // keeps it in the picture. The end on the ground gets none.
                for (int i = 2; i < points.Count - 1; i += 3)
                    canvas.Fill(Limb(points[i].X, points[i].Y, wide * 0.6, points[i].X + (points[i].X < width / 2.0 ? 5 : -5), points[i].Y + 7, 0.3), colors, layer);
            }
            return canvas.Finish(outlined: false);
        })];
    }

    /// <summary>Rings that spread. Seen from the side they are flat.</summary>
    /// <param name="colors">Rim, ring.</param>
    public static Picture[] Rings(int width, int height, Ramp colors, int frames = 6)
    {
        return [.. Enumerable.Range(0, frames).Select(frame => Picture.Map(width, height, (x, y) =>
        {
            // Both axes run from -1 to 1, so a picture wider than high turns the circles into flat
            // ellipses.
            double u = (x + 0.5) / width * 2 - 1, v = (y + 0.5) / height * 2 - 1, far = Math.Sqrt(u * u + v * v);
            for (int ring = 0; ring < 3; ring++)
            {
                // Rings follow 0.28 apart. In the last picture the radii are 1.1, 0.82 and 0.54,
                // and the first is dropped below for being over 0.93.
                double radius = (frame + 1.0) / frames * 1.1 - ring * 0.28, off = (far - radius) * Math.Min(width, height) / 2;
                if (radius is > 0.08 and < 0.93 && off is > -1 and < 1.9) return off < 0.9 ? colors[1] : colors[0];
            }
            return Color.None;
        }))];
    }

    /// <summary>A star of rays with flying sparks.</summary>
    /// <param name="colors">Outside, middle, core.</param>
    public static Picture[] Sparks(int size, Ramp colors, int rays = 8)
    {
        double middle = size / 2.0;
        return [.. Enumerable.Range(0, 5).Select(frame =>
        {
            var canvas = new Canvas(size, size);
            double reach = size * new[] { 0.24, 0.46, 0.38, 0.2, 0 }[frame];
            // The last picture has no reach and shows only sparks.
            for (int layer = 0; layer < 3 && reach > 0; layer++)
            {
                double share = new[] { 1, 0.7, 0.4 }[layer];
                // Odd rays are shorter. With an odd number of rays the first and last, both long,
                // become neighbours.
                for (int ray = 0; ray < rays; ray++)
                    canvas.Fill(Limb(0, 0, size * 0.075 * share + 0.3, reach * share * (ray % 2 == 0 ? 1 : 0.6), 0, 0.3).At(middle, middle, ray * 360.0 / rays + 11), colors, layer);
            }
            for (int i = 0; frame > 0 && i < 9; i++)
            {
                // The frame is not in the noise, so a spark keeps its direction and only its
                // distance grows.
                double turn = 6.283 * Noise.Hash(i, 1, 9), far = size * (0.16 + 0.08 * frame) * (0.7 + 0.5 * Noise.Hash(i, 2, 9));
                // The fall grows with the square of the time: at size 50 it is 0.3 pixels in the
                // second picture and 4.8 in the last.
                double x = middle + Angle.Cos(turn) * far, y = middle + Angle.Sin(turn) * far + frame * frame * size * 0.006;
                // Two pixels wide at first, then a single one in the outermost colour.
                canvas.Stroke(x, y, x + (frame < 3 ? 1 : 0), y, colors, frame < 3 ? 1 : 0);
            }
            return canvas.Finish(outlined: false);
        })];
    }

    /// <summary>A blade's way through the air, from the upper right to the lower left.</summary>
    public static Picture[] Slash(int size, Ramp colors)
    {
        // The start and end of the visible stretch of the arc. The blade's front runs ahead, then
        // the tail catches up.
        return [.. new[] { (0.0, 0.35), (0.0, 0.8), (0.3, 1.0), (0.7, 1.0) }.Select(part => Picture.Map(size, size, (x, y) =>
        {
            // A crescent: between two circles whose middles lie apart.
            double dx = x + 0.5 - size * 0.1, dy = y + 0.5 - size * 0.08, outer = size * 0.88 - Math.Sqrt(dx * dx + dy * dy);
            // The second circle's middle lies further to the upper left, so the crescent is
            // thickest halfway along and thinner towards its ends.
            double ix = dx + size * 0.2, iy = dy + size * 0.2, inner = Math.Sqrt(ix * ix + iy * iy) - size * 0.98;
            // The smaller distance to the two circles is 0 on either edge and largest between
            // them, so the ramp climbs towards the middle line.
            double along = Angle.Of(dx, dy) / (Math.PI / 2), thin = Math.Min(outer, inner);
            if (thin < 0 || along < part.Item1 || along > part.Item2) return Color.None;
            return colors.At(thin * 0.9);
        }))];
    }
}
