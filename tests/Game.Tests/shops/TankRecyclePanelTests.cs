/*
 * Exercises the counter that brings tanks left on other maps back to the player. Each test parks
 * owned tanks far away with Park, opens the counter, drives it by keys alone, and then compares
 * gold, tank place, tank state and the panel's own lists. The third argument of Open decides
 * whether money is taken.
 */
using Vantor.Testing;
using Vantor.Tests.equipment;
using static Vantor.Tests.equipment.Garage;
using static Vantor.Tests.equipment.Wardrobe;
using static Vantor.Tests.shops.Shopping;

namespace Vantor.Tests.shops;

public class TankRecyclePanelTests
{
    static TankRecyclePanel Counter => TankRecyclePanel.instance;

    /// <summary>Owned, and left on another map.</summary>
    static TankStat Park(string id)
    {
        // Whoever is set on this tank is taken off it, and the save's qianyinTankId is cleared if
        // it names this tank, so nothing ties it to the party before it is put far away.
        var tank = Tank(id);
        foreach (var member in Save.actors) if (member.tankId == id) member.tankId = "";
        if (Save.qianyinTankId == id) Save.qianyinTankId = "";
        (tank.locId, tank.tankSituation) = ("far", TankEquipSituation.Broken);
        return tank;
    }

    [Fact]
    public void Tanks_come_repaired_to_the_player_once_they_can_be_paid()
    {
        using var game = TestGame.World();
        TankStat first = Park("first"), second = Park("second");
        Counter.Open(0, 0, false);
        int price = Counter.lsit[0].price;
        // One coin less than both cost together, so the refusal must cover the whole selection:
        // neither tank moves and both ticks stay.
        Save.gold = 2 * price - 1;
        TestGame.Taps(Key.A, Key.Down, Key.A, Key.Y);
        Assert.Equal("所持金币不足", MessageOf(Counter));
        TestGame.Until(() => Counter.HasFocus);
        Assert.Equal(("far", 2, 0), (first.locId, Counter.selectedList.Count, Counter.cursorIndex));

        // Both are still ticked and the cursor is back on the first, so this A unticks it and Y
        // pays for the second alone: 2 * price - 1 - price leaves price - 1.
        TestGame.Taps(Key.A, Key.Y);
        TestGame.Until(() => Counter.HasFocus);
        Assert.Equal((price - 1, price, "first"), (Save.gold, Save.repairRecycleMoney, Assert.Single(Counter.lsit).tankId));
        Assert.Equal((GameManager.instance.activeGameSceneId, TankEquipSituation.OK), (second.locId, second.tankSituation));
        var parked = Assert.Single(GameManager.instance.tempGameObjRoot.GetAll<StopTankContorl>());
        Assert.Equal(("second", GameManager.instance.player!.Position.X), (parked.tankId, parked.Entity.Position.X));
    }

    [Fact]
    public void The_father_takes_no_money()
    {
        using var game = TestGame.World();
        var tank = Park("mine");
        Save.gold = 0;
        Counter.Open(0, 0, true);
        TestGame.Tap(Key.Y);
        Assert.Equal("没有选择任何选项", MessageOf(Counter));
        TestGame.Until(() => Counter.HasFocus);
        TestGame.Taps(Key.A, Key.Y);
        Assert.Equal((GameManager.instance.activeGameSceneId, 0, 0), (tank.locId, Save.gold, Save.repairRecycleMoney));
    }
}
