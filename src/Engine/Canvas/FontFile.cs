using static StbTrueTypeSharp.StbTrueType;

namespace Vantor.Engine;

/// <summary>A sign of a font, with its measures as shares of the text's size; places are counted to the right and up from where it is written.</summary>
sealed class Glyph
{
    public required FontFile File { get; init; }
    public required int Index { get; init; }
    public required float Advance { get; init; }
    /// <summary>Size and height above the line of a sign that is made from another one.</summary>
    public float Scale { get; init; } = 1;
    public float Rise { get; init; }
    /// <summary>Box of its ink; empty for a blank.</summary>
    public required float Left { get; init; }
    public required float Bottom { get; init; }
    public required float Right { get; init; }
    public required float Top { get; init; }
    public bool IsBlank => Left >= Right;
}

/// <summary>One font, read from its file.</summary>
sealed unsafe class FontFile
{
    readonly stbtt_fontinfo _info = new();
    /// <summary>Held in one place: the reader keeps a pointer into it.</summary>
    readonly byte[] _bytes;
    /// <summary>The font's own units in a size of 1.</summary>
    readonly float _units;

    FontFile(byte[] bytes)
    {
        _bytes = bytes;
        fixed (byte* start = _bytes)
            if (stbtt_InitFont(_info, start, stbtt_GetFontOffsetForIndex(start, 0)) == 0) throw new InvalidDataException("not a font");
        _units = 1 / stbtt_ScaleForMappingEmToPixels(_info, 1);
        int ascent, descent, gap;
        stbtt_GetFontVMetrics(_info, &ascent, &descent, &gap);
        (Ascent, Descent) = (ascent / _units, -descent / _units);
    }

    /// <summary>How far its lines reach above and below the signs' foot, as shares of the size.</summary>
    public float Ascent { get; }
    public float Descent { get; }

    /// <summary>None when the file is missing or no font.</summary>
    public static FontFile? Open(string path)
    {
        if (!File.Exists(path)) return null;
        try
        {
            using var file = File.OpenRead(path);
            var bytes = GC.AllocateUninitializedArray<byte>((int)file.Length, pinned: true);
            file.ReadExactly(bytes);
            return new FontFile(bytes);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or InvalidDataException)
        {
            Log.Warning($"The font {path} cannot be used: {error.Message}");
            return null;
        }
    }

    /// <summary>None when the font lacks the sign.</summary>
    public Glyph? Find(int character) => stbtt_FindGlyphIndex(_info, character) is var index and not 0 ? Read(index) : null;

    /// <summary>The box that stands for signs nobody can draw.</summary>
    public Glyph Unknown => Read(0);

    Glyph Read(int index)
    {
        int advance, bearing, left = 0, bottom = 0, right = 0, top = 0;
        stbtt_GetGlyphHMetrics(_info, index, &advance, &bearing);
        if (stbtt_GetGlyphBox(_info, index, &left, &bottom, &right, &top) == 0) left = bottom = right = top = 0;
        return new Glyph
        {
            File = this, Index = index, Advance = advance / _units,
            Left = left / _units, Bottom = bottom / _units, Right = right / _units, Top = top / _units,
        };
    }

    /// <summary>Draws a sign of this size in pixels: how much of each pixel it covers, and where its upper left corner lies from the place of writing.</summary>
    public byte[] Draw(int index, float size, out int width, out int height, out int left, out int top)
    {
        int x0, y0, x1, y1;
        float scale = size / _units;
        stbtt_GetGlyphBitmapBox(_info, index, scale, scale, &x0, &y0, &x1, &y1);
        (left, top, width, height) = (x0, y0, Math.Max(0, x1 - x0), Math.Max(0, y1 - y0));
        var coverage = new byte[width * height];
        if (coverage.Length > 0)
            fixed (byte* to = coverage) stbtt_MakeGlyphBitmap(_info, to, width, height, width, scale, scale, index);
        return coverage;
    }
}
