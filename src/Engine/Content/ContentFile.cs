using System.Text.Json;

namespace Vantor.Engine;

/// <summary>
/// A file of templates that is being read. Plain values are set at once. References wait until the file is whole,
/// so that templates may name each other; then the fields that content must set are checked.
/// </summary>
abstract class ContentFile(string path)
{
    readonly record struct Reference(Entity Root, Component Target, AuthoredField Field, JsonElement Value);

    /// <summary>Files that are read, with references still to set.</summary>
    static readonly Queue<ContentFile> Waiting = [];
    /// <summary>Templates whose references are not all set yet: no copy of them would be whole.</summary>
    static readonly HashSet<Entity> Unfinished = [];
    static int _reading;

    readonly List<Entity> _roots = [];
    readonly List<Reference> _references = [];
    /// <summary>Fields that content has set to something that nobody has made yet.</summary>
    readonly HashSet<(Component, AuthoredField)> _excused = [];

    public string Path { get; } = path;

    protected static bool IsUnfinished(Entity template) => Unfinished.Contains(template);

    /// <summary>Reads the file by the given steps. The outermost read also sets all references, which may bring more files.</summary>
    protected void ReadFile(Action<JsonElement> steps)
    {
        if (Files.ReadContent(Path) is not { } text) throw new ContentException($"{Path}: cannot be read");
        ContentException? failure = null;
        _reading++;
        try { steps(ContentJson.Parse(text)); }
        catch (Exception error) when (ContentJson.IsFormat(error)) { failure = new ContentException($"{Path}: {error.Message}"); }
        finally { _reading--; }
        // What stands before the broken place is used all the same.
        Waiting.Enqueue(this);
        if (_reading == 0) SetReferences();
        if (failure != null) throw failure;
    }

    protected static void SetReferences()
    {
        _reading++;
        try { while (Waiting.TryDequeue(out var file)) file.Finish(); }
        finally { _reading--; }
    }

    internal static void Forget() { Waiting.Clear(); Unfinished.Clear(); }

    /// <summary>Tables lie among the object files.</summary>
    protected static bool IsTable(JsonElement file) => file.TryGetProperty("rows", out _) || file.TryGetProperty("component", out _);

    protected void Begin(Entity root) { _roots.Add(root); Unfinished.Add(root); }

    protected void Wrong(Entity entity, string problem) => ContentLog.Wrong($"{Path}, {entity}: {problem}");

    protected static Component Add(Entity entity, Type type)
    {
        var component = (Component)Fields.Of(type).New();
        entity.Attach(component);
        return component;
    }

    /// <summary>Sets the fields of a component as content lists them.</summary>
    protected void Fill(Entity root, Component component, JsonElement values)
    {
        if (values.ValueKind != JsonValueKind.Object)
        {
            Wrong(component.Entity, $"{component.GetType().Name} needs its fields in {{ }}, not {values.GetRawText()}");
            return;
        }
        var fields = component.Fields;
        foreach (var value in values.EnumerateObject())
            if (fields.Find(value.Name) is { } field) Set(root, component, field, value.Value);
            else Wrong(component.Entity, $"{component.GetType().Name} has no field \"{value.Name}\"");
    }

    protected void Set(Entity root, Component component, AuthoredField field, JsonElement value)
    {
        var type = ContentType.Of(field.Type);
        if (type.HoldsReferences) _references.Add(new Reference(root, component, field, value));
        else Set(type, component, field, value, root);
    }

    void Set(ContentType type, Component component, AuthoredField field, JsonElement value, Entity root)
    {
        try
        {
            field.Set(component, type.Read(value, type.FillsPresentValue ? field.Get(component) : null, root));
        }
        catch (MissingReferenceException missing)
        {
            missing.Note();
            _excused.Add((component, field));
        }
        catch (Exception error) when (ContentJson.IsFormat(error))
        {
            Wrong(component.Entity, $"{component.GetType().Name}.{field.Name}: {(error.InnerException ?? error).Message}");
        }
    }

    void Finish()
    {
        foreach (var (root, target, field, value) in _references) Set(ContentType.Of(field.Type), target, field, value, root);
        foreach (var root in _roots)
        {
            CheckNeeded(root);
            Unfinished.Remove(root);
            Templates.Remember(root);
        }
    }

    void CheckNeeded(Entity entity)
    {
        foreach (var component in entity.Components)
            foreach (var field in component.Fields.Authored)
                if (field.Needed && field.Get(component) is null or "" && !_excused.Contains((component, field)))
                    Wrong(entity, $"{component.GetType().Name}.{field.Name} must be set");
        foreach (var child in entity.Children) CheckNeeded(child);
    }
}
