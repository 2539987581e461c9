using System.Numerics;

namespace Vantor.Engine;

/// <summary>A flat view of the world, drawn into the window or into a picture.</summary>
public sealed class WorldCamera : Component
{
    /// <summary>World units from the lower to the upper edge.</summary>
    public float ViewHeight = 14;
    /// <summary>Width by height; none follows the target.</summary>
    public float? Aspect;
    public Picture? Target;
    public Color Background = Color.Black;
    /// <summary>Art pixels a world unit: the view is drawn at a whole multiple of them and smoothed down to the window's size.</summary>
    public float PixelsPerUnit = 16;
    /// <summary>One bit a layer number.</summary>
    public uint Layers = ~(1u << 30);
    /// <summary>Cameras of higher order draw later.</summary>
    public int Order;

    /// <summary>Pixels of the target from its lower left corner, with the depth as z.</summary>
    public Vector3 ToScreen(Vector3 world) => throw new NotImplementedException();
    /// <summary>0 to 1 across the view, from its lower left corner.</summary>
    public Vector2 ToView(Vector3 world) => throw new NotImplementedException();
    public Vector3 ToWorld(Vector2 view) => throw new NotImplementedException();
}
