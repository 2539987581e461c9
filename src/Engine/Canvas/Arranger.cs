using System.Numerics;

namespace Vantor.Engine;

/// <summary>Places what lies in its element: before every drawing, and at once when <see cref="Rect.LayoutNow"/> asks for it.</summary>
public abstract class Arranger : Component
{
    /// <summary>Layouts that depend on each other agree after a few rounds; those that never do must not stop the game.</summary>
    const int MostRounds = 8;

    static readonly List<Arranger> Shown = [], Below = [];

    private protected abstract void Arrange();

    protected internal override void SwitchedOn() => Shown.Add(this);
    protected internal override void SwitchedOff() => Shown.Remove(this);

    internal static void ArrangeShown() => Arrange(Shown);

    internal static void ArrangeBelow(Entity entity)
    {
        Below.Clear();
        Arrange(entity.GetAll(Below));
        Below.Clear();
    }

    internal static void Reset() => Shown.Clear();

    /// <summary>Inner elements first: outer ones may take their size from them.</summary>
    static void Arrange(List<Arranger> arrangers)
    {
        for (int round = 0; round < MostRounds; round++)
        {
            int before = Rect.Changes;
            for (int i = arrangers.Count - 1; i >= 0; i--)
                if (arrangers[i] is { On: true, Entity.RectOf: not null } arranger) arranger.Arrange();
            if (Rect.Changes == before) return;
        }
    }
}

/// <summary>Places its shown children in a grid.</summary>
public sealed class GridLayout : Arranger
{
    public Vector2 CellSize = new(100);
    public Vector2 Spacing;
    /// <summary>0: as many as fit.</summary>
    public int Columns;
    /// <summary>Where the cells lie together in the element. A last line that is not full begins where the others do.</summary>
    public Align Align;
    /// <summary>Starts in the lower left corner and goes up before it goes right.</summary>
    public bool Upwards;
    public float Left, Top, Right, Bottom;

    private protected override void Arrange()
    {
        int count = 0;
        foreach (var child in Entity.Children) if (child is { On: true, RectOf: not null }) count++;
        if (count == 0) return;

        var room = Entity.RectOf!.Size - new Vector2(Left + Right, Top + Bottom);
        int columns, rows;
        if (Upwards)
        {
            rows = Math.Min(count, Columns > 0 ? (count + Columns - 1) / Columns : Fitting(room.Y, CellSize.Y, Spacing.Y));
            columns = (count + rows - 1) / rows;
        }
        else
        {
            columns = Math.Min(count, Columns > 0 ? Columns : Fitting(room.X, CellSize.X, Spacing.X));
            rows = (count + columns - 1) / columns;
        }

        var step = CellSize + Spacing;
        var free = room - (new Vector2(columns, rows) * step - Spacing);
        Vector2 first = new(Left + free.X * ((int)Align % 3) / 2, Top + free.Y * ((int)Align / 3) / 2);
        int index = 0;
        foreach (var child in Entity.Children)
        {
            if (child is not { On: true, RectOf: { } rect }) continue;
            var (column, row) = Upwards ? (index / rows, rows - 1 - index % rows) : (index % columns, index / columns);
            var corner = first + new Vector2(column, row) * step;
            rect.AnchorMin = rect.AnchorMax = new(0, 1);
            rect.Added = CellSize;
            rect.Place = new(corner.X + CellSize.X * rect.Pivot.X, -corner.Y - CellSize.Y * (1 - rect.Pivot.Y));
            index++;
        }
    }

    static int Fitting(float room, float cell, float spacing) => Math.Max(1, (int)((room + spacing) / (cell + spacing) + 0.001f));
}

/// <summary>A clipped window on a taller content; stops at both ends.</summary>
public sealed class ScrollArea : Arranger
{
    public Rect? Inner;
    /// <summary>Shows the position; hidden while everything is in sight.</summary>
    public Bar? Bar;
    public float WheelStep = 48;

    /// <summary>Units above the window's upper edge.</summary>
    float _above;
    /// <summary>A position that was set: it holds, also for content that comes later, until the player turns the wheel.</summary>
    float? _wanted;

    /// <summary>0 at the top, 1 at the bottom.</summary>
    public float Position
    {
        get => _wanted ?? (Hidden > 0 ? Math.Clamp(_above / Hidden, 0, 1) : 0);
        set => _wanted = Math.Clamp(value, 0, 1);
    }

    /// <summary>Units of the content that do not fit.</summary>
    float Hidden => Inner.Exists() && Entity.RectOf is { } own ? MathF.Max(0, Inner.Height - own.Height) : 0;

    /// <summary>Up is positive, as the wheel reports it.</summary>
    internal void Turn(float steps)
    {
        _above = Math.Clamp(Position * Hidden - steps * WheelStep, 0, Hidden);
        _wanted = null;
    }

    private protected override void Arrange()
    {
        if (!Inner.Exists()) return;
        _above = Math.Clamp(_wanted * Hidden ?? _above, 0, Hidden);
        float height = Inner.Height;
        (Inner.AnchorMin, Inner.AnchorMax) = (Inner.AnchorMin with { Y = 1 }, Inner.AnchorMax with { Y = 1 });
        Inner.Added = Inner.Added with { Y = height };
        Inner.Place = Inner.Place with { Y = _above - height * (1 - Inner.Pivot.Y) };
        if (!Bar.Exists()) return;
        Bar.Entity.On = Hidden > 0;
        Bar.Value = Position;
    }
}
