using System.Numerics;

namespace Vantor.Engine;

/// <summary>How the design size of a canvas follows the window.</summary>
public enum CanvasFit
{
    /// <summary>The height stays, the width follows the window.</summary>
    Height,
    /// <summary>The whole design area stays visible.</summary>
    Whole,
    /// <summary>Width and height count half each.</summary>
    Between,
}

/// <summary>
/// The root of a piece of interface, at the top of its scene. Canvases of higher order lie in front; inside, the tree's order decides.
/// </summary>
public sealed class Canvas : Component
{
    /// <summary>Every canvas is this many pixels of the interface's art high.</summary>
    const float ArtHeight = 360;

    static readonly List<Canvas> Shown = [];
    static (int Width, int Height) _window;

    public int Order;
    [Authored] public Vector2 Design { get; set { field = value; Entity?.Invalidate(); } } = new(2080, 1120);
    [Authored] public CanvasFit Fit { get; set { field = value; Entity?.Invalidate(); } }

    /// <summary>Its size in its own units.</summary>
    public Vector2 Size { get { FollowWindow(); return WindowSize / PixelsPerUnit; } }

    /// <summary>Window pixels a unit.</summary>
    public float PixelsPerUnit
    {
        get
        {
            var scale = WindowSize / Design;
            return Fit switch
            {
                CanvasFit.Whole => MathF.Min(scale.X, scale.Y),
                CanvasFit.Between => MathF.Sqrt(scale.X * scale.Y),
                _ => scale.Y,
            };
        }
    }

    /// <summary>Units that one pixel of the interface's art covers.</summary>
    internal float ArtPixel => Design.Y / ArtHeight;

    static Vector2 WindowSize => new(GameWindow.Size.Width, GameWindow.Size.Height);

    /// <summary>Between window pixels from the upper left corner and this canvas's units from its middle.</summary>
    public Vector2 FromWindow(Vector2 pixels) => (pixels - WindowSize / 2) * new Vector2(1, -1) / PixelsPerUnit;
    public Vector2 ToWindow(Vector2 units) => units * new Vector2(1, -1) * PixelsPerUnit + WindowSize / 2;

    protected internal override void SwitchedOn()
    {
        Shown.Add(this);
        // The window may have changed while it was hidden.
        Entity.Invalidate();
    }

    protected internal override void SwitchedOff() => Shown.Remove(this);

    /// <summary>All canvases on the screen, the rearmost first; those of one order by age.</summary>
    internal static List<Canvas> BackToFront()
    {
        // Few, and nearly always in order already.
        for (int i = 1; i < Shown.Count; i++)
            for (int at = i; at > 0 && LiesBehind(Shown[at], Shown[at - 1]); at--)
                (Shown[at - 1], Shown[at]) = (Shown[at], Shown[at - 1]);
        return Shown;
    }

    static bool LiesBehind(Canvas one, Canvas other) =>
        one.Order != other.Order ? one.Order < other.Order : one.Entity.Id < other.Entity.Id;

    /// <summary>Everything on a canvas moves when the window changes its size.</summary>
    internal static void FollowWindow()
    {
        if (_window == GameWindow.Size) return;
        _window = GameWindow.Size;
        foreach (var canvas in Shown) canvas.Entity.Invalidate();
    }

    internal static void LayoutAll()
    {
        FollowWindow();
        Arranger.ArrangeShown();
    }

    /// <summary>Adds the interface to the window's part of the frame.</summary>
    internal static void DrawAll()
    {
        foreach (var canvas in BackToFront())
            foreach (ref readonly var piece in CanvasPieces.Of(canvas))
                if (piece is { Component: Widget widget, Opacity: > 0 }) Draw(canvas, widget, piece);
    }

    /// <summary>The game draws widgets of its own; one that fails is missing, and all others are there.</summary>
    static void Draw(Canvas canvas, Widget widget, in CanvasPiece piece)
    {
        try { widget.Paint(Painter.On(canvas, widget.Entity, piece.Opacity, piece.Clip)); }
        catch (Exception error) { Log.Error($"{widget.GetType().Name} of {widget.Entity}, drawing: {error.Message}", error); }
    }

    internal static void Reset()
    {
        Shown.Clear();
        Arranger.Reset();
        TextField.Reset();
    }
}
