namespace Vantor.Engine;

/// <summary>The two folders of the game, and the one way to write a file that must not be lost.</summary>
public static class Files
{
    static readonly Lock _replacing = new(), _listing = new();
    static string _content = "";
    static ContentIndex? _index;
    static IReadOnlyDictionary<string, string> _downloads = new Dictionary<string, string>();

    /// <summary>Saves, settings and journals of the player.</summary>
    public static string Data { get; set; } = "";

    /// <summary>The shipped content. Another folder drops everything that was read from the last one.</summary>
    public static string Content
    {
        get => _content;
        set
        {
            _content = value;
            _index = null;
            Assets.Forget();
            Templates.Forget();
        }
    }

    /// <summary>Beside the program; while it is being made, further up in the project.</summary>
    public static string FindContent()
    {
        for (string? folder = AppContext.BaseDirectory; folder != null; folder = Path.GetDirectoryName(folder))
            if (Directory.Exists(Path.Combine(folder, "content", "Image"))) return Path.Combine(folder, "content");
        throw new DirectoryNotFoundException($"The folder 'content' is missing beside the program in {AppContext.BaseDirectory}.");
    }

    internal static ContentIndex Index { get { lock (_listing) return _index ??= new ContentIndex(_content, _downloads); } }

    /// <summary>
    /// Files that came later, by the path that they take below the content folder: there they stand before shipped ones. Pictures and object files
    /// are read anew from then on; who holds an old one keeps it.
    /// </summary>
    public static IReadOnlyDictionary<string, string> Downloads
    {
        get => _downloads;
        set
        {
            var changed = _downloads.Keys.Union(value.Keys).ToArray();
            _downloads = value;
            if (changed.Length == 0) return;
            _index = null;
            Assets.Forget();
            Templates.Forget(changed);
        }
    }

    /// <summary>A file of the content by its path below the content folder, with its ending; missing gives none.</summary>
    public static byte[]? ReadContent(string path)
    {
        if (Index.Find(path) is not { } file) return null;
        try { return File.ReadAllBytes(file); }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error($"{path} cannot be read", error);
            return null;
        }
    }

    /// <summary>The shipped file and its parts, which several authors may write: "Xml/names.xml", then "Xml/names.*.xml" by name.</summary>
    public static IReadOnlyList<string> ContentParts(string path) => Index.Parts(path);

    /// <summary>
    /// Writes beside the file, flushes to the device and swaps; with a backup the old file stays as ".bak".
    /// Whatever goes wrong, the old file is still whole, and the error reaches the caller. May be called on any thread.
    /// </summary>
    /// <param name="ending">Of the file that is written beside it.</param>
    public static void Replace(string path, ReadOnlySpan<byte> bytes, bool keepBackup = false, string ending = ".tmp")
    {
        string beside = path + ending, backup = path + ".bak";
        lock (_replacing)
        {
            if (Path.GetDirectoryName(path) is { Length: > 0 } folder) Directory.CreateDirectory(folder);
            try
            {
                using (var stream = new FileStream(beside, FileMode.Create, FileAccess.Write, FileShare.None))
                {
                    stream.Write(bytes);
                    stream.Flush(flushToDisk: true);
                }
                if (keepBackup && File.Exists(path))
                {
                    // In two steps too: a disk that fills up here must not cost the last backup.
                    File.Copy(path, backup + ending, overwrite: true);
                    Swap(backup + ending, backup);
                }
                Swap(beside, path);
            }
            catch
            {
                Discard(beside);
                Discard(backup + ending);
                throw;
            }
        }
    }

    /// <summary>Windows refuses it for as long as another program reads the old file, such as a virus scanner or a backup: mostly a moment.</summary>
    static void Swap(string from, string to)
    {
        for (int tries = OperatingSystem.IsWindows() ? 20 : 1; ; Thread.Sleep(50))
            try { File.Move(from, to, overwrite: true); return; }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException && --tries > 0) { }
    }

    /// <summary>What was written of it would only fill a full disk further. The caller hears of the first error, not of this one.</summary>
    static void Discard(string path)
    {
        try { File.Delete(path); }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { Log.Warning($"{path} is left over: {error.Message}"); }
    }
}

/// <summary>
/// The names of all files of the content, listed once. It keeps paths exact on computers that take "a.png" for "A.png",
/// and a path that leaves the folder is simply not in it.
/// </summary>
sealed class ContentIndex
{
    /// <summary>Where each lies.</summary>
    readonly Dictionary<string, string> _files = new(StringComparer.Ordinal);
    readonly Dictionary<string, List<string>> _byFolder = new(StringComparer.Ordinal);

    public ContentIndex(string root, IReadOnlyDictionary<string, string> downloads)
    {
        if (root.Length > 0 && Directory.Exists(root))
            foreach (var file in Directory.EnumerateFiles(root, "*", SearchOption.AllDirectories)) _files[Path.GetRelativePath(root, file).Replace('\\', '/')] = file;
        foreach (var (path, file) in downloads) _files[path] = file;
        foreach (var path in _files.Keys)
        {
            var folder = FolderOf(path);
            if (!_byFolder.TryGetValue(folder, out var names)) _byFolder[folder] = names = [];
            names.Add(path);
        }
        foreach (var names in _byFolder.Values) names.Sort(StringComparer.Ordinal);
    }

    public IReadOnlyCollection<string> All => _files.Keys;
    public bool Has(string path) => _files.ContainsKey(path);
    public string? Find(string path) => _files.GetValueOrDefault(path);

    /// <summary>The files that lie directly in a folder, by name.</summary>
    public IReadOnlyList<string> In(string folder) => _byFolder.TryGetValue(folder, out var names) ? names : [];

    /// <summary>The files in a folder and in all folders below it, by path.</summary>
    public IEnumerable<string> Below(string folder) =>
        _files.Keys.Where(path => path.StartsWith(folder, StringComparison.Ordinal) && path.Length > folder.Length && path[folder.Length] == '/')
            .Order(StringComparer.Ordinal);

    public IReadOnlyList<string> Parts(string path)
    {
        var ending = Path.GetExtension(path);
        var start = path[..^ending.Length] + ".";
        var parts = In(FolderOf(path)).Where(file => file != path && file.EndsWith(ending, StringComparison.Ordinal)
            && file.StartsWith(start, StringComparison.Ordinal));
        return Has(path) ? [path, .. parts] : [.. parts];
    }

    static string FolderOf(string path) => path.LastIndexOf('/') is >= 0 and var cut ? path[..cut] : "";
}
