/*
 * Walks through the far bank and its town with the Player helpers, and tests the map code behind
 * them directly. Arrive sets a strong party down on the world map, with the tower standing or
 * cleared, and most walking tests start from it. The later tests need less: portal captions and
 * polygons are checked without a world, while the wall tests build small entities and compare the
 * shapes that result. Each test makes its own game and disposes of it, since the save and the
 * scene are reached through static members.
 */
using Vantor.Tests.dialogue;

namespace Vantor.Tests.content;

/// <summary>The land beyond the tower, and Dovrin镇 in it, by keys alone.</summary>
public class FarBankTests
{
    /// <summary>
    /// Fetched anew at each use, so it follows the current save even after a restart.
    /// </summary>
    static SavePlayer Save => SaveManager.GetSavePlayer()!;

    static TestGame Arrive(float x, float y, bool towerStands) => TestGame.World(() =>
    {
        StrongParty.BeginAt("大地图", x, y);
        if (towerStands) return;
        // The road opens with both of these event stats set to 1; without them the tower stands.
        Save.UpdateEventStat("ghl-clear", 1);
        Save.UpdateEventStat("guanglouhuihuai", 1);
    });

    [Theory]
    [InlineData(152.5f, 208.5f, 146.5f, 208.5f)]       // the gate in the sea
    [InlineData(140.5f, 208.5f, 136.5f, 206.5f)]       // the bridge
    public void Nobody_passes_while_the_tower_stands(float x, float y, float toX, float toY)
    {
        // WalkTo throws when the goal is not reached. The same walk in a second world with the
        // tower gone shows that the tower was the obstacle and not the goal itself.
        using (Arrive(x, y, towerStands: true)) Assert.Throws<InvalidOperationException>(() => Player.WalkTo(toX, toY));
        using (Arrive(x, y, towerStands: false)) Player.WalkTo(toX, toY);
    }

    [Theory]
    [InlineData("Enemy_0751", 90.5f, 180.5f)]
    [InlineData("Enemy_0752", 130.5f, 189.5f)]
    [InlineData("Enemy_0753", 75.5f, 209.5f)]
    [InlineData("Enemy_0754", 118.5f, 155.5f)]
    public void Every_guard_takes_a_fight(string guard, float x, float y)
    {
        // Some enemies fight only round the town, and a guard whose company may not come never fights.
        using var game = Arrive(x, y, towerStands: false);
        // The event is started directly, not by walking into the guard, so the check does not
        // depend on the way there.
        Player.Find(guard).Need<Event_MapEnemy>().ExcuteEvent(() => { });
        Assert.True(GameManager.instance.BattleSceneBusy());
    }

    [Fact]
    public void Every_room_of_the_town_can_be_entered_and_left()
    {
        using var game = Arrive(110.5f, 204.5f, towerStands: false);
        foreach (string room in (string[])["酒馆", "时空隧道", "战车改造店", "车库"])
        {
            // Each room is left again before the next one, so both directions of each door are
            // used.
            Player.TravelTo("Dovrin镇" + room);
            Player.TravelTo("Dovrin镇");
        }
        // The town is listed under its own id, not under the name of its map.
        Assert.Contains("dovrin", Save.arrivedTownIdList);
        Player.Tell("VantorService", "没事！");
        Player.TravelTo("Dovrin镇酒馆");
        // Brings the first actor down to 1, so that the innkeeper's healing can be seen.
        Save.actors[0].hp = 1;
        Player.Use("InnBoss");
        Assert.Equal(("Dovrin镇酒馆", Save.actors[0].hpMax), (Player.Map, Save.actors[0].hp));
        // The world map must still be within reach after the game has been started again.
        Player.Restart();
        Player.TravelTo("大地图");
    }

    [Fact]
    public void Tanks_are_driven_into_halls_and_stay_out_of_the_streets()
    {
        using var game = TestGame.World(() =>
        {
            PreviewSave.Begin();
            (Save.locId, Save.locX, Save.locY) = ("Dovrin镇", 14.5f, -27.5f);
        });
        // Makes sure that somebody sits in a tank at all, or the checks below would prove nothing.
        Assert.True(Save.GetOnTankHumanNum() > 0);
        Player.TravelTo("Dovrin镇车库");
        Player.TravelTo("Dovrin镇");
        Assert.True(Save.GetOnTankHumanNum() > 0);
        Player.TravelTo("Dovrin镇酒馆");
        // Garage and town leave the crew in its tanks; going into the tavern takes everybody out.
        Assert.Equal(0, Save.GetOnTankHumanNum());
    }

