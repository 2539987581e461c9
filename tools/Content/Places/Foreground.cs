using static Vantor.ContentTool.Shape;

namespace Vantor.ContentTool;

/// <summary>What leads the eye over the ground of a <see cref="Scenery"/>, and what frames it in its lower corners, where no unit stands.</summary>
public static class Foreground
{
    /// <summary>Ground in low waves, darker towards the corners.</summary>
    /// <param name="tones">Five, from dark to light.</param>
    public static Scenery Land(this Scenery scenery, Ramp tones) => scenery.Ground(tones).Waves(tones).Shade(tones);

    /// <summary>Crests with light on them and shadow below, farther apart near the viewer.</summary>
    static Scenery Waves(this Scenery scenery, Ramp tones)
    {
        for (int i = 0; i < 6; i++)
        {
            double near = Math.Pow((i + 0.7) / 6, 1.7);
            for (int x = 0; x < Scenery.Width; x++)
            {
                double lift = Scenery.Lattice(x / (40 + 90 * near), i * 3.1, scenery.Seed + 160), deep = Scenery.Lattice(x / (50 + 60 * near), i * 5.3, scenery.Seed + 161) - 0.42;
                if (deep <= 0) continue;
                int crest = scenery.Horizon + 4 + (int)((Scenery.Height - scenery.Horizon) * near + (4 + 26 * near) * (lift - 0.5)), shadow = (int)((2 + 30 * near) * deep);
                for (int row = -1 - (int)(1.5 * near); row < 0; row++) scenery.Shift(x, crest + row, tones, 1);
                for (int row = 0; row < shadow; row++) scenery.Shift(x, crest + row, tones, -1);
            }
        }
        return scenery;
    }

    /// <summary>Patches of shade that grow together at the sides and at the viewer's feet: the fight has the light.</summary>
    public static Scenery Shade(this Scenery scenery, Ramp tones)
    {
        for (int y = scenery.Horizon + 8; y < Scenery.Height; y++)
            for (int x = 0; x < Scenery.Width; x++)
            {
                double near = (double)(y - scenery.Horizon) / (Scenery.Height - scenery.Horizon), side = Math.Abs(x - Scenery.Width / 2.0) * 2 / Scenery.Width;
                double dark = 0.75 * Math.Max(0, side - 0.45) * (0.3 + near) + 0.9 * Math.Max(0, near - 0.6);
                var (u, v) = scenery.FromAbove(x, y);
                if (Noise.Cloud(u, v, 24, scenery.Seed + 165) < 0.22 + dark) scenery.Shift(x, y, tones, -1);
            }
        return scenery;
    }

    /// <summary>Two ruts from the viewer's feet to a place on the horizon.</summary>
    public static Scenery Track(this Scenery scenery, Ramp tones, int from, int to)
    {
        for (int y = scenery.Horizon + 2; y < Scenery.Height; y++)
        {
            double near = (double)(y - scenery.Horizon) / (Scenery.Height - scenery.Horizon);
            double middle = to + (from - to) * near + 150 * near * (1 - near) * (1 - near) + 14 * near * (Scenery.Lattice(y / 34.0, 2, scenery.Seed + 170) - 0.5);
            foreach (int side in new[] { -1, 1 })
            {
                double rut = middle + side * (1.5 + 30 * near), half = 0.5 + 4.5 * near;
                for (int x = (int)(rut - half); x <= rut + half; x++)
                {
                    if (Noise.Spots(x, y * 2, 9, scenery.Seed + 171) > 0.72) continue;
                    // The tracks have pressed a pattern into it.
                    bool isTread = near > 0.12 && (int)(240 / (near + 0.16)) % 4 == 0;
                    scenery.Shift(x, y, tones, isTread ? -2 : -1);
                }
                scenery.Shift((int)(rut + half + 1), y, tones, 1);
            }
        }
        return scenery;
    }

    /// <summary>Something that everybody in this region knows, far away behind the air.</summary>
    /// <param name="draw">On a canvas 112 wide; the number is its foot.</param>
    /// <param name="air">From dark to light.</param>
    public static Scenery Landmark(this Scenery scenery, Action<Canvas, double> draw, int x, double scale, Ramp air)
    {
        const int High = 160;
        var canvas = new Canvas((int)(112 * scale) + 2, (int)(High * scale) + 1, scale);
        draw(canvas, High);
        Picture far = Toned(canvas.Finish(), air);
        scenery.Picture.Draw(far, x - far.Width / 2, scenery.Horizon + 1 - far.Height);
        return scenery;
    }

    /// <summary>Things at the side, halfway to the horizon.</summary>
    /// <param name="tones">From dark to light, near to the ground's: in its own colours it would look like somebody who fights.</param>
    public static Scenery Stand(this Scenery scenery, Canvas thing, int x, int foot, Ramp tones)
    {
        Picture shaded = GroundShadow.Below(Toned(thing.Finish(), tones));
        int moved = (int)(24 * (scenery.Chance(x, 180) - 0.5));
        scenery.Picture.Draw(shaded, x + moved - shaded.Width / 2, foot + moved / 3 - shaded.Height);
        return scenery;
    }

