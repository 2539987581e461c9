namespace Vantor;

/// <summary>The titles (称号) that a member may wear.</summary>
public sealed class CallListPanel : Panel
{
    const int RowCount = 9;

    public static CallListPanel instance = null!;
    public static CallListPanel? GetInstance() => instance;

    public BtnAnim left = null!, right = null!;
    /// <summary>-1 on an empty page. It stays for the next opening.</summary>
    public int cursorIndex;
    public int pageIndex, curPageMaxCount, pageMax;
    public ActorStat? actorStat;
    public List<string> lsit = [];

    public void Open(ActorStat actorStat)
    {
        (this.actorStat, pageIndex) = (actorStat, 0);
        Entity.Show();
        MenuPanel.instance.activeUI = Entity;
        RefreshAll();
    }

    public void Close() => Entity.Hide();

    public void RefreshAll()
    {
        (lsit, pageMax) = SaveManager.GetSavePlayer()!.GetCallListByPage(pageIndex, RowCount, actorStat!.id);
        curPageMaxCount = lsit.Count;
        for (int i = 0; i < RowCount; i++)
        {
            var row = Entity.Need("Main").Child(i)!;
            row.On = i < curPageMaxCount;
            if (row.On) row.Child(1)!.Need<Text>().Content = StringUtil.GetNameById(lsit[i]);
        }
        cursorIndex = Math.Min(Math.Max(cursorIndex, 0), curPageMaxCount - 1);
        Entity.Need("P/Page").Need<Text>().Content = Paging.Label(pageIndex, pageMax);
        RefreshCursor();
    }

    void RefreshCursor() { for (int i = 0; i < RowCount; i++) Entity.Need("Main").Child(i)!.Child(0)!.On = i == cursorIndex && HasFocus; }

    protected override void FrameTick()
    {
        if (!HasFocus) return;
        if (Pad.aBtn.IsClick())
        {
            Sounds.OnCursorOK();
            if (lsit.ElementAtOrDefault(cursorIndex) is { } call) actorStat!.call = call;
            Leave();
        }
        else if (Pad.bBtn.IsClick()) { Sounds.OnCursorCancel(); Leave(); }
        else if (Pad.arrowUpBtn.IsClick()) Move(-1);
        else if (Pad.arrowDownBtn.IsClick()) Move(1);
        else if (Pad.arrowLeftBtn.IsClick()) Turn(left, -1);
        else if (Pad.arrowRightBtn.IsClick()) Turn(right, 1);
    }

    void Leave()
    {
        Close();
        HumanStatPanel.instance.ReOpen();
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
        RefreshAll();
    }

    public static Entity Blueprint()
    {
        var panel = Ui.Panel<CallListPanel>();
        Ui.Ground(Ui.Place(panel, "T", 434, -128, 572, 900), "panel");
        var main = Ui.Box(panel, "Main");
        for (int i = 0; i < RowCount; i++)
        {
            var row = Ui.Row(main, i.ToString(), "T", 0, -28 - 86 * i, 508, 82);
            Ui.Marker(row);
            Ui.Write(Ui.Box(row, "Name", "L", 28, 0, 470, 82), size: TextSize.Row);
        }
        var list = panel.Need<CallListPanel>();
        (list.left, list.right) = Ui.Page(panel, "B", 0, 28, "P");
        return panel;
    }
}
