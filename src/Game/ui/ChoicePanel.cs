namespace Vantor;

/// <summary>A row of the choice list. The last one is also what cancelling runs.</summary>
public sealed class ChoiceItem(string text, Action action)
{
    public string text = text;
    public Action action = action;
}

/// <summary>
/// The choice list: answers to the question in the box below. It reads the buttons whenever it is shown, whoever has the focus. A choice does not
/// close it; the choice's action does.
/// </summary>
public sealed class ChoicePanel : Panel
{
    const float RowHeight = 80;
    /// <summary>The list's lower right corner, from the middle of the screen: on the upper edge of the text boxes.</summary>
    static readonly Vector2 Corner = new(645, -160);
    /// <summary>Highest place of its upper edge.</summary>
    const float Top = 544;

    public static ChoicePanel instance = null!;
    public static ChoicePanel? GetInstance() => instance;

    /// <summary>The hidden row that all others are copies of.</summary>
    public Entity buttonObj = null!;
    /// <summary>Holds the rows.</summary>
    public Entity choicePanel = null!;
    public int curCursorIndex, choiceCount;
    /// <summary>Nothing has been chosen yet.</summary>
    public bool enable = true;
    public List<ChoiceItem> choiceList = [];
    /// <summary>Set it after opening; it ends with the list.</summary>
    public Action<int>? onCursorChanged;

    public override bool HasFocus => enable;

    protected override void Created()
    {
        choicePanel = Entity.Child(0)!;
        buttonObj = choicePanel.Need("Button");
        buttonObj.Hide();
        base.Created();
    }

    public void Open(List<ChoiceItem>? list, int cursorIndex)
    {
        onCursorChanged = null;
        if (list != null) list = WorldBossPreludeScene.MergeNativeChoices(list);
        if (list == null || list.Count == 0) return;
        ClearOld();
        (choiceList, curCursorIndex, choiceCount) = (list, cursorIndex, list.Count);
        float widest = 0;
        for (int i = 0; i < list.Count; i++) widest = MathF.Max(widest, AddRow(i));
        Resize(widest);
        enable = true;
        Entity.Show();
    }

    /// <returns>The width of its text.</returns>
    float AddRow(int index)
    {
        var row = buttonObj.Copy(choicePanel, hidden: true);
        row.Child(0)!.On = index == curCursorIndex;
        var text = row.Child(1)!.Need<Text>();
        text.Content = choiceList[index].text;
        if (row.Get<Button>() is { } button)
        {
            button.Usable = true;
            button.Clear();
            button.Clicked += () => { if (enable) MoveCursor(index); };
        }
        row.Show();
        return TransformUtil.GetTextWidth(text);
    }

    void Resize(float widest)
    {
        var rect = choicePanel.Need<Rect>();
        rect.Size = new(widest + 190, choiceCount * RowHeight + 100);
        choicePanel.Need<GridLayout>().CellSize = new(widest + 120, RowHeight);
        // A long list comes down over the text box rather than leaving the screen.
        rect.Place = new(Corner.X, MathF.Min(Corner.Y, Top - rect.Height));
    }

    public void Close()
    {
        onCursorChanged = null;
        Entity.Hide();
    }

    public void ClearOld()
    {
        foreach (var row in choicePanel.Children.ToArray())
        {
            if (!row.On) continue;
            row.Hide();
            row.Destroy();
        }
    }

    void MoveCursor(int index)
    {
        curCursorIndex = index;
        RefreshCursor();
    }

    public void RefreshCursor()
    {
        int index = 0;
        foreach (var row in choicePanel.Children) if (row.On) row.Child(0)!.On = index++ == curCursorIndex;
        onCursorChanged?.Invoke(curCursorIndex);
    }

    protected override void FrameTick()
    {
        if (WorldBossPreludeScene.ExpireNpcChoices(this, choiceList) || !enable) return;
        if (Pad.arrowUpBtn.IsClick()) MoveCursor((curCursorIndex + choiceCount - 1) % choiceCount);
        else if (Pad.arrowDownBtn.IsClick()) MoveCursor((curCursorIndex + 1) % choiceCount);
        else if (Pad.aBtn.IsClick()) { Sounds.OnCursorOK(); OnPressEnter(); }
        else if (Pad.bBtn.IsClick()) { Sounds.OnCursorCancel(); OnPressCancel(); }
    }

    public void OnPressEnter() => Take(choiceList[curCursorIndex]);
    public void OnPressCancel() => Take(choiceList[^1]);

    void Take(ChoiceItem item)
    {
        enable = false;
        item.action();
    }

    public static Entity Blueprint()
    {
        var panel = Ui.Panel<ChoicePanel>();
        var list = Ui.Frame(panel, "List", "C/BR", Corner.X, Corner.Y, 300, 260);
        var grid = list.Add<GridLayout>();
        (grid.Columns, grid.Align, grid.Top) = (1, Align.Upper, 50);
        var row = Ui.Row(list, "Button", "TL", 0, 0, 230, RowHeight);
        row.Need<Plate>().inset = 3;
        Ui.Marker(row);
        Ui.Place(Ui.Text(row, "Text").Entity, "S", 34, 0, 20, 0);
        row.Add<Button>();
        return panel;
    }
}
