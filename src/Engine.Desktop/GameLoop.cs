namespace Vantor.Engine.Desktop;

/// <summary>Runs frames in a window: by the real clock for a player, by even steps for pictures and tests.</summary>
public static class GameLoop
{
    /// <summary>Until the player or the game ends it; gives the program's exit code.</summary>
    public static int Run(Window window)
    {
        var pacer = new FramePacer();
        window.FrameWhileDragged = () => Frame(window, pacer.Next(window.SetsPace));
        while (Host.ExitCode == null)
        {
            double seconds = pacer.Next(window.SetsPace);
            window.ReadEvents();
            Frame(window, seconds);
        }
        return Host.ExitCode.Value;
    }

    /// <summary>Frames of exactly one physics step each, so that the same run gives the same picture.</summary>
    public static void Steps(Window window, int count)
    {
        for (int i = 0; i < count && Host.ExitCode == null; i++) Frame(window, GameTime.Step);
    }

    static void Frame(Window window, double seconds)
    {
        Host.Step(seconds);
        window.Show();
    }
}
