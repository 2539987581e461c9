/*
 * Turns enumeration values and a few item figures into the texts and icon ids that the player
 * sees. Plain lookups cast the value to its number and read a private table through TextOf, so the
 * order of a table has to follow the numbers of its enumeration. Where the answer depends on
 * several fields or a span of values, a switch builds it; item effects, for instance, join the
 * element's text with that of the attack range. Colours and the names of things come from the
 * other halves of this partial class. Nothing here changes state.
 */
namespace Vantor;

/// <summary>Texts of the enumerations; a value without one is "未注册".</summary>
public static partial class StringUtil
{
    /// <summary>
    /// Read by the number of the ItemType: a member inserted there shifts the later labels unless
    /// this list gets an entry at the same place.
    /// </summary>
    static readonly string[] ItemTypes =
        ["一般", "重要", "工具", "回复", "战具", "武器", "头盔", "护甲", "体用防具", "手套", "鞋子", "饰品", "装甲片", "战车工具", "主炮", "副炮", "特装", "控制装置", "引擎"];
    /// <summary>
    /// In the order of TankRace, from Airborne at 0 to Biochemical at 6.
    /// </summary>
    static readonly string[] TankRaces = ["空降坦克", "轮式战车", "装甲车", "轻型坦克", "中型坦克", "重型坦克", "生化坦克"];
    static readonly string[] Professions = ["猎人", "护士", "机械师", "士兵", "摔跤手", "舞斗家", "艺术家", "犬", "熊"];
    static readonly string[] Distances = ["近距离用", "中距离用", "远距离用", "对空能力", "对水能力", "对地能力"];
    /// <summary>
    /// Seven entries, the same 0 to 6 that SpriteUtil accepts for element icons; a further element
    /// needs both extended.
    /// </summary>
    static readonly string[] Elements = ["通常", "火焰", "冷气", "电击", "音波", "毒气", "激光"];
    static readonly string[] HoleTypes = ["无", "主炮类型", "副炮类型", "特装类型"];
    static readonly string[] Holes = ["穴一", "穴二", "穴三", "穴四", "穴五"];
    /// <summary>
    /// Index 2 repeats the fallback text to hold its place, so that 3 still reads "坦克".
    /// </summary>
    static readonly string[] Kinds = ["生物", "机械", "未注册", "坦克"];

    /// <summary>
    /// The cast turns a negative number into a huge one (-1 becomes 4294967295), so a single
    /// comparison rejects values below and above the table.
    /// </summary>
    static string TextOf(string[] texts, int value, string otherwise = "未注册") => (uint)value < texts.Length ? texts[value] : otherwise;

    public static string GetItemTypeText(ItemType itemType) => TextOf(ItemTypes, (int)itemType);
    /// <summary>What food, tools, grenades, shells and armour packs do, by their own numbers; empty for all else.</summary>
    public static string GetItemEffect(ItemData item) => item switch
    {
        { itemType: ItemType.HumanRecover, value: > 0 } => $"HP回复{item.value}",
        { itemType: ItemType.HumanBattle } => $"{GetAttackProperty(item.attackProperty)}{item.value}，{GetAttackRange(item.attackRange, item.attackTimes)}",
        { itemType: ItemType.TankAmmo } => $"{GetAttackProperty(item.attackProperty)}，{GetAttackRange(item.attackRange, item.attackTimes)}",
        { itemType: ItemType.HumanTool, value: > 0 } => $"管用{item.value}步",
        { itemType: ItemType.TankArmor } => $"装甲片{item.value}枚",
        _ => "",
    };
    public static string GetTankRaceName(TankRace tankrace) => TextOf(TankRaces, (int)tankrace);
    public static string GetPropName(ActorProfession prof) => TextOf(Professions, (int)prof);
    public static string GetDistanceTypeText(WeaponDistanceType weaponDistanceType) => TextOf(Distances, (int)weaponDistanceType);
    public static string GetAttackProperty(AttackProperty attackProperty) => TextOf(Elements, (int)attackProperty);
    public static string GetHoleTypeName(TankWeaponType tankWeaponType) => TextOf(HoleTypes, (int)tankWeaponType);
    /// <summary>
    /// Shares its table with GetHoleTypeName; only the text for a number outside it differs.
    /// </summary>
    public static string GetHoleText(TankWeaponType tankWeaponType) => TextOf(HoleTypes, (int)tankWeaponType, "错误");
    /// <summary>Of the weapon holes 0 to 4.</summary>
    public static string GetHoleTitle(int index) => TextOf(Holes, index, "未知");
    public static string GetEnemyBattlerType(BattlerType battlerType) => TextOf(Kinds, (int)battlerType);
    public static string GetGameVolume(int gameVolume) => TextOf(["静音", "中等", "最大"], gameVolume, "未知");

