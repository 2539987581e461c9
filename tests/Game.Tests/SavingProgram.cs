using System.Collections.Concurrent;
using Vantor.Server;

namespace Vantor.Tests;

/// <summary>The tests start this program once more, as a game that saves, as a server or as its resolver, until somebody kills it.</summary>
static class SavingProgram
{
    /// <param name="arguments">The folder, and the number of the first save; without a number it is a server's folder.</param>
    static void Main(string[] arguments)
    {
        if (ArenaResolver.Folder is { } match) Resolve(match);
        else if (arguments.Length == 1) Serve(arguments[0]);
        else Save(arguments[0], int.Parse(arguments[1]));
    }

    static void Resolve(string match)
    {
        Files.Content = Path.Combine(TestGame.ProjectFolder(), "content");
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

    static void Serve(string folder)
    {
        using var work = new BlockingCollection<Action>();
        using var server = new GameServer(new ServerSettings(folder, GamePort: 0, ContentPort: 0), work.Add);
        Console.WriteLine(server.GamePort);
        while (true) work.Take()();
    }
}
