namespace Vantor.Engine;

/// <summary>How something is drawn: a shader by name and its values. All that have it share it.</summary>
/// <param name="shader">"plain", "white", "dissolve", "hit" ...; an unknown one draws plain.</param>
public sealed class Material(string shader)
{
    public string Shader => shader;
    public MaterialValues Values { get; } = new();
}

/// <summary>Named numbers of a shader ("_CutoffHeight"). On one object they count before the shared material's.</summary>
public sealed class MaterialValues
{
    readonly Dictionary<string, float> _numbers = [];

    public bool IsEmpty => _numbers.Count == 0;
    public void Set(string name, float value)
    {
        if (Number(name) == value) return;
        _numbers[name] = value;
        DrawList.Repainted();
    }

    public float? Number(string name) => _numbers.TryGetValue(name, out float value) ? value : null;
}
