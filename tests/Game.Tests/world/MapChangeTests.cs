/*
 * Tests the change from one map to another: where the leader arrives, when he may walk again, and
 * what happens if the target is missing or its ground is late. SmallMaps puts tiny maps in place,
 * and World.OnTP or a step onto a way starts the change. The change runs over several frames, so
 * each test lets frames pass before it looks at the active map, the leader's moveable flag or the
 * black panel.
 */
namespace Vantor.Tests.world;

public class MapChangeTests
{
    static GameManager World => GameManager.instance;

    [Fact]
    public void A_step_onto_a_way_leads_to_its_anchor_facing_as_before()
    {
        using var game = TestGame.World();
        SmallMaps.Put("b", SmallMaps.Anchor("door", 7.5f, 3.5f));
        // The way lies one cell below the anchor, so a single tap down steps onto it; the many
        // frames leave time for the whole change.
        SmallMaps.Put("a", SmallMaps.Anchor("in", 0.5f, 0.5f), SmallMaps.Way("out", 0.5f, -0.5f, "b", "door"));
        SmallMaps.Go("a", "in");
        var dropped = new Entity("dropped");
        World.tempGameObjRoot.Add(dropped);
        TestGame.Tap(Key.Down, frames: 120);
        Assert.Equal("b", World.activeGameSceneId);
        Assert.Equal(new Vector3(7.5f, 3.5f, -1), World.player!.Position);
        Assert.Equal("Down", World.Leader!.directionRecord);
        Assert.True(World.Leader.moveable);
        Assert.False(dropped.Exists());                              // it lay on the old map
        // One child means that the old map has left the root and the new one was added just once.
        Assert.Equal(1, World.gameSceneRoot.ChildCount);
    }

    /// <summary>
    /// One row names an unknown map, the other a known map without that anchor. Both must end the
    /// same way, at home where the world began, with an error in the log and no black screen left.
    /// </summary>
    [Theory]
    [InlineData("nowhere", "in")]
    [InlineData("a", "no such door")]
    public void A_way_to_nowhere_leaves_the_player_where_he_is_and_free(string map, string anchor)
    {
        using var game = TestGame.World(errorsExpected: true);
        SmallMaps.Put("a", SmallMaps.Anchor("in", 0.5f, 0.5f));
        World.OnTP(map, anchor, needFadeIn: true);
        Host.Frames(60);
        Assert.Equal("主角家", World.activeGameSceneId);
        Assert.True(World.Leader!.moveable);
        Assert.False(BlackPanel.instance.Entity.Shown);
        Assert.True(Log.ErrorCount > 0);
    }

    /// <summary>
    /// Holds up whichever thread calls Paint until the test sets Ready. The event stays set, so
    /// later blocks pass at once. The test can only go on stepping frames because the painting does
    /// not run on its own thread.
    /// </summary>
    sealed class SlowPainter : IGroundPainter
    {
        public readonly ManualResetEventSlim Ready = new();
        public void Paint(GroundBlock block) => Ready.Wait();
    }

    [Fact]
    public void A_map_stays_dark_until_its_ground_is_painted()
    {
        using var game = TestGame.World();
        var painter = new SlowPainter();
        (Ground.Painter, DrawList.On) = (painter, true);
        try
        {
            World.OnTP("砂原", "主角家", needFadeIn: true);
            TestGame.Until(() => World.activeGameSceneId == "砂原");
            Host.Frames(120);
            // The new map is already active, yet the panel must still be fully opaque, for the
            // painter has not been released.
            Assert.Equal(1, BlackPanel.instance.image.Tint.A);
            painter.Ready.Set();
            TestGame.Until(() => !BlackPanel.instance.Entity.Shown, frames: 100_000);
        }
        finally
        {
            // Set again in case a check failed before, or a painting thread would wait for ever;
            // drawing is switched off for the tests that follow.
            painter.Ready.Set();
            DrawList.On = false;
        }
    }

    [Fact]
    public void Whoever_has_saved_on_a_map_that_is_gone_goes_on_at_home()
    {
        using var game = TestGame.World();
        // The save is changed behind the world's back, and loading the scene again makes the game
        // read the place from it.
        SaveManager.GetSavePlayer()!.locId = "gone";
        Scenes.Load(SceneID.Game);
        Host.Frames(60);
        Assert.Equal("主角家", World.activeGameSceneId);
        Assert.True(World.Leader!.moveable);
    }

    [Fact]
    public void A_second_request_waits_for_the_first_at_most_three_seconds()
    {
        using var game = TestGame.World();
        SmallMaps.Put("a", SmallMaps.Anchor("in", 0.5f, 0.5f));
        SmallMaps.Put("b", SmallMaps.Anchor("in", 0.5f, 0.5f));
        // Both requests come in the same frame. After 90 frames the map of the first must be the
        // active one, so the second has not overtaken it.
        World.OnTP("a", "in", needFadeIn: true);
        World.OnTP("b", "in", needFadeIn: true);
        Host.Frames(90);
        Assert.Equal("a", World.activeGameSceneId);
    }

    [Fact]
    public void A_way_that_begins_while_the_last_one_still_clears_is_gone_to_its_end()
    {
        using var game = TestGame.World();
        SmallMaps.Put("a", SmallMaps.Anchor("in", 0.5f, 0.5f));
        SmallMaps.Put("b", SmallMaps.Anchor("in", 0.5f, 0.5f));
        World.OnTP("a", "in", needFadeIn: false);
        Host.Frames(5);
        Assert.True(World.OnTP("b", "in", needFadeIn: true));
        // The check stands inside the condition so that it holds at each look, not just at the
        // end: were the first change to free the leader late, he could walk off during the second.
        TestGame.Until(() =>
        {
            Assert.False(World.Leader!.moveable);
            return World.activeGameSceneId == "b";
        }, frames: 60);
        TestGame.Until(() => World.Leader!.moveable, frames: 60);
        Assert.False(BlackPanel.instance.Entity.Shown);
    }

    [Fact]
    public void The_highest_encounter_area_counts_and_names_the_place()
    {
        using var game = TestGame.World();
        var group = SmallMaps.Group("g");
        // Two areas share the highest sort, 3, and differ in size. The one with size 4, put first,
        // must win over both the later equal one and the lower one.
        SmallMaps.Put("a", SmallMaps.Anchor("in", 0.5f, 0.5f), SmallMaps.Grass(0, 0, group, sort: 1), SmallMaps.Grass(0, 0, group, sort: 3, size: 4), SmallMaps.Grass(0, 0, group, sort: 3));
        SmallMaps.Go("a", "in");
        Assert.Equal(4, World.GetAreaConfigNow()!.Need<BoxShape>().Size.X);
        Assert.Equal("草地3", World.GetMenuAddress());
    }
}
