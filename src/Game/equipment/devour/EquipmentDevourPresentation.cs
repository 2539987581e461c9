/*
 * Turns devour levels into text and small controls for the item screens. Stats builds the rows
 * that compare a piece at two levels, taking its numbers from EquipmentDevourRules and, for a
 * level not yet reached, the range of a roll from EquipmentDevourGrowth. Details and Row put a key
 * and a name line into views that exist already: they look up their own child by name, hide it,
 * and fill and show it again only when levels count. So both can be called again on the same view
 * for another item.
 */
using System.Globalization;

namespace Vantor;

/// <summary>What the player reads about devour levels.</summary>
public static class EquipmentDevourPresentation
{
    /// <summary>
    /// The same switch as in battle, so the key and the level marks disappear wherever levels do
    /// not count, as against other players.
    /// </summary>
    public static bool Active => EquipmentDevourCombat.Active;

    // ---- The stats of a piece ----
    public sealed record Stat(string Name, string Value, string Detail);

    /// <summary>All that devouring changes on a piece, at a level and compared with another one.</summary>
    /// <param name="step">Tells the change alone, else also the earlier value.</param>
    public static List<Stat> Stats(ItemInstance item, int level, int from, bool step)
    {
        List<Stat> rows = [];
        if (!EquipmentDevourRules.Supported(item) || !DataUtil.TryGetItemData(item.id, out var data)) return rows;
        bool isTank = EquipmentDevourRules.IsTank(item.itemType), isTankWeapon = DataUtil.IsTankWeapon(item.itemType);
        if (isTankWeapon || DataUtil.IsHumanWeapon(item.itemType)) Add("攻击", at => EquipmentDevourRules.Attack(data, at));
        if (item.IsFangju()) Add("防御", at => EquipmentDevourRules.Defense(data, at));
        if (isTank) Add("守备", at => EquipmentDevourRules.Guard(data, at));
        // A negative ammoNum gets no row, while zero still does.
        if (isTankWeapon && data.ammoNum >= 0) Add("弹仓", at => EquipmentDevourRules.Ammo(data, at), " 发");
        // Rounded before Add subtracts, so that the change shown equals the difference of the two
        // weights shown.
        if (isTank) Add("重量", at => Math.Round(EquipmentDevourRules.Tonnes(data, at), 2, MidpointRounding.AwayFromZero), " 吨");
        // Zip pairs by position, so both levels must give the same stats in the same order. A
        // level above the piece's own has no steps yet and goes to Preview.
        foreach (var ((stat, points), (_, old)) in EquipmentDevourRules.Bonuses(item, level).Zip(EquipmentDevourRules.Bonuses(item, from)))
            rows.Add(item.devourLevel < level ? Preview(item.itemType, stat, old) : new(stat, stat == Speed ? Effect(stat, points) : Gain(stat, points),
                step ? Gain(stat, points - old) : $"原 {Effect(stat, old)}　{Gain(stat, points - old)}"));
        return rows;

        void Add(string name, Func<int, decimal> valueAt, string unit = "")
        {
            decimal value = valueAt(level), previous = valueAt(from);
            string change = Sign(value - previous) + Plain(Math.Abs(value - previous)) + unit;
            rows.Add(new(name, Plain(value) + unit, step ? change : $"原 {Plain(previous)}{unit}　{change}"));
        }
    }

    /// <summary>The server has not rolled that level yet.</summary>
    static Stat Preview(ItemType type, string stat, decimal old)
    {
        // The bounds are hundredths of a point and cover a single upgrade, so the range is right
        // only when old belongs to the level just below. For a computer they are 1.5 and 2: with
        // 10 points of 命中 before, the row reads 4.6% ～ 4.8%.
        decimal least = EquipmentDevourGrowth.Minimum(type) / 100m, most = EquipmentDevourGrowth.Maximum(type) / 100m;
        return new(stat, $"{Effect(stat, old + least)} ～ {Effect(stat, old + most)}", $"+{Plain(least)}～{Plain(most)} 点");
    }

    const string Speed = "速度";
    /// <summary>
    /// Zero counts as a gain and gets a plus. Callers format the absolute value, or a loss would
    /// carry two signs.
    /// </summary>
    static string Sign(decimal value) => value < 0 ? "−" : "+";
    static string Plain(decimal value) => value.ToString("0.##", CultureInfo.InvariantCulture);
    /// <summary>
    /// The factors in Effect are RatePerPoint and StrongRatePerPoint of EquipmentDevourCombat as
    /// percentages, so they must change together: 12 points of 命中 give +4.8%. The upper limits that
    /// battle puts on the sums are not applied here.
    /// </summary>
    static string Gain(string stat, decimal points) => Sign(points) + Effect(stat, Math.Abs(points));
    /// <summary>What points do in battle: speed is what it is, all else are chances.</summary>
    static string Effect(string stat, decimal points) =>
        stat == Speed ? Plain(points) : (points * (stat is "命中" or "暴击" or "回避" or "暴抗" ? 0.4m : 0.5m)).ToString("0.###", CultureInfo.InvariantCulture) + "%";

