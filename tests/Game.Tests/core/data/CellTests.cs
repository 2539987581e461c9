/*
 * Checks who may enter a cell, judged by what lies on it. Lay puts a box with a layer, a tag and a
 * solid flag at or near one fixed cell, and the tests then ask the methods of TransformUtil about
 * that cell. The position handed over is the cell to be entered, and the direction is that of the
 * step into it.
 */
namespace Vantor.Tests.core;

public class CellTests
{
    static readonly Vector3 Cell = new(200.5f, 100.5f, 0), Right = Vector3.UnitX;

    static Entity Lay(int layer, bool solid = false, string tag = "", Vector3 offset = default, string name = "thing")
    {
        var thing = new Entity(name) { Layer = layer, Tag = tag, LocalPosition = Cell + offset };
        thing.Add<BoxShape>().Solid = solid;
        GameManager.instance.gameSceneRoot.Add(thing);
        return thing;
    }

    /// <summary>
    /// The last four values are the answers for the party, a chaser, a wanderer and a mine. A solid
    /// box on layer 3 lets a chaser through unless it is tagged Player.
    /// </summary>
    [Theory]
    [InlineData(15, false, "", true, true, true, true)]              // ground with enemies
    [InlineData(17, false, "", true, true, true, false)]
    [InlineData(6, true, "", false, false, false, false)]
    [InlineData(3, true, "", false, true, false, false)]             // a follower
    [InlineData(3, true, "Player", false, false, false, false)]
    public void Who_may_enter_a_cell(int layer, bool solid, string tag, bool party, bool chaser, bool wanderer, bool mine)
    {
        using var game = TestGame.World();
        Lay(15);
        Lay(layer, solid, tag);
        Assert.Equal((party, chaser, wanderer, mine), (TransformUtil.CanMove(Cell, Right), TransformUtil.CanMoveNpcChaser(Cell),
            TransformUtil.CanMoveForMoveArround(Cell, Right), TransformUtil.CanSetMapMine(Cell)));
        // Layers in the list are passed over, so whatever was laid no longer bars the way.
        Assert.True(TransformUtil.CanMove(Cell, Right, [layer]) && TransformUtil.CanMoveForMoveArround(Cell, Right, [layer]));
    }

    [Fact]
    public void Belts_are_entered_from_their_open_sides()
    {
        using var game = TestGame.World();
        Assert.Equal((false, false), TransformUtil.IsDownConveyer(Cell));
        Lay(23, name: "DOWN").Add<ConveyerAnim>().openLeft = true;
        // A step to the right comes in from the left, the side that is open; a step to the left
        // meets a closed one.
        Assert.True(TransformUtil.CanMove(Cell, Right));
        Assert.False(TransformUtil.CanMove(Cell, -Right));
        Assert.True(TransformUtil.CanMove(Cell, -Right, [23]));
        Assert.Equal((true, true), TransformUtil.IsDownConveyer(Cell));
    }

    [Fact]
    public void Mines_are_laid_on_the_one_free_cell_nearby()
    {
        using var game = TestGame.World();
        Vector3 free = new(-1, 1, 0);
        // Blocks 12 of the 13 cells within two steps, so the random choice has a single possible
        // result.
        for (int x = -2; x <= 2; x++)
            for (int y = -2; y <= 2; y++)
                if (Math.Abs(x) + Math.Abs(y) <= 2 && new Vector3(x, y, 0) != free) Lay(14, solid: true, offset: new(x, y, 0));
        Assert.Equal(Cell + free, TransformUtil.GetRandomMapMinePos(Cell));
        // This one is not solid, yet it takes the cell for a mine.
        Lay(14, offset: free);
        // The zero vector means that no cell was found.
        Assert.Equal(Vector3.Zero, TransformUtil.GetRandomMapMinePos(Cell));
    }
}
