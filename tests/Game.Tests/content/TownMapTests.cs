/*
 * Builds towns in code and runs them frame by frame to check people, walks, the dance, portals,
 * services and furniture. Town registers a map, sends the leader there, fills a DovrinTownMap and
 * adds it to the active scene; the tests then call that component and advance time with
 * Host.Frames. Columns grow to the right and rows grow downwards, so the cell at column c and row
 * r has its centre at (c + 0.5, -r - 0.5). Refusals are compared by message, and routines are
 * judged by where people and camera stand after a number of frames.
 */
using Vantor.Tests.world;

namespace Vantor.Tests.content;

/// <summary>A town built from data, small enough to be seen in the test: its people, their walks, the dance, and where the leader may stand.</summary>
public class TownMapTests
{
    /// <summary>
    /// Read anew at each use, so it follows the game that the running test has set up.
    /// </summary>
    static GameManager World => GameManager.instance;

    /// <summary>The leader stands on the upper left cell, where the town's anchor is.</summary>
    /// <param name="plan">Dots are open ground.</param>
    static DovrinTownMap Town(string[] plan, params DovrinActor[] people)
    {
        // The map must be known before Go can send the leader to its anchor; (0.5, -0.5) is the
        // centre of column 0, row 0.
        SmallMaps.Put("小镇", SmallMaps.Anchor("entry", 0.5f, -0.5f));
        SmallMaps.Go("小镇", "entry");
        var built = new Entity("Town");
        var town = built.Add<DovrinTownMap>();
        town.atlasTexture = new(32, 32, new byte[32 * 32 * 4]);
        // New cells are all 0, so walls and ground show the same tile and differ in walkable
        // alone. Atlas and layout are in place before the entity joins the scene, and afterwards
        // the tests can ask for actors at once.
        town.Layout = new()
        {
            mapId = "小镇", width = plan[0].Length, height = plan.Length, tileCount = 1, atlasColumns = 1,
            cells = new int[plan[0].Length * plan.Length], walkable = [.. plan.SelectMany(row => row).Select(sign => sign == '.')],
            anchors = [new() { id = "entry" }], actors = [.. people],
        };
        World.GetSceneActive()!.Add(built);
        return town;
    }

    static DovrinActor Person(string id, int col, int row, string kind = "guest") => new() { id = id, kind = kind, col = col, row = row, spriteSet = "舞女1" };

    /// <summary>
    /// Goes by the present position and not by the layout, so it also tells where somebody is in
    /// the middle of a walk.
    /// </summary>
    static (int, int) CellOf(DovrinTownMap town, string id) => MapLayout.CellOf(town.GetActor(id)!.LocalPosition);

    [Fact]
    public void Somebody_who_cannot_be_made_is_left_out_and_the_town_stands()
    {
        // Three people fail on purpose and are reported as errors in the log, which this test has
        // to allow.
        using var game = TestGame.World(errorsExpected: true);
        var noPicture = Person("a", 1, 0);
        noPicture.spriteSet = "nobody";
        // The counter is put on column 3, row 1, which the plan leaves open as ground.
        var openCounter = Person("c", 3, 0);
        (openCounter.counterCol, openCounter.counterRow) = (3, 1);
        var town = Town([".....", "....."], noPicture, Person("b", 2, 0, "resident"), openCounter, Person("d", 4, 0), Person("e", 4, 1));
        Assert.Equal((null, null, null), (town.GetActor("a"), town.GetActor("b"), town.GetActor("c")));
        // A kind can be given in place of an id and yields the first one made: a and c are guests
        // too but were left out, so d answers before e.
        Assert.Equal(town.GetActor("d"), town.GetActor("guest"));
        string[] says = [.. Log.Lines.Where(line => line.Level == LogLevel.Error).Select(line => line.Text)];
        // The errors come in the order of the people in the layout. The ends of the lines are
        // compared, so text in front of a message does no harm.
        Assert.Collection(says, a => Assert.EndsWith("Dovrin镇人物素材缺失：nobody", a), b => Assert.EndsWith("城镇居民对白缺失：b", b), c => Assert.EndsWith("城镇柜台位置无效：c", c));

        // Here the kind reaches further than in GetActor: d and e are both switched off.
        town.SetActorActive("guest", false);
        Assert.False(town.GetActor("d")!.Shown || town.GetActor("e")!.Shown);
        // Nobody leaves the town, however open its edge is.
        Assert.False(TransformUtil.CanMove(new(-0.5f, -0.5f, 0), -Vector3.UnitX, PlayerContorlNew.PartyLayers));
        // The position is the cell to be entered, here column 1, row 0. Person a was meant to
        // stand there, so somebody left out blocks nothing.
        Assert.True(TransformUtil.CanMove(new(1.5f, -0.5f, 0), Vector3.UnitX, PlayerContorlNew.PartyLayers));
    }

