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
    static Window Open()
    {
        Window.DrawUnseen();
        SDL_SetHint(SDL_HINT_JOYSTICK_ALLOW_BACKGROUND_EVENTS, "1"u8);
        return new Window("test", (640, 360));
    }

    static void Happens(Window window, params ReadOnlySpan<SDL_Event> events)
    {
        foreach (var happened in events) { var copy = happened; SDL_PushEvent(&copy); }
        window.ReadEvents();
    }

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
    public void The_window_tells_its_size_and_restores_the_last_place()
    {
        using var game = TestGame.Bare();
        using (var window = Open())
        {
            Assert.Equal((640, 360), GameWindow.Size);
            Assert.True(GameWindow.HasGraphics);
            window.Place = (0, 0, 800, 600);
            window.ReadEvents();
            Assert.Equal((800, 600), GameWindow.Size);
        }
        Assert.False(GameWindow.HasGraphics);
    }

    [Fact]
    public void Keys_reach_the_game_with_its_own_numbers()
    {
        using var game = TestGame.Bare();
        using var window = Open();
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

        nint composed = Marshal.StringToCoTaskMemUTF8("𠮷人"), done = Marshal.StringToCoTaskMemUTF8("锈原");
        var editing = new SDL_Event { type = (uint)SDL_EventType.SDL_EVENT_TEXT_EDITING };
        editing.edit.text = (byte*)composed;
        editing.edit.start = 1;
        Happens(window, editing);
        Assert.Equal(("𠮷人", 2), (TextInput.Composition, TextInput.CompositionCaret));

        var input = new SDL_Event { type = (uint)SDL_EventType.SDL_EVENT_TEXT_INPUT };
        input.text.text = (byte*)done;
        Happens(window, input, Key(SDL_Keycode.SDLK_BACKSPACE), Key(SDL_Keycode.SDLK_BACKSPACE, repeat: true));
        Assert.Equal("锈原", typed);
        Assert.Equal([TextEdit.Backspace, TextEdit.Backspace], edits);
        Marshal.FreeCoTaskMem(composed);
        Marshal.FreeCoTaskMem(done);

        SDL_SetClipboardText("两\n行");
        var paste = Key(SDL_Keycode.SDLK_V, at: SDL_Scancode.SDL_SCANCODE_V);
        paste.key.mod = SDL_Keymod.SDL_KMOD_LCTRL;
        Happens(window, paste);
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
        window.ReadEvents();
        Assert.Single(Input.GamepadNames);
        var device = SDL_GetJoystickFromID(id);

        void Set(SDL_GamepadButton button, bool down) { SDL_SetJoystickVirtualButton(device, (int)button, down); window.ReadEvents(); Host.Step(); }
        void Push(SDL_GamepadAxis axis, short value) { SDL_SetJoystickVirtualAxis(device, (int)axis, value); window.ReadEvents(); Host.Step(); }

        Set(SDL_GamepadButton.SDL_GAMEPAD_BUTTON_LEFT_SHOULDER, true);
        Assert.True(Input.WentDown(334));
        Set(SDL_GamepadButton.SDL_GAMEPAD_BUTTON_DPAD_UP, true);
        Assert.Equal((0, 1), (Input.Axis("Horizontal"), Input.Axis("Vertical")));
        Assert.Equal(0, Input.LastWentDown);                  // the cross is no key
        Set(SDL_GamepadButton.SDL_GAMEPAD_BUTTON_DPAD_UP, false);
        Push(SDL_GamepadAxis.SDL_GAMEPAD_AXIS_LEFTY, short.MaxValue);
        Push(SDL_GamepadAxis.SDL_GAMEPAD_AXIS_LEFTX, 1000);
        Assert.Equal((0, -1), (Input.Axis("Horizontal"), Input.Axis("Vertical")));
        Push(SDL_GamepadAxis.SDL_GAMEPAD_AXIS_RIGHTX, short.MinValue);
        Assert.Equal(-1, Input.Axis("Joy X"));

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
        SDL_SetHint(SDL_HINT_AUDIO_DRIVER, "dummy"u8);
        using var sound = new SoundDevice();
        Assert.True(AudioMixer.HasDevice);
        var entity = new Entity("Sound");
        var player = entity.Add<AudioPlayer>();
        Scenes.Enter(entity);
        player.PlayOnce(new Clip("click", 44100, new short[441]));
        Assert.True(SpinWait.SpinUntil(() => AudioMixer.HeardCount == 0, TimeSpan.FromSeconds(5)));
        // The device has heard it to the end; the game's clock has not moved.
        Assert.True(player.IsPlaying);
    }

    [Theory]
    [InlineData(100, 50, 800, 600, 100, 50, 800, 600)]         // still there
    [InlineData(1500, 700, 800, 600, 1120, 440, 800, 600)]     // half outside: moved in
    [InlineData(2500, 100, 800, 600, 2500, 100, 800, 600)]     // on the second display
    [InlineData(9000, 100, 800, 600, 560, 220, 800, 600)]      // its display is gone
    [InlineData(0, 0, 3000, 1000, 0, 0, 1920, 1000)]           // larger than the display
    public void A_window_opens_where_it_can_be_seen(int x, int y, int width, int height, int atX, int atY, int newWidth, int newHeight) =>
        Assert.Equal(new WindowPlace(atX, atY, newWidth, newHeight),
            new WindowPlace(x, y, width, height).Within([new(0, 0, 1920, 1040), new(1920, 0, 1920, 1080)]));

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
