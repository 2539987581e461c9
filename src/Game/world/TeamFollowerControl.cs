namespace Vantor;

/// <summary>Four walking frames for each direction.</summary>
public readonly record struct WalkFrames(Sprite[] Up, Sprite[] Down, Sprite[] Left, Sprite[] Right);

/// <summary>One follower: a member, or the towed tank. Walks the cells that the one ahead has left. Other players' parties use it too.</summary>
public sealed class TeamFollowerControl : Component
{
    static readonly List<int> PartyLayers = PlayerContorlNew.PartyLayers, PartyAndBelts = [.. PartyLayers, MapLayer.Conveyer];

    public int gridSize = 1;
    public float moveSpeed = 5;
    public Sprite[] spriteArrUp = [], spriteArrDown = [], spriteArrLeft = [], spriteArrRight = [];
    /// <summary>The leader is moving.</summary>
    public bool moveable;
    public Vector3 targetPosition;
    /// <summary>On the first child.</summary>
    public SpriteRenderer? spriteRender;
    public string directionRecord = "Down";
    public float spriteSwitchTime = 0.1f;
    public int currentSpriteIndex;
    /// <summary>The one ahead.</summary>
    public Entity? faceTeamer;
    /// <summary>Cells still to walk.</summary>
    public readonly Queue<Vector3> trail = [];
    /// <summary>The last cell of the trail, or where the follower stands.</summary>
    public Vector3 trailEnd;
    /// <summary>The leader stands, and there are still cells to walk.</summary>
    public bool followingTrail;
    /// <summary>Empty for the towed tank.</summary>
    public string? actorId;
    /// <summary>Empty on foot.</summary>
    public string? tankId;
    public float timer;
    /// <summary>Areas that the follower stands in.</summary>
    public readonly List<Entity> stayTriggerObj = [];

    /// <summary>The party of this player: it looks as the save says, and stands still with the world.</summary>
    bool IsOwn => !string.IsNullOrEmpty(actorId) || !string.IsNullOrEmpty(tankId);

    /// <summary>One of the own party.</summary>
    public void Init(Entity? faceTeamer, string? actorId, string? tankId)
    {
        Follow(faceTeamer);
        UpdateTankIdActorId(tankId, actorId);
    }
    /// <summary>One of another player's party, whom no save here knows.</summary>
    public void Init(Entity? faceTeamer, WalkFrames frames)
    {
        Follow(faceTeamer);
        Wear(frames);
    }

    void Follow(Entity? ahead)
    {
        spriteRender = Entity.Child(0)?.Get<SpriteRenderer>();
        faceTeamer = ahead;
        ResetTrailPosition(Entity.Position);
    }

    public void Wear(WalkFrames frames)
    {
        (spriteArrUp, spriteArrDown, spriteArrLeft, spriteArrRight) = frames;
        UpdateSprite();
    }

    public void UpdateTankIdActorId(string? tankId, string? actorId)
    {
        (this.tankId, this.actorId) = (tankId, actorId);
        UpdateWalkImage();
    }

    public void UpdateWalkImage()
    {
        var save = SaveManager.GetSavePlayer();
        if (string.IsNullOrEmpty(tankId))
        {
            if (save?.GetActorStatById(actorId ?? "") is not { } member || ActorSkinResolver.Of(actorId) is not { } skin) return;
            Sprite[] dead = skin.DeadWalk is { } body ? [body, body, body, body] : [];
            Wear(member.hp < 1 ? new(dead, dead, dead, dead) : new(skin.Up, skin.Down, skin.Left, skin.Right));
        }
        else
        {
            if (save?.GetTankStatById(tankId) is not { } tank || DataUtil.GetTankConfigSafe(tank.dipanId) is not { } chassis) return;
            Wear(new(chassis.spriteArrUp, chassis.spriteArrDown, chassis.spriteArrLeft, chassis.spriteArrRight));
        }
    }

    public void UpdateSprite()
    {
        if (IsOwn && GameManager.GetInstance()?.isFrozenStep == true) currentSpriteIndex = 0;
        var frames = directionRecord switch { "Up" => spriteArrUp, "Left" => spriteArrLeft, "Right" => spriteArrRight, _ => spriteArrDown };
        if (spriteRender != null && frames.Length > 0) spriteRender.Sprite = frames[currentSpriteIndex % frames.Length];
    }

    public void SwitchMoveable(bool v)
    {
        moveable = v;
        if (v || !faceTeamer.Exists()) return;
        Face(Direction(MathUtil.FormatPos(Entity.Position), MathUtil.FormatPos(faceTeamer.Position)));
        UpdateSprite();
    }

