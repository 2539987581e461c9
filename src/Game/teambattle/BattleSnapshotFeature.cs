namespace Vantor;

/// <summary>Keeps a picture of the running battle on the server, so that it can go on after a crash.</summary>
public static class BattleSnapshotFeature
{
    /// <summary>Does not wait and never raises an error.</summary>
    [NotBuilt] public static void FlushOnQuit() { }
    [NotBuilt] public static void Tick() { }
    [NotBuilt] public static void NoteTurnStart(BattleManager battle) { }

    /// <summary>A battle waits to go on, in this round.</summary>
    [NotBuilt] public static bool HasPending => false;
    [NotBuilt] public static int PendingTurn => 0;
    [NotBuilt] public static bool TryApplyPending(BattleManager battle) => false;
    [NotBuilt] public static void ClearOnBattleEnd() { }
}
