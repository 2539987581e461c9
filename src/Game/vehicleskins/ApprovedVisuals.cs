namespace VantorNet.WorldBoss;

/// <summary>The desert ship in one large picture.</summary>
public sealed class DesertApprovedVisual : Component
{
    [NotBuilt] public static void ApplyModel(Entity? tank) { }
    /// <summary>The muzzles of a kind of weapon.</summary>
    [NotBuilt] public List<Entity> Parts(int category) => [];
}

/// <summary>Other tanks in one large picture each.</summary>
public sealed class ApprovedVehicleVisual : Component
{
    [NotBuilt] public static void ApplyModel(Entity? tank) { }
    [NotBuilt] public Entity? Muzzle(int category) => null;
}
