/*
 * Runs the shared fight against the world boss: who takes part, what life he has left, what each
 * account has done and what the ranking pays. Requests come in through For or Need, which find or
 * start the current event and enter the account in it, so a mere look at the hub can make a player
 * a participant. Hit then takes life and books the damage, and the blow that brings life to zero
 * runs Win, which pays by RankingOf. Events are stored under account 0, standings under account
 * and event number, bags under the account alone.
 */
using VantorNet.WorldBoss;

namespace Vantor.Server;

/// <summary>
/// The course of the world event. It follows the players, not a calendar: it begins with the first who is strong enough, lasts until the boss is dead,
/// and a week later the next one begins.
/// </summary>
sealed class EventCourse(Zone zone, SaveArea saves, MailArea mail)
{
    const int BossLife = 9420, Notice = 9421;

    /// <summary>One event. Everybody in it shares the boss.</summary>
    public sealed class Event
    {
        public long number, startedAt, maxHp, curHp, energy, wonAt, killer;
        public long[] players = [];

        public bool IsWon => wonAt > 0;
        /// <summary>
        /// Counts everybody in the event, also those who come too late to add life: five players
        /// make 75,000.
        /// </summary>
        public long FullEnergy => EventNumbers.EnergyPerPlayer * players.Length;
    }

    /// <summary>What an account has done in one event.</summary>
    public sealed class Standing
    {
        /// <summary>
        /// The first two add up what the boss has really lost. The last two are overwritten by
        /// Remember and do not enter Total.
        /// </summary>
        public long alone, inTeam, lastAlone, lastInTeam;
        public long Total => alone + inTeam;
    }

    /// <summary>Things of the event that an account keeps here, from one event to the next, by their ids.</summary>
    public sealed class Bag { public Dictionary<string, int> things = []; }

    Store Store => zone.Store;
    public static long Now => new DateTimeOffset(GameTime.UtcNow).ToUnixTimeSeconds();

    /// <summary>None while the player is too weak for it.</summary>
    public Event? For(long account)
    {
        if (saves.Of(account) is not { } archive || archive.level < EventNumbers.FromLevel) return null;
        // Relies on the store giving events in the order of their keys, so that the last is the
        // newest.
        var now = Store.All<Event>(0).LastOrDefault();
        // A won event stays current for a week after wonAt, and one that is not won does not run
        // out. A new event has no players yet, so the check below cannot return it unsaved: the
        // account is added first and Put stores it.
        if (now == null || (now.IsWon && Now >= now.wonAt + EventNumbers.Week)) now = new Event { number = (now?.number ?? 0) + 1, startedAt = Now };
        if (now.players.Contains(account)) return now;
        now.players = [.. now.players, account];
        // Only the first four players add life, and only before the win: one faces 150,000, four
        // or more face 600,000. Both values grow by the same amount, so damage done before
        // somebody joins stays done.
        if (!now.IsWon && now.players.Length <= EventNumbers.MostPlayersCounted)
        {
            now.maxHp += EventNumbers.LifePerPlayer;
            now.curHp += EventNumbers.LifePerPlayer;
        }
        Put(now);
        return now;
    }

    public Event Need(long account) => For(account) ?? throw new Refusal($"队伍还太弱，{EventNumbers.FromLevel}级以后再来");

    public void Put(Event now) => Store.Put(0, now, Key(now.number));
    /// <summary>
    /// Leading zeros make the keys sort as text in the order of the numbers: 000009 stands before
    /// 000010.
    /// </summary>
    static string Key(long number) => $"{number:D6}";

    /// <summary>
    /// Without a record this gives a fresh standing, which is kept only when the caller puts it
    /// into the store.
    /// </summary>
    public Standing Of(Event now, long account) => Store.Get<Standing>(account, Key(now.number)) ?? new();
    public Bag BagOf(long account) => Store.Get<Bag>(account) ?? new();
    /// <summary>
    /// A negative count takes things away, as PrizeArea.Open does. The entry then stays in the bag
    /// with what is left, even zero.
    /// </summary>
    public void Give(long account, string thing, int count)
    {
        var bag = BagOf(account);
        bag.things[thing] = bag.things.GetValueOrDefault(thing) + count;
        Store.Put(account, bag);
    }

