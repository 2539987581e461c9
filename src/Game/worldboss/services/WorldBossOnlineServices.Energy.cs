/*
 * Keeps energy and shadows in step with the server and takes a shadow from permission to reward.
 * ReadEnergy goes before ReadShadows, because a shadow list is accepted only for the session that
 * Energy holds. PrepareInvestigation gets a ticket and keeps it in the journal; after the talk or
 * fight, Contribute needs that ticket, writes the result down and sends it through HandIn, and
 * Apply books the receipt. A result without an answer stays in the journal until SettleEnergy or
 * the next Contribute sends it again. HandIn and SettleEnergy run inside a turn that their caller
 * already holds.
 */
namespace Vantor;

/// <summary>The hunt for shadows: how much energy there is, which shadows stand where, and what an investigation brings.</summary>
public sealed partial class WorldBossOnlineServices
{
    /// <summary>
    /// Tiers and StoryThings are exact lengths: with a list of any other size ActivityRulesReady
    /// stays false. CarTier counts from 0, as a bit of personalMask.
    /// </summary>
    const int Idle = 0, StoryThings = 7, Tiers = 5, OldestFlow = 3, CarTier = 2;
    public const int ExperienceOfFight = 100;

    /// <summary>The server has told everything that the event's actions need.</summary>
    public bool ActivityRulesReady =>
        Energy is { storyFlowVersion: >= OldestFlow, personalThresholds: { Length: Tiers } tiers, bagItems: { Length: StoryThings } things } && tiers.All(tier => tier > 0) && things.All(thing => thing != null);

    // ---- What the server tells ----

    public async Task ReadEnergy()
    {
        Guard();
        var energy = await _api.Energy();
        Guard();
        AcceptEnergy(energy);
    }

    /// <summary>
    /// The steps are joined with a single |, so that all of them run. With || the first change
    /// would skip the rest.
    /// </summary>
    void AcceptEnergy(WbEnergy energy)
    {
        Energy = energy;
        WorldBossActivityRewards.Accept(energy);
        // One write for all of it.
        if (ParkCar(energy) | WorldBossPhaseTwoQuest.Accept(save, energy) | WorldBossPhaseTwoBag.Accept(save, energy) | WorldBossRewardBag.Accept(save, energy)
            | WorldBossPreludeInventory.Apply(save, energy.storyFlowVersion, energy.inventoryRevision, energy.bagItems, energy.grantedInstances)) Checkpoint();
    }

    /// <summary>One of the prizes drives up by itself, once in each event. Another server counts its events from 1 as well, and the hero has another account there.</summary>
    bool ParkCar(WbEnergy energy)
    {
        const string car = "tank_jipu", name = "阿灰汽车";
        string marker = $"wb_car_{NetSession.AccountId}_{energy.sessionId}";
        // Bit 2 has the value 4: a mask of 5 has earned the car, a mask of 3 has not. During a
        // battle nothing is marked, so a later answer can still bring it.
        if ((energy.personalMask & 1 << CarTier) == 0 || save.GetEventStat(marker) > 0 || HotfixBridge.IsInBattle()) return false;
        // Marked before the tank is given, and unmarked when giving fails, so that the next energy
        // answer tries again.
        save.UpdateEventStat(marker, 1);
        if (StoryRuntime.GiveTankToPlayer(car, named: true)) save.nameDic[save.tanks[^1].id] = name;
        else save.eventDic.Remove(marker);
        return true;
    }

    async Task ReadShadows()
    {
        var shadows = await _api.Shadows();
        Guard();
        AcceptShadows(shadows);
    }

    void AcceptShadows(WbEnergyShadows told)
    {
        // Also refuses while no energy has been read, since there is no session to compare with.
        if (told.sessionId != Energy?.sessionId) throw WbException.Mismatched("能量与残影场次不一致");
        var journal = _journal.Content;
        if (journal.energySession != told.sessionId)
        {
            journal.energySession = told.sessionId;
            journal.usedShadows.Clear();
            journal.goneShadows.Clear();
        }
        foreach (var shadow in told.shadows ?? [])
        {
            if (shadow?.shadowKey is not { Length: > 0 } key) continue;
            // A shadow is back when its generation differs from the one on record, or when none is
            // on record: known 2 and told 3 frees the key for another investigation. A negative
            // generation is not recorded, and then the second test decides: gone before and idle
            // now.
            bool isBack = shadow.generation >= 0 && (!journal.shadowGenerations.TryGetValue(key, out int known) || known != shadow.generation);
            if (shadow.generation >= 0) journal.shadowGenerations[key] = shadow.generation;
            if (isBack || shadow.state == Idle && journal.goneShadows.Contains(key))
            {
                journal.usedShadows.Remove(key);
                journal.goneShadows.Remove(key);
            }
            // Remembered so that a later idle state is recognised as a return.
            if (shadow.state != Idle) journal.goneShadows.Add(key);
        }
        Shadows = told;
        _journal.Write();
    }

