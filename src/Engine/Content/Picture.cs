using System.Buffers.Binary;
using StbImageSharp;

namespace Vantor.Engine;

/// <summary>Pixels: loaded, made in code, or painted by a camera. The window keeps its own copy and renews it when <see cref="Version"/> grows.</summary>
public sealed partial class Picture
{
    static readonly Dictionary<string, Picture?> _known = [];

    readonly Lock _reading = new();
    /// <summary>The shipped file whose pixels nobody has asked for yet.</summary>
    string? _unread;
    byte[]? _pixels;

    public string Name { get; init; } = "";
    public int Width { get; }
    public int Height { get; }
    /// <summary>Four bytes a pixel (red, green, blue, alpha), upper row first. None for a camera's picture.</summary>
    public byte[]? Pixels { get { if (Volatile.Read(ref _unread) != null) ReadPixels(); return _pixels; } }
    /// <summary>Blend neighbouring pixels; pixel art wants hard edges.</summary>
    public bool Smooth { get; set; }
    public int Version { get; private set; }

    public Picture(int width, int height, byte[] pixels) { Width = width; Height = height; _pixels = pixels; }
    Picture(int width, int height) { Width = width; Height = height; }

    /// <summary>A picture that a camera paints into.</summary>
    public static Picture Target(int width, int height) => new(width, height);
    /// <summary>A shipped picture, path without ending; missing gives none. Its pixels are read when somebody asks for them.</summary>
    public static Picture? Get(string path)
    {
        if (_known.TryGetValue(path, out var picture)) return picture;
        var file = path + ".png";
        if (Files.Index.Has(file))
        {
            picture = ReadSize(file) is var (width, height)
                ? new Picture(width, height) { Name = path, _unread = file }
                : new Picture(16, 16, Pink(16, 16)) { Name = path };
            if (picture._unread == null) ContentLog.Wrong($"{file}: is no PNG picture");
        }
        return _known[path] = picture;
    }

    internal static void Forget() => _known.Clear();

    internal static byte[] Pink(int width, int height)
    {
        var pixels = new byte[width * height * 4];
        for (int i = 0; i < pixels.Length; i += 4) (pixels[i], pixels[i + 1], pixels[i + 2], pixels[i + 3]) = (255, 0, 200, 255);
        return pixels;
    }

    /// <summary>Width and height stand at a fixed place near the beginning of every PNG file.</summary>
    static (int Width, int Height)? ReadSize(string file)
    {
        Span<byte> start = stackalloc byte[24];
        try
        {
            using var handle = File.OpenHandle(Path.Combine(Files.Content, file));
            if (RandomAccess.Read(handle, start, 0) < 24 || !start[1..4].SequenceEqual("PNG"u8)) return null;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { return null; }
        int width = BinaryPrimitives.ReadInt32BigEndian(start[16..]), height = BinaryPrimitives.ReadInt32BigEndian(start[20..]);
        return width is > 0 and <= 16384 && height is > 0 and <= 16384 ? (width, height) : null;
    }

    void ReadPixels()
    {
        // The game's thread may ask for a picture that another thread is just reading ahead.
        lock (_reading)
        {
            if (_unread is not { } file) return;
            try
            {
                var image = ImageResult.FromMemory(Files.ReadContent(file) ?? [], ColorComponents.RedGreenBlueAlpha);
                _pixels = image.Data;
            }
            catch (Exception error)
            {
                ContentLog.Wrong($"{file}: is damaged ({error.Message})");
                _pixels = Pink(Width, Height);
            }
            Volatile.Write(ref _unread, null);
        }
    }
}
