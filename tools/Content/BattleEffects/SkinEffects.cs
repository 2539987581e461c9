/*
 * Paints the shots, hits and glows of the skin families and of a nuclear set, and enters them in
 * one sheet under names made of family, kind and number. Draw is the way in: it picks ramps, sizes
 * and seeds, calls the painters and gives most entries a pivot, the point of the picture that
 * marks its place. The painters return finished pictures and keep nothing between calls. Billows
 * of fire and sand come from Explosion puffs drawn straight onto a Picture, while light is layered
 * on a Canvas. Constants for picture size and ground height serve both painters and pivots, so
 * they must change together.
 */
using static Vantor.ContentTool.Shape;

namespace Vantor.ContentTool;

/// <summary>Shots and hits of tanks in a skin: lightning, desert sand, and rings of light. All point to the left.</summary>
static class SkinEffects
{
    public static void Draw(Output output)
    {
        Sheet sheet = output.Sheet("../VehicleSkins/Effects", Output.Battle);
        foreach (var (family, ramp) in new[] { ("thunder", "blue3-4 stone6"), ("desert", "sand2 sand6 stone6") })
        {
            // Strength and seed rise together. The pivot is halfway between the arc's fixed ends
            // at (14, 4) and (14, 20).
            for (int i = 0; i < 3; i++) sheet.Add($"{family}_arc{i}", Arc(ramp, i, new[] { 2, 5, 9 }[i]), (14, 12));
            for (int i = 0; i < 2; i++)
            {
                sheet.Add($"{family}_shot{i}", Bolt(ramp, i, 1), (4, 8.5));
                // The same bolt at 0.42 of the size. Its canvas is 8 high, so the pivot lies at
                // half of that.
                sheet.Add($"{family}_dart{i}", Bolt(ramp, i, 0.42), (2, 4));
            }
            Add($"{family}_hit", Impact(ramp, isSand: family == "desert"), (HitWide / 2, HitGround + 3));
        }
        for (int i = 0; i < 2; i++)
        {
            // From the first picture to the second the outer ring grows from 8 to 9 and the inner
            // shrinks from 5 to 4.
            sheet.Add($"no6_shot{i}", Rings(20, 20, [8 + i, 5 - i]));
            sheet.Add($"no6_dart{i}", Rings(12, 12, [4 + i]));
        }
        // One list of radii for each picture, largest first, because Rings lets the first match
        // win.
        double[][] waves = [[10], [24, 13], [38, 27, 15], [48, 36, 22], [54, 44]];
        // The star is laid over the rings. Its reach rises to 46 in the third picture and falls
        // again, and the picture number as seed makes its rays jump.
        Add("no6_hit", [.. waves.Select((radii, i) => Rings(LightSize, LightSize, radii).Draw(Star("teal3-5 stone6", LightSize, new[] { 12, 34, 46, 20, 0 }[i], i), 0, 0))], (LightSize / 2, LightSize / 2));
        foreach (var (family, ramp) in new[] { ("thunder", "blue3-4 stone6"), ("desert", "sand2 sand6 stone6"), ("no6", "teal3-5 stone6") })
        {
            Add($"{family}_glow", [.. new[] { 2.4, 3.6, 5 }.Select(radius => Glow(ramp, radius))], (7, 7));
            Add($"{family}_flash", [Star(ramp, 25, 11, 7)], (12.5, 12.5));
            Add($"{family}_spark", [Star(ramp, 19, 5, 3), Star(ramp, 19, 8, 4), Star(ramp, 19, 9, 8)], (9.5, 9.5));
        }

        // The pivot is on the ground line, not in the middle of the picture, so the cloud stands
        // where the blast was.
        Add("nuclear_cloud", Mushroom(14), (CloudWide / 2, CloudGround));
        for (int i = 0; i < 2; i++)
        {
            sheet.Add($"nuclear_warhead{i}", Warhead(1, i), (1, 7));
            sheet.Add($"nuclear_shell{i}", Warhead(0.6, i), (1, 4.5));
        }
        Add("nuclear_core", [.. new[] { 3.0, 4.6, 6.4 }.Select(radius => Glow("rust2 rust4 stone6", radius))], (7, 7));
        Add("nuclear_rock", [.. Enumerable.Range(0, 4).Select(Rock)], (5, 5));

        // Numbers the pictures from 0 after the name and gives them one pivot, so an animation
        // doesn't shift while it plays.
        void Add(string name, Picture[] frames, (double, double) pivot)
        {
            for (int i = 0; i < frames.Length; i++) sheet.Add(name + i, frames[i], pivot);
        }
    }

