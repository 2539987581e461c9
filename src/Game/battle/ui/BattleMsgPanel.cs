namespace Vantor;

/// <summary>
/// The message box of a battle, and the chain on which it moves: each step shows a line and goes on when the line is done. The box keeps
/// the last three lines. Only the newest line ever calls back.
/// </summary>
public sealed class BattleMsgPanel : Panel
{
    const float ReadingTime = 0.2f;
    public const int MostLines = 3;

    public static BattleMsgPanel instance = null!;
    public static BattleMsgPanel? GetInstance() => instance;

    public static string LastMsg = "";
    /// <summary>The lines shown.</summary>
    public readonly List<string> msgList = [];
    /// <summary>The line has not stood long enough yet.</summary>
    public bool isAniming;
    /// <summary>The line waits for a press.</summary>
    public bool needTip;
    public Action? onfinish;

    bool _tipCallbackDone = true;
    /// <summary>The line during which a press came too early; it counts at the end of the wait.</summary>
    int _pendingPressGen = -1;

    /// <summary>Grows with each line and each close, so that whatever waits for an older one is dropped.</summary>
    public int Generation { get; private set; }
    public bool NeedTipNow => needTip && !_tipCallbackDone;
    public bool IsAnimatingNow => isAniming;

    protected override void Created()
    {
        instance = this;
        Entity.Hide();
    }

    /// <param name="clear">Takes the earlier lines away.</param>
    /// <param name="needTip">Waits for a press.</param>
    public void Open(string? content, bool clear, Action? onfinish, bool needTip)
    {
        Show(content, clear, onfinish, needTip);
        if (!needTip) TeamBattleClient.BroadcastLine(LastMsg, clear);
    }

    void Show(string? content, bool clear, Action? onfinish, bool needTip)
    {
        Generation++;
        _pendingPressGen = -1;
        LastMsg = content ?? "";
        (this.onfinish, this.needTip, _tipCallbackDone) = (onfinish, needTip, !needTip);
        if (clear) msgList.Clear();
        msgList.Add(LastMsg);
        if (msgList.Count > MostLines) msgList.RemoveAt(0);
        if (Entity.Child(0)?.Get<Text>() is { } text) text.Content = string.Join('\n', msgList);
        Entity.Show();
        StartRoutine(HandleTextAnim(Generation, onfinish, needTip));
    }

    IEnumerable<Wait> HandleTextAnim(int line, Action? next, bool waitsForPress)
    {
        isAniming = true;
        EnableTip(false);
        yield return Wait.Seconds(ReadingTime);
        if (Generation != line) yield break;
        isAniming = false;
        if (waitsForPress)
        {
            EnableTip(true);
            if (_pendingPressGen == line) PressEnter();
        }
        else next?.Invoke();
    }

    /// <summary>For notices that go by themselves. They are for this player alone.</summary>
    public void OpenAuto(string? content, bool clear, Action? onfinish, float autoCloseSec, bool needTip)
    {
        Show(content, clear, onfinish, needTip);
        CloseAuto(autoCloseSec);
    }

    public void CloseAuto(float sec)
    {
        if (!Entity.Shown) return;
        int line = Generation;
        StartRoutine(Wait.Later(float.IsNaN(sec) ? 0.1f : Math.Max(0.1f, sec), () => { if (Generation == line && !needTip) Close(); }));
    }

    /// <summary>Whoever waits for the line is not called.</summary>
    public void Close()
    {
        Generation++;
        isAniming = false;
        Entity.Hide();
    }

    public void PressEnter()
    {
        if (isAniming) { _pendingPressGen = Generation; return; }
        if (!NeedTipNow) return;
        _tipCallbackDone = true;
        onfinish?.Invoke();
    }

    /// <summary>For a line that has waited too long for the player. False when there was none, or when its callback failed.</summary>
    public bool ForceDeliverPending()
    {
        if (!NeedTipNow) return false;
        (_tipCallbackDone, isAniming) = (true, false);
        try { onfinish?.Invoke(); }
        catch (Exception error)
        {
            Log.Warning("[BattleMsgPanel] 逃生阀交付回调失败（已忽略）：" + error.Message);
            return false;
        }
        return true;
    }

    public void EnableTip(bool v) { if (Entity.Find("Tip") is { } tip) tip.On = v && needTip; }

    protected override void FrameTick()
    {
        if (Pad.aBtn.IsClick() || Pad.bBtn.IsClick() || Pad.arrowDownBtn.IsClick()) PressEnter();
    }

    public static Entity Blueprint()
    {
        var panel = Ui.Ground(Ui.Place(Ui.Panel<BattleMsgPanel>(under: BattleManager.CanvasName), "B", 0, 192, 1312, 232), "panel");
        Ui.Write(Ui.Box(panel, "Text", "S", 48, 24, 48, 22), align: Align.UpperLeft, color: Palette.Stone6, pitch: 1.35f);
        Ui.Tip(panel);
        return panel;
    }

    /// <summary>For routines: goes on when the line is done.</summary>
    public static Wait Line(string content, bool clear = false, bool needTip = false) => Wait.Done(next => instance.Open(content, clear, next, needTip));
}
