/*
 * Exercises the selling counters for cargo, warehouse goods and shells. Buyer.Somebody takes the
 * place of the other side of the trade: its Offered holds what was put up, and the sale is not
 * finished until the test calls Accept with a reply. The goods therefore have to be checked after
 * that call, and keys have to wait until the counter has the focus again. In the sums shown, goods
 * fetch 40 percent of their gold value.
 */
using Vantor.Testing;
using static Vantor.Tests.equipment.Garage;
using static Vantor.Tests.equipment.Wardrobe;

namespace Vantor.Tests.shops;

public class TankSellTests
{
    static TankItemSellPanel Counter => TankItemSellPanel.instance;
    static TankAmmoSellPanel AmmoCounter => TankAmmoSellPanel.instance;

    [Fact]
    public void Cargo_is_sold_piece_by_piece_and_what_is_fitted_stays()
    {
        using var game = TestGame.World();
        var (buyer, tank) = (Buyer.Somebody(), Tank("mine"));
        Tank("towed");
        (Save.nameDic["mine"], Save.nameDic["towed"]) = ("蚊式", "吉普");
        (tank.holes[0], Save.gold) = (Item("fitted", ItemType.TankMain, gold: 900), 7);
        ItemInstance gun = Item("gun", ItemType.TankMain, gold: 100), kit = Item("kit", ItemType.TankTool, gold: 50);
        DataUtil.itemDataDic["gun"].weight = 0.5f;
        tank.items.AddRange([gun, Item("shell", ItemType.TankAmmo, gold: 10), kit]);
        // The counter lists the cargo in its order but leaves out shells, and the gun in holes[0]
        // is not cargo at all, so gun and kit remain.
        Counter.Open(TankItemSellType.TankItem, 0, 0, "mine", true);
        Assert.Equal(("蚊式", "0.50t"), (TextOf(Counter, "Main/P/Name"), TextOf(Counter, "Main/0/Value")));
        Assert.Equal([gun, kit], Counter.lsit);
        TestGame.Taps(Key.A, Key.Y);
        Assert.Equal("gun", Assert.Single(buyer.Offered!).id);
        buyer.Accept!(new() { gold = 40 });
        TestGame.Until(() => Counter.HasFocus);
        // Two things are left in the cargo, the shell and the kit, though the list shows the kit
        // alone. Save.gold stays at 7: the 40 in the reply is not added to it here.
        Assert.Equal((2, kit, 7), (tank.items.Count, Assert.Single(Counter.lsit), Save.gold));

        // What was ticked on one tank is not sold with the next one's.
        TestGame.Taps(Key.A, Key.R);
        Assert.Equal(("吉普", 0, 0), (TextOf(Counter, "Main/P/Name"), Counter.lsit.Count, Counter.selectedList.Count));
        // The towed tank has nothing to sell, so ticking and moving must do no harm on an empty
        // list. R then goes round to the first tank, whose old tick must not have left a sum
        // behind.
        TestGame.Taps(Key.A, Key.X, Key.Down, Key.Right, Key.R);
        Assert.Equal(("mine", 0), (Counter.tankId, Counter.totalMoney));
        TestGame.Tap(Key.B);
        Assert.Equal((false, false), (Counter.Entity.Shown, GameManager.instance.isPause));
    }

    [Fact]
    public void The_warehouse_sells_whole_stacks_and_has_no_neighbour()
    {
        using var game = TestGame.World();
        var buyer = Buyer.Somebody();
        Save.warehouseList.Clear();
        Save.warehouseList.Add(Item("shell", ItemType.TankAmmo, count: 5, gold: 10));
        Counter.Open(TankItemSellType.Warehouse, 0, 0, null, true);
        // R has no other tank to go to here and must change nothing. A then ticks the whole stack
        // without asking for a number: 5 shells at 10 gold, at 40 percent, make 20G.
        TestGame.Taps(Key.R, Key.A);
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
        var (buyer, tank) = (Buyer.Somebody(), Tank("mine"));
        var shells = Item("shell", ItemType.TankAmmo, count: 30, gold: 10);
        tank.ammos.Add(shells);
        AmmoCounter.Open("mine", 0, 0);
        // The number starts at 1; Left goes to the tens and Up makes it 11. The whole stack is
        // worth 30 * 10 * 0.4 = 120G, the chosen part 11 * 10 * 0.4 = 44G.
        TestGame.Taps(Key.A, Key.Left, Key.Up, Key.A);
        Assert.Equal(("120G", "44G"), (TextOf(AmmoCounter, "Bottom/Price/Value"), TextOf(AmmoCounter, "Bottom/Total/Value")));
        TestGame.Tap(Key.Y);
        buyer.Accept!(new() { gold = 44 });
        TestGame.Until(() => AmmoCounter.HasFocus);
        // The same stack object stays with 30 - 11 = 19 shells; it is not replaced by a new one.
        Assert.Equal((19, shells, 0), (shells.num, Assert.Single(tank.ammos), AmmoCounter.totalMoney));
    }
}
