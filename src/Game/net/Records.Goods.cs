namespace Vantor;

// What downloaded code and the server tell each other about goods, money and mail. Things travel as JSON, as they lie in a save.

// ---- mail ----
public sealed class MailListReq { public int page, size; }
/// <summary>The reward is a <see cref="MailReward"/>.</summary>
public sealed class MailDto
{
    public long id;
    public int kind;
    public string? title, rewardText, rewardJson, createdAt;
    public bool claimed;
    public string? claimedAt;
}
public sealed class MailListResult { public MailDto[]? list; public int total, unclaimed, pages, page; }
public sealed class MailOpReq { public long id; }
public sealed class MailClaimAllReq { public int page, size; }
public sealed class MailClaimResult { public MailDto[]? claimed; }
public sealed class MailPushMsg { public int unclaimed; public string? title, text; }
/// <summary>All of it goes into the save in one write, together with the mark that shows it. The diamonds have been booked by the server.</summary>
public sealed class MailReward { public string? mark; public long gold, legend, diamond, price; public ItemInstance[]? items; }

// ---- the players' market ----
/// <summary>Category 0 is everything, 1 equipment of people, 2 of tanks, 3 the rest. Filter 0 shows the newest first, 1 the cheapest.</summary>
public sealed class MarketListReq { public int page, size, filter; public string? keyword; public int category; }
/// <summary>Currency 0 is gold, 1 diamonds.</summary>
public sealed class MarketItemDto
{
    public long id;
    public string? itemJson, itemName;
    public int itemColor, category;
    public long price;
    public int currency;
    public string? sellerName, expireAt;
}
public sealed class MarketListResult { public MarketItemDto[]? list; public int total, pages, page; }
public sealed class MarketOnSellReq
{
    public string? itemJson, itemName;
    public int itemColor, category;
    public long price;
    public int currency, expireHours;
}
public sealed class MarketOpReq { public long id; }
/// <summary>1: on offer, 2: sold, 3: came back.</summary>
public sealed class MarketPushMsg { public int action; public string? text; public long listingId; }
public sealed class WalletDto { public long diamond, gold; }
