using System.Numerics;

namespace Vantor.Engine;

/// <summary>A sprite, or without one a plain rectangle.</summary>
public sealed class Image : Widget
{
    /// <summary>For art whose pixels do not cover whole window pixels: each window pixel takes the mean of what lies under it, so all look equally wide.</summary>
    static readonly Material UnevenArt = new("art");

    public Sprite? Sprite;
    /// <summary>Share that is drawn, from the left.</summary>
    public float Fill = 1;
    /// <summary>Fits the sprite's shape into the rectangle instead of stretching it.</summary>
    public bool KeepShape;
    /// <summary>Draws a sprite with a border in nine parts: corners keep their size.</summary>
    public bool Sliced = true;
    /// <summary>Nine parts without the middle one.</summary>
    public bool Hollow;
    /// <summary>Size of the border's pixels, as a factor.</summary>
    public float BorderScale = 1;

    protected internal override void Paint(Painter painter)
    {
        if (Tint.A <= 0 || Fill <= 0) return;
        var box = painter.Pixels;
        if (Sprite == null) box.Draw(null, default, new(Painter.Whole(box.Width * MathF.Min(Fill, 1)), box.Height), default, Vector2.One, box.Faded(Tint), Material);
        else if (Sliced && Sprite.Border != default && box.ArtPixel > 0) PaintNineParts(Sprite, box);
        else PaintWhole(Sprite, box);
    }

    void PaintWhole(Sprite sprite, in PixelBox box)
    {
        float width = box.Width, height = box.Height;
        if (KeepShape)
        {
            float scale = MathF.Min(width / sprite.Area.Width, height / sprite.Area.Height);
            (width, height) = (sprite.Area.Width * scale, sprite.Area.Height * scale);
        }
        if (box.Upright) (width, height) = OnWholePixels(width, height, sprite.Area.Width, sprite.Area.Height);
        Vector2 from = new((box.Width - width) / 2, (box.Height - height) / 2);
        if (box.Upright) from = new(Painter.Whole(from.X), Painter.Whole(from.Y));
        float right = Fill < 1 ? Painter.Whole(width * Fill) : width;
        bool even = box.Upright && IsWhole(width / sprite.Area.Width) && IsWhole(height / sprite.Area.Height);
        DrawPart(sprite, box, from, from + new Vector2(right, height), 0, 0, sprite.Area.Width * right / width, sprite.Area.Height, even);
    }

    /// <summary>
    /// Both edges of a box were rounded to window pixels, so it may be one pixel off. Where that hides a whole enlargement of the art, the art wins.
    /// </summary>
    static (float Width, float Height) OnWholePixels(float width, float height, int artWidth, int artHeight)
    {
        float scale = MathF.Round(width / artWidth);
        return scale > 0 && MathF.Abs(scale * artWidth - width) <= 1 && MathF.Abs(scale * artHeight - height) <= 1
            ? (scale * artWidth, scale * artHeight)
            : (MathF.Max(1, Painter.Whole(width)), MathF.Max(1, Painter.Whole(height)));
    }

    void PaintNineParts(Sprite sprite, in PixelBox box)
    {
        var (left, top, right, bottom) = sprite.Border;
        float artPixel = box.ArtPixel * BorderScale;
        // The parts between the corners hold lines and flat colours: they may stretch by any measure.
        bool even = box.Upright && IsWhole(artPixel);
        Span<float> x = stackalloc float[4], y = stackalloc float[4];
        Cut(x, box.Width, left, right, artPixel);
        Cut(y, box.Height, top, bottom, artPixel);
        ReadOnlySpan<float> artX = [0, left, sprite.Area.Width - right, sprite.Area.Width], artY = [0, top, sprite.Area.Height - bottom, sprite.Area.Height];
        float end = Fill < 1 ? Painter.Whole(box.Width * Fill) : box.Width;
        for (int row = 0; row < 3; row++)
        {
            for (int column = 0; column < 3; column++)
            {
                if (Hollow && row == 1 && column == 1) continue;
                float from = x[column], to = MathF.Min(x[column + 1], end);
                if (to <= from || y[row + 1] <= y[row]) continue;
                float artTo = artX[column] + (artX[column + 1] - artX[column]) * (to - from) / (x[column + 1] - from);
                DrawPart(sprite, box, new(from, y[row]), new(to, y[row + 1]), artX[column], artY[row], artTo, artY[row + 1], even);
            }
        }
    }

    /// <summary>Where the three parts of an edge begin and end. Borders that are too wide for it share it.</summary>
    static void Cut(Span<float> cuts, float length, int first, int last, float artPixel)
    {
        float start = Painter.Whole(first * artPixel), end = Painter.Whole(last * artPixel);
        if (start + end > length) (start, end) = (Painter.Whole(length * first / (first + last)), length - Painter.Whole(length * first / (first + last)));
        (cuts[0], cuts[1], cuts[2], cuts[3]) = (0, start, length - end, length);
    }

    /// <summary>The part's corners in the box, and in the sprite's own pixels.</summary>
    void DrawPart(Sprite sprite, in PixelBox box, Vector2 from, Vector2 to, float left, float top, float right, float bottom, bool even)
    {
        var picture = sprite.Picture;
        Vector2 size = new(picture.Width, picture.Height), corner = new(sprite.Area.X, sprite.Area.Y);
        var material = Material ?? (even || picture.Smooth ? null : UnevenArt);
        box.Draw(picture, from, to, (corner + new Vector2(left, top)) / size, (corner + new Vector2(right, bottom)) / size, box.Faded(Tint), material);
    }

    static bool IsWhole(float multiple) => MathF.Abs(multiple - MathF.Round(multiple)) < 0.001f;
}
