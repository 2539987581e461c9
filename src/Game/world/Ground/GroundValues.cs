namespace Vantor;

/// <summary>
/// Arrays with a value for each pixel of an area, for whoever paints one block. They go from layer to layer and from block to block: a
/// fast drive would else throw away hundreds of megabytes a minute. While no ground is painted, nothing keeps them in memory.
/// </summary>
sealed class GroundValues
{
    static readonly WeakReference<Stack<GroundValues>> _unused = new([]);

    readonly List<Array> _free = [], _taken = [], _kept = [];

    public static GroundValues Borrow()
    {
        lock (_unused) return _unused.TryGetTarget(out var all) && all.TryPop(out var values) ? values : new();
    }

    public T[] Take<T>()
    {
        // The exact type: to the runtime an int[] is also a uint[].
        int last = _free.FindLastIndex(array => array.GetType() == typeof(T[]));
        T[] result;
        if (last < 0) result = new T[GroundArea.Pixels];
        else
        {
            result = (T[])_free[last];
            _free.RemoveAt(last);
            Array.Clear(result);
        }
        _taken.Add(result);
        return result;
    }

    /// <summary>Whoever has taken it needs it for the whole block.</summary>
    public T[] Keep<T>(T[] taken)
    {
        _taken.Remove(taken);
        _kept.Add(taken);
        return taken;
    }

    public void TakeBack() => Free(_taken);

    public void Return()
    {
        Free(_taken);
        Free(_kept);
        lock (_unused)
        {
            if (!_unused.TryGetTarget(out var all)) _unused.SetTarget(all = []);
            all.Push(this);
        }
    }

    void Free(List<Array> arrays)
    {
        _free.AddRange(arrays);
        arrays.Clear();
    }
}
