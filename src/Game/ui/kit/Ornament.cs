namespace Vantor;

/// <summary>
/// Draws a picture or a text at a spot of its element. Panels count the children of their elements, so whatever never changes is no child.
/// </summary>
public sealed class Ornament : Widget
{
    public Spot spot = new();
    /// <summary>Belongs to no object.</summary>
    public Widget? piece;

    protected override void Paint(Painter painter)
    {
        var (min, max) = spot.In(painter.Min, painter.Max);
        if (piece != null) painter.Draw(piece, min, max);
    }
}

/// <summary>Darkens everything behind its panel and catches the pointer there.</summary>
public sealed class Shade : Widget
{
    /// <summary>Wider than every window, wherever the panel lies.</summary>
    static readonly Vector2 Reach = new(4000);
    readonly Image _cover = new() { Tint = Palette.Ink.With(0.3f) };

    public Shade() => Catches = true;

    protected override void Paint(Painter painter) => painter.Draw(_cover, -Reach, Reach);
}
