using System.Reflection;

namespace Vantor;

/// <summary>Shows any panel, map or battle, for pictures: with a rich save and with long sample texts.</summary>
public static class Preview
{
    const string LongText = "经历了一周的调查，追猎与讨伐，我们终于阻止了断章之影对废土造成严重破坏，大家辛苦了。讨伐已经告一段落，但事情似乎还没结束，去广场上看看吧！";

    /// <summary>False when there is no such panel.</summary>
    public static bool OpenPanel(string name)
    {
        if (name is nameof(LoginPanel) or nameof(HotfixUpdatePanel))
        {
            // At the title; nobody answers them.
            Scenes.Load(SceneID.Title);
            Scenes.SceneLoaded += _ => TitleManager.instance.StartRoutine(Open());
            return true;
        }
        IEnumerable<Wait> Open()
        {
            yield return Wait.Frame;
            TitleManager.instance.Opening.ShowLogos();
            if (name == nameof(LoginPanel)) TitleManager.instance.Opening.OpenForm(); else HotfixUpdatePanel.ShowGate();
        }
        if (typeof(Panel).Assembly.GetType("Vantor." + name) is not { } type || !type.IsSubclassOf(typeof(Panel))) return false;
        InWorld(() => ShowWhenReady(type));
        return true;
    }

    /// <summary>The hero alone, with this weapon as his first one, against somebody who bears much. "WEAPON/CHASSIS" gives him another tank, "WEAPON/FAMILY" one in its skin.</summary>
    public static bool OpenAttack(string name)
    {
        string itemId = name.Split('/')[0], tankName = name[itemId.Length..].TrimStart('/');
        if (PrefabUtil.GetEnemyGroupObj("EG_20003") is not { } enemies) return false;
        InWorld(() => Fight(enemies));
        if (!DataUtil.TryGetItemData(itemId, out var item)) return false;
        var save = SaveManager.GetSavePlayer()!;
        save.actors.RemoveRange(1, save.actors.Count - 1);
        if (tankName != "" && !TakeTank(tankName, save)) return false;
        var (weapon, tank) = (new ItemInstance(itemId, 1, false, 0, 0), save.tanks[0]);
        if (!DataUtil.IsTankWeapon(item.itemType))
        {
            (save.actors[0].tankId, save.actors[0].equiped[0]) = ("", weapon);
            return true;
        }
        var kind = Enum.GetValues<TankWeaponType>().First(type => DataUtil.IsMatchItemTypeAndHoleType(item.itemType, type));
        int slot = Array.FindIndex(BattlePoints.OfTank(tank.dipanId)!.Holes, hole => hole.ContainsKey(kind.ToString()));
        tank.holes = new ItemInstance?[tank.holes.Length];
        (tank.holes[slot], tank.holeTypes[slot]) = (weapon, kind);
        return true;
    }

    static bool TakeTank(string name, SavePlayer save)
    {
        if (DataUtil.tankConfigDic.Keys.FirstOrDefault(id => id == name || WorldBossVehicleSkins.Family(id) == name) is not { } chassis) return false;
        save.tanks[0] = new TankStat(chassis, idRandom: false);
        save.actors[0].tankId = chassis;
        if (chassis != name || chassis == "no6") WorldBossVehicleSkins.sample = new() { id = name, family = name, tankId = chassis, star = 7 };
        return true;
    }

    public static bool OpenBattle(string group)
    {
        if (group == "arena") { InWorld(FightPlayers); return true; }
        if (PrefabUtil.GetEnemyGroupObj(group) is not { } enemies) return false;
        InWorld(() => Fight(enemies));
        return true;
    }

    static IEnumerable<Wait> Fight(Entity enemies)
    {
        yield return Wait.Until(() => !BlackPanel.instance.Entity.Shown);
        GameManager.instance.OnBattleForEnemyGroup(enemies);
    }

    /// <summary>The party against itself, as a ranked match.</summary>
    static IEnumerable<Wait> FightPlayers()
    {
        yield return Wait.Until(() => !BlackPanel.instance.Entity.Shown);
        PreviewSave.BeginArena();
        var team = VantorArenaPreview.GetInstance()!.onlineTeams[0];
        VantorArenaPreview.GetInstance()!.Enter(new(VantorArenaLedger.DayOf(GameTime.UtcNow), team, team, team.score, team.score, Tactic: 0));
    }

