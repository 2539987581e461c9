/*
 * Lists one part of the player's bag, chosen by openType, a page at a time. Open stores the part
 * and hands cursor and page to Begin; RefreshPage turns the part into item types, fetches the
 * matching items from the save and fills the rows. ReOpen returns to the same part, cursor and
 * page.
 */
namespace Vantor;

/// <summary>The part of the bag that is shown.</summary>
public enum ItemLsitOpenType { BaoguoItem, BaoguoRecover, BaoguoBattle, BaoguoEquip }

/// <summary>The bag (包裹): one of its parts, page by page, and what can be done with an item.</summary>
public sealed partial class HumanItemListPanel : ItemListPanel
{
    public static HumanItemListPanel instance = null!;

    public ItemLsitOpenType openType;

    protected override ItemDetailPanelOpenType DetailType => ItemDetailPanelOpenType.HumanItemList;
    protected override ItemMenuPanelOpenType MenuType => ItemMenuPanelOpenType.HumanItemList;

    public void Open(ItemLsitOpenType openType, int cursorIndex, int pageIndex)
    {
        this.openType = openType;
        Begin(cursorIndex, pageIndex);
    }

    public override void ReOpen() => Open(openType, cursorIndex, pageIndex);

    /// <summary>
    /// Equipment is gathered from the whole enum through IsHumanEquip, so a type accepted there
    /// appears here by itself. An unknown part gives no types.
    /// </summary>
    public ItemType[] GetItemTypes() => openType switch
    {
        ItemLsitOpenType.BaoguoItem => [ItemType.HumanNormal, ItemType.HumanImportant, ItemType.HumanTool],
        ItemLsitOpenType.BaoguoRecover => [ItemType.HumanRecover],
        ItemLsitOpenType.BaoguoBattle => [ItemType.HumanBattle],
        ItemLsitOpenType.BaoguoEquip => [.. Enum.GetValues<ItemType>().Where(DataUtil.IsHumanEquip)],
        _ => [],
    };

    /// <summary>Whether it is the part with what heals.</summary>
    public bool GetOpenType(ItemLsitOpenType openType) => openType == ItemLsitOpenType.BaoguoRecover;

    // ---- What it shows ----

    public override void RefreshPage()
    {
        var types = GetItemTypes();
        (lsit, pageMax) = Save.GetItemByTypesByPage(pageIndex, Rows, types);
        // The page may be gone after items were used or discarded. With pageIndex 2 and two pages
        // left, 2 >= 2 holds and the first page is fetched, not the one before.
        if (pageIndex >= pageMax) (lsit, pageMax) = Save.GetItemByTypesByPage(pageIndex = 0, Rows, types);
        ShowRows(lsit, (row, item) =>
        {
            row.Child(1)!.Need<Text>().Content = item.GetShowName();
            row.Child(2)!.Need<Image>().Sprite = HumanGear.DataOf(item)?.GetSprite();
            row.Child(3)!.Need<Text>().Content = item.num.ToString();
        });
        ShowHead(TitleOf(openType));
    }

    static string TitleOf(ItemLsitOpenType type) => type switch
    {
        ItemLsitOpenType.BaoguoRecover => "恢复道具",
        ItemLsitOpenType.BaoguoBattle => "战斗道具",
        ItemLsitOpenType.BaoguoEquip => "装备道具",
        _ => "普通道具",
    };

    public static Entity Blueprint() => Layout<HumanItemListPanel>(row =>
    {
        // Picture and count must follow the name in this order, as RefreshPage reads them as
        // children 2 and 3.
        Ui.ItemPicture(row, "Picture", "L", 24, 0);
        Ui.Write(Ui.Box(row, "Count", "R", -28, 0, 150, 92), size: TextSize.Row, align: Align.Right, color: Palette.Sand7);
    });
}
