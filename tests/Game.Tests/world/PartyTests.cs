/*
 * Covers the party on the map: followers, a towed tank, a tank too heavy to move, damage from the
 * ground, defeat and belts. Most tests call Begin for a party of four on an empty map, change the
 * save or the world, and walk with simulated keys. The save and the world's followers are
 * separate, so several tests change only the save and check when the world catches up.
 */
namespace Vantor.Tests.world;

public class PartyTests
{
    static GameManager World => GameManager.instance;
    static SavePlayer Save => SaveManager.GetSavePlayer()!;

    /// <summary>Four members on open ground.</summary>
    static void Begin()
    {
        // The members join main1, who is already in the save, before the map is entered, so that
        // the followers are lined up from the full party.
        foreach (string id in (string[])["main2", "main3", "maindog1"]) Save.actors.Add(new ActorStat { id = id, level = 1, hp = 50, hpMax = 50 });
        SmallMaps.Put("a", SmallMaps.Anchor("in", 0.5f, 0.5f));
        SmallMaps.Go("a", "in");
    }

    /// <summary>
    /// Adds the tank to the save and gives it a name there, but puts nobody in it and nothing on
    /// the map; the tests do that themselves.
    /// </summary>
    static TankStat Tank(string id = "tank_wenshi")
    {
        var tank = new TankStat(id, idRandom: false);
        Save.tanks.Add(tank);
        Save.nameDic[tank.id] = "车";
        return tank;
    }

    /// <summary>
    /// Each tap gets 14 frames, enough for one cell. Followers may still be on their way
    /// afterwards, so tests that look at them wait some frames more.
    /// </summary>
    static void Walk(int key, int cells) { for (int i = 0; i < cells; i++) TestGame.Tap(key, frames: 14); }

    [Fact]
    public void Followers_take_the_cells_that_the_one_ahead_leaves()
    {
        using var game = TestGame.World();
        Begin();
        Assert.Equal(3, World.teamFollower.Count);
        Walk(Key.Right, 3);
        Walk(Key.Up, 1);
        Host.Frames(20);
        // The leader has gone from (0.5, 0.5) to (3.5, 0.5) and up to (3.5, 1.5), so the three
        // behind him stand on the last three cells that he left.
        Assert.Equal([(3.5f, 0.5f), (2.5f, 0.5f), (1.5f, 0.5f)], World.teamFollower.Select(follower => MathUtil.FormatPos(follower!.Position)).Select(place => (place.X, place.Y)));
        Assert.Equal("Up", World.teamFollower[0]!.Need<TeamFollowerControl>().directionRecord);   // they look at the one ahead
    }

    [Fact]
    public void Other_players_parties_walk_on_while_the_own_world_stands_still()
    {
        using var game = TestGame.World();
        Begin();
        var other = World.teamFollowerPrefab!.Copy(World.player!.Parent).Need<TeamFollowerControl>();
        other.Entity.Position = World.player!.Position;
        var frames = ActorSkinResolver.Of("main2")!;
        other.Init(World.player, new WalkFrames(frames.Up, frames.Down, frames.Left, frames.Right));
        // The pause comes before the move, so the follower can only arrive if its walking does not
        // depend on the own world.
        World.isPause = true;
        other.MoveToPos(new(1.5f, 0.5f, 0));
        Host.Frames(20);
        Assert.Equal(1.5f, other.Entity.Position.X);
        Assert.Contains(other.spriteRender!.Sprite, frames.Right);
    }

    [Fact]
    public void A_party_that_changed_only_in_the_save_is_lined_up_anew_at_the_next_step()
    {
        using var game = TestGame.World();
        Begin();
        // Index 1 is main2, as main1 leads. The world is not told, and the line is compared only
        // after a step.
        Save.actors.RemoveAt(1);
        Walk(Key.Right, 1);
        Assert.Equal(["main3", "maindog1"], World.teamFollower.Select(follower => follower!.Need<TeamFollowerControl>().actorId));
    }

    [Fact]
    public void A_tank_is_towed_follows_and_stays_where_it_is_released()
    {
        using var game = TestGame.World();
        Begin();
        var tank = Tank();
        // The tank is parked in the save first; the next call makes the object on the map from
        // that record.
        Save.OnDownFromTank(tank.id, "a", 5.5f, 5.5f, 0, "Left");
        World.OnChangeGameSceneCreateStopTank();
        Assert.Equal(1, World.tempGameObjRoot.ChildCount);

        World.QianyinOn(tank.id);
        Host.Frames(60);
        Assert.False(World.isPause);
        Assert.Equal(0, World.tempGameObjRoot.ChildCount);
        Walk(Key.Right, 5);
        Host.Frames(20);
        World.QianyinOff(tank.id);
        // The leader walked from 0.5 to 5.5, the three members stand at 4.5, 3.5 and 2.5, and the
        // tank came last at 1.5. Its place is saved there, and it no longer counts as a follower.
        Assert.Equal((3, "a", 1.5f), (World.teamFollower.Count, tank.locId, tank.locX));
        Assert.Equal(1, World.tempGameObjRoot.ChildCount);
    }

