using System.Diagnostics;
using Vantor.Testing;

namespace Vantor.Tests;

public class ServerKillTests
{
    /// <summary>SAVE_KILLS=50 ./test server runs more of them.</summary>
    static int Kills => int.Parse(Environment.GetEnvironmentVariable("SAVE_KILLS") ?? "5");

    [Fact]
    public void A_server_killed_during_uploads_has_the_last_one_or_the_one_under_way() => Chance.Play(chance =>
    {
        string folder = Directory.CreateTempSubdirectory("rustland-kills-").FullName;
        try
        {
            int stored = 0;
            for (int kill = 0; kill < Kills; kill++) stored = StoreAndKill(folder, stored, afterMilliseconds: chance.Next(5, 300));
        }
        finally { Directory.Delete(folder, recursive: true); }
    });

    /// <summary>SAVE_KILLS=50 ./test server: each start takes some seconds, so there are fewer of these.</summary>
    [Fact]
    public void A_game_killed_while_it_plays_online_goes_on_from_what_was_stored() => Chance.Play(chance =>
    {
        string folder = Directory.CreateTempSubdirectory("rustland-kills-").FullName;
        using var server = Start(Path.Combine(folder, "server"));
        try
        {
            string[] ports = server.StandardOutput.ReadLine()!.Split(' ');
            string data = Directory.CreateDirectory(Path.Combine(folder, "game")).FullName;
            int stored = 0;
            for (int kill = 0; kill < Math.Max(2, Kills / 3); kill++) stored = PlayAndKill([data, .. ports], stored, afterMilliseconds: chance.Next(100));
        }
        finally
        {
            server.Kill();
            server.WaitForExit();
            Directory.Delete(folder, recursive: true);
        }
    });

    /// <summary>Gives the last piece of gold that the server had stored for certain; the one under way may be there as well.</summary>
    static int PlayAndKill(string[] arguments, int before, int afterMilliseconds)
    {
        using var game = Start(arguments);
        int found = int.Parse(game.StandardOutput.ReadLine()!);
        if (before > 0) Assert.InRange(found, before, before + 1);
        int stored = int.Parse(game.StandardOutput.ReadLine()!);
        _ = Task.Delay(afterMilliseconds).ContinueWith(_ => game.Kill());
        // A line that was cut off counts for nothing.
        while (int.TryParse(game.StandardOutput.ReadLine(), out int next)) stored = Math.Max(stored, next);
        game.WaitForExit();
        return stored;
    }

    /// <param name="arguments">The first is a folder. Whoever is killed clears nothing away, so its passing files lie there too.</param>
    static Process Start(params string[] arguments) =>
        Process.Start(new ProcessStartInfo("dotnet", [typeof(SavingProgram).Assembly.Location, .. arguments])
        {
            RedirectStandardOutput = true,
            Environment = { ["TMPDIR"] = Directory.CreateDirectory(arguments[0]).FullName },
        })!;

    /// <summary>Gives the number of the last save that the server called stored.</summary>
    static int StoreAndKill(string folder, int before, int afterMilliseconds)
    {
        using var server = Start(folder);
        try
        {
            using var line = new Caller(int.Parse(server.StandardOutput.ReadLine()!.Split(' ')[0]));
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