    /// <summary>
    /// Changes the numbers of the energy already held, and neither save nor journal. A push for
    /// another session, or before the first reading, is dropped.
    /// </summary>
    public void EnergyPush(WbEnergyPush push)
    {
        if (!Live || Energy?.sessionId != push.sessionId || push.energy < 0 || push.fullEnergy < 0) return;
        (Energy.energy, Energy.fullEnergy, Energy.percent, Energy.bossSummoned, Energy.bossId) = (push.energy, push.fullEnergy, push.percent, push.bossSummoned, push.bossId);
    }

    // ---- Investigating a shadow ----

    /// <summary>It still stands there as it was seen, and this account has not had it yet.</summary>
    public bool CanInvestigate(WbEnergyShadow shadow) =>
        Live && Energy is { open: 1, canInvestigate: 1 } energy && Shadows?.sessionId == energy.sessionId && shadow is { state: Idle, type: WbEnergyShadow.Talks or WbEnergyShadow.Fights } && IsOfNow(shadow.shadowKey)
        && Shadows.shadows?.Count(known => known.shadowKey == shadow.shadowKey) == 1 && Shadows.shadows.Any(known => IsSame(known, shadow))
        && !_journal.Content.usedShadows.Contains(shadow.shadowKey!);

    /// <summary>
    /// The generation counts too: a shadow that has returned to the same spot is not the one the
    /// player saw before.
    /// </summary>
    static bool IsSame(WbEnergyShadow a, WbEnergyShadow b) =>
        (a.shadowKey, a.type, a.state, a.mapId, a.x, a.y, a.generation) == (b.shadowKey, b.type, b.state, b.mapId, b.x, b.y, b.generation);

    /// <summary>Keys begin with the number of their event.</summary>
    bool IsOfNow(string? shadowKey) => Energy is { } energy && shadowKey?.StartsWith(energy.sessionId + ":", StringComparison.Ordinal) == true;

    /// <summary>Asks the server for leave, before the talk or the fight begins.</summary>
    public Task PrepareInvestigation(WbEnergyShadow shadow) => InTurn(async () =>
    {
        if (!ActivityRulesReady) throw WbException.Mismatched("活动信息尚未同步，请刷新后重试");
        // An open result comes first, as its receipt can use up this shadow or change the list
        // that CanInvestigate looks at. It is called directly because the turn is already held;
        // waiting for a second one would never end.
        await SettleEnergy();
        Guard();
        if (!CanInvestigate(shadow)) throw WbException.Mismatched("残影已经变化");
        var (all, key) = (_journal.Content.investigations, shadow.shadowKey!);
        // A ticket is over at the very moment of expireAt. An entry still at 0 has had no answer,
        // so it stays and goes out again under its old id.
        if (all.GetValueOrDefault(key) is { expireAt: > 0 } old && old.expireAt <= client.Now) all.Remove(key);
        if (!all.TryGetValue(key, out var entry))
        {
            all[key] = entry = new() { reqId = NewId("wb-begin"), shadowKey = key, shadowType = shadow.type };
            _journal.Write();
        }
        // A ticket still in force is used again without asking.
        if (entry.ticket != "") return true;
        try
        {
            var leave = await _api.TestAction("engage", entry.reqId, key, 0, 0, "");
            Guard();
            if (!leave.ok || string.IsNullOrEmpty(leave.ticket)) throw WbException.Mismatched("调查凭据未确认");
            (entry.ticket, entry.expireAt) = (leave.ticket, leave.expiresAt);
            _journal.Write();
        }
        catch (WbException refusal) when (refusal.Code > 0 && Live)
        {
            // A refusal ends this request, and the next try gets a new id. After other failures
            // the entry stays, since the server may have granted it.
            Forget(() => all.Remove(key));
            throw;
        }
        return true;
    });

