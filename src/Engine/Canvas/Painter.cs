using System.Numerics;

namespace Vantor.Engine;

/// <summary>
/// Where a widget draws itself: a box on its element, in the element's units, measured from its pivot. A widget draws by handing on parts of
/// that box to other widgets, which need no object of their own, so frames and plates add no children.
/// </summary>
public readonly struct Painter
{
    readonly Matrix3x2 _toPixels;
    readonly float _opacity;
    readonly PixelEdges? _clip;
    /// <summary>Units that one pixel of the art covers.</summary>
    readonly float _artPixel;

    Painter(Matrix3x2 toPixels, Vector2 min, Vector2 max, float artPixel, float opacity, PixelEdges? clip)
    {
        (_toPixels, Min, Max, _artPixel, _opacity, _clip) = (toPixels, min, max, artPixel, opacity, clip);
    }

    /// <summary>Lower left and upper right corner.</summary>
    public Vector2 Min { get; }
    public Vector2 Max { get; }
    public Vector2 Size => Max - Min;

    /// <summary>Draws a widget that belongs to no object in a box of this element.</summary>
    public void Draw(Widget part, Vector2 min, Vector2 max) => part.Paint(new Painter(_toPixels, min, max, _artPixel, _opacity, _clip));

    /// <summary>An element of a canvas; without a rectangle it is a point.</summary>
    internal static Painter On(Canvas canvas, Entity entity, float opacity, PixelEdges? clip)
    {
        var (min, max) = entity.RectOf?.Corners ?? default;
        float scale = canvas.PixelsPerUnit;
        return new(ToPixels(entity.World, canvas.ToWindow(default), scale), min, max, canvas.ArtPixel, opacity, clip);
    }

    /// <summary>An object in the world, drawn into a camera's picture.</summary>
    internal static Painter On(in CameraView view, Entity entity)
    {
        var (min, max) = entity.RectOf?.Corners ?? default;
        return new(ToPixels(entity.World, view.ToPixel(0, 0), view.Scale), min, max, 0, 1, null);
    }

    static Matrix3x2 ToPixels(in Matrix4x4 world, Vector2 origin, float scale) => new(
        world.M11 * scale, -world.M12 * scale,
        world.M21 * scale, -world.M22 * scale,
        origin.X + world.M41 * scale, origin.Y - world.M42 * scale);

    /// <summary>The nearest whole pixel; halves always go the same way, so that neighbours meet.</summary>
    internal static float Whole(float pixels) => MathF.Floor(pixels + 0.5f);

    /// <summary>The box on the target's own pixels.</summary>
    internal PixelBox Pixels
    {
        get
        {
            Vector2 corner = Vector2.Transform(new(Min.X, Max.Y), _toPixels), right = Vector2.Transform(Max, _toPixels), below = Vector2.Transform(Min, _toPixels);
            Vector2 along = new(_toPixels.M11, _toPixels.M12), down = new(-_toPixels.M21, -_toPixels.M22);
            // Upright elements lie on whole pixels: edges stay sharp, and neighbours neither overlap nor leave a gap.
            bool upright = along.Y == 0 && down.X == 0;
            if (upright) (corner, right, below) = (Whole(corner), new(WholeFrom(corner.X, right.X), 0), new(0, WholeFrom(corner.Y, below.Y)));
            return new PixelBox
            {
                Corner = corner,
                Width = upright ? MathF.Abs(right.X - corner.X) : Vector2.Distance(corner, right),
                Height = upright ? MathF.Abs(below.Y - corner.Y) : Vector2.Distance(corner, below),
                Along = Direction(along), Down = Direction(down),
                PerUnit = new(along.Length(), down.Length()),
                ArtPixel = _artPixel * down.Length(),
                Opacity = _opacity, Clip = _clip,
            };
        }
    }

    static Vector2 Whole(Vector2 pixels) => new(Whole(pixels.X), Whole(pixels.Y));

    /// <summary>The other edge of something that is thinner than a pixel lies one pixel further: thin lines must not vanish.</summary>
    static float WholeFrom(float edge, float other) =>
        Whole(edge) != Whole(other) || edge == other ? Whole(other) : Whole(edge) + MathF.Sign(other - edge);

    static Vector2 Direction(Vector2 way) => way == default ? default : Vector2.Normalize(way);
}

/// <summary>A box on the pixels of a target. Inside, places are counted in pixels from its upper left corner, also when it is turned.</summary>
readonly struct PixelBox
{
    public required Vector2 Corner { get; init; }
    public required float Width { get; init; }
    public required float Height { get; init; }
    /// <summary>One pixel along the upper and the left edge.</summary>
    public required Vector2 Along { get; init; }
    public required Vector2 Down { get; init; }
    /// <summary>Pixels that a unit of the element covers along both edges.</summary>
    public required Vector2 PerUnit { get; init; }
    /// <summary>Pixels that one pixel of the interface's art covers; 0 in the world.</summary>
    public required float ArtPixel { get; init; }
    public required float Opacity { get; init; }
    public required PixelEdges? Clip { get; init; }

    public bool Upright => Along.Y == 0;

    public uint Faded(Color color) => color.With(color.A * Opacity).Packed;

    /// <summary>A part of a picture, whose places run from 0 to 1, between two corners in the box.</summary>
    public void Draw(Picture? picture, Vector2 from, Vector2 to, Vector2 pictureFrom, Vector2 pictureTo, uint color, Material? material = null)
    {
        Vector2 a = Corner + Along * from.X + Down * from.Y, c = Corner + Along * to.X + Down * to.Y;
        if (Clip is { } clip && Upright && (MathF.Max(a.X, c.X) <= clip.Left || MathF.Min(a.X, c.X) >= clip.Right || MathF.Max(a.Y, c.Y) <= clip.Top || MathF.Min(a.Y, c.Y) >= clip.Bottom)) return;
        var corners = DrawList.Quad(picture, material, null, Clip is { } edges ? (edges.Left, edges.Top, edges.Right, edges.Bottom) : null);
        Vector2 b = Corner + Along * to.X + Down * from.Y, d = Corner + Along * from.X + Down * to.Y;
        corners[0] = new Vertex { X = a.X, Y = a.Y, U = pictureFrom.X, V = pictureFrom.Y, Color = color };
        corners[1] = new Vertex { X = b.X, Y = b.Y, U = pictureTo.X, V = pictureFrom.Y, Color = color };
        corners[2] = new Vertex { X = c.X, Y = c.Y, U = pictureTo.X, V = pictureTo.Y, Color = color };
        corners[3] = new Vertex { X = d.X, Y = d.Y, U = pictureFrom.X, V = pictureTo.Y, Color = color };
    }
}
