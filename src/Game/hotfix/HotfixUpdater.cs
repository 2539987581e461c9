using System.Security.Cryptography;

namespace VantorNet;

/// <summary>
/// Brings the code that the content server offers: the copy kept here when it is that very one, else a new one, of which size and digest are checked.
/// </summary>
public static class HotfixUpdater
{
    /// <summary>Older code does not know this game.</summary>
    public const int MinimumSafeCodeVersion = 410;
    const int LargestList = 1 << 18, LargestCode = 16 << 20;
    const string VersionKey = "hotfix_version";

    /// <param name="Version">-1 when there is no code; the note then says why.</param>
    public sealed record Found(int Version, byte[] Code, string Note)
    {
        public Found(string why) : this(-1, [], why) { }
    }

    public static string CacheDir => Path.Combine(Files.Data, "hotfix");
    public static string LocalDllPath => Path.Combine(CacheDir, "current.dll");
    public static int LocalVersion => Settings.GetInt(VersionKey);
    /// <summary>Below it lie the code and the package of pictures and maps.</summary>
    public static string PatchRoot => ServerConfig.CdnRoot;
    public static string ListUrl => PatchRoot + "/version.json";

    /// <param name="patience">In seconds, for the list; the code may take twice as long.</param>
    public static async Task<Found> Run(double patience)
    {
        await ServerAddressConfig.EnsureReadyAsync();
        // The digest comes over the same line as the code, so it proves nothing about who wrote it.
        if (!IsTrusted(PatchRoot)) return new("更新服务器不可信，没有下载");
        if (await WebFiles.GetAnywhere(ListUrl, patience, LargestList) is not { } list) return new("更新检查未完成，请检查网络后重试");
        if (Read(list) is not { codeVersion: >= MinimumSafeCodeVersion } offer) return new("当前更新版本不可用，请稍后重试");
        if (offer.files?.FirstOrDefault(file => file?.codeVersion == offer.codeVersion && !string.IsNullOrEmpty(file.path)) is not { } wanted)
            return new("version.json 里没有当前版本的热更文件");

        if (LocalVersion == offer.codeVersion && Kept() is { } kept && Matches(kept, wanted)) return new(LocalVersion, kept, "本地缓存 v" + LocalVersion);
        if (await WebFiles.GetAnywhere($"{PatchRoot}/{wanted.path}", 2 * patience, LargestCode) is not { } code) return new("更新下载未完成，请检查网络后重试");
        if (!Matches(code, wanted)) return new($"热更文件校验失败(size={code.Length}/{wanted.size} md5={Md5Hex(code)}/{wanted.md5})");
        Keep(code, offer.codeVersion);
        return new(offer.codeVersion, code, "已下载 v" + offer.codeVersion);
    }

    /// <summary>This computer, or the friend's whose certificate the player has been told.</summary>
    public static bool IsTrusted(string root) =>
        FriendServer.Joined != null || Uri.TryCreate(root, UriKind.Absolute, out var at) && ServerConfig.IsLocalHost(at.Host);

    public static bool Matches(byte[] bytes, HotfixFileEntry entry) =>
        entry.size > 0 && entry.size == bytes.Length && Md5Hex(bytes).Equals(entry.md5, StringComparison.OrdinalIgnoreCase);
    public static string Md5Hex(byte[] bytes) => Convert.ToHexStringLower(MD5.HashData(bytes));

    static HotfixManifest? Read(byte[] list)
    {
        try { return WireJson.Read<HotfixManifest>(System.Text.Encoding.UTF8.GetString(list)); }
        catch (Exception error)
        {
            Log.Warning("[Hotfix] version.json 解析失败: " + error.Message);
            return null;
        }
    }

    static byte[]? Kept()
    {
        try { return File.Exists(LocalDllPath) ? File.ReadAllBytes(LocalDllPath) : null; }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { return null; }
    }

    static void Keep(byte[] code, int version)
    {
        try
        {
            Files.Replace(LocalDllPath, code);
            Settings.SetInt(VersionKey, version);
            Settings.Write();
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { Log.Warning("[Hotfix] 热更文件落盘失败: " + error.Message); }
    }
}
