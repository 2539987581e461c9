/*
 * Exercises the shops for tank parts and for shells. A test puts tanks and gold into the save,
 * opens a shop with the ids of its wares, and goes through the steps by keys: pick the ware, pick
 * a tank or refuse, and for shells also pick a number. The results are read from the save, from
 * the shopkeeper's line and from the comparison slots at the bottom. Item also makes the entry in
 * itemDataDic that the shop looks up by id, so it has to run before Open.
 */
using Vantor.Testing;
using static Vantor.Tests.equipment.Garage;
using static Vantor.Tests.equipment.Wardrobe;
using static Vantor.Tests.shops.Shopping;

namespace Vantor.Tests.shops;

public class TankShopTests
{
    const string Bought = "：交易成功！\n再买点什么吗？", Declined = "：哦豁！\n不买点什么吗？", NoGold = "钱不够...";

    static TankShopBuyPanel Shop => TankShopBuyPanel.instance;
    static TankAmmoBuyPanel AmmoShop => TankAmmoBuyPanel.instance;
    /// <summary>
    /// Read anew from the open choice at each use, so it has to be asked while that choice is the
    /// current one.
    /// </summary>
    static IEnumerable<string> Answers => ChoicePanel.instance.choiceList.Select(choice => choice.text);

    [Fact]
    public void A_tool_goes_into_the_cargo_of_the_tank_that_has_room()
    {
        using var game = TestGame.World();
        (TankStat full, TankStat towed) = (Tank("full"), Tank("towed"));
        // Three parts in three places leave no room, so this tank must be missing from the answers
        // while its slot still shows 3/3.
        full.itemMax = 3;
        for (int i = 0; i < 3; i++) full.items.Add(Item("part", ItemType.TankTool));
        Save.gold = 70;
        Shop.Open([Item("kit", ItemType.TankTool, gold: 50).id], 0, 0);
        Assert.Equal("货3/3", TextOf(Shop, "Bottom/Compare/0/Text"));
        TestGame.Tap(Key.A);
        Assert.Equal(["towed", "算了"], Answers);
        TestGame.Tap(Key.A);
        Assert.Equal((20, "kit", Bought, "货1/6"), (Save.gold, Assert.Single(towed.items).id, TalkOf(Shop), TextOf(Shop, "Bottom/Compare/1/Text")));
        // 70 - 50 = 20 gold is too little for a second kit, so the shop refuses before it asks for
        // a tank.
        TestGame.Tap(Key.A);
        Assert.Equal((20, NoGold, true), (Save.gold, TalkOf(Shop), Shop.HasFocus));
        TestGame.Tap(Key.B);
        Assert.Equal((false, false), (Shop.Entity.Shown, GameManager.instance.isPause));
    }

    [Fact]
    public void On_foot_there_is_nowhere_to_put_it()
    {
        using var game = TestGame.World();
        Save.gold = 70;
        Shop.Open([Item("kit", ItemType.TankTool, gold: 50).id], 0, 0);
        TestGame.Tap(Key.A);
        // Without a tank the refusal is the sole answer, so the next A declines and the gold
        // stays.
        Assert.Equal(["算了"], Answers);
        TestGame.Tap(Key.A);
        Assert.Equal((70, Declined, true), (Save.gold, TalkOf(Shop), Shop.HasFocus));
    }

    [Fact]
    public void A_gun_that_nobody_delivers_costs_nothing()
    {
        using var game = TestGame.World();
        var tank = Tank("tank");
        Save.gold = 100;
        Shop.Open([Item("gun", ItemType.TankMain, gold: 100).id], 0, 0);
        // The first A picks the gun, the second the tank. No gun is delivered, so neither the gold
        // nor the cargo may change, although the tank has room and the price is exactly there.
        TestGame.Taps(Key.A, Key.A);
        Assert.Equal((100, 0, "网络异常，未能取得装备，请稍后再试"), (Save.gold, tank.items.Count, AsidePanel.instance.contetnAniming));
        Read();
        Assert.True(Shop.HasFocus);
    }

