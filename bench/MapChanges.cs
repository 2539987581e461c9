using System.Diagnostics;
using Vantor.Engine;

namespace Vantor.Bench;

/// <summary>From map to map, beside the fades: the old map goes, the new one is made and shown for the first time. Its ground is painted beside the game.</summary>
public static class MapChanges
{
    const int Changes = 500;

    public static void Measure()
    {
        Files.Content = Files.FindContent();
        GameStart.Prepare();
        // The scene of the bench was the first of this program, before the game could add what begins with it.
        InputManager.Boot();
        SystemGUI.Boot();
        PreviewSave.Begin();
        Scenes.Load(SceneID.Game);
        Host.Frames(60);
        var places = Templates.All("Prefab/GameScene").OrderBy(map => map.Name, StringComparer.Ordinal)
            .Select(map => (map: map.Name, anchor: map.Children.ToArray().FirstOrDefault(child => child.Tag == "TP_END")?.Name)).Where(place => place.anchor != null).ToArray();

        // The first visit reads the map's file and pictures, which stay.
        var (first, slowest) = places.Select(place => (Change(place), place.map)).Max();
        Clock.Say($"first visit, slowest of {places.Length}, {slowest}", first, "ms", "60");
        foreach (var place in places) Change(place);
        int linesBefore = Log.Lines.Length;
        long before = GC.GetTotalMemory(forceFullCollection: true);
        var times = new (double time, string map)[Changes];
        for (int i = 0; i < Changes; i++) times[i] = (Change(places[i % places.Length]), places[i % places.Length].map);
        // On the map of the first measurement, so that only what was left behind counts.
        Change(places[^1]);
        long after = GC.GetTotalMemory(forceFullCollection: true);

        Array.Sort(times);
        Clock.Say("map change, median", times[Changes / 2].time, "ms", "60");
        Clock.Say($"  slowest of {Changes}, {times[^1].map}", times[^1].time, "ms", "60");
        Clock.Say($"memory after {Changes} changes, more than before", (after - before) / 1024.0, "KB", "0");
        // Each change writes a line, and the log keeps a limited number of them.
        Clock.Say("  of that, texts of the log", Log.Lines.Skip(linesBefore).Sum(line => 22 + 2 * line.Text.Length) / 1024.0, "KB");
        Clock.Say("  all memory before", before / 1024.0, "KB");
    }

    static double Change((string map, string? anchor) place)
    {
        long start = Stopwatch.GetTimestamp();
        if (!GameManager.instance.OnTP(place.map, place.anchor!, needFadeIn: false)) throw new InvalidOperationException($"{place.map} is never reached");
        Host.Step();
        double time = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        Host.Frames(60);
        return time;
    }
}