    static void InWorld(Func<IEnumerable<Wait>> steps)
    {
        PreviewSave.Begin();
        Scenes.Load(SceneID.Game);
        Scenes.SceneLoaded += Begin;

        void Begin(string scene)
        {
            Scenes.SceneLoaded -= Begin;
            CanvasManager.instance.StartRoutine(steps());
        }
    }

    /// <summary>A map at its first anchor, or at another one: "砂原/主角家". False when there is no such place.</summary>
    public static bool OpenMap(string name)
    {
        string[] place = name.Split('/', 2);
        PreviewSave.Begin();
        var map = PrefabUtil.GetGameSceneObj(place[0]);
        if (map == null || MapAnchors.Of(map).Where(anchor => place.Length < 2 || anchor.Name == place[1]).ToArray() is not [var anchor, ..]) return false;
        var save = SaveManager.GetSavePlayer()!;
        foreach (var member in save.actors) member.tankId = "";
        (save.locId, save.locX, save.locY) = (place[0], anchor.Position.X, anchor.Position.Y);
        Scenes.Load(SceneID.Game);
        return true;
    }

    static IEnumerable<Wait> ShowWhenReady(Type type)
    {
        yield return Wait.Until(() => !BlackPanel.instance.Entity.Shown);
        if (type == typeof(EquipmentDevourWindow))
        {
            PreviewSave.BeginDevour();
            EquipmentDevourWindow.Open(null);
            yield break;
        }
        if (type == typeof(ArenaPanel)) PreviewSave.BeginArena();
        var panel = (Panel)CanvasManager.instance.Entity.GetAll<Panel>().First(panel => panel.GetType() == type);
        GameManager.instance.isPause = true;
        // A panel inside another one is only seen together with it.
        for (var above = panel.Entity.Parent; above?.Get<Panel>() is { } outer; above = above.Parent)
        {
            Call(outer);
            // A list below another one has no cursor.
            MenuPanel.instance.activeUI = null;
            (outer as PagedListPanel)?.RefreshCursor();
        }
        if (type == typeof(ChoicePanel)) Call(AsidePanel.instance);
        Call(panel);
    }

    /// <summary>Calls "Open" with a sample for each argument.</summary>
    static void Call(Panel panel)
    {
        var open = panel.GetType().GetMethods().FirstOrDefault(method => method.Name == "Open" && !method.IsStatic);
        open?.Invoke(panel, [.. open.GetParameters().Select(Sample)]);
        panel.Entity.Show();
    }

    static object? Sample(ParameterInfo parameter)
    {
        var type = parameter.ParameterType;
        var save = SaveManager.GetSavePlayer()!;
        if (type == typeof(string)) return parameter.Name switch
        {
            "content" => LongText,
            "tankId" => save.tanks[0].id,
            "wantedId" => "Wanted_0003",
            "awardItemId" => "hf_zhangyushao",
            _ => "镇长巴斯",
        };
        if (type == typeof(int)) return parameter.Name switch { "gold" => 120, "maxNum" => 48, _ => 0 };
        if (type == typeof(List<LiftData>)) return Enumerable.Range(1, 10).Select(i => new LiftData { id = i + "F" }).ToList();
        if (type == typeof((int, int))) return (0, 3);
        if (type == typeof(List<string>)) return WaresOf(parameter.Member.ReflectedType!);
        if (type == typeof(List<IdValue>)) return new List<IdValue> { new("hf_0002", 3), new("hb_0002", 2), new("chanzi", 5), new("hf_0003", 1) };
        if (type == typeof(bool)) return parameter.Name != "isFree";
        if (type == typeof(Action)) return () => { };
        if (type == typeof(Action<string, int, string>)) return (string _, int _, string _) => { };
        if (type == typeof(ScriptScreen)) return SampleScreen();
        if (type == typeof(Sprite)) return Sprite.All("Image/Portrait").FirstOrDefault() ?? Sprite.Get("Image/ActorHead/main1");
        if (type == typeof(TaskInstance)) return save.tasks[0];
        if (type == typeof(ActorStat)) return save.actors[0];
        if (type == typeof(TankStat)) return save.tanks[0];
        if (type == typeof(ItemInstance)) return save.tanks[0].items.Find(item => item.itemType == KindFor(parameter.Member.ReflectedType!)) ?? save.items.FirstOrDefault();
        if (type == typeof((List<RepairListItem>, int, int))) return save.GetRepairListPage(0, 8);
        if (type == typeof(List<ChoiceItem>) && parameter.Member.ReflectedType == typeof(YesNoPanel)) return new List<ChoiceItem> { new("是", () => { }), new("不是", () => { }) };
        if (type == typeof(List<ChoiceItem>)) return new List<ChoiceItem> { new("那个装置在哪里？", () => { }), new("谢谢您救了我", () => { }), new("离开", () => { }) };
        if (type == typeof(AreaConfig)) return SampleArea();
        if (type == typeof((List<EnemyListItem>, int, int))) return SampleArea().GetEnemyListPage(0, 8);
        if (type == typeof(ItemType)) return KindFor(parameter.Member.ReflectedType!);
        if (type == typeof(TankItemSellType)) return TankItemSellType.TankItem;
        if (type == typeof(ItemLsitOpenType)) return ItemLsitOpenType.BaoguoEquip;
        if (type == typeof(EnemyLsitOpenType)) return EnemyLsitOpenType.Youdi;
        return type.IsValueType ? Activator.CreateInstance(type) : null;
    }

