using TradeItem = Vantor.NpcTradeClient.TradeItem;
using TradeQuote = Vantor.NpcTradeClient.TradeQuote;
using TradeReq = Vantor.NpcTradeClient.TradeReq;
using TradeResp = Vantor.NpcTradeClient.TradeResp;

namespace Vantor.Server;

/// <summary>
/// Buys what players sell to townspeople, and pays by mail once the stored save is without the goods. A sale never happened when the next login goes on with a save that still has them.
/// </summary>
sealed class SalesArea
{
    const int Commit = 1;

    readonly Zone _zone;
    readonly MailArea _mail;
    readonly Marks _marks;

    public SalesArea(Zone zone, Marks marks, MailArea mail)
    {
        (_zone, _marks, _mail) = (zone, marks, mail);
        marks.Add(NpcTradeClient.Sold, Pay, Undo);
    }

    [Op(57)]
    public TradeResp Trade(Player player, TradeReq ask) =>
        ask.kind == Commit ? _zone.Store.Once(player.Account, ask.reqId!, () => Buy(player.Account, ask)) : Quote(ask);

    TradeResp Buy(long account, TradeReq ask)
    {
        var answer = Quote(ask);
        if (ask.items!.Length == 0) throw new Refusal("没有选中任何东西");
        if (answer.quotes!.FirstOrDefault(line => line.unknown == 1) is { } unknown) throw new Refusal(unknown.reason!);
        answer.logId = _marks.Next("sale");
        foreach (var item in ask.items)
        {
            if (item.instanceId == "") continue;
            // Whoever offers it again has not counted the sale whose answer was lost: some of its goods were gone.
            if (_zone.Store.Get<Sold>(account, item.instanceId) is { } before && !_marks.TakeBack(account, NpcTradeClient.Sold, before.sale)) throw new Refusal("这件装备已经卖出");
            _zone.Store.Put(account, new Sold { sale = answer.logId }, item.instanceId);
        }
        _zone.Store.Put(account, new Sale
        {
            pieces = [.. ask.items.Select(item => item.instanceId).Where(id => id != "")], title = ask.biz == NpcTradeClient.BizSell ? "卖货的钱" : "分解所得", gold = answer.gold, legend = answer.legend,
        }, answer.logId.ToString());
        _marks.Await(account, NpcTradeClient.Sold, answer.logId);
        return answer;
    }

    void Pay(long account, long id)
    {
        var sale = Take(account, id);
        if (sale.gold + sale.legend > 0) _mail.Post(account, new() { kind = MailArea.Kind.Sale, title = sale.title, gold = sale.gold, legend = sale.legend });
    }

    void Undo(long account, long id)
    {
        foreach (string piece in Take(account, id).pieces) _zone.Store.Remove<Sold>(account, piece);
    }

    Sale Take(long account, long id)
    {
        var sale = _zone.Store.Get<Sale>(account, id.ToString())!;
        _zone.Store.Remove<Sale>(account, id.ToString());
        return sale;
    }

    static TradeResp Quote(TradeReq ask)
    {
        TradeQuote[] lines = [.. ask.items!.Select(item => Quote(item, ask.biz))];
        return new()
        {
            ok = 1, kind = ask.kind, biz = ask.biz, reqId = ask.reqId, quotes = lines,
            gold = lines.Sum(line => line.gold), legend = lines.Sum(line => line.legend), count = lines.Sum(line => line.num),
        };
    }

    static TradeQuote Quote(TradeItem item, int biz)
    {
        var line = new TradeQuote { id = item.id, num = item.num, star = item.star };
        if (!DataUtil.TryGetItemData(item.id, out var data) || item.num < 1 || (item.num > 1 && item.instanceId != ""))
            (line.unknown, line.reason) = (1, "这件东西没有人收");
        else if (biz == NpcTradeClient.BizSell) line.gold = (long)data.GetSellGold() * item.num;
        else line.legend = (long)new ItemInstance { id = item.id, affixStar = Math.Clamp(item.star, 0, ItemInstance.MaxEquipmentStar) }.GetLegendNum() * item.num;
        return line;
    }

    /// <summary>After a lost answer the piece may still lie in the bag. Each account has marks of its own: whoever names another's piece does not keep him from selling it.</summary>
    sealed class Sold { public long sale; }

    /// <summary>Until a stored save shows it.</summary>
    sealed class Sale
    {
        public string[] pieces = [];
        public string title = "";
        public long gold, legend;
    }
}