    /// <summary>
    /// The middle is at 55 and the widest wave has radius 54, so it just fits.
    /// </summary>
    const int LightSize = 110;
    /// <summary>
    /// The 20 rows under the ground line are for the front of the ground ring, which runs lower
    /// than the line.
    /// </summary>
    const int CloudWide = 200, CloudHigh = 160, CloudGround = 140;

    /// <summary>A ring runs over the ground, a stem rises, and a crown rolls over it.</summary>
    static Picture[] Mushroom(int frames) => [.. Enumerable.Range(0, frames).Select(frame =>
    {
        const double middle = CloudWide / 2;
        // Fast at first, then slowing: a third of the way through, growth is already 1 - 0.5³, or
        // 0.875, and it is complete at two thirds. At least two frames are needed, or this divides
        // zero by zero.
        double time = (double)frame / (frames - 1), grown = 1 - Math.Pow(1 - Math.Min(1, time * 1.5), 3);
        var picture = new Picture(CloudWide, CloudHigh);
        var fire = new Explosion(104, 1, 12, Explosion.Fire);
        // The rear half of the ring goes down before stem and crown, the front half after them, so
        // the ring passes round the stem.
        Ring(behind: true);
        for (int i = 0; i < 11; i++)
        {
            // Each puff of the stem starts 0.03 after the one below it, so the stem is built from
            // the ground up.
            double age = time * 1.25 - 0.03 * i;
            // Puff numbers are kept apart: the crown has 0 to 26, the stem 40 to 50 and the ring
            // 60 to 93. More puffs in one group must not run into the next.
            if (age > 0) fire.DrawPuff(picture, 40 + i, middle + (Noise.Hash(i, 1, 3) - 0.5) * 12, CloudGround - 6 - i * 7.2 * grown, 13 + 4 * Noise.Hash(i, 2, 3), Math.Min(1, age * 0.94));
        }
        // From the rear and the edges to the middle, which burns longest.
        foreach (int i in Enumerable.Range(0, 27).OrderByDescending(i => Math.Abs(i % 9 - 4)).ThenBy(i => i / 9))
        {
            // Dividing whole numbers is meant for the row. The outermost columns start 0.05 later
            // than the middle one.
            double across = (i % 9 - 4) / 4.0, row = i / 9, age = time - 0.02 - 0.05 * Math.Abs(across);
            // The crown opens from a quarter of its width, and upper rows are narrower. Edge puffs
            // age by the factor 1.02 and middle ones by 0.92, so at the end the ages are about
            // 0.95 and 0.90.
            if (age > 0) fire.DrawPuff(picture, i, middle + across * (58 - 6 * row) * (0.25 + 0.75 * grown),
                CloudGround - 10 - (72 + 9 * row + 14 * Math.Sqrt(1 - across * across * 0.9)) * grown - 6 * time, (15 + 6 * Noise.Hash(i, 3, 3)) * (0.5 + 0.5 * grown), Math.Min(1, age * (0.92 + 0.1 * Math.Abs(across))));
        }
        Ring(behind: false);
        return picture;

        void Ring(bool behind)
        {
            for (int i = 0; i < 34; i++)
            {
                // The ring's age runs half as fast again as the cloud's, so with 14 pictures it is
                // gone from the tenth on. The first picture shows nothing but the ring.
                double turn = i * Math.Tau / 34, far = (8 + 78 * grown) * (0.86 + 0.14 * Noise.Hash(i, 5, 3)), age = time * 1.5;
                // The comparison with zero is made first, then matched with the wanted half; y
                // grows downwards, so a negative sine is the rear. The factor 0.14 lays the circle
                // flat on the ground.
                if (Angle.Sin(turn) < 0 == behind && age < 1) fire.DrawPuff(picture, 60 + i, middle + Angle.Cos(turn) * far, CloudGround + Angle.Sin(turn) * far * 0.14 - 5, 5 + (3 + 5 * Noise.Hash(i, 6, 3)) * grown, 0.1 + age * 0.9);
            }
        }
    })];

