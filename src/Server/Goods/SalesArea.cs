using TradeItem = Vantor.NpcTradeClient.TradeItem;
using TradeQuote = Vantor.NpcTradeClient.TradeQuote;
using TradeReq = Vantor.NpcTradeClient.TradeReq;
using TradeResp = Vantor.NpcTradeClient.TradeResp;

namespace Vantor.Server;

/// <summary>Buys what players sell to townspeople, and pays by mail.</summary>
sealed class SalesArea(Zone zone, MailArea mail)
{
    const int Commit = 1;

    [Op(57)]
    public TradeResp Trade(Player player, TradeReq ask) =>
        ask.kind == Commit ? zone.Store.Once(player.Account, ask.reqId!, () => Buy(player.Account, ask)) : Quote(ask);

    TradeResp Buy(long account, TradeReq ask)
    {
        var answer = Quote(ask);
        if (ask.items!.Length == 0) throw new Refusal("没有选中任何东西");
        if (answer.quotes!.FirstOrDefault(line => line.unknown == 1) is { } unknown) throw new Refusal(unknown.reason!);
        foreach (var item in ask.items)
        {
            if (item.instanceId == "") continue;
            if (zone.Store.Get<Sold>(0, item.instanceId) != null) throw new Refusal("这件装备已经卖出");
            zone.Store.Put(0, new Sold { account = account }, item.instanceId);
        }
        if (answer.gold + answer.legend > 0)
            mail.Post(account, new() { kind = MailArea.Kind.Sale, title = ask.biz == NpcTradeClient.BizSell ? "卖货的钱" : "分解所得", gold = answer.gold, legend = answer.legend });
        answer.logId = zone.Store.Next("sale");
        return answer;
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

    /// <summary>After a lost answer the piece may still lie in the bag.</summary>
    sealed class Sold { public long account; }
}
