namespace Vantor.Engine;

public enum LogLevel { Info, Warning, Error }

/// <summary>The game's log. Lines are kept for the run, so that tests and the overlay can read them.</summary>
public static class Log
{
    public readonly record struct Line(LogLevel Level, string Text);

    static readonly List<Line> _lines = [];
    static readonly Lock _lock = new();

    /// <summary>Called for every line, on the thread that wrote it.</summary>
    public static event Action<Line>? Written;

    public static void Info(string text) => Write(LogLevel.Info, text);
    public static void Warning(string text) => Write(LogLevel.Warning, text);
    public static void Error(string text, Exception? cause = null) =>
        Write(LogLevel.Error, cause == null ? text : $"{text}\n{cause}");

    public static Line[] Lines { get { lock (_lock) return [.. _lines]; } }

    public static int ErrorCount { get { lock (_lock) return _lines.Count(line => line.Level == LogLevel.Error); } }

    internal static void Clear() { lock (_lock) _lines.Clear(); Written = null; }

    static void Write(LogLevel level, string text)
    {
        var line = new Line(level, text);
        lock (_lock) _lines.Add(line);
        Written?.Invoke(line);
    }
}
