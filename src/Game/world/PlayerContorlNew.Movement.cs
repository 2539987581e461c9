namespace Vantor;

/// <summary>One step after the other while a direction is held. Ice and belts make steps too.</summary>
public sealed partial class PlayerContorlNew
{
    /// <summary>What belongs to the party itself, or to the interface, blocks nobody.</summary>
    public static readonly List<int> PartyLayers = [MapLayer.Player, 5];
    static readonly string[] Directions = ["Up", "Down", "Left", "Right"];

    protected override void PhysicsStep()
    {
        if (!IsFree) return;
        timer += GameTime.Delta;
        if (GameManager.SamePlace(Entity.Position, targetPosition))
        {
            World.SwitchPlayerMove(false);
            if (isMovingFlag)
            {
                zhongsuanStep++;
                OnStepFinish();
                isMovingFlag = false;
            }
            if (World.WorldInputBlocked) return;
            if (!StartStep()) return;
        }
        // Also in the step that set the new cell: whoever keeps walking does not stop on every cell.
        Walk();
    }

    /// <summary>True when the leader has a cell to walk to.</summary>
    bool StartStep()
    {
        if (canOperate && PressedDirection is { } pressed)
        {
            if (!World.CheckTankMoveLimit()) return false;
            directionRecord = pressed;
            Move(MathUtil.Way(pressed), false, true);
        }
        else
        {
            currentSpriteIndex = 0;
            UpdateSprite();
            World.OnPlayerMoveEnd();
        }
        return !GameManager.SamePlace(Entity.Position, targetPosition);
    }

    void Walk()
    {
        World.SwitchPlayerMove(true);
        isMovingFlag = true;
        Entity.Position = GameManager.Towards(Entity.Position, targetPosition, moveSpeed * GameTime.Delta);
        if (timer < spriteSwitchTime) return;
        timer = 0;
        currentSpriteIndex = (currentSpriteIndex + 1) % 4;
        UpdateSprite();
    }

    /// <param name="checkIceEnd">The player's own step.</param>
    public void Move(Vector3 direction, bool ignoreCollider, bool checkIceEnd)
    {
        var target = Entity.Position + new Vector3(direction.X, direction.Y, 0) * gridSize;
        bool isFloor = IsAuthoredFloor(target) && World.gameSceneRoot.GetAll<DovrinTownMap>().All(town => town.IsWalkableWorld(target));
        if (isFloor && !ignoreCollider && (SolanChapterRuntime.DismountBeforeHumanDoor(target) || DovrinTownMission.DismountBeforeDoor(target) || GuanghuanTowerMission.DismountBeforeDoor(target))) return;
        if (ignoreCollider || isFloor && CanWalk(target, direction))
        {
            if (checkIceEnd) iceEndFlag = false;
            GoTo(target);
            return;
        }

        if (IsTankWallOfTown(direction)) World.DoAllActorDownTank(); else UpdateSprite();
        Push(target, direction);
    }

    void GoTo(Vector3 cell)
    {
        targetPosition = cell;
        World.OnPlayerMove(Entity.Position);
    }

    static bool CanWalk(Vector3 cell, Vector3 direction) => TransformUtil.CanMove(cell, direction, PartyLayers);

    /// <summary>Towns keep tanks out of their streets: who drives against such a wall gets off.</summary>
    bool IsTankWallOfTown(Vector3 direction) =>
        gameSceneConfig.Exists() && !string.IsNullOrEmpty(gameSceneConfig.townId) && TransformUtil.IsMoveToTankWall(Entity.Position + direction)
        && SaveManager.GetSavePlayer()!.GetOnTankHumanNum() >= 1;

    /// <summary>The leader walks into the cell that the pushed thing leaves.</summary>
    void Push(Vector3 target, Vector3 direction)
    {
        if (TransformUtil.GetMovePushEvent(Entity.Position + direction) is not { } pushed || !CanWalk(pushed.Position + direction, direction)) return;
        GoTo(target);
        World.OnObjMove(pushed, pushed.Position + direction * gridSize);
    }

    /// <summary>One or two cells straight on.</summary>
    public void MoveToPos(Vector3 position)
    {
        const float tolerance = 0.02f;
        var way = position - Entity.Position;
        float dx = MathF.Abs(way.X), dy = MathF.Abs(way.Y);
        if (dx > tolerance && dy > tolerance) return;
        int cells = (int)MathF.Round(dx + dy);
        if (cells is not (1 or 2) || MathF.Abs(dx + dy - cells) > tolerance) return;
        var one = way / cells;
        for (int i = 1; i <= cells; i++)
        {
            var cell = Entity.Position + one * i;
            if (!IsAuthoredFloor(cell) || !CanWalk(cell, one)) return;
        }
        GoTo(position);
    }

    public void MoveWithConveyer(string direction)
    {
        directionRecord = direction;
        if (Directions.Contains(direction)) Move(MathUtil.Way(direction), false, false);
    }

    /// <summary>Faster along a belt, slower against it.</summary>
    public void SetMoveSpeed(string? conveyerDirection, string? pressedDirection)
    {
        float factor = 1;
        if (!string.IsNullOrEmpty(conveyerDirection))
        {
            if (conveyerDirection == pressedDirection) factor = 1.5f;
            else if ((conveyerDirection, pressedDirection) is ("Up", "Down") or ("Down", "Up") or ("Left", "Right") or ("Right", "Left")) factor = 0.5f;
        }
        moveSpeed = moveSpeedOrigin * factor;
        World.UpdateTeamFollowMoveSpeed(moveSpeed);
    }

    /// <summary>Only one village limits where one may walk: there the ground must be painted.</summary>
    public static bool IsAuthoredFloor(Vector3 position)
    {
        if (GameManager.GetInstance() is not { activeGameSceneId: "珊瑚村" } world) return true;
        return world.gameSceneRoot.GetAll<TileMap>().Find(map => map.Entity.Name == "Floor")?.Has(new Vector2(position.X, position.Y)) == true;
    }
}
