namespace Vantor;

/// <summary>A thing that shows fixed lines: a sign, a plate, a bookcase.</summary>
public sealed class NpcInfoComputer : Component, I_Event
{
    public string talkName = "";
    public List<string> talkList = [];

    public void ExcuteEvent(Action onFinish)
    {
        if (talkName == "" || talkList.Count == 0) onFinish(); else TalkCommon.Say(talkName, talkList, onFinish);
    }
}
