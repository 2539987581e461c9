/*
 * Tries the farm town's two gates, its tank rental, a hidden merchant and a hungry man who bars
 * the way. Begin sets up the party and empties its bags, so that things can be counted exactly.
 * Ask speaks to somebody and answers, and Hears checks the line that follows and dismisses it, so
 * these calls must keep the order of the conversation. Several tests bring about a refusal first
 * and then remove its cause.
 */
using Vantor.Testing;
using Vantor.Tests.world;

namespace Vantor.Tests.dialogue;

/// <summary>The farm town in the gorge, and three people with something to trade.</summary>
public class MaitangTests
{
    static SavePlayer Save => SaveManager.GetSavePlayer()!;

    /// <summary>The party of the pictures, left alone on its ways.</summary>
    static TestGame Begin(int members = 4) => TestGame.World(() =>
    {
        PreviewSave.Begin();
        Save.actors.RemoveRange(members, Save.actors.Count - members);
        (Save.penwuId, Save.penwuNum) = ("penwu_bidi", 100_000);
        Save.items.Clear();
    });

    /// <summary>Speaks to whoever stands in that direction, and gives these answers.</summary>
    static void Ask(int key, params ReadOnlySpan<string> answers)
    {
        Player.GoOn();
        TestGame.Tap(key, frames: 20);
        TestGame.Tap(Key.A);
        Answer(answers);
    }

    static void Answer(params ReadOnlySpan<string> answers) { foreach (string answer in answers) Conversation.Answer(answer); }

    static void Hears(string beginning) => Assert.StartsWith(beginning, Conversation.Read(), StringComparison.Ordinal);

    [Fact]
    public void The_road_north_is_open_for_tanks()
    {
        using var game = Begin();
        // Noted first and compared at the end: nobody may lose his tank at a gate.
        var tanks = Save.actors.ConvertAll(member => member.tankId);
        SmallMaps.Go("大地图", "大地图-麦塘");
        // The southern gate is entered at 19.5 and left to 18.5, the northern one entered at 24.5
        // and left to 25.5. One always arrives a cell outside, so the gate does not take the party
        // straight back in.
        Player.WalkTo(98.5f, 19.5f);
        Assert.Equal("麦塘", Player.Map);
        Player.WalkTo(0.5f, 14.5f);
        Assert.Equal(("大地图", (98.5f, 25.5f)), (Player.Map, Player.Cell));
        Player.WalkTo(98.5f, 24.5f);
        Player.WalkTo(0.5f, -14.5f);
        Assert.Equal(("大地图", (98.5f, 18.5f)), (Player.Map, Player.Cell));
        Assert.Equal(tanks, Save.actors.ConvertAll(member => member.tankId));
    }

    [Fact]
    public void Three_tanks_are_lent_and_come_back_without_the_players_things()
    {
        using var game = Begin(members: 1);
        Save.actors[0].tankId = "";
        SmallMaps.Go("麦塘", "麦塘战车店");
        Player.WalkTo(-7.5f, -8.5f);
        Ask(Key.Up, "还车");
        // With nothing rented there is nothing to choose from, only this line.
        Hears("你还没有租车哦");
        Answer("没事");
        // Each waits where the party stands, and there one speaks to the tank first.
        foreach (var (x, y, key) in new[] { (-7.5f, -8.5f, Key.Up), (-8.5f, -7.5f, Key.Right), (-6.5f, -7.5f, Key.Left) })
        {
            Player.WalkTo(x, y);
            Ask(key, "借车", "出租车一号");
            Hears("租车办理成功！");
            Player.GoOn();
            // The tank just lent is the last in the list.
            var tank = Save.tanks[^1];
            Assert.Equal((true, 0, "麦塘", x, y), (tank.isRent, tank.sp, tank.locId, MathF.Round(tank.locX, 1), MathF.Round(tank.locY, 1)));
        }
        var rented = Save.GetTankRentedList();
        Player.WalkTo(-7.5f, -8.5f);
        Player.Board();
        Assert.Equal(rented[0].id, Save.actors[0].tankId);
        // A fourth tank is refused, and so is the return of the one he is sitting in.
        Ask(Key.Up, "借车");
        Hears("你已经租了3辆车");
        Answer("还车", "出租车一号");
        Hears("乘坐和牵引中的战车无法归还");
        Answer("没事");

        Player.WalkTo(-7.5f, -10.5f);
        Player.Board();                                      // and off again
        Assert.Equal("", Save.actors[0].tankId);
        Player.WalkTo(-7.5f, -8.5f);
        // One tool and three rounds stand for what a player leaves inside. They must turn up in
        // the warehouse, which is emptied next so that nothing else is in it.
        rented[0].items.Add(new("tt_0003", 1, false, 0, 0));
        rented[0].ammos.Add(new("am_0001", 3, false, 0, 0));
        Save.warehouseList.Clear();
        Ask(Key.Up, "还车", "出租车一号");
        Hears("还车办理成功！");
        Hears("车上落下的东西");
        Player.WalkTo(-7.5f, -10.5f);
        Assert.Equal([("tt_0003", 1), ("am_0001", 3)], Save.warehouseList.Select(item => (item.id, item.num)));
        Assert.Equal(rented[1..], Save.GetTankRentedList());
        // The returned tank must be gone from the map too, or one could still get in.
        Assert.Empty(GameManager.instance.GetActorStepTank(0));
    }

