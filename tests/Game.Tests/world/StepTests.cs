/*
 * Checks what a single step of the leader sets off: events, pushed crates and the spray's meter.
 * Each test builds a map with SmallMaps, goes to its anchor, taps keys for enough frames to end
 * the step, and then compares positions or counts. Events are observed through a component that
 * only counts its runs.
 */
namespace Vantor.Tests.world;

public class StepTests
{
    static GameManager World => GameManager.instance;
    static Vector3 Place => World.player!.Position;

    sealed class Event_Counts : Component, I_Event
    {
        /// <summary>
        /// Shared by all counters and not cleared with the world, so a test sets it to zero before
        /// it counts.
        /// </summary>
        public static int runs;
        public void ExcuteEvent(Action? onFinish) { runs++; onFinish?.Invoke(); }
    }

    static Entity Counter(string name, int layer, float x, float y, bool solid = false)
    {
        var thing = SmallMaps.Thing(name, layer, x, y, solid);
        thing.Add<Event_Counts>();
        return thing;
    }

    [Fact]
    public void Events_run_once_when_stepped_on_stood_on_or_faced()
    {
        using var game = TestGame.World();
        Event_Counts.runs = 0;
        // The cells are one unit apart. Two steps to the right leave the leader on "tile" at 2.5,
        // facing the solid "chest" at 3.5.
        SmallMaps.Put("a", SmallMaps.Anchor("in", 0.5f, 0.5f),
            Counter("step", 21, 1.5f, 0.5f), Counter("tile", 17, 2.5f, 0.5f), Counter("chest", 12, 3.5f, 0.5f, solid: true));
        SmallMaps.Go("a", "in");
        TestGame.Tap(Key.Right, frames: 20);
        Assert.Equal(1, Event_Counts.runs);                          // by the step itself
        TestGame.Tap(Key.Right, frames: 20);
        Assert.Equal(1, Event_Counts.runs);
        TestGame.Tap(Key.A);
        Assert.Equal(2, Event_Counts.runs);                          // what lies underfoot comes first
        // With the tile gone, the same key from the same cell reaches the chest, and the count
        // goes from 2 to 3.
        World.gameSceneRoot.Child(0)!.Need("tile").Destroy();
        TestGame.Tap(Key.A);
        Assert.Equal(3, Event_Counts.runs);                          // then what is faced
    }

    [Fact]
    public void A_destroyed_area_does_not_end_the_checks_of_later_steps()
    {
        using var game = TestGame.World();
        Event_Counts.runs = 0;
        SmallMaps.Put("a", SmallMaps.Anchor("in", 0.5f, 0.5f), SmallMaps.Thing("gone", 17, 0.5f, 0.5f), Counter("step", 21, 1.5f, 0.5f));
        SmallMaps.Go("a", "in");
        // The leader is standing on this thing when it goes, so the next step begins from an area
        // that no longer exists.
        World.gameSceneRoot.Child(0)!.Need("gone").Destroy();
        TestGame.Tap(Key.Right, frames: 20);
        Assert.Equal(1, Event_Counts.runs);
    }

    [Fact]
    public void A_blocked_step_pushes_a_crate_only_into_a_free_cell()
    {
        using var game = TestGame.World();
        SmallMaps.Put("a", SmallMaps.Anchor("in", 0.5f, 0.5f), SmallMaps.Thing("crate", 24, 1.5f, 0.5f, solid: true), SmallMaps.Thing("wall", 6, 3.5f, 0.5f, solid: true));
        SmallMaps.Go("a", "in");
        TestGame.Tap(Key.Right, frames: 30);
        // The crate went from 1.5 to 2.5 and the leader took its cell. The wall at 3.5 now stops
        // the crate, so the second push must leave the leader at 1.5.
        Assert.Equal(1.5f, Place.X, 0.001f);
        Assert.Equal(2.5f, World.gameSceneRoot.Child(0)!.Need("crate").Position.X, 0.001f);
        TestGame.Tap(Key.Right, frames: 30);
        Assert.Equal(1.5f, Place.X, 0.001f);
    }

    [Fact]
    public void A_spray_halves_the_meter_and_says_when_it_ends()
    {
        using var game = TestGame.World();
        SmallMaps.Put("a", SmallMaps.Anchor("in", 0.5f, 0.5f), SmallMaps.Grass(0, 0, SmallMaps.Group("g")));
        SmallMaps.Go("a", "in");
        var save = SaveManager.GetSavePlayer()!;
        (save.penwuId, save.penwuNum) = ("penwu_bidi", 1);
        TestGame.Tap(Key.Right, frames: 20);
        Assert.True(AsidePanel.instance.Entity.Shown);
        Assert.Equal(0, World.Leader!.stepForEnemy);                 // counted when the player has read it
        // Five presses at most, so a panel that will not close fails the test instead of hanging
        // it.
        for (int press = 0; press < 5 && AsidePanel.instance.Entity.Shown; press++) TestGame.Tap(Key.A);
        Assert.InRange(World.Leader.stepForEnemy, 0.0125f, 0.025f);
        Assert.Equal(0, save.penwuNum);
    }
}
