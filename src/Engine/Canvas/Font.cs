/*
 * Turns a character code into the glyph that draws it, and supplies the line measures of the first
 * font. Find answers from two caches; on a miss Search makes a raised digit from its plain one, or
 * asks the first font, then the second, then takes the first font's box for unknown signs. Both
 * fonts are opened on first use and stay open.
 */
namespace Vantor.Engine;

/// <summary>The game's letters: one Chinese font, and a second one for the signs it lacks.</summary>
static class Font
{
    const string Main = "wqy-microhei.ttc";
    /// <summary>Raised digits beside the plain ones: the font has only a few of its own, and they would not match.</summary>
    const float RaisedSize = 0.62f;

    static readonly Lazy<FontFile> First = new(OpenFirst);
    /// <summary>
    /// Touched only once the first font lacks a sign. A null result is kept too, so the folders are
    /// searched once.
    /// </summary>
    static readonly Lazy<FontFile?> Second = new(() => OpenAny("DejaVuSans.ttf", "seguisym.ttf", "Apple Symbols.ttf", "Arial Unicode.ttf"));
    static readonly Glyph?[] Common = new Glyph?[0x10000];
    static readonly Dictionary<int, Glyph> Rare = [];

    public static float Ascent => First.Value.Ascent;
    public static float Descent => First.Value.Descent;
    /// <summary>Height of a line as a share of the size.</summary>
    public static float LineHeight => Ascent + Descent;

    /// <summary>
    /// Returns the same instance for a code each time: GlyphAtlas keys its drawings by reference.
    /// Unknown signs are cached as well.
    /// </summary>
    public static Glyph Find(int character)
    {
        if (character < Common.Length) return Common[character] ??= Search(character);
        if (!Rare.TryGetValue(character, out var glyph)) Rare[character] = glyph = Search(character);
        return glyph;
    }

    static Glyph Search(int character) =>
        RaisedDigit(character) is { } digit ? Raise(Find(digit))
        : First.Value.Find(character) ?? Second.Value?.Find(character) ?? First.Value.Unknown;

    /// <summary>
    /// ¹, ² and ³ lie apart from the other raised digits in Unicode, hence their own cases. '⁷' is
    /// 0x2077, 7 past '⁰', and gives '7'.
    /// </summary>
    static char? RaisedDigit(int character) => character switch
    {
        '¹' => '1', '²' => '2', '³' => '3',
        '⁰' or >= '⁴' and <= '⁹' => (char)('0' + character - '⁰'),
        _ => null,
    };

    /// <summary>Smaller, with the same upper edge.</summary>
    static Glyph Raise(Glyph plain)
    {
        // With Top 0.7 the rise is 0.266; the shrunken top, 0.434, plus that is 0.7 again.
        float rise = plain.Top * (1 - RaisedSize);
        return new Glyph
        {
            File = plain.File, Index = plain.Index, Scale = RaisedSize, Rise = rise, Advance = plain.Advance * RaisedSize,
            Left = plain.Left * RaisedSize, Right = plain.Right * RaisedSize, Bottom = plain.Bottom * RaisedSize + rise, Top = plain.Top,
        };
    }

    static FontFile OpenFirst() =>
        FontFile.Open(Path.Combine(AppContext.BaseDirectory, Main))
        ?? FontFile.Open("/usr/share/fonts/truetype/wqy/" + Main)
        ?? OpenAny(Main, "msyh.ttc", "simhei.ttf", "simsun.ttc", "PingFang.ttc", "Hiragino Sans GB.ttc", "STHeiti Medium.ttc",
            "NotoSansCJK-Regular.ttc", "NotoSansSC-Regular.otf", "SourceHanSansSC-Regular.otf", "DroidSansFallbackFull.ttf", "wqy-zenhei.ttc")
        ?? throw new FileNotFoundException($"No Chinese font was found. Put {Main} beside the program, or install the package fonts-wqy-microhei.");

    /// <summary>The first of these files in the system's font folders.</summary>
    static FontFile? OpenAny(params string[] names)
    {
        string[] folders =
        [
            Environment.GetFolderPath(Environment.SpecialFolder.Fonts), "/usr/share/fonts", "/usr/local/share/fonts",
            "/System/Library/Fonts", "/Library/Fonts",
        ];
        var everywhere = new EnumerationOptions { RecurseSubdirectories = true, IgnoreInaccessible = true, MatchCasing = MatchCasing.CaseInsensitive };
        // Names come before folders: a preferred font in the last folder beats a lesser one in the
        // first. Sorting keeps the choice independent of enumeration order.
        foreach (string name in names)
            foreach (string folder in folders.Where(Directory.Exists))
                foreach (string path in Directory.EnumerateFiles(folder, name, everywhere).Order(StringComparer.Ordinal))
                    if (FontFile.Open(path) is { } font) return font;
        return null;
    }
}
