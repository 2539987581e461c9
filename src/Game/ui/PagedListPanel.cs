namespace Vantor;

/// <summary>A list with pages. While something else reads the buttons, the chosen row stays marked.</summary>
public abstract class PagedListPanel : Panel
{
    public BtnAnim pageleft = null!, pageright = null!;
    /// <summary>-1 on an empty page, and where no row is chosen until it is moved.</summary>
    public int cursorIndex;
    public int pageIndex, pageMax, curPageMaxCount;

    protected abstract int RowCount { get; }
    /// <summary>Asks for the page anew and draws it.</summary>
    protected abstract void DrawPage();

    /// <summary>Where the marker stands in a row; the name follows it.</summary>
    protected virtual int MarkerChild => 0;
    protected virtual Entity RowAt(int index) => Entity.Need("Main").Need(index.ToString());

    /// <summary>Fills as many rows as the page has, and hides the others.</summary>
    protected void ShowRows<T>(List<T> page, Action<Entity, T> fill)
    {
        curPageMaxCount = page.Count;
        for (int i = 0; i < RowCount; i++)
        {
            var row = RowAt(i);
            row.On = i < page.Count;
            if (row.On) fill(row, page[i]);
        }
    }

    /// <summary>The cursor stays on the page.</summary>
    protected void KeepCursor() => cursorIndex = Math.Min(Math.Max(cursorIndex, 0), curPageMaxCount - 1);

    public virtual void RefreshCursor()
    {
        for (int i = 0; i < RowCount; i++)
        {
            var row = RowAt(i);
            row.Child(MarkerChild)!.On = i == cursorIndex && HasFocus;
            row.Child(MarkerChild + 1)!.Need<Text>().Tint = i == cursorIndex && !HasFocus ? ConstantSet.selectedRed : Color.White;
        }
    }

    protected void TakeFocus(bool take)
    {
        MenuPanel.instance.activeUI = take ? Entity : null;
        RefreshCursor();
    }

    protected void ReadArrows()
    {
        if (Pad.arrowUpBtn.IsClick()) Move(-1);
        else if (Pad.arrowDownBtn.IsClick()) Move(1);
        else if (Pad.arrowLeftBtn.IsClick()) Turn(pageleft, -1);
        else if (Pad.arrowRightBtn.IsClick()) Turn(pageright, 1);
    }

    void Move(int step)
    {
        Sounds.OnCursorMove();
        if (curPageMaxCount > 0) cursorIndex = Paging.Next(Math.Max(cursorIndex, step < 0 ? 0 : -1), step, curPageMaxCount);
        RefreshCursor();
    }

    /// <summary>Left and right.</summary>
    protected virtual void Turn(BtnAnim arrow, int step)
    {
        Sounds.OnCursorMove();
        arrow.Active();
        pageIndex = Paging.Next(pageIndex, step, pageMax);
        DrawPage();
    }

    /// <summary>What a skill asks about, over the list of skills. Each row begins with its marker and a name.</summary>
    protected static Entity OverSkills<T>(int rows, Action<Entity> addRest) where T : PagedListPanel, new()
    {
        var panel = Ui.Panel<T>(under: nameof(SkillListPanel));
        var main = Ui.Frame(panel, "Main", "T", 210, -28, 1020, 792);
        for (int i = 0; i < rows; i++)
        {
            var row = Ui.ItemRow(main, i.ToString(), "TL", 32, -28 - 80 * i, 956, 76);
            Ui.Marker(row);
            Ui.ItemName(row, "Name", "L", 28, 0, 560, 76);
            addRest(row);
        }
        var list = panel.Need<T>();
        (list.pageleft, list.pageright) = Ui.Page(main, "B", 0, 28, "P");
        return panel;
    }
}
