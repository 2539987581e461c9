/*
 * Checks which quads a tile map gives and when painted blocks take their place. Fill and
 * TileMap.Set lay tiles, Calls runs a frame and returns the camera's draw calls, and Painter
 * stands in for the ground painter and notes each block it is asked for. Painting may go on beside
 * the frames, so tests either wait for it or set Ground.AtOnce. The window shows 16 by 14 cells of
 * 64 pixels, with the world's origin at pixel (512, 448).
 */
using System.Collections.Concurrent;
using System.Numerics;
using Vantor.Testing;

namespace Vantor.Engine.Tests;

/// <summary>Tile maps as cameras draw them, with plain tiles and painted ground.</summary>
public sealed class GroundTests : IDisposable
{
    /// <summary>
    /// Errors are expected because one test lets the painter throw, which is logged.
    /// </summary>
    readonly TestGame _game = TestGame.Bare(errorsExpected: true);
    readonly Entity _camera = new("camera"), _floor = new("Floor");
    readonly TileMap _map;

    public GroundTests()
    {
        GameWindow.Resize(1024, 896);
        DrawList.On = true;
        _camera.Add<WorldCamera>();
        _map = _floor.Add<TileMap>();
        Scenes.Enter(_camera);
        Scenes.Enter(_floor);
    }

    public void Dispose()
    {
        DrawList.On = false;
        _game.Dispose();
    }

    /// <summary>
    /// The pivot is 8 pixels above the lower edge whatever the height, the middle of a 16 pixel
    /// cell. A taller tile thus stands in its cell and reaches up out of it.
    /// </summary>
    static Sprite Tile(string name, int height = 16) =>
        new(name, new Picture(16, height, new byte[16 * height * 4]) { Name = name }, (0, 0, 16, height), new Vector2(0.5f, 8f / height));

    /// <summary>
    /// The area runs from left and bottom up to, but without, left + width and bottom + height. A
    /// null tile empties the cells.
    /// </summary>
    void Fill(Sprite tile, int left, int bottom, int width, int height)
    {
        for (int y = bottom; y < bottom + height; y++)
            for (int x = left; x < left + width; x++) _map.Set(x, y, tile);
    }

    static List<DrawCall> Calls()
    {
        Host.Step();
        return DrawList.Passes[0].Calls;
    }

    /// <summary>Notes what it is asked for, and paints it in one colour.</summary>
    sealed class Painter : IGroundPainter
    {
        /// <summary>
        /// Paint can be called from another thread while the test reads, hence the concurrent
        /// queue.
        /// </summary>
        public readonly ConcurrentQueue<GroundBlock> Asked = [];
        /// <summary>
        /// Open at first; a test that resets it holds the painter inside Paint until it is set
        /// again.
        /// </summary>
        public readonly ManualResetEventSlim Ready = new(true);
        public bool Fails;
        public void Paint(GroundBlock block)
        {
            Asked.Enqueue(block);
            Ready.Wait();
            if (Fails) throw new InvalidOperationException("no paint left");
            block.Pixels.AsSpan().Fill(200);
        }
    }

    [Fact]
    public void Tiles_lie_on_their_cells_and_only_those_in_view_are_drawn()
    {
        Fill(Tile("sand"), -100, -100, 200, 200);
        var call = Assert.Single(Calls());
        // 16 x 14 cells are seen, and two more on each side for tiles that reach out of their cell.
        Assert.InRange(call.VertexCount / 4, 16 * 14, 21 * 19);

        Fill(null!, -100, -100, 200, 200);
        _map.Set(-1, 0, Tile("tree", height: 40));
        _map.Set(-1, -1, Tile("bush"));
        _floor.Position = new Vector3(1, 0, 0);
        var calls = Calls();
        // The upper row is drawn first, so that what stands lower on the screen covers what is
        // behind it.
        Assert.Equal(["tree", "bush"], calls.Select(tile => tile.Picture!.Name));
        var corners = DrawList.Vertices.AsSpan(calls[0].FirstVertex, 4);
        // With the floor moved by 1, cell -1 begins at world x 0, pixel 512. The tree is 40 art
        // pixels high, 160 on the screen: 448 - 160 = 288. Corner 0 is the lower left, corner 2
        // the upper right.
        Assert.Equal((512, 448, 576, 288), (corners[0].X, corners[0].Y, corners[2].X, corners[2].Y));
        _map.Drawn = false;
        Assert.Empty(Calls());
    }

