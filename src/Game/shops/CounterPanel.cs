namespace Vantor;

/// <summary>A counter with one list: pages of seven rows, and below them a frame in which it asks and answers.</summary>
public abstract class CounterPanel : PagedListPanel
{
    const int Rows = 7;
    const float RowHeight = 76;

    protected static SavePlayer Save => SaveManager.GetSavePlayer()!;
    protected override int RowCount => Rows;
    protected override void DrawPage() => RefreshPage();

    /// <summary>What X tells about; counters without details have none.</summary>
    protected virtual ItemInstance? ItemAtCursor => null;
    protected virtual ItemDetailPanelOpenType DetailType => default;

    public abstract void RefreshPage();
    public abstract void OnPressEnter();
    /// <summary>For all that is ticked.</summary>
    public virtual void OnPressConfirm() { }
    /// <summary>L and R.</summary>
    protected virtual void OnShoulder(int step) { }

    /// <summary>The world stands still until the counter closes.</summary>
    protected void Begin(int cursor, int page)
    {
        GameManager.instance.isPause = true;
        (cursorIndex, pageIndex) = (cursor, page);
        MenuPanel.instance.activeUI = Entity;
        Entity.Show();
    }

    /// <summary>Cargo weighs, and so do engines: a tank may be able to move now, or no longer.</summary>
    public void Close()
    {
        GameManager.instance.UpdateTankMoveLimit();
        GameManager.instance.isPause = false;
        Entity.Hide();
    }

    // ---- What it shows ----

    /// <summary>To be called when the rows are filled. The cursor stays on the page.</summary>
    protected void ShowPage(int entries, int pages)
    {
        (curPageMaxCount, pageMax) = (entries, pages);
        KeepCursor();
        Entity.Need("Main/P/Page/Page").Need<Text>().Content = Paging.Label(pageIndex, pages);
        RefreshCursor();
    }

    protected static void Tick(Entity row, bool isPicked) => row.Child(4)!.Need<Image>().Sprite = Sprite.Need(isPicked ? "Image/UI/tick_picked" : "Image/UI/tick_open");

    /// <summary>What the chosen row is worth, and all that is ticked.</summary>
    protected void ShowSums(string each, string total)
    {
        ShowMessage("");
        Entity.Need("Bottom/Price/Value").Need<Text>().Content = each;
        Entity.Need("Bottom/Total/Value").Need<Text>().Content = total;
    }

    /// <summary>In place of the sums. An empty one brings them back.</summary>
    protected void ShowMessage(string message)
    {
        var bottom = Entity.Need("Bottom");
        bottom.Need("Price").On = bottom.Need("Total").On = message == "";
        bottom.Need("Result").Need<Text>().Content = message;
    }

    // ---- Buttons ----

    /// <summary>Gives the player time to read an answer. No row is chosen meanwhile.</summary>
    protected void Pause(Action then, float seconds = 1) => StartRoutine([Wait.Seconds(seconds)], then);

    protected override void FrameTick()
    {
        if (!HasFocus) return;
        if (Pad.xBtn.IsClick() && ItemAtCursor is { } item)
        {
            Sounds.OnCursorOK();
            TakeFocus(false);
            ItemDetailPanel.instance.Open(item, DetailType);
        }
        else if (Pad.aBtn.IsClick()) { Sounds.OnCursorOK(); OnPressEnter(); }
        else if (Pad.yBtn.IsClick()) OnPressConfirm();
        else if (Pad.bBtn.IsClick()) { Sounds.OnCursorCancel(); Close(); }
        else if (Pad.lBtn.IsClick()) OnShoulder(-1);
        else if (Pad.rBtn.IsClick()) OnShoulder(1);
        else ReadArrows();
    }

    // ---- Layout ----

    /// <summary>Every row holds its marker, the name, a value, the cover of a place that is missing, and a tick.</summary>
    /// <param name="nameAt">From the row's left edge.</param>
    /// <param name="height">Of the lower frame.</param>
    protected static (T Counter, Entity Main, Entity Bottom) Layout<T>(string title, float nameAt, float height, params string[] hints) where T : CounterPanel, new()
    {
        var panel = Ui.Panel<T>();
        var main = Ui.Line(Ui.Frame(panel, "Main", "T", 0, -28, 1290, 688), "T", 0, -98, 1240, 0);
        var head = Ui.Box(main, "P");
        Ui.Write(Ui.Box(head, "Name", "TL", 44, -22, 420, 66), title, color: Palette.Rust6);
        var counter = panel.Need<T>();
        (counter.pageleft, counter.pageright) = Ui.Page(head, "T", 0, -28);
        for (int i = 0; i < Rows; i++)
        {
            var row = Ui.ItemRow(main, i.ToString(), "TL", 32, -110 - 79 * i, 1226, RowHeight);
            Ui.Marker(row);
            Ui.ItemName(row, "Name", "L", nameAt, 0, 1000 - nameAt, RowHeight);
            Ui.Write(Ui.Box(row, "Value", "R", -28, 0, 190, RowHeight), size: TextSize.Row, align: Align.Right, color: Palette.Sand7);
            Ui.Ground(Ui.Box(row, "Lacking"), "cover").Hide();
            Ui.Picture(row, "Tick", "L", 30, 0, 50, 50);
        }
        var bottom = Ui.Frame(panel, "Bottom", "T", 0, -728, 1290, height);
        Ui.Hints(bottom, "BR", -36, 30, hints);
        return (counter, main, bottom);
    }

    /// <param name="each">What the worth of the chosen row is called.</param>
    protected static void AddSums(Entity bottom, string each)
    {
        Ui.Cell(bottom, "Price", "TL", 32, -28, 589, 92, each, TextSize.Head);
        Ui.Cell(bottom, "Total", "TR", -32, -28, 589, 92, "合计", TextSize.Head, Palette.Rust6);
        Ui.Write(Ui.Box(bottom, "Result", "TL", 48, -30, 1194, 140), color: Palette.Stone6, pitch: 1.42f);
    }
}
