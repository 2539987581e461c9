namespace Vantor;

/// <summary>The square of the creators (共创者广场), and the way there from the world map.</summary>
public static class CreatorSquareScene
{
    /// <summary>Its way back works from the southern edge only.</summary>
    [NotBuilt] public static bool IsExitStepAllowed(TpsiteControl site, Vector3 feetPosition) => true;
    [NotBuilt] public static void EnsureReturnAnchor(Entity? map) { }
    [NotBuilt] public static void EnsureSouthExit(Entity? map) { }
}
