/*
 * Runs the world boss fights from start to settlement and turns chests into prizes. Start makes
 * one Fight for all members, stored under account 0 by its id, while each member's own Fighter
 * points to it. Report takes hits and finished rounds in order and passes the damage to the
 * course; Settle, or a new Start, closes the fight through End. GiveChests puts chests in the bags
 * once HasCome is true, and Open later draws what is in them. A changed Fight must be stored with
 * Put, which GiveChests leaves to its callers.
 */
using VantorNet.WorldBoss;

namespace Vantor.Server;

/// <summary>The fights against the world boss. One computer reports for all who take part, hit by hit, so a fight that breaks off has counted as far as it went.</summary>
sealed class BossArea(Zone zone, EventCourse course, StoryArea stories, SaveArea saves, MailArea mail, SkinArea skins, EnergyArea energy, ShellArea shells)
{
    public const string BossId = "world_boss", BossName = "阙文";
    /// <summary>
    /// TeamStart is both the operation that Together answers and the number under which the same
    /// start is pushed to the other member.
    /// </summary>
    const int TeamStart = 76, KnowsEscape = 2;

    /// <summary>The members of the player's team, with himself; empty without one.</summary>
    public Func<long, long[]> TeamOf = _ => [];

    sealed class Fight
    {
        public string id = "";
        /// <summary>
        /// The event's number, the account that may report, and the sum of the damage accepted so
        /// far.
        /// </summary>
        public long number, reporter, confirmed;
        public long[] members = [];
        /// <summary>Who has got a chest for it.</summary>
        public List<long> rewarded = [];
        /// <summary>
        /// One line for each account that has hit, with its accepted total. End passes these on to
        /// the course.
        /// </summary>
        public WbAccountDamage[] damage = [];
        /// <summary>
        /// Rounds finished, the round that completes the fight, and the sequence number of the last
        /// hit taken. Rounds and hits are both counted from 1, so 0 means none yet.
        /// </summary>
        public int rounds, lastRound, acked;
        public bool isOver;

        public bool IsTeam => members.Length > 1;
        public int ChestsOf(Player player) => rewarded.Contains(player.Account) ? 1 : 0;
    }
    /// <summary>Where an account fights.</summary>
    sealed class Fighter { public string fight = ""; public long day; public int chests; }

    public sealed class StartReq { public long activityId, teamId; public long[] memberIds = []; }
    public sealed class HitReq { public string sessionId = ""; public int round; public HitOf[] hits = []; public bool roundComplete; }
    public sealed class HitOf { public int seq; public long accountId, damage; }
    public sealed class SessionReq { public string sessionId = ""; }
    public sealed class ChestReq { public int count; public string reqId = ""; }

    Store Store => zone.Store;

    [Op(75)]
    public WbStart Alone(Player player, StartReq ask) => Start(player, ask.activityId, [player.Account]);

    [Op(TeamStart)]
    public WbStart Together(Player player, StartReq ask)
    {
        // The asker comes first and duplicates fall out: account 7 may send [9] or [7, 9], and
        // both give [7, 9]. The size is checked after this, so a list with himself alone is
        // refused.
        long[] members = [.. ask.memberIds.Prepend(player.Account).Distinct()];
        if (members.Length != EventNumbers.TeamSize) throw new Refusal("队伍战斗只能两人参加");
        // TeamOf gives an empty list until it is set, and then every team fight is refused here.
        if (members.Except(TeamOf(player.Account)).Any()) throw new Refusal("请先和他组队");
        if (members.Any(member => zone.LineOf(member) == null)) throw new Refusal("队友不在线");
        // Start may still refuse, so the push to the partner comes after it. Both get the same
        // object, and with it the same session id and seed.
        var start = Start(player, ask.activityId, members);
        foreach (long member in members) if (member != player.Account) zone.Push(zone.LineOf(member), TeamStart, start);
        return start;
    }

