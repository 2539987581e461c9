/*
 * Walks a party through the village without songs and checks what people say, what they charge and
 * what the save remembers. Each test starts at a chosen place through Arrive, then moves and talks
 * with Player. Hear returns the first line of a talk and closes it, whereas Said reads the line
 * that is on the panel now, which is why it follows Player.Tell. Event flags, gold and tanks are
 * read from the global save.
 */
namespace Vantor.Tests.dialogue;

/// <summary>The village without songs (无歌村), by keys alone.</summary>
public class WugeTests
{
    static SavePlayer Save => SaveManager.GetSavePlayer()!;

    /// <summary>
    /// The hit points are raised inside the start action, so the party has them before the test
    /// takes its first step.
    /// </summary>
    static TestGame Arrive(string map, float x, float y) => TestGame.World(() =>
    {
        StrongParty.BeginAt(map, x, y);
        foreach (var member in Save.actors) member.hp = member.hpMax = 99999;
    });

    static string Said => AsidePanel.instance.Entity.Need("Main/Content").Child(0)!.Need<Text>().Content;

    /// <summary>The first line.</summary>
    static string Hear(string name)
    {
        // The text is read before GoOn, which would replace or close the line. The 60 frames give
        // it time to appear.
        Player.TurnTo(Player.Find(name));
        TestGame.Tap(Key.A, frames: 60);
        string said = Said;
        Player.GoOn();
        return said;
    }

    [Fact]
    public void The_guard_lets_the_party_in_and_everybody_whispers()
    {
        using var game = Arrive("大地图", 90.5f, 166.5f);
        Player.TravelTo("无歌村");
        Assert.Contains("wuge", Save.arrivedTownIdList);
        Assert.StartsWith("小点声", Hear("带路人"), StringComparison.Ordinal);
        Player.TravelTo("无歌村大门");
        // The gate is shut until the guard has been heard twice; the same step then succeeds
        // below.
        Assert.Throws<InvalidOperationException>(() => Player.WalkTo(7.5f, -4.5f));
        Assert.Equal("站住！好像不是山贼一伙的。", Hear("门卫"));
        Assert.Equal("近来这个镇子不太平！", Hear("门卫"));
        Player.WalkTo(7.5f, -4.5f);
        Player.WalkTo(7.5f, -1.5f);
        Player.GoOn();
        Assert.Equal("无歌村", Player.Map);

        foreach (string name in (string[])["琴婆", "阿哨", "敲钟人", "堵路的"]) Assert.NotEqual("", Hear(name));
        Player.TravelTo("无歌村民居");
        foreach (string name in (string[])["娘", "小闺女", "爷爷"]) Assert.NotEqual("", Hear(name));
        long gold = Save.gold;
        Player.Use("衣柜");
        Assert.Equal(gold + 60, Save.gold);
        Player.TravelTo("无歌村战车工具武器店");
        Assert.Equal("以为那些家伙来了呢！", Hear("店主"));
        Player.Use("人类用品店", Key.A, Key.B, Key.B, Key.B);
        Player.Restart();
        // The greeting is the same after a restart, so the earlier visit does not alter it.
        Assert.Equal("以为那些家伙来了呢！", Hear("店主"));
    }

    [Fact]
    public void The_gang_wants_to_be_greeted_on_foot_and_runs_once_it_is_beaten()
    {
        using var game = Arrive("无歌村战车店", 7.5f, -11.5f);
        // A leader with a tank id counts as driving, and the boss then only complains. The id is
        // cleared again so that the real talk can start.
        Save.actors[0].tankId = Save.tanks[0].id;
        Assert.Equal("和人打招呼时应当从车上下来才是礼貌。", Hear("山贼头目"));
        Save.actors[0].tankId = "";
        Player.Tell("山贼头目", "是");
        Assert.Equal("快滚吧。胆小鬼！", Said);
        Player.Tell("山贼头目", "否", "否");
        Assert.Equal("赶紧滚吧！", Said);

        // Strength is raised only now, because the refusals above need no fight and the next
        // answer starts one.
        foreach (var member in Save.actors) member.strength = 99999;
        Player.Tell("山贼头目", "否", "是");
        Assert.Equal((1, 1), (Save.GetEventStat("wuge-henchmen-won"), Save.GetEventStat("solan-sw-33")));
        Assert.False(Player.Sees("蒙面山贼") || Player.Sees("秃头山贼"));
        // Compared as a difference, so it does not matter how many the party already owns.
        int before = HotStoryRegistry.CountItem("hf_shop_shenwan");
        Player.Use("山贼头目");
        Assert.Equal((before + 1, false), (HotStoryRegistry.CountItem("hf_shop_shenwan"), Player.Sees("山贼头目")));
        Player.Restart();
        // The boss must stay away after a restart as well, not just in the running scene.
        Assert.False(Player.Sees("山贼头目"));
        Player.TravelTo("无歌村");
        Assert.StartsWith("那堆随便碰", Hear("琴婆"), StringComparison.Ordinal);
    }

