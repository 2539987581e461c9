using System.Numerics;

namespace Vantor.Engine;

/// <summary>Something drawn in the world, sorted by layer, order, depth (smaller z in front), then age (the younger in front).</summary>
public abstract class Drawn : Component, IWorldDrawn
{
    public int DrawLayer, Order;
    public Color Tint = Color.White;
    /// <summary>A second switch beside <see cref="Component.On"/>.</summary>
    public bool ForceOff;
    /// <summary>None draws plain.</summary>
    public Material? Material;
    MaterialValues? _values;
    /// <summary>Values of this object alone.</summary>
    public MaterialValues Values => _values ??= new();
    /// <summary>Box in the world, also while it is switched off.</summary>
    public abstract (Vector3 Min, Vector3 Max) Bounds { get; }

    /// <summary>None when there are none, so that neighbours can go out together.</summary>
    private protected MaterialValues? OwnValues => _values is { IsEmpty: false } ? _values : null;
    private protected abstract bool HasLook { get; }
    private protected abstract void Draw(in CameraView view);

    protected internal override void SwitchedOn() => Drawing.Add(this);
    protected internal override void SwitchedOff() => Drawing.Remove(this);

    int IWorldDrawn.ShownAt { get; set; }
    void IWorldDrawn.Draw(in CameraView view) => Draw(view);
    bool IWorldDrawn.Seen(in CameraView view, out int layer, out int order)
    {
        (layer, order) = (DrawLayer, Order);
        if (ForceOff || !HasLook || !view.Sees(Entity)) return false;
        var (min, max) = Bounds;
        return view.Sees(min, max);
    }

    /// <summary>The box around a flat rectangle of the object, wherever the object's turn and scale take it.</summary>
    private protected (Vector3 Min, Vector3 Max) BoundsOf(Vector2 min, Vector2 max)
    {
        ref readonly var world = ref Entity.World;
        var middle = (min + max) / 2;
        var half = (max - min) / 2;
        var at = new Vector3(
            middle.X * world.M11 + middle.Y * world.M21 + world.M41,
            middle.X * world.M12 + middle.Y * world.M22 + world.M42,
            middle.X * world.M13 + middle.Y * world.M23 + world.M43);
        var reach = new Vector3(
            MathF.Abs(half.X * world.M11) + MathF.Abs(half.Y * world.M21),
            MathF.Abs(half.X * world.M12) + MathF.Abs(half.Y * world.M22),
            MathF.Abs(half.X * world.M13) + MathF.Abs(half.Y * world.M23));
        return (at - reach, at + reach);
    }

    private protected static (Vector3 Min, Vector3 Max) BoundsOf(ReadOnlySpan<Vector3> points, in Matrix4x4 world)
    {
        if (points.IsEmpty) return (world.Translation, world.Translation);
        var min = new Vector3(float.MaxValue);
        var max = new Vector3(float.MinValue);
        foreach (var point in points)
        {
            var at = Vector3.Transform(point, world);
            min = Vector3.Min(min, at);
            max = Vector3.Max(max, at);
        }
        return (min, max);
    }
}
