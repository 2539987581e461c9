/*
 * Leads a player through the farewell once the boss is dead, and keeps in the store how far he has
 * come. See, Read, Talk and Give all pass through Step, which checks that he may take part,
 * applies one change, stores it and answers with State. Talk needs the letter read and Give needs
 * the talk done, while the animation is not asked for by any later step. Progress is kept by event
 * number, so each event starts afresh.
 */
using VantorNet.WorldBoss;

namespace Vantor.Server;

/// <summary>After the boss's end: a letter, a talk and a gift, in this order, for everybody who has hit him.</summary>
sealed class FarewellArea(Zone zone, EventCourse course, MailArea mail)
{
    /// <summary>
    /// gift is the id of the mail that carried the present, and 0 until it is sent.
    /// </summary>
    sealed class Farewell { public bool isSeen, isRead, hasTalked; public long gift; }

    static string Key(EventCourse.Event now) => $"{now.number:D6}";

    [Op(104, "epilogue-state")]
    public WbEpilogue State(Player player)
    {
        // Who takes no part has seen it all: else the game would ask every two seconds.
        if (course.For(player.Account) is not { } now) return new() { ok = true, animationSeen = true };
        // A missing record counts as nothing done yet; looking at it does not store one.
        var (farewell, standing) = (zone.Store.Get<Farewell>(player.Account, Key(now)) ?? new(), course.Of(now, player.Account));
        bool isEligible = IsEligible(now, player.Account);
        return new()
        {
            ok = true, eligible = isEligible, animationSeen = farewell.isSeen || !isEligible, letterClaimed = isEligible, letterRead = farewell.isRead, agentTalked = farewell.hasTalked,
            giftConfigured = true, giftMailId = farewell.gift, giftClaimed = farewell.gift > 0 && mail.Of(player.Account).Find(letter => letter.id == farewell.gift) is not { state: MailArea.State.New },
            normal = new() { available = isEligible, activityId = now.number, damage = standing.Total, rank = isEligible ? course.RankOf(now, player.Account) : 0 }, extra = new(),
        };
    }

    /// <summary>
    /// Looks at the current event only. When the next one begins, a week after the win, the
    /// farewell of the old one is closed.
    /// </summary>
    bool IsEligible(EventCourse.Event now, long account) => now.IsWon && course.Of(now, account).Total > 0;

    [Op(104, "epilogue-seen")]
    public WbEpilogue See(Player player) => Step(player, (_, farewell) => farewell.isSeen = true);

    [Op(104, "epilogue-read")]
    public WbEpilogue Read(Player player) => Step(player, (_, farewell) => farewell.isRead = true);

    /// <summary>
    /// The throw comes before the assignment and before Step stores anything, so a refused talk
    /// leaves no trace.
    /// </summary>
    [Op(104, "epilogue-talk")]
    public WbEpilogue Talk(Player player) => Step(player, (_, farewell) => farewell.hasTalked = farewell.isRead ? true : throw new Refusal("请先阅读猎人协会的信件"));

    /// <summary>Comes once, by mail.</summary>
    [Op(104, "epilogue-gift")]
    public WbEpilogue Give(Player player) => Step(player, (account, farewell) =>
    {
        if (!farewell.hasTalked) throw new Refusal("请先和共创者代理人谈谈");
        // The stored mail id keeps a repeated request from sending a second gift; it just gets the
        // state again.
        if (farewell.gift == 0)
            farewell.gift = mail.Post(account, new() { title = "朋友的礼物", items = [WireJson.Write(new ItemInstance(EventItem.Gift, 1, false, 0, 0) { instanceId = EquipmentIds.Next() })] }).id;
    });

    WbEpilogue Step(Player player, Action<long, Farewell> take)
    {
        var now = course.Need(player.Account);
        if (!IsEligible(now, player.Account)) throw new Refusal("讨伐还没有结束");
        var farewell = zone.Store.Get<Farewell>(player.Account, Key(now)) ?? new();
        take(player.Account, farewell);
        zone.Store.Put(player.Account, farewell, Key(now));
        return State(player);
    }
}
