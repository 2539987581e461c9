/*
 * Paints a portrait of 60 by 60 pixels from a Look. Of is the way in: the private constructor does
 * the whole drawing and Of finishes the canvas. The order of painting matters, since later parts
 * cover earlier ones: ground, hair behind the head, clothes, face, then hair or hat, and goggles
 * last. Features that the look leaves open, such as chin, cheeks, iris and mouth, come from
 * Look.Chance, each with its own seed, so a portrait comes out the same on each run.
 */
using static Vantor.ContentTool.Shape;

namespace Vantor.ContentTool;

/// <summary>Head and shoulders, from the same look as the figure on the map.</summary>
public sealed class PersonPortrait
{
    public const int Size = 60;

    /// <summary>The rows that panels show as a strip: from the hair to the mouth.</summary>
    const int EyesTop = 14, EyesHeight = 28;

    /// <summary>The left eye: o lid, w white, i and I iris, l lower lid.</summary>
    static readonly Dictionary<string, string> Eyes = new()
    {
        ["man"] = ".ooooo.\noowiiwo\n.wwiiw.\n.wwIIw.\n..lll..",
        ["woman"] = ".ooooo..\nooowiioo\no.wwiiwo\n..wiiiw.\n..wIIIw.\n...lll..",
        ["child"] = ".ooooo.\noowiiwo\n.wwiiiw\n.wiiiiw\n.wiIIiw\n..lll..",
        ["stern"] = "oooo...\n.wwoooo\n.wwiiwo\n..wIIw.\n...ll..",
        ["old"] = ".ooooo.\n..wiiw.\n..lll..",
        ["asleep"] = ".......\n.......\no.....o\n.ooooo.\n..lll..",
    };

    static readonly Ramp[] Irises = ["teal2 teal4", "sand1 sand3", "olive2 olive4", "blue2 blue3", "bark1 sand2", "stone1 stone3"];

    readonly Look _look;
    readonly Canvas _canvas = new(Size, Size);
    readonly string _eyes;
    readonly double _jaw, _cheek;

    PersonPortrait(Look look)
    {
        _look = look;
        // The first match wins, from asleep down to man: a stern old man gets old eyes and no
        // stern brows, though his mouth still turns down.
        _eyes = look.IsAsleep ? "asleep" : look.IsChild ? "child" : look.IsOld ? "old" : look.IsWoman ? "woman" : look.IsStern ? "stern" : "man";
        // No two chins are alike; those of women and children are finer.
        bool isFine = look.IsWoman || look.IsChild;
        // The chin moves in whole steps: a chance of 0.4 gives 0.3 and rounds to 0, one of 0.9
        // gives 1.3 and rounds to 1.
        _jaw = look.IsBig ? 2 : look.IsChild ? -1 : Math.Round(look.Chance(11) * 2 - 0.5);
        _cheek = look.IsBig ? 2.5 : isFine ? look.Chance(12) : look.Chance(12) * 3;

        // The light tone fills the upper left: on the top row it reaches x 43, at y 50 only x 13.
        _canvas.Fill(Block(0, 0, Size, Size, 1), look.Ground, (x, y) => x + y * 0.6 < 44 ? 1 : 0);
        if (look.Hat == "") PortraitHair.DrawBehind(_canvas, look);
        PortraitClothes.Draw(_canvas, look);
        DrawFace();
        if (look.Hat == "") PortraitHair.Draw(_canvas, look);
        else PortraitHats.Draw(_canvas, look);
        if (look.HasGoggles) PortraitHats.DrawGoggles(_canvas);
    }

    public static Picture Of(Look look) => new PersonPortrait(look)._canvas.Finish(outlined: false);

    /// <summary>
    /// Takes rows 14 to 41, so the strip ends on the line of the mouth.
    /// </summary>
    public static Picture EyeStrip(Picture portrait) => Picture.Map(Size, EyesHeight, (x, y) => portrait[x, y + EyesTop]);

    void DrawFace()
    {
        Ramp skin = _look.Skin;
        foreach (double x in new[] { 14.6, 45.4 }) _canvas.Put(Ball(x, 32, 2.6, 4), skin, x > 30 ? -0.5 : 0);

        (double, double)[] brow = _look.IsBare ? [(17, 20), (19, 12), (25, 7), (35, 7), (41, 12), (43, 20)] : [(17, 16), (43, 16)];
        double chin = 44.5 + _jaw;
        // For somebody big, _jaw 2 and _cheek 2.5 put the chin at y 46.5 and its corners at x 22.5
        // and 37.5.
        Shape face = Plate([.. brow, (44.5, 30), (42 + _cheek * 0.3, 38 + _jaw), (35 + _cheek, chin), (30, chin + 1.5), (25 - _cheek, chin), (18 - _cheek * 0.3, 38 + _jaw), (15.5, 30)], 1);
        _canvas.Fill(face, skin, (x, y) => x > 45.5 - y * 0.25 || y > chin - 1 ? 1 : 2, Edge.Ink);
        if (_look.IsBare) _canvas.Fill(Ball(24, 13, 4, 2.6, -30), skin, 3);

        DrawEyes(skin);
        if (_look.IsOld) DrawWrinkles(skin);
        DrawNoseAndMouth(skin);
        // Comes after the mouth, because a beard covers it and strokes its own.
        PortraitHair.DrawBeard(_canvas, _look);
        if (_look.Face == "mask") PortraitHats.DrawMask(_canvas, _look.Below);
        if (_look.Face == "glasses") PortraitHats.DrawGlasses(_canvas);
    }

