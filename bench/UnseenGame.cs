using Vantor.Engine;
using Vantor.Engine.Desktop;

namespace Vantor.Bench;

public static class UnseenGame
{
    /// <summary>The game as `rustland` starts it, in a window that needs no display.</summary>
    public static Window Begin()
    {
        Files.Content = Files.FindContent();
        Window.DrawUnseen();
        var window = new Window("bench", (1280, 720));
        GameStart.Prepare();
        InputManager.Boot();
        SystemGUI.Boot();
        return window;
    }
}
