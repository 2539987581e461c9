/*
 * Runs each player's hunt for shadows and the energy bar that the players of an event fill
 * together. Engage gives a ticket for a standing shadow; HandIn trades it for energy and leaves
 * residue for PickUp, while Fill raises the bar and has Pay hand out the quarters reached. Of
 * loads a hunt, brings back the shadows that are due and stores it, so respawning needs no timer;
 * whoever changes the hunt afterwards must call Put. Rights and the merchant's stock are kept by
 * account, apart from any event.
 */
using VantorNet.WorldBoss;

namespace Vantor.Server;

/// <summary>
/// The hunt for shadows. Each player has shadows of his own, so nobody takes them from another; what they yield fills one bar for everybody.
/// </summary>
sealed class EnergyArea(Zone zone, EventCourse course, StoryArea stories, MailArea mail)
{
    /// <summary>
    /// The number under which Fill pushes the new state of the bar.
    /// </summary>
    const int Energy = 9424;

    /// <summary>What a player has hunted in one event.</summary>
    public sealed class Hunt
    {
        /// <summary>
        /// Contribution is what he has added to the bar, and Pay gives nothing while it is 0.
        /// Residue is what he can still spend.
        /// </summary>
        public long contribution, residue;
        /// <summary>Rises with each change of the residue, over all events.</summary>
        public long revision;
        /// <summary>One for each region, in the order of the layout.</summary>
        public Place[] places = [];
        /// <summary>The highest quarter of the common bar that has been paid.</summary>
        public int paidQuarter;
        /// <summary>One bit for each of his own prizes that he has.</summary>
        public int claimed;
    }
    public sealed class Place
    {
        /// <summary>
        /// Generation rises by one with each shadow that appears here. Type says whether the shadow
        /// talks or fights, and HandIn must name the same one.
        /// </summary>
        public int generation, type;
        public bool isHere;
        /// <summary>When the next shadow comes for the one that has gone; 0 while none is due.</summary>
        public long nextAt;
        /// <summary>What the last one has left, by place in the region.</summary>
        public int[] hidden = [];
        /// <summary>Of the investigation that has begun. It is good for as long as the shadow stands.</summary>
        public string ticket = "";
    }

    public sealed class ActionReq { public string action = "", reqId = "", shadowKey = "", itemId = ""; public int index, tier; }
    public sealed class EnergyReq { public string reqId = "", shadowKey = "", ticket = ""; public int shadowType; public bool win; }

    /// <summary>
    /// A stored Place has no region id and belongs to the region at the same index. Another order
    /// in the layout would move the shadows of hunts already stored.
    /// </summary>
    static WbEnergyRegion[] Regions => WorldBossEnergyLayout.Load()!.regions!;

    public Hunt Of(EventCourse.Event now, long account)
    {
        // A new hunt takes its revision from the shared counter too, so it lies above those given
        // out in earlier events.
        var hunt = zone.Store.Get<Hunt>(account, Key(now)) ?? new() { revision = zone.Store.Next("residue") };
        if (hunt.places.Length == 0)
        {
            // One place for each region, empty at first; sorting by random numbers then picks
            // which of them get the first shadows.
            hunt.places = [.. Regions.Select(_ => new Place())];
            foreach (var place in hunt.places.OrderBy(_ => Dice.Next()).Take(EventNumbers.Shadows)) Appear(place);
        }
        // Residue not picked up by now is lost with the old shadow. One new shadow comes for each
        // that was due, so those standing and those due together stay the same number.
        foreach (var gone in hunt.places.Where(place => place.nextAt > 0 && place.nextAt <= EventCourse.Now).ToArray())
        {
            (gone.nextAt, gone.hidden) = (0, []);
            // The place just freed is itself a candidate, so there is always one to choose. The
            // new shadow may stand in the same region or in another.
            Appear(hunt.places.Where(place => !place.isHere && place.nextAt == 0).MinBy(_ => Dice.Next())!);
        }
        // Stored even for a mere look, or the random places would be different at the next one.
        Put(now, account, hunt);
        return hunt;
    }

    /// <summary>
    /// The upper end of the range is left out, so 1 is added to let both kinds come up.
    /// </summary>
    static void Appear(Place place) => (place.isHere, place.generation, place.type) = (true, place.generation + 1, Dice.Range(WbEnergyShadow.Talks, WbEnergyShadow.Fights + 1));

