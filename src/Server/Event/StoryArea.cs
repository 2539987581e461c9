/*
 * Leads each account through the story of one event, from the first rumour to the full collection
 * of weapons. Take moves the steps that are conversations, Engage and Settle move the two that are
 * fights, and Collect makes the last one. Each loads the Story with Of, changes it and stores it
 * with Put, under the account and the event's number, so a new event starts from the beginning.
 * Hold changes the list of held things and raises the revision that goes out with it. The
 * remaining operations only describe the state to the game.
 */
using VantorNet.WorldBoss;

namespace Vantor.Server;

/// <summary>
/// The way to the boss, which each player goes for himself: rumours, two fights against what he has left behind, and the hunters' association. The
/// things of this story are counted here; the game makes its bag match.
/// </summary>
sealed class StoryArea(Zone zone, EventCourse course)
{
    public const int FlowVersion = 3;

    /// <summary>Steps of the story, in the game's own numbers.</summary>
    const int Rumour = 0, Report = 1, Marsh = 2, HandInWeak = 3, Hospital = 4, HandInAnger = 5, Collecting = 6, Done = 8;
    /// <summary>
    /// Needed once for the human and once for the tank, so the whole collection is twice this, 12.
    /// </summary>
    const int Elements = 6;

    public sealed class Story
    {
        /// <summary>
        /// Moves forward only, through the constants above; 7 is not used, as Collect goes from 6
        /// straight to 8.
        /// </summary>
        public int step;
        /// <summary>
        /// knowsHospital opens the second fight without being a step of its own. hasDug is carried
        /// over from the account's lasting treasure record, because the Story itself begins anew
        /// with each event.
        /// </summary>
        public bool knowsHospital, isIntroduced, hasDug;
        public string[] held = [];
        /// <summary>Rises with each change of what is held, over all events: the game ignores an older list.</summary>
        public long revision = 1;
        /// <summary>The association's reward.</summary>
        public ItemInstance? horn;
        /// <summary>The fight that is under way.</summary>
        public string token = "";
        /// <summary>
        /// How many different elements the last Collect found for each; overwritten each time, so
        /// they can fall again.
        /// </summary>
        public int human, tank;

        public bool IsUnlocked => step >= Collecting;
        public ItemInstance[] Granted => horn == null ? [] : [horn];
        /// <summary>
        /// Lists each story item, with num 0 for those not held, so the game also learns what it
        /// has to take away.
        /// </summary>
        public DzBagItem[] Bag => [.. EventItem.OfStory.Select(id => new DzBagItem { id = id, location = "bag", num = held.Contains(id) ? 1 : 0 })];
    }

    public sealed class StepReq { public int step; public string from = ""; }
    public sealed class FightReq { public int index, rounds; public string token = ""; public bool win; }
    public sealed class ElementsReq { public string[] humanAttrs = [], tankAttrs = []; }

    /// <summary>
    /// A new Story takes its revision from the shared counter, not from 1, so that it ranks above
    /// the lists of earlier events. It is not stored until a caller puts it. The number is padded
    /// to six digits in the key: event 12 becomes 000012.
    /// </summary>
    public Story Of(EventCourse.Event now, long account) => zone.Store.Get<Story>(account, $"{now.number:D6}") ?? new() { revision = zone.Store.Next("story things") };
    public void Put(EventCourse.Event now, long account, Story story) => zone.Store.Put(account, story, $"{now.number:D6}");

    /// <summary>
    /// Works as on sets: a thing already held is not doubled, and taking away one that is missing
    /// does nothing. The caller must still Put the story.
    /// </summary>
    public void Hold(Story story, string[] more, params string[] without)
    {
        story.held = [.. story.held.Union(more).Except(without)];
        story.revision = zone.Store.Next("story things");
    }

    [Op(85)]
    public DzActivity? Activity(Player player) => course.For(player.Account) is not { } now ? null : new()
    {
        enabled = true, inWindow = true, stage = Of(now, player.Account).IsUnlocked ? 2 : 1, stageName = "调查", humanWeaponNeed = Elements, tankWeaponNeed = Elements,
        weaponAttrCount = Elements, rewardItemId = EventItem.Horn, rewardItemNum = 1, startAt = now.startedAt, endAt = EventCourse.Now + EventNumbers.Week,
    };

