namespace Vantor;

/// <summary>A page of rows beside the main menu, with a cursor: the quests, and the steps of one.</summary>
public abstract class QuestListPanel : Panel
{
    protected const int TextLength = 12;

    public BtnAnim pageleft = null!, pageright = null!;
    /// <summary>-1 on an empty page.</summary>
    public int cursorIndex;
    public int pageIndex, curPageMaxCount, pageMax;

    protected Entity Rows => Entity.Need("Main/List");

    public void Close() => Entity.Hide();
    protected abstract void RefreshPage();
    /// <summary>The panel closes; the sound has been played.</summary>
    protected abstract void OnBack();
    protected virtual void OnEnter() { }

    protected void Open(int cursor, int page)
    {
        (cursorIndex, pageIndex) = (cursor, page);
        MenuPanel.instance.activeUI = Entity;
        Entity.Show();
        RefreshPage();
    }

    /// <summary>Shows as many rows as the page has, and its number. The cursor stays on the page.</summary>
    protected void ShowPage<T>(List<T> page, Action<Entity, T> fill)
    {
        curPageMaxCount = page.Count;
        foreach (var (row, i) in Rows.Children.ToArray().Select((row, i) => (row, i)))
        {
            row.On = i < page.Count;
            if (row.On) fill(row, page[i]);
        }
        cursorIndex = Math.Min(Math.Max(cursorIndex, 0), page.Count - 1);
        Entity.Need("Main/Page/Page").Need<Text>().Content = Paging.Label(pageIndex, pageMax);
        RefreshCursor();
    }

    protected virtual void RefreshCursor()
    {
        for (int i = 0; i < Rows.ChildCount; i++) Rows.Child(i)!.Child(0)!.On = i == cursorIndex && HasFocus;
    }

    protected override void FrameTick()
    {
        if (!HasFocus) return;
        if (Pad.aBtn.IsClick()) OnEnter();
        else if (Pad.bBtn.IsClick()) { Sounds.OnCursorCancel(); Close(); OnBack(); }
        else if (Pad.arrowUpBtn.IsClick()) Move(-1);
        else if (Pad.arrowDownBtn.IsClick()) Move(1);
        else if (Pad.arrowLeftBtn.IsClick()) Turn(pageleft, -1);
        else if (Pad.arrowRightBtn.IsClick()) Turn(pageright, 1);
    }

    void Move(int step)
    {
        Sounds.OnCursorMove();
        cursorIndex = Paging.Next(cursorIndex, step, curPageMaxCount);
        RefreshCursor();
    }

    void Turn(BtnAnim arrow, int step)
    {
        Sounds.OnCursorMove();
        arrow.Active();
        pageIndex = Paging.Next(pageIndex, step, pageMax);
        RefreshPage();
    }
}
