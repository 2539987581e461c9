/*
 * Paints a boss and the effects of his fight as numbered frames on several sheets: his body, his
 * arm, his shields, impacts, rays, ice and a glint. Draw fixes the number of frames, and the
 * painters rely on those counts in their formulas. Body and arm are separate pictures of the same
 * size with the same pivot, Feet, so they can be laid over each other. Shield pictures are larger
 * by Room on each side and shift their pivot by as much. The figure is drawn with a Canvas, the
 * squares directly in a Picture, mostly through Gap and Tile.
 */
using System.Globalization;
using static Vantor.ContentTool.Shape;

namespace Vantor.ContentTool;

/// <summary>
/// 阙文, the hero darkened. His name means a gap in a text, which print shows as an empty square: so squares are missing in him, his
/// shields are built of them, and where he was, one stays behind.
/// </summary>
static class GapBoss
{
    /// <summary>The elements in the order of the game.</summary>
    static readonly string[] Elements = ["fire", "ice", "electricity", "sound", "gas", "laser"];

    /// <summary>
    /// One entry for each name in Elements, as Shield looks them up without a test and a missing
    /// key throws. A ramp needs five colours, because Tile reads up to index 4; that is why
    /// electricity lists one twice. A sign has seven rows of seven, parted by slashes.
    /// </summary>
    static readonly Dictionary<string, (Ramp Colors, string Sign)> Shields = new()
    {
        ["fire"] = ("rust1 rust3-5 stone6", "...0.../..00.0./..000../.0000../.00000./.00.00./..000.."),
        ["ice"] = ("blue1 blue2-4 stone6", "...0.../0..0..0/.0.0.0./..000../.0.0.0./0..0..0/...0..."),
        ["electricity"] = ("sand2 rust6 rust6 sand7 stone6", "....00./...00../..00.../.00000./...00../..00.../.00...."),
        ["sound"] = ("violet1-4 stone6", "..0..0./.00...0/000.0.0/000.0.0/000.0.0/.00...0/..0..0."),
        ["gas"] = ("olive2 acid1-3 stone6", "..000../.00000./.0.0.0./.00000./..000../..0.0../......."),
        ["laser"] = ("teal1 teal3-5 stone6", "...0.../.0.0.0./..000../0000000/..000../.0.0.0./...0..."),
    };

    const string Coat = "ink dusk blue1 teal1-2", Dark = "ink dusk stone1-2", Hair = "ink ink dusk violet1", Face = "ink ink dusk violet1", Scarf = "ink rust1-3", Gun = "ink dusk stone1-3";

    /// <summary>
    /// Ten steps of 8 degrees take the arm from 0 to 72. Aiming ahead at 62 falls between frame 7
    /// with 56 and frame 8 with 64.
    /// </summary>
    const int Width = 100, Height = 100, ArmSteps = 10, DegreesAStep = 8;

    /// <summary>In every picture of him.</summary>
    static readonly (int X, int Y) Feet = (46, 92);

    /// <summary>More on each side of his shields: when they break, the pieces fly far.</summary>
    const int Room = 20;

    /// <summary>From the feet.</summary>
    static readonly (double X, double Y) Shoulder = (2, -54);

