using System.Runtime.InteropServices;
using Vantor.Engine;
using Vantor.Engine.Desktop;

namespace Vantor.Bench;

/// <summary>
/// Frames in which much happens at once, drawing included, in processor time of the game's own thread: so other programs do not count, nor
/// the threads that paint ground or draw in place of a graphics card. And what stays in memory after many maps.
/// </summary>
public static partial class SlowestFrames
{
    const int Maps = 30, Rounds = 5;

    public static void Measure()
    {
        if (!OperatingSystem.IsLinux()) { Console.WriteLine("  needs Linux, which tells a thread's time"); return; }
        using var window = UnseenGame.Begin();
        PreviewSave.Begin();
        Scenes.Load(SceneID.Game);
        GameLoop.Steps(window, 60);
        var places = Templates.All("Prefab/GameScene").OrderBy(map => map.Name, StringComparer.Ordinal)
            .Select(map => (map: map.Name, anchor: map.Children.ToArray().FirstOrDefault(child => child.Tag == "TP_END")?.Name)).Where(place => place.anchor != null).Take(Maps).ToArray();
        Say($"change of map, {Maps} first visits", [.. places.Select(Visit)]);
        Say("  the same on later visits", [.. places.Select(Visit)]);
        for (int round = 0; round <= Rounds; round++)
        {
            if (round > 0) foreach (var place in places) Visit(place);
            while (Ground.IsPainting) Thread.Sleep(1);
            long managed = GC.GetTotalMemory(forceFullCollection: true);
            // Copies of pictures that nobody has any more go in the frames after that, a few in each.
            GameLoop.Steps(window, 200);
            Clock.Say($"after {round * Maps} more changes of map: managed", managed / 1048576.0, "MB", "level");
            Clock.Say("  the whole process, with the driver's textures", Environment.WorkingSet / 1048576.0, "MB");
        }
        Say("saving", Slowest(window, 60, SaveManager.Save));
        Say("start of a battle", Slowest(window, 400, () => GameManager.instance.OnBattleForEnemyGroup(PrefabUtil.GetEnemyGroupObj("EG_20003")!)));

        (double, double) Visit((string map, string? anchor) place) => Slowest(window, 60, () => GameManager.instance.OnTP(place.map, place.anchor!, needFadeIn: false));
    }

    static void Say(string what, params (double Seen, double Black)[] slowest)
    {
        Clock.Say($"{what}: slowest frame that one sees", slowest.Max(frame => frame.Seen), "ms", "33");
        if (slowest.Max(frame => frame.Black) is > 0 and var black) Clock.Say("  slowest behind the black cover", black, "ms");
    }

    static (double Seen, double Black) Slowest(Window window, int frames, Action begin)
    {
        double seen = 0, black = 0;
        for (int i = 0; i < frames; i++)
        {
            double before = ThreadTime();
            if (i == 0) begin();
            // Without the fade before it, the cover lightens by a first step already in the frame of the change.
            bool isBlack = IsBlack();
            GameLoop.Steps(window, 1);
            double time = ThreadTime() - before;
            if (isBlack) black = Math.Max(black, time); else seen = Math.Max(seen, time);
        }
        return (seen, black);
    }

    static bool IsBlack() => BlackPanel.GetInstance() is { } cover && cover.Entity.Shown && cover.image.Tint.A > 0.9f;

    struct Time { public long Seconds, Nanoseconds; }

    [LibraryImport("libc")]
    private static partial int clock_gettime(int clock, out Time time);

    /// <summary>In milliseconds.</summary>
    static double ThreadTime()
    {
        const int thisThread = 3;
        _ = clock_gettime(thisThread, out var time);
        return time.Seconds * 1e3 + time.Nanoseconds / 1e6;
    }
}
