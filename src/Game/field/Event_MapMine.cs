namespace Vantor;

/// <summary>A land mine. It goes off under the party.</summary>
public sealed class Event_MapMine : MapEvent
{
    /// <summary>Gone for good once it has gone off; others lie there again at the next visit.</summary>
    public bool eventControl;
    public int damage = 100;
    /// <summary>The explosion; its first child plays it.</summary>
    public Entity? animObj;

    protected override void Refresh() { if (eventControl && eventStat != 0) Entity.Hide(); }

    public override void ExcuteEvent(Action onFinish)
    {
        Begin(onFinish);
        PlaySound();
        if (eventControl) Save.UpdateEventStat(eventId, 1);
        World.Explode(animObj, World.player!.Position, () =>
        {
            Entity.Hide();
            Entity.Destroy();
            World.OnGetMapDamage(damage);
            End();
        });
    }
}
