namespace VantorNet;

/// <summary>Keeps the save of an online game on the server: fetched once at login, stored whenever it has changed.</summary>
public static partial class CloudSaveManager
{
    /// <summary>Between two uploads, but for checkpoints; and after how long an unchanged save is stored again.</summary>
    public const double MinPushIntervalSec = 15, AutoPushIdleSec = 45;
    const int StoreOp = 7, FetchOp = 8, RequestMs = 8000;
    const int NotYours = 1102, NotNow = 1301;

    static bool _dirty;
    static bool _deferredForBattle, _pauseCheckpointPending, _lastPushRejected, _serverZipOk;
    /// <summary>An upload is under way.</summary>
    static bool _pushing;
    /// <summary>This login knows what the server has, so it may replace that.</summary>
    static bool _mayPush;
    static long _dirtyRevision, _immediateRevision;
    /// <summary>Grows with each login: an answer from before changes nothing.</summary>
    static int _sessionGeneration, _pushingGeneration;
    static DateTime _lastPushUtc = DateTime.MinValue, _nextAutoPushAttemptUtc = DateTime.MinValue;

    static NetManager? Line => NetManager.Instance is { Client.Connected: true } line ? line : null;

    /// <summary>For the player; none after a success.</summary>
    public static string? LastUploadError { get; set; }
    public static bool UploadInFlight => _pushing;
    /// <summary>The live save has changes that the server lacks.</summary>
    public static bool HasChanges => _dirty;
    public static bool LocalHasUnsyncedChanges => _dirty && !_lastPushRejected;

    public sealed record PullResult(bool Ok, SavePlayer? SavePlayer = null, string Message = "") { public bool Exists => SavePlayer != null; }

    public static bool IsCurrentSession(int generation, NetManager? manager, long accountId, int serverId) =>
        generation == _sessionGeneration && manager == NetManager.Instance && (accountId, serverId) == NetSession.Login;

    /// <summary>The same login, whatever save is live: one that is fetched is not live yet, and during an upload an arena may have lent its team's.</summary>
    static Func<bool> Session()
    {
        var (generation, manager, login) = (_sessionGeneration, NetManager.Instance, NetSession.Login);
        return () => IsCurrentSession(generation, manager, login.Account, login.Zone);
    }

    // ---- Fetching ----

    /// <summary>The live save stays as it is; what comes is for the caller to install.</summary>
    public static async Task<PullResult> PullAsync()
    {
        const string changed = "登录会话已变化，请重新同步存档";
        if (Line is not { } line) return new(false, Message: "未连接服务器");
        var isSame = Session();
        _serverZipOk = false;
        NetMsg reply;
        try { reply = await line.RequestAsync(FetchOp, new LoadArchiveReq { zip = 1 }, RequestMs); }
        catch (Exception error) { return new(false, Message: "拉取异常：" + error.Message); }
        if (!isSame()) return new(false, Message: changed);
        if (reply.code != 0)
        {
            Log.Info($"[Cloud] Pull 失败 code={reply.code} msg={reply.msg}");
            return new(false, Message: reply.msg);
        }
        if (reply.Body<LoadArchiveResult>() is not { } archive) return new(false, Message: "服务器返回数据异常");
        VerifiedIncomeClient.Configure(archive.goldIncomeProtocol, NetSession.AccountId, NetSession.ServerId);
        _serverZipOk = archive.zip == 1;
        if (!archive.exists || string.IsNullOrEmpty(archive.data))
        {
            Log.Info("[Cloud] Pull OK: 无云存档（新账号，进入取名流程）");
            _mayPush = true;
            return new(true);
        }
        string? json = archive.data;
        if (archive.zip == 1 && !SaveCodec.TryDecompress(archive.data, out json, out string? error1)) return new(false, Message: "存档解压失败：" + error1);
        try
        {
            var save = CloudSaveSerializer.DeserializeSave(VerifiedIncomeClient.RecoverCycleArchive(json!));
            await EquipmentDevourOnline.LoadAsync(save);
            WorldBoss.VehicleSkinClient.Load(save);
            if (!isSame()) return new(false, Message: changed);
            // Not before: until now another save may be live.
            _mayPush = true;
            if (archive.mailCheckpointProtocol == 1 && CloudSaveSerializer.MatchLoadedMailBase(save, json!) is { } own) RememberMailCheckpoint(own, archive.mailCheckpointHash);
            return new(true, save);
        }
        catch (Exception error) { return new(false, Message: "存档解析失败（可能版本不符）：" + error.Message); }
    }