    [Fact]
    public void People_walk_the_shortest_way_round_others()
    {
        using var game = TestGame.World();
        // Walls stand at columns 1 and 3 of the middle row, and the leader holds the upper left
        // cell.
        var town = Town([".....", ".#.#.", "....."], Person("a", 2, 0), Person("b", 4, 0), Person("c", 4, 2));
        // The refusal comes from the call itself, before the routine has been started or stepped.
        string Refused(string id, int col, int row) => Assert.Throws<InvalidOperationException>(() => town.MoveActorTo(id, col, row)).Message;
        Assert.Equal("Dovrin镇无法移动人物：x", Refused("x", 0, 1));
        Assert.Equal("Dovrin镇人物移动终点不是地面：a", Refused("a", 1, 1));
        Assert.Equal("Dovrin镇人物移动终点被人物占用：a", Refused("a", 4, 0));
        Assert.Equal("Dovrin镇人物移动终点被人物占用：a", Refused("a", 0, 0));        // the leader
        // The cell itself is free, but b stands above it, c below it and a wall to its left.
        Assert.Equal("Dovrin镇人物到出口没有可行路线：a", Refused("a", 4, 1));

        // With the upper row barred the way takes five steps: (2, 1), (2, 2), (1, 2), (0, 2), (0,
        // 1).
        town.StartRoutine(town.MoveActorTo("a", 0, 1));
        // The goal is free and within reach, so the refusal comes from the walk still under way.
        Assert.Equal("Dovrin镇人物已经在移动：a", Refused("a", 2, 2));
        Host.Frames(30);
        Assert.Equal(((2, 2), false), (CellOf(town, "a"), town.LastActorMoveCompleted));   // down first, since the leader bars the upper row
        Host.Frames(40);
        Assert.Equal(((0, 1), true), (CellOf(town, "a"), town.LastActorMoveCompleted));

        // The way back is five steps as well, so 20 frames end in the middle of it, and hiding the
        // scene breaks the walk off.
        town.StartRoutine(town.MoveActorTo("a", 2, 0));
        Host.Frames(20);
        World.GetSceneActive()!.Hide();
        World.GetSceneActive()?.Show();
        Assert.False(town.LastActorMoveCompleted);
        // Even after a broken walk the shape has to be on, or others could pass through the
        // person.
        Assert.True(town.GetActor("a")!.Need<BoxShape>().On);
    }

    [Fact]
    public void Dancers_and_camera_are_where_they_were_after_the_show()
    {
        using var game = TestGame.World();
        // The dancers stand side by side at x 3.5 and 4.5; c is a guest and no part of the show.
        var town = Town(["......."], Person("a", 3, 0, "dancer"), Person("b", 4, 0, "dancer"), Person("c", 5, 0));
        var camera = World.gameSceneCamera.Need<WorldCamera>();
        // Taken before the dance starts, since the last assertion compares these values exactly
        // and without tolerance.
        var before = (camera.ViewHeight, camera.Entity.Position, town.GetActor("a")!.LocalPosition);
        // Both refusals, this one and the one for a second dance, come at the call and not at the
        // first step of the routine.
        Assert.Throws<ArgumentOutOfRangeException>(() => town.PlayDance(float.NaN));
        town.StartRoutine(town.PlayDance(2));
        Assert.Throws<InvalidOperationException>(() => town.PlayDance(1));
        Host.Frames(18);
        Sprite? Looks(string id) => town.GetActor(id)!.Child(0)!.Need<SpriteRenderer>().Sprite;
        Assert.StartsWith("down", Looks("a")!.Name);
        Assert.StartsWith("up", Looks("b")!.Name);
        // The camera looks at the middle between the two dancers, (3.5 + 4.5) / 2 = 4.
        Assert.Equal((4f, 8f), (MathF.Round(camera.Entity.Position.X, 3), camera.ViewHeight));
        Assert.Equal(0.1f, town.GetActor("a")!.LocalPosition.X - before.Item3.X, 0.01f);
        Host.Frames(120);
        // After 138 frames in all the show is over, and view height, camera position and the place
        // of dancer a are as before.
        Assert.Equal((false, before), (town.DanceRunning, (camera.ViewHeight, camera.Entity.Position, town.GetActor("a")!.LocalPosition)));
    }

