namespace Vantor;

/// <summary>The leader on the map, who walks from cell to cell. He is made anew at every map change.</summary>
public sealed partial class PlayerContorlNew : Component
{
    /// <summary>Cells a step.</summary>
    public int gridSize = 1;
    /// <summary>In cells a second; belts change the second one.</summary>
    public float moveSpeedOrigin = 5, moveSpeed = 5;
    /// <summary>Walking frames for each direction.</summary>
    public Sprite[] spriteArrUp = [], spriteArrDown = [], spriteArrLeft = [], spriteArrRight = [];
    /// <summary>The cell's middle that the leader stands on or walks to.</summary>
    public Vector3 targetPosition;
    /// <summary>On the first child.</summary>
    public SpriteRenderer? spriteRender;
    public string directionRecord = "Down";
    public float spriteSwitchTime = 0.1f;
    public int currentSpriteIndex;
    /// <summary>Steps since acid (中酸) last hurt.</summary>
    public int zhongsuanStep;
    /// <summary>Off: the leader neither moves nor reacts.</summary>
    public bool moveable;
    /// <summary>Off: buttons are ignored, but a step is finished and belts still carry him.</summary>
    public bool canOperate = true;
    /// <summary>Belongs to the ice; a step of the player's own clears it.</summary>
    public bool iceEndFlag;
    /// <summary>The member who leads.</summary>
    public ActorStat? actorStat;
    /// <summary>The area of the last encounter step; none off such areas.</summary>
    public AreaConfig? nowAreaConfig;
    /// <summary>The encounter meter; a battle begins at 1.</summary>
    public float stepForEnemy;
    public GameSceneControl? gameSceneConfig;

    public bool isMovingFlag;
    /// <summary>Since the last change of the walking frame.</summary>
    public float timer;

    static GameManager World => GameManager.instance;

    public bool MoveableNow => moveable;
    public void SwitchMoveable(bool v) => moveable = v;

    /// <summary>Alive and not held by anything in the world; his buttons may still be locked.</summary>
    public bool IsFree => moveable && actorStat is { hp: >= 1 } && !World.WorldInputBlocked && !TeamBattleClient.WorldMoveLocked;

    protected override void Created() => spriteRender = Entity.Child(0)?.Get<SpriteRenderer>();

    public void Init(ActorStat actorStat)
    {
        targetPosition = Entity.Position;
        InitWithNoPos(actorStat);
    }
    public void InitWithNoPos(ActorStat actorStat)
    {
        this.actorStat = actorStat;
        UpdateWalkImage();
    }
    public void InitOnNewGameSceneLoad(Entity map) => gameSceneConfig = map.Get<GameSceneControl>();
    public void OnNewScene(Vector3 position) => Entity.Position = targetPosition = position;

    /// <summary>Tells the battle where the leader stands, on the middle of his cell.</summary>
    public void UpdateBattleParam(string locId)
    {
        targetPosition = new(SnapCellCenter(targetPosition.X), SnapCellCenter(targetPosition.Y), targetPosition.Z);
        var cell = targetPosition with { Z = Entity.Position.Z };
        if (IsAuthoredFloor(cell) && CanWalk(cell, Vector3.Zero))
        {
            Entity.Position = targetPosition = cell;
            isMovingFlag = false;
        }
        BattleParam.UpdatePos(locId, targetPosition.X, targetPosition.Y);
    }

    /// <summary>On foot, in a tank or dead.</summary>
    public void UpdateWalkImage()
    {
        if (actorStat is not { } member || ActorSkinResolver.Of(member.id) is not { } skin) return;
        if (member.hp < 1) spriteArrUp = spriteArrDown = spriteArrLeft = spriteArrRight = skin.DeadWalk is { } dead ? [dead] : [];
        else if (string.IsNullOrEmpty(member.tankId))
            (spriteArrUp, spriteArrDown, spriteArrLeft, spriteArrRight) = (skin.Up, skin.Down, skin.Left, skin.Right);
        else if (DataUtil.tankConfigDic.TryGetValue(StringUtil.GetDipanIdByTankId(member.tankId) ?? "", out var tank))
            (spriteArrUp, spriteArrDown, spriteArrLeft, spriteArrRight) = (tank.spriteArrUp, tank.spriteArrDown, tank.spriteArrLeft, tank.spriteArrRight);
        UpdateSprite();
    }

    public void UpdateSprite()
    {
        if (World.isFrozenStep) currentSpriteIndex = 0;
        var frames = directionRecord switch { "Up" => spriteArrUp, "Left" => spriteArrLeft, "Right" => spriteArrRight, _ => spriteArrDown };
        if (spriteRender != null && frames.Length > 0) spriteRender.Sprite = frames[currentSpriteIndex % frames.Length];
    }

    public static float SnapCellCenter(float v) => MathF.Floor(v) + 0.5f;
}