    [Op(86)]
    public DzProgress? Progress(Player player)
    {
        if (course.For(player.Account) is not { } now) return null;
        var story = Of(now, player.Account);
        // Stored even though nothing was changed: a story made just now would otherwise get
        // another revision at each query.
        Put(now, player.Account, story);
        return new()
        {
            storyFlowVersion = FlowVersion, inventoryRevision = story.revision, bagItems = story.Bag, grantedInstances = story.Granted, step = story.step,
            hospitalClue = story.knowsHospital, needSubmitItemId = story.step switch { HandInWeak => EventItem.WeakRemnant, HandInAnger => EventItem.AngryRemnant, _ => "" }, objective = ObjectiveOf(story),
            humanHave = story.human, humanNeed = Elements, tankHave = story.tank, tankNeed = Elements, weaponHave = story.human + story.tank, weaponNeed = 2 * Elements,
            rewardItemId = EventItem.Horn, rewardItemNum = 1, hasPowerless = story.held.Contains(EventItem.WeakRemnant), hasAnger = story.held.Contains(EventItem.AngryRemnant), claimed = story.IsUnlocked,
        };
    }

    /// <summary>
    /// Hospital appears twice, and the arm with the condition must stand first, or the hint to ask
    /// in the tavern would be unreachable. Collecting falls to the last arm.
    /// </summary>
    static string ObjectiveOf(Story story) => story.step switch
    {
        Rumour => "到任意酒吧打听消息。",
        Report => "到猎人事务所报告听到的传闻。",
        Marsh => "到麦塘北边的沼泽调查残影。",
        HandInWeak => "把无力之残念交到猎人事务所。",
        Hospital when !story.knowsHospital => "到乌岭的酒馆打听第二个残影。",
        Hospital => "到旧军医院地下一层调查残影。",
        HandInAnger => "把愤怒之残念交到猎人协会总部。",
        Done => "六种属性的武器已经集齐，去讨伐真身。",
        _ => "收集六种属性的武器，再到猎人协会总部核对。",
    };

    /// <summary>A step that has been taken is confirmed as often as it is asked.</summary>
    [Op(87)]
    public DzStep Take(Player player, StepReq ask)
    {
        var now = course.Need(player.Account);
        var story = Of(now, player.Account);
        // Stays empty unless a step is really taken now, so a repeated request reports nothing
        // consumed.
        string cost = "";
        // The clue about the hospital is asked with the number of a step already reached, so it
        // has to be caught before the comparison below, which would merely confirm it. From
        // Hospital on it can be heard again without harm.
        if (ask is { step: Hospital, from: "rock" })
        {
            if (story.step < Hospital) throw new Refusal("这里还没有人知道什么");
            story.knowsHospital = true;
        }
        else if (story.step < ask.step)
        {
            (string from, cost) = (story.step, ask.step) switch
            {
                (Rumour, Report) => ("bar", ""), (Report, Marsh) => ("guild", ""),
                (HandInWeak, Hospital) => ("guild", EventItem.WeakRemnant), (HandInAnger, Collecting) => ("hq", EventItem.AngryRemnant),
                _ => throw new Refusal("还没有到这一步"),
            };
            // The step is right but the place is not. The steps that follow a fight, 3 and 5, have
            // no pair above, so they can't be talked into; Settle alone reaches them.
            if (ask.from != from) throw new Refusal("这件事不归这里管");
            story.step = ask.step;
            // Handing in a remnant takes it out of the held things; the second one is exchanged
            // for the detector.
            if (cost != "") Hold(story, ask.step == Collecting ? [EventItem.Detector] : [], without: cost);
            // Reached once in an event, since a repeated request no longer finds a lower step. The
            // horn is kept in the story, so later answers show the same instance.
            if (ask.step == Collecting) story.horn = NewHorn();
        }
        Put(now, player.Account, story);
        return new()
        {
            ok = true, step = ask.step, storyFlowVersion = FlowVersion, inventoryRevision = story.revision, bagItems = story.Bag, grantedInstances = story.Granted,
            consumedItemId = cost, consumedNum = cost == "" ? 0 : 1, humanHave = story.human, humanNeed = Elements, tankHave = story.tank, tankNeed = Elements,
        };
    }

    /// <summary>The game wants it with one star and an affix.</summary>
    public static ItemInstance NewHorn() =>
        new(EventItem.Horn, 1, false, 0, 0) { instanceId = EquipmentIds.Next(), affixId = DataUtil.GetRandomAffixId(DataUtil.itemDataDic[EventItem.Horn].itemType) ?? "", affixStar = 1 };

    // ---- The two fights ----

