namespace Vantor;

/// <summary>The confirm list: mostly "是" and "不是" beside a question in the narration box. Cancelling runs the second answer.</summary>
public sealed class YesNoPanel : AnswerPanel
{
    const float Right = 645;

    public static YesNoPanel instance = null!;

    /// <param name="ypos">Of the lower edge, from the middle of the screen.</param>
    public void Open(List<ChoiceItem>? list, int cursorIndex, float ypos)
    {
        if (list == null || list.Count == 0) return;
        choicePanel.Need<Rect>().Place = new(Right, ypos);
        Fill(list, cursorIndex);
        Entity.Show();
    }

    public void Close() => Entity.Hide();

    public override void RefreshCursor()
    {
        Sounds.OnCursorMove();
        base.RefreshCursor();
    }

    public override void OnPressCancel() => Take(choiceList[Math.Min(1, choiceList.Count - 1)]);

    public static Entity Blueprint() => Layout<YesNoPanel>(new(Right, -160));
}
