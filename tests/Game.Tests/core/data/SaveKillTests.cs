using System.Diagnostics;

namespace Vantor.Tests.core;

public class SaveKillTests
{
    /// <summary>SAVE_KILLS=200 ./test core runs more of them.</summary>
    static int Kills => int.Parse(Environment.GetEnvironmentVariable("SAVE_KILLS") ?? "10");

    [Fact]
    public void A_game_killed_while_it_saves_loses_nothing() => Chance.Play(chance =>
    {
        using var game = TestGame.Bare();
        int last = 3;
        for (int kill = 0; kill < Kills; kill++)
        {
            last = SaveAndKill(from: last, afterMilliseconds: chance.NextDouble() * 30);
            int[] gold = [.. Enumerable.Range(0, 3).Select(slot => { SaveManager.Load(slot); return SaveManager.GetSavePlayer()!.gold; })];
            Assert.Equal((last - 1, last), (gold[(last - 1) % 3], gold[last % 3]));
            // The save under way: the new one or the one before.
            Assert.Contains(gold[(last + 1) % 3], new[] { last - 2, last + 1 });
        }
    });

    /// <summary>Gives the number of the last save that was finished for certain.</summary>
    static int SaveAndKill(int from, double afterMilliseconds)
    {
        using var saving = Process.Start(new ProcessStartInfo("dotnet", [typeof(SavingProgram).Assembly.Location, Files.Data, from.ToString()]) { RedirectStandardOutput = true })!;
        int last = 0;
        while (last < from + 2) last = int.Parse(saving.StandardOutput.ReadLine()!);
        var waiting = Stopwatch.StartNew();
        while (waiting.Elapsed.TotalMilliseconds < afterMilliseconds) Thread.SpinWait(100);
        saving.Kill();
        string rest = saving.StandardOutput.ReadToEnd();
        saving.WaitForExit();
        // A line that was cut off counts for nothing.
        string[] lines = rest.Split('\n');
        return lines.Length > 1 ? int.Parse(lines[^2]) : last;
    }
}
