namespace VantorNet;

/// <summary>The save of an online account that lies on this computer, and what the server says about bringing it back.</summary>
public sealed class LocalOnlineSave
{
    public const string StNone = "none", StPending = "pending", StApproved = "approved", StRejected = "rejected";
    const string Prefix = "DataOnline_", Ending = ".save";

    public readonly string Path;
    public readonly long AccountId;
    /// <summary>None when the file cannot be read; then the name says why.</summary>
    public readonly SavePlayer? Save;
    public readonly string Name;
    public readonly DateTime Time;
    public string Status = StNone, Note = "";

    public int Level => Save?.actors?.FirstOrDefault()?.level ?? 0;
    public bool CanBeSent => Save != null && Status is StNone or StRejected;

    LocalOnlineSave(string path, long accountId)
    {
        (Path, AccountId, Time) = (path, accountId, File.GetLastWriteTime(path));
        try
        {
            Save = SaveManager.ReadOnlineSaveFile(path);
            Name = Save == null ? "" : ReadName(Save);
        }
        catch (Exception error) { Name = "读取失败：" + error.Message; }
    }

    static string ReadName(SavePlayer save) =>
        save.nameDic.GetValueOrDefault(ActorStat.HeroId) is { Length: > 0 } name ? name
        : save.username is { Length: > 0 } account ? account
        : save.actors.FirstOrDefault()?.id ?? "";

    /// <summary>The newest first: the saves of this game, and of others that keep theirs in a folder beside it.</summary>
    /// <param name="error">Why this game's own folder could not be looked through, when there is no other.</param>
    public static List<LocalOnlineSave> Scan(out string? error)
    {
        error = null;
        string data = System.IO.Path.GetFullPath(Files.Data);
        HashSet<string> folders = new(StringComparer.OrdinalIgnoreCase) { data }, paths = new(StringComparer.OrdinalIgnoreCase);
        List(() => folders.UnionWith(Directory.GetDirectories(System.IO.Path.GetDirectoryName(data)!)));
        // Heroes of a friend's server lie inside the folder of those at home. Each is found from the other.
        List(() => folders.UnionWith(Directory.GetDirectories(data, FriendServer.Folder + "*")));
        if (FriendServer.Joined != null) folders.Add(System.IO.Path.GetDirectoryName(data)!);
        foreach (string folder in folders) error ??= List(() => paths.UnionWith(Directory.GetFiles(folder, Prefix + "*" + Ending)));
        if (paths.Count > 0 || folders.Count > 1) error = null;

        List<LocalOnlineSave> saves = [];
        foreach (string path in paths)
            if (long.TryParse(System.IO.Path.GetFileNameWithoutExtension(path)[Prefix.Length..], out long account)) saves.Add(new(path, account));
        return [.. saves.OrderByDescending(save => save.Time)];
    }

    /// <summary>Gives what went wrong.</summary>
    static string? List(Action look)
    {
        try { look(); return null; }
        catch (Exception broken) when (broken is IOException or UnauthorizedAccessException) { return broken.Message; }
    }
}
