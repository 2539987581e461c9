/*
 * Checks ground that has rules of its own: ice that carries the leader along, ledges open to one
 * side, and an area under shell fire. Each test builds its map from loose entities, enters it,
 * then presses keys or lets frames pass and reads the leader's place or health. Place is read from
 * the live player each time, so it is always the present one.
 */
using Vantor.Tests.world;

namespace Vantor.Tests.field;

public class RuleTilesTests
{
    static GameManager World => GameManager.instance;
    static Vector3 Place => World.player!.Position;

    /// <summary>
    /// Both ends are included: Ice(1, 4) is a row of four tiles that covers the cells 1.5 to 4.5.
    /// </summary>
    static Entity Ice(int from, int to)
    {
        var ice = new Entity("Ice");
        var tiles = ice.Add<TileMap>();
        (tiles.Rows, tiles.Legend, tiles.Left) = ([new string('i', to - from + 1)], ["i ground/ice"], from);
        ice.Add<TileShape>();
        ice.Add<IceControl>();
        return ice;
    }

    [Fact]
    public void Ice_carries_the_leader_to_its_end_or_to_a_wall_and_gives_him_back()
    {
        using var game = TestGame.World();
        SmallMaps.Put("a", SmallMaps.Anchor("in", 0.5f, 0.5f), Ice(1, 4), Ice(8, 9), SmallMaps.Thing("wall", 6, 10.5f, 0.5f, solid: true));
        SmallMaps.Go("a", "in");
        TestGame.Tap(Key.Right, frames: 120);
        Assert.Equal(5.5f, Place.X, 0.001f);                         // the first cell behind the ice
        Assert.True(World.Leader!.canOperate && !World.isFrozenStep);
        // The key stays down, so he walks from 5.5 to the second ice and slides until the wall at
        // 10.5 stops him.
        Input.Press(Key.Right);
        Host.Frames(120);
        Input.Release(Key.Right);
        Assert.Equal(9.5f, Place.X, 0.001f);                         // before the wall, still on the ice
        Assert.True(World.Leader.canOperate);
        // Back from 9.5 he slides over 8.5 and comes to rest on the first cell without ice.
        TestGame.Tap(Key.Left, frames: 120);
        Assert.Equal(7.5f, Place.X, 0.001f);
    }

    /// <summary>
    /// The open side is the one he comes from, so walking up needs openDown. In the last row the
    /// far side is open, which does not help him.
    /// </summary>
    [Theory]
    [InlineData(Key.Up, "openDown", true)]
    [InlineData(Key.Down, "openUp", true)]
    [InlineData(Key.Right, "openLeft", true)]
    [InlineData(Key.Left, "openRight", true)]
    [InlineData(Key.Right, "openRight", false)]
    public void A_ledge_lets_in_who_comes_from_an_open_side(int key, string side, bool enters)
    {
        using var game = TestGame.World();
        var way = key switch { Key.Up => Vector3.UnitY, Key.Down => -Vector3.UnitY, Key.Left => -Vector3.UnitX, _ => Vector3.UnitX };
        var ledge = SmallMaps.Thing("ledge", 22, 0.5f + way.X, 0.5f + way.Y, solid: true);
        // The side is set by field name, so the names in the rows must match the fields of
        // PlatformControl.
        typeof(PlatformControl).GetField(side)!.SetValue(ledge.Add<PlatformControl>(), true);
        SmallMaps.Put("a", SmallMaps.Anchor("in", 0.5f, 0.5f), ledge);
        SmallMaps.Go("a", "in");
        TestGame.Tap(key, frames: 30);
        // The leader's height is -1 and counts in the distance. Kept out, he stays a whole cell
        // away.
        Assert.Equal(enters, Vector3.Distance(Place, new Vector3(0.5f, 0.5f, -1) + way) < 0.001f);
    }

    [Fact]
    public void Shells_fall_while_the_leader_is_there_until_the_guns_are_silent()
    {
        using var game = TestGame.World();
        var area = new Entity("guns");
        area.Add<PolygonShape>().Points = [new(-9, -9), new(9, -9), new(9, 9), new(-9, 9)];
        var guns = area.Add<AreaPaoContorl>();
        (guns.controlEventId, guns.damage) = ("gunner", 10);
        SmallMaps.Put("a", SmallMaps.Anchor("in", 0.5f, 0.5f), SmallMaps.Anchor("far", 50.5f, 0.5f), area);
        SmallMaps.Go("a", "in");
        var hero = SaveManager.GetSavePlayer()!.actors[0];
        Host.Frames(100);
        // At 10 a shell this allows one to four hits within the 100 frames.
        Assert.InRange(hero.hp, 60, 90);                             // one shell each half second

        // The guns are fetched from the live scene, since those are the ones that must fall silent
        // later.
        var (before, standing) = (hero.hp, World.gameSceneRoot.Child(0)!.Need("guns").Need<AreaPaoContorl>());
        World.isPause = true;
        Host.Frames(100);
        Assert.Equal(before, hero.hp);
        World.isPause = false;
        World.battleSceneRequested = true;                          // the dead could not end a battle
        Host.Frames(100);
        Assert.Equal(before, hero.hp);
        World.battleSceneRequested = false;
        // The flag comes first, because RefreshByEvent goes by it.
        SaveManager.GetSavePlayer()!.UpdateEventStat("gunner", 1);
        standing.RefreshByEvent();
        Host.Frames(100);
        Assert.Equal(before, hero.hp);
    }
}
