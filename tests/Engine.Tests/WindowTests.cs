/*
 * Feeds SDL events into a real window that is never shown, and checks what the engine makes of
 * them. Open creates the window, Key builds key events, and Happens queues events and lets the
 * window read them. Buttons and pointers are asked for after a further Host.Step, which takes the
 * collected input into a frame. The tests with a window declare the game before it, so the window
 * is disposed first. Two tests at the end only calculate, for window places and display rates, and
 * need neither.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using SDL;
using Vantor.Engine;
using Vantor.Engine.Desktop;
using Vantor.Testing;
using static SDL.SDL3;

namespace Vantor.Engine.Tests;

/// <summary>A real window on no display, fed with the window system's own events.</summary>
public unsafe class WindowTests
{
    /// <summary>
    /// DrawUnseen has to come before the window is made. The hint lets gamepad events through
    /// although the window does not have the focus; without it SDL holds them back.
    /// </summary>
    static Window Open()
    {
        Window.DrawUnseen();
        SDL_SetHint(SDL_HINT_JOYSTICK_ALLOW_BACKGROUND_EVENTS, "1"u8);
        return new Window("test", (640, 360));
    }

    static void Happens(Window window, params ReadOnlySpan<SDL_Event> events)
    {
        // A foreach variable is read-only, so a copy is needed to take its address. SDL copies the
        // event into its queue, and the local may be gone by the time it is read.
        foreach (var happened in events) { var copy = happened; SDL_PushEvent(&copy); }
        window.ReadEvents();
    }

    /// <summary>
    /// The scancode is the place on the keyboard and the keycode its meaning in the current layout.
    /// Events built with the default share one scancode and so count as the same physical key.
    /// </summary>
    static SDL_Event Key(SDL_Keycode key, bool down = true, SDL_Scancode at = SDL_Scancode.SDL_SCANCODE_A, bool repeat = false)
    {
        var happened = new SDL_Event { type = (uint)(down ? SDL_EventType.SDL_EVENT_KEY_DOWN : SDL_EventType.SDL_EVENT_KEY_UP) };
        happened.key.key = key;
        happened.key.scancode = at;
        happened.key.down = down;
        happened.key.repeat = repeat;
        return happened;
    }

    [Fact]
    public void The_window_comes_back_where_the_player_left_it()
    {
        using var game = TestGame.Bare();
        Window.DrawUnseen();
        using (var window = new Window("test"))
        {
            Assert.True(GameWindow.HasGraphics);
            window.Place = (0, 0, 800, 600);             // no display, no place: only the size can be told here
            window.ReadEvents();
            Assert.Equal((800, 600), GameWindow.Size);
            window.FullScreen = true;
            window.ReadEvents();
            // Closing in full screen must keep both facts: the next window opens in full screen,
            // and returns to 800 by 600 when it is left.
            window.Close();
        }
        Assert.False(GameWindow.HasGraphics);
        using (var window = new Window("test"))
        {
            Assert.True(window.FullScreen);
            window.FullScreen = false;
            window.ReadEvents();
            Assert.Equal((800, 600), GameWindow.Size);
        }
        // A negative x is a valid place, left of the main display, and has to survive writing and
        // reading.
        new WindowPlace(-300, 50, 900, 700).Write(WindowState.Maximised);
        Assert.Equal((new WindowPlace(-300, 50, 900, 700), WindowState.Maximised), WindowPlace.Read());
    }

    [Fact]
    public void Mouse_and_fingers_reach_the_game_in_drawn_pixels()
    {
        using var game = TestGame.Bare();
        using var window = Open();
        var click = new SDL_Event { type = (uint)SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN };
        (click.button.x, click.button.y, click.button.button) = (30, 40, (byte)SDLButton.SDL_BUTTON_LEFT);
        // SDL gives the mouse in window units but fingers as shares of the window from 0 to 1:
        // 0.5, 0.5 is 320, 180 here. SDL's own finger ids, 77 and 99, become the small numbers 0
        // and 1.
        Happens(window, click, Finger(SDL_EventType.SDL_EVENT_FINGER_DOWN, 77, 0.5f, 0.5f), Finger(SDL_EventType.SDL_EVENT_FINGER_DOWN, 99, 0, 1));
        Host.Step();
        Assert.True(Pointer.IsDown(Pointer.Mouse) && Pointer.IsDown(0) && Pointer.IsDown(1) && Input.AnyWentDown);
        Assert.Equal([new(30, 40), new(320, 180), new(0, 360)], new[] { Pointer.Place(Pointer.Mouse), Pointer.Place(0), Pointer.Place(1) });

        // The first finger's number is free again for the next one.
        Happens(window, Finger(SDL_EventType.SDL_EVENT_FINGER_UP, 77, 0.5f, 0.5f));
        Host.Step();
        Assert.False(Pointer.IsDown(0));
        // The new id 101 takes number 0, while finger 99 still holds number 1.
        Happens(window, Finger(SDL_EventType.SDL_EVENT_FINGER_DOWN, 101, 1, 0));
        Host.Step();
        Assert.Equal(new Vector2(640, 0), Pointer.Place(0));

        static SDL_Event Finger(SDL_EventType what, ulong finger, float x, float y)
        {
            var happened = new SDL_Event { type = (uint)what };
            (happened.tfinger.fingerID, happened.tfinger.x, happened.tfinger.y) = ((SDL_FingerID)finger, x, y);
            return happened;
        }
    }

    [Fact]
    public void The_game_goes_on_while_the_window_is_being_dragged()
    {
        using var game = TestGame.Bare();
        using var window = Open();
        int frames = 0;
        // The callback runs within SDL_PushEvent itself, without ReadEvents. That is what keeps
        // frames coming while the system holds up the normal loop during a drag. SDL sets data1 to
        // 1 for exposures in a live resize, and only those run a frame.
        window.FrameWhileDragged = () => frames++;
        var exposed = new SDL_Event { type = (uint)SDL_EventType.SDL_EVENT_WINDOW_EXPOSED };
        SDL_PushEvent(&exposed);
        Assert.Equal(0, frames);
        exposed.window.data1 = 1;
        SDL_PushEvent(&exposed);
        Assert.Equal(1, frames);
    }

    [OpenGLFact]
    public void Only_what_changes_is_drawn_again()
    {
        using var game = TestGame.Bare();
        using var window = Open();
        var picture = new Picture(16, 16, new byte[16 * 16 * 4]);
        var (camera, thing) = (new Entity("camera"), new Entity("thing"));
        camera.Add<WorldCamera>();
        var look = thing.Add<SpriteRenderer>();
        (look.Sprite, look.Material) = (new Sprite("", picture, (0, 0, 16, 16), new Vector2(0.5f)), new Material("dissolve"));
        Scenes.Enter(camera);
        Scenes.Enter(thing);
        Assert.True(Shows());
        Assert.False(Shows());

        // Each change must cause exactly one new drawing: the first Shows is true and the second
        // false. The order matters, since the sprite is hidden in the middle and switched on again
        // by the last entry. That entry runs three frames without showing them, and the change
        // must still be noticed afterwards. The uncovered window is drawn again although nothing
        // in the scene changed.
        var changes = new (string What, Action Make)[]
        {
            ("place", () => thing.Position = new(1, 0, 0)), ("tint", () => look.Tint = Color.Black), ("pixels", () => picture.Changed(3, 3, 1, 1)),
            ("material", () => look.Material.Values.Set("_CutoffHeight", 0.5f)), ("own values", () => look.Values.Set("_CutoffHeight", 0.25f)),
            ("size", () => GameWindow.Resize(800, 600)), ("hidden", () => look.On = false), ("camera", () => camera.Get<WorldCamera>()!.Background = Color.White),
            ("uncovered", () => Happens(window, new SDL_Event { type = (uint)SDL_EventType.SDL_EVENT_WINDOW_EXPOSED })),
            ("changed in a frame that was not shown", () => { look.On = true; Host.Frames(3); }),
        };
        foreach (var (what, make) in changes)
        {
            make();
            Assert.True(Shows(), what);
            Assert.False(Shows(), what);
        }

        // Runs a frame and tells whether the window had to draw it.
        bool Shows() { Host.Step(); return window.Show(); }
    }

    [Fact]
    public void Keys_reach_the_game_with_its_own_numbers()
    {
        using var game = TestGame.Bare();
        using var window = Open();
        // F3 and the pad's 7 get scancodes of their own, so the three presses are three different
        // keys. Pad digits are numbered in a row, which is why Pad0 + 7 works.
        Happens(window, Key(SDL_Keycode.SDLK_UP), Key(SDL_Keycode.SDLK_F3, at: SDL_Scancode.SDL_SCANCODE_F3), Key(SDL_Keycode.SDLK_KP_7, at: SDL_Scancode.SDL_SCANCODE_KP_7));
        Host.Step();
        Assert.True(Input.WentDown(273) && Input.WentDown(Keys.F3) && Input.WentDown(Keys.Pad0 + 7));
        // The keyboard's language changed while the key was held: its release still counts.
        Happens(window, Key(SDL_Keycode.SDLK_UP, repeat: true), Key(SDL_Keycode.SDLK_Z, down: false));
        Host.Step();
        Assert.False(Input.IsHeld(273) || Input.WentDown(273));
    }

    [Fact]
    public void Typed_and_composed_text_reaches_the_text_field()
    {
        using var game = TestGame.Bare();
        using var window = Open();
        string typed = "";
        var edits = new List<TextEdit>();
        TextInput.Typed += text => typed += text;
        TextInput.Edited += edits.Add;
        TextInput.Start(new Vector2(50, 60), new Vector2(2, 30));
        window.ReadEvents();

        // The events carry only pointers to this memory, so it may be freed only after Happens has
        // made the window read them.
        nint composed = Marshal.StringToCoTaskMemUTF8("𠮷人"), done = Marshal.StringToCoTaskMemUTF8("锈原");
        var editing = new SDL_Event { type = (uint)SDL_EventType.SDL_EVENT_TEXT_EDITING };
        editing.edit.text = (byte*)composed;
        editing.edit.start = 1;
        Happens(window, editing);
        // SDL counts the caret in characters and the engine in UTF-16 units: 𠮷 takes two units, so
        // 1 becomes 2.
        Assert.Equal(("𠮷人", 2), (TextInput.Composition, TextInput.CompositionCaret));

        var input = new SDL_Event { type = (uint)SDL_EventType.SDL_EVENT_TEXT_INPUT };
        input.text.text = (byte*)done;
        // A repeated key edits again, unlike a repeated button press, so holding Backspace goes on
        // deleting.
        Happens(window, input, Key(SDL_Keycode.SDLK_BACKSPACE), Key(SDL_Keycode.SDLK_BACKSPACE, repeat: true));
        Assert.Equal("锈原", typed);
        Assert.Equal([TextEdit.Backspace, TextEdit.Backspace], edits);
        Marshal.FreeCoTaskMem(composed);
        Marshal.FreeCoTaskMem(done);

        SDL_SetClipboardText("两\n行");
        var paste = Key(SDL_Keycode.SDLK_V, at: SDL_Scancode.SDL_SCANCODE_V);
        paste.key.mod = SDL_Keymod.SDL_KMOD_LCTRL;
        Happens(window, paste);
        // Pasted text arrives like typed text, with its line break dropped.
        Assert.Equal("锈原两行", typed);
    }

    [Fact]
    public void Gamepads_come_and_go()
    {
        using var game = TestGame.Bare();
        using var window = Open();
        var description = new SDL_VirtualJoystickDesc
        {
            version = (uint)sizeof(SDL_VirtualJoystickDesc), type = (ushort)SDL_JoystickType.SDL_JOYSTICK_TYPE_GAMEPAD,
            naxes = (ushort)SDL_GamepadAxis.SDL_GAMEPAD_AXIS_COUNT, nbuttons = (ushort)SDL_GamepadButton.SDL_GAMEPAD_BUTTON_COUNT,
        };
        var id = SDL_AttachVirtualJoystick(&description);
        // SDL_GetJoystickFromID finds only a device that has been opened, so the window must first
        // read the event that announces it.
        window.ReadEvents();
        Assert.Single(Input.GamepadNames);
        var device = SDL_GetJoystickFromID(id);

        // Changes the virtual device, lets the window read that, and runs a frame so that Input
        // shows it.
        void Set(SDL_GamepadButton button, bool down) { SDL_SetJoystickVirtualButton(device, (int)button, down); window.ReadEvents(); Host.Step(); }
        void Push(SDL_GamepadAxis axis, short value) { SDL_SetJoystickVirtualAxis(device, (int)axis, value); window.ReadEvents(); Host.Step(); }

        Set(SDL_GamepadButton.SDL_GAMEPAD_BUTTON_LEFT_SHOULDER, true);
        Assert.True(Input.WentDown(334));
        Set(SDL_GamepadButton.SDL_GAMEPAD_BUTTON_DPAD_UP, true);
        Assert.Equal((0, 1), (Input.Axis("Horizontal"), Input.Axis("Vertical")));
        Assert.Equal(0, Input.LastWentDown);                  // the cross is no key
        Set(SDL_GamepadButton.SDL_GAMEPAD_BUTTON_DPAD_UP, false);
        // SDL's vertical axis grows downwards, so a full positive push is -1 for the game. The
        // push of 1000 out of 32767 below it is too small to count and reads as 0.
        Push(SDL_GamepadAxis.SDL_GAMEPAD_AXIS_LEFTY, short.MaxValue);
        Push(SDL_GamepadAxis.SDL_GAMEPAD_AXIS_LEFTX, 1000);
        Assert.Equal((0, -1), (Input.Axis("Horizontal"), Input.Axis("Vertical")));
        // The lowest short is -32768, one further than the highest is up, and still must give
        // exactly -1.
        Push(SDL_GamepadAxis.SDL_GAMEPAD_AXIS_RIGHTX, short.MinValue);
        Assert.Equal(-1, Input.Axis("Joy X"));

        // The shoulder button and the left stick are still pressed at this moment; detaching must
        // release both.
        SDL_DetachVirtualJoystick(id);
        window.ReadEvents();
        Host.Step();
        Assert.Empty(Input.GamepadNames);
        Assert.False(Input.IsHeld(334));
        Assert.Equal(0, Input.Axis("Vertical"));
    }

    [Fact]
    public void Without_the_window_in_front_the_game_has_no_focus()
    {
        using var game = TestGame.Bare();
        using var window = Open();
        // The focus changes as soon as the event is read, while the request to quit is checked
        // after a further step.
        Happens(window, new SDL_Event { type = (uint)SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST });
        Assert.False(Host.Focused);
        Happens(window, new SDL_Event { type = (uint)SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED });
        Assert.True(Host.Focused);
        Happens(window, new SDL_Event { type = (uint)SDL_EventType.SDL_EVENT_QUIT });
        Host.Step();
        Assert.Equal(0, Host.ExitCode);
    }

    [Fact]
    public void A_sound_device_takes_what_is_played()
    {
        using var game = TestGame.Bare();
        // The driver has to be chosen before the device opens. The dummy driver takes sound at its
        // normal pace without playing it.
        SDL_SetHint(SDL_HINT_AUDIO_DRIVER, "dummy"u8);
        using var sound = new SoundDevice();
        Assert.True(AudioMixer.HasDevice);
        var entity = new Entity("Sound");
        var player = entity.Add<AudioPlayer>();
        Scenes.Enter(entity);
        // 441 samples at 44,100 a second last a hundredth of a second, so the five seconds allowed
        // below are only there to end a hang.
        player.PlayOnce(new Clip("click", 44100, new short[441]));
        Assert.True(SpinWait.SpinUntil(() => AudioMixer.HeardCount == 0, TimeSpan.FromSeconds(5)));
        // The device has heard it to the end; the game's clock has not moved.
        Assert.True(player.IsPlaying);
    }

    /// <summary>
    /// The second row moves in until its edges fit the first display: 1920 - 800 = 1120 and 1040 -
    /// 600 = 440. A window on no display is centred on the first, (1920 - 800) / 2 = 560 and (1040
    /// - 600) / 2 = 220. The last row loses only the width that does not fit and keeps its height.
    /// </summary>
    [Theory]
    [InlineData(100, 50, 800, 600, 100, 50, 800, 600)]         // still there
    [InlineData(1500, 700, 800, 600, 1120, 440, 800, 600)]     // half outside: moved in
    [InlineData(2500, 100, 800, 600, 2500, 100, 800, 600)]     // on the second display
    [InlineData(9000, 100, 800, 600, 560, 220, 800, 600)]      // its display is gone
    [InlineData(0, 0, 3000, 1000, 0, 0, 1920, 1000)]           // larger than the display
    public void A_window_opens_where_it_can_be_seen(int x, int y, int width, int height, int atX, int atY, int newWidth, int newHeight) =>
        Assert.Equal(new WindowPlace(atX, atY, newWidth, newHeight),
            new WindowPlace(x, y, width, height).Within([new(0, 0, 1920, 1040), new(1920, 0, 1920, 1080)]));

    /// <summary>
    /// The result is how many refreshes one frame stays on the screen, with 60 frames a second as
    /// the aim. 144 gives 2, or 72 frames a second, because 3 would drop to 48. 119.88 also gives
    /// 2, although 59.94 is a little below 60. A rate of 0 still gives 1.
    /// </summary>
    [Theory]
    [InlineData(60, 1)]
    [InlineData(59.94, 1)]
    [InlineData(75, 1)]
    [InlineData(119.88, 2)]
    [InlineData(144, 2)]
    [InlineData(0, 1)]
    public void Fast_displays_show_each_frame_longer(double refreshRate, int refreshes) =>
        Assert.Equal(refreshes, FramePacer.RefreshesPerFrame(refreshRate, 60));
}
