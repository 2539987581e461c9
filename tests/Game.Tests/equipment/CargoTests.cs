/*
 * Covers a tank's cargo list and what can be done from it: equipping a hole, giving to another
 * tank and healing, and also medicine from the bag and the repair skill. OpenCargo brings up the
 * menus beneath the list as in play, since closing them decides whether the game stays paused.
 * Keys then drive the panels, Read gets through the messages, and the tests wait for the focus to
 * return before they press on.
 */
using Vantor.Testing;
using static Vantor.Tests.equipment.Garage;
using static Vantor.Tests.equipment.Wardrobe;

namespace Vantor.Tests.equipment;

public class CargoTests
{
    static TankItemListPanel Cargo => TankItemListPanel.instance;

    /// <summary>
    /// Opens menu, bag and cargo in this order, so that the cargo list lies on top with the cursor
    /// on its first item.
    /// </summary>
    static void OpenCargo(TankStat tank)
    {
        OpenMenu();
        BaoguoPanel.instance.Open((1, 3));
        Cargo.Open(tank.id, 0, 0);
    }

    [Fact]
    public void Places_that_the_tank_lacks_are_covered()
    {
        using var game = TestGame.World();
        var tank = Tank("mine");
        tank.itemMax = 10;
        for (int i = 0; i < 4; i++) tank.items.Add(Item("tool" + i, ItemType.TankTool));
        OpenCargo(tank);
        // Four things and three free places on the first page of seven.
        Assert.Equal("IIII...", Rows());
        TestGame.Tap(Key.Right);
        // The second page shows places 7 to 13. With room for 10, the places 7, 8 and 9 are free
        // and the other four are covered.
        Assert.Equal(("...####", -1), (Rows(), Cargo.cursorIndex));
        // A and Up do nothing on a page without items; Right goes on to the third page, which lies
        // wholly beyond the limit.
        TestGame.Taps(Key.A, Key.Up, Key.Right);
        Assert.Equal("#######", Rows());
        TestGame.Tap(Key.Right);
        Assert.Equal((0, 0), (Cargo.pageIndex, Cargo.cursorIndex));

        static string Rows() => string.Concat(Enumerable.Range(0, 7).Select(i => Cargo.Entity.Need("Main").Need(i.ToString()))
            .Select(row => !row.On ? '.' : row.Child(3)!.On ? '#' : 'I'));
    }

    [Fact]
    public void A_weapon_goes_into_the_chosen_hole_of_its_kind()
    {
        using var game = TestGame.World();
        var tank = Tank("mine");
        tank.holeTypes[2] = TankWeaponType.Second;
        ItemInstance old = Item("old", ItemType.TankSecond), gun = Item("gun", ItemType.TankSecond), last = Item("last", ItemType.TankTool);
        tank.holes[2] = old;
        tank.items.AddRange([gun, last]);
        OpenCargo(tank);
        TestGame.Taps(Key.A, Key.A);
        // Both holes of this kind are offered, the empty one as well, and holes of other kinds are
        // left out.
        Assert.Equal([1, 2], ItemToTankAPanel.instance.list.Select(entry => entry.slot));
        TestGame.Taps(Key.Down, Key.A, Key.A);
        TestGame.Until(() => Cargo.HasFocus);
        Assert.Equal((gun, true), (tank.holes[2], MenuPanel.instance.Entity.Shown));
        // The gun has left the cargo, and the weapon it replaced is added at the end.
        Assert.Equal([last, old], tank.items);
    }

    [Fact]
    public void An_item_is_given_to_another_tank_that_has_room()
    {
        using var game = TestGame.World();
        TankStat tank = Tank("mine"), other = Tank("other");
        var item = Item("tool", ItemType.TankTool);
        tank.items.Add(item);
        // The other tank is still offered without room; the refusal comes when it is chosen.
        other.itemMax = 0;
        OpenCargo(tank);
        TestGame.Taps(Key.A, Key.Down, Key.A);
        Assert.Equal(["other"], TankSelectPanel.instance.tanks);
        TestGame.Tap(Key.A);
        Read();
        TestGame.Until(() => TankSelectPanel.instance.HasFocus);
        // A refused gift must not take the item from its owner, and the choice stays open for
        // another try.
        Assert.Equal(item, Assert.Single(tank.items));
        other.itemMax = 1;
        TestGame.Tap(Key.A);
        Read();
        TestGame.Until(() => Cargo.HasFocus);
        Assert.Equal((0, item), (tank.items.Count, Assert.Single(other.items)));
    }