    [Fact]
    public void A_tank_that_the_server_does_not_know_is_not_lent()
    {
        using var game = Begin();
        foreach (var member in Save.actors) member.tankId = "";
        SmallMaps.Go("麦塘", "麦塘战车店");
        Player.WalkTo(-7.5f, -8.5f);
        // Switched on only now, so that the walk to the shop is the same as in the other tests and
        // just the lending differs.
        SaveManager.OnlineMode = true;
        Ask(Key.Up, "借车", "出租车一号");
        Hears("战车装备暂时无法登记");
        Answer("没事");
        Assert.True(Player.IsFree && Save.GetTankRentedCount() == 0);
    }

    [Fact]
    public void The_hidden_merchant_sells_once_and_is_paid_on_delivery()
    {
        using var game = Begin();
        SmallMaps.Go("大地图", "大地图-村庄");
        Player.WalkTo(93.5f, 56.5f);
        var tank = Save.GetTankStatById(Save.actors[0].tankId)!;
        foreach (var each in Save.tanks) (each.itemMax, each.sp) = (0, 0);   // light enough for what they get
        // One coin less than the price of 1999. The missing room is reported first, although the
        // gold would not do either.
        Save.gold = 1998;
        Ask(Key.Right, "是的");
        Hears("没有合适的位置放");
        // Room for exactly one more thing, which leaves the money as the only obstacle.
        tank.itemMax = tank.items.Count + 1;
        Ask(Key.Right, "是的");
        Hears("你的钱呢？");

        // Nobody issues the launcher here.
        Save.gold = 2000;
        Ask(Key.Right, "是的");
        Hears("好叻，客官收好了！");
        Player.GoOn();
        // Nothing was delivered, so nothing may be charged, and the merchant must not count as
        // sold out.
        Assert.Equal((2000, 0), (Save.gold, Save.GetEventStat("hideshopatm")));

        DataUtil.TryGetItemData("tc_0001", out var launcher);
        // With this type the launcher can be handed over: 2000 - 1999 leaves 1, and it is the
        // newest thing in the tank.
        launcher!.itemType = ItemType.TankTool;
        Ask(Key.Right, "是的");
        Hears("好叻，客官收好了！");
        Player.GoOn();
        Assert.Equal((1, "tc_0001"), (Save.gold, tank.items[^1].id));
        Save.gold = 2000;
        // No answer is given, because he no longer offers a choice.
        Ask(Key.Right);
        Hears("我的货已经卖完了");
        Player.GoOn();
        Assert.Equal(2000, Save.gold);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_gourmet_lets_pass_who_feeds_him(bool isBoxedIn)
    {
        using var game = Begin();
        foreach (var member in Save.actors) member.tankId = "";
        SmallMaps.Go("珊瑚村", "大地图");
        // WalkTo throws when no way leads there: the man bars it.
        Assert.Throws<InvalidOperationException>(() => Player.WalkTo(-8.5f, 13.5f));
        // Solid corals to his right, his left and behind him, while the party stands in front, so
        // he has no free cell to step to.
        if (isBoxedIn) foreach (var (x, y) in new[] { (0.5f, 5.5f), (-1.5f, 5.5f), (-0.5f, 6.5f) }) GameManager.instance.GetSceneActive()!.Add(SmallMaps.Thing("Coral", 6, x, y, solid: true));
        Player.WalkTo(-0.5f, 4.5f);
        // 6 + 3 is one short of ten, and he must take none of them.
        Save.items.AddRange([new("hf_zhangyushao", 6, false, 0, 0), new("hf_zhangyushao", 3, false, 0, 0)]);
        Ask(Key.Up, "是");
        Hears("需要10个章鱼烧。");
        Player.GoOn();
        Assert.Equal(9, Save.GetHumanItemsHaveCount("hf_zhangyushao"));

        // 6 + 5 = 11 is enough although no entry holds ten. Both are drawn on, and one entry with
        // 1 remains.
        Save.items[1].num = 5;
        Ask(Key.Up, "是");
        Hears("你裤兜里居然有章鱼烧");
        Player.GoOn();
        Assert.Equal(1, Assert.Single(Save.items).num);
        var gourmet = GameManager.instance.GetSceneActive()!.Need("流浪食客");
        // He steps aside to 0.5 if he can and stays at -0.5 if he is boxed in, but is switched off
        // either way.
        Assert.Equal((false, isBoxedIn ? -0.5f : 0.5f), (gourmet.On, gourmet.Position.X));
        SmallMaps.Go("大地图", "大地图-珊瑚村");
        SmallMaps.Go("珊瑚村", "大地图");
        long gold = Save.gold;
        // Reached after leaving and coming back, so the way must have stayed open.
        Player.Use("chest03");
        Assert.Equal(gold + 1500, Save.gold);
    }
}
