using Vantor.Testing;
using static Vantor.Tests.equipment.Wardrobe;

namespace Vantor.Tests.shops;

public class TankShopTests
{
    const string Bought = "：交易成功！\n再买点什么吗？", Declined = "：哦豁！\n不买点什么吗？", NoGold = "钱不够...";

    static TankShopBuyPanel Shop => TankShopBuyPanel.instance;
    static TankAmmoBuyPanel AmmoShop => TankAmmoBuyPanel.instance;
    static string TalkOf(Panel shop) => shop.Entity.Need("Bottom/Content").Child(0)!.Need<Text>().Content;
    static IEnumerable<string> Answers => ChoicePanel.instance.choiceList.Select(choice => choice.text);

    static string Ware(string id, ItemType type, int gold, int value = 10, int def = 0)
    {
        Item(id, type, value);
        (DataUtil.itemDataDic[id].gold, DataUtil.itemDataDic[id].def, DataUtil.itemDataDic[id].stack) = (gold, def, 9);
        return id;
    }

    /// <summary>The hero's own, or the towed one.</summary>
    static TankStat Tank(string id, bool isTowed = false)
    {
        var tank = new TankStat { id = id, itemMax = 3, ammoMax = 12 };
        Save.tanks.Add(tank);
        Save.nameDic[id] = id;
        if (isTowed) Save.qianyinTankId = id; else Hero.tankId = id;
        return tank;
    }

    [Fact]
    public void A_tool_goes_into_the_cargo_of_the_tank_that_has_room()
    {
        using var game = TestGame.World();
        (TankStat full, TankStat towed) = (Tank("full"), Tank("towed", isTowed: true));
        for (int i = 0; i < 3; i++) full.items.Add(Item("part", ItemType.TankTool));
        Save.gold = 70;
        Shop.Open([Ware("kit", ItemType.TankTool, 50)], 0, 0);
        Assert.Equal("货3/3", TextOf(Shop, "Bottom/Compare/0/Text"));
        TestGame.Tap(Key.A);
        Assert.Equal(["towed", "算了"], Answers);
        TestGame.Tap(Key.A);
        Assert.Equal((20, "kit", Bought, "货1/3"), (Save.gold, Assert.Single(towed.items).id, TalkOf(Shop), TextOf(Shop, "Bottom/Compare/1/Text")));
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
        Shop.Open([Ware("kit", ItemType.TankTool, 50)], 0, 0);
        TestGame.Tap(Key.A);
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
        Shop.Open([Ware("gun", ItemType.TankMain, 100)], 0, 0);
        TestGame.Tap(Key.A);
        TestGame.Tap(Key.A);
        Assert.Equal((100, 0, "网络异常，未能取得装备，请稍后再试"), (Save.gold, tank.items.Count, AsidePanel.instance.contetnAniming));
        Read();
        Assert.True(Shop.HasFocus);
    }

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
        (tank.holeTypes[0], tank.holeTypes[1]) = (TankWeaponType.Main, TankWeaponType.Second);
        if (fitted is { } value) TankGear.SlotsOf(tank, type)[hole] = Item("fitted", type, value);
        Shop.weaponIndex = 0;
        Shop.Open([Ware("new", type, 5, 30, def: 7)], 0, 0);
        for (int i = 0; i < hole; i++) TestGame.Tap(Key.Y);
        var slot = Shop.Entity.Need("Bottom/Compare/0");
        Assert.Equal((hole, verdict != "", text), (Shop.weaponIndex, slot.Child(1)!.On, slot.Child(2)!.Need<Text>().Content));
        if (verdict != "") Assert.Same(SpriteUtil.GetBattleIcon(verdict), slot.Child(1)!.Need<Image>().Sprite);
    }

    [Theory]
    [InlineData(100, 2)]
    [InlineData(19, 1)]
    public void Shells_are_sold_up_to_the_gold_and_the_room(int gold, int most)
    {
        using var game = TestGame.World();
        var tank = Tank("tank");
        string id = Ware("shell", ItemType.TankAmmo, 10);
        tank.ammos.Add(Item("other", ItemType.TankAmmo, count: 10));
        Save.gold = gold;
        AmmoShop.Open([id], 0, 0);
        Assert.Equal("弹10/12", TextOf(AmmoShop, "Bottom/Compare/0/Text"));
        TestGame.Tap(Key.A);
        TestGame.Tap(Key.A);
        Assert.Equal((most, false), (SelectNumPanel.instance.maxNum, ChoicePanel.instance.Entity.Shown));
        for (int i = 0; i < 3; i++) TestGame.Tap(Key.Up);
        TestGame.Tap(Key.A);
        Assert.Equal((gold - 10 * most, most, Bought), (Save.gold, tank.GetTankAmmoHaveCount(id), TalkOf(AmmoShop)));
        // Now the gold or the room is used up.
        TestGame.Tap(Key.A);
        if (most == 1) Assert.Equal(NoGold, TalkOf(AmmoShop));
        else Assert.Equal(["算了"], Answers);
    }
}