    [Fact]
    public void Who_comes_back_to_a_cell_that_is_taken_stands_on_the_nearest_free_one()
    {
        using var game = TestGame.World();
        var town = Town(["...#.", "....."], Person("a", 2, 1));
        // The leader stands on a free cell and in its centre, so there is nothing to mend; true
        // would mean that he was moved.
        Assert.False(town.SnapSavedIfInvalid());
        (float, float, bool)[] places =
        [
            (2.5f, -1.5f, true),      // somebody stands there: of three cells as near, the upper one
            (3.5f, -0.5f, true),      // a wall by now
            (1.3f, -0.5f, true),      // stopped between two cells
        ];
        (float, float)[] found = [.. places.Select(place =>
        {
            // Puts the leader down at the place without asking whether it is free, as a stored
            // position might do.
            World.Leader!.OnNewScene(new(place.Item1, place.Item2, -1));
            Assert.Equal(place.Item3, town.SnapSavedIfInvalid());
            return (World.player!.Position.X, World.player.Position.Y);
        })];
        // Among equally near cells the upper row wins, then the left one: from the wall at column
        // 3 he goes to column 2, although column 4 and the cell below are as near. At x 1.3 he
        // stays in column 1 and moves to its centre, 1.5.
        Assert.Equal([(2.5f, -0.5f), (2.5f, -0.5f), (1.5f, -0.5f)], found);
        // The save is corrected along with the leader, here to the last of the three places.
        Assert.Equal((1.5f, -0.5f), (SaveManager.GetSavePlayer()!.locX, SaveManager.GetSavePlayer()!.locY));
    }

    [Fact]
    public void The_street_door_of_the_tavern_stands_open_for_a_moment()
    {
        using var game = TestGame.World();
        SmallMaps.Put("Dovrin镇酒馆", SmallMaps.Anchor("entry", 0.5f, -0.5f));
        // The far side of the portal needs a map with this anchor, or the journey at the end would
        // have no goal.
        SmallMaps.Put("Dovrin镇", SmallMaps.Anchor("street", 0.5f, -0.5f));
        SmallMaps.Go("Dovrin镇酒馆", "entry");
        const int wide = 12, high = 15;
        var built = new Entity("Town");
        var town = built.Add<DovrinTownMap>();
        // One column of 74 tiles, so that index 73, the highest used for the door, exists.
        town.atlasTexture = new(32, 74 * 32, new byte[32 * 32 * 74 * 4]);
        DovrinPortal exit = new() { id = "town-exit", targetMap = "Dovrin镇", targetAnchor = "street", col = 10, row = 14 };
        town.Layout = new() { mapId = "Dovrin镇酒馆", width = wide, height = high, tileCount = 74, atlasColumns = 1, cells = new int[wide * high], walkable = [.. Enumerable.Repeat(true, wide * high)], portals = [exit] };
        // The index is column plus row times width: row 12 gives 10 + 144 = 154. The three cells
        // stand one above the other, with the exit on the lowest.
        foreach (var (row, tile) in new[] { (12, 49), (13, 68), (14, 73) }) town.Layout.cells[10 + row * wide] = tile;
        World.GetSceneActive()!.Add(built);

        var floor = built.Need("Dovrin_Generated/Grid/Floor").Need<TileMap>();
        // The tile map counts y downwards from -1, so rows 12, 13 and 14 are y -13, -14 and -15.
        // The last part of a tile's name is its index.
        string Door() => string.Join(" ", new[] { -13, -14, -15 }.Select(y => floor.NameAt(10, y)!.Split('/')[^1]));
        town.UsePortalWithDoor(exit, () => { });
        // The change is there as soon as the call returns, before a frame has passed.
        Assert.Equal("49 49 49", Door());
        Host.Frames(8);
        Assert.Equal("49 68 73", Door());
        // The door shows its old tiles again first; then the journey goes on until the leader is
        // in the street and may move.
        TestGame.Until(() => World.activeGameSceneId == "Dovrin镇" && World.Leader!.moveable);
    }

