namespace Vantor.Engine;

/// <summary>Steps that go on over many frames. It belongs to the component that started it and ends with that component's object.</summary>
public sealed class Routine
{
    static readonly WaitingRoom ForFrame = new(), ForStep = new();

    readonly Stack<IEnumerator<Wait>> _steps = new(1);
    readonly Action? _onEnd;
    Wait _wait;
    double _due;
    /// <summary>Frame or physics step in which the present wait began; it ends in a later one.</summary>
    int _since;
    /// <summary>Grows with each wait for a callback, so that a late or second call is ignored.</summary>
    int _callback;
    bool _running, _stopping;

    Routine(Component owner, Action? onEnd) { Owner = owner; _onEnd = onEnd; }

    internal Component Owner { get; }
    public bool Ended { get; private set; }
    /// <summary>The error that ended it, if one did.</summary>
    public Exception? Failure { get; private set; }

    internal static Routine Start(Component owner, IEnumerable<Wait> steps, Action? onEnd)
    {
        var routine = new Routine(owner, onEnd);
        if (!owner.Exists() || owner.Entity is not { Shown: true } entity)
        {
            Log.Warning($"{owner.GetType().Name} of {owner.Entity} is hidden and starts no routine");
            routine.Ended = true;
            return routine;
        }
        entity.Own(routine);
        routine._steps.Push(steps.GetEnumerator());
        routine.Run();
        return routine;
    }

    /// <summary>Ends it at its present wait, or at the next one when called from inside. Clean-up runs, onEnd does not.</summary>
    public void Stop()
    {
        // An iterator must not be disposed in the middle of its step: it would clean up and go on.
        if (_running) _stopping = true; else End(report: false);
    }

    /// <summary>Goes on to the next wait, or to the end.</summary>
    void Run()
    {
        _running = true;
        try
        {
            while (true)
            {
                if (!_steps.Peek().MoveNext())
                {
                    _steps.Pop().Dispose();
                    if (_steps.Count > 0) continue;
                    _running = false;
                    End(report: true);
                    return;
                }
                if (_stopping) { _running = false; End(report: false); return; }
                _wait = _steps.Peek().Current;
                if (_wait.What == Wait.Kind.Inner) _steps.Push(((IEnumerable<Wait>)_wait.With!).GetEnumerator());
                else if (_wait.What != Wait.Kind.Callback) { Enqueue(); _running = false; return; }
                else if (!CallsBackAtOnce((Action<Action>)_wait.With!))
                {
                    _running = false;
                    if (_stopping) End(report: false);
                    return;
                }
            }
        }
        catch (Exception error)
        {
            _running = false;
            Fail(error);
        }
    }

    void Fail(Exception error)
    {
        Failure = error;
        Log.Error($"routine of {Owner.GetType().Name} of {Owner.Entity}: {error.Message}", error);
        End(report: true);
    }

    void Enqueue()
    {
        bool forStep = _wait.What == Wait.Kind.PhysicsStep;
        _since = forStep ? GameTime.StepNumber : GameTime.Frame;
        _due = _wait.Time + (_wait.What == Wait.Kind.RealSeconds ? GameTime.Unscaled : GameTime.Now);
        (forStep ? ForStep : ForFrame).Add(this);
    }

    bool CallsBackAtOnce(Action<Action> start)
    {
        int callback = ++_callback;
        bool starting = true, called = false;
        start(Answer);
        starting = false;
        return called;

        void Answer()
        {
            if (!Host.OnMainThread) { Host.Post(Answer); return; }
            if (callback != _callback || Ended) return;
            _callback++;
            if (starting) called = true; else Run();
        }
    }

    void End(bool report)
    {
        if (Ended) return;
        Ended = true;
        while (_steps.Count > 0)
        {
            try { _steps.Pop().Dispose(); }
            catch (Exception error) { Log.Error($"clean-up of a routine of {Owner.GetType().Name} of {Owner.Entity}: {error.Message}", error); }
        }
        Owner.Entity.Disown(this);
        if (!report || _onEnd == null) return;
        try { _onEnd(); }
        catch (Exception error) { Log.Error($"after a routine of {Owner.GetType().Name} of {Owner.Entity}: {error.Message}", error); }
    }

    /// <summary>
    /// Never in the frame in which the wait began. Up to a quarter of a frame early counts: a wait of about one frame's time must not
    /// take two of them.
    /// </summary>
    bool IsDue => _wait.What switch
    {
        Wait.Kind.PhysicsStep => GameTime.StepNumber > _since,
        _ when GameTime.Frame <= _since => false,
        Wait.Kind.Seconds => GameTime.Now >= _due - GameTime.Delta / 4,
        Wait.Kind.RealSeconds => GameTime.Unscaled >= _due - GameTime.UnscaledDelta / 4,
        _ => true,
    };

    internal static void RunForStep() => ForStep.GoOn();
    internal static void RunForFrame() => ForFrame.GoOn();
    internal static void Reset() { ForFrame.Clear(); ForStep.Clear(); }

    /// <summary>Routines in the order in which they began to wait.</summary>
    sealed class WaitingRoom
    {
        List<Routine> _waiting = [], _called = [];

        public void Add(Routine routine) => _waiting.Add(routine);

        public void GoOn()
        {
            if (_waiting.Count == 0) return;
            (_waiting, _called) = (_called, _waiting);
            foreach (var routine in _called)
            {
                if (routine.Ended) continue;
                if (!routine.IsDue) _waiting.Add(routine);
                else if (routine._wait.What == Wait.Kind.Until) routine.Ask();
                else routine.Run();
            }
            _called.Clear();
        }

        public void Clear() { _waiting.Clear(); _called.Clear(); }
    }

    /// <summary>An error in the test ends the routine like one in its steps.</summary>
    void Ask()
    {
        bool done;
        try { done = ((Func<bool>)_wait.With!)(); }
        catch (Exception error) { Fail(error); return; }
        if (Ended) return;
        if (done) Run(); else ForFrame.Add(this);
    }
}
