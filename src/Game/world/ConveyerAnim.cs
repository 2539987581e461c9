namespace Vantor;

public enum ConveyerType { None, LeftRight, UpDown }

/// <summary>A cell of a conveyor belt. While the leader stands on it, the belt reads his buttons and moves him.</summary>
public sealed class ConveyerAnim : Component
{
    static readonly List<int> BeltLayer = [MapLayer.Conveyer];

    /// <summary>The sides from which one may enter.</summary>
    public bool openUp, openLeft, openRight, openDown;
    /// <summary>The switch that drives this belt.</summary>
    public ConveyerControl? conveyerControl;
    public ConveyerSpriteSO? spriteSO;
    /// <summary>Above 0 the belt runs right or up while its switch is positive, else the other way.</summary>
    public int dire = 1;
    public ConveyerType conveyerType2;
    public SpriteRenderer? spriteRenderer;
    public float timer;
    /// <summary>The frame shown.</summary>
    public int index;

    static GameManager World => GameManager.instance;

    protected override void Started()
    {
        spriteRenderer = Get<SpriteRenderer>();
        Show(0);
    }

    void Show(int frame)
    {
        index = frame;
        if (spriteRenderer != null && spriteSO?.spriteArr is { Length: > 0 } frames) spriteRenderer.Sprite = frames[frame % frames.Length];
    }

    /// <summary>Whether somebody walking that way may enter.</summary>
    public bool CanMove(Vector2 direction) =>
        direction == -Vector2.UnitY && openUp || direction == -Vector2.UnitX && openRight
        || direction == Vector2.UnitX && openLeft || direction == Vector2.UnitY && openDown;

    protected override void FrameTick()
    {
        if (conveyerControl is not { curValue: not 0 } || (timer += GameTime.Delta) < ConstantSet.deltaTime) return;
        timer = 0;
        ChangeIndex();
        Show(index);
    }

    public void ChangeIndex()
    {
        int frames = spriteSO?.spriteArr.Length ?? 0;
        index += conveyerControl!.curValue * dire;
        if (index < 0) index = Math.Max(0, frames - 1); else if (index >= frames) index = 0;
    }

    /// <summary>Where it carries the leader; none while it stands.</summary>
    public string? GetMoveDire()
    {
        int speed = conveyerControl?.curValue ?? 0;
        if (speed == 0 || conveyerType2 == ConveyerType.None) return null;
        bool forwards = speed > 0 == dire >= 1;
        return conveyerType2 == ConveyerType.LeftRight ? forwards ? "Right" : "Left" : forwards ? "Up" : "Down";
    }

    protected override void ShapeStays(Shape mine, Shape other)
    {
        if (LeaderOf(other) is not { } leader) return;
        leader.canOperate = false;
        if (leader.isMovingFlag || World.WorldInputBlocked) return;
        string? belt = GetMoveDire();
        if (leader.PressedDirection is not { } pressed) Carry(leader, belt);
        else if (pressed != "Down" || !HopDown(leader))
        {
            World.isFrozenStep = false;
            leader.SetMoveSpeed(belt, pressed);
            leader.directionRecord = pressed;
            leader.Move(MathUtil.Way(pressed), false, false);
        }
    }

    static void Carry(PlayerContorlNew leader, string? belt)
    {
        if (belt == null) return;
        World.isFrozenStep = true;
        leader.SetMoveSpeed(null, null);
        leader.MoveWithConveyer(belt);
    }

    /// <summary>Over the tile "DOWN" below a belt, in one walk of two cells.</summary>
    bool HopDown(PlayerContorlNew leader)
    {
        if (conveyerType2 != ConveyerType.LeftRight) return false;
        var here = MathUtil.FormatPos(Entity.Position);
        var below = here - Vector3.UnitY;
        if (TransformUtil.IsDownConveyer(below) != (true, true) || !TransformUtil.CanMove(below, -Vector3.UnitY, BeltLayer)) return false;
        leader.directionRecord = "Down";
        leader.MoveToPos(here with { Y = here.Y - 2, Z = leader.Entity.Position.Z });
        return true;
    }

    protected override void ShapeLeft(Shape mine, Shape other)
    {
        if (LeaderOf(other) is not { } leader) return;
        World.isFrozenStep = false;
        leader.canOperate = true;
        foreach (var shape in Space.At(leader.targetPosition)) if (shape.Get<ConveyerAnim>() != null) return;
        leader.SetMoveSpeed(null, null);
    }

    internal static PlayerContorlNew? LeaderOf(Shape shape) => shape is { Layer: MapLayer.Player, Tag: "Player", Solid: false } ? shape.Get<PlayerContorlNew>() : null;
}

/// <summary>The frames that the cells of a belt share.</summary>
public sealed class ConveyerSpriteSO : Component
{
    public Sprite[] spriteArr = [];
}

/// <summary>The switch of one or more belts.</summary>
public sealed class ConveyerControl : Component
{
    /// <summary>0 stops the belts, a negative value turns them round.</summary>
    public int curValue;

    public void OnClickBtn(int value)
    {
        AudioSEManager.instance.OnUpdownTank();
        curValue = value;
    }
}

/// <summary>A button in the floor that sets the switch of its parent. It is pressed by whoever stands on it and looks up.</summary>
public sealed class ConveyerControlItem : Component
{
    public int value;
    public ConveyerControl? conveyerControl;
    /// <summary>Pressed; the leader must look away before it can be pressed again.</summary>
    public bool hasUp;

    protected override void Started() => conveyerControl = Entity.Parent?.Get<ConveyerControl>();

    protected override void ShapeStays(Shape mine, Shape other)
    {
        if (ConveyerAnim.LeaderOf(other) is not { } leader) return;
        bool looksUp = leader.directionRecord == "Up";
        if (looksUp && !hasUp) conveyerControl?.OnClickBtn(value);
        hasUp = looksUp;
    }
}
