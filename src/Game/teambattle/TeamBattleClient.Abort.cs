namespace Vantor;

/// <summary>A battle that another computer runs may break off without a result. Then the party goes back to the map.</summary>
public static partial class TeamBattleClient
{
    /// <summary>So long a host may lawfully be silent, while he waits for somebody; and a little more.</summary>
    static float HostSilenceTimeout => Math.Max(75, BattleManager.IdleWindowSec()) + 15;

    static float _hostHeardAt;

    /// <summary>Shows that the host's battle goes on.</summary>
    public static bool IsProgressFrameType(int type) => type is TTurnStart or TAct or TDamage or TDead or TEnd or TCost;

    public static void ResetHostSilence() => _hostHeardAt = FrameNow();

    /// <summary>The room is gone.</summary>
    public static void RequestAbort(long roomId, string text)
    {
        if (IsGuest && roomId == _roomId) LeaveBattle(text != "" ? text : "队友退出了战斗");
    }

    static void LeaveBattle(string text)
    {
        // Whatever is being shown ends first.
        if (RemoteSyncMode) TeamBattleRemote.EnqueueFrame(TNoJoin, text);
        else CancelPendingEntry(text);
    }

    static void CheckHostSilence()
    {
        if (!RemoteSyncMode || FrameNow() - _hostHeardAt < HostSilenceTimeout) return;
        ResetHostSilence();
        LeaveBattle(HotfixBridge.IsReconnecting() ? "网络断开太久，你离开了这场战斗" : "队友掉线太久，本场战斗已结束");
    }
}