    // ---- Storing ----

    public static void MarkDirtyAndPushSoon()
    {
        _dirty = true;
        _dirtyRevision++;
        _ = TryAutoPushAsync();
    }

    /// <summary>Whenever somebody asks; most calls find nothing to do.</summary>
    public static Task TryAutoPushAsync()
    {
        if (_pushing || HoldsBack || !_mayPush || !SaveManager.OnlineMode || NetSession.ServerId < 1 || Line is not { } line) return Task.CompletedTask;
        if (DeferCombatAutosave()) { _deferredForBattle = true; return Task.CompletedTask; }
        // A day's clock that is set back by hours must not hold the save back for as long.
        double since = Math.Abs((GameTime.UtcNow - _lastPushUtc).TotalSeconds);
        bool isPause = (_nextAutoPushAttemptUtc - GameTime.UtcNow).TotalSeconds is > 0 and <= MinPushIntervalSec;
        bool isDue = _dirty ? since >= MinPushIntervalSec || _immediateRevision > 0 : since > AutoPushIdleSec;
        if (isPause || !isDue || SaveManager.GetSavePlayer() is not { } save || !SaveManager.SaveBelongsToCurrentAccount()) return Task.CompletedTask;
        return Push(line, save);
    }

    /// <summary>Gold or equipment is on its way: the server's numbers would not fit this save.</summary>
    static bool HoldsBack => EquipmentGrantClient.HasPendingFinancialGrant || VerifiedIncomeClient.HasUnconfirmedReceipt;

    /// <summary>True when the server has it.</summary>
    static async Task<bool> Push(NetManager line, SavePlayer save)
    {
        var isSame = Session();
        var (generation, revision) = (_sessionGeneration, _dirtyRevision);
        (_immediateRevision, _pauseCheckpointPending, _pushing, _pushingGeneration) = (0, false, true, generation);
        _nextAutoPushAttemptUtc = GameTime.UtcNow.AddSeconds(MinPushIntervalSec);
        try
        {
            var upload = Prepare(save);
            var reply = await line.RequestAsync(StoreOp, upload.Request, RequestMs);
            if (!isSame()) return false;
            if (reply.code != 0)
            {
                Log.Warning("[CloudSave] 上传失败：" + reply.msg);
                LastUploadError = "进度尚未保存：" + reply.msg;
                _lastPushRejected = reply.code is NotYours or NotNow;
                // Without an answer it goes out again by itself, and the player has heard of the line.
                if (reply.code > 0) HotfixBridge.Tip("进度尚未保存，请稍后重试");
                return false;
            }
            Stored(reply, upload, revision);
            _nextAutoPushAttemptUtc = DateTime.MinValue;
            return true;
        }
        catch (Exception error)
        {
            if (isSame()) Log.Warning("[CloudSave] 上传异常：" + error.Message);
            return false;
        }
        finally
        {
            if (_pushingGeneration == generation) _pushing = false;
            if (_dirty && (_immediateRevision > 0 || generation != _sessionGeneration)) _ = TryAutoPushAsync();
        }
    }

    /// <param name="Items">Which piece stands at which place of it: the server names places, and the bag may change meanwhile.</param>
    sealed record Upload(SaveArchiveReq Request, string Json, Dictionary<string, ItemInstance> Items);

    static Upload Prepare(SavePlayer save)
    {
        RuntimeTuning.ClampSaveToMaxLevel(save);
        PositionSync.Apply(save);
        string json = TankStat.WithPartsAsBeforeBattle(() => CloudSaveSerializer.SerializeSave(save));
        string? packed = _serverZipOk ? SaveCodec.Compress(json) : null;
        var request = new SaveArchiveReq
        {
            data = packed ?? json, gold = save.gold, level = save.actors.FirstOrDefault()?.level ?? 0, sign = "", zip = packed == null ? 0 : 1, accountId = NetSession.AccountId,
        };
        return new(request, json, EquipmentIdAdopter.ItemsByPath(save));
    }

