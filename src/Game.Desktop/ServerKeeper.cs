using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using Vantor.Engine;
using Vantor.Server;

namespace Vantor.Desktop;

/// <summary>
/// Holds one line to the game's server on this computer, on which nothing is said. Whoever cannot get one starts the server, and when the line
/// breaks, the server has ended and is started again. So it runs as long as any window is open, and comes back after an error.
/// </summary>
static class ServerKeeper
{
    const int MostStarts = 5;
    static readonly TimeSpan Pause = TimeSpan.FromSeconds(0.2);

    public static async Task Keep(int port, string data)
    {
        Process? server = null;
        for (int starts = 0; !Host.Ended.IsCancellationRequested;)
            try
            {
                using var line = new TcpClient();
                await line.ConnectAsync(IPAddress.Loopback, port, Host.Ended);
                starts = 0;
                await line.GetStream().ReadAtLeastAsync(new byte[1], 1, throwOnEndOfStream: false, Host.Ended);
            }
            catch (Exception error) when (error is SocketException or IOException)
            {
                if (server is not { HasExited: false })          // while it starts it does not listen yet
                {
                    if (starts++ == MostStarts) { Log.Warning("the game server does not start; see its log"); return; }
                    server = Start(port, data);
                }
                await Task.Delay(Pause);
            }
            catch (OperationCanceledException) { return; }
    }

    /// <summary>Whoever waits for the end of this program's output must not wait for the server's as well, so it gets pipes of its own.</summary>
    static Process Start(int port, string data)
    {
        string[] program = ArenaResolver.ThisProgram;
        var server = Process.Start(new ProcessStartInfo(program[0], [.. program[1..], "--server", "--port", port.ToString(), "--data", data])
        {
            RedirectStandardInput = true, RedirectStandardOutput = true, RedirectStandardError = true, CreateNoWindow = true,
        })!;
        server.StandardInput.Close();
        server.StandardOutput.Close();
        server.StandardError.Close();
        return server;
    }
}
