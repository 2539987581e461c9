/*
 * Lets chasers, followers and strollers walk on a small street and watches their cells frame by
 * frame. Meet builds the walker, with walls if wanted, and returns the one on the entered map; the
 * leader starts at (0.5, 0.5). Flags are set before Meet and the dice are seeded before it,
 * because the walker begins his life when the map is entered. Settings changed on the returned
 * walker take effect on the live one.
 */
using Vantor.Tests.world;

namespace Vantor.Tests.field;

public class NpcWalkerTests
{
    static GameManager World => GameManager.instance;
    /// <summary>
    /// Drops Z, so that equality and distance are measured on the ground alone.
    /// </summary>
    static Vector2 Flat(Vector3 place) => new(place.X, place.Y);

    /// <summary>Somebody who walks on an empty map; the leader stands at (0.5, 0.5).</summary>
    static T Meet<T>(float x, float y, params Entity[] things) where T : NpcWalker, new()
    {
        var person = Templates.Need("Prefab/Npc").Loose();
        (person.Name, person.LocalPosition) = ("Walker", new(x, y, 0));
        var walker = person.Add<T>();
        // The group must be set before the map is entered, as the chaser needs it for his battle.
        if (walker is NpcChaser chaser) chaser.enemyGroup = SmallMaps.Group("EG");
        SmallMaps.Put("street", [SmallMaps.Anchor("A", 0.5f, 0.5f), person, .. things]);
        SmallMaps.Go("street", "A");
        return World.GetSceneActive()!.Need("Walker").Need<T>();
    }

