/*
 * Walks the player's object one unit at a time, and opens or reports what lies just ahead of it. A
 * held arrow becomes a target in PressDirection, and PhysicsStep carries the object there. The
 * flag moveing ties the two together: it is set with the target, shuts out further buttons, and is
 * cleared on arrival. GoToPoint runs beside this as a routine of its own and does not set that
 * flag. Each press also turns PlayerControlFace, whose shape reports doors and items when it
 * enters them.
 */
namespace Vantor;

/// <summary>Moves its object freely instead of cell by cell. Doors with a wing know it.</summary>
public sealed class PlayerControl : Component
{
    /// <summary>Seconds of one step of the walk.</summary>
    public const float CONST_WALK_DELTATIME = 0.001f;

    public static PlayerControl instance = null!;
    public static PlayerControl? GetInstance() => instance;

    public string? onPressDirection;
    public float moveSpeed = 10;
    public SpriteRenderer? spriteRender;
    public CharacterConfig? walkSpriteConfig;
    /// <summary>
    /// Kept after ReleaseDirection has cleared onPressDirection, because the standing picture still
    /// needs a direction.
    /// </summary>
    public string directionRecord = "Down";
    /// <summary>Where it walks.</summary>
    public Vector3 movingVector;
    /// <summary>Walking or held: buttons are ignored.</summary>
    public bool moveing;
    public PlayerControlFace? playerControlFace;

    protected override void Created() => instance = this;

    protected override void Started()
    {
        spriteRender = Get<SpriteRenderer>();
        playerControlFace = Entity.Find("Face")?.Get<PlayerControlFace>();
    }

    protected override void FrameTick()
    {
        if (moveing || GameManager.GetInstance()?.isPause == true || InputManager.GetInstance()?.myJoystickController is not { } pad) return;
        // The first held arrow in this order wins, so two held arrows never give a slanted step.
        if (pad.arrowUpBtn.IsPressing()) PressDirection("Up");
        else if (pad.arrowDownBtn.IsPressing()) PressDirection("Down");
        else if (pad.arrowLeftBtn.IsPressing()) PressDirection("Left");
        else if (pad.arrowRightBtn.IsPressing()) PressDirection("Right");
    }

    /// <summary>One unit that way.</summary>
    public void PressDirection(string direction)
    {
        moveing = true;
        onPressDirection = directionRecord = direction;
        playerControlFace?.SetDirection(direction);
        // Measured from where the object stands now. A direction without a way leaves the earlier
        // target as it is.
        if (MathUtil.Way(direction) is var way && way != Vector3.Zero) movingVector = Entity.Position + way;
    }

    protected override void PhysicsStep()
    {
        // A zero target together with moveing means held by StopMove: the object stands, and
        // FrameTick still ignores buttons. Rate 0 picks the first frame.
        if (!moveing || movingVector == Vector3.Zero) { Show(directionRecord, 0); return; }
        // With moveSpeed 10 this is 10 * 10 * 0.001 = 0.1 a physics step, so one unit takes about
        // ten steps.
        Entity.Position = GameManager.Towards(Entity.Position, movingVector, moveSpeed * 10 * CONST_WALK_DELTATIME);
        if (GameManager.SamePlace(Entity.Position, movingVector)) moveing = false;
        else Show(directionRecord, 4);
    }

    /// <param name="rate">Rounds of the walking frames a second.</param>
    void Show(string direction, float rate)
    {
        if (walkSpriteConfig == null || spriteRender == null) return;
        var frames = direction switch { "Up" => walkSpriteConfig.spriteArrUp, "Left" => walkSpriteConfig.spriteArrLeft, "Right" => walkSpriteConfig.spriteArrRight, _ => walkSpriteConfig.spriteArrDown };
        // At rate 4 with 4 frames, time 1.1 gives 17.6, cut to 17, and 17 % 4 shows frame 1. An
        // empty array leaves the last picture.
        if (frames.Length > 0) spriteRender.Sprite = frames[(int)(GameTime.Now * rate * frames.Length) % frames.Length];
    }

    /// <summary>
    /// The point takes over the object's own Z, since Go measures its distance in all three axes.
    /// </summary>
    public void GoToPoint(Vector3 point, Action? finish) => StartRoutine(Go(point with { Z = Entity.Position.Z }), finish);

    IEnumerable<Wait> Go(Vector3 point)
    {
        while (Vector3.Distance(Entity.Position, point) >= 0.01f)
        {
            Entity.Position = GameManager.Towards(Entity.Position, point, moveSpeed * 5 * CONST_WALK_DELTATIME);
            Show("Up", 2);
            yield return Wait.Frame;
        }
    }

    /// <summary>
    /// A step already begun still runs to its target, as only moveing and movingVector steer it.
    /// </summary>
    public void ReleaseDirection() => onPressDirection = null;
    /// <summary>Holds it until <see cref="CanMove"/>.</summary>
    public void StopMove() => (moveing, movingVector) = (true, Vector3.Zero);
    public void CanMove() => moveing = false;
    public int FixIndex(int index, int length) => index < length ? index : 0;
}

/// <summary>Reaches half a cell ahead and opens the doors there.</summary>
public sealed class PlayerControlFace : Component
{
    public string direction = "Down";

    protected override void Started() => SetDirection("Down");

    public void SetDirection(string direction)
    {
        this.direction = direction;
        var way = MathUtil.Way(direction);
        // A way of (1, 0) puts the shape at (0.5, 0).
        if (way != Vector3.Zero && Get<BoxShape>() is { } reach) reach.Offset = new Vector2(way.X, way.Y) / 2;
    }

    protected override void ShapeEntered(Shape mine, Shape other)
    {
        switch (other.Tag)
        {
            case "DoorToScene": other.Get<DoorToScene>()?.OnEnter(); break;
            case "DoorControl": other.Get<DoorControl>()?.OnDoorOpen(); break;
            case "Item": GameManager.instance.OnFaceItem(other.Entity); break;
        }
    }
}

/// <summary>Walking frames, as many for each direction.</summary>
public sealed class CharacterConfig : Component
{
    public string customNameId = "", nameCn = "";
    public Sprite[] spriteArrUp = [], spriteArrDown = [], spriteArrLeft = [], spriteArrRight = [];
}
