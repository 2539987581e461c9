namespace Vantor;

/// <summary>The ranked arena.</summary>
public sealed class VantorArenaPreview : Component
{
    /// <summary>The live save is the arena's team, not the player's: nothing is written.</summary>
    [NotBuilt] public static bool SkipSave => false;
}
