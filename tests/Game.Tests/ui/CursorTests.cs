/*
 * Builds a one-column grid of two cells in a test world and drives its cursor by key taps,
 * collecting moves and confirmations in two lists.
 */
using Vantor.Testing;

namespace Vantor.Tests.ui;

public class CursorTests
{
    [Fact]
    public void The_grid_cursor_wraps_and_stands_on_the_old_cell_until_its_glide_ends()
    {
        using var game = TestGame.World();
        GameManager.instance.isPause = true;
        var grid = Ui.Box(CanvasManager.instance.Entity, "Grid");
        Rect[] column = [Cell("upper", 100), Cell("lower", -100)];
        var cursor = TransformUtil.CreateCursorObj(grid)!.Need<CursorContorl>();
        List<(int, int)> moves = [], confirmed = [];
        cursor.Init([column], confirmed.Add, moves.Add);
        cursor.Active();
        Host.Step();
        Assert.Equal(new Vector3(-200, 100, 0), cursor.Entity.LocalPosition);

        // Up wraps from row 0 to row 1. The A right behind it comes during the glide and still
        // confirms (0, 0); after 15 frames the next A confirms (0, 1).
        TestGame.Taps(Key.Up, Key.A);
        Host.Frames(15);
        TestGame.Tap(Key.A);
        Assert.Equal([(0, 1)], moves);
        Assert.Equal([(0, 0), (0, 1)], confirmed);
        Assert.Equal(new Vector3(-200, -100, 0), cursor.Entity.LocalPosition);
        TestGame.Tap(Key.Left);
        Assert.Equal((0, 1), moves[^1]);

        Rect Cell(string name, float y) => Ui.Box(grid, name, "C", 0, y, 300, 80).Need<Rect>();
    }
}
