/*
 * Draws the parts from which panels are built and puts them on the one sheet UI/kit, besides two
 * white pictures of their own. Draw opens the sheet and passes it to one method for each group.
 * Square parts start from Frame, which gives nested lines; RoundCorners, CutCorners and DrawScrews
 * then change that same picture, so their order matters. Rounder things are painted on a Canvas
 * and finished into a picture.
 */
using static Vantor.ContentTool.Shape;

namespace Vantor.ContentTool;

/// <summary>Frames, keys, marks and signs of all panels.</summary>
public static class InterfaceKit
{
    static readonly (string Name, int Turns)[] Directions = [("up", 0), ("right", 1), ("down", 2), ("left", 3)];

    public static void Draw(Output output)
    {
        Sheet kit = output.Sheet("UI/kit", Output.Interface);
        DrawFrames(kit);
        DrawKeys(kit);
        DrawPointers(kit);
        DrawBars(kit);
        DrawPad(kit);
        ElementSigns.Draw(kit);
        // White, for whatever the game colours itself: a round spot, and a plain ground that may be stretched.
        var white = new Color(255, 255, 255);
        // The middle of 22 pixels is 10.5 and 121 is 11 squared, so the spot just reaches all four
        // sides: (0, 10) gives 110.5 and is white, a corner gives 220.5 and stays clear.
        output.Picture("UI/dot", Picture.Map(22, 22, (x, y) => (x - 10.5) * (x - 10.5) + (y - 10.5) * (y - 10.5) < 121 ? white : Color.None), pixelsPerUnit: 1);
        output.Picture("UI/plain", Picture.Map(16, 16, (_, _) => white));
    }

    /// <summary>
    /// Each border here takes in at least all the lines of its frame. Where there are screws it
    /// takes them in too: they reach pixel 8, within the 12 of the panel and the 10 of the cover.
    /// </summary>
    static void DrawFrames(Sheet kit)
    {
        kit.Add("panel", Panel("dusk"), border: 12);
        kit.Add("rim2", Panel(Color.None), border: 12);
        kit.Add("box", CutCorners(Frame(24, "dusk", "ink", "stone4 stone2", "stone2 stone3", "ink")), border: 5);
        kit.Add("well", Frame(12, "ink", "ink stone1"), border: 3);
        kit.Add("inset", Frame(12, "ink", "ink", "stone1 stone2", "ink"), border: 4);
        kit.Add("rim", Frame(12, Color.None, "ink", "stone1 stone2", "ink"), border: 4);
        kit.Add("bed", Frame(12, "stone1", "ink", "ink stone2"), border: 3);
        kit.Add("chosen", Frame(12, "rust3", "rust5 rust2"), border: 3);
        kit.Add("lit", Frame(12, "ink", "ink", "rust6 rust5", "rust4", "ink"), border: 4);
        kit.Add("lit_dim", Frame(12, "ink", "ink", "rust4 rust3", "ink"), border: 4);
        kit.Add("off", Frame(16, "stone2", "ink", "stone1 stone3"), border: 3);
        kit.Add("mark", Frame(12, Color.None, "ink", "rust6 rust5", "rust5 rust4", "ink"), border: 4);

        Picture cover = RoundCorners(Frame(24, "stone2", "ink", "stone3 stone1"));
        DrawScrews(cover);
        kit.Add("cover", cover, border: 10);
    }

    static void DrawKeys(Sheet kit)
    {
        kit.Add("key", Key("stone5", "stone6 stone4", "stone3"), border: 5);
        kit.Add("key_lit", Key("rust6", "stone6 rust5", "rust4"), border: 5);
        kit.Add("key_off", Key("stone2", "stone3 stone1", "stone1"), border: 5);
        kit.Add("title", Key("rust3", "rust5 rust2", "rust2"), border: 5);
        kit.Add("tab", Tab("stone4", "stone5 stone3"), border: 5);
        kit.Add("tab_on", Tab("stone6", "stone6 stone4").Fill(1, 13, 14, 2, "rust4"), border: 5);
        kit.Add("cap", RoundCorners(Frame(12, "stone2", "ink", "stone4 stone1")), border: 4);
    }

    static void DrawPointers(Sheet kit)
    {
        kit.Add("shell", Shell());
        kit.Add("coin", Coin());
        foreach (var (name, turns) in Directions)
        {
            kit.Add($"arrow_{name}", Turned(Arrow("stone5", 6), turns));
            kit.Add($"arrow_{name}_lit", Turned(Arrow("rust6", 6), turns));
        }
        kit.Add("target", Target(), border: 14);
    }

