using Vantor.Testing;
using VantorNet;

namespace Vantor.Tests.net;

/// <summary>Two players on one map: the game, and somebody on a line of his own.</summary>
public sealed class PresenceTests
{
    const int Enter = 12, Step = 13, Told = 9200;

    static SameScreenAgent Agent => SameScreenAgent.Instance!;
    static Vector3 Cell => GameManager.instance.player!.Position;

    static string At(float x, float y) => $$"""{"locId":"{{GameManager.instance.activeGameSceneId}}","x":{{x}},"y":{{y}},"dir":"Right","unitId":"main1","followers":[{"unitId":"main2"}]}""";

    static Answer Next(Caller line, int action)
    {
        while (true)
            if (TestServer.Read(line) is { Op: Told } push && push["action"] == action.ToString()) return push;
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
        Assert.Equal(1, here.Body.GetProperty("players").GetArrayLength());
        TestServer.Until(() => Agent.Avatars.ContainsKey(account));
        var other = Agent.Avatars[account];

        // His steps are played at the pace at which he made them, wherever there is room for three.
        string way = new[] { "Up", "Down", "Left", "Right" }.First(way => Enumerable.Range(1, 3).All(i =>
            TransformUtil.CanMove(start + i * MathUtil.Way(way), MathUtil.Way(way), PlayerContorlNew.PartyLayers)));
        float farthest = 0;
        for (int i = 1; i <= 3; i++)
        {
            var cell = start + i * MathUtil.Way(way);
            line.Send(Step, new { x = cell.X, y = cell.Y, dir = way, seq = i, ts = 10 + 0.2f * i });
            for (double end = GameTime.Unscaled + 0.2; GameTime.Unscaled < end;)
            {
                var before = other.Position;
                Thread.Sleep(10);
                Host.Step(0.01);
                farthest = MathF.Max(farthest, Vector3.Distance(other.Position, before));
            }
        }
        TestServer.Until(() => Vector3.Distance(other.Position, start + 3 * MathUtil.Way(way)) < 0.01f);
        Assert.InRange(farthest, 0.01f, 0.2f);

        TestGame.Tap(way switch { "Up" => Key.Up, "Down" => Key.Down, "Left" => Key.Left, _ => Key.Right }, frames: 30);
        Assert.Equal("main1", Next(line, 2).Body.GetProperty("player").GetProperty("unitId").GetString());
        line.Dispose();
        TestServer.Until(() => other.Exists);
        server.Restart();
        TestServer.Until(() => Agent.Avatars.Count == 0);
    }
}
