/*
 * Puts the running game into a made-up state so that one panel, map or battle can be looked at
 * without playing up to it. The Open methods turn a name into a routine of steps; InWorld builds a
 * fresh save with PreviewSave.Begin, asks for the game scene and starts the routine once that
 * scene has loaded. The routines wait for the black panel to go, add further sample state, then
 * call the game's own code or play the part of its server. They share the current save and the
 * game's static instances, so PreviewSave.Begin has to run before the other PreviewSave methods,
 * which change the save it made.
 */
using System.Reflection;
using System.Text.Json.Nodes;

namespace Vantor;

/// <summary>Shows any panel, map or battle, for pictures: with a rich save and with long sample texts.</summary>
public static class Preview
{
    const string LongText = "经历了一周的调查，追猎与讨伐，我们终于阻止了断章之影对废土造成严重破坏，大家辛苦了。讨伐已经告一段落，但事情似乎还没结束，去广场上看看吧！";

    /// <summary>The hunters' terminal, from which keys lead to every window of downloaded code.</summary>
    const string Terminal = "Terminal";
    /// <summary>What the game would download from a server.</summary>
    public static byte[] Scripts { get; set; } = [];

    /// <summary>Decides the world boss's shields and what breaking them brings.</summary>
    public static int BossSeed { get; set; } = 7;

    /// <summary>False when there is no such panel.</summary>
    public static bool OpenPanel(string name)
    {
        // Tested before the type lookup below, because this name stands for a series of steps and
        // not for a class derived from Panel.
        if (name == Terminal) { InWorld(OpenTerminal); return true; }
        if (PreviewTitle.Open(name)) return true;
        // The name must be that of a class in the Vantor namespace and in the assembly of Panel.
        // IsSubclassOf is false for Panel itself, so "Panel" is turned down as well.
        if (typeof(Panel).Assembly.GetType("Vantor." + name) is not { } type || !type.IsSubclassOf(typeof(Panel))) return false;
        // This only sets things going. True means that the name was accepted; the panel appears
        // later, when the scene has loaded and the routine has run.
        InWorld(() => ShowWhenReady(type));
        return true;
    }

    /// <summary>The hero alone, with this weapon as his first one, against somebody who bears much. "WEAPON/CHASSIS" gives him another tank, "WEAPON/FAMILY" one in its skin.</summary>
    public static bool OpenAttack(string name)
    {
        // "WEAPON/CHASSIS" is cut after the first part: the rest is "/CHASSIS", and the trim takes
        // the slash away. With no slash the rest is empty, and the tank from the save stays.
        string itemId = name.Split('/')[0], tankName = name[itemId.Length..].TrimStart('/');
        if (PrefabUtil.GetEnemyGroupObj("EG_20003") is not { } enemies) return false;
        // Has to come before the lines below, since it fills the item data and makes the save they
        // work on. The fight itself starts only after the scene has loaded, so it finds the hero
        // as they leave him.
        InWorld(() => Fight(enemies));
        if (!DataUtil.TryGetItemData(itemId, out var item)) return false;
        var save = SaveManager.GetSavePlayer()!;
        // Keeps only the first member. With the four of PreviewSave, three are removed from index
        // 1 on.
        save.actors.RemoveRange(1, save.actors.Count - 1);
        if (tankName != "" && !TakeTank(tankName, save)) return false;
        // The tank is read after TakeTank, which may have put another one into this place.
        var (weapon, tank) = (new ItemInstance(itemId, 1, false, 0, 0), save.tanks[0]);
        // A weapon for people goes into the hero's first slot, and his tank is taken from him so
        // that he fights on foot with it.
        if (!DataUtil.IsTankWeapon(item.itemType))
        {
            (save.actors[0].tankId, save.actors[0].equiped[0]) = ("", weapon);
            return true;
        }
        // A tank weapon needs a hole of its kind. The first kind that accepts the item type is
        // looked up by its name among the holes of the chassis, so the chassis must have such a
        // hole.
        var kind = Enum.GetValues<TankWeaponType>().First(type => DataUtil.IsMatchItemTypeAndHoleType(item.itemType, type));
        int slot = Array.FindIndex(BattlePoints.OfTank(tank.dipanId)!.Holes, hole => hole.ContainsKey(kind.ToString()));
        // A new array of the same length empties the other holes, which leaves this weapon as the
        // only one mounted.
        tank.holes = new ItemInstance?[tank.holes.Length];
        (tank.holes[slot], tank.holeTypes[slot]) = (weapon, kind);
        return true;
    }

