using Vantor.Engine;
using Vantor.Engine.Desktop;

namespace Vantor.Desktop;

/// <summary>Start options, then the game. Every way to fail has an exit code of its own.</summary>
static class Program
{
    const string Title = "锈原猎人";
    const int Crashed = 1, WrongOption = 2, ErrorsLogged = 5, NothingDrawn = 6;   // 3 and 4: StartFailure

    static int Main(string[] arguments)
    {
        try
        {
            var options = Options.Parse(arguments);
            if (options.ShowHelp) { Console.WriteLine(Options.Help); return 0; }
            return options.Shot != null || options.Smoke ? Rehearse(options) : Play(options);
        }
        catch (FormatException wrong)
        {
            Console.Error.WriteLine(wrong.Message + "\n\n" + Options.Help);
            return WrongOption;
        }
        catch (StartFailure failure)
        {
            Console.Error.WriteLine(failure.Message);
            return failure.ExitCode;
        }
        catch (Exception error)
        {
            Log.Error("the game ended with an error", error);
            return Crashed;
        }
    }

    static int Play(Options options)
    {
        using var folders = new Folders(options.Data ?? Folders.OfPlayer());
        Dice.Seed(options.Seed ?? Random.Shared.Next());
        using var window = new Window(Title);
        using var sound = new SoundDevice();
        GameStart.Prepare();
        GameStart.Open("scene", SceneID.Game);
        return GameLoop.Run(window);
    }

    /// <summary>The same state every time: no display, no player's files, fixed dice, date and frame times.</summary>
    static int Rehearse(Options options)
    {
        using var folders = new Folders(options.Data);
        Window.DrawUnseen();
        Dice.Seed(options.Seed ?? 1);
        GameTime.SetUtcNow(new DateTime(2030, 1, 1, 12, 0, 0, DateTimeKind.Utc));
        using var window = new Window(Title, options.Size);
        GameStart.Prepare();
        var (kind, name) = options.Open;
        if (!GameStart.Open(kind, name)) throw new FormatException($"the game knows no {kind} '{name}'");
        GameLoop.Steps(window, options.Frames);
        KeyScript.Play(window, options.Smoke ? "right:30 down:30 left:30 up:30 a 30 x 30 b b a 60" : options.Keys);
        if (options.Shot != null) window.SavePicture(options.Shot);
        if (options.Smoke && Log.ErrorCount > 0) return ErrorsLogged;
        if (options.Smoke && window.IsBlank()) { Console.Error.WriteLine("the window stayed empty"); return NothingDrawn; }
        return 0;
    }
}
