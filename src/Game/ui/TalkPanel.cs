namespace Vantor;

/// <summary>
/// The dialogue box: one line of a conversation, with the speaker's name and, if there is one, the face. Each opening has a number of its own, so
/// nothing that an earlier line left behind can act on a later one.
/// </summary>
public sealed class TalkPanel : Panel
{
    public static TalkPanel instance = null!;

    public bool isAniming;
    public Text? textAniming;
    public string? contetnAniming;
    public Routine? typing;
    public int dialogueGeneration;
    /// <summary>Each runs once a line.</summary>
    public Action? onFinishTalk, onFinishAnim;

    public override bool HasFocus => true;

    /// <param name="sprite">The speaker's face; none leaves its place to the text.</param>
    /// <param name="onFinishAnim">When the line stands there.</param>
    /// <param name="onFinishTalk">When the player has read it.</param>
    public void Open(Sprite? sprite, string name, string content, Action? onFinishAnim, Action? onFinishTalk)
    {
        Begin(onFinishAnim, onFinishTalk);
        On = true;
        Entity.Show();
        var main = Entity.Need("Main");
        main.Need("Name").Child(0)!.Need<Text>().Content = name;
        Entity look = main.Need("Look"), beside = main.Need("Content").Child(0)!, alone = main.Need("Content").Child(1)!;
        look.On = beside.On = sprite != null;
        alone.On = sprite == null;
        look.Need<Image>().Sprite = sprite;
        var text = (sprite != null ? beside : alone).Need<Text>();
        text.Content = "";
        int opening = dialogueGeneration;
        var routine = StartRoutine(HandleTextAnim(text, content, opening));
        // An empty line has ended by now, and its owner may have opened the next one.
        if (opening == dialogueGeneration && !routine.Ended) typing = routine;
    }

    public void Close()
    {
        Begin(null, null);
        Entity.Hide();
    }

    /// <summary>Ends whatever the box was doing.</summary>
    void Begin(Action? onFinishAnim, Action? onFinishTalk)
    {
        StopRoutines();
        dialogueGeneration++;
        (typing, isAniming, textAniming, contetnAniming) = (null, false, null, null);
        (this.onFinishAnim, this.onFinishTalk) = (onFinishAnim, onFinishTalk);
    }

    public IEnumerable<Wait> HandleTextAnim(Text text, string content, int generation)
    {
        EnableTip(false);
        (isAniming, textAniming, contetnAniming) = (true, text, content);
        for (int length = 1; length <= content.Length; length++)
        {
            if (generation != dialogueGeneration || !isAniming) yield break;
            text.Content = content[..length];
            yield return Wait.PhysicsStep;
        }
        typing = null;
        FinishAnimation(generation);
    }

    /// <summary>Shows the whole line of that opening.</summary>
    public void FinishAnimation(int generation)
    {
        if (generation != dialogueGeneration) return;
        if (textAniming != null) textAniming.Content = contetnAniming ?? "";
        (isAniming, textAniming, contetnAniming) = (false, null, null);
        EnableTip(true);
        Take(ref onFinishAnim)?.Invoke();
    }

    static Action? Take(ref Action? callback)
    {
        var taken = callback;
        callback = null;
        return taken;
    }

    public void EnableTip(bool v) => Entity.Need("Main/Tip").On = v;

    protected override void FrameTick() { if (Pad.aBtn.IsClick() || Pad.bBtn.IsClick()) PressEnter(); }

    public void PressEnter()
    {
        if (!Entity.Shown) return;
        if (!isAniming) { Take(ref onFinishTalk)?.Invoke(); return; }
        typing?.Stop();
        typing = null;
        FinishAnimation(dialogueGeneration);
    }

    public static Entity Blueprint()
    {
        var panel = Ui.Panel<TalkPanel>();
        var main = Ui.Frame(panel, "Main", "B", 0, 12, 1290, 380);
        Ui.Clickable(main);
        Ui.NamePlate(main, "Name", "TL", 56, 32, margin: 64, least: 220);
        var content = Ui.Box(main, "Content");
        Line(content, "Beside", 268);
        Line(content, "Alone", 50);
        Ui.Portrait(main, "Look", "TL", 44, -102);
        Ui.Tip(main);
        return panel;
    }

    static void Line(Entity content, string name, float left) =>
        Ui.Place(Ui.Text(content, name, align: Align.UpperLeft, color: Palette.Stone6, pitch: 1.5f).Entity, "S", left, 66, 56, 30);
}