    [Fact]
    public void The_pub_sells_drinks_that_help_nobody()
    {
        using var game = Arrive("无歌村酒馆", 4.5f, -6.5f);
        long gold = Save.gold;
        string name = ActorNameLookup.Of(Save.actors[0].id);
        Player.Tell("酒保", "浊酒 6G", name);
        Assert.Equal((gold - 6, $"{name}心情好些了。"), (Save.gold, Said));
        Player.Tell("酒保", "离开");
        // One coin is below the price of 2, so the gold must stay at 1 and the barkeeper refuses.
        Save.gold = 1;
        Player.Tell("酒保", "热水 2G", name);
        Assert.Equal((1, "钱不够啊，再来吧！"), (Save.gold, Said));
        Save.actors[0].hp = 1;
        Player.Use("InnBoss");
    }

    [Fact]
    public void A_mine_goes_off_once_and_hurts_each_tank_once()
    {
        using var game = Arrive("无歌村战车店", 7.5f, -11.5f);
        var map = GameManager.instance.GetSceneActive()!.Need<DovrinTownMap>();
        // IncludeFields is needed for JSON to fill public fields, which the serializer skips by
        // default.
        WugeVillageStory.Source!.mines.Add(System.Text.Json.JsonSerializer.Deserialize<WugeMine>("""{ "id": 7, "nativeX": 3, "nativeY": 4 }""", new System.Text.Json.JsonSerializerOptions { IncludeFields = true })!);
        var (driven, parked) = (Save.tanks[0], Save.tanks[1]);
        (driven.sp, parked.sp) = (60, 500);
        // Both actors sit in the same tank, while the other one has no driver and must keep its
        // 500.
        Save.actors[0].tankId = Save.actors[1].tankId = driven.id;
        // The cells are tried in order: (4, 3) misses, (3, 4) sets off the mine, and the second
        // step on (3, 4) finds it spent. This also shows that x comes before y.
        Assert.Equal([false, true, false], new[] { (4, 3), (3, 4), (3, 4) }.Select(cell => WugeVillageStory.TryMine(map, cell)));
        Assert.Equal((0, 500, 1, 1), (driven.sp, parked.sp, Save.GetEventStat("solan-self-1-7-A"), Save.GetEventStat("solan-var-305")));
        // The explosion has to be there after 5 frames and to have removed itself 40 frames later.
        Host.Frames(5);
        Assert.NotNull(map.Entity.Find("WugeMineExplosion"));
        Host.Frames(40);
        Assert.Null(map.Entity.Find("WugeMineExplosion"));
    }

    [Fact]
    public void A_line_that_is_left_unread_silences_nobody()
    {
        using var game = Arrive("无歌村", 16.5f, -26.5f);
        Player.TurnTo(Player.Find("带路人"));
        // The line is left open on purpose: the scene is changed while the panel still shows it.
        TestGame.Tap(Key.A, frames: 30);
        Assert.True(AsidePanel.instance.Entity.Shown);
        Scenes.Load(SceneID.Title);
        Host.Frames(30);
        Scenes.Load(SceneID.Game);
        // Waits for both the leader and the scene name, since the person cannot be addressed
        // before the new scene is ready.
        TestGame.Until(() => GameManager.GetInstance()?.Leader != null && Scenes.Main!.Name == SceneID.Game);
        Assert.StartsWith("小点声", Hear("带路人"), StringComparison.Ordinal);
    }
}
