namespace Vantor;

/// <summary>How a weapon looks in battle.</summary>
public sealed class BattleWeaponConfig : Component
{
    /// <summary>Where it is held.</summary>
    public Vector3 weaponPos;
    /// <summary>Fire at the muzzle, and what flies.</summary>
    public Entity? fireFly, fireFly2;
    /// <summary>Shown on whoever is hit.</summary>
    public Entity? defAnim;
    /// <summary>The swing of close combat.</summary>
    public Sprite[] nearAtkArr = [];
}
