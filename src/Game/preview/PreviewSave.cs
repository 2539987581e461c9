/*
 * Fills the player's save with data for previews. Begin loads the game data, starts a new save and
 * stocks it, with Load equipping each tank and Dress the first member. BeginDevour turns that same
 * save into one of an online account and adds guns, so Begin has to run first. BeginSkins and
 * BeginArena start with BeginDevour and then add skin cards or a ranking. They share SaveManager's
 * save and static online state, which they do not reset.
 */
namespace Vantor;

/// <summary>A save in which every list has something to show.</summary>
public static class PreviewSave
{
    /// <summary>
    /// Tanks are paired with members by index, so there must not be more Tanks than Members. With
    /// three for four, the last member gets none.
    /// </summary>
    static readonly string[] Members = ["main1", "main2", "main3", "maindog1"], Tanks = ["tank_wenshi", "tank_jipu", "tank_jiuhuche"], Parked = ["tank_tiezong", "no4", "no5", "no6"];

    public static void Begin()
    {
        // The data tables come first, because the lists below are filled from them.
        DataUtil.InitData();
        SaveManager.New(0);
        var save = SaveManager.GetSavePlayer()!;
        save.gold = 1234567;
        save.legend = 460;
        (save.locId, save.locX, save.locY) = (GameSetting.START_POS_LOC, GameSetting.START_POS_X, GameSetting.START_POS_Y);
        save.UpdateEventStat(SC_GameStart.Played, 1);
        foreach (string id in Members)
        {
            save.actors.Add(new ActorStat(id, 30));
            save.nameDic[id] = StringUtil.GetNameById(id);
        }
        for (int i = 0; i < Tanks.Length; i++)
        {
            // Tanks[i] serves as the tank's id in nameDic and in the actor's tankId, hence
            // idRandom: false.
            save.tanks.Add(new TankStat(Tanks[i], idRandom: false));
            (save.nameDic[Tanks[i]], save.actors[i].tankId) = (StringUtil.GetNameById(Tanks[i]), Tanks[i]);
        }
        foreach (string id in Parked)
        {
            save.tanks.Add(new TankStat(id, idRandom: false) { locId = "砂原车库", tankSituation = TankEquipSituation.Broken });
            save.nameDic[id] = StringUtil.GetNameById(id);
        }
        Dress(save.actors[0]);
        foreach (var tank in save.tanks) Load(tank);
        // This has to follow Load, which fills the items. The warehouse receives the same
        // ItemInstance objects as the last tank, not copies, so a change to one shows in both
        // places.
        save.warehouseList.AddRange(save.tanks[^1].items);
        foreach (var item in DataUtil.itemDataDic.Values) save.items.Add(new ItemInstance(item.id, 1, false, 0, 0));
        save.calls = [.. DataUtil.actorCallConfigDic.Keys];
        save.tujianEnemys.AddRange(DataUtil.enemyConfigDic.Keys);
        save.tujianItems.AddRange(DataUtil.itemDataDic.Keys);
        save.tujianAffixs.AddRange(DataUtil.affixDic.Keys);
        foreach (var wanted in DataUtil.GetWantedListByOrder().Take(8)) save.wantedRecords.Add(new(wanted.id, 28) { receiveGold = true });
        (save.killedEnmeyNum, save.meetLegendEnmeyNum, save.gamePastMinutes) = (12345, 678, 123 * 60 + 45);
        (save.killedLegendEnmeyNum1, save.killedLegendEnmeyNum2, save.killedLegendEnmeyNum3) = (321, 210, 99);
        foreach (var quest in Templates.All("Prefab/Task")) TaskHelper.AddTask(quest.Name);
        // The first two tasks stay as AddTask left them, so that both states occur.
        foreach (var quest in save.tasks.Skip(2)) quest.taskStat = TaskStat.Finished;
        foreach (string town in DataUtil.teleportDic.Keys) save.arrivedTownIdList.Add(town);
        // The remainder keeps the value between 0 and maxValue, and the + 1 prevents a division by
        // zero when maxValue is 0. With maxValue 10, index 3 gives 9 and index 4 gives 12 % 11 =
        // 1.
        foreach (var (index, renown) in DataUtil.renownConfigList.Index()) save.renownDic[renown.id] = 3 * index % (renown.maxValue + 1);
    }

