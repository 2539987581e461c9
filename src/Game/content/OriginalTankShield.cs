namespace Vantor;

/// <summary>A tank tool against electricity.</summary>
public static class OriginalTankShield
{
    [NotBuilt] public static bool Protects(TankStat? tank, DamageType damageType) => false;

    /// <summary>Switches the shield on or off. False when the tank does not carry it, or it is broken.</summary>
    public static bool Toggle(TankStat tank, ItemInstance item)
    {
        if (!tank.items.Contains(item) || item.num < 1 || item.tankSituation == TankEquipSituation.Broken) return false;
        item.toolEnabled = !item.toolEnabled;
        return true;
    }
}