    static ScriptScreen SampleScreen() => new()
    {
        title = "好友", tabs = ["朋友", "想认识你"], purse = "钻石", sum = "1234567", input = "他叫什么？回车", keys = ["A 选择", "Y 删除"],
        rows = [.. Enumerable.Range(1, 12).Select(i => new ScriptRow { name = "铁锅" + i, value = i < 4 ? "在线" : "离线", head = "铁锅" + i, note = "在线", text = "一起赶过路的人。\n\n他在线的时候，\n你们可以私聊。" })],
    };

    /// <summary>Three of each kind that such a shop sells.</summary>
    static List<string> WaresOf(Type shop)
    {
        return [.. DataUtil.itemDataDic.Values.Where(IsSold).GroupBy(data => data.itemType).OrderByDescending(kind => DataUtil.IsEquip(kind.Key)).SelectMany(kind => kind.Take(3)).Select(data => data.id)];

        bool IsSold(ItemData data) =>
            shop.Name == nameof(TankAmmoBuyPanel) ? data.itemType == ItemType.TankAmmo
            : shop.Name == nameof(TankShopBuyPanel) ? ItemUtil.IsTankItem(data.itemType)
            : ItemUtil.IsHumanItem(data.itemType);
    }

    /// <summary>What a panel of equipment is about.</summary>
    static ItemType KindFor(Type panel) => panel.Name switch
    {
        nameof(TankEquipWeaponPanel) or nameof(ItemToTankAPanel) => ItemType.TankMain,
        nameof(TankEquipCEPanel) or nameof(ItemToTankBPanel) or nameof(UpgradeEnginePanel) => ItemType.TankEngine,
        nameof(TankSelectPanel) => ItemType.TankArmor,
        _ => ItemType.HumanHelmet,
    };

    /// <summary>All enemies of the game live here.</summary>
    static AreaConfig SampleArea()
    {
        var area = new Entity("Area").Add<AreaConfig>();
        area.enemyGroupList = [.. DataUtil.enemyGroupList.Select(group => new AreaEnemyConfig { enemyGroup = group })];
        return area;
    }
}

/// <summary>A save in which every list has something to show.</summary>
public static class PreviewSave
{
    static readonly string[] Members = ["main1", "main2", "main3", "maindog1"], Tanks = ["tank_wenshi", "tank_jipu", "tank_jiuhuche"], Parked = ["tank_tiezong", "no4", "no5", "no6"];