    public static void Draw(Output output)
    {
        Sheet figure = output.Sheet("WorldBoss/boss", Output.Battle);
        Add(figure, "body", [.. Enumerable.Range(0, 4).Select(Body)], Feet);
        Add(figure, "struck", [.. Enumerable.Range(0, 3).Select(Struck)], Feet);
        // The number in the name gives the angle: "arm3" is raised by 24 degrees.
        Add(figure, "arm", [.. Enumerable.Range(0, ArmSteps).Select(step => GunArm(step * DegreesAStep))], Feet);
        foreach (string element in Elements)
        {
            Sheet sheet = output.Sheet("WorldBoss/shield_" + element, Output.Battle);
            // Shield depends on these counts. "release" comes to rest at frame 5, and "hit" reads
            // a table of four values, so a fifth frame would throw.
            foreach (var (name, count) in new[] { ("release", 6), ("idle", 7), ("hit", 4), ("break", 6) })
                Add(sheet, name, [.. Enumerable.Range(0, count).Select(frame => Shield(element, name, frame))], (Feet.X + Room, Feet.Y + Room));
        }
        Add(output.Sheet("WorldBoss/impact", Output.Battle), "", Impact(), (32, 32));
        Sheet ray = output.Sheet("WorldBoss/ray", Output.Battle);
        // Wide, narrow, middle: played in turn, the ray flickers. The sides stay below 16, the
        // size of the picture.
        Add(ray, "beam", [.. new[] { 9, 5, 7 }.Select(side => Link(side, "violet2 violet4 stone6"))], (8, 8));
        Add(ray, "strong", [.. new[] { 15, 9, 12 }.Select(side => Link(side, "rust2 rust4 rust6 stone6"))], (8, 8));
        foreach (var (name, width, height) in new[] { ("person", 34, 46), ("tank", 104, 62) })
        {
            Sheet ice = output.Sheet("WorldBoss/ice_" + name, Output.Battle);
            // Divided by 5.0, since whole numbers would give 0 until the last step. The block
            // grows in fifths, and the thaw starts from the full one.
            Add(ice, "freeze", [.. Enumerable.Range(1, 5).Select(step => Ice(width, height, step / 5.0, 0))], (width / 2, height - 3));
            Add(ice, "thaw", [.. Enumerable.Range(1, 4).Select(step => Ice(width, height, 1, step))], (width / 2, height - 3));
        }
        Add(output.Sheet("StarPoint"), "glint", [.. Enumerable.Range(0, 8).Select(Glint)], (8, 8));

        static void Add(Sheet sheet, string name, Picture[] frames, (double, double) pivot)
        {
            // Frames count from 0, and the number is written the same under any regional setting,
            // because it is part of the name.
            for (int i = 0; i < frames.Length; i++) sheet.Add(name + i.ToString(CultureInfo.InvariantCulture), frames[i], pivot);
        }
    }

    /// <summary>A piece of his rays.</summary>
    /// <param name="colors">From its edge to its middle.</param>
    static Picture Link(int side, string colors)
    {
        var picture = new Picture(16, 16);
        string[] rings = colors.Split(' ');
        // Each ring is a full square laid on the last, one pixel smaller on every side. It ends
        // when the colours or the room run out: side 5 gives squares of 5, 3 and 1. With side 9
        // and three colours the middle stays 5 wide.
        for (int ring = 0; ring < rings.Length && side > 2 * ring; ring++)
        {
            int at = 8 - side / 2 + ring;
            picture.Fill(at, at, side - 2 * ring, side - 2 * ring, rings[ring]);
        }
        return picture;
    }

    /// <summary>What is left of a shadow: one of its squares, which glints. The cross grows and goes.</summary>
    static Picture Glint(int frame)
    {
        var picture = new Picture(16, 16);
        Gap(picture, 6, 6, 5, frame is 3 or 4 ? "stone6" : "violet4");
        // The rays begin at 3, just outside the square, which reaches 2 from the middle at 8. With
        // 0 the loop does not run, so the cross shows in frames 2 to 5. The longest ray of 7 ends
        // on pixel 15, the last one.
        int arm = frame switch { 2 or 5 => 4, 3 => 6, 4 => 7, _ => 0 };
        for (int i = 3; i <= arm; i++)
            foreach (var (x, y) in new[] { (i, 0), (-i, 0), (0, i), (0, -i) }) picture[8 + x, 8 + y] = "stone6";
        return picture;
    }

    /// <summary>A hit tears more of him away for a moment.</summary>
    static Picture Struck(int frame)
    {
        // Pushes him three pixels to the left, then lets him come back to one. The holes grow
        // fewer, 9, 6 and 3, and their places change because the frame is part of the hash.
        Picture figure = new Picture(Width, Height).Draw(Body(frame), frame == 2 ? -1 : -3, 0);
        for (int i = 0; i < 9 - 3 * frame; i++)
            Gap(figure, Feet.X - 14 + (int)(24 * Noise.Hash(i, frame, 7)), Feet.Y - 66 + (int)(52 * Noise.Hash(i, frame, 8)), 4 + i % 3, frame == 0 ? "stone6" : "violet4");
        return figure;
    }

