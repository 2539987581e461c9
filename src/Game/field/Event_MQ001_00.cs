namespace Vantor;

/// <summary>Where the first quest of the story begins. Its dialogue is held once.</summary>
public sealed class Event_MQ001_00 : MapEvent
{
    const int Talked = 2;

    // A 1 was left by a game that was closed during the dialogue, which is held again then.
    protected override void Refresh() { if (eventStat >= Talked) Entity.Hide(); }

    public override void ExcuteEvent(Action onFinish)
    {
        if (eventStat >= Talked) { onFinish(); return; }
        TalkManager.GetInstance().StartTalk("Talk_MQ001_01", () =>
        {
            Remember(Talked);
            onFinish();
        });
    }
}
