namespace Vantor;

/// <summary>An act is told when its targets are known, so that the others see the shot land where it did.</summary>
public static partial class TeamBattleClient
{
    const float DeferredActFlushSec = 1.5f;

    sealed record DeferredActItem(Battler User, string Kind, string Arg, int Times, int Hole, string? Obj, BattleCommand Bc, float At);

    /// <summary>Oldest first, as they are told.</summary>
    static readonly List<DeferredActItem> _deferredActs = [];

    public static void BeginDeferredPlayerAct(Battler? who, string kind, string arg, int times, int hole, string? actObj, BattleCommand bc)
    {
        if (who != null && HasListeners) _deferredActs.Add(new(who, kind, arg, times, hole, actObj, bc, FrameNow()));
    }

    public static void BeginDeferredEnemyAct(Battler? who, BattleCommand bc, string arg, string? actObj)
    {
        if (bc.targets is { Count: > 0 }) BroadcastAct(who, "enemy", arg, bc.targets, actObj: actObj);
        else BeginDeferredPlayerAct(who, "enemy", arg, 1, 0, actObj, bc);
    }

    public static void NoteActionTargetsResolved(BattleCommand bc)
    {
        if (_deferredActs.Find(act => act.Bc == bc) is { } found) Flush(found, "目标已定");
    }

    /// <summary>Nothing comes of it but the lines that say why, and those are told by themselves.</summary>
    public static void ForgetAct(BattleCommand bc) => _deferredActs.RemoveAll(act => act.Bc == bc);

    public static void FlushDeferredEnemyActIfAny(string why)
    {
        foreach (var act in _deferredActs.ToArray()) Flush(act, why);
    }

    /// <summary>Some acts never choose a target; the others then see it by the hits.</summary>
    static void DeferredActTick()
    {
        while (_deferredActs is [var oldest, ..] && FrameNow() - oldest.At >= DeferredActFlushSec) Flush(oldest, "超时");
    }

    static void Flush(DeferredActItem act, string why)
    {
        _deferredActs.Remove(act);
        if (!act.User.Exists()) return;
        Log.Info($"[TeamBattle] act 广播（延后 {FrameNow() - act.At:F2}s，目标数={act.Bc.targets?.Count ?? 0}，{why}）：who={WhoOf(act.User)}");
        BroadcastAct(act.User, act.Kind, act.Arg, act.Bc.targets, act.Times, act.Hole, act.Obj);
    }
}
