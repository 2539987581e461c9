namespace Vantor;

/// <summary>One follower: a member, or the towed tank. Walks the cells that the one ahead has left. Other players' parties use it too.</summary>
public sealed class TeamFollowerControl : Component
{
    public int gridSize = 1;
    public float moveSpeed = 5;
    /// <summary>Four walking frames for each direction.</summary>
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

    [NotBuilt] public void Init(Entity? faceTeamer, string? actorId, string? tankId) { }
    public void UpdateTankIdActorId(string? tankId, string? actorId)
    {
        (this.tankId, this.actorId) = (tankId, actorId);
        UpdateWalkImage();
    }
    [NotBuilt] public void UpdateWalkImage() { }
    [NotBuilt] public void UpdateSprite() { }

    [NotBuilt] public void SwitchMoveable(bool v) { }
    /// <summary>The one ahead has left that cell; gives the cell for the next follower.</summary>
    [NotBuilt] public Vector3 MoveToPos(Vector3 newPos) => newPos;
    [NotBuilt] public void ResetTrailPosition(Vector3 pos) { }
    public void OnPlayerMoveEnd() => currentSpriteIndex = 0;
    public void Move(Vector3 direction) => targetPosition = Entity.Position + new Vector3(direction.X, direction.Y, 0) * gridSize;
    /// <summary>Those that are shown.</summary>
    [NotBuilt] public List<Entity> GetStayTriggerObj() => [];

    /// <summary>The way onto the leader.</summary>
    [NotBuilt] public List<MovementType> CalcTeamGatherMovements(int teamIndex) => [];
    public void HandleTeamGather(List<MovementType> movementTypes, Action? onfinish) => StoryHelper.HandleMovement(Entity, onfinish, movementTypes);
}
