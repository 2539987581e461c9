using System.Text.Json;

namespace Vantor;

/// <summary>Frames as they arrive. The line tells their number, and a script then hands them over.</summary>
public static partial class TeamBattleClient
{
    static int _inboundFrameSeq;
    /// <summary>Of the host's frames. Each counts once, however often it arrives.</summary>
    static readonly HashSet<int> _heard = [];
    /// <summary>A guest loses every so many frames of the host, to try out a bad line. 0 for none.</summary>
    static readonly int LosesEvery = int.TryParse(Switches.Text(Environment.GetCommandLineArgs(), "-tb-drop-n", Environment.GetEnvironmentVariable("TB_DROP_N") ?? ""), out int every) ? every : 0;
    /// <summary>Of the frame that is being handled.</summary>
    public static int CurrentFrameSeq { get; private set; }

    /// <summary>A message of the room has arrived, whoever reads it later.</summary>
    public static void NoteInboundEnvelope(string json)
    {
        _inboundFrameSeq = 0;
        try { _inboundFrameSeq = WireJson.Read<BattleFrameMsg>(json)?.seq ?? 0; }
        catch (JsonException error) { Log.Warning($"[TeamBattle] 同战帧读不出来：{error.Message}"); }
    }

    /// <summary>Scripts may not take long, so the frame is handled after the call.</summary>
    public static void OnFrame(int type, long roomId, string dataJson)
    {
        int number = _inboundFrameSeq;
        Host.Post(() => Handle(type, roomId, dataJson, number));
    }

    static void Handle(int type, long roomId, string data, int number)
    {
        // A word from the last battle says nothing about this one.
        if (roomId != _roomId && roomId > 0 && _roomId > 0) return;
        if (!IsHostMode && type != TResendRep && number > 0 && LosesEvery > 1 && number % LosesEvery == 0)
        {
            Log.Warning($"[TeamBattle] ★L2实验：人为丢帧 seq={number} type={type}（每 {LosesEvery} 帧丢 1）");
            return;
        }
        CurrentFrameSeq = number;
        try
        {
            if (type == TResendRep)
            {
                // Only a host repeats frames, and never what the server says.
                if (IsHostMode || WireJson.Read<ResendPayload>(data) is not { t: > 0 and (< TYouAreHost or > TYouAreParticipant) } again) return;
                (type, data, CurrentFrameSeq) = (again.t, again.d, again.s);
            }
            if (!IsHostMode && CurrentFrameSeq > 0 && !_heard.Add(CurrentFrameSeq)) return;
            _missing.Remove(CurrentFrameSeq);
            if (!IsHostMode && CurrentFrameSeq == number) TrackEventSeq(number);

            if (IsHostMode) HandleMates(type, data); else HandleHosts(type, data);
        }
        catch (JsonException error) { Log.Warning($"[TeamBattle] 同战帧读不出来 type={type}：{error.Message}"); }
    }

    static long AccountIn(string data) => long.TryParse(data, out long account) ? account : 0;
    static string TeamIn(string party) => WireJson.Need<TeamSnapshotWrap>(party).team is { Length: > 0 } wrapped ? wrapped : party;

    static void HandleMates(int type, string data)
    {
        switch (type)
        {
            case THello: NoteRemoteHello(data); break;
            case TReady: RemoteSnapshot = TeamIn(TeamSnapshotZip.Unpack(data)); break;
            case TAct: TeamBattleRemote.OnFrameAct(WireJson.Need<ActPayload>(data)); break;
            case TCmd: TeamBattleRemote.OnFrameCmd(WireJson.Need<CmdPayload>(data)); break;
            case TMateOffline: NoteMateOffline(AccountIn(data)); break;
            case TMateBack: NoteMateBack(AccountIn(data)); break;
            case TYouAreParticipant: RejoinAsParticipant(data); break;
            case TResendReq: ServeResendRequest(data); break;
            case TPlayDone: NoteMatePlaybackDone(data); break;
            case TSyncAsk: AnswerSyncAsk(data); break;
        }
    }

    static void HandleHosts(int type, string data)
    {
        if (IsProgressFrameType(type)) ResetHostSilence();
        switch (type)
        {
            case TMateOffline when IsGuest: NoteMateOffline(AccountIn(data)); break;
            case TMateBack: NoteMateBack(AccountIn(data)); break;
            case TYouAreParticipant: RejoinAsParticipant(data); break;
            case TYouAreHost when RemoteSyncMode: TeamBattleRemote.AwaitTakeover(data); break;
            case TYouAreHost when IsGuest: CancelPendingEntry("队友的战斗已结束"); break;
            case TSetup when IsGuest: TeamBattleRemote.EnterFromSetup(data); break;
            case TEnd when IsGuest && !RemoteSyncMode: CancelPendingEntry("队友那场已经打完了，本次不用入场"); break;
            case TNoJoin when IsGuest: LeaveBattle(data != "" ? data : "没能进入队友的战斗"); break;
            case TTurnStart or TAct or TDamage or TDead or TCost or TState or TBuff or THeal or TEnd: TeamBattleRemote.EnqueueFrame(type, data); break;
        }
    }
}
