namespace Vantor;

/// <summary>The requests that the server has not answered yet, and which shadows are done.</summary>
public sealed class WbJournalState
{
    public string? treasureRequest;
    public WbPendingMutation? energy, testAction, chest, skin;
    public WbPoyingRequest? poying;
    /// <summary>Gold for what the server has handed out, by request, until it has a save in which that is paid.</summary>
    public Dictionary<string, int> prices = [];
    /// <summary>By the shadow's key.</summary>
    public Dictionary<string, WbPendingMutation> investigations = [];

    /// <summary>The event to which the rest belongs.</summary>
    public long energySession;
    public Dictionary<string, int> shadowGenerations = [];
    /// <summary>Investigated by this account, and gone for everybody.</summary>
    public HashSet<string> usedShadows = [], goneShadows = [];
}

/// <summary>What a request was sent with. Each kind uses some of it.</summary>
public sealed class WbPendingMutation
{
    public string reqId = "", action = "", shadowKey = "", itemId = "", ticket = "";
    public int index, tier, shadowType;
    public long expireAt;
    public bool win;

    public bool IsSame(WbPendingMutation other) =>
        (action, shadowKey, itemId, index, tier, shadowType, win) == (other.action, other.shadowKey, other.itemId, other.index, other.tier, other.shadowType, other.win);
}
