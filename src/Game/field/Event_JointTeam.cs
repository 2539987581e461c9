namespace Vantor;

/// <summary>Somebody who joins the party. Having joined, he stands on no map any more.</summary>
public sealed class Event_JointTeam : MapEvent
{
    public string actorId = "";

    protected override void Started()
    {
        eventId = "JoinTeam_" + actorId;
        base.Started();
    }

    protected override void Refresh() { if (eventStat != 0) Entity.Hide(); }

    public override void ExcuteEvent(Action onFinish)
    {
        if (Save.HasActor(actorId)) { onFinish(); return; }
        Begin(onFinish);
        // Remembered only when he is in the party: a game closed while he is named must not lose him.
        World.HandleNewHumanJoin(actorId, Entity, () =>
        {
            Remember(1);
            End();
        });
    }
}
