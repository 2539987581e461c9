namespace Vantor.Engine;

/// <summary>Runs frames. The window steps with real time, tests with any time.</summary>
public static class Host
{
    public static void Step(double seconds = 1 / 60.0) => throw new NotImplementedException();
    public static void Frames(int count, double seconds = 1 / 60.0) { for (int i = 0; i < count; i++) Step(seconds); }

    /// <summary>From any thread: runs the call on the game's thread at the next frame, in order.</summary>
    public static void Post(Action call) => throw new NotImplementedException();
    public static bool OnMainThread => throw new NotImplementedException();

    public static bool Focused => throw new NotImplementedException();
    public static void SetFocus(bool focused) => throw new NotImplementedException();

    /// <summary>True while the per-frame ticks run: the time in which buttons are read.</summary>
    public static bool InTicks => throw new NotImplementedException();

    /// <summary>The program was put aside (true) or came back (false).</summary>
    public static event Action<bool>? Paused { add => throw new NotImplementedException(); remove => throw new NotImplementedException(); }
    /// <summary>The program ends. A handler may block for up to 2.5 seconds.</summary>
    public static event Action? Quitting { add => throw new NotImplementedException(); remove => throw new NotImplementedException(); }
    /// <summary>Asks the program to end after this frame.</summary>
    public static void Quit(int exitCode = 0) => throw new NotImplementedException();
    /// <summary>The code to end with, once somebody asked for the end.</summary>
    public static int? ExitCode => throw new NotImplementedException();

    /// <summary>Back to the state at program start. For tests, and for nothing else.</summary>
    internal static void Reset() => throw new NotImplementedException();
}
