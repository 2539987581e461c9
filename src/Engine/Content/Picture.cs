using System.Buffers.Binary;
using StbImageSharp;

namespace Vantor.Engine;

/// <summary>Pixels: loaded, made in code, or painted by a camera. The window keeps its own copy and renews it when <see cref="Version"/> grows.</summary>
public sealed partial class Picture
{
    static readonly Dictionary<string, Picture?> _known = [];

    readonly Lock _reading = new();
    /// <summary>Of a shipped picture; none when it is damaged.</summary>
    string? _file;
    /// <summary>The same while its pixels are not in memory.</summary>
    string? _unread;
    /// <summary>0 until somebody asks: a table names thousands of pictures, and a panel shows ten.</summary>
    int _width, _height;
    byte[]? _pixels;

    public string Name { get; init; } = "";
    public int Width { get { if (Volatile.Read(ref _width) == 0) ReadSize(); return _width; } }
    public int Height { get { if (Volatile.Read(ref _width) == 0) ReadSize(); return _height; } }
    /// <summary>Four bytes a pixel (red, green, blue, alpha), upper row first. None for a camera's picture.</summary>
    public byte[]? Pixels { get { if (Volatile.Read(ref _unread) != null) ReadPixels(); return _pixels; } }
    /// <summary>Blend neighbouring pixels; pixel art wants hard edges.</summary>
    public bool Smooth { get; set { field = value; DrawList.Repainted(); } }
    public int Version { get; private set; }

    public Picture(int width, int height, byte[] pixels) : this(width, height) => _pixels = pixels;
    Picture(int width, int height) { _width = width; _height = height; }
    Picture(string path) { Name = path; _unread = _file = path + ".png"; }

    /// <summary>A picture that a camera paints into.</summary>
    public static Picture Target(int width, int height) => new(width, height);
    /// <summary>A shipped picture, path without ending; missing gives none. The file is read when somebody asks for its size or pixels.</summary>
    public static Picture? Get(string path)
    {
        if (!_known.TryGetValue(path, out var picture))
            _known[path] = picture = Files.Index.Has(path + ".png") ? new Picture(path) : null;
        return picture;
    }

    internal static void Forget() => _known.Clear();

    internal static byte[] Pink(int width, int height)
    {
        var pixels = new byte[width * height * 4];
        for (int i = 0; i < pixels.Length; i += 4) (pixels[i], pixels[i + 1], pixels[i + 2], pixels[i + 3]) = (255, 0, 200, 255);
        return pixels;
    }

    void ReadSize()
    {
        // The game's thread may ask for a picture that another thread is just reading ahead.
        lock (_reading)
        {
            if (_width != 0) return;
            if (SizeOf(_unread!) is not var (width, height))
            {
                ContentLog.Wrong($"{_unread}: is no PNG picture");
                (width, height) = (16, 16);
                _pixels = Pink(width, height);
                _file = null;
                Volatile.Write(ref _unread, null);
            }
            _height = height;
            Volatile.Write(ref _width, width);
        }
    }

    /// <summary>Width and height stand at a fixed place near the beginning of every PNG file.</summary>
    static (int Width, int Height)? SizeOf(string file)
    {
        Span<byte> start = stackalloc byte[24];
        try
        {
            using var handle = File.OpenHandle(Files.Index.Find(file) ?? file);
            if (RandomAccess.Read(handle, start, 0) < 24 || !start[1..4].SequenceEqual("PNG"u8)) return null;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { return null; }
        int width = BinaryPrimitives.ReadInt32BigEndian(start[16..]), height = BinaryPrimitives.ReadInt32BigEndian(start[20..]);
        // A file of a megabyte could fill a gigabyte of memory. The largest shipped picture has an eighth of this.
        return width is > 0 and <= 16384 && height is > 0 and <= 16384 && width * height <= 1 << 24 ? (width, height) : null;
    }

    void ReadPixels()
    {
        ReadSize();
        lock (_reading)
        {
            if (_unread is not { } file) return;
            try
            {
                var read = ImageResult.FromMemory(Files.ReadContent(file) ?? [], ColorComponents.RedGreenBlueAlpha);
                // What stands at its beginning may not be true.
                _pixels = (read.Width, read.Height) == (_width, _height) ? read.Data : throw new InvalidDataException();
            }
            catch (Exception)
            {
                ContentLog.Wrong($"{file}: is damaged");
                _pixels = Pink(_width, _height);
                _file = null;
            }
            Volatile.Write(ref _unread, null);
        }
    }

    /// <summary>The window has its copy now. Whoever asks for the pixels of a shipped picture after that reads its file again.</summary>
    internal void LetPixelsGo()
    {
        lock (_reading)
        {
            if (_file == null || Version > 0) return;
            _pixels = null;
            Volatile.Write(ref _unread, _file);
        }
    }
}
