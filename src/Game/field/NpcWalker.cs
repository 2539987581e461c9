namespace Vantor;

/// <summary>People who walk over the map by themselves, from cell to cell. They stand beside an <see cref="NpcControl"/>.</summary>
public abstract class NpcWalker : Component
{
    /// <summary>Seconds a picture of the walk is shown.</summary>
    protected const float spriteSwitchTime = 0.1f;

    /// <summary>Cells a step.</summary>
    public int gridSize = 1;
    /// <summary>Cells a second.</summary>
    public float moveSpeed = 5;

    protected NpcControl? npcContorl;
    protected Vector3 targetPosition;
    /// <summary>Where he goes back to when he bumps into the leader.</summary>
    protected Vector3 lastPos;
    protected string directionRecord = "Down";
    int _frame;
    float _frameTime;

    protected static GameManager World => GameManager.instance;
    /// <summary>Pictures of the walk.</summary>
    protected virtual int Frames => 4;

    /// <summary>Not earlier: flags are kept under the map's name, which it has only now.</summary>
    protected override void Started()
    {
        npcContorl = Get<NpcControl>();
        targetPosition = lastPos = Entity.Position;
    }

    protected override void PhysicsStep()
    {
        if (!World.Exists() || World.isPause || !IsReady()) return;
        if (GameManager.SamePlace(Entity.Position, targetPosition))
        {
            Entity.Position = targetPosition;
            ShowFrame(directionRecord, 0);
            ChooseStep();
            return;
        }
        var way = targetPosition - Entity.Position;
        Entity.Position = GameManager.Towards(Entity.Position, targetPosition, moveSpeed * GameTime.Delta);
        if ((_frameTime += GameTime.Delta) < spriteSwitchTime) return;
        (_frameTime, _frame) = (0, (_frame + 1) % Frames);
        ShowFrame(way.Y > 0.001f ? "Up" : way.Y < -0.001f ? "Down" : way.X < 0 ? "Left" : "Right", _frame);
    }

    /// <summary>Asked in every step of running time.</summary>
    protected virtual bool IsReady() => true;
    protected abstract void ChooseStep();
    protected abstract bool CanStepOn(Vector3 cell, Vector3 direction);

    /// <summary>Looks that way and goes, if nothing is in the way.</summary>
    protected void Step(string direction)
    {
        directionRecord = direction;
        var way = MathUtil.Way(direction);
        if (!CanStepOn(Entity.Position + way, way)) return;
        (lastPos, targetPosition) = (Entity.Position, Entity.Position + way * gridSize);
    }

    /// <summary>One of the ways that bring him nearer to the leader, or none when he is as near as that already.</summary>
    protected string? DrawWayToLeader(float near)
    {
        var apart = World.player!.Position - Entity.Position;
        List<string> ways = [];
        if (apart.X > near) ways.Add("Right"); else if (apart.X < -near) ways.Add("Left");
        if (apart.Y > near) ways.Add("Up"); else if (apart.Y < -near) ways.Add("Down");
        return ways.Count == 0 ? null : ways[Dice.Range(0, ways.Count)];
    }

    /// <summary>The leader stands still beside him, or across the corner.</summary>
    protected bool IsLeaderNear => World.Leader is { isMovingFlag: false } leader && Distance(leader.Entity.Position, Entity.Position) <= 1.5f;

    protected static float Distance(Vector3 a, Vector3 b) => Vector2.Distance(new(a.X, a.Y), new(b.X, b.Y));

    void ShowFrame(string direction, int index) => npcContorl?.ShowFrame(Enum.Parse<Direction>(direction), index);

    /// <summary>Who touches one of the party goes back, unless that one follows him there.</summary>
    protected override void ShapeEntered(Shape mine, Shape other)
    {
        if (other.Layer != MapLayer.Player) return;
        var theirs = other.Get<PlayerContorlNew>()?.targetPosition ?? other.Get<TeamFollowerControl>()?.targetPosition ?? other.Entity.Position;
        if (Distance(theirs, lastPos) > 0.5f) targetPosition = lastPos;
    }
}

/// <summary>Comes along behind the leader, until his flag sends him away for good. Whoever pushes on passes him: else he would lock up a blind alley.</summary>
public sealed class NpcFollower : NpcWalker
{
    const float PushTime = 0.5f;
    /// <summary>Since the leader has begun to push. Whoever taps lets go of the key in between.</summary>
    float _pushed;

    protected override void Started()
    {
        base.Started();
        if (EventHelper.GetEventStat(World.GetEventId(Entity)) == 1) Entity.Hide();
    }

    protected override bool IsReady()
    {
        if (!World.player.Exists()) return false;
        _pushed = IsFaced && (_pushed > 0 || World.Leader!.PressedDirection != null) ? _pushed + GameTime.Delta : 0;
        if (Get<BoxShape>() is { } body) body.Solid = _pushed < PushTime && Distance(World.player!.Position, Entity.Position) > 0.5f;
        return true;
    }

    bool IsFaced =>
        World.Leader is { isMovingFlag: false } leader && Distance(leader.Entity.Position + MathUtil.Way(leader.directionRecord), Entity.Position) < 0.5f;

    protected override void ChooseStep()
    {
        if (!World.player.Exists() || DrawWayToLeader(near: 1) is not { } way) return;
        if (IsLeaderNear) directionRecord = way; else Step(way);
    }

    protected override bool CanStepOn(Vector3 cell, Vector3 direction) => TransformUtil.CanMove(cell, direction);
}

/// <summary>Strolls around the cell where he was placed.</summary>
public sealed class NpcMoveAround : NpcWalker
{
    const float ChoiceTime = 2;
    static readonly string[] Ways = ["Up", "Down", "Left", "Right"];

    /// <summary>Never farther than that from his cell.</summary>
    public float moveRange = 5;
    Vector3 startpos;
    float _timer;

    protected override int Frames => 2;

    protected override void Started()
    {
        base.Started();
        startpos = Entity.Position;
        // He was elsewhere when the leader stopped on his cell, and the game with him.
        if (World.player.Exists() && Distance(World.player!.Position, startpos) < 0.5f) StepAside();
    }

    void StepAside()
    {
        foreach (string way in Ways)
        {
            var cell = startpos + MathUtil.Way(way);
            if (!CanStepOn(cell, MathUtil.Way(way))) continue;
            Entity.Position = targetPosition = lastPos = cell;
            return;
        }
    }

    protected override bool IsReady()
    {
        _timer += GameTime.Delta;
        return true;
    }

    protected override void ChooseStep()
    {
        if (_timer < ChoiceTime) return;
        _timer = 0;
        string way = Ways[Dice.Range(0, Ways.Length)];
        if (Distance(Entity.Position + MathUtil.Way(way), startpos) <= moveRange) Step(way);
    }

    protected override bool CanStepOn(Vector3 cell, Vector3 direction) => TransformUtil.CanMoveForMoveArround(cell, direction);
}
