using System.Text.Json;

namespace Vantor.Engine;

/// <summary>
/// Definitions of one kind, a row each:
/// <c>{ "component": "ItemData", "rows": [ { "id": "ea_0001", "attack": 12, "picture": "Image/Item/ea_0001", "Action_Gun": { "speednum": 3 } } ] }</c>
/// A row holds the fields of that component, the template's picture, and further components by class name.
/// </summary>
sealed class TableFile(string path) : ContentFile(path)
{
    /// <summary>Hands on each row as soon as its plain values are set. False for an object file.</summary>
    public bool Read(Action<string, Entity> add)
    {
        bool isTable = false;
        ReadFile(file => { if (isTable = IsTable(file)) ReadRows(file, add); });
        return isTable;
    }

    void ReadRows(JsonElement table, Action<string, Entity> add)
    {
        var name = table.Need("component").GetString()!;
        var component = ComponentClasses.Find(name);
        if (component == null) ContentLog.Missing("class", name);
        foreach (var row in table.Need("rows").EnumerateArray()) ReadRow(row, component, add);
    }

    void ReadRow(JsonElement row, Type? type, Action<string, Entity> add)
    {
        if (row.ValueKind != JsonValueKind.Object || !row.TryGetProperty("id", out var id) || id.ValueKind != JsonValueKind.String
            || id.GetString() is not { Length: > 0 } name)
        {
            ContentLog.Wrong($"{Path}: a row without id: {row.GetRawText()}");
            return;
        }
        var template = new Entity(name);
        var main = type == null ? null : Add(template, type);
        var fields = main == null ? null : Fields.Of(type!);
        Begin(template);
        foreach (var value in row.EnumerateObject())
            if (value.Name == "picture") SetPicture(template, value.Value);
            else if (fields?.Find(value.Name) is { } field) Set(template, main!, field, value.Value);
            else if (ComponentClasses.Find(value.Name) is { } extra) Fill(template, Add(template, extra), value.Value);
            else if (value.Name == "id") { }
            else if (value.Value.ValueKind == JsonValueKind.Object) ContentLog.Missing("class", value.Name);
            else if (main != null) Wrong(template, $"{type!.Name} has no field \"{value.Name}\"");
        add(name, template);
    }

    void SetPicture(Entity template, JsonElement path)
    {
        if (path.ValueKind == JsonValueKind.String) template.GetOrAdd<SpriteRenderer>().Sprite = Sprite.Need(path.GetString()!);
        else Wrong(template, $"picture: {path.GetRawText()} is no path");
    }
}
