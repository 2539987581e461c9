using System.Reflection;

namespace Vantor.Engine;

/// <summary>A file without which the game cannot run could not be read.</summary>
public sealed class ContentException(string message) : Exception(message);

/// <summary>
/// Objects outside every scene, by path: what code has put there, else "Prefab/Item/ea_0001" is a row of the table Prefab/Item.json
/// (or of Prefab/Item.*.json), else the object file Prefab/Item/ea_0001.json. Rules read them, call them and write into them.
/// </summary>
public static class Templates
{
    sealed class Folder
    {
        /// <summary>In the order of the tables.</summary>
        public readonly List<string> Rows = [];
        public bool HasTable;
        public string? Broken;
        public IReadOnlyList<Entity>? All;
    }

    static readonly Dictionary<string, Folder> Folders = [];
    static readonly Dictionary<string, Entity> FromContent = [], FromCode = [];
    /// <summary>Files that hold no template: broken ones, and the tables of other folders.</summary>
    static readonly HashSet<string> NoObjects = [];
    /// <summary>Every template of the content as it was read; none outside tests.</summary>
    static Dictionary<Entity, Entity.FirstState>? _first;

    /// <summary>Missing gives none, without an error.</summary>
    public static Entity? Get(string path)
    {
        if (FromCode.TryGetValue(path, out var template) || FromContent.TryGetValue(path, out template)) return template;
        if (path.LastIndexOf('/') is not (> 0 and var cut)) return null;
        Open(path[..cut]);
        return FromContent.TryGetValue(path, out template) || ReadObject(path, path[(cut + 1)..]) ? FromContent[path] : null;
    }

    /// <summary>The template must be there; the error names it.</summary>
    public static Entity Need(string path) => Get(path) ?? throw new ContentException($"there is no template {path}");

    /// <summary>Everything in a folder, in the order of its tables; object files and what code has put there after them, by name.</summary>
    public static IReadOnlyList<Entity> All(string folder)
    {
        folder = folder.TrimEnd('/');
        var known = Open(folder);
        if (known.All != null) return known.All;
        var rows = known.Rows.ToHashSet();
        var others = Files.Index.In(folder).Where(file => file.EndsWith(".json", StringComparison.Ordinal)).Select(file => file[..^5])
            .Concat(FromCode.Keys.Where(path => path.LastIndexOf('/') == folder.Length && path.StartsWith(folder, StringComparison.Ordinal)))
            .Distinct().Where(path => !rows.Contains(path)).Order(StringComparer.Ordinal);
        return known.All = [.. known.Rows.Concat(others).Select(Get).OfType<Entity>()];
    }

    /// <summary>Takes the place of what content has under this path. The template gets the last part of the path as its name.</summary>
    public static void Put(string path, Entity template)
    {
        int cut = path.LastIndexOf('/');
        template.Name = path[(cut + 1)..];
        FromCode[path] = template;
        if (Folders.TryGetValue(path[..cut], out var folder)) folder.All = null;
    }

    /// <summary>For the tables that the game cannot run without: says in its error what keeps one from being read.</summary>
    public static void ReadTable(string folder)
    {
        var known = Open(folder);
        if (known.Broken != null) throw new ContentException(known.Broken);
        if (!known.HasTable) throw new ContentException($"the table {folder}.json is missing");
    }

    /// <summary>Content finds the components of this assembly by their plain name.</summary>
    public static void Know(Assembly assembly) => ComponentClasses.Know(assembly);

    /// <summary>What was wrong in the content read so far: file, object and field.</summary>
    public static IReadOnlyList<string> Problems => ContentLog.Problems;
    /// <summary>What the content read so far names and nobody has made yet.</summary>
    public static IReadOnlyCollection<MissingContent> Missing => ContentLog.MissingSoFar;

    /// <summary>The next question reads the files again.</summary>
    internal static void Forget()
    {
        Folders.Clear();
        FromContent.Clear();
        FromCode.Clear();
        NoObjects.Clear();
        _first?.Clear();
        ContentFile.Forget();
        ContentLog.Forget();
    }

    /// <summary>The next question reads these object files again. Tables stay: rules hold their rows.</summary>
    internal static void Forget(IEnumerable<string> files)
    {
        foreach (string path in files.Select(file => Path.ChangeExtension(file, null)))
        {
            if (path.LastIndexOf('/') is not (> 0 and var cut) || Folders.GetValueOrDefault(path[..cut]) is { } folder && folder.Rows.Contains(path)) continue;
            FromContent.Remove(path);
            NoObjects.Remove(path);
            if (Folders.TryGetValue(path[..cut], out folder)) folder.All = null;
        }
    }

    /// <summary>From now on templates are remembered as they were read, so that a test can put them back.</summary>
    internal static void TakeFirst()
    {
        if (_first != null) return;
        _first = [];
        foreach (var template in FromContent.Values) Remember(template);
    }

    /// <summary>Rules write into templates, and one test must not spoil the next. What code has put there goes.</summary>
    internal static void PutBack()
    {
        if (_first != null) foreach (var state in _first.Values) state.PutBack();
        if (FromCode.Count == 0) return;
        FromCode.Clear();
        foreach (var folder in Folders.Values) folder.All = null;
    }

    internal static void Remember(Entity template) => _first?.Add(template, new Entity.FirstState(template));

    /// <summary>Files that are read in the middle of a test build on what content says, not on what rules have made of it.</summary>
    internal static Entity AsRead(Entity template) => _first?.GetValueOrDefault(template)?.Copy ?? template;

    /// <summary>Reads the tables of a folder once.</summary>
    static Folder Open(string path)
    {
        if (Folders.TryGetValue(path, out var folder)) return folder;
        Folders[path] = folder = new Folder();
        foreach (var file in Files.ContentParts(path + ".json"))
            try
            {
                folder.HasTable |= new TableFile(file).Read((id, template) =>
                {
                    var row = path + "/" + id;
                    if (FromContent.TryAdd(row, template)) folder.Rows.Add(row);
                    else ContentLog.Wrong($"{file}, {id}: the id is used twice");
                });
            }
            catch (ContentException error)
            {
                folder.Broken ??= error.Message;
                ContentLog.Wrong(error.Message);
            }
        return folder;
    }

    static bool ReadObject(string path, string name)
    {
        if (!Files.Index.Has(path + ".json") || NoObjects.Contains(path)) return false;
        try { new ObjectFile(path + ".json").Read(name, template => FromContent[path] = template); }
        catch (ContentException error) { ContentLog.Wrong(error.Message); }
        return FromContent.ContainsKey(path) || !NoObjects.Add(path);
    }
}