    [Fact]
    public void A_chaser_rests_then_runs_to_the_leader_and_fights_until_it_is_beaten()
    {
        using var game = TestGame.World();
        var chaser = Meet<NpcChaser>(4.5f, 3.5f);
        var start = Flat(chaser.Entity.Position);
        Host.Frames(60);
        Assert.Equal(start, Flat(chaser.Entity.Position));
        // Paused frames must not move him, so after 180 frames in all he is still where he began.
        World.isPause = true;
        Host.Frames(120);
        World.isPause = false;
        Assert.Equal(start, Flat(chaser.Entity.Position));
        TestGame.Until(() => World.BattleSceneBusy());
        // The limit of 1.5 takes in the neighbouring cells, also the diagonal ones at about 1.41.
        Assert.True(World.isPause && Vector2.Distance(Flat(chaser.Entity.Position), new(0.5f, 0.5f)) <= 1.5f);
        var won = BattleParam.onWinBattleAction!;
        // Calls the win action directly, without playing the battle; it alone must set the flag
        // and hide the chaser.
        won();
        Assert.Equal(1, EventHelper.GetEventStat("street-Walker"));
        Assert.False(chaser.Entity.Shown);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Whoever_was_sent_away_stays_away(bool fights)
    {
        using var game = TestGame.World();
        // The flag's name is made of the map and the walker's entity, street and Walker.
        SaveManager.GetSavePlayer()!.UpdateEventStat("street-Walker", 1);
        NpcWalker walker = fights ? Meet<NpcChaser>(4.5f, 3.5f) : Meet<NpcFollower>(4.5f, 3.5f);
        Assert.False(walker.Entity.Shown);
    }

    [Fact]
    public void A_follower_comes_within_a_cell_of_the_leader()
    {
        using var game = TestGame.World();
        var follower = Meet<NpcFollower>(4.5f, 0.5f);
        TestGame.Until(() => Flat(follower.Entity.Position) == new Vector2(1.5f, 0.5f));
        // Further frames show that he has settled there and does not push on into the leader.
        Host.Frames(60);
        Assert.Equal(new(1.5f, 0.5f), Flat(follower.Entity.Position));
        Assert.False(World.isPause);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_follower_never_locks_the_leader_up_in_a_blind_alley(bool taps)
    {
        using var game = TestGame.World();
        // Walls above and below the cells 0.5 to 2.5 and a block at -0.5 leave one opening, to the
        // right. The follower comes in through it and stops at 1.5, shutting the leader in.
        var follower = Meet<NpcFollower>(4.5f, 0.5f, [.. Enumerable.Range(0, 3).SelectMany(x => new[] { SmallMaps.Thing("Wall", 6, x + 0.5f, 1.5f, solid: true), SmallMaps.Thing("Wall", 6, x + 0.5f, -0.5f, solid: true) }), SmallMaps.Thing("End", 6, -0.5f, 0.5f, solid: true)]);
        TestGame.Until(() => Flat(follower.Entity.Position) == new Vector2(1.5f, 0.5f));
        TestGame.Tap(Key.Right, frames: 30);
        // A single push is not enough: the leader has not moved after it.
        Assert.Equal(new(0.5f, 0.5f), Flat(World.player!.Position));
        // The way out must open both to a key held down and to ten separate taps. Past 4 the
        // leader is clear of the walls.
        if (!taps) Input.Press(Key.Right);
        for (int i = 0; taps && i < 10; i++) TestGame.Tap(Key.Right, frames: 15);
        TestGame.Until(() => World.player!.Position.X > 4);
        Input.Release(Key.Right);
    }

    [Fact]
    public void A_stroller_stays_near_his_cell_and_off_walls()
    {
        using var game = TestGame.World();
        Dice.Seed(1);
        var stroller = Meet<NpcMoveAround>(20.5f, 20.5f, SmallMaps.Thing("Wall", 6, 21.5f, 20.5f, solid: true));
        stroller.moveRange = 1;
        HashSet<Vector2> seen = [];
        for (int i = 0; i < 6000; i++)
        {
            Host.Step();
            // Rounds a place between two cells to the centre of its cell, so 20.7 counts as 20.5.
            seen.Add(new(MathF.Floor(stroller.Entity.Position.X) + 0.5f, MathF.Floor(stroller.Entity.Position.Y) + 0.5f));
        }
        // With a range of 1 and a wall to the right, his own cell and three neighbours remain. All
        // four must be visited and no diagonal one. They are sorted because a set has no order of
        // its own.
        Assert.Equal([new(19.5f, 20.5f), new(20.5f, 19.5f), new(20.5f, 20.5f), new(20.5f, 21.5f)], seen.OrderBy(cell => cell.X).ThenBy(cell => cell.Y));
    }

    /// <summary>In a narrow street, where he can only go on or turn back.</summary>
    [Theory]
    [InlineData(0.5f)]                                       // the leader comes to the cell that he left
    [InlineData(2.5f)]
    public void A_stroller_never_stands_in_the_leader(float x)
    {
        using var game = TestGame.World();
        Dice.Seed(1);
        // Walls run along both sides from -0.5 to 10.5, leaving a single row to walk in.
        var stroller = Meet<NpcMoveAround>(x, 0.5f, [.. Enumerable.Range(-1, 12).SelectMany(at => new[] { SmallMaps.Thing("Wall", 6, at + 0.5f, 1.5f, solid: true), SmallMaps.Thing("Wall", 6, at + 0.5f, -0.5f, solid: true) })]);
        stroller.moveSpeed = 2;
        for (int i = 0; i < 6000; i++)
        {
            // The leader walks right for 600 frames, then left for 600, and so on. The key is
            // released on the last frame of each stretch, before the other is pressed.
            if (i % 600 == 0) Input.Press(i % 1200 == 0 ? Key.Right : Key.Left);
            if (i % 600 == 599) Input.Release(i % 1200 == 599 ? Key.Right : Key.Left);
            Host.Step();
            // Frame 0 is left out because at x = 0.5 the stroller starts on the leader's own
            // place.
            if (i > 0) Assert.True(Vector2.Distance(Flat(stroller.Entity.Position), Flat(World.player!.Position)) > 0.4f, $"frame {i}");
        }
    }
}
