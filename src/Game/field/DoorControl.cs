namespace Vantor;

/// <summary>A door with a wing, for the free mover: it swings open and lets him walk into it.</summary>
public sealed class DoorControl : Component
{
    const float OpeningSeconds = 0.1f;

    public Sprite[] spriteArr = [];
    public SpriteRenderer? spriteRenderer;
    public Clip? openAC;
    public string toSceneName = "";

    protected override void Created() => spriteRenderer = Get<SpriteRenderer>();

    public void OnDoorOpen()
    {
        GameManager.instance.Hold(this);
        PlayerControl.instance.StopMove();
        if (Get<CircleShape>() is { } wing) wing.Solid = false;
        StartRoutine(Open());
    }

    IEnumerable<Wait> Open()
    {
        foreach (var frame in spriteArr)
        {
            if (spriteRenderer != null) spriteRenderer.Sprite = frame;
            yield return Wait.Seconds(OpeningSeconds / spriteArr.Length);
        }
        PlayerControl.instance.GoToPoint(Entity.Position, PlayerControl.instance.ReleaseDirection);
        yield return Wait.Frame;
    }
}

/// <summary>A door to another scene, for the free mover. Whoever changes the scene goes on from here.</summary>
public sealed class DoorToScene : Component
{
    public string toSceneName = "";
    public Clip? doorAC;

    public void OnEnter()
    {
        GameManager.instance.Hold(this);
        PlayerControl.instance.StopMove();
        PlayerControl.instance.ReleaseDirection();
    }
}