    /// <summary>A block of ice from the ground up. It breaks into squares, as all that is his.</summary>
    /// <param name="grown">1 is the whole block.</param>
    static Picture Ice(int width, int height, double grown, int broken)
    {
        const int brick = 8;
        var picture = new Picture(width, height);
        for (int row = 0; row * brick < height; row++)
            for (int column = 0; column * brick < width; column++)
            {
                // middle is 0 in the centre of the block and nears 1 at its sides; squared in the
                // test below, it rounds off the top.
                double chance = Noise.Hash(column, row, 3), middle = Math.Abs((column + 0.5) * brick / width - 0.5) * 2;
                // Bricks count from the ground up, while y runs down. Each step of breaking takes
                // a pixel from every side: 8, 6, 4, 2, then 0. So the fourth thaw step skips every
                // brick and leaves an empty picture.
                int y = height - (row + 1) * brick, side = brick - 2 * broken;
                // Lower at its ends.
                if ((row + 1) * brick > height * (1.12 - 0.5 * middle * middle) * grown + chance * 5 || side < 2) continue;
                // Pieces drift outwards in proportion to their distance from the middle and fall
                // with the square of the step. In the tank's block, the first column at step 3
                // moves 9 pixels to the left and 9 down.
                int x = column * brick + (int)((column * brick - width / 2) * broken * 0.06), fall = broken * broken;
                picture.Fill(x + broken, y + broken + fall, side, side, ((Color)(chance > 0.6 ? "blue4" : "blue3")).Faded(0.5)).Fill(x + broken, y + broken + fall, side, 1, "blue4").Fill(x + broken, y + broken + fall, 1, side, "blue4");
                if (chance > 0.7) picture.Fill(x + broken + 1, y + broken + fall + 1, 2, 1, "stone6");
            }
        return picture;
    }

    /// <summary>Without the arm that holds the gun.</summary>
    /// <param name="breath">0 to 3: the scarf and the chest move.</param>
    static Picture Body(int breath)
    {
        // The wave is 0, 2.4, 0 and -2.4 for the four breaths. Breaths 0 and 2 have the same scarf
        // but differ by the raised chest, so no two frames are equal.
        double rise = breath is 1 or 2 ? -1 : 0, wave = Angle.Sin(breath * Math.PI / 2) * 2.4;
        var canvas = new Canvas(Width, Height) { Origin = Feet };
        // The scarf has grown since it was red.
        canvas.Put(Lump([(-4, -55), (-14, -58 + wave), (-24, -53 - wave), (-33, -58 + wave), (-31, -49 + wave), (-22, -45 - wave), (-12, -49 + wave), (-4, -50)], 0.8, 3), Scarf, add: 0.2);
        canvas.Put(Lump([(-4, -52), (-12, -50), (-19, -41 - wave), (-27, -38 + wave), (-22, -33), (-14, -35 - wave), (-8, -44)], 0.8, 3), Scarf, add: -0.3);
        // The darker, farther leg comes first, and the coat strips painted after both hide the
        // hips.
        Leg(4, 9, 12, -1);
        Leg(-3, -5, -9, 0);
        // The coat hangs in strips.
        canvas.Put(Plate([(-10, -37), (10, -37), (14, -21), (10, -25), (7, -19), (3, -26), (-2, -20), (-6, -27), (-11, -16), (-16, -21)], 0.5, 3), Coat, add: -0.4);
        // Put before the chest, which covers the shoulder end of this arm.
        canvas.Put(Limb(-8, -52 + rise, 3.8, -15, -42, 3).And(Limb(-15, -42, 3, -15, -31, 2.6)), Coat, add: -0.6);
        canvas.Put(Ball(-15, -29, 2.8), Face, add: 0.6);
        canvas.Put(Lump([(-11, -55 + rise), (9, -56 + rise), (13, -46), (10, -33), (-9, -33), (-13, -45)], 1.5, 9), Coat, gain: 0.9);
        canvas.Fill(Block(-10, -35, 20, 3, 0), Dark, 2, Edge.Ink);
        canvas.Fill(Block(3, -36, 4, 4, 0), "rust4", 0, Edge.Ink);
        canvas.Seam(2, -52 + rise, 4, -37);
        canvas.Put(Ball(1, -56 + rise, 10, 4), Scarf, add: 0.6);
        DrawHead(canvas, rise);
        // The light needs the whole outline: it colours a pixel behind one of ink that has nothing
        // to its left. Torn comes after it, so the squares cut through the lit edge and keep the
        // colour of their frames.
        return Torn(Lit(canvas.Finish()), breath);

        void Leg(double hip, double knee, double foot, double add)
        {
            // Hip, knee and foot are places along x; the heights are fixed at -34, -18 and -5. The
            // boot reaches further to the right, the way he faces.
            canvas.Put(Limb(hip, -34, 5, knee, -18, 4).And(Limb(knee, -18, 4, foot, -5, 3.2)), Dark, add: add + 0.4);
            canvas.Put(Plate([(foot - 3.4, -9), (foot + 2.6, -9), (foot + 6, -3.4), (foot + 6, 0), (foot - 4, 0)], 0.5, 2.4), "ink bark1 sand1", add: add + 0.3);
        }
    }

