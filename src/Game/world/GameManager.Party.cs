namespace Vantor;

/// <summary>
/// The followers: the party in its order without the leader, then the towed tank. Each takes the cell that the one ahead has left.
/// </summary>
public sealed partial class GameManager
{
    /// <summary>Makes them anew from the save.</summary>
    [NotBuilt] public void RebuildTeamFollowers() { }
    /// <summary>True when they differed from the save and were made anew.</summary>
    [NotBuilt] public bool EnsureTeamFollowers() => false;
    /// <summary>Everybody looks as the save says. True when a person lives.</summary>
    /// <param name="initPlayerPos">The leader walks on from where he stands.</param>
    [NotBuilt] public bool UpdateTeamWalk(bool initPlayerPos) => true;

    /// <param name="oldPos">The cell that the leader leaves.</param>
    [NotBuilt] public void OnPlayerMove(Vector3 oldPos) { }
    [NotBuilt] public void SwitchPlayerMove(bool v) { }
    [NotBuilt] public void OnPlayerMoveEnd() { }
    [NotBuilt] public void UpdateTeamFollowMoveSpeed(float moveSpeed) { }
    /// <summary>Everybody walks onto the leader.</summary>
    [NotBuilt] public void HandleTeamGather(bool isDownTwoStep, Action? onfinish) => onfinish?.Invoke();
    /// <summary>The leader was made anew.</summary>
    public void OnPlayerCreate()
    {
        RebuildTeamFollowers();
        LoginSanityCheck.RunOnce();
    }
}
