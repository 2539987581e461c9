namespace VantorNet;

/// <summary>The route file, with which the content server says where the others are.</summary>
public static class ServerAddressConfig
{
    /// <summary>There is one, and it counts.</summary>
    [NotBuilt] public static bool Active => false;
    /// <summary>Done when it is known whether there is one.</summary>
    /// <param name="owner">Runs the routine.</param>
    [NotBuilt] public static Task EnsureReadyAsync(Component owner) => Task.CompletedTask;
}