    /// <summary>
    /// Replaces the first tank by a new one and seats the hero in it. False when the name is
    /// neither a chassis nor a family, and then nothing has changed.
    /// </summary>
    static bool TakeTank(string name, SavePlayer save)
    {
        if (DataUtil.tankConfigDic.Keys.FirstOrDefault(id => id == name || WorldBossVehicleSkins.Family(id) == name) is not { } chassis) return false;
        save.tanks[0] = new TankStat(chassis, idRandom: false);
        save.actors[0].tankId = chassis;
        // A name that differs from the chassis found was a family, so the tank gets a sample skin.
        // For "no6" chassis and family have the same name and the comparison cannot tell them
        // apart, so it is named here and gets the skin too.
        if (chassis != name || chassis == "no6") WorldBossVehicleSkins.sample = new() { id = name, family = name, tankId = chassis, star = 7 };
        return true;
    }

    /// <summary>
    /// Fixed names are tried first; any other name is taken as an enemy group, and false means
    /// there is none. The enemies of the shadow fights are built inside the lambdas, so only after
    /// the scene has loaded.
    /// </summary>
    public static bool OpenBattle(string group)
    {
        if (group == "arena") { InWorld(FightPlayers); return true; }
        if (group == "boss") { InWorld(FightWorldBoss); return true; }
        if (group == "boss/mate") { InWorld(FollowMateToBoss); return true; }
        if (group is "marsh" or "hospital") { InWorld(() => FightShadow(WorldBossRemnant.Build(group == "hospital"))); return true; }
        if (group == "shadow") { InWorld(() => FightShadow(WorldBossEnergyFight.Build(WbEnergyContent.Load().monster))); return true; }
        const string withMate = "/mate";
        // "EG_20003/mate" becomes the group "EG_20003" fought as a guest. "boss/mate" ends the
        // same way, which is why it is dealt with above, before this test.
        bool isCalled = group.EndsWith(withMate, StringComparison.Ordinal);
        if (PrefabUtil.GetEnemyGroupObj(isCalled ? group[..^withMate.Length] : group) is not { } enemies) return false;
        InWorld(() => isCalled ? FollowMate(enemies) : Fight(enemies));
        return true;
    }

    /// <summary>
    /// Wraps the single enemy in a group made at run time, so that it can take the same way into
    /// battle as a group from a prefab.
    /// </summary>
    static IEnumerable<Wait> FightShadow(EnemyConfig shadow) => Fight(RuntimeEnemyGroup.Build(BattleSpec.New().Add(shadow.id, 0, 0, 0))!);

