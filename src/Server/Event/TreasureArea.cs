/*
 * Lets an account dig up a single treasure with the map that StoryArea hands out after the second
 * fight. Status tells whether digging is possible and why not, Dig sends the reward by mail, and
 * Result looks a receipt up again. Two records work together: Dug, kept by account across all
 * events, and the event's Story, which holds the map. Dig has to change both.
 */
using VantorNet.WorldBoss;

namespace Vantor.Server;

/// <summary>The one treasure, for which the second shadow leaves a map. Everybody digs it up once.</summary>
sealed class TreasureArea(Zone zone, EventCourse course, StoryArea stories, MailArea mail)
{
    const int X = WorldBossTreasure.X, Y = WorldBossTreasure.Y, World = 1;
    const string Reward = "se_wb_old_laser";

    /// <summary>
    /// Stored without an event number, so it holds for later events too. StoryArea reads it before
    /// it gives out another map.
    /// </summary>
    internal sealed class Dug { public long mail; }

    public sealed class DigReq { public string reqId = ""; public int mapId, gridX, gridY; }

    [Op(97)]
    public WbTreasureStatus? Status(Player player)
    {
        if (course.For(player.Account) is not { } now) return null;
        // Having dug outweighs having no map when the reason is chosen.
        bool isDug = zone.Store.Get<Dug>(player.Account) != null, hasMap = stories.Of(now, player.Account).held.Contains(EventItem.TreasureMap);
        return new()
        {
            open = 1, claimed = isDug ? 1 : 0, canDig = !isDug && hasMap ? 1 : 0, reasonCode = isDug || !hasMap ? Refusal.Plain : 0,
            reasonText = isDug ? "宝藏已经挖走了。" : hasMap ? "" : "没有藏宝图，不知道该挖哪里。", mapId = World, gridX = X, gridY = Y, cellCenterX = X + 0.5f, cellCenterY = Y + 0.5f,
            costMapNum = 1, costShovelNum = 1, haveMapNum = hasMap ? 1 : 0, mapItemId = EventItem.TreasureMap, shovelItemId = WorldBossTreasure.Shovel, rewardItemId = Reward, rewardNum = 1, serverTime = EventCourse.Now,
        };
    }

    /// <summary>The game takes map and shovel out of the bag when it has the receipt.</summary>
    [Op(98)]
    public WbTreasureReceipt Dig(Player player, DigReq ask) => zone.Store.Once(player.Account, ask.reqId, () =>
    {
        var now = course.Need(player.Account);
        var story = stories.Of(now, player.Account);
        if (zone.Store.Get<Dug>(player.Account) != null) throw new Refusal("宝藏已经挖走了。");
        if (!story.held.Contains(EventItem.TreasureMap) || (ask.gridX, ask.gridY) != (X, Y)) throw new Refusal("这里什么也没有。");
        // Made inside Once, so a repeated request gets the first receipt with the same instance id
        // and no second letter.
        var reward = new ItemInstance(Reward, 1, false, 0, 0) { instanceId = EquipmentIds.Next() };
        long letter = mail.Post(player.Account, new() { title = "挖到的宝藏", items = [WireJson.Write(reward)] }).id;
        zone.Store.Put(player.Account, new Dug { mail = letter });
        story.hasDug = true;
        // Takes the map away and raises the revision, without which the game would ignore the
        // shorter list.
        stories.Hold(story, [], without: EventItem.TreasureMap);
        stories.Put(now, player.Account, story);
        return new WbTreasureReceipt
        {
            ok = true, found = true, rewardSent = true, recordId = zone.Store.Next("treasure"), mailId = letter, reqId = ask.reqId, rewardItemId = Reward, rewardNum = 1, instanceId = reward.instanceId,
            consume = [new() { itemId = EventItem.TreasureMap, num = 1 }, new() { itemId = WorldBossTreasure.Shovel, num = 1 }], serverTime = EventCourse.Now,
        };
    });

    /// <summary>
    /// Relies on Once storing the receipt under the same account and request id. An unknown id gets
    /// a receipt that carries nothing but that id.
    /// </summary>
    [Op(99)]
    public WbTreasureReceipt Result(Player player, DigReq ask) => zone.Store.Get<WbTreasureReceipt>(player.Account, ask.reqId) ?? new() { reqId = ask.reqId };
}
