using System.Numerics;

namespace Vantor.Engine;

/// <summary>Triangles made in code or content.</summary>
public sealed class MeshRenderer : Drawn
{
    public Mesh? Mesh;
    public Picture? Picture;
    public override (Vector3 Min, Vector3 Max) Bounds => BoundsOf(Mesh?.Corners, Entity.World);

    private protected override bool HasLook => Mesh is { Triangles.Length: > 0 } && Tint.A > 0;

    private protected override void Draw(in CameraView view)
    {
        var mesh = Mesh!;
        ref readonly var world = ref Entity.World;
        for (int i = 0; i + 2 < mesh.Triangles.Length; i += 3)
            DrawList.Triangle(Corner(mesh.Triangles[i], view, world), Corner(mesh.Triangles[i + 1], view, world), Corner(mesh.Triangles[i + 2], view, world),
                Picture, Material, OwnValues);
    }

    Vertex Corner(int index, in CameraView view, in Matrix4x4 world)
    {
        var mesh = Mesh!;
        var at = Vector3.Transform(mesh.Corners[index], world);
        var pixel = view.ToPixel(at.X, at.Y);
        var picture = index < mesh.PictureAt.Length ? mesh.PictureAt[index] : default;
        var color = index < mesh.Colors.Length ? mesh.Colors[index] * Tint : Tint;
        return new Vertex { X = pixel.X, Y = pixel.Y, U = picture.X, V = 1 - picture.Y, Color = color.Packed };
    }
}

public sealed class Mesh
{
    public Vector3[] Corners = [];
    /// <summary>Shares of the picture from its lower left corner, one for each corner.</summary>
    public Vector2[] PictureAt = [];
    /// <summary>One for each corner; without them all are white.</summary>
    public Color[] Colors = [];
    /// <summary>Three corner numbers each.</summary>
    public int[] Triangles = [];
}
