using System.Numerics;

namespace Vantor.Engine;

/// <summary>An area that queries and triggers find. It follows its object's place, turn and uneven scale.</summary>
public abstract class Shape : Component
{
    /// <summary>Solid shapes block; passable ones are only found and noticed.</summary>
    public bool Solid;
    /// <summary>Also true for a passable shape that a query must not see at all is <c>On = false</c>.</summary>
    public Vector2 Offset { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public int Layer => Entity.Layer;
    public string Tag => Entity.Tag;
    public bool Contains(Vector2 worldPoint) => throw new NotImplementedException();
    /// <summary>Corner to corner in the world.</summary>
    public (Vector2 Min, Vector2 Max) Bounds => throw new NotImplementedException();
}

public sealed class BoxShape : Shape
{
    public Vector2 Size { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
}

public sealed class CircleShape : Shape
{
    public float Radius { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
}

public sealed class PolygonShape : Shape
{
    public Vector2[] Points { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
}

/// <summary>All cells of the tile map on the same object that hold a tile.</summary>
public sealed class TileShape : Shape
{
}
