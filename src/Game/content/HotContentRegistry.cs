namespace Vantor;

/// <summary>Puts downloaded definitions into the tables.</summary>
public static class HotContentRegistry
{
    /// <summary>A chassis that is asked for before all others are in.</summary>
    [NotBuilt] public static bool TryRegisterTankNow(string? id) => false;
    /// <summary>Waits for the downloads, so many times at most.</summary>
    [NotBuilt] public static IEnumerable<Wait> ApplyWhenReady(float retryInterval, int maxRetry) => [];
}
