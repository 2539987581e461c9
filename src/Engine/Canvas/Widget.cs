using System.Numerics;

namespace Vantor.Engine;

/// <summary>Something that is drawn in its object's rectangle.</summary>
public abstract class Widget : Component
{
    public Color Tint = Color.White;
    /// <summary>Catches the pointer; others let it through.</summary>
    public bool Catches;
    public Material? Material;
}

public sealed class Image : Widget
{
    public Sprite? Sprite;
    /// <summary>Share that is drawn, from the left.</summary>
    public float Fill = 1;
    /// <summary>Fits the sprite's shape into the rectangle instead of stretching it.</summary>
    public bool KeepShape;
    /// <summary>Draws a sprite with a border in nine parts: corners keep their size.</summary>
    public bool Sliced = true;
    /// <summary>Nine parts without the middle one.</summary>
    public bool Hollow;
    /// <summary>Size of the border's pixels, as a factor.</summary>
    public float BorderScale = 1;
}

/// <summary>Shows any picture, such as a camera's view.</summary>
public sealed class PictureView : Widget
{
    public Picture? Picture;
    /// <summary>The part that is shown, in shares from the lower left corner.</summary>
    public Vector2 CropMin = Vector2.Zero, CropMax = Vector2.One;
}

/// <summary>Cuts off what its children draw outside its rectangle.</summary>
public sealed class Clipper : Component;

/// <summary>Draws this element and its children above or below their canvas's other elements.</summary>
public sealed class OwnOrder : Component
{
    public int Order;
}
