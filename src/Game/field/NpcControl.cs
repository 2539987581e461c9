namespace Vantor;

public enum Direction { Up, Left, Right, Down }

/// <summary>Somebody to talk to. His picture is on the first child.</summary>
public sealed class NpcControl : Component
{
    public ActorMoveSpriteSO? spriteArr;
    public Direction defaultDirection = Direction.Down;

    protected override void Created() => SetDirection(defaultDirection);

    /// <summary>Shows him standing, looking that way.</summary>
    public void SetDirection(Direction d)
    {
        var frames = d switch { Direction.Up => spriteArr?.spriteArrUp, Direction.Left => spriteArr?.spriteArrLeft, Direction.Right => spriteArr?.spriteArrRight, _ => spriteArr?.spriteArrDown };
        if (frames is [var standing, ..] && Entity.Child(0)?.Get<SpriteRenderer>() is { } picture) picture.Sprite = standing;
    }

    /// <summary>So far only people with an event of their own have something to say.</summary>
    [NotBuilt] public void OnStartTalk() => Get<I_Event>()?.ExcuteEvent(() => { });
}

/// <summary>Doctor Wenbo (文博), who revives the party.</summary>
public sealed class NpcWenbo : Component
{
    /// <summary>Ends with the party alive and the world running.</summary>
    [NotBuilt] public void HandleAllDeadEvent() { }
}