    /// <summary>A hit on the boss. Gives what it has really cost him.</summary>
    public long Hit(Event now, long account, long damage, bool isTeam)
    {
        // Damage beyond his remaining life does not count: with 1,000 left, a hit of 2,500 gives
        // 1,000. So curHp cannot fall below zero here, and hits after the win end at the next
        // line.
        long counted = Math.Clamp(damage, 0, now.curHp);
        if (counted == 0) return 0;
        now.curHp -= counted;
        var standing = Of(now, account);
        if (isTeam) standing.inTeam += counted; else standing.alone += counted;
        // Has to come before Win, which reads standings from the store: otherwise the ranking
        // would miss the final blow.
        Store.Put(account, standing, Key(now.number));
        if (now.curHp == 0) Win(now, account);
        // Comes after Win, so that the spent life, wonAt and killer are stored together.
        Put(now);
        zone.Push(Here(now), BossLife, new WbStatePush
        {
            activityId = now.number, curHp = now.curHp, maxHp = now.maxHp, status = StatusOf(now), onlineCount = Here(now).Count(),
        });
        return counted;
    }

    /// <summary>
    /// Notes the figure of the latest fight as it is given, without limiting it to the boss's life.
    /// Neither his life nor the ranking changes.
    /// </summary>
    public void Remember(Event now, long account, long damage, bool isTeam)
    {
        var standing = Of(now, account);
        if (isTeam) standing.lastInTeam = damage; else standing.lastAlone = damage;
        Store.Put(account, standing, Key(now.number));
    }

    /// <summary>
    /// Evaluated anew each time it is walked through, so a push and a count each see who is
    /// connected at that moment.
    /// </summary>
    public IEnumerable<Player> Here(Event now) => zone.Players.Values.Where(player => player.Line != null && now.players.Contains(player.Account));
    static int StatusOf(Event now) => now.IsWon ? 2 : 1;

    /// <summary>
    /// Reached only by the hit that empties curHp; later hits turn back before they get here.
    /// Changes the event but leaves storing it to Hit.
    /// </summary>
    void Win(Event now, long killer)
    {
        (now.wonAt, now.killer) = (Now, killer);
        // Asks for the key, not the count: once opened, the title stands in the bag with 0, and a
        // second final blow must not give it again. The same holds for Disaster below.
        if (!BagOf(killer).things.ContainsKey(EventItem.FinalHit)) Give(killer, EventItem.FinalHit, 1);
        foreach (var line in RankingOf(now))
        {
            // The table runs from the best rank down, so the first line that fits is the right
            // one: rank 7 passes over 1, 2 and 3 and takes the line up to 10. The last line
            // reaches int.MaxValue, so First finds one for every rank.
            var prize = EventNumbers.RankPrizes.First(prize => line.rank <= prize.DownTo);
            mail.Post(line.accountId, new()
            {
                title = $"讨伐成功，第{line.rank}名", gold = prize.Gold, legend = prize.Factors, items = [WireJson.Write(new ItemInstance("tjs_0001", prize.Stones, false, 0, 0))],
            });
            Give(line.accountId, EventItem.Chest, prize.Chests);
            if (!BagOf(line.accountId).things.ContainsKey(EventItem.Disaster)) Give(line.accountId, EventItem.Disaster, 1);
            if (line.rank <= EventNumbers.RanksWithSkin) Give(line.accountId, EventItem.Skin, 1);
        }
        zone.Push(Here(now), Notice, new WbNotice { noticeType = 1, activityId = now.number, text = "世界BOSS已被讨伐，排名奖励已发到邮箱。" });
    }

    /// <summary>Everybody who has hit him, the best first.</summary>
    List<WbRankItem> RankingOf(Event now)
    {
        // Equal damage is ordered by the lower account number, so ranks stay the same from call to
        // call. Two who are equal still get different ranks, and with them different prizes where
        // a line of the table ends between them.
        var found = now.players.Select(account => (Account: account, Damage: Of(now, account).Total)).Where(line => line.Damage > 0)
            .OrderByDescending(line => line.Damage).ThenBy(line => line.Account).ToArray();
        return [.. found.Select((line, place) => new WbRankItem
        {
            rank = place + 1, accountId = line.Account, damage = line.Damage, level = saves.Of(line.Account)?.level ?? 0, name = NameOf(line.Account),
        })];
    }

    string NameOf(long account) => zone.NameOf(account) is { Length: > 0 } name ? name : $"猎人{account}";

    /// <summary>
    /// 0 stands for an account that has done no damage. Builds the whole ranking for one answer.
    /// </summary>
    public int RankOf(Event now, long account) => RankingOf(now).Find(line => line.accountId == account)?.rank ?? 0;

    // ---- What the hub shows ----

    [Op(70)]
    public WbActivity? Activity(Player player) => For(player.Account) is not { } now ? null : new()
    {
        activityId = now.number, startTime = now.startedAt, endTime = EndOf(now), maxHp = now.maxHp, curHp = now.curHp, serverTime = Now,
        bossId = BossArea.BossId, bossName = BossArea.BossName, status = StatusOf(now),
    };

    /// <summary>
    /// While the boss lives the end moves along with the clock, always a week ahead. After the win
    /// it is fixed, at the moment from which For starts the next event.
    /// </summary>
    public static long EndOf(Event now) => (now.IsWon ? now.wonAt : Now) + EventNumbers.Week;

