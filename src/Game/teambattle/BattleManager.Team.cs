namespace Vantor;

/// <summary>Other players' parties in the battle, and the enemies that all of them meet.</summary>
public sealed partial class BattleManager
{
    const double RoomPatience = 1.5;

    /// <summary>The host waits for its room: a mate's battle may have taken this encounter.</summary>
    public IEnumerable<Wait> RemoteJoinGateCoroutine()
    {
        double end = GameTime.Unscaled + RoomPatience;
        if (!TeamBattleClient.RoomConfirmed) yield return Wait.Until(() => TeamBattleClient.RoomConfirmed || GameTime.Unscaled >= end);
        TeamBattleClient.FightAlone();
    }

    [NotBuilt] public IEnumerable<Wait> RemoteSyncEnterCoroutine() => [];

    // ---- The number of enemies is rolled once, when the encounter begins ----
    public static Entity? _pickDecidedGroup;
    /// <summary>-1 for none.</summary>
    public static int _pickDecidedCount = -1;
    [NotBuilt] public static void DecideEnemyPick(Entity enemyGroup) { }
    /// <summary>-1 when nothing was decided for this group. Asking clears it.</summary>
    [NotBuilt] public static int ConsumeDecidedEnemyPick(Entity? enemyGroup) => -1;

    // ---- A battle that the server or another computer runs ----
    /// <summary>Only watched here; driven by the server; an action is played that was decided before.</summary>
    public static bool ViewerMode, ServerDrivenMode, _replayOnly;
    [NotBuilt] public void TickServerDrivenTip() { }
}
