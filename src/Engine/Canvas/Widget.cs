using System.Numerics;

namespace Vantor.Engine;

/// <summary>Something that is drawn in its object's rectangle.</summary>
public abstract class Widget : Component
{
    public Color Tint = Color.White;
    /// <summary>Catches the pointer; others let it through. A shape on the same object, in units of the canvas, replaces the rectangle as its touch area.</summary>
    public bool Catches;
    public Material? Material;

    protected internal abstract void Paint(Painter painter);
}

/// <summary>Shows any picture, such as a camera's view.</summary>
public sealed class PictureView : Widget
{
    public Picture? Picture;
    /// <summary>The part that is shown, in shares from the lower left corner.</summary>
    public Vector2 CropMin = Vector2.Zero, CropMax = Vector2.One;

    protected internal override void Paint(Painter painter)
    {
        if (Picture == null || Tint.A <= 0) return;
        var box = painter.Pixels;
        box.Draw(Picture, default, new(box.Width, box.Height), new(CropMin.X, 1 - CropMax.Y), new(CropMax.X, 1 - CropMin.Y), box.Faded(Tint), Material);
    }
}

/// <summary>Cuts off what its children draw outside its rectangle.</summary>
public sealed class Clipper : Component;

/// <summary>Draws this element and its children above (or, below 0, beneath) their canvas's other elements.</summary>
public sealed class OwnOrder : Component
{
    public int Order;
}
