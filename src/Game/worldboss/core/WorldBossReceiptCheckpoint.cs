using System.Diagnostics.CodeAnalysis;

namespace Vantor;

/// <summary>Here an answer of the server becomes a change of the save: once, and on the disk at the same moment. When the disk refuses, nothing has changed.</summary>
public static class WorldBossReceiptCheckpoint
{
    const int TokenLength = 32;
    /// <summary>Begins the name of every mark that the world event leaves in a save.</summary>
    public const string Marks = "wb_";

    /// <summary>Names one fight, and all that it brings.</summary>
    public static bool IsToken([NotNullWhen(true)] string? token) => token?.Length == TokenLength && token.All(char.IsAsciiHexDigit);

    public static void Save(SavePlayer expected)
    {
        if (!SaveManager.OnlineMode || SaveManager.GetSavePlayer() != expected || !SaveManager.SaveBelongsToCurrentAccount())
            throw WbException.Mismatched("存档归属已变化，未写入操作结果");
        PositionSync.Apply(expected);
        SaveManager.WriteFile(SaveManager.GetOnlineSaveFile(), expected);
        CloudSaveManager.MarkDirtyAndPushSoon();
    }

    /// <summary>Takes map and shovel out of the bag; a shovel that was put away meanwhile stays there. False when that has happened before.</summary>
    public static bool ApplyTreasure(SavePlayer save, WbTreasureStatus status, WbTreasureReceipt receipt, string request, Action checkpoint)
    {
        if (!(receipt.ok || receipt.found) || receipt is not { rewardSent: true, recordId: > 0, mailId: > 0, rewardNum: 1 } || receipt.reqId != request || receipt.rewardItemId != status.rewardItemId
            || string.IsNullOrEmpty(status.mapItemId) || string.IsNullOrEmpty(status.shovelItemId)) throw WbException.Mismatched("寻宝回执不完整，材料未重复扣除，请查询结果");
        string marker = "wb_treasure_receipt_" + receipt.recordId;
        if (save.GetEventStat(marker) > 0) return false;
        if (receipt.consume is not { Length: 2 } cost || cost.Any(line => line is not { num: 1 }) || !cost.Select(line => line.itemId).ToHashSet().SetEquals([status.mapItemId, status.shovelItemId]))
            throw WbException.Mismatched("寻宝扣耗回执不符，未修改背包");

        var (bag, counts) = (save.items.ToArray(), save.items.ConvertAll(item => item.num));
        Apply(save, marker, checkpoint, change: () =>
        {
            foreach (var line in cost)
                if (save.items.Find(item => item.id == line.itemId && item.num > 0) is { } stack && --stack.num == 0) save.items.Remove(stack);
        }, undo: () =>
        {
            save.items.Clear();
            save.items.AddRange(bag);
            for (int i = 0; i < bag.Length; i++) bag[i].num = counts[i];
        });
        return true;
    }

    /// <summary>For everybody in the party. False when there is none, or when they have it.</summary>
    /// <param name="token">Of the fight that has brought it.</param>
    public static bool ApplyExperience(SavePlayer save, long granted, string token, Action checkpoint)
    {
        if (granted <= 0) return false;
        if (!IsToken(token) || granted > int.MaxValue) throw WbException.Mismatched("残影经验回执不完整");
        string marker = "wb_exp_" + token;
        if (save.GetEventStat(marker) > 0) return false;
        var before = save.actors.ConvertAll(actor => (Actor: actor, actor.exp));
        if (before.Count == 0 || before.Exists(member => member.exp < 0 || member.exp > int.MaxValue - granted)) throw WbException.Mismatched("经验超出可保存范围");
        Apply(save, marker, checkpoint, change: () => save.actors.ForEach(actor => actor.OnAddExp((int)granted)), undo: () => before.ForEach(member => member.Actor.exp = member.exp));
        return true;
    }

    /// <summary>Takes the gold for what the server has handed out. False when it costs none, or has been paid.</summary>
    public static bool ApplyPrice(SavePlayer save, int price, string request, Action checkpoint)
    {
        string marker = "wb_paid_" + request;
        if (price == 0 || save.GetEventStat(marker) > 0) return false;
        int before = save.gold;
        Apply(save, marker, checkpoint, change: () => save.gold = Math.Max(0, before - price), undo: () => save.gold = before);
        return true;
    }

    static void Apply(SavePlayer save, string marker, Action checkpoint, Action change, Action undo)
    {
        try
        {
            change();
            save.UpdateEventStat(marker, 1);
            checkpoint();
        }
        catch
        {
            undo();
            save.eventDic.Remove(marker);
            throw;
        }
    }
}