    /// <summary>As a guest in the battle of a mate, whose party is the same. Each enemy attacks once, then the party is asked.</summary>
    static IEnumerable<Wait> FollowMate(Entity enemies)
    {
        // The game scene starts under a black panel. The steps go on only when it is hidden, as in
        // the other routines here.
        yield return Wait.Until(() => !BlackPanel.instance.Entity.Shown);
        // The host's account differs from the player's own, which is set to 1 below. That makes
        // the player the guest, and the frames further down come from somebody else.
        const int room = 1, host = 2;
        NetSession.AccountId = 1;
        TeamBattleClient.OnInvitedToBattle(room, host, "铁锅");
        (BattleParam.encounterEnemyGroup, BattleParam.isBoss) = (enemies, false);
        // This call is given no group, so the enemies are put into BattleParam first. The ids and
        // places it returns go to the guest in the setup frame.
        var (ids, places) = BattleManager.BuildTentativeEnemiesInfo();
        // Messages are written as JSON and handed to OnFrame just as if they had arrived from the
        // host, so the guest's own handling of them is what runs.
        TeamBattleClient.OnFrame(TeamBattleClient.TSetup, room, WireJson.Write(new SetupPayload
        {
            accountId = host, enemyPrefab = enemies.Name, team = CloudSaveSerializer.SerializeTeamSnapshot(SaveManager.GetSavePlayer()), enemies = ids, enemyPos = places,
        }));
        List<Battler> attackers = [];
        // The condition also stores what it finds. As long as there is no battle the list is empty
        // and the wait goes on; when it ends, attackers holds the enemies in the battle.
        yield return Wait.Until(() => (attackers = BattleManager.GetInstance()?.battlers.FindAll(unit => unit.battlerTeam == BattlerTeam.Enemy) ?? []).Count > 0);
        // Uses the first action of each enemy and passes over those that have none. The target is
        // written as account and member, here "2:main1".
        foreach (var enemy in attackers)
            if (enemy.enemyConfig?.enemyActionObj is [var attack, ..])
                Tell(new() { kind = "enemy", who = TeamBattleClient.WhoOf(enemy), arg = attack.Name, targets = $"{host}:main1" });
        Tell(new() { kind = "cmdOpen" });

        static void Tell(ActPayload act) => TeamBattleClient.OnFrame(TeamBattleClient.TAct, room, WireJson.Write(act));
    }

    /// <summary>The same against the world boss: his shield is broken, one member is frozen, and the party has a benefit.</summary>
    static IEnumerable<Wait> FollowMateToBoss()
    {
        yield return Wait.Until(() => !BlackPanel.instance.Entity.Shown);
        PreviewSave.BeginDevour();
        // The account was changed just above, and a login ends any fight, so a frame has to pass
        // before the invitation.
        yield return Wait.Frame;
        const int room = 1, host = 2;
        // Goes up with each State call, so the three states below carry the revisions 1, 2 and 3.
        int revision = 0;
        string party = CloudSaveSerializer.SerializeTeamSnapshot(SaveManager.GetSavePlayer());
        TeamBattleClient.OnInvitedToBattle(room, host, "铁锅");
        // The boss's requests are answered from memory by this client. It is set before the setup
        // frame, so it is in place when the battle begins.
        WorldBossFeature.Instance!.api = PreviewBoss.Client();
        Tell(TeamBattleClient.TSetup, new SetupPayload { accountId = host, team = party, worldBoss = PreviewBoss.StartOfTeam });
        // Without a battle the left side is null, which is not true, so the wait covers both the
        // missing battle and the missing boss.
        yield return Wait.Until(() => BattleManager.GetInstance()?.battlers.Exists(WorldBossBattle.IsFixed) == true);
        string boss = TeamBattleClient.WhoOf(BattleManager.instance.battlers.Find(WorldBossBattle.IsFixed));
        // From here the order tells the story: round 3 begins with the shield at 1, the boss casts
        // and main1 is frozen, the shield breaks without damage, the benefit appears, a hit
        // reaches the body, and the party is asked.
        Tell(TeamBattleClient.TTurnStart, new TurnPayload { turnNum = 3 });
        State(shield: 1, WbBreakBenefit.None);
        Tell(TeamBattleClient.TAct, new ActPayload { kind = "worldBossCast", who = boss, arg = "2", targets = $"{host}:main1" });
        State(shield: 1, WbBreakBenefit.None, $"{host}:main1");
        Hit(WbHitKind.ShieldBroken, 0);
        State(shield: 0, WbBreakBenefit.Burst, $"{host}:main1");
        Hit(WbHitKind.Body, 1500);
        Tell(TeamBattleClient.TAct, new ActPayload { kind = "cmdOpen" });

        void State(int shield, WbBreakBenefit benefit, params string[] frozen) => Tell(TeamBattleClient.TAct, new ActPayload
        {
            kind = "worldBossState", who = boss, arg = WireJson.Write(new WbMechanicFrame
            {
                sessionId = PreviewBoss.StartOfTeam.sessionId!, round = 3, shield = shield, property = (int)AttackProperty.Ice, benefitKind = (int)benefit, benefitRevision = ++revision, frozen = frozen,
            }),
        });
        // The boss's life is counted from full for each call and not carried over. The broken
        // shield with 0 damage reports 600000, and the hit of 1500 reports 598500.
        void Hit(WbHitKind kind, int damage) => Tell(TeamBattleClient.TDamage, new DamagePayload
        {
            who = boss, atk = $"{host}:main2", wbKind = (int)kind, wbProperty = (int)AttackProperty.Ice, dmg = damage, hp = (int)PreviewBoss.StartOfTeam.bossData!.curHp - damage,
        });
        static void Tell(int type, object body) => TeamBattleClient.OnFrame(type, room, WireJson.Write(body));
    }

