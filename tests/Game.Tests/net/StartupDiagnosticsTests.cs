/*
 * Runs the startup diagnostics against a live test server and waits for their panel to report the
 * account connection, the manifest answer and the resource version.
 */
using Vantor.Testing;
using VantorNet;

namespace Vantor.Tests.net;

public sealed class StartupDiagnosticsTests
{
    [Fact]
    public void Says_what_answers_and_what_does_not()
    {
        using var game = TestGame.Title();
        using var server = new TestServer();
        Assert.Null(Scenes.FindShown("StartupDiagnostics"));
        ServerConfig.Use("127.0.0.1", server.GamePort, server.ContentPort);
        StartupDiagnostics.Enabled = true;
        Host.Post(StartupDiagnostics.Boot);
        Host.Step();
        var text = Scenes.FindShown("StartupDiagnostics")!.Need("Panel/Text").Need<Text>();
        // The other two reports are checked without waiting, so they must be in the text by now.
        TestServer.Until(() => text.Content.Contains("资源版本: 200", StringComparison.Ordinal));
        Assert.Contains($"账号服: 连上 127.0.0.1:{server.GamePort}\n", text.Content);
        Assert.Contains("热更清单: 200 {", text.Content);
    }
}
