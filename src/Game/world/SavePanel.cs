namespace Vantor;

/// <summary>The three save slots, and what can be done with them.</summary>
public sealed class SavePanel : Panel
{
    public static SavePanel instance = null!;
    public static SavePanel? GetInstance() => instance;

    /// <summary>The slot under the cursor; -1 while the cursor is in the menu below.</summary>
    public int topMenuIndex = -1;
    /// <summary>The cell of the menu, which has two columns and two rows: new game, continue; clear, copy.</summary>
    public (int x, int y) cursorPosBottom, mapSizeBottom = (2, 2);
    /// <summary>What waits for a slot: "continue", "clear", "copy", or nothing.</summary>
    public string topMenuType = "";

    [NotBuilt] public void Open() { }
    public void Close() => Entity.Hide();
    [NotBuilt] public void InitTop() { }
    [NotBuilt] public void InitBottom() { }
    [NotBuilt] public void RefreshCursor() { }
    /// <summary>Two empty texts give the game's own name.</summary>
    [NotBuilt] public void RfreshTitle(string title, string subtitle) { }
    [NotBuilt] public void OnPressA() { }
    [NotBuilt] public void OnPressB() { }
    [NotBuilt] public IEnumerable<Wait> SaveVersionLimitTip() => [];
}
