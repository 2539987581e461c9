using System.Numerics;

namespace Vantor.Engine;

/// <summary>A part of a picture, with its size in units and the point it hangs by.</summary>
public sealed class Sprite
{
    public string Name { get; }
    public Picture Picture { get; }
    /// <summary>In pixels from the upper left corner of the picture.</summary>
    public (int X, int Y, int Width, int Height) Area { get; }
    /// <summary>Share of the size, from the lower left corner.</summary>
    public Vector2 Pivot { get; }
    public float PixelsPerUnit { get; }
    /// <summary>Left, top, right, bottom in pixels, for nine-part drawing.</summary>
    public (int Left, int Top, int Right, int Bottom) Border { get; }
    /// <summary>In units.</summary>
    public Vector2 Size => new(Area.Width / PixelsPerUnit, Area.Height / PixelsPerUnit);

    public Sprite(string name, Picture picture, (int, int, int, int) area, Vector2 pivot, float pixelsPerUnit = 16, (int, int, int, int) border = default)
    { Name = name; Picture = picture; Area = area; Pivot = pivot; PixelsPerUnit = pixelsPerUnit; Border = border; }

    /// <summary>By path below the content folder, without ending: a picture, or a sheet's path and the name in its list. Missing gives none.</summary>
    public static Sprite? Get(string path) => throw new NotImplementedException();
    /// <summary>Missing is logged once, and gives a bright pink square that nobody can overlook.</summary>
    public static Sprite Need(string path) => throw new NotImplementedException();
    /// <summary>All sprites of a sheet or folder, by name.</summary>
    public static IReadOnlyList<Sprite> All(string path) => throw new NotImplementedException();
}
