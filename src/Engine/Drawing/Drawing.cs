namespace Vantor.Engine;

/// <summary>Turns what is shown in the world into the frame's list.</summary>
static class Drawing
{
    internal static void Build() { }
    internal static void Reset() { }
}
