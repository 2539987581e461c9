namespace Vantor;

/// <summary>One step after the other while a direction is held. Ice and belts make steps too.</summary>
public sealed partial class PlayerContorlNew
{
    [NotBuilt] protected override void PhysicsStep()
    {
        if (!moveable) return;
        if (Entity.Position == targetPosition)
        {
            var held = GameManager.instance.isPause ? "" : HeldDirection();
            if (held != "") directionRecord = held;
            if (held == "" || IsBlocked(Entity.Position + Towards(held))) { Stand(); return; }
            targetPosition = Entity.Position + Towards(held);
        }
        var way = targetPosition - Entity.Position;
        float step = moveSpeed * GameTime.Delta;
        Entity.Position = way.Length() <= step ? targetPosition : Entity.Position + Vector3.Normalize(way) * step;
        if ((timer += GameTime.Delta) < spriteSwitchTime) return;
        timer = 0;
        currentSpriteIndex = (currentSpriteIndex + 1) % 4;
        UpdateSprite();
    }

    void Stand() { currentSpriteIndex = 0; UpdateSprite(); }

    bool IsBlocked(Vector3 cell)
    {
        foreach (var shape in Space.At(cell)) if (shape.Solid && shape.Entity != Entity) return true;
        return false;
    }

    /// <param name="checkIceEnd">The player's own step.</param>
    [NotBuilt] public void Move(Vector3 direction, bool ignoreCollider, bool checkIceEnd) { }
    /// <summary>One or two cells straight on.</summary>
    [NotBuilt] public void MoveToPos(Vector3 position) { }
    [NotBuilt] public void MoveWithConveyer(string direction) { }
    /// <summary>Faster along a belt, slower against it.</summary>
    [NotBuilt] public void SetMoveSpeed(string? conveyerDirection, string? pressedDirection) { }

    /// <summary>Only one village limits where one may walk: there the ground must be painted.</summary>
    [NotBuilt] public static bool IsAuthoredFloor(Vector3 position) => true;

    static Vector3 Towards(string direction) => direction switch
    {
        "Up" => Vector3.UnitY, "Left" => -Vector3.UnitX, "Right" => Vector3.UnitX, _ => -Vector3.UnitY,
    };
}
