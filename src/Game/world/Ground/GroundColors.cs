/*
 * Packs the palette into numbers that the painters store in GroundArea.Colors, and derives shadow
 * tones from them. A colour of 0 stands for a pixel with nothing painted, so Darker and Shaded
 * answer it with see-through dusk. Static fields start in the order they are written: the colours,
 * then Ramps, then OneDarker. A ramp placed above its colours would be filled with zeros.
 */
namespace Vantor;

/// <summary>The colours of the ground, as four bytes a pixel: red, green, blue, alpha.</summary>
static class GroundColors
{
    public static readonly uint Ink = Of(0x1a1423), Dusk = Of(0x2f253d), Bark = Of(0x3c2631);
    public static readonly uint Stone1 = Of(0x4a4557), Stone2 = Of(0x6b6673), Stone3 = Of(0x918c90), Stone4 = Of(0xbab4aa), Stone5 = Of(0xdfd9c6), Stone6 = Of(0xfcf7e6);
    public static readonly uint Sand1 = Of(0x5a3a3b), Sand2 = Of(0x845640), Sand3 = Of(0xad7b4a), Sand4 = Of(0xcb9b5c), Sand5 = Of(0xdbb06c), Sand6 = Of(0xe6c380), Sand7 = Of(0xf7e4ad);
    public static readonly uint Rust1 = Of(0x4f1d2e), Rust2 = Of(0x87292f), Rust3 = Of(0xbf4330), Rust4 = Of(0xe4713a), Rust5 = Of(0xf6a54a), Rust6 = Of(0xfcd866);
    public static readonly uint Olive1 = Of(0x232f33), Olive2 = Of(0x3a4a38), Olive3 = Of(0x5b6a3c), Olive4 = Of(0x868f49), Olive5 = Of(0xb5b660), Olive6 = Of(0xdfdb92);
    public static readonly uint Teal1 = Of(0x17304a), Teal2 = Of(0x1f5263), Teal3 = Of(0x2f7f80), Teal4 = Of(0x5db09a), Teal5 = Of(0xa5dcb8);
    public static readonly uint Blue1 = Of(0x2a2f68), Blue2 = Of(0x3b5aa6), Blue3 = Of(0x5c93d8), Blue4 = Of(0xa3d3f0);
    public static readonly uint Violet1 = Of(0x472859), Violet2 = Of(0x7b3b80);
    public static readonly uint Acid1 = Of(0x3f8f3a), Acid2 = Of(0x86d13f), Acid3 = Of(0xd7f774);

    static readonly uint[][] Ramps =
    [
        [Dusk, Stone1, Stone2, Stone3, Stone4, Stone5, Stone6], [Bark, Sand1, Sand2, Sand3, Sand4, Sand5, Sand6, Sand7],
        [Olive1, Olive2, Olive3, Olive4, Olive5, Olive6], [Teal1, Teal2, Teal3, Teal4, Teal5],
    ];

    /// <summary>
    /// Pairs each tone with the one before it in its ramp: Stone2 leads to Stone1, Sand1 to Bark. A
    /// tone placed past the start of two ramps would throw for a duplicate key.
    /// </summary>
    static readonly Dictionary<uint, uint> OneDarker = Ramps.SelectMany(ramp => ramp.Skip(1).Zip(ramp)).ToDictionary(pair => pair.First, pair => pair.Second);

    /// <summary>The next darker tone of the same ground; a light shadow where nothing is painted yet.</summary>
    public static uint Darker(uint color) => color == 0 ? Dusk & 0xffffff | 48u << 24 : OneDarker.GetValueOrDefault(color, color);

    /// <summary>A shadow on the ground: dusk at 37 %.</summary>
    public static uint Shaded(uint color)
    {
        const uint share = 95;
        if (color == 0) return Dusk & 0xffffff | share << 24;
        // A see-through shadow stays as it is, so shading it twice adds nothing.
        if (color >> 24 != 255) return color;
        return Mix(0) | Mix(8) | Mix(16) | 0xff000000;

        // A red of 252 becomes (252 * 160 + 47 * 95) / 255 = 175.
        uint Mix(int shift) => ((color >> shift & 255) * (255 - share) + (Dusk >> shift & 255) * share) / 255 << shift;
    }

    /// <summary>
    /// Swaps red and blue: 0x1a1423 becomes 0xff23141a, which little-endian memory holds as 1a 14
    /// 23 ff.
    /// </summary>
    static uint Of(uint hex) => hex >> 16 | hex & 0xff00 | (hex & 255) << 16 | 0xff000000;
}
