namespace Vantor;

/// <summary>Runs after the leader and attacks when it has caught him. Once beaten it is gone for good.</summary>
public sealed class NpcChaser : NpcWalker
{
    const float Rest = 2;

    [Needed] public Entity enemyGroup = null!;
    /// <summary>It stands still for so long, at first and after a battle that it survived.</summary>
    float activeCD = Rest;
    string eventId = "";

    protected override void Started()
    {
        base.Started();
        eventId = World.GetEventId(Entity);
        if (EventHelper.GetEventStat(eventId) == 1) Entity.Hide();
    }

    protected override bool IsReady()
    {
        if (activeCD <= 0) return true;
        activeCD -= GameTime.Delta;
        return false;
    }

    protected override void ChooseStep()
    {
        if (!World.player.Exists()) return;
        if (IsLeaderNear) Attack();
        else if (DrawWayToLeader(near: 0.1f) is { } way) Step(way);
    }

    protected override bool CanStepOn(Vector3 cell, Vector3 direction) => TransformUtil.CanMoveNpcChaser(cell);

    void Attack()
    {
        // A battle that is refused does not ask again at once.
        activeCD = Rest;
        World.Fight(enemyGroup, banEscape: false, Vanish, onLose: World.Leader!.InitStepForEnemy);
    }

    void Vanish()
    {
        World.Leader?.InitStepForEnemy();
        Entity.Hide();
        EventHelper.UpdateEventStat(eventId, 1);
    }
}
