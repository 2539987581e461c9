using System.Numerics;

namespace Vantor.Engine;

/// <summary>A part of a picture, with its size in units and the point it hangs by.</summary>
public sealed class Sprite
{
    static readonly Dictionary<string, Sprite?> _known = [];
    static readonly Dictionary<string, Sprite> _missing = [];

    public string Name { get; }
    public Picture Picture { get; }
    /// <summary>In pixels from the upper left corner of the picture.</summary>
    public (int X, int Y, int Width, int Height) Area => _area ?? (0, 0, Picture.Width, Picture.Height);
    /// <summary>Share of the size, from the lower left corner.</summary>
    public Vector2 Pivot { get; }
    public float PixelsPerUnit { get; }
    /// <summary>Left, top, right, bottom in pixels, for nine-part drawing.</summary>
    public (int Left, int Top, int Right, int Bottom) Border { get; }
    /// <summary>In units.</summary>
    public Vector2 Size => new(Area.Width / PixelsPerUnit, Area.Height / PixelsPerUnit);

    readonly (int, int, int, int)? _area;

    public Sprite(string name, Picture picture, (int, int, int, int) area, Vector2 pivot, float pixelsPerUnit = 16, (int, int, int, int) border = default)
    { Name = name; Picture = picture; _area = area; Pivot = pivot; PixelsPerUnit = pixelsPerUnit; Border = border; }

    /// <summary>A whole picture.</summary>
    internal Sprite(string name, Picture picture) { Name = name; Picture = picture; Pivot = new Vector2(0.5f); PixelsPerUnit = 16; }

    /// <summary>By path below the content folder, without ending: a picture, or a sheet's path and the name in its list. Missing gives none.</summary>
    public static Sprite? Get(string path)
    {
        if (_known.TryGetValue(path, out var sprite)) return sprite;
        sprite = SpriteSheet.Get(path)?.Find("");
        if (sprite == null && path.LastIndexOf('/') is > 0 and var cut) sprite = SpriteSheet.Get(path[..cut])?.Find(path[(cut + 1)..]);
        return _known[path] = sprite;
    }

    /// <summary>Missing is logged once, and gives a bright pink square that nobody can overlook.</summary>
    public static Sprite Need(string path)
    {
        if (Get(path) is { } sprite) return sprite;
        if (_missing.TryGetValue(path, out var pink)) return pink;
        ContentLog.Missing("picture", path);
        var picture = new Picture(16, 16, Picture.Pink(16, 16)) { Name = path };
        return _missing[path] = new Sprite(path[(path.LastIndexOf('/') + 1)..], picture);
    }

    /// <summary>All sprites of a sheet, or of everything in a folder and below it, by name.</summary>
    public static IReadOnlyList<Sprite> All(string path)
    {
        var sprites = new List<Sprite>();
        if (SpriteSheet.Get(path) is { } sheet) sprites.AddRange(sheet.Sprites);
        foreach (var file in Files.Index.Below(path))
            if (file.EndsWith(".png", StringComparison.Ordinal)) sprites.AddRange(SpriteSheet.Get(file[..^4])!.Sprites);
        return [.. sprites.OrderBy(sprite => sprite.Name, StringComparer.Ordinal)];
    }

    internal static void Forget() { _known.Clear(); _missing.Clear(); }
}
