namespace Vantor;

/// <summary>Walks the leader from cell to cell.</summary>
public sealed class PlayerContorlNew : Component
{
    /// <summary>The cell's middle that the leader stands on or walks to.</summary>
    public Vector3 targetPosition;

    public static float SnapCellCenter(float v) => MathF.Floor(v) + 0.5f;
}
