using Vantor.Testing;

namespace Vantor.Tests.worldboss;

public sealed class HubTests
{
    static string Read(string path) => WorldBossPanel.instance.Entity.Need("Main/" + path).Need<Text>().Content;

    [Fact]
    public void Shows_the_event_as_the_server_has_it_now()
    {
        using var game = TestGame.World();
        using var server = new TestServer();
        var (line, account) = server.Enter("a");
        TestServer.Ask(line, 8, new { zip = 0 });
        TestServer.Ask(line, 7, new { accountId = account, level = 40, data = "{}" });
        server.LogIn("a");
        Host.Post(() => WorldBossPanel.instance.Open());
        TestServer.Until(() => WorldBossFeature.Instance!.worldMarkers != null);
        Host.Step();
        Assert.Equal(("BOSS血量　600,000 / 600,000", "讨伐中", "麦塘城外"), (Read("Fight/BOSS血条/Left"), Read("Fight/Face/State"), Read("Fight/Fact0/Value")));
    }
}
