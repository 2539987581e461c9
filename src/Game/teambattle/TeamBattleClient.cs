namespace Vantor;

/// <summary>
/// Rooms in which players fight together. The host's computer runs the battle and tells the others what happens; alone, nothing is sent.
/// </summary>
public static partial class TeamBattleClient
{
    /// <summary>A mate's battle has called; the leader stays where it is.</summary>
    [NotBuilt] public static bool WorldMoveLocked => false;
    /// <summary>The screen is covered already, so the battle opens without its pictures. Asking clears it.</summary>
    [NotBuilt] public static bool ConsumeSkipEntryFx() => false;
    [NotBuilt] public static void ReadyResendTick() { }
    [NotBuilt] public static void BattleTick() { }

    // ---- The room ----
    /// <summary>This computer follows a battle that another runs.</summary>
    [NotBuilt] public static bool RemoteSyncMode => false;
    public static bool InBattleNow => Scenes.IsLoaded(SceneID.Battle);
    /// <summary>All mates can choose their commands at the same time.</summary>
    [NotBuilt] public static bool RemoteSupportsLockstep => false;
    /// <summary>The line to the server is back.</summary>
    [NotBuilt] public static void OnReconnected() { }
    /// <summary>The battle is called off before a round. Asking does it.</summary>
    [NotBuilt] public static bool ConsumeAbortAtTurn() => false;

    // ---- Whose units they are ----
    [NotBuilt] public static void RegisterLocalUnits() { }
    [NotBuilt] public static void RegisterUnit(Battler? b, long accountId)
    {
        BattleUnitId.RegisterUnit(b, accountId);
        if (b != null) EquipmentDevourParty.Track(b, accountId);
    }
    public static long OwnerOf(Battler? b) => BattleUnitId.OwnerOf(b);
    public static bool IsMyUnit(Battler? b) => BattleUnitId.IsMyUnit(b);
    /// <summary>Another computer gives its commands.</summary>
    public static bool IsRemoteControlled(Battler? b) => BattleUnitId.IsRemoteControlled(b);
    public static string WhoOf(Battler? b) => BattleUnitId.LegacyKeyOf(b);
    [NotBuilt] public static bool IsMateOffline(long accountId) => false;
}
