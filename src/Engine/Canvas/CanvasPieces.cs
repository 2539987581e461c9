using System.Numerics;
using System.Runtime.InteropServices;

namespace Vantor.Engine;

/// <summary>Left, top, right and bottom edge in whole pixels of the target.</summary>
readonly record struct PixelEdges(int Left, int Top, int Right, int Bottom)
{
    public bool Holds(Vector2 point) => point.X >= Left && point.X < Right && point.Y >= Top && point.Y < Bottom;

    public PixelEdges Within(PixelEdges? outer) => outer is not { } edges ? this
        : new(Math.Max(Left, edges.Left), Math.Max(Top, edges.Top), Math.Min(Right, edges.Right), Math.Min(Bottom, edges.Bottom));

    public bool IsEmpty => Left >= Right || Top >= Bottom;
}

/// <summary>Something that a canvas shows: a widget, or an area that scrolls.</summary>
readonly record struct CanvasPiece(Component Component, float Opacity, int Order, PixelEdges? Clip);

/// <summary>
/// What a canvas shows at this moment, the rearmost first. Drawing and the pointer both go by this list, so what lies on top also catches.
/// </summary>
static class CanvasPieces
{
    static readonly List<CanvasPiece> Pieces = [], Sorted = [];
    static bool _ownOrders;

    /// <summary>Good until the next call.</summary>
    public static Span<CanvasPiece> Of(Canvas canvas)
    {
        Pieces.Clear();
        _ownOrders = false;
        Take(canvas, canvas.Entity, 1, 0, null);
        return CollectionsMarshal.AsSpan(_ownOrders ? SortedByOrder() : Pieces);
    }

    static void Take(Canvas canvas, Entity entity, float opacity, int order, PixelEdges? clip)
    {
        var rect = entity.RectOf;
        if (rect != null) opacity *= rect.Opacity;
        var components = entity.Components;
        int first = Pieces.Count;
        bool clips = false;
        for (int i = 0; i < components.Count; i++)
        {
            var component = components[i];
            if (!component.On) continue;
            switch (component)
            {
                case Widget: Pieces.Add(new(component, opacity, order, clip)); break;
                case ScrollArea: Pieces.Add(new(component, opacity, order, clip)); clips = true; break;
                case Clipper: clips = true; break;
                case OwnOrder own:
                    order = own.Order;
                    _ownOrders = true;
                    foreach (ref var piece in CollectionsMarshal.AsSpan(Pieces)[first..]) piece = piece with { Order = order };
                    break;
            }
        }
        if (clips && rect != null)
        {
            clip = EdgesOf(canvas, rect).Within(clip);
            if (clip.Value.IsEmpty) return;
        }
        foreach (var child in entity.Children)
            if (child.Shown) Take(canvas, child, opacity, order, clip);
    }

    static PixelEdges EdgesOf(Canvas canvas, Rect rect)
    {
        var (min, max) = rect.Area;
        Vector2 upperLeft = canvas.ToWindow(new(min.X, max.Y)), lowerRight = canvas.ToWindow(new(max.X, min.Y));
        return new((int)Painter.Whole(upperLeft.X), (int)Painter.Whole(upperLeft.Y), (int)Painter.Whole(lowerRight.X), (int)Painter.Whole(lowerRight.Y));
    }

    /// <summary>Few elements have an order of their own, and those of one order keep the order of the tree.</summary>
    static List<CanvasPiece> SortedByOrder()
    {
        Sorted.Clear();
        foreach (var piece in Pieces)
        {
            int at = Sorted.Count;
            while (at > 0 && Sorted[at - 1].Order > piece.Order) at--;
            Sorted.Insert(at, piece);
        }
        return Sorted;
    }
}
