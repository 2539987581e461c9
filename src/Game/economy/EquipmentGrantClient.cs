namespace Vantor;

/// <summary>Asks the server for equipment, which it issues with instance ids.</summary>
public sealed class EquipmentGrantClient : Component
{
    /// <summary>The zone issues equipment; without it there is none, but for drops, rewards and found tanks.</summary>
    public static bool Supported { get; set; }

    /// <summary>It can be asked now: the game is online, and the connection is up.</summary>
    public static bool Available => Supported && SaveManager.OnlineMode && NetManager.Instance is { Connected: true };

    const int IssueOp = 61, PatienceMs = 8000;
    static int _seq;

    // ---- What was paid for ----

    /// <summary>The gold has gone and the goods have not come: a save stored now would show only the loss.</summary>
    public sealed class PendingPurchase
    {
        readonly Func<bool> isSame = NetSession.Same();
        public bool Owns => isSame();
    }
    public static readonly List<PendingPurchase> FinancialPurchases = [];
    public static bool HasPendingFinancialGrant => FinancialPurchases.Exists(purchase => purchase.Owns);
    public static void ResetFinancialSession() => FinancialPurchases.Clear();

    /// <summary>One item wanted.</summary>
    public sealed class Ask(string itemId, int num)
    {
        public string itemId = itemId;
        public int num = Math.Max(1, num);
        /// <summary>Its affix: "" none, "roll" by the server, "affix" a given one, "design" with given stars too.</summary>
        public string mode = "";
        public string affixId = "";
        public int affixStar;
        /// <summary>Of the enemy that dropped it.</summary>
        public int enemyLevel, enemyLegend;
        public bool dungeon;
    }

    /// <summary>The same on its way to the server.</summary>
    public sealed class Req { public string reqId = "", src = ""; public ReqItem[] items = []; }
    public sealed class ReqItem
    {
        public string itemId = "";
        public int num = 1;
        public string mode = "", affixId = "";
        public int affixStar, enemyLevel, enemyLegend;
        public bool dungeon;
    }
    /// <summary>One entry for each piece.</summary>
    public sealed class Resp { public RespItem[]? granted; public string[]? rejected; public int replay; }
    public sealed class RespItem { public string? itemId; public int num; public string? itemJson, instanceId, affixId; public int affixStar; }

    /// <summary>The answer comes later, once: the items, or none when it was refused.</summary>
    public static void Grant(string src, List<Ask> asks, Action<List<ItemInstance>?>? onDone)
    {
        if (onDone == null) return;
        if (!Available || asks.Count == 0) onDone(null);
        else if (src is "shop" or "autosell" or "atm") Buy(src, asks, onDone);
        else Issue(src, asks, onDone);
    }
    public static void Grant(string src, string itemId, int num, Action<List<ItemInstance>?>? onDone) => Grant(src, [new Ask(itemId, num)], onDone);

    static void Buy(string src, List<Ask> asks, Action<List<ItemInstance>?> onDone)
    {
        var purchase = new PendingPurchase();
        FinancialPurchases.Add(purchase);
        Issue(src, asks, issued =>
        {
            try { if (purchase.Owns) onDone(issued); }
            finally { FinancialPurchases.Remove(purchase); }
            if (purchase.Owns) CloudSaveManager.MarkDirtyAndPushSoon();
        });
    }

    static async void Issue(string src, List<Ask> asks, Action<List<ItemInstance>?> onDone)
    {
        var reply = await NetManager.Instance!.RequestAsync(IssueOp, new Req
        {
            reqId = $"eg-{DateTime.UtcNow.Ticks}-{++_seq}", src = src, items = [.. asks.Select(ask => new ReqItem
            {
                itemId = ask.itemId, num = ask.num, mode = ask.mode, affixId = ask.affixId, affixStar = ask.affixStar,
                enemyLevel = ask.enemyLevel, enemyLegend = ask.enemyLegend, dungeon = ask.dungeon,
            })],
        }, PatienceMs);
        if (reply.code != 0) Log.Warning($"[装备签发] 服务端未签发：code={reply.code} {reply.msg}");
        List<ItemInstance> issued = reply.code != 0 ? [] : [.. (reply.Body<Resp>()?.granted ?? []).Where(piece => piece is { itemId.Length: > 0, instanceId.Length: > 0 }).Select(Take)];
        onDone(issued.Count > 0 ? issued : null);
    }

    static ItemInstance Take(RespItem piece)
    {
        var item = new ItemInstance(piece.itemId!, Math.Max(1, piece.num), false, 0, 0) { instanceId = piece.instanceId! };
        if (!string.IsNullOrEmpty(piece.affixId)) (item.affixId, item.affixStar) = (piece.affixId, Math.Max(1, piece.affixStar));
        return item;
    }

    // ---- What a new tank carries ----

    /// <summary>Gives everything fitted to a new tank its ids. Either all parts get theirs, or the tank stays as it is.</summary>
    /// <param name="rollUnconfigured">Parts without stars get an affix.</param>
    public static void GrantTankEquipment(TankStat tank, Action<bool> complete, bool rollUnconfigured)
    {
        List<(ItemInstance?[] Slots, int At)> places = [.. new ItemInstance?[][] { tank.holes, tank.computer, tank.engine }
            .SelectMany(slots => Enumerable.Range(0, slots.Length).Where(at => slots[at] is { } item && ItemInstance.NeedsInstanceId(item.itemType)).Select(at => (slots, at)))];
        if (places.Count == 0) { complete(true); return; }
        List<Ask> asks = [.. places.Select(place => AskFor(place.Slots[place.At]!, rollUnconfigured))];
        Grant("tank", asks, issued =>
        {
            var fitting = issued?.Count == places.Count ? Match(asks, issued) : null;
            for (int i = 0; i < fitting?.Count; i++) places[i].Slots[places[i].At] = fitting[i];
            complete(fitting != null);
        });
    }

    static Ask AskFor(ItemInstance item, bool rolls) => new(item.id, 1)
    {
        affixId = item.affixId ?? "", affixStar = item.affixStar,
        mode = item.affixStar > 0 ? "design" : rolls && item.itemType != ItemType.TankArmor ? "roll" : "",
    };

    /// <summary>In the order of the asks; none when a piece is missing or an id comes twice.</summary>
    static List<ItemInstance>? Match(List<Ask> asks, List<ItemInstance> issued)
    {
        List<ItemInstance> left = [.. issued], fitting = [];
        foreach (var ask in asks)
        {
            var piece = left.Find(item => item.id == ask.itemId && item.num == 1
                && (ask.mode == "roll" ? item is { affixStar: 1, affixId.Length: > 0 } : (item.affixId, item.affixStar) == (ask.affixId, ask.affixStar)));
            if (piece == null || fitting.Exists(other => other.instanceId == piece.instanceId)) return null;
            left.Remove(piece);
            fitting.Add(piece);
        }
        return fitting;
    }
}
