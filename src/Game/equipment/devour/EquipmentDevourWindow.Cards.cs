/*
 * Draws the window from a few shared fields: main, selected, page, category, searchText,
 * enhancedOnly and message. Whoever changes one of them calls Show, which closes any overlay and
 * redraws either the list of possible eaters, while main is null, or the chosen eater with its
 * food. Both ways go through ShowPage, which cuts the page into _items, and ShowCard, which fills
 * the card of the same index. Walk then lays out the rows the cursor moves through and ties each
 * card to Select.
 */
namespace Vantor;

/// <summary>The cards: pieces that can devour, or one of them and its food.</summary>
public sealed partial class EquipmentDevourWindow
{
    /// <summary>
    /// Two rows of four cards. With an eater chosen, a page holds one food less, since the eater
    /// takes the first card.
    /// </summary>
    const int PageSize = 8;
    /// <summary>
    /// The index is the value of category: 0 lets everything through, 1 is human gear, 2 is tank
    /// gear.
    /// </summary>
    static readonly string[] Categories = ["全部", "人类装备", "战车装备"];

    /// <summary>What lies on the cards.</summary>
    ItemInstance[] _items = [];
    int _pages;
    protected override int Pages => _pages;

    /// <summary>
    /// Null unless the cursor stands on a card. Card numbers and indexes in _items must stay the
    /// same for this to give the right piece.
    /// </summary>
    ItemInstance? ItemAtCursor => Stop is { Key: var key } && IsCard(key) ? _items[CardIndex(key)] : null;

    public override void Show()
    {
        CloseModal();
        Screen.Show();
        bool isChoosing = main == null;
        (Screen.Need("Search").On, Screen.Need("Foot").On, Screen.Need("Task").On, Screen.Need("Upgrade").On) = (isChoosing, isChoosing, !isChoosing, !isChoosing);
        // Going back is one step at a time: from the food to the choice of an eater, and from
        // there out of the window.
        cancel = isChoosing ? Close : ChooseMain;
        if (main == null) ShowTargets(); else ShowMaterials(main);
    }

    // ---- The piece ----

    void ChooseMain()
    {
        main = null;
        page = 0;
        ClearSelection();
        Show();
        // Row 0 is the filter key above the list, so row 1 is where the cards begin.
        MoveTo(1, 0);
    }

    /// <summary>
    /// The message goes too, because it speaks about the selection that has just been dropped.
    /// </summary>
    void ClearSelection()
    {
        selected.Clear();
        message = null;
    }

    /// <summary>
    /// The middle comparison reads as (category == 2) == IsTank: with category 1 the left side is
    /// false, so pieces that are not tank gear pass. An empty search text is contained in any name
    /// and so filters nothing.
    /// </summary>
    ItemInstance[] SearchTargets() => [.. EquipmentDevourRules.Targets(Save).Where(item =>
        (category == 0 || category == 2 == EquipmentDevourRules.IsTank(item.itemType)) && (!enhancedOnly || item.devourLevel > 0)
        && ItemName(item).Contains(searchText.Trim(), StringComparison.OrdinalIgnoreCase))];

    void ShowTargets()
    {
        var found = SearchTargets();
        ShowPage(found, PageSize, $"共 {found.Length} 件", "没找到符合条件的装备");
        var tabs = Screen.Need("Search/Kinds");
        for (int i = 0; i < Categories.Length; i++)
        {
            // The children of the tabs come in two runs: first the lit plates, then, from
            // Categories.Length on, the words in the same order.
            tabs.Child(i)!.On = i == category;
            tabs.Child(Categories.Length + i)!.Need<Text>().Tint = i == category ? ConstantSet.selectedRed : Color.Black;
        }
        var enhanced = Screen.Need("Search/Enhanced");
        enhanced.Need<Plate>().normal = Ui.Art(enhancedOnly ? "key_lit" : "key");
        for (int i = 0; i < _items.Length; i++) ShowCard(i, badge: "", EquipmentDevourRules.IsTank(_items[i].itemType) ? Categories[2] : Categories[1]);
        Walk([(enhanced, ToggleEnhanced)], CardRow(0), CardRow(1));
    }