    /// <summary>
    /// A ramp needs three tones here: for hp, olive3 fills the body, olive5 the top row and olive2
    /// the bottom row, inside a clear edge one pixel wide.
    /// </summary>
    static void DrawBars(Sheet kit)
    {
        kit.Add("bar", RoundCorners(Frame(12, "stone1", "ink")), border: 2);
        // As large as the bar, so that both fill the same place; the part under the bar's line stays empty.
        foreach (var (name, tones) in new (string, Ramp)[] { ("hp", "olive2-3 olive5"), ("sp", "blue1-2 blue4"), ("other", "rust2-3 rust5") })
            kit.Add($"bar_{name}", new Picture(12, 12).Fill(1, 1, 10, 10, tones[1]).Fill(1, 1, 10, 1, tones[2]).Fill(1, 10, 10, 1, tones[0]), border: 2);
    }

    /// <summary>The buttons on a touch screen. Letters are written over them.</summary>
    static void DrawPad(Sheet kit)
    {
        Picture arrow = Arrow("stone1", 7);
        foreach (var (name, turns) in Directions)
        {
            Picture key = PadKey(28, 28), sign = Turned(arrow, turns);
            kit.Add($"pad_{name}", key.Draw(sign, (28 - sign.Width) / 2, (28 - sign.Height) / 2));
        }
        foreach (var (name, paint) in new[] { ("a", "rust4"), ("b", "sand4"), ("x", "blue3"), ("y", "olive4") })
            kit.Add($"pad_{name}", PadButton(paint));
        kit.Add("pad_shoulder", PadKey(46, 20));
    }

    /// <summary>
    /// Square lines from the outside inwards, each one pixel: one colour, or that of the upper and left sides and that of
    /// the lower and right ones.
    /// </summary>
    static Picture Frame(int size, Color middle, params Ramp[] lines) => Frame(size, size, middle, lines);

    static Picture Frame(int width, int height, Color middle, params Ramp[] lines) => Picture.Map(width, height, (x, y) =>
    {
        // In a 12 by 12 frame pixel (1, 5) has upperLeft 1 and lowerRight 6: depth 1, first tone
        // of lines[1]. Pixel (10, 5) has 5 and 1: the same line, second tone. Where both are
        // equal, the upper left tone wins.
        int upperLeft = Math.Min(x, y), lowerRight = Math.Min(width - 1 - x, height - 1 - y);
        int depth = Math.Min(upperLeft, lowerRight);
        return depth >= lines.Length ? middle : lines[depth].At(upperLeft <= lowerRight ? 0 : 1);
    });

    static Picture Panel(Color middle)
    {
        Picture panel = CutCorners(Frame(48, middle, "ink", "stone5 stone2", "stone3", "stone2 stone4", "ink"));
        for (int y = 0; y < 48; y++)
            for (int x = 0; x < 48; x++)
            {
                int right = Math.Min(x, 47 - x), down = Math.Min(y, 47 - y), depth = Math.Min(right, down);
                bool isRusty = 0.6 * Noise.Spots(x + 0.5, y + 0.5, 5, 7) + 0.4 * Noise.Spots(x + 0.5, y + 0.5, 2.2, 3) > 0.60;
                if (isRusty && depth is > 0 and < 4 && right < 12 && down < 12 && right + down > 2) panel[x, y] = depth == 1 ? "skin2" : "skin1";
            }
        DrawScrews(panel);
        return panel;
    }

    /// <summary>
    /// The plate must be square, as the far place comes from the width alone and serves both axes:
    /// 48 - 6 is 42, which is 5 from the last pixel, 47.
    /// </summary>
    static void DrawScrews(Picture plate)
    {
        int far = plate.Width - 6;
        DrawScrew(plate, 5, 5, 1);
        DrawScrew(plate, far, 5, -1);
        DrawScrew(plate, 5, far, -1);
        DrawScrew(plate, far, far, 1);
    }

    /// <summary>
    /// The head is a square of five by five without its corners. The cut takes three pixels of a
    /// diagonal: slot 1 runs up to the right, -1 down to the right. Pixels beyond the ink rim are
    /// left as they were.
    /// </summary>
    static void DrawScrew(Picture plate, int middleX, int middleY, int slot)
    {
        for (int y = -3; y <= 3; y++)
            for (int x = -3; x <= 3; x++)
            {
                int far = Math.Abs(x) + Math.Abs(y);
                bool isHead = Math.Max(Math.Abs(x), Math.Abs(y)) < 3 && far < 4;
                if (isHead && x == -y * slot && far < 3) plate[middleX + x, middleY + y] = "dusk";
                else if (isHead) plate[middleX + x, middleY + y] = x + y < -1 ? "stone5" : x + y <= 1 ? "stone3" : "stone2";
                else if (far <= 4) plate[middleX + x, middleY + y] = "ink";
            }
    }

