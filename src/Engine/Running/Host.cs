namespace Vantor.Engine;

/// <summary>Runs frames. The window steps with real time, tests with any time.</summary>
public static class Host
{
    static readonly CallList PhysicsSteps = new(LifeCalls.PhysicsStep), FrameTicks = new(LifeCalls.FrameTick), LateTicks = new(LifeCalls.LateTick);
    static readonly List<Component> Starting = [], Buried = [];
    static int _mainThread = Environment.CurrentManagedThreadId;
    static MainThreadWork _work = new();
    static CancellationTokenSource _end = new();

    /// <summary>
    /// One frame: input, calls from other threads, pointer events, what is new starts, physics steps, ticks, routines, late ticks, what is
    /// new starts, layout, drawing, what is gone is destroyed, scenes end, scenes begin.
    /// </summary>
    public static void Step(double seconds = 1 / 60.0)
    {
        _mainThread = Environment.CurrentManagedThreadId;
        BeforeFrame?.Invoke();
        var outside = SynchronizationContext.Current;
        SynchronizationContext.SetSynchronizationContext(_work);
        try
        {
            float delta = GameTime.BeginFrame(seconds);
            BeginLists();
            Input.BeginFrame();
            _work.Run();
            Pointer.Deliver();
            StartNew();

            while (GameTime.TakeStep()) RunPhysicsStep();
            GameTime.Delta = delta;

            InTicks = true;
            FrameTicks.Make();
            InTicks = false;
            Routine.RunForFrame();
            Smooth.Show(delta);
            LateTicks.Make();
            StartNew();
            Canvas.LayoutAll();
            if (DrawList.On) Drawing.Build();
            AudioMixer.Step();
            Smooth.Hide();
            SendDestroyed();
            Scenes.Change();
        }
        finally { SynchronizationContext.SetSynchronizationContext(outside); }
    }

    public static void Frames(int count, double seconds = 1 / 60.0) { for (int i = 0; i < count; i++) Step(seconds); }

    static void BeginLists()
    {
        PhysicsSteps.BeginFrame();
        FrameTicks.BeginFrame();
        LateTicks.BeginFrame();
    }

    static void RunPhysicsStep()
    {
        Smooth.BeginStep();
        PhysicsSteps.Make();
        Space.SendEvents();
        Routine.RunForStep();
        Smooth.EndStep();
    }

    /// <summary>Whatever is new starts before it is ticked or drawn, also what a start itself makes.</summary>
    static void StartNew()
    {
        for (int i = 0; i < Starting.Count; i++) Starting[i].Start();
        Starting.Clear();
    }

    /// <summary>Also for what these calls themselves destroy.</summary>
    internal static void SendDestroyed()
    {
        for (int i = 0; i < Buried.Count; i++) Buried[i].Make(LifeCalls.Destroyed);
        Buried.Clear();
    }

    internal static void Enlist(Component component)
    {
        PhysicsSteps.Add(component);
        FrameTicks.Add(component);
        LateTicks.Add(component);
    }

    internal static void StartLater(Component component) => Starting.Add(component);

    internal static void Bury(Component component)
    {
        PhysicsSteps.Leave(component);
        FrameTicks.Leave(component);
        LateTicks.Leave(component);
        if ((component.Calls & LifeCalls.Destroyed) != 0) Buried.Add(component);
    }

    /// <summary>From any thread: runs the call on the game's thread at the next frame, in order.</summary>
    public static void Post(Action call) => _work.Post(call);
    /// <summary>Calls from other threads wait for the next frame.</summary>
    internal static bool HasPosted => !_work.IsEmpty;
    /// <summary>For tests: what must happen in real time before the game's clocks move on.</summary>
    internal static Action? BeforeFrame;
    public static bool OnMainThread => Environment.CurrentManagedThreadId == _mainThread;

    public static bool Focused { get; private set; } = true;
    public static void SetFocus(bool focused)
    {
        if (Focused == focused) return;
        Focused = focused;
        foreach (var component in Scenes.All<Component>())
            if (component.Running) component.Make(focused ? LifeCalls.FocusGained : LifeCalls.FocusLost);
    }

    /// <summary>True while the per-frame ticks run: the time in which buttons are read.</summary>
    public static bool InTicks { get; private set; }

    /// <summary>The program was put aside (true) or came back (false).</summary>
    public static event Action<bool>? Paused;
    /// <summary>The program ends. A handler may block for up to 2.5 seconds.</summary>
    public static event Action? Quitting;
    /// <summary>Cancelled when the program ends, after <see cref="Quitting"/>: whatever runs beside the frames, such as sockets and timers, hangs on it.</summary>
    public static CancellationToken Ended => _end.Token;
    /// <summary>Asks the program to end after this frame.</summary>
    public static void Quit(int exitCode = 0) => ExitCode ??= exitCode;
    /// <summary>The code to end with, once somebody asked for the end.</summary>
    public static int? ExitCode { get; private set; }

    /// <summary>The window reports that the system put the program aside or brought it back.</summary>
    internal static void TellPaused(bool paused) => Tell(Paused, handler => ((Action<bool>)handler)(paused), "putting the program aside");
    /// <summary>The last call before the program ends.</summary>
    internal static void TellQuitting()
    {
        Tell(Quitting, static handler => ((Action)handler)(), "ending the program");
        _end.Cancel();
    }

    /// <summary>Calls every listener; an error of one does not keep the news from the others.</summary>
    public static void Tell(Delegate? listeners, Action<Delegate> call, string what)
    {
        if (listeners == null) return;
        foreach (var listener in listeners.GetInvocationList())
        {
            try { call(listener); }
            catch (Exception error) { Log.Error($"{listener.Method.DeclaringType?.Name} failed at {what}: {error.Message}", error); }
        }
    }

    /// <summary>Back to the state at program start. For tests, and for nothing else.</summary>
    internal static void Reset()
    {
        // First of all, or what it does meanwhile would reach the next run.
        _end.Cancel();
        _end = new();
        Scenes.Reset();
        PhysicsSteps.Clear(); FrameTicks.Clear(); LateTicks.Clear();
        Starting.Clear(); Buried.Clear();
        _mainThread = Environment.CurrentManagedThreadId;
        _work = new();
        (Focused, InTicks, ExitCode, Paused, Quitting) = (true, false, null, null, null);
        Routine.Reset();
        Smooth.Reset();
        GameTime.Reset();
        Dice.Seed(1);
        Space.Clear();
        Pointer.Reset();
        Input.Reset();
        AudioMixer.Reset();
        GameWindow.Reset();
        Canvas.Reset();
        Drawing.Reset();
        Settings.Forget();
        Log.Clear();
    }
}
