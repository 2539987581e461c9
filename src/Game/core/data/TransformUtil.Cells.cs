namespace Vantor;

/// <summary>What lies on a cell of the map, and whether somebody may step there.</summary>
public static partial class TransformUtil
{
    /// <summary>For walkers of the party: solid things, and the open sides of platforms and belts.</summary>
    [NotBuilt] public static bool CanMove(Vector3 pos, Vector3 direction, List<int>? ignoreLayer = null) => true;
    /// <summary>For a chasing figure, which stops before the player only.</summary>
    [NotBuilt] public static bool CanMoveNpcChaser(Vector3 pos) => true;
    /// <summary>For a wandering figure.</summary>
    [NotBuilt] public static bool CanMoveForMoveArround(Vector3 pos, Vector3 direction, List<int>? ignoreLayer = null) => true;
    [NotBuilt] public static (bool isConveyer, bool isDown) IsDownConveyer(Vector3 pos) => (false, false);
    [NotBuilt] public static Entity? GetMovePushEvent(Vector3 pos) => null;
    [NotBuilt] public static bool IsMoveToTankWall(Vector3 pos) => false;
    [NotBuilt] public static bool CanSetMapMine(Vector3 pos) => true;
    /// <summary>What the leader stands on when A is pressed.</summary>
    [NotBuilt] public static Entity? GetKeyAStepObj(Vector3 pos) => null;
    /// <summary>What the leader faces when A is pressed.</summary>
    [NotBuilt] public static Entity? GetKeyAFaceObj(Vector3 pos) => null;

    public static Vector3 GetRandomCoordinateAround(Vector3 center, int maxOffset) =>
        center + new Vector3(Dice.Range(-maxOffset, maxOffset + 1), Dice.Range(-maxOffset, maxOffset + 1), 0);
    [NotBuilt] public static Vector3 GetPlayerAroundRandomPos() => Vector3.Zero;
    /// <summary>A free cell near that place; zero when there is none.</summary>
    [NotBuilt] public static Vector3 GetRandomMapMinePos(Vector3 origin) => Vector3.Zero;
}
