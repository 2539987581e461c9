/*
 * Keeps one queue of hits and sends them strictly one at a time, so that every answer can be
 * checked against the confirmed total. Add validates a hit, books it in the ledger, queues it and
 * starts Pump when none is running. Pump sends the front hit, compares the answer with the ledger
 * and lets Confirm remove it. Send settles a lost answer by asking for the state of the fight.
 * Anything that cannot be reconciled goes to Fail, which marks the ledger uncertain.
 */
using System.Globalization;

namespace Vantor;

/// <summary>
/// Tells the server each hit on the boss, one after the other under a number of its own. When an answer is lost, the server's count shows whether the hit has
/// arrived: it is sent again only when it has not.
/// </summary>
public sealed class WorldBossHitPump
{
    readonly record struct Hit(int Seq, int Round, long Damage, long Owner, string Who);

    readonly Queue<Hit> _queue = [];
    readonly WorldBossClient _api;
    readonly WbBattleLedger _ledger;
    readonly Func<bool> _isCurrent;
    readonly Action<WbDamage>? _confirmed;
    Task _running = Task.CompletedTask;
    /// <summary>
    /// Holds the last number given out: with a confirmedSeq of 4 the first hit gets 5.
    /// </summary>
    int _nextSeq;
    bool _stopped;

    /// <summary>Why the last hit could not be told.</summary>
    public string? Error { get; private set; }
    /// <summary>
    /// A hit that failed stays in the queue, so this remains true after a failure until Stop
    /// empties it.
    /// </summary>
    public bool Pending => _queue.Count > 0 || !_running.IsCompleted;

    /// <param name="isCurrent">The fight still goes on.</param>
    /// <param name="confirmedSeq">The last number that the server knows.</param>
    public WorldBossHitPump(WorldBossClient api, WbBattleLedger ledger, Func<bool> isCurrent, Action<WbDamage>? confirmed, int confirmedSeq)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(confirmedSeq);
        (_api, _ledger, _isCurrent, _confirmed, _nextSeq) = (api, ledger, isCurrent, confirmed, confirmedSeq);
    }

    /// <param name="who">"account:member".</param>
    public void Add(int round, long damage, string who)
    {
        if (IsOver || !_ledger.TakesDamage || damage < 1) return;
        if (!_ledger.AllowsRound(round)) { Fail("伤害回合超出本场范围"); return; }
        // Takes the account in front of the colon: "12:3" gives owner 12. No colon, nothing before
        // it, or a number below 1 fails the ledger.
        if (who.IndexOf(':') is not (> 0 and var end) || !long.TryParse(who.AsSpan(0, end), CultureInfo.InvariantCulture, out long owner) || owner < 1)
        {
            Fail("伤害单位未登记归属，请重新挑战");
            return;
        }
        _ledger.AddDamage(damage);
        _queue.Enqueue(new(++_nextSeq, round, damage, owner, who));
        if (_running.IsCompleted) _running = Pump();
    }

    /// <summary>Ends when every hit is confirmed, or one cannot be.</summary>
    public Task Drain() => _running;

    public void Stop()
    {
        _stopped = true;
        _queue.Clear();
    }

    bool IsOver => _stopped || !_isCurrent();

    void Fail(string reason)
    {
        Error = reason;
        _ledger.MarkUncertain();
    }

    async Task Pump()
    {
        try
        {
            while (_queue.TryPeek(out var hit))
            {
                var reply = await Send(hit);
                // Stop may have emptied the queue during the wait, and Confirm would then have
                // nothing to dequeue.
                if (IsOver) return;
                // The server answers with a running total, so the difference is what it counted of
                // this hit. With 500 confirmed, a hit of 120 and an answer of 580, that is 80, and
                // Confirm corrects the tally by -40.
                long counted = reply.sessionDamage - _ledger.TotalDamage;
                if (reply.ackedSeq != hit.Seq || counted < 0 || counted > hit.Damage || reply.curHp < 0 || reply.acceptedDamage != (reply.duplicated ? 0 : counted))
                    throw WbException.Mismatched("伤害确认数据不一致，已暂停本场结算");
                Confirm(hit, reply);
            }
        }
        catch (Exception error) { if (!IsOver) Fail(error.GetBaseException().Message); }
    }

    void Confirm(Hit hit, WbDamage reply)
    {
        long counted = reply.sessionDamage - _ledger.TotalDamage;
        _ledger.ConfirmHit(hit.Round, hit.Damage, counted);
        if (counted != hit.Damage) BattleDamageTally.Correct(hit.Who, counted - hit.Damage);
        _queue.Dequeue();
        _confirmed?.Invoke(reply);
    }

    async Task<WbDamage> Send(Hit hit)
    {
        Task<WbDamage> Tell() => _api.Damage(_ledger.SessionId, hit.Round, hit.Damage, hit.Seq, hit.Owner);
        try { return await Tell(); }
        catch (WbException error) when (error.Code < 0) { Log.Info($"hit {hit.Seq}: {error.Message}"); }
        // The empty answer is not used, as Pump tests IsOver again before reading it.
        if (IsOver) return new();
        var state = await _api.Reconnect(_ledger.SessionId);
        if (IsOver) return new();
        if (state.sessionId != _ledger.SessionId) throw WbException.Mismatched("伤害回执会话不符");
        if (HasArrived(hit, state)) return AnswerFrom(state);
        // Sent again under the same number, and only while the fight can still take it.
        if (IsMissing(hit, state) && state is { canResume: true, settled: false }) return await Tell();
        throw WbException.Mismatched("本次伤害结果无法核对，已停止补报，请查询个人记录");
    }

    /// <summary>
    /// With 500 confirmed, hit 7 of 120 has arrived if the server is at 7 with 500 to 620. It is
    /// missing if the server is at 6 with exactly 500. Any other state stops the pump.
    /// </summary>
    bool HasArrived(Hit hit, WbReconnect state) =>
        state.ackedSeq == hit.Seq && state.confirmedDamage >= _ledger.TotalDamage && state.confirmedDamage <= _ledger.TotalDamage + hit.Damage;
    bool IsMissing(Hit hit, WbReconnect state) => state.ackedSeq == hit.Seq - 1 && state.confirmedDamage == _ledger.TotalDamage;
    static WbDamage AnswerFrom(WbReconnect state) =>
        new() { ackedSeq = state.ackedSeq, duplicated = true, sessionDamage = state.confirmedDamage, curHp = state.bossCurHp, isKilled = state.bossCurHp < 1 };
}
