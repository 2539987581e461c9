using System.Reflection;
using System.Text.Json;

namespace Vantor.Engine;

/// <summary>How content files are read, the same for all of them.</summary>
static class ContentJson
{
    /// <summary>People write the files by hand.</summary>
    static readonly JsonDocumentOptions Options = new() { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true };

    public static JsonElement Parse(ReadOnlySpan<byte> text, bool refuseDoubles = false)
    {
        // Editors on some computers begin a file with a mark that is no JSON.
        if (text.StartsWith("\uFEFF"u8)) text = text[3..];
        return JsonElement.Parse(text, Options with { AllowDuplicateProperties = !refuseDoubles });
    }

    public static JsonElement Need(this JsonElement json, string name) =>
        json.TryGetProperty(name, out var value) ? value : throw new FormatException($"\"{name}\" is missing");

    /// <summary>Errors that a file of the wrong shape causes while it is read, in the fields that it fills too.</summary>
    public static bool IsFormat(Exception error) =>
        error is JsonException or FormatException or InvalidOperationException or IndexOutOfRangeException or OverflowException
            or ArgumentException or InvalidCastException or TargetInvocationException;
}
