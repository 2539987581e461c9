namespace Vantor;

/// <summary>The side that joins another player's battle.</summary>
public static partial class TeamBattleRemote
{
    public static bool IsWorldReady() => Scenes.IsLoaded(SceneID.Game);
    [NotBuilt] public static void EnsureSubscribe() { }
    /// <summary>This battle was entered to join another player's.</summary>
    [NotBuilt] public static bool ShouldMirrorEnter() => false;

    // ---- Commands, which the host runs ----
    [NotBuilt] public static bool IsUploadedThisRound(Battler? b) => false;
    /// <summary>True when the host gets the command.</summary>
    [NotBuilt] public static bool TryUploadCommand(Battler user, BattleCommand bc) => false;
    [NotBuilt] public static bool TryCancelLastUpload(BattleManager bm, out Battler? undone) { undone = null; return false; }
    [NotBuilt] public static void ResetWorldBossCommandWindow() { }
}

/// <summary>Plays what the host tells.</summary>
public static class BattleFxReplay
{
    /// <summary>Above 1 while there is much to catch up.</summary>
    public static float PresentationSpeed = 1;
}