    static void DrawHead(Canvas canvas, double rise)
    {
        // Every part of the head is measured from this height, so the head rises with the breath
        // as one piece.
        double y = -64 + rise;
        canvas.Put(Ball(3, y, 8.6, 8.8), Face, gain: 0.8);
        canvas.Put(Lump([(-5, y + 7), (-12, y + 4), (-9, y + 1), (-15, y - 4), (-9, y - 6), (-12, y - 13), (-4, y - 10), (-1, y - 16), (4, y - 10), (11, y - 13), (10, y - 8), (15, y - 6), (9, y - 3), (4, y - 5), (0, y - 2), (-2, y + 3)], 0.4, 4, 1), Hair, add: 0.3);
        // His goggles, cracked. What looks out below them is not he.
        canvas.Put(Limb(-6, y - 4, 1.6, 11, y - 5, 1.6), Dark, add: 1);
        canvas.Put(Ball(4, y - 5, 3.6, 3).AtMost(1.4), "bark1 sand1-3");
        canvas.Put(Ball(10.6, y - 5, 2.6, 3).AtMost(1.4), "bark1 sand1-3");
        canvas.Fill(Ball(4, y - 5, 2, 1.6), "violet2");
        canvas.Fill(Ball(10.8, y - 5, 1.2, 1.6), "violet2");
        canvas.Stroke(3, y - 6, 5, y - 4, "violet4");
        canvas.Type(3, y - 1, "1....../0111.11/.022.22/..0...0", "rust4 rust6 stone6");
    }

    /// <param name="raised">Degrees: 0 hangs down, 62 aims ahead.</param>
    static Picture GunArm(double raised)
    {
        var canvas = new Canvas(Width, Height) { Origin = Feet };
        // Gun first, then sleeve, then hand, so that the fingers close over the grip. As drawn,
        // the barrel points about 65 degrees below the level; raised by 62 it is almost flat.
        Put(Limb(9, 15, 2, 19.6, 38, 1.6), Gun, 1);
        Put(Limb(10.8, 14, 1.4, 20.6, 35.6, 1.2), Gun, 0.2);
        Put(Plate([(4, 4), (8, 3), (12, 14), (8, 17)], 0.5, 2), "ink bark1 sand1-2", 0.3);
        Put(Limb(0, 0, 4.2, 4, 10, 3.2), Coat, 0.2);
        Put(Limb(4, 10, 3.2, 9, 19, 2.6), Coat, 0.2);
        Put(Ball(9.6, 20.4, 2.9), Face, 0.8);
        return Lit(canvas.Finish());

        // The parts are drawn round the shoulder as their zero point, turned there and then moved
        // to it. The canvas origin adds the feet. Turning after the move would swing the arm round
        // the feet.
        void Put(Shape part, Ramp ramp, double add) => canvas.Put(part.At(Shoulder.X, Shoulder.Y, -raised), ramp, add);
    }

