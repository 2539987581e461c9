/*
 * Checks the two chassis workshops: DipanBasePanel, which changes capacities step by step, and
 * DipanXuePanel, which changes the types of the weapon holes. Both add up a fee while the player
 * chooses and take the gold only when the order is confirmed and can be carried out.
 */
using Vantor.Testing;
using static Vantor.Tests.equipment.Garage;
using static Vantor.Tests.equipment.Wardrobe;

namespace Vantor.Tests.equipment;

public class WorkshopTests
{
    [Fact]
    public void Steps_are_paid_both_ways_and_weigh_something()
    {
        using var game = TestGame.World();
        var tank = Tank("mine");
        (tank.itemMax, Save.gold) = (7, 5000);
        var panel = DipanBasePanel.instance;
        panel.Open("mine");
        Assert.Equal([26, 15, 20], panel.valueMaxArr);
        // Three steps right and one left leave two on the second row, so the fee covers two steps
        // on each row; itemMax goes from 7 to 9.
        TestGame.Taps(Key.Right, Key.Right, Key.Down, Key.Right, Key.Right, Key.Right, Key.Left);
        Assert.Equal(484 + 867, panel.fee);
        TestGame.Tap(Key.A);
        Assert.Equal((8, 9, 5000 - 484 - 867), (tank.ammoMax, tank.itemMax, Save.gold));
        Assert.Equal(2 * (0.01f * 2 + 0.02f * 2), tank.dipanWeightChange, 4);
        Assert.False(GameManager.instance.isPause);

        panel.Open("mine");
        // One step down and one up cancel out, so nothing is left to order.
        TestGame.Taps(Key.Left, Key.Right, Key.A);
        Assert.Equal("请选择改造项目！", AsidePanel.instance.contetnAniming);
        Read();
        // A step down costs money too: its fee is 264, one more than the gold at hand.
        Save.gold = 263;
        TestGame.Taps(Key.Left, Key.A);
        Assert.Equal((264, "钱不够！无法改造！"), (panel.fee, AsidePanel.instance.contetnAniming));
    }

    [Fact]
    public void A_weapon_leaves_a_hole_that_takes_it_no_longer()
    {
        using var game = TestGame.World();
        var tank = Tank("mine");
        foreach (var limit in DataUtil.tankConfigDic["mine"].tankHoleLimits) limit.main = limit.second = true;
        var gun = tank.holes[0] = Item("gun", ItemType.TankMain);
        (tank.itemMax, Save.gold) = (0, 3500);
        // The gun must leave its hole, but the cargo has room for 0, so the first confirmation is
        // refused. The gold equals the fee of 3500 exactly: it can pay once, and the refusal must
        // cost nothing.
        var panel = DipanXuePanel.instance;
        panel.Open("mine");
        // The first hole becomes one for second guns; special weapons are not allowed there.
        TestGame.Taps(Key.Down, Key.A, Key.Down, Key.Down, Key.Down, Key.A);
        Assert.True(panel.isOpenRight);
        TestGame.Taps(Key.Up, Key.A, Key.Down, Key.Down, Key.A, Key.Down, Key.A);
        Assert.Equal((3500, 0.6f), (panel.fee, MathF.Round(panel.weightArr.Sum(), 3)));
        TestGame.Taps(Key.Up, Key.Up, Key.Up, Key.A);
        Assert.StartsWith("自动卸下装备时", AsidePanel.instance.contetnAniming);
        Assert.Equal(gun, tank.holes[0]);
        Read();
        tank.itemMax = 1;
        TestGame.Tap(Key.A);
        Assert.Equal((null, gun, 0), (tank.holes[0], Assert.Single(tank.items), Save.gold));
        Assert.Equal([TankWeaponType.Second, TankWeaponType.Second, TankWeaponType.Main], tank.holeTypes[..3]);
    }
}