    /// <summary>Whoever begins anew gives up the fight that he is in.</summary>
    WbStart Start(Player player, long number, long[] members)
    {
        foreach (long member in members) course.Need(member);
        var now = course.Need(player.Account);
        // The game names the event that it shows. If another has begun since, its view of the boss
        // is out of date.
        if (now.number != number) throw new Refusal("活动已经切换，请刷新后重试");
        if (now.IsWon) throw new Refusal("世界BOSS已被讨伐");
        if (!stories.Of(now, player.Account).IsUnlocked) throw new Refusal("请先完成断章之影的调查");
        var fight = new Fight
        {
            id = Guid.NewGuid().ToString("N"), number = now.number, reporter = player.Account, members = members, lastRound = members.Length > 1 ? EventNumbers.RoundsInTeam : EventNumbers.RoundsAlone,
        };
        // An open fight of any member is ended first, which credits its damage. If two members
        // shared it, End has stored it as over by the second turn, so it is credited once. A
        // partner left out of the new fight finds the old one closed too.
        foreach (long member in members)
        {
            var fighter = Store.Get<Fighter>(member) ?? new();
            if (Store.Get<Fight>(0, fighter.fight) is { isOver: false } old) End(old, now);
            fighter.fight = fight.id;
            Store.Put(member, fighter);
        }
        Put(fight);
        return new()
        {
            // Players are told it, so it does not come from the dice: it would tell them what these bring next.
            sessionId = fight.id, battleSeed = Random.Shared.Next(1, int.MaxValue), rulesVersion = KnowsEscape,
            ammoWallets = [.. members.Select(shells.StateOf)], titleRights = [.. members.SelectMany(energy.TitlesOf)],
            cosmeticRights = [.. members.SelectMany(energy.EffectsOf)], vehicleSkinRights = skins.WornBy(members),
            bossData = new()
            {
                bossId = BossId, name = BossName, modelId = "Wanted_0012", maxHp = now.maxHp, curHp = now.curHp, def = EventNumbers.BossDefense,
                atk = EventNumbers.Attack(members.Average(member => saves.Of(member)!.level)),
                maxRounds = fight.lastRound, scaleMultiplier = 1, isWorldBoss = true, isFixedAttribute = true,
            },
        };
    }

    /// <summary>
    /// Under account 0, since a fight can belong to several accounts and each of them must find it
    /// by id alone.
    /// </summary>
    void Put(Fight fight) => Store.Put(0, fight, fight.id);

    public bool AreTogether(string id, long a, long b) => Store.Get<Fight>(0, id) is { isOver: false } fight && fight.members.Contains(a) && fight.members.Contains(b);

    /// <summary>None that the server does not know, and nobody else's.</summary>
    Fight? Find(Player player, string id)
    {
        // Null means unknown, and the callers differ on it: Report refuses, while Settle and State
        // answer that it is settled.
        var fight = Store.Get<Fight>(0, id);
        if (fight != null && !fight.members.Contains(player.Account)) throw new Refusal("这不是你的战斗");
        return fight;
    }

    /// <summary>A hit, or the end of a round. What is known already changes nothing.</summary>
    [Op(77)]
    public WbDamage Report(Player player, HitReq ask)
    {
        var fight = Find(player, ask.sessionId) ?? throw new Refusal("这场战斗已经结束");
        if (fight.reporter != player.Account) throw new Refusal("现在由队友上报战斗");
        var now = course.Need(player.Account);
        var answer = new WbDamage();
        if (ask.roundComplete)
        {
            // After round 3, round 4 is counted, round 5 is refused, and 3 or less passes without
            // effect, so a repeated report does no harm. The hits of such a request are not read.
            if (ask.round > fight.rounds + 1) throw new Refusal("回合顺序不对");
            if (ask.round == fight.rounds + 1 && !fight.isOver) fight.rounds = ask.round;
        }
        else
        {
            if (ask.hits.Length != 1 || !fight.members.Contains(ask.hits[0].accountId)) throw new Refusal("伤害记录不完整");
            var hit = ask.hits[0];
            // With 4 acknowledged, 5 is taken, 6 is refused and 4 is answered as a duplicate. The
            // duplicate is tested before isOver, so a report sent again after the end still gets
            // its answer.
            if (hit.seq > fight.acked + 1) throw new Refusal("伤害顺序不对");
            if (hit.seq <= fight.acked) answer.duplicated = true;
            else if (fight.isOver) throw new Refusal("这场战斗已经结束");
            else
            {
                // An event that has ended takes no more hits; the fight may still go to its last round.
                answer.acceptedDamage = now.number == fight.number ? course.Hit(now, hit.accountId, hit.damage, fight.IsTeam) : 0;
                // Moves on even when nothing was accepted, as after a change of event; otherwise
                // the reporter could not send his next hit.
                fight.acked = hit.seq;
                fight.confirmed += answer.acceptedDamage;
                // The account's old line is dropped and a new one with the sum put at the end: 300
                // before and 50 now give one line of 350.
                fight.damage = [.. fight.damage.Where(line => line.accountId != hit.accountId), new()
                {
                    accountId = hit.accountId, damage = answer.acceptedDamage + (fight.damage.FirstOrDefault(line => line.accountId == hit.accountId)?.damage ?? 0),
                }];
            }
        }
        // They are his, even when his game ends before he has read the result.
        if (!fight.isOver && HasCome(fight, now)) GiveChests(fight);
        // Stored after GiveChests, so that the list of rewarded members is kept with the hits and
        // rounds.
        Put(fight);
        (answer.curHp, answer.isKilled, answer.killerAccountId) = (now.curHp, now.IsWon, now.killer);
        (answer.sessionDamage, answer.ackedSeq) = (fight.confirmed, fight.acked);
        return answer;
    }

