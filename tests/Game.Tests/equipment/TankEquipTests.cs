/*
 * Checks how parts, armour packs and plates are put on and taken off a tank, through the panels
 * and in the resulting TankStat. Garage.Tank adds a tank to the save, Wardrobe.Item defines its
 * parts, and OpenMenu precedes the panels. TankEquipPanel is the hub: a press on a row leads to a
 * picker or a choice, and the focus returns to the panel afterwards. Tests that are refused read
 * the message in AsidePanel, dismiss it with Read and check that nothing moved.
 */
using Vantor.Testing;
using static Vantor.Tests.equipment.Garage;
using static Vantor.Tests.equipment.Wardrobe;

namespace Vantor.Tests.equipment;

public class TankEquipTests
{
    static TankEquipPanel Panel => TankEquipPanel.instance;

    /// <summary>
    /// Row 0 is for the armour, rows 1 to 3 for the computer and two engines, rows 4 to 6 for the
    /// three usable holes. Holes of type None get no row, yet the others keep their own index: the
    /// last row is slot 3.
    /// </summary>
    [Fact]
    public void Every_slot_has_a_row_and_every_view_its_columns()
    {
        using var game = TestGame.World();
        var tank = Tank("mine");
        tank.engine[1] = Item("engine", ItemType.TankEngine, 5);
        var gun = tank.holes[3] = Item("rockets", ItemType.TankSpecial, 70);
        (DataUtil.itemDataDic["rockets"].ammoNum, gun.ammoNum) = (8, 3);
        OpenMenu();
        Panel.Open("mine", 0, 0);
        Assert.Equal((7, 3), (Panel.curMaxCount, Panel.itemInstances[^1].slot));
        Assert.Equal(("", "70"), (TextOf(Panel, "Main/Bottom/5/Value1"), TextOf(Panel, "Main/Bottom/6/Value1")));

        // Left from view 0 wraps to view 2. Ammunition there is what the gun still has over what
        // its definition allows, 3/8. Up and Down wrap between rows 0 and 6 in the same way.
        TestGame.Tap(Key.Left);
        Assert.Equal(("承载 5.00t", "3/8"), (TextOf(Panel, "Main/Bottom/3/Value2"), TextOf(Panel, "Main/Bottom/6/Value2")));
        TestGame.Tap(Key.Up);
        Assert.Equal((2, 6), (Panel.arrowIndex, Panel.cursorIndex));
        TestGame.Tap(Key.Down);
        Assert.Equal(0, Panel.cursorIndex);
    }

    /// <summary>
    /// A plain two-digit format would turn this tiny negative rounding error into "-0.00".
    /// </summary>
    [Fact]
    public void A_tank_loaded_to_the_limit_has_nothing_left_and_not_less() => Assert.Equal("0.00t", TankGear.Tonnes(-0.000001f));

    [Fact]
    public void A_part_from_another_tank_changes_places_with_the_fitted_one()
    {
        using var game = TestGame.World();
        TankStat tank = Tank("mine"), other = Tank("other");
        ItemInstance old = Item("old", ItemType.TankMain, 20), better = Item("better", ItemType.TankMain, 30), wrong = Item("wrong", ItemType.TankSecond);
        tank.holes[0] = old;
        // The other tank's cargo is full with 2 of 2, so the exchange works only if the better
        // part's place becomes free for the old one. The old part ends up last in the list.
        other.itemMax = 2;
        other.items.AddRange([better, wrong]);
        OpenMenu();
        Panel.Open("mine", 4, 0);
        TestGame.Tap(Key.A);
        var picker = TankEquipWeaponPanel.instance;
        // Two rows are the leading one and the better gun; the part for second guns is not offered
        // for a main hole.
        Assert.Equal((2, ComparisonArrow.Worse), (picker.curPageMaxCount, picker.Entity.Need("Center/ToEquip/Atk").Need<Text>().Tint));
        TestGame.Tap(Key.Down);
        Assert.Equal(ComparisonArrow.Better, picker.Entity.Need("Center/ToEquip/Atk").Need<Text>().Tint);
        TestGame.Taps(Key.A, Key.A);
        TestGame.Until(() => Panel.HasFocus);
        Assert.Equal(better, tank.holes[0]);
        Assert.Equal([wrong, old], other.items);
    }