    /// <summary>A push-button: its lower side shows two lines.</summary>
    static Picture Key(Color face, Ramp sides, Color foot) =>
        CutCorners(Frame(16, face, "ink", sides).Fill(2, 13, 12, 1, sides[1]).Fill(1, 14, 14, 1, foot));

    /// <summary>Open at the foot, where the page begins.</summary>
    static Picture Tab(Color face, Ramp sides)
    {
        // The frame is one row higher than the picture: its ink foot falls outside, and the fill
        // puts ink over its shaded line in row 15. So the face reaches down to row 14 with no dark
        // edge above the foot. Only the upper corners are cut.
        Picture tab = new Picture(16, 16).Draw(Frame(16, 17, face, "ink", sides), 0, 0).Fill(0, 15, 16, 1, "ink");
        (tab[0, 0], tab[15, 0], tab[1, 1], tab[14, 1]) = (Color.None, Color.None, "ink", "ink");
        return tab;
    }

    static Picture RoundCorners(Picture picture) => SetCorners(picture, 0, Color.None);

    /// <summary>
    /// The corner pixel goes clear and the one diagonally inside it turns ink, which keeps the
    /// outline closed.
    /// </summary>
    static Picture CutCorners(Picture picture) => SetCorners(RoundCorners(picture), 1, "ink");

    /// <summary>
    /// Writes into the picture it is given and returns that same one, so calls can be nested.
    /// </summary>
    static Picture SetCorners(Picture picture, int depth, Color color)
    {
        int right = picture.Width - 1 - depth, foot = picture.Height - 1 - depth;
        (picture[depth, depth], picture[right, depth], picture[depth, foot], picture[right, foot]) = (color, color, color, color);
        return picture;
    }

    /// <summary>
    /// The number of quarters must not be negative, as only 0 ends the recursion; 0 gives back the
    /// picture itself, not a copy.
    /// </summary>
    static Picture Turned(Picture picture, int quarters) => quarters == 0 ? picture : Turned(picture.Turned(), quarters - 1);

    /// <summary>Points up.</summary>
    static Picture Arrow(Color color, int rows)
    {
        // One pixel stays free on every side for the outline: with 6 rows the picture is 13 by 8
        // and the last row runs from 1 to 11.
        var arrow = new Picture(2 * rows + 1, rows + 2);
        for (int row = 0; row < rows; row++) arrow.Fill(rows - row, 1 + row, 2 * row + 1, 1, color);
        return arrow.Outlined();
    }

    static Picture Shell()
    {
        Ramp brass = "bark1 sand2 sand4-7";
        var canvas = new Canvas(22, 14);
        canvas.Put(Block(3, 4, 9, 6, bevel: 3), brass);
        canvas.Put(Plate([(12, 4), (15, 4.3), (19.5, 7), (15, 9.7), (12, 10)], 0.4, 3), "rust1-5");
        canvas.Put(Block(2, 3.4, 1.6, 7.2, 0.2, 1), brass, edge: Edge.Soft);
        return canvas.Finish();
    }

    static Picture Coin()
    {
        var canvas = new Canvas(14, 14);
        canvas.Put(Ball(7, 7, 5.6).AtMost(1.5), "sand2 rust5-6 stone6");
        canvas.Fill(Ball(7, 7, 2.4, 3.2), "sand2");
        return canvas.Finish();
    }

    /// <summary>Four corners round whoever is aimed at.</summary>
    static Picture Target()
    {
        Picture frame = Frame(44, Color.None, "ink", "rust6", "rust6", "rust4", "ink");
        return Picture.Map(44, 44, (x, y) =>
        {
            // The larger distance tells how far a pixel lies from its corner. (20, 2) gives 20 and
            // is cleared; (13, 2) gives 13 and turns ink, which closes the end of the bracket;
            // (13, 13) was clear and stays so. The 14 pixels left match the border given in
            // DrawPointers.
            int right = Math.Min(x, 43 - x), down = Math.Min(y, 43 - y), along = Math.Max(right, down);
            return along > 13 ? Color.None : along == 13 && frame[x, y].A > 0 ? "ink" : frame[x, y];
        });
    }

    static Picture PadKey(int width, int height) => RoundCorners(Frame(width, height, "stone5", "ink", "stone6 stone3"));

    static Picture PadButton(Ramp face)
    {
        var canvas = new Canvas(28, 28);
        canvas.Put(Ball(14, 14, 12.5).AtMost(2.5), "dusk stone2 stone4-6");
        // Covers the middle of the disc below, of which a ring from 9.4 to 12.5 stays visible.
        canvas.Fill(Ball(14, 14, 9.4), face, edge: Edge.Ink);
        return canvas.Finish();
    }
}
