namespace Vantor;

/// <summary>Which pieces devour which, what a level costs, and what it makes of a piece's own values.</summary>
public static class EquipmentDevourRules
{
    public const int MaxLevel = 10;
    /// <summary>Limit-break stones (破限石).</summary>
    public const string StoneId = "tjs_0001";
    /// <summary>A portion of material is one piece with the same affix, or three others.</summary>
    public const int UnitsOfPortion = 3;

    // For each upgrade, the one to level 1 first.
    static readonly int[] Chances = [90, 80, 71, 61, 52, 42, 33, 23, 14, 5], Portions = [1, 1, 2, 2, 3, 3, 4, 4, 4, 5],
        Diamonds = [20, 30, 50, 80, 100, 150, 240, 380, 580, 880];

    /// <summary>The upgrade to a level.</summary>
    /// <param name="Diamonds">On top of everything else, for an upgrade that cannot fail.</param>
    /// <param name="Success">The chance of any other, in percent.</param>
    /// <param name="Materials">Portions.</param>
    public readonly record struct Quote(int Gold, int Stones, int Factors, int Diamonds, int Success, int Materials, int Level)
    {
        public int Units => Materials * UnitsOfPortion;
    }
    public static Quote Cost(int level) => new(level * 100_000, level * 4, level * 400, Diamonds[level - 1], Chances[level - 1], Portions[level - 1], level);

    // ---- Pieces ----
    /// <summary>Whether the piece can devour and be devoured. Stacks and pieces without an id of their own cannot.</summary>
    public static bool Supported([System.Diagnostics.CodeAnalysis.NotNullWhen(true)] ItemInstance? item) =>
        item is { num: 1 } && !string.IsNullOrEmpty(item.instanceId) && DataUtil.TryGetItemData(item.id, out var data) && data.itemType == item.itemType
        && (DataUtil.IsHumanEquip(item.itemType) || IsTank(item.itemType));
    public static bool IsTank(ItemType itemType) => DataUtil.IsTankEquip(itemType);

    /// <summary>Bag, warehouse and the tanks' cargo.</summary>
    public static IEnumerable<List<ItemInstance>> Stores(SavePlayer save) => [save.items, save.warehouseList, .. save.tanks.Select(tank => tank.items)];
    public static IEnumerable<ItemInstance> Equipped(SavePlayer save) =>
        save.actors.SelectMany(actor => actor.equiped).OfType<ItemInstance>().Where(DataUtil.IsNotNull).Concat(save.tanks.SelectMany(tank => tank.Parts));
    public static int StonesIn(SavePlayer save) => Stores(save).SelectMany(store => store).Where(IsStone).Sum(stack => stack.num);
    public static bool IsStone(ItemInstance item) => item.id == StoneId && item.num > 0;

    /// <summary>All that may devour others, the bag first. A rented tank would take its parts along when it goes.</summary>
    public static ItemInstance[] Targets(SavePlayer save) =>
        [.. save.items.Concat(Equipped(save)).Except(save.tanks.Where(tank => tank.isRent).SelectMany(tank => tank.Parts))
            .Concat(Stores(save).Skip(1).SelectMany(store => store)).Where(Supported).DistinctBy(item => item.instanceId)];

    /// <summary>What may be fed to a piece, the cheapest for the player first.</summary>
    public static ItemInstance[] Materials(SavePlayer save, ItemInstance main) =>
        [.. Edible(save, main).Where(item => !SaveManager.OnlineMode || EquipmentDevourOnline.MaterialAvailable(item))
            .OrderByDescending(item => MaterialUnits(main, item)).ThenBy(item => item.devourLevel).ThenBy(item => item.affixStar)];

    /// <summary>Pieces of the same kind that nobody wears. One that lies there twice is none: nobody knows which of the two is real.</summary>
    public static IEnumerable<ItemInstance> Edible(SavePlayer save, ItemInstance main)
    {
        HashSet<string> taken = [main.instanceId, .. Equipped(save).Select(item => item.instanceId)];
        return Stores(save).SelectMany(store => store).Where(item => item.id == main.id && Supported(item) && !taken.Contains(item.instanceId))
            .GroupBy(item => item.instanceId).Where(same => same.Count() == 1).Select(same => same.Single());
    }

    public static int MaterialUnits(ItemInstance main, ItemInstance material) => (main.affixId ?? "") == (material.affixId ?? "") ? UnitsOfPortion : 1;

    // ---- Money ----
    /// <summary>As the server has told; nothing before that.</summary>
    public static (int Stones, long Diamonds) Wallet() => (EquipmentDevourOnline.Stones, EquipmentDevourOnline.Diamonds);
    /// <param name="paid">With diamonds, so that it cannot fail.</param>
    public static bool CanAfford(SavePlayer save, Quote quote, bool paid)
    {
        var (stones, diamonds) = Wallet();
        return save.gold >= quote.Gold && stones >= quote.Stones && save.legend >= quote.Factors && (!paid || diamonds >= quote.Diamonds);
    }

    // ---- What a level does: 3 percent of attack, 2.5 of all else ----
    static int Rounded(decimal value) => (int)Math.Round(value, MidpointRounding.AwayFromZero);
    public static int Scale(int white, int percent, int level) => Rounded(white * (1 + percent * 0.01m * level));
    public static int DefenseValue(int value, int level) => Rounded(value * (1 + 0.025m * level));
    public static int Attack(ItemData data, int level) => Scale(data.value, 3, level);
    /// <summary>Of gear.</summary>
    public static int Defense(ItemData data, int level) => DefenseValue(data.value, level);
    /// <summary>Of a tank's part (守备).</summary>
    public static int Guard(ItemData data, int level) => DefenseValue(data.def, level);
    /// <summary>Below 0 the weapon has no magazine.</summary>
    public static int Ammo(ItemData data, int level) => data.ammoNum < 0 ? data.ammoNum : DefenseValue(data.ammoNum, level);
    public static float Weight(ItemData data, int level) => (float)Tonnes(data, level);
    public static decimal Tonnes(ItemData data, int level) => (decimal)data.weight * (1 - 0.025m * level);

    // ---- Growth ----
    /// <summary>What the piece has in a stat with that level and these steps.</summary>
    public static decimal Points(ItemInstance? item, string stat, int level, int[][]? steps) =>
        Supported(item) && Array.IndexOf(EquipmentDevourGrowth.Stats(item.itemType), stat) is >= 0 and var index
            ? EquipmentDevourGrowth.Points(item.instanceId, item.itemType, index, level, steps, level) : 0;

    /// <summary>All stats of the piece, as they were or will surely be at a level.</summary>
    public static IEnumerable<(string Stat, decimal Points)> Bonuses(ItemInstance item, int level) => !Supported(item) ? [] : EquipmentDevourGrowth.Stats(item.itemType)
        .Select((stat, index) => (stat, EquipmentDevourGrowth.Points(item.instanceId, item.itemType, index, item.devourLevel, item.devourSteps, level)));

    /// <summary>The piece's own values in a line; empty for computers and engines.</summary>
    public static string BaseStats(ItemInstance item, int level)
    {
        if (!DataUtil.TryGetItemData(item.id, out var data)) return "";
        if (DataUtil.IsTankWeapon(item.itemType))
            return $"攻击 {Attack(data, level)}{(data.ammoNum < 0 ? "" : $"　弹仓 {Ammo(data, level)}")}　重量 {Tonnes(data, level):0.00} 吨";
        return DataUtil.IsHumanWeapon(item.itemType) ? $"攻击 {Attack(data, level)}" : item.IsFangju() ? $"防御 {Defense(data, level)}" : "";
    }
}
