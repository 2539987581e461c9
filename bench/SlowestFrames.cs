using Vantor.Engine;
using Vantor.Engine.Desktop;

namespace Vantor.Bench;

/// <summary>Frames in which much happens at once, in the time of all cores, drawing and the painting of ground included; and what stays in memory after many maps.</summary>
public static class SlowestFrames
{
    const int Maps = 30;

    public static void Measure()
    {
        Files.Content = Files.FindContent();
        Window.DrawUnseen();
        using var window = new Window("bench", (1280, 720));
        GameStart.Prepare();
        InputManager.Boot();
        SystemGUI.Boot();
        PreviewSave.Begin();
        Scenes.Load(SceneID.Game);
        GameLoop.Steps(window, 60);
        var places = Templates.All("Prefab/GameScene").OrderBy(map => map.Name, StringComparer.Ordinal)
            .Select(map => (map: map.Name, anchor: map.Children.ToArray().FirstOrDefault(child => child.Tag == "TP_END")?.Name)).Where(place => place.anchor != null).Take(Maps).ToArray();
        Clock.Say($"change of map, slowest frame of {Maps} first visits", places.Max(Visit), "ms");
        foreach (var place in places) Visit(place);
        long before = GC.GetTotalMemory(forceFullCollection: true);
        Clock.Say("  the same on later visits", places.Max(Visit), "ms");
        Clock.Say($"memory after {Maps} more changes of map, more than before", (GC.GetTotalMemory(forceFullCollection: true) - before) / 1024.0, "KB", "level");
        Clock.Say("saving", Slowest(window, SaveManager.Save), "ms");
        Clock.Say("start of a battle", Slowest(window, () => GameManager.instance.OnBattleForEnemyGroup(PrefabUtil.GetEnemyGroupObj("EG_20003")!)), "ms");

        double Visit((string map, string? anchor) place) => Slowest(window, () => GameManager.instance.OnTP(place.map, place.anchor!, needFadeIn: false));
    }

    static double Slowest(Window window, Action begin)
    {
        double slowest = 0;
        for (int i = 0; i < 60; i++)
        {
            var before = Environment.CpuUsage.TotalTime;
            if (i == 0) begin();
            GameLoop.Steps(window, 1);
            slowest = Math.Max(slowest, (Environment.CpuUsage.TotalTime - before).TotalMilliseconds);
        }
        return slowest;
    }
}
