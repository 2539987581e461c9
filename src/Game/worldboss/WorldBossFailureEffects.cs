namespace Vantor;

/// <summary>Penalties of a lost event. There are none.</summary>
public static class WorldBossFailureEffects
{
    /// <param name="type">3 would forbid teleporting.</param>
    public static bool Active(int type) => false;
}