    static IEnumerable<Wait> OpenTerminal()
    {
        yield return Wait.Until(() => !BlackPanel.instance.Entity.Shown);
        PreviewSave.BeginDevour();
        // The sample answers are set before the scripts run, so that they are there for what the
        // scripts ask while starting. The menu is requested last, when the scripts are in place.
        HotfixBridge.sampleAnswers = PreviewAnswers.To;
        HotfixBootstrap.Run(Scripts, "");
        PreviewAnswers.Chat();
        HotfixBridge.RequestUi("menu", "");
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
        VantorArenaPreview.GetInstance()!.Practise();
    }

    /// <summary>Against a server that confirms everything.</summary>
    static IEnumerable<Wait> FightWorldBoss()
    {
        yield return Wait.Until(() => !BlackPanel.instance.Entity.Shown);
        PreviewSave.BeginDevour();
        // A login ends any fight.
        yield return Wait.Frame;
        WorldBossBattle.Begin(PreviewBoss.Client(), PreviewBoss.Start, inTeam: false);
    }

    /// <summary>
    /// Makes the save at once but calls steps only after the scene has loaded, so the routine may
    /// use the canvas and managers of that scene. Callers can still change the save between this
    /// call and the load.
    /// </summary>
    static void InWorld(Func<IEnumerable<Wait>> steps)
    {
        PreviewSave.Begin();
        Scenes.Load(SceneID.Game);
        // Added after the request to load, which works because the scene finishes loading later.
        Scenes.SceneLoaded += Begin;

        void Begin(string scene)
        {
            // Taken off first, so that it runs once. Otherwise the next scene, such as the battle
            // that the steps open, would start the same steps again.
            Scenes.SceneLoaded -= Begin;
            CanvasManager.instance.StartRoutine(steps());
        }
    }

    /// <summary>A map at its first anchor, or at another one: "砂原/主角家". False when there is no such place.</summary>
    /// <param name="name">"/event" at its end puts the figures of the world event on it.</param>
    public static bool OpenMap(string name)
    {
        const string withEvent = "/event";
        if (name.EndsWith(withEvent, StringComparison.Ordinal))
        {
            // "砂原/主角家/event" is opened as "砂原/主角家" by a second call. The event is joined only if
            // that place exists, so a wrong name leaves no handler behind.
            if (!OpenMap(name[..^withEvent.Length])) return false;
            Scenes.SceneLoaded += Begin;
            return true;
        }
        // Splits at the first slash only, so an anchor's name may itself contain slashes.
        string[] place = name.Split('/', 2);
        PreviewSave.Begin();
        var map = PrefabUtil.GetGameSceneObj(place[0]);
        // With no anchor named, each one passes the filter and the pattern takes the first. A
        // missing map, a map without anchors and an unknown anchor all give false, and no scene is
        // loaded.
        if (map == null || MapAnchors.Of(map).Where(anchor => place.Length < 2 || anchor.Name == place[1]).ToArray() is not [var anchor, ..]) return false;
        var save = SaveManager.GetSavePlayer()!;
        // The party goes on foot. This and the place are written into the save before the game
        // scene is asked for.
        foreach (var member in save.actors) member.tankId = "";
        (save.locId, save.locX, save.locY) = (place[0], anchor.Position.X, anchor.Position.Y);
        Scenes.Load(SceneID.Game);
        return true;

        static void Begin(string scene)
        {
            Scenes.SceneLoaded -= Begin;
            CanvasManager.instance.StartRoutine(JoinEvent());
        }
    }

