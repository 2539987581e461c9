namespace Vantor;

/// <summary>Each battle against enemies has a room at the server, from the first sight of them to the way back to the map.</summary>
public static partial class TeamBattleClient
{
    public const int BattleRejectNone = 0, BattleRejectOwnRoom = 1, BattleRejectTeamClaim = 2;
    const int OpenRoom = 29, EndRoom = 30, InOwnRoom = 1360, MateIsFaster = 1361;
    const int PatienceMs = 8000;
    const string MateStarts = "队友正在开战，已退出本次遇敌，等待同战…";

    /// <summary>0 outside a room.</summary>
    static long _roomId;
    /// <summary>As its host.</summary>
    static bool _inRoom;
    static long[] _mates = [];
    static bool _roomRespDone = true, _encounterRejected;
    /// <summary>The battle has begun without mates, so nobody waits for them.</summary>
    static bool _isAlone;
    /// <summary>Counts beginnings and ends of battles: an answer that comes after its battle must not touch the next.</summary>
    static int _battle;

    /// <summary>0 outside a room.</summary>
    public static long CurrentRoomId => _roomId;
    /// <summary>This computer runs the battle, be it for others or alone.</summary>
    public static bool IsHostMode => _inRoom;
    public static bool HasRemoteMate => _mates.Length > 0;
    /// <summary>The server has said whether there is a room, or will never say it.</summary>
    public static bool RoomConfirmed => !Online() || _roomRespDone;
    public static string? GoldSourceId { get; private set; }
    public static string EncounterRejectTip { get; private set; } = "";

    public static bool Online() => NetManager.Instance is { Connected: true };

    public static void ReportBattleStart()
    {
        if (BattleRules.LocalArena || IsGuest) return;
        if (BattleManager.ViewerMode)
        {
            Log.Info("[TeamBattle] 这一场已交给战斗服 ⇒ 跳过旧组队建房（方案A：两条路不许同时开）");
            return;
        }
        ForgetRoom();
        ResetHostFrames();
        _next = null;
        (_isAlone, _encounterRejected, EncounterRejectTip) = (false, false, "");
        _roomRespDone = !Online();
        if (!_roomRespDone) _ = Open(++_battle);
    }

    static async Task Open(int battle)
    {
        Log.Info("[TeamBattle] 上报 BattleStart");
        var net = NetManager.Instance!;
        var reply = await net.RequestAsync(OpenRoom, null, PatienceMs);
        int reject = ClassifyBattleReject(reply.code, reply.msg);
        string tip = MateStarts;
        // The server still holds a room of which this game knows nothing, as after a crash.
        if (battle == _battle && (reject == BattleRejectOwnRoom && LocalIdleEnoughToBlameServer() || reject == BattleRejectNone && reply.code > 0 && reply.msg.Contains("战斗")))
        {
            Log.Info("[TeamBattle] 检测到房间残留，发送 BattleEnd 清房并重试开战");
            net.Client.Send(EndRoom);
            reply = await net.RequestAsync(OpenRoom, null, PatienceMs);
            (reject, tip) = (ClassifyBattleReject(reply.code, reply.msg), "战斗状态没清干净，已退出本次遇敌（稍后再战）");
        }

        var room = reply.code == 0 ? reply.Body<BattleRoomDto>() : null;
        if (battle != _battle)
        {
            if (room != null) net.Client.Send(EndRoom, new BattleEndMsg { roomId = room.roomId });
            return;
        }
        _roomRespDone = true;
        if (room is { roomId: > 0 }) Enter(room);
        else if (reject != BattleRejectNone) (_encounterRejected, EncounterRejectTip) = (true, tip);
        if (reply.code != 0) Log.Info($"[TeamBattle] BattleStart resp err code={reply.code} msg={reply.msg}");
    }

    static void Enter(BattleRoomDto room)
    {
        (_roomId, _inRoom, GoldSourceId) = (room.roomId, true, room.goldSourceId);
        foreach (var member in room.members ?? []) BattleUnitId.SetAccountDisplayName(member.accountId, member.name);
        _mates = [.. (room.members ?? []).Select(member => member.accountId).Where(account => account != NetSession.AccountId)];
        Log.Info($"[TeamBattle] BattleStart resp room={_roomId} mates={_mates.Length}");
        if (_isAlone) FightAlone();
    }

    /// <summary>Whoever was invited and has not come stays on the map.</summary>
    public static void FightAlone(string reason = "没能进入队友的战斗")
    {
        _isAlone = true;
        if (HasRemoteMate) SendEvent(TNoJoin, reason);
        _mates = [];
    }

    /// <summary>By its code, or by its text for a server that gives none.</summary>
    public static int ClassifyBattleReject(int code, string? message)
    {
        if (code == InOwnRoom) return BattleRejectOwnRoom;
        if (code == MateIsFaster || Says("正在开战") || Says("开战中")) return BattleRejectTeamClaim;
        return Says("你或队友") || Says("在战斗") ? BattleRejectOwnRoom : BattleRejectNone;

        bool Says(string text) => message?.Contains(text) == true;
    }

    static bool LocalIdleEnoughToBlameServer() => !InBattleNow && !_inRoom && !RemoteSyncMode;

    /// <summary>A mate's battle took this encounter. Asking clears it.</summary>
    public static bool ConsumeEncounterRejected()
    {
        bool isRejected = _encounterRejected;
        _encounterRejected = false;
        return isRejected;
    }

    public static void ReportBattleEnding()
    {
        _battle++;
        _lastBattleEnd = GameTime.Real;
        if (_roomId > 0)
        {
            _leftRoom = _roomId;
            NetManager.Instance?.Client.Send(EndRoom, new BattleEndMsg { roomId = _roomId });
        }
        ForgetRoom();
    }

    public static void ForgetRoom()
    {
        (_roomId, _inRoom, _mates, GoldSourceId, RejoinPending) = (0, false, [], null, false);
        ResetRemoteJoinHandshake();
        TeamBattleRemote.ResetParticipantState();
    }
}
