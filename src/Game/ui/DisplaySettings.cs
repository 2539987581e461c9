namespace Vantor;

/// <summary>The best place for the window on a screen. Whole numbers all through.</summary>
public static class DisplayCalc
{
    public const int MinWindowW = 640, MinWindowH = 360, MinPercent = 10, MaxPercentLimit = 100;

    /// <param name="w">0, like the height, when no window fits.</param>
    /// <param name="reason">For the log.</param>
    [NotBuilt]
    public static void CalcWindowRect(int screenW, int screenH, int designW, int designH, int maxPercent, bool manualSize, int manualW, int manualH, out int w, out int h, out int x, out int y, out string reason)
    {
        w = h = x = y = 0;
        reason = "";
    }

    /// <summary>The largest even number up to this one.</summary>
    public static long Even(long v) => v < 1 ? 0 : v & ~1L;
}

/// <summary>Sizes and centres the window, and remembers the size that the player gives it.</summary>
public static class DisplaySetup
{
    public const int DesignW = 2080, DesignH = 1120, MaxPercent = 90;
    /// <summary>Seconds.</summary>
    public const float PollInterval = 1.5f;
    public const string KeyAdaptive = "disp_adaptive", KeyW = "disp_w", KeyH = "disp_h", KeyFullscreen = "disp_fullscreen", KeyScreenW = "disp_screen_w", KeyScreenH = "disp_screen_h";

    /// <summary>When the program has loaded.</summary>
    [NotBuilt] public static void Boot() { }
    /// <summary>Only in a window on a desktop.</summary>
    public static bool Supported() => GameWindow.HasGraphics && !GameWindow.IsMobile;
    /// <summary>Without task bars.</summary>
    [NotBuilt] public static void GetScreenSize(out int w, out int h) => (w, h) = GameWindow.Size;
    /// <summary>The window follows the screen.</summary>
    public static bool IsAdaptiveOn() => GetPrefsInt(KeyAdaptive, 1) != 0;
    public static bool IsFullscreenNow() => GameWindow.Current?.FullScreen == true;
    [NotBuilt] public static void ApplyOnStartup() { }
    [NotBuilt] public static bool ApplyNow(string why) => false;
    [NotBuilt] public static void Poll() { }
    [NotBuilt] public static bool SetAdaptive(bool on) => false;
    [NotBuilt] public static void OnFullscreenChanged(bool fullscreen) { }
    [NotBuilt] public static bool ApplyRect(int w, int h, int x, int y) => false;
    [NotBuilt] public static bool ApplyWindowPosition(int x, int y) => false;
    [NotBuilt] public static void ApplyPendingPosition(int x, int y) { }
    public static void RememberScreen(int sw, int sh) { SetPrefsInt(KeyScreenW, sw); SetPrefsInt(KeyScreenH, sh); }
    /// <summary>The size that follows from the screen alone.</summary>
    [NotBuilt] public static void GetTargetSize(out int w, out int h) => w = h = 0;
    public static int GetPrefsInt(string key, int def) => Settings.GetInt(key, def);
    public static void SetPrefsInt(string key, int v) => Settings.SetInt(key, v);
    [NotBuilt] public static void EnsureWatcher() { }
    public static void Log(string msg) => Vantor.Engine.Log.Info("[Display] " + msg);
}

/// <summary>Looks at screen and window from time to time. Lives for the whole run.</summary>
public sealed class DisplayWatcher : Component
{
    public static DisplayWatcher? Instance;

    /// <summary>Moves the window at that real time: some systems ignore a move right after a new size.</summary>
    [NotBuilt] public void RequestPosition(int x, int y, float atTime) { }
}
