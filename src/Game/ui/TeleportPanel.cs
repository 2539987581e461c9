namespace Vantor;

/// <summary>Where to? The towns already reached. Whoever opens it carries out the journey and closes it.</summary>
public sealed class TeleportPanel : Panel
{
    const int CellCount = 18;
    const string Forbidden = "讨伐失败状态期间无法传送";

    public static TeleportPanel instance = null!;
    public static TeleportPanel? GetInstance() => instance;

    public BtnAnim pageleft = null!, pageright = null!;
    /// <summary>Row 0 is the upper one.</summary>
    public (int x, int y) cursorPos, cursorMax = (3, 6);
    public int pageIndex, curPageMaxCount, pageMax;
    /// <summary>Town, map and arrival point of the choice.</summary>
    public Action<string, string, string>? onfinish;
    public Action? oncancel;
    public List<(string townId, string locId, string tpId)> lsit = [];
    /// <summary>By fax, with the tank; else through the time tunnel.</summary>
    public bool isTankTp;

    static bool IsForbidden => WorldBossFailureEffects.Active(3);

    public void Open(bool isTankTp, Action<string, string, string> onfinish, Action? oncancel)
    {
        if (IsForbidden)
        {
            oncancel?.Invoke();
            HotfixBridge.Tip(Forbidden);
            return;
        }
        (this.isTankTp, this.onfinish, this.oncancel) = (isTankTp, onfinish, oncancel);
        (cursorPos, pageIndex) = ((0, 0), 0);
        MenuPanel.instance.activeUI = Entity;
        Entity.Show();
        RefreshPage();
        Entity.Need("Bottom").Child(0)!.Child(0)!.Need<Text>().Content = isTankTp ? "传真 ON ！\n请选择传送基地！" : "时空隧道 ON ！\n请选择传送地点！";
    }

    /// <param name="isCancel">The player goes nowhere.</param>
    public void Close(bool isCancel)
    {
        if (isCancel) oncancel?.Invoke();
        Entity.Hide();
    }

    public void RefreshPage()
    {
        (lsit, pageMax) = Save.GetArrivedTownListByPage(pageIndex, CellCount, isTankTp);
        curPageMaxCount = lsit.Count;
        for (int i = 0; i < CellCount; i++)
        {
            var cell = Cells.Child(i)!;
            cell.Child(1)!.On = i < curPageMaxCount;
            if (i < curPageMaxCount) RenderListItem(cell, i);
        }
        if (GetCursorIndex() >= curPageMaxCount) cursorPos = (0, 0);
        Entity.Need("Top/Page/Page").Need<Text>().Content = Paging.Label(pageIndex, pageMax);
        RefreshCursor();
    }

    Entity Cells => Entity.Need("Top/List");

    /// <summary>A town may be listed twice: its gate on the open world, and the booth inside.</summary>
    public void RenderListItem(Entity item, int i)
    {
        bool isBooth = lsit[i].locId != "大地图" && Save.GetArrivedTownList(isTankTp).Count(town => town.townId == lsit[i].townId) > 1;
        item.Child(1)!.Need<Text>().Content = StringUtil.GetNameById(lsit[i].townId) + (isBooth ? $"<size=24>{StringUtil.GetColorText("传送室", "#8f8b86")}</size>" : "");
    }
    public void RefreshCursor() { for (int i = 0; i < CellCount; i++) Cells.Child(i)!.Child(0)!.On = i == GetCursorIndex(); }
    public int GetCursorIndex() => cursorPos.x + 3 * cursorPos.y;

    protected override void FrameTick()
    {
        if (!HasFocus) return;
        if (Pad.aBtn.IsClick()) { Sounds.OnCursorOK(); Choose(); }
        else if (Pad.bBtn.IsClick()) { Sounds.OnCursorCancel(); Close(true); }
        else if (Pad.arrowUpBtn.IsClick()) Move(0, -1);
        else if (Pad.arrowDownBtn.IsClick()) Move(0, 1);
        else if (Pad.arrowLeftBtn.IsClick()) Move(-1, 0);
        else if (Pad.arrowRightBtn.IsClick()) Move(1, 0);
    }

    void Choose()
    {
        if (GetCursorIndex() >= curPageMaxCount) return;
        if (IsForbidden)
        {
            Close(true);
            HotfixBridge.Tip(Forbidden);
            return;
        }
        var (townId, locId, tpId) = lsit[GetCursorIndex()];
        onfinish?.Invoke(townId, locId, tpId);
    }

    /// <summary>The cursor may rest on an empty cell. Past the left and right edge the page turns.</summary>
    void Move(int right, int down)
    {
        Sounds.OnCursorMove();
        int x = cursorPos.x + right;
        if (x >= 0 && x < cursorMax.x)
        {
            cursorPos = (x, Paging.Next(cursorPos.y, down, cursorMax.y));
            RefreshCursor();
            return;
        }
        (right < 0 ? pageleft : pageright).Active();
        (cursorPos, pageIndex) = ((0, 0), Paging.Next(pageIndex, right, pageMax));
        RefreshPage();
    }

    public static Entity Blueprint()
    {
        var panel = Ui.Panel<TeleportPanel>(shade: true);
        var question = Ui.Box(Ui.Frame(panel, "Bottom", "T", 0, -92, 1240, 188), "Text", "L", 48, 0, 1100, 150);
        Ui.Text(question, "Title", color: Palette.Rust6, pitch: 1.5f);

        var top = Ui.Frame(panel, "Top", "B", 0, 92, 1240, 736);
        var cells = Ui.Box(top, "List", "TL", 36, -36, 1168, 590);
        for (int i = 0; i < CellCount; i++)
        {
            var cell = Ui.Row(cells, i.ToString(), "TL", 392 * (i % 3), -98 * (i / 3), 384, 90, ground: "well");
            Ui.Marker(cell);
            Ui.Write(Ui.Box(cell, "Name", "L", 32, 0, 336, 90));
        }
        (panel.Need<TeleportPanel>().pageleft, panel.Need<TeleportPanel>().pageright) = Ui.Page(top, "B", 0, 30);
        return panel;
    }
}
