namespace VantorNet;

/// <summary>
/// Where the game's servers are, and which host is meant by one that is written somewhere: old hosts have moved, some have several names, and one may
/// have a twin that is tried when it does not answer.
/// </summary>
public static class ServerConfig
{
    /// <summary>The files lie so many ports above the game's own.</summary>
    const int ToContent = 100;

    // ---- Set by the program before the first scene ----

    /// <summary>None is a game without a server.</summary>
    public static string PublicHost { get; private set; } = "";
    public static int PublicPort { get; private set; } = 19000;
    public static string OnlineCdnRoot { get; private set; } = "";

    // ---- This game has one server and it has never moved ----

    public static string BackupHost = "";
    public static string[] LegacyHosts = [], KnownPublicHosts = [];

    /// <summary>The twin has answered last.</summary>
    static bool _preferBackup;

    public static string ServerHost => ServerAddressConfig.Current?.Host ?? PublicHost;
    public static int ServerPort => ServerAddressConfig.Current?.Port ?? PublicPort;
    public static string CdnRoot => ServerAddressConfig.Current?.Root ?? OnlineCdnRoot;

    /// <param name="contentPort">Of its files; usually a hundred above.</param>
    public static void Use(string host, int port, int contentPort = 0)
    {
        (PublicHost, PublicPort) = (host, port);
        OnlineCdnRoot = $"{(FriendServer.Joined == null ? "http" : "https")}://{host}:{(contentPort > 0 ? contentPort : port + ToContent)}";
    }

    /// <summary>On this computer nobody listens on the way.</summary>
    public static bool IsLocalHost(string host) => host is "" or "127.0.0.1" or "localhost" or "::1";

    // ---- Hosts ----

    public static string MigratePublicHost(string value) => IsOneOf(LegacyHosts, value.Trim()) ? PublicHost : value;

    public static string ResolvePublicHost(string value)
    {
        if (MigratePublicHost(value) is var moved && moved != value) return moved;
        return IsOneOf(KnownPublicHosts, value = value.Trim()) ? ServerHost : value;
    }

    /// <summary>The host to use for one that is written somewhere.</summary>
    public static string PreferredPublicHost(string value)
    {
        string host = ResolvePublicHost(value);
        return !ServerAddressConfig.Active && _preferBackup && host != "" && host == PublicHost ? BackupHost : host;
    }

    /// <summary>The other one of a host and its twin.</summary>
    public static string? AlternatePublicHost(string value)
    {
        string host = Bare(ResolvePublicHost(value));
        return host == "" ? null
            : ServerAddressConfig.Active ? ServerAddressConfig.AlternateHost(host)
            : BackupHost == "" ? null
            : host == PublicHost ? BackupHost
            : IsOneOf([BackupHost], host) ? PublicHost : null;
    }

    public static void ObserveSuccessfulPublicHost(string host)
    {
        if (ServerAddressConfig.Active) return;
        if (host == PublicHost) _preferBackup = false;
        else if (BackupHost != "" && IsOneOf([BackupHost], host)) _preferBackup = true;
    }

    /// <summary>Gives the host that has answered, or none.</summary>
    public static async Task<string?> ConnectWithFallbackAsync(string value, int port, Func<string, int, Task<bool>> connect)
    {
        string first = PreferredPublicHost(value);
        if (await connect(first, port))
        {
            ObserveSuccessfulPublicHost(first);
            return first;
        }
        if (AlternatePublicHost(first) is not { Length: > 0 } second || second == first) return null;
        Log.Warning($"[Net] 主连接失败，改用备用地址 {second}:{port}");
        if (!await connect(second, port)) return null;
        ObserveSuccessfulPublicHost(second);
        return second;
    }

    // ---- Addresses of files ----

    public static string PreferredPublicUrl(string value) => ServerAddressConfig.Active ? value : WithHost(value, PreferredPublicHost) ?? value;
    public static string? AlternatePublicUrl(string value) =>
        ServerAddressConfig.Active ? ServerAddressConfig.AlternateUrl(value) : WithHost(value, AlternatePublicHost);
    public static void ObserveSuccessfulPublicUrl(string url)
    {
        if (Uri.TryCreate(url, UriKind.Absolute, out var at)) ObserveSuccessfulPublicHost(at.Host);
    }

    /// <summary>None when it is no address of a file, or its host has no other.</summary>
    static string? WithHost(string url, Func<string, string?> other) =>
        Uri.TryCreate(url, UriKind.Absolute, out var at) && at.Scheme is "http" or "https" && other(at.Host) is { Length: > 0 } host
            ? host == at.Host ? url : new UriBuilder(at) { Host = host }.Uri.AbsoluteUri
            : null;

    static string Bare(string host) => host.TrimEnd('.');
    static bool IsOneOf(string[] hosts, string host) => hosts.Contains(Bare(host), StringComparer.OrdinalIgnoreCase);
}
