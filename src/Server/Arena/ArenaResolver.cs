using System.Diagnostics;

namespace Vantor.Server;

/// <summary>
/// A program of its own fights the rounds of one match, since a process holds only one game. Server and resolver talk by files in the match's folder.
/// </summary>
public static class ArenaResolver
{
    const int RestMilliseconds = 20;

    /// <summary>The folder of the match, when this program has been started as a resolver.</summary>
    public static string? Folder => Environment.GetEnvironmentVariable(VantorArenaEngineProbe.Variable) is { Length: > 0 } folder ? folder : null;

    /// <summary>What starts this program once more, before its options.</summary>
    public static string[] ThisProgram => Path.GetFileNameWithoutExtension(Environment.ProcessPath!) == "dotnet"
        ? [Environment.ProcessPath!, Path.Combine(AppContext.BaseDirectory, "rustland.dll")] : [Environment.ProcessPath!];

    /// <param name="program">As in <see cref="ThisProgram"/>.</param>
    internal static Process Start(string[] program, string folder)
    {
        var start = new ProcessStartInfo(program[0], program[1..]) { RedirectStandardInput = true, RedirectStandardOutput = true, RedirectStandardError = true, CreateNoWindow = true };
        start.Environment[VantorArenaEngineProbe.Variable] = folder;
        var resolver = Process.Start(start)!;
        resolver.StandardOutput.Close();
        resolver.StandardError.Close();
        return resolver;
    }

    /// <summary>Until the match is decided, or the server that wanted it has gone.</summary>
    public static void Run(string folder)
    {
        var server = Task.Run(() => Console.OpenStandardInput().ReadByte());
        Dice.Seed(1);
        GameStart.Prepare();
        DataUtil.InitData();
        var probe = new VantorArenaEngineProbe(folder);
        SaveManager.New(0);
        var save = SaveManager.instance!.savePlayer = CloudSaveSerializer.DeserializeSave(probe.Match.attacker!.snapshot!);
        (save.locId, save.locX, save.locY) = ("砂原酒吧", 2.5f, 2.5f);
        save.UpdateEventStat(SC_GameStart.Played, 1);
        Scenes.AtStart(() => VantorArenaPreview.ResolveRounds(probe));
        Scenes.Load(SceneID.Game);
        while (!probe.IsFinished && !server.IsCompleted)
        {
            Host.Step(GameTime.Step);
            if (probe.IsWaiting) Thread.Sleep(RestMilliseconds);
        }
    }
}