    /// <summary>Rocks in both lower corners.</summary>
    /// <param name="tones">From dark to light.</param>
    /// <param name="growth">Shadow, blades and tips of the grass round them; none where nothing grows.</param>
    public static Scenery Rocks(this Scenery scenery, Ramp tones, Ramp? growth = null)
    {
        // One side is high, the other one low; which one, differs from place to place.
        bool isLeftHigh = scenery.Chance(1, 185) < 0.5;
        foreach (var (fromSide, y, wide, high, isHigh) in new[]
        {
            (6, 280, 30, 40, true), (56, 330, 42, 32, true), (16, 346, 50, 44, true), (104, 356, 20, 13, true),
            (10, 344, 44, 28, false), (58, 358, 30, 18, false), (96, 361, 14, 10, false),
        })
        {
            bool isLeft = isHigh == isLeftHigh;
            int x = isLeft ? 12 + fromSide : Scenery.Width - 12 - fromSide, seed = scenery.Seed + x;
            double tall = high * (0.8 + 0.4 * Noise.Hash(x, 1, scenery.Seed));
            if (growth != null) scenery.Grass(x + wide * 0.7, y + 3, growth, seed);
            scenery.Rock(x, y, wide, tall, tones, seed);
            if (growth != null) scenery.Grass(x - wide * 0.5, y + tall * 0.5, growth, seed + 1);
        }
        return scenery;
    }

    /// <summary>In flat faces, as those on the map.</summary>
    static void Rock(this Scenery scenery, double x, double y, double wide, double high, Ramp tones, int seed)
    {
        int width = (int)(2 * wide) + 6, height = (int)(2 * high) + 6;
        double middleX = width / 2.0, middleY = height / 2.0;
        var canvas = new Canvas(width, height);
        var corners = Enumerable.Range(0, 9).Select(i =>
            (middleX + Angle.Cos(i * Math.PI / 4.5) * wide * (0.78 + 0.2 * Noise.Hash(i, 1, seed)), middleY + Angle.Sin(i * Math.PI / 4.5) * high * (0.78 + 0.2 * Noise.Hash(i, 2, seed))));
        canvas.Fill(Plate([.. corners]), tones, (px, py) =>
        {
            double across = (px - middleX) / wide, down = (py - middleY) / high, bend = 0.5 * (Scenery.Lattice(px / 13, py / 13, seed) - 0.5);
            double face = Math.Floor((across * 0.8 + bend) * 2.2) * 0.8 + Math.Floor((down + across * 0.3 + bend) * 2.4) * 0.9;
            return tones.Count * 0.42 - face + (Noise.Spots(px, py, 3, seed) > 0.82 ? -1 : 0);
        }, Edge.Ink);
        scenery.Picture.Draw(canvas.Finish(), (int)(x - middleX), (int)(y - middleY));
    }

    /// <summary>A tuft as one sees it at one's own feet.</summary>
    static void Grass(this Scenery scenery, double x, double y, Ramp colors, int seed)
    {
        for (int blade = 0; blade < 13; blade++)
        {
            double lean = (blade - 6) / 6.0 + 0.5 * (Noise.Hash(blade, 1, seed) - 0.5), tall = 12 + 20 * Noise.Hash(blade, 2, seed) * (1 - 0.4 * Math.Abs(lean));
            for (int up = 0; up < tall; up++)
            {
                double share = up / tall;
                int column = (int)(x + blade - 6 + lean * 13 * share * share);
                scenery.Picture.Fill(column, (int)y - up, share < 0.5 ? 2 : 1, 1, colors[share > 0.75 ? 2 : blade % 3 == 0 ? 0 : 1]);
            }
        }
    }

    /// <summary>What stands about in a room: drums and boxes in both lower corners.</summary>
    public static Scenery Stores(this Scenery scenery, Ramp drum, Ramp box)
    {
        foreach (int side in new[] { 0, 1 })
        {
            var canvas = new Canvas(116, 120, mirrored: side == 1);
            Skyline.Drum(canvas, 4, 78, 34, 56, drum, 18);
            Box(44, 62, 40, 34);
            Skyline.Drum(canvas, -14, 116, 38, 62, drum, 20);
            Box(26, 84, 50, 40);
            if (side == 0) Box(80, 100, 26, 22);
            scenery.Picture.Draw(canvas.Finish(), side == 0 ? 0 : Scenery.Width - 116, Scenery.Height - 112);

            void Box(double x, double y, double wide, double high)
            {
                canvas.Fill(Block(x, y, wide, high), box, (px, py) =>
                    px < x + 4 || px > x + wide - 4 || py < y + 4 || py > y + high - 4 || Math.Abs((px - x) / wide - (py - y) / high) < 0.07 ? box.Count * 0.62 : (int)(px - x) % 8 == 7 ? 1 : box.Count * 0.42, Edge.Ink);
                canvas.Fill(Plate([(x, y), (x + 6, y - 8), (x + wide - 4, y - 8), (x + wide, y)], 0), box, (_, py) => py > y - 1.5 ? 1 : box.Count * 0.8, Edge.Ink);
            }
        }
        return scenery;
    }

    static Picture Toned(Picture thing, Ramp tones) => Picture.Map(thing.Width, thing.Height, (x, y) =>
        thing[x, y] is not { A: > 0 } color ? Color.None : tones.At((0.3 * color.R + 0.59 * color.G + 0.11 * color.B) / 210 * tones.Count));

    /// <summary>Moves a pixel by so many tones of the ground; what is no ground stays.</summary>
    static void Shift(this Scenery scenery, int x, int y, Ramp tones, int steps)
    {
        if (x < 0 || x >= Scenery.Width || y <= scenery.Horizon || y >= Scenery.Height) return;
        Color color = scenery.Picture[x, y];
        int tone = Enumerable.Range(0, tones.Count).FirstOrDefault(step => tones[step] == color, -1);
        if (tone < 0) return;
        // Some grounds have a tone twice.
        for (int way = Math.Sign(steps); steps != 0; steps -= way)
        {
            int next = tone + way;
            while (next >= 0 && next < tones.Count && tones[next] == tones[tone]) next += way;
            if (next < 0 || next >= tones.Count) break;
            tone = next;
        }
        scenery.Picture[x, y] = tones[tone];
    }
}
