namespace Vantor;

/// <summary>
/// A panel whose entries lie in a grid and are named by column and row: "00" to "13". Each entry has a text and then a marker. Rows count upwards,
/// and the cursor skips hidden entries.
/// </summary>
public abstract class GridPanel : Panel
{
    /// <summary>Column and row under the cursor; kept while the panel is closed.</summary>
    public (int x, int y) cursorPos = (0, 3);
    public (int x, int y) mapSize = (2, 4);

    /// <summary>The object whose children are the entries.</summary>
    protected virtual Entity Cells => Entity;
    protected virtual Color PlainText => Color.White;

    public abstract void Open((int x, int y) pos);
    public void ReOpen() => Open(cursorPos);
    public virtual void Close() => Entity.Hide();
    /// <summary>Acts on the entry under the cursor.</summary>
    public abstract void OnEnter();
    /// <summary>Leaves the panel; the sound has been played.</summary>
    protected abstract void OnBack();

    protected static string KeyOf((int x, int y) cell) => $"{cell.x}{cell.y}";
    public bool IsEmpty((int x, int y) cell) => Cells.Find(KeyOf(cell)) is not { Shown: true };

    protected override void FrameTick()
    {
        if (!HasFocus) return;
        if (Pad.bBtn.IsClick()) { Sounds.OnCursorCancel(); OnBack(); }
        else if (Pad.arrowUpBtn.IsClick()) Move(0, 1);
        else if (Pad.arrowDownBtn.IsClick()) Move(0, -1);
        else if (Pad.arrowLeftBtn.IsClick()) Move(-1, 0);
        else if (Pad.arrowRightBtn.IsClick()) Move(1, 0);
        else if (Pad.aBtn.IsClick()) OnEnter();
    }

    /// <summary>Ends at the latest where it began.</summary>
    protected virtual void Move(int right, int up)
    {
        var cell = cursorPos;
        do cell = ((cell.x + right + mapSize.x) % mapSize.x, (cell.y + up + mapSize.y) % mapSize.y);
        while (cell != cursorPos && IsEmpty(cell));
        OnMoveCursor(cell);
    }

    public void OnMoveCursor((int x, int y) newpos)
    {
        Sounds.OnCursorMove();
        cursorPos = newpos;
        RefreshCursor();
    }

    /// <summary>While a panel that was opened from here reads the buttons, the entry stays red.</summary>
    public void RefreshCursor()
    {
        string chosen = KeyOf(cursorPos);
        foreach (var cell in Cells.Children)
        {
            bool here = cell.Name == chosen;
            cell.Child(1)!.On = here && HasFocus;
            cell.Child(0)!.Need<Text>().Tint = here && !HasFocus ? ConstantSet.selectedRed : PlainText;
        }
    }

    /// <summary>A panel of one or two columns beside the main menu; its rows stand as high as the menu's own.</summary>
    /// <param name="texts">From the upper left entry downwards, column by column.</param>
    protected static Entity Beside<T>(int columns, params string[] texts) where T : GridPanel, new()
    {
        const int rows = 4;
        var panel = Ui.Panel<T>(under: nameof(MenuPanel));
        Ui.Ground(Ui.Place(panel, "T", columns == 1 ? -138 : -6, -128, columns == 1 ? 324 : 588, 432), "panel");
        for (int i = 0; i < columns * rows; i++)
        {
            var (x, down) = (i / rows, i % rows);
            var cell = Ui.Row(panel, KeyOf((x, rows - 1 - down)), "TL", 32 + 266 * x, -28 - 96 * down, 258, 88);
            Ui.Write(Ui.Box(cell, "Text", "L", 28, 0, 222, 88), texts.ElementAtOrDefault(i) ?? "");
            Ui.Marker(cell);
        }
        return panel;
    }
}
