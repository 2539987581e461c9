namespace Vantor;

/// <summary>Texts of the enumerations; a value without one is "未注册".</summary>
public static partial class StringUtil
{
    [NotBuilt] public static string GetItemTypeText(ItemType itemType) => "未注册";
    [NotBuilt] public static string GetTankRaceName(TankRace tankrace) => "未注册";
    [NotBuilt] public static string GetPropName(ActorProfession prof) => "未注册";
    [NotBuilt] public static string GetDistanceTypeText(WeaponDistanceType weaponDistanceType) => "未注册";
    [NotBuilt] public static string GetAttackProperty(AttackProperty attackProperty) => "未注册";
    [NotBuilt] public static string GetHoleTypeName(TankWeaponType tankWeaponType) => "未注册";
    [NotBuilt] public static string GetHoleText(TankWeaponType tankWeaponType) => "错误";
    /// <summary>Of the weapon holes 0 to 4.</summary>
    [NotBuilt] public static string GetHoleTitle(int index) => "未知";
    [NotBuilt] public static string GetEnemyBattlerType(BattlerType battlerType) => "未注册";
    [NotBuilt] public static string GetGameDifficulty(int gameDifficulty) => "未知";
    [NotBuilt] public static string GetGameSpeed(int gameSpeed) => "未知";
    [NotBuilt] public static string GetGameVolume(int gameVolume) => "未知";
    [NotBuilt] public static string GetAttackRange(AttackRange attackRange, int attackTimes) => "未注册";

    /// <summary>The item's icon.</summary>
    [NotBuilt] public static string GetIconIdByItemType(ItemType itemType) => "battleicon4";
    /// <summary>The point of a tank's battle picture from which such a weapon fires.</summary>
    [NotBuilt] public static string GetTankFirePosStr(ItemType itemType) => "firepos";

    /// <summary>The condition of a part, in its colour.</summary>
    [NotBuilt] public static string? GetSiduationWithColor(TankEquipSituation tankSituation) => null;
    [NotBuilt] public static string GetSiduationWithColor(TankEquipSituation tankSituation, string text) => text;
    /// <summary>Who may equip an item.</summary>
    [NotBuilt] public static string GetCanEquipProp(List<ActorProfession>? canEquipProp) => "";
    public static string GetMoneyName() => "金币";
    public static string GetMoneyDescription() => "金币用途非常广泛";
    [NotBuilt] public static string? GetEngineLoadAffixDescription(string affixId) => null;
}
