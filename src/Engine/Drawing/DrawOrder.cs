namespace Vantor.Engine;

/// <summary>Sorts what a camera sees: layer, order, depth (the farther first), age (the older first).</summary>
internal sealed class DrawOrder
{
    public struct Place
    {
        public ulong LayerAndOrder, DepthAndAge;
        public int Item;
    }

    Place[] _places = new Place[1024], _other = new Place[1024];
    readonly int[] _starts = new int[256];
    int _count;

    public void Clear() => _count = 0;

    public void Add(int item, int layer, int order, float depth, int age)
    {
        if (_count == _places.Length)
        {
            Array.Resize(ref _places, _count * 2);
            _other = new Place[_count * 2];
        }
        _places[_count++] = new Place
        {
            LayerAndOrder = (ulong)Rising(layer) << 32 | Rising(order),
            DepthAndAge = (ulong)~Rising(depth) << 32 | (uint)age,
            Item = item,
        };
    }

    /// <summary>
    /// Byte by byte from the lowest on, each pass keeping the order of the one before. Bytes that are the same for all need no pass:
    /// most things share their layer, their depth and the upper part of the rest.
    /// </summary>
    public ReadOnlySpan<Place> Sorted()
    {
        ulong upper = 0, lower = 0;
        for (int i = 1; i < _count; i++)
        {
            upper |= _places[i].LayerAndOrder ^ _places[0].LayerAndOrder;
            lower |= _places[i].DepthAndAge ^ _places[0].DepthAndAge;
        }
        for (int shift = 0; shift < 64; shift += 8)
            if ((lower >> shift & 0xFF) != 0) SortByByte(shift, upperHalf: false);
        for (int shift = 0; shift < 64; shift += 8)
            if ((upper >> shift & 0xFF) != 0) SortByByte(shift, upperHalf: true);
        return _places.AsSpan(0, _count);
    }

    void SortByByte(int shift, bool upperHalf)
    {
        Array.Clear(_starts);
        var from = _places.AsSpan(0, _count);
        foreach (ref readonly var place in from) _starts[Byte(place)]++;
        for (int i = 0, start = 0; i < 256; i++) (_starts[i], start) = (start, start + _starts[i]);
        foreach (ref readonly var place in from) _other[_starts[Byte(place)]++] = place;
        (_places, _other) = (_other, _places);

        int Byte(in Place place) => (int)((upperHalf ? place.LayerAndOrder : place.DepthAndAge) >> shift & 0xFF);
    }

    /// <summary>Numbers without a sign that rise as the given ones do.</summary>
    static uint Rising(int value) => (uint)value ^ 0x80000000;
    static uint Rising(float value)
    {
        uint bits = BitConverter.SingleToUInt32Bits(value + 0f);   // + 0 makes a negative zero an ordinary one
        return (bits & 0x80000000) != 0 ? ~bits : bits | 0x80000000;
    }
}
