using System.Globalization;

namespace Vantor.Engine;

/// <summary>What tags say about the signs between them. Size 0 is the text's own.</summary>
readonly record struct TextStyle(Color? Color, bool Bold, float Size, string? Link)
{
    /// <summary>The name of a key, to be drawn on its cap.</summary>
    public bool IsKey { get; init; }
}

/// <summary>Reads the tags of one text: color, b, size, link. They may lie inside each other; whatever is no tag stays text.</summary>
sealed class TextTags
{
    static readonly string[] Known = ["color=", "b>", "size=", "link=", "key="];

    readonly List<(string Name, TextStyle Says)> _open = [];

    public TextStyle Style { get; private set; }

    public void Begin()
    {
        _open.Clear();
        Style = default;
    }

    /// <summary>Reads a tag that begins at this place and tells where it ends. False for plain text.</summary>
    public bool TryRead(string text, int at, out int end)
    {
        int close = text.IndexOf('>', at);
        end = close + 1;
        if (close < 0)
        {
            // The text is still being typed: signs of a tag that is not complete yet would flicker.
            end = text.Length;
            return IsBeginning(text.AsSpan(at + 1));
        }
        var tag = text.AsSpan(at + 1, close - at - 1);
        if (tag.StartsWith("/")) return Close(tag[1..]);
        int equals = tag.IndexOf('=');
        return Open(equals < 0 ? tag : tag[..equals], equals < 0 ? "" : tag[(equals + 1)..].Trim('"'));
    }

    static bool IsBeginning(ReadOnlySpan<char> tag)
    {
        if (tag.IsEmpty) return false;
        if (tag[0] == '/') tag = tag[1..];
        foreach (string known in Known)
            if (known.AsSpan().StartsWith(tag) || known.EndsWith('=') && tag.StartsWith(known)) return true;
        return false;
    }

    bool Open(ReadOnlySpan<char> name, ReadOnlySpan<char> value)
    {
        switch (name)
        {
            case "b" when value.IsEmpty: _open.Add(("b", new(null, true, 0, null))); break;
            case "color" when Color.TryParse(value, out var color): _open.Add(("color", new(color, false, 0, null))); break;
            case "size" when float.TryParse(value, CultureInfo.InvariantCulture, out float size) && size is > 0 and < 1000: _open.Add(("size", new(null, false, size, null))); break;
            case "link" when !value.IsEmpty: _open.Add(("link", new(null, false, 0, value.ToString()))); break;
            default: return false;
        }
        Combine();
        return true;
    }

    /// <summary>Ends the last tag of this name, also when another one was opened after it.</summary>
    bool Close(ReadOnlySpan<char> name)
    {
        for (int i = _open.Count - 1; i >= 0; i--)
        {
            if (!name.SequenceEqual(_open[i].Name)) continue;
            _open.RemoveAt(i);
            Combine();
            return true;
        }
        return false;
    }

    void Combine()
    {
        var style = default(TextStyle);
        foreach (var (_, says) in _open)
            style = new(says.Color ?? style.Color, says.Bold || style.Bold, says.Size > 0 ? says.Size : style.Size, says.Link ?? style.Link);
        Style = style;
    }
}
