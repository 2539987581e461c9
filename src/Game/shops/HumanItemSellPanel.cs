/*
 * Sells from the bag, one part of it at a time. openType decides which item types GetPage asks the
 * save for and which title is shown, while ticking and trading are left to the base class. A
 * shoulder button steps openType and reopens the list with nothing ticked.
 */
namespace Vantor;

/// <summary>What part of the bag a shop looks at.</summary>
public enum HumanItemSellType { Normal, Recover, Battle, Equip }

/// <summary>Sells from the bag. L and R change to another part of it.</summary>
public sealed class HumanItemSellPanel : SellPanel
{
    /// <summary>
    /// Indexed by HumanItemSellType, so the order must match the enum. Its length is also the count
    /// ChangeOpenType steps through.
    /// </summary>
    static readonly string[] Titles = ["道具", "回复", "战具", "装备"];

    public static HumanItemSellPanel instance = null!;

    public HumanItemSellType openType;

    protected override ItemDetailPanelOpenType? DetailType => ItemDetailPanelOpenType.HumanItemSellPanel;
    protected override string Title => Titles.ElementAtOrDefault((int)openType) ?? "";
    protected override List<ItemInstance> Goods => Save.items;
    protected override (List<ItemInstance> page, int pageMax) GetPage() => Save.GetItemByTypesByPage(pageIndex, RowCount, GetItemTypes());

    /// <param name="clear">Nothing is ticked yet.</param>
    public void Open(HumanItemSellType openType, int cursorIndex, int pageIndex, bool clear)
    {
        // Set before the shared Open, because Title and GetPage read it.
        this.openType = openType;
        Open(cursorIndex, pageIndex, clear);
    }

    public override void ReOpen(bool clear) => Open(openType, cursorIndex, pageIndex, clear);

    public ItemType[] GetItemTypes() => openType switch
    {
        HumanItemSellType.Normal => [ItemType.HumanNormal, ItemType.HumanTool],
        HumanItemSellType.Recover => [ItemType.HumanRecover],
        HumanItemSellType.Battle => [ItemType.HumanBattle],
        HumanItemSellType.Equip => [.. Enum.GetValues<ItemType>().Where(DataUtil.IsHumanEquip)],
        _ => [],
    };

    public override void OnPressEnter()
    {
        // Event items are refused here and never reach the base class; an empty row does.
        if (ItemAtCursor is { } item && (WorldBossEpilogueClient.ProtectedGift(item.id) || WorldBossPhaseTwoBag.IsBagItem(item.id))) RenderResult("活动道具不能出售");
        else base.OnPressEnter();
    }

    public void ChangeOpenType(int step) => openType = (HumanItemSellType)Paging.Next((int)openType, step, Titles.Length);

    protected override void OnShoulder(int step)
    {
        Sounds.OnCursorMove();
        ChangeOpenType(step);
        // Page and cursor carry over to the new part; only the ticks are dropped.
        ReOpen(true);
    }

    public static Entity Blueprint() => Layout<HumanItemSellPanel>("换种类");
}
