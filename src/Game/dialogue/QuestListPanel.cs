namespace Vantor;

/// <summary>A page of rows beside the main menu, with a cursor: the quests, and the steps of one.</summary>
public abstract class QuestListPanel : PagedListPanel
{
    protected const int TextLength = 12;

    Entity List => Entity.Need("Main/List");
    protected override int RowCount => List.ChildCount;
    protected override Entity RowAt(int index) => List.Child(index)!;

    public void Close() => Entity.Hide();
    /// <summary>The panel closes; the sound has been played.</summary>
    protected abstract void OnBack();
    protected virtual void OnEnter() { }

    protected void Open(int cursor, int page)
    {
        (cursorIndex, pageIndex) = (cursor, page);
        MenuPanel.instance.activeUI = Entity;
        Entity.Show();
        DrawPage();
    }

    /// <summary>Shows as many rows as the page has, and its number. The cursor stays on the page.</summary>
    protected void ShowPage<T>(List<T> page, Action<Entity, T> fill)
    {
        ShowRows(page, fill);
        KeepCursor();
        Entity.Need("Main/Page/Page").Need<Text>().Content = Paging.Label(pageIndex, pageMax);
        RefreshCursor();
    }

    public override void RefreshCursor() { for (int i = 0; i < RowCount; i++) RowAt(i).Child(0)!.On = i == cursorIndex && HasFocus; }

    protected override void FrameTick()
    {
        if (!HasFocus) return;
        if (Pad.aBtn.IsClick()) OnEnter();
        else if (Pad.bBtn.IsClick()) { Sounds.OnCursorCancel(); Close(); OnBack(); }
        else ReadArrows();
    }
}
