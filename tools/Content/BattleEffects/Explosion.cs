/*
 * Draws an explosion frame by frame out of many round puffs. Frames spreads the time over the
 * pictures, and Frame makes the first a flash and fills the others with the puffs already born.
 * One DrawPuff turns a puff's index and age into a place and a radius, and the public one paints
 * it there in the ramp for its age. Chance depends only on index, layer and seed, so a puff keeps
 * its character through all frames. The first ramp needs at least four colours, because Flash
 * reads numbers 1 and 3.
 */
namespace Vantor.ContentTool;

/// <summary>A heap of round puffs. Each is born at its own time and burns through the same list of colours.</summary>
/// <param name="ages">Ramps from birth to the last smoke.</param>
public sealed class Explosion(int size, int puffs, int seed, params Ramp[] ages)
{
    /// <summary>
    /// Eight ramps share a life, so each lasts an eighth of it: age 0.3 takes number 2. Within a
    /// ramp the first colour goes to the shaded rim, and later ones to stronger light.
    /// </summary>
    public static readonly Ramp[] Fire =
        ["rust5-6 stone6 stone6", "rust4-6 stone6", "rust3-6", "rust2-5", "rust1-4", "dusk stone1 rust2-3", "dusk stone1-3", "dusk stone1-3"];

    public static readonly Ramp[] Acid =
        ["acid2-3 stone6 stone6", "acid2-3 acid3 stone6", "acid1-3 acid3", "olive3 acid1-3", "olive2-3 acid1-2", "olive1-3 acid1", "olive1-4", "olive1-4"];

    public static readonly Ramp[] Ice =
        ["blue4 stone6 stone6 stone6", "blue3-4 stone6 stone6", "blue3-4 stone5-6", "blue2-4 stone6", "blue2-4 stone5", "blue1-4", "blue1-4", "blue1-4"];

    public static readonly Ramp[] Violet =
        ["violet4 stone6 stone6 stone6", "violet3-4 stone6 stone6", "violet2-4 stone6", "violet1-4", "violet1-4", "dusk violet1-3", "ink dusk violet1-2", "ink dusk violet1-2"];

    /// <summary>
    /// With six ramps each one lasts a sixth of the life.
    /// </summary>
    public static readonly Ramp[] Smoke = ["stone2-5", "stone2-5", "stone1-4", "stone1-4", "dusk stone1-3", "dusk stone1-3"];

    public static readonly Ramp[] Dust = ["sand5-7 stone6", "sand4-7", "sand3-6", "sand3-6", "sand2-5", "sand2-5"];

    /// <summary>
    /// Eight frames lie 0.14 apart and end at 0.98. For a count of 1 the division gives NaN, which
    /// does no harm, as frame 0 never reads its time.
    /// </summary>
    public Picture[] Frames(int count) => [.. Enumerable.Range(0, count).Select(frame => Frame(frame, 0.98 * frame / (count - 1)))];

    Picture Frame(int frame, double time)
    {
        var picture = new Picture(size, size);
        if (frame == 0) return Flash(picture);
        // Puffs with a higher index fly further and tend to be born later; the unborn are dropped.
        // Age comes close to 1 in the last frame: a birth at 0.02 gives 0.96 / 0.98 * 1.02, about
        // 0.999. The oldest are drawn first, so fresh fire covers smoke.
        var alive = from index in Enumerable.Range(0, puffs)
                    let far = Math.Pow(Math.Round((double)index / puffs, 6), 0.6)
                    let birth = 0.02 + 0.3 * far * Chance(index, 2) + 0.05 * far
                    let age = (time - birth) / (1 - birth) * 1.02
                    where age >= 0
                    orderby age descending
                    select (index, far, age);
        foreach (var (index, far, age) in alive) DrawPuff(picture, index, far, age);
        return picture;
    }