    static IEnumerable<Wait> JoinEvent()
    {
        PreviewSave.BeginDevour();
        yield return Wait.Frame;
        PreviewEvent.Begin();
        // The answer is not waited for; the routine ends here while the overview may still be on
        // its way.
        _ = WorldBossFeature.Instance!.RefreshOverview();
    }

    /// <summary>
    /// Panels that need their own entry or data are opened by name and leave early. The rest go
    /// through Call, which invents the arguments; the arena and the world boss panel get their
    /// state first and then take that common way.
    /// </summary>
    static IEnumerable<Wait> ShowWhenReady(Type type)
    {
        yield return Wait.Until(() => !BlackPanel.instance.Entity.Shown);
        if (type == typeof(EquipmentDevourWindow))
        {
            PreviewSave.BeginDevour();
            EquipmentDevourWindow.Open(null);
            yield break;
        }
        if (type == typeof(WorldBossVehicleSkinMenu))
        {
            PreviewSave.BeginSkins();
            WorldBossVehicleSkinMenu.Open(null);
            yield break;
        }
        if (type == typeof(WorldBossSkinLotteryPanel))
        {
            PreviewSave.BeginSkins();
            WorldBossSkinLotteryPanel.Open("crimson", null);
            yield break;
        }
        if (type == typeof(WorldBossPicturePanel))
        {
            WorldBossPicturePanel.OpenTreasure(() => { });
            yield break;
        }
        if (type == typeof(ArenaPanel)) PreviewSave.BeginArena();
        if (type == typeof(WorldBossPanel))
        {
            // Runs the whole of JoinEvent before going on, so the event is set up when the panel
            // opens.
            yield return Wait.For(JoinEvent());
        }
        if (type == typeof(WorldBossSettlementView))
        {
            WorldBossSettlementView.instance.Open(new() { eligible = true, animationSeen = true, normal = new() { available = true, damage = 1_284_320, rank = 6 } }, () => { });
            yield break;
        }
        // The types must be equal, so a panel of a derived class is not taken by mistake. The
        // canvas must already hold the panel.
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
        // The aside panel is opened before the choices, so that they are seen together with it.
        if (type == typeof(ChoicePanel)) Call(AsidePanel.instance);
        Call(panel);
        if (type != typeof(ArenaPanel)) yield break;
        // There is no server here, and the board says so.
        yield return Wait.Until(() => VantorArenaPreview.GetInstance()!.status != "");
        // Cleared only after the message has appeared; if it were cleared earlier, the message
        // would come afterwards and stay in the picture.
        VantorArenaPreview.GetInstance()!.Tell("");
    }

    /// <summary>Calls "Open" with a sample for each argument.</summary>
    static void Call(Panel panel)
    {
        // Static methods are left out because they need no panel to act on. If there is no such
        // method, the panel is merely shown.
        var open = panel.GetType().GetMethods().FirstOrDefault(method => method.Name == "Open" && !method.IsStatic);
        open?.Invoke(panel, [.. open.GetParameters().Select(Sample)]);
        panel.Entity.Show();
    }

