using System.Diagnostics.CodeAnalysis;
using System.Numerics;

namespace Vantor.Engine;

/// <summary>An object of the tree. Outside every scene it is a template or a loose object: nothing in it runs.</summary>
public sealed class Entity
{
    public Entity(string name = "") => Name = name;

    /// <summary>Stays the same for the object's life and is never used again in a run.</summary>
    public int Id => throw new NotImplementedException();
    public string Name;
    public string Tag = "";
    /// <summary>Number that queries filter by; may change at run time.</summary>
    public int Layer { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public Scene? Scene => throw new NotImplementedException();

    // ---- switching ----
    /// <summary>The object's own switch.</summary>
    public bool On { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    /// <summary>On, with all parents on too, in a scene.</summary>
    public bool Shown => throw new NotImplementedException();
    public void Show() => On = true;
    public void Hide() => On = false;

    // ---- tree ----
    public Entity? Parent => throw new NotImplementedException();
    public int ChildCount => throw new NotImplementedException();
    public Entity? Child(int index) => throw new NotImplementedException();
    /// <summary>For foreach without a copy; walk <c>Children.ToArray()</c> when the loop destroys or moves children.</summary>
    public EntityList Children => throw new NotImplementedException();
    public Entity? FirstShownChild => throw new NotImplementedException();
    /// <summary>The child at this path ("Main/List"); the first one of a name counts.</summary>
    public Entity? Find(string path) => throw new NotImplementedException();
    public Entity Need(string path) => throw new NotImplementedException();
    public Entity Add(Entity child) => throw new NotImplementedException();
    /// <summary>Moves the object below another one; index -1 is the last place.</summary>
    public void SetParent(Entity? parent, bool keepWorldPlace = false, int index = -1) => throw new NotImplementedException();
    /// <summary>Place among the siblings.</summary>
    public int Index { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }

    // ---- components ----
    public T Add<T>() where T : Component, new() => throw new NotImplementedException();
    public T GetOrAdd<T>() where T : Component, new() => Get<T>() ?? Add<T>();
    /// <summary>The first component of this class, base class or interface.</summary>
    public T? Get<T>() where T : class => throw new NotImplementedException();
    public T Need<T>() where T : class => throw new NotImplementedException();
    /// <summary>On this object or the nearest ancestor that has one.</summary>
    public T? GetAbove<T>() where T : class => throw new NotImplementedException();
    /// <summary>On this object and all descendants in tree order, hidden ones included.</summary>
    public List<T> GetAll<T>(List<T>? into = null) where T : class => throw new NotImplementedException();
    public IReadOnlyList<Component> Components => throw new NotImplementedException();

    // ---- place ----
    public Vector3 LocalPosition { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public Vector3 Position { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public Vector3 Scale { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    /// <summary>Degrees; z turns first, then x, then y. z reads 0 to 360.</summary>
    public Vector3 Angles { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }
    public float AngleZ { get => Angles.Z; set => Angles = Angles with { Z = value }; }
    public ref readonly Matrix4x4 World => throw new NotImplementedException();
    public Vector3 ToWorld(Vector3 local) => throw new NotImplementedException();
    public Vector3 ToLocal(Vector3 world) => throw new NotImplementedException();
    public Vector3 DirectionToWorld(Vector3 local) => throw new NotImplementedException();
    public Vector3 DirectionToLocal(Vector3 world) => throw new NotImplementedException();

    // ---- copy and end ----
    /// <summary>
    /// Copies the tree as it is now and brings it to life: below <paramref name="parent"/>, else in the scene of <paramref name="near"/>,
    /// else in the main scene. A copy that starts hidden is not created until it is shown.
    /// </summary>
    public Entity Copy(Entity? parent = null, bool hidden = false, Entity? near = null) => throw new NotImplementedException();
    /// <summary>A copy outside every scene, with the same name.</summary>
    public Entity Loose() => throw new NotImplementedException();
    /// <summary>Missing at once for every test and query; <see cref="Component.Destroyed"/> follows at the end of the frame.</summary>
    public void Destroy() => throw new NotImplementedException();

    /// <summary>The path from the top, for the log.</summary>
    public override string ToString() => Parent == null ? Name : Parent + "/" + Name;
}

/// <summary>The children of an object, walked without a copy.</summary>
public readonly struct EntityList
{
    readonly List<Entity> _list;
    internal EntityList(List<Entity> list) => _list = list;
    public int Count => _list.Count;
    public Entity this[int index] => _list[index];
    public List<Entity>.Enumerator GetEnumerator() => _list.GetEnumerator();
    public Entity[] ToArray() => [.. _list];
}

public static class Life
{
    /// <summary>Also right for none, and for references kept after the object or its scene went away.</summary>
    public static bool Exists([NotNullWhen(true)] this Entity? entity) => throw new NotImplementedException();
    public static bool Exists([NotNullWhen(true)] this Component? component) => throw new NotImplementedException();
}
