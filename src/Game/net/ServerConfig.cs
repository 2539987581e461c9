namespace VantorNet;

/// <summary>Where the game's servers are.</summary>
public static class ServerConfig
{
    /// <summary>None is a game without a server. The program sets it before the first scene.</summary>
    public static string ServerHost { get; set; } = "";
    public static int ServerPort { get; set; } = 19000;

    /// <summary>The host to use for one that is written somewhere.</summary>
    [NotBuilt] public static string PreferredPublicHost(string value) => value;
    /// <summary>Gives the host that has answered, or none.</summary>
    [NotBuilt] public static async Task<string?> ConnectWithFallbackAsync(string value, int port, Func<string, int, Task<bool>> connect) =>
        await connect(value, port) ? value : null;
}