    /// <summary>A red nose, steel bands, fins, and fire behind it.</summary>
    static Picture Warhead(double size, int frame)
    {
        var canvas = new Canvas((int)(44 * size), (int)(14 * size), size);
        // The fire is painted first and the hull covers its root. In the second picture the outer
        // tip moves from 37 to 43, still within the 44 units.
        canvas.Fill(Plate([(27, 4), (37 + 6 * frame, 7), (27, 10)], 0.3, 1), "rust5");
        canvas.Fill(Plate([(27, 5.4), (34 + 4 * frame, 7), (27, 8.6)], 0.3, 1), "stone6");
        canvas.Put(Limb(9, 7, 3.2, 25, 7, 3.2), "steel", add: 0.2);
        // Comes after the hull, to cover its rounded front end.
        canvas.Put(Plate([(1.4, 7), (6, 4), (10, 3.4), (10, 10.6), (6, 10)], 0.3, 3), "rust2-5", add: 0.4);
        foreach (int x in new[] { 15, 20 }) canvas.Put(Block(x, 3.6, 2, 6.8, 0.2, 2), "rust1-4");
        foreach (int y in new[] { 1, 10 }) canvas.Put(Block(23, y, 5, 3, 0.2, 1), "rust1-4", add: 0.3);
        return canvas.Finish();
    }

    static Picture Rock(int turn)
    {
        var canvas = new Canvas(10, 10);
        // Six corners one radian apart nearly close the circle. The noise depends on the corner
        // alone, so all four pictures show the same lump, turned by 0.4 radians each, while the
        // light stays put.
        canvas.Put(Plate([.. Enumerable.Range(0, 6).Select(i => (5 + Angle.Cos(i + turn * 0.4) * (2.6 + Noise.Hash(i, 0, 5) * 1.6), 5 + Angle.Sin(i + turn * 0.4) * (2.4 + Noise.Hash(i, 0, 5) * 1.4)))], 0.2, 2), "dusk stone1-3");
        return canvas.Finish();
    }

    /// <summary>Between the ends of two rails: thin, then thick, then white.</summary>
    static Picture Arc(Ramp ramp, int strength, int seed)
    {
        var canvas = new Canvas(26, 24);
        // Strength 0 is a single bolt and strength 2 is three of them.
        for (int bolt = 0; bolt <= strength; bolt++)
        {
            double x = 14, y = 4;
            for (int i = 1; i <= 4; i++)
            {
                // The fourth joint is fixed at (14, 20), so the bolts meet again at the lower
                // rail. Taking off 0.62, not the 0.5 used elsewhere, pulls the bends to the left.
                double toX = i == 4 ? 14 : 14 + (Noise.Hash(i, bolt, seed) - 0.62) * 15, toY = 4 + i * 4;
                // Only the first bolt gets the second step of the ramp; those added by strength
                // are painted over it in the first step.
                canvas.Fill(Limb(x, y, 0.8 + strength * 0.35, toX, toY, 0.8 + strength * 0.35), ramp, bolt == 0 ? 1 : 0);
                if (strength > 0) canvas.Fill(Limb(x, y, 0.5, toX, toY, 0.5), "stone6");
                (x, y) = (toX, toY);
            }
        }
        return canvas.Finish(outlined: false);
    }

    /// <summary>A head of light with a jagged tail, and a second one of half a step later.</summary>
    static Picture Bolt(Ramp ramp, int frame, double size)
    {
        // Rounded up, so the small size loses no part of its edge: 46 by 17 at 0.42 becomes 20 by
        // 8.
        var canvas = new Canvas((int)Math.Ceiling(46 * size), (int)Math.Ceiling(17 * size), size);
        for (int layer = 0; layer < 3; layer++)
        {
            double thick = new[] { 4.4, 2.8, 1.3 }[layer], x = 7, y = 8.5;
            for (int i = 1; i <= 5; i++)
            {
                // The layer is not in the noise, so the three layers follow one path and lie
                // inside each other.
                double toX = 7 + i * 7.2, toY = 8.5 + (Noise.Hash(i, frame, 6) - 0.5) * 8, now = thick * (1 - i / 6.5);
                // Starts at the width the last piece ended with, so the taper has no steps; the
                // tail ends at about 0.23 of its first width.
                canvas.Fill(Limb(x, y, thick * (1 - (i - 1) / 6.5), toX, toY, now), ramp, layer);
                (x, y) = (toX, toY);
            }
            // Round the same point where the tail begins, and larger than the tail is there, so it
            // hides the blunt start.
            canvas.Fill(Ball(7, 8.5, thick + 1.4, thick + 1), ramp, layer);
        }
        return canvas.Finish(outlined: false);
    }

