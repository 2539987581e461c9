namespace Vantor;

/// <summary>Portraits and icons. What is missing gives none.</summary>
public static class SpriteUtil
{
    // Each id is looked up once a run, also when nothing was found.
    public static readonly Dictionary<string, Sprite?> headSpriteDic = [], shuxingDic = [], tankequipDic = [], skillIconDic = [], battleIconDic = [], battleWeaponDic = [];

    /// <summary>In the skin that the member wears.</summary>
    [NotBuilt] public static Sprite? GetHeadSprite(string? id) => null;
    /// <summary>The sign of an element (属性).</summary>
    [NotBuilt] public static Sprite? GetShuxingSprite(AttackProperty attackProperty) => null;
    [NotBuilt] public static Sprite? GetShuxingSpriteWhite(AttackProperty attackProperty) => null;
    [NotBuilt] public static Sprite? GetTankDipanIcon() => null;
    [NotBuilt] public static Sprite? GetTankEquipIcon(ItemType itemType) => null;
    [NotBuilt] public static Sprite? GetSkillIcon(SkillType skillType) => null;
    [NotBuilt] public static Sprite? GetBattleIcon(string id) => null;
    [NotBuilt] public static Sprite? GetBattleWeapon(string id) => null;
}
