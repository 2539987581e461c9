/*
 * Answers the requests of downloaded code with made-up JSON, chosen by op number.
 * Preview.OpenTerminal hands To to HotfixBridge.sampleAnswers before it runs that code, and
 * afterwards calls Chat, which pushes lines through ChatLogic as messages from the net. Offers and
 * Mails build the longer lists anew for each request.
 */
namespace Vantor;

/// <summary>What a server with some players on it would answer to the windows of downloaded code.</summary>
static class PreviewAnswers
{
    static readonly string[] Names = ["铁锅", "三门炮", "欠条收藏家", "乌岭早睡队", "石头二号", "砂原替补"];

    /// <summary>
    /// An op without an arm gets null. Friends take the accounts 2 to 7, because BeginDevour makes
    /// the player account 1.
    /// </summary>
    public static string? To(int op) => op switch
    {
        300 => WireJson.Write(new { friends = Names.Select((name, i) => new { account = i + 2, name, type = i switch { 4 => 2, 5 => 3, _ => 1 }, online = i < 3 ? "在线" : "离线" }).ToArray() }),
        26 => WireJson.Write(new { members = new[] { new { name = "石头", isLeader = true, inRange = true }, new { name = Names[0], isLeader = false, inRange = true } } }),
        310 => WireJson.Write(new { list = Offers(Names).ToArray(), page = 1, pages = 1 }),
        314 => WireJson.Write(new { list = Offers(["石头"]).Take(2).ToArray(), page = 1, pages = 1 }),
        320 => WireJson.Write(new { list = Mails().ToArray() }),
        340 => WireJson.Write(new WalletDto { diamond = 360 }),
        _ => null,
    };

    public static void Chat()
    {
        string[] lines = ["乌岭北坡有传说，三星，先到先得。", "我还在砂原修履带。", "那它多半还在。", "谁有多的火山根？拿急救包换。", "集市上有，别嫌贵。"];
        // i * 2 % 3 runs 0, 2, 1, 0, 2, so the first three names take turns.
        foreach (var (i, line) in lines.Index())
            ChatLogic.HandlePush(NetClient.BuildMsg(0, new ChatMessage { channel = 1, fromName = Names[i * 2 % 3], content = line }));
    }

    /// <summary>
    /// Ids missing from the item data drop out before Select counts, so the offers are numbered 1,
    /// 2, 3 without gaps.
    /// </summary>
    static IEnumerable<object> Offers(string[] sellers) =>
        new[] { "lqc_pao815", "repair00", "hf_0002", "ea_0019", "shell_iron", "hb_0002", "hf_zhangyushao", "chanzi" }.Where(DataUtil.itemDataDic.ContainsKey).Select((id, i) =>
        {
            var item = new ItemInstance(id, i % 3 + 1, false, 0, 0);
            if (i == 0) item.SetNewAffix(DataUtil.GetRandomAffixId(item.itemType), 5);
            return (object)new
            {
                // Integer division makes the prices fall fast: 620000, 62000, 16756.
                id = i + 1, itemJson = WireJson.Write(item), itemName = item.GetShowNamePlain(), price = 620000 / (i * i * 9 + 1), currency = i % 4 == 3 ? 1 : 0,
                sellerName = sellers[i % sellers.Length], expireAt = $"还剩 {11 + 7 * i} 小时",
            };
        });

    static IEnumerable<object> Mails() => new[] { ("卖出：815毫米炮", "620000 G"), ("竞技场周奖励", "20000 G，传说因子 150，钻石 60"), ("取回：急救包", "急救包 ×3"), ("卖出：章鱼烧", "2400 G") }
        .Select((mail, i) => (object)new { id = i + 1, title = mail.Item1, rewardText = mail.Item2, createdAt = $"12月{23 - i}日 20:15", claimed = i > 2, rewardJson = WireJson.Write(new { mark = "mail_claimed_" + i }) });
}
