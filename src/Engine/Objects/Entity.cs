using System.Diagnostics.CodeAnalysis;

namespace Vantor.Engine;

/// <summary>An object of the tree. Outside every scene it is a template or a loose object: nothing in it runs.</summary>
public sealed partial class Entity
{
    static readonly List<Entity> NoChildren = [];
    static int _lastId;

    readonly List<Component> _components = new(2);
    List<Entity> _children = NoChildren;
    List<Shape>? _shapes;
    List<Routine>? _routines;
    /// <summary>Grows when a child or component comes or goes, so that a walk notices.</summary>
    int _changes;
    int _layer;
    bool _on = true, _shown, _leaving;

    public Entity(string name = "") => Name = name;

    /// <summary>Stays the same for the object's life and is never used again in a run.</summary>
    public int Id { get; } = ++_lastId;
    public string Name;
    public string Tag = "";
    /// <summary>Number that queries filter by; may change at run time.</summary>
    public int Layer
    {
        get => _layer;
        set { if (_layer == value) return; _layer = value; if (_shown) TellShapes(); }
    }
    public Scene? Scene { get; private set; }
    internal bool Gone { get; private set; }
    /// <summary>One of the components wants to hear of shapes that touch.</summary>
    internal bool HearsShapes
    {
        get { foreach (var component in _components) if ((component.Calls & LifeCalls.Shapes) != 0) return true; return false; }
    }

    // ---- switching ----

    /// <summary>The object's own switch.</summary>
    public bool On
    {
        get => _on;
        set { if (_on == value || Gone) return; _on = value; Settle(); }
    }
    /// <summary>On, with all parents on too, in a scene.</summary>
    public bool Shown => _shown;
    public void Show() => On = true;
    public void Hide() => On = false;

    /// <summary>Shows or hides the object as its own switch, its parents and its scene say now.</summary>
    internal void Settle()
    {
        bool shown = _on && !_leaving && !Gone && (Parent != null ? Parent._shown : Scene != null);
        if (shown == _shown) return;
        if (!shown) { Sleep(); return; }
        MarkShown();
        Wake();
    }

    /// <summary>The whole tree counts as shown before the first of its components is created.</summary>
    internal void MarkShown()
    {
        if (_shown || !_on) return;
        _shown = true;
        TellShapes();
        foreach (var child in _children) child.MarkShown();
    }

    /// <summary>
    /// Creates and switches on what is new. Any of these calls may hide, move or destroy objects of the tree, so each list is walked
    /// again after a change; whatever already runs does nothing the second time.
    /// </summary>
    internal void Wake()
    {
        int changes = _changes;
        for (int i = 0; i < _components.Count; i++)
        {
            _components[i].Create();
            if (changes != _changes) { changes = _changes; i = -1; }
        }
        for (int i = 0; i < _components.Count && _shown; i++)
        {
            _components[i].SwitchOn();
            if (changes != _changes) { changes = _changes; i = -1; }
        }
        for (int i = 0; i < _children.Count && _shown; i++)
        {
            if (_children[i]._shown) _children[i].Wake();
            if (changes != _changes) { changes = _changes; i = -1; }
        }
    }

    void Sleep()
    {
        // Shapes part first, while both sides can still be recognised.
        if (_shapes != null) foreach (var shape in _shapes.ToArray()) if (shape.On) Space.Left(shape);
        _shown = false;
        var routines = _routines;
        _routines = null;
        int changes = _changes;
        for (int i = 0; i < _components.Count && !_shown; i++)
        {
            _components[i].SwitchOff();
            if (changes != _changes) { changes = _changes; i = -1; }
        }
        if (routines != null) foreach (var routine in routines) routine.Stop();
        for (int i = 0; i < _children.Count && !_shown; i++)
        {
            if (_children[i]._shown) _children[i].Sleep();
            if (changes != _changes) { changes = _changes; i = -1; }
        }
    }

    // ---- tree ----

    public Entity? Parent { get; private set; }
    public int ChildCount => _children.Count;
    public Entity? Child(int index) => (uint)index < (uint)_children.Count ? _children[index] : null;
    /// <summary>For foreach without a copy; walk <c>Children.ToArray()</c> when the loop destroys or moves children.</summary>
    public EntityList Children => new(_children);
    public Entity? FirstShownChild { get { foreach (var child in _children) if (child._shown) return child; return null; } }

    /// <summary>The child at this path ("Main/List"); the first one of a name counts.</summary>
    public Entity? Find(string path)
    {
        var found = this;
        foreach (var part in path.AsSpan().Split('/'))
        {
            var name = path.AsSpan(part);
            Entity? next = null;
            foreach (var child in found._children)
                if (name.SequenceEqual(child.Name)) { next = child; break; }
            if (next == null) return null;
            found = next;
        }
        return found;
    }

    public Entity Need(string path) => Find(path) ?? throw new InvalidOperationException($"{this} has no child \"{path}\"");

    /// <summary>Takes the object as its last child, and returns it.</summary>
    public Entity Add(Entity child) { child.SetParent(this); return child; }

