namespace Vantor.Engine;

/// <summary>Pixels: loaded, made in code, or painted by a camera. The window keeps its own copy and renews it when <see cref="Version"/> grows.</summary>
public sealed partial class Picture
{
    public string Name { get; init; } = "";
    public int Width { get; }
    public int Height { get; }
    /// <summary>Four bytes a pixel (red, green, blue, alpha), upper row first. None for a camera's picture.</summary>
    public byte[]? Pixels { get; }
    /// <summary>Blend neighbouring pixels; pixel art wants hard edges.</summary>
    public bool Smooth { get; set; }
    public int Version { get; private set; }

    public Picture(int width, int height, byte[] pixels) { Width = width; Height = height; Pixels = pixels; }
    Picture(int width, int height) { Width = width; Height = height; }

    /// <summary>A picture that a camera paints into.</summary>
    public static Picture Target(int width, int height) => new(width, height);
    /// <summary>A shipped picture, path without ending; missing gives none.</summary>
    public static Picture? Get(string path) => throw new NotImplementedException();
}
