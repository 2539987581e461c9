namespace Vantor;

/// <summary>Sizes and centres the window, and remembers the size that the player gives it. All sizes are those of the desktop, not drawn pixels.</summary>
public static class DisplaySetup
{
    public const int DesignW = 2080, DesignH = 1120, MaxPercent = 90;
    /// <summary>Seconds.</summary>
    public const float PollInterval = 1.5f;
    public const string KeyAdaptive = "disp_adaptive", KeyW = "disp_w", KeyH = "disp_h", KeyFullscreen = "disp_fullscreen", KeyScreenW = "disp_screen_w", KeyScreenH = "disp_screen_h";

    /// <summary>Seconds after a new size in which a change comes from the window system, not from the player.</summary>
    const double SettleTime = 3;
    /// <summary>Seconds until the window is moved again: some systems ignore a move right after a new size.</summary>
    const float SecondMove = 0.7f;

    /// <summary>Last applied or seen; 0 is unknown.</summary>
    static int _lastW, _lastH, _lastScreenW, _lastScreenH;
    /// <summary>Real time.</summary>
    static double _settleUntil;

    static IGameWindow Window => GameWindow.Current!;
    static string WindowText { get { var (_, _, width, height) = Window.Place; return $"{width}x{height}"; } }

    /// <summary>When the program has opened its window.</summary>
    public static void Boot()
    {
        if (!Supported())
        {
            Log($"显示设置：本平台不处理窗口尺寸（编辑器={!GameWindow.HasGraphics}，移动端={GameWindow.IsMobile}）");
            return;
        }
        Guarded("显示设置启动异常（已忽略，不影响游戏）：", () =>
        {
            EnsureWatcher();
            ApplyOnStartup();
            return true;
        });
    }

    /// <summary>Only in a window on a desktop.</summary>
    public static bool Supported() => GameWindow.HasGraphics && !GameWindow.IsMobile;
    public static bool IsAdaptiveOn() => GetPrefsInt(KeyAdaptive, 1) != 0;
    public static bool IsFullscreenNow() => GameWindow.Current?.FullScreen == true;

    /// <summary>Without task bars.</summary>
    public static void GetScreenSize(out int w, out int h)
    {
        (_, _, w, h) = Window.WorkArea;
        if (!DisplayCalc.IsScreen(w, h)) (_, _, w, h) = Window.Place;
    }

    /// <summary>The size that follows from the screen alone.</summary>
    public static void GetTargetSize(out int w, out int h)
    {
        GetScreenSize(out int screenW, out int screenH);
        DisplayCalc.CalcWindowRect(screenW, screenH, DesignW, DesignH, MaxPercent, false, 0, 0, out w, out h, out _, out _, out _);
    }

    /// <summary>The window has its last size back already; it changes only where that no longer fits the screen.</summary>
    public static void ApplyOnStartup()
    {
        GetScreenSize(out int sw, out int sh);
        (_lastScreenW, _lastScreenH) = (sw, sh);
        int wasFullscreen = GetPrefsInt(KeyFullscreen, -1), rw = GetPrefsInt(KeyW, 0), rh = GetPrefsInt(KeyH, 0), pw = GetPrefsInt(KeyScreenW, 0), ph = GetPrefsInt(KeyScreenH, 0);
        bool fullscreen = IsFullscreenNow(), adaptive = IsAdaptiveOn(), known = rw >= 1 && rh >= 1;
        SetPrefsInt(KeyFullscreen, fullscreen ? 1 : 0);
        Log($"显示设置：屏幕 {sw}x{sh}｜窗口 {WindowText}｜全屏={(fullscreen ? "是" : "否")}｜自适应={OnOff(adaptive)}" +
            $"｜记录尺寸={(known ? $"{rw}x{rh}" : "无（首次运行）")}｜上次屏幕={(pw >= 1 ? $"{pw}x{ph}" : "无")}｜记录全屏={(wasFullscreen >= 0 ? wasFullscreen.ToString() : "无")}");

        if (fullscreen) Log("启动时是全屏 → 不动窗口尺寸（只记录；按 F2 回窗口时再摆正）");
        else if (!adaptive) Log($"自适应已关闭 → 不动窗口（沿用引擎恢复的上次尺寸 {WindowText}）");
        else if (!known) { ApplyNow("首次运行（自适应开）"); return; }
        else if (pw >= 1 && (pw, ph) != (sw, sh)) { ApplyNow($"屏幕分辨率变化（{pw}x{ph} → {sw}x{sh}）"); return; }
        else if (sw < rw || sh < rh) { ApplyNow($"记录的窗口尺寸 {rw}x{rh} 超出当前屏幕 {sw}x{sh}"); return; }
        else Log($"沿用玩家/上次的窗口尺寸 {rw}x{rh}（自适应开着但屏幕没变 → 不硬掰）");
        (_, _, _lastW, _lastH) = Window.Place;
        RememberScreen(sw, sh);
    }

