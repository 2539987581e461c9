using System.Diagnostics;
using Vantor.Testing;

namespace Vantor.Tests;

public class ServerKillTests
{
    /// <summary>SAVE_KILLS=50 ./test server runs more of them.</summary>
    static int Kills => int.Parse(Environment.GetEnvironmentVariable("SAVE_KILLS") ?? "5");

    [Fact]
    public void A_server_killed_during_uploads_has_the_last_one_or_the_one_under_way()
    {
        string folder = Directory.CreateTempSubdirectory("rustland-kills-").FullName;
        try
        {
            int stored = 0;
            for (int kill = 0; kill < Kills; kill++) stored = StoreAndKill(folder, stored, afterMilliseconds: Random.Shared.Next(5, 300));
        }
        finally { Directory.Delete(folder, recursive: true); }
    }

    /// <summary>Gives the number of the last save that the server called stored.</summary>
    static int StoreAndKill(string folder, int before, int afterMilliseconds)
    {
        using var server = Process.Start(new ProcessStartInfo("dotnet", [typeof(SavingProgram).Assembly.Location, folder]) { RedirectStandardOutput = true })!;
        try
        {
            using var line = new Caller(int.Parse(server.StandardOutput.ReadLine()!));
            Answer Ask(int op, object body) { line.Send(op, body); return line.Read(); }
            var login = Ask(2, new { username = "a", password = "secret" });
            Ask(6, new { token = login["token"] });
            var found = Ask(8, new { zip = 0 });
            if (before > 0) Assert.Contains(found["data"], new[] { Text(before), Text(before + 1) });
            int last = found["exists"] == "True" ? int.Parse(found["gold"]) : 0;

            Task? end = null;
            try
            {
                for (int number = last + 1; ; number++)
                {
                    Assert.Equal(0, Ask(7, new { data = Text(number), gold = number, accountId = long.Parse(login["accountId"]) }).Code);
                    last = number;
                    end ??= Task.Delay(afterMilliseconds).ContinueWith(_ => server.Kill());
                }
            }
            catch (IOException) { end!.Wait(); return last; }
        }
        finally { server.Kill(); server.WaitForExit(); }
    }

    /// <summary>Long enough for several pages of the server's file.</summary>
    static string Text(int number) => $$"""{"gold":{{number}},"name":"{{new string((char)('a' + number % 26), 200_000)}}"}""";
}
