namespace Vantor.Testing;

/// <summary>For tests that try another moment each time. A failure names its seed; SEED=number in front of ./test plays it again.</summary>
public static class Chance
{
    public static void Play(Action<Random> test)
    {
        int seed = int.TryParse(Environment.GetEnvironmentVariable("SEED"), out int given) ? given : Random.Shared.Next();
        try { test(new Random(seed)); }
        catch (Exception error) { throw new InvalidOperationException($"failed with SEED={seed}", error); }
    }
}