    [Fact]
    public void People_offer_what_their_service_names()
    {
        using var game = TestGame.World();
        // Makes a new entity at each call, so no service sees what another one has added.
        Entity Attach(string service)
        {
            var actor = new Entity();
            NativeTownServices.Attach(actor, new() { service = service }, new() { mapId = "小镇" });
            return actor;
        }
        Assert.Empty(Attach("").Components);
        // The map id of the layout ends up as the locId of the inn.
        Assert.Equal(("InnBoss", "小镇", "inn-rest", 450), (Attach("dovrin-inn").Name, Attach("dovrin-inn").Need<NpcInn>().locId, Attach("dovrin-inn").Need<NpcInn>().tpId, Attach("dovrin-inn").Need<NpcInn>().gold));
        Assert.Contains("tt_shop_shield", Attach("dovrin-tank").Need<NpcShopList>().itemList);
        Assert.Null(Attach("dovrin-repair").Get<NpcShopList>());
        // The guns of the snow town, but not its tools.
        var resold = Attach("solan-tank-equipment").Need<NpcShopList>().itemList;
        Assert.Contains("ta_0010", resold);
        Assert.DoesNotContain("tt_0001", resold);
        // An unknown name is an error, unlike the empty one above, which adds nothing.
        Assert.Equal("原城镇服务未登记：nobody", Assert.Throws<InvalidOperationException>(() => Attach("nobody")).Message);
    }

    [Fact]
    public void Furniture_stands_on_all_its_cells_and_a_notice_is_read_across_a_counter()
    {
        using var game = TestGame.World();
        const string closed = "Image/Thing/chest/0", open = "Image/Thing/chest/1";
        var town = Town(["......", "......", "......", "......", "......"]);
        // The town was built without objects; they are set afterwards because the test calls Build
        // itself, with a parent of its own.
        town.Layout!.objects =
        [
            new() { id = "柜", kind = "wardrobe", col = 5, row = 3, height = 2, gold = 120, closedSprite = closed, openSprite = open },
            new() { id = "空柜", kind = "shelf", col = 4, row = 3, closedSprite = closed, openSprite = open },
            new() { id = "告示", kind = "wanted", wantedId = "Wanted_0012", col = 1, row = 1, interactionRow = 3 },
        ];
        var parent = new Entity();
        NativeTownObjects.Build(town, parent);
        var find = parent.Need("柜").Need<Event_Chest>();
        // Height 2 from row 3 covers rows 3 and 4, so y runs from -3 to -5 with its centre at -4.
        // The gold is handed out as an item named gold, with the sum as its number.
        Assert.Equal((new Vector3(5.5f, -4, 0), "检查了衣柜", "gold", 120), (find.Entity.LocalPosition, find.chestName, find.getItemId, find.getItemNum));
        // Without gold the item id is the word null as text, not a null reference.
        Assert.Equal(("打开了抽屉", "null"), (parent.Need("空柜").Need<Event_Chest>().chestName, parent.Need("空柜").Need<Event_Chest>().getItemId));
        // The notice hangs in row 1 but is read from row 3, so its child stands at y -3.5.
        Assert.Equal((-3.5f, "Wanted_0012"), (parent.Need("告示/CounterNotice").Position.Y, parent.Need("告示/CounterNotice").Need<Event_WantedImage>().wantedId));
        // Rows 4 and 5 would be needed, and the last row of a town five high is 4.
        town.Layout.objects = [new() { id = "柜", col = 5, row = 4, height = 2 }];
        Assert.Equal("城镇交互位置无效：小镇", Assert.Throws<InvalidOperationException>(() => NativeTownObjects.Build(town, parent)).Message);
    }
}
