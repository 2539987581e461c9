namespace Vantor;

/// <summary>Puts downloaded definitions into the tables.</summary>
public static class HotContentRegistry
{
    /// <summary>A chassis that is asked for before all others are in.</summary>
    [NotBuilt] public static bool TryRegisterTankNow(string? id) => false;
    /// <summary>A dialogue that takes the place of what an object on a map does.</summary>
    [NotBuilt] public static bool TryGetEventOverride(string? objectName, out string talkId)
    {
        talkId = "";
        return false;
    }
    /// <summary>Waits for the downloads, so many times at most.</summary>
    [NotBuilt] public static IEnumerable<Wait> ApplyWhenReady(float retryInterval, int maxRetry) => [];
}
