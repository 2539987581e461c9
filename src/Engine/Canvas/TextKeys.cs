namespace Vantor.Engine;

/// <summary>How a text names a key: the tag key=A stands for whatever key or gamepad button answers for the game's button A at this moment.</summary>
public static class TextKeys
{
    internal const string Tag = "<key=";

    /// <summary>The name on the cap of a button.</summary>
    public static Func<string, string> NameOf { get; set; } = button => button;
    /// <summary>Gives the picture that lies behind the name.</summary>
    public static Func<Sprite>? Cap { get; set; }
    internal static Image Picture => field ??= new() { Sprite = Cap?.Invoke() };

    /// <summary>The names in a text, one after the other: when they change, the text is laid out anew.</summary>
    internal static string NamesIn(string text)
    {
        string names = "";
        for (int at = text.IndexOf(Tag, StringComparison.Ordinal); at >= 0; at = text.IndexOf(Tag, at + 1, StringComparison.Ordinal))
            if (Read(text, at, out _) is { } name) names += name + "\n";
        return names;
    }

    /// <summary>The name for the tag that begins at this place; none for other signs.</summary>
    internal static string? Read(string text, int at, out int end)
    {
        end = 0;
        if (string.CompareOrdinal(text, at, Tag, 0, Tag.Length) != 0 || text.IndexOf('>', at) is not (> 0 and var close)) return null;
        end = close + 1;
        return NameOf(text[(at + Tag.Length)..close]);
    }
}
