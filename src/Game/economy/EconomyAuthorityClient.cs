namespace VantorNet;

/// <summary>Fetches the balance that the server keeps.</summary>
public sealed class EconomyAuthorityClient : Component
{
    /// <summary>The save's gold has followed the server's.</summary>
    [NotBuilt] public static event Action? Changed { add { } remove { } }

    [NotBuilt] public static void RequestQuery() { }
}