    static void Stored(NetMsg reply, Upload upload, long revision)
    {
        LastUploadError = null;
        _dirty = revision != _dirtyRevision;
        // Asked for meanwhile, but it was already on its way.
        if (!_dirty) (_immediateRevision, _pauseCheckpointPending) = (0, false);
        (_lastPushUtc, _lastPushRejected) = (GameTime.UtcNow, false);
        LastConfirmedArchiveHash = Adopt(reply, upload);
        VerifiedIncomeClient.OnArchiveStored();
        EquipmentDevourOnline.LoadIfMissing();
    }

    /// <summary>Takes over what the server has made of a stored save, and gives its hash.</summary>
    static string Adopt(NetMsg reply, Upload upload)
    {
        var answer = reply.Body<SaveArchiveResult>() ?? new();
        RememberMailCheckpoint(upload.Json, answer.marketCheckpointHash);
        EquipmentIdAdopter.Apply(answer.equipmentIdPatches, upload.Items);
        EconomyAuthorityClient.SaveReceipt(answer.authority, upload.Request.gold);
        return answer.marketCheckpointHash ?? "";
    }

    /// <summary>The server's hash of the archive that it stored last.</summary>
    public static string LastConfirmedArchiveHash { get; set; } = "";

    /// <summary>What has just happened must not be lost: the next upload does not wait.</summary>
    public static void PushCheckpointNow() => Checkpoint(isPause: false);
    /// <summary>Even in a battle, since the system may end the program now.</summary>
    public static void PushCheckpointOnPause() => Checkpoint(isPause: true);
    static void Checkpoint(bool isPause)
    {
        if (!SaveManager.OnlineMode || !_dirty) return;
        (_immediateRevision, _pauseCheckpointPending) = (_dirtyRevision, _pauseCheckpointPending || isPause);
        _ = TryAutoPushAsync();
    }

    /// <summary>An upload that the end of the line has cut off would wait for the next heartbeats, and a game closed meanwhile would lose it.</summary>
    public static void OnReconnected()
    {
        _nextAutoPushAttemptUtc = DateTime.MinValue;
        PushCheckpointNow();
    }

    public static bool DeferCombatAutosave() => !_pauseCheckpointPending && (Scenes.IsLoaded(SceneID.Battle) || GameManager.GetInstance()?.BattleSceneBusy() == true);

    /// <summary>What a battle held back, once it is over.</summary>
    public static void TryFlushDeferredCombatSave()
    {
        if (!_deferredForBattle || _pushing || !SaveManager.OnlineMode || NetSession.ServerId < 1 || DeferCombatAutosave()) return;
        _deferredForBattle = false;
        PushCheckpointNow();
    }

    /// <summary>The last upload before the program ends. One that is under way is waited for first: it may lack the newest steps.</summary>
    public static void FlushBeforeQuitSync(int timeoutMs)
    {
        if (!SaveManager.OnlineMode || HoldsBack || !_mayPush || NetSession.ServerId < 1 || Line is not { } line) return;
        if (!_dirty || SaveManager.GetSavePlayer() is not { } save || !SaveManager.SaveBelongsToCurrentAccount()) return;
        var upload = Prepare(save);
        var reply = line.Client.RequestSync(StoreOp, upload.Request, timeoutMs);
        if (reply.code != 0) { Log.Warning($"[CloudSave] 退出前同步上传失败：{reply.code} {reply.msg}"); return; }
        Stored(reply, upload, _dirtyRevision);
        Log.Info($"[CloudSave] 退出前已把存档同步落库（金币={upload.Request.gold}）");
    }

    /// <summary>A login begins: nothing of the one before counts any more.</summary>
    public static void ResetSessionState()
    {
        EquipmentGrantClient.ResetFinancialSession();
        VerifiedIncomeClient.ResetConnection();
        _sessionGeneration++;
        (_dirty, _deferredForBattle, _pauseCheckpointPending, _lastPushRejected, _serverZipOk, _mayPush) = (false, false, false, false, false, false);
        (_dirtyRevision, _immediateRevision) = (0, 0);
        (_lastPushUtc, _nextAutoPushAttemptUtc) = (DateTime.MinValue, DateTime.MinValue);
        (LastUploadError, LastConfirmedArchiveHash, _mailCheckpoint) = (null, "", null);
    }
}
