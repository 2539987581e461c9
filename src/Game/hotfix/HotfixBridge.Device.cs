using System.Runtime.InteropServices;

namespace VantorNet;

/// <summary>The program, its computer and its window, for downloaded code.</summary>
public static partial class HotfixBridge
{
    public static bool IsAppFocused() => Host.Focused;
    public static string GetPlatformName() => OperatingSystem.IsWindows() ? "Windows" : OperatingSystem.IsMacOS() ? "macOS" : "Linux";
    public static bool IsMobilePlatform() => GameWindow.IsMobile;
    public static string GetAppVersion() => GameWindow.Version;
    public static string GetAppIdentifier() => GameWindow.Identifier;
    /// <summary>The day of the build and its number on that day.</summary>
    public static string PackBuildId() => "2026-11-25.0003";
    public static string GetSystemLanguage() => GameWindow.Current?.Language ?? "";
    /// <summary>The kind of processor, the system, and what draws.</summary>
    public static string GetDeviceInfoText() => Record(RuntimeInformation.ProcessArchitecture, RuntimeInformation.OSDescription, GameWindow.Current?.GraphicsDevice);

    // ---- Time ----

    public static float GetTimeRealtime() => (float)GameTime.Real;
    public static float GetTimeScaled() => (float)GameTime.Now;
    public static int GetFrameCount() => GameTime.Frame;
    public static int GetTargetFrameRate() => GameTime.TargetRate;
    /// <summary>Until the next scene. -1 leaves it to the game.</summary>
    public static void SetTargetFrameRate(int fps)
    {
        if (fps is not (> 0 or -1)) { Log("设置帧率忽略：非法值 " + fps); return; }
        GameTime.TargetRate = fps > 0 ? fps : 60;
        Log("目标帧率已设为 " + fps);
    }
    /// <summary>The display's refreshes that each frame waits for.</summary>
    public static int GetVSyncCount() => GameWindow.Current?.Refreshes ?? 0;
    /// <summary>Until the window moves to another display.</summary>
    public static void SetVSyncCount(int count)
    {
        if (count is < 0 or > 4) { Log("设置垂直同步忽略：非法值 " + count); return; }
        if (GameWindow.Current is { } window) window.Refreshes = count;
        Log("垂直同步已设为 " + count);
    }

    // ---- The window ----

    /// <summary>Of its inside, in pixels.</summary>
    public static string GetScreenSizeText() => Record(GameWindow.Size.Width, GameWindow.Size.Height);
    /// <summary>What no notch covers: left, top, width, height. On a desktop all of it.</summary>
    public static string GetSafeAreaText() => Record(0, 0, GameWindow.Size.Width, GameWindow.Size.Height);
    public static bool GetFullscreen() => DisplaySetup.IsFullscreenNow();
    /// <summary>False where there is no window.</summary>
    public static bool SetFullscreen(bool on) => Guard("切换全屏失败", false, () =>
    {
        string wish = on ? "全屏" : "窗口";
        if (GameWindow.IsMobile) return Refuse($"切换全屏被忽略：手机端本身就是全屏，不支持切成窗口（请求 {wish}）");
        bool before = GetFullscreen();
        if (!DisplaySetup.SetFullscreen(on)) return false;
        Log($"全屏：→ {wish}（HotfixBridge 钩子 ✓｜{(before == on ? "本来就是目标状态" : GetFullscreen() == on ? "已生效" : "已写入（引擎稍后生效）")}）");
        return true;
    });
    /// <summary>The window takes its size from the screen.</summary>
    public static bool IsAdaptiveWindow() => DisplaySetup.IsAdaptiveOn();
    public static bool SetAdaptiveWindow(bool on) => Guard("设置自适应窗口失败", false, () => DisplaySetup.SetAdaptive(on));
    public static bool ApplyAdaptiveWindow() => Guard("应用自适应窗口失败", false, () => DisplaySetup.ApplyNow("热更侧请求重算"));
    /// <summary>Sizes of screen and window, full screen, whether the window follows the screen, and the size that it would take.</summary>
    public static string GetDisplayInfoText() => Guard("取显示信息失败", Record(0, 0, 0, 0, 0, 0, 0, 0), () =>
    {
        DisplaySetup.GetScreenSize(out int screenW, out int screenH);
        DisplaySetup.GetTargetSize(out int w, out int h);
        return Record(screenW, screenH, GameWindow.Size.Width, GameWindow.Size.Height, GetFullscreen(), IsAdaptiveWindow(), w, h);
    });
}
