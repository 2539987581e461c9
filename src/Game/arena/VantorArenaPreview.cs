namespace Vantor;

/// <summary>The ranked arena.</summary>
public sealed class VantorArenaPreview : Component
{
    /// <summary>The live save is the arena's team, not the player's: nothing is written.</summary>
    [NotBuilt] public static bool SkipSave => false;
    /// <summary>The arena's panel is open.</summary>
    [NotBuilt] public static bool BlocksWorldInput => false;

    // ---- Asked by the battle ----
    [NotBuilt] public static bool InMatch => false;
    [NotBuilt] public static bool InOnlineMatch => false;
    /// <summary>The player may give commands.</summary>
    [NotBuilt] public static bool ControlsEnabled => false;
    /// <summary>This process only resolves rounds for the server.</summary>
    [NotBuilt] public static bool UsesEngineProbe => false;
    [NotBuilt] public static void CheckFormation(BattleManager battle) { }
    [NotBuilt] public static void SubmitOnlineRound(BattleManager battle, List<BattleCommand> commands) { }
    [NotBuilt] public static void RecordHit(Battler target, int amount) { }
    /// <summary>An effect has struck, for the report of the match.</summary>
    [NotBuilt] public static void RecordProc(Battler actor, string label) { }
    /// <summary>True when the match is over.</summary>
    [NotBuilt] public static bool End(BattleManager battle, int friendly, int hostile) => false;
    [NotBuilt] public static void RestoreWorldSave() { }
    /// <summary>True when an escape gives up a match.</summary>
    [NotBuilt] public static bool Forfeit(BattleManager battle) => false;
}
