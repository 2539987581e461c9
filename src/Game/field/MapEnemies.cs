namespace Vantor;

/// <summary>Somebody on the map who stands in the way until he is beaten.</summary>
public abstract class MapEnemy : MapEvent
{
    public Entity? enemyGroup;

    protected override void Refresh() { if (eventStat != 0) Entity.Hide(); }

    protected void Attack(Action onFinish, bool banEscape)
    {
        Begin(onFinish);
        Fight(enemyGroup, banEscape, Beaten);
    }

    protected virtual void Beaten()
    {
        World.Leader?.InitStepForEnemy();
        Remember(1);
    }
}

/// <summary>An enemy with a flag of his own, which others ask for.</summary>
public sealed class Event_MapEnemy : MapEnemy
{
    public bool banEscape = true;
    /// <summary>For the author of the map: in battle the flag of the group counts.</summary>
    public bool isBoss = true;
    /// <summary>The guns that he serves.</summary>
    public AreaPaoContorl? areaPaoContorl;

    public override void ExcuteEvent(Action onFinish) => Attack(onFinish, banEscape);

    protected override void Beaten()
    {
        base.Beaten();
        areaPaoContorl?.RefreshByEvent();
    }
}

public sealed class Event_MapEnemyNormal : MapEnemy
{
    public override void ExcuteEvent(Action onFinish) => Attack(onFinish, banEscape: true);
}