    [Op(88)]
    public DzShadows? Shadows(Player player) => course.For(player.Account) is not { } now ? null : new()
    {
        stage = Of(now, player.Account).IsUnlocked ? 2 : 1,
        shadows = [new() { index = 0, mapId = "大地图", x = 83.5f, y = 31.5f }, new() { index = 1, shard = 1, mapId = "旧军医院B1", x = -5.5f, y = -9.5f }],
    };

    [Op(89)]
    public DzEngage Engage(Player player, FightReq ask)
    {
        var now = course.Need(player.Account);
        var story = Of(now, player.Account);
        // Index 0 is the marsh and needs exactly that step; any other index needs the hospital
        // step and the clue. A fight already won is refused, because winning has moved the step
        // on.
        if (ask.index == 0 ? story.step != Marsh : story.step != Hospital || !story.knowsHospital) throw new Refusal("残影已经消散");
        // Replaces the token of a fight that was left unfinished, so that one can no longer be
        // settled.
        story.token = Guid.NewGuid().ToString("N");
        Put(now, player.Account, story);
        return new() { ok = true, token = story.token };
    }

    /// <summary>Each token is settled once; asked again, the same comes back, with the things as they are now.</summary>
    [Op(90)]
    public DzResult Settle(Player player, FightReq ask)
    {
        var now = course.Need(player.Account);
        var story = Of(now, player.Account);
        bool isAgain = true;
        // The token serves as the request id. A replay skips the function, and story then still
        // holds what was loaded above, which is what the answer takes its bag from.
        var result = zone.Store.Once(player.Account, ask.token, () =>
        {
            if (ask.token != story.token) throw new Refusal("调查凭据已失效");
            isAgain = false;
            // Spent on defeat as well: the step stays, and a new try needs a new Engage.
            story.token = "";
            var settled = new DzResult { ok = ask.win, resultToken = ask.token, step = story.step, message = ask.win ? "调查胜利" : "调查失败，可以再来" };
            if (ask.win)
            {
                // Must be read before the step rises. A win in the marsh goes from 2 to 3, one in
                // the hospital from 4 to 5.
                bool isFirst = story.step == Marsh;
                settled.step = ++story.step;
                // The treasure is dug up once, not in each event.
                story.hasDug |= zone.Store.Get<TreasureArea.Dug>(player.Account) != null;
                (settled.dropItemId, settled.goldGranted, settled.expGranted) = isFirst ? (EventItem.WeakRemnant, 1000, 3000) : (EventItem.AngryRemnant, 1500, 4000);
                // The second win adds the treasure map only for an account that has not dug yet;
                // with the treasure gone, the map would lead to nothing.
                Hold(story, isFirst ? [EventItem.WeakRemnant] : story.hasDug ? [EventItem.AngryRemnant] : [EventItem.AngryRemnant, EventItem.TreasureMap]);
            }
            Put(now, player.Account, story);
            return settled;
        });
        (result.replay, result.treasureClaimed, result.storyFlowVersion) = (isAgain, story.hasDug, FlowVersion);
        (result.inventoryRevision, result.bagItems, result.grantedInstances) = (story.revision, story.Bag, story.Granted);
        return result;
    }

    // ---- The collection ----

    [Op(91)]
    public DzCollection Collect(Player player, ElementsReq ask)
    {
        var now = course.Need(player.Account);
        var story = Of(now, player.Account);
        string[] all = ["fire", "ice", "electric", "sound", "gas", "laser"];
        // Intersect drops unknown names and duplicates and keeps the order of the full list: fire,
        // fire and ice count as 2.
        string[] human = [.. all.Intersect(ask.humanAttrs)], tank = [.. all.Intersect(ask.tankAttrs)];
        (story.human, story.tank) = (human.Length, tank.Length);
        // Needs all six on both sides, 6 + 6 = 12. Before Collecting the counts are stored but
        // move nothing; once Done, a smaller report does not undo it.
        if (story.step == Collecting && human.Length + tank.Length == 2 * Elements) story.step = Done;
        Put(now, player.Account, story);
        return new()
        {
            step = story.step, complete = story.step == Done, have = human.Length + tank.Length, need = 2 * Elements, humanHave = human.Length, humanNeed = Elements,
            tankHave = tank.Length, tankNeed = Elements, humanAttrs = human, tankAttrs = tank, humanMissing = [.. all.Except(human)], tankMissing = [.. all.Except(tank)],
        };
    }

    [Op(93)]
    public DzRed? Red(Player player)
    {
        if (course.For(player.Account) is not { } now) return null;
        int step = Of(now, player.Account).step;
        return new() { step = step, red = step < Collecting };
    }
}
