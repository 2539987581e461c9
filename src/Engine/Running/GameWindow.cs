using System.Reflection;

namespace Vantor.Engine;

/// <summary>What a real window can do for the game. None without one.</summary>
public interface IGameWindow
{
    /// <summary>Of the window's inside, in the desktop's own units: on a display with scaled pixels one of them covers several drawn ones.</summary>
    (int X, int Y, int Width, int Height) Place { get; set; }
    /// <summary>The part of the window's display that no task bar covers.</summary>
    (int X, int Y, int Width, int Height) WorkArea { get; }
    bool FullScreen { get; set; }
    bool Minimised { get; }
    /// <summary>The display's refreshes that each frame waits for; with 0 it waits for none.</summary>
    int Refreshes { get; set; }
    string GraphicsDevice { get; }
    /// <summary>Of the system, such as "zh-CN". Empty when it names none.</summary>
    string Language { get; }
}

/// <summary>The window, and what kind of computer this is.</summary>
public static class GameWindow
{
    public static IGameWindow? Current { get; internal set; }
    /// <summary>Inside of the window in drawn pixels; without a window the size that tests set.</summary>
    public static (int Width, int Height) Size { get; private set; } = (1280, 720);
    /// <summary>The window reports its size here, tests set one. Layouts follow in the next frame.</summary>
    public static void Resize(int width, int height) => Size = (Math.Max(1, width), Math.Max(1, height));
    /// <summary>Something can draw.</summary>
    public static bool HasGraphics => Current != null;
    /// <summary>A telephone or tablet: the on-screen pad shows.</summary>
    public static bool IsMobile { get; set; }
    /// <summary>How the system tells this program from others.</summary>
    public const string Identifier = "rustland";
    public static string Version { get; internal set; } =
        Assembly.GetExecutingAssembly().GetName().Version?.ToString(3) ?? "";

    internal static void Reset()
    {
        if (Current == null) Size = (1280, 720);
        IsMobile = false;
    }
}
