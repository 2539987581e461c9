using System.Runtime.InteropServices;
using Vantor.Engine;
using Vantor.Engine.Desktop;
using Vantor.Server;
using VantorMirrorBattle;
using VantorNet;

namespace Vantor.Desktop;

/// <summary>Start options, then the game. Every way to fail has an exit code of its own.</summary>
static class Program
{
    const string Title = "锈原猎人";
    const int Crashed = 1, WrongOption = 2, ErrorsLogged = 6, NothingDrawn = 7, NoFolder = 8;   // 3 to 5 stand in StartFailure

    static int Main(string[] arguments)
    {
        try
        {
            var options = Options.Parse(arguments);
            if (options.ShowHelp) { Console.WriteLine(Options.Help); return 0; }
            if (ArenaResolver.Folder is { } match) return Resolve(match);
            if (IsPlayed(options)) OwnTerminal.Close();
            using var folders = OpenFolders(options);
            try
            {
                return IsPlayed(options) ? Play(options)
                    : options.Shot != null ? Photograph(options, options.Shot)
                    : options.Server ? Serve(options)
                    : options.BattleServer > 0 ? FightForOthers(options.BattleServer)
                    : options.Smoke ? PlayAlone(options)
                    : HeadlessBattleSpike.IsWanted ? FightAlone()
                    : FightTogether(options);
            }
            catch (Exception error) when (error is not (FormatException or StartFailure))
            {
                Log.Error("the game ended with an error", error);
                return Crashed;
            }
        }
        catch (FormatException wrong)
        {
            Console.Error.WriteLine($"{wrong.Message}\n\n{Options.Help}");
            return WrongOption;
        }
        catch (StartFailure failure)
        {
            Console.Error.WriteLine(failure.Message);
            return failure.ExitCode;
        }
    }

    /// <summary>By somebody at the window.</summary>
    static bool IsPlayed(Options options) => options is { Shot: null, Server: false, BattleServer: 0, Smoke: false } && !HeadlessBattleSpike.IsWanted && (!MbAutoDriver.IsWanted || MbAutoDriver.IsForPerson);

    static Folders OpenFolders(Options options)
    {
        try
        {
            string? data = DataFor(options);
            return new Folders(data, keepsLog: options.Server, held: IsPlayed(options) ? Folders.Hold(data!) ?? throw new StartFailure(NoFolder,
                "已经有一个窗口在玩这里的存档。\n第二位玩家要用 --data 另选一个文件夹。\nAnother window plays with these saves; a second player needs a folder of his own (--data).") : null);
        }
        catch (StartFailure taken)
        {
            Window.ShowMessage(Title, taken.Message);
            throw;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            string text = $"游戏的文件夹不能写入，没法保存。\nThe game cannot write to its folder ({error.Message}).";
            if (!options.Server) Window.ShowMessage(Title, text);
            throw new StartFailure(NoFolder, text);
        }
    }

    static string? DataFor(Options options)
    {
        // A picture must not depend on what the player has saved or set, and nobody else's battle may change it.
        if (options.Shot != null || options.BattleServer > 0) return null;
        string data = options.Data ?? Folders.OfPlayer();
        // Whoever plays without a player begins new games, and must not do so in the player's saves.
        if (HeadlessBattleSpike.IsWanted || MbAutoDriver.IsWanted) return Path.Combine(data, "driver");
        // Every server has accounts of its own: what is kept for one must not go to a stranger on another.
        return options.Server ? Folders.OfServer(data, options.Port) : options.Friend is { } friend ? Path.Combine(data, FriendServer.Folder + friend.Code) : data;
    }

    static int Play(Options options)
    {
        try
        {
            Dice.Seed(options.Seed ?? Random.Shared.Next());
            using var window = new Window(Title);
            using var sound = new SoundDevice();
            GameStart.Prepare();
            DisplaySetup.Boot();
            InitializeOnLoad.Initialize();
            FindServer(options, Folders.OfPlayer());
            return GameLoop.Run(window);
        }
        catch (Exception error)
        {
            Window.ShowMessage(Title, error is StartFailure ? error.Message : $"游戏因错误而结束。详情见：\n{Path.Combine(Files.Data, "log.txt")}\n\n{error.Message}");
            throw;
        }
    }