    /// <summary>An account whose server allows devouring, and a gun with much to eat.</summary>
    public static void BeginDevour()
    {
        var save = SaveManager.GetSavePlayer()!;
        (SaveManager.OnlineMode, SaveManager.OnlineAccountId, SaveManager.SaveOwnerAccountId) = (true, 1, 1);
        (NetSession.AccountId, NetSession.ServerId, save.legend) = (1, EquipmentDevourOnline.Zone, 4600);
        var guns = Enumerable.Range(0, 18).Select(i =>
        {
            var gun = new ItemInstance("lqc_pao815", 1, false, 0, 0);
            // Four guns of every six get an affix, with a value from 5 down to 1: gun 0 gets 5,
            // gun 3 gets 2, gun 9 gets 1, while guns 4 and 5 stay plain.
            if (i % 6 < 4) gun.SetNewAffix(i < 2 ? BuffID.affix_shuangdan : DataUtil.GetRandomAffixId(gun.itemType), 5 - i % 5);
            return gun;
        });
        // The query is lazy, so the 18 guns are created here, and only once.
        save.items.InsertRange(0, guns);
        int id = 0;
        // The filter looks at each item when its turn comes, so an object reached twice, say
        // through the warehouse and through its tank, already has its id and keeps it. The ids
        // have to be set before Hold, whose levels refer to EQ-0 and EQ-4.
        foreach (var item in EquipmentDevourRules.Stores(save).SelectMany(store => store).Concat(EquipmentDevourRules.Equipped(save)).Where(item => item.instanceId == "")) item.instanceId = $"EQ-{id++}";
        EquipmentDevourOnline.Hold(save, new()
        {
            protocol = EquipmentDevourOnline.Status.Protocol, stones = 31, diamonds = 90, steps = [],
            levels = new() { ["EQ-0"] = 2, ["EQ-4"] = 1 },
        });
    }

    /// <summary>Nine cards, of which two are worn.</summary>
    public static void BeginSkins()
    {
        // This signs in account 1, the number that Hold and ownerAccountId use below.
        BeginDevour();
        (string Family, int Star, string Tank)[] cards =
            [("crimson", 5, "tank_xslm"), ("thunder", 4, "tank_ltcj"), ("thunder", 3, ""), ("desert", 3, ""), ("crimson", 2, ""), ("thunder", 2, ""), ("no6", 7, ""), ("desert", 1, ""), ("thunder", 1, "")];
        // The two worn cards, VS-0 and VS-1, agree with the entries of tanks in tankId and family.
        // Change them together.
        VehicleSkinClient.Hold(1, new()
        {
            ok = true, version = 1, ownerZone = 1, mergePolicyVersion = "1", mergeChanceByStars = WorldBossVehicleSkins.defaultMergeChances,
            skins = [.. cards.Select((card, i) => new WbVehicleSkin { id = $"VS-{i}", family = card.Family, star = card.Star, tankId = card.Tank, ownerAccountId = 1 })],
            tanks = [new() { tankId = "tank_xslm", chassis = "tank_xslm", family = "crimson" }, new() { tankId = "tank_ltcj", chassis = "tank_ltcj", family = "thunder" }],
        });
    }

    /// <summary>An account in the middle of the ranking. The first team is the live party.</summary>
    public static void BeginArena()
    {
        BeginDevour();
        var arena = VantorArenaPreview.GetInstance()!;
        arena.PrepareOnlineWorld();
        (string Name, int Score)[] teams = [("铁锅和他的狗", 2436), ("乌岭早睡队", 2180), ("石头", 1684), ("三门炮", 1650), ("欠条收藏家", 1212), ("砂原替补三队", 1200)];
        // The board is filled before onlineTeams[0] is used below. Index 2 is the player with
        // account 1 and the others get i + 2, which makes 2, 3, 1, 5, 6, 7. The player's 1684
        // stands in the board, in the team and in the last result, and lies between the tiers of
        // 1500 and 1800.
        arena.UpdateBoard(new()
        {
            score = 1684, remaining = 13, teams = [.. teams.Select((team, i) => new ArenaBoardEntry { accountId = i == 2 ? 1 : i + 2, name = team.Name, score = team.Score })],
            rewards = new()
            {
                weeklyWins = 7, weeklyTarget = 10, weeklyEnd = "2026-12-28", weeklyGold = 20000, weeklyFactors = 150, weeklyStones = 2, weeklyDiamonds = 60,
                monthlyEnd = "2027-01-01", monthlyDiamonds = 120,
                monthlyTiers = [new() { score = 2100, diamonds = 300 }, new() { score = 1800, diamonds = 200 }, new() { score = 1500, diamonds = 120 }, new() { score = 1200, diamonds = 60 }],
            },
        }, new() { opponent = "三门炮", outcome = VantorArenaLedger.Outcome.Win, score = 1684, delta = 12, rounds = 7, damage = 4210, received = 1830, report = "我方 超会×2　对手 会心一发×1" });
        var save = SaveManager.GetSavePlayer()!;
        // Begin left this tank Broken in the garage. It goes to the second member, out of the
        // garage and in order, before MakeTeamSnapshot is given the save. First throws when no
        // tank has this dipanId.
        var skinned = save.tanks.First(tank => tank.dipanId == "no6");
        (save.actors[1].tankId, skinned.locId, skinned.tankSituation) = (skinned.id, "", TankEquipSituation.OK);
        (arena.onlineTeams[0].snapshot, arena.onlineTeams[0].skins) = (VantorArenaPreview.MakeTeamSnapshot(save), [new() { tankId = skinned.id, family = "no6", star = 5 }]);
    }