    public void Put(EventCourse.Event now, long account, Hunt hunt) => zone.Store.Put(account, hunt, Key(now));
    static string Key(EventCourse.Event now) => $"{now.number:D6}";

    /// <summary>
    /// Changes the object alone, and the caller must Put it. A negative count spends, and the
    /// revision rises then as well.
    /// </summary>
    public void AddResidue(Hunt hunt, long count) => (hunt.residue, hunt.revision) = (hunt.residue + count, zone.Store.Next("residue"));

    // ---- What there is ----

    [Op(104)]
    public WbEnergy? State(Player player) => course.For(player.Account) is { } now ? StateOf(now, player.Account) : null;

    /// <summary>
    /// The full picture for the game, also put into receipts. It calls Of first, so shadows due by
    /// now are already back.
    /// </summary>
    public WbEnergy StateOf(EventCourse.Event now, long account)
    {
        var (hunt, story, bag) = (Of(now, account), stories.Of(now, account), course.BagOf(account).things);
        var rights = RightsOf(account);
        stories.Put(now, account, story);
        // The stage turns to 2 once the story is unlocked. The reward bag lists each kind even at
        // 0, and nextShadowReadyAt is the earliest time due, or 0 if none is. After a victory the
        // campaign counts as ended a day before the week is over.
        return new()
        {
            sessionId = now.number, open = 1, stage = story.IsUnlocked ? 2 : 1, canInvestigate = 1, serverTime = EventCourse.Now, sessionEndAt = EventCourse.EndOf(now),
            energy = now.energy, fullEnergy = now.FullEnergy, percent = PercentOf(now), bossSummoned = now.IsWon ? 0 : 1, bossId = BossArea.BossId, summonedAt = now.startedAt,
            preludeUnlocked = story.IsUnlocked, suppliesGranted = story.IsUnlocked, ammoUnlocked = story.IsUnlocked, phaseTwoIntroduced = story.isIntroduced,
            phaseTwoStartsAt = now.startedAt, campaignEnded = now.IsWon && EventCourse.Now >= now.wonAt + EventNumbers.Week - EventNumbers.Day,
            campaignResult = now.IsWon ? "victory" : "",
            storyFlowVersion = StoryArea.FlowVersion, inventoryRevision = story.revision, bagItems = story.Bag, grantedInstances = story.Granted,
            rewardBagVersion = 1, rewardBag = [.. EventItem.OfRewards.Select(id => new DzBagItem { id = id, location = "bag", num = bag.GetValueOrDefault(id) })],
            effectChoicesAvailable = bag.GetValueOrDefault(EventItem.EffectChoice),
            material = hunt.residue, materialRevision = hunt.revision, weaponResidueCost = EventNumbers.WeaponResidue, ammoResidueCost = EventNumbers.ShellResidue,
            activeShadowCount = hunt.places.Count(place => place.isHere), maxActiveShadows = EventNumbers.Shadows,
            nextShadowReadyAt = hunt.places.Where(place => place.nextAt > 0).Select(place => place.nextAt).DefaultIfEmpty().Min(),
            attackEffect = rights.effect == "" ? null : new() { id = rights.effect, weaponInstanceId = rights.weapon, element = (int)WorldBossAttackEffect.Of(rights.effect)!.Element }, merchant = MerchantFor(account),
            fishingTitleOwned = Owns(account, EventItem.Fisher), finalHitTitleOwned = Owns(account, EventItem.FinalHit), disasterTitleOwned = Owns(account, EventItem.Disaster), commemorativeCardOwned = rights.owned.Contains(EventItem.Card),
            fishingTitleActorId = rights.worn.GetValueOrDefault(EventItem.Fisher, ""), finalHitTitleActorId = rights.worn.GetValueOrDefault(EventItem.FinalHit, ""),
            disasterTitleActorId = rights.worn.GetValueOrDefault(EventItem.Disaster, ""),
            myContribution = hunt.contribution, personalMask = hunt.claimed, personalThresholds = EventNumbers.Tiers, personalGold = EventNumbers.TierGold, personalRewardNames = EventNumbers.TierNames,
        };
    }

    /// <summary>
    /// Rounded down, and multiplied before dividing: 499 of 2000 gives 24, not 0. Fill does not
    /// stop at the full bar, so the cap at 100 is needed here.
    /// </summary>
    static int PercentOf(EventCourse.Event now) => (int)Math.Min(100, now.energy * 100 / now.FullEnergy);