    /// <summary>Gives the window the size that follows from the screen.</summary>
    public static bool ApplyNow(string why)
    {
        if (!Supported()) { Log("应用自适应窗口被跳过（平台/编辑器不支持）：" + why); return false; }
        if (IsFullscreenNow()) { Log("应用自适应窗口被跳过（当前是全屏）：" + why); return false; }
        return Guarded("应用自适应窗口异常（已忽略）：", () =>
        {
            GetScreenSize(out int sw, out int sh);
            DisplayCalc.CalcWindowRect(sw, sh, DesignW, DesignH, MaxPercent, false, 0, 0, out int w, out int h, out int x, out int y, out string reason);
            if (w <= 0 || h <= 0) { Log($"应用自适应窗口失败（{reason}）→ 不动窗口"); return false; }
            Log($"自适应窗口：{why} → 窗口 {w}x{h}（居中 {x},{y}）｜屏幕 {sw}x{sh}｜设计比 {DesignW}:{DesignH}｜上限 {MaxPercent}%｜当前窗口 {WindowText}");
            return ApplyRect(w, h, x, y);
        });
    }

    /// <param name="x">From the left edge of the free part of the window's screen; y from its upper edge.</param>
    public static bool ApplyRect(int w, int h, int x, int y)
    {
        if (!Guarded("设置窗口尺寸失败（老平台/被裁剪）：", () => { Window.Place = Window.Place with { Width = w, Height = h }; return true; })) return false;
        (_lastW, _lastH, _settleUntil) = (w, h, GameTime.Real + SettleTime);
        SetPrefsInt(KeyW, w);
        SetPrefsInt(KeyH, h);
        GetScreenSize(out int sw, out int sh);
        RememberScreen(sw, sh);
        Settings.Write();
        ApplyWindowPosition(x, y);
        DisplayWatcher.Instance?.RequestPosition(x, y, GameTime.Real + SecondMove);
        return true;
    }

    public static bool ApplyWindowPosition(int x, int y) => Guarded("窗口居中定位不被支持（无伤大雅，位置交给系统）：", () =>
    {
        var (left, top, _, _) = Window.WorkArea;
        Window.Place = Window.Place with { X = left + x, Y = top + y };
        return true;
    });

    public static void ApplyPendingPosition(int x, int y) { if (ApplyWindowPosition(x, y)) Log($"窗口位置已补设：({x},{y})"); }

    /// <summary>Looks whether the screen has changed, or the player has given the window another size.</summary>
    public static void Poll()
    {
        // A window that is put aside has a size of its own, which nobody chose.
        if (!Supported() || Window.Minimised) return;
        GetScreenSize(out int sw, out int sh);
        if (_lastScreenW == 0) (_lastScreenW, _lastScreenH) = (sw, sh);
        if ((sw, sh) != (_lastScreenW, _lastScreenH)) { FollowScreen(sw, sh); return; }
        if (GameTime.Real < _settleUntil || IsFullscreenNow()) return;

        var (_, _, w, h) = Window.Place;
        bool known = _lastW > 0 && _lastH > 0;
        if ((w, h) == (_lastW, _lastH) || w < DisplayCalc.MinWindowW || h < DisplayCalc.MinWindowH) return;
        (_lastW, _lastH) = (w, h);
        if (!known) return;
        SetPrefsInt(KeyW, w);
        SetPrefsInt(KeyH, h);
        Settings.Write();
        Log($"检测到玩家手动调整了窗口：{w}x{h}（已记住：启动时沿用它，不再自动掰回去；想把窗口交还给自适应请打开「自适应窗口」）");
    }

    static void FollowScreen(int sw, int sh)
    {
        Log($"屏幕尺寸变化：{_lastScreenW}x{_lastScreenH} → {sw}x{sh}");
        (_lastScreenW, _lastScreenH) = (sw, sh);
        RememberScreen(sw, sh);
        if (IsFullscreenNow()) Log("屏幕变了但当前是全屏 → 不调整窗口（按 F2 回窗口时再摆正）");
        else if (!IsAdaptiveOn()) Log("屏幕变了但自适应已关 → 不动窗口");
        else ApplyNow($"屏幕分辨率变化 → {sw}x{sh}");
    }

