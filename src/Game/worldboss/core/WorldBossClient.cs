using System.Text.Json;

namespace VantorNet.WorldBoss;

/// <summary>Why a request of the event has failed. A code from 1 up is the server's refusal; everything else leaves open what has happened there.</summary>
public sealed class WbException(int code, string message) : Exception(message)
{
    /// <summary>No answer, or none that still concerns anybody.</summary>
    public const int NoAnswer = -1;
    /// <summary>The same request is already under way.</summary>
    public const int Busy = -2;
    /// <summary>The answer does not fit what is known here.</summary>
    public const int Mismatch = -3;

    public int Code => code;

    public static WbException Mismatched(string message) => new(Mismatch, message);
}

/// <summary>Asks the server everything about the world event, for one account in one zone, and hears what the server says about it unasked.</summary>
public sealed class WorldBossClient : IDisposable
{
    public const int ActionOp = 104;
    const string NoAnswer = "网络无响应，请稍后查询结果", SomebodyElse = "账号已切换，请重新打开";
    const int RankPage = 20, HistoryPage = 10, RetryMs = 3000;

    readonly Func<int, string, Task<NetMsg?>> _request;
    readonly NetClient? _wire;
    readonly HashSet<int> _busy = [];
    /// <summary>Actions wait for each other; all other operations refuse a second call.</summary>
    readonly SemaphoreSlim _actions = new(1, 1);
    bool _disposed;

    /// <summary>Somebody else has begun a fight of the team.</summary>
    public event Action<WbStart>? TeamStarted;
    public event Action<WbStatePush>? StateChanged;
    public event Action<WbNotice>? NoticeReceived;
    public event Action<WbEnergyPush>? EnergyChanged;
    public event Action<WbMarkers>? MarkersChanged;

    /// <summary>Seconds by which the server's clock is ahead.</summary>
    public double ClockOffset { get; private set; }

    /// <param name="request">Takes an operation and its body.</param>
    /// <param name="wire">Without it nothing is heard unasked.</param>
    public WorldBossClient(Func<int, string, Task<NetMsg?>> request, NetClient? wire)
    {
        (_request, _wire) = (request, wire);
        if (wire != null) wire.OnServerPush += OnPush;
    }

    public void Dispose()
    {
        _disposed = true;
        if (_wire != null) _wire.OnServerPush -= OnPush;
    }

    /// <summary>The server's time. Whatever has a date in the event goes by it.</summary>
    public long Now => (long)(LocalTime + ClockOffset);
    static long LocalTime => new DateTimeOffset(GameTime.UtcNow).ToUnixTimeSeconds();

    public void SetClock(long serverTime)
    {
        if (serverTime > 0) ClockOffset = serverTime - LocalTime;
    }

    // ---- The event ----

    public async Task<WbActivity> Activity() => Clocked(await Call<WbActivity>(70, new { activityId = 0L }), answer => answer.serverTime);
    public async Task<WbPersonal> Personal(long activityId) => Clocked(await Call<WbPersonal>(71, new { activityId }), answer => answer.serverTime);
    public Task<WbRank> Rank(long activityId, int page) => Call<WbRank>(72, new { activityId, pageNo = Math.Max(1, page), pageSize = RankPage });
    public Task<WbHistory> History(int page) => Call<WbHistory>(73, new { pageNo = Math.Max(1, page), pageSize = HistoryPage });
    public Task<WbPunishment> Punishment() => Call<WbPunishment>(81);
    public Task<WbMarkers> Markers() => Call<WbMarkers>(82);
    public async Task<WbCooldown> Cooldown() => Clocked(await Call<WbCooldown>(83), answer => answer.serverTime);
    public Task<WbRules> Rules() => Call<WbRules>(84);

    /// <param name="reqId">The same one again brings the same prizes.</param>
    public Task<WbChest> Chest(int count, string? reqId)
    {
        if (count is not (1 or 10)) throw new ArgumentOutOfRangeException(nameof(count));
        if (reqId != null && string.IsNullOrWhiteSpace(reqId)) throw new ArgumentException("开箱请求凭据无效");
        return Call<WbChest>(80, new { count, reqId = reqId ?? $"oc-{Guid.NewGuid():N}" });
    }

    T Clocked<T>(T answer, Func<T, long> timeOf)
    {
        SetClock(timeOf(answer));
        return answer;
    }

    // ---- The fight ----

    public Task<WbStart> Solo(long activityId) => Call<WbStart>(75, new { activityId });
    public Task<WbStart> Team(long activityId, long teamId, long[] memberIds) => Call<WbStart>(76, new { activityId, teamId, memberIds });

    /// <param name="owner">Whose hit it was; 0 is the player's own.</param>
    public Task<WbDamage> Damage(string sessionId, int round, long damage, int seq = 0, long owner = 0) => Call<WbDamage>(77, new
    {
        sessionId, round, hits = new[] { new { seq, accountId = owner > 0 ? owner : NetSession.AccountId, damage } }, targetPart = "core",
    });

    /// <summary>How the fight stands there.</summary>
    public Task<WbReconnect> StateOf(string sessionId) => Call<WbReconnect>(79, new { sessionId });

