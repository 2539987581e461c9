/*
 * Checks that town layouts with faults are refused, that tiles are cut at the right places, and
 * that a stored plan yields size and ground. Sound builds a small layout that passes; the fault
 * test spoils a fresh copy for each case and compares the full message of what DovrinLayout.Check
 * throws. Check and MakeTiles share the blank Atlas, while the last test reads a layout from the
 * game's own data.
 */
namespace Vantor.Tests.content;

/// <summary>Layout files: what they mean, and what is refused before anybody leaves his map for such a town.</summary>
public class TownLayoutTests
{
    /// <summary>
    /// Two strides of 34 pixels wide and one high, four bytes a pixel, so exactly the two tiles of
    /// Sound fit.
    /// </summary>
    static readonly Picture Atlas = new(68, 34, new byte[68 * 34 * 4]);

    /// <summary>Three cells by two; the lower right one is closed.</summary>
    static DovrinLayout Sound() => new()
    {
        mapId = "小镇", width = 3, height = 2, tileCount = 2, atlasColumns = 2, atlasStride = 34, atlasPadding = 1,
        cells = [0, 1, 0, -1, 0, 1], walkable = [true, true, true, true, true, false],
        anchors = [new() { id = "entry" }], portals = [new() { id = "out", targetMap = "大地图", targetAnchor = "x", col = 1 }],
        actors = [new() { id = "阿木", col = 2, row = 1 }],
    };

    /// <summary>
    /// Some faults lie just past a limit: five cells where 3 by 2 needs six, tile 2 where two tiles
    /// end at index 1, actor column 3 in a width of 3. A cell of -1 is allowed, as Sound has one,
    /// but -2 is not.
    /// </summary>
    [Fact]
    public void A_layout_is_refused_with_its_fault()
    {
        using var game = TestGame.Bare();
        (Action<DovrinLayout> Spoil, string Says)[] faults =
        [
            (town => town.mapId = "", "Dovrin镇地图数据不完整：file"),
            (town => town.cells = [0, 1, 0, 0, 0], "Dovrin镇地图数据不完整：file"),
            (town => town.walkable = [true], "Dovrin镇地图数据不完整：file"),
            (town => town.atlasStride = 0, "Dovrin镇地图数据不完整：file"),              // 32 pixels have no room for an edge
            (town => town.tileCount = 3, "Dovrin镇地图数据不完整：file"),                // the picture holds one row
            (town => town.westBackdrop = [0, 0, 0], "城镇西侧背景索引无效：小镇"),
            (town => town.westBackdrop = [0, -1], "城镇西侧背景索引无效：小镇"),
            (town => town.cells![0] = -2, "Dovrin镇图块索引越界：file"),
            (town => town.cells![0] = 2, "Dovrin镇图块索引越界：file"),
            (town => town.anchors.Add(new() { id = "entry", col = 1 }), "Dovrin镇落点无效：file"),
            (town => town.anchors[0] = new() { id = "entry", col = 2, row = 1 }, "Dovrin镇落点无效：file"),
            (town => town.portals[0].targetAnchor = "", "Dovrin镇入口无效：file"),
            (town => town.actors[0].col = 3, "Dovrin镇人物位置无效：file"),
        ];
        // The unspoiled layout has to pass first, or the refusals below would prove nothing.
        DovrinLayout.Check(Sound(), "file", Atlas);
        foreach (var (spoil, says) in faults)
        {
            var town = Sound();
            spoil(town);
            Assert.Equal(says, Assert.Throws<InvalidOperationException>(() => DovrinLayout.Check(town, "file", Atlas)).Message);
        }
    }

    [Fact]
    public void Tiles_are_cut_from_pictures_or_painted()
    {
        using var game = TestGame.World();
        // The edge of 1 is skipped before each tile: 0 + 1 = 1 and 34 + 1 = 35, and 34 less two
        // edges leaves 32.
        Assert.Equal([(1, 1, 32, 32), (35, 1, 32, 32)], Sound().MakeTiles(Atlas).Select(tile => tile.Ground!.Frames[0].Area));
        Assert.Null(NativeTownTiles.Create(null));
        Assert.Equal("ground/sand", NativeTownTiles.Create(new() { texture = "ground/sand" })!.Name);
        // 46 by 45 pixels: one tile of 32, two by two of 16.
        NativeTownSprite Part(int size, int col, int row) => new() { texture = "Image/Thing/speakers", size = size, col = col, row = row };
        Assert.Equal((16, 16, 16, 16), NativeTownTiles.Create(Part(16, 1, 1))!.Frames[0].Area);
        // Column 2 of size 16 would need 48 pixels of 46, and row 1 of size 32 would need 64 of
        // 45. Size 20 would fit at cell 0, 0 and is still refused.
        foreach (var part in new[] { Part(16, 2, 0), Part(32, 0, 1), Part(16, -1, 0), Part(20, 0, 0) })
            Assert.Throws<InvalidOperationException>(() => NativeTownTiles.Create(part));
    }

    [Fact]
    public void A_plan_gives_size_tiles_and_where_one_may_walk()
    {
        using var game = TestGame.World();
        var town = MapLayout.Read<DovrinLayout>("DovrinTown/Layouts/Dovrin镇酒馆")!;
        DovrinLayout.Check(town, "file", null);
        Assert.Equal((town.plan[0].Length, town.plan.Length), (town.width, town.height));
        // The flags run row by row from the top, in the same order as the joined plan.
        Assert.Equal(town.plan.SelectMany(row => row).Select(sign => sign is '.' or 's' or 'D'), town.walkable!);
        Assert.Null(MapLayout.Read<DovrinLayout>("DovrinTown/Layouts/nowhere"));
    }
}
