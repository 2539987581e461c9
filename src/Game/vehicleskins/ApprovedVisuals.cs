namespace VantorNet.WorldBoss;

/// <summary>The desert ship in one large picture.</summary>
public sealed class DesertApprovedVisual : Component
{
    [NotBuilt] public static void ApplyModel(Entity? tank) { }
}

/// <summary>Other tanks in one large picture each.</summary>
public sealed class ApprovedVehicleVisual : Component
{
    [NotBuilt] public static void ApplyModel(Entity? tank) { }
}