    Picture Flash(Picture picture)
    {
        // The larger disc comes first, so the smaller one stays visible on top of it.
        foreach (var (radius, color) in new[] { (0.15, ages[0][1]), (0.11, ages[0][3]) })
            Each(picture, size / 2.0, size * 0.58, size * radius, size * radius, (_, _, far) => far < 1 ? color : Color.None);
        return picture;
    }

    void DrawPuff(Picture picture, int index, double far, double age)
    {
        // Steps of 2.4 radians, close to the golden angle, spread the puffs round the centre
        // without rows.
        double direction = index * 2.4 + 0.6 * Chance(index, 0), wide = (0.235 - 0.08 * far) * (0.85 + 0.3 * Chance(index, 1));
        // Starts at half size, is full at age 0.22, and shrinks from 0.62 on to about 0.53 at age
        // 1.
        double grown = Math.Sqrt(Math.Min(1, 0.25 + age * 3.4)) * (1 - Math.Max(0, age - 0.62) * 1.25);
        // A puff starts at 45 percent of its distance, moves quickly at first and stops at about
        // age 0.77.
        double slowed = 1 - Math.Min(1, age * 1.3), away = size * 0.33 * far * (0.45 + 0.55 * (1 - slowed * slowed));
        DrawPuff(picture, index, size / 2.0 + Angle.Cos(direction) * away, size * 0.58 + Angle.Sin(direction) * away * 0.78 - age * age * size * 0.17, size * wide * grown, age);
    }

    /// <summary>One puff at a place of its own.</summary>
    /// <param name="age">0 to 1: from white fire to the last smoke.</param>
    public void DrawPuff(Picture picture, int index, double x, double y, double radius, double age)
    {
        if (radius < 1) return;
        // An age of 1 would give the index ages.Length, so it is held at the last ramp.
        Ramp ramp = ages[Math.Min(ages.Length - 1, (int)(age * ages.Length))];
        // The noise can push the rim out to 1.14 radii, and to about 1.09 upright, where the
        // distance is weighted by 1.1. Smaller bounds would cut it off.
        Each(picture, x, y, radius * 1.15, radius * 1.1, (px, py, _) =>
        {
            double rough = Noise.Spots(px, py, size * 0.06 + 1, seed + index) - 0.5, dx = px - x, dy = py - y;
            double edge = Math.Sqrt(dx * dx + 1.1 * dy * dy) / radius;
            if (edge + rough * 0.28 >= 1) return Color.None;
            // These holes use the distance from the centre and so travel with the puff, while the
            // rough rim above is tied to the picture.
            if (age > 0.66 && Noise.Spots(dx, dy, size * 0.075 + 1, seed + 3) < (age - 0.66) * 2.3) return Color.None;
            if (edge > 0.8 && dx + dy > 0) return ramp[0];
            // Light comes from the upper left: the brightest spot lies 0.22 radii left of the
            // centre and 0.3 above it.
            double lightX = dx + radius * 0.22, lightY = dy + radius * 0.3;
            return ramp.At((1 - Math.Sqrt(lightX * lightX + lightY * lightY) / radius * 0.86 + rough * 0.35) * ramp.Count);
        });
    }

    double Chance(int index, int layer) => Noise.Hash(index, layer, seed);

    /// <summary>The pixels round a place, with their distance as a share of the radius.</summary>
    static void Each(Picture picture, double x, double y, double radiusX, double radiusY, Func<double, double, double, Color> colorAt)
    {
        for (int row = (int)(y - radiusY) - 1; row <= y + radiusY + 1; row++)
            for (int column = (int)(x - radiusX) - 1; column <= x + radiusX + 1; column++)
            {
                double dx = column + 0.5 - x, dy = row + 0.5 - y;
                Color color = colorAt(column + 0.5, row + 0.5, Math.Sqrt(dx * dx / (radiusX * radiusX) + dy * dy / (radiusY * radiusY)));
                // Color.None leaves the pixel as it is, so older puffs show through holes and
                // round the rim.
                if (color.A > 0) picture[column, row] = color;
            }
    }
}
