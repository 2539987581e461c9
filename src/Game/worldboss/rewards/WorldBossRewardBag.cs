/*
 * Makes the event's rewards in the save match the numbers the server tells, and decides what using
 * one of them does. Accept checks the whole answer before it touches the save, then rewrites only
 * the items that differ. Use opens a menu or sends a request; it takes nothing out of the bag
 * itself.
 */
namespace VantorNet.WorldBoss;

/// <summary>What the event has given and the player has not used yet. The server counts it; the things in the bag follow.</summary>
public static class WorldBossRewardBag
{
    const int Version = 1, Most = 9_990_000, MostInStack = 999;

    public static bool Handles(string id) => id == EventItem.Letter || EventItem.OfRewards.Contains(id);

    /// <summary>True when something has changed. Whatever adds up stays where the player has put it.</summary>
    public static bool Accept(SavePlayer save, WbEnergy energy)
    {
        // An answer of another version is passed over without an error, and the save stays as it
        // is.
        if (energy.rewardBagVersion != Version) return false;
        DzBagItem[] told = [.. (energy.rewardBag ?? []).Where(thing => thing?.id != EventItem.Letter)];
        // Equal length and equal sets together rule out duplicates: six entries with one id twice
        // hold only five ids and are refused. Missing entries fail the pattern before their id is
        // read.
        if (told.Length != EventItem.OfRewards.Length || told.Any(thing => thing is not { num: >= 0 and <= Most }) || !EventItem.OfRewards.ToHashSet().SetEquals(told.Select(thing => thing.id!)))
            throw WbException.Mismatched("活动奖励物品尚未同步，请刷新");

        bool hasChanged = false;
        foreach (var thing in told)
        {
            var held = save.items.Concat(save.warehouseList).Concat(save.tanks.SelectMany(tank => tank.items)).OfType<ItemInstance>().Where(item => item.id == thing.id).ToArray();
            // Bag, warehouse and tanks count together. A right total is not enough: a stack that
            // is empty or above 999 also has the item laid out anew.
            if (held.Sum(item => item.num) == thing.num && held.All(item => item.num is >= 1 and <= MostInStack)) continue;
            save.items.RemoveAll(held.Contains);
            save.warehouseList.RemoveAll(held.Contains);
            foreach (var tank in save.tanks) tank.items.RemoveAll(held.Contains);
            // 2000 become stacks of 999, 999 and 2, and zero adds none. New stacks go into the
            // bag, wherever the old ones lay.
            for (int left = thing.num; left > 0; left -= MostInStack) save.items.Add(new(thing.id!, Math.Min(left, MostInStack), false, 0, 0));
            hasChanged = true;
        }
        return hasChanged;
    }

    public static void Use(string id, Action returned)
    {
        void Leave()
        {
            WorldBossMenu.Close();
            returned();
        }
        void Redeem(string effect) => WorldBossMenu.Do("open-reward", Leave, target: id, item: effect);

        // The letter comes before the check of the connection, so it can be read without one while
        // the epilogue client exists. Without that client it goes on like any other item.
        if (id == EventItem.Letter && WorldBossEpilogueClient.Current is { } farewell) farewell.ReadLetter(returned);
        else if (WorldBossOnlineServices.Current is not { Live: true }) WorldBossMenu.Show("请连接游戏后使用。", ("返回", Leave));
        else if (id == EventItem.Chest) WorldBossMenu.Show("活动宝箱", ("打开1箱", () => Open(1, Leave)), ("打开10箱", () => Open(10, Leave)), ("返回", Leave));
        else if (id == EventItem.EffectChoice && WorldBossVehicleSkins.Enabled) WorldBossVehicleSkinMenu.Open(returned);
        else if (id == EventItem.Skin)
        {
            // It becomes a card there.
            WorldBossMenu.Do("open-reward", () =>
            {
                WorldBossMenu.Close();
                WorldBossVehicleSkinMenu.Open(returned);
            }, target: id);
        }
        else if (id == EventItem.EffectChoice)
        {
            // Going back from the question runs Use again and so shows the three effects once
            // more.
            WorldBossMenu.Show("攻击特效三选一", [.. WorldBossAttackEffect.All.Select(effect => (effect.Name + "特效", (Action)(() =>
                WorldBossMenu.Show($"选择后只能用于对应属性武器，确定选择{effect.Name}特效？", ("确定", () => Redeem(effect.Id)), ("返回", () => Use(id, returned)))))), ("返回", Leave)]);
        }
        else Redeem("");
    }

    static void Open(int count, Action next) => WorldBossMenu.Ask(async service =>
    {
        var opened = await service.OpenChests(count);
        return $"已打开{count}箱，奖励已发到邮箱，请领取。\n{string.Join('、', WorldBossPanel.PrizesOf(opened))}";
    }, next);
}
