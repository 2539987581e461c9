/*
 * Keeps whole numbers and texts by key in memory and stores them as one JSON file in the data
 * folder. The first access reads the file, changes are made in memory and marked, and Write saves
 * only if that mark is set. Files.Data must be set before the first access, since a table read
 * without it is empty and stays so until Forget.
 */
using System.Text.Encodings.Web;
using System.Text.Json;

namespace Vantor.Engine;

/// <summary>Values of the player's computer: keys, window, sound. Not part of a saved game.</summary>
public static class Settings
{
    /// <summary>
    /// The encoder leaves a letter such as ü as it is, where the default one writes an escape.
    /// </summary>
    static readonly JsonWriterOptions Readable = new() { Indented = true, Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    /// <summary>Whole numbers and texts. None until somebody asks.</summary>
    static SortedDictionary<string, object>? _values;
    /// <summary>
    /// True from the first real difference until a write succeeds or Forget drops the values.
    /// </summary>
    static bool _changed;

    static SortedDictionary<string, object> Values => _values ??= Read();
    static string FilePath => Path.Combine(Files.Data, "settings.json");

    public static bool Has(string key) => Values.ContainsKey(key);
    /// <summary>
    /// A text under this key counts as missing here, as a number does in GetText.
    /// </summary>
    public static int GetInt(string key, int otherwise = 0) => Values.GetValueOrDefault(key) is int number ? number : otherwise;
    public static void SetInt(string key, int value) => Set(key, value);
    public static string GetText(string key, string otherwise = "") => Values.GetValueOrDefault(key) is string text ? text : otherwise;
    public static void SetText(string key, string value) => Set(key, value);
    public static void Delete(string key) => _changed |= Values.Remove(key);

    /// <summary>Also happens when the program ends. False when the file could not be written.</summary>
    public static bool Write()
    {
        if (!_changed) return true;
        if (Files.Data.Length == 0) return false;
        try
        {
            Files.Replace(FilePath, ToJson());
            // Reached only when Replace did not throw; after a failure the mark stays and the next
            // call tries again.
            _changed = false;
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error("The settings could not be written", error);
            return false;
        }
    }

    /// <summary>The next question reads the file again.</summary>
    internal static void Forget() { _values = null; _changed = false; }

    static void Set(string key, object value)
    {
        // Equals compares boxed numbers by value, where == would compare references. The number 5
        // and the text "5" differ, so a key may change its type.
        if (Values.TryGetValue(key, out var old) && old.Equals(value)) return;
        Values[key] = value;
        _changed = true;
    }

    static byte[] ToJson()
    {
        using var stream = new MemoryStream();
        using (var json = new Utf8JsonWriter(stream, Readable))
        {
            json.WriteStartObject();
            foreach (var (key, value) in Values)
                if (value is int number) json.WriteNumber(key, number);
                else json.WriteString(key, (string)value);
            json.WriteEndObject();
        }
        // The writer must be disposed by now, as it passes its last bytes to the stream only then.
        return stream.ToArray();
    }

    static SortedDictionary<string, object> Read()
    {
        var values = new SortedDictionary<string, object>(StringComparer.Ordinal);
        if (Files.Data.Length == 0 || !File.Exists(FilePath)) return values;
        try
        {
            using var file = JsonDocument.Parse(File.ReadAllBytes(FilePath));
            // A root that is no object throws InvalidOperationException and so counts as damage.
            // Of a repeated key the last accepted value holds; 1.5, 3000000000 and true are passed
            // over.
            foreach (var entry in file.RootElement.EnumerateObject())
                if (entry.Value.ValueKind == JsonValueKind.String) values[entry.Name] = entry.Value.GetString()!;
                else if (entry.Value.ValueKind == JsonValueKind.Number && entry.Value.TryGetInt32(out int number)) values[entry.Name] = number;
        }
        catch (Exception error) when (error is JsonException or InvalidOperationException)
        {
            // A text that cannot be decoded fails halfway through the loop, and the entries before
            // it must not stay.
            values.Clear();
            KeepDamaged(error);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The settings cannot be read, so the defaults hold: {error.Message}");
        }
        return values;
    }

    /// <summary>The next write would take the place of a file that a person may still mend.</summary>
    static void KeepDamaged(Exception cause)
    {
        var kept = FilePath + ".damaged";
        // An older kept file is replaced. If the move fails, the log gives the reason in place of
        // a path.
        try { File.Move(FilePath, kept, overwrite: true); }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { kept = "nowhere: " + error.Message; }
        Log.Warning($"The settings were damaged, so the defaults hold ({cause.Message}). The old file is kept as {kept}");
    }
}
