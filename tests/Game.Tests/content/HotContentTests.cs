/*
 * Checks how HotContentRegistry takes in definitions that arrive after the game has begun. The
 * first two tests try its parts alone, the reading of enum words and the registering of templates.
 * The last offers a whole package through a TestServer, waits until AssetService has it, applies
 * it twice and then looks at the tables and the log. Good and bad entries stand side by side
 * there, so it also shows that one bad entry does not hold up the rest.
 */
using VantorNet;
using VantorRes;

namespace Vantor.Tests.content;

/// <summary>Definitions that come later: what is wrong in them is said and passed over.</summary>
public class HotContentTests
{
    [Fact]
    public void An_unknown_word_gives_the_usual_value()
    {
        using var game = TestGame.World();
        // Spaces around the word and the case of its letters do not matter.
        Assert.Equal(ItemType.TankAmmo, HotContentRegistry.ParseEnum(" tankammo ", ItemType.HumanNormal));
        Assert.Equal(ItemType.HumanTool, HotContentRegistry.ParseEnum("", ItemType.HumanTool));
        // Checked before "spoon" is tried: an empty word gives the usual value without a warning,
        // an unknown one gives it with a warning.
        Assert.DoesNotContain(Log.Lines, line => line.Text.StartsWith("[HotContent]"));
        Assert.Equal(ItemType.HumanTool, HotContentRegistry.ParseEnum("spoon", ItemType.HumanTool));
        Assert.Contains(Log.Lines, line => line is { Level: LogLevel.Warning, Text: "[HotContent] 枚举解析失败：ItemType = spoon（用默认值）" });
    }

    [Fact]
    public void Only_templates_with_the_definition_come_into_the_table()
    {
        using var game = TestGame.World();
        Templates.Put("Prefab/WantedConfig/new", new Entity());
        Templates.Get("Prefab/WantedConfig/new")!.Add<WantedConfig>();
        Templates.Put("Prefab/WantedConfig/empty", new Entity());
        int before = DataUtil.wantedConfigDic.Count;
        // Of the three names "nowhere" has no template and "empty" lacks a WantedConfig, so just
        // "new" is counted and added.
        Assert.Equal(1, HotContentRegistry.Register(["nowhere", "empty", "new"], DataUtil.wantedConfigDic, "Prefab/WantedConfig"));
        Assert.Equal((before + 1, true), (DataUtil.wantedConfigDic.Count, DataUtil.wantedConfigDic.ContainsKey("new")));
        // No list at all is treated as an empty one.
        Assert.Equal(0, HotContentRegistry.Register(null, DataUtil.wantedConfigDic, "Prefab/WantedConfig"));
    }

