/*
 * Checks how a route file is read and which server address is used when one does not answer. Write
 * builds a whole file from three sections, so a test replaces just the part it is about. The last
 * test works on the static ServerConfig, where an address that has once answered is remembered and
 * changes what later calls return.
 */
using VantorNet;
using Route = VantorNet.ServerAddressConfig.Address;

namespace Vantor.Tests.net;

public sealed class AddressTests
{
    const string Known = "http://10.0.0.1:19100/files/";

    /// <summary>
    /// The standard text is untidy on purpose: a note, mixed line ends, capitals, a dot after the
    /// host and zeros before the number. All of it must still be read.
    /// </summary>
    static string Write(string meta = "schema=1\nchannel=FORMAL\nrev=007", string server = "host=Play.Example.ORG.", string cdn = "root=auto") =>
        $"# a note\n[meta]\r\n{meta}\n\n[server]\n{server}\n[cdn]\n{cdn}\n";

    [Fact]
    public void A_route_file_names_host_port_and_root()
    {
        Assert.True(ServerAddressConfig.TryParse(Write(), "formal", Known, out var at));
        // Without a port 19000 is taken, and rev=007 becomes 7. For root=auto the new host is put
        // into the known address, and the last slash goes.
        Assert.Equal(new Route("formal", "play.example.org", "http://play.example.org:19100/files", "", "", 7, 19000, false), at);
        Assert.True(ServerAddressConfig.TryParse(Write(server: "host=[::1]\nport=65535\nbackup_host=b.org", cdn: "root=https://a.org/x//\nbackup_root=http://b.org/y"), "formal", Known, out at));
        Assert.Equal(("::1", 65535, "https://a.org/x", "b.org", "http://b.org/y"), (at.Host, at.Port, at.Root, at.BackupHost, at.BackupRoot));
    }

    /// <summary>
    /// A null stands for a section that is in order, so each case fails by its own line alone.
    /// </summary>
    [Theory]
    [InlineData("schema=2\nchannel=formal\nrev=1", null, null)]
    [InlineData("schema=1\nchannel=test\nrev=1", null, null)]
    [InlineData("schema=1\nchannel=formal\nrev=+1", null, null)]
    [InlineData("schema=1\nchannel=formal\nrev=0", null, null)]
    [InlineData("schema=1\nchannel=formal\nrev=1\nREV=2", null, null)]
    [InlineData("schema=1\nchannel=formal\nrev=1\nnothing", null, null)]
    [InlineData(null, "host=a b", null)]
    [InlineData(null, "host=me@there.org", null)]
    [InlineData(null, "host=a.org\nport=65536", null)]
    [InlineData(null, "host=a.org\nport=0", null)]
    [InlineData(null, null, "root=ftp://a.org")]
    [InlineData(null, null, "root=http://a.org/?x=1")]
    [InlineData(null, null, "root=http://me@a.org")]
    [InlineData(null, null, "root=http://a.org:19101")]
    public void One_wrong_line_and_nothing_of_it_counts(string? meta, string? server, string? cdn) => Assert.False(ServerAddressConfig.TryParse(
        Write(meta ?? "schema=1\nchannel=formal\nrev=1", server ?? "host=a.org", cdn ?? "root=auto"), "formal", Known, out _));

    [Fact]
    public async Task A_host_that_moved_or_has_a_twin_is_found()
    {
        using var game = Testing.TestGame.World();
        ServerConfig.Use("10.0.0.1", 19000);
        (ServerConfig.BackupHost, ServerConfig.LegacyHosts, ServerConfig.KnownPublicHosts) = ("twin.org", ["old.org"], ["other.org"]);
        Assert.Equal(("10.0.0.1", "10.0.0.1", "far.org"),
            (ServerConfig.ResolvePublicHost(" OLD.org. "), ServerConfig.ResolvePublicHost("other.org"), ServerConfig.ResolvePublicHost("far.org")));
        List<string> tried = [];
        Task<bool> OnlyTwin(string host, int port) { tried.Add(host); return Task.FromResult(host == "twin.org"); }
        Assert.Equal("twin.org", await ServerConfig.ConnectWithFallbackAsync("10.0.0.1", 1, OnlyTwin));
        Assert.Equal("twin.org", await ServerConfig.ConnectWithFallbackAsync("10.0.0.1", 1, OnlyTwin));
        Assert.Null(await ServerConfig.ConnectWithFallbackAsync("far.org", 1, OnlyTwin));
        // The second call begins with the twin, which answered before. A strange host is tried
        // once and gets no twin.
        Assert.Equal(["10.0.0.1", "twin.org", "twin.org", "far.org"], tried);
        // Only the host is exchanged, while port, path and query stay.
        Assert.Equal(("http://twin.org:19100/a?b", "http://10.0.0.1:19100/a"),
            (ServerConfig.PreferredPublicUrl("http://10.0.0.1:19100/a?b"), ServerConfig.AlternatePublicUrl("http://twin.org:19100/a")));
    }
}
