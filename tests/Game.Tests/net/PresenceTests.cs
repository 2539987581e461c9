/*
 * Checks how players on one map see each other. One half uses a TestServer with extra Caller lines
 * that play other people and read its pushes through Next. The other half feeds a RemoteAvatar
 * directly with Apply, QueueMove and Tick, and measures how far it moves per frame. Steps carry
 * the sender's own clock in ts and a running seq, and the avatar has to play them evenly by these,
 * whenever they arrive.
 */
using Vantor.Testing;
using VantorNet;

namespace Vantor.Tests.net;

/// <summary>Two players on one map: the game, and somebody on a line of his own.</summary>
public sealed class PresenceTests
{
    const int Enter = 12, Step = 13, Told = 9200;

    static SameScreenAgent Agent => SameScreenAgent.Instance!;
    /// <summary>
    /// Read anew at each use, so a test in which the player may move keeps the starting cell in a
    /// variable.
    /// </summary>
    static Vector3 Cell => GameManager.instance.player!.Position;

    static string At(float x, float y) => $$"""{"locId":"{{GameManager.instance.activeGameSceneId}}","x":{{x}},"y":{{y}},"dir":"Right","unitId":"main1","followers":[{"unitId":"main2"}]}""";

    /// <summary>
    /// Throws away pushes that do not match, so actions have to be awaited in the order in which
    /// they come. One that has been read past cannot be found again.
    /// </summary>
    static Answer Next(Caller line, int action)
    {
        while (true)
            if (TestServer.Read(line) is { Op: Told } push && push["action"] == action.ToString()) return push;
    }

    /// <summary>For three cells.</summary>
    static string FreeWay(Vector3 start) => new[] { "Up", "Down", "Left", "Right" }.First(way => Enumerable.Range(1, 3).All(i =>
        TransformUtil.CanMove(start + i * MathUtil.Way(way), MathUtil.Way(way), PlayerContorlNew.PartyLayers)));

    [Fact]
    public void A_new_name_reaches_those_who_see_him()
    {
        using var game = TestGame.World();
        using var server = new TestServer();
        // The document has to outlive the requests, because RootElement reads from its memory.
        using var place = System.Text.Json.JsonDocument.Parse(At(1, 1));
        var (line, _) = server.Enter("a");
        var (other, _) = server.Enter("b");
        // Both enter the same map before the name changes, otherwise the other would not be told.
        foreach (var player in new[] { line, other }) TestServer.Ask(player, Enter, place.RootElement);
        TestServer.Ask(line, 11, new { name = "铜锅" });
        Assert.Equal("铜锅", Next(other, 3).Body.GetProperty("player").GetProperty("name").GetString());
    }

    [Fact]
    public void Each_sees_the_other_come_walk_and_go()
    {
        using var game = TestGame.World();
        using var server = new TestServer();
        server.LogIn("a");
        TestServer.Until(() => Agent.Avatars.Count == 0 && server.Lines > 0);
        var (line, account) = server.Enter("b");
        var start = Cell;
        TestServer.Ask(line, 11, new { name = "铁锅" });
        using var place = System.Text.Json.JsonDocument.Parse(At(start.X, start.Y));
        var here = TestServer.Ask(line, Enter, place.RootElement);
        // The answer to entering lists who is already there, which is the game's own player.
        Assert.Equal(1, here.Body.GetProperty("players").GetArrayLength());
        TestServer.Until(() => Agent.Avatars.ContainsKey(account));
        var other = Agent.Avatars[account];

        // His steps are played at the pace at which he made them, wherever there is room for three.
        string way = FreeWay(start);
        // The longest way in a single frame. It tells walking from jumping.
        float farthest = 0;
        for (int i = 1; i <= 3; i++)
        {
            var cell = start + i * MathUtil.Way(way);
            // The sender's clock starts at 10 and has no relation to the game's. The differences
            // of 0.2 seconds give the pace.
            line.Send(Step, new { x = cell.X, y = cell.Y, dir = way, seq = i, ts = 10 + 0.2f * i });
            for (double end = GameTime.Unscaled + 0.2; GameTime.Unscaled < end;)
            {
                var before = other.Position;
                // The server and the sockets need real time, while Host.Step moves the game's
                // clock by itself.
                Thread.Sleep(10);
                Host.Step(0.01);
                farthest = MathF.Max(farthest, Vector3.Distance(other.Position, before));
            }
        }
        TestServer.Until(() => Vector3.Distance(other.Position, start + 3 * MathUtil.Way(way)) < 0.01f);
        // One cell in 0.2 seconds is 0.05 per frame of 0.01 seconds. Up to four times that is
        // allowed, but a jump over a whole cell is not.
        Assert.InRange(farthest, 0.01f, 0.2f);

        // Now the other direction: the game's player steps where there is room, and the line must
        // be told.
        TestGame.Tap(way switch { "Up" => Key.Up, "Down" => Key.Down, "Left" => Key.Left, _ => Key.Right }, frames: 30);
        Assert.Equal("main1", Next(line, 2).Body.GetProperty("player").GetProperty("unitId").GetString());
        line.Dispose();
        TestServer.Until(() => other.Exists);
        server.Restart();
        TestServer.Until(() => Agent.Avatars.Count == 0);
    }

