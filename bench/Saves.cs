using System.Diagnostics;
using Vantor.Engine;

namespace Vantor.Bench;

/// <summary>Writing and reading a save with many items.</summary>
public static class Saves
{
    const int Items = 2000;

    public static void Measure()
    {
        // Beside the program, since the system's folder for temporary files may lie in memory. The next run finds the save there,
        // and measures the first load as a player meets it.
        Files.Data = Path.Combine(AppContext.BaseDirectory, "saves");
        if (SaveManager.IsSaveFileExist(0)) Clock.Say("load, first thing in the program", Time(() => SaveManager.Load(0)), "ms", "30");
        else Write();
        Clock.Say($"load, {Items} items", Clock.Median(() => SaveManager.Load(0), 5) / 1000, "ms", "30");
        Clock.Say("write, flushed to the disk", Clock.Median(SaveManager.Save, 5) / 1000, "ms", "30");
        Clock.Say("  of that, making the bytes", Clock.Median(() => SaveFile.ToBytes(SaveManager.GetSavePlayer()!), 5) / 1000, "ms");
        Clock.Say("  slowest of 300", Enumerable.Range(0, 300).Max(_ => Time(SaveManager.Save)), "ms", "30");
        Clock.Say("copy for a write beside the game", Clock.Median(() => SaveManager.CaptureMailLocalSnapshot(SaveManager.GetSavePlayer()!), 5) / 1000, "ms");
    }

    static double Time(Action call)
    {
        long start = Stopwatch.GetTimestamp();
        call();
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }

    static void Write()
    {
        SaveManager.New(0);
        var save = SaveManager.GetSavePlayer()!;
        save.actors.Add(new() { id = "main1" });
        for (int i = 0; i < Items; i++)
            save.items.Add(new() { id = $"ea_{i % 300:0000}", instanceId = Guid.NewGuid().ToString("N"), itemType = ItemType.HumanWeapon, affixId = "affix_xuli", affixStar = 3, devourLevel = 1, devourSteps = [[1, 2, 3]] });
        for (int i = 0; i < 1000; i++) save.eventDic[$"大地图-Chest{i}"] = 1;
        SaveManager.Save();
    }
}
