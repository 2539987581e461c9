namespace Vantor;

/// <summary>Sells to townspeople through the server, which sets the price and sends what it pays by mail.</summary>
public class NpcTradeClient : Component
{
    public const int BizSell = 1, BizDecompose = 2;
    /// <summary>With the number of the sale: the save no longer has the goods.</summary>
    public const string Sold = "npc_sale_";

    static NpcTradeClient? instance;

    protected override void Created() => instance = this;

    /// <summary>Stays for the whole run. None where nothing could carry it.</summary>
    public static NpcTradeClient? GetInstance()
    {
        if (instance.Exists()) return instance;
        var client = new Entity(nameof(NpcTradeClient));
        client.Add<NpcTradeClient>();
        CanvasManager.instance?.Entity.Add(client);
        return instance;
    }

    /// <summary>Somebody takes what the player sells.</summary>
    public virtual bool Buys => SaveManager.OnlineMode && NetManager.Instance is { Connected: true };

    const int OpNpcTrade = 57, PatienceMs = 15000, Tries = 3;
    static int _seq;

    /// <summary>The server may have paid for it. So it is asked about this one again before anything else is sold.</summary>
    sealed record OpenTrade(TradeReq Request, Func<bool> IsSame, Func<bool> HasGoods, Action<TradeResp>? OnAccepted);
    static OpenTrade? _open;

    public static string NewReqId(int biz) => $"nt{biz}-{DateTime.UtcNow.Ticks}-{++_seq}";

    /// <summary>One of the callbacks runs later, once. The save stays as it is.</summary>
    /// <param name="biz">A sale or a decomposition.</param>
    /// <param name="hasGoods">Asked before it counts: after a lost answer the player may have parted with them elsewhere.</param>
    public virtual async void CommitAsync(int biz, List<TradeItem> items, Func<bool> hasGoods, Action<TradeResp>? onAccepted, Action<string>? onRejected)
    {
        if (_open is { } before && before.IsSame())
        {
            // What has just been chosen may be the same goods.
            string? refusal = await Settle(before);
            onRejected?.Invoke(refusal == null ? "上一批刚刚卖掉了，请再选一次" : refusal);
            return;
        }
        if (await Settle(new(new() { kind = 1, biz = biz, reqId = NewReqId(biz), items = [.. items] }, NetSession.Same(), hasGoods, onAccepted)) is { } reason) onRejected?.Invoke(reason);
    }

    /// <summary>None when the goods are sold, else why not.</summary>
    static async Task<string?> Settle(OpenTrade trade)
    {
        NetMsg? reply = null;
        for (int i = 0; i < Tries && reply is not { code: >= 0 } && NetManager.Instance is { Connected: true } net; i++)
        {
            _open = trade;
            reply = await net.RequestAsync(OpNpcTrade, trade.Request, PatienceMs);
            // A late answer to an earlier sale: its number in the save would leave this one unpaid.
            if (reply.code == 0 && reply.Body<TradeResp>() is { reqId.Length: > 0 } answer && answer.reqId != trade.Request.reqId) reply = null;
        }
        if (reply is not { code: >= 0 }) return "网络异常，请稍后再试";
        if (_open == trade) _open = null;
        if (reply.code != 0) return reply.msg == "" ? "操作失败" : reply.msg;
        if (reply.Body<TradeResp>() is not { } sold) return "回包异常，请稍后再试";
        Log.Info($"[NPC交易] 服务端已受理：{sold.count} 件 / 金 {sold.gold} / 因 {sold.legend}（已发邮箱）");
        if (!trade.IsSame()) return null;
        // Without its number in the save the server pays nothing.
        if (!trade.HasGoods()) return "上一批货已经不在了，请再选一次";
        if (sold.logId > 0) SaveManager.GetSavePlayer()!.UpdateEventStat(Sold + sold.logId, 1);
        trade.OnAccepted?.Invoke(sold);
        // The money comes once the stored save is without the goods.
        CloudSaveManager.MarkDirtyAndPushSoon();
        CloudSaveManager.PushCheckpointNow();
        return null;
    }

    /// <summary>So many pieces of one item.</summary>
    public sealed class TradeItem
    {
        public string id = "";
        public int num = 1, star;
        /// <summary>Of a piece of equipment.</summary>
        public string instanceId = "";
    }

    /// <summary>Kind 0 asks for the price, 1 sells.</summary>
    public sealed class TradeReq { public int kind, biz; public string? reqId; public TradeItem[]? items; }
    /// <summary>The server's answer. Gold and legend factors are what the mail brings.</summary>
    public sealed class TradeResp
    {
        public int ok, kind, biz;
        public string? reqId;
        public TradeQuote[]? quotes;
        public long gold, legend;
        public int count;
        public long logId;
    }
    public sealed class TradeQuote { public string? id; public int num, star; public long gold, legend; public int unknown; public string? reason; }
}
