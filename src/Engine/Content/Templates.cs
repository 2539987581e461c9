using System.Reflection;

namespace Vantor.Engine;

/// <summary>
/// Objects outside every scene, by path: "Prefab/Item/ea_0001" is a row of the table Prefab/Item.json (or of Prefab/Item.*.json),
/// else the object file Prefab/Item/ea_0001.json, else what code has put there. Rules read them, call them and write into them.
/// </summary>
public static class Templates
{
    /// <summary>Missing gives none, without an error.</summary>
    public static Entity? Get(string path) => throw new NotImplementedException();
    /// <summary>The template must be there; the error names it.</summary>
    public static Entity Need(string path) => throw new NotImplementedException();
    /// <summary>Everything in a folder, in the order of its tables; object files after them, by name.</summary>
    public static IReadOnlyList<Entity> All(string folder) => throw new NotImplementedException();
    public static void Put(string path, Entity template) => throw new NotImplementedException();

    /// <summary>Content finds components and records of this assembly by their plain name.</summary>
    public static void Know(Assembly assembly) { }
    /// <summary>What was wrong in the content read so far: file, object and field.</summary>
    public static IReadOnlyList<string> Problems => throw new NotImplementedException();

    /// <summary>From now on templates are remembered as they were read, so that a test can put them back.</summary>
    internal static void TakeFirst() { }
    internal static void PutBack() { }
}
