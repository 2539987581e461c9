using static StbTrueTypeSharp.StbTrueType;

namespace Vantor.ContentTool;

/// <summary>Large letters made of metal. Their outlines come from the font that the game writes with.</summary>
public static unsafe class Lettering
{
    const string FontFile = "/usr/share/fonts/truetype/wqy/wqy-microhei.ttc";

    /// <summary>The reader keeps a pointer into the file, so it must stay in its place.</summary>
    static readonly byte[] FontBytes = GC.AllocateUninitializedArray<byte>((int)new FileInfo(FontFile).Length, pinned: true);

    static readonly stbtt_fontinfo Font = Open();

    /// <param name="fat">How much each stroke grows on both sides, in pixels.</param>
    /// <param name="bevel">Width of the slope at each edge.</param>
    public static Shape Shape(string text, double size, double spacing, double fat, double bevel)
    {
        float scale = stbtt_ScaleForMappingEmToPixels(Font, (float)size);
        List<(double X1, double Y1, double X2, double Y2)> lines = [];
        double x = fat;
        foreach (char letter in text)
        {
            int index = stbtt_FindGlyphIndex(Font, letter), advance, bearing;
            lines.AddRange(Outline(index).Select(line => (x + line.X1 * scale, size - line.Y1 * scale, x + line.X2 * scale, size - line.Y2 * scale)));
            stbtt_GetGlyphHMetrics(Font, index, &advance, &bearing);
            x += advance * scale + spacing;
        }
        return ContentTool.Shape.Free(0, 0, x + fat, size * 1.3, (px, py) =>
        {
            double depth = fat + DepthIn(lines, px, py);
            return depth > 0 ? Math.Min(depth, bevel) : -1;
        });
    }

    static stbtt_fontinfo Open()
    {
        using (FileStream file = File.OpenRead(FontFile)) file.ReadExactly(FontBytes);
        var font = new stbtt_fontinfo();
        fixed (byte* start = FontBytes)
            if (stbtt_InitFont(font, start, stbtt_GetFontOffsetForIndex(start, 0)) == 0) throw new InvalidDataException($"{FontFile} is no font.");
        return font;
    }

    /// <summary>The lines round a letter, in the font's units, curves in short pieces.</summary>
    static List<(double X1, double Y1, double X2, double Y2)> Outline(int index)
    {
        const int pieces = 6;
        List<(double, double, double, double)> lines = [];
        stbtt_vertex* points;
        int count = stbtt_GetGlyphShape(Font, index, &points);
        double x = 0, y = 0;
        for (int i = 0; i < count; i++)
        {
            stbtt_vertex to = points[i];
            if (to.type == STBTT_vmove) (x, y) = (to.x, to.y);
            int parts = to.type == STBTT_vcurve ? pieces : 1;
            var (fromX, fromY) = (x, y);
            for (int part = 1; part <= parts; part++)
            {
                double t = (double)part / parts, u = 1 - t;
                double nextX = parts == 1 ? to.x : u * u * fromX + 2 * u * t * to.cx + t * t * to.x;
                double nextY = parts == 1 ? to.y : u * u * fromY + 2 * u * t * to.cy + t * t * to.y;
                if (to.type != STBTT_vmove) lines.Add((x, y, nextX, nextY));
                (x, y) = (nextX, nextY);
            }
        }
        stbtt_FreeShape(Font, points);
        return lines;
    }

    /// <summary>Distance to the nearest line, negative outside. Strokes may lie over each other.</summary>
    static double DepthIn(List<(double X1, double Y1, double X2, double Y2)> lines, double x, double y)
    {
        double nearest = double.MaxValue;
        int turns = 0;
        foreach (var (x1, y1, x2, y2) in lines)
        {
            double dx = x2 - x1, dy = y2 - y1, length = dx * dx + dy * dy;
            if (y1 > y != y2 > y && x < dx * (y - y1) / dy + x1) turns += y2 > y1 ? 1 : -1;
            double t = length == 0 ? 0 : Math.Clamp(((x - x1) * dx + (y - y1) * dy) / length, 0, 1);
            double u = x - x1 - t * dx, v = y - y1 - t * dy;
            nearest = Math.Min(nearest, u * u + v * v);
        }
        return turns != 0 ? Math.Sqrt(nearest) : -Math.Sqrt(nearest);
    }
}
