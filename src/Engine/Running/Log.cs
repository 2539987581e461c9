namespace Vantor.Engine;

public enum LogLevel { Info, Warning, Error }

/// <summary>The game's log. Lines are kept for the run, so that tests and the overlay can read them.</summary>
public static class Log
{
    public readonly record struct Line(LogLevel Level, string Text);

    /// <summary>An error in a tick comes 60 times a second: after this many times the same text is left out.</summary>
    const int MostRepeats = 20;
    const int MostLines = 20_000;

    static readonly List<Line> _lines = [];
    static readonly Dictionary<string, int> _times = [];
    static readonly Lock _lock = new();

    /// <summary>Called for every line, on the thread that wrote it.</summary>
    public static event Action<Line>? Written;

    public static void Info(string text) => Write(LogLevel.Info, text);
    public static void Warning(string text) => Write(LogLevel.Warning, text);
    public static void Error(string text, Exception? cause = null) =>
        Write(LogLevel.Error, cause == null ? text : $"{text}\n{cause}");

    public static Line[] Lines { get { lock (_lock) return [.. _lines]; } }

    public static int ErrorCount { get { lock (_lock) return _lines.Count(line => line.Level == LogLevel.Error); } }

    internal static void Clear()
    {
        lock (_lock) { _lines.Clear(); _times.Clear(); }
        Written = null;
    }

    static void Write(LogLevel level, string text)
    {
        var line = new Line(level, text);
        lock (_lock)
        {
            if (level != LogLevel.Info)
            {
                int times = _times[text] = _times.GetValueOrDefault(text) + 1;
                if (times > MostRepeats) return;
                if (times == MostRepeats) line = new Line(level, text + "\n(said too often, left out from now on)");
            }
            // A game left running for days must not fill the memory with its log.
            if (_lines.Count == MostLines) { _lines.RemoveRange(0, MostLines / 2); _times.Clear(); }
            _lines.Add(line);
        }
        Written?.Invoke(line);
    }
}