    [Fact]
    public void Ground_shows_its_tiles_until_it_is_painted()
    {
        var painter = new Painter();
        Ground.Painter = painter;
        // Must come before the first frame, or the block could be painted before its tiles are
        // seen.
        painter.Ready.Reset();
        Fill(Tile("ground/sand"), 0, 0, 16, 16);
        _map.Set(3, 3, Tile("rock"));
        // Three calls, because tiles are drawn row by row and the rock in the fourth row parts the
        // sand before it from the sand after it.
        Assert.Equal(["ground/sand", "rock", "ground/sand"], Calls().Select(call => call.Picture!.Name));

        painter.Ready.Set();
        Assert.True(SpinWait.SpinUntil(() => !Ground.IsPainting, TimeSpan.FromSeconds(30)));
        // The finished block is taken up by a later frame, so frames are run until the many tiles
        // have become one picture and the rock.
        TestGame.Until(() => Calls().Count == 2);
        var calls = Calls();
        Assert.Equal(["", "rock"], calls.Select(call => call.Picture!.Name));
        var corners = DrawList.Vertices.AsSpan(calls[0].FirstVertex, 4);
        Assert.Equal((512, 448, 512 + 16 * 64, 448 - 16 * 64), (corners[0].X, corners[0].Y, corners[2].X, corners[2].Y));
        // Several frames passed while the painter was held, and the block was still asked for
        // once.
        Assert.Single(painter.Asked);
    }

    [Fact]
    public void The_painter_knows_the_neighbours_and_paints_again_what_changes()
    {
        var painter = new Painter();
        Ground.Painter = painter;
        Ground.AtOnce = true;
        Fill(Tile("ground/sand"), 0, 0, 16, 16);
        Fill(Tile("ground/grass"), -2, 5, 2, 1);
        Host.Frames(3);
        // Blocks are 16 cells wide and begin at multiples of 16, so the grass at x -2 belongs to
        // the block that starts at -16.
        Assert.Equal([(-16, 0), (0, 0)], painter.Asked.Select(block => (block.Left, block.Bottom)));
        var sand = painter.Asked.Last();
        string?[] known = [sand.Terrain(-2, 5), sand.Terrain(0, 5), sand.Terrain(15, 15), sand.Terrain(17, 5), sand.Terrain(-1, 6)];
        // Terrain takes cells of the map, also some outside the block. The last two are empty and
        // give null, which joins as nothing and leaves the two spaces at the end.
        Assert.Equal("ground/grass ground/sand ground/sand  ", string.Join(' ', known));

        painter.Asked.Clear();
        // A different Sprite with the same name: the ground looks the same, so nothing is painted
        // again.
        _map.Set(8, 8, Tile("ground/sand"));
        Host.Step();
        Assert.Empty(painter.Asked);
        _map.Set(8, 8, Tile("ground/water"));
        Host.Step();
        Assert.Equal("ground/water", Assert.Single(painter.Asked).Terrain(8, 8));
        // A cell at the edge belongs to the margin of the block beside it.
        painter.Asked.Clear();
        _map.Set(1, 1, Tile("ground/water"));
        Host.Step();
        // The block to the left knows this cell as its neighbour, two cells from its edge. No
        // ground lies below, so there is no third block to paint.
        Assert.Equal(2, painter.Asked.Count);
    }

    [Fact]
    public void Ripples_run_through_and_rest_each_cell_at_its_own_time()
    {
        var starts = new HashSet<int>();
        for (int cell = -20; cell < 20; cell++)
        {
            // 24 steps are two rounds of 12, so the first 0 is found wherever a cell begins.
            int[] turns = [.. Enumerable.Range(0, 24).Select(step => Ground.TurnOn(cell, -cell / 3, step, pictures: 3))];
            int start = Array.IndexOf(turns, 0);
            starts.Add(start % 12);
            // Three pictures, then nine steps of rest, shown by -1. The remainder lets a round
            // that starts late go on from the front.
            Assert.Equal([0, 1, 2, -1, -1, -1, -1, -1, -1, -1, -1, -1], Enumerable.Range(start, 12).Select(step => turns[step % 12]));
        }
        // 12 starts are possible; more than six must occur among the 40 cells.
        Assert.True(starts.Count > 6, "The whole lake moves at once.");
        Assert.Equal(-1, Ground.TurnOn(3, 4, 5, pictures: 1));
    }

    [Fact]
    public void A_painter_that_fails_leaves_the_tiles()
    {
        Ground.Painter = new Painter { Fails = true };
        Ground.AtOnce = true;
        Fill(Tile("ground/sand"), 0, 0, 4, 4);
        Host.Frames(3);
        // The 16 tiles are still drawn, four corners each and in one call.
        Assert.Equal(4 * 4 * 4, Assert.Single(Calls()).VertexCount);
        // One error after four frames: a block that failed is not tried anew each frame.
        Assert.Single(Log.Lines, line => line.Level == LogLevel.Error);
    }
}
