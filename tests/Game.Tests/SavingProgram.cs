using System.Collections.Concurrent;
using Vantor.Server;
using VantorNet;

namespace Vantor.Tests;

/// <summary>The tests start this program once more, as a game that saves, as a server or as its resolver, until somebody kills it.</summary>
static class SavingProgram
{
    /// <param name="arguments">A folder; alone it is a server's. With a number saves begin there, with the two ports of a server an online game does.</param>
    static void Main(string[] arguments)
    {
        if (ArenaResolver.Folder is { } match) Resolve(match);
        else if (arguments.Length == 1) Serve(arguments[0]);
        else if (arguments.Length == 2) Save(arguments[0], int.Parse(arguments[1]));
        else Play(arguments[0], int.Parse(arguments[1]), int.Parse(arguments[2]));
    }

    static void Resolve(string match)
    {
        Files.Content = Files.FindContent();
        Files.Data = Directory.CreateDirectory(Path.Combine(match, "data")).FullName;
        ArenaResolver.Run(match);
    }

    static void Save(string folder, int from)
    {
        Files.Data = folder;
        SaveManager.New(0);
        var save = SaveManager.GetSavePlayer()!;
        for (int i = 0; i < 2000; i++) save.items.Add(new() { id = $"item{i}" });
        for (int number = from; ; number++)
        {
            save.gold = number;
            SaveManager.SaveToIndex(number % 3);
            Console.WriteLine(number);
        }
    }

    /// <summary>Logs in, says how much gold the hero has, and earns one piece after the other. Each is told when the server has stored it.</summary>
    static void Play(string folder, int gamePort, int contentPort)
    {
        using var game = TestGame.Title();
        Files.Data = folder;
        TestGame.Reopen();
        WayIn.Use(gamePort, contentPort);
        WayIn.LogIn(Settings.Has("login_username") ? null : "hunter", "secret");
        WayIn.Arrive();
        while (true)
        {
            Console.WriteLine(SaveManager.GetSavePlayer()!.gold);
            bool isEarned = false;
            Host.Post(() =>
            {
                GoldIncome.Earn("event", 1, "");
                SaveManager.Save();
                CloudSaveManager.MarkDirtyAndPushSoon();
                CloudSaveManager.PushCheckpointNow();
                isEarned = true;
            });
            // An upload that was under way before does not have it.
            TestServer.Until(() => isEarned && !CloudSaveManager.HasChanges);
        }
    }

    static void Serve(string folder)
    {
        using var work = new BlockingCollection<Action>();
        using var server = new GameServer(new ServerSettings(folder, GamePort: 0, ContentPort: 0), work.Add);
        Console.WriteLine($"{server.GamePort} {server.ContentPort}");
        while (true) work.Take()();
    }
}
