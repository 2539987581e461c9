using System.Diagnostics;

namespace Vantor.Testing;

/// <summary>Plays many games that their seeds describe, in eight processes, and names the seeds that fail.</summary>
public static class Seeds
{
    const int Processes = 8;

    /// <param name="args">How many seeds, the first of them, and the step to the next, which only the shared processes get.</param>
    /// <param name="play">Gives the frames that it took; 0 when nothing was played.</param>
    /// <param name="describe">What the seed plays.</param>
    /// <param name="mode">Comes before the numbers in the program's arguments.</param>
    public static async Task<int> Play(string[] args, int usual, string what, Func<int, int> play, Func<int, string> describe, params string[] mode)
    {
        int count = args.Length > 0 ? int.Parse(args[0]) : usual, first = args.Length > 1 ? int.Parse(args[1]) : 0, step = args.Length > 2 ? int.Parse(args[2]) : 1;
        if (step == 1 && count >= Processes) return await Share(mode, count, first);

        long frames = 0;
        int done = 0, failed = 0;
        var clock = Stopwatch.StartNew();
        for (int played = 0; played < count; played += step)
        {
            int seed = first + played;
            try
            {
                int taken = play(seed);
                frames += taken;
                if (taken > 0) done++;
            }
            catch (Exception error)
            {
                failed++;
                Console.WriteLine($"seed {seed}, {describe(seed)}: {(count == 1 ? error : error.Message)}");
            }
        }
        double speed = frames / 60 / clock.Elapsed.TotalSeconds;
        // With a server beside it a game takes real time.
        Console.WriteLine($"{done} {what}, {failed} failed{(speed < 2 ? "" : $", {speed:0} times as fast as played")}");
        return failed == 0 ? 0 : 1;
    }

    static async Task<int> Share(string[] mode, int count, int first)
    {
        // The process that begins one seed later has one seed less to its end.
        var runs = Enumerable.Range(0, Processes).Select(start => Run(mode, first + start, count - start)).ToArray();
        foreach (var run in runs) Console.Write(await run.output);
        return runs.Any(run => run.process.ExitCode != 0) ? 1 : 0;
    }

    static (Process process, Task<string> output) Run(string[] mode, int start, int count)
    {
        var process = Process.Start(new ProcessStartInfo(Environment.ProcessPath!, [.. mode, $"{count}", $"{start}", $"{Processes}"]) { RedirectStandardOutput = true })!;
        return (process, Read(process));
    }

    static async Task<string> Read(Process process)
    {
        var text = await process.StandardOutput.ReadToEndAsync();
        await process.WaitForExitAsync();
        return text;
    }
}