    /// <summary>Some parts of each kind, an armour pack, tools and shells.</summary>
    static void Load(TankStat tank)
    {
        tank.itemMax = 18;
        // Up to three items of each type go into the hold, and up to twelve kinds of shell into
        // ammos.
        foreach (var kind in DataUtil.itemDataDic.Values.Where(data => DataUtil.IsTankItem(data.itemType)).GroupBy(data => data.itemType))
            (kind.Key == ItemType.TankAmmo ? tank.ammos : tank.items).AddRange(kind.Take(kind.Key == ItemType.TankAmmo ? 12 : 3).Select(data => new ItemInstance(data.id, 1, false, 0, 0)));
        // The second filter counts only the equipment left by the first, so the 2nd, 5th, 8th
        // piece and so on get an affix.
        foreach (var item in tank.items.Where(item => DataUtil.IsTankEquip(item.itemType)).Where((_, i) => i % 3 == 1)) item.SetNewAffix(DataUtil.GetRandomAffixId(item.itemType), 4);
        tank.holeTypes = [TankWeaponType.Main, TankWeaponType.Second, TankWeaponType.Second, TankWeaponType.Special, TankWeaponType.Special];
        // ToArray completes the list of holes before the loop writes into them.
        foreach (var (_, slot, type) in TankGear.Holes(tank).ToArray())
        {
            // The longest names of all.
            var longest = DataUtil.itemDataDic.Values.Where(data => data.itemType == type).MaxBy(data => StringUtil.GetNameById(data.id).Length)!;
            tank.holes[slot] = new ItemInstance(longest.id, 1, false, 0, 0);
            // The value grows with the slot: slot 0 gets 2 and slot 4 gets 10.
            tank.holes[slot]!.SetNewAffix(DataUtil.GetRandomAffixId(type), 2 * slot + 2);
        }
        // It must carry all that.
        string engine = DataUtil.itemDataDic.Values.Where(data => data.itemType == ItemType.TankEngine).MaxBy(data => data.value)!.id;
        tank.engine[0] = new ItemInstance(engine, 1, false, 0, 0);
        (tank.holes[0]!.tankSituation, tank.engine[0]!.tankSituation) = (TankEquipSituation.Broken, TankEquipSituation.Injure);
        // GetSpMax is asked last, when weapons and engine are in place.
        tank.sp = tank.GetSpMax();
    }

    /// <summary>Two weapons and all gear but one piece, with the stars of old hunters.</summary>
    static void Dress(ActorStat member)
    {
        // The loop stops before the last slot and skips slot 2, as well as a slot for which no
        // item fits.
        for (int slot = 0; slot < HumanGear.Slots - 1; slot++)
        {
            // The cast ties slots to the numeric values of ItemType: slot 3 becomes 6. Reordering
            // that enum would put the wrong kind of gear into the slots.
            var type = slot < HumanGear.WeaponSlots ? ItemType.HumanWeapon : (ItemType)(slot + 3);
            var fitting = DataUtil.itemDataDic.Values.Where(data => data.itemType == type && data.IsPropMeet(HumanGear.ProfessionOf(member))).ToList();
            if (slot == 2 || fitting.Count == 0) continue;
            // This takes the item at index 3 + slot, or the last one when there are fewer. Slot 1
            // asks for index 4, but gets index 2 when only three items fit.
            var item = new ItemInstance(fitting[Math.Min(fitting.Count - 1, 3 + slot)].id, 1, false, 0, 0);
            if (slot % 2 == 0) item.SetNewAffix(DataUtil.GetRandomAffixId(type), 3 + slot);
            member.equiped[slot] = item;
        }
    }
}
