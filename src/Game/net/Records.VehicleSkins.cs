namespace VantorNet.WorldBoss;

// ---- skins of tanks, and the lottery for them: all ask with operation 151 ----

public sealed class WbVehicleSkinReq { public string action = "", reqId = "", skinId = "", tankId = "", materialId = "", mergePolicyVersion = ""; }
/// <summary>Everything the account has. Each answer replaces the one before it.</summary>
public sealed class WbVehicleSkins
{
    public int version, ownerZone, effectChoicesAvailable; public bool ok, testOnly, replay; public string? message, mergePolicyVersion;
    /// <summary>In percent, by the stars of the two cards.</summary>
    public int[][]? mergeChanceByStars;
    public WbVehicleSkin[]? skins; public WbVehicleTank[]? tanks; public WbVehicleSkinMerge? merge;
}
public sealed class WbVehicleSkin
{
    public string? id, family, theme;
    /// <summary>The tank that wears it.</summary>
    public string? tankId;
    public int star;
    public long ownerAccountId;
}
/// <summary>A tank that can wear one.</summary>
public sealed class WbVehicleTank { public string? tankId, chassis, family; }
public sealed class WbVehicleSkinMerge { public bool success; public int chancePercent, beforeStar, afterStar; public string? keepId, materialId; }

/// <summary>One draw or ten; paid with diamonds (1) or the free one of the day (0).</summary>
public sealed class WbSkinLotteryReq { public string pool = "", action = "", reqId = ""; public int count = 1, pay = 1; public string policyVersion = ""; }
public sealed class WbSkinLotteryState
{
    public int version, ownerZone, freeLeft, paidSinceTop, pityDiamond, price1, price10, costDiamond; public long ownerAccountId, diamond;
    public bool ok, enabled, replay; public string? pool, reqId, publicity, policyVersion; public double baseTopPercent;
    public WbSkinLotteryResult[]? results; public WbVehicleSkins? inventory;
}
public sealed class WbSkinLotteryResult
{
    public string? tier, name, skinId, family, itemId; public int charge, num; public long gold, legend, diamond;
    /// <summary>So much was paid without the highest prize that it had to come.</summary>
    public bool guaranteed;
}
