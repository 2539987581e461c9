namespace Vantor;

/// <summary>Puts downloaded definitions into the tables.</summary>
public static class HotContentRegistry
{
    /// <summary>A chassis that is asked for before all others are in.</summary>
    [NotBuilt] public static bool TryRegisterTankNow(string? id) => false;
    /// <summary>A dialogue that takes the place of what an object on a map does.</summary>
    [NotBuilt] public static bool TryGetEventOverride(string? objectName, out string talkId)
    {
        talkId = "";
        return false;
    }
    /// <summary>Waits for the downloads, so many times at most.</summary>
    [NotBuilt] public static IEnumerable<Wait> ApplyWhenReady(float retryInterval, int maxRetry) => [];

    /// <summary>By name, whatever its letter case, or by number. Without a value, or with one that nobody knows, it is the other one.</summary>
    public static T ParseEnum<T>(string? value, T fallback) where T : struct, Enum
    {
        if (string.IsNullOrEmpty(value)) return fallback;
        if (Enum.TryParse(value.Trim(), ignoreCase: true, out T parsed)) return parsed;
        Log.Warning($"[HotContent] 枚举解析失败：{typeof(T).Name} = {value}（用默认值）");
        return fallback;
    }

    /// <summary>Puts the templates of these ids into a table. Returns how many there were.</summary>
    public static int Register<T>(string[]? ids, OrderedDictionary<string, T> table, string builtinFolder) where T : Component =>
        ids?.Count(id => DataUtil.RegisterHotConfig(table, builtinFolder, id)) ?? 0;
}