    /// <summary>
    /// Picks by the exact type of the parameter, and for strings, numbers and flags also by its
    /// name. Renaming a parameter of an Open method can therefore change the picture: an int called
    /// "gold" gets 120, an unknown one 0.
    /// </summary>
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
        // ReflectedType is the class that was asked for its methods, not the one that declares
        // them. A shop that inherits Open therefore still gets its own wares.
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
        // Looks in the first tank for an item of the kind the panel deals with, and falls back to
        // the first item of the save if it holds none.
        if (type == typeof(ItemInstance)) return save.tanks[0].items.Find(item => item.itemType == KindFor(parameter.Member.ReflectedType!)) ?? save.items.FirstOrDefault();
        if (type == typeof((List<RepairListItem>, int, int))) return save.GetRepairListPage(0, 8);
        // Must stand before the general case for the same type, or the question would get three
        // answers instead of yes and no.
        if (type == typeof(List<ChoiceItem>) && parameter.Member.ReflectedType == typeof(YesNoPanel)) return new List<ChoiceItem> { new("是", () => { }), new("不是", () => { }) };
        if (type == typeof(List<ChoiceItem>)) return new List<ChoiceItem> { new("那个装置在哪里？", () => { }), new("谢谢您救了我", () => { }), new("离开", () => { }) };
        if (type == typeof(AreaConfig)) return SampleArea();
        if (type == typeof((List<EnemyListItem>, int, int))) return SampleArea().GetEnemyListPage(0, 8);
        if (type == typeof(ItemType)) return KindFor(parameter.Member.ReflectedType!);
        if (type == typeof(TankItemSellType)) return TankItemSellType.TankItem;
        if (type == typeof(ItemLsitOpenType)) return ItemLsitOpenType.BaoguoEquip;
        if (type == typeof(EnemyLsitOpenType)) return EnemyLsitOpenType.Youdi;
        // Whatever is not listed gets its default: zeros for a value type, null for a class. An
        // Open method that cannot bear null needs a line of its own above.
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
        // Groups of equipment come first, because true sorts above false in descending order.
        // Within a group the first three in the order of the data are taken.
        return [.. DataUtil.itemDataDic.Values.Where(IsSold).GroupBy(data => data.itemType).OrderByDescending(kind => DataUtil.IsEquip(kind.Key)).SelectMany(kind => kind.Take(3)).Select(data => data.id)];

        // Shops are told apart by class name. One that is neither of the two named here is treated
        // as a shop for people.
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
    /// <summary>
    /// The first three members drive the three tanks in the same order, and the fourth has none.
    /// The parked ones are added behind them, so "no6" is the last tank of the save.
    /// </summary>
    static readonly string[] Members = ["main1", "main2", "main3", "maindog1"], Tanks = ["tank_wenshi", "tank_jipu", "tank_jiuhuche"], Parked = ["tank_tiezong", "no4", "no5", "no6"];