    [Op(71)]
    public WbPersonal? Personal(Player player)
    {
        if (For(player.Account) is not { } now) return null;
        var standing = Of(now, player.Account);
        return new()
        {
            activityId = now.number, chestCount = BagOf(player.Account).things.GetValueOrDefault(EventItem.Chest), serverTime = Now,
            soloDamage = standing.alone, teamDamage = standing.inTeam, totalDamage = standing.Total, soloLastDamage = standing.lastAlone, teamLastDamage = standing.lastInTeam,
        };
    }

    [Op(72)]
    public WbRank Ranking(Player player, PageReq ask)
    {
        var all = RankingOf(Find(player, ask.activityId));
        // Looked up before paging, so a player sees his own rank whichever page he asks for.
        var mine = all.Find(line => line.accountId == player.Account);
        return new()
        {
            activityId = ask.activityId, myDamage = mine?.damage ?? 0, myRank = mine?.rank ?? 0, totalCount = all.Count, rankList = [.. Page(all, ask)],
        };
    }

    [Op(73)]
    public WbHistory History(Player player, PageReq ask)
    {
        // Reversed so that the newest win comes first. The total is taken before paging.
        var past = Store.All<Event>(0).Where(past => past.IsWon).Reverse().ToList();
        return new()
        {
            totalCount = past.Count,
            list = [.. Page(past, ask).Select(past => new WbHistoryItem { activityId = past.number, startTime = past.startedAt, endTime = past.wonAt, bossName = BossArea.BossName, result = 2 })],
        };
    }

    [Op(74)]
    public WbDetail Detail(Player player, PageReq ask) => new() { activityId = ask.activityId, rankList = [.. RankingOf(Find(player, ask.activityId)).Take(MailArea.SizeOf(20))], punish = new() };

    /// <summary>Nobody is punished for a boss that lives on.</summary>
    [Op(81)]
    public WbPunishment Punishment(Player player) => new();

    [Op(82)]
    public WbMarkers? Markers(Player player) => For(player.Account) is not { } now ? null : new()
    {
        mapId = 1, visible = now.IsWon ? 0 : 1, mapName = "大地图", town = "麦塘", schedule = "全天开放", testAllDay = true,
        champion = ChampionBefore(now), markers = now.IsWon ? [] : [new() { bossId = BossArea.BossId, x = 83, y = 31, size = 1 }],
    };

    WbChampion? ChampionBefore(Event now)
    {
        // Takes in the current event once it is won; until then the latest earlier win counts. The
        // champion is the one with most damage, who need not be the killer.
        var last = Store.All<Event>(0).LastOrDefault(past => past.IsWon && past.number <= now.number);
        return last != null && RankingOf(last).FirstOrDefault() is { } best
            ? new() { activityId = last.number, accountId = best.accountId, damage = best.damage, settledAt = last.wonAt, name = best.name } : null;
    }

    [Op(83)]
    public WbCooldown Cooldown(Player player) => new() { soloReady = true, teamReady = true, serverTime = Now };

    /// <summary>
    /// Need refuses a player who is too weak, where Activity, Personal and Markers answer null.
    /// </summary>
    [Op(84)]
    public WbRules Rules(Player player) => new()
    {
        activityId = Need(player.Account).number, ruleText = $"单人战{EventNumbers.RoundsAlone}回合，队伍战{EventNumbers.RoundsInTeam}回合。打满回合可得活动宝箱，每天最多{EventNumbers.ChestsADay}个。",
        rewardPreview = [.. EventNumbers.RankPrizes.Select(prize => new WbRewardPreview
        {
            rank = prize.DownTo switch { <= 3 => $"第{prize.DownTo}名", int.MaxValue => "参与讨伐", _ => $"前{prize.DownTo}名" },
            rewards = [$"金币{prize.Gold / 10_000}万", $"因子{prize.Factors}", $"破限石{prize.Stones}", $"宝箱{prize.Chests}"],
        })],
    };

    /// <summary>
    /// A number that is not in the store leads to the player's current event, and that may enter
    /// him in it.
    /// </summary>
    Event Find(Player player, long number) => Store.Get<Event>(0, Key(number)) ?? Need(player.Account);
    /// <summary>
    /// Pages count from 1, and anything lower is read as 1. With a size of 20, page 3 skips 40
    /// lines.
    /// </summary>
    static IEnumerable<T> Page<T>(List<T> all, PageReq ask) => all.Skip((Math.Max(1, ask.pageNo) - 1) * MailArea.SizeOf(ask.pageSize)).Take(MailArea.SizeOf(ask.pageSize));

    public sealed class PageReq { public long activityId; public int pageNo, pageSize; }
}
