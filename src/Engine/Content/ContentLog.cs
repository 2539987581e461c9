namespace Vantor.Engine;

/// <summary>What nobody has made yet: a picture, a sound, a class, a template. The game goes on without it.</summary>
public readonly record struct MissingContent(string Kind, string Path);

/// <summary>
/// What the content read so far lacks. Wrong content is an error: a type, a value, an id used twice, a broken file.
/// Missing content is only noted: the game is made piece by piece.
/// </summary>
static class ContentLog
{
    static readonly Lock _lock = new();
    static readonly List<string> _problems = [];
    static readonly HashSet<MissingContent> _missing = [];

    public static IReadOnlyList<string> Problems { get { lock (_lock) return [.. _problems]; } }
    public static IReadOnlyCollection<MissingContent> MissingSoFar { get { lock (_lock) return [.. _missing]; } }

    public static void Wrong(string problem)
    {
        lock (_lock) _problems.Add(problem);
        Log.Error("Content: " + problem);
    }

    public static void Missing(string kind, string path)
    {
        lock (_lock) if (!_missing.Add(new MissingContent(kind, path))) return;
        Log.Info($"Content: no {kind} {path}");
    }

    public static void Forget() { lock (_lock) { _problems.Clear(); _missing.Clear(); } }
}
