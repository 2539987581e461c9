namespace Vantor;

/// <summary>What the server grants for one claim.</summary>
public sealed class VerifiedIncomeReceipt
{
    /// <summary>Counts in the save what the server has confirmed: income and upgrades of equipment.</summary>
    public const string RevisionKey = "__market_fee_revision_v1";

    /// <summary>Tells the amount asked for, or 1 as <see cref="canonicalGold"/> when the server has its own.</summary>
    public sealed class Grant { public string src = ""; public long reportedGold, grantedGold; public int canonicalGold; }
    public sealed class Booking { public int incomeProtocol = VerifiedIncomeClient.Protocol; public string reqId = ""; public long goldDelta, balanceAfter; public int feeRevision; }

    public Grant[] granted = [], rejected = [];
    public Booking verifiedIncomeReceipt = new();

    public static int RevisionOf(SavePlayer save) => save.eventDic?.GetValueOrDefault(RevisionKey) ?? 0;

    /// <summary>Why it does not answer the claim; none when it does.</summary>
    public string? FaultFor(VerifiedIncomeClient.Entry claim)
    {
        if (granted is not [var grant] || rejected is { Length: > 0 } || grant.src != claim.src || !(claim.acceptCanonical == 1
            ? grant is { canonicalGold: 1, grantedGold: >= 0 } : (grant.reportedGold, grant.grantedGold) == (claim.gold, claim.gold))) return "金币收益尚未完整核对";
        var booking = verifiedIncomeReceipt;
        if ((booking.incomeProtocol, booking.reqId, booking.goldDelta) != (VerifiedIncomeClient.Protocol, claim.reqId, grant.grantedGold)
            || booking.balanceAfter is < 0 or > int.MaxValue) return "收益回执与原请求不一致";
        return booking.feeRevision < 0 || booking.feeRevision == 0 && grant.grantedGold > 0 ? "收益回执序号不可用" : null;
    }

    /// <summary>Puts the gold into the save, once. False when another receipt has to come first, or the purse is too full.</summary>
    public bool TryApply(SavePlayer save)
    {
        var (delta, revision, held) = (verifiedIncomeReceipt.goldDelta, verifiedIncomeReceipt.feeRevision, RevisionOf(save));
        if (revision <= held) return true;
        if (delta == 0 || revision != held + 1 || save.gold + delta is < 0 or > int.MaxValue) return false;
        save.gold += (int)delta;
        (save.eventDic ??= [])[RevisionKey] = revision;
        return true;
    }
}
