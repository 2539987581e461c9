namespace Vantor;

/// <summary>Builds a town from its content file.</summary>
public sealed class DovrinTownMap : Component
{
    /// <summary>Fails when the town is not sound or lacks the anchor.</summary>
    [NotBuilt] public void ValidateForArrival(string anchorId) { }
    [NotBuilt] public bool IsWalkableWorld(Vector3 position) => true;
}
