namespace Vantor;

/// <summary>
/// The small stats that a piece gains with its devour levels. Which ones depends on its kind; how many points depends on its instance id and on the
/// steps that the server has rolled for it, so the same piece always has the same numbers.
/// </summary>
public static class EquipmentDevourGrowth
{
    static readonly string[] Elements = ["火抗", "冰抗", "电抗", "毒抗", "音波抗", "激光抗"];

    static readonly string[] Weapon = ["速度", "命中", "暴击", "连击"], Main = ["命中", "暴击", "连击"], Computer = ["命中", "暴击", "连击", "回避"],
        Engine = ["速度", "回避", "暴抗", "连抗"];
    static readonly string[] Helmet = Armor("冰抗"), Body = Armor("激光抗"), Cloth = Armor("音波抗"), Gloves = Armor("火抗"), Shoes = Armor("毒抗"), Accessory = Armor("电抗");

    // Levels from before the server kept steps went to these. Their order decides, since a piece's id picks from them.
    static readonly string[] OldEngine = ["速度", "暴击", "命中"], OldComputer = ["暴击", "命中", "连击", "回避"],
        OldArmor = ["暴抗", "连抗", .. Elements], OldCloth = [.. OldArmor, "HP"];

    // Least and most points after so many levels without steps.
    static readonly int[] PrimaryMin = [3, 4, 6, 8, 9, 11, 12, 14, 15, 17, 18], PrimaryMax = [5, 7, 9, 11, 13, 15, 17, 19, 21, 23, 25];
    static readonly int[] ElementMin = [2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12], ElementMax = [3, 4, 5, 7, 8, 9, 10, 11, 13, 14, 15];

    /// <summary>None for what cannot grow.</summary>
    public static string[] Stats(ItemType type) => type switch
    {
        ItemType.HumanWeapon or ItemType.TankSecond or ItemType.TankSpecial => Weapon,
        ItemType.TankMain => Main,
        ItemType.TankComputer => Computer,
        ItemType.TankEngine => Engine,
        ItemType.HumanHelmet => Helmet,
        ItemType.HumanArmor => Body,
        ItemType.HumanCloth => Cloth,
        ItemType.HumanGlove => Gloves,
        ItemType.HumanShoe => Shoes,
        ItemType.HumanJewelry => Accessory,
        _ => [],
    };
    static string[] Armor(string element) => ["回避", "暴抗", "连抗", element];

    // ---- Steps: for each stat of the kind what one upgrade has brought, in hundredths of a point ----
    public static int Minimum(ItemType type) => type == ItemType.TankEngine || DataUtil.IsHumanFangju(type) ? 100 : 150;
    public static int Maximum(ItemType type) => type == ItemType.TankEngine ? 300 : 200;

    /// <param name="random">From its first number up to, not including, its second.</param>
    public static int[] Roll(ItemType type, Func<int, int, int> random) => [.. Stats(type).Select(_ => random(Minimum(type), Maximum(type) + 1))];

    /// <summary>A piece may have fewer steps than levels, never more.</summary>
    public static bool Valid(ItemType type, int level, int[][]? steps)
    {
        int stats = Stats(type).Length;
        return level is >= 0 and <= EquipmentDevourRules.MaxLevel && stats > 0
            && (steps ?? []).Length <= level
            && (steps ?? []).All(step => step?.Length == stats && step.All(grown => grown >= Minimum(type) && grown <= Maximum(type)));
    }

    // ---- Points ----
    /// <summary>Of the stat with that index, at a level that is shown. Nobody knows what levels above the present one will bring.</summary>
    public static decimal Points(string id, ItemType type, int index, int currentLevel, int[][]? steps, int shownLevel)
    {
        int recorded = steps?.Length ?? 0, unrecorded = currentLevel - recorded, shown = Math.Min(currentLevel, Math.Max(0, shownLevel));
        int existing = ExistingPoints(id, type, Stats(type)[index], Math.Min(unrecorded, shown));
        return existing + (steps ?? []).Take(shown - unrecorded).Sum(step => step[index]) / 100m;
    }

    /// <summary>After so many levels without steps.</summary>
    public static int ExistingPoints(string id, ItemType type, string stat, int levels)
    {
        bool isArmor = DataUtil.IsHumanFangju(type), isElement = Elements.Contains(stat);
        string[] grown = type switch
        {
            ItemType.HumanCloth => OldCloth,
            ItemType.TankEngine => OldEngine,
            ItemType.TankComputer => OldComputer,
            ItemType.TankMain => Main,
            _ => isArmor ? OldArmor : Weapon,
        };
        string first = Pick(grown, 17);
        uint salt = stat == first ? 71 : Seed(stat, 71);
        if (!isArmor) return Seeded(id, salt, stat, grown.Contains(stat) ? levels : 0);
        if (!isElement) return Seeded(id, salt, stat, stat is "暴抗" or "连抗" ? levels : 0);

        // One element has grown, and but for clothing a second one.
        if (!Elements.Contains(first)) first = Pick(Elements, 173);
        if (stat == first) return Seeded(id, salt, stat, levels);
        bool isSecond = type != ItemType.HumanCloth && stat == Pick([.. Elements.Where(element => element != first)], 251);
        return isSecond ? Seeded(id, Seed(stat, 71), stat, levels) : Seeded(id, salt, stat, 0);

        string Pick(string[] from, uint by) => from[Seed(id, by) % (uint)from.Length];
    }

    public static int Seeded(string id, uint salt, string stat, int levels)
    {
        var (min, max) = Elements.Contains(stat) ? (ElementMin[levels], ElementMax[levels]) : (PrimaryMin[levels], PrimaryMax[levels]);
        return min + (int)Math.Round(Seed(id, salt) / 4294967295.0 * (max - min), MidpointRounding.AwayFromZero);
    }

    /// <summary>FNV-1a over the text's 16-bit units.</summary>
    public static uint Seed(string identity, uint salt)
    {
        uint hash = salt ^ 2166136261;
        foreach (char unit in identity) hash = unchecked((hash ^ unit) * 16777619);
        return hash ^ hash >> 16;
    }
}