    /// <summary>
    /// Moves the object below another one; index -1 is the last place. Without a parent it lies at the top of its scene.
    /// </summary>
    public void SetParent(Entity? parent, bool keepWorldPlace = false, int index = -1)
    {
        if (Gone) return;
        if (parent is { Gone: true }) throw new InvalidOperationException($"{this} cannot move below {parent.Name}, which is destroyed");
        for (var above = parent; above != null; above = above.Parent)
            if (above == this) throw new InvalidOperationException($"{this} cannot move below itself");
        var world = keepWorldPlace ? World : default;
        Place(parent, parent != null ? parent.Scene : Scene, index);
        if (keepWorldPlace) TakeWorldPlace(world);
        Settle();
    }

    /// <summary>Puts the object among its new siblings, without a word to its components.</summary>
    internal void Place(Entity? parent, Scene? scene, int index = -1)
    {
        Detach();
        Parent = parent;
        if (parent != null && parent._children == NoChildren) parent._children = [];
        if ((parent != null ? parent._children : scene?.TopList) is { } siblings)
            siblings.Insert((uint)index < (uint)siblings.Count ? index : siblings.Count, this);
        if (parent != null) parent._changes++;
        if (scene != Scene) EnterScene(scene);
        Invalidate();
    }

    void Detach()
    {
        if (Parent != null) { Parent._children.Remove(this); Parent._changes++; }
        else Scene?.TopList.Remove(this);
    }

    void EnterScene(Scene? scene)
    {
        Scene = scene;
        foreach (var child in _children) child.EnterScene(scene);
    }

    /// <summary>Place among the siblings.</summary>
    public int Index
    {
        get => Siblings?.IndexOf(this) ?? 0;
        set
        {
            if (Siblings is not { } siblings || !siblings.Remove(this)) return;
            siblings.Insert(Math.Clamp(value, 0, siblings.Count), this);
            if (Parent != null) Parent._changes++;
        }
    }

    List<Entity>? Siblings => Parent != null ? Parent._children : Scene?.TopList;

    // ---- components ----

    public T Add<T>() where T : Component, new()
    {
        var component = new T();
        Attach(component);
        return component;
    }

    internal void Attach(Component component)
    {
        if (Gone) throw new InvalidOperationException($"{Name} is destroyed and takes no {component.GetType().Name}");
        Take(component);
        if (!_shown) return;
        // Whoever begins to listen also hears of what touches already.
        if (component is Shape || (component.Calls & LifeCalls.Shapes) != 0) TellShapes();
        component.Create();
        if (_shown) component.SwitchOn();
    }

    void Take(Component component)
    {
        component.Entity = this;
        _components.Add(component);
        _changes++;
        if (component is Shape shape) (_shapes ??= []).Add(shape);
        if (component is Rect rect) { RectOf = rect; Invalidate(); }
    }

    internal void Forget(Component component)
    {
        _components.Remove(component);
        _changes++;
        if (component is Shape shape) _shapes?.Remove(shape);
        if (component == RectOf) { RectOf = null; Invalidate(); }
    }

    public T GetOrAdd<T>() where T : Component, new() => Get<T>() ?? Add<T>();

    /// <summary>The first component of this class, base class or interface. A destroyed object has none.</summary>
    public T? Get<T>() where T : class
    {
        if (Gone) return null;
        foreach (var component in _components) if (component is T found) return found;
        return null;
    }

    public T Need<T>() where T : class => Get<T>() ?? throw new InvalidOperationException($"{this} has no {typeof(T).Name}");

    /// <summary>On this object or the nearest ancestor that has one.</summary>
    public T? GetAbove<T>() where T : class
    {
        for (var entity = this; entity != null; entity = entity.Parent) if (entity.Get<T>() is { } found) return found;
        return null;
    }

    /// <summary>On this object and all descendants in tree order, hidden ones included.</summary>
    public List<T> GetAll<T>(List<T>? into = null) where T : class
    {
        into ??= [];
        if (Gone) return into;
        foreach (var component in _components) if (component is T found) into.Add(found);
        foreach (var child in _children) child.GetAll(into);
        return into;
    }

    public IReadOnlyList<Component> Components => _components;

    // ---- routines ----

    internal void Own(Routine routine) => (_routines ??= []).Add(routine);
    internal void Disown(Routine routine) => _routines?.Remove(routine);
    internal void StopRoutines(Component owner)
    {
        if (_routines == null) return;
        foreach (var routine in _routines.ToArray()) if (routine.Owner == owner) routine.Stop();
    }

    // ---- end ----

    /// <summary>Missing at once for every test and query; <see cref="Component.Destroyed"/> follows at the end of the frame.</summary>
    public void Destroy()
    {
        if (Gone || _leaving) return;
        _leaving = true;
        if (_shown) Sleep();
        MarkGone();
        Detach();
    }

    void MarkGone()
    {
        Gone = true;
        foreach (var component in _components) component.MarkGone();
        foreach (var child in _children) child.MarkGone();
    }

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
    public static bool Exists([NotNullWhen(true)] this Entity? entity) => entity is { Gone: false };
    public static bool Exists([NotNullWhen(true)] this Component? component) => component is { Gone: false };
}
