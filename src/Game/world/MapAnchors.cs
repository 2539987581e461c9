namespace Vantor;

/// <summary>On a map whose ground and places lie in a layout file and are built when it is shown.</summary>
public interface I_LaidOutMap
{
    /// <summary>None without a file.</summary>
    MapLayout? ReadLayout();
    /// <summary>Once; fails with what is wrong.</summary>
    void Build();
}

/// <summary>Where one arrives on a map that is not there yet.</summary>
public static class MapAnchors
{
    public const string Tag = "TP_END";

    /// <summary>All of a template: those of its own file, those of its layout, and those that come with the entrances.</summary>
    public static IEnumerable<(string Name, Vector3 Position)> Of(Entity template)
    {
        var entrances = new Entity(template.Name);
        GameManager.AddEntrances(entrances);
        var objects = Below(template).Concat(Below(entrances)).Where(thing => thing.Tag == Tag).Select(thing => (thing.Name, thing.Position));
        return template.Get<I_LaidOutMap>()?.ReadLayout() is { } layout
            ? objects.Concat(layout.anchors.Select(anchor => (anchor.id, MapLayout.At(anchor.col, anchor.row)))) : objects;
    }

    static IEnumerable<Entity> Below(Entity root) => root.Children.ToArray().SelectMany(child => Below(child).Prepend(child));
}
