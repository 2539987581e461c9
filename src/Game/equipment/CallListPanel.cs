namespace Vantor;

/// <summary>The titles (称号) that a member may wear.</summary>
public sealed class CallListPanel : PagedListPanel
{
    const int Rows = 9;

    public static CallListPanel instance = null!;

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

    protected override int RowCount => Rows;
    protected override void DrawPage() => RefreshAll();

    public void RefreshAll()
    {
        (lsit, pageMax) = Save.GetCallListByPage(pageIndex, Rows, actorStat!.id);
        ShowRows(lsit, (row, call) => row.Child(1)!.Need<Text>().Content = StringUtil.GetNameById(call));
        KeepCursor();
        Entity.Need("P/Page").Need<Text>().Content = Paging.Label(pageIndex, pageMax);
        RefreshCursor();
    }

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
        else ReadArrows();
    }

    void Leave()
    {
        Close();
        HumanStatPanel.instance.ReOpen();
    }

    public static Entity Blueprint()
    {
        var panel = Ui.Panel<CallListPanel>();
        Ui.Ground(Ui.Place(panel, "T", 434, -128, 572, 900), "panel");
        var main = Ui.Box(panel, "Main");
        for (int i = 0; i < Rows; i++)
        {
            var row = Ui.Row(main, i.ToString(), "T", 0, -28 - 86 * i, 508, 82);
            Ui.Marker(row);
            Ui.Write(Ui.Box(row, "Name", "L", 28, 0, 470, 82), size: TextSize.Row);
        }
        var list = panel.Need<CallListPanel>();
        (list.pageleft, list.pageright) = Ui.Page(panel, "B", 0, 28, "P");
        return panel;
    }
}
