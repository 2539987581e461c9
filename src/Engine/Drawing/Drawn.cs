using System.Numerics;

namespace Vantor.Engine;

/// <summary>Something drawn in the world, sorted by layer, order, depth (smaller z in front), then age (the younger in front).</summary>
public abstract class Drawn : Component
{
    public int DrawLayer, Order;
    public Color Tint = Color.White;
    /// <summary>A second switch beside <see cref="Component.On"/>.</summary>
    public bool ForceOff;
    /// <summary>None draws plain.</summary>
    public Material? Material;
    /// <summary>Values of this object alone.</summary>
    public MaterialValues Values => throw new NotImplementedException();
    /// <summary>Box in the world, also while it is switched off.</summary>
    public abstract (Vector3 Min, Vector3 Max) Bounds { get; }
}

public sealed class SpriteRenderer : Drawn
{
    public Sprite? Sprite;
    public bool FlipX, FlipY;
    public override (Vector3 Min, Vector3 Max) Bounds => throw new NotImplementedException();
}

/// <summary>Triangles made in code or content.</summary>
public sealed class MeshRenderer : Drawn
{
    public Mesh? Mesh;
    public Picture? Picture;
    public override (Vector3 Min, Vector3 Max) Bounds => throw new NotImplementedException();
}

public sealed class Mesh
{
    public Vector3[] Corners = [];
    public Vector2[] PictureAt = [];
    public Color[] Colors = [];
    public int[] Triangles = [];
}

/// <summary>A line through points, its width and colour running from start to end.</summary>
public sealed class LineRenderer : Drawn
{
    public Vector3[] Points = [];
    /// <summary>The points are places in the world, not on the object.</summary>
    public bool InWorld = true;
    public float StartWidth = 0.1f, EndWidth = 0.1f;
    public Color StartColor = Color.White, EndColor = Color.White;
    public override (Vector3 Min, Vector3 Max) Bounds => throw new NotImplementedException();
}
