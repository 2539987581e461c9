namespace VantorNet;

/// <summary>Covers the title while the downloaded code is fetched.</summary>
public static class HotfixUpdatePanel
{
    /// <summary>Tries again, and shows how.</summary>
    [NotBuilt] public static void ShowGate() { }
}
