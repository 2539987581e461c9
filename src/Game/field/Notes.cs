namespace Vantor;

/// <summary>A note on the ground. It shines until it has been read, and can be read again. Its text is a dialogue on the same object.</summary>
public sealed class Event_MapNote : MovingMapEvent
{
    protected override void Refresh() => Need<SpriteRenderer>().On = eventStat == 0;

    public override void ExcuteEvent(Action onFinish)
    {
        Save.UpdateEventStat(eventId, 1);
        TalkManager.GetInstance().StartTalkNotInstantiate(Entity, () =>
        {
            Become(1);
            onFinish();
        });
    }
}

/// <summary>A note that the wind takes once it has been read. It is back at the next visit.</summary>
public sealed class Event_MapNote2 : MovingMapEvent
{
    public override void ExcuteEvent(Action onFinish) => TalkManager.GetInstance().StartTalkNotInstantiate(Entity, () =>
    {
        Entity.Hide();
        onFinish();
    });
}
