using System.Numerics;

namespace Vantor.Engine;

/// <summary>A rectangle of the interface, placed against its parent's rectangle. Every value is right when it is read, also directly after a change.</summary>
public sealed class Rect : Component
{
    /// <summary>Shares of the parent's size; (0, 0) is the lower left corner.</summary>
    public Vector2 AnchorMin { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public Vector2 AnchorMax { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    /// <summary>The point of this rectangle that is placed; also the middle of its turn and scale.</summary>
    public Vector2 Pivot { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    /// <summary>The pivot's place, measured from the anchors.</summary>
    public Vector2 Place { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    /// <summary>Setting it keeps the anchors.</summary>
    public Vector2 Size { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public float Width { get => Size.X; set => Size = new(value, Size.Y); }
    public float Height { get => Size.Y; set => Size = new(Size.X, value); }
    /// <summary>Stretches over the parent, with insets.</summary>
    public Rect Fill(float left = 0, float top = 0, float right = 0, float bottom = 0) => throw new NotImplementedException();
    /// <summary>Corner to corner in units of the canvas, its middle at (0, 0).</summary>
    public (Vector2 Min, Vector2 Max) Area => throw new NotImplementedException();
    /// <summary>The pivot's place, measured from the parent's pivot, with the depth as z.</summary>
    internal Vector3 LocalPosition { get; set; }
    /// <summary>Lays out the grids and columns in and below this element now, not at the end of the frame.</summary>
    public void LayoutNow() => throw new NotImplementedException();
}
