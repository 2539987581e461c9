namespace Vantor.Tests.content;

/// <summary>Definitions that come later: what is wrong in them is said and passed over.</summary>
public class HotContentTests
{
    [Fact]
    public void An_unknown_word_gives_the_usual_value()
    {
        using var game = TestGame.World();
        Assert.Equal(ItemType.TankAmmo, HotContentRegistry.ParseEnum(" tankammo ", ItemType.HumanNormal));
        Assert.Equal(ItemType.HumanTool, HotContentRegistry.ParseEnum("", ItemType.HumanTool));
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
        Assert.Equal(1, HotContentRegistry.Register(["nowhere", "empty", "new"], DataUtil.wantedConfigDic, "Prefab/WantedConfig"));
        Assert.Equal((before + 1, true), (DataUtil.wantedConfigDic.Count, DataUtil.wantedConfigDic.ContainsKey("new")));
        Assert.Equal(0, HotContentRegistry.Register(null, DataUtil.wantedConfigDic, "Prefab/WantedConfig"));
    }
}
