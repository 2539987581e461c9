using System.Reflection;

namespace Vantor.Engine;

/// <summary>The components that content may name, by their plain class name.</summary>
static class ComponentClasses
{
    static readonly HashSet<Assembly> Assemblies = [];
    static readonly Dictionary<string, Type> Classes = [];
    /// <summary>Names that two classes share. It only matters when content uses them.</summary>
    static readonly HashSet<string> Shared = [];

    static ComponentClasses() => Know(typeof(Component).Assembly);

    public static void Know(Assembly assembly)
    {
        if (!Assemblies.Add(assembly)) return;
        foreach (var type in assembly.GetTypes())
            if (!type.IsAbstract && type.IsSubclassOf(typeof(Component)) && !Classes.TryAdd(type.Name, type)) Shared.Add(type.Name);
    }

    public static Type? Find(string name)
    {
        if (Shared.Contains(name)) ContentLog.Wrong($"two classes have the name {name}");
        return Classes.GetValueOrDefault(name);
    }
}