    /// <summary>
    /// Eight rows are left under the ground for the flattened lower rays: 50 * 0.15 is 7.5.
    /// </summary>
    const int HitWide = 130, HitHigh = 206, HitGround = 198;

    /// <summary>
    /// A star on the ground, whose rays jump from picture to picture. Lightning comes down on it out of the sky; sand is thrown up around it. In the end only sparks
    /// and dust are left.
    /// </summary>
    static Picture[] Impact(Ramp ramp, bool isSand) => [.. Enumerable.Range(0, 5).Select(frame =>
    {
        const double x = HitWide / 2, y = HitGround;
        var canvas = new Canvas(HitWide, HitHigh);
        double reach = new[] { 20, 42, 50, 36, 0 }[frame];
        // Before the star, which then covers the foot of the trunk.
        if (!isSand) Strike(canvas, ramp, x, y, frame);
        // Outer, middle and inner star use the frame as a common seed, so their rays line up. The
        // fourth picture leaves out the inner one, and the last has no star.
        foreach (var (share, step) in new[] { (1.0, 0), (0.72, 1), (0.44, 2) })
            if (reach > 0 && !(frame == 3 && step == 2)) canvas.Fill(Plate(Rays(x, y, reach * share, 15, frame, 0.8, 0.15), 0.3, 1), ramp, step);
        // Sparks start with the third picture. Their noise has no frame in it, so they fly on
        // along their own lines.
        for (int i = 0; frame > 1 && i < 26; i++)
        {
            // Half a turn, and the sine is taken off y below, so sparks go upwards only.
            double far = 14 + frame * 7 * Noise.Hash(i, 1, 8), turn = Math.PI * Noise.Hash(i, 2, 8);
            // Every third spark is a small cross, the others single pixels. The digit 0 is the
            // first step of the ramp, not an empty place.
            canvas.Type(x + Angle.Cos(turn) * far * 1.3, y - Angle.Sin(turn) * far, i % 3 == 0 ? ".0./000/.0." : "0", i % 2 == 0 ? "stone6" : ramp);
        }
        var light = canvas.Finish(outlined: false);
        // The sand is the ground of the picture and the light goes on top; the other way round,
        // billows would hide the star.
        return isSand ? Geyser(x, y, frame).Draw(light, 0, 0) : light;
    })];

    /// <summary>A trunk of lightning with branches. It jumps, and breaks up at the end.</summary>
    static void Strike(Canvas canvas, Ramp ramp, double x, double y, int frame)
    {
        // The trunk comes in from the upper right, 1.6 across for each joint, and its last joint
        // is exactly the point struck. Halving the frame in the noise gives the first two pictures
        // one path and the next two another.
        const int joints = 13;
        double thick = new[] { 1.2, 5.5, 4.4, 2, 0 }[frame];
        if (thick == 0) return;
        for (int layer = 0; layer < 3; layer++)
        {
            double now = thick * new[] { 1, 0.62, 0.3 }[layer];
            for (int i = 0; i < joints; i++)
            {
                // What fades has gaps.
                if (frame == 3 && i % 3 == 1) continue;
                // A joint gives the same point whenever it is asked for, so neighbouring pieces
                // and all layers meet.
                var ((fromX, fromY), (toX, toY)) = (At(i), At(i + 1));
                canvas.Fill(Limb(fromX, fromY, now, toX, toY, now), ramp, layer);
                // Branches grow only in the two strongest pictures, from joints 1, 3, 5, 7 and 9,
                // which leaves the foot clear for the star.
                if (frame is not (1 or 2) || i % 2 == 0 || i > joints - 3) continue;
                // Joints 1, 5 and 9 branch to the left, 3 and 7 to the right.
                double side = i % 4 == 1 ? -1 : 1;
                for (int part = 0; part < 3; part++)
                {
                    // Each part starts where the last one ended and goes at least 3 rows down, so
                    // a branch never climbs.
                    var (nextX, nextY) = (fromX + side * (6 + 5 * Noise.Hash(i, part, 31)), fromY + 3 + 8 * Noise.Hash(part, i, 32));
                    canvas.Fill(Limb(fromX, fromY, now * (0.5 - 0.13 * part), nextX, nextY, now * (0.4 - 0.13 * part)), ramp, layer);
                    (fromX, fromY) = (nextX, nextY);
                }
            }
        }

        (double X, double Y) At(int i) => (x + (joints - i) * 1.6 + (i == joints ? 0 : (Noise.Hash(i, 0, frame / 2 + 20) - 0.5) * 19), y * i / joints);
    }

