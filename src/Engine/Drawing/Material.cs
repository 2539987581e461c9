namespace Vantor.Engine;

/// <summary>How something is drawn: a shader by name and its values. Shared until it is copied.</summary>
public sealed class Material
{
    /// <summary>"plain", "white", "dissolve", "hit" ...; an unknown one draws plain.</summary>
    public string Shader { get; }
    public MaterialValues Values { get; } = new();

    public Material(string shader) => Shader = shader;
    public Material Copy() { var copy = new Material(Shader); copy.Values.Take(Values); return copy; }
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
