namespace Vantor;

/// <summary>The leader on the map: walks from cell to cell while a direction is held, and looks at what he faces.</summary>
public sealed class PlayerContorlNew : Component
{
    const float StickPushed = 0.5f;

    public float moveSpeed = 5;
    /// <summary>Walking frames for each direction.</summary>
    public Sprite[] spriteArrUp = [], spriteArrDown = [], spriteArrLeft = [], spriteArrRight = [];
    /// <summary>The cell's middle that the leader stands on or walks to.</summary>
    public Vector3 targetPosition;
    public string directionRecord = "Down";
    public float spriteSwitchTime = 0.1f;
    public int currentSpriteIndex;
    public bool moveable;
    float _timer;

    bool Free => moveable && !GameManager.instance.isPause;

    protected override void FrameTick()
    {
        if (!Free || Entity.Position != targetPosition || !(Input.WentDown('z') || Input.WentDown(Keys.Gamepad))) return;
        foreach (var shape in Space.At(Entity.Position + Towards(directionRecord)))
            if (shape.Layer == 12 && shape.Get<I_Event>() is { } found) { found.ExcuteEvent(() => { }); return; }
    }

    protected override void PhysicsStep()
    {
        if (!moveable) return;
        if (Entity.Position == targetPosition)
        {
            var held = Free ? HeldDirection() : "";
            if (held == "") { Show(0); return; }
            directionRecord = held;
            var next = Entity.Position + Towards(held);
            if (IsBlocked(next)) { Show(0); return; }
            targetPosition = next;
        }
        var way = targetPosition - Entity.Position;
        float step = moveSpeed * GameTime.Delta;
        Entity.Position = way.Length() <= step ? targetPosition : Entity.Position + Vector3.Normalize(way) * step;
        if ((_timer += GameTime.Delta) < spriteSwitchTime) return;
        _timer = 0;
        Show((currentSpriteIndex + 1) % 4);
    }

    bool IsBlocked(Vector3 cell)
    {
        foreach (var shape in Space.At(cell)) if (shape.Solid && shape.Entity != Entity) return true;
        return false;
    }

    void Show(int frame)
    {
        currentSpriteIndex = frame;
        var frames = directionRecord switch { "Up" => spriteArrUp, "Left" => spriteArrLeft, "Right" => spriteArrRight, _ => spriteArrDown };
        if (frame < frames.Length) Entity.Child(0)!.Need<SpriteRenderer>().Sprite = frames[frame];
    }

    public static float SnapCellCenter(float v) => MathF.Floor(v) + 0.5f;

    static string HeldDirection()
    {
        float x = Input.Axis("Horizontal"), y = Input.Axis("Vertical");
        if (Input.IsHeld(Keys.Up) || y >= StickPushed) return "Up";
        if (Input.IsHeld(Keys.Down) || y <= -StickPushed) return "Down";
        if (Input.IsHeld(Keys.Left) || x <= -StickPushed) return "Left";
        return Input.IsHeld(Keys.Right) || x >= StickPushed ? "Right" : "";
    }

    static Vector3 Towards(string direction) => direction switch
    {
        "Up" => Vector3.UnitY, "Left" => -Vector3.UnitX, "Right" => Vector3.UnitX, _ => -Vector3.UnitY,
    };
}
