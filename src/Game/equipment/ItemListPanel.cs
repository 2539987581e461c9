/*
 * Shared base of the lists that show carried items in pages of seven rows. A subclass fills lsit
 * and the rows in RefreshPage, and then ShowHead writes title and page. While the list has the
 * focus, FrameTick turns buttons into the details, the question of what to do with an item, the
 * way back to the bag, or a cursor step. Details and menu come back through ReOpen, which Created
 * enters in their tables.
 */
namespace Vantor;

/// <summary>Items that somebody carries, page by page: the bag (包裹), or the cargo (货仓) of a tank.</summary>
public abstract class ItemListPanel : PagedListPanel
{
    protected const int Rows = 7;

    /// <summary>
    /// FrameTick reads this with cursorIndex alone, without the page, so entry n must be the item
    /// in row n of the page shown.
    /// </summary>
    public List<ItemInstance> lsit = [];

    protected abstract ItemDetailPanelOpenType DetailType { get; }
    protected abstract ItemMenuPanelOpenType MenuType { get; }
    public abstract void ReOpen();
    public abstract void RefreshPage();
    /// <summary>Asks what to do with the item.</summary>
    protected abstract void OnPressEnter(ItemInstance item);

    protected override int RowCount => Rows;
    protected override void DrawPage() => RefreshPage();

    protected override void Created()
    {
        base.Created();
        // The same ReOpen serves both tables. Setting by key replaces an earlier entry, so two
        // lists with the same DetailType or MenuType would push each other out.
        ItemDetailPanel.WaysBack[DetailType] = ItemMenuPanel.WaysBack[MenuType] = ReOpen;
    }

    protected void Begin(int cursor, int page)
    {
        EconomyAuthorityClient.RequestQuery();
        (cursorIndex, pageIndex) = (cursor, page);
        MenuPanel.instance.activeUI = Entity;
        Entity.Show();
        // Comes after cursor and page are set, because the page is drawn from them.
        RefreshPage();
    }

    public void Close() => Entity.Hide();

    /// <summary>After a panel that stood alone over the map: the menu and the bag are shown again, as they were.</summary>
    public void ComeBack()
    {
        // Undoes LeaveMenu. ReOpen comes last, so that this list rather than the bag ends up in
        // use.
        MenuPanel.instance.Entity.Show();
        BaoguoPanel.instance.Entity.Show();
        ReOpen();
    }

    /// <summary>Whatever comes next stands alone over the map.</summary>
    protected void LeaveMenu()
    {
        Close();
        BaoguoPanel.instance.Close();
        MenuPanel.instance.Close();
    }

    /// <summary>When the rows are filled. The cursor stays on the page.</summary>
    protected void ShowHead(string title)
    {
        // KeepCursor may move the cursor, for instance when the last item of a page is gone, so
        // the marker is drawn after it.
        KeepCursor();
        Entity.Need("Main/Title/Text").Need<Text>().Content = title;
        Entity.Need("Main/P/Page").Need<Text>().Content = Paging.Label(pageIndex, pageMax);
        RefreshCursor();
    }

    protected override void FrameTick()
    {
        if (!HasFocus) return;
        // Null on an empty row or an empty list. X and A then do nothing, while B and the arrows
        // still work.
        var item = lsit.ElementAtOrDefault(cursorIndex);
        if (item != null && Pad.xBtn.IsClick())
        {
            Sounds.OnCursorOK();
            // The details read B and X themselves while they are shown. Giving up the focus stops
            // this list at the top of FrameTick, so one press isn't answered twice.
            TakeFocus(false);
            ItemDetailPanel.instance.Open(item, DetailType);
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

    protected void AskToDiscard(ItemInstance item, List<ItemInstance> from)
    {
        string name = item.GetShowName();
        AsidePanel.instance.Open($"把{name}丢弃{item.num}个。\n可以吗？", () => { }, () => { }, false);
        YesNoPanel.instance.Open([new("是", Discard), new("不是", Keep)], 1, -160);

        void Discard()
        {
            // The whole stack goes, whatever its number. It is removed before RefreshPage is
            // handed to Tell, so the page is drawn without it.
            from.Remove(item);
            YesNoPanel.instance.Close();
            Tell($"把{name}丢弃了{item.num}个。", RefreshPage);
        }

        void Keep()
        {
            AsidePanel.instance.Close();
            YesNoPanel.instance.Close();
            // The list gave up its focus when the item was chosen, so refusing must take it back,
            // or the list would ignore the buttons.
            TakeFocus(true);
        }
    }

    /// <summary>Each row begins with its marker and the name.</summary>
    protected static Entity Layout<T>(Action<Entity> addRest) where T : ItemListPanel, new()
    {
        var panel = Ui.Panel<T>(under: nameof(MenuPanel));
        var main = Ui.BesideMenu(panel);
        for (int i = 0; i < Rows; i++)
        {
            var row = Ui.ItemRow(main, i.ToString(), "TL", 32, -56 - 100 * i, 956, 92);
            Ui.Marker(row);
            Ui.ItemName(row, "Name", "L", 118, 0, 668, 92);
            // Runs after marker and name are added, so whatever a subclass adds comes behind them
            // and doesn't shift their places among the children.
            addRest(row);
        }
        var list = panel.Need<T>();
        (list.pageleft, list.pageright) = Ui.Page(main, "B", 0, 56, "P");
        Ui.NamePlate(main, "Title", "TL", 56, 32, margin: 72, least: 160);
        Ui.Hints(main, "BR", -36, 62, "X 详情");
        return panel;
    }
}