    /// <summary>Hands in how it has ended. Waits for its turn: else a won fight would be lost.</summary>
    public Task Contribute(WbEnergyShadow shadow, bool won) => InTurn(async () =>
    {
        var journal = _journal.Content;
        if (journal.energy != null)
        {
            // Compared before HandIn, which empties journal.energy. If the open entry was this
            // very result, sending it has done the whole job.
            bool isThis = journal.energy.shadowKey == shadow.shadowKey && journal.energy.win == won;
            await HandIn();
            if (isThis) return true;
        }
        if (!CanInvestigate(shadow)) throw WbException.Mismatched("残影已变化或已调查，请等待刷新");
        // The ticket comes from PrepareInvestigation, which must have succeeded for this key.
        if (journal.investigations.GetValueOrDefault(shadow.shadowKey!) is not { ticket.Length: > 0 } begun) throw WbException.Mismatched("本次调查尚未取得服务端凭据，请重新调查");
        journal.energy = new() { reqId = NewId("eg"), shadowKey = shadow.shadowKey!, shadowType = shadow.type, win = won, ticket = begun.ticket };
        _journal.Write();
        await HandIn();
        return true;
    }, waits: true);

    /// <summary>An investigation was handed in, and nobody knows yet what it has brought.</summary>
    public bool AwaitsReceipt => _journal.Content.energy != null;

    Task RecoverEnergyReceipt() => !AwaitsReceipt ? Task.CompletedTask : InTurn(async () => { await SettleEnergy(); return true; }, waits: true);

    /// <summary>What was handed in without an answer: the player hears now what it has brought. Of an earlier event it is worth nothing any more.</summary>
    async Task SettleEnergy()
    {
        if (_journal.Content.energy is not { } pending) return;
        if (!IsOfNow(pending.shadowKey)) { Forget(() => Done(_journal.Content)); return; }
        await HandIn();
        WorldBossPreludeScene.Message(Message);
    }

    /// <summary>
    /// Needs an entry in journal.energy. Settle applies the receipt first and clears the entry
    /// afterwards, so an end in between leaves it to be sent again.
    /// </summary>
    Task HandIn()
    {
        var journal = _journal.Content;
        var pending = journal.energy!;
        return Settle(() => _api.Contribute(pending.reqId, new() { shadowKey = pending.shadowKey, type = pending.shadowType }, pending.win, pending.ticket), () => Done(journal), receipt => Apply(pending, receipt));
    }

    static void Done(WbJournalState journal)
    {
        // The investigation goes first, because its key is read from the entry that the next line
        // drops.
        if (journal.energy != null) journal.investigations.Remove(journal.energy.shadowKey);
        journal.energy = null;
    }

    void Apply(WbPendingMutation pending, WbEnergyReceipt receipt)
    {
        // The checks stand before anything is booked, so a receipt that contradicts itself changes
        // nothing. Experience is either 0 or exactly 100, and 100 needs a won fight: 50, or 100
        // for a talk, is refused.
        if (!receipt.ok || receipt.gain < 0 || receipt.energy < 0) throw WbException.Mismatched("能量结算回执不完整，请刷新");
        bool isWonFight = pending is { shadowType: WbEnergyShadow.Fights, win: true };
        if (pending is { shadowType: WbEnergyShadow.Fights, win: false } && (receipt.gain > 0 || receipt.expGranted > 0)) throw WbException.Mismatched("战败不应获得能量或经验，请核对结算回执");
        if (receipt.expGranted > 0 && (!isWonFight || receipt.expGranted != ExperienceOfFight)) throw WbException.Mismatched("残影经验与配置不符");
        WorldBossReceiptCheckpoint.ApplyExperience(save, receipt.expGranted, pending.ticket, Checkpoint);
        // A lost fight leaves the shadow free for another try. This must precede AcceptShadows,
        // which frees the key again if the shadow has already come back.
        if (pending.shadowType == WbEnergyShadow.Talks || isWonFight) _journal.Content.usedShadows.Add(pending.shadowKey);
        // Energy before shadows: AcceptShadows compares its session with the energy just taken.
        if (receipt.energyState is { } energy) AcceptEnergy(energy);
        if (receipt.shadowState is { } shadows) AcceptShadows(shadows);
        Message = WorldBossPanel.Safe(receipt.message ?? "调查完成");
    }
}
