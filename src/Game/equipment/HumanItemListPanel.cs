namespace Vantor;

/// <summary>The part of the bag that is shown.</summary>
public enum ItemLsitOpenType { BaoguoItem, BaoguoRecover, BaoguoBattle, BaoguoEquip }

/// <summary>The bag (包裹): one of its parts, page by page, and what can be done with an item.</summary>
public sealed partial class HumanItemListPanel : PagedListPanel
{
    const int Rows = 7;

    public static HumanItemListPanel instance = null!;
    public static HumanItemListPanel? GetInstance() => instance;

    public ItemLsitOpenType openType;
    public List<ItemInstance> lsit = [];

    protected override void Created()
    {
        base.Created();
        ItemDetailPanel.WaysBack[ItemDetailPanelOpenType.HumanItemList] = ReOpen;
        ItemMenuPanel.WaysBack[ItemMenuPanelOpenType.HumanItemList] = ReOpen;
    }

    public void Open(ItemLsitOpenType openType, int cursorIndex, int pageIndex)
    {
        EconomyAuthorityClient.RequestQuery();
        (this.openType, this.cursorIndex, this.pageIndex) = (openType, cursorIndex, pageIndex);
        MenuPanel.instance.activeUI = Entity;
        Entity.Show();
        RefreshPage();
    }

    public void ReOpen() => Open(openType, cursorIndex, pageIndex);
    public void Close() => Entity.Hide();

    /// <summary>After a panel that stood alone over the map: the menu and the bag are shown again, as they were.</summary>
    public void ComeBack()
    {
        MenuPanel.instance.Entity.Show();
        BaoguoPanel.instance.Entity.Show();
        ReOpen();
    }

    /// <summary>Whatever comes next stands alone over the map.</summary>
    void LeaveMenu()
    {
        Close();
        BaoguoPanel.instance.Close();
        MenuPanel.instance.Close();
    }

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

    protected override int RowCount => Rows;
    protected override void DrawPage() => RefreshPage();

    public void RefreshPage()
    {
        var (save, types) = (SaveManager.GetSavePlayer()!, GetItemTypes());
        (lsit, pageMax) = save.GetItemByTypesByPage(pageIndex, Rows, types);
        if (pageIndex >= pageMax) (lsit, pageMax) = save.GetItemByTypesByPage(pageIndex = 0, Rows, types);
        curPageMaxCount = lsit.Count;
        for (int i = 0; i < Rows; i++)
        {
            var row = RowAt(i);
            row.On = i < curPageMaxCount;
            if (!row.On) continue;
            row.Child(1)!.Need<Text>().Content = lsit[i].GetShowName();
            row.Child(2)!.Need<Image>().Sprite = HumanGear.DataOf(lsit[i])?.GetSprite();
            row.Child(3)!.Need<Text>().Content = lsit[i].num.ToString();
        }
        KeepCursor();
        Entity.Need("Main/Title/Text").Need<Text>().Content = TitleOf(openType);
        Entity.Need("Main/P/Page").Need<Text>().Content = Paging.Label(pageIndex, pageMax);
        RefreshCursor();
    }

    static string TitleOf(ItemLsitOpenType type) => type switch
    {
        ItemLsitOpenType.BaoguoRecover => "恢复道具",
        ItemLsitOpenType.BaoguoBattle => "战斗道具",
        ItemLsitOpenType.BaoguoEquip => "装备道具",
        _ => "普通道具",
    };

    // ---- Buttons ----

    protected override void FrameTick()
    {
        if (!HasFocus) return;
        var item = lsit.ElementAtOrDefault(cursorIndex);
        if (item != null && Pad.xBtn.IsClick())
        {
            Sounds.OnCursorOK();
            TakeFocus(false);
            ItemDetailPanel.instance.Open(item, ItemDetailPanelOpenType.HumanItemList);
        }
        else if (item != null && Pad.aBtn.IsClick())
        {
            Sounds.OnCursorOK();
            if (openType == ItemLsitOpenType.BaoguoEquip) ItemMenuPanel.instance.Open(ItemMenuPanelOpenType.HumanItemList, row => ActOn(item, row, Wear), ["装备", "置顶", "丢弃"]);
            else ItemMenuPanel.instance.Open(ItemMenuPanelOpenType.HumanItemList, row => ActOn(item, row, Use));
            TakeFocus(false);
        }
        else if (Pad.bBtn.IsClick()) { Sounds.OnCursorCancel(); Close(); BaoguoPanel.instance.ReOpen(); }
        else ReadArrows();
    }

    public static Entity Blueprint()
    {
        var panel = Ui.Panel<HumanItemListPanel>(under: nameof(MenuPanel));
        var main = Ui.BesideMenu(panel);
        for (int i = 0; i < Rows; i++)
        {
            var row = Ui.ItemRow(main, i.ToString(), "TL", 32, -56 - 100 * i, 956, 92);
            Ui.Marker(row);
            Ui.ItemName(row, "Name", "L", 118, 0, 668, 92);
            Ui.ItemPicture(row, "Picture", "L", 24, 0);
            Ui.Write(Ui.Box(row, "Count", "R", -28, 0, 150, 92), size: TextSize.Row, align: Align.Right, color: Palette.Sand7);
        }
        var list = panel.Need<HumanItemListPanel>();
        (list.pageleft, list.pageright) = Ui.Page(main, "B", 0, 56, "P");
        Ui.NamePlate(main, "Title", "TL", 56, 32, margin: 72, least: 160);
        Ui.Hints(main, "BR", -36, 62, "X 详情");
        return panel;
    }
}
