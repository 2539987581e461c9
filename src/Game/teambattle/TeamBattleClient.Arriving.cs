using System.Text.Json;

namespace Vantor;

/// <summary>Frames as they arrive. The line tells their number, and a script then hands them over.</summary>
public static partial class TeamBattleClient
{
    static int _inboundFrameSeq;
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
        _inboundFrameSeq = 0;
        Host.Post(() => Handle(type, dataJson, number));
    }

    static void Handle(int type, string data, int number)
    {
        CurrentFrameSeq = number;
        if (type == TResendRep)
        {
            if (WireJson.Read<ResendPayload>(data) is not { t: > 0 } again) return;
            (type, data, CurrentFrameSeq) = (again.t, again.d, again.s);
        }
        else if (!IsHostMode && type != TResendReq) TrackEventSeq(number);

        if (IsHostMode)
        {
            if (type == TResendReq) ServeResendRequest(data);
            else if (type == TPlayDone) NoteMatePlaybackDone(data);
            else if (type == TSyncAsk) BroadcastState();
        }
        else if (type is TTurnStart or TAct or TDamage or TDead or TCost or TState or TBuff or THeal) TeamBattleRemote.EnqueueFrame(type, data);
    }
}
