using System.Runtime.InteropServices;

namespace Vantor.Engine.Desktop;

/// <summary>Runs frames in a window: by the real clock for a player, by even steps for pictures and tests.</summary>
public static class GameLoop
{
    /// <summary>The game itself may move the window in the middle of a frame, which must not begin another one.</summary>
    static bool _inFrame;

    /// <summary>Until the player or the game ends it; gives the program's exit code.</summary>
    public static int Run(Window window)
    {
        var pacer = new FramePacer();
        window.FrameWhileDragged = () => { if (!_inFrame) Frame(window, pacer.Next(window.SetsPace, window.Rests, window.Unseen)); };
        // Whoever ends the program from outside gives the game the time to save.
        using var terminated = PosixSignalRegistration.Create(PosixSignal.SIGTERM, EndInOrder);
        using var interrupted = PosixSignalRegistration.Create(PosixSignal.SIGINT, EndInOrder);
        using var leftAlone = PosixSignalRegistration.Create(PosixSignal.SIGHUP, EndInOrder);       // its terminal was closed
        AppDomain.CurrentDomain.UnhandledException += EndAfterError;
        try
        {
            while (Host.ExitCode == null)
            {
                double seconds = pacer.Next(window.SetsPace, window.Rests, window.Unseen);
                window.ReadEvents();
                Frame(window, seconds);
            }
        }
        catch
        {
            // What was played since the last save is not lost with the program.
            Host.TellQuitting();
            throw;
        }
        End(window);
        _ended.Set();
        return Host.ExitCode.Value;
    }

    /// <summary>Without a window, until the game ends itself; gives the program's exit code.</summary>
    /// <param name="atOnce">Frames of exactly one physics step each, as fast as they come.</param>
    public static int RunUnseen(bool atOnce)
    {
        var pacer = new FramePacer();
        while (Host.ExitCode == null) Host.Step(atOnce ? GameTime.Step : pacer.Next(displaySetsPace: false));
        Host.TellQuitting();
        return Host.ExitCode.Value;
    }

    static readonly ManualResetEventSlim _ended = new();
    static readonly TimeSpan LongestEnd = TimeSpan.FromSeconds(3);

    /// <summary>An error on another thread ends the program as soon as this returns, so it waits until the game has saved.</summary>
    static void EndAfterError(object sender, UnhandledExceptionEventArgs error)
    {
        Log.Error("an error outside the game's thread", error.ExceptionObject as Exception);
        Host.Post(() => Host.Quit(1));
        _ended.Wait(LongestEnd);
    }

    static void EndInOrder(PosixSignalContext signal)
    {
        signal.Cancel = true;
        Host.Post(() => Host.Quit());
        // Windows ends the program as soon as this returns, whatever it says.
        _ended.Wait(LongestEnd);
    }

    /// <summary>The game may still save and say goodbye to a server, which takes up to 2.5 seconds: nobody should look at a frozen window meanwhile.</summary>
    static void End(Window window)
    {
        window.Close();
        Host.TellQuitting();
        if (!Settings.Write()) Log.Warning("the settings were not saved");
    }

    /// <summary>For runs that must give the same picture every time: the same dice and the same day, and only frames move the clocks.</summary>
    public static void Rehearse(int seed)
    {
        Dice.Seed(seed);
        Ground.AtOnce = true;
        GameTime.StopRealClocks();
        GameTime.SetUtcNow(new DateTime(2030, 1, 1, 12, 0, 0, DateTimeKind.Utc));
    }

    /// <summary>Frames of exactly one physics step each, as fast as they can be drawn.</summary>
    public static void Steps(Window window, int count)
    {
        for (int i = 0; i < count && Host.ExitCode == null; i++) Frame(window, GameTime.Step);
    }

    static void Frame(Window window, double seconds)
    {
        _inFrame = true;
        Host.Step(seconds);
        window.Show();
        _inFrame = false;
    }
}
