using System.Numerics;

namespace Vantor.Engine;

/// <summary>A rectangle of the interface, placed against its parent's rectangle. Every value is right when it is read, also directly after a change.</summary>
public sealed class Rect : Component
{
    Vector2 _anchorMin = new(0.5f), _anchorMax = new(0.5f), _pivot = new(0.5f), _place, _added = new(100);
    [Authored] float _depth;

    /// <summary>Grows with every change of a rectangle: tells layouts that depend on each other when they agree.</summary>
    internal static int Changes { get; private set; }

    /// <summary>How much of the element and everything in it is seen, from 0 to 1. It still catches the pointer.</summary>
    public float Opacity = 1;

    /// <summary>Shares of the parent's size; (0, 0) is the lower left corner.</summary>
    [Authored] public Vector2 AnchorMin { get => _anchorMin; set => Set(ref _anchorMin, value); }
    [Authored] public Vector2 AnchorMax { get => _anchorMax; set => Set(ref _anchorMax, value); }
    /// <summary>The point of this rectangle that is placed; also the middle of its turn and scale.</summary>
    [Authored] public Vector2 Pivot { get => _pivot; set => Set(ref _pivot, value); }
    /// <summary>The pivot's place, measured from the anchors.</summary>
    [Authored] public Vector2 Place { get => _place; set => Set(ref _place, value); }

    /// <summary>Setting it keeps the anchors. On a canvas's own element it is the canvas's size.</summary>
    [Authored]
    public Vector2 Size
    {
        get
        {
            var parentSize = ParentSize(out var canvas);
            return canvas != null ? canvas.Size : parentSize * (_anchorMax - _anchorMin) + _added;
        }
        set => Added = value - ParentSize(out _) * (_anchorMax - _anchorMin);
    }

    // Stands below Size, so that a copy takes it over last: a copy has no parent yet by which its size could be told.
    /// <summary>What comes on top of the size that the anchors span; the whole size where they do not stretch.</summary>
    [Authored] public Vector2 Added { get => _added; set => Set(ref _added, value); }

    public float Width { get => Size.X; set => Size = new(value, Size.Y); }
    public float Height { get => Size.Y; set => Size = new(Size.X, value); }

    /// <summary>Stretches over the parent, with insets.</summary>
    public Rect Fill(float left = 0, float top = 0, float right = 0, float bottom = 0)
    {
        (AnchorMin, AnchorMax) = (Vector2.Zero, Vector2.One);
        Added = new(-left - right, -top - bottom);
        Place = new Vector2(left, bottom) + Added * Pivot;
        return this;
    }

    /// <summary>Corner to corner in units of the canvas, its middle at (0, 0). A turned element is boxed in.</summary>
    public (Vector2 Min, Vector2 Max) Area
    {
        get
        {
            Canvas.FollowWindow();
            var (min, max) = Corners;
            ref readonly Matrix4x4 world = ref Entity.World;
            Vector2 a = Vector2.Transform(min, world), b = Vector2.Transform(max, world);
            Vector2 c = Vector2.Transform(new(min.X, max.Y), world), d = Vector2.Transform(new(max.X, min.Y), world);
            return (Vector2.Min(Vector2.Min(a, b), Vector2.Min(c, d)), Vector2.Max(Vector2.Max(a, b), Vector2.Max(c, d)));
        }
    }

    /// <summary>Lays out the grids and columns in and below this element now, not at the end of the frame.</summary>
    public void LayoutNow() => Arranger.ArrangeBelow(Entity);

    /// <summary>Lower left and upper right corner, measured from the pivot.</summary>
    internal (Vector2 Min, Vector2 Max) Corners { get { var size = Size; return (-size * _pivot, size * (Vector2.One - _pivot)); } }

    /// <summary>The pivot's place, measured from the parent's pivot.</summary>
    internal Vector3 LocalPosition
    {
        get
        {
            var anchor = AnchorPoint(out bool isCanvas);
            return isCanvas ? default : new Vector3(anchor + _place, _depth);
        }
        set
        {
            if (value.Z != _depth) { _depth = value.Z; Entity.Invalidate(); }
            Place = new Vector2(value.X, value.Y) - AnchorPoint(out _);
        }
    }

    Vector2 AnchorPoint(out bool isCanvas)
    {
        var size = ParentSize(out var canvas);
        isCanvas = canvas != null;
        var parentPivot = Entity?.Parent?.RectOf?._pivot ?? new Vector2(0.5f);
        return (_anchorMin + (_anchorMax - _anchorMin) * _pivot - parentPivot) * size;
    }

    /// <summary>The canvas is named for its own element only, which always fills it.</summary>
    Vector2 ParentSize(out Canvas? own)
    {
        own = null;
        // Most elements lie in another one, and sizes are asked for all the time.
        if (Entity?.Parent is { RectOf: { } parent }) return parent.Size;
        own = Entity?.Get<Canvas>();
        return Entity?.Parent?.Get<Canvas>()?.Size ?? default;
    }

    void Set(ref Vector2 field, Vector2 value)
    {
        if (field == value) return;
        field = value;
        Changes++;
        Entity?.Invalidate();
    }
}
