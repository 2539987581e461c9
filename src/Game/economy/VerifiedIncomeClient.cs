namespace Vantor;

/// <summary>
/// Gold that the server pays. Whoever earns some marks its source in the save as used up and queues a claim. The server gets a save with that mark
/// first, and its receipt brings the gold, once. A claim stays in the journal until the server has a save with the gold too.
/// </summary>
public sealed partial class VerifiedIncomeClient : Component
{
    const int Op = IncomeReportClient.OpIncomeReport, TimeoutMs = 8000, NotNow = 1301;
    public const long MostGold = 500_000_000;
    const double ShortPauseSec = .25, LongPauseSec = 10;
    /// <summary>After so many answers that do not fit, a claim makes room for the others.</summary>
    const int MostRefusals = 3;
    const string NativeProof = "income-battle-native-";

    static VerifiedIncomeClient? _inst;
    /// <summary>Where the server pays.</summary>
    static (long Account, int Zone) _supported;

    AccountJournal<Journal> _journal = Open();
    bool _busy;

    static AccountJournal<Journal> Open() => new((account, zone) => Path.Combine("verified-income", $"{account}-{zone}.json"));

    protected override void Created() => _inst = this;

    /// <summary>The server pays the gold of the account that is logged in.</summary>
    public static bool Enabled => _inst != null && NetSession.AccountId > 0 && _supported == NetSession.Login;

    public static void Configure(int protocol, long accountId, int zone) => _supported = protocol == Protocol ? (accountId, zone) : default;

    /// <summary>A login begins. It goes on from the save at the server, so what that lacks is claimed again.</summary>
    public static void ResetConnection()
    {
        _supported = default;
        if (_inst != null) (_inst._journal, _inst._cycleFinished) = (Open(), null);
    }

    /// <summary>The server may have paid gold that the live save lacks.</summary>
    public static bool HasUnconfirmedReceipt => Enabled && _inst!._journal.Content.pending.Exists(claim => claim.awaitingReceipt);

    /// <summary>The server has a save with everything that was paid.</summary>
    public static void OnArchiveStored()
    {
        if (!Enabled) return;
        if (_inst!._journal.Content.pending.RemoveAll(claim => claim.isPaid) > 0) _inst._journal.Write();
        _inst.ConfirmCycle();
    }

    // ---- Claims ----
    /// <summary>False when it could not be queued. The save must say already that the source is used up.</summary>
    public static bool Queue(string source, long gold, string[] proofIds) => Enqueue(new() { src = source, gold = gold, proofIds = proofIds });

    /// <summary>False when it could not be queued.</summary>
    /// <param name="sourceId">The server's name for the battle's gold; without one it is asked for the room's.</param>
    public static bool QueueNativeBattle(long gold, string? sourceId, long room, string? facts, int rented, string summary, string signature)
    {
        bool isKnown = IsSource(sourceId);
        return (isKnown || room > 0) && Enqueue(new()
        {
            src = "battle", gold = gold, acceptCanonical = 1, proofIds = [isKnown ? NativeProof + sourceId : $"income-battle-room-{room}"], resolveRoom = isKnown ? 0 : room,
            nativeFacts = facts ?? "", nativeVersion = facts == null ? 0 : 1, nativeRented = Math.Clamp(rented, 0, 3), nativeSummary = summary, nativeSignature = signature,
            nativeOpening = GoldBattleFacts.Opening, nativeGroup = GoldBattleFacts.Group, nativeDungeon = GoldBattleFacts.Dungeon,
        });
    }

    static bool IsSource(string? id) => Guid.TryParseExact(id, "N", out _);

    static bool Enqueue(Entry claim)
    {
        if (claim.gold == 0) return true;
        if (!Enabled || SaveManager.GetSavePlayer() is not { } save || !SaveManager.SaveBelongsToCurrentAccount()) return false;
        try
        {
            if (claim.gold is < 0 or > MostGold) throw new ArgumentException("金币收益超出范围");
            var pending = _inst!._journal.Content.pending;
            claim.reqId = Identity(NetSession.AccountId, NetSession.ServerId, claim.src, claim.proofIds);
            if (pending.Find(other => other.reqId == claim.reqId) is { } before)
                return before.gold == claim.gold || claim.acceptCanonical == 1 ? true : throw new ArgumentException("同一来源的收益金额不一致");
            claim.progressSnapshot = VerifiedIncomeProgress.Capture(claim, save);
            pending.Add(claim);
            _inst._journal.Write();
            return true;
        }
        catch (Exception error) when (error is ArgumentException or InvalidOperationException)
        {
            Log.Warning("[收益入账] 记录未能保存：" + error.Message);
            return false;
        }
    }