    void ToggleEnhanced()
    {
        (enhancedOnly, page) = (!enhancedOnly, 0);
        Show();
    }

    // ---- Its food ----

    void ShowMaterials(ItemInstance eater)
    {
        // At the top level there is no next quote: Cost(11) would read past the end of its tables.
        // That is why the food list, the upgrade panel and UpgradeKeys are all skipped when this
        // is true.
        bool isDone = eater.devourLevel >= EquipmentDevourRules.MaxLevel;
        var food = isDone ? [] : EquipmentDevourRules.Materials(Save, eater);
        ShowPage(food, PageSize - 1, $"材料 {food.Length} 件", isDone ? $"已达到强化上限 +{EquipmentDevourRules.MaxLevel}" : "没有可用的同型号装备");
        // Put in front after paging, so the eater is card 0 on each page and is not counted among
        // the materials.
        _items = [eater, .. _items];
        for (int i = 0; i < _items.Length; i++)
        {
            var item = _items[i];
            bool isSame = EquipmentDevourRules.MaterialUnits(eater, item) == EquipmentDevourRules.UnitsOfPortion;
            ShowCard(i, item == eater ? "主装备" : selected.Contains(item) ? "✓ 材料" : "", isSame ? "同词缀，一件抵一份" : "异词缀，三件抵一份");
        }
        Screen.Need("Upgrade").On = !isDone;
        Walk(CardRow(0), CardRow(1), isDone ? [] : UpgradeKeys(eater));
    }

    /// <summary>
    /// What the selection is worth to main, which must be set: 3 for a piece with the same affix, 1
    /// for another. One of the former and two of the latter make 5.
    /// </summary>
    int Units() => selected.Sum(item => EquipmentDevourRules.MaterialUnits(main!, item));

    /// <summary>A click on a card.</summary>
    void Select(ItemInstance item)
    {
        message = null;
        if (item == main) { ChooseMain(); return; }
        if (main == null)
        {
            (main, page) = (item, 0);
            Show();
            // Card 0 is the eater itself, so the cursor goes to the second card, the first food.
            MoveTo(0, 1);
            return;
        }
        // Remove tells whether the piece was selected, so a second click takes it out again, and
        // just a new one is checked against the limit.
        if (!selected.Remove(item))
        {
            // Refuses what would overshoot, since UpgradeKeys wants the exact number of units. For
            // level 1 that is 3: with two pieces of another affix chosen (2), one with the same
            // affix would make 5 and is turned down, while a third of another affix fits.
            if (Units() + EquipmentDevourRules.MaterialUnits(main, item) > EquipmentDevourRules.Cost(main.devourLevel + 1).Units) message = "材料已足够";
            else selected.Add(item);
        }
        Show();
    }

    /// <summary>What the next step takes, and the two ways to it.</summary>
    (Entity, Action)[] UpgradeKeys(ItemInstance eater)
    {
        var quote = EquipmentDevourRules.Cost(eater.devourLevel + 1);
        bool isFull = Units() == quote.Units, normal = EquipmentDevourRules.CanAfford(Save, quote, false), paid = EquipmentDevourRules.CanAfford(Save, quote, true);
        // Missing means come first, but not before the materials are complete; then the message of
        // the last click or upgrade, and failing that the progress. Whoever can pay the sure way
        // can pay the normal one too, so the second case means that diamonds alone are short.
        string hint = isFull && !normal ? "强化资源不足" : isFull && !paid ? "钻石不足，可普通强化" : message ?? MaterialProgress(quote.Materials);
        var step = Screen.Need("Upgrade");
        Say(step, "Step", $"+{eater.devourLevel} → +{quote.Level}");
        Say(step, "Hint", hint);
        Say(step, "Cost", $"{quote.Gold / 10000} 万金币　·　{quote.Stones} 破限石　·　{quote.Factors:N0} 因子");
        return [Key("Normal", $"普通强化 {quote.Success}%", normal, isPaid: false), Key("Paid", $"必成 +{quote.Diamonds} 钻", paid, isPaid: true)];

        (Entity, Action) Key(string name, string word, bool isAffordable, bool isPaid)
        {
            bool isUsable = isFull && isAffordable && Available;
            var key = Ui.Usable(step.Need(name), isUsable);
            Say(key, "Text", word);
            // The key stays in the walk even when unusable, so the action checks again and does
            // nothing then.
            return (key, () => { if (isUsable) Confirm(isPaid); });
        }
    }

