namespace Vantor;

/// <summary>The small things that a player does in the event: claiming, exchanging, buying, wearing, picking up.</summary>
public sealed partial class WorldBossOnlineServices
{
    /// <param name="shadowKey">Also the weapon, the actor or the reward that it is about.</param>
    public Task TestAction(string action, string shadowKey = "", int index = 0, int tier = 0, string itemId = "") => InTurn(async () =>
    {
        if (!ActivityRulesReady) throw WbException.Mismatched("活动信息尚未同步，请刷新后重试");
        var asked = new WbPendingMutation { reqId = NewId("wb-op"), action = action, shadowKey = shadowKey, index = index, tier = tier, itemId = itemId };
        var journal = _journal.Content;
        if (journal.testAction is { } open)
        {
            // Without an answer until now. If it is what the player wants once more, he has it.
            try { await Act(open); }
            catch (WbException refusal) when (refusal.Code > 0 && !open.IsSame(asked)) { Log.Info($"[WorldBoss] {open.action}: {refusal.Message}"); }
            if (open.IsSame(asked)) return true;
        }
        journal.testAction = asked;
        _journal.Write();
        await Act(asked);
        return true;
    });

    /// <summary>What was bought without an answer is paid soon, even when the program has ended in between, and the player hears of it.</summary>
    Task SettleAction() => _journal.Content.testAction == null || !ActivityRulesReady ? Task.CompletedTask : InTurn(async () =>
    {
        if (_journal.Content.testAction is not { } open) return true;
        await Act(open);
        WorldBossPreludeScene.Message(Message);
        return true;
    }, waits: true);

    async Task Act(WbPendingMutation entry)
    {
        var journal = _journal.Content;
        await Settle(() => _api.TestAction(entry.action, entry.reqId, entry.shadowKey, entry.index, entry.tier, entry.itemId), () => journal.testAction = null, receipt =>
        {
            if (!receipt.ok) throw WbException.Mismatched("操作回执尚未确认");
            if (WorldBossMerchantScene.PriceOf(entry.action, entry.itemId) is > 0 and var price) journal.prices[entry.reqId] = price;
            PayPrices();
            Message = WorldBossPanel.Safe(receipt.message ?? "操作完成");
            if (receipt.energyState is { } energy) AcceptEnergy(energy);
            if (receipt.shadowState is { } shadows) AcceptShadows(shadows);
        });
    }

    void PayPrices() { foreach (var (request, price) in _journal.Content.prices) WorldBossReceiptCheckpoint.ApplyPrice(save, price, request, Checkpoint); }

    /// <summary>After a sudden end the game goes on from an older save, which has the gold again though the thing has come.</summary>
    Task SettlePrices()
    {
        if (_journal.Content.prices is not { Count: > 0 } prices) return Task.CompletedTask;
        PayPrices();
        if (!CloudSaveManager.HasChanges) Forget(prices.Clear);
        return Task.CompletedTask;
    }

    /// <summary>Picks up what a shadow has left behind.</summary>
    public Task InvestigateHidden(WbEnergyHidden point)
    {
        bool isOpen = _journal.Content.testAction is { action: "hidden" } open && open.shadowKey == point.shadowKey && open.index == point.index;
        bool isThere = Shadows?.hidden?.Any(known => (known.shadowKey, known.index, known.mapId, known.x, known.y) == (point.shadowKey, point.index, point.mapId, point.x, point.y)) == true;
        return isOpen || isThere ? TestAction("hidden", point.shadowKey!, point.index) : Task.FromException(WbException.Mismatched("残念位置已变化或已领取，请重新探测"));
    }

    // ---- Shadow shells ----

    /// <summary>Asks for the balance, or changes it.</summary>
    /// <param name="owner">0 is the player himself; in a team, one computer spends the shells of both.</param>
    public Task<WbPoyingState> Poying(string action, string itemId = "", int count = 1, string battleId = "", long owner = 0) => InTurn(async () =>
    {
        var asked = new WbPoyingRequest { action = action, itemId = itemId, count = count, battleId = battleId, ownerAccountId = owner > 0 ? owner : NetSession.AccountId, reqId = NewId("pa") };
        if (_journal.Content.poying is { } open)
        {
            var settled = await SettleShells(open);
            if ((open.action, open.itemId, open.count, open.battleId, open.ownerAccountId) == (action, itemId, count, battleId, asked.ownerAccountId)) return settled!;
        }
        if (action == "ammo-state") return Accept(asked, await _api.Poying(asked));
        _journal.Content.poying = asked;
        _journal.Write();
        return (await SettleShells(asked))!;
    });

    Task SettleShells() => _journal.Content.poying is { } open ? InTurn(() => SettleShells(open), waits: true) : Task.CompletedTask;

    Task<WbPoyingState> SettleShells(WbPoyingRequest open)
    {
        var journal = _journal.Content;
        return Settle(() => _api.Poying(open), () => journal.poying = null, state => Accept(open, state));
    }

    WbPoyingState Accept(WbPoyingRequest asked, WbPoyingState state)
    {
        Guard();
        if (state.ownerAccountId != asked.ownerAccountId) throw WbException.Mismatched("弹药回执账号不符");
        WorldBossPoyingWallet.Accept(state);
        return state;
    }

    // ---- The treasure ----

    /// <summary>Also learns what became of a dig without an answer.</summary>
    async Task RefreshTreasure()
    {
        var status = await _api.TreasureStatus(WorldBossTreasure.X, WorldBossTreasure.Y);
        Guard();
        Treasure = status;
        if (_journal.Content.treasureRequest is not { } open) return;
        var receipt = await _api.TreasureResult(open);
        Guard();
        if (receipt.found) ApplyTreasure(open, receipt);
    }

    public Task Dig() => InTurn(async () =>
    {
        var journal = _journal.Content;
        bool wasOpen = journal.treasureRequest != null;
        await RefreshTreasure();
        if (wasOpen && journal.treasureRequest == null) return true;
        var spot = Treasure!;
        if (spot is not { open: 1, claimed: 0, canDig: 1 }) throw new WbException(spot.reasonCode, spot.reasonText ?? "暂不可挖掘");
        if (spot is not { gridX: WorldBossTreasure.X, gridY: WorldBossTreasure.Y, costMapNum: 1, costShovelNum: 1, rewardItemId.Length: > 0 }) throw WbException.Mismatched("寻宝配置尚未对齐");
        string request = journal.treasureRequest ??= NewId("th");
        _journal.Write();
        await Settle(() => _api.Dig(request, spot.mapId, spot.gridX, spot.gridY), () => journal.treasureRequest = null, receipt => ApplyTreasure(request, receipt));
        return true;
    });

    void ApplyTreasure(string request, WbTreasureReceipt receipt)
    {
        WorldBossReceiptCheckpoint.ApplyTreasure(save, Treasure!, receipt, request, Checkpoint);
        Forget(() => _journal.Content.treasureRequest = null);
        (Treasure!.claimed, Treasure.canDig) = (1, 0);
        Message = "挖掘成功，奖励已发到邮箱，请领取。";
    }
}