    /// <summary>The same, but asks until the line is back: only the answer tells what has been counted.</summary>
    public async Task<WbReconnect> Reconnect(string sessionId)
    {
        while (true)
        {
            try { return await StateOf(sessionId); }
            catch (WbException error) when (!_disposed && error.Code is WbException.NoAnswer or WbException.Busy) { Log.Info($"the state of the fight: {error.Message}"); }
            await Task.Delay(RetryMs, Host.Ended);
        }
    }

    /// <summary>When the answer is lost, the state of the fight tells whether the round has been counted.</summary>
    public async Task<WbDamage> CompleteRound(string sessionId, int round)
    {
        var body = new { sessionId, round, roundComplete = true };
        try { return await Call<WbDamage>(77, body); }
        catch (Exception error) when (error is not WbException { Code: >= 0 }) { Log.Info($"round {round}: {error.Message}"); }
        var state = await Reconnect(sessionId);
        if (state.sessionId != sessionId) throw WbException.Mismatched("回合确认会话不符");
        if (state.rounds >= round)
            return new() { sessionDamage = state.confirmedDamage, ackedSeq = state.ackedSeq, curHp = state.bossCurHp, isKilled = state.bossCurHp < 1 };
        if (state.canResume != true || state.settled) throw WbException.Mismatched("回合结果尚未确认，请重连后查询");
        return await Call<WbDamage>(77, body);
    }

    public async Task<WbEnd> End(string sessionId, int rounds)
    {
        var end = await Call<WbEnd>(78, BattleSettlementRecovery.TrackBoss(sessionId, rounds, BattleDamageTally.SnapshotAccounts()));
        if (end.settled) BattleSettlementRecovery.ConfirmBoss(sessionId);
        return end;
    }

    /// <summary>When the answer is lost, the state of the fight tells whether it has been settled.</summary>
    /// <param name="damage">Of the whole fight, as counted here.</param>
    public async Task<WbEnd> EndWithRecovery(string sessionId, int rounds, long damage, long activityId)
    {
        try { return await End(sessionId, rounds); }
        catch (Exception error) when (error is not WbException { Code: >= 0 }) { Log.Info($"the end of the fight: {error.Message}"); }
        var state = await Reconnect(sessionId);
        if (state.sessionId != sessionId || state.confirmedDamage != damage) throw WbException.Mismatched("结算伤害尚未核对，请查询个人记录");
        if (state.settled)
        {
            var personal = await Personal(activityId);
            BattleSettlementRecovery.ConfirmBoss(sessionId);
            return new()
            {
                soloDamage = personal.soloDamage, teamDamage = personal.teamDamage, sessionDamage = state.confirmedDamage, chestGranted = state.chestGranted,
                rounds = state.rounds, isBossKilled = state.bossCurHp < 1, replay = true, settled = true,
            };
        }
        if (state.canResume == true) return await End(sessionId, rounds);
        throw WbException.Mismatched("结算结果尚未确认，未重新发奖，请查询个人记录和邮件");
    }

    // ---- The way there and back ----

    /// <summary>Fails with a <see cref="WbException"/>, and nothing else.</summary>
    public async Task<T> Call<T>(int op, object? payload = null) where T : class
    {
        if (_disposed) throw new WbException(WbException.NoAnswer, "连接已关闭，请重新打开");
        if (op == ActionOp) await _actions.WaitAsync();
        else if (!_busy.Add(op)) throw new WbException(WbException.Busy, "请求处理中，请稍候");
        try
        {
            if (_disposed) throw new WbException(WbException.NoAnswer, SomebodyElse);
            // The line would take the answer for the late one. The action before this one may have been the one without an answer.
            if (_wire?.CanRetryTimedOutRequest(op) == false) throw new WbException(WbException.Busy, "上次请求还没有回音，请稍后重试");
            var reply = await _request(op, payload == null ? "{}" : WireJson.Write(payload));
            if (_disposed) throw new WbException(WbException.NoAnswer, SomebodyElse);
            return Read<T>(reply);
        }
        finally
        {
            if (op == ActionOp) _actions.Release();
            else _busy.Remove(op);
        }
    }

    /// <summary>What the server has answered, or a <see cref="WbException"/> with a text for the player.</summary>
    public static T Read<T>(NetMsg? reply) where T : class
    {
        if (reply == null) throw new WbException(WbException.NoAnswer, NoAnswer);
        if (reply.code != 0) throw new WbException(reply.code, string.IsNullOrEmpty(reply.msg) ? NoAnswer : reply.msg);
        try { return (reply.data == "" ? null : WireJson.Read<T>(reply.data)) ?? throw WbException.Mismatched("服务器未返回结果"); }
        catch (JsonException) { throw WbException.Mismatched("服务器返回格式异常，请稍后重试"); }
    }

    void OnPush(NetMsg message)
    {
        if (_disposed || message.code != 0) return;
        try
        {
            switch (message.op)
            {
                case 76: TeamStarted?.Invoke(Read<WbStart>(message)); break;
                case 82: MarkersChanged?.Invoke(Read<WbMarkers>(message)); break;
                case 9151: WorldBossVehicleSkins.RoomRights(Read<WbVehicleBattleRights>(message)); break;
                case 9420: StateChanged?.Invoke(Read<WbStatePush>(message)); break;
                case 9421: NoticeReceived?.Invoke(Read<WbNotice>(message)); break;
                case 9424: EnergyChanged?.Invoke(Read<WbEnergyPush>(message)); break;
            }
        }
        catch (Exception error) { Log.Warning($"[WorldBoss] 通知格式异常：{error.Message}"); }
    }
}
