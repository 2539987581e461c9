using System.Numerics;

namespace Vantor.Engine;

/// <summary>
/// What lies where. A query sees the present: everything made, moved, hidden or destroyed before the call counts.
/// Results come in order of creation, solid and passable shapes alike; hidden and switched-off ones never.
/// </summary>
public static class Space
{
    static readonly ShapeGrid Grid = new();
    static readonly Contacts Contacts = new(Grid);
    static readonly List<Shape> Waiting = [], Nearby = [];

    public static Hits At(Vector3 point) => At(new Vector2(point.X, point.Y));

    public static Hits At(Vector2 point)
    {
        BringUpToDate();
        var hits = new Hits();
        Grid.Find(point, ref hits);
        return hits;
    }

    /// <summary>Shapes that reach into the circle; touching its edge is not enough.</summary>
    public static Hits InCircle(Vector2 middle, float radius)
    {
        Span<Vector2> corners = stackalloc Vector2[Outline.RoundCorners];
        Outline.Circle(middle, radius, corners);
        return In(middle - new Vector2(radius), middle + new Vector2(radius), corners, upright: false);
    }

    /// <summary>Shapes that reach into the upright box; touching its edge is not enough.</summary>
    public static Hits InBox(Vector2 middle, Vector2 size)
    {
        Vector2 min = middle - size / 2, max = middle + size / 2;
        Span<Vector2> corners = stackalloc Vector2[4];
        Outline.Box(min, max, corners);
        return In(min, max, corners, upright: true);
    }

    static Hits In(Vector2 min, Vector2 max, scoped ReadOnlySpan<Vector2> corners, bool upright)
    {
        BringUpToDate();
        Grid.Near(min, max, Nearby);
        var hits = new Hits();
        foreach (Shape shape in Nearby) if (shape.Meets(corners, upright)) hits.Add(shape);
        Nearby.Clear();
        return hits;
    }

    /// <summary>The shape was made, shown or switched on, or it, its object or a parent moved.</summary>
    internal static void Changed(Shape shape)
    {
        // On an element of the interface it is a touch area, which no query of the world may find.
        if (shape.Waiting || shape.Entity is { RectOf: not null }) return;
        shape.Waiting = true;
        Waiting.Add(shape);
    }

    /// <summary>The shape was hidden, switched off or destroyed. Both sides of its contacts hear it now.</summary>
    internal static void Left(Shape shape)
    {
        shape.Waiting = false;
        Grid.Remove(shape);
        Contacts.End(shape);
    }

    /// <summary>For each physics step, after the component calls: from the places just reached, all leaves, then all enters, then the stays.</summary>
    internal static void SendEvents()
    {
        BringUpToDate();
        Contacts.Send();
    }

    /// <summary>Forgets everything, without a word to anybody.</summary>
    internal static void Clear()
    {
        foreach (Shape shape in Waiting) shape.Waiting = false;
        Waiting.Clear();
        Grid.Clear();
        Contacts.Clear();
    }

    static void BringUpToDate()
    {
        if (Waiting.Count > 0) using (Smooth.AtRealPlaces()) MeasureWaiting();
    }

    static void MeasureWaiting()
    {
        foreach (Shape shape in Waiting)
        {
            // Gone again since it changed, or here for the second time.
            if (!shape.Waiting) continue;
            shape.Waiting = false;
            if (!shape.Exists() || !shape.On || !shape.Entity.Shown) continue;
            shape.Measure();
            if (shape.Corners.Length > 0) Grid.Put(shape); else Grid.Remove(shape);
            Contacts.Check(shape);
        }
        Waiting.Clear();
    }
}
