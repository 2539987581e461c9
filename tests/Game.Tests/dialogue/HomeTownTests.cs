/*
 * Plays two small stories near home: the guard who opens the pass, and the free night at the
 * sister's. Both begin with StrongParty.Begin and set their conditions directly in the save.
 */
using Vantor.Testing;

namespace Vantor.Tests.dialogue;

public class HomeTownTests
{
    static SavePlayer Save => SaveManager.GetSavePlayer()!;

    [Fact]
    public void The_pass_opens_for_whoever_has_a_tank_and_stays_open()
    {
        using var game = TestGame.World(StrongParty.Begin);
        const string barrier = "关卡路障";
        // The guard goes by the name entry of this tank, so removing it and putting it back gives
        // both of his answers.
        Save.nameDic.Remove("tank_wenshi");
        Player.TravelTo("大地图");
        Player.Use("守卫");
        Assert.True(Player.Sees(barrier) && Save.GetEventStat("shayuanguanka") == 0);
        Save.nameDic["tank_wenshi"] = "蚊式";
        Player.Tell("守卫", "否");
        Assert.True(Player.Sees(barrier));
        Player.Use("守卫");
        Assert.False(Player.Sees(barrier));
        // The open pass must outlast a restart, and one must be able to walk there, not merely see
        // no barrier.
        Player.Restart();
        Player.WalkTo(68.5f, -10.5f);
        Assert.Equal("大地图", Player.Map);
    }

    [Fact]
    public void A_night_at_home_is_free_and_wakes_no_dead()
    {
        using var game = TestGame.World(StrongParty.Begin);
        (Save.actors[0].hp, Save.actors[1].hp, Save.restTimes) = (1, 0, 0);
        long gold = Save.gold;
        Player.TravelTo("主角家");
        Player.Tell("姐姐", "不用！");
        Assert.Equal((1, 0), (Save.actors[0].hp, Save.restTimes));
        Player.Use("姐姐");
        // The night lifts 1 hp to the maximum, but leaves 0 at 0 and the gold untouched.
        Assert.Equal((Save.actors[0].GetHpMax(), 0, 1, gold, ""), (Save.actors[0].hp, Save.actors[1].hp, Save.restTimes, Save.gold, Save.penwuId));
        Assert.Equal((0.5f, 2.5f), Player.Cell);
    }
}
