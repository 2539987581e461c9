namespace Vantor;

/// <summary>One of the goods, and how many pieces of it go.</summary>
public sealed record NpcSellEntry(ItemInstance? Item, int Num);

/// <summary>
/// The one way on which goods go to townspeople. It never touches the save: the counter takes out what it sold when the trade was accepted, and
/// the gold comes by mail.
/// </summary>
public static class NpcSellCommit
{
    public static void Submit(List<ItemInstance> goods, List<NpcSellEntry?>? entries, Action<NpcTradeClient.TradeResp>? onAccepted, Action<string>? onRejected) =>
        Submit(NpcTradeClient.BizSell, "[NPC卖出]", goods, entries, onAccepted, onRejected);

    public static void SubmitDecompose(List<ItemInstance> goods, List<NpcSellEntry?>? entries, Action<NpcTradeClient.TradeResp>? onAccepted, Action<string>? onRejected) =>
        Submit(NpcTradeClient.BizDecompose, "[NPC分解]", goods, entries, onAccepted, onRejected);

    public static string ComposeSuccessText(int count, long gold, long legend, bool sell) =>
        sell ? $"卖出 {count} 件！\n金币 {gold} 已发到邮箱，去领取吧" : $"分解 {count} 件！\n传说因子 {legend} 已发到邮箱，去领取吧";

    static void Submit(int biz, string tag, List<ItemInstance> goods, List<NpcSellEntry?>? entries, Action<NpcTradeClient.TradeResp>? onAccepted, Action<string>? onRejected)
    {
        List<NpcTradeClient.TradeItem> lines = [];
        List<(ItemInstance item, int num)> batch = [];
        foreach (var entry in entries ?? [])
        {
            if (entry is not { Item: { } item, Num: > 0 }) continue;
            if (GuanghuanTowerMission.IsProtectedItem(item.id))
            {
                onRejected?.Invoke("任务道具不能出售或分解");
                return;
            }
            batch.Add((item, entry.Num));
            lines.Add(new() { id = item.id, num = entry.Num, star = item.affixStar, instanceId = item.instanceId });
        }
        if (lines.Count == 0) onRejected?.Invoke("没有选中任何东西");
        else if (NpcTradeClient.GetInstance() is { } client) client.CommitAsync(biz, lines, () => batch.TrueForAll(sold => goods.Contains(sold.item) && sold.item.num >= sold.num), onAccepted, onRejected);
        else
        {
            Log.Warning(tag + " 拿不到 NpcTradeClient（场景未就绪），本次未处理");
            onRejected?.Invoke("功能正在初始化，请稍后再试");
        }
    }
}
