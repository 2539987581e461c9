namespace Vantor;

/// <summary>Portraits and icons. What is missing gives none.</summary>
public static class SpriteUtil
{
    // Each id is looked up once a run, also when nothing was found.
    public static readonly Dictionary<string, Sprite?> headSpriteDic = [], shuxingDic = [], tankequipDic = [], skillIconDic = [], battleIconDic = [];

    /// <summary>In the skin that the member wears.</summary>
    public static Sprite? GetHeadSprite(string? id) =>
        ActorSkinResolver.CurrentSkinId(id) is { Length: > 0 } skin && ActorSkinResolver.Of(id, skin)?.Head is { } head ? head : Load(headSpriteDic, "Image/ActorHead", id);

    /// <summary>The sign of an element (属性).</summary>
    public static Sprite? GetShuxingSprite(AttackProperty attackProperty) => Icon(shuxingDic, "shuxing0", (int)attackProperty, 0, 6);
    public static Sprite? GetShuxingSpriteWhite(AttackProperty attackProperty) => Icon(shuxingDic, "shuxingB0", (int)attackProperty, 0, 6);
    public static Sprite? GetTankDipanIcon() => Load(tankequipDic, "Image/UI", "tankequip6");
    public static Sprite? GetTankEquipIcon(ItemType itemType) => Icon(tankequipDic, "tankequip", itemType - ItemType.TankMain + 1, 1, 5);
    public static Sprite? GetSkillIcon(SkillType skillType) => Icon(skillIconDic, "skillicon", (int)skillType + 1, 1, 6);
    public static Sprite? GetBattleIcon(string? id) => Load(battleIconDic, "Image/UI", id);

    static Sprite? Icon(Dictionary<string, Sprite?> known, string name, int number, int first, int last) =>
        Load(known, "Image/UI", number >= first && number <= last ? name + number : "");
    static Sprite? Load(Dictionary<string, Sprite?> known, string folder, string? id) => PrefabUtil.Once(known, id, key => HotRes.LoadSprite(folder, key));
}