    [Fact]
    public void An_unfit_tank_says_why_and_armour_may_be_dropped()
    {
        using var game = TestGame.World();
        Begin();
        var tank = Tank();
        Save.actors[0].tankId = tank.id;
        // Fills the free weight at a hundred sp to the unit and adds 37, so the tank is just too
        // heavy: with 2 units free it gets 237.
        tank.sp = (int)((tank.GetWeightMax() - tank.GetWeightNow(false)) * 100) + 37;
        World.UpdateTankMoveLimit();
        Assert.True(World.isTankMoveLimit);
        var before = World.player!.Position;
        TestGame.Tap(Key.Right, frames: 5);
        Assert.Equal(before, World.player.Position);
        // The refused step opens a text, and pressing on leads to the question. Up moves the
        // choice before A confirms it, and then the limit must be gone and the world free.
        for (int press = 0; press < 9 && !YesNoPanel.instance.Entity.Shown; press++) TestGame.Tap(Key.A, frames: 3);
        TestGame.Tap(Key.Up);
        TestGame.Tap(Key.A, frames: 10);
        Assert.False(World.isTankMoveLimit || World.isPause);
        Walk(Key.Right, 1);
        Assert.NotEqual(before, World.player.Position);

        tank.tankSituation = TankEquipSituation.Broken;
        World.UpdateTankMoveLimit();
        // The answer is the reverse of isTankMoveLimit: false means that the party may not move.
        Assert.False(World.CheckTankMoveLimit());
        tank.tankSituation = TankEquipSituation.OK;
        Assert.True(World.CheckTankMoveLimit());                     // mended without telling: no step is refused in silence
    }

    [Fact]
    public void Map_damage_spares_riders_and_acid_never_kills()
    {
        using var game = TestGame.World();
        Begin();
        var tank = Tank();
        tank.sp = 10;
        Save.actors[0].tankId = tank.id;
        int rider = Save.actors[0].hp;
        Assert.True(World.OnGetMapDamage(12));
        // The rider keeps his hp and his tank drops from 10 sp to 8, while the member on foot
        // loses the full 12, from 50 to 38.
        Assert.Equal((rider, 38, 8), (Save.actors[0].hp, Save.actors[1].hp, tank.sp));

        (Save.actors[1].hp, Save.actors[1].zhongsuan) = (3, 5);
        (Save.actors[2].hp, Save.actors[2].zhongsuan) = (0, 5);
        // With 3 hp and 5 zhongsuan the loss would go below zero, so it stops at 1. The member at
        // 0 shows that this floor must not be applied to the dead, or acid would revive them.
        World.OnTriggerZhongsuan();
        Assert.Equal((1, 0), (Save.actors[1].hp, Save.actors[2].hp));   // the dead stay dead
    }

    [Fact]
    public void When_all_are_dead_the_party_stands_up_again_and_may_walk()
    {
        using var game = TestGame.World();
        Begin();
        // This is the map where a beaten party wakes, so it has to exist before the damage is
        // dealt.
        SmallMaps.Put("砂原文博", SmallMaps.Anchor("in", 2.5f, 2.5f));
        // False tells that nobody is left alive; no one rides here, so 1000 strikes all four.
        Assert.False(World.OnGetMapDamage(1000));
        for (int press = 0; press < 9 && AsidePanel.instance.Entity.Shown; press++) TestGame.Tap(Key.A, frames: 3);
        Assert.Equal("砂原文博", World.activeGameSceneId);
        Assert.All(Save.actors, member => Assert.Equal(1, member.hp));
        var before = World.player!.Position;
        Walk(Key.Right, 1);
        Assert.NotEqual(before, World.player.Position);
    }

    [Fact]
    public void A_leader_inside_a_wall_is_put_on_the_next_free_cell()
    {
        using var game = TestGame.World();
        SmallMaps.Put("a", SmallMaps.Anchor("in", 0.5f, 0.5f), SmallMaps.Thing("wall", 6, 0.5f, 0.5f, solid: true), SmallMaps.Thing("wall", 6, 0.5f, 1.5f, solid: true));
        // The reset must come before the map is entered, for the check belongs to that entry. The
        // cell above is walled too, so the leader lands one below his anchor.
        LoginSanityCheck.ResetForWorldEntry();
        SmallMaps.Go("a", "in");
        Assert.Equal(new Vector3(0.5f, -0.5f, -1), World.player!.Position);
    }

    /// <summary>
    /// In these rows the direction follows the product of belt and switch: 1 * 1 and -1 * -1 carry
    /// up, 1 * -1 carries down, and a switch at 0 stops the belt, which gives null.
    /// </summary>
    [Theory]
    [InlineData(1, 1, "Up")]
    [InlineData(1, -1, "Down")]
    [InlineData(-1, -1, "Up")]
    [InlineData(1, 0, null)]
    public void A_belt_carries_in_its_sense(int sense, int switchValue, string? expected)
    {
        var belt = new Entity("belt").Add<ConveyerAnim>();
        (belt.dire, belt.conveyerType2, belt.conveyerControl) = (sense, ConveyerType.UpDown, new Entity("switch").Add<ConveyerControl>());
        belt.conveyerControl.curValue = switchValue;
        Assert.Equal(expected, belt.GetMoveDire());
    }
}
