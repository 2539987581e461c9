/*
 * Translates keys in two steps that Keyboard joins on each key press. Of turns SDL's code into the
 * game's number, and EditOf turns that number, not SDL's code, into an editing step. Characters
 * keep their value, while runs of keys keep their distance from the first of the run: F14 lies one
 * after F13 and becomes Keys.F1 + 13. F13 to F15 and the keypad's 0 have arms of their own because
 * SDL's codes do not continue from F12 or begin the keypad's digits with 0.
 */
using SDL;

namespace Vantor.Engine.Desktop;

/// <summary>From the window's key codes to the game's (<see cref="Keys"/>), and to what they do in a text field.</summary>
static class KeyNumbers
{
    /// <summary>0 for a key that the game does not know.</summary>
    public static int Of(SDL_Keycode key) => key switch
    {
        // Characters, and the few control keys that have one.
        > 0 and <= SDL_Keycode.SDLK_DELETE => (int)key,
        >= SDL_Keycode.SDLK_F1 and <= SDL_Keycode.SDLK_F12 => Keys.F1 + (int)(key - SDL_Keycode.SDLK_F1),
        >= SDL_Keycode.SDLK_F13 and <= SDL_Keycode.SDLK_F15 => Keys.F1 + 12 + (int)(key - SDL_Keycode.SDLK_F13),
        >= SDL_Keycode.SDLK_KP_1 and <= SDL_Keycode.SDLK_KP_9 => Keys.Pad0 + 1 + (int)(key - SDL_Keycode.SDLK_KP_1),
        SDL_Keycode.SDLK_KP_0 => Keys.Pad0,
        SDL_Keycode.SDLK_KP_PERIOD => Keys.PadPoint,
        SDL_Keycode.SDLK_KP_DIVIDE => Keys.PadDivide,
        SDL_Keycode.SDLK_KP_MULTIPLY => Keys.PadMultiply,
        SDL_Keycode.SDLK_KP_MINUS => Keys.PadMinus,
        SDL_Keycode.SDLK_KP_PLUS => Keys.PadPlus,
        SDL_Keycode.SDLK_KP_ENTER => Keys.PadEnter,
        SDL_Keycode.SDLK_UP => Keys.Up,
        SDL_Keycode.SDLK_DOWN => Keys.Down,
        SDL_Keycode.SDLK_RIGHT => Keys.Right,
        SDL_Keycode.SDLK_LEFT => Keys.Left,
        SDL_Keycode.SDLK_INSERT => Keys.Insert,
        SDL_Keycode.SDLK_HOME => Keys.Home,
        SDL_Keycode.SDLK_END => Keys.End,
        SDL_Keycode.SDLK_PAGEUP => Keys.PageUp,
        SDL_Keycode.SDLK_PAGEDOWN => Keys.PageDown,
        SDL_Keycode.SDLK_RSHIFT => Keys.RightShift,
        SDL_Keycode.SDLK_LSHIFT => Keys.LeftShift,
        SDL_Keycode.SDLK_RCTRL => Keys.RightControl,
        SDL_Keycode.SDLK_LCTRL => Keys.LeftControl,
        SDL_Keycode.SDLK_RALT => Keys.RightAlt,
        SDL_Keycode.SDLK_LALT => Keys.LeftAlt,
        _ => 0,
    };

    /// <summary>
    /// Null, also for 0, makes Keyboard.Edit do nothing; typed characters reach the field through
    /// the text events instead. Pasting and Shift+Tab depend on modifiers, so Edit handles them
    /// before it asks here.
    /// </summary>
    public static TextEdit? EditOf(int key) => key switch
    {
        Keys.Left => TextEdit.Left,
        Keys.Right => TextEdit.Right,
        Keys.Home => TextEdit.Home,
        Keys.End => TextEdit.End,
        Keys.Backspace => TextEdit.Backspace,
        Keys.Delete => TextEdit.Delete,
        Keys.Enter or Keys.PadEnter => TextEdit.Enter,
        Keys.Escape => TextEdit.Escape,
        Keys.Tab or Keys.Down => TextEdit.Next,
        Keys.Up => TextEdit.Previous,
        _ => null,
    };
}
