/*
 * Shows one tank's cargo as rows of picture, name and weight. Open notes the tank and hands cursor
 * and page to Begin; RefreshPage reads the tank's items of the listed types for the current page
 * and fills the rows through ShowRow. The tank is kept by id and looked up on use, so tankId must
 * name a tank of the save before a page is drawn.
 */
namespace Vantor;

/// <summary>The cargo (货仓) of a tank, page by page, and what can be done with an item.</summary>
public sealed partial class TankItemListPanel : ItemListPanel
{
    /// <summary>Enough pages for the largest cargo; places that a tank lacks are covered.</summary>
    const int Pages = 3;

    public static TankItemListPanel instance = null!;
    public static TankItemListPanel? GetInstance() => instance;

    public string tankId = "";

    TankStat Tank => Save.GetTankStatById(tankId)!;

    protected override ItemDetailPanelOpenType DetailType => ItemDetailPanelOpenType.TankItemList;
    protected override ItemMenuPanelOpenType MenuType => ItemMenuPanelOpenType.TankItemList;

    public void Open(string tankId, int cursorIndex, int pageIndex)
    {
        this.tankId = tankId;
        Begin(cursorIndex, pageIndex);
    }

    public override void ReOpen() => Open(tankId, cursorIndex, pageIndex);

    public static ItemType[] GetItemTypes() =>
    [
        ItemType.TankArmor, ItemType.TankTool, ItemType.TankMain, ItemType.TankSecond, ItemType.TankSpecial, ItemType.TankComputer, ItemType.TankEngine,
    ];

    // ---- What it shows ----

    public override void RefreshPage()
    {
        var tank = Tank;
        (lsit, _) = tank.GetItemByTypesByPage(pageIndex, Rows, GetItemTypes());
        (curPageMaxCount, pageMax) = (lsit.Count, Pages);
        // Places count from 0 across the pages: with itemMax 20, place 19 is open and place 20 is
        // covered.
        for (int i = 0; i < Rows; i++) ShowRow(RowAt(i), lsit.ElementAtOrDefault(i), isLacking: i + Rows * pageIndex >= tank.itemMax);
        ShowHead(StringUtil.GetTankName(tankId));
    }

    static void ShowRow(Entity row, ItemInstance? item, bool isLacking)
    {
        // A free place within the limit hides its whole row. Otherwise the children from 1 on show
        // the item, except child 3, the cover, which is on just when there is none; it is set
        // after the loop, which switches it too.
        row.On = item != null || isLacking;
        for (int i = 1; i < row.ChildCount; i++) row.Child(i)!.On = item != null;
        row.Child(3)!.On = item == null;
        if (item == null) return;
        var data = HumanGear.DataOf(item);
        row.Child(1)!.Need<Text>().Content = item.GetShowName() + (item.id != Shield ? "" : item.toolEnabled ? " ON" : " OFF");
        row.Child(2)!.Need<Text>().Content = TankGear.Tonnes(data?.GetWeight(item) ?? 0);
        row.Child(4)!.Need<Image>().Sprite = data?.GetSprite();
    }

    public static Entity Blueprint() => Layout<TankItemListPanel>(row =>
    {
        Ui.Write(Ui.Box(row, "Weight", "R", -28, 0, 150, 92), size: TextSize.Row, align: Align.Right, color: Palette.Sand7);
        Ui.Ground(Ui.Box(row, "Lacking"), "cover");
        Ui.ItemPicture(row, "Picture", "L", 24, 0);
    });
}