    /// <summary>Light from behind, from nowhere. Nobody else has it.</summary>
    static Picture Lit(Picture figure) => Picture.Map(figure.Width, figure.Height, (x, y) =>
        figure[x, y].A > 0 && figure[x, y] != (Color)"ink" && figure[x - 1, y] == (Color)"ink" && figure[x - 2, y].A == 0 ? "violet3" : figure[x, y]);

    /// <summary>Squares are missing; some hang in the air beside him.</summary>
    static Picture Torn(Picture figure, int breath)
    {
        // These lie within the body and cut holes into it; the ones in the next line float behind
        // him. Those bob by 0 to 3 pixels, and as the size is added to the breath, squares of
        // different size are out of step. The given picture itself is changed.
        foreach (var (x, y, size) in new[] { (-29, -56, 5), (-21, -42, 4), (-13, -27, 6), (5, -30, 5), (-9, -47, 4) }) Gap(figure, Feet.X + x, Feet.Y + y, size, "violet3");
        foreach (var (x, y, size) in new[] { (-38, -60, 4), (-36, -50, 3), (-31, -32, 3), (-21, -22, 4), (-25, -70, 3) }) Gap(figure, Feet.X + x, Feet.Y + y - (breath + size) % 4, size, "violet2");
        return figure;
    }

    /// <summary>An empty square with a thin frame.</summary>
    static void Gap(Picture picture, int x, int y, int size, Color frame)
    {
        // Fills the whole square, then clears its inside, so whatever was there is lost and the
        // background shows through. A side of 2 or less has no inside and stays solid.
        picture.Fill(x, y, size, size, frame);
        for (int row = 1; row < size - 1; row++)
            for (int column = 1; column < size - 1; column++) picture[x + column, y + row] = Color.None;
    }

    /// <summary>A wall of empty squares all round him. Attacks come from the right, so there it shows its element.</summary>
    /// <param name="state">"release", "idle", "hit" or "break".</param>
    static Picture Shield(string element, string state, int frame)
    {
        const int count = 16;
        var (colors, sign) = Shields[element];
        var picture = new Picture(Width + 2 * Room, Height + 2 * Room);
        for (int layer = 0; layer < 2; layer++)
            for (int i = 0; i < count; i++)
            {
                // Tile 0 lies at angle 0, straight to the right, and the rest follow 22.5 degrees
                // apart. The outer layer is shifted by half a step, so its small tiles stand
                // between those of the inner one.
                double turn = (i + layer * 0.5) * Math.Tau / count, chance = Noise.Hash(i, layer, 5);
                // The switch belongs to the state alone, and its result is multiplied by the
                // layer's distance. "release" closes in on 1, "break" moves out from it, and a hit
                // pushes in just the tiles within 60 degrees of the right, which swing 3 percent
                // too far out before they rest.
                double far = (layer == 0 ? 1 : 1.2) * state switch
                {
                    "release" => 1 + (5 - frame) * 0.10 * (0.5 + chance),
                    "break" => 1 + (frame + 1) * 0.09 * (0.4 + chance),
                    "hit" => 1 - (Math.Cos(turn) > 0.5 ? new[] { 0.10, 0.05, -0.03, 0 }[frame] : 0),
                    _ => 1,
                };
                // Tiles grow in and shrink away by two pixels a frame. In release frame 0 the
                // large front tile is 13 - 10 = 3 and the others are too small to show. The outer
                // ones of 4 appear in the last release frame and are gone after the first frame of
                // "break".
                int size = (layer == 1 ? 4 : i == 0 ? 13 : i % 2 == 0 ? 9 : 7) - state switch { "release" => (5 - frame) * 2, "break" => frame * 2, _ => 0 };
                if (size < 3 || state == "release" && chance > 0.3 + frame * 0.2) continue;
                double x = Room + Feet.X + 1 + Angle.Cos(turn) * 35 * far, y = Room + Feet.Y - 39 + Angle.Sin(turn) * 42 * far;
                // In "idle" three neighbouring tiles shine and move on by two each frame, from 0
                // to 2 up to 12 to 14. Adding 16 keeps the remainder from going negative.
                bool shines = state switch { "idle" => (i + 16 - frame * 2) % count < 3, "hit" => frame < 2 && Math.Cos(turn) > 0.3, "release" => frame == 4, _ => frame == 0 };
                Tile(picture, (int)Math.Round(x - size / 2.0), (int)Math.Round(y - size / 2.0), size, colors, shines ? 2 : 1);
                // The sign needs the full front tile, so it is missing while that tile grows or
                // shrinks. Seven pixels wide, it starts 3 before the middle. The slashes become
                // line breaks for Slots.
                if (i == 0 && layer == 0 && size == 13) new Slots { ["0"] = shines ? "stone6" : element == "electricity" ? "rust6" : "stone5" }.Draw(picture, (int)Math.Round(x) - 3, (int)Math.Round(y) - 3, sign.Replace('/', '\n'));
            }
        return picture;
    }

