using System.Security.Cryptography;
using VantorNet;

namespace VantorRes;

/// <summary>
/// The package of downloaded content: maps, pictures, stories that the content server adds to the shipped ones, or puts in their place. A file is
/// kept under its digest, so it is fetched once, and no path of the list reaches the disk.
/// </summary>
public static class AssetService
{
    const string PackageName = "VantorGame";
    const int LargestList = 4 << 20, LargestFile = 64 << 20, AtOnce = 4, Tries = 3;
    /// <summary>Bytes of all files together: the player's disk is his own.</summary>
    const long LargestPackage = 1L << 30;
    const double Patience = 8, RetryInterval = 30;

    /// <summary>Paths by the bare name, with its ending.</summary>
    static Dictionary<string, string> _byName = [];
    static bool _running;

    /// <summary>It is up to date and can be read.</summary>
    public static bool Ready { get; private set; }
    public static string PackageVersion { get; private set; } = "";
    public static bool IsEmpty => _byName.Count == 0;
    /// <summary>An update has ended, well or not. The shipped content serves as well, so nobody waits for the next one.</summary>
    public static bool Tried { get; private set; }
    /// <summary>What went wrong in the last one; empty when nothing did.</summary>
    public static string Problem { get; private set; } = "";
    /// <summary>Ends the pause before the next one.</summary>
    static TaskCompletionSource _again = new();
    /// <summary>Bytes fetched so far, and all that this update needs.</summary>
    public static (long Done, long All) Progress => (Math.Min(Interlocked.Read(ref _done), _all), _all);
    static long _done, _all;

    static string Folder => Path.Combine(Files.Data, "package");
    public static string ListUrl => $"{HotfixUpdater.PatchRoot}/{PackageName}/package.json";

    /// <summary>Until it has worked once, again and again.</summary>
    public static async void Begin()
    {
        if (Ready || _running) return;
        _running = true;
        while (!Ready && !Host.Ended.IsCancellationRequested)
            try
            {
                Problem = await Update();
                Tried = true;
                Log.Info("[Res] " + (Ready ? "资源已就绪 v" + PackageVersion : Problem));
                if (!Ready) await Task.WhenAny(Task.Delay(TimeSpan.FromSeconds(RetryInterval), Host.Ended), _again.Task);
            }
            catch (OperationCanceledException) { }
        _running = false;
    }

    /// <summary>The player does not want to wait for the next try.</summary>
    public static void Retry()
    {
        if (Ready) return;
        (Tried, Problem) = (false, "");
        _again.TrySetResult();
        _again = new();
    }

    /// <summary>Says what went wrong, if anything did.</summary>
    static async Task<string> Update()
    {
        await ServerAddressConfig.EnsureReadyAsync();
        string root = HotfixUpdater.PatchRoot;
        if (!HotfixUpdater.IsTrusted(root)) return "请求资源版本失败：更新服务器不可信";
        if (await WebFiles.GetAnywhere(ListUrl, Patience, LargestList) is not { } list) return "请求资源版本失败：没有回答";
        if (Read(list) is not { } wanted) return "更新资源清单失败：清单读不出来";

        PackageFile[] missing = [.. wanted.Where(file => !IsKept(file)).DistinctBy(file => file.sha256)];
        (_done, _all) = (0, missing.Sum(file => file.size));
        if (missing.Length > 0) Log.Info($"[Res] 发现 {missing.Length} 个更新包，{_all / 1024}KB 开始下载...");
        foreach (var some in missing.Chunk(AtOnce))
        {
            bool[] fetched = await Task.WhenAll(some.Select(file => Fetch($"{root}/{PackageName}/{file.sha256}", file)));
            if (Array.IndexOf(fetched, false) is >= 0 and var lost) return "资源下载失败：" + some[lost].path;
        }
        Take(wanted, Convert.ToHexStringLower(SHA256.HashData(list))[..8]);
        return "";
    }

    static PackageFile[]? Read(byte[] list)
    {
        try
        {
            var files = WireJson.Read<PackageFile[]>(System.Text.Encoding.UTF8.GetString(list));
            return files?.All(file => file is { path.Length: > 0, size: >= 0 and <= LargestFile } && !file.path.Contains('\0') && IsDigest(file.sha256)) == true
                && files.Sum(file => file.size) <= LargestPackage ? files : null;
        }
        catch (System.Text.Json.JsonException) { return null; }
    }
    static bool IsDigest(string? text) => text is { Length: 64 } && text.All(char.IsAsciiHexDigitLower);

    static string KeptAt(PackageFile file) => Path.Combine(Folder, file.sha256 + Path.GetExtension(file.path));
    static bool IsKept(PackageFile file) => new FileInfo(KeptAt(file)) is { Exists: true } kept && kept.Length == file.size;

    static async Task<bool> Fetch(string url, PackageFile file)
    {
        for (int i = 0; i < Tries; i++)
        {
            int came = 0;
            if (await WebFiles.GetAnywhere(url, Patience * 4, LargestFile, Count) is { } bytes && Convert.ToHexStringLower(SHA256.HashData(bytes)) == file.sha256)
                try
                {
                    Files.Replace(KeptAt(file), bytes);
                    return true;
                }
                catch (Exception error) when (error is IOException or UnauthorizedAccessException) { Log.Warning($"[Res] {file.path}: {error.Message}"); }
            Interlocked.Add(ref _done, -came);

            void Count(int bytes)
            {
                came += bytes;
                Interlocked.Add(ref _done, bytes);
            }
        }
        return false;
    }

    static void Take(PackageFile[] wanted, string version)
    {
        Files.Downloads = wanted.GroupBy(file => file.path).ToDictionary(same => same.Key, same => KeptAt(same.Last()));
        _byName = Files.Downloads.Keys.GroupBy(path => Path.GetFileName(path)).ToDictionary(same => same.Key, same => same.First());
        (PackageVersion, Ready) = (version, true);
        var kept = Files.Downloads.Values.ToHashSet();
        if (!Directory.Exists(Folder)) return;
        foreach (string old in Directory.EnumerateFiles(Folder).Where(file => !kept.Contains(file)))
            try { File.Delete(old); }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException) { Log.Warning($"[Res] {old} is left over: {error.Message}"); }
    }

    /// <summary>Its path in the package, without ending. Content asks by the bare name, wherever in the package it lies.</summary>
    /// <param name="ending">With the dot.</param>
    public static string? Find(string location, string ending) => _byName.TryGetValue(location + ending, out string? path) ? path[..^ending.Length] : null;

    /// <summary>The package holds it.</summary>
    public static bool IsLocationValidSafe(string location) => (Find(location, ".json") ?? Find(location, ".png")) != null;
}
