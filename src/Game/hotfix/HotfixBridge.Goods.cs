namespace VantorNet;

/// <summary>Goods on their way between the save and other players. Each step leaves its mark in the same write.</summary>
public static partial class HotfixBridge
{
    /// <summary>
    /// Puts it into the save together with the mark that shows it, in one write. Taken twice it comes once. Gives a text when it cannot be taken now.
    /// </summary>
    /// <param name="rewardJson">A <see cref="MailReward"/>.</param>
    public static string TakeMail(string rewardJson)
    {
        if (Live is not { } save || World is null || IsInBattle()) return "现在腾不出手";
        if (Guard("读邮件失败", null, () => WireJson.Read<MailReward>(rewardJson)) is not { mark.Length: > 0 } reward) return "邮件读不出来";
        if (!save.eventDic.ContainsKey(reward.mark))
        {
            if (save.gold < reward.price) return "金币不够";
            save.gold -= (int)reward.price;
            GoldIncome.Earn("mail", (int)Math.Min(reward.gold, int.MaxValue), reward.mark);
            save.legend = (int)Math.Min(save.legend + reward.legend, int.MaxValue);
            foreach (var item in reward.items ?? []) ItemGrant.GrantToBagOrWarehouse(item);
            save.UpdateEventStat(reward.mark, 1);
        }
        StoreAtOnce();
        return "";
    }

    /// <summary>What the player can part with: his bag and the warehouse, each thing as it lies in the save.</summary>
    public static string GetGoods() => WireJson.Write(GoodsOf(Live).Select(item => new { name = item.GetShowNamePlain(), item.num, json = WireJson.Write(item) }).ToArray());

    static IEnumerable<ItemInstance> GoodsOf(SavePlayer? save) => save == null ? [] : save.items.Concat(save.warehouseList).Where(item =>
        DataUtil.IsNotNull(item) && item.itemType != ItemType.HumanImportant && !GuanghuanTowerMission.IsProtectedItem(item.id)
        && !WorldBossEpilogueClient.ProtectedGift(item.id));

    /// <summary>Takes the thing out of the save for good. Gives a text when it is no longer there.</summary>
    /// <param name="itemJson">As <see cref="GetGoods"/> has given it.</param>
    public static string GiveAway(string itemJson, string mark)
    {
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