    public static void Begin()
    {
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
        foreach (var quest in save.tasks.Skip(2)) quest.taskStat = TaskStat.Finished;
        foreach (string town in DataUtil.teleportDic.Keys) save.arrivedTownIdList.Add(town);
        foreach (var (renown, index) in DataUtil.renownConfigList.Select((renown, index) => (renown, index))) save.renownDic[renown.id] = 3 * index % (renown.maxValue + 1);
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
            if (i % 6 < 4) gun.SetNewAffix(i < 2 ? BuffID.affix_shuangdan : DataUtil.GetRandomAffixId(gun.itemType), 5 - i % 5);
            return gun;
        });
        save.items.InsertRange(0, guns);
        int id = 0;
        foreach (var item in EquipmentDevourRules.Stores(save).SelectMany(store => store).Concat(EquipmentDevourRules.Equipped(save))) item.instanceId = $"EQ-{id++}";
        EquipmentDevourOnline.Hold(save, new()
        {
            protocol = EquipmentDevourOnline.Status.Protocol, stones = 31, diamonds = 90, steps = [],
            levels = new() { ["EQ-0"] = 2, ["EQ-4"] = 1 },
        });
    }

    /// <summary>An account in the middle of the ranking. The first team is the live party.</summary>
    public static void BeginArena()
    {
        BeginDevour();
        var arena = VantorArenaPreview.GetInstance()!;
        arena.PrepareOnlineWorld();
        (string Name, int Score)[] teams = [("铁锅和他的狗", 2436), ("乌岭早睡队", 2180), ("石头", 1684), ("三门炮", 1650), ("欠条收藏家", 1212), ("砂原替补三队", 1200)];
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
        arena.onlineTeams[0].snapshot = VantorArenaPreview.MakeTeamSnapshot(SaveManager.GetSavePlayer()!);
    }

    /// <summary>Some parts of each kind, an armour pack, tools and shells.</summary>
    static void Load(TankStat tank)
    {
        tank.itemMax = 18;
        foreach (var kind in DataUtil.itemDataDic.Values.Where(data => DataUtil.IsTankItem(data.itemType)).GroupBy(data => data.itemType))
            (kind.Key == ItemType.TankAmmo ? tank.ammos : tank.items).AddRange(kind.Take(kind.Key == ItemType.TankAmmo ? 12 : 3).Select(data => new ItemInstance(data.id, 1, false, 0, 0)));
        foreach (var item in tank.items.Where(item => DataUtil.IsTankEquip(item.itemType)).Where((_, i) => i % 3 == 1)) item.SetNewAffix(DataUtil.GetRandomAffixId(item.itemType), 4);
        tank.holeTypes = [TankWeaponType.Main, TankWeaponType.Second, TankWeaponType.Second, TankWeaponType.Special, TankWeaponType.Special];
        foreach (var (_, slot, type) in TankGear.Holes(tank).ToArray())
        {
            // The longest names of all.
            var longest = DataUtil.itemDataDic.Values.Where(data => data.itemType == type).MaxBy(data => StringUtil.GetNameById(data.id).Length)!;
            tank.holes[slot] = new ItemInstance(longest.id, 1, false, 0, 0);
            tank.holes[slot]!.SetNewAffix(DataUtil.GetRandomAffixId(type), 2 * slot + 2);
        }
        // It must carry all that.
        string engine = DataUtil.itemDataDic.Values.Where(data => data.itemType == ItemType.TankEngine).MaxBy(data => data.value)!.id;
        tank.engine[0] = new ItemInstance(engine, 1, false, 0, 0);
        (tank.holes[0]!.tankSituation, tank.engine[0]!.tankSituation) = (TankEquipSituation.Broken, TankEquipSituation.Injure);
        tank.sp = tank.GetSpMax();
    }

    /// <summary>Two weapons and all gear but one piece, with the stars of old hunters.</summary>
    static void Dress(ActorStat member)
    {
        for (int slot = 0; slot < HumanGear.Slots - 1; slot++)
        {
            var type = slot < HumanGear.WeaponSlots ? ItemType.HumanWeapon : (ItemType)(slot + 3);
            var fitting = DataUtil.itemDataDic.Values.Where(data => data.itemType == type && data.IsPropMeet(HumanGear.ProfessionOf(member))).ToList();
            if (slot == 2 || fitting.Count == 0) continue;
            var item = new ItemInstance(fitting[Math.Min(fitting.Count - 1, 3 + slot)].id, 1, false, 0, 0);
            if (slot % 2 == 0) item.SetNewAffix(DataUtil.GetRandomAffixId(type), 3 + slot);
            member.equiped[slot] = item;
        }
    }
}
