namespace Vantor;

/// <summary>The cargo (货仓) of a tank, page by page, and what can be done with an item.</summary>
public sealed partial class TankItemListPanel : PagedListPanel
{
    /// <summary>Enough pages for the largest cargo; places that a tank lacks are covered.</summary>
    const int Rows = 7, Pages = 3;

    public static TankItemListPanel instance = null!;
    public static TankItemListPanel? GetInstance() => instance;

    public List<ItemInstance> lsit = [];
    public string tankId = "";

    TankStat Tank => SaveManager.GetSavePlayer()!.GetTankStatById(tankId)!;

    protected override void Created()
    {
        base.Created();
        ItemDetailPanel.WaysBack[ItemDetailPanelOpenType.TankItemList] = ReOpen;
        ItemMenuPanel.WaysBack[ItemMenuPanelOpenType.TankItemList] = ReOpen;
    }

    public void Open(string tankId, int cursorIndex, int pageIndex)
    {
        EconomyAuthorityClient.RequestQuery();
        (this.tankId, this.cursorIndex, this.pageIndex) = (tankId, cursorIndex, pageIndex);
        MenuPanel.instance.activeUI = Entity;
        Entity.Show();
        RefreshPage();
    }

    public void ReOpen() => Open(tankId, cursorIndex, pageIndex);
    public void Close() => Entity.Hide();

    /// <summary>After a panel that stood alone over the map: the menu and the bag are shown again, as they were.</summary>
    public void ComeBack()
    {
        MenuPanel.instance.Entity.Show();
        BaoguoPanel.instance.Entity.Show();
        ReOpen();
    }

    public static ItemType[] GetItemTypes() =>
    [
        ItemType.TankArmor, ItemType.TankTool, ItemType.TankMain, ItemType.TankSecond, ItemType.TankSpecial, ItemType.TankComputer, ItemType.TankEngine,
    ];

    // ---- What it shows ----

    protected override int RowCount => Rows;
    protected override void DrawPage() => RefreshPage();

    public void RefreshPage()
    {
        var tank = Tank;
        (lsit, _) = tank.GetItemByTypesByPage(pageIndex, Rows, GetItemTypes());
        (curPageMaxCount, pageMax) = (lsit.Count, Pages);
        KeepCursor();
        for (int i = 0; i < Rows; i++) ShowRow(RowAt(i), lsit.ElementAtOrDefault(i), isLacking: i + Rows * pageIndex >= tank.itemMax);
        Entity.Need("Main/Title/Text").Need<Text>().Content = StringUtil.GetTankName(tankId);
        Entity.Need("Main/P/Page").Need<Text>().Content = Paging.Label(pageIndex, pageMax);
        RefreshCursor();
    }

    static void ShowRow(Entity row, ItemInstance? item, bool isLacking)
    {
        row.On = item != null || isLacking;
        for (int i = 1; i < row.ChildCount; i++) row.Child(i)!.On = item != null;
        row.Child(3)!.On = item == null;
        if (item == null) return;
        var data = HumanGear.DataOf(item);
        row.Child(1)!.Need<Text>().Content = item.GetShowName() + (item.id != Shield ? "" : item.toolEnabled ? " ON" : " OFF");
        row.Child(2)!.Need<Text>().Content = TankGear.Tonnes(data?.GetWeight(item) ?? 0);
        row.Child(4)!.Need<Image>().Sprite = data?.GetSprite();
    }

    // ---- Buttons ----

    protected override void FrameTick()
    {
        if (!HasFocus) return;
        var item = lsit.ElementAtOrDefault(cursorIndex);
        if (item != null && Pad.xBtn.IsClick())
        {
            Sounds.OnCursorOK();
            TakeFocus(false);
            ItemDetailPanel.instance.Open(item, ItemDetailPanelOpenType.TankItemList);
        }
        else if (item != null && Pad.aBtn.IsClick())
        {
            Sounds.OnCursorOK();
            OnPressEnter(item);
            TakeFocus(false);
        }
        else if (Pad.bBtn.IsClick()) { Sounds.OnCursorCancel(); Close(); BaoguoPanel.instance.ReOpen(); }
        else ReadArrows();
    }

    public static Entity Blueprint()
    {
        var panel = Ui.Panel<TankItemListPanel>(under: nameof(MenuPanel));
        var main = Ui.BesideMenu(panel);
        for (int i = 0; i < Rows; i++)
        {
            var row = Ui.ItemRow(main, i.ToString(), "TL", 32, -56 - 100 * i, 956, 92);
            Ui.Marker(row);
            Ui.ItemName(row, "Name", "L", 118, 0, 668, 92);
            Ui.Write(Ui.Box(row, "Weight", "R", -28, 0, 150, 92), size: TextSize.Row, align: Align.Right, color: Palette.Sand7);
            Ui.Ground(Ui.Box(row, "Lacking"), "cover");
            Ui.ItemPicture(row, "Picture", "L", 24, 0);
        }
        var list = panel.Need<TankItemListPanel>();
        (list.pageleft, list.pageright) = Ui.Page(main, "B", 0, 56, "P");
        Ui.NamePlate(main, "Title", "TL", 56, 32, margin: 72, least: 160);
        Ui.Hints(main, "BR", -36, 62, "X 详情");
        return panel;
    }
}
