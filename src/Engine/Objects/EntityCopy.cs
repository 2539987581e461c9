namespace Vantor.Engine;

public sealed partial class Entity
{
    /// <summary>The copy that is being made of this object.</summary>
    internal Entity? Twin;

    /// <summary>
    /// Copies the tree as it is now and brings it to life: below <paramref name="parent"/>, else in the scene of <paramref name="near"/>,
    /// else in the main scene. A copy that starts hidden is not created until it is shown.
    /// </summary>
    public Entity Copy(Entity? parent = null, bool hidden = false, Entity? near = null)
    {
        var copy = Loose();
        copy.Name += "(Clone)";
        if (hidden) copy._on = false;
        if (parent != null) copy.SetParent(parent); else Scenes.Enter(copy, near?.Scene);
        return copy;
    }

    /// <summary>A copy outside every scene, with the same name.</summary>
    public Entity Loose()
    {
        try
        {
            var copy = CopyTree();
            // Only now has everything in the tree a twin to which references can point.
            CopyFields(copy);
            return copy;
        }
        finally { ForgetTwins(); }
    }

    Entity CopyTree()
    {
        var copy = new Entity(Name) { Tag = Tag, _layer = _layer, _on = _on, _position = _position, _scale = _scale, _angles = _angles };
        Twin = copy;
        copy._components.EnsureCapacity(_components.Count);
        foreach (var component in _components) copy.Take(component.MakeTwin());
        if (_children.Count == 0) return copy;
        copy._children = new(_children.Count);
        foreach (var child in _children)
        {
            var childCopy = child.CopyTree();
            childCopy.Parent = copy;
            copy._children.Add(childCopy);
        }
        return copy;
    }

    void CopyFields(Entity copy)
    {
        for (int i = 0; i < _components.Count; i++)
        {
            copy._components[i].On = _components[i].On;
            _components[i].Fields.Copy(_components[i], copy._components[i]);
        }
        for (int i = 0; i < _children.Count; i++) _children[i].CopyFields(copy._children[i]);
    }

    void ForgetTwins()
    {
        Twin = null;
        foreach (var component in _components) component.Twin = null;
        foreach (var child in _children) child.ForgetTwins();
    }
}
