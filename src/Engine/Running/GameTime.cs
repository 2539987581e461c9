namespace Vantor.Engine;

/// <summary>All clocks of the game. Tests set and move every one of them.</summary>
public static class GameTime
{
    /// <summary>Length of a physics step in seconds.</summary>
    public const float Step = 1 / 60f;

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
    /// <summary>Seconds since the program started, exact at the call.</summary>
    public static double Real => throw new NotImplementedException();
    /// <summary>The day's clock. Nothing else in the game asks the computer for the date.</summary>
    public static DateTime UtcNow => throw new NotImplementedException();
    /// <summary>Moves <see cref="Real"/> and <see cref="UtcNow"/>; for tests.</summary>
    public static void Advance(double seconds) => throw new NotImplementedException();
    /// <summary>Sets the day's clock; for tests.</summary>
    public static void SetUtcNow(DateTime now) => throw new NotImplementedException();
}
