namespace Vantor;

/// <summary>
/// Somebody's line is lost, or his game has ended. The server tells who is gone and who is back; when it is the host, the guest's game goes on
/// with the battle, and the old host comes back to it as the guest.
/// </summary>
public static partial class TeamBattleClient
{
    /// <summary>The last one that this game has left of its own accord, so it does not go back there.</summary>
    static long _leftRoom;
    /// <summary>An end that the others could not hear of.</summary>
    static BattleFrameMsg? _untoldEnd;

    /// <summary>This game was in a mate's battle before it ended, and is on its way back.</summary>
    public static bool RejoinPending { get; private set; }

    // ---- For the host ----
    public static void NoteMateOffline(long account)
    {
        if (_mateGone || IsHostMode && account != MateAccount) return;
        _mateGone = true;
        Log.Info($"[TeamBattle] ★服务端确认队友 {account} 掉线");
        // Whoever has not come yet, as from a shop, has no units here; the battle says that he does not come.
        if (_remoteTeamInjected || !IsHostMode) TipSafe("队友已掉线，系统自动托管他的单位");
        if (IsHostMode) BattleManager.GetInstance()?.ForceRemoteOfflineNow();
    }

    public static void NoteMateBack(long account)
    {
        if (!IsHostMode)
        {
            _mateGone = false;
            if (RemoteSyncMode) AskAfterReturn();
            return;
        }
        if (_isAlone)
        {
            Log.Warning($"[TeamBattle] t52-3：队友 {account} 回来了，但没进过这场 → 不让他入场");
            _mates = [account];
            FightAlone("你没能赶上这场战斗（中途离线过久）");
        }
        if (account != MateAccount || !_mateGone || BattleManager.GetInstance() is not { } battle) return;
        Log.Info($"[TeamBattle] ★队友 {account} 回来了");
        (_mateGone, _setupResends) = (false, 0);
        // His party is still on its way.
        if (!_remoteTeamInjected) return;
        TipSafe("队友已回来，出招交还本人");
        battle.ClearAiTakeoverFor(account);
        AnswerSyncAsk(All);
    }

    // ---- For the guest, whose host is gone ----
    /// <summary>The battle goes on here, from its next round.</summary>
    public static void BecomeHost(long oldHost)
    {
        Log.Info($"[TeamBattle] ★主机迁移：服务端把本场权威方交给本机（原主机={oldHost}）");
        (_inRoom, _mates, _mateGone, _remoteTeamInjected, RemoteSupportsLockstep) = (true, [oldHost], true, true, true);
        ResetHostFrames();
    }

    // ---- For whoever comes back ----
    /// <param name="data">The room and its host.</param>
    public static void RejoinAsParticipant(string data)
    {
        if (data.Split('|') is not [var first, var second, ..] || !long.TryParse(first, out long room) || !long.TryParse(second, out long host) || room < 1 || host < 1)
        {
            Log.Warning("[TeamBattle] 放回战斗的帧解析失败：" + data);
            return;
        }
        if (IsGuest && room == _roomId) return;
        var battle = BattleManager.GetInstance();
        if (room == _leftRoom || battle is { CanBeLeft: false })
        {
            Log.Info($"[TeamBattle] 不回房 room={room}：本机这场已经打完，或必须在本机打完");
            NetManager.Instance?.Client.Send(EndRoom, new BattleEndMsg { roomId = room });
            return;
        }
        Log.Info($"[TeamBattle] ★服务端把本机放回同一场战斗 room={room} host={host}");
        ForgetRoom();
        // What this game went on with alone has no room now, so nobody hears of its end.
        WorldBossBattle.LeaveToMate();
        battle?.OnBattleEnd(true, false);
        AwaitSetup(room);
        RejoinPending = true;
    }

    /// <summary>The line to the server is back.</summary>
    public static void OnReconnected()
    {
        if (_untoldEnd is { } end && NetManager.Instance is { } net)
        {
            net.Client.SendRealtime(ToRoom, end);
            net.Client.Send(EndRoom, new BattleEndMsg { roomId = end.roomId });
        }
        _untoldEnd = null;
        _snapshots = 0;         // the party that was sent may be lost with the line
        if (!InBattleNow) return;
        if (RemoteSyncMode) AskAfterReturn();
        else BroadcastState();
    }
}
