/*
 * Puts a template back to the state it had when the record was made, without replacing its
 * objects. The constructor takes a loose copy of the tree for the values, and lists the live
 * components and children to know which ones belong. PutBack walks the tree twice: first to
 * restore the structure and pair each copy with its live twin, then to write the values back.
 */
using System.Runtime.InteropServices;

namespace Vantor.Engine;

public sealed partial class Entity
{
    /// <summary>
    /// A template as it was read. Rules write into templates; a test puts them back, and whoever holds the template,
    /// a child or a component of it holds the right one still.
    /// </summary>
    internal sealed class FirstState
    {
        readonly Entity _live;
        /// <summary>
        /// The live components in their first order; index i here belongs to index i in
        /// Copy._components.
        /// </summary>
        readonly Component[] _components;
        readonly FirstState[] _children;

        public FirstState(Entity live) : this(live, live.Loose()) { }

        FirstState(Entity live, Entity copy)
        {
            (_live, Copy) = (live, copy);
            _components = [.. live._components];
            _children = live.ChildCount == 0 ? [] : [.. live._children.Select((child, index) => new FirstState(child, copy._children[index]))];
        }

        /// <summary>Never written to.</summary>
        public Entity Copy { get; }

        public void PutBack()
        {
            // The whole tree has its structure and twins before the first field is copied, and the
            // twins go only after the last.
            PutBackTree();
            PutBackFields();
            Copy.ForgetTwins();
        }

        void PutBackTree()
        {
            if (_live.Gone) Log.Error($"the template {_live} was destroyed: hide it instead, others use it too");
            Copy.Twin = _live;
            if (!CollectionsMarshal.AsSpan(_live._components).SequenceEqual(_components))
            {
                foreach (var component in _live._components.Except(_components).ToArray()) _live.Forget(component);
                foreach (var component in _components.Except(_live._components).ToArray()) _live.Take(component);
                // Forget and Take handle just the differences; refilling the list also restores
                // the order, as when A, B had become B, A.
                _live._components.Clear();
                _live._components.AddRange(_components);
            }
            for (int i = 0; i < _components.Length; i++) Copy._components[i].Twin = _components[i];

            if (_live._children.Count == _children.Length && _children.Length == 0) return;
            foreach (var child in _live._children.ToArray())
                if (!_children.Any(first => first._live == child)) child.SetParent(null);
            for (int i = 0; i < _children.Length; i++)
            {
                // Going upwards, the places below i are already right, so a child that was moved
                // or taken away returns to its own index.
                if (_live.Child(i) != _children[i]._live) _children[i]._live.SetParent(_live, index: i);
                _children[i].PutBackTree();
            }
        }

        void PutBackFields()
        {
            (_live.Name, _live.Tag, _live._layer, _live._on) = (Copy.Name, Copy.Tag, Copy._layer, Copy._on);
            if (_live._position != Copy._position || _live._scale != Copy._scale || _live._angles != Copy._angles)
            {
                (_live._position, _live._scale, _live._angles) = (Copy._position, Copy._scale, Copy._angles);
                _live.Invalidate();
            }
            for (int i = 0; i < _components.Length; i++)
            {
                _components[i].On = Copy._components[i].On;
                _components[i].Fields.Copy(Copy._components[i], _components[i]);
            }
            foreach (var child in _children) child.PutBackFields();
        }
    }
}
