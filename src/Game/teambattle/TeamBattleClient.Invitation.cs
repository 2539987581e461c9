namespace Vantor;

/// <summary>A mate has met enemies and calls: this party stops where it is, tells who belongs to it, and waits until the battle begins.</summary>
public static partial class TeamBattleClient
{
    const float ReadyResendInterval = 1;
    const int ReadyResendMax = 14, FullSnapshotMaxSends = 2;

    static float _nextHello;
    static int _hellos, _snapshots;
    /// <summary>The way back to the map takes so long, and a host waits so long for somebody who is on his way.</summary>
    const double WayBack = 2, HostsPatience = 13;
    /// <summary>The host has met the next enemies while this game still shows the last battle, or comes back from it.</summary>
    static (long Room, long Host, string? Name, double At)? _next;
    static double _lastBattleEnd = double.MinValue;

    /// <summary>In a battle that another computer runs, or on the way to it.</summary>
    public static bool IsGuest => _roomId > 0 && !_inRoom;
    /// <summary>The leader stays where he is.</summary>
    public static bool WorldMoveLocked => IsGuest;

    public static void OnInvitedToBattle(long roomId, long hostAccountId, string? hostName)
    {
        if (BattleManager.ViewerMode)
        {
            Log.Info($"[TeamBattle] 已交给战斗服 ⇒ 忽略旧路的老房间邀请 room={roomId}（方案A：两条路不许同时开）");
            return;
        }
        Log.Info($"[TeamBattle] 受邀入战 room={roomId} 主机={hostAccountId} 名={hostName}");
        if (roomId < 1) { TipSafe("加入队友战斗失败（房间号无效）"); return; }
        if (roomId == _roomId) return;
        bool isFighting = GameManager.GetInstance()?.BattleSceneBusy() == true, isFree = !isFighting && GameManager.GetInstance() is { Leader.IsFree: true };
        // Both have met enemies at once, and the mate was faster: the server refuses this game's own battle in a moment.
        bool isTooLate = isFighting && !RoomConfirmed;
        if (TeamBattleRemote.Followed?.accountId == hostAccountId || isTooLate || !isFree && GameTime.Real - _lastBattleEnd < WayBack)
        {
            _next = (roomId, hostAccountId, hostName, GameTime.Real);
            // The host waits longer for somebody who is on his way.
            NetManager.Instance?.Client.SendRealtime(ToHost, new BattleFrameMsg { roomId = roomId, type = THello, data = HelloText(0) });
            const string notice = "队友开始了新的一战，正在赶往他的战场…";
            // On the map a box would keep the party there until somebody has read it.
            if (InBattleNow) TipSafe(notice); else HotfixBridge.ShowTipLine(notice, 0);
            return;
        }
        // Nobody is torn out of a talk, a shop or a battle of his own.
        if (!isFree)
        {
            NetManager.Instance?.Client.Send(EndRoom, new BattleEndMsg { roomId = roomId });
            HotfixBridge.ShowTipLine($"「{hostName}」遇敌了。你正忙着，这次他自己打。", 0);
            return;
        }
        BattleUnitId.SetAccountDisplayName(hostAccountId, hostName);
        ForgetRoom();
        AwaitSetup(roomId);
        GameManager.instance.PreloadBattleScene($"受邀 room={roomId}");
        CanvasManager.GetInstance()?.PlayMirrorEntryFx($"受邀 room={roomId}");
        ReadyResendTick();
    }

    static string HelloText(int number) => $"{NetSession.AccountId}|{number}|1";

    /// <summary>What the last battle gives is told without waiting for a press, so that none of it is lost.</summary>
    static void HurryToNextBattle()
    {
        if (_next != null && BattleMsgPanel.GetInstance() is { NeedTipNow: true, IsAnimatingNow: false } message) message.PressEnter();
    }

    static void GoToNextBattle()
    {
        if (_next is not var (room, host, name, at) || GameManager.GetInstance() is not { Leader.IsFree: true } world || world.BattleSceneBusy()) return;
        _next = null;
        if (GameTime.Real - at < HostsPatience) OnInvitedToBattle(room, host, name);
        else NetManager.Instance?.Client.Send(EndRoom, new BattleEndMsg { roomId = room });
    }

    static void AwaitSetup(long roomId)
    {
        ResetGuestFrames();
        (_roomId, _nextHello, _hellos, _snapshots) = (roomId, 0, 0, 0);
    }

    /// <summary>In each frame on the map: says that this party is coming until the host has told what the battle begins with.</summary>
    public static void ReadyResendTick()
    {
        GoToNextBattle();
        if (!IsGuest || GameManager.instance.BattleSceneBusy()) return;
        if (RemoteSyncMode) CancelPendingEntry("已解除战斗残留状态");       // the battle has gone without an end
        else if (TeamBattleRemote.EntryPending) TeamBattleRemote.TryEnterFromSetup();
        else if (FrameNow() < _nextHello) { }
        else if (_hellos > ReadyResendMax) CancelPendingEntry(RejoinPending ? "没能回到队友的战斗，已解除原地等待" : "没能进入队友的战斗（等不到主机回执），已解除原地等待");
        else
        {
            _nextHello = FrameNow() + ReadyResendInterval;
            SendCmd(THello, HelloText(++_hellos));
            if (_snapshots < FullSnapshotMaxSends) UploadMyTeamSnapshot();
        }
    }

    static void UploadMyTeamSnapshot() =>
        SendCmd(TReady, BuildSnapshotPayload(CloudSaveSerializer.SerializeTeamSnapshot(SaveManager.GetSavePlayer()), NetSession.AccountId, ++_snapshots));

    /// <summary>The party with its owner and a number in front.</summary>
    public static string BuildSnapshotPayload(string saveJson, long accountId, int seq)
    {
        int begin = saveJson.IndexOf('{');
        if (begin < 0) return saveJson;
        string body = $"{{\"accountId\":{accountId},\"seq\":{seq},{saveJson[(begin + 1)..]}";
        return TeamSnapshotZip.ShouldCompress(body) ? TeamSnapshotZip.Pack(body) : body;
    }

    /// <summary>The party stays on the map, and the server tells the host.</summary>
    public static void CancelPendingEntry(string text)
    {
        Log.Info($"[TeamBattle] 取消入场收尾（不产生退战标记）：{text}");
        ReportBattleEnding();
        TipSafe(text);
    }

    /// <summary>A short message, wherever the player is.</summary>
    public static void TipSafe(string text)
    {
        // The battle waits for the end of a line that stands there, so a notice may not take its place.
        if (InBattleNow && BattleMsgPanel.GetInstance() is { IsAnimatingNow: false, NeedTipNow: false } box) box.OpenAuto(text, true, null, 3, false);
        else if (InBattleNow) HotfixBridge.ShowTipLine(text, 0);
        else HotfixBridge.ShowTip(text);
    }
}
