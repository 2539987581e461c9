/*
 * Opens any panel by its type, without the steps a player would take to reach it. ShowWhenReady
 * first deals with the panels that have an opening of their own; the others go through Call, which
 * finds their "Open" by reflection and asks Sample for each argument. Sample chooses by the
 * parameter's type, and where that is not enough by its name or by the panel that asks. The
 * samples come partly from the save, so it must exist before a panel is opened.
 */
using System.Reflection;

namespace Vantor;

/// <summary>Panels, each opened with samples of what it asks for.</summary>
public static partial class Preview
{
    const string LongText = "经历了调查，追猎与讨伐，我们终于阻止了断章之影对废土造成严重破坏，大家辛苦了。讨伐已经告一段落，但事情似乎还没结束，去广场上看看吧！";

    static IEnumerable<Wait> ShowWhenReady(Type type)
    {
        // The branches that end in "yield break" open their panel completely. The arena and the
        // world boss only prepare something here and go on to the general way below.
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
            // Waits for the whole routine; the panel itself is opened further down.
            yield return Wait.For(JoinEvent());
        }
        if (type == typeof(WorldBossSettlementView))
        {
            WorldBossSettlementView.instance.Open(new() { eligible = true, animationSeen = true, normal = new() { available = true, damage = 1_284_320, rank = 6 } }, () => { });
            yield break;
        }
        // Asks for exactly this type, so a panel derived from it is not taken by mistake.
        var panel = (Panel)CanvasManager.instance.Entity.GetAll<Panel>().First(panel => panel.GetType() == type);
        // A panel inside another one is only seen together with it.
        for (var above = panel.Entity.Parent; above?.Get<Panel>() is { } outer; above = above.Parent)
        {
            // Goes from the nearest parent outwards and stops at the first one that is no panel.
            Call(outer);
            // A list below another one has no cursor.
            MenuPanel.instance.activeUI = null;
            (outer as PagedListPanel)?.RefreshCursor();
        }
        // The choices are opened on top of the aside panel, which therefore comes first.
        if (type == typeof(ChoicePanel)) Call(AsidePanel.instance);
        Call(panel);
        if (type != typeof(ArenaPanel)) yield break;
        // There is no server here, and the board says so.
        yield return Wait.Until(() => VantorArenaPreview.GetInstance()!.status != "");
        // Cleared only after the message has appeared; done earlier, the message would arrive
        // later and stay.
        VantorArenaPreview.GetInstance()!.Tell("");
    }

    /// <summary>Calls "Open" with a sample for each argument.</summary>
    static void Call(Panel panel)
    {
        // Finds public methods, inherited ones included. A panel without "Open" is merely shown:
        // the null check then skips the arguments too.
        var open = panel.GetType().GetMethods().FirstOrDefault(method => method.Name == "Open" && !method.IsStatic);
        open?.Invoke(panel, [.. open.GetParameters().Select(Sample)]);
        panel.Entity.Show();
    }

    /// <summary>
    /// The cases are tried from top to bottom and the first that fits wins, so a special case must
    /// stand above the general one for the same type.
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
        // ReflectedType is the class of the panel that was asked for its methods, even where a
        // base class declares "Open"; the samples can thus suit the panel.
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
        // Looks in the first tank for an item of the kind the panel deals with, then takes the
        // first item of the save, or null when there is none.
        if (type == typeof(ItemInstance)) return save.tanks[0].items.Find(item => item.itemType == KindFor(parameter.Member.ReflectedType!)) ?? save.items.FirstOrDefault();
        if (type == typeof((List<RepairListItem>, int, int))) return save.GetRepairListPage(0, 8);
        // Must stand before the next line, which would give every list of choices three entries.
        if (type == typeof(List<ChoiceItem>) && parameter.Member.ReflectedType == typeof(YesNoPanel)) return new List<ChoiceItem> { new("是", () => { }), new("不是", () => { }) };
        if (type == typeof(List<ChoiceItem>)) return new List<ChoiceItem> { new("那个装置在哪里？", () => { }), new("谢谢您救了我", () => { }), new("离开", () => { }) };
        if (type == typeof(AreaConfig)) return SampleArea();
        if (type == typeof((List<EnemyListItem>, int, int))) return SampleArea().GetEnemyListPage(0, 8);
        if (type == typeof(ItemType)) return KindFor(parameter.Member.ReflectedType!);
        if (type == typeof(TankItemSellType)) return TankItemSellType.TankItem;
        if (type == typeof(ItemLsitOpenType)) return ItemLsitOpenType.BaoguoEquip;
        if (type == typeof(EnemyLsitOpenType)) return EnemyLsitOpenType.Youdi;
        // Types not named above get their default: zeros for a value type, null for a class.
        return type.IsValueType ? Activator.CreateInstance(type) : null;
    }

    /// <summary>
    /// Rows 1 to 3 are online and 4 to 12 offline, so both states can be seen in one list.
    /// </summary>
    static ScriptScreen SampleScreen() => new()
    {
        title = "好友", tabs = ["朋友", "想认识你"], purse = "钻石", sum = "1234567", input = "他叫什么？回车", keys = ["A 选择", "Y 删除"],
        rows = [.. Enumerable.Range(1, 12).Select(i => new ScriptRow { name = "铁锅" + i, value = i < 4 ? "在线" : "离线", head = "铁锅" + i, note = "在线", text = "一起赶过路的人。\n\n他在线的时候，\n你们可以私聊。" })],
    };

    /// <summary>Three of each kind that such a shop sells.</summary>
    static List<string> WaresOf(Type shop)
    {
        // Groups the wares by kind and puts equipment first, since true sorts above false in
        // descending order. Taking three from each kind, four kinds give at most twelve wares.
        return [.. DataUtil.itemDataDic.Values.Where(IsSold).GroupBy(data => data.itemType).OrderByDescending(kind => DataUtil.IsEquip(kind.Key)).SelectMany(kind => kind.Take(3)).Select(data => data.id)];

        // Two shops are known by name; every other panel gets items for people.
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
        // Builds a new entity at each call, with one row for each enemy group.
        var area = new Entity("Area").Add<AreaConfig>();
        area.enemyGroupList = [.. DataUtil.enemyGroupList.Select(group => new AreaEnemyConfig { enemyGroup = group })];
        return area;
    }
}
