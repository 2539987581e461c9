/*
 * Puts the game into one place after another and reports how much processor time the process uses
 * there, as a share of real time. Stand opens a place, steps it forward and then runs paced
 * frames: half a second of processor time in ten seconds gives 5 %.
 */
using System.Diagnostics;
using SDL;
using Vantor.Engine;
using Vantor.Engine.Desktop;

namespace Vantor.Bench;

/// <summary>Processor time of a game that nobody plays just now, drawing included. 100 % is one core, whole.</summary>
public static class StandingStill
{
    const double Seconds = 10;

    public static unsafe void Measure()
    {
        using var window = UnseenGame.Begin();
        Stand(window, "title", "scene", SceneID.Title);
        Stand(window, "room", "map", "主角家");
        Stand(window, "town", "map", "砂原");
        Stand(window, "open land", "map", "大地图");
        Stand(window, "menu", "panel", "MenuPanel");
        Stand(window, "battle that waits", "battle", "EG_20003");
        foreach (var shown in SDL3.SDL_GetWindows()!) SDL3.SDL_HideWindow(shown);
        // No kind means nothing is opened: this goes on with the battle from the last call before
        // the loop, so it has to stay behind it.
        Stand(window, "the same, window out of sight");
    }

    static int _drawn;

    static void Stand(Window window, string what, string kind = "", string name = "")
    {
        if (kind != "") GameStart.Open(kind, name);
        GameLoop.Steps(window, 600);
        var pacer = new FramePacer();
        Play(1);
        var (before, start) = (Environment.CpuUsage.TotalTime, Stopwatch.GetTimestamp());
        // The second of warming up has counted drawn frames too, so the count starts again here.
        // The pacer is kept, and with it what it has learned about the display.
        _drawn = 0;
        int frames = Play(Seconds);
        double time = (Environment.CpuUsage.TotalTime - before).TotalSeconds;
        Clock.Say($"{what}, {frames / Stopwatch.GetElapsedTime(start).TotalSeconds:0} frames a second, {_drawn / (double)frames * 100:0} % of them drawn", time / Stopwatch.GetElapsedTime(start).TotalSeconds * 100, "%");

        int Play(double seconds)
        {
            int count = 0;
            for (long begin = Stopwatch.GetTimestamp(); Stopwatch.GetElapsedTime(begin).TotalSeconds < seconds; count++)
            {
                double passed = pacer.Next(window.SetsPace, window.Rests, window.Unseen);
                window.ReadEvents();
                Host.Step(passed);
                if (window.Show()) _drawn++;
            }
            return count;
        }
    }
}
