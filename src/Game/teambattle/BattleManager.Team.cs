namespace Vantor;

/// <summary>Other players' parties in the battle, and the enemies that all of them meet.</summary>
public sealed partial class BattleManager
{
    /// <summary>Members of other players who are here already: account and member id.</summary>
    public readonly HashSet<string> _injectedRemoteKeys = [];

    /// <summary>Side 0 is the party's.</summary>
    [NotBuilt] public bool InjectRemoteTeam(string spJson, long remoteAcc, int side) => false;
    /// <summary>The host waits for those it has invited.</summary>
    [NotBuilt] public IEnumerable<Wait> RemoteJoinGateCoroutine() => [];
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

    // ---- Ranked matches ----
    /// <summary>False when a newer one has taken its place.</summary>
    [NotBuilt] public static bool IsCurrentArenaReplay(BattleCommand command) => true;
    public static bool IsArenaVisualReplay => _replayOnly && VantorArenaPreview.InOnlineMatch;
    /// <summary>Each side's wide tanks stand a little off their places, inside the picture.</summary>
    public void AlignArenaThunderTanks()
    {
        foreach (var unit in battlers)
        {
            if (unit.tankStat?.dipanId != DiamondTankPresentation.ThunderId || unit.Entity.Find(TankModel.Name) is not { } model) continue;
            model.LocalPosition = model.LocalPosition with { X = unit.battlerTeam == BattlerTeam.Player ? 0.28f : -0.28f };
            model.Get<ThunderBattleFrame>()?.KeepInFrame(battleCamera, 0.005f);
        }
    }
    [NotBuilt] public void OpenArenaCommandWindow() { }
    [NotBuilt] public int AvailableArenaItemCount(ItemInstance item) => item.num;
    [NotBuilt] public IEnumerable<Wait> QueueArenaCommands() => [];
}
