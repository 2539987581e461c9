using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Vantor.Engine.Desktop;

/// <summary>The game's window with its drawing and input devices.</summary>
public sealed unsafe class Window : IGameWindow, IDisposable
{
    const int LeastWidth = 320, LeastHeight = 240;
    /// <summary>Width by height. A narrower window would cut off panels: they take 1440 units of a canvas that is 1120 high.</summary>
    const float NarrowestShape = 1440 / 1120f;

    readonly SDL_Window* _window;
    readonly SDL_GLContextState* _context;
    readonly Renderer _renderer;
    readonly Keyboard _keyboard;
    readonly Pointers _pointers;
    readonly Gamepads _gamepads = new();
    readonly bool _remembers;
    /// <summary>The last place as an ordinary window, to go back to after full screen and at the next start.</summary>
    WindowPlace _ordinary;

    bool _aside;
    int _refreshes;

    /// <summary>The window may have lost what it showed.</summary>
    bool _stale = true;
    /// <summary>Frames in a row that differed from the one before.</summary>
    int _moving;

    /// <summary>The display waits for its own refresh when a frame is shown, but not for the first one after a rest.</summary>
    public bool SetsPace => _refreshes > 0 && _moving > 1;
    /// <summary>The last frame showed what stood there already.</summary>
    public bool Rests => _moving == 0;
    /// <summary>Nobody can see it: it is minimised, hidden, or wholly behind others on systems that tell.</summary>
    public bool Unseen => Has(SDL_WindowFlags.SDL_WINDOW_MINIMIZED | SDL_WindowFlags.SDL_WINDOW_HIDDEN | SDL_WindowFlags.SDL_WINDOW_OCCLUDED);
    /// <summary>Runs one frame while the player drags the window's edge, when the system keeps the program's own loop waiting.</summary>
    public Action? FrameWhileDragged { get; set; }