    [Fact]
    public void Whoever_has_closed_his_game_is_gone_after_a_while()
    {
        using var game = TestGame.World();
        using var server = new TestServer();
        using var place = System.Text.Json.JsonDocument.Parse(At(1, 1));
        var (line, account) = server.Enter("a");
        var (other, _) = server.Enter("b");
        foreach (var player in new[] { line, other }) TestServer.Ask(player, Enter, place.RootElement);
        line.Dispose();
        Next(other, 5);
        // The clock is put forward instead of waiting. Closing the line has brought action 5 at
        // once, and action 4 follows after this minute.
        GameTime.SetUtcNow(GameTime.UtcNow.AddMinutes(1));
        other.Send(3, new { clientTime = 0 });
        Assert.Equal(account, Next(other, 4).Body.GetProperty("player").GetProperty("accountId").GetInt64());
    }

    /// <summary>People wander in each game on their own.</summary>
    [Fact]
    public void He_walks_where_somebody_stands_here_also_after_he_has_started_his_game_anew()
    {
        using var game = TestGame.World();
        // FreeWay uses First, so where no direction has room the test stops here with an exception
        // and not later with a puzzling distance.
        var (start, way) = (Cell, MathUtil.Way(FreeWay(Cell)));
        // A solid figure on the second cell would stop a walker who is checked against this game's
        // map. The avatar has to pass, since the way was free in the game that sent it.
        GameManager.instance.player!.Parent!.Add(new Entity("somebody") { LocalPosition = start + 2 * way }).Add<BoxShape>().Solid = true;
        var avatar = new RemoteAvatar(GameManager.instance, new(start.X, start.Y));
        // In the second round the clock falls from 1000 to 5 and seq begins at 1 again, as after a
        // restart. Steps must not be dropped as old because of that.
        foreach (double clock in new[] { 1000.0, 5 })
        {
            avatar.Apply(new() { locId = "here", x = start.X, y = start.Y });
            float farthest = 0;
            for (int i = 1; i <= 3; i++)
            {
                var cell = start + i * way;
                avatar.QueueMove(new() { x = cell.X, y = cell.Y, dir = way.X != 0 ? "Right" : "Up", seq = i, ts = (float)(clock + 0.2 * i) });
                // Twelve frames of 1/60 second make up the 0.2 seconds between two steps. The last
                // step gets a full second to be finished.
                for (int frame = 0; frame < (i < 3 ? 12 : 60); frame++)
                {
                    var before = avatar.Position;
                    avatar.Tick(isSeen: true);
                    Host.Step(1 / 60.0);
                    farthest = MathF.Max(farthest, Vector3.Distance(avatar.Position, before));
                }
            }
            Assert.Equal(0, Vector3.Distance(start + 3 * way, avatar.Position), 0.01f);
            Assert.InRange(farthest, 0.01f, 0.25f);
        }
    }

    [Fact]
    public void Of_a_party_that_fights_only_the_tanks_stay_on_the_map()
    {
        using var game = TestGame.World();
        var avatar = new RemoteAvatar(GameManager.instance, new(Cell.X, Cell.Y));
        // State 1 puts the party into battle. Of the two followers one has a vehicle and the other
        // has none.
        avatar.Apply(new() { locId = "here", x = Cell.X, y = Cell.Y, state = 1, followers = [new() { unitId = "main2", vehicleId = "taxi_01" }, new() { unitId = "main3" }] });
        avatar.Tick(isSeen: true);
        var figures = GameManager.instance.player!.Parent!.Children.ToArray().Where(figure => figure.Name == "RemotePlayer");
        // The figures are the leader, main2 and main3 in this order. Only main2 has a tank and
        // stays visible.
        Assert.Equal([false, true, false], figures.Select(figure => figure.On));
    }

