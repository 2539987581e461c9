using Vantor.Tests.dialogue;

namespace Vantor.Tests.content;

/// <summary>The tower (光环大楼), by keys alone.</summary>
public class TowerTests
{
    const string Outside = "光环大楼外部";

    static SavePlayer Save => SaveManager.GetSavePlayer()!;

    static TestGame Arrive() => TestGame.World(() =>
    {
        StrongParty.BeginAt("大地图", 151.5f, 206.5f);
        Strengthen();
    });

    /// <summary>Acid takes a part of all HP in each round, so the battle must be short.</summary>
    static void Strengthen() { foreach (var member in Save.actors) (member.hp, member.hpMax, member.strength, member.battleLevel) = (99999, 99999, 9999, 999); }

    /// <summary>The program is closed after each step of the story.</summary>
    [Fact]
    public void From_the_girl_at_the_door_to_the_far_bank()
    {
        using var game = Arrive();
        Player.TravelTo(Outside);
        Take("portal-4");
        Assert.Equal(Outside, Player.Map);
        Take("opened-road", reached: false);
        Player.Use("女孩");
        Reached("ghl-entry", 1);
        Player.TravelTo("光环大楼2F");
        Assert.Equal(1, Save.GetEventStat("ghl-intro"));
        Player.Use("女孩");
        Reached("ghl-guide", 1);
        Player.TravelTo("光环大楼3F");
        Player.Use("女孩");
        Reached("ghl-guide", 2);
        Lift(5, "光环大楼3F");
        Take("portal-3");
        Player.Use("窗边的女孩");
        Reached("ghl-guide", 3);
        Take("portal-0");
        Player.Use("供电电脑");
        Assert.Equal(0, Save.GetEventStat("ghl-power"));
        Player.Use("电脑旁的女孩");
        Reached("ghl-guide", 4);
        Player.Use("供电电脑");
        Reached("ghl-power", 1);
        Take("computer-window");
        Take("portal-1");

        Lift(7, "光环大楼21F");
        Player.Use("兹码");
        Reached("ghl-zima", 1);
        Strengthen();
        Player.Tell("光环大楼变异怪物", "动手");
        Reached("ghl-boss", 1);
        // Put away, the charge comes back.
        Save.warehouseList.AddRange(Save.items.Where(item => item.id == "ghl_c4"));
        Save.items.RemoveAll(item => item.id == "ghl_c4");
        Player.Use("兹码");
        Reached("ghl-escape", 1);
        Assert.DoesNotContain(Save.items.Concat(Save.warehouseList), item => item.id == "ghl_c4");
        Lift(0, "光环大楼1F");
        TestGame.Until(() => Save.GetEventStat("ghl-planted") == 1);
        Reached("ghl-planted", 1);
        Player.TravelTo(Outside);
        Player.WalkTo(13.5f, -40.5f);
        TestGame.Until(() => Save.GetEventStat("ghl-clear") == 1, frames: 3000);
        Reached("ghl-clear", 1);
        Assert.Equal(TaskStat.Finished, TaskHelper.GetTaskStat("MQ_GHL"));
        Take("opened-road");
        Assert.Equal(("大地图", (147.5f, 208.5f)), (Player.Map, Player.Cell));
        Player.WalkTo(140.5f, 208.5f);
    }

    [Fact]
    public void Each_chest_gives_once()
    {
        using var game = Arrive();
        Save.UpdateEventStat("ghl-entry", 1);
        Save.UpdateEventStat("ghl-guide", 4);
        Save.UpdateEventStat("ghl-power", 1);
        for (int floor = 1; floor <= 6; floor++) Player.TravelTo($"光环大楼{floor}F");
        int gold = Save.gold;
        Player.Use("宝箱");
        Assert.Equal(gold + 1465, Save.gold);
        Player.Use("宝箱");
        Assert.Equal(gold + 1465, Save.gold);
        for (int floor = 5; floor >= 2; floor--) Player.TravelTo($"光环大楼{floor}F");
        Lift(5, "光环大楼13F");
        Player.Use("宝箱");
        Lift(6, "光环大楼20F");
        Player.TravelTo("光环大楼19F");
        Player.Use("宝箱");
        Assert.Equal(2, Save.items.Count(item => item.id is "ghl_gold_bar" or "ghl_face_mask"));
    }

    [Fact]
    public void Whoever_was_saved_inside_a_wall_outside_is_put_on_the_ground()
    {
        using var game = TestGame.World(() => StrongParty.BeginAt(Outside, 2.5f, -40.5f));
        TestGame.Until(() => Player.Cell == (4.5f, -40.5f));
    }

    static void Reached(string flag, int value)
    {
        Assert.Equal((flag, value), (flag, Save.GetEventStat(flag)));
        Player.Restart();
        Assert.Equal((flag, value), (flag, Save.GetEventStat(flag)));
    }

    /// <summary>Steps on a way out, unless nothing leads there.</summary>
    static void Take(string portal, bool reached = true)
    {
        var place = Player.Find(portal).Position;
        if (reached) Player.WalkTo(place.X, place.Y);
        else Assert.Throws<InvalidOperationException>(() => Player.WalkTo(place.X, place.Y));
        Player.GoOn();
    }

    /// <param name="row">In the list of floors.</param>
    static void Lift(int row, string arrival)
    {
        var place = Player.Find("lift-door").Position;
        if (Player.Sees("lift-door")) Player.WalkTo(place.X, place.Y);
        TestGame.Tap(Key.A, frames: 30);
        if (LiftPanel.instance.Entity.Shown)
        {
            while (LiftPanel.instance.cursorIndex != row) TestGame.Tap(Key.Down, frames: 2);
            TestGame.Tap(Key.A, frames: 10);
        }
        Player.GoOn();
        Assert.Equal(arrival, Player.Map);
    }
}