    /// <summary>
    /// The new part has the value 30: against 20 it is marked better, against 45 worse, and against
    /// an equal one not at all. Main guns in hole 1 and second guns in hole 4 get compare_4 and no
    /// text, even where something is fitted. An empty place, given as null, counts as beaten. The
    /// computer goes by def, so the fitted value of 99 does not outweigh the 7.
    /// </summary>
    [Theory]
    [InlineData(ItemType.TankMain, 0, 20, "compare_1", "攻30")]
    [InlineData(ItemType.TankMain, 0, 45, "compare_2", "攻30")]
    [InlineData(ItemType.TankMain, 0, 30, "", "")]
    [InlineData(ItemType.TankMain, 1, 20, "compare_4", "")]
    [InlineData(ItemType.TankSecond, 1, null, "compare_1", "攻30")]
    [InlineData(ItemType.TankSecond, 4, null, "compare_4", "")]
    [InlineData(ItemType.TankEngine, 0, 20, "compare_1", "30.00t")]
    [InlineData(ItemType.TankComputer, 0, 99, "compare_1", "防7")]
    public void A_part_is_compared_with_the_one_in_its_place(ItemType type, int hole, int? fitted, string verdict, string text)
    {
        using var game = TestGame.World();
        var tank = Tank("tank");
        if (fitted is { } value) TankGear.SlotsOf(tank, type)[hole] = Item("fitted", type, value);
        // The panel can still hold the place from an earlier case. The presses of Y below move one
        // place each and reach the wanted hole only when they start from 0.
        Shop.weaponIndex = 0;
        string id = Item("new", type, 30).id;
        DataUtil.itemDataDic[id].def = 7;
        Shop.Open([id], 0, 0);
        for (int i = 0; i < hole; i++) TestGame.Tap(Key.Y);
        AssertCompared(Shop, hole, verdict, text);
    }

    /// <summary>
    /// There is room for 12 - 10 = 2 shells. With 100 gold the room is the limit, and with 19 gold
    /// the price of 10 is, which leaves 1.
    /// </summary>
    [Theory]
    [InlineData(100, 2)]
    [InlineData(19, 1)]
    public void Shells_are_sold_up_to_the_gold_and_the_room(int gold, int most)
    {
        using var game = TestGame.World();
        var tank = Tank("tank");
        tank.ammoMax = 12;
        string id = Item("shell", ItemType.TankAmmo, gold: 10).id;
        tank.ammos.Add(Item("other", ItemType.TankAmmo, count: 10));
        Save.gold = gold;
        AmmoShop.Open([id], 0, 0);
        Assert.Equal("弹10/12", TextOf(AmmoShop, "Bottom/Compare/0/Text"));
        TestGame.Taps(Key.A, Key.A);
        Assert.Equal((most, false), (SelectNumPanel.instance.maxNum, ChoicePanel.instance.Entity.Shown));
        // Three presses go past the limit in both cases, so the number has to stop at the most
        // allowed.
        for (int i = 0; i < 3; i++) TestGame.Tap(Key.Up);
        TestGame.Tap(Key.A);
        Assert.Equal((gold - 10 * most, most, Bought), (Save.gold, tank.GetTankAmmoHaveCount(id), TalkOf(AmmoShop)));
        // Now the gold or the room is used up.
        TestGame.Tap(Key.A);
        // With 19 gold 9 are left, less than one shell costs. With 100 gold 80 are left, but the
        // tank is at 12/12, so no tank is offered.
        if (most == 1) Assert.Equal(NoGold, TalkOf(AmmoShop));
        else Assert.Equal(["算了"], Answers);
    }

    [Theory]
    [InlineData(1, "")]
    [InlineData(2, "compare_4")]
    public void A_tank_whose_gun_cannot_fire_shells_is_marked(int shots, string verdict)
    {
        using var game = TestGame.World();
        Tank("tank").holes[0] = Item("gun", ItemType.TankMain);
        // The mark depends on the attackTimes of the main gun: 1 passes, 2 gets compare_4. The
        // room for shells reads 0/6 in both cases.
        DataUtil.itemDataDic["gun"].attackTimes = shots;
        AmmoShop.Open([Item("shell", ItemType.TankAmmo).id], 0, 0);
        AssertCompared(AmmoShop, 0, verdict, "弹0/6");
    }
}
