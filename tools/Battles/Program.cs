using System.Diagnostics;
using Vantor.Engine;
using Vantor.Testing;

// dotnet run -c Release --project tools/Battles [-- COUNT [FIRST]]: plays random battles in eight processes and names the seeds that fail.
// A seed that failed is played again with COUNT 1 and the seed as FIRST.
const int Processes = 8;
int count = args.Length > 0 ? int.Parse(args[0]) : 20000, first = args.Length > 1 ? int.Parse(args[1]) : 0, step = args.Length > 2 ? int.Parse(args[2]) : 1;
if (step == 1 && count >= Processes) return await Share();

long frames = 0;
int fought = 0, failed = 0;
var clock = Stopwatch.StartNew();
for (int played = 0; played < count; played += step)
{
    int seed = first + played;
    try
    {
        int taken = RandomBattle.Play(seed);
        frames += taken;
        if (taken > 0) fought++;
    }
    catch (Exception error)
    {
        failed++;
        Console.WriteLine($"seed {seed}, {RandomBattle.Groups[seed % RandomBattle.Groups.Length]}: {error.Message}");
    }
}
Console.WriteLine($"{fought} battles, {failed} failed, {frames / 60 / clock.Elapsed.TotalSeconds:0} times as fast as played");
return failed == 0 ? 0 : 1;

async Task<int> Share()
{
    var runs = Enumerable.Range(first, Processes).Select(start => Run(start, count)).ToArray();
    foreach (var run in runs) Console.Write(await run.output);
    return runs.Any(run => run.process.ExitCode != 0) ? 1 : 0;
}

static (Process process, Task<string> output) Run(int start, int count)
{
    var process = Process.Start(new ProcessStartInfo(Environment.ProcessPath!, [$"{count}", $"{start}", $"{Processes}"]) { RedirectStandardOutput = true })!;
    return (process, Read(process));
}

static async Task<string> Read(Process process)
{
    var text = await process.StandardOutput.ReadToEndAsync();
    await process.WaitForExitAsync();
    return text;
}
