namespace Vantor;

/// <summary>The area of a weapon on the field. Whoever stands in it is known one physics step later, whether the area is drawn or not.</summary>
public abstract class RangeSelect : Component
{
    const int AreaLayer = 19;
    /// <summary>The middle of a person above the feet.</summary>
    protected static readonly Vector3 Breast = new(0, 0.36f, 0);

    /// <summary>Each area knows its own, since two may lie on the field at once.</summary>
    readonly HashSet<Battler> _inside = [];

    protected override void ShapeEntered(Shape mine, Shape other) { if (other.Get<Battler>() is { } unit) _inside.Add(unit); }
    protected override void ShapeLeft(Shape mine, Shape other) { if (other.Get<Battler>() is { } unit) _inside.Remove(unit); }

    public void Close() => Entity.Hide();

    protected void Measure(List<Battler> targets, bool ishow, Action<List<Battler>> onfinsih)
    {
        Entity.Show();
        foreach (var picture in Entity.GetAll<SpriteRenderer>()) picture.On = ishow;
        StartRoutine(Answer());

        IEnumerable<Wait> Answer()
        {
            yield return Wait.PhysicsStep;
            onfinsih(targets.FindAll(unit => unit.Exists() && _inside.Contains(unit)));
        }
    }

    /// <summary>The angle between two directions in degrees, 0 to 180; 0 when one has no length.</summary>
    protected static float AngleBetween(Vector2 a, Vector2 b)
    {
        float lengths = a.Length() * b.Length();
        return lengths < 1e-6f ? 0 : MathF.Acos(Math.Clamp(Vector2.Dot(a, b) / lengths, -1, 1)) * 180 / MathF.PI;
    }
    protected static Vector2 Flat(Vector3 way) => new(way.X, way.Y);

    /// <summary>Stored hidden, but for the moment in which it registers.</summary>
    protected static Entity Area<T>(string picture) where T : RangeSelect, new()
    {
        var area = new Entity(typeof(T).Name) { Layer = AreaLayer };
        area.Add<T>();
        var look = new Entity("Look") { Layer = AreaLayer };
        area.Add(look);
        var drawn = look.Add<SpriteRenderer>();
        (drawn.Sprite, drawn.Order) = (Sprite.Get("Image/UI/" + picture), -1);
        return area;
    }
}

/// <summary>A fan that opens from the shooter.</summary>
public sealed class RangeSelectSector : RangeSelect
{
    public static RangeSelectSector instance = null!;
    public static RangeSelectSector? GetInstance() => instance;

    protected override void Created() { instance = this; Close(); }

    public void Open(List<Battler> targets, Vector3 startpos, Vector3 targetpos, bool ishow, Action<List<Battler>> onfinsih)
    {
        var start = startpos + Breast;
        Entity.Position = start;
        Entity.AngleZ = AngleBetween(-Vector2.UnitY, Flat(start - targetpos)) - 180;
        Measure(targets, ishow, onfinsih);
    }

    /// <summary>Points up, so that it can be turned; as wide at its end as a quarter of its length.</summary>
    public static Entity Blueprint()
    {
        var area = Area<RangeSelectSector>("range_sector");
        area.Scale = new(4, 15, 1);
        area.Add<PolygonShape>().Points = [new(0, 0), new(-0.5f, -1), new(0.5f, -1)];
        return area;
    }
}

public sealed class RangeSelectCircle : RangeSelect
{
    public static RangeSelectCircle instance = null!;
    public static RangeSelectCircle? GetInstance() => instance;

    public Vector3 targetpos;
    public bool ishow;

    protected override void Created() { instance = this; Close(); }

    public void Open(List<Battler> targets, Vector3 targetpos, bool ishow, Action<List<Battler>> onfinsih)
    {
        (this.targetpos, this.ishow) = (targetpos, ishow);
        Entity.Position = targetpos;
        Measure(targets, ishow, onfinsih);
    }

    public static Entity Blueprint()
    {
        var area = Area<RangeSelectCircle>("range_circle");
        area.Add<CircleShape>().Radius = 1.1f;
        return area;
    }
}

/// <summary>From the shooter through the target, and as far again.</summary>
public sealed class RangeSelectLine : RangeSelect
{
    public static RangeSelectLine instance = null!;
    public static RangeSelectLine? GetInstance() => instance;

    protected override void Created() { instance = this; Close(); }

    public void Open(List<Battler> targets, Vector3 startpos, Vector3 targetpos, bool ishow, Action<List<Battler>> onfinsih)
    {
        var start = startpos + Breast;
        float angle = AngleBetween(Vector2.UnitX, Flat(start - targetpos));
        Entity.Position = targetpos;
        Entity.Scale = new(2 * Vector3.Distance(start, targetpos) - 1, 0.5f, 1);
        Entity.AngleZ = targetpos.Y > start.Y ? -angle : angle;
        Measure(targets, ishow, onfinsih);
    }

    public static Entity Blueprint()
    {
        var area = Area<RangeSelectLine>("range_line");
        area.Add<BoxShape>();
        return area;
    }
}
