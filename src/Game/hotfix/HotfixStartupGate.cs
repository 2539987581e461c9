namespace VantorNet;

/// <summary>Holds the title back until downloads are ready.</summary>
public static class HotfixStartupGate
{
    /// <param name="deadline">In seconds; it moves on while data is coming in.</param>
    [NotBuilt] public static IEnumerable<Wait> WaitGate(float deadline) => [];
}
