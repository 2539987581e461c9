namespace Vantor;

/// <summary>Where several stand close, no name lies on another one.</summary>
public sealed partial class HeadNamePlate
{
    /// <summary>In the order in which they take their room.</summary>
    enum Owner { Leader, Other, Follower }

    const float Gap = 0.06f;
    /// <summary>Of a walker, from the middle of his cell.</summary>
    static readonly Vector2 HeadFrom = new(-0.35f, 0.2f), HeadTo = new(0.35f, 0.95f);

    static readonly List<HeadNamePlate> Shown = [];

    Owner _owner = Owner.Other;
    /// <summary>Above its usual place.</summary>
    float _raised;

    protected override void SwitchedOn() => Shown.Add(this);
    protected override void SwitchedOff() => Shown.Remove(this);

    protected override void LateTick() { if (_owner == Owner.Leader) Arrange(); }

    /// <summary>
    /// Leaders always have their name; above another one where they stand together. Followers have theirs while the whole party has room for it,
    /// and no name hides a face. Towed tanks have none.
    /// </summary>
    static void Arrange()
    {
        List<(Vector2 Min, Vector2 Max)> taken = [];
        foreach (var plate in Shown.Where(plate => plate._owner != Owner.Follower && plate.HasName).OrderBy(plate => plate._owner))
        {
            var room = plate.Room();
            float usual = room.Min.Y;
            foreach (var other in taken.OrderBy(other => other.Min.Y))
                if (Meet(other, room)) room = (room.Min with { Y = other.Max.Y + Gap }, room.Max with { Y = other.Max.Y + Gap + room.Max.Y - room.Min.Y });
            plate.Raise(room.Min.Y - usual);
            taken.Add(room);
            plate.Show(true);
        }

        var followers = Shown.FindAll(plate => plate._owner == Owner.Follower);
        taken.AddRange(Shown.Select(plate => plate.Head));
        bool isFree = true;
        foreach (var plate in followers.Where(plate => plate.HasName))
        {
            var room = plate.Room();
            isFree &= !taken.Exists(other => Meet(other, room));
            taken.Add(room);
        }
        foreach (var plate in followers) plate.Show(isFree);
    }

    static bool Meet((Vector2 Min, Vector2 Max) one, (Vector2 Min, Vector2 Max) other) =>
        one.Min.X < other.Max.X && other.Min.X < one.Max.X && one.Min.Y < other.Max.Y && other.Min.Y < one.Max.Y;

    bool HasName => _text is { Content: not "" } && background != null;

    (Vector2 Min, Vector2 Max) Head
    {
        get
        {
            var cell = (Entity.Parent ?? Entity).Position;
            return (new Vector2(cell.X, cell.Y) + HeadFrom, new Vector2(cell.X, cell.Y) + HeadTo);
        }
    }

    /// <summary>What name and title cover at their usual place.</summary>
    (Vector2 Min, Vector2 Max) Room()
    {
        var (min, max) = background!.Bounds;
        if (_title is { Entity.Shown: true }) (min, max) = (Vector3.Min(min, _title.Bounds.Min), Vector3.Max(max, _title.Bounds.Max));
        return (new(min.X, min.Y - _raised), new(max.X, max.Y - _raised));
    }

    void Raise(float height)
    {
        if (height == _raised) return;
        Entity.LocalPosition += new Vector3(0, height - _raised, 0);
        _raised = height;
    }

    void Show(bool on)
    {
        if (_text != null) _text.On = on;
        if (background != null) background.On = on && HasName;
        if (_title != null) _title.On = on;
    }
}
