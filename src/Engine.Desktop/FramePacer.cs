using System.Diagnostics;
using SDL;

namespace Vantor.Engine.Desktop;

/// <summary>Decides when the next frame begins.</summary>
public sealed class FramePacer
{
    /// <summary>Frames in a row after which a display that should set the pace is known not to.</summary>
    const int Doubt = 30;
    /// <summary>Frames a second while nobody can see the game.</summary>
    const int UnseenRate = 20;

    long _last = Stopwatch.GetTimestamp();
    int _tooShort;

    /// <summary>
    /// Waits until the next frame is due and gives the seconds since the last one. A display that waits for its own refresh sets the
    /// pace itself. Some drivers only say so; the clock takes over from them.
    /// </summary>
    /// <param name="rests">Nothing moves: to be late by a hair shows nowhere, and an exact wait keeps the processor awake.</param>
    /// <param name="unseen">A few frames a second keep clocks, battles and the line to the server going.</param>
    public double Next(bool displaySetsPace, bool rests = false, bool unseen = false)
    {
        double wanted = 1.0 / Math.Max(1, unseen ? Math.Min(UnseenRate, GameTime.TargetRate) : GameTime.TargetRate);
        double least = displaySetsPace && _tooShort < Doubt ? wanted / 2 : wanted;
        double left = least - Stopwatch.GetElapsedTime(_last).TotalSeconds;
        if (left > 0 && rests) SDL3.SDL_DelayNS((ulong)(left * 1e9));
        else if (left > 0) SDL3.SDL_DelayPrecise((ulong)(left * 1e9));
        long now = Stopwatch.GetTimestamp();
        double seconds = Stopwatch.GetElapsedTime(_last, now).TotalSeconds;
        _last = now;
        if (displaySetsPace && _tooShort < Doubt) _tooShort = seconds < wanted * 0.6 ? _tooShort + 1 : 0;
        return seconds;
    }

    /// <summary>Every how many refreshes a frame is shown: a fast display need not draw more often than the game aims at.</summary>
    public static int RefreshesPerFrame(double refreshRate, int targetRate) =>
        refreshRate <= 0 ? 1 : Math.Clamp((int)(refreshRate / Math.Max(1, targetRate) + 0.05), 1, 4);
}
