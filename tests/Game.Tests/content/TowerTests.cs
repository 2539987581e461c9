/*
 * Plays the tower's story from the door to its fall, and checks the tank, the guard, the chests
 * and a bad saved position. Arrive starts a strengthened party on the world map, and Player does
 * the walking, lifts and talks. Progress lives in event stats of the save whose names begin with
 * ghl; tests that need a later stage set them before travelling, because the maps are built from
 * them. The first test plays the whole story and restarts the program after each step.
 */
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
        Journey.Strengthen();
    });

    /// <summary>The program is closed after each step of the story.</summary>
    [Fact]
    public void From_the_girl_at_the_door_to_the_far_bank()
    {
        using var game = Arrive();
        Player.TravelTo(Outside);
        // The door does not let anyone in yet: without ghl-entry the party stays outside.
        Player.Take("portal-4");
        Assert.Equal(Outside, Player.Map);
        // Take throws while the road is still closed; the story opens it later.
        Assert.Throws<InvalidOperationException>(() => Player.Take("opened-road"));
        Journey.BringDownTheTower((flag, value) =>
        {
            // The flag is compared with itself so that its name stands in the message when the
            // value is wrong.
            Assert.Equal((flag, value), (flag, Save.GetEventStat(flag)));
            // Put away, the charge comes back.
            if (flag == "ghl-boss")
            {
                // Copied before it is removed: the query runs over the items when AddRange reads
                // it, and would find nothing the other way round.
                Save.warehouseList.AddRange(Save.items.Where(item => item.id == "ghl_c4"));
                Save.items.RemoveAll(item => item.id == "ghl_c4");
            }
            // After the escape the charge must be gone from the bag and from the warehouse, or the
            // step above would have made a second one.
            if (flag == "ghl-escape") Assert.DoesNotContain(Save.items.Concat(Save.warehouseList), item => item.id == "ghl_c4");
            Player.Restart();
            // The same value after the restart shows that the step had been saved.
            Assert.Equal((flag, value), (flag, Save.GetEventStat(flag)));
        });
        Assert.Equal(TaskStat.Finished, TaskHelper.GetTaskStat("MQ_GHL"));
        Assert.Equal(("大地图", (147.5f, 208.5f)), (Player.Map, Player.Cell));
        // Walking on from where the story ends proves that the far bank is open ground; WalkTo
        // throws if it is not.
        Player.WalkTo(140.5f, 208.5f);
    }

    /// <summary>The party fell upstairs in the meantime.</summary>
    [Fact]
    public void The_tower_also_falls_for_whoever_did_not_see_the_charges_planted()
    {
        using var game = Arrive();
        // Sets the stages up to the escape as done but leaves out ghl-clear, which the walk below
        // has to bring about.
        foreach (string flag in (string[])["ghl-entry", "ghl-power", "ghl-zima", "ghl-boss", "ghl-escape"]) Save.UpdateEventStat(flag, 1);
        Save.UpdateEventStat("ghl-guide", 4);
        Player.TravelTo(Outside);
        Player.WalkTo(13.5f, -40.5f);
        TestGame.Until(() => Save.GetEventStat("ghl-clear") == 1, frames: 3000);
    }

    [Fact]
    public void Whoever_drives_up_gets_off_before_the_door_and_walks_in()
    {
        using var game = Arrive();
        Save.UpdateEventStat("ghl-entry", 1);
        Player.TravelTo(Outside);
        // A fixed id instead of a random one, so that the name, the driver and the lookup below
        // all refer to the same tank.
        Save.tanks.Add(new TankStat("tank_jipu", idRandom: false));
        Save.nameDic["tank_jipu"] = "jipu";
        Save.actors[0].tankId = "tank_jipu";
        Player.TravelTo("光环大楼1F");
        // Nobody is left in a tank, and the tank is recorded as standing outside, not on the first
        // floor.
        Assert.Equal((0, Outside), (Save.GetOnTankHumanNum(), Save.GetTankStatById("tank_jipu")!.locId));
    }

    [Fact]
    public void The_guard_upstairs_can_be_seen()
    {
        using var game = Arrive();
        foreach (string flag in (string[])["ghl-entry", "ghl-power", "ghl-zima"]) Save.UpdateEventStat(flag, 1);
        Save.UpdateEventStat("ghl-guide", 4);
        Player.TravelTo("光环大楼1F");
        // The lift takes a number of its own, not the floor: 7 leads to floor 21.
        Player.TakeLift(7);
        Assert.Equal("光环大楼21F", Player.Map);
        var guard = GameManager.instance.GetSceneActive()!.GetAll<GuanghuanInteraction>().Single(figure => figure.kind == "boss").Entity;
        Assert.True(guard.Shown);
        // An entity can be shown without having a picture, so the sprite is checked as well.
        Assert.NotNull(guard.Child(0)!.Need<SpriteRenderer>().Sprite);
    }

    [Fact]
    public void Each_chest_gives_once()
    {
        using var game = Arrive();
        Save.UpdateEventStat("ghl-entry", 1);
        Save.UpdateEventStat("ghl-guide", 4);
        Save.UpdateEventStat("ghl-power", 1);
        // Goes up floor by floor, as the next one is reached from the one below.
        for (int floor = 1; floor <= 6; floor++) Player.TravelTo($"光环大楼{floor}F");
        int gold = Save.gold;
        Player.Use("宝箱");
        Assert.Equal(gold + 1465, Save.gold);
        Player.Use("宝箱");
        // The second use adds nothing: the sum is still the old gold plus 1465.
        Assert.Equal(gold + 1465, Save.gold);
        // Back down to the second floor, from where the lift is taken.
        for (int floor = 5; floor >= 2; floor--) Player.TravelTo($"光环大楼{floor}F");
        Player.TakeLift(5);
        Player.Use("宝箱");
        Player.TakeLift(6);
        Player.TravelTo("光环大楼19F");
        Player.Use("宝箱");
        // The bar and the mask make two entries in all; a chest that gave twice would add a third.
        Assert.Equal(2, Save.items.Count(item => item.id is "ghl_gold_bar" or "ghl_face_mask"));
    }

    [Fact]
    public void Whoever_was_saved_inside_a_wall_outside_is_put_on_the_ground()
    {
        using var game = TestGame.World(() => StrongParty.BeginAt(Outside, 2.5f, -40.5f));
        // The party is moved two cells to the right, from x 2.5 to 4.5, in the same row.
        TestGame.Until(() => Player.Cell == (4.5f, -40.5f));
    }
}
