namespace Vantor;

/// <summary>A counter with one list, mostly pages of seven rows, and below it a frame in which it asks and answers.</summary>
public abstract class CounterPanel : PagedListPanel
{
    const int Rows = 7;
    const float RowHeight = 76;
    protected const string NothingPicked = "没有选中任何东西";

    protected override int RowCount => Rows;
    protected override void DrawPage() => RefreshPage();

    /// <summary>What X tells about; counters without details have none.</summary>
    protected virtual ItemInstance? ItemAtCursor => null;
    protected virtual ItemDetailPanelOpenType? DetailType => null;
    /// <summary>They were closed: the counter opens again.</summary>
    protected virtual void AfterDetails() { }
    /// <summary>The player went back.</summary>
    protected virtual void AfterLeaving() { }

    /// <summary>What it says as long as nothing happens; counters with sums show these.</summary>
    protected virtual string Question => "";

    /// <summary>What an empty page says. Shops say it themselves.</summary>
    protected virtual string NothingText => "这里什么都没有。";
    Entity? _nothing;

    public abstract void RefreshPage();
    /// <summary>What the player can pay with.</summary>
    public virtual void RefreshMoney() { }
    public abstract void OnPressEnter();
    /// <summary>For all that is ticked.</summary>
    public virtual void OnPressConfirm() { }
    /// <summary>L and R.</summary>
    protected virtual void OnShoulder(int step) { }

    protected override void Created()
    {
        base.Created();
        if (DetailType is { } type) ItemDetailPanel.WaysBack[type] = AfterDetails;
    }

    protected void Begin(int cursor, int page)
    {
        (cursorIndex, pageIndex) = (cursor, page);
        MenuPanel.instance.activeUI = Entity;
        Entity.Show();
        RefreshPage();
        RefreshMoney();
    }

    /// <summary>Cargo weighs, and so do engines: a tank may be able to move now, or no longer.</summary>
    public virtual void Close()
    {
        GameManager.instance.UpdateTankMoveLimit();
        Entity.Hide();
    }

    // ---- What it shows ----

    /// <summary>To be called when the rows are filled. The cursor stays on the page.</summary>
    protected void ShowPage(int entries, int pages)
    {
        (curPageMaxCount, pageMax) = (entries, pages);
        KeepCursor();
        Entity.Need("Main/P/Page/Page").Need<Text>().Content = Paging.Label(pageIndex, pages);
        if (_nothing != null) _nothing.On = entries == 0;
        RefreshCursor();
    }

    protected static void Tick(Entity row, bool isPicked) => row.Child(4)!.Need<Image>().Sprite = Sprite.Need(isPicked ? "Image/UI/tick_picked" : "Image/UI/tick_open");

    protected void ShowMoney(string amount) => Entity.Need("Main/Money/Value").Need<Text>().Content = amount;

    /// <summary>What the chosen row is worth, and all that is ticked.</summary>
    protected void ShowSums(string each, string total)
    {
        ShowMessage("");
        Entity.Need("Bottom/Price/Value").Need<Text>().Content = each;
        Entity.Need("Bottom/Total/Value").Need<Text>().Content = total;
    }

    /// <summary>In place of the sums or the question. An empty one brings them back.</summary>
    protected void ShowMessage(string message)
    {
        var bottom = Entity.Need("Bottom");
        foreach (var part in bottom.Children) part.On = part.Name == "Result" || message == "";
        bottom.Need("Result").Need<Text>().Content = message == "" ? Question : message;
    }

    /// <summary>Gives the player time to read it. No row is chosen meanwhile.</summary>
    /// <param name="then">Before he goes on.</param>
    protected void Answer(string message, Action? then = null, float seconds = 1)
    {
        if (HasFocus) TakeFocus(false);
        ShowMessage(message);
        StartRoutine([Wait.Seconds(seconds)], () =>
        {
            then?.Invoke();
            GoOn();
        });
    }

    /// <summary>The counter will not do what was asked.</summary>
    protected void Decline(string why, Action? then = null, float seconds = 1)
    {
        Sounds.OnRefuse();
        Answer(why, then, seconds);
    }

    protected void GoOn()
    {
        ShowMessage("");
        TakeFocus(true);
    }

    // ---- Buttons ----

    /// <summary>Takes all that is ticked. No row is chosen until the counter has answered.</summary>
    protected void Confirm(Action trade)
    {
        if (!HasFocus) return;
        Sounds.OnCursorOK();
        cursorIndex = -1;
        TakeFocus(false);
        trade();
    }

    protected override void FrameTick()
    {
        if (!HasFocus) return;
        if (Pad.xBtn.IsClick() && DetailType is { } type && ItemAtCursor is { } item)
        {
            Sounds.OnCursorOK();
            TakeFocus(false);
            ItemDetailPanel.instance.Open(item, type);
        }
        else if (Pad.aBtn.IsClick()) { Sounds.OnCursorOK(); OnPressEnter(); }
        else if (Pad.yBtn.IsClick()) OnPressConfirm();
        else if (Pad.bBtn.IsClick()) { Sounds.OnCursorCancel(); Close(); AfterLeaving(); }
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
        counter._nothing = Ui.Box(head, "Nothing", "T", 0, -330, 1000, 70);
        Ui.Write(counter._nothing, counter.NothingText, TextSize.Row, align: Align.Center, color: Palette.Stone4);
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

    protected static void AddMoney(Entity main, string label) => Ui.Cell(main, "Money", "T", 420, -20, 396, 66, label);

    /// <param name="each">What the worth of the chosen row is called.</param>
    protected static void AddSums(Entity bottom, string each)
    {
        Ui.Cell(bottom, "Price", "TL", 32, -28, 589, 92, each, TextSize.Head);
        AddTotal(bottom, "TR", -32);
    }

    protected static void AddTotal(Entity bottom, string at, float x)
    {
        Ui.Cell(bottom, "Total", at, x, -28, 589, 92, "合计", TextSize.Head, Palette.Rust6);
        Ui.Write(Ui.Box(bottom, "Result", "TL", 48, -30, 1194, 140), color: Palette.Stone6, pitch: 1.42f);
    }
}
