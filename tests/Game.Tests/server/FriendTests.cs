/*
 * Checks that a server on a second loopback address admits only a player who holds its code, and
 * that a change of the owner's address is reported once. LogsIn points the static client settings
 * at the server, then runs the update and the login on the Host and hands back whether both went
 * through.
 */
using System.Net;
using System.Net.Sockets;
using Vantor.Server;
using Vantor.Testing;
using VantorNet;

namespace Vantor.Tests.server;

/// <summary>A friend on another computer: an address of its own, an encrypted line, and a code that vouches for the server.</summary>
public sealed class FriendTests
{
    static readonly IPAddress Other = IPAddress.Parse("127.0.0.2");

    static int FreePort()
    {
        // Port 0 lets the system choose; disposing the probe on return frees that port for the
        // server.
        using var probe = new TcpListener(Other, 0);
        probe.Start();
        return ((IPEndPoint)probe.LocalEndpoint).Port;
    }

    [Fact]
    public void Who_has_the_code_gets_in_and_nobody_else()
    {
        using var game = TestGame.World();
        var folder = Directory.CreateTempSubdirectory("rustland-server-");
        using (var server = new GameServer(new(folder.FullName, FreePort(), FreePort(), Other), Host.Post))
        {
            Assert.False(LogsIn(server, new string('0', 24)));
            Assert.True(LogsIn(server, server.Code));
        }
        folder.Delete(recursive: true);
    }

    [Fact]
    public void The_owner_reads_once_that_his_computer_is_elsewhere()
    {
        IPAddress home = IPAddress.Parse("192.168.1.20"), cafe = IPAddress.Parse("10.0.0.7"), card = IPAddress.Parse("172.17.0.1");
        var told = new List<string>();
        using var news = new AddressNews([home], told.Add);
        // Five looks give three messages: home with an extra card is silent, no address is a lost
        // network, the first cafe look is a move, the second is silent, and home again is the
        // return.
        foreach (var now in (IPAddress[][])[[home, card], [], [cafe], [cafe], [home]]) news.Look(now);
        Assert.Collection(told, text => Assert.Contains("lost its network", text), text => Assert.Contains("no longer at 192.168.1.20", text), text => Assert.Contains("is back", text));
    }

    static bool LogsIn(GameServer server, string code)
    {
        FriendServer.Joined = FriendServer.Parse($"{Other}:{server.GamePort}/{code}");
        ServerConfig.Use(Other.ToString(), server.GamePort, server.ContentPort);
        (int Version, bool? IsIn) seen = (0, null);
        Host.Post(async () =>
        {
            seen.Version = (await HotfixUpdater.Run(2)).Version;
            var net = NetManager.Instance!;
            (net.ServerHost, net.ServerPort) = (Other.ToString(), server.GamePort);
            // Set last, because the wait below ends as soon as IsIn has a value.
            seen.IsIn = await net.EnsureConnectedAsync() && (await net.RequestAsync(2, new LoginReq { username = "friend", password = "secret" }, 5000)).code == 0;
        });
        TestServer.Until(() => seen.IsIn != null);
        // The update must share the login's fate: version 410 arrives with the right code and must
        // not arrive with a wrong one.
        Assert.Equal(seen.IsIn, seen.Version == 410);
        return seen.IsIn == true;
    }
}
