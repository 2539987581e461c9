namespace VantorNet;

/// <summary>What a mail brings, and what it costs.</summary>
public static partial class HotfixBridge
{
    /// <summary>0 when the save has no such mark.</summary>
    public static int GetEventFlag(string id) => Live?.GetEventStat(id) ?? 0;

    /// <summary>
    /// Puts it into the save together with the mark that shows it, in one write. Taken twice it comes once. Gives a text when it cannot be taken now.
    /// </summary>
    /// <param name="rewardJson">A <see cref="MailReward"/>.</param>
    public static string TakeMail(string rewardJson)
    {
        if (Live is not { } save || World is null || IsInBattle()) return "现在腾不出手";
        if (WireJson.Read<MailReward>(rewardJson) is not { mark.Length: > 0 } reward) return "邮件读不出来";
        if (!save.eventDic.ContainsKey(reward.mark))
        {
            if (save.gold < reward.price) return "金币不够";
            save.gold -= (int)reward.price;
            GoldIncome.Earn("mail", (int)Math.Min(reward.gold, int.MaxValue), reward.mark);
            save.legend = (int)Math.Min(save.legend + reward.legend, int.MaxValue);
            foreach (var item in reward.items ?? []) ItemGrant.GrantToBagOrWarehouse(item);
            save.UpdateEventStat(reward.mark, 1);
        }
        SaveManager.Save();
        CloudSaveManager.MarkDirtyAndPushSoon();
        CloudSaveManager.PushCheckpointNow();
        return "";
    }
}
