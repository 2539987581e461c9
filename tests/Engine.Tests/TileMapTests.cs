/*
 * Checks tile maps filled from rows of signs and a legend, and the collision shapes that follow
 * their tiles. Town builds a small walled map outside any scene; the tests copy it, or enter it
 * into the scene and change tiles, and then ask the map and Space what stands where. Direct
 * queries see a change at once, while the touches counted by Ear are checked after Host.Step.
 */
using System.Numerics;
using Vantor.Engine;
using Vantor.Testing;

namespace Vantor.Engine.Tests;

public sealed class TileMapTests : IDisposable
{
    readonly TestGame _game = TestGame.Bare();
    public void Dispose() => _game.Dispose();

    static readonly Sprite Stone = new("stone", Picture.Target(1, 1), (0, 0, 1, 1), Vector2.Zero);

    /// <summary>A loose map whose lower left sign stands in the cell (-2, -1).</summary>
    static Entity Town()
    {
        var entity = new Entity("Walls");
        var map = entity.Add<TileMap>();
        // The first row is the top one. The last lies at y = -1, so "# ~" fills y = 0 from x = -2:
        // a wall, a gap and water. A row that is too short leaves its remaining cells empty.
        map.Rows = ["###", "# ~", "##"];
        map.Legend = ["# wall/brick", "~ ground/water"];
        (map.Left, map.Bottom) = (-2, -1);
        entity.Add<TileShape>().Solid = true;
        return entity;
    }

    [Fact]
    public void Rows_and_legend_fill_the_cells_of_templates_and_copies()
    {
        var template = Town();
        Check(template.Need<TileMap>());
        var copy = template.Copy();
        copy.Position = new(100, 0, 0);
        Check(copy.Need<TileMap>());
        // World places are taken relative to the map: 99.2 - 100 = -0.8, which rounds down to cell
        // -1.
        Assert.Equal((-1, 0), copy.Need<TileMap>().CellOf(new(99.2f, 0.9f)));
        Assert.True(copy.Need<TileMap>().Has(new Vector2(98.5f, -0.5f)));
        Assert.False(copy.Need<TileMap>().Has(new Vector2(99.5f, 0.5f)));

        static void Check(TileMap map)
        {
            Assert.Equal((-2, -1, 3, 3), map.Used);
            Assert.Equal("wall/brick", map.NameAt(-2, -1));
            Assert.Equal("ground/water", map.NameAt(0, 0));
            Assert.Null(map.NameAt(-1, 0));
            Assert.Null(map.NameAt(0, -1));
        }
    }

    [Fact]
    public void A_changed_tile_changes_the_shape_at_once()
    {
        var town = Scenes.Enter(Town());
        var map = town.Need<TileMap>();
        Assert.True(Blocked(-2, 0));
        Assert.False(Blocked(-1, 0));

        map.Set(-1, 0, Stone);
        Assert.True(Blocked(-1, 0));
        Assert.Same(Stone, map.Get(-1, 0));
        map.Set(-1, 0, null);
        Assert.False(Blocked(-1, 0));

        map.Set(40, -30, Stone);    // far outside what was used
        Assert.True(Blocked(40, -30));
        // Left, bottom, width and height: x from -2 to 40 is 43 cells, y from -30 to 1 is 32.
        // Removing the far tile shrinks the area again.
        Assert.Equal((-2, -30, 43, 32), map.Used);
        map.SetShape(40, -30, false);    // a bridge: drawn, but open
        Assert.False(Blocked(40, -30));
        Assert.True(map.Has(40, -30));
        map.Set(40, -30, null);
        Assert.Equal((-2, -1, 3, 3), map.Used);

        town.Position = new(10, 0, 0);
        Assert.False(Blocked(-2, 0));
        Assert.True(Blocked(8, 0));

        static bool Blocked(int x, int y) => Space.At(new Vector2(x + 0.5f, y + 0.5f)).Count > 0;
    }

    /// <summary>
    /// Holds the number of shapes touched right now, since leaving takes back what entering added.
    /// </summary>
    sealed class Ear : Component
    {
        public int Touches;
        protected internal override void ShapeEntered(Shape mine, Shape other) => Touches++;
        protected internal override void ShapeLeft(Shape mine, Shape other) => Touches--;
    }

    [Fact]
    public void Other_shapes_touch_the_tiles_and_not_the_gaps()
    {
        Scenes.Enter(Town());
        var person = Scenes.Enter(new Entity("person"));
        person.Add<BoxShape>();
        var ear = person.Add<Ear>();
        // The whole map counts as one shape, so the result is 0 or 1. In the middle of the gap the
        // box touches nothing, and 0.1 further left it overlaps the wall; edges that only meet do
        // not count.
        foreach (var (x, y, touches) in new[] { (-0.5f, 0.5f, 0), (-0.6f, 0.5f, 1), (0.5f, -0.5f, 0), (0.5f, 0.5f, 1), (3, 3, 0) })
        {
            person.Position = new(x, y, 0);
            Host.Step();
            Assert.Equal(touches, ear.Touches);
        }
        // The circle reaches x = 0.1 and so the water cell at 0; the next one ends at -0.1, inside
        // the gap.
        Assert.Equal(1, Space.InCircle(new(-0.3f, 0.5f), 0.4f).Count);
        Assert.Equal(0, Space.InCircle(new(-0.5f, 0.5f), 0.4f).Count);

        // Two layers of tiles: only where tiles lie over tiles.
        var other = new Entity("Belt");
        other.Add<TileMap>().Set(0, 0, Stone);
        other.Add<TileShape>();
        var layerEar = other.Add<Ear>();
        // Moved by -1, the belt's only tile lies in the gap of the town; at zero it lies on the
        // water tile.
        other.LocalPosition = new(-1, 0, 0);
        Scenes.Enter(other);
        Host.Step();
        Assert.Equal(0, layerEar.Touches);
        other.Position = Vector3.Zero;
        Host.Step();
        Assert.Equal(1, layerEar.Touches);
    }
}
