using System.Numerics;

namespace Vantor.Engine;

/// <summary>
/// What a query found, oldest shape first. Walk it once with foreach: its memory then serves the next query.
/// Whoever needs the shapes for longer keeps <see cref="ToArray"/>.
/// </summary>
public ref struct Hits
{
    static readonly Stack<Memory> Free = [];

    /// <summary>Lent to one query at a time. The lease tells whether it is still this one's.</summary>
    sealed class Memory
    {
        public Shape[] Shapes = new Shape[16];
        public int Lease;
    }

    Memory? _memory;
    int _lease;

    public int Count { get; private set; }
    public readonly Shape this[int index] => Shapes[index];
    public readonly Shape[] ToArray() => Shapes.ToArray();
    public readonly Walker GetEnumerator() => new(this);

    readonly ReadOnlySpan<Shape> Shapes =>
        _memory == null ? []
        : _memory.Lease == _lease ? _memory.Shapes.AsSpan(0, Count)
        : throw new InvalidOperationException("These hits were already walked. Ask the space again, or keep ToArray().");

    internal void Add(Shape shape)
    {
        if (_memory == null)
        {
            _memory = Free.TryPop(out var free) ? free : new();
            _lease = _memory.Lease;
        }
        if (Count == _memory.Shapes.Length) Array.Resize(ref _memory.Shapes, Count * 2);
        int place = Count++;
        Shape[] shapes = _memory.Shapes;
        for (; place > 0 && shapes[place - 1].Age > shape.Age; place--) shapes[place] = shapes[place - 1];
        shapes[place] = shape;
    }

    public readonly void Dispose()
    {
        if (_memory == null || _memory.Lease != _lease) return;
        _memory.Lease++;
        Array.Clear(_memory.Shapes, 0, Count);
        Free.Push(_memory);
    }

    public ref struct Walker
    {
        readonly Hits _hits;
        readonly ReadOnlySpan<Shape> _shapes;
        int _index = -1;

        internal Walker(Hits hits) { _hits = hits; _shapes = hits.Shapes; }

        public readonly Shape Current => _shapes[_index];
        public bool MoveNext() => ++_index < _shapes.Length;
        public readonly void Dispose() => _hits.Dispose();
    }
}
