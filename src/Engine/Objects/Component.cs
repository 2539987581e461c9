namespace Vantor.Engine;

/// <summary>The calls of a component's life. A class is only listed for those that it overrides.</summary>
[Flags]
enum LifeCalls
{
    None = 0, Created = 1, SwitchedOn = 2, SwitchedOff = 4, Started = 8, PhysicsStep = 16, FrameTick = 32, LateTick = 64, Destroyed = 128,
    ShapeEntered = 256, ShapeStays = 512, ShapeLeft = 1024, FocusGained = 2048, FocusLost = 4096,
    Shapes = ShapeEntered | ShapeStays | ShapeLeft,
}

/// <summary>
/// A piece of behaviour on an object. A subclass overrides the calls it needs; only those are made.
/// Members added here must not have a name that a game class uses.
/// </summary>
public abstract class Component
{
    Fields? _fields;
    bool _on = true, _created;

    /// <summary>The copy that is being made of this component.</summary>
    internal Component? Twin;
    internal bool Gone { get; private set; }
    /// <summary>Created, with its own switch on and its object shown: only then is it ticked.</summary>
    internal bool Running { get; private set; }
    internal bool IsStarted { get; private set; }
    internal Fields Fields => _fields ??= Fields.Of(GetType());
    internal LifeCalls Calls => Fields.Calls;

    internal Component MakeTwin()
    {
        Twin = (Component)Fields.New();
        Twin._fields = _fields;
        return Twin;
    }

    public Entity Entity { get; internal set; } = null!;

    /// <summary>The component's own switch; its object may be hidden all the same.</summary>
    [Authored]
    public bool On
    {
        get => _on;
        set
        {
            if (_on == value || Gone) return;
            if (!value && this is Shape leaving && Entity is { Shown: true }) Space.Left(leaving);
            _on = value;
            if (Entity is not { Shown: true }) return;
            if (value && this is Shape shape) Space.Changed(shape);
            if (value) SwitchOn(); else SwitchOff();
        }
    }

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
    public Routine StartRoutine(IEnumerable<Wait> steps, Action? onEnd = null) => Routine.Start(this, steps, onEnd);
    /// <summary>Ends all routines that this component started.</summary>
    public void StopRoutines() => Entity.StopRoutines(this);

    /// <summary>Takes the component off its object.</summary>
    public void Destroy()
    {
        if (Gone) return;
        if (Entity == null) { Gone = true; return; }
        if (this is Shape shape && _on && Entity.Shown) Space.Left(shape);
        SwitchOff();
        StopRoutines();
        MarkGone();
        Entity.Forget(this);
    }

    /// <summary>Makes one call. Game code never ends a frame: an error is logged with its owner, and everybody else goes on.</summary>
    internal void Make(LifeCalls call)
    {
        try
        {
            switch (call)
            {
                case LifeCalls.PhysicsStep: PhysicsStep(); break;
                case LifeCalls.FrameTick: FrameTick(); break;
                case LifeCalls.LateTick: LateTick(); break;
                case LifeCalls.Created: Created(); break;
                case LifeCalls.SwitchedOn: SwitchedOn(); break;
                case LifeCalls.SwitchedOff: SwitchedOff(); break;
                case LifeCalls.Started: Started(); break;
                case LifeCalls.Destroyed: Destroyed(); break;
                case LifeCalls.FocusGained: FocusChanged(true); break;
                case LifeCalls.FocusLost: FocusChanged(false); break;
            }
        }
        catch (Exception error) { Failed(call, error); }
    }

    /// <summary>Tells the component about two shapes that touch or part.</summary>
    internal void Make(LifeCalls call, Shape mine, Shape other)
    {
        try
        {
            switch (call)
            {
                case LifeCalls.ShapeEntered: ShapeEntered(mine, other); break;
                case LifeCalls.ShapeStays: ShapeStays(mine, other); break;
                case LifeCalls.ShapeLeft: ShapeLeft(mine, other); break;
            }
        }
        catch (Exception error) { Failed(call, error); }
    }

    void Failed(LifeCalls call, Exception error) => Log.Error($"{GetType().Name} of {Entity}, {call}: {error.Message}", error);

    internal void Create()
    {
        if (_created || Gone) return;
        _created = true;
        Host.Enlist(this);
        Make(LifeCalls.Created);
    }

    internal void SwitchOn()
    {
        if (Running || !_on || !_created || Gone) return;
        Running = true;
        if (!IsStarted) Host.StartLater(this);
        Make(LifeCalls.SwitchedOn);
    }

    internal void SwitchOff()
    {
        if (!Running) return;
        Running = false;
        Make(LifeCalls.SwitchedOff);
    }

    internal void Start()
    {
        // Hidden before it could start: it asks again when it is shown.
        if (IsStarted || !Running) return;
        IsStarted = true;
        Make(LifeCalls.Started);
    }

    /// <summary>From now on the component is missing for everybody; also for whoever asks for the one "instance" of its class.</summary>
    internal void MarkGone()
    {
        if (Gone) return;
        Gone = true;
        Fields.ClearInstance(this);
        if (_created) Host.Bury(this);
    }
}