    [Fact]
    public void A_full_cargo_keeps_the_part_in_its_slot()
    {
        using var game = TestGame.World();
        var tank = Tank("mine");
        var computer = tank.computer[0] = Item("computer", ItemType.TankComputer);
        // With room for 0 items the computer has nowhere to go, so taking it off is refused and
        // the picker keeps the focus. Once itemMax is 1, the same press succeeds.
        tank.itemMax = 0;
        OpenMenu();
        Panel.Open("mine", 1, 0);
        TestGame.Taps(Key.A, Key.A);
        Assert.Equal("货仓已满\n无法卸下装备", AsidePanel.instance.contetnAniming);
        Read();
        Assert.True(TankEquipCEPanel.instance.HasFocus);
        tank.itemMax = 1;
        TestGame.Tap(Key.A);
        Assert.Equal((null, computer), (tank.computer[0], Assert.Single(tank.items)));
    }

    /// <summary>
    /// Tries both ways to change a part of a rented tank: from the equipment panel, where A opens
    /// no picker, and from the cargo list, where the spare gun is refused with a message.
    /// </summary>
    [Fact]
    public void A_rented_tank_keeps_its_parts()
    {
        using var game = TestGame.World();
        var tank = Tank("mine");
        tank.isRent = true;
        ItemInstance gun = Item("gun", ItemType.TankMain), spare = Item("spare", ItemType.TankMain);
        (tank.holes[0], tank.items) = (gun, [spare]);
        OpenMenu();
        Panel.Open("mine", 4, 0);
        TestGame.Tap(Key.A);
        Assert.True(Panel.HasFocus);
        TankItemListPanel.instance.Open("mine", 0, 0);
        TestGame.Taps(Key.A, Key.A);
        Assert.False(ItemToTankAPanel.instance.Entity.Shown);
        Read();
        Assert.True(TankItemListPanel.instance.HasFocus);
        Assert.Equal(gun, tank.holes[0]);
    }

    [Fact]
    public void One_armour_pack_between_two_battles()
    {
        using var game = TestGame.World();
        var tank = Tank("mine");
        tank.engine[0] = Item("engine", ItemType.TankEngine, 3);
        var pack = Item("pack", ItemType.TankArmor, 30, count: 2);
        tank.items.Add(pack);
        int most = tank.GetSpMax();
        // Just 10 points are missing while the pack is worth 30, so the armour must stop at its
        // maximum. One of the two packs is used up and armorCD becomes 1, which bars the next one
        // even at 0 armour.
        tank.sp = most - 10;
        OpenMenu();
        Panel.Open("mine", 0, 0);
        Apply();
        TestGame.Tap(Key.A);
        Assert.Equal((tank.GetSpMax(), 1, 1), (tank.sp, pack.num, tank.armorCD));
        Read();
        Assert.True(Panel.HasFocus);

        tank.sp = 0;
        Apply();
        Assert.Equal("暂时不能贴装甲！", AsidePanel.instance.contetnAniming);

        // Needs the focus on the panel with the cursor on row 0: A opens the choice, Down and A
        // take its second entry.
        static void Apply()
        {
            TestGame.Taps(Key.A, Key.Down, Key.A);
        }
    }

    [Fact]
    public void Plates_come_off_digit_by_digit()
    {
        using var game = TestGame.World();
        var tank = Tank("mine");
        tank.engine[0] = Item("engine", ItemType.TankEngine, 30);
        tank.sp = 1234;
        OpenMenu();
        Panel.Open("mine", 0, 0);
        var panel = ChaiZhuangjiaPanel.instance;
        panel.Open(tank);
        Assert.Equal((0, 3), (panel.targetsp, panel.cursorIndex));
        // The cursor starts on the thousands. Two steps up would make 2000, but no more than the
        // 1234 present can come off.
        TestGame.Taps(Key.Up, Key.Up);
        Assert.Equal(1234, panel.targetsp);
        // Right goes to the hundreds and Down makes 1134, which leaves 1234 - 1134 = 100. The
        // first A asks for confirmation, and Up reaches the answer that agrees.
        TestGame.Taps(Key.Right, Key.Down, Key.A, Key.Up, Key.A);
        Assert.Equal(100, tank.sp);
        Read();
        Assert.True(Panel.HasFocus);

        // Armour above the maximum is offered for removal at once: 37 too many gives a target of
        // 37.
        tank.sp = tank.GetSpMax() + 37;
        panel.Open(tank);
        Assert.Equal(37, panel.targetsp);
    }
}
