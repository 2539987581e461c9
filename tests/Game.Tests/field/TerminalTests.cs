/*
 * Checks three field events by running `ExcuteEvent` and driving the panels frame by frame: a
 * switch that hides and restores things, booths that carry the party between maps, and a cell
 * where followers close up on the leader. `Visit` builds a one-street map around the thing under
 * test and goes there. Every test also looks at the pause flag, since an event that ends without
 * releasing it would leave the party stuck.
 */
using Vantor.Tests.world;

namespace Vantor.Tests.field;

/// <summary>Switches, the time tunnel, and places where the party closes up.</summary>
public class TerminalTests
{
    static GameManager World => GameManager.instance;

    /// <summary>Puts the leader on a small map with these things.</summary>
    static T Visit<T>(Entity thing, params Entity[] more) where T : Component
    {
        SmallMaps.Put("street", [SmallMaps.Anchor("A", 0.5f, 0.5f), thing, .. more]);
        SmallMaps.Go("street", "A");
        // The component is looked up by name in the active scene after the journey, so a test
        // works with what the scene holds and not with the entity it passed in.
        return World.GetSceneActive()!.Need(thing.Name).Need<T>();
    }

    /// <summary>
    /// A key counts only once the question is both enabled and shown, so the wait comes before the
    /// tap.
    /// </summary>
    static void Use(int key)
    {
        TestGame.Until(() => YesNoPanel.instance is { enable: true, Entity.Shown: true });
        TestGame.Tap(key, 2);
    }

    [Fact]
    public void A_switch_takes_its_things_away_and_brings_them_back()
    {
        using var game = TestGame.World();
        Entity terminal = SmallMaps.Thing("Terminal", 12, 0.5f, 1.5f, solid: true), fence = new("Fence");
        var data = terminal.Add<Event_SwitchComputer>();
        (data.title, data.yesText, data.noText, data.objs) = ("闸门", "收起", "放下", [fence]);
        var computer = Visit<Event_SwitchComputer>(terminal, fence);
        var grating = computer.objs[0];
        List<bool> seen = [];
        int told = 0;
        // The first A takes the fence away, B leaves it away, and the second A brings it back,
        // which gives false, false, true. The callback runs after the refusal too, hence three
        // calls.
        foreach (int key in new[] { Key.A, Key.B, Key.A })
        {
            computer.ExcuteEvent(() => told++);
            Use(key);
            Assert.False(World.isPause || AsidePanel.instance.Entity.Shown || YesNoPanel.instance.Entity.Shown);
            seen.Add(grating.On);
        }
        Assert.Equal([false, false, true], seen);
        Assert.Equal(3, told);
    }

    [Fact]
    public void The_tunnel_leads_from_booth_to_booth()
    {
        using var game = TestGame.World();
        SaveManager.GetSavePlayer()!.actors.Add(new("main2", 3));
        SmallMaps.Go("砂原传送", "传送点");
        var map = World.GetSceneActive()!;
        var booth = map.Need("传送亭").Need<Event_TpComputerSite>();
        booth.ExcuteEvent(() => { });                        // nobody has said where to
        Assert.False(World.isPause);

        map.Need("传送终端").Need<Event_TpComputer>().ExcuteEvent(() => { });
        // Calling `onfinish` directly takes the place of picking a destination in the panel. Its
        // second argument, the map, is what the booth must hold in `locId` afterwards.
        TeleportPanel.instance.onfinish!("maitang", "麦塘传送", "传送点");
        TestGame.Until(() => AsidePanel.instance is { isAniming: false, Entity.Shown: true });
        TestGame.Tap(Key.A, 2);
        Assert.Equal("麦塘传送", booth.locId);

        TestGame.Tap(Key.Up);                                // into the booth
        TestGame.Until(() => World.activeGameSceneId == "麦塘传送");
        var light = World.GetSceneActive()!.Need("传送亭").Need<SpriteRenderer>();
        Assert.True(light.On && World.isPause);              // the arrival is shown
        TestGame.Until(() => !World.isPause);
        // `TELEPORTING` belongs to the type and not to one booth, so a value left true would
        // outlive the map that set it.
        Assert.False(light.On || Event_TpComputerSite.TELEPORTING || StoryHelper.instance.isStorying);
    }

    [Fact]
    public void A_refused_journey_leaves_no_arrival_behind()
    {
        // The booth is sent to a map that does not exist, so the logged error must not fail the
        // test.
        using var game = TestGame.World(errorsExpected: true);
        var booth = Visit<Event_TpComputerSite>(Templates.Need("Prefab/EventObj/Booth").Loose());
        (booth.locId, booth.tpId) = ("nowhere", "A");
        booth.ExcuteEvent(() => { });
        TestGame.Until(() => !World.isPause);
        Assert.False(booth.Need<SpriteRenderer>().On || Event_TpComputerSite.TELEPORTING);
    }

    [Theory]
    [InlineData("Down", true)]
    [InlineData("Up", false)]
    [InlineData("Left", false)]
    [InlineData("Right", false)]
    public void The_party_closes_up_behind_whoever_comes_from_an_open_side(string walks, bool gathers)
    {
        using var game = TestGame.World();
        SaveManager.GetSavePlayer()!.actors.Add(new("main2", 3));
        // The site lies nine cells from the anchor, out of the leader's way, and its event is
        // started by hand.
        var cell = SmallMaps.Thing("Site", 21, 9.5f, 0.5f);
        cell.Add<Event_TeamGatherSite>().openUp = true;
        var site = Visit<Event_TeamGatherSite>(cell);
        // The step down leaves the follower about one cell behind, which gives the distance check
        // something to close.
        TestGame.Tap(Key.Down, frames: 30);
        var leader = World.Leader!;
        // The direction is written by hand, so one walk serves all four rows. Only the upper side
        // is open, and whoever walks "Down" comes in from above, so that row alone gathers.
        leader.directionRecord = walks;
        site.ExcuteEvent(() => { });
        Assert.Equal(gathers, World.isPause);
        TestGame.Until(() => !World.isPause);
        float apart = Vector3.Distance(World.teamFollower[0]!.Position, leader.Entity.Position);
        // A gathered follower stands on the leader's own spot; otherwise he is still about a cell
        // away.
        Assert.True(gathers ? apart < 0.01f : apart > 0.9f, $"{apart}");
        Assert.True(leader.canOperate && !World.isFrozenStep);
    }
}
