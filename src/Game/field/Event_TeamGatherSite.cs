namespace Vantor;

/// <summary>A cell before a narrow way, where the party closes up behind the leader.</summary>
public sealed class Event_TeamGatherSite : Component, I_Event
{
    /// <summary>Who walks downwards has one cell more to go, and the party lines up anew.</summary>
    public bool isDownTwoStep;
    /// <summary>The sides from which the leader may come.</summary>
    public bool openUp, openLeft, openRight, openDown;

    static GameManager World => GameManager.instance;

    /// <param name="direction">The way the leader walks.</param>
    public bool CanGather(string direction) => direction switch
    {
        "Down" => openUp, "Left" => openRight, "Right" => openLeft, "Up" => openDown, _ => false,
    };

    public void ExcuteEvent(Action onFinish)
    {
        var leader = World.Leader!;
        if (!CanGather(leader.directionRecord)) { onFinish(); return; }
        leader.canOperate = false;
        leader.iceEndFlag = true;
        leader.moveSpeed = leader.moveSpeedOrigin;
        World.UpdateTeamFollowMoveSpeed(leader.moveSpeedOrigin);
        World.isFrozenStep = true;
        var hold = World.Hold(this);
        World.HandleTeamGather(isDownTwoStep, () =>
        {
            if (isDownTwoStep) World.OnPlayerCreate();
            World.isFrozenStep = false;
            hold.Dispose();
            leader.canOperate = true;
            onFinish();
        });
    }
}
