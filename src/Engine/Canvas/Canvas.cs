using System.Numerics;

namespace Vantor.Engine;

/// <summary>How the design size of a canvas follows the window.</summary>
public enum CanvasFit
{
    /// <summary>The height stays, the width follows the window.</summary>
    Height,
    /// <summary>The whole design area stays visible.</summary>
    Whole,
    /// <summary>Width and height count half each.</summary>
    Between,
}

/// <summary>The root of a piece of interface. Canvases of higher order lie in front; inside, the tree's order decides.</summary>
public sealed class Canvas : Component
{
    public int Order;
    public Vector2 Design = new(2080, 1120);
    public CanvasFit Fit = CanvasFit.Height;
    /// <summary>Its size in its own units.</summary>
    public Vector2 Size => throw new NotImplementedException();
    /// <summary>Window pixels a unit.</summary>
    public float PixelsPerUnit => throw new NotImplementedException();
    /// <summary>Between window pixels from the upper left corner and this canvas's units from its middle.</summary>
    public Vector2 FromWindow(Vector2 pixels) => throw new NotImplementedException();
    public Vector2 ToWindow(Vector2 units) => throw new NotImplementedException();

    internal static void LayoutAll() { }
    /// <summary>Adds the quads of all canvases to the window's picture, which the draw list has open.</summary>
    internal static void DrawAll() { }
    internal static void Reset() { }
}