    /// <summary>
    /// The caption depends on kind and target together: a door to a Dovrin room drops the town's
    /// name, a door to 无歌村 itself is 出口, and a way without a kind falls back to 入口.
    /// </summary>
    [Theory]
    [InlineData("world", "Dovrin镇", "大地图")]
    [InlineData("stairs", "Dovrin镇酒馆", "楼梯")]
    [InlineData("door", "Dovrin镇酒馆", "酒馆")]
    [InlineData("door", "无歌村", "出口")]
    [InlineData("door", "无歌村民居", "无歌村民居")]
    [InlineData("", "索岚镇", "入口")]
    public void A_way_has_a_word(string kind, string target, string caption) =>
        Assert.Equal(caption, DovrinTownMap.PortalCaption(new() { kind = kind, targetMap = target }));

    [Fact]
    public void A_way_to_a_place_that_is_not_sound_keeps_the_player_where_he_is()
    {
        using var game = TestGame.World(() => StrongParty.BeginAt("Dovrin镇", 14.5f, -27.5f), errorsExpected: true);
        var town = GameManager.instance.GetSceneActive()!.Need<DovrinTownMap>();
        // First a map that does not exist, then a real map without the named landing point. The
        // second try also relies on the first having left the player in the town.
        foreach (var (map, anchor, says) in new[] { ("nowhere", "entry", "地图不存在：nowhere"), ("Dovrin镇酒馆", "roof", "城镇落点缺失：Dovrin镇酒馆/roof") })
        {
            bool over = false;
            DovrinTownMission.UsePortal(new() { targetMap = map, targetAnchor = anchor }, town, () => over = true);
            Host.Frames(60);
            // The callback must run even when the way is refused, and the leader must be free to
            // move again.
            Assert.Equal((true, "Dovrin镇", true), (over, Player.Map, GameManager.instance.Leader!.moveable));
            Assert.Contains(Log.Lines, line => line.Text == "[地图] 入口校验失败，保留当前地图：" + says);
        }
    }

    [Fact]
    public void Regions_are_polygons()
    {
        // The notch reaches down to (5, 4). So (5, 8) lies within the outer bounds but outside the
        // shape, while (1, 8) is still inside, as the edge is at about x = 1.67 there.
        float[][] notched = [[0, 0], [10, 0], [10, 10], [5, 4], [0, 10]];
        Assert.Equal([true, false, false, true], new[] { (5f, 2f), (15f, 5f), (5f, 8f), (1f, 8f) }.Select(at => TownRegionWorld.Contains(notched, at.Item1, at.Item2)));
        Assert.False(TownRegionWorld.Contains([], 0, 0));
    }

    [Fact]
    public void Cells_of_a_wall_are_joined_to_boxes()
    {
        using var game = TestGame.World();
        (int, int)[] cells = [(3, 5), (4, 5), (5, 5), (3, 6), (4, 6), (5, 6), (5, 6), (3, 7), (4, 7), (8, 5), (8, 7)];
        var grid = new Entity("Grid");
        // Rows 5 and 6 both run from 3 to 5 and become one box of 3 by 2 around (4.5, 6). Row 7 is
        // shorter and gets its own. The doubled cell (5, 6) counts once, and the cells at x = 8
        // stay apart because row 6 is empty there. Walls for vehicles alone are not solid.
        WorldSurfaceCompletion.AddTerrainWalls(grid, "Walls", [.. cells.Select(cell => new[] { cell.Item1, cell.Item2 })], vehicleOnly: true);
        var boxes = grid.Need("Walls").Children.ToArray().Select(wall => (wall.Position.X, wall.Position.Y, wall.Need<BoxShape>().Size, wall.Need<BoxShape>().Solid));
        Assert.Equal([(4.5f, 6, new Vector2(3, 2), false), (8.5f, 5.5f, Vector2.One, false), (4, 7.5f, new(2, 1), false), (8.5f, 7.5f, Vector2.One, false)], boxes);
    }

    [Fact]
    public void Ground_that_is_set_free_no_longer_blocks()
    {
        using var game = TestGame.World(() => StrongParty.BeginAt("大地图", 110.5f, 204.5f));
        var world = GameManager.instance.GetSceneActive()!;
        foreach (bool drawn in new[] { true, false })
        {
            // Moved by (100, 200), so tile (0, 0) lies in world cell (100, 200), which is how the
            // cells to clear are given.
            var walls = new Entity("AirWall2") { Layer = MapLayer.Wall, LocalPosition = new(100, 200, 0) };
            var tiles = walls.Add<TileMap>();
            tiles.Drawn = drawn;
            for (int x = 0; x < 2; x++) tiles.Set(x, 0, new Tile("Thing/crate"));
            walls.Add<TileShape>().Solid = true;
            world.Add(walls);
            world.Need<WorldSurfaceCompletion>().ClearSoilCollision([[100, 200]]);
            // The cleared cell stops blocking and its neighbour does not. A drawn tile stays to be
            // seen, while one that is not drawn is removed.
            Assert.Equal((false, true, drawn), (walls.Need<TileShape>().Contains(new(100.5f, 200.5f)), walls.Need<TileShape>().Contains(new(101.5f, 200.5f)), tiles.Has(0, 0)));
            // Takes the walls away so that the next round is not judged by these.
            walls.Destroy();
        }
    }
}
