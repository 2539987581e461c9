using System.Numerics;

namespace Vantor.Engine;

/// <summary>
/// A component that listens to mouse and touch. An event goes to the topmost element that catches, and from there to the nearest
/// listener at or above it. "Up" goes to where the press began. Touches have ids from 0, the mouse a negative one.
/// </summary>
public interface IPointer
{
    void PointerDown(int id) { }
    void PointerUp(int id) { }
    void PointerEnter(int id) { }
    void PointerExit(int id) { }
    /// <summary>Pressed and released on the same listener.</summary>
    void PointerClick(int id) { }
}

/// <summary>Mouse and touches in pixels of the window, from its upper left corner. The window reports them, tests move them.</summary>
public static class Pointer
{
    public const int Mouse = -1;

    enum Event { Down, Move, Up, Wheel }

    /// <summary>A mouse or a finger. Listeners are known by their object: all that listen on it hear the same.</summary>
    sealed class State
    {
        public Vector2 Place;
        public bool Down;
        public Entity? Began, Over;
    }

    static readonly List<(Event What, int Id, Vector2 At, float Steps)> Reported = [];
    static readonly Dictionary<int, State> Known = [];

    // Reports take effect in order at the beginning of the next frame.
    public static void Down(int id, Vector2 at) { Reported.Add((Event.Down, id, at, 0)); Input.PressPointer(); }
    public static void Move(int id, Vector2 at) => Reported.Add((Event.Move, id, at, 0));
    public static void Up(int id, Vector2 at) => Reported.Add((Event.Up, id, at, 0));
    /// <summary>Steps away from the player are positive.</summary>
    public static void Wheel(float steps, Vector2 at) => Reported.Add((Event.Wheel, Mouse, at, steps));

    public static bool IsDown(int id) => Known.TryGetValue(id, out var pointer) && pointer.Down;
    /// <summary>The press began on something that listens, so it may slide on to another button.</summary>
    public static bool BeganOnListener(int id) => IsDown(id) && Known[id].Began != null;
    public static Vector2 Place(int id) => Known.TryGetValue(id, out var pointer) ? pointer.Place : default;

    internal static void Deliver()
    {
        if (!Host.Focused) { LetGo(); return; }
        // What a listener reports itself comes in the next frame.
        int count = Reported.Count;
        for (int i = 0; i < count; i++)
        {
            var (what, id, at, steps) = Reported[i];
            if (what == Event.Wheel) { Scroll(at, steps); continue; }
            if (!Known.TryGetValue(id, out var pointer)) Known[id] = pointer = new State();
            pointer.Place = at;
            MoveOver(pointer, id, ListenerAt(at));
            if (what == Event.Down) Press(pointer, id);
            if (what == Event.Up) Release(pointer, id);
        }
        Reported.RemoveRange(0, count);
    }

    /// <summary>Without the window's focus nothing is pressed, and no click follows when it comes back.</summary>
    static void LetGo()
    {
        Reported.Clear();
        foreach (var (id, pointer) in Known)
        {
            (pointer.Down, pointer.Began) = (false, null);
            MoveOver(pointer, id, null);
        }
    }

    static void MoveOver(State pointer, int id, Entity? listener)
    {
        if (pointer.Over == listener) return;
        var left = pointer.Over;
        pointer.Over = listener;
        Tell(left, id, static (heard, id) => heard.PointerExit(id));
        Tell(listener, id, static (heard, id) => heard.PointerEnter(id));
    }

    static void Press(State pointer, int id)
    {
        (pointer.Down, pointer.Began) = (true, pointer.Over);
        TextField.PressedOn(pointer.Over);
        Tell(pointer.Began, id, static (heard, id) => heard.PointerDown(id));
    }

    static void Release(State pointer, int id)
    {
        if (!pointer.Down) return;
        var began = pointer.Began;
        (pointer.Down, pointer.Began) = (false, null);
        Tell(began, id, static (heard, id) => heard.PointerUp(id));
        if (began != null && pointer.Over == began) Tell(began, id, static (heard, id) => heard.PointerClick(id));
        if (id == Mouse) return;
        // A lifted finger is nowhere, and its number may come back as another finger.
        MoveOver(pointer, id, null);
        Known.Remove(id);
    }

    /// <summary>Everything on the object that listens. Hidden or destroyed since, it hears nothing: whoever hides lets go by itself.</summary>
    static void Tell(Entity? entity, int id, Action<IPointer, int> call)
    {
        if (entity is not { Shown: true }) return;
        var components = entity.Components;
        for (int i = 0; i < components.Count; i++)
        {
            if (components[i] is not IPointer listener || !components[i].On) continue;
            try { call(listener, id); }
            catch (Exception error) { Log.Error($"{listener.GetType().Name} of {entity}, pointer: {error.Message}", error); }
        }
    }

    // ---- what lies under a point ----

    static Entity? ListenerAt(Vector2 at)
    {
        var canvases = Canvas.BackToFront();
        for (int i = canvases.Count - 1; i >= 0; i--)
        {
            var pieces = CanvasPieces.Of(canvases[i]);
            for (int top = pieces.Length - 1; top >= 0; top--)
                if (pieces[top].Component is Widget { Catches: true } && LiesUnder(canvases[i], pieces[top], at)) return ListenerAbove(pieces[top].Component.Entity);
        }
        return null;
    }

    static Entity? ListenerAbove(Entity? entity)
    {
        for (; entity != null; entity = entity.Parent)
        {
            var components = entity.Components;
            for (int i = 0; i < components.Count; i++) if (components[i] is IPointer && components[i].On) return entity;
        }
        return null;
    }

    static bool LiesUnder(Canvas canvas, in CanvasPiece piece, Vector2 at)
    {
        if (piece.Clip is { } clip && !clip.Holds(at)) return false;
        var entity = piece.Component.Entity;
        var units = canvas.FromWindow(at);
        if (entity.Get<Shape>() is { On: true } touchArea) return touchArea.Contains(units);
        if (entity.RectOf is not { } rect) return false;
        var local = entity.ToLocal(new(units, 0));
        var (min, max) = rect.Corners;
        return local.X >= min.X && local.X < max.X && local.Y >= min.Y && local.Y < max.Y;
    }

    /// <summary>Turns the topmost scroll area, unless something in front of it catches.</summary>
    static void Scroll(Vector2 at, float steps)
    {
        var canvases = Canvas.BackToFront();
        for (int i = canvases.Count - 1; i >= 0; i--)
        {
            var pieces = CanvasPieces.Of(canvases[i]);
            for (int top = pieces.Length - 1; top >= 0; top--)
            {
                var component = pieces[top].Component;
                if (component is not (ScrollArea or Widget { Catches: true }) || !LiesUnder(canvases[i], pieces[top], at)) continue;
                component.Entity.GetAbove<ScrollArea>()?.Turn(steps);
                return;
            }
        }
    }

    internal static void Reset()
    {
        Reported.Clear();
        Known.Clear();
    }
}