    string MaterialProgress(int required)
    {
        // Units are thirds of a portion: 5 gives "1 又 2/3", 2 gives "2/3", 3 gives "1".
        var (whole, rest) = Math.DivRem(Units(), EquipmentDevourRules.UnitsOfPortion);
        string amount = rest == 0 ? $"{whole}" : whole > 0 ? $"{whole} 又 {rest}/3" : $"{rest}/3";
        return $"材料 {amount} / {required} 份";
    }

    // ---- Cards ----

    void ShowPage(ItemInstance[] all, int size, string count, string nothing)
    {
        (_, _pages) = all.ToList().Page(page, size);
        // The list may have fewer pages than when page was set, so it is pulled back before the
        // cut below uses it.
        page = Math.Min(page, _pages - 1);
        _items = [.. all.Skip(page * size).Take(size)];
        // Cards left over from a fuller page would stay visible otherwise; ShowCard brings back
        // those in use.
        for (int i = 0; i < PageSize; i++) Screen.Need("Card" + i).Hide();
        Say(Screen, "Count", count);
        Say(Screen, "Nothing", all.Length == 0 ? nothing : "");
        Screen.Need("Page").On = _pages > 1;
        Say(Screen, "Page/Page", Paging.Label(page, _pages));
    }

    protected override void TurnPage(int step)
    {
        Screen.Need(step < 0 ? "Page/Left" : "Page/Right").Need<BtnAnim>().Active();
        page = Paging.Next(page, step, _pages);
        Show();
    }

    (Entity, Action)[] CardRow(int row) => [.. _items.Skip(4 * row).Take(4).Select((item, i) => (Screen.Need("Card" + (4 * row + i)), (Action)(() => Select(item))))];

    /// <param name="badge">On a red plate; without one the card says what it is.</param>
    void ShowCard(int index, string badge, string kind)
    {
        var (card, item) = (Screen.Need("Card" + index), _items[index]);
        card.Show();
        Say(card, "Name", StringUtil.GetQualityColorText(ItemName(item), StarsOf(item)));
        card.Need("Picture").Need<Image>().Sprite = DataUtil.itemDataDic[item.id].GetSprite();
        Say(card, "Stars", StarsOf(item) > 0 ? $"★{StarsOf(item)}" : "");
        Say(card, "Level", item.devourLevel > 0 ? $"+{item.devourLevel}" : "");
        card.Need("Badge").On = badge != "";
        Say(card, "Badge/Text", badge);
        Say(card, "Kind", badge == "" ? kind : "");
    }

    /// <summary>Below the list: the values of the piece under the cursor.</summary>
    protected override void ShowChosen() { if (main == null && !Asks) Say(Screen, "Foot/Stats", ItemAtCursor is { } item ? Stats(item, item.devourLevel) : ""); }

    // ---- Texts ----

    static int StarsOf(ItemInstance item) => string.IsNullOrEmpty(item.affixId) ? 0 : Math.Max(1, item.affixStar);
    /// <summary>With its affix. The longest name of all is shortened.</summary>
    static string ItemName(ItemInstance item) =>
        (string.IsNullOrEmpty(item.affixId) ? "" : StringUtil.GetNameById(item.affixId)) + (item.id == "lqc_pao815" ? "815炮" : StringUtil.GetNameById(item.id));
    static string Rank(ItemInstance item) => $"{item.affixStar} 星　+{item.devourLevel}";
    static string BonusLine(ItemInstance item, int level) => string.Join("　", EquipmentDevourRules.Bonuses(item, level).Select(bonus => $"{bonus.Stat} {bonus.Points}"));
    /// <summary>
    /// Computers and engines have no values of their own here, so they show the bonuses without a
    /// leading gap.
    /// </summary>
    static string Stats(ItemInstance item, int level) => EquipmentDevourRules.BaseStats(item, level) is { Length: > 0 } own ? own + "　" + BonusLine(item, level) : BonusLine(item, level);
}
