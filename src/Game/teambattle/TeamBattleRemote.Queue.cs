using System.Text.Json;

namespace Vantor;

/// <summary>What the host tells is played in its order, each frame to its end. Then the host hears how far this side is.</summary>
public static partial class TeamBattleRemote
{
    const float PlaybackDoneRetryIntervalSec = 4;

    /// <param name="Number">0 for what is not numbered.</param>
    sealed record FrameEntry(int Type, string Data, int Number);

    static readonly List<FrameEntry> _queue = [];
    /// <summary>When the host hears of it next. Reports are repeated until the battle goes on, since one can be lost.</summary>
    static float _reportAt = float.MaxValue;

    static float _catchUp = 1;

    public static void EnqueueFrame(int type, string dataJson)
    {
        int number = TeamBattleClient.CurrentFrameSeq;
        TeamBattleClient.NoteInboundSeq(number);
        if (MergeKey(type, dataJson) is { } key)
        {
            if (_queue.Exists(waiting => IsSame(waiting) && IsLater(waiting))) return;
            _queue.RemoveAll(IsSame);
            bool IsSame(FrameEntry waiting) => waiting.Type == type && MergeKey(type, waiting.Data) == key;
        }
        // One that was lost comes again later, but is played in its place.
        int place = _queue.FindIndex(IsLater);
        _queue.Insert(place < 0 ? _queue.Count : place, new(type, dataJson, number));

        bool IsLater(FrameEntry waiting) => number > 0 && waiting.Number > number;
    }

    /// <summary>Of frames with the same key only the newest is worth playing. Full states have none: a menu can open between two of them, and needs the first.</summary>
    static string? MergeKey(int type, string data)
    {
        switch (type)
        {
            case TeamBattleClient.TBuff: return data.Split('|') is [var who, var id, var change, ..] ? $"{who}:{id}:{change}" : null;
            case TeamBattleClient.TCost:
                try { return WireJson.Read<CostPayload>(data) is { } cost ? $"{cost.who}:{cost.kind}:{cost.itemId}:{cost.hole}" : null; }
                catch (JsonException) { return null; }      // playing it tells
            default: return null;
        }
    }

    /// <summary>The host is gone. What is being shown ends first, and nothing more is shown after it.</summary>
    public static void AwaitTakeover(string oldHost)
    {
        _queue.Clear();
        _queue.Add(new(TeamBattleClient.TYouAreHost, oldHost, 0));
    }

    /// <summary>Begins with the frames that came while the battle was loading.</summary>
    public static void StartQueue(BattleManager bm)
    {
        BattleMateTag.Refresh(bm);
        bm.StartRoutine(QueueLoop(bm));
    }

    static IEnumerable<Wait> QueueLoop(BattleManager battle)
    {
        while (true)
        {
            OpenDueWindow(battle);
            while (_queue is [var next, ..])
            {
                if (TeamBattleClient.IsGapBefore(next.Number))
                {
                    yield return Wait.Frame;
                    continue;
                }
                KeepUp(_queue.Count);
                _queue.RemoveAt(0);
                if (battle._settleStarted) continue;        // a message of the last round would take the result's place
                yield return Play(battle, next);
                if (next.Type == TeamBattleClient.TYouAreHost) yield break;
                _reportAt = 0;
            }
            KeepUp(0);
            if (TeamBattleClient.FrameNow() >= _reportAt)
            {
                TeamBattleClient.SendPlaybackDone(TeamBattleClient.MaxRxSeq);
                _reportAt = TeamBattleClient.FrameNow() + PlaybackDoneRetryIntervalSec;
            }
            yield return Wait.Frame;
        }
    }

    /// <summary>All that is shown runs faster while this side lags behind.</summary>
    static void KeepUp(int waiting)
    {
        float factor = RuntimeTuning.CatchUpFactor(waiting);
        if (factor == _catchUp) return;
        _catchUp = factor;
        GameManager.ApplyGameSpeed(SaveManager.GetSavePlayer()!.gameSpeed);
        GameTime.Scale *= factor;
    }

    /// <summary>A frame that fails is lost alone; the next full state mends what it would have changed.</summary>
    static Wait Play(BattleManager battle, FrameEntry frame)
    {
        try
        {
            return frame.Type switch
            {
                TeamBattleClient.TSetup => HandleSetupAgain(battle, WireJson.Need<SetupPayload>(frame.Data)),
                TeamBattleClient.TTurnStart => HandleTurn(battle, WireJson.Need<TurnPayload>(frame.Data)),
                TeamBattleClient.TAct => HandleAct(battle, WireJson.Need<ActPayload>(frame.Data)),
                TeamBattleClient.TDamage => HandleDamage(WireJson.Need<DamagePayload>(frame.Data)),
                TeamBattleClient.TDead => HandleDead(battle, WireJson.Need<DeadPayload>(frame.Data)),
                TeamBattleClient.TCost => HandleCost(WireJson.Need<CostPayload>(frame.Data)),
                TeamBattleClient.TState => HandleState(battle, WireJson.Need<StatePayload>(frame.Data), isAnswer: frame.Number == 0),
                TeamBattleClient.TBuff => HandleBuff(frame.Data.Split('|')),
                TeamBattleClient.THeal => HandleHeal(frame.Data.Split('|')),
                TeamBattleClient.TNoJoin => Wait.For(battle.LeaveAsGuest(frame.Data)),
                TeamBattleClient.TYouAreHost => TakeOverAsHost(battle, long.Parse(frame.Data)),
                TeamBattleClient.TEnd => HandleEnd(battle, WireJson.Need<EndPayload>(frame.Data)),
                _ => Wait.Frame,
            };
        }
        catch (Exception error)
        {
            Log.Warning($"[TeamBattle] 回放事件异常（已隔离）type={frame.Type} {error.Message}");
            return Wait.Frame;
        }
    }
}
