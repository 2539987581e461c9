/*
 * Shows one page of cards for the chosen family and lets the player pick two to merge. Input
 * changes fields such as _family, _page, firstId and secondId, then calls Show, which drops chosen
 * cards that are gone, rebuilds _cards and draws them. Show ends in ShowPair when two cards are
 * chosen and in ShowFoot otherwise, and these decide through Walk what the cursor can reach. While
 * busy it can reach nothing, and while a request is pending only the key that sends it again.
 */
using VantorNet.WorldBoss;

namespace Vantor;

/// <summary>The cards, and the two that are to become one.</summary>
public sealed partial class WorldBossVehicleSkinMenu
{
    const int PageSize = 8;
    /// <summary>
    /// The positions carry meaning. _family indexes Families, where 0 stands for all kinds, and the
    /// stored sort number indexes Modes and picks the branch in Ordered, so a new order here would
    /// change what saved settings mean.
    /// </summary>
    static readonly string[] Families = ["", "crimson", "thunder", "desert", "no6"], Modes = ["星级从高到低", "星级从低到高", "按皮肤名称", "按获得顺序"];

    int _family, _page, _pages;
    string _hint = "";
    WbVehicleSkin[] _cards = [];
    /// <summary>
    /// Ids rather than cards, so a choice survives new data from the server and is looked up again
    /// with Find. secondId is only set while there is a first, and the order matters: MainOf
    /// prefers the first when stars are equal.
    /// </summary>
    string? firstId, secondId;

    protected override int Pages => _pages;
    static WbVehicleSkin? Find(string? id) => Array.Find(State.skins ?? [], card => card.id == id);
    WbVehicleSkin? CardAtCursor => Stop is { Key: var key } && IsCard(key) ? _cards[CardIndex(key)] : null;

    // ---- What the player has arranged, for each account ----

    string Kept(string what) => $"vehicle-skin-warehouse.z{NetSession.ServerId}.{_account}.{what}";
    bool IsPinned(WbVehicleSkin card) => Settings.GetInt(Kept("pin." + card.id)) == 1;
    /// <summary>
    /// The stored number is clamped because it indexes Modes and may lie outside it.
    /// </summary>
    int SortMode => Math.Clamp(Settings.GetInt(Kept("sort")), 0, Modes.Length - 1);

    void TogglePin(WbVehicleSkin card)
    {
        string key = Kept("pin." + card.id);
        // Unpinning deletes the entry instead of storing 0, so the settings keep entries for
        // pinned cards only.
        if (IsPinned(card)) Settings.Delete(key); else Settings.SetInt(key, 1);
        Settings.Write();
    }

    void ChangeOrder()
    {
        Settings.SetInt(Kept("sort"), (SortMode + 1) % Modes.Length);
        Settings.Write();
        _page = 0;
        Show();
    }

    IEnumerable<WbVehicleSkin> Ordered()
    {
        // Descending order puts true before false, so pinned cards lead in every mode and the
        // later keys sort only within the pinned and the unpinned. LINQ sorting is stable, which
        // is why the last mode needs no further key: it keeps the order of State.skins.
        var pinnedFirst = (State.skins ?? []).Where(card => _family == 0 || card.family == Families[_family]).OrderByDescending(IsPinned);
        return SortMode switch
        {
            0 => pinnedFirst.ThenByDescending(card => card.star), 1 => pinnedFirst.ThenBy(card => card.star),
            2 => pinnedFirst.ThenBy(card => card.family, StringComparer.Ordinal).ThenByDescending(card => card.star), _ => pinnedFirst,
        };
    }

    // ---- Drawing ----

