namespace Vantor;

/// <summary>A hole that swallows the party, one after the other, and drops it onto another map.</summary>
public sealed class Event_Drop : Component, I_Event
{
    /// <summary>How far a follower slides in a physics step.</summary>
    const float Slide = 0.1f;

    /// <summary>The hole is seen once somebody has fallen in.</summary>
    public bool needShow = true;
    public string locId = "", tpId = "";

    static GameManager World => GameManager.instance;

    protected override void Created() => Need<SpriteRenderer>().On = false;

    public void ExcuteEvent(Action onFinish)
    {
        StoryHelper.OnStart();
        Need<SpriteRenderer>().On = needShow;
        AudioSEManager.instance.PlaySE(Get<AudioPlayer>()?.Clip);
        World.player!.Hide();
        StartRoutine(Swallow(), () =>
        {
            StoryHelper.OnEnd();
            if (!World.OnTP(locId, tpId, true)) ClimbOut();
            onFinish();
        });
    }

    IEnumerable<Wait> Swallow()
    {
        while (true)
        {
            var outside = World.teamFollower.FindAll(follower => follower.Exists() && follower.On);
            if (outside.Count == 0) yield break;
            foreach (var follower in outside)
            {
                var hole = Entity.Position with { Z = follower!.Position.Z };
                if (GameManager.SamePlace(follower.Position, hole)) follower.Hide();
                else follower.Position = GameManager.Towards(follower.Position, hole, Slide);
            }
            yield return Wait.PhysicsStep;
        }
    }

    /// <summary>There is no way down: the party stands where it came from.</summary>
    void ClimbOut() => World.OnTPSameScene(Entity.Position - MathUtil.Way(World.Leader!.directionRecord), null);
}
