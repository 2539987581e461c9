using Vantor;
using Vantor.Engine;
using Vantor.Engine.Desktop;
using Vantor.Testing;

/// <summary>One hunter from the title to the end, always with his own save. Each stage leaves its save, so that the next try can begin there.</summary>
static class Whole
{
    static readonly (string Name, Action Play)[] Stages =
    [
        ("home", FirstHour.WakeUp),
        ("the town", FirstHour.SeeTheTown),
        ("the blue device", FirstHour.FindTheDevice),
        ("first fights", () => FirstHour.LearnToFight()),
        ("volcano and tank", FirstHour.FindTheTank),
        ("pendant and dog", FirstHour.MakeAFriend),
        ("the first boss", FirstHour.BeatTheBoss),
        ("the pass", FirstHour.PassTheGate),
        ("the farms", WholeGame.ReachTheFarms),
    ];

    static string SaveOf(int stage) => Path.Combine(TestGame.ProjectFolder(), ".data", "whole", $"{stage:00}.save");

    /// <param name="first">The stage to begin with, from the save that the one before has left.</param>
    public static void Play(int first)
    {
        using var game = first == 0 ? TestGame.Title() : TestGame.World(() => Load(first - 1));
        GameLoop.Rehearse(seed: 1);
        using var book = new Book("whole");
        Host.Frames(120);
        Directory.CreateDirectory(Path.GetDirectoryName(SaveOf(0))!);
        TestServer? server = null;
        for (int stage = first; stage < Stages.Length; stage++)
        {
            if (stage > 0 && server == null)
            {
                server = new TestServer();
                server.LogIn("hunter");
                TestServer.Fetch();
            }
            if (stage > 8) Player.Fighter = new CarefulFighter();
            book.Play(Stages[stage].Name, Stages[stage].Play);
            File.WriteAllBytes(SaveOf(stage), SaveFile.ToBytes(SaveManager.GetSavePlayer()!));
        }
        server?.Dispose();
    }

    static void Load(int stage)
    {
        DataUtil.InitData();
        File.Copy(SaveOf(stage), SaveManager.GetSaveFile(0), overwrite: true);
        SaveManager.Load(0);
    }
}