    /// <summary>With a size the window is one for pictures and tests: it neither restores its last place nor remembers the new one.</summary>
    public Window(string title, (int Width, int Height)? fixedSize = null)
    {
        // Without a font nothing can be read, and every frame would fail.
        try { _ = Font.LineHeight; }
        catch (FileNotFoundException error) { throw new StartFailure(StartFailure.NoFont, error.Message); }
        _remembers = fixedSize == null;
        SDL_SetAppMetadata(title, GameWindow.Version, GameWindow.Identifier);
        // The text field draws what is being composed, the system only its candidates. Fingers are fingers, not a second mouse.
        SDL_SetHint(SDL_HINT_IME_IMPLEMENTED_UI, "composition"u8);
        SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0"u8);
        SDL_SetHint(SDL_HINT_MOUSE_TOUCH_EVENTS, "0"u8);
        if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO))
            throw new StartFailure(StartFailure.NoDisplay, $"找不到可以打开游戏窗口的显示器。\nThere is no display to open the game's window on ({SDL_GetError()}).");
        if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_GAMEPAD)) Log.Warning($"no gamepads: {SDL_GetError()}");

        var (place, state) = _remembers ? WindowPlace.Read() : (null, WindowState.Ordinary);
        _ordinary = new(0, 0, fixedSize?.Width ?? 1280, fixedSize?.Height ?? 720);
        var areas = WorkAreas();
        if (place != null) _ordinary = place.Value.Within(areas);
        else if (_remembers && areas.Count > 0) _ordinary = _ordinary.CentredIn(areas[0]);

        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, (int)SDL_GLProfile.SDL_GL_CONTEXT_PROFILE_CORE);
        _window = SDL_CreateWindow(title, _ordinary.Width, _ordinary.Height,
            SDL_WindowFlags.SDL_WINDOW_OPENGL | SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY | SDL_WindowFlags.SDL_WINDOW_HIDDEN);
        if (_window != null) _context = SDL_GL_CreateContext(_window);
        if (_context == null)
        {
            string cause = SDL_GetError() ?? "";
            if (_window != null) SDL_DestroyWindow(_window);
            SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO | SDL_InitFlags.SDL_INIT_GAMEPAD);
            throw new StartFailure(StartFailure.NoOpenGL, $"这台电脑的显卡驱动不支持 OpenGL 3.3，游戏无法显示画面。\nThis computer's graphics driver offers no OpenGL 3.3, with which the game draws ({cause}).");
        }

        SDL_SetWindowMinimumSize(_window, LeastWidth, LeastHeight);
        if (_remembers) SDL_SetWindowAspectRatio(_window, NarrowestShape, 0);
        if (_remembers && areas.Count > 0) SDL_SetWindowPosition(_window, _ordinary.X, _ordinary.Y);
        if (state == WindowState.FullScreen) SDL_SetWindowFullscreen(_window, true);
        if (state == WindowState.Maximised) SDL_MaximizeWindow(_window);
        SDL_ShowWindow(_window);
        _renderer = new Renderer(name => SDL_GL_GetProcAddress(name));
        _keyboard = new Keyboard(_window);
        _pointers = new Pointers(_window);
        FollowDisplay();
        FollowSize();
        GameWindow.Current = this;
        DrawList.On = true;
        _open = this;
        SDL_AddEventWatch(&Exposed, 0);
        if (_remembers && SDL_GetCurrentVideoDriver() == "x11") XSetIOErrorHandler(&DisplayLost);
    }

    /// <summary>Call before the first window: it then needs no display. Windows and macOS have no way to draw without one, so there it shows for a moment.</summary>
    public static void DrawUnseen()
    {
        if (OperatingSystem.IsLinux()) SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "offscreen"u8);
    }

    /// <summary>For news that must reach a player who started the game without a terminal. Waits until he has read it; does nothing where no box can open.</summary>
    public static void ShowMessage(string title, string text) =>
        SDL_ShowSimpleMessageBox(SDL_MessageBoxFlags.SDL_MESSAGEBOX_ERROR, title, text, null);

    public (int X, int Y, int Width, int Height) Place
    {
        get
        {
            int x, y, width, height;
            SDL_GetWindowPosition(_window, &x, &y);
            SDL_GetWindowSize(_window, &width, &height);
            return (x, y, width, height);
        }
        set
        {
            SDL_SetWindowSize(_window, Math.Max(LeastWidth, value.Width), Math.Max(LeastHeight, value.Height));
            SDL_SetWindowPosition(_window, value.X, value.Y);
            SDL_SyncWindow(_window);
            FollowSize();
            RememberPlace();
        }
    }

    public (int X, int Y, int Width, int Height) WorkArea
    {
        get
        {
            SDL_Rect area;
            if (!SDL_GetDisplayUsableBounds(SDL_GetDisplayForWindow(_window), &area)) return Place;
            return (area.x, area.y, area.w, area.h);
        }
    }

    public bool FullScreen
    {
        get => Has(SDL_WindowFlags.SDL_WINDOW_FULLSCREEN);
        set
        {
            RememberPlace();
            SDL_SetWindowFullscreen(_window, value);
            SDL_SyncWindow(_window);
            FollowSize();
        }
    }

    public bool Minimised => Has(SDL_WindowFlags.SDL_WINDOW_MINIMIZED);

    public int Refreshes
    {
        get => _refreshes;
        set => _refreshes = SDL_GL_SetSwapInterval(value) ? value : value > 1 && SDL_GL_SetSwapInterval(1) ? 1 : 0;
    }

    public string GraphicsDevice => _renderer.Device;

    public string Language
    {
        get
        {
            using var languages = SDL_GetPreferredLocales();
            if (languages is not { Count: > 0 }) return "";
            var first = languages[0];
            string? country = Marshal.PtrToStringUTF8((nint)first.country);
            return Marshal.PtrToStringUTF8((nint)first.language) + (country == null ? "" : "-" + country);
        }
    }

    WindowState State => FullScreen ? WindowState.FullScreen : Has(SDL_WindowFlags.SDL_WINDOW_MAXIMIZED) ? WindowState.Maximised : WindowState.Ordinary;

    void RememberPlace()
    {
        if (State != WindowState.Ordinary || Minimised) return;
        var (x, y, width, height) = Place;
        _ordinary = new(x, y, width, height);
    }

    bool Has(SDL_WindowFlags flag) => (SDL_GetWindowFlags(_window) & flag) != 0;

    /// <summary>Hands on what happened since the last frame.</summary>
    public void ReadEvents()
    {
        SDL_Event happened;
        while (SDL_PollEvent(&happened)) Read(happened);
        _keyboard.Follow();
    }

    void Read(in SDL_Event happened)
    {
        if (happened.Type is >= SDL_EventType.SDL_EVENT_WINDOW_FIRST and <= SDL_EventType.SDL_EVENT_WINDOW_LAST) _stale = true;
        switch (happened.Type)
        {
            case SDL_EventType.SDL_EVENT_QUIT: Host.Quit(); break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED: Host.SetFocus(true); break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST: Host.SetFocus(false); break;
            case SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED: PutAside(true); break;
            case SDL_EventType.SDL_EVENT_WINDOW_RESTORED: PutAside(false); break;
            case SDL_EventType.SDL_EVENT_WINDOW_PIXEL_SIZE_CHANGED: FollowSize(); break;
            case SDL_EventType.SDL_EVENT_WINDOW_DISPLAY_CHANGED: FollowDisplay(); break;
            default:
                _keyboard.Read(happened);
                _pointers.Read(happened);
                _gamepads.Read(happened);
                break;
        }
    }

    void PutAside(bool aside)
    {
        // The system also reports "restored" when a window leaves its largest size.
        if (_aside == aside) return;
        _aside = aside;
        Host.TellPaused(aside);
    }

    /// <summary>Draws what differs from the frame before. Gives false when nothing does, or nobody can see it.</summary>
    public bool Show()
    {
        _stale |= Unseen;
        int same = DrawList.TakeSame();
        if (Unseen || !_stale && same == DrawList.Passes.Count) { _moving = 0; return false; }
        _renderer.Draw(GameWindow.Size.Width, GameWindow.Size.Height, _stale ? 0 : same);
        SDL_GL_SwapWindow(_window);
        _stale = false;
        _moving++;
        return true;
    }

    /// <summary>The last frame, for <see cref="SavePictures"/>.</summary>
    public byte[] TakePicture()
    {
        _renderer.Draw(GameWindow.Size.Width, GameWindow.Size.Height);
        return _renderer.ReadPixels();
    }

    /// <summary>Saves them as one PNG file.</summary>
    public void SavePictures(string path, IReadOnlyList<byte[]> pictures) => _renderer.SavePng(path, pictures);

    /// <summary>The last frame has one colour all over.</summary>
    public bool IsBlank()
    {
        _renderer.Draw(GameWindow.Size.Width, GameWindow.Size.Height);
        var pixels = MemoryMarshal.Cast<byte, uint>(_renderer.ReadPixels());
        return !pixels.ContainsAnyExcept(pixels[0]);
    }

    void FollowSize()
    {
        int width, height;
        if (SDL_GetWindowSizeInPixels(_window, &width, &height)) GameWindow.Resize(width, height);
        _stale = true;
    }

    void FollowDisplay()
    {
        var mode = SDL_GetCurrentDisplayMode(SDL_GetDisplayForWindow(_window));
        Refreshes = FramePacer.RefreshesPerFrame(mode == null ? 0 : mode->refresh_rate, GameTime.TargetRate);
    }

    static List<WindowPlace> WorkAreas()
    {
        var areas = new List<WindowPlace>();
        using var displays = SDL_GetDisplays();
        for (int i = 0; i < (displays?.Count ?? 0); i++)
        {
            SDL_Rect area;
            if (SDL_GetDisplayUsableBounds(displays![i], &area)) areas.Add(new(area.x, area.y, area.w, area.h));
        }
        return areas;
    }

    /// <summary>Out of the player's sight, its place remembered. The game may still have things to finish.</summary>
    public void Close()
    {
        RememberPlace();
        if (_remembers) _ordinary.Write(State);
        SDL_HideWindow(_window);
    }

    public void Dispose()
    {
        if (GameWindow.Current != this) return;
        SDL_RemoveEventWatch(&Exposed, 0);
        _open = null;
        GameWindow.Current = null;
        DrawList.On = false;
        _gamepads.CloseAll();
        _renderer.Dispose();
        SDL_GL_DestroyContext(_context);
        SDL_DestroyWindow(_window);
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO | SDL_InitFlags.SDL_INIT_GAMEPAD);
    }

    static Window? _open;

    [DllImport("libX11.so.6")] static extern nint XSetIOErrorHandler(delegate* unmanaged[Cdecl]<nint, int> handler);

    /// <summary>Who logs out of his desktop may take the display from under the game. The program ends as soon as this returns.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static int DisplayLost(nint _)
    {
        XSetIOErrorHandler(null);
        try
        {
            Log.Warning("the display is gone: the game saves and ends");
            Host.TellQuitting();
            Settings.Write();
        }
        // No error may leave through the window system.
        catch (Exception error) { Log.Error("the game could not end in order", error); }
        return 0;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static SDLBool Exposed(nint _, SDL_Event* happened)
    {
        if (happened->Type != SDL_EventType.SDL_EVENT_WINDOW_EXPOSED || happened->window.data1 != 1 || _open is not { } window) return true;
        try
        {
            window.FollowSize();
            window.FrameWhileDragged?.Invoke();
        }
        // No error may leave through the window system.
        catch (Exception error) { Log.Error("a frame failed while the window was being dragged", error); }
        return true;
    }
}
