namespace Vantor;

/// <summary>The colours of the interface, those of all pictures. Numbers run from dark to light.</summary>
public static class Palette
{
    public static readonly Color Ink = Color.Parse("#1a1423"), Dusk = Color.Parse("#2f253d");
    public static readonly Color Stone1 = Color.Parse("#4a4557"), Stone2 = Color.Parse("#6b6673"), Stone3 = Color.Parse("#918c90"),
        Stone4 = Color.Parse("#bab4aa"), Stone5 = Color.Parse("#dfd9c6"), Stone6 = Color.Parse("#fcf7e6");
    public static readonly Color Sand6 = Color.Parse("#e6c380"), Sand7 = Color.Parse("#f7e4ad");
    public static readonly Color Rust1 = Color.Parse("#4f1d2e"), Rust2 = Color.Parse("#87292f"), Rust3 = Color.Parse("#bf4330"),
        Rust4 = Color.Parse("#e4713a"), Rust5 = Color.Parse("#f6a54a"), Rust6 = Color.Parse("#fcd866");
    public static readonly Color Acid2 = Color.Parse("#86d13f"), Blue4 = Color.Parse("#a3d3f0"), Olive4 = Color.Parse("#868f49"), Violet4 = Color.Parse("#e9a0b4");
    /// <summary>Of what cannot be used.</summary>
    public static readonly Color Off = new(140 / 255f, 140 / 255f, 140 / 255f);
}

/// <summary>The sizes of letters, in units of the canvas.</summary>
public static class TextSize
{
    /// <summary>The game's title.</summary>
    public const float Big = 72;
    /// <summary>The name of what a page is about.</summary>
    public const float Head = 54;
    /// <summary>Keys, typed texts, choices, plates.</summary>
    public const float Main = 46;
    /// <summary>Rows of lists and their numbers.</summary>
    public const float Row = 40;
    /// <summary>Labels and counts.</summary>
    public const float Small = 34;
    /// <summary>Key hints; nothing is smaller.</summary>
    public const float Hint = 28;
}