    /// <summary>A frame of ink, two tones of light, and a breath of colour inside.</summary>
    static void Tile(Picture picture, int x, int y, int size, Ramp colors, int light)
    {
        // From 6 pixels up a tile gets a dark line outside its own square, a frame of two pixels
        // and a tinted inside; smaller ones have a frame of one and are empty. Side 13 thus takes
        // 15 pixels and has an inside of 9.
        if (size > 5) picture.Fill(x - 1, y - 1, size + 2, size + 2, "ink");
        // The order makes the bevel: the whole square first, then the brighter top row and left
        // column, and last the inside, which replaces what was filled.
        picture.Fill(x, y, size, size, colors[light + 1]).Fill(x, y, size, 1, colors[light + 2]).Fill(x, y, 1, size, colors[light + 2]);
        int edge = size > 5 ? 2 : 1;
        Color inside = size > 5 ? colors[0].Faded(0.35) : Color.None;
        for (int row = edge; row < size - edge; row++)
            for (int column = edge; column < size - edge; column++) picture[x + column, y + row] = inside;
    }

    /// <summary>What his shots leave: not a fire but a hole, and the pieces fall out of it.</summary>
    static Picture[] Impact() => [.. Enumerable.Range(0, 6).Select(frame =>
    {
        const int size = 64;
        var picture = new Picture(size, size);
        // Half the side of the hole in each of the six frames: it opens until frame 3 and closes
        // again.
        int half = new[] { 3, 9, 15, 17, 14, 8 }[frame];
        if (frame == 0) return picture.Fill(28, 28, 8, 8, "stone6");
        // Squares laid into each other from the outside in, beginning one pixel beyond the hole
        // with ink.
        foreach (var (inset, color) in new (int, Color)[] { (-1, "ink"), (0, "violet4"), (2, "violet3"), (4, "violet1"), (6, "ink") })
            if (half > inset) picture.Fill(32 - half + inset, 32 - half + inset, 2 * (half - inset), 2 * (half - inset), color);
        if (frame == 1) picture.Fill(27, 27, 10, 10, "stone6");
        for (int i = 0; i < 14; i++)
        {
            // Steps of 2.4 radians, about 137.5 degrees, spread the pieces all round without
            // lining them up in rays. They start within the hole and fly out with the frames.
            double turn = i * 2.4, far = half * 0.5 + frame * 4.2 * (0.7 + 0.5 * Noise.Hash(i, 1, 3));
            int side = 7 - frame + (int)(3 * Noise.Hash(i, 2, 3));
            // Pieces shrink by a pixel a frame, and the small ones drop out. The limit also leaves
            // the core, two pixels narrower, at least one pixel.
            if (side < 3) continue;
            // The last term lets them fall faster and faster: 0.3 pixels in frame 1, 7.5 in frame
            // 5.
            int x = 32 + (int)(Angle.Cos(turn) * far) - side / 2, y = 32 + (int)(Angle.Sin(turn) * far + frame * frame * 0.3) - side / 2;
            if (side > 4) picture.Fill(x - 1, y - 1, side + 2, side + 2, "ink");
            picture.Fill(x, y, side, side, frame < 3 ? "stone6" : i % 3 == 0 ? "rust4" : "violet3").Fill(x + 1, y + 1, side - 2, side - 2, frame < 3 ? "violet4" : "ink");
        }
        return picture;
    })];
}
