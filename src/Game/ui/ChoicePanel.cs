namespace Vantor;

/// <summary>The choice list: as wide as its texts, and as long as the story needs. Cancelling runs the last answer.</summary>
public sealed class ChoicePanel : AnswerPanel
{
    /// <summary>The list's lower right corner, from the middle of the screen: on the upper edge of the text boxes.</summary>
    static readonly Vector2 Corner = new(645, -160);
    /// <summary>Highest place of its upper edge.</summary>
    const float Top = 544;

    public static ChoicePanel instance = null!;

    /// <summary>Set it after opening; it ends with the list.</summary>
    public Action<int>? onCursorChanged;

    public void Open(List<ChoiceItem>? list, int cursorIndex)
    {
        onCursorChanged = null;
        if (list != null) list = WorldBossPreludeScene.MergeNativeChoices(list);
        if (list == null || list.Count == 0) return;
        Resize(Fill(list, cursorIndex));
        Entity.Show();
    }

    void Resize(float widest)
    {
        const float border = 100;
        var rect = choicePanel.Need<Rect>();
        // The rows of a very long list stand closer.
        float rowHeight = MathF.Min(RowHeight, (2 * Top - border) / choiceCount);
        rect.Size = new(widest + 190, choiceCount * rowHeight + border);
        choicePanel.Need<GridLayout>().CellSize = new(widest + 120, rowHeight);
        // A long list comes down over the text box rather than leaving the screen.
        rect.Place = new(Corner.X, MathF.Min(Corner.Y, Top - rect.Height));
    }

    public void Close()
    {
        onCursorChanged = null;
        Entity.Hide();
    }

    public override void RefreshCursor()
    {
        base.RefreshCursor();
        onCursorChanged?.Invoke(curCursorIndex);
    }

    protected override void FrameTick()
    {
        if (!WorldBossPreludeScene.ExpireNpcChoices(this, choiceList)) base.FrameTick();
    }

    public override void OnPressCancel() => Take(choiceList[^1]);

    public static Entity Blueprint() => Layout<ChoicePanel>(Corner);
}
