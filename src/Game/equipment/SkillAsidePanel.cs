namespace Vantor;

/// <summary>The text box below the skills. It answers to A and B whenever it is shown, whoever has the focus.</summary>
public sealed class SkillAsidePanel : Panel
{
    /// <summary>More than the frame: only the text is drawn.</summary>
    const float TextHeight = 370;

    public bool isAniming;
    public Text? textAniming;
    public string? contetnAniming;
    /// <summary>Each runs once a message: when the text stands there, and when the player has read it.</summary>
    public Action? onFinishAnim, onFinishTalk;
    public bool needTip;

    public override bool HasFocus => true;

    public void Open(string content, Action? onFinishAnim, Action? onFinishTalk, bool needtip)
    {
        StopRoutines();
        (this.onFinishAnim, this.onFinishTalk, needTip) = (onFinishAnim, onFinishTalk, needtip);
        Entity.Show();
        var text = Entity.Need("Main/Content").Child(0)!.Need<Text>();
        text.Content = "";
        StartRoutine(HandleTextAnim(text, content));
    }

    public void Close()
    {
        isAniming = false;
        Entity.Hide();
    }

    IEnumerable<Wait> HandleTextAnim(Text text, string content)
    {
        Entity.Need("Main/Content").Need<Rect>().Height = TextHeight;
        var tip = Entity.Need("Main/Tip");
        tip.Hide();
        (isAniming, textAniming, contetnAniming) = (true, text, content);
        for (int length = 1; length <= content.Length && isAniming; length++)
        {
            text.Content = content[..length];
            yield return Wait.PhysicsStep;
        }
        text.Content = content;
        (isAniming, textAniming, contetnAniming) = (false, null, null);
        tip.On = needTip;
        Take(ref onFinishAnim)?.Invoke();
    }

    static Action? Take(ref Action? callback)
    {
        var taken = callback;
        callback = null;
        return taken;
    }

    protected override void FrameTick()
    {
        if (!Pad.aBtn.IsClick() && !Pad.bBtn.IsClick()) return;
        // A list or an answer may stand beside a text that waits for nobody.
        if (isAniming) { Sounds.OnCursorOK(); isAniming = false; }
        else if (Take(ref onFinishTalk) is { } finish) { Sounds.OnCursorOK(); finish(); }
    }

    public static Entity Blueprint()
    {
        var panel = Ui.Panel<SkillAsidePanel>(under: nameof(SkillListPanel));
        var main = Ui.Frame(panel, "Main", "B", 210, 12, 1020, 288);
        Ui.Clickable(main);
        Ui.Text(Ui.Box(main, "Content", "TL", 48, -44, 930, TextHeight), "Text", align: Align.UpperLeft, color: Palette.Stone6, pitch: 1.42f);
        Ui.Tip(main);
        return panel;
    }
}
