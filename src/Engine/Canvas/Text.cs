using System.Numerics;

namespace Vantor.Engine;

public enum Align { UpperLeft, Upper, UpperRight, Left, Center, Right, LowerLeft, Lower, LowerRight }

/// <summary>
/// Text in a rectangle of a canvas, or in the world, where sizes are world units and <see cref="Order"/> places it among the sprites.
/// Tags: color by number or name, b, size, link, and key=A for the key that answers for a button; a wrong one is plain text, one that is still being typed at the end is not shown yet.
/// </summary>
public sealed partial class Text : Widget
{
    static readonly TextLayout Scratch = new();

    readonly TextLayout _layout = new(), _natural = new();

    [Authored] public string Content { get; set => field = value ?? ""; } = "";
    [Authored] public float FontSize { get; set; } = 46;
    /// <summary>In lines of the font: 1.17 sizes each.</summary>
    [Authored] public float LineSpacing { get; set; } = 1;
    /// <summary>Extra units between signs.</summary>
    [Authored] public float LetterSpacing { get; set; }
    public Align Align;
    /// <summary>Lines end at the rectangle's right edge; else the text runs over it.</summary>
    [Authored] public bool Wrap { get; set; } = true;
    [Authored] public bool Tags { get; set; } = true;
    /// <summary>Smallest share of the size to which a text that is too wide shrinks (or, when it wraps, one that is too high); what still does not fit ends in "…". 1 leaves it as it is.</summary>
    [Authored] public float ShrinkTo { get; set; } = 1;
    /// <summary>Lines below the rectangle are not drawn.</summary>
    public bool CutBelow;
    public Color? Outline;
    public float OutlineWidth = 2;
    public Color? Shadow;
    /// <summary>Place among the sprites, for a text in the world.</summary>
    public int Order;

    /// <summary>Width without a limit.</summary>
    public float PreferredWidth => _natural.With(Settings(default) with { WrapWidth = float.PositiveInfinity, ShrinkTo = 1 }).Width;
    /// <summary>Height that the text needs in its present width.</summary>
    public float PreferredHeight => (ShrinkTo < 1 ? _natural.With(Settings(OwnSize) with { ShrinkTo = 1 }) : Layout).Height;
    public int LineCount => Layout.Lines.Length;

    /// <summary>Box of the drawn signs, in units of the element.</summary>
    public (Vector2 Min, Vector2 Max) Drawn
    {
        get
        {
            var (min, max) = Entity?.RectOf?.Corners ?? default;
            var layout = Layout;
            var from = new Vector2(min.X, max.Y - ((max - min).Y - layout.Height) * DownShare);
            Vector2 lowest = new(float.PositiveInfinity), highest = new(float.NegativeInfinity);
            foreach (ref readonly var line in layout.Lines)
            {
                float left = from.X + ((max - min).X - line.Width) * RightShare;
                foreach (ref readonly var sign in layout.Signs[line.First..line.End])
                {
                    if (sign.Glyph is not { IsBlank: false } glyph) continue;
                    var foot = new Vector2(left + sign.X, from.Y - line.Foot);
                    lowest = Vector2.Min(lowest, foot + new Vector2(glyph.Left, glyph.Bottom) * sign.Size);
                    highest = Vector2.Max(highest, foot + new Vector2(glyph.Right, glyph.Top) * sign.Size);
                }
            }
            return lowest.X > highest.X ? (from, from) : (lowest, highest);
        }
    }

    public static float HeightFor(string text, float size, float lineSpacing, float width) =>
        Scratch.With(new TextSettings(text, size) { LineSpacing = lineSpacing, WrapWidth = width }).Height;

    public static float WidthOf(string text, float size) => Scratch.With(new TextSettings(text, size)).Width;

    /// <summary>The link under a point of the window: what its tag says, and its visible text.</summary>
    public (string Id, string Shown)? LinkAt(Vector2 windowPixels)
    {
        if (InText(windowPixels) is not { } place) return null;
        var layout = Layout;
        foreach (ref readonly var line in layout.Lines)
        {
            if (place.Y > line.Bottom) continue;
            float right = place.X - (OwnSize.X - line.Width) * RightShare;
            foreach (ref readonly var sign in layout.Signs[line.First..line.End])
                if (right >= sign.X && right < sign.X + sign.Advance) return layout.StyleOf(sign).Link is { } link ? (link, ShownBy(layout, link)) : null;
            return null;
        }
        return null;
    }

    /// <summary>A point of the window as units right and down: from the element's left edge, and from the top of the text.</summary>
    Vector2? InText(Vector2 windowPixels)
    {
        if (Entity.GetAbove<Canvas>() is not { } canvas || Entity.RectOf is not { } rect) return null;
        var place = Entity.ToLocal(new(canvas.FromWindow(windowPixels), 0));
        var (min, max) = rect.Corners;
        return new(place.X - min.X, max.Y - place.Y - ((max - min).Y - Layout.Height) * DownShare);
    }

    static string ShownBy(TextLayout layout, string link)
    {
        var shown = new System.Text.StringBuilder();
        foreach (ref readonly var sign in layout.Signs)
            if (sign.Glyph != null && layout.StyleOf(sign).Link == link) shown.Append(char.ConvertFromUtf32(sign.Character));
        return shown.ToString();
    }

    Vector2 OwnSize => Entity?.RectOf?.Size ?? default;
    internal TextLayout Layout => _layout.With(Settings(OwnSize));

    /// <summary>Shares of the free room that lie left of and above the text.</summary>
    float RightShare => (int)Align % 3 / 2f;
    float DownShare => (int)Align / 3 / 2f;

    TextSettings Settings(Vector2 box) => new(Content, FontSize)
    {
        LineSpacing = LineSpacing, LetterSpacing = LetterSpacing, Tags = Tags, Keys = Tags ? TextKeys.NamesIn(Content) : "",
        WrapWidth = Wrap && box.X > 0 ? box.X : float.PositiveInfinity,
        ShrinkTo = box.X > 0 ? ShrinkTo : 1,
        FitWidth = ShrinkTo < 1 ? box.X : 0, FitHeight = ShrinkTo < 1 ? box.Y : 0,
    };
}
