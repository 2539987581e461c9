namespace Vantor;

/// <summary>Shows a tank's picture with its weapons.</summary>
public static partial class TransformUtil
{
    [NotBuilt] public static void SetTankInstance(Entity tankobj, TankStat tankStat) { }
    [NotBuilt] public static void SetTankInstance(Entity tankobj, TankWeaponType[] holeTypes) { }
    /// <summary>The child of that name, else the first whose name begins with it.</summary>
    [NotBuilt] public static Entity? FindHolePart(Entity? hole, string? showname) => null;
}
