namespace Vantor;

/// <summary>The box that tells what the party has got. Its texts add up until one clears it, and whoever opens it closes it.</summary>
public sealed class TaskRewardMsgPanel : Panel
{
    public static TaskRewardMsgPanel instance = null!;
    public static TaskRewardMsgPanel? GetInstance() => instance;

    /// <summary>A text is being typed.</summary>
    public bool isAniming;
    /// <summary>The text waits for a press.</summary>
    public bool needTip;
    public Action? onfinish;

    /// <summary>All that the box says when the typing is done.</summary>
    string _whole = "";

    Text Letters => Entity.Child(0)!.Need<Text>();

    /// <param name="clear">Takes the earlier texts away; else this one gets a line below them.</param>
    /// <param name="needTip">Waits for a press.</param>
    public void Open(string content, bool clear, Action? onfinish, bool needTip)
    {
        StopRoutines();
        (this.onfinish, this.needTip) = (onfinish, needTip);
        string before = clear ? "" : _whole + "\n";
        _whole = before + content;
        Entity.Show();
        // Nobody can see it, and whoever waits for it must go on.
        if (!Entity.Shown) { Close(); onfinish?.Invoke(); return; }
        StartRoutine(Type(before.Length));
    }

    public void Close() => Entity.Hide();

    IEnumerable<Wait> Type(int length)
    {
        isAniming = true;
        Entity.Need("Tip").Hide();
        for (; length < _whole.Length; length++)
        {
            Letters.Content = _whole[..length];
            yield return Wait.PhysicsStep;
        }
        Letters.Content = _whole;
        isAniming = false;
        if (needTip) Entity.Need("Tip").Show(); else onfinish?.Invoke();
    }

    protected override void FrameTick()
    {
        if (isAniming || !needTip) return;
        if (Pad.aBtn.IsClick() || Pad.bBtn.IsClick() || Pad.arrowDownBtn.IsClick()) onfinish?.Invoke();
    }

    public static Entity Blueprint()
    {
        var panel = Ui.Ground(Ui.Place(Ui.Panel<TaskRewardMsgPanel>(), "B", 0, 12, 1290, 380), "panel");
        var text = Ui.Text(panel, "Text", align: Align.UpperLeft, color: Palette.Stone6, pitch: 1.5f);
        Ui.Place(text.Entity, "S", 50, 54, 56, 20);
        Ui.Typed(panel, text);
        return panel;
    }
}
