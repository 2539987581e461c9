namespace Vantor.Engine;

/// <summary>The shared random numbers. The engine itself never draws from them: the order of draws is part of the rules.</summary>
public static class Dice
{
    public static void Seed(int seed) => throw new NotImplementedException();
    /// <summary>From 0 up to, not including, 1.</summary>
    public static float Next() => throw new NotImplementedException();
    /// <summary>Both ends possible.</summary>
    public static float Range(float low, float high) => throw new NotImplementedException();
    /// <summary>The upper end is excluded; an empty range gives the lower end.</summary>
    public static int Range(int low, int high) => throw new NotImplementedException();
    /// <summary>The exact state, to put back later.</summary>
    public static string State { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
}
