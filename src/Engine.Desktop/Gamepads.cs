using SDL;
using static SDL.SDL3;

namespace Vantor.Engine.Desktop;

/// <summary>Gamepads that come and go. Their cross and sticks feed the axes, everything else is a button.</summary>
sealed unsafe class Gamepads
{
    /// <summary>No stick rests exactly in the middle.</summary>
    const float Rest = 0.1f;
    const float TriggerPressed = 0.5f;

    /// <summary>The game's button for each of the window's, -1 for the cross.</summary>
    static readonly int[] Buttons =
    [
        0, 1, 2, 3,                 // A, B, X, Y where the label does not say otherwise
        6, 12, 7, 8, 9, 4, 5,       // back, guide, start, left and right stick, left and right shoulder
        -1, -1, -1, -1,             // the cross
        13, 14, 15, 16, 17, 18,     // one more, four paddles, the touch surface
    ];
    const int LeftTrigger = 10, RightTrigger = 11;

    sealed class Pad(SDL_JoystickID id, SDL_Gamepad* device)
    {
        public readonly SDL_JoystickID Id = id;
        public readonly SDL_Gamepad* Device = device;
        public readonly string Name = SDL_GetGamepadName(device) ?? "";
        public readonly HashSet<int> Held = [];

        public void Set(int button, bool down)
        {
            if (down ? !Held.Add(button) : !Held.Remove(button)) return;
            if (down) Input.Press(Keys.Gamepad + button); else Input.Release(Keys.Gamepad + button);
        }

        public float Axis(SDL_GamepadAxis axis)
        {
            float value = Math.Max(-1, SDL_GetGamepadAxis(Device, axis) / (float)short.MaxValue);
            return MathF.Abs(value) < Rest ? 0 : value;
        }

        public int Cross(SDL_GamepadButton less, SDL_GamepadButton more) =>
            (SDL_GetGamepadButton(Device, more) ? 1 : 0) - (SDL_GetGamepadButton(Device, less) ? 1 : 0);
    }

    readonly List<Pad> _pads = [];

    public void Read(in SDL_Event happened)
    {
        switch (happened.Type)
        {
            case SDL_EventType.SDL_EVENT_GAMEPAD_ADDED: Add(happened.gdevice.which); break;
            case SDL_EventType.SDL_EVENT_GAMEPAD_REMOVED: Remove(happened.gdevice.which); break;
            case SDL_EventType.SDL_EVENT_GAMEPAD_BUTTON_DOWN:
            case SDL_EventType.SDL_EVENT_GAMEPAD_BUTTON_UP:
                if (Find(happened.gbutton.which) is not { } pad) break;
                int button = ButtonOf(pad, (SDL_GamepadButton)happened.gbutton.button);
                if (button >= 0) pad.Set(button, happened.gbutton.down); else FeedAxes();
                break;
            case SDL_EventType.SDL_EVENT_GAMEPAD_AXIS_MOTION:
                if (Find(happened.gaxis.which) is not { } moved) break;
                var axis = (SDL_GamepadAxis)happened.gaxis.axis;
                if (axis == SDL_GamepadAxis.SDL_GAMEPAD_AXIS_LEFT_TRIGGER) moved.Set(LeftTrigger, moved.Axis(axis) > TriggerPressed);
                else if (axis == SDL_GamepadAxis.SDL_GAMEPAD_AXIS_RIGHT_TRIGGER) moved.Set(RightTrigger, moved.Axis(axis) > TriggerPressed);
                else FeedAxes();
                break;
        }
    }

    public void CloseAll() { while (_pads.Count > 0) Remove(_pads[^1].Id); }

    Pad? Find(SDL_JoystickID id) => _pads.Find(pad => pad.Id == id);

    void Add(SDL_JoystickID id)
    {
        if (Find(id) != null) return;
        var device = SDL_OpenGamepad(id);
        if (device == null) { Log.Warning($"a gamepad cannot be used: {SDL_GetError()}"); return; }
        _pads.Add(new Pad(id, device));
        Announce();
    }

    /// <summary>Whatever was held on it is let go: nobody could release it any more.</summary>
    void Remove(SDL_JoystickID id)
    {
        if (Find(id) is not { } pad) return;
        foreach (int button in pad.Held.ToArray()) pad.Set(button, false);
        _pads.Remove(pad);
        SDL_CloseGamepad(pad.Device);
        FeedAxes();
        Announce();
    }

    void Announce() => Input.GamepadNames = [.. _pads.Select(pad => pad.Name)];

    /// <summary>A to Y are the buttons that bear these letters, wherever a maker has put them.</summary>
    static int ButtonOf(Pad pad, SDL_GamepadButton button) => SDL_GetGamepadButtonLabel(pad.Device, button) switch
    {
        SDL_GamepadButtonLabel.SDL_GAMEPAD_BUTTON_LABEL_A => 0,
        SDL_GamepadButtonLabel.SDL_GAMEPAD_BUTTON_LABEL_B => 1,
        SDL_GamepadButtonLabel.SDL_GAMEPAD_BUTTON_LABEL_X => 2,
        SDL_GamepadButtonLabel.SDL_GAMEPAD_BUTTON_LABEL_Y => 3,
        _ => (int)button < Buttons.Length ? Buttons[(int)button] : -1,
    };

    /// <summary>The cross beats the left stick beside it; with several gamepads the strongest push counts.</summary>
    void FeedAxes()
    {
        float horizontal = 0, vertical = 0, rightX = 0, rightY = 0;
        foreach (var pad in _pads)
        {
            int crossX = pad.Cross(SDL_GamepadButton.SDL_GAMEPAD_BUTTON_DPAD_LEFT, SDL_GamepadButton.SDL_GAMEPAD_BUTTON_DPAD_RIGHT);
            int crossY = pad.Cross(SDL_GamepadButton.SDL_GAMEPAD_BUTTON_DPAD_DOWN, SDL_GamepadButton.SDL_GAMEPAD_BUTTON_DPAD_UP);
            bool cross = crossX != 0 || crossY != 0;
            horizontal = Stronger(horizontal, cross ? crossX : pad.Axis(SDL_GamepadAxis.SDL_GAMEPAD_AXIS_LEFTX));
            vertical = Stronger(vertical, cross ? crossY : -pad.Axis(SDL_GamepadAxis.SDL_GAMEPAD_AXIS_LEFTY));
            rightX = Stronger(rightX, pad.Axis(SDL_GamepadAxis.SDL_GAMEPAD_AXIS_RIGHTX));
            rightY = Stronger(rightY, -pad.Axis(SDL_GamepadAxis.SDL_GAMEPAD_AXIS_RIGHTY));
        }
        Input.SetAxis("Horizontal", horizontal);
        Input.SetAxis("Vertical", vertical);
        Input.SetAxis("Joy X", rightX);
        Input.SetAxis("Joy Y", rightY);
    }

    static float Stronger(float one, float other) => MathF.Abs(other) > MathF.Abs(one) ? other : one;
}