    [Fact]
    public void After_a_battle_here_he_stands_where_he_has_walked_meanwhile()
    {
        using var game = TestGame.World();
        var (start, way) = (Cell, MathUtil.Way(FreeWay(Cell)));
        var avatar = new RemoteAvatar(GameManager.instance, new(start.X, start.Y));
        FollowerWrap[] followers = [new() { unitId = "main2" }];
        avatar.Apply(new() { locId = "here", x = start.X, y = start.Y, followers = followers });
        // Twenty steps are queued at once and then ticked unseen for a second, as while a battle
        // covers the map.
        for (int i = 1; i <= 20; i++) avatar.QueueMove(new() { x = (start + i * way).X, y = (start + i * way).Y, dir = "Right", seq = i, ts = i * 0.01f });
        for (int frame = 0; frame < 60; frame++)
        {
            avatar.Tick(isSeen: false);
            Host.Step(1 / 60.0);
        }
        avatar.Tick(isSeen: true);
        var party = GameManager.instance.player!.Parent!.Children.ToArray().Where(figure => figure.Name == "RemotePlayer");
        // The leader stands on cell 20 and his follower one behind on 19, so the trail must have
        // been kept up unseen too.
        Assert.All(party.Index(), figure => Assert.Equal(0, Vector3.Distance(start + (20 - figure.Index) * way, figure.Item.Position), 0.01f));
    }

    /// <summary>He walks to and fro. Each step is told 150 to 250 ms later, one after the other as a line does.</summary>
    [Theory]
    [InlineData(0.4)]
    [InlineData(0.2)]
    [InlineData(0.13)]
    public void He_walks_evenly_though_his_steps_come_late(double stepSeconds)
    {
        using var game = TestGame.World();
        const int cells = 30;
        const double frameSeconds = 1 / 60.0;
        var (start, way) = (Cell, MathUtil.Way(FreeWay(Cell)));
        var avatar = new RemoteAvatar(GameManager.instance, new(start.X, start.Y));
        avatar.Apply(new() { locId = "here", x = start.X, y = start.Y });

        // A fixed seed gives the same delays in each run.
        var chance = new Random(1);
        double began = GameTime.Unscaled, arrives = 0;
        Queue<(double When, ScenePlayerInfo Step)> onTheWay = [];
        for (int i = 1; i <= cells; i++)
        {
            // With steps of 0.4 seconds the first one arrives between 0.55 and 0.65. Max keeps a
            // later step from arriving before an earlier one.
            arrives = Math.Max(arrives, i * stepSeconds + 0.15 + 0.1 * chance.NextDouble());
            // For i from 1 to 6 the distance is 1, 2, 3, 2, 1, 0. Thirty is a multiple of six, so
            // he ends where he began.
            var cell = start + (3 - Math.Abs(i % 6 - 3)) * way;
            onTheWay.Enqueue((began + arrives, new() { x = cell.X, y = cell.Y, dir = way.X != 0 ? "Right" : "Up", seq = i, ts = 1000 + (float)(i * stepSeconds) }));
        }
        List<float> moved = [];
        // The extra second covers the longest delay of 0.25 and whatever the avatar still has to
        // play.
        while (GameTime.Unscaled < began + cells * stepSeconds + 1)
        {
            while (onTheWay.TryPeek(out var next) && next.When <= GameTime.Unscaled) avatar.QueueMove(onTheWay.Dequeue().Step);
            var before = avatar.Position;
            avatar.Tick(isSeen: true);
            Host.Step(frameSeconds);
            moved.Add(Vector3.Distance(avatar.Position, before));
        }
        Assert.Equal(0, Vector3.Distance(start, avatar.Position), 0.01f);
        int first = moved.FindIndex(far => far > 0), last = moved.FindLastIndex(far => far > 0);
        // Leaves out the standing before the first move and after the last. The last moving frame
        // is cut too, as it may cover just the rest of a step.
        var walk = moved[first..last];
        // What an even walk covers per frame: with steps of 0.2 seconds, 1/60 divided by 0.2,
        // about 0.083 cells.
        float even = (float)(frameSeconds / stepSeconds);
        // No frame may reach 1.7 times the even distance, and at most one in twenty may stay below
        // half of it. With 360 frames that allows 18 short ones.
        Assert.True(walk.Max() < 1.7f * even && walk.Count(far => far < 0.5f * even) <= walk.Count / 20,
            $"farthest {walk.Max() / even:F2} times an even step, {walk.Count(far => far < 0.5f * even)} of {walk.Count} frames too short");
    }
}
