namespace Vantor;

/// <summary>The narration box: types a text out and waits for a press.</summary>
public sealed class AsidePanel : Panel
{
    public static AsidePanel instance = null!;
    public static AsidePanel? GetInstance() => instance;

    public bool isAniming, needtip;
    public Action? onFinishTalk, onFinishAnim;

    Text Content => Entity.Need("Main/Content/Text").Need<Text>();

    protected override void Created() { instance = this; Entity.Hide(); }

    /// <param name="onFinishAnim">When the text stands there.</param>
    /// <param name="onFinishTalk">When the player has read it.</param>
    public void Open(string content, Action? onFinishAnim, Action? onFinishTalk, bool needtip)
    {
        StopRoutines();
        (this.onFinishAnim, this.onFinishTalk, this.needtip) = (onFinishAnim, onFinishTalk, needtip);
        Entity.Show();
        if (Entity.Shown) { StartRoutine(Type(content)); return; }
        // Nobody can see the box during a battle; whoever waits for it must go on all the same.
        Entity.Hide();
        onFinishAnim?.Invoke();
        onFinishTalk?.Invoke();
    }

    public void Close() { StopRoutines(); isAniming = false; Entity.Hide(); }

    IEnumerable<Wait> Type(string content)
    {
        isAniming = true;
        Entity.Need("Main/Tip").Hide();
        for (int length = 0; length < content.Length && isAniming; length++)
        {
            Content.Content = content[..length];
            yield return Wait.PhysicsStep;
        }
        Content.Content = content;
        isAniming = false;
        Entity.Need("Main/Tip").On = needtip;
        onFinishAnim?.Invoke();
    }

    protected override void FrameTick()
    {
        if (!Input.WentDown('z') && !Input.WentDown('x') && !Input.WentDown(Keys.Gamepad) && !Input.WentDown(Keys.Gamepad + 1)) return;
        if (isAniming) isAniming = false; else onFinishTalk?.Invoke();
    }

    public static Entity Blueprint()
    {
        var panel = new Entity(nameof(AsidePanel)) { Layer = 5 };
        panel.Add<Rect>().Fill();
        panel.Add<AsidePanel>();

        var main = Box(panel, "Main", new(0, -320), new(1440, 430));
        main.Add<Image>().Sprite = Sprite.Need("Image/UI/kit/panel");
        var content = Box(main, "Content", default, new(1280, 340));
        var text = Box(content, "Text", default, new(1280, 340)).Add<Text>();
        (text.FontSize, text.LineSpacing, text.Align, text.Wrap) = (46, 1.28f, Align.UpperLeft, true);
        var tip = Box(main, "Tip", new(640, -160), new(50, 50));
        tip.Add<Image>().Sprite = Sprite.Need("Image/UI/kit/shell");
        return panel;
    }

    static Entity Box(Entity parent, string name, Vector2 place, Vector2 size)
    {
        var box = new Entity(name) { Layer = 5 };
        parent.Add(box);
        var rect = box.Add<Rect>();
        (rect.Size, rect.Place) = (size, place);
        return box;
    }
}
