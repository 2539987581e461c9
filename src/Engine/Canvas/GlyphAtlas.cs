using System.Runtime.InteropServices;

namespace Vantor.Engine;

/// <summary>A drawn sign: where it lies in its page, and its upper left corner from the place of writing, in pixels.</summary>
readonly record struct DrawnGlyph(Picture? Page, int X, int Y, int Width, int Height, int Left, int Top);

/// <summary>Signs drawn at the very size in pixels at which they are shown, side by side in a few pictures.</summary>
static class GlyphAtlas
{
    const int PageSize = 1024;
    /// <summary>More are only needed after many sizes of window; then all begin anew.</summary>
    const int MostPages = 8;
    /// <summary>Sizes are told apart in quarters of a pixel.</summary>
    const float Steps = 4;

    sealed class Row { public int Y, Height, Used; }

    static readonly Dictionary<(Glyph, int Size, int Fatter), DrawnGlyph> Drawn = [];
    static readonly List<Row> Rows = [];
    static Picture? _page;
    static int _pages, _rowsEnd;

    /// <summary>Grows when all pages begin anew. Old ones stay right for whoever still shows them, but only take memory.</summary>
    public static int Generation { get; private set; }

    /// <summary>The sign at this size in pixels, fatter by some pixels on all sides for outlines.</summary>
    public static DrawnGlyph Find(Glyph glyph, float size, float fatter)
    {
        var key = (glyph, (int)MathF.Round(size * Steps), (int)MathF.Round(fatter * Steps));
        if (!Drawn.TryGetValue(key, out var drawn)) Drawn[key] = drawn = Draw(glyph, key.Item2 / Steps, key.Item3 / Steps);
        return drawn;
    }

    static DrawnGlyph Draw(Glyph glyph, float size, float fatter)
    {
        if (glyph.IsBlank) return default;
        var coverage = glyph.File.Draw(glyph.Index, size * glyph.Scale, out int width, out int height, out int left, out int top);
        if (coverage.Length == 0) return default;
        top -= (int)MathF.Round(glyph.Rise * size);
        if (fatter > 0)
        {
            int margin = (int)MathF.Ceiling(fatter);
            coverage = Fatten(coverage, width, height, fatter, margin);
            (width, height, left, top) = (width + 2 * margin, height + 2 * margin, left - margin, top - margin);
        }
        // Signs larger than a page do not occur in a game; one that does is left out rather than torn.
        if (width >= PageSize || height >= PageSize) return default;
        var (x, y) = TakePlace(width + 1, height + 1);
        var pixels = _page!.Pixels!;
        for (int row = 0; row < height; row++)
            for (int column = 0; column < width; column++)
                pixels[((y + row) * PageSize + x + column) * 4 + 3] = coverage[row * width + column];
        _page.Changed(x, y, width, height);
        return new DrawnGlyph(_page, x, y, width, height, left, top);
    }

    /// <summary>Every pixel spreads over a small disc with a soft edge.</summary>
    static byte[] Fatten(byte[] from, int width, int height, float radius, int margin)
    {
        int newWidth = width + 2 * margin, newHeight = height + 2 * margin;
        var to = new byte[newWidth * newHeight];
        for (int shiftY = -margin; shiftY <= margin; shiftY++)
        {
            for (int shiftX = -margin; shiftX <= margin; shiftX++)
            {
                int strength = (int)(256 * Math.Clamp(radius + 0.5f - MathF.Sqrt(shiftX * shiftX + shiftY * shiftY), 0, 1));
                if (strength == 0) continue;
                for (int y = 0; y < height; y++)
                {
                    var target = to.AsSpan((y + margin + shiftY) * newWidth + margin + shiftX, width);
                    var source = from.AsSpan(y * width, width);
                    for (int x = 0; x < width; x++) target[x] = Math.Max(target[x], (byte)(source[x] * strength >> 8));
                }
            }
        }
        return to;
    }

    /// <summary>In a row of about its height, else in a new row, else on a new page.</summary>
    static (int X, int Y) TakePlace(int width, int height)
    {
        var row = Rows.Find(row => row.Height >= height && row.Height <= height + height / 4 + 2 && row.Used + width <= PageSize);
        if (row == null)
        {
            if (_page == null || _rowsEnd + height > PageSize) BeginPage();
            row = new Row { Y = _rowsEnd, Height = Math.Min(height + 2, PageSize - _rowsEnd) };
            Rows.Add(row);
            _rowsEnd += row.Height;
        }
        int x = row.Used;
        row.Used += width;
        return (x, row.Y);
    }

    static void BeginPage()
    {
        if (_pages == MostPages)
        {
            Drawn.Clear();
            _pages = 0;
            Generation++;
        }
        var pixels = new byte[PageSize * PageSize * 4];
        // White everywhere, also where it is clear: smoothed edges then stay white.
        MemoryMarshal.Cast<byte, uint>(pixels.AsSpan()).Fill(Color.White.With(0).Packed);
        _page = new Picture(PageSize, PageSize, pixels) { Name = "letters", Smooth = true };
        _pages++;
        _rowsEnd = 0;
        Rows.Clear();
    }
}
