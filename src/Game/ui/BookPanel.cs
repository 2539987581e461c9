namespace Vantor;

/// <summary>A book that the system page opens: tabs, and in each of them pages of eleven rows. The next time it opens at the same place.</summary>
public abstract class BookPanel : Panel
{
    protected const int RowCount = 11;

    public BtnAnim leftbtn = null!, rightbtn = null!, pageLeftbtn = null!, pageRightbtn = null!;
    /// <summary>The tab.</summary>
    public int arrowIndex;
    /// <summary>The row on the page; -1 on an empty one.</summary>
    public int cursorIndex;
    public int pageIndex, curPageMaxCount, pageMax;

    Entity Top => Entity.Need("Main/Top");
    int TabCount => Top.ChildCount / 2;
    protected Entity List => Entity.Need("Main/List");

    public void Close() => Entity.Hide();
    public void RefreshAll() { RefreshTop(); RefreshPage(); }
    public abstract void RefreshPage();
    public virtual void RefreshCursor() { }

    /// <summary>The plates of the tabs come first, then their titles.</summary>
    public void RefreshTop()
    {
        for (int i = 0; i < TabCount; i++)
        {
            Top.Child(i)!.On = i == arrowIndex;
            Top.Child(TabCount + i)!.Need<Text>().Tint = i == arrowIndex ? ConstantSet.selectedRed : Color.Black;
        }
    }

    /// <summary>Shows as many rows as the page has, and its number. The cursor stays on the page.</summary>
    protected void ShowPage(int rows, int pages)
    {
        (curPageMaxCount, pageMax) = (rows, pages);
        cursorIndex = Math.Min(Math.Max(cursorIndex, 0), rows - 1);
        for (int i = 0; i < RowCount; i++) List.Child(i)!.On = i < rows;
        List.Need("Page/Page").Need<Text>().Content = Paging.Label(pageIndex, pages);
    }

    protected override void FrameTick()
    {
        if (!HasFocus) return;
        if (Pad.bBtn.IsClick()) { Sounds.OnCursorCancel(); Close(); SettingPanel.instance.ReOpen(); }
        else if (Pad.arrowUpBtn.IsClick()) MoveCursor(-1);
        else if (Pad.arrowDownBtn.IsClick()) MoveCursor(1);
        else if (Pad.arrowLeftBtn.IsClick()) Turn(pageLeftbtn, arrowIndex, Paging.Next(pageIndex, -1, pageMax));
        else if (Pad.arrowRightBtn.IsClick()) Turn(pageRightbtn, arrowIndex, Paging.Next(pageIndex, 1, pageMax));
        else if (Pad.lBtn.IsClick()) Turn(leftbtn, Paging.Next(arrowIndex, -1, TabCount), 0);
        else if (Pad.rBtn.IsClick()) Turn(rightbtn, Paging.Next(arrowIndex, 1, TabCount), 0);
    }

    void MoveCursor(int step)
    {
        Sounds.OnCursorMove();
        cursorIndex = Paging.Next(cursorIndex, step, curPageMaxCount);
        RefreshCursor();
    }

    void Turn(BtnAnim button, int tab, int page)
    {
        button.Active();
        Sounds.OnCursorMove();
        (arrowIndex, pageIndex, cursorIndex) = (tab, page, 0);
        RefreshAll();
        RefreshCursor();
    }

    /// <summary>The frame, the tabs and an empty list; after its rows the list needs <see cref="AddPageLabel"/>.</summary>
    protected static (T Book, Entity Main, Entity List) Frame<T>(float tabWidth, float listWidth, params string[] tabs) where T : BookPanel, new()
    {
        var panel = Ui.Panel<T>(shade: true);
        var main = Ui.Line(Ui.Frame(panel, "Main", "C", 0, 0, 1440, 1064), "T", 0, -92, 1400, 0);
        float width = tabs.Length * (tabWidth + 4);
        Ui.Tabs(Ui.Box(main, "Top", "TL", 98, -20, width, 66), tabWidth, tabs);
        var book = panel.Need<T>();
        (book.leftbtn, book.rightbtn) = (Ui.Cap(main, "L", "TL", 34, -26), Ui.Cap(main, "R", "TL", 104 + width, -26));
        return (book, main, Ui.Box(main, "List", "TL", 34, -110, listWidth, 922));
    }

    protected void AddPageLabel(Entity list) => (pageLeftbtn, pageRightbtn) = Ui.Page(list, "B", 0, 18);
}