    /// <summary>Whoever runs the team's battle reports it.</summary>
    public void HandTo(long account)
    {
        // Does nothing without a fight, for a fight that is over, or for one who fights alone.
        // From here on Report refuses the former reporter.
        if (Store.Get<Fight>(0, Store.Get<Fighter>(account)?.fight ?? "") is not { isOver: false, IsTeam: true } fight) return;
        fight.reporter = account;
        Put(fight);
    }

    /// <summary>A fight that nobody knows is settled: else the game would ask for ever.</summary>
    [Op(78)]
    public WbEnd Settle(Player player, SessionReq ask)
    {
        if (Find(player, ask.sessionId) is not { } fight) return new() { replay = true, settled = true };
        var now = course.Need(player.Account);
        bool isAgain = fight.isOver;
        if (!isAgain)
        {
            // Must come before End, whose Put also stores who was rewarded. A fight given up
            // before its last round, with the boss alive, closes without a chest.
            if (HasCome(fight, now)) GiveChests(fight);
            End(fight, now);
        }
        // Asked for after End has handed this fight's damage to the course.
        var standing = course.Of(now, player.Account);
        return new()
        {
            soloDamage = standing.alone, teamDamage = standing.inTeam, sessionDamage = fight.confirmed, endedAt = EventCourse.Now, chestGranted = fight.ChestsOf(player), rounds = fight.rounds,
            isBossKilled = now.IsWon, replay = isAgain, settled = true,
        };
    }

    void End(Fight fight, EventCourse.Event now)
    {
        // Callers must have checked isOver, for a second call would remember the damage twice.
        // Damage from a fight of an earlier event is not passed on.
        fight.isOver = true;
        Put(fight);
        if (now.number == fight.number) foreach (var line in fight.damage) course.Remember(now, line.accountId, line.damage, fight.IsTeam);
    }

    /// <summary>To its last round, or to the boss's.</summary>
    static bool HasCome(Fight fight, EventCourse.Event now) => fight.rounds >= fight.lastRound || now.IsWon;

    /// <summary>One for each member, once.</summary>
    void GiveChests(Fight fight)
    {
        // A day as a whole number, so that one comparison tells whether the member's count of
        // chests belongs to today.
        long today = GameDay.Now.Ticks / TimeSpan.TicksPerDay;
        foreach (long member in fight.members.Except(fight.rewarded).ToArray())
        {
            // Start has stored a Fighter for each member, so there is one here.
            var fighter = Store.Get<Fighter>(member)!;
            if (fighter.day != today) (fighter.day, fighter.chests) = (today, 0);
            // He is passed over without being noted in rewarded, so his result says that no chest
            // was granted.
            if (fighter.chests >= EventNumbers.ChestsADay) continue;
            fighter.chests++;
            fight.rewarded.Add(member);
            Store.Put(member, fighter);
            course.Give(member, EventItem.Chest, 1);
        }
    }

