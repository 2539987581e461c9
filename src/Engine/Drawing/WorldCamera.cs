using System.Numerics;

namespace Vantor.Engine;

/// <summary>A flat view of the world, drawn into the window or into a picture.</summary>
public sealed class WorldCamera : Component
{
    /// <summary>Every window shows this many interface units in height; pictures that cameras paint are measured in them.</summary>
    const float WindowUnits = 1120;
    /// <summary>Longest side of a view in pixels; every device that can run the game has at least this.</summary>
    const float LongestSide = 8192;

    /// <summary>World units from the lower to the upper edge.</summary>
    public float ViewHeight = 14;
    /// <summary>Width by height; none follows the target.</summary>
    public float? Aspect;
    /// <summary>Paints this picture instead of the window. Its real pixels follow the window's height.</summary>
    public Picture? Target;
    public Color Background = Color.Black;
    /// <summary>Art pixels a world unit: the view is drawn at a whole multiple of them and smoothed down to the window's size.</summary>
    public float PixelsPerUnit = 16;
    /// <summary>One bit a layer number.</summary>
    public uint Layers = ~(1u << 30);
    /// <summary>Cameras of higher order draw later.</summary>
    public int Order;

    /// <summary>The view before it is smoothed down to the window.</summary>
    readonly Picture _view = Picture.Target(1, 1);
    int _width, _height;
    float _scale;

    (int Width, int Height) TargetSize => Target is { } picture ? (picture.Width, picture.Height) : GameWindow.Size;
    /// <summary>World units from edge to edge.</summary>
    public Vector2 ViewSize => new(ViewHeight * (Aspect ?? TargetSize.Width / (float)TargetSize.Height), ViewHeight);

    protected internal override void SwitchedOn() => Drawing.Add(this);
    protected internal override void SwitchedOff() => Drawing.Remove(this);

    /// <summary>Pixels of the target from its lower left corner, with the depth as z.</summary>
    public Vector3 ToScreen(Vector3 world)
    {
        var (width, height) = TargetSize;
        var view = ToView(world);
        return new Vector3(view.X * width, view.Y * height, world.Z - Entity.Position.Z);
    }

    /// <summary>0 to 1 across the view, from its lower left corner.</summary>
    public Vector2 ToView(Vector3 world)
    {
        var middle = Entity.Position;
        return new Vector2(world.X - middle.X, world.Y - middle.Y) / ViewSize + new Vector2(0.5f);
    }

    /// <summary>Begins the picture of this frame: the next whole multiple of the art's own pixels that fills the place where it is shown.</summary>
    internal CameraView Look()
    {
        int windowHeight = GameWindow.Size.Height;
        float shownHeight = Target == null ? windowHeight : Target.Height * windowHeight / WindowUnits;
        // A hair above a whole multiple counts as that multiple: 720 pixels hold 14 units of 180/7 pixels exactly twice.
        float multiple = MathF.Max(1, MathF.Ceiling(shownHeight / (ViewHeight * PixelsPerUnit) - 0.001f));
        var size = ViewSize;
        _scale = MathF.Min(PixelsPerUnit * multiple, LongestSide / MathF.Max(size.X, size.Y));
        if (Target == null)
            // Even, and rather a pixel too much than a gap at the window's edge.
            (_width, _height) = (2 * (int)MathF.Ceiling(size.X * _scale / 2 - 0.001f), 2 * (int)MathF.Ceiling(size.Y * _scale / 2 - 0.001f));
        else
            // Shown in the middle of a window, it falls on an even number of pixels.
            (_width, _height) = (Math.Max(2, 2 * (int)MathF.Round(size.X * _scale / 2)), Math.Max(1, (int)MathF.Round(size.Y * _scale)));
        (Target ?? _view).IsSolid = Background.A >= 1;
        DrawList.Begin(Target ?? _view, _width, _height, Background);
        return new CameraView(Entity.Position, _scale, _width, _height, Layers);
    }

    /// <summary>Lays the view over the window, smoothed down to its size.</summary>
    internal void ShowInWindow(int width, int height)
    {
        if (Target != null) return;
        var half = new Vector2(_width * width, _height * height) / (ViewSize * _scale) / 2;
        // One that has the window's size covers it exactly, whatever the division leaves behind.
        if ((_width, _height) == (width, height)) half = new Vector2(width, height) / 2;
        float left = width / 2f - half.X, top = height / 2f - half.Y;
        DrawList.Box(_view, left, top, left + half.X * 2, top + half.Y * 2, 0, 0, 1, 1, Color.White.Packed);
    }
}
