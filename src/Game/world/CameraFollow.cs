namespace Vantor;

/// <summary>Keeps the world camera on its target; without one it stays where it is.</summary>
public sealed class CameraFollow : Component
{
    public Entity? target;

    protected override void LateTick()
    {
        if (target.Exists()) Entity.Position = new(target.Position.X - 0.5f, target.Position.Y, Entity.Position.Z);
    }
}
