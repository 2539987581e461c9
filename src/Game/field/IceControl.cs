namespace Vantor;

/// <summary>Slippery ground: the leader slides straight on until something stops him or the ice ends. One layer of tiles can hold all cells of a map.</summary>
public sealed class IceControl : Component
{
    protected override void ShapeStays(Shape mine, Shape other)
    {
        if (ConveyerAnim.LeaderOf(other) is not { iceEndFlag: false } leader) return;
        // Already during the step onto the ice: who holds a direction would walk over it as over sand.
        leader.canOperate = false;
        if (leader.isMovingFlag || GameManager.instance.WorldInputBlocked) return;

        GameManager.instance.isFrozenStep = true;
        var before = leader.targetPosition;
        leader.Move(MathUtil.Way(leader.directionRecord), false, false);
        if (leader.targetPosition == before) EndSlide(leader);
    }

    protected override void ShapeLeft(Shape mine, Shape other)
    {
        if (ConveyerAnim.LeaderOf(other) is { } leader && !IsIce(leader.targetPosition)) EndSlide(leader);
    }

    static bool IsIce(Vector3 cell)
    {
        foreach (var shape in Space.At(cell)) if (shape.Get<IceControl>() != null) return true;
        return false;
    }

    /// <summary>The next step of his own starts another one.</summary>
    static void EndSlide(PlayerContorlNew leader)
    {
        leader.iceEndFlag = leader.canOperate = true;
        GameManager.instance.isFrozenStep = false;
    }
}