    [Op(79)]
    public WbReconnect State(Player player, SessionReq ask)
    {
        if (Find(player, ask.sessionId) is not { } fight) return new() { sessionId = ask.sessionId, canResume = false, settled = true };
        return new()
        {
            sessionId = fight.id, bossCurHp = course.Need(player.Account).curHp, confirmedDamage = fight.confirmed, reporterAccountId = fight.reporter, damageByAccount = fight.damage,
            ackedSeq = fight.acked, chestGranted = fight.ChestsOf(player), rounds = fight.rounds, canResume = !fight.isOver, settled = fight.isOver,
        };
    }

    // ---- Chests ----

    /// <summary>Their prizes come by mail. Asked again, the same ones.</summary>
    [Op(80)]
    public WbChest Open(Player player, ChestReq ask) => Store.Once(player.Account, ask.reqId, () =>
    {
        // All this runs within Once: a request repeated with the same id gets the stored answer
        // and takes no more chests.
        if (ask.count is not (1 or 10)) throw new Refusal("一次只能打开1箱或10箱");
        if (course.BagOf(player.Account).things.GetValueOrDefault(EventItem.Chest) < ask.count) throw new Refusal("活动宝箱不够");
        course.Give(player.Account, EventItem.Chest, -ask.count);
        // One draw for each chest. ToList fixes the result; without it every later pass over
        // prizes would roll the dice again and the mail would differ from the answer.
        var prizes = Enumerable.Range(0, ask.count).Select(_ => EventNumbers.Chest[Draw(EventNumbers.Chest.Select(prize => prize.Chance))]).ToList();
        long Sum(string of) => prizes.Where(prize => prize.Item == of).Sum(prize => (long)prize.Count);
        var things = new List<ItemInstance>();
        // Each kind goes its own way: equipment is made piece by piece, effect choices go straight
        // to the bag, and gold, factors and diamonds are left out here because Sum adds them up
        // for the mail.
        foreach (var (_, item, count) in prizes)
            if (item == EventNumbers.Equipment) things.Add(NewEquipment());
            else if (item == EventItem.EffectChoice) course.Give(player.Account, item, count);
            else if (item is not (EventNumbers.Gold or EventNumbers.Factors or EventNumbers.Diamonds)) things.Add(new ItemInstance(item, count, false, 0, 0));
        // When nothing but effect choices was drawn, the mail would be empty, so none is sent.
        if (prizes.Exists(prize => prize.Item != EventItem.EffectChoice))
            mail.Post(player.Account, new()
            {
                title = "活动宝箱", gold = Sum(EventNumbers.Gold), legend = Sum(EventNumbers.Factors), diamond = Sum(EventNumbers.Diamonds), items = [.. things.Select(WireJson.Write)],
            });
        // One line for each chest, not added up: ten chests give ten lines even where the mail
        // holds one sum.
        return new WbChest
        {
            rewardList = [.. prizes.Select(prize => new WbReward { itemId = prize.Item, count = prize.Count })],
            chestLeft = course.BagOf(player.Account).things[EventItem.Chest],
        };
    });

    static ItemInstance NewEquipment()
    {
        string id = EventNumbers.ChestEquipment[Dice.Range(0, EventNumbers.ChestEquipment.Length)];
        // The big cannon is known for its decisive strikes.
        string affix = id == WorldBossRewards.Cannon ? BuffID.affix_zhongzhan : DataUtil.GetRandomAffixId(DataUtil.itemDataDic[id].itemType) ?? "";
        // Draw counts from 0, so 1 is added; an affix that goes no higher than 3 turns a drawn 5
        // into 3. Without an affix there are no stars.
        int star = affix == "" ? 0 : Math.Min(1 + Draw(EventNumbers.ChestStars), DataUtil.affixDic[affix].maxStar);
        return new ItemInstance(id, 1, false, 0, 0) { instanceId = EquipmentIds.Next(), affixId = affix, affixStar = star };
    }

    /// <param name="chances">In tenths of a percent; together they are 1000 or a little more.</param>
    static int Draw(IEnumerable<int> chances)
    {
        int[] all = [.. chances];
        // The roll runs over the real sum, so the chances need not make exactly 1000. With 500,
        // 300, 200 and a roll of 600, the first leaves 100, the second takes it below zero, and
        // the answer is index 1.
        int left = Dice.Range(0, all.Sum());
        return Array.FindIndex(all, chance => (left -= chance) < 0);
    }
}