    [Op(106)]
    public WbEnergyShadows? Shadows(Player player) => course.For(player.Account) is { } now ? ShadowsOf(now, Of(now, player.Account)) : null;

    static WbEnergyShadows ShadowsOf(EventCourse.Event now, Hunt hunt)
    {
        // Pairs each region with its place by index. Places without a shadow standing or due are
        // left out of the list; one that is due is sent with state 1 and the seconds left.
        var places = Regions.Zip(hunt.places).ToArray();
        return new()
        {
            open = 1, sessionId = now.number, serverTime = EventCourse.Now,
            shadows = [.. places.Where(at => at.Second.isHere || at.Second.nextAt > 0).Select(at => new WbEnergyShadow
            {
                shadowKey = KeyOf(now, at.First), typeName = "残影", mapId = at.First.mapId, generation = at.Second.generation, type = at.Second.type, x = at.First.spawn!.x, y = at.First.spawn.y,
                state = at.Second.isHere ? 0 : 1, respawnIn = at.Second.isHere ? 0 : (int)(at.Second.nextAt - EventCourse.Now),
            })],
            hidden = [.. places.SelectMany(at => at.Second.hidden.Select(index => new WbEnergyHidden
            {
                shadowKey = KeyOf(now, at.First), mapId = at.First.mapId, index = index, x = at.First.hidden![index]!.x, y = at.First.hidden[index]!.y,
            }))],
        };
    }

    /// <summary>
    /// The event is part of the key: region 3 in event 12 is "12:3". A key kept from an earlier
    /// event therefore matches nothing, and Find refuses it.
    /// </summary>
    static string KeyOf(EventCourse.Event now, WbEnergyRegion region) => $"{now.number}:{region.id}";

    static (WbEnergyRegion Region, Place Place) Find(EventCourse.Event now, Hunt hunt, string shadowKey)
    {
        int at = Array.FindIndex(Regions, region => KeyOf(now, region) == shadowKey);
        return at < 0 ? throw new Refusal("残影已经变化") : (Regions[at], hunt.places[at]);
    }

    // ---- Shadows ----

    [Op(104, "engage")]
    public WbTestReceipt Engage(Player player, ActionReq ask) => zone.Store.Once(player.Account, ask.reqId, () =>
    {
        var now = course.Need(player.Account);
        var hunt = Of(now, player.Account);
        var (_, place) = Find(now, hunt, ask.shadowKey);
        if (!place.isHere) throw new Refusal("残影已经消散");
        // A new ticket replaces the one before, so of several investigations of one shadow the
        // last can be handed in.
        place.ticket = Guid.NewGuid().ToString("N");
        Put(now, player.Account, hunt);
        return new WbTestReceipt { ok = true, ticket = place.ticket };
    });

    /// <summary>A lost fight yields nothing, and the shadow stays.</summary>
    [Op(105)]
    public WbEnergyReceipt HandIn(Player player, EnergyReq ask)
    {
        var now = course.Need(player.Account);
        // Stays true when Once answers from what it has stored, since the action that clears it
        // does not run then. That is how the receipt knows that it is a replay.
        bool isAgain = true;
        var receipt = zone.Store.Once(player.Account, ask.reqId, () =>
        {
            isAgain = false;
            var hunt = Of(now, player.Account);
            var (region, place) = Find(now, hunt, ask.shadowKey);
            // The ticket ties the result to this investigation, and the type keeps a fight from
            // being handed in as a talk, which needs no win.
            if (!place.isHere || place.ticket == "" || place.ticket != ask.ticket || place.type != ask.shadowType) throw new Refusal("调查凭据已失效");
            // Used up by a defeat as well: the shadow stays, but the player must engage it again
            // for another try.
            place.ticket = "";
            bool isFight = ask.shadowType == WbEnergyShadow.Fights;
            if (isFight && !ask.win)
            {
                Put(now, player.Account, hunt);
                return new WbEnergyReceipt { ok = true, message = "战斗失败，本次未获得能量。" };
            }
            // Picks two of the region's hidden spots for the residue. The shadow goes, and its
            // return is due after the region's respawn time.
            var (a, b) = region.SelectHidden(Dice.Range(0, int.MaxValue));
            (place.isHere, place.nextAt, place.hidden) = (false, EventCourse.Now + region.respawnSeconds, [a, b]);
            long gain = isFight ? EventNumbers.EnergyOfFight : EventNumbers.EnergyOfTalk;
            hunt.contribution += gain;
            // Must come before Fill, because Pay loads the hunt again and would not find this
            // contribution.
            Put(now, player.Account, hunt);
            Fill(now, player.Account, gain);
            return new WbEnergyReceipt { ok = true, gain = gain, expGranted = isFight ? EventNumbers.ExperienceOfFight : 0, message = $"调查完成，获得{gain}点能量。" };
        });
        (receipt.replay, receipt.energy, receipt.fullEnergy, receipt.percent, receipt.serverTime) = (isAgain, now.energy, now.FullEnergy, PercentOf(now), EventCourse.Now);
        (receipt.energyState, receipt.shadowState) = (StateOf(now, player.Account), ShadowsOf(now, Of(now, player.Account)));
        return receipt;
    }