    /// <summary>The player's switch. True when it took effect at once.</summary>
    public static bool SetAdaptive(bool on)
    {
        SetPrefsInt(KeyAdaptive, on ? 1 : 0);
        Settings.Write();
        if (!Supported()) { Log($"自适应窗口：{OnOff(on)}（当前平台/编辑器不实际调窗口，只记开关）"); return false; }
        if (on) return ApplyNow("玩家打开自适应开关");
        return Guarded("自适应开关失败：", () => { Log($"自适应窗口：已关闭 → 之后不再自动调窗口（沿用当前 {WindowText}）"); return true; });
    }

    /// <summary>False where there is no window.</summary>
    public static bool SetFullscreen(bool on)
    {
        if (!Supported()) return false;
        Window.FullScreen = on;
        OnFullscreenChanged(on);
        return true;
    }

    /// <summary>Tell it after each change. Back in a window, the player's last size holds.</summary>
    public static void OnFullscreenChanged(bool fullscreen)
    {
        SetPrefsInt(KeyFullscreen, fullscreen ? 1 : 0);
        if (fullscreen) { Log($"已切到全屏：窗口尺寸记录保持（{_lastW}x{_lastH}），回窗口时恢复"); return; }
        if (!Supported()) return;
        Guarded("回到窗口模式的处理异常（已忽略）：", () =>
        {
            GetScreenSize(out int sw, out int sh);
            int mw = GetPrefsInt(KeyW, 0), mh = GetPrefsInt(KeyH, 0);
            bool manual = mw >= DisplayCalc.MinWindowW && mh >= DisplayCalc.MinWindowH;
            DisplayCalc.CalcWindowRect(sw, sh, DesignW, DesignH, MaxPercent, manual, mw, mh, out int w, out int h, out int x, out int y, out string reason);
            if (w <= 0 || h <= 0) { Log($"回到窗口模式：算不出合适尺寸（{reason}）→ 交给引擎恢复"); return false; }
            Log($"回到窗口模式 → 窗口 {w}x{h}（{(manual ? "恢复玩家记住的尺寸" : "自适应重算")}，居中 {x},{y}）｜{reason}");
            return ApplyRect(w, h, x, y);
        });
    }

    /// <summary>No trouble with a window may end the game.</summary>
    static bool Guarded(string complaint, Func<bool> steps)
    {
        try { return steps(); }
        catch (Exception error) { Log(complaint + error.Message); return false; }
    }

    static string OnOff(bool on) => on ? "开" : "关";

    public static void RememberScreen(int sw, int sh) { SetPrefsInt(KeyScreenW, sw); SetPrefsInt(KeyScreenH, sh); }
    public static int GetPrefsInt(string key, int def) => Settings.GetInt(key, def);
    public static void SetPrefsInt(string key, int v) => Settings.SetInt(key, v);
    public static void Log(string msg) => Vantor.Engine.Log.Info("[Display] " + msg);

    public static void EnsureWatcher()
    {
        if (DisplayWatcher.Instance.Exists()) return;
        var watcher = new Entity("VantorDisplayWatcher");
        watcher.Add<DisplayWatcher>();
        Scenes.KeepForRun(watcher);
        Log($"显示设置：分辨率轮询已就位（每 {PollInterval} 秒查一次，**不用** onResolutionChanged）");
    }
}

/// <summary>Looks at screen and window from time to time. Lives for the whole run.</summary>
public sealed class DisplayWatcher : Component
{
    /// <summary>F2.</summary>
    const int FullscreenKey = Keys.F1 + 1;

    public static DisplayWatcher? Instance;

    double _nextPoll;
    /// <summary>A move that is still to come, at its real time.</summary>
    (int X, int Y, double At)? _pending;

    protected override void Created() => (Instance, _nextPoll) = (this, GameTime.Real + DisplaySetup.PollInterval);

    /// <summary>Moves the window at that real time.</summary>
    public void RequestPosition(int x, int y, double atTime) => _pending = (x, y, atTime);

    protected override void FrameTick()
    {
        if (Input.WentDown(FullscreenKey)) DisplaySetup.SetFullscreen(!DisplaySetup.IsFullscreenNow());
        if (_pending is { } move && GameTime.Real >= move.At)
        {
            _pending = null;
            DisplaySetup.ApplyPendingPosition(move.X, move.Y);
        }
        if (GameTime.Real < _nextPoll) return;
        _nextPoll = GameTime.Real + DisplaySetup.PollInterval;
        try { DisplaySetup.Poll(); }
        catch (Exception error) { DisplaySetup.Log("轮询异常（已忽略，下轮继续）：" + error.Message); }
    }
}
