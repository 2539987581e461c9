namespace Vantor;

/// <summary>Walking pictures of the special tanks.</summary>
public static class ApprovedTankMapSprites
{
    [NotBuilt] public static void Apply(TankConfig? config) { }
}

/// <summary>How menus show the tanks that are bought with diamonds.</summary>
public static class DiamondTankPresentation
{
    [NotBuilt] public static Sprite? Portrait(TankConfig? config) => config?.lookChu;
    /// <summary>Their details have a picture, and other places.</summary>
    [NotBuilt] public static void UpdateDetail(Entity content, TankConfig config) { }
    [NotBuilt] public static void AlignPveFormation(BattleManager battle) { }
    // Their models in battle are larger, and hang lower.
    [NotBuilt] public static void ApplyBattleScale(Entity instance, string chassis) { }
    [NotBuilt] public static void PlaceBattleModel(Entity instance, string chassis) { }
    [NotBuilt] public static Vector3 BattleModelOffset(Battler unit) => Vector3.Zero;
    public static bool IsDiamond(string? chassisId) => chassisId is "tank_smzz" or "tank_xslm" or "tank_ltcj";
}
