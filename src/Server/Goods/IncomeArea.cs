using Receipt = Vantor.VerifiedIncomeReceipt;

namespace Vantor.Server;

/// <summary>
/// Pays what players earn. The game is trusted with the amount; each source pays once. A receipt counts once a stored save shows its number, and never
/// happened when the game goes on without it.
/// </summary>
sealed class IncomeArea
{
    const int Report = IncomeReportClient.OpIncomeReport, NotNow = 1301;

    readonly Zone _zone;
    readonly SaveArea _saves;
    readonly DevourArea _devour;

    public IncomeArea(Zone zone, SaveArea saves, DevourArea devour)
    {
        (_zone, _saves, _devour) = (zone, saves, devour);
        saves.Stored += (player, _) => Close(player.Account);
        saves.Begun += (player, _) => Close(player.Account);
    }

    /// <summary>By the claim's id. Only those that a save shows last.</summary>
    sealed class Paid { public Receipt receipt = new(); }
    /// <summary>No stored save shows it yet.</summary>
    sealed class Open { public Receipt receipt = new(); }

    /// <summary>The same claim gets the same receipt. Income that the game has credited itself is only heard.</summary>
    [Op(Report, Trouble = NotNow)]
    public object Answer(Player player, VerifiedIncomeClient.ClaimRequestDto ask) => ask.incomeProtocol == VerifiedIncomeClient.Protocol ? Pay(player.Account, ask)
        : new IncomeReportClient.Authorization { granted = [.. ask.items.Select(item => new IncomeReportClient.Grant { src = item.src, reportedGold = item.gold, grantedGold = item.gold })] };

    Receipt Pay(long account, VerifiedIncomeClient.ClaimRequestDto ask)
    {
        if (ask.items is not [{ gold: > 0 and <= VerifiedIncomeClient.MostGold } claim] || !IsProven(account, claim, ask.reqId)) throw new Refusal("这笔钱对不上，没有入账");
        if (_zone.Store.Get<Paid>(account, ask.reqId) is { } paid) return paid.receipt;
        var open = _zone.Store.Get<Open>(account)?.receipt;
        if (open?.verifiedIncomeReceipt.reqId == ask.reqId) return open;
        long balance = (_saves.Of(account)?.gold ?? 0) + claim.gold;
        if (open != null || _devour.HasOpen(account) || balance > int.MaxValue) throw new Refusal("上一笔收益还没有存好", NotNow);

        bool isCanonical = claim.acceptCanonical == 1;
        var receipt = new Receipt
        {
            granted = [new() { src = claim.src, reportedGold = isCanonical ? 0 : claim.gold, grantedGold = claim.gold, canonicalGold = isCanonical ? 1 : 0 }],
            verifiedIncomeReceipt = new() { reqId = ask.reqId, goldDelta = claim.gold, balanceAfter = balance, feeRevision = (_saves.Of(account)?.feeRevision ?? 0) + 1 },
        };
        _zone.Store.Put(account, new Open { receipt = receipt });
        return receipt;
    }

    static bool IsProven(long account, VerifiedIncomeClient.ClaimItemDto claim, string id)
    {
        try { return VerifiedIncomeClient.Identity(account, Zone.Number, claim.src, claim.proofIds) == id; }
        catch (ArgumentException) { return false; }
    }

    void Close(long account)
    {
        if (_zone.Store.Get<Open>(account)?.receipt is not { verifiedIncomeReceipt: var booking } receipt) return;
        _zone.Store.Remove<Open>(account);
        if (_saves.Of(account)?.feeRevision >= booking.feeRevision) _zone.Store.Put(account, new Paid { receipt = receipt }, booking.reqId);
    }

    /// <summary>So that a game which knows a battle's room only can name the source of its gold.</summary>
    [Op(Report, "nativeBattleSource")]
    public BattleRoomDto Source(Player player, VerifiedIncomeClient.SourceQueryDto ask) => new() { goldSourceId = RoomArea.GoldSource(ask.roomId) };

    /// <summary>Who stands there when a battle begins decides nothing here.</summary>
    [Op(Report, "nativeBattleOpening")]
    public void Begin(Player player) { }
}
