using System.Globalization;

namespace Vantor.Engine;

/// <summary>The shared random numbers. The engine itself never draws from them: the order of draws is part of the rules.</summary>
public static class Dice
{
    static ulong _state = (ulong)Environment.TickCount64;

    public static void Seed(int seed) => _state = (ulong)seed;
    /// <summary>From 0 up to, not including, 1.</summary>
    public static float Next() => Draw(24) / (float)(1 << 24);
    /// <summary>Both ends possible.</summary>
    public static float Range(float low, float high) => float.Lerp(low, high, Draw(24) / (float)((1 << 24) - 1));
    /// <summary>The upper end is excluded; an empty range gives the lower end.</summary>
    public static int Range(int low, int high) =>
        high <= low ? low : (int)(low + (long)((ulong)Draw(32) * (ulong)((long)high - low) >> 32));
    /// <summary>The exact state, to put back later.</summary>
    public static string State
    {
        get => _state.ToString("x16", CultureInfo.InvariantCulture);
        set => _state = ulong.Parse(value, NumberStyles.HexNumber, CultureInfo.InvariantCulture);
    }

    /// <summary>Steps through all 2^64 states and mixes each until no pattern is left (SplitMix64).</summary>
    static uint Draw(int bits)
    {
        ulong mixed = _state += 0x9E3779B97F4A7C15;
        mixed = (mixed ^ mixed >> 30) * 0xBF58476D1CE4E5B9;
        mixed = (mixed ^ mixed >> 27) * 0x94D049BB133111EB;
        return (uint)((mixed ^ mixed >> 31) >> 64 - bits);
    }
}
