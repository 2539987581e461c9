using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using System.Text;

namespace VantorNet;

/// <summary>
/// The route file "server.ini": with it the content server says on which ports and roots the others are. Fetched once a run before anything else; the
/// last good one is kept for the day on which it does not come. Passwords follow it, so one that names another computer is never taken.
/// </summary>
public static class ServerAddressConfig
{
    const string Channel = "formal";
    const int Limit = 16384, DefaultPort = 19000, TestContentPort = 19101;
    const double Patience = 3;
    static readonly IdnMapping Idn = new();

    /// <summary>Both backups may be empty.</summary>
    /// <param name="Force">Counts even when it is not newer.</param>
    public sealed record Address(string Channel, string Host, string Root, string BackupHost, string BackupRoot, int Revision, int Port, bool Force);

    static Task? _preparation;

    /// <summary>The route file in force.</summary>
    public static Address? Current { get; set; }
    public static bool Active => Current != null;

    static string CachePath => Path.Combine(Files.Data, $"server-route-{Channel}.ini");

    /// <summary>Done when it is known whether there is one. However many ask, it is fetched once.</summary>
    public static Task EnsureReadyAsync() => _preparation ??= Prepare(ServerConfig.OnlineCdnRoot);

    static async Task Prepare(string bootstrap)
    {
        // A line that stands keeps its route.
        if (bootstrap == "" || NetManager.Instance is { Connected: true }) return;
        foreach (string kept in (string[])[CachePath, CachePath + ".bak"])
            if (Read(kept) is { } text && TryParse(text, Channel, bootstrap, out var found) && IsHere(found) && found.Revision > (Current?.Revision ?? 0))
                Current = found;
        foreach (string root in new[] { Current?.Root, bootstrap }.OfType<string>().Distinct())
        {
            long now = DateTimeOffset.UtcNow.ToUnixTimeMilliseconds();
            if (await WebFiles.Get($"{root}/server.ini?t={now}", Patience, Limit) is not { } body) continue;
            string text = Encoding.UTF8.GetString(body);
            if (!TryParse(text, Channel, bootstrap, out var found) || !IsHere(found)) continue;
            if (Current != null && !found.Force && found.Revision <= Current.Revision) continue;
            Keep(body);
            Current = found;
            Log.Info($"[Config] server.ini 已应用 rev={found.Revision} channel={found.Channel}");
            break;
        }
    }

    static bool IsHere(Address found) => found.Host.Equals(ServerConfig.PublicHost, StringComparison.OrdinalIgnoreCase);

    static string? Read(string path)
    {
        try { return new FileInfo(path) is { Exists: true, Length: <= Limit } ? File.ReadAllText(path) : null; }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { return null; }
    }

    static void Keep(byte[] text)
    {
        try { Files.Replace(CachePath, text, keepBackup: true); }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning("[Config] server.ini 缓存未写入，本次仍使用有效配置：" + error.Message);
        }
    }

    // ---- Hosts and roots with a twin ----

    public static string? AlternateHost(string host) =>
        Current is not { BackupHost.Length: > 0 } at ? null : Same(host, at.Host) ? at.BackupHost : Same(host, at.BackupHost) ? at.Host : null;

    public static string? AlternateUrl(string url) =>
        Current is not { BackupRoot.Length: > 0 } at ? null
        : url.StartsWith(at.Root + "/", StringComparison.OrdinalIgnoreCase) ? at.BackupRoot + url[at.Root.Length..]
        : url.StartsWith(at.BackupRoot + "/", StringComparison.OrdinalIgnoreCase) ? at.Root + url[at.BackupRoot.Length..] : null;

    static bool Same(string a, string b) => a.Equals(b, StringComparison.OrdinalIgnoreCase);

    // ---- Reading it: one wrong line, and nothing of it counts ----

    /// <param name="bootstrap">The root that the program knows; "auto" is this one on the file's host.</param>
    public static bool TryParse(string text, string channel, string bootstrap, [NotNullWhen(true)] out Address? address)
    {
        address = null;
        if (text.Length > Limit || Lines(text) is not { } values) return false;
        string Value(string key) => values.GetValueOrDefault(key, "");

        if (Value("meta.schema") != "1" || !Same(Value("meta.channel"), channel)) return false;
        if (!int.TryParse(Value("meta.rev"), NumberStyles.None, null, out int revision) || revision < 1) return false;
        if (HostOf(Value("server.host")) is not { } host) return false;
        host = ServerConfig.MigratePublicHost(host);
        int port = DefaultPort;
        if (Value("server.port") is { Length: > 0 } given && !int.TryParse(given, NumberStyles.AllowLeadingSign, null, out port) || port is < 1 or > 65535) return false;

        string wanted = Value("cdn.root");
        if (wanted == "" || Same(wanted, "auto")) wanted = Uri.TryCreate(bootstrap, UriKind.Absolute, out var known) ? new UriBuilder(known) { Host = host }.Uri.AbsoluteUri : "";
        if (RootOf(wanted, channel) is not { } root) return false;
        string backupHost = "", backupRoot = "";
        if (Value("server.backup_host") is { Length: > 0 } second && (backupHost = HostOf(second)!) == null) return false;
        if (Value("cdn.backup_root") is { Length: > 0 } other && (backupRoot = RootOf(other, channel)!) == null) return false;
        address = new(channel, host, root, backupHost, backupRoot, revision, port, Value("meta.force") == "1");
        return true;
    }

    /// <summary>Values by "section.key"; none when a line is neither, or a key comes twice.</summary>
    static Dictionary<string, string>? Lines(string text)
    {
        var values = new Dictionary<string, string>(StringComparer.OrdinalIgnoreCase);
        string? section = null;
        foreach (string line in text.TrimStart('\uFEFF').Split('\n', StringSplitOptions.TrimEntries))
        {
            if (line == "" || line[0] is '#' or ';') continue;
            if (line[0] == '[' && line[^1] == ']') { section = line[1..^1].Trim(); continue; }
            int equals = line.IndexOf('=');
            if (section == null || equals < 1 || !values.TryAdd($"{section}.{line[..equals].Trim()}", line[(equals + 1)..].Trim())) return null;
        }
        return values;
    }

    static string? HostOf(string value)
    {
        string host = value.Trim().TrimEnd('.');
        if (host is ['[', .., ']']) host = host[1..^1];
        switch (Uri.CheckHostName(host))
        {
            case UriHostNameType.IPv4 or UriHostNameType.IPv6: return host;
            case UriHostNameType.Dns:
                try { return Idn.GetAscii(host).ToLowerInvariant(); }
                catch (ArgumentException) { return null; }
            default: return null;
        }
    }

    /// <summary>The test channel has a port of its own, and neither takes the other's files.</summary>
    static string? RootOf(string value, string channel) =>
        Uri.TryCreate(value, UriKind.Absolute, out var at) && at is { Scheme: "http" or "https", Host: not "", UserInfo: "", Query: "", Fragment: "" }
        && at.Port != (channel == "test" ? TestContentPort - 1 : TestContentPort)
            ? new UriBuilder(at) { Host = at.IdnHost }.Uri.AbsoluteUri.TrimEnd('/') : null;
}
