namespace Vantor;

/// <summary>Mends what a loaded game or a battle may leave behind: a party that is all dead, and a leader inside a wall or off his cell.</summary>
public static class LoginSanityCheck
{
    /// <summary>Of the test for walls, in cells.</summary>
    public const float ProbeRadius = 0.28f;
    /// <summary>So far from the middle of a cell still counts as on it.</summary>
    public const float CellCenterEpsilon = 0.02f;

    /// <summary>For this visit to the world.</summary>
    public static bool _done;

    public static void ResetForWorldEntry() => _done = false;
    [NotBuilt] public static void RunOnce() { }
    [NotBuilt] public static void RunAfterBattle() { }

    [NotBuilt] public static bool IsAllDead() => false;
    [NotBuilt] public static bool InTeamBattleNow() => false;
    [NotBuilt] public static bool IsInBattleScene() => false;
    /// <summary>True when the leader was moved.</summary>
    /// <param name="allowNeighbourSearch">Other cells may be tried too.</param>
    [NotBuilt] public static bool UnstickIfOffGridOrInsideWall(bool allowNeighbourSearch) => false;
    [NotBuilt] public static bool InWall(Vector3 point) => false;
    [NotBuilt] public static void Place(GameManager world, Vector3 point) { }
}