    void DrawEyes(Ramp skin)
    {
        Ramp iris = Irises[(int)(_look.Chance(Irises.Length) * Irises.Length)];
        string[] rows = Eyes[_eyes].Split('\n');
        for (int y = 0; y < rows.Length; y++)
            for (int x = 0; x < rows[y].Length; x++)
            {
                var (ramp, step) = rows[y][x] switch
                {
                    'o' => ((Ramp)"ink", 0), 'w' => ("stone6", 0), 'i' => (iris, 0), 'I' => (iris, 1), 'l' => (skin, 1), _ => (skin, -1),
                };
                if (step < 0) continue;
                Dot(20 + x, 29 + y, ramp, step);
                // The right eye mirrors the left around x 30: column 0 lands on 20 and on 40.
                Dot(40 - x, 29 + y, ramp, step);
                // The light falls into both eyes from the same side.
                if (rows[y][x] == 'i' && y == 2 && rows[y][x - 1] == 'w' && _eyes is "woman" or "child") Dot(40 - x, 29 + y, "stone6");
            }

        // A stern look pulls the brows down to the nose.
        bool isStern = _eyes == "stern", isFine = _look.IsWoman || _look.IsChild;
        Ramp brow = _look.HairDye;
        for (int i = 0; i < 6; i++)
        {
            // Here i counts outwards from the nose. Stern brows have their inner three pixels on
            // row 27 and the outer three on 26; others run along 25 and drop to 26 at the last
            // pixel.
            int row = isStern ? i < 3 ? 27 : 26 : i > 4 ? 26 : 25;
            foreach (int x in new[] { 26 - i, 34 + i })
            {
                Dot(x, row, brow, 1);
                if (!isFine && i < 5) Dot(x, row - 1, brow, 1);
            }
        }
    }

    void DrawNoseAndMouth(Ramp skin)
    {
        foreach (var (x, y, tone) in new[] { (30, 35, 1), (31, 36, 1), (30, 37, 0), (29, 37, 1), (29, 35, 3), (29, 36, 3) })
            if (!_look.IsChild || y > 35) Dot(x, y, skin, tone);

        DrawMouth(skin);
        if (_look.IsChild || _look.IsWoman && !_look.IsOld)
            foreach (int x in new[] { 19, 21, 39, 41 }) Dot(x, 37, skin, 1);
    }

    void DrawMouth(Ramp skin)
    {
        if (_look.IsWoman && !_look.IsOld && !_look.IsChild)
        {
            _canvas.Stroke(28, 41, 32, 41, "rust2");
            _canvas.Stroke(29, 42, 31, 42, "rust3");
            return;
        }
        int half = _look.IsChild || _look.IsWoman ? 2 : 3;
        _canvas.Stroke(30 - half, 41, 30 + half, 41, skin);
        if (!_look.IsChild) _canvas.Stroke(29, 43, 31, 43, skin, 1);

        // One corner up, both up, both down, or straight.
        int mood = _look.IsChild ? 1 : _look.IsStern ? 2 : (int)(_look.Chance(13) * 4);
        // Moods 0 and 1 lift the corners, 2 lowers them and 3 draws none. A chance of 0.6 gives
        // mood 2: with half 3 the dots lie at x 26 and 34 on row 42, just below and beyond the
        // ends of the mouth.
        int corner = mood == 2 ? 42 : 40;
        if (mood < 3) Dot(30 + half + (mood == 0 ? 0 : 1), corner, skin);
        if (mood is 1 or 2) Dot(30 - half - 1, corner, skin);
    }

    void DrawWrinkles(Ramp skin)
    {
        foreach (var (left, right, y) in new[] { (25, 27, 20), (32, 34, 20), (28, 32, 22) }) _canvas.Stroke(left, y, right, y, skin, 1);
        foreach (var (x, y) in new[] { (21, 33), (22, 34), (23, 34), (24, 38), (23, 39), (23, 40) })
        {
            Dot(x, y, skin, 1);
            // The right side of the face is the darker one, so its folds beside the mouth take the
            // darkest skin tone.
            Dot(60 - x, y, skin, y > 36 ? 0 : 1);
        }
    }

    void Dot(int x, int y, Ramp ramp, int step = 0) => _canvas.Stroke(x, y, x, y, ramp, step);
}