    public static void Begin()
    {
        // The data comes first, since the lists below are filled from it. Calling this again
        // starts a new save and drops what other previews did to the old one.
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
        // Needs the tanks to be loaded already. The warehouse gets the same item objects that the
        // last tank holds, not copies, so a change to one shows in both places.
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
        // The first two tasks stay open and the others are finished, so both states can be seen.
        foreach (var quest in save.tasks.Skip(2)) quest.taskStat = TaskStat.Finished;
        foreach (string town in DataUtil.teleportDic.Keys) save.arrivedTownIdList.Add(town);
        // The remainder keeps the value between 0 and the maximum while it differs from line to
        // line. With index 4 and a maximum of 10 it is 12 % 11 = 1.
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
            // Four of every six guns get an affix, so 12 of the 18, and the first two get the same
            // one. The second number runs from 5 down to 1: gun 0 has 5, gun 3 has 2, gun 9 has 1.
            if (i % 6 < 4) gun.SetNewAffix(i < 2 ? BuffID.affix_shuangdan : DataUtil.GetRandomAffixId(gun.itemType), 5 - i % 5);
            return gun;
        });
        save.items.InsertRange(0, guns);
        int id = 0;
        // Numbers run through the stores and then the worn equipment. The levels below name items
        // by these numbers, so "EQ-0" is the first item met and "EQ-4" the fifth; another order
        // would move the levels to other items.
        foreach (var item in EquipmentDevourRules.Stores(save).SelectMany(store => store).Concat(EquipmentDevourRules.Equipped(save))) item.instanceId = $"EQ-{id++}";
        EquipmentDevourOnline.Hold(save, new()
        {
            protocol = EquipmentDevourOnline.Status.Protocol, stones = 31, diamonds = 90, steps = [],
            levels = new() { ["EQ-0"] = 2, ["EQ-4"] = 1 },
        });
    }

    /// <summary>Nine cards, of which two are worn.</summary>
    public static void BeginSkins()
    {
        // Signs in account 1, the same one that the cards below are held for and owned by.
        BeginDevour();
        (string Family, int Star, string Tank)[] cards =
            [("crimson", 5, "tank_xslm"), ("thunder", 4, "tank_ltcj"), ("thunder", 3, ""), ("desert", 3, ""), ("crimson", 2, ""), ("thunder", 2, ""), ("no6", 7, ""), ("desert", 1, ""), ("thunder", 1, "")];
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
        // The third team is the player's own: it has account 1, and its 1684 is also the score of
        // the board. The others get their index plus 2, so 2, 3, 5, 6 and 7.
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
        // Takes "no6" out of the garage, mends it and gives it to the second member. The snapshot
        // is made after that, so the team on the board already drives it, and the skin refers to
        // it by the same id.
        var skinned = save.tanks.First(tank => tank.dipanId == "no6");
        (save.actors[1].tankId, skinned.locId, skinned.tankSituation) = (skinned.id, "", TankEquipSituation.OK);
        (arena.onlineTeams[0].snapshot, arena.onlineTeams[0].skins) = (VantorArenaPreview.MakeTeamSnapshot(save), [new() { tankId = skinned.id, family = "no6", star = 5 }]);
    }

    /// <summary>Some parts of each kind, an armour pack, tools and shells.</summary>
    static void Load(TankStat tank)
    {
        tank.itemMax = 18;
        // Shells go to their own list, up to 12 of them; of the other kinds up to three each go
        // among the items.
        foreach (var kind in DataUtil.itemDataDic.Values.Where(data => DataUtil.IsTankItem(data.itemType)).GroupBy(data => data.itemType))
            (kind.Key == ItemType.TankAmmo ? tank.ammos : tank.items).AddRange(kind.Take(kind.Key == ItemType.TankAmmo ? 12 : 3).Select(data => new ItemInstance(data.id, 1, false, 0, 0)));
        // The index counts only the equipment left by the first filter, so the second, fifth,
        // eighth and so on get an affix and the rest stay plain.
        foreach (var item in tank.items.Where(item => DataUtil.IsTankEquip(item.itemType)).Where((_, i) => i % 3 == 1)) item.SetNewAffix(DataUtil.GetRandomAffixId(item.itemType), 4);
        tank.holeTypes = [TankWeaponType.Main, TankWeaponType.Second, TankWeaponType.Second, TankWeaponType.Special, TankWeaponType.Special];
        // The hole types are set before this, as the holes are listed by them. The list is copied
        // first, because the loop writes into the holes.
        foreach (var (_, slot, type) in TankGear.Holes(tank).ToArray())
        {
            // The longest names of all.
            var longest = DataUtil.itemDataDic.Values.Where(data => data.itemType == type).MaxBy(data => StringUtil.GetNameById(data.id).Length)!;
            tank.holes[slot] = new ItemInstance(longest.id, 1, false, 0, 0);
            // The second number grows with the slot: 2 for slot 0, 10 for slot 4.
            tank.holes[slot]!.SetNewAffix(DataUtil.GetRandomAffixId(type), 2 * slot + 2);
        }
        // It must carry all that.
        string engine = DataUtil.itemDataDic.Values.Where(data => data.itemType == ItemType.TankEngine).MaxBy(data => data.value)!.id;
        tank.engine[0] = new ItemInstance(engine, 1, false, 0, 0);
        (tank.holes[0]!.tankSituation, tank.engine[0]!.tankSituation) = (TankEquipSituation.Broken, TankEquipSituation.Injure);
        // Comes last, so that the maximum is that of the tank with everything fitted.
        tank.sp = tank.GetSpMax();
    }

    /// <summary>Two weapons and all gear but one piece, with the stars of old hunters.</summary>
    static void Dress(ActorStat member)
    {
        for (int slot = 0; slot < HumanGear.Slots - 1; slot++)
        {
            // Behind the weapons the type is worked out from the slot number, so slot 4 means the
            // ItemType with the value 7. Reordering that enum would put the wrong gear into the
            // slots.
            var type = slot < HumanGear.WeaponSlots ? ItemType.HumanWeapon : (ItemType)(slot + 3);
            var fitting = DataUtil.itemDataDic.Values.Where(data => data.itemType == type && data.IsPropMeet(HumanGear.ProfessionOf(member))).ToList();
            // Slot 2 stays empty, as does a slot for which nothing suits the member's profession.
            // The loop does not reach the last slot either.
            if (slot == 2 || fitting.Count == 0) continue;
            // Takes the fourth fitting item for slot 0, the fifth for slot 1 and so on, or the
            // last one if there are fewer.
            var item = new ItemInstance(fitting[Math.Min(fitting.Count - 1, 3 + slot)].id, 1, false, 0, 0);
            if (slot % 2 == 0) item.SetNewAffix(DataUtil.GetRandomAffixId(type), 3 + slot);
            member.equiped[slot] = item;
        }
    }
}