    [Fact]
    public void A_package_adds_to_the_game_and_says_what_is_wrong_in_it()
    {
        using var game = TestGame.World();
        using var server = new TestServer();
        // The pair is built from left to right, so LastMessage is read after Apply has set it.
        Assert.Equal((false, "热更资源未就绪，稍后再试"), (HotContentRegistry.Apply(false), HotContentRegistry.LastMessage));
        server.Offer("Prefab/Talk/hottank_new1.json", """{ "TankConfig": { "def": 7 } }""");
        server.Offer("Stories.json", """{ "stories": [ { "id": "hello", "lines": [ { "text": "你好。" } ] } ] }""");
        // Nearly every section pairs a good entry with a faulty one. The first "thing" lacks its
        // itemType and is refused, the second is taken; "ea_0001" is already known and needs none.
        // Teleport "nowhere" has no locId, the point on 大地图 has no y, and the story "nobody" and
        // the tank file "new2" do not exist.
        server.Offer("HotConfig.json", """
            {
              "maxStar": 12, "legendMaxLevel": "many", "names": { "ea_0001": "新名字" },
              "items": [ { "id": "thing" }, { "id": "thing", "itemType": "humantool", "stack": 0, "gold": "dear", "canEquipProp": [ "nurse", "cook", "Nurse" ] }, { "id": "ea_0001", "stack": 0 } ],
              "enemies": [ { "id": "EG_1", "hpMax": 50, "getItems": [ { "id": "thing", "rate": 0.25 } ] } ],
              "affixes": [ { "id": "sharp", "isWeapon": true, "isFangju": true } ], "affixProcs": [ { "id": "sharp", "baseRate": 0.5 } ],
              "teleports": [ { "id": "t", "locId": "砂原" }, { "id": "nowhere" } ], "escapePoints": [ { "map": "砂原", "x": 3.2, "y": -1 }, { "map": "大地图", "x": 1 } ],
              "events": [ { "objectName": "Machine", "talkId": "hello" }, { "objectName": "Other", "talkId": "nobody" } ],
              "configs": { "tanks": [ "new1", "new2" ] }
            }
            """);
        ServerConfig.Use("127.0.0.1", server.GamePort, server.ContentPort);
        HotContentRegistry.Applied = true;                                                      // else the game may do it in the same frame
        Host.Post(AssetService.Begin);
        TestServer.Until(() => AssetService.Ready);

        Assert.Equal(7, DataUtil.TryGetTankConfig("new1", out var tank) ? tank.def : 0);       // asked for before the rest is in
        // Applied twice to show that nothing piles up; the counts checked below are those after
        // the second time.
        for (int i = 0; i < 2; i++)
        {
            Assert.True(HotContentRegistry.Apply(force: true));
            if (i == 0) Assert.StartsWith("热更内容已注册：装备/物品 2 件、怪物 1 种、词缀 1 个、词条触发表 1 条、传送点 1 个、逃生点 1 张图、事件覆盖 1 条、剧情 1 段、整目录配置 1 份", HotContentRegistry.LastMessage);
        }
        var thing = DataUtil.itemDataDic["thing"];
        // A new item with stack 0 gets 1, and gold that is no number becomes 0. Of the professions
        // "cook" is unknown and becomes All, and the second Nurse is dropped.
        Assert.Equal((ItemType.HumanTool, 1, 1f, 0, "Nurse All"), (thing.itemType, thing.stack, thing.damageFixRate, thing.gold, string.Join(' ', thing.canEquipProp!)));
        // The known item keeps the 0 it is given as its stack, unlike the new one. LegendMaxLevel
        // stays at 3 because "many" is no number.
        Assert.Equal((0, "新名字", 12, 3), (DataUtil.itemDataDic["ea_0001"].stack, StringUtil.GetNameById("ea_0001"), StarConfig.MaxStar, StarConfig.LegendMaxLevel));
        Assert.Equal((50, 1), (DataUtil.enemyConfigDic["EG_1"].hpMax, DataUtil.enemyConfigDic["EG_1"].getItemList.Count));
        // The affix is for weapons and armour both, so it is summed over all pools; a second entry
        // from the repeated Apply would show here.
        Assert.Equal(10, DataUtil.affixPool.Sum(pool => pool.Value.Count(id => id == "sharp")));
        // Points are moved to the middle of their cell: 3.2 becomes 3 + 0.5, and -1 becomes -1 +
        // 0.5.
        Assert.Equal((true, 3.5f, -0.5f), (HotContentRegistry.TryGetEscapePoint("砂原", out float x, out float y), x, y));
        Assert.True(HotContentRegistry.TryGetEventOverride("Machine", out _) && !HotContentRegistry.TryGetEventOverride("Other", out _));
        // Whatever was passed over must be named in a warning, so that whoever wrote the package
        // can find it.
        foreach (string told in (string[])["HotConfig.json, legendMaxLevel", "HotConfig.json, items, thing.gold", "新物品 thing 没写 itemType", "枚举解析失败：ActorProfession = cook", "传送点 nowhere", "逃生点 大地图", "hottank_new2"])
            Assert.Contains(Log.Lines, line => line.Level == LogLevel.Warning && line.Text.Contains(told));
    }
}