    public override void Show()
    {
        CloseModal();
        cancel = Close;
        // A chosen card may be gone by now.
        if (Find(secondId) == null) secondId = null;
        // Comes after the check of secondId, so what moves up is a card that exists or null. When
        // only the first is gone, the second becomes the first.
        if (Find(firstId) == null) (firstId, secondId) = (secondId, null);
        var all = Ordered().ToList();
        (_, _pages) = all.Page(_page, PageSize);
        // The list may have shrunk since the page was set: nine cards make two pages, and after a
        // merge eight are left on one, so page 1 becomes 0. Math.Clamp throws if its upper bound
        // is below 0, so Page has to report at least one page even for an empty list.
        _page = Math.Clamp(_page, 0, _pages - 1);
        _cards = [.. all.Skip(_page * PageSize).Take(PageSize)];
        var tabs = Screen.Need("Kinds");
        for (int i = 0; i < Families.Length; i++)
        {
            tabs.Child(i)!.On = i == _family;
            tabs.Child(Families.Length + i)!.Need<Text>().Tint = i == _family ? ConstantSet.selectedRed : Color.Black;
        }
        Say(Screen, "Count", $"共 {State.skins?.Length ?? 0} 张");
        Say(Screen, "Order", "排序：" + Modes[SortMode]);
        // State is empty both before the first answer and when the player owns nothing, so
        // VehicleSkins itself is checked before saying that there are none.
        Say(Screen, "Nothing", all.Count > 0 || busy || VehicleSkinClient.VehicleSkins == null ? "" : "尚未获得皮肤");
        for (int i = 0; i < PageSize; i++)
        {
            Screen.Need("Card" + i).On = i < _cards.Length;
            if (i < _cards.Length) ShowCard(Screen.Need("Card" + i), _cards[i]);
        }
        if (Find(firstId) is { } first && Find(secondId) is { } second) ShowPair(first, second);
        else ShowFoot();
    }

    void ShowCard(Entity at, WbVehicleSkin card)
    {
        Say(at, "Name", WorldBossVehicleSkins.SkinName(card.family));
        Say(at, "Stars", "★" + card.star);
        at.Need("Look").Need<Image>().Sprite = Sprite.Get("Image/TankLook/" + WorldBossVehicleSkins.Chassis(card.family));
        bool isChosen = card.id == firstId || card.id == secondId;
        at.Need("Badge").On = isChosen;
        // Roles exist only once two cards are chosen. Both lookups succeed then, because Show has
        // already dropped ids that Find does not know.
        string role = secondId == null ? "" : card == MainOf(Find(firstId)!, Find(secondId)!) ? "主卡 · " : "材料 · ";
        Say(at, "Badge/Text", isChosen ? $"✓ {role}已选中" : "");
        Say(at, "Note", isChosen ? "" : string.Join('　', new[] { IsPinned(card) ? "已置顶" : "", card.tankId is { Length: > 0 } ? "已装备" : "" }.Where(note => note != "")));
    }

    void ShowFoot()
    {
        (Screen.Need("Foot").On, Screen.Need("Merge").On) = (true, false);
        // A hint wins over the line about the chosen card; Select clears the hint first, so the
        // next press brings that line back.
        Say(Screen, "Foot/Message", _hint != "" ? _hint : Find(firstId) is { } one ? $"已选：{WorldBossVehicleSkins.Label(one)}　再选一张同款皮肤" : "");
        Screen.Need("Foot/Page").On = _pages > 1;
        Say(Screen, "Foot/Page/Page", Paging.Label(_page, _pages));
        var retry = Screen.Need("Foot/Retry");
        retry.On = pending != null && !busy;
        // The event promises a skin to whoever has none of this kind yet.
        var unlock = Screen.Need("Foot/Unlock");
        // Offered only while no card of the promised family is owned. With one in hand,
        // HasSpareChoice is true and Load tells the player that the claim is kept.
        unlock.On = !busy && pending == null && State.effectChoicesAvailable > 0 && !HasSpareChoice;
        if (busy) Walk();
        else if (pending != null) Walk([(retry, () => Change(pending))]);
        else Walk(CardRow(0), CardRow(1), unlock.On ? [(unlock, () => Change(new() { action = "choice", skinId = EventItem.ElectricEffect }))] : []);
    }

    (Entity, Action)[] CardRow(int row) => [.. _cards.Skip(4 * row).Take(4).Select((card, i) => (Screen.Need("Card" + (4 * row + i)), (Action)(() => Select(card))))];

