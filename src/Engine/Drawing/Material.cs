using System.Text.Json;

namespace Vantor.Engine;

/// <summary>How something is drawn: a shader by name and its values. Shared until it is copied.</summary>
public sealed class Material
{
    static readonly Dictionary<string, Material?> _known = [];

    /// <summary>"plain", "white", "dissolve", "hit" ...; an unknown one draws plain.</summary>
    public string Shader { get; }
    public MaterialValues Values { get; } = new();

    public Material(string shader) => Shader = shader;
    public Material Copy() { var copy = new Material(Shader); copy.Values.Take(Values); return copy; }

    /// <summary>
    /// The shared material of a content file, path without ending; missing gives none. The file names the shader and its values:
    /// numbers, colours ("#rrggbb") and paths of pictures.
    /// </summary>
    public static Material? Get(string path)
    {
        if (_known.TryGetValue(path, out var material)) return material;
        if (Files.ReadContent(path + ".json") is { } file)
        {
            try { material = Read(file); }
            catch (Exception error) when (error is JsonException or FormatException) { Log.Error($"{path}.json is no material: {error.Message}"); }
        }
        return _known[path] = material;
    }

    internal static void Forget() => _known.Clear();

    static Material Read(byte[] file)
    {
        using var json = JsonDocument.Parse(file);
        if (json.RootElement.ValueKind != JsonValueKind.Object || !json.RootElement.TryGetProperty("shader", out var shader) || shader.ValueKind != JsonValueKind.String)
            throw new FormatException("it names no shader");
        var material = new Material(shader.GetString()!);
        foreach (var value in json.RootElement.EnumerateObject())
        {
            if (value.NameEquals("shader")) continue;
            if (value.Value.ValueKind == JsonValueKind.Number) material.Values.Set(value.Name, value.Value.GetSingle());
            else if (value.Value.ValueKind != JsonValueKind.String) throw new FormatException($"{value.Name} is neither number, colour nor picture");
            else if (Color.TryParse(value.Value.GetString(), out var color)) material.Values.Set(value.Name, color);
            else if (Picture.Get(value.Value.GetString()!) is { } picture) material.Values.Set(value.Name, picture);
            else throw new FormatException($"{value.Name}: there is no picture {value.Value}");
        }
        return material;
    }
}

/// <summary>Named values of a shader ("_CutoffHeight"). On one object they count before the shared material's.</summary>
public sealed class MaterialValues
{
    readonly Dictionary<string, float> _numbers = [];
    readonly Dictionary<string, Color> _colors = [];
    readonly Dictionary<string, Picture?> _pictures = [];

    public void Set(string name, float value) => _numbers[name] = value;
    public void Set(string name, Color value) => _colors[name] = value;
    public void Set(string name, Picture? value) => _pictures[name] = value;
    public float? Number(string name) => _numbers.TryGetValue(name, out var value) ? value : null;
    public Color? ColorOf(string name) => _colors.TryGetValue(name, out var value) ? value : null;
    public Picture? PictureOf(string name) => _pictures.GetValueOrDefault(name);
    public bool IsEmpty => _numbers.Count + _colors.Count + _pictures.Count == 0;
    public void Clear() { _numbers.Clear(); _colors.Clear(); _pictures.Clear(); }
    public void Take(MaterialValues other)
    {
        foreach (var (name, value) in other._numbers) _numbers[name] = value;
        foreach (var (name, value) in other._colors) _colors[name] = value;
        foreach (var (name, value) in other._pictures) _pictures[name] = value;
    }
}
