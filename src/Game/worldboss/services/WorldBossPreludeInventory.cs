/*
 * Brings the story things in bag and warehouse to the server's count and hands out granted weapons
 * once. Apply checks the whole answer before it touches the save, and skips one older than the
 * revision last taken. ApplyBattle runs Apply first, then books gold and experience under the
 * token of the fight. Markers in the save's event stats keep a repeated answer from paying twice.
 */
namespace Vantor;

/// <summary>The things of the event's story are counted by the server; here the save follows it.</summary>
public static class WorldBossPreludeInventory
{
    const string Revision = "wb_prelude_bag_revision", Granted = "wb_granted_";
    const int OldestFlow = 2, ThingsOfOldestFlow = 4;

    /// <summary>Takes and adds only what is too much or missing, so a thing stays where the player has put it. True when something has changed.</summary>
    public static bool Apply(SavePlayer save, int version, long revision, DzBagItem[]? bag, ItemInstance[]? instances)
    {
        if (version < OldestFlow) return false;
        string[] managed = version == OldestFlow ? EventItem.OfStory[..ThingsOfOldestFlow] : EventItem.OfStory;
        // Equal length and equal sets together mean that each thing is listed once: seven entries
        // with one doubled hold six ids and fail. The revision must fit an int, as it is stored as
        // one.
        if (revision is < 1 or > int.MaxValue || bag == null || bag.Length != managed.Length || bag.Any(thing => thing is not { num: 0 or 1 }) || !managed.ToHashSet().SetEquals(bag.Select(thing => thing.id!)))
            throw WbException.Mismatched("剧情物品回执不完整，请重新查询任务");
        if (instances?.Any(weapon => weapon is not { id: EventItem.Horn, num: 1, affixStar: 1, instanceId.Length: > 0, affixId.Length: > 0 }) == true) throw WbException.Mismatched("协会武器回执不完整");
        // The same revision passes, so a repeated answer can still mend a save that differs.
        if (revision < save.GetEventStat(Revision)) return false;

        bool hasChanged = false;
        foreach (var thing in bag)
        {
            int held = save.items.Concat(save.warehouseList).Where(item => item.id == thing.id).Sum(item => item.num);
            int due = WorldBossPhaseTwoBag.CampaignEnded && WorldBossPhaseTwoBag.Expires(thing.id!) ? 0 : thing.num;
            // With 2 held and 1 due, both go and one new thing comes. With 1 held and 1 due
            // nothing moves, whatever location the server names.
            if (held == due) continue;
            save.items.RemoveAll(item => item.id == thing.id);
            save.warehouseList.RemoveAll(item => item.id == thing.id);
            if (due > 0) (thing.location == "warehouse" ? save.warehouseList : save.items).Add(new(thing.id!, 1, false, 0, 0));
            hasChanged = true;
        }
        // Who has sold it does not get it again.
        foreach (var weapon in instances ?? [])
        {
            // The marker belongs to the instance, not to the weapon's presence in the bag.
            if (save.GetEventStat(Granted + weapon.instanceId) > 0) continue;
            ItemGrant.GrantToBagOrWarehouse(new(weapon.id, 1, false, 0, 0) { instanceId = weapon.instanceId, affixId = weapon.affixId, affixStar = weapon.affixStar });
            save.UpdateEventStat(Granted + weapon.instanceId, 1);
            hasChanged = true;
        }
        save.UpdateEventStat(Revision, (int)revision);
        return hasChanged;
    }

    /// <summary>What a fight of the story has brought: things, gold and experience, each once.</summary>
    public static void ApplyBattle(SavePlayer save, DzResult result, string token, Action checkpoint)
    {
        if (!WorldBossReceiptCheckpoint.IsToken(token)) throw WbException.Mismatched("调查结算凭据不完整");
        Apply(save, result.storyFlowVersion, result.inventoryRevision, result.bagItems, result.grantedInstances);
        string marker = "wb_story_drop_" + token;
        if (result.ok && save.GetEventStat(marker) == 0)
        {
            string proof = "income-story-remnant-" + token;
            if (result.goldGranted is < 0 or > int.MaxValue) throw WbException.Mismatched("金币回执超出保存范围");
            // A failure here throws before the marker is set, so another try with the same token
            // and proof can still bring the gold.
            if (result.goldGranted > 0 && !GoldIncome.Earn("story", (int)result.goldGranted, proof, claim: () => VerifiedIncomeClient.Queue("story", result.goldGranted, [proof])))
                throw WbException.Mismatched("金币奖励尚未同步，请保留本次结算后重试");
            save.UpdateEventStat(marker, 1);
        }
        // If ApplyExperience returns false, the checkpoint is made here, so that things and gold
        // are written even without experience.
        if (!WorldBossReceiptCheckpoint.ApplyExperience(save, result.ok ? result.expGranted : 0, token, checkpoint)) checkpoint();
    }
}
