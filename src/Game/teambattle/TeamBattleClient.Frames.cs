namespace Vantor;

/// <summary>How frames go out: a guest's to the host, the host's to all others.</summary>
public static partial class TeamBattleClient
{
    public const int TSetup = 1, TReady = 2, TTurnStart = 3, TAct = 4, TDamage = 6, TDead = 7, TEnd = 12, TCost = 13, TCmd = 14, TNoJoin = 15,
        TSyncAsk = 16, TState = 17, TYouAreHost = 18, TMateOffline = 19, TMateBack = 20, TYouAreParticipant = 21, THello = 22, TBuff = 23,
        TResendReq = 24, TResendRep = 25, THeal = 26, TPlayDone = 27;
    const int ToHost = 31, ToRoom = 32;
    const string All = "all", Back = "back";
    const float ResendPause = 0.5f, GapPatience = 4;

    static FrameRing _sentEvents = new();
    static int _outCmdSeq;
    static float _lastSentAt;
    /// <summary>The host's next number; 0 before the first.</summary>
    static int _evExpectedSeq;
    static int _resendReqCount;
    static float _lastResendReqAt = -999;
    /// <summary>Numbers of the host's frames that have not come, though later ones have.</summary>
    static readonly SortedSet<int> _missing = [];
    static float _missingSince;
    /// <summary>The guest has asked for everything as it is, and it has not come yet.</summary>
    static float? _stateAskedAt;

    /// <summary>The last number that the host has sent.</summary>
    public static int LastSentSeq { get; private set; }
    /// <summary>How far a mate has played; for a guest, the last number that waits to be played.</summary>
    public static int MaxRxSeq { get; private set; }
    /// <summary>Whoever has just become the host has sent nothing yet, so nobody is behind.</summary>
    public static bool MatePlaybackCaughtUp => MaxRxSeq >= LastSentSeq;

    public static float FrameNow() => (float)GameTime.Real;

    // ---- A new room begins everything anew ----
    public static void ResetHostFrames()
    {
        _sentEvents = new();
        ResetGuestFrames();
    }
    public static void ResetGuestFrames()
    {
        (_outCmdSeq, _evExpectedSeq, _resendReqCount, _lastResendReqAt) = (0, 0, 0, -999);
        (LastSentSeq, MaxRxSeq) = (0, 0);
        _heard.Clear();
        _missing.Clear();
        _stateAskedAt = null;
    }

    /// <summary>Long battles lose more frames than short ones, so each round may have so many again.</summary>
    public static void NoteRound(int turn)
    {
        if (turn == LastTurnNum) return;
        LastTurnNum = turn;
        _resendReqCount = 0;
        _sentEvents.BeginRound();
    }

    // ---- Sending ----
    public static void SendCmd(int type, string? data)
    {
        if (NetManager.Instance is not { Connected: true } net)
        {
            Log.Info("[TeamBattle] SendCmd 未联网");
            return;
        }
        if (CurrentRoomId == 0)
        {
            Log.Info($"[TeamBattle] SendCmd 丢弃 type={type}（未入房）");
            return;
        }
        net.Client.SendRealtime(ToHost, Frame(type, data, RuntimeTuning.ReliableFramesEnabled ? ++_outCmdSeq : 0),
            reply => { if (reply.code != 0) Log.Info($"[TeamBattle] Op31 resp code={reply.code} msg={reply.msg}"); });
    }

    /// <summary>The guest asks for everything as it is now. Who sits in his tanks he knows best, and the host may not have heard it.</summary>
    public static void AskStateSync() => Ask("");
    /// <summary>Frames are lost for good. Enemies may have come in them, and shots been fired that the state does not tell of.</summary>
    static void AskForAll() => Ask(All);

    /// <summary>His line was lost, or the host's, maybe together with the word that he may choose, and with what he chose.</summary>
    static void AskAfterReturn() => Ask(Back);

    static void Ask(string what)
    {
        _stateAskedAt = Online() ? FrameNow() : null;
        foreach (var unit in BattleManager.GetInstance()?.battlers ?? [])
            if (unit.battlerTeam == BattlerTeam.Player && IsMyUnit(unit)) SendUpDownFrame("updown", SeatOf(unit));
        SendCmd(TSyncAsk, what);
    }
    /// <summary>Then no menu opens on what may be old. It does not wait for ever: the line may be gone.</summary>
    public static bool AwaitsState => FrameNow() < _stateAskedAt + GapPatience;
    public static void NoteState() => _stateAskedAt = null;

    /// <summary>What the guest has asked for goes out without numbers: on a bad line he would miss some of it, ask again, and never come to an end.</summary>
    static bool _isAnswering;

    static void AnswerSyncAsk(string what)
    {
        if (BattleManager.GetInstance() is not { } battle) return;
        _isAnswering = true;
        try
        {
            if (what == All) TellAll(battle);
            BroadcastState();
            WorldBossBattle.BroadcastMechanics();
            if (what != "") battle.ResendPendingYourTurnFor(MateAccount);
        }
        finally { _isAnswering = false; }
    }

    /// <summary>Who is there now, and what the mate's units have left.</summary>
    static void TellAll(BattleManager battle)
    {
        battle.TellSetup();
        TellSupplies(battle);
    }

    /// <summary>Does nothing for a guest. Alone, only acts go out, as proofs of what was earned.</summary>
    public static void SendEvent(int type, string? data)
    {
        bool isProof = type == TAct && VerifiedIncomeClient.Enabled;
        // A mate asks later for what is sent while the line is lost.
        if (!IsHostMode || NetManager.Instance is not { } net || !HasRemoteMate && !(isProof && net.Connected)) return;
        int number = !_isAnswering && (RuntimeTuning.ReliableFramesEnabled || isProof) ? _sentEvents.Add(type, data ?? "") : 0;
        (LastSentSeq, _lastSentAt) = (Math.Max(LastSentSeq, number), FrameNow());
        net.Client.SendRealtime(ToRoom, Frame(type, data, number));
    }

