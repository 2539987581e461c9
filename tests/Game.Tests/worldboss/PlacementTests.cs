/*
 * Checks where the event may put its figures, and how its messages, name label and map marker
 * behave. The constructor swaps the loaded scene for a floor of 16 by 16 cells, from -8 to 8, with
 * one way out. Tests then add tile layers with Ground and solid boxes with Block, and ask the
 * placement methods about cell centres such as (4.5, 4.5). xUnit builds a new instance for each
 * test, so walls from one do not reach the next.
 */
using System.Numerics;
using Vantor.Engine;
using Vantor.Testing;
using Xunit;

namespace Vantor.Tests.worldboss;

/// <summary>Where figures of the event may stand, on a small map with a way out at (0, 0).</summary>
public sealed class PlacementTests : IDisposable
{
    readonly TestGame _game = TestGame.World();
    readonly Entity _map = new("map");

    public PlacementTests()
    {
        Ground("Floor", -8, 8);
        var way = _map.Add(new Entity("way") { Layer = MapLayer.Way, LocalPosition = new(0.5f, 0.5f, 0) });
        way.Add<BoxShape>();
        GameManager.instance.GetSceneActive()!.Destroy();
        GameManager.instance.gameSceneRoot.Add(_map);
        // The player waits in the top right corner cell, away from the cells that are asked about,
        // until a test moves him.
        GameManager.instance.player!.Position = new(7.5f, 7.5f, -1);
        Host.Frames(2);
    }

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// Lays a square of equal tiles from the first number up to, but not including, the second: -8
    /// and 8 give 16 rows of 16, while 4 and 5 give the single cell centred at (4.5, 4.5).
    /// </summary>
    TileMap Ground(string name, int from, int to)
    {
        var layer = _map.Add(new Entity(name)).Add<TileMap>();
        (layer.Legend, layer.Left, layer.Bottom) = ([". ground/sand"], from, from);
        layer.Rows = [.. Enumerable.Repeat(new string('.', to - from), to - from)];
        return layer;
    }

    void Block(float x, float y) => _map.Add(new Entity("block") { LocalPosition = new(x, y, 0) }).Add<BoxShape>().Solid = true;
    static Vector3 Cell(float x, float y) => new(x, y, -1);

    /// <summary>
    /// The way out is centred at (0.5, 0.5). A figure at x 2.4 is 1.9 away from that centre and
    /// just allowed; at 2.39 it is too near.
    /// </summary>
    [Theory]
    [InlineData(2.39f, false), InlineData(2.4f, true)]
    public void Figures_keep_their_distance_from_a_way_out(float x, bool may) => Assert.Equal(may, WorldBossPlacement.SafeForNpc(_map, new(x, 0.5f, -1), null));

    [Fact]
    public void Nobody_stands_where_he_could_not_be_reached()
    {
        Assert.True(WorldBossPlacement.SafeForNpc(_map, Cell(4.5f, 4.5f), null));
        foreach (var (x, y) in new[] { (4.5f, 5.5f), (5.5f, 4.5f), (4.5f, 3.5f) }) Block(x, y);
        // Three of the four sides are blocked and the player stands on the last one. That side
        // still counts as open.
        GameManager.instance.player!.Position = Cell(3.5f, 4.5f);
        Assert.True(WorldBossPlacement.SafeForNpc(_map, Cell(4.5f, 4.5f), null));
        // With the fourth side closed the cell itself is still free, but nobody could step up to
        // it.
        Block(3.5f, 4.5f);
        Assert.False(WorldBossPlacement.SafeForNpc(_map, Cell(4.5f, 4.5f), null));
    }

    [Fact]
    public void Water_is_no_ground_even_above_a_floor()
    {
        Assert.True(WorldBossPreludeScene.HasGround(_map, Cell(4.5f, 4.5f)));
        // The floor ends at x 8, so there is no tile under 9.5.
        Assert.False(WorldBossPreludeScene.HasGround(_map, Cell(9.5f, 4.5f)));
        // The tile is the same sand as the floor's, which still lies below. The layer's name makes
        // it water, in whatever case it is written.
        Ground("Deep WATER", 4, 5);
        Assert.False(WorldBossPreludeScene.HasGround(_map, Cell(4.5f, 4.5f)));
    }

    [Fact]
    public void A_free_cell_is_near_and_can_be_walked_to()
    {
        Assert.True(WorldBossPreludeScene.FindFree(_map, Cell(4.2f, 4.2f), out var free));
        // The result is a cell centre, but not that of the cell asked about: (4.2, 4.2) lies in
        // the cell around (4.5, 4.5), and its diagonal neighbour comes back.
        Assert.Equal(Cell(3.5f, 3.5f), free);

        // A wall from edge to edge: what lies behind it is an island.
        for (float y = -7.5f; y < 8; y++) Block(2.5f, y);
        // The first cell is the wanted place, the second the one from which the result must be
        // reachable. Both lie to the right of the wall at x 2.5, so the wanted cell itself comes
        // back.
        Assert.True(WorldBossPreludeScene.FindReachableFree(_map, Cell(4.5f, 4.5f), Cell(6.5f, 6.5f), out var reached));
        Assert.Equal(Cell(4.5f, 4.5f), reached);
        // Seen from the left of the wall, the wanted cell is cut off. The column at 1.5 is the
        // closest one on the walker's side.
        Assert.True(WorldBossPreludeScene.FindReachableFree(_map, Cell(4.5f, 4.5f), Cell(-4.5f, 4.5f), out reached));
        Assert.Equal(1.5f, reached.X);
        // The second wall leaves the walker the columns from -7.5 to -5.5, too far from the wanted
        // place. The search then fails, and the out value is the wanted cell unchanged.
        for (float y = -7.5f; y < 8; y++) Block(-4.5f, y);
        Assert.False(WorldBossPreludeScene.FindReachableFree(_map, Cell(4.5f, 4.5f), Cell(-6.5f, 4.5f), out reached));
        Assert.Equal(Cell(4.5f, 4.5f), reached);
    }

    [Fact]
    public void A_late_message_waits_for_its_turn_and_ends_the_pause()
    {
        var read = new List<string>();
        WorldBossPreludeScene.MessagePages(["一", " ", "二"], () => read.Add("pages"));
        // This one arrives while the pages are still open. Its callback has to run after theirs,
        // and the pause may end only when both are through.
        WorldBossPreludeScene.Message("三", () => read.Add("late"));
        Assert.True(GameManager.instance.isPause);
        Player.GoOn();
        Assert.Equal(["pages", "late"], read);
        Assert.False(GameManager.instance.isPause);
    }

    [Fact]
    public void The_boss_in_human_form_bears_one_name_and_one_sparkle()
    {
        var figure = _map.Add(new Entity("figure"));
        for (int i = 0; i < 2; i++)
        {
            WorldBossVantorVisual.Label(figure);
            WorldBossMapMarker.Attach(figure);
        }
        // Both calls ran twice, yet there are two children in all: one label and one marker.
        // Repeating either must add nothing.
        Assert.Equal(2, figure.ChildCount);
        Assert.Equal(WorldBossVantorVisual.PlainName, figure.GetAll<Text>().Single().Content);
        Assert.NotNull(WorldBossVantorVisual.MapSprite);
    }
}
