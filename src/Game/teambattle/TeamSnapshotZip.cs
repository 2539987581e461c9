namespace VantorNet;

/// <summary>Parties on the line. Only games that try out a server pack them; everybody can read both.</summary>
public static class TeamSnapshotZip
{
    public const string Marker = "Z1|";
    /// <summary>Characters below which packing is not worth it.</summary>
    public const int MinBytes = 4096;

    public static bool IsTestClient => ServerConfig.CdnRoot.Contains(":19101") || ServerConfig.CdnRoot.Contains("-test", StringComparison.OrdinalIgnoreCase);
    public static bool ShouldCompress(string payload) => payload.Length >= MinBytes && IsTestClient;
    public static bool IsZipped(string? payload) => payload?.StartsWith(Marker, StringComparison.Ordinal) == true;

    public static string Pack(string payload) => Marker + SaveCodec.Compress(payload) is var packed && packed.Length < payload.Length ? packed : payload;
    /// <summary>What cannot be unpacked stays as it is.</summary>
    public static string Unpack(string payload) => IsZipped(payload) && SaveCodec.TryDecompress(payload[Marker.Length..], out var plain, out _) ? plain! : payload;
}
