/*
 * Checks spots that are dug up: loosened ground, roots, nectar and a buried tank. Lay puts a spot
 * on a map and Return gives the spot after coming back, so the tests can tell what the save
 * remembers from what the spot itself holds. Progress is kept under event names in the save, while
 * eventStat belongs to the spot. Read passes a message and returns its text, on which many checks
 * rest.
 */
using Vantor.Tests.core;
using static Vantor.Tests.field.Events;

namespace Vantor.Tests.field;

/// <summary>What lies in the ground: roots, nectar, tanks.</summary>
public class DigTests
{
    /// <summary>
    /// Starts the event, agrees to the question with A and returns the next two messages joined, so
    /// callers can compare or search the whole answer.
    /// </summary>
    static string Dig(DigSpot spot)
    {
        spot.ExcuteEvent(() => { });
        Assert.Equal("这块地没有松过？\n动手松一下吗？", AsidePanel.instance.contetnAniming);
        TestGame.Tap(Key.A);
        return Read() + Read();
    }

    [Fact]
    public void Ground_is_loosened_once_and_half_of_the_shovels_break()
    {
        using var game = TestGame.World();
        Dice.Seed(1);
        DataUtil.itemDataDic.Define<ItemData>("chanzi", item => item.stack = 999);
        var spot = Lay<Event_Wadi>();
        Assert.Equal("没有铲子，无法松土", Dig(spot));
        ItemUtil.AddItemInstanceToPlayer(new("chanzi", 200, false, 0, 0));
        for (int i = 0; i < 200; i++)
        {
            Dig(spot);
            // Setting eventStat to 0 makes the same ground diggable again. Only the first round
            // checks the refusal, both at once and after leaving the map.
            if (i > 0) { spot.eventStat = 0; continue; }
            Assert.Equal("这块地已经松过土了。", Use(spot));
            spot = Return<Event_Wadi>();
            Assert.Equal("这块地已经松过土了。", Use(spot));
            spot.eventStat = 0;
        }
        // Half of 200 shovels should survive, about 100, and the range leaves room for chance. The
        // counter stands at exactly 200, so the attempt without a shovel was not counted.
        Assert.InRange(Save.GetHumanItemsHaveCount("chanzi"), 70, 130);
        Assert.Equal(200, Save.GetEventStat("maitangwadi"));
    }

    [Fact]
    public void Who_digs_on_finds_something_and_finds_it_again_when_it_is_lost()
    {
        using var game = TestGame.World();
        foreach (string id in new[] { "chanzi", "root" }) DataUtil.itemDataDic.Define<ItemData>(id, item => item.stack = 99);
        ItemUtil.AddItemInstanceToPlayer(new("chanzi", 50, false, 0, 0));
        // With a normalChance of 0 luck cannot help, so the first find comes from maxCount alone,
        // on the third dig.
        var spot = Lay<Event_Wadi苇泊>(spot => (spot.getItemId, spot.normalChance, spot.maxCount) = ("root", 0, 3));
        List<bool> finds = [];
        for (int i = 0; i < 6; i++)
        {
            spot.eventStat = 0;
            finds.Add(Dig(spot).EndsWith("找到了root"));
            // The root is removed after the fifth result is noted. While it was in the bag, digs 4
            // and 5 found nothing; the sixth finds it again.
            if (i == 4) Save.items.RemoveAll(item => item.id == "root");
        }
        Assert.Equal([false, false, true, false, false, true], finds);
    }

    [Theory]
    [InlineData(0, 0, false)]                                        // the first one is always nectar
    [InlineData(4, 0, true)]
    [InlineData(4, 1, false)]                                        // the plant is dead
    public void Nectar_is_taken_once_until_its_plant_has_had_enough(int dug, int plantBeaten, bool attacked)
    {
        using var game = TestGame.World();
        Save.UpdateEventStat("maitanghuami", dug);
        Save.UpdateEventStat("Wanted_0003", plantBeaten);
        var spot = Lay<Event_MapNote刺冠花>();
        spot.ExcuteEvent(() => { });
        Assert.False(spot.Entity.Shown);
        Assert.Equal(attacked, Read().Contains("破土而出"));
        Assert.Equal(attacked ? 0 : 1, Save.GetHumanItemsHaveCount("zhaozehuami"));
        if (attacked)
        {
            // A lost battle brings the spot back and a won one removes it. The counter rises by
            // one in total, so the defeat is not counted.
            EndBattle(isWin: false);
            spot = Return<Event_MapNote刺冠花>();
            Assert.True(spot.Entity.Shown);
            spot.ExcuteEvent(() => { });
            Read();
            EndBattle(isWin: true);
        }
        Assert.Equal(dug + 1, Save.GetEventStat("maitanghuami"));
        Assert.False(Return<Event_MapNote刺冠花>().Entity.Shown);
    }

    [Fact]
    public void A_hidden_tank_is_parked_saved_and_found_once()
    {
        using var game = TestGame.World();
        DataUtil.tankConfigDic.Define<TankConfig>("no5");
        var spot = Bury();
        SaveManager.OnlineMode = true;                               // and no server answers
        spot.ExcuteEvent(() => { });
        // A failed claim must leave the game running and the tank still to be found, so that the
        // next attempt can succeed.
        Assert.Contains("未能取得战车", Read());
        Assert.True(!World.isPause && spot.IsUnclaimed(Save));

        SaveManager.OnlineMode = false;
        spot.ExcuteEvent(() => { });
        Assert.Equal("：检查了脚下\n：找到了" + StringUtil.GetNameById("no5") + "！", Read());
        Assert.True(GetnamePanel.instance.Entity.Shown && GetnamePanel.instance.HasFocus);    // with the keys that it takes
        Assert.Contains(World.tempGameObjRoot.Children.ToArray(), parked => parked.Get<StopTankContorl>()?.tankId == "no5");
        SaveManager.Load(0);                                         // the game was closed before the tank had its name
        Assert.Equal(("a", 1.5f), (Save.tanks.Single().locId, Save.tanks[0].locX));
        Assert.False(spot.IsUnclaimed(Save));
        // Even without the event record the tank counts as claimed, because the save already owns
        // it; otherwise it could be found twice.
        Save.eventDic.Clear();
        Assert.False(spot.IsUnclaimed(Save));
    }

    /// <summary>
    /// The spot is fetched from the active scene after Go has entered the map. Its x of 1.5 is the
    /// locX that the saved tank must have.
    /// </summary>
    static Event_HideTank Bury()
    {
        var thing = world.SmallMaps.Thing("tank", 17, 1.5f, 0.5f);
        thing.Add<Event_HideTank>();
        world.SmallMaps.Put("a", world.SmallMaps.Anchor("in", 0.5f, 0.5f), thing);
        world.SmallMaps.Go("a", "in");
        return World.GetSceneActive()!.Need("tank").Need<Event_HideTank>();
    }
}
