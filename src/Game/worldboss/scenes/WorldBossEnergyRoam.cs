namespace Vantor;

/// <summary>Strolls over the cells of its region. It has waited for a hunter: when one comes near, it stands still and looks at him.</summary>
public sealed class WorldBossEnergyRoam : NpcWalker
{
    const float ShortestRest = 1.5f, LongestRest = 3.5f, Reach = 0.2f, Sight = 3.5f;
    static readonly string[] Ways = ["Up", "Right", "Down", "Left"];

    public WbEnergyRegion region = new();
    double _nextStep;

    bool IsWalking => !GameManager.SamePlace(Entity.Position, targetPosition);

    protected override void Created() => moveSpeed = 2;

    protected override void ChooseStep()
    {
        if (World.player.Exists() && Distance(World.player!.Position, Entity.Position) <= Sight)
        {
            var way = World.player.Position - Entity.Position;
            directionRecord = MathF.Abs(way.X) > MathF.Abs(way.Y) ? way.X > 0 ? "Right" : "Left" : way.Y > 0 ? "Up" : "Down";
            return;
        }
        if (GameTime.Now < _nextStep) return;
        _nextStep = GameTime.Now + float.Lerp(ShortestRest, LongestRest, Random.Shared.NextSingle());
        Step(Ways[Random.Shared.Next(Ways.Length)]);
    }

    protected override bool CanStepOn(Vector3 cell, Vector3 direction)
    {
        var onMap = Entity.Parent!.ToLocal(cell);
        return region.Allows((int)MathF.Floor(onMap.X), (int)MathF.Floor(onMap.Y)) && TransformUtil.CanMoveForMoveArround(cell, direction);
    }

    /// <summary>The figure that is just walking into that cell, or out of it: between two cells it lies on neither.</summary>
    public static Entity? MovingTalkTarget(Vector3 facePosition)
    {
        foreach (var shape in Space.InCircle(new(facePosition.X, facePosition.Y), Reach)) if (shape.Get<WorldBossEnergyRoam>() is { IsWalking: true }) return shape.Entity;
        return null;
    }
}
