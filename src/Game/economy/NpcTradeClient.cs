namespace Vantor;

/// <summary>Sells to townspeople through the server, which sets the price and sends what it pays by mail.</summary>
public class NpcTradeClient : Component
{
    public const int BizSell = 1, BizDecompose = 2;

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
    [NotBuilt] public virtual bool Buys => false;

    /// <summary>One of the callbacks runs later, once. The save stays as it is.</summary>
    /// <param name="biz">A sale or a decomposition.</param>
    [NotBuilt] public virtual void CommitAsync(int biz, List<TradeItem> items, Action<TradeResp>? onAccepted, Action<string>? onRejected) =>
        onRejected?.Invoke("网络异常，请稍后再试");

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
