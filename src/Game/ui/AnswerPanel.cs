/*
 * Shows a list of answers as rows copied from a hidden template and lets the player pick one by
 * pad or click. Layout builds the entities, Created finds them again by position and name, and
 * Fill replaces the rows and arms the panel. FrameTick then moves the cursor or confirms, and Take
 * disarms the panel before it runs the chosen action. Until Fill is called again, enable stays
 * false and input is ignored.
 */
namespace Vantor;

/// <summary>A row of an answer list.</summary>
public sealed class ChoiceItem(string text, Action action)
{
    public string text = text;
    public Action action = action;
}

/// <summary>
/// A list of answers beside a question. It reads the buttons whenever it is shown, whoever has the focus. An answer does not close it; the
/// answer's action does.
/// </summary>
public abstract class AnswerPanel : Panel
{
    protected const float RowHeight = 80;

    /// <summary>The hidden row that all others are copies of.</summary>
    public Entity buttonObj = null!;
    /// <summary>Holds the rows.</summary>
    public Entity choicePanel = null!;
    public int curCursorIndex, choiceCount;
    /// <summary>Nothing has been chosen yet.</summary>
    public bool enable = true;
    public List<ChoiceItem> choiceList = [];

    /// <summary>
    /// Focus goes as soon as an answer is taken, though the panel may still be shown.
    /// </summary>
    public override bool HasFocus => enable;

    protected override void Created()
    {
        choicePanel = Entity.Child(0)!;
        buttonObj = choicePanel.Need("Button");
        buttonObj.Hide();
        base.Created();
    }

    /// <returns>The width of the longest text.</returns>
    protected float Fill(List<ChoiceItem> list, int cursorIndex)
    {
        ClearOld();
        (choiceList, curCursorIndex, choiceCount, enable) = (list, cursorIndex, list.Count, true);
        float widest = 0;
        for (int i = 0; i < list.Count; i++) widest = MathF.Max(widest, AddRow(i));
        return widest;
    }

    float AddRow(int index)
    {
        // Copied hidden and shown only once filled. Child 0 is the cursor marker, child 1 the
        // text.
        var row = buttonObj.Copy(choicePanel, hidden: true);
        row.Child(0)!.On = index == curCursorIndex;
        var text = row.Child(1)!.Need<Text>();
        text.Content = choiceList[index].text;
        if (row.Get<Button>() is { } button)
        {
            button.Usable = true;
            button.Clear();
            // A click only moves the cursor to this row; it does not confirm.
            button.Clicked += () => { if (enable) MoveCursor(index); };
        }
        row.Show();
        return TransformUtil.GetTextWidth(text);
    }

    public void ClearOld()
    {
        // Works on a copy of the children, since rows are destroyed on the way. The template is
        // hidden and therefore survives.
        foreach (var row in choicePanel.Children.ToArray())
        {
            if (!row.On) continue;
            row.Hide();
            row.Destroy();
        }
    }

    protected void MoveCursor(int index)
    {
        // Wraps at both ends: with three rows, -1 becomes 2 and 3 becomes 0. Needs at least one
        // choice, as the count is the divisor.
        curCursorIndex = (index + choiceCount) % choiceCount;
        RefreshCursor();
    }

    public virtual void RefreshCursor()
    {
        int index = 0;
        // Only shown rows are counted, so the hidden template does not shift the numbers against
        // choiceList.
        foreach (var row in choicePanel.Children) if (row.On) row.Child(0)!.On = index++ == curCursorIndex;
    }

    protected override void FrameTick()
    {
        if (!enable) return;
        // One button at most is handled per frame, the arrows before A and B.
        if (Pad.arrowUpBtn.IsClick()) MoveCursor(curCursorIndex - 1);
        else if (Pad.arrowDownBtn.IsClick()) MoveCursor(curCursorIndex + 1);
        else if (Pad.aBtn.IsClick()) { Sounds.OnCursorOK(); OnPressEnter(); }
        else if (Pad.bBtn.IsClick()) { Sounds.OnCursorCancel(); OnPressCancel(); }
    }

    public void OnPressEnter() => Take(choiceList[curCursorIndex]);
    public abstract void OnPressCancel();

    protected void Take(ChoiceItem item)
    {
        // Cleared before the action, so a second press does nothing, and an action that calls Fill
        // again leaves the panel armed.
        enable = false;
        TalkBase.Guard(item.action);
    }

    protected static Entity Layout<T>(Vector2 corner) where T : AnswerPanel, new()
    {
        var panel = Ui.Panel<T>();
        var list = Ui.Frame(panel, "List", "C/BR", corner.X, corner.Y, 300, 260);
        var grid = list.Add<GridLayout>();
        (grid.Columns, grid.Align, grid.Top, grid.CellSize) = (1, Align.Upper, 50, new(230, RowHeight));
        var row = Ui.Row(list, "Button", "TL", 0, 0, 230, RowHeight);
        row.Need<Plate>().inset = 3;
        // The marker is added before the text because AddRow and RefreshCursor find them by child
        // index.
        Ui.Marker(row);
        Ui.Place(Ui.Text(row, "Text").Entity, "S", 34, 0, 20, 0);
        row.Add<Button>();
        return panel;
    }
}