/// <summary>The world boss as a server of its own would tell of him.</summary>
static class PreviewBoss
{
    const long Life = 600_000;

    /// <summary>
    /// Builds a new object at each read, so StartOfTeam can shorten the fight to 20 rounds without
    /// changing what others get from here.
    /// </summary>
    public static WbStart Start => new()
    {
        sessionId = "preview", battleSeed = Preview.BossSeed, rulesVersion = 2,
        bossData = new() { bossId = "world_boss", modelId = "Wanted_0012", maxHp = Life, curHp = Life, atk = 220, def = 250, maxRounds = 25, scaleMultiplier = 1, isWorldBoss = true, isFixedAttribute = true },
    };

    public static WbStart StartOfTeam
    {
        get
        {
            var start = Start;
            start.bossData!.maxRounds = 20;
            return start;
        }
    }

    /// <summary>
    /// Each client keeps its own sum of damage, starting at 0, so two previews do not add up.
    /// Answers are ready at once, and no connection is used.
    /// </summary>
    public static WorldBossClient Client()
    {
        long done = 0;
        return new((op, body) => Task.FromResult<NetMsg?>(NetClient.BuildMsg(op, Answer(op, body))), wire: null);

        object Answer(int op, string body)
        {
            if (op == 78) return new WbEnd { settled = true, chestGranted = 1, soloDamage = done, sessionDamage = done };
            if (op == 79)
                return new WbReconnect { sessionId = "preview", settled = true, rounds = 20, chestGranted = 1, bossCurHp = Life - done, damageByAccount = [new() { accountId = NetSession.AccountId, damage = 30_000 }] };
            // Only the first hit of a request counts; a request without hits counts as number 0
            // with no damage.
            var hit = JsonNode.Parse(body)!["hits"]?[0];
            var (seq, damage) = ((int?)hit?["seq"] ?? 0, (long?)hit?["damage"] ?? 0);
            done += damage;
            // Confirms the damage just as it was sent. After hits of 1500 and 500 the sum is 2000
            // and the boss has 598000 left.
            return new WbDamage { ackedSeq = seq, acceptedDamage = damage, sessionDamage = done, curHp = Life - done };
        }
    }
}
