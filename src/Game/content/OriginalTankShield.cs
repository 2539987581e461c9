namespace Vantor;

/// <summary>A tank tool against electricity.</summary>
public static class OriginalTankShield
{
    [NotBuilt] public static bool Protects(TankStat? tank, DamageType damageType) => false;
}
