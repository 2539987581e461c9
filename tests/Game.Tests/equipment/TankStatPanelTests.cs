/*
 * Checks the figures, the ailment mark and the keys of the tank's status panel, with a single tank
 * in the save, so that R comes back to the same one.
 */
using Vantor.Testing;
using static Vantor.Tests.equipment.Garage;
using static Vantor.Tests.equipment.Wardrobe;

namespace Vantor.Tests.equipment;

public class TankStatPanelTests
{
    [Fact]
    public void Armour_takes_up_what_the_engine_could_carry()
    {
        using var game = TestGame.World();
        var tank = Tank("mine");
        DataUtil.tankConfigDic["mine"].weight = 8;
        tank.engine[0] = Item("engine", ItemType.TankEngine, value: 10);
        (tank.sp, tank.zhongsuan) = (50, 1);
        OpenMenu();
        TankStatPanel.instance.Open("mine");
        // The 50 points of armour weigh 0.50t on top of 8t, leaving 1.50t of the engine's 10.
        // Without armour 2t would be free, which at 0.01t a point matches the maximum of 200.
        Assert.Equal(["50/200", "8.50t", "10.00t", "1.50t"], TankStatPanel.instance.Entity.Need("Main/TankStat").Children.ToArray().Select(line => line.Child(1)!.Need<Text>().Content));
        Assert.Equal("zhongsuan", Assert.Single(TankStatPanel.instance.Entity.Need("Main/Buff").Children.ToArray(), mark => mark.On).Name);
        TestGame.Tap(Key.R);
        Assert.Equal("mine", TankStatPanel.instance.tankId);
        TestGame.Tap(Key.B);
        Assert.True(StatPanel.instance.HasFocus);
    }
}
