using System.Numerics;

namespace Vantor.Engine;

/// <summary>An area that queries and triggers find. It follows its object's place, turn and uneven scale.</summary>
public abstract class Shape : Component
{
    static long _made;

    /// <summary>Solid shapes block; passable ones are only found and noticed.</summary>
    public bool Solid;

    /// <summary>Grows with every shape made: the order in which queries and events name them.</summary>
    internal readonly long Age = ++_made;
    /// <summary>Corners in the world as last measured.</summary>
    internal Vector2[] Corners = [];
    /// <summary>The smallest upright box around the shape, in the world.</summary>
    internal Vector2 Min, Max;
    /// <summary>The shape fills its box, so that comparing boxes is enough.</summary>
    internal bool Upright;

    // Kept by the space while the shape is shown.
    internal bool Waiting, Moved;
    internal GridArea? Area;
    internal List<Contact>? Contacts;

    /// <summary>From the object's own point, before its turn and scale.</summary>
    [Authored] public Vector2 Offset { get; set { field = value; Space.Changed(this); } }
    public int Layer => Entity.Layer;
    public string Tag => Entity.Tag;

    /// <summary>Also right for hidden shapes and for those of a template.</summary>
    public bool Contains(Vector2 worldPoint) { using (Smooth.AtRealPlaces()) Measure(); return Holds(worldPoint); }

    /// <summary>Corner to corner in the world.</summary>
    public (Vector2 Min, Vector2 Max) Bounds { get { using (Smooth.AtRealPlaces()) Measure(); return (Min, Max); } }

    /// <summary>Brings corners and box up to date with the object's place.</summary>
    internal abstract void Measure();

    internal virtual bool Holds(Vector2 point) =>
        Upright ? point.X >= Min.X && point.X < Max.X && point.Y >= Min.Y && point.Y < Max.Y : Outline.Contains(Corners, point);

    /// <summary>Whether another outline reaches into the shape; the caller has seen that their boxes do.</summary>
    internal virtual bool Meets(ReadOnlySpan<Vector2> corners, bool upright) =>
        upright && Upright || Outline.Meet(Corners, corners);

    internal bool Overlaps(Shape other) => BoxesMeet(Min, Max, other.Min, other.Max) && (this, other) switch
    {
        (TileShape mine, TileShape tiles) => mine.MeetsTiles(tiles),
        (TileShape, _) => Meets(other.Corners, other.Upright),
        _ => other.Meets(Corners, Upright),
    };

    internal static bool BoxesMeet(Vector2 min, Vector2 max, Vector2 otherMin, Vector2 otherMax) =>
        min.X < otherMax.X - Outline.Slack && otherMin.X < max.X - Outline.Slack
        && min.Y < otherMax.Y - Outline.Slack && otherMin.Y < max.Y - Outline.Slack;

    /// <summary>Takes corners given around the object's point into the world.</summary>
    private protected void Place(ReadOnlySpan<Vector2> local)
    {
        if (Corners.Length != local.Length) Corners = new Vector2[local.Length];
        Upright = false;
        if (local.Length == 0) { Min = Max = default; return; }
        ref readonly Matrix4x4 world = ref Entity.World;
        Min = new(float.PositiveInfinity);
        Max = new(float.NegativeInfinity);
        for (int i = 0; i < local.Length; i++)
        {
            Vector2 corner = Vector2.Transform(local[i] + Offset, world);
            Corners[i] = corner;
            Min = Vector2.Min(Min, corner);
            Max = Vector2.Max(Max, corner);
        }
        Upright = Corners is [var a, var b, var c, var d]
            && (a.Y == b.Y && b.X == c.X && c.Y == d.Y && d.X == a.X || a.X == b.X && b.Y == c.Y && c.X == d.X && d.Y == a.Y);
    }
}

public sealed class BoxShape : Shape
{
    [Authored] public Vector2 Size { get; set { field = value; Space.Changed(this); } } = Vector2.One;

    internal override void Measure()
    {
        Span<Vector2> local = stackalloc Vector2[4];
        Outline.Box(-Size / 2, Size / 2, local);
        Place(local);
    }
}

/// <summary>A circle, or an ellipse where the object's scale is uneven.</summary>
public sealed class CircleShape : Shape
{
    [Authored] public float Radius { get; set { field = value; Space.Changed(this); } } = 0.5f;

    internal override void Measure()
    {
        Span<Vector2> local = stackalloc Vector2[Outline.RoundCorners];
        Outline.Circle(Vector2.Zero, Radius, local);
        Place(local);
    }
}

public sealed class PolygonShape : Shape
{
    /// <summary>Corners in order. Set the whole list: a corner changed inside it goes unnoticed.</summary>
    [Authored] public Vector2[] Points { get; set { field = value; Space.Changed(this); } } = [];

    internal override void Measure() => Place(Points);
}
