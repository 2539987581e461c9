namespace Vantor;

/// <summary>On whom is an item used? A short list that stands on the text box with the question, alone over the map.</summary>
public abstract class TargetPickerPanel : Panel
{
    protected const int RowCount = 4;

    public int cursorIndex;
    /// <summary>Whoever can be chosen.</summary>
    public int maxCount;
    public ItemInstance? item;

    /// <summary>When there are more than rows, the list shows those around the cursor.</summary>
    int FirstShown => Math.Max(0, cursorIndex - RowCount + 1);
    protected string ItemName => StringUtil.GetNameById(item!.id);

    /// <summary>Counts whoever can be chosen, and asks.</summary>
    protected abstract void HandleCommon();
    protected abstract void RenderListItem(Entity row, int index);
    protected abstract void OnPressEnter();
    /// <summary>Without having chosen.</summary>
    protected virtual void OnBack() { }

    protected void OpenFor(ItemInstance item)
    {
        (this.item, cursorIndex) = (item, 0);
        MenuPanel.instance.activeUI = Entity;
        HandleCommon();
        RefreshList();
        RefreshCursor();
        Entity.Show();
    }

    public void Close() => Entity.Hide();

    protected static void Ask(string question) => AsidePanel.instance.Open(question, () => { }, () => { }, false);

    public void RefreshList()
    {
        for (int i = 0; i < RowCount; i++)
        {
            var row = Entity.Child(i)!;
            row.On = FirstShown + i < maxCount;
            if (row.On) RenderListItem(row, FirstShown + i);
        }
    }

    public void RefreshCursor() { for (int i = 0; i < RowCount; i++) Entity.Child(i)!.Child(0)!.On = FirstShown + i == cursorIndex && HasFocus; }

    protected override void FrameTick()
    {
        if (!HasFocus) return;
        if (Pad.arrowUpBtn.IsClick()) Move(-1);
        else if (Pad.arrowDownBtn.IsClick()) Move(1);
        else if (Pad.bBtn.IsClick()) { Sounds.OnCursorCancel(); Leave(OnBack); }
        else if (maxCount > 0 && Pad.aBtn.IsClick()) { Sounds.OnCursorOK(); OnPressEnter(); }
    }

    void Move(int step)
    {
        Sounds.OnCursorMove();
        cursorIndex = Paging.Next(cursorIndex, step, maxCount);
        RefreshList();
        RefreshCursor();
    }

    void Leave(Action then)
    {
        AsidePanel.instance.Close();
        Close();
        then();
    }

    /// <summary>Tells what came of it.</summary>
    /// <param name="leave">Where it goes on after the list; without it the player chooses again.</param>
    protected void Answer(string text, Action? leave = null)
    {
        MenuPanel.instance.activeUI = null;
        RefreshList();
        RefreshCursor();
        AsidePanel.instance.Open(text, () => { }, () => StartRoutine(GoOn(leave)), true);
        // The box was there already: the press that chose must not hurry its text.
        ButtonExtension.UseUp();
    }

    IEnumerable<Wait> GoOn(Action? leave)
    {
        yield return Wait.Seconds(0.1f);
        if (leave != null) { Leave(leave); yield break; }
        MenuPanel.instance.activeUI = Entity;
        HandleCommon();
        RefreshCursor();
    }

    // ---- Layout ----

    /// <summary>Rows with a name; the value at their right can be "12/34", from four texts, or one text.</summary>
    protected static Entity Layout<T>(string label, string[] parts) where T : TargetPickerPanel, new()
    {
        var panel = Ui.Panel<T>();
        Ui.Ground(Ui.Place(panel, "C/B", 0, -156, 900, 484), "panel");
        for (int i = 0; i < RowCount; i++)
        {
            var row = Ui.Row(panel, i.ToString(), "T", 0, -26 - 109 * i, 836, 105, ground: "well");
            Ui.Marker(row);
            Ui.Write(Ui.Box(row, "Name", "L", 236, 0, 240, 105));
            Ui.Write(Ui.Box(row, parts[0], "R", -290, 0, 90, 105), label, TextSize.Small, Align.Right, Palette.Sand6);
            Ui.Write(Ui.Box(row, parts[1], "R", -160, 0, 120, 105), size: TextSize.Head, align: Align.Right);
            Ui.Write(Ui.Box(row, parts[2], "R", -126, 0, 30, 105), "/", align: Align.Center, color: Palette.Sand6);
            Ui.Write(Ui.Box(row, parts[3], "R", -24, 0, 100, 105));
        }
        return panel;
    }
}
