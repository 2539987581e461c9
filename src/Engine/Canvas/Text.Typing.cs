using System.Numerics;

namespace Vantor.Engine;

/// <summary>What a text field adds to the text it writes into: the caret, and a line under what is still being composed.</summary>
sealed class TextCaret
{
    /// <summary>Places in the shown text.</summary>
    public int At, MarkFrom, MarkTo;
    public bool Seen;
    /// <summary>Units by which a text that is wider than its field has moved to the left, so that the caret stays in sight.</summary>
    public float Scrolled;
}

public sealed partial class Text
{
    /// <summary>Set while a text field writes here.</summary>
    internal TextCaret? Caret;

    void PaintTyping(TextCaret caret, TextLayout layout, in PixelBox box)
    {
        var end = box.Corner + box.Along * box.Width + box.Down * box.Height;
        var field = box with { Clip = new PixelEdges((int)box.Corner.X, (int)box.Corner.Y, (int)end.X + 1, (int)end.Y + 1).Within(box.Clip) };
        float line = MathF.Max(1, Painter.Whole(box.ArtPixel / 2));
        float top = LineTop(layout) * box.PerUnit.Y, bottom = top + Font.LineHeight * FontSize * box.PerUnit.Y;
        Show(field, new(-Painter.Whole(caret.Scrolled * box.PerUnit.X), 0));
        if (caret.MarkTo > caret.MarkFrom) Bar(field, Pixel(caret.MarkFrom), Pixel(caret.MarkTo), bottom - line, bottom);
        if (caret.Seen) Bar(field, Pixel(caret.At), Pixel(caret.At) + line, top, bottom);

        float Pixel(int at) => Painter.Whole(CaretX(layout, at) * field.PerUnit.X);
    }

    void Bar(in PixelBox box, float left, float right, float top, float bottom) =>
        box.Draw(null, new(left, Painter.Whole(top)), new(right, Painter.Whole(bottom)), default, Vector2.One, box.Faded(Tint));

    float LineTop(TextLayout layout) => (OwnSize.Y - MathF.Max(layout.Height, Font.LineHeight * FontSize)) * DownShare;

    /// <summary>Units from the left edge of the element.</summary>
    float CaretX(TextLayout layout, int at) => (OwnSize.X - layout.Width) * RightShare + layout.PlaceOf(at) - (Caret?.Scrolled ?? 0);

    /// <summary>Moves a long text so far that the caret stands inside the field.</summary>
    internal void ScrollToCaret(TextCaret caret)
    {
        var layout = Layout;
        if (layout.Width <= OwnSize.X) { caret.Scrolled = 0; return; }
        float x = CaretX(layout, caret.At);
        if (x < 0) caret.Scrolled += x;
        else if (x > OwnSize.X) caret.Scrolled += x - OwnSize.X;
    }

    /// <summary>The caret's box in the window, from its upper left corner, for the list of an input method.</summary>
    internal (Vector2 At, Vector2 Size) CaretInWindow(TextCaret caret)
    {
        if (Entity.GetAbove<Canvas>() is not { } canvas || Entity.RectOf is not { } rect) return default;
        var layout = Layout;
        var corners = rect.Corners;
        var upper = new Vector2(corners.Min.X + CaretX(layout, caret.At), corners.Max.Y - LineTop(layout));
        Vector2 from = InWindow(upper), to = InWindow(upper - new Vector2(0, Font.LineHeight * FontSize));
        return (from, new(1, to.Y - from.Y));

        Vector2 InWindow(Vector2 local) { var units = Entity.ToWorld(new(local, 0)); return canvas.ToWindow(new(units.X, units.Y)); }
    }

    /// <summary>The place between two signs that lies nearest to a point of the window.</summary>
    internal int PlaceUnder(Vector2 windowPixels)
    {
        if (InText(windowPixels) is not { } place) return Content.Length;
        var layout = Layout;
        foreach (ref readonly var sign in layout.Signs)
            if (place.X < CaretX(layout, sign.At) + sign.Advance / 2) return sign.At;
        return Content.Length;
    }
}