    public static string GetAttackRange(AttackRange attackRange, int attackTimes)
    {
        // The second text is the prefix for repeated attacks. Empty still allows a count, while
        // null marks an unknown range and suppresses it.
        var (once, more) = attackRange switch
        {
            AttackRange.SingleEnemy => ("敌单体", ""),
            AttackRange.AllEnemy => ("敌全体", "全"),
            AttackRange.SectorEnemy => ("扇形", "扇"),
            AttackRange.CircleEnemy => ("圆形", "圆"),
            AttackRange.ThroughEnemy => ("贯穿", "穿"),
            _ => ("未注册", null),
        };
        // Three attacks on AllEnemy give "全3连射" and on SingleEnemy "3连射"; with 0 or 1 the plain
        // range text stays.
        return attackTimes < 2 || more == null ? once : $"{more}{attackTimes}连射";
    }

    /// <summary>The item's icon.</summary>
    public static string GetIconIdByItemType(ItemType itemType) => itemType switch
    {
        ItemType.HumanWeapon => "battleicon1",
        ItemType.HumanRecover => "battleicon2",
        ItemType.HumanBattle => "battleicon3",
        >= ItemType.HumanHelmet and <= ItemType.HumanJewelry => "humanEquip" + (itemType - ItemType.HumanHelmet + 1),
        >= ItemType.TankMain and <= ItemType.TankEngine => "teicon" + (itemType - ItemType.TankMain + 1),
        ItemType.TankArmor or ItemType.TankTool => "teicon6",
        _ => "battleicon4",
    };
    /// <summary>The point of a tank's battle picture from which such a weapon fires.</summary>
    public static string GetTankFirePosStr(ItemType itemType) => itemType switch
    {
        ItemType.TankMain => "firepos1",
        ItemType.TankSecond => "firepos2",
        ItemType.TankSpecial => "firepos3",
        _ => "firepos",
    };

    /// <summary>The condition of a part, in its colour.</summary>
    public static string? GetSiduationWithColor(TankEquipSituation tankSituation) => tankSituation switch
    {
        TankEquipSituation.OK => GetSiduationWithColor(tankSituation, "OK"),
        TankEquipSituation.Injure => GetSiduationWithColor(tankSituation, "损"),
        TankEquipSituation.Broken => GetSiduationWithColor(tankSituation, "坏"),
        _ => null,
    };
    /// <summary>
    /// Colours a text of the caller's choice. An unknown condition returns it untagged, where the
    /// overload without a text gives null.
    /// </summary>
    public static string GetSiduationWithColor(TankEquipSituation tankSituation, string text) => tankSituation switch
    {
        TankEquipSituation.OK => GetColorTextGreenTanksiduation(text),
        TankEquipSituation.Injure => GetColorTextYellowTanksiduation(text),
        TankEquipSituation.Broken => GetColorTextRedTanksiduation(text),
        _ => text,
    };
    /// <summary>Who may equip an item.</summary>
    public static string GetCanEquipProp(List<ActorProfession>? canEquipProp) =>
        canEquipProp == null ? "" : canEquipProp.Contains(ActorProfession.All) ? "无限制" : string.Join(",", canEquipProp.Select(GetPropName));
    /// <summary>
    /// Null when the affix favours no kind of chassis. The rate is the constant that GetAffixWeight
    /// calculates with, so text and effect change together: 0.025 shows as "2.5%", per star and not
    /// multiplied out.
    /// </summary>
    public static string? GetEngineLoadAffixDescription(string affixId) =>
        TankConfig.GetEngineLoadAffixRace(affixId) is { } race ? GetTankRaceName(race) + $"积载量提升{TankConfig.EngineLoadRatePerStar * 100:0.#}%×星数" : null;
}
