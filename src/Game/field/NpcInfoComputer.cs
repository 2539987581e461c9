namespace Vantor;

/// <summary>A thing that shows fixed lines: a sign, a plate, a bookcase.</summary>
public sealed class NpcInfoComputer : Component, I_Event
{
    public string talkName = "";
    public List<string> talkList = [];

    public void ExcuteEvent(Action onFinish)
    {
        if (talkList.Count == 0) return;
        GameManager.instance.isPause = true;
        Show(0);
    }

    void Show(int line) => AsidePanel.instance.Open(talkList[line], () => { }, () =>
    {
        if (line + 1 < talkList.Count) { Show(line + 1); return; }
        AsidePanel.instance.Close();
        StartRoutine(GoOn());
    }, needtip: true);

    /// <summary>The press that closed the box must not open it again.</summary>
    IEnumerable<Wait> GoOn()
    {
        yield return Wait.Frame;
        GameManager.instance.isPause = false;
    }
}