    /// <summary>Sand bursts up in billows, the middle highest, and the wind takes it.</summary>
    static Picture Geyser(double x, double y, int frame)
    {
        const int puffs = 64;
        var picture = new Picture(HitWide, HitHigh);
        var sand = new Explosion(90, 1, 9, Explosion.Dust);
        // Growth slows as it nears full size: at time 0.45 it is 1 - 0.55², or about 0.7. The last
        // time, 1.1, counts as 1 for growth but still ages the puffs.
        double time = new[] { 0.14, 0.45, 0.75, 0.95, 1.1 }[frame], grown = 1 - Math.Pow(1 - Math.Min(1, time), 2);
        // The highest lie behind.
        foreach (int i in Enumerable.Range(0, puffs).OrderByDescending(i => Noise.Hash(i, 1, 40)))
        {
            // The same noise as in the sorting above, so the order matches the heights. At the
            // sides a puff reaches only 0.45 of what it would in the middle.
            double way = Noise.Hash(i, 1, 40), across = 2 * Noise.Hash(i, 2, 41) - 1, high = 92 * way * (1 - 0.55 * across * across) * grown;
            // Each puff ages at its own pace, so the cloud thins out unevenly and not all at once.
            double age = time * 0.6 + 0.3 * Noise.Hash(i, 3, 42) * time;
            // High puffs spread less to the sides than low ones, which gives the burst a broad
            // foot.
            if (age < 1) sand.DrawPuff(picture, i, x + across * (20 + 30 * grown * (1 - 0.45 * way)), y - 5 - high, (5 + 10 * Noise.Hash(i, 4, 43)) * (0.45 + 0.6 * grown), age);
        }
        return picture;
    }

    /// <summary>The corners of a star with uneven rays.</summary>
    static (double X, double Y)[] Rays(double x, double y, double reach, int rays, int seed, double above = 1, double below = 1) => [.. Enumerable.Range(0, 2 * rays).Select(i =>
    {
        // Even corners are tips, from 0.62 of the reach up; odd ones are notches, from 0.34.
        // Notches must stay shorter than tips, or the star loses its shape.
        double turn = i * Math.PI / rays, far = reach * (i % 2 == 0 ? 0.62 + 0.38 * Noise.Hash(i, seed, 6) : 0.34 + 0.1 * Noise.Hash(i, seed, 7));
        return (x + Angle.Cos(turn) * far, y + Angle.Sin(turn) * far * (Angle.Sin(turn) < 0 ? above : below));
    })];

    static Picture Star(Ramp ramp, int size, double reach, int seed)
    {
        var canvas = new Canvas(size, size);
        // The same seed for all three sizes keeps the smaller stars inside the larger, ray on ray.
        foreach (var (share, step) in new[] { (1.0, 0), (0.66, 1), (0.4, 2) }) canvas.Fill(Plate(Rays(size / 2.0, size / 2.0, reach * share, 7, seed), 0.2, 1), ramp, step);
        return canvas.Finish(outlined: false);
    }

    static Picture Glow(Ramp ramp, double radius)
    {
        var canvas = new Canvas(14, 14);
        // The largest radius passed in is 6.4, which still fits round the middle at 7.
        foreach (var (share, step) in new[] { (1.0, 0), (0.7, 1), (0.4, 2) }) canvas.Fill(Ball(7, 7, radius * share), ramp, step);
        return canvas.Finish(outlined: false);
    }

    /// <summary>One in the other, each with a bright inner edge.</summary>
    static Picture Rings(int width, int height, double[] radii)
    {
        double x = width / 2.0, y = height / 2.0;
        return Picture.Map(width, height, (column, row) =>
        {
            double far = Math.Sqrt((column + 0.5 - x) * (column + 0.5 - x) + (row + 0.5 - y) * (row + 0.5 - y));
            // The radius is the outer edge and the band runs 4 pixels inwards, brighter with each.
            // With radii 8 and 5, a pixel 4.5 from the middle belongs to the 8, as the first match
            // returns.
            foreach (double radius in radii)
                if (radius - far is >= 0 and < 4 and var depth) return (Color)(depth < 1 ? "teal3" : depth < 2 ? "teal4" : depth < 3 ? "teal5" : "stone6");
            return default;
        });
    }
}
