namespace Vantor;

/// <summary>Keeps the world camera on its target; without one it stays where it is.</summary>
public sealed class CameraFollow : Component
{
    public Entity? target;
    /// <summary>Lower left and upper right corner of what the map draws. Following the leader, the camera stops there.</summary>
    public (Vector2 Min, Vector2 Max)? map;

    protected override void LateTick()
    {
        if (!target.Exists()) return;
        var middle = new Vector2(target.Position.X - 0.5f, target.Position.Y);
        if (map is var (min, max) && target == GameManager.instance.player)
        {
            var half = Get<WorldCamera>()!.ViewSize / 2;
            middle = new(Within(middle.X, min.X, max.X, half.X), Within(middle.Y, min.Y, max.Y, half.Y));
        }
        Entity.Position = new(middle.X, middle.Y, Entity.Position.Z);
    }

    /// <summary>A map that is smaller than the view stands in its middle.</summary>
    static float Within(float middle, float min, float max, float half) =>
        max - min < 2 * half ? (min + max) / 2 : Math.Clamp(middle, min + half, max - half);
}
