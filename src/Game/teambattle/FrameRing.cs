namespace Vantor;

/// <summary>The newest frames that the host has numbered, for mates who missed some.</summary>
public sealed class FrameRing
{
    const int Size = 32;

    readonly ResendPayload?[] _slots = new ResendPayload?[Size];
    int _resent;

    /// <summary>The largest gap that is asked for, and answered. Whoever misses more waits for the next full state.</summary>
    public static int Window => Math.Clamp(RuntimeTuning.ResendWindowFrames, 1, Size);
    public static int Quota => Math.Max(0, RuntimeTuning.ResendMaxPerRound);

    /// <summary>The number given last.</summary>
    public int Last { get; private set; }

    public int Add(int type, string data)
    {
        Last++;
        _slots[Last % Size] = new ResendPayload { t = type, s = Last, d = data };
        return Last;
    }

    public void BeginRound() => _resent = 0;

    /// <summary>The frames that a mate asks for ("3,4|7,7"), as far as they are still here and the round's quota lasts.</summary>
    public List<ResendPayload> Missed(string request)
    {
        List<ResendPayload> found = [];
        foreach (var range in request.Split('|', StringSplitOptions.RemoveEmptyEntries))
        {
            if (range.Split(',') is not [var first, var last] || !int.TryParse(first, out int from) || !int.TryParse(last, out int to) || to < from) continue;
            if ((long)to - from >= Window)
            {
                Log.Warning($"[TeamBattle] 重传请求缺口 {from}~{to} 超出窗口 {Window} → 不补");
                continue;
            }
            for (long number = Math.Max(1, from); number <= to; number++)
            {
                if (_resent >= Quota)
                {
                    Log.Warning($"[TeamBattle] 本回合补发已达配额 {Quota} → 缺口 {number}~{to} 放弃");
                    return found;
                }
                if (_slots[number % Size] is { } frame && frame.s == number)
                {
                    _resent++;
                    found.Add(frame);
                }
                else Log.Warning($"[TeamBattle] 重传缺口 seq={number} 不在环形缓冲（已被覆盖或迁移前历史）→ 放弃");
            }
        }
        return found;
    }
}
