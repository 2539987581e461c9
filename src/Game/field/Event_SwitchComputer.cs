namespace Vantor;

/// <summary>A terminal that takes things off the map while it is on: barriers, gratings.</summary>
public sealed class Event_SwitchComputer : Component, I_Event
{
    const float AnswersAt = -160;

    public bool isOpen;
    public string title = "";
    /// <summary>What "on" and "off" are called here.</summary>
    public string yesText = "", noText = "";
    public List<Entity> objs = [];
    Action? _onFinish;

    public void ExcuteEvent(Action onFinish)
    {
        _onFinish = onFinish;
        YesNoPanel.instance.Open([new(isOpen ? noText : yesText, Toggle), new("离开", () => { Leave(); onFinish(); })], 0, AnswersAt);
        AsidePanel.instance.Open($"{title}\n当前状态：{(isOpen ? yesText : noText)}", () => { }, () => { }, needtip: false);
    }

    void Toggle()
    {
        isOpen = !isOpen;
        OnClickBtn();
    }

    /// <summary>The things follow the switch.</summary>
    public void OnClickBtn()
    {
        Leave();
        AudioSEManager.instance.OnUpdownTank();
        foreach (var thing in objs) thing.On = !isOpen;
        _onFinish?.Invoke();
    }

    static void Leave()
    {
        AsidePanel.instance.Close();
        YesNoPanel.instance.Close();
    }
}
