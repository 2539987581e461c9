using System.Collections.Concurrent;
using System.Globalization;

namespace Vantor.ContentTool;

/// <summary>A colour of the palette, written as its name: <c>Color edge = "rust5";</c></summary>
public readonly record struct Color(byte R, byte G, byte B, byte A = 255)
{
    public static readonly Color None = default;

    public static implicit operator Color(string name) => ((Ramp)name)[0];

    public Color Faded(double share) => this with { A = (byte)Math.Round(255 * share) };
}

/// <summary>
/// Colours from dark to light, written as text: <c>"ink dusk stone1-4"</c>. A material or paint goes by its own name:
/// <c>"steel"</c>.
/// </summary>
public sealed class Ramp
{
    static readonly ConcurrentDictionary<string, Ramp> Known = new();

    readonly Color[] _colors;

    Ramp(IEnumerable<Color> colors) => _colors = [.. colors];

    public int Count => _colors.Length;

    public Color this[int index] => _colors[index];

    /// <summary>Steps beyond the ends are the darkest and the lightest colour.</summary>
    public Color At(double step) => _colors[(int)Math.Clamp(step, 0, Count - 1)];

    public static implicit operator Ramp(string names) =>
        Known.GetOrAdd(names, static text => new Ramp(text.Split(' ').SelectMany(Palette.Read)));
}

/// <summary>The 48 colours of all pictures, and the materials made of them.</summary>
public static class Palette
{
    static readonly Dictionary<string, Color[]> Rows = new()
    {
        ["ink"] = Row("1a1423"),
        ["dusk"] = Row("2f253d"),
        ["bark"] = Row("3c2631"),
        ["stone"] = Row("4a4557 6b6673 918c90 bab4aa dfd9c6 fcf7e6"),
        ["sand"] = Row("5a3a3b 845640 ad7b4a cb9b5c dbb06c e6c380 f7e4ad"),
        ["rust"] = Row("4f1d2e 87292f bf4330 e4713a f6a54a fcd866"),
        ["skin"] = Row("8f4f42 c47d5a eab084 fbdab2"),
        ["olive"] = Row("232f33 3a4a38 5b6a3c 868f49 b5b660 dfdb92"),
        ["teal"] = Row("17304a 1f5263 2f7f80 5db09a a5dcb8"),
        ["blue"] = Row("2a2f68 3b5aa6 5c93d8 a3d3f0"),
        ["violet"] = Row("472859 7b3b80 b65f97 e9a0b4"),
        ["acid"] = Row("3f8f3a 86d13f d7f774"),
    };

    static readonly Dictionary<string, string> Materials = new()
    {
        ["steel"] = "dusk stone1-5",
        ["gun"] = "ink dusk stone1-4",
        ["rubber"] = "ink dusk stone1-2",
        ["wood"] = "ink bark1 sand1-5",
        ["brass"] = "bark1 sand2 sand4-7",
        ["rusty"] = "bark1 sand1 skin1 sand2 skin2",
        ["bone"] = "sand2 sand4 sand6 sand7 stone6",
        ["brick"] = "bark1 rust1 skin1-3",
        ["plaster"] = "sand1 skin1 sand3-7",
        // Paints of tanks and skins of monsters.
        ["olive"] = "olive1-6",
        ["sand"] = "sand2-7",
        ["teal"] = "ink teal1-5",
        ["rust"] = "bark1 rust1-5",
        ["blue"] = "ink blue1-4",
        ["violet"] = "ink violet1-4",
    };

    /// <summary>One word of a ramp: a material, a colour ("rust3") or neighbours of one row ("rust2-5").</summary>
    internal static IEnumerable<Color> Read(string word)
    {
        if (Materials.TryGetValue(word, out string? material)) return material.Split(' ').SelectMany(Read);
        string row = word.TrimEnd("0123456789-".ToCharArray());
        string[] ends = word[row.Length..].Split('-');
        if (Rows.TryGetValue(row, out Color[]? colors))
        {
            if (word == row && colors.Length == 1) return colors;
            if (int.TryParse(ends[0], out int first) && int.TryParse(ends[^1], out int last)
                && first >= 1 && last >= first && last <= colors.Length) return colors[(first - 1)..last];
        }
        throw new ArgumentException($"The palette has no '{word}'. Colours are written like rust3 or rust2-5, materials like steel.");
    }

    static Color[] Row(string hex) => [.. hex.Split(' ').Select(text =>
    {
        int value = int.Parse(text, NumberStyles.HexNumber);
        return new Color((byte)(value >> 16), (byte)(value >> 8), (byte)value);
    })];
}
