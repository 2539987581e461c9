using System.Numerics;

namespace Vantor.Engine;

/// <summary>
/// What lies where. A query sees the present: everything made, moved, hidden or destroyed before the call counts.
/// Results come in order of creation, solid and passable shapes alike; hidden and switched-off ones never.
/// </summary>
public static class Space
{
    public static Hits At(Vector3 point) => At(new Vector2(point.X, point.Y));
    public static Hits At(Vector2 point) => throw new NotImplementedException();
    public static Hits InCircle(Vector2 middle, float radius) => throw new NotImplementedException();
    public static Hits InBox(Vector2 middle, Vector2 size) => throw new NotImplementedException();

    internal static void Changed(Shape shape) { }
    internal static void Left(Shape shape) { }
    internal static void SendEvents() { }
    internal static void Clear() { }
}

/// <summary>What a query found. Walk it with foreach: its memory goes back by itself.</summary>
public ref struct Hits
{
    public readonly int Count => throw new NotImplementedException();
    public readonly Shape this[int index] => throw new NotImplementedException();
    public readonly Shape[] ToArray() => throw new NotImplementedException();
    public readonly Walker GetEnumerator() => throw new NotImplementedException();
    public readonly void Dispose() => throw new NotImplementedException();

    public ref struct Walker
    {
        public readonly Shape Current => throw new NotImplementedException();
        public bool MoveNext() => throw new NotImplementedException();
        public readonly void Dispose() => throw new NotImplementedException();
    }
}