    /// <summary>Without a number.</summary>
    public static void SendEventRaw(int type, string? data)
    {
        if (IsHostMode && HasRemoteMate && NetManager.Instance is { Connected: true } net) net.Client.SendRealtime(ToRoom, Frame(type, data, 0));
    }

    static BattleFrameMsg Frame(int type, string? data, int number) =>
        new() { roomId = CurrentRoomId, type = type, data = data ?? "", seq = number, ts = number > 0 ? FrameNow() : 0 };

    // ---- Frames that were lost ----
    /// <summary>A guest looks for gaps in the host's numbers.</summary>
    public static void TrackEventSeq(int seq)
    {
        if (!RuntimeTuning.ReliableFramesEnabled || seq < 1) return;
        int expected = _evExpectedSeq;
        if (seq < expected && expected - seq <= FrameRing.Window) return;       // a late one
        _evExpectedSeq = seq + 1;
        if (expected == 0 || seq == expected) return;
        if (seq > expected) NoteGap(expected, seq - 1);
        else
        {
            // What was played of the old host's frames says nothing about the new one's.
            MaxRxSeq = 0;
            _heard.Clear();
            _missing.Clear();
            Log.Warning($"[TeamBattle] 同战 seq 源切换：收到 {seq} < 期望 {expected} → 重新锚定（主机迁移/中途入房？）");
        }
    }

    static void NoteGap(int from, int to)
    {
        // More than the host sends again in a round.
        if (to - from >= Math.Min(FrameRing.Window, FrameRing.Quota) - _missing.Count)
        {
            Log.Warning($"[TeamBattle] 同战帧缺口 {from}~{to} **不请求补发**（窗口={FrameRing.Window} 配额={FrameRing.Quota}）→ 请求全量对账");
            _missing.Clear();
            AskForAll();
            return;
        }
        // The host may have sent some of them again before anybody asked.
        int[] unheard = [.. Enumerable.Range(from, to - from + 1).Where(number => !_heard.Contains(number))];
        if (unheard.Length == 0) return;
        if (_missing.Count == 0) _missingSince = FrameNow();
        _missing.UnionWith(unheard);
        MaybeRequestResend();
    }

    static void MaybeRequestResend()
    {
        if (!ShouldRequestResend(_missing.Count, FrameRing.Window, _resendReqCount, FrameRing.Quota, FrameNow(), _lastResendReqAt, ResendPause)) return;
        _resendReqCount++;
        _lastResendReqAt = FrameNow();
        Log.Warning($"[TeamBattle] 同战帧缺口 seq {string.Join(' ', _missing)} → 请求主机补发（第 {_resendReqCount} 次请求）");
        SendCmd(TResendReq, string.Join('|', _missing.Select(number => $"{number},{number}")));
    }

    /// <summary>All is played in the host's order, so a frame waits a moment for lost ones before it: no menu opens on an old state.</summary>
    public static bool IsGapBefore(int number)
    {
        if (_missing.Count == 0 || number > 0 && number < _missing.Min) return false;
        MaybeRequestResend();
        if (FrameNow() - _missingSince < GapPatience) return true;
        Log.Warning($"[TeamBattle] 同战帧缺口 seq {string.Join(' ', _missing)} 没有补到 → 请求全量对账");
        _missing.Clear();
        AskForAll();
        return false;
    }

    public static bool ShouldRequestResend(int gapCount, int window, int reqCount, int maxReq, float now, float lastReqAt, float cooldownSec) =>
        gapCount <= window && reqCount < maxReq && now - lastReqAt >= cooldownSec;

    /// <summary>False when he gets none of them.</summary>
    static bool ServeResendRequest(string payload)
    {
        if (!RuntimeTuning.ReliableFramesEnabled) return false;
        var missed = _sentEvents.Missed(payload);
        foreach (var frame in missed) SendEventRaw(TResendRep, WireJson.Write(frame));
        return missed.Count > 0;
    }

    // ---- How far the mates have played ----
    /// <summary>A guest has put the frame among those to be played.</summary>
    public static void NoteInboundSeq(int seq) => MaxRxSeq = Math.Max(MaxRxSeq, seq);
    public static void SendPlaybackDone(int playedSeq) => SendCmd(TPlayDone, $"seq:{Math.Max(0, playedSeq)}");

    /// <summary>The host opens the next round when the mates have seen this one.</summary>
    public static void NoteMatePlaybackDone(string data)
    {
        // He was taken for lost because he was slow.
        if (_mateGone) NoteMateBack(MateAccount);
        if (!data.StartsWith("seq:", StringComparison.Ordinal) || !int.TryParse(data[4..], out int played) || played < 0)
            Log.Warning($"[TeamBattle] \"播完了\"载荷解析失败 → 按还没播完处理：{data}");
        else if (played > LastSentSeq) Log.Warning($"[TeamBattle] 忽略超前的\"播完了\"回执 seq={played}（已发={LastSentSeq}）");
        // He says it again and waits: the newest frames are lost, and no later one shows him the gap.
        else if (played == MaxRxSeq && played < LastSentSeq && FrameNow() - _lastSentAt >= ResendPause)
        {
            if (!ServeResendRequest($"{played + 1},{LastSentSeq}")) BroadcastState();
        }
        else NoteInboundSeq(played);
    }
}
