using Vantor.Testing;
using static Vantor.Tests.equipment.Wardrobe;

namespace Vantor.Tests.shops;

public class TankSellTests
{
    static TankItemSellPanel Counter => TankItemSellPanel.instance;
    static TankAmmoSellPanel AmmoCounter => TankAmmoSellPanel.instance;

    static ItemInstance Goods(string id, ItemType type, int gold, int count = 1)
    {
        var item = Item(id, type, count: count);
        (DataUtil.itemDataDic[id].gold, DataUtil.itemDataDic[id].weight) = (gold, 0.5f);
        return item;
    }

    /// <summary>The hero's tank, and a towed one without anything on it.</summary>
    static TankStat Tank()
    {
        var tank = new TankStat { id = "tank" };
        Save.tanks.AddRange([tank, new() { id = "towed" }]);
        (Hero.tankId, Save.qianyinTankId, Save.nameDic["tank"], Save.nameDic["towed"]) = ("tank", "towed", "蚊式", "吉普");
        return tank;
    }

    [Fact]
    public void Cargo_is_sold_piece_by_piece_and_what_is_fitted_stays()
    {
        using var game = TestGame.World();
        var (buyer, tank) = (Buyer.Somebody(), Tank());
        (tank.holes[0], Save.gold) = (Goods("fitted", ItemType.TankMain, 900), 7);
        ItemInstance gun = Goods("gun", ItemType.TankMain, 100), kit = Goods("kit", ItemType.TankTool, 50);
        tank.items.AddRange([gun, Goods("shell", ItemType.TankAmmo, 10), kit]);
        Counter.Open(TankItemSellType.TankItem, 0, 0, "tank", true);
        Assert.Equal(("蚊式", "0.50t"), (TextOf(Counter, "Main/P/Name"), TextOf(Counter, "Main/0/Value")));
        Assert.Equal([gun, kit], Counter.lsit);
        TestGame.Tap(Key.A);
        TestGame.Tap(Key.Y);
        Assert.Equal("gun", Assert.Single(buyer.Offered!).id);
        buyer.Accept!(new() { gold = 40 });
        TestGame.Until(() => Counter.HasFocus);
        Assert.Equal((2, kit, 7), (tank.items.Count, Assert.Single(Counter.lsit), Save.gold));

        // What was ticked on one tank is not sold with the next one's.
        TestGame.Tap(Key.A);
        TestGame.Tap(Key.R);
        Assert.Equal(("吉普", 0, 0), (TextOf(Counter, "Main/P/Name"), Counter.lsit.Count, Counter.selectedList.Count));
        foreach (int key in new[] { Key.A, Key.X, Key.Down, Key.Right, Key.R }) TestGame.Tap(key);
        Assert.Equal(("tank", 0), (Counter.tankId, Counter.totalMoney));
        TestGame.Tap(Key.B);
        Assert.Equal((false, false), (Counter.Entity.Shown, GameManager.instance.isPause));
    }

    [Fact]
    public void The_warehouse_sells_whole_stacks_and_has_no_neighbour()
    {
        using var game = TestGame.World();
        var buyer = Buyer.Somebody();
        Save.warehouseList.Clear();
        Save.warehouseList.Add(Goods("shell", ItemType.TankAmmo, 10, count: 5));
        Counter.Open(TankItemSellType.Warehouse, 0, 0, null, true);
        TestGame.Tap(Key.R);
        TestGame.Tap(Key.A);
        Assert.Equal(("20G", "20G"), (TextOf(Counter, "Bottom/Price/Value"), TextOf(Counter, "Bottom/Total/Value")));
        TestGame.Tap(Key.Y);
        Assert.Equal(5, Assert.Single(buyer.Offered!).num);
        buyer.Accept!(new());
        Assert.Empty(Save.warehouseList);
    }

    [Fact]
    public void Some_shells_of_a_stack_can_stay()
    {
        using var game = TestGame.World();
        var (buyer, tank) = (Buyer.Somebody(), Tank());
        var shells = Goods("shell", ItemType.TankAmmo, 10, count: 30);
        tank.ammos.Add(shells);
        AmmoCounter.Open("tank", 0, 0);
        TestGame.Tap(Key.A);
        TestGame.Tap(Key.Left);
        TestGame.Tap(Key.Up);
        TestGame.Tap(Key.A);
        Assert.Equal(("120G", "44G"), (TextOf(AmmoCounter, "Bottom/Price/Value"), TextOf(AmmoCounter, "Bottom/Total/Value")));
        TestGame.Tap(Key.Y);
        buyer.Accept!(new() { gold = 44 });
        TestGame.Until(() => AmmoCounter.HasFocus);
        Assert.Equal((19, shells, 0), (shells.num, Assert.Single(tank.ammos), AmmoCounter.totalMoney));
    }
}
