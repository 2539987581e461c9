namespace VantorNet;

/// <summary>Goods on their way between the save and other players. Each step leaves its mark in the same write.</summary>
public static partial class HotfixBridge
{
    /// <summary>
    /// Puts them into the save together with the marks that show them, in one write. Taken twice they come once. Gives a text when one of them has to stay.
    /// </summary>
    /// <param name="rewardsJson">A list of <see cref="MailReward"/>.</param>
    public static string TakeMails(string rewardsJson)
    {
        if (Live is not { } save || World is null || IsInBattle()) return "现在腾不出手";
        if (Guard("读邮件失败", null, () => WireJson.Read<MailReward[]>(rewardsJson)) is not { } rewards) return "邮件读不出来";
        string refusal = "";
        foreach (var reward in rewards)
        {
            if (reward.mark is not { Length: > 0 } mark) { refusal = "邮件读不出来"; continue; }
            if (save.eventDic.ContainsKey(mark)) continue;
            if (save.gold < reward.price) { refusal = "金币不够"; continue; }
            save.gold -= (int)reward.price;
            GoldIncome.Earn("mail", (int)Math.Min(reward.gold, int.MaxValue), mark);
            save.legend = (int)Math.Min(save.legend + reward.legend, int.MaxValue);
            foreach (var item in reward.items ?? []) ItemGrant.GrantToBagOrWarehouse(item);
            save.UpdateEventStat(mark, 1);
        }
        StoreAtOnce();
        return refusal;
    }

    /// <summary>What the player can part with: his bag and the warehouse, each thing as it lies in the save.</summary>
    public static string GetGoods() => WireJson.Write(GoodsOf(Live).Select(item => new { name = item.GetShowNamePlain(), item.num, json = WireJson.Write(item) }).ToArray());

    static IEnumerable<ItemInstance> GoodsOf(SavePlayer? save) => save == null ? [] : save.items.Concat(save.warehouseList).Where(item =>
        DataUtil.IsNotNull(item) && item.itemType != ItemType.HumanImportant && !GuanghuanTowerMission.IsProtectedItem(item.id)
        && !WorldBossEpilogueClient.ProtectedGift(item.id));

    /// <summary>Takes the thing out of the save for good; told twice, once. Gives a text when it is no longer there.</summary>
    /// <param name="itemJson">As <see cref="GetGoods"/> has given it.</param>
    public static string GiveAway(string itemJson, string mark)
    {
        if (Live?.eventDic.ContainsKey(mark) == true) return "";
        if (Live is not { } save || GoodsOf(save).FirstOrDefault(item => WireJson.Write(item) == itemJson) is not { } given) return "这件东西已经不在身上了";
        if (!save.items.Remove(given)) save.warehouseList.Remove(given);
        save.UpdateEventStat(mark, 1);
        StoreAtOnce();
        return "";
    }

    static void StoreAtOnce()
    {
        SaveManager.Save();
        CloudSaveManager.MarkDirtyAndPushSoon();
        CloudSaveManager.PushCheckpointNow();
    }
}
