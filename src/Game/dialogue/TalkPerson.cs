namespace Vantor;

/// <summary>What a townsperson says at some time. Without a condition it is what he says otherwise.</summary>
[Content]
public sealed class PersonText
{
    /// <summary>He was talked to before.</summary>
    public bool again;
    /// <summary>An event flag that is at least so high.</summary>
    public string flag = "";
    public int least = 1;
    /// <summary>A quest whose present step is one of these.</summary>
    public string quest = "";
    public List<string> steps = [];
    /// <summary>A quest that was never taken, and is taken when the text ends.</summary>
    public string takes = "";
    public List<string> lines = [];

    public bool IsUsual => !again && flag == "" && quest == "" && takes == "";

    internal bool Fits(string talkedFlag) => !IsUsual
        && (!again || EventHelper.GetEventStat(talkedFlag) > 0)
        && (flag == "" || EventHelper.GetEventStat(flag) >= least)
        && (quest == "" || TaskHelper.GetTaskStatCode(quest) is { } step && steps.Contains(step))
        && (takes == "" || TaskHelper.GetTaskStat(takes) == TaskStat.NotGet);
}

/// <summary>A townsperson, who says something else as the story goes on. Of all texts that fit the last one counts.</summary>
public sealed class TalkPerson : TalkBase
{
    /// <summary>Also names the flag that he was talked to.</summary>
    public string id = "";
    public string talkName = "";
    public List<PersonText> texts = [];
    PersonText? _said;

    string TalkedFlag => "talked-" + id;

    public override string OnTalkInit()
    {
        string startId = base.OnTalkInit();
        _said = texts.FindLast(text => text.Fits(TalkedFlag)) ?? texts.Find(text => text.IsUsual);
        AddLines(talkName, _said?.lines ?? []);
        return startId;
    }

    public override void OnTalkEnd()
    {
        base.OnTalkEnd();
        EventHelper.UpdateEventStat(TalkedFlag, 1);
        if (_said is { takes: not "" }) TaskHelper.AddTask(_said.takes);
    }
}
