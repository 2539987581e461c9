using System.Numerics;
using SDL;
using static SDL.SDL3;

namespace Vantor.Engine.Desktop;

/// <summary>Mouse and fingers of one window, in its drawn pixels.</summary>
sealed unsafe class Pointers(SDL_Window* window)
{
    /// <summary>Nanoseconds from the end of one click to the next one, which no hand can do.</summary>
    const ulong Echo = 5_000_000;

    readonly SDL_Window* _window = window;
    ulong _released;
    /// <summary>The finger behind each id that the game sees; an id is free again when its finger is lifted.</summary>
    readonly List<SDL_FingerID?> _fingers = [];

    public void Read(in SDL_Event happened)
    {
        switch (happened.Type)
        {
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION:
                Pointer.Move(Pointer.Mouse, Pixels(happened.motion.x, happened.motion.y));
                break;
            // On X11 a click without length, as some touchpads and remote desktops send it, is reported twice.
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN when _released != 0 && happened.button.timestamp - _released < Echo: break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN when happened.button.Button == SDLButton.SDL_BUTTON_LEFT:
                Pointer.Down(Pointer.Mouse, Pixels(happened.button.x, happened.button.y));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP when happened.button.Button == SDLButton.SDL_BUTTON_LEFT:
                _released = happened.button.timestamp;
                Pointer.Up(Pointer.Mouse, Pixels(happened.button.x, happened.button.y));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN when happened.button.Button == SDLButton.SDL_BUTTON_RIGHT: Input.Press(Keys.MouseBack); break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP when happened.button.Button == SDLButton.SDL_BUTTON_RIGHT: Input.Release(Keys.MouseBack); break;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL:
                Pointer.Wheel(happened.wheel.y, Pixels(happened.wheel.mouse_x, happened.wheel.mouse_y));
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_MOUSE_LEAVE:
                Pointer.Move(Pointer.Mouse, new Vector2(-1));
                break;
            case SDL_EventType.SDL_EVENT_FINGER_DOWN: Pointer.Down(IdOf(happened.tfinger.fingerID), Place(happened)); break;
            case SDL_EventType.SDL_EVENT_FINGER_MOTION: Pointer.Move(IdOf(happened.tfinger.fingerID), Place(happened)); break;
            case SDL_EventType.SDL_EVENT_FINGER_UP:
            case SDL_EventType.SDL_EVENT_FINGER_CANCELED:
                int id = IdOf(happened.tfinger.fingerID);
                Pointer.Up(id, Place(happened));
                _fingers[id] = null;
                break;
        }
    }

    Vector2 Pixels(float x, float y) => new Vector2(x, y) * SDL_GetWindowPixelDensity(_window);

    /// <summary>Fingers are reported as shares of the window.</summary>
    static Vector2 Place(in SDL_Event happened) =>
        new Vector2(happened.tfinger.x, happened.tfinger.y) * new Vector2(GameWindow.Size.Width, GameWindow.Size.Height);

    int IdOf(SDL_FingerID finger)
    {
        int id = _fingers.IndexOf(finger);
        if (id >= 0) return id;
        id = _fingers.IndexOf(null);
        if (id < 0) { id = _fingers.Count; _fingers.Add(null); }
        _fingers[id] = finger;
        return id;
    }
}
