/*
 * Holds a colour as four floats, tints and blends it, and reads it from text. Hex digits and names
 * both become a 32-bit number with red in the highest byte, which TryParse splits into floats,
 * while Packed puts red in the lowest, so the two numbers cannot stand in for each other. Parts
 * may leave the range 0 to 1 in between, since only Packed clamps them.
 */
using System.Globalization;

namespace Vantor.Engine;

/// <summary>Parts from 0 to 1, not multiplied by alpha.</summary>
public readonly record struct Color(float R, float G, float B, float A = 1)
{
    public static readonly Color White = new(1, 1, 1), Black = new(0, 0, 0), Clear = new(0, 0, 0, 0);

    /// <summary>The names that texts and content may use, as red, green, blue and alpha.</summary>
    static readonly Dictionary<string, uint> Names = new(StringComparer.OrdinalIgnoreCase)
    {
        ["white"] = 0xffffffff, ["black"] = 0x000000ff, ["clear"] = 0x00000000,
        ["red"] = 0xff0000ff, ["green"] = 0x008000ff, ["blue"] = 0x0000ffff, ["lightblue"] = 0xadd8e6ff, ["darkblue"] = 0x0000a0ff,
        ["yellow"] = 0xffff00ff, ["orange"] = 0xffa500ff, ["brown"] = 0xa52a2aff, ["purple"] = 0x800080ff, ["magenta"] = 0xff00ffff,
        ["fuchsia"] = 0xff00ffff, ["cyan"] = 0x00ffffff, ["aqua"] = 0x00ffffff, ["teal"] = 0x008080ff, ["lime"] = 0x00ff00ff,
        ["olive"] = 0x808000ff, ["maroon"] = 0x800000ff, ["navy"] = 0x000080ff, ["grey"] = 0x808080ff, ["gray"] = 0x808080ff,
        ["silver"] = 0xc0c0c0ff,
    };
    /// <summary>
    /// Finds a name by a slice of text without making a string. It must stand below Names, because
    /// static fields are set in the order they are written.
    /// </summary>
    static readonly Dictionary<string, uint>.AlternateLookup<ReadOnlySpan<char>> ByName = Names.GetAlternateLookup<ReadOnlySpan<char>>();

    public Color With(float alpha) => this with { A = alpha };
    public static Color operator *(Color a, Color b) => new(a.R * b.R, a.G * b.G, a.B * b.B, a.A * b.A);
    public static Color Lerp(Color a, Color b, float t) =>
        new(a.R + (b.R - a.R) * t, a.G + (b.G - a.G) * t, a.B + (b.B - a.B) * t, a.A + (b.A - a.A) * t);

    /// <summary>Red in the lowest byte, as drawing wants it.</summary>
    public uint Packed => Byte(R) | Byte(G) << 8 | Byte(B) << 16 | Byte(A) << 24;
    /// <summary>
    /// Clamping keeps a part from spilling into its neighbour's byte, and adding 0.5 rounds where
    /// the cast alone would cut off: 0.5 gives 127.5, then 128.
    /// </summary>
    static uint Byte(float part) => (uint)(Math.Clamp(part, 0, 1) * 255 + 0.5f);

    /// <summary>"#rrggbb", "#rrggbbaa" or a name such as "red".</summary>
    public static Color Parse(string text) => TryParse(text, out var color) ? color : throw new FormatException($"\"{text}\" is no colour");
    public static bool TryParse(ReadOnlySpan<char> text, out Color color)
    {
        color = default;
        uint parts;
        if (text.StartsWith('#'))
        {
            if (text.Length is not (7 or 9) || !uint.TryParse(text[1..], NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out parts)) return false;
            // Six digits lack alpha: 0xff8000 moves up a byte and becomes 0xff8000ff, fully
            // opaque.
            if (text.Length == 7) parts = parts << 8 | 255;
        }
        else if (!ByName.TryGetValue(text, out parts)) return false;
        color = new Color((parts >> 24) / 255f, (parts >> 16 & 255) / 255f, (parts >> 8 & 255) / 255f, (parts & 255) / 255f);
        return true;
    }
}
