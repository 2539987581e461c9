/*
 * Exercises the two warehouse panels: Store takes things from a tank's cargo into
 * Save.warehouseList, TakeOut carries them to a tank chosen in TankSelectPanel. Both show pages of
 * seven. Messages and the tank choice take the focus for a while, so the tests read them away or
 * wait for HasFocus before the next keys. What was moved is then looked for in both lists.
 */
using Vantor.Testing;
using Vantor.Tests.equipment;
using static Vantor.Tests.equipment.Garage;
using static Vantor.Tests.equipment.Wardrobe;
using static Vantor.Tests.shops.Shopping;

namespace Vantor.Tests.shops;

public class WarehouseTests
{
    static WarehouseSavePanel Store => WarehouseSavePanel.instance;
    static WarehouseLoadPanel TakeOut => WarehouseLoadPanel.instance;

    static List<ItemInstance> Tools(int count) => [.. Enumerable.Range(0, count).Select(i => Item("tool" + i, ItemType.TankTool))];

    [Fact]
    public void What_is_ticked_on_any_page_is_stored_in_that_order()
    {
        using var game = TestGame.World();
        var tank = Tank("mine");
        tank.itemMax = 10;
        var tools = Tools(9);
        tank.items.AddRange(tools);
        Store.Open("mine", 0, 0, true);
        // The first tick falls on tools[7], on the second page, and the later one on tools[1], on
        // the first. The warehouse must get them as they were ticked and not as they lay in the
        // cargo.
        TestGame.Taps(Key.Right, Key.A, Key.Right, Key.Right, Key.Down, Key.A, Key.Y);
        Assert.Equal("物品已存放！", MessageOf(Store));
        Assert.False(Store.HasFocus);
        TestGame.Until(() => Store.HasFocus);
        Assert.Equal([tools[7], tools[1]], Save.warehouseList);
        Assert.Equal((7, 7, 0), (tank.items.Count, Store.curPageMaxCount, Store.cursorIndex));
        TestGame.Tap(Key.Y);
        Assert.Equal("没有选中任何东西", MessageOf(Store));
        TestGame.Until(() => Store.HasFocus);
        // 9 - 2 = 7 things are left, one full page, with the cursor on 0. Up goes round to the
        // last row, 6.
        TestGame.Tap(Key.Up);
        Assert.Equal(6, Store.cursorIndex);
        TestGame.Tap(Key.B);
        Assert.Equal((false, false), (Store.Entity.Shown, GameManager.instance.isPause));
    }

    [Fact]
    public void Another_tank_starts_without_ticks()
    {
        using var game = TestGame.World();
        Tank("mine").items.AddRange(Tools(2));
        Tank("other").items.AddRange(Tools(1));
        Store.Open("mine", 0, 0, true);
        // The tick belongs to the first tank and is dropped on the change. The second R goes from
        // the last tank round to the first.
        TestGame.Taps(Key.A, Key.R);
        Assert.Equal(("other", 0, 1), (Store.tankId, Store.selectedList.Count, Store.curPageMaxCount));
        TestGame.Tap(Key.R);
        Assert.Equal("mine", Store.tankId);
    }

    [Fact]
    public void The_last_thing_of_a_page_goes_to_a_tank_with_room()
    {
        using var game = TestGame.World();
        TankStat full = Tank("full"), other = Tank("other");
        full.itemMax = 0;
        var tools = Tools(8);
        Save.warehouseList.AddRange(tools);
        // Eight tools make a second page, index 1, that holds tools[7] alone.
        TakeOut.Open(0, 1);
        TestGame.Taps(Key.A, Key.A);
        Read();
        TestGame.Until(() => TankSelectPanel.instance.HasFocus);
        // The first tank offered has itemMax 0. It is refused, nothing has moved, and the choice
        // of tanks is open again for another try.
        Assert.Equal((8, 0), (Save.warehouseList.Count, full.items.Count));
        TestGame.Taps(Key.Down, Key.A);
        Read();
        TestGame.Until(() => TakeOut.HasFocus);
        Assert.Equal(tools[7], Assert.Single(other.items));
        // The second page is empty now, so the panel must fall back to the first with its seven
        // rows and not stay on a page without any.
        Assert.Equal((0, 7), (TakeOut.pageIndex, TakeOut.curPageMaxCount));
        // A opens something above the list and B closes just that, so the panel keeps the focus
        // and the game stays paused.
        TestGame.Taps(Key.A, Key.B);
        Assert.Equal((true, true), (TakeOut.HasFocus, GameManager.instance.isPause));
    }

    [Fact]
    public void Shells_go_to_the_other_shells_of_a_tank_that_can_carry_them()
    {
        using var game = TestGame.World();
        TankStat small = Tank("small"), large = Tank("large");
        (small.itemMax, small.ammoMax, large.itemMax, large.ammoMax) = (9, 2, 0, 3);
        // The small tank has nine places for cargo but carries 2 shells, the large one has no
        // cargo place but carries 3. With a stack of three, the choice shows that shells are
        // measured by ammoMax and not by itemMax.
        var shells = Item("shell", ItemType.TankAmmo);
        shells.num = 3;
        Save.warehouseList.Add(shells);
        TakeOut.Open(0, 0);
        TestGame.Taps(Key.A, Key.A);
        Read();
        TestGame.Until(() => TankSelectPanel.instance.HasFocus);
        TestGame.Taps(Key.Down, Key.A);
        Read();
        TestGame.Until(() => TakeOut.HasFocus);
        Assert.Equal((0, 0, 3, 0), (Save.warehouseList.Count, small.GetAmmoHaveNum(), large.GetAmmoHaveNum(), large.items.Count));
    }
}
