/*
 * Runs a delegate in batches to get the time or the allocated bytes of one call, and prints
 * figures as aligned rows. Median returns microseconds, so callers scale the value before they
 * hand it to Say with another unit.
 */
using System.Diagnostics;

namespace Vantor.Bench;

/// <summary>Ways to measure, the same for all subjects.</summary>
static class Clock
{
    const int Rounds = 41;

    /// <summary>Median time of one call in microseconds.</summary>
    public static double Median(Action call, int callsInARound = 100)
    {
        // An unmeasured batch first, so that compiling and first-use work stay out of the rounds.
        for (int i = 0; i < callsInARound; i++) call();
        var times = new double[Rounds];
        foreach (ref double time in times.AsSpan())
        {
            long start = Stopwatch.GetTimestamp();
            for (int i = 0; i < callsInARound; i++) call();
            time = Stopwatch.GetElapsedTime(start).TotalMicroseconds / callsInARound;
        }
        Array.Sort(times);
        // Index 20 of 41 sorted times: a few disturbed rounds hardly shift it.
        return times[Rounds / 2];
    }

    /// <summary>Bytes that one call allocates.</summary>
    public static double Bytes(Action call, int calls = 100)
    {
        call();
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < calls; i++) call();
        return (GC.GetAllocatedBytesForCurrentThread() - before) / (double)calls;
    }

    public static void Say(string what, double value, string unit, string goal = "") =>
        Console.WriteLine($"  {what,-52} {value,10:0.##} {unit}{(goal == "" ? "" : $"   (goal {goal})")}");
}
