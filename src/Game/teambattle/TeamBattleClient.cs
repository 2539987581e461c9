namespace Vantor;

/// <summary>
/// Rooms in which players fight together. The host's computer runs the battle and tells the others what happens; alone, nothing is sent.
/// </summary>
public static partial class TeamBattleClient
{
    /// <summary>The screen is covered already, so the battle opens without its pictures.</summary>
    public static bool ConsumeSkipEntryFx() => RemoteSyncMode && CanvasManager.instance.MirrorEntryCovered;
    public static void BattleTick()
    {
        DeferredActTick();
        CheckHostSilence();
        HurryToNextBattle();
    }

    // ---- The room ----
    /// <summary>This computer follows a battle that another runs.</summary>
    public static bool RemoteSyncMode => TeamBattleRemote.Followed != null;
    /// <summary>The player travels with a mate, who would be called to the next battle.</summary>
    public static bool HasTeam { get; set; }
    /// <summary>Other players take part, or would. Some enemies must be met alone.</summary>
    public static bool InCompany => HasTeam && SaveManager.OnlineMode || HasRemoteMate || RemoteSyncMode || BattleManager.ViewerMode || BattleRules.PvpMode;
    public static bool InBattleNow => Scenes.IsLoaded(SceneID.Battle);

    // ---- Whose units they are ----
    public static void RegisterUnit(Battler? b, long accountId)
    {
        BattleUnitId.RegisterUnit(b, accountId);
        if (b != null) EquipmentDevourParty.Track(b, accountId);
    }
    public static long OwnerOf(Battler? b) => BattleUnitId.OwnerOf(b);
    public static bool IsMyUnit(Battler? b) => BattleUnitId.IsMyUnit(b);
    /// <summary>Another computer gives its commands.</summary>
    public static bool IsRemoteControlled(Battler? b) => BattleUnitId.IsRemoteControlled(b);
    public static string WhoOf(Battler? b) => BattleUnitId.LegacyKeyOf(b);
}