    // ---- Payment ----
    /// <summary>Not in a battle: the save would lack what it still brings.</summary>
    protected override void FrameTick()
    {
        if (_busy || !Enabled || !EconomyAuthorityClient.Ready || CloudSaveManager.DeferCombatAutosave() || !NetManager.Instance!.Client.CanRetryTimedOutRequest(Op)) return;
        var journal = _journal.Content;
        // While one may have been paid, no save is stored, and without that there is no other.
        var claim = journal.pending.Find(claim => claim.awaitingReceipt) ?? journal.pending.Find(claim => claim is { review: "", isPaid: false } && claim.retryAt <= GameTime.Real);
        if (claim?.retryAt <= GameTime.Real) Settle(journal, claim, SaveManager.GetSavePlayer()!);
    }

    async void Settle(Journal journal, Entry claim, SavePlayer save)
    {
        long lease = 0;
        var isSame = NetSession.Same();
        (_busy, claim.retryAt) = (true, GameTime.Real + LongPauseSec);
        try
        {
            if (claim.resolveRoom > 0 && !await FindSource(journal, claim)) return;
            if (claim.needsCheckpoint)
            {
                VerifiedIncomeProgress.Restore(claim, save);
                bool isStored = await CloudSaveManager.PushVerifiedIncomeCheckpointAsync();
                if (!isStored && CloudSaveManager.UploadInFlight) claim.retryAt = GameTime.Real + ShortPauseSec;
                if (!isStored || !isSame()) return;
                claim.needsCheckpoint = false;
            }
            lease = CloudSaveManager.TryBeginIncomeReceiptCheckpoint();
            if (lease == 0) { claim.retryAt = GameTime.Real + ShortPauseSec; return; }

            claim.awaitingReceipt = true;
            _journal.Write();
            var reply = await NetManager.Instance!.RequestAsync(Op, new ClaimRequestDto { reqId = claim.reqId, items = [claim] }, TimeoutMs);
            // Below 0 nobody knows whether it was paid.
            if (isSame() && reply.code >= 0) Hear(reply, claim, save);
        }
        catch (Exception error)
        {
            Log.Warning("[收益入账] 原请求保留待同步：" + error.Message);
            if (isSame()) Refuse(claim, error.Message);
        }
        finally
        {
            _busy = false;
            CloudSaveManager.EndOperationCheckpoint(lease);
            if (lease != 0 && isSame()) CloudSaveManager.PushCheckpointNow();
        }
    }

    void Hear(NetMsg reply, Entry claim, SavePlayer save)
    {
        if (reply.code == NotNow) claim.awaitingReceipt = false;
        else
        {
            var receipt = reply.code == 0 ? reply.Body<VerifiedIncomeReceipt>() : null;
            string? fault = receipt == null ? reply.msg : receipt.FaultFor(claim) ?? (receipt.TryApply(save) ? null : "这笔钱暂时不能入账");
            if (fault != null) { Refuse(claim, fault); return; }
            (claim.isPaid, claim.awaitingReceipt) = (true, false);
            SaveManager.SaveLocalCheckpoint();
            EconomyAuthorityClient.TellChange();
            CloudSaveManager.MarkDirtyAndPushSoon();
        }
        _journal.Write();
    }

    void Refuse(Entry claim, string reason)
    {
        if (++claim.refusals < MostRefusals) return;
        (claim.review, claim.awaitingReceipt) = (reason, false);
        _journal.Write();
        Log.Warning($"[收益入账] {claim.reqId} 已保留待核对：{reason}");
        HotfixBridge.Tip($"有一笔{claim.gold}G的收益没能入账，记录已保留");
    }

    /// <summary>False when the claim has to wait, or was made before under the battle's own name.</summary>
    async Task<bool> FindSource(Journal journal, Entry claim)
    {
        var reply = await NetManager.Instance!.RequestAsync(Op, new SourceQueryDto { roomId = claim.resolveRoom }, TimeoutMs);
        string? source = reply.Body<BattleRoomDto>()?.goldSourceId;
        if (journal != _journal.Content || !IsSource(source)) return false;
        (claim.proofIds, claim.resolveRoom) = ([NativeProof + source], 0);
        claim.reqId = Identity(NetSession.AccountId, NetSession.ServerId, claim.src, claim.proofIds);
        bool isKnown = journal.pending.Exists(other => other != claim && other.reqId == claim.reqId);
        if (isKnown) journal.pending.Remove(claim);
        _journal.Write();
        return !isKnown;
    }

    /// <summary>Tells the server who stands there when a battle begins.</summary>
    public static void RegisterNativeOpening()
    {
        if (!Enabled || GoldBattleFacts.Opening == "" || TeamBattleClient.CurrentRoomId == 0 || NetManager.Instance is not { Connected: true } line) return;
        _ = line.RequestAsync(Op, new OpeningDto
        {
            roomId = TeamBattleClient.CurrentRoomId, group = GoldBattleFacts.Group, opening = GoldBattleFacts.Opening, dungeon = GoldBattleFacts.Dungeon,
        }, TimeoutMs);
    }
}