    /// <summary>Each quarter of the bar pays everybody who has helped; whoever helps later gets what is reached already.</summary>
    void Fill(EventCourse.Event now, long account, long gain)
    {
        // With 1000 to fill, going from 240 to 260 moves 24% to 26%, so the quarter rises from 0
        // to 1.
        int before = PercentOf(now) / 25;
        now.energy += gain;
        course.Put(now);
        // When a new quarter is reached, all players of the event are looked at. Otherwise just
        // the one who helped is, for he may be owed quarters reached before his first help.
        foreach (long helper in PercentOf(now) / 25 > before ? now.players : [account]) Pay(now, helper);
        zone.Push(course.Here(now), Energy, new WbEnergyPush
        {
            sessionId = now.number, energy = now.energy, fullEnergy = now.FullEnergy, percent = PercentOf(now), bossSummoned = now.IsWon ? 0 : 1, bossId = BossArea.BossId,
        });
    }

    void Pay(EventCourse.Event now, long account)
    {
        var hunt = Of(now, account);
        // His paidQuarter stays where it is, so nothing is lost: his first contribution brings the
        // quarters reached so far.
        if (hunt.contribution == 0) return;
        while (hunt.paidQuarter < PercentOf(now) / 25)
        {
            // The index is taken before the increment and the title after it: paidQuarter 1 reads
            // the second prize, becomes 2, and the mail says 50%. A quarter without gold sends no
            // mail, but its chests still come. The last quarter adds the card.
            var (gold, factors) = EventNumbers.QuarterPrizes[hunt.paidQuarter++];
            if (gold > 0) mail.Post(account, new() { title = $"全服能量达到{hunt.paidQuarter * 25}%", gold = gold, legend = factors });
            course.Give(account, EventItem.Chest, EventNumbers.QuarterChests);
            if (hunt.paidQuarter == EventNumbers.QuarterPrizes.Length) course.Give(account, EventItem.Card, 1);
        }
        Put(now, account, hunt);
    }

    /// <summary>What a shadow has left behind.</summary>
    [Op(104, "hidden")]
    public WbTestReceipt PickUp(Player player, ActionReq ask) => Act(player, ask, now =>
    {
        var hunt = Of(now, player.Account);
        var (_, place) = Find(now, hunt, ask.shadowKey);
        // The index is taken out of the list below, so each spot yields once, and a spot of a
        // shadow since replaced is refused.
        if (!place.hidden.Contains(ask.index)) throw new Refusal("残念已经消散");
        place.hidden = [.. place.hidden.Where(index => index != ask.index)];
        // Both the least and the most can come up, since the upper end is left out of the range.
        int found = Dice.Range(EventNumbers.LeastResidue, EventNumbers.MostResidue + 1);
        AddResidue(hunt, found);
        Put(now, player.Account, hunt);
        return $"获得{found}残念。";
    });

    /// <summary>
    /// For whatever costs residue. It checks before it changes anything, so a refusal leaves the
    /// hunt as it was; callers should spend before they hand over the goods.
    /// </summary>
    public void Spend(EventCourse.Event now, long account, long residue)
    {
        var hunt = Of(now, account);
        if (hunt.residue < residue) throw new Refusal("残念不够。");
        AddResidue(hunt, -residue);
        Put(now, account, hunt);
    }

