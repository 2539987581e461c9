using System.Diagnostics;

namespace Vantor.Engine;

/// <summary>All clocks of the game. Tests set and move every one of them.</summary>
public static class GameTime
{
    /// <summary>Length of a physics step in seconds.</summary>
    public const float Step = 1 / 60f;
    /// <summary>A frame that is off the step's length by less counts as one step; walking would stutter otherwise.</summary>
    const double NearStep = 0.0015;

    static readonly long ProgramStart = Stopwatch.GetTimestamp();
    static double _moved;
    static TimeSpan _dayClockMoved;
    /// <summary>Tests stop the real clocks: these then move with the frames alone.</summary>
    static bool _stopped;
    static readonly DateTime StoppedDay = new(2026, 1, 1, 12, 0, 0, DateTimeKind.Utc);

    /// <summary>Length of the frame in game time; inside a physics step, the step's length.</summary>
    public static float Delta { get; internal set; }
    /// <summary>Game time in seconds. Stands still during a frame.</summary>
    public static double Now { get; internal set; }
    public static float UnscaledDelta { get; internal set; }
    /// <summary>Seconds of frames, whatever the game's speed. Stands still during a frame.</summary>
    public static double Unscaled { get; internal set; }
    public static int Frame { get; internal set; }
    /// <summary>Speed of the game: 0 stops physics steps, waits and fades.</summary>
    public static float Scale { get; set; } = 1;
    /// <summary>Cap on the game time of one frame.</summary>
    public static float LongestFrame { get; set; } = 0.25f;
    /// <summary>Frames a second that the window aims at.</summary>
    public static int TargetRate { get; set; } = 60;

    /// <summary>Counts the physics steps of the run.</summary>
    internal static int StepNumber { get; private set; }
    /// <summary>Game time that has passed since the last physics step.</summary>
    internal static double Owed { get; private set; }

    /// <summary>Seconds since the program started, exact at the call.</summary>
    public static double Real => _moved + (_stopped ? 0 : Stopwatch.GetElapsedTime(ProgramStart).TotalSeconds);
    /// <summary>The day's clock. Nothing else in the game asks the computer for the date.</summary>
    public static DateTime UtcNow => (_stopped ? StoppedDay : DateTime.UtcNow) + _dayClockMoved;

    /// <summary>Moves <see cref="Real"/> and <see cref="UtcNow"/>; for tests.</summary>
    public static void Advance(double seconds)
    {
        _moved += seconds;
        _dayClockMoved += TimeSpan.FromSeconds(seconds);
    }

    /// <summary>Sets the day's clock; for tests.</summary>
    public static void SetUtcNow(DateTime now) => _dayClockMoved += now - UtcNow;

    /// <summary>From now on only frames and <see cref="Advance"/> move the real clocks, so that a test gives the same result every time.</summary>
    internal static void StopRealClocks() => _stopped = true;

    /// <summary>Moves the clocks on; they stand still until the next frame. Returns the frame's game time.</summary>
    internal static float BeginFrame(double seconds)
    {
        if (_stopped) Advance(seconds);
        Frame++;
        UnscaledDelta = Math.Abs(seconds - Step) < NearStep ? Step : (float)seconds;
        Unscaled += UnscaledDelta;
        Delta = Math.Min(UnscaledDelta * Scale, LongestFrame);
        Now += Delta;
        Owed += Delta;
        return Delta;
    }

    /// <summary>Takes the next physics step out of the time that has passed; false when none is due.</summary>
    internal static bool TakeStep()
    {
        // A frame that holds whole steps must not lose one to rounding.
        if (Owed < Step - 1e-5) return false;
        Owed = Math.Max(0, Owed - Step);
        Delta = Step;
        StepNumber++;
        return true;
    }

    internal static void Reset()
    {
        (Delta, UnscaledDelta, Now, Unscaled, Owed, Frame, StepNumber) = (0, 0, 0, 0, 0, 0, 0);
        (Scale, LongestFrame, TargetRate) = (1, 0.25f, 60);
        (_moved, _dayClockMoved, _stopped) = (0, default, false);
    }
}