    /// <param name="serverData">Where the server's files lie, whichever window starts it: players with folders of their own meet there.</param>
    static void FindServer(Options options, string serverData)
    {
        FriendServer.Joined = options.Friend;
        if (options.Friend is { } friend) { ServerConfig.Use(friend.Host, friend.Port); return; }
        ServerConfig.Use("127.0.0.1", options.Port);
        _ = ServerKeeper.Keep(options.Port, serverData);
    }

    static int Serve(Options options)
    {
        // Ctrl+C and a closed terminal reach all that was started there. But a window still stores its game here, and its server, which reads no keys, ends by itself.
        bool isForWindow = !options.IsOpen && Console.IsInputRedirected;
        using var interrupted = isForWindow ? PosixSignalRegistration.Create(PosixSignal.SIGINT, GoOn) : null;
        using var leftAlone = isForWindow ? PosixSignalRegistration.Create(PosixSignal.SIGHUP, GoOn) : null;
        static void GoOn(PosixSignalContext signal) => signal.Cancel = true;

        Dice.Seed(options.Seed ?? Random.Shared.Next());
        GameStart.Prepare();
        var open = options.IsOpen ? Identity.Addresses() : [];
        if (options.IsOpen && open.Length == 0) Console.WriteLine("This computer is in no network: only its own games can join.");
        ServerProgram.Run(new(Files.Data, options.Port, options.Port + 100, open));
        return 0;
    }

    /// <summary>The server has started this program to fight a ranked match. What it writes goes with the match.</summary>
    static int Resolve(string match)
    {
        using var folders = new Folders(Path.Combine(match, "data"));
        ArenaResolver.Run(match);
        return 0;
    }

    static int FightForOthers(int port)
    {
        BattleServer.Run(port);
        return 0;
    }

    /// <summary>One battle without a window or a player.</summary>
    static int FightAlone()
    {
        GameLoop.Rehearse(seed: 1);
        GameStart.Prepare();
        InitializeOnLoad.Initialize();
        return GameLoop.RunUnseen(atOnce: true);
    }

    /// <summary>One battle on the battle server, with another game that is played by itself.</summary>
    static int FightTogether(Options options)
    {
        Dice.Seed(options.Seed ?? Random.Shared.Next());
        GameStart.Prepare();
        InitializeOnLoad.Initialize();
        FindServer(options, Files.Data);
        return GameLoop.RunUnseen(atOnce: false);
    }

    static int Photograph(Options options, string file)
    {
        Window.DrawUnseen();
        Preview.Scripts = GameScripts.Read();
        using var window = new Window(Title, options.Size);
        var pictures = new List<byte[]>();
        Rehearse(window, options, options.Keys, () => pictures.Add(window.TakePicture()));
        if (pictures.Count == 0) pictures.Add(window.TakePicture());
        window.SavePictures(file, pictures);
        return 0;
    }

    /// <summary>In a real window with sound, as a player would: walks about, opens and closes what there is.</summary>
    static int PlayAlone(Options options)
    {
        using var window = new Window(Title, options.Size);
        using var sound = new SoundDevice();
        Rehearse(window, options, "right:30 down:30 left:30 up:30 a 30 x 30 b b a 60", () => { });
        if (Log.ErrorCount > 0) return ErrorsLogged;
        if (!window.IsBlank()) return 0;
        Console.Error.WriteLine("the window stayed empty");
        return NothingDrawn;
    }

    static void Rehearse(Window window, Options options, string keys, Action photo)
    {
        GameLoop.Rehearse(options.Seed ?? 1);
        GameStart.Prepare();
        var (kind, name) = options.Open;
        if (!GameStart.Open(kind, name)) throw new FormatException($"The game knows no {kind} '{name}'.");
        GameLoop.Steps(window, options.Frames);
        KeyScript.Play(window, keys, photo);
        // The folder of the player's files goes with the program.
        SaveManager.FinishWriting();
    }
}
