using System.Numerics;

namespace Vantor.Engine;

/// <summary>
/// A component that listens to mouse and touch. An event goes to the topmost element that catches, and from there to the nearest
/// listener at or above it. "Up" goes to where the press began. Touches have ids from 0, the mouse a negative one.
/// </summary>
public interface IPointer
{
    void PointerDown(int id) { }
    void PointerUp(int id) { }
    void PointerEnter(int id) { }
    void PointerExit(int id) { }
    /// <summary>Pressed and released on the same listener.</summary>
    void PointerClick(int id) { }
}

/// <summary>Mouse and touches in pixels of the window, from its upper left corner. The window reports them, tests move them.</summary>
public static class Pointer
{
    public const int Mouse = -1;
    public static void Down(int id, Vector2 at) => throw new NotImplementedException();
    public static void Move(int id, Vector2 at) => throw new NotImplementedException();
    public static void Up(int id, Vector2 at) => throw new NotImplementedException();
    public static void Wheel(float steps, Vector2 at) => throw new NotImplementedException();
    public static bool IsDown(int id) => throw new NotImplementedException();
    /// <summary>The press began on something that listens, so it may slide on to another button.</summary>
    public static bool BeganOnListener(int id) => throw new NotImplementedException();
    public static Vector2 Place(int id) => throw new NotImplementedException();

    internal static void Deliver() { }
    internal static void Reset() { }
}
