namespace Vantor;

/// <summary>
/// The narration box: types a text out, waits for a press, and calls its owner back at both moments. There is one; a new text takes the place of
/// the old one. It answers to A and B whenever it is shown, whoever has the focus.
/// </summary>
public sealed partial class AsidePanel : Panel
{
    /// <summary>Height of the text area while a text is being typed, and for four lines or more.</summary>
    const float FullHeight = 370;

    public static AsidePanel instance = null!;
    public static AsidePanel? GetInstance() => instance;

    public bool isAniming;
    public Text? textAniming;
    public string? contetnAniming;
    /// <summary>Runs at each press after the text, until the owner closes the box.</summary>
    public Action? onFinishTalk;
    /// <summary>Runs once, when the text stands there.</summary>
    public Action? onFinishAnim;
    public bool needtip;
    /// <summary>The text has come unasked, perhaps over an open panel. Until it is read, that one hears no clicks.</summary>
    public bool isNotice;

    /// <summary>Counts the openings: what an earlier one left behind does nothing more.</summary>
    int _opening;
    bool _toldEndOfText;

    Rect Main => Entity.Need("Main").Need<Rect>();
    Rect Content => Entity.Need("Main/Content").Need<Rect>();
    Text Letters => Content.Entity.Child(0)!.Need<Text>();

    public override bool HasFocus => true;

    /// <param name="onFinishAnim">When the text stands there.</param>
    /// <param name="onFinishTalk">When the player has read it; closes the box, as a rule.</param>
    /// <param name="needtip">Shows the continue marker.</param>
    public void Open(string content, Action? onFinishAnim, Action? onFinishTalk, bool needtip)
    {
        Begin();
        this.needtip = needtip;
        Entity.Show();
        if (!Entity.Shown) { Skip(content, onFinishAnim, onFinishTalk); return; }

        (this.onFinishAnim, this.onFinishTalk) = (onFinishAnim, onFinishTalk);
        if (onFinishAnim == null || onFinishTalk == null)
            Log.Warning($"[AsidePanel] ★Open 时回调为空（onFinishTalk={Presence(onFinishTalk)} onFinishAnim={Presence(onFinishAnim)}），面板会自己收起【内容】{content}\n【调用栈·谁开的这个面板】\n{Environment.StackTrace}");
        Letters.Content = "";
        StartRoutine(HandleTextAnim(Letters, content));
    }

    static string Presence(Action? callback) => callback == null ? "null" : "有";

    /// <summary>Nobody can see the box, as during a battle. Whoever waits for it must go on all the same.</summary>
    void Skip(string content, Action? onFinishAnim, Action? onFinishTalk)
    {
        Entity.Hide();
        Log.Info($"[AsidePanel] ★父级当前不可见（战斗场景等）⇒ 本次旁白**放弃**，并把面板收回 inactive：{content}");
        onFinishAnim?.Invoke();
        onFinishTalk?.Invoke();
    }

    /// <summary>The whole text at once, without callbacks; only <see cref="Close"/> takes it away.</summary>
    public void OpenImmediate(string content)
    {
        Begin();
        needtip = false;
        onFinishAnim = onFinishTalk = () => { };
        Entity.Show();
        Content.Height = FullHeight;
        Letters.Content = content;
        EnableTip(false);
    }

    public void Close()
    {
        Begin();
        Entity.Hide();
    }

    /// <summary>Ends whatever the box was doing.</summary>
    void Begin()
    {
        StopRoutines();
        _opening++;
        (isAniming, _toldEndOfText, isNotice, textAniming, contetnAniming) = (false, false, false, null, null);
        RestoreTypography();
    }

    public IEnumerable<Wait> HandleTextAnim(Text text, string content)
    {
        int opening = _opening;
        Content.Height = compactText != null ? CompactHeight : FullHeight;
        EnableTip(false);
        (isAniming, textAniming, contetnAniming) = (true, text, content);
        for (int length = 1; length <= content.Length && isAniming; length++)
        {
            text.Content = content[..length];
            yield return Wait.PhysicsStep;
        }

        text.Content = content;
        isAniming = false;
        TellEndOfText("文字动画结束回调为空");
        // The owner may have closed the box or opened it anew.
        if (opening != _opening) yield break;
        (textAniming, contetnAniming) = (null, null);
        Content.Height = compactText != null ? CompactHeight : GetHeightByRow(TransformUtil.GetTextLineCount(text));
        EnableTip(true);
        compactAttribution?.Show();
    }

    /// <summary>The text may end by itself or by a press; its owner hears of it once.</summary>
    void TellEndOfText(string why)
    {
        if (_toldEndOfText) return;
        _toldEndOfText = true;
        if (onFinishAnim != null) onFinishAnim(); else SelfCloseNoCallback(why);
    }

    public static float GetHeightByRow(int row) => row switch { 0 or 1 => 150, 2 => 230, 3 => 300, _ => FullHeight };

    public void EnableTip(bool v) => Entity.Need("Main/Tip").On = v && needtip;

    protected override void FrameTick() { if (Pad.aBtn.IsClickForAll() || Pad.bBtn.IsClickForAll()) PressEnter(); }

    public void PressEnter()
    {
        if (isAniming)
        {
            isAniming = false;
            TellEndOfText("动画收尾回调为空");
        }
        else if (onFinishTalk != null) onFinishTalk();
        else SelfCloseNoCallback("对话收尾回调为空");
    }

    /// <summary>A box that nobody can dismiss must not stay.</summary>
    public void SelfCloseNoCallback(string why)
    {
        Log.Warning($"[AsidePanel] {why}（多半是「不带回调地 Open」）⇒ 直接收起面板，免得玩家点不掉\n【调用栈·谁开的这个面板】\n{Environment.StackTrace}");
        try { Close(); }
        catch (Exception error) { Log.Warning($"[AsidePanel] 收起失败：{error.Message}"); }
    }

    public static Entity Blueprint()
    {
        var panel = Ui.Panel<AsidePanel>();
        var main = Ui.Frame(panel, "Main", "B", 0, 12, 1290, 380);
        var text = Ui.Text(Ui.Box(main, "Content", "TL", 50, 0, 1190, FullHeight), "Text", align: Align.UpperLeft, color: Palette.Stone6, pitch: 1.5f);
        Ui.Place(text.Entity, "S", 0, 54, 0, 0);
        Ui.Typed(main, text);
        return panel;
    }
}
