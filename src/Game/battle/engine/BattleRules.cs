namespace Vantor;

/// <summary>Switches of the running battle.</summary>
public static class BattleRules
{
    /// <summary>A ranked match runs on this computer.</summary>
    [NotBuilt] public static bool LocalArena => false;
}
