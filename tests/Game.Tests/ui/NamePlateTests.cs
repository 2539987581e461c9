/*
 * Checks the name plates above walkers: how signs are counted, how wide the ground behind a name
 * becomes, whose name is shown and when a follower's name is hidden. The length of a name drives
 * the width of its ground, and the last test compares those grounds in the world to see that
 * neighbours keep clear of each other. Party tests change the save first and then call
 * RebuildTeamFollowers, which puts the change into the walkers.
 */
namespace Vantor.Tests.ui;

public class NamePlateTests
{
    /// <summary>
    /// Only what is seen counts: the colour tags add nothing, so two signs and the exclamation mark
    /// make 3.
    /// </summary>
    [Theory]
    [InlineData("", 0)]
    [InlineData("红狼", 2)]
    [InlineData("<color=#ff0000>红狼</color>!", 3)]
    public void Tags_are_no_signs(string name, int signs) => Assert.Equal(signs, HeadNamePlate.VisibleLen(name));

    [Fact]
    public void The_ground_is_as_long_as_the_name()
    {
        using var game = TestGame.Bare();
        var plate = new Entity("Plate");
        var ground = new Entity("Ground") { Scale = new(1.2f, 1, 1) };
        plate.Add<Text>();
        plate.Add<HeadNamePlate>().background = ground.Add<SpriteRenderer>();
        plate.Add(ground);
        Scenes.Enter(plate);
        // A sign takes 0.6 of scale, with 1.2 as the least: five signs give 3, while one would
        // give 0.6 and gets 1.2. The long name comes first to show that the ground shrinks again.
        foreach (var (name, scale) in (ReadOnlySpan<(string, float)>)[("五个字的名", 3), ("雷", 1.2f)])
        {
            plate.Need<HeadNamePlate>().SetName(name);
            Assert.Equal(scale, ground.Scale.X, 3);
        }
        // Set past SetName, so the plate has to notice the new text by itself within the next
        // frames: 3 times 0.6 is 1.8.
        plate.Need<Text>().Content = "三个字";
        Host.Frames(15);
        Assert.Equal(1.8f, ground.Scale.X, 3);
    }

    [Fact]
    public void Everybody_wears_his_own_name_also_behind_another_leader()
    {
        using var game = TestGame.World();
        var save = SaveManager.GetSavePlayer()!;
        save.actors.Add(new ActorStat { id = "main2", hp = 10, hpMax = 10 });
        (save.nameDic["main1"], save.nameDic["main2"]) = ("雷", "铃");
        GameManager.instance.RebuildTeamFollowers();
        Assert.Equal(["雷", "铃"], Names());
        // A dead member cannot lead. The rebuild puts the living one in front, and the names must
        // move along with the persons.
        save.actors[0].hp = 0;
        GameManager.instance.RebuildTeamFollowers();
        Assert.Equal(["铃", "雷"], Names());

        static IEnumerable<string> Names() =>
            GameManager.instance.teamFollower.Prepend(GameManager.instance.player).Select(walker => walker!.Need("HeadNamePlate").Need<Text>().Content);
    }

    [Fact]
    public void Followers_have_names_only_where_the_party_has_room_for_them()
    {
        using var game = TestGame.World();
        var save = SaveManager.GetSavePlayer()!;
        save.actors.Add(new ActorStat { id = "main2", hp = 10, hpMax = 10 });
        (save.nameDic["main1"], save.nameDic["main2"]) = ("雷", "铃");
        var world = GameManager.instance;
        world.RebuildTeamFollowers();
        // On one cell, behind him in a row, and below him, where the name would lie on the leader's face.
        foreach (var (x, y, shows) in (ReadOnlySpan<(int, int, bool)>)[(0, 0, false), (1, 0, true), (0, -1, false)])
        {
            // Moved by hand relative to the leader; the step lets the plates judge the new
            // distance.
            world.teamFollower[0]!.Position = world.player!.Position + new Vector3(x, y, 0);
            Host.Step();
            Assert.Equal((true, shows), (Shows(world.player), Shows(world.teamFollower[0]!)));
        }

        // Name and ground are switched separately, and a walker counts as named only with both on.
        static bool Shows(Entity walker) => walker.Need("HeadNamePlate").Need<Text>().On && walker.Need("HeadNamePlate/Background").Need<SpriteRenderer>().On;
    }

    [Fact]
    public void Names_of_players_side_by_side_do_not_cover_each_other()
    {
        using var game = TestGame.World();
        var world = GameManager.instance;
        var (x, y) = (world.player!.Position.X, world.player.Position.Y);
        // One player stands a cell to the right and one a cell to the left, both in the leader's
        // row, so that long names would run into each other.
        foreach (var (name, side) in new[] { ("铁锅和他的狗", 1), ("乌岭早睡队", -1) })
            new RemoteAvatar(world, new(x + side, y)).Apply(new() { name = name, unitId = "main2", x = x + side, y = y, dir = "Down", locId = "" });
        Host.Frames(2);
        var grounds = world.player.Parent!.GetAll<HeadNamePlate>().Select(plate => plate.background!.Bounds).ToList();
        Assert.Equal(3, grounds.Count);
        // Two rectangles overlap only when they do so on both axes. Grounds that merely touch, or
        // lie one above the other, pass.
        foreach (var one in grounds)
            foreach (var other in grounds.Where(other => other != one))
                Assert.False(one.Min.X < other.Max.X && other.Min.X < one.Max.X && one.Min.Y < other.Max.Y && other.Min.Y < one.Max.Y);
    }
}