    [Fact]
    public void An_only_tank_has_nobody_to_give_to()
    {
        using var game = TestGame.World();
        var tank = Tank("mine");
        tank.items.Add(Item("tool", ItemType.TankTool));
        OpenCargo(tank);
        TestGame.Taps(Key.A, Key.Down, Key.A);
        Assert.Equal("没有其他战车！", AsidePanel.instance.contetnAniming);
        Read();
        Assert.Equal((true, false, 1), (Cargo.HasFocus, TankSelectPanel.instance.Entity.Shown, tank.items.Count));
    }

    [Fact]
    public void The_medkit_heals_up_to_what_the_equipment_adds()
    {
        using var game = TestGame.World();
        var tank = Tank("mine");
        tank.items.Add(Item("tt_solan_medkit", ItemType.TankTool));
        Hero.hp = 1;
        OpenCargo(tank);
        TestGame.Taps(Key.A, Key.A, Key.A);
        // Compared with GetHpMax, which is the limit with equipment, and not with the bare hpMax.
        Assert.Equal(Hero.GetHpMax(), Hero.hp);
        Read();
        Assert.False(GameManager.instance.isPause);
    }

    [Fact]
    public void The_last_medicine_heals_and_the_next_try_is_refused()
    {
        using var game = TestGame.World();
        var medicine = Item("hf_test", ItemType.HumanRecover, 5);
        Pack(medicine);
        MenuPanel.instance.Close();
        // Three short of full, so the medicine must stop at the limit.
        Hero.hp = Hero.GetHpMax() - 3;
        ActorSelectPanel.instance.Open(medicine, ActorSelectPanelOpenType.UseRecover);
        TestGame.Tap(Key.A);
        Assert.Equal((Hero.GetHpMax(), 0), (Hero.hp, Save.items.Count));
        Read();
        // The panel stays open although its medicine is used up, which makes the second try
        // possible.
        TestGame.Until(() => ActorSelectPanel.instance.HasFocus);
        TestGame.Tap(Key.A);
        Assert.EndsWith("未持有！", AsidePanel.instance.contetnAniming);
        Read();
        TestGame.Until(() => ActorSelectPanel.instance.HasFocus);
        TestGame.Tap(Key.B);
        // The menu was closed beforehand, so leaving this panel has to let the game run again.
        Assert.False(GameManager.instance.isPause);
    }

    [Fact]
    public void The_skill_mends_what_is_damaged_but_not_what_is_broken()
    {
        using var game = TestGame.World();
        var tank = Tank("mine");
        // The tank itself is broken and its gun only damaged, which gives the list two rows, in
        // this order.
        tank.tankSituation = TankEquipSituation.Broken;
        var gun = tank.holes[0] = Item("gun", ItemType.TankMain);
        gun.tankSituation = TankEquipSituation.Injure;
        Pack(Item("repair00", ItemType.HumanTool));
        SkillListPanel.instance.Open(Hero);
        var (panel, skill) = (SkillListPanel.instance.repairListPanel!, new SkillInstance { id = "mechanic_0001", useTimesLeft = 2 });
        panel.Open(RepairListOpenType.Posunxiuli, Save.GetRepairListPage(0, 8), skill, 0, 0);
        TestGame.Tap(Key.A);
        Assert.Equal("无法修理大破", SkillListPanel.instance.skillAsidePanel!.contetnAniming);
        Read();
        TestGame.Taps(Key.Down, Key.A);
        Read();
        // Two uses become one, so the refused try cost nothing. The successful one also used up
        // the repair item, and just the broken tank is left in the list.
        Assert.Equal((TankEquipSituation.OK, 1, 0, 1), (gun.tankSituation, skill.useTimesLeft, Save.items.Count, panel.curPageMaxCount));
    }
}
