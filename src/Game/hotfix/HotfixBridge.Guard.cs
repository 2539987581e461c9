namespace VantorNet;

/// <summary>What every function for downloaded code keeps to: no failure reaches the code, and texts for it have one form.</summary>
public static partial class HotfixBridge
{
    /// <summary>Does the work. When it fails, the answer is the neutral one.</summary>
    /// <param name="failed">What the log says before the error, such as "取背包数量失败"; none when nobody needs to know.</param>
    internal static T Guard<T>(string? failed, T neutral, Func<T> work)
    {
        try { return work(); }
        catch (Exception error)
        {
            if (failed != null) Log($"{failed}：{error.Message}");
            return neutral;
        }
    }
    internal static void Guard(string? failed, Action work) => Guard(failed, false, () => { work(); return true; });

    /// <summary>A record: its fields in order. A flag is 1 or 0, an absent text is empty.</summary>
    internal static string Record(params IEnumerable<object?> fields) =>
        string.Join(Between, fields.Select(field => field switch { bool flag => flag ? "1" : "0", float number => $"{number:0.###}", _ => field }));

    /// <summary>A list: one record a line.</summary>
    internal static string Lines(IEnumerable<string> records) => string.Join('\n', records);
}