    void Face(Vector3 way) => directionRecord = way switch
    {
        { Y: > 0.99f } => "Up", { Y: < -0.99f } => "Down", { X: < -0.99f } => "Left", { X: > 0.99f } => "Right", _ => directionRecord,
    };

    /// <summary>Of length 1, or zero for places that are the same.</summary>
    static Vector3 Direction(Vector3 from, Vector3 to)
    {
        var way = to - from;
        way.Z = 0;
        return way.Length() <= 1e-5f ? Vector3.Zero : Vector3.Normalize(way);
    }

    static bool Near(Vector3 a, Vector3 b) => Vector3.DistanceSquared(a, b) < 1e-4f;

    /// <summary>The one ahead has left that cell; gives the cell for the next follower.</summary>
    public Vector3 MoveToPos(Vector3 newPos)
    {
        newPos.Z = Entity.Position.Z;
        var before = trailEnd;
        if (Near(newPos, before) || !IsFree(newPos, Direction(before, newPos), PartyLayers)) return before;
        if (!IsFree(before, Vector3.Zero, PartyAndBelts) || !CanFollowSegment(before, newPos))
        {
            ResetTrailPosition(newPos);
            return newPos;
        }
        trailEnd = newPos;
        followingTrail = true;
        if (trail.Count == 0 && Near(Entity.Position, targetPosition)) targetPosition = newPos; else trail.Enqueue(newPos);
        return before;
    }

    /// <summary>Another player's party has already walked there, whoever stands in the way in this game.</summary>
    bool IsFree(Vector3 cell, Vector3 way, List<int> ignoredLayers) => !IsOwn || TransformUtil.CanMove(cell, way, ignoredLayers);

    /// <summary>Straight, and free all along.</summary>
    bool CanFollowSegment(Vector3 start, Vector3 end)
    {
        var way = end - start;
        if (MathF.Abs(way.X) > 1e-4f && MathF.Abs(way.Y) > 1e-4f) return false;
        int steps = Math.Max(1, (int)MathF.Ceiling(way.Length()));
        for (int i = 1; i <= steps; i++)
            if (!IsFree(start + way * (i / (float)steps), Direction(start, end), PartyLayers)) return false;
        return true;
    }

    public void ResetTrailPosition(Vector3 pos)
    {
        Entity.Position = trailEnd = targetPosition = pos;
        trail.Clear();
        followingTrail = false;
    }

    protected override void PhysicsStep()
    {
        if (GameManager.GetInstance() is not { } world || IsOwn && world.isPause || !moveable && !followingTrail) return;
        float left = MathF.Max(0, moveSpeed * GameTime.Delta);
        bool moved = false;
        while (left > 0)
        {
            if (GameManager.SamePlace(Entity.Position, targetPosition) && !trail.TryDequeue(out targetPosition))
            {
                targetPosition = Entity.Position;
                followingTrail = false;
                break;
            }
            float distance = Vector3.Distance(Entity.Position, targetPosition);
            Face(Direction(Entity.Position, targetPosition));
            Entity.Position = GameManager.Towards(Entity.Position, targetPosition, left);
            moved |= distance > 0;
            left -= distance;
        }
        if (moved && (timer += GameTime.Delta) >= spriteSwitchTime)
        {
            timer = 0;
            currentSpriteIndex = (currentSpriteIndex + 1) % 4;
        }
        UpdateSprite();
    }

    public void OnPlayerMoveEnd() => currentSpriteIndex = 0;

    protected override void ShapeEntered(Shape mine, Shape other) => stayTriggerObj.Add(other.Entity);
    protected override void ShapeLeft(Shape mine, Shape other) => stayTriggerObj.Remove(other.Entity);

    /// <summary>The way onto the leader: a step to each one ahead.</summary>
    public List<MovementType> CalcTeamGatherMovements(int teamIndex)
    {
        var world = GameManager.instance;
        List<MovementType> steps = [];
        for (int k = teamIndex; k >= 0; k--)
        {
            var ahead = k > 0 ? world.teamFollower[k - 1] : world.player;
            var way = Direction(MathUtil.FormatPos(world.teamFollower[k]!.Position), MathUtil.FormatPos(ahead!.Position));
            steps.Add(StoryHelper.GetMovementType(way.X, way.Y));
        }
        return steps;
    }
    public void HandleTeamGather(List<MovementType> movementTypes, Action? onfinish) => StoryHelper.HandleMovement(Entity, onfinish, movementTypes);
}