    /// <summary>Once for each request. Whatever was done, the game gets things as they are now.</summary>
    /// <param name="act">Gives the text for the player.</param>
    public WbTestReceipt Act(Player player, ActionReq ask, Func<EventCourse.Event, string> act)
    {
        // Asked outside Once, so a repeated request needs an event too. The two states are filled
        // in afterwards, and a replay shows them as they are now beside its old message.
        var now = course.Need(player.Account);
        var receipt = zone.Store.Once(player.Account, ask.reqId, () => new WbTestReceipt { ok = true, message = act(now) });
        (receipt.energyState, receipt.shadowState) = (StateOf(now, player.Account), ShadowsOf(now, Of(now, player.Account)));
        return receipt;
    }

    // ---- What an account keeps ----

    /// <summary>Effects and titles, from one event to the next.</summary>
    public sealed class Rights
    {
        /// <summary>
        /// The effect in use and the instance of the weapon that carries it; an empty weapon means
        /// that none is in use.
        /// </summary>
        public string effect = "", weapon = "";
        public string[] owned = [];
        /// <summary>Who of the party wears which title.</summary>
        public Dictionary<string, string> worn = [];
    }
    /// <summary>What the merchant still has today.</summary>
    public sealed class Stock { public long day; public int medicines, horns; }

    /// <summary>The title of the whole hunt needs no unpacking.</summary>
    public bool Owns(long account, string title) => RightsOf(account).owned.Contains(title) || title == EventItem.Disaster && course.BagOf(account).things.ContainsKey(title);
    /// <summary>
    /// Without a stored record this gives an empty one that is not stored, so whoever changes it
    /// must put it back.
    /// </summary>
    public Rights RightsOf(long account) => zone.Store.Get<Rights>(account) ?? new();

    public IEnumerable<WbTitleRight> TitlesOf(long account) =>
        RightsOf(account).worn.Select(title => new WbTitleRight { ownerAccountId = account, actorId = title.Value, titleId = title.Key });

    /// <summary>The hero's, which others read over his head.</summary>
    public string TitleOf(long account) => RightsOf(account).worn.FirstOrDefault(title => title.Value == ActorStat.HeroId).Key ?? "";

    /// <summary>
    /// At most one, and none while no weapon carries the effect.
    /// </summary>
    public IEnumerable<WbCosmeticRight> EffectsOf(long account) => RightsOf(account) is { weapon.Length: > 0 } rights
        ? [new() { ownerAccountId = account, effectId = rights.effect, weaponInstanceId = rights.weapon, scope = "account", permanent = true, equipped = true }] : [];

    public Stock StockOf(long account)
    {
        // The shift moves the change of day to the merchant's hour. With 3 it adds five hours:
        // 18:59 UTC becomes 23:59 and is still the old day, while 19:00 UTC, three in the morning
        // in China, begins the next.
        long today = MerchantDay;
        // Yesterday's record is passed over, not cleared. The full stock made in its place is not
        // stored here, so a purchase must store what it leaves.
        return zone.Store.Get<Stock>(account) is { } stock && stock.day == today ? stock : new() { day = today, medicines = EventNumbers.MedicinesADay, horns = EventNumbers.HornsADay };
    }

    /// <summary>Begins at three in the morning, Chinese time.</summary>
    static long MerchantDay => (EventCourse.Now + (8 - EventNumbers.MerchantHour) * 3600) / EventNumbers.Day;

    /// <summary>He stands where a shadow might, in another part of a town each day: out on the plains nobody would find him.</summary>
    WbMerchant MerchantFor(long account)
    {
        var inTowns = Regions.Where(region => region.mapId != "大地图").ToArray();
        // The day walks through the town regions in the order of the layout: with 5 of them, day
        // 12 gives index 2. The account plays no part in it, so the place is the same for
        // everybody.
        var (stock, region) = (StockOf(account), inTowns[MerchantDay % inTowns.Length]);
        // Whatever a shadow has left could not be picked up under his feet.
        var cell = region.roam!.First(cell => !region.spawn!.Same(cell!.x, cell.y) && !region.hidden!.Any(hidden => hidden!.Same(cell.x, cell.y)))!;
        // The place is common, but the stock belongs to the account: what one player buys is not
        // missing for another.
        return new()
        {
            mapId = region.mapId, x = cell.x, y = cell.y, stockScope = "account", qiangtiyaoLeft = stock.medicines, sonicLeft = stock.horns, refreshHour = EventNumbers.MerchantHour,
        };
    }
}
