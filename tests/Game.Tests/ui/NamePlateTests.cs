namespace Vantor.Tests.ui;

public class NamePlateTests
{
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
        foreach (var (name, scale) in (ReadOnlySpan<(string, float)>)[("五个字的名", 3), ("雷", 1.2f)])
        {
            plate.Need<HeadNamePlate>().SetName(name);
            Assert.Equal(scale, ground.Scale.X, 3);
        }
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
        save.actors[0].hp = 0;
        GameManager.instance.RebuildTeamFollowers();
        Assert.Equal(["铃", "雷"], Names());

        static IEnumerable<string> Names() =>
            GameManager.instance.teamFollower.Prepend(GameManager.instance.player).Select(walker => walker!.Need("HeadNamePlate").Need<Text>().Content);
    }

    [Fact]
    public void On_one_cell_only_the_first_name_shows()
    {
        using var game = TestGame.World();
        SaveManager.GetSavePlayer()!.actors.Add(new ActorStat { id = "main2", hp = 10, hpMax = 10 });
        var world = GameManager.instance;
        world.RebuildTeamFollowers();
        Host.Step();
        Assert.Equal((true, false), (Shows(world.player!), Shows(world.teamFollower[0]!)));
        world.teamFollower[0]!.Position += Vector3.UnitX;
        Host.Step();
        Assert.Equal((true, true), (Shows(world.player!), Shows(world.teamFollower[0]!)));

        static bool Shows(Entity walker) => walker.Need("HeadNamePlate").Need<Text>().On && walker.Need("HeadNamePlate/Background").Need<SpriteRenderer>().On;
    }
}
