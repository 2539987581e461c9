namespace Vantor.Engine;

/// <summary>
/// A piece of behaviour on an object. A subclass overrides the calls it needs; only those are made.
/// Members added here must not have a name that a game class uses.
/// </summary>
public abstract class Component
{
    public Entity Entity => throw new NotImplementedException();

    /// <summary>The component's own switch; its object may be hidden all the same.</summary>
    public bool On { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }

    /// <summary>The first component of this class or interface on the same object.</summary>
    public T? Get<T>() where T : class => Entity.Get<T>();
    public T Need<T>() where T : class => Entity.Need<T>();

    /// <summary>Once, inside the call that first shows the object; parents first.</summary>
    protected internal virtual void Created() { }
    /// <summary>After <see cref="Created"/> and at each later showing.</summary>
    protected internal virtual void SwitchedOn() { }
    /// <summary>At each hiding, and before <see cref="Destroyed"/>.</summary>
    protected internal virtual void SwitchedOff() { }
    /// <summary>Once, when name and parent are set, before the first tick and before the object is drawn.</summary>
    protected internal virtual void Started() { }
    /// <summary>60 times a second of game time.</summary>
    protected internal virtual void PhysicsStep() { }
    /// <summary>Once a frame.</summary>
    protected internal virtual void FrameTick() { }
    /// <summary>Once a frame, after all ticks and routines; places are the drawn ones.</summary>
    protected internal virtual void LateTick() { }
    /// <summary>At the end of the frame in which the component or its object went away.</summary>
    protected internal virtual void Destroyed() { }
    protected internal virtual void ShapeEntered(Shape mine, Shape other) { }
    /// <summary>In every physics step while both shapes overlap.</summary>
    protected internal virtual void ShapeStays(Shape mine, Shape other) { }
    protected internal virtual void ShapeLeft(Shape mine, Shape other) { }
    /// <summary>The window lost or gained the focus.</summary>
    protected internal virtual void FocusChanged(bool focused) { }

    /// <summary>Runs the steps up to their first wait inside this call. <paramref name="onEnd"/> follows a normal end and an error, not a stop or a hiding.</summary>
    public Routine StartRoutine(IEnumerable<Wait> steps, Action? onEnd = null) => throw new NotImplementedException();
    /// <summary>Ends all routines that this component started.</summary>
    public void StopRoutines() => throw new NotImplementedException();
    /// <summary>Takes the component off its object.</summary>
    public void Destroy() => throw new NotImplementedException();
}