    void ShowPair(WbVehicleSkin first, WbVehicleSkin second)
    {
        (Screen.Need("Foot").On, Screen.Need("Merge").On) = (false, true);
        var main = MainOf(first, second);
        var material = main == first ? second : first;
        var row = Screen.Need("Merge");
        Say(row, "Chance", WorldBossVehicleSkins.MergeChance(main.star, material.star, State.mergeChanceByStars) + "%");
        Say(row, "Line", $"{main.star}星 + {material.star}星 → {main.star + 1}星");
        Say(row, "Hint", _hint != "" ? _hint : "失败仅消耗材料卡，主卡不掉星");
        // This key also serves as the retry. While a request is pending, Change ignores the new
        // one built below and sends the pending one again with its old reqId.
        var start = Ui.Usable(row.Need("Start"), !busy);
        Say(start, "Text", busy ? "正在确认…" : pending != null ? "重试确认" : "开始突破");
        // Undo is closed while a request is pending, since that request still needs its answer.
        var undo = Ui.Usable(row.Need("Undo"), !busy && pending == null);
        (Entity, Action) merge = (start, () => Change(new() { action = "merge", skinId = main.id!, materialId = material.id!, mergePolicyVersion = State.mergePolicyVersion! }));
        if (busy) Walk();
        else if (pending != null) Walk([merge]);
        else Walk(CardRow(0), CardRow(1), [merge, (undo, () => { ClearSelection(); Show(); })]);
    }

    protected override void TurnPage(int step)
    {
        _page = Paging.Next(_page, step, _pages);
        Show();
    }

    protected override void ReadMoreButtons()
    {
        // Walk does not cover these buttons, so they need their own lock while a request is open.
        if (busy || pending != null) return;
        if (Pad.xBtn.IsClick() && CardAtCursor is { } card) { Sounds.OnCursorOK(); Detail(card); }
        else if (Pad.yBtn.IsClick()) { Sounds.OnCursorMove(); ChangeOrder(); }
        else if ((Pad.lBtn.IsClick() ? -1 : Pad.rBtn.IsClick() ? 1 : 0) is not 0 and var step)
        {
            Sounds.OnCursorMove();
            (_family, _page, _hint) = (Paging.Next(_family, step, Families.Length), 0, "");
            Show();
        }
    }

    /// <summary>
    /// Decides HasSpareChoice and the name in Load's hint. The label of the Unlock key spells the
    /// same family out by itself, so both must change together.
    /// </summary>
    const string Promised = "no6";
    /// <summary>One can be had, and there is a card of that kind already.</summary>
    static bool HasSpareChoice => State.effectChoicesAvailable > 0 && Array.Exists(State.skins ?? [], card => card.family == Promised);

    // ---- Two of a kind ----

    void ClearSelection() => (firstId, secondId) = (null, null);
    /// <summary>The one with more stars gains another; the first chosen, when they are equal.</summary>
    static WbVehicleSkin MainOf(WbVehicleSkin first, WbVehicleSkin second) => second.star > first.star ? second : first;

    /// <summary>The material may not be on a tank.</summary>
    public static bool ValidPair(WbVehicleSkin first, WbVehicleSkin second) =>
        first.id != second.id && first.family == second.family && WorldBossVehicleSkins.CanMerge(first.family) && WorldBossVehicleSkins.MergeChance(first.star, second.star, null) > 0
        && string.IsNullOrEmpty((MainOf(first, second) == first ? second : first).tankId);

    /// <summary>
    /// Pressing a chosen card again releases it: with A and B chosen, A leaves B as the first. A
    /// third card is refused with a hint, and so is a partner that fails ValidPair; the earlier
    /// choice stays in both cases.
    /// </summary>
    void Select(WbVehicleSkin card)
    {
        _hint = "";
        // A card that cannot merge, or has all its stars, could never be part of a pair, so the
        // press opens its details instead.
        if (!WorldBossVehicleSkins.CanMerge(card.family) || card.star >= WorldBossVehicleSkins.MostStars) { Detail(card); return; }
        if (card.id == firstId) (firstId, secondId) = (secondId, null);
        else if (card.id == secondId) secondId = null;
        else if (Find(firstId) is not { } first) firstId = card.id;
        else if (secondId != null) _hint = "先取消一张已选皮肤";
        else if (!ValidPair(first, card)) _hint = "请选择同款皮肤，材料卡需先卸下";
        else secondId = card.id;
        Show();
    }
}
