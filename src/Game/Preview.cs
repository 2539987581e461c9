using System.Reflection;

namespace Vantor;

/// <summary>Shows any panel over the map, for pictures: opened with a rich save and with long sample texts.</summary>
public static class Preview
{
    const string LongText = "经历了一周的调查，追猎与讨伐，我们终于阻止了断章之影对废土造成严重破坏，大家辛苦了。讨伐已经告一段落，但事情似乎还没结束，去广场上看看吧！";

    /// <summary>False when there is no such panel.</summary>
    public static bool OpenPanel(string name)
    {
        if (typeof(Panel).Assembly.GetType("Vantor." + name) is not { } type || !type.IsSubclassOf(typeof(Panel))) return false;
        DataUtil.InitData();
        PreviewSave.Begin();
        Scenes.Load(SceneID.Game);
        Scenes.SceneLoaded += Begin;
        return true;

        void Begin(string scene)
        {
            Scenes.SceneLoaded -= Begin;
            CanvasManager.instance.StartRoutine(ShowWhenReady(type));
        }
    }

    static IEnumerable<Wait> ShowWhenReady(Type type)
    {
        yield return Wait.Until(() => !BlackPanel.instance.Entity.Shown);
        var panel = (Panel)CanvasManager.instance.Entity.GetAll<Panel>().First(panel => panel.GetType() == type);
        GameManager.instance.isPause = true;
        // A panel inside another one is only seen together with it.
        for (var above = panel.Entity.Parent; above?.Get<Panel>() is { } outer; above = above.Parent) Call(outer);
        if (type == typeof(ChoicePanel)) Call(AsidePanel.instance);
        Call(panel);
        panel.Entity.Show();
    }

    /// <summary>Calls "Open" with a sample for each argument.</summary>
    static void Call(Panel panel)
    {
        var open = panel.GetType().GetMethods().FirstOrDefault(method => method.Name == "Open" && !method.IsStatic);
        open?.Invoke(panel, [.. open.GetParameters().Select(Sample)]);
    }

    static object? Sample(ParameterInfo parameter)
    {
        var type = parameter.ParameterType;
        var save = SaveManager.GetSavePlayer()!;
        if (type == typeof(string)) return parameter.Name switch
        {
            "content" => LongText,
            "tankId" => save.tanks[0].id,
            _ => "镇长巴斯",
        };
        if (type == typeof(int)) return parameter.Name switch { "gold" => 120, "maxNum" => 48, _ => 0 };
        if (type == typeof((int, int))) return (0, 3);
        if (type == typeof(bool)) return true;
        if (type == typeof(Action)) return () => { };
        if (type == typeof(Sprite)) return Sprite.All("Image/Portrait").FirstOrDefault() ?? Sprite.Get("Image/ActorHead/main1");
        if (type == typeof(ActorStat)) return save.actors[0];
        if (type == typeof(TankStat)) return save.tanks[0];
        if (type == typeof(ItemInstance)) return save.items.FirstOrDefault();
        if (type == typeof(List<ChoiceItem>)) return new List<ChoiceItem> { new("那个装置在哪里？", () => { }), new("谢谢您救了我", () => { }), new("离开", () => { }) };
        return type.IsValueType ? Activator.CreateInstance(type) : null;
    }
}

/// <summary>A save in which every list has something to show.</summary>
public static class PreviewSave
{
    static readonly string[] Names = ["红", "机械师", "女战士", "波奇"], TankNames = ["红狼战车", "黄色恶魔", "救护车"];

    public static void Begin()
    {
        SaveManager.New(0);
        var save = SaveManager.GetSavePlayer()!;
        save.gold = 1234567;
        save.legend = 460;
        foreach (var config in DataUtil.actorConfigList.Take(4)) save.actors.Add(new ActorStat(config.id, 30));
        // Until the tables know characters and tanks, plain records stand for them.
        for (int i = save.actors.Count; i < 4; i++) save.actors.Add(new ActorStat { id = i < 3 ? $"main{i + 1}" : "maindog1", level = 30, hp = 97 + 200 * i, hpMax = 900 });
        foreach (var config in DataUtil.tankConfigDic.Values.Take(3)) save.tanks.Add(new TankStat(config.id, idRandom: false));
        for (int i = save.tanks.Count; i < 3; i++) save.tanks.Add(new TankStat { id = $"preview_tank{i}", sp = 1830 });
        for (int i = 0; i < 4; i++) save.nameDic[save.actors[i].id] = Names[i];
        for (int i = 0; i < 3; i++) (save.nameDic[save.tanks[i].id], save.actors[i].tankId) = (TankNames[i], save.tanks[i].id);
        foreach (var item in DataUtil.itemDataDic.Values) save.items.Add(new ItemInstance(item.id, 1, false, 0, 0));
        save.tujianEnemys.AddRange(DataUtil.enemyConfigDic.Keys);
        save.tujianItems.AddRange(DataUtil.itemDataDic.Keys);
        save.tujianAffixs.AddRange(DataUtil.affixDic.Keys);
        foreach (string town in DataUtil.teleportDic.Keys) save.arrivedTownIdList.Add(town);
        foreach (var (renown, index) in DataUtil.renownConfigList.Select((renown, index) => (renown, index))) save.renownDic[renown.id] = 3 * index % (renown.maxValue + 1);
    }
}