    /// <summary>When all that counts.</summary>
    public static string Scope(ItemInstance item) =>
        item.itemType is ItemType.TankComputer or ItemType.TankEngine ? "装车且部件可用时生效" : item.IsFangju() ? "穿戴时生效" : "使用本武器时生效";

    // ---- In the details of an item ----
    const string DetailsKey = "EquipmentProgressDetails";

    /// <summary>The key to the devour window, in the corner of the view.</summary>
    public static void Details(Entity content, ItemInstance item)
    {
        var key = content.Find(DetailsKey);
        key?.Hide();
        if (!Active || !EquipmentDevourRules.Supported(item)) return;
        key ??= NewDetailsKey(content);
        key.Need("Text").Need<Text>().Content = $"强化属性 +{item.devourLevel}";
        var button = key.Need<Button>();
        // The key is reused from item to item, so earlier handlers must go before this item's is
        // added.
        button.Clear();
        button.Clicked += () => EquipmentDevourWindow.Inspect(item);
        key.Show();
    }

    /// <summary>The player asks for it by the button instead of the mouse.</summary>
    public static void PressDetails(Entity? content) { if (content?.Find(DetailsKey) is { Shown: true } key) key.Need<Button>().Click(); }

    static Entity NewDetailsKey(Entity content)
    {
        var key = Ui.Key(content, DetailsKey, "BR", -20, 18, 270, 62);
        Ui.KeyText(key, size: TextSize.Small);
        Ui.Cap(key, "Y", "L/R", -8, 0);
        key.Add<Button>();
        return key;
    }

    // ---- In lists of equipment ----
    /// <summary>Exchanges the name of a row for one with stars and level behind it. A name that is too long for that scrolls.</summary>
    public static void Row(Text label, ItemInstance? item)
    {
        var row = label.Entity.Find("EquipmentProgress");
        // Hidden before the check, so a reused row without an item shows just what the caller
        // wrote in the label.
        row?.Hide();
        if (!Active || item == null) return;
        row ??= Ui.Box(label.Entity, "EquipmentProgress");
        row.Show();
        label.Content = "";

        var room = label.Need<Rect>().Size;
        // All widths follow from the font size, which is held to 83% of the height. With a room of
        // 400 by 40 and font 36, size is 33, the stars take 54.45, the level 57.75, and 279.8
        // remain for the name after two gaps of 4.
        float size = MathF.Min(label.FontSize, MathF.Floor(0.83f * room.Y)), starWidth = 1.65f * size, levelWidth = 1.75f * size;
        float nameWidth = MathF.Max(0, room.X - starWidth - levelWidth - 8);
        bool hasAffix = !string.IsNullOrEmpty(item.affixId);
        // An affix counts as at least one star; without one, 0 still picks the colour of the name.
        int stars = hasAffix ? Math.Max(1, item.affixStar) : 0;

        var clip = row.Find("NameClip") ?? NewClip(row);
        Ui.Place(clip, "L", 0, 0, nameWidth, room.Y);
        var name = Part(clip, "Name", 0, nameWidth, StringUtil.GetQualityColorText((hasAffix ? StringUtil.GetNameById(item.affixId) : "") + StringUtil.GetNameById(item.id), stars));
        clip.Need<EquipmentNameScroll>().Bind(name, label.Entity.Parent!);
        Part(row, "Star", nameWidth + 4, starWidth, hasAffix ? StringUtil.GetQualityColorText(StringUtil.GetAffixStar(stars), stars) : "");
        Part(row, "Level", nameWidth + starWidth + 8, levelWidth, item.devourLevel > 0 ? $"<color=#57E7FF>+{item.devourLevel}</color>" : "");

        Text Part(Entity parent, string part, float x, float width, string content)
        {
            // Found by name first, so filling a row again changes its texts instead of adding
            // more.
            var text = parent.Find(part)?.Need<Text>() ?? Ui.Write(Ui.Box(parent, part));
            Ui.Place(text.Entity, "L", x, 0, width, room.Y);
            (text.Content, text.FontSize, text.Tint, text.Shadow, text.ShrinkTo, text.CutBelow) = (content, size, label.Tint, label.Shadow, 1, true);
            return text;
        }
    }

    static Entity NewClip(Entity row)
    {
        var clip = Ui.Box(row, "NameClip");
        clip.Add<Clipper>();
        clip.Add<EquipmentNameScroll>();
        return clip;
    }
}
