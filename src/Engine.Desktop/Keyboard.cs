using System.Numerics;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Vantor.Engine.Desktop;

/// <summary>Keys and typed text of one window, composed text included.</summary>
sealed unsafe class Keyboard(SDL_Window* window)
{
    readonly SDL_Window* _window = window;
    /// <summary>What each key was when it went down: the player may change the keyboard's language while he holds it.</summary>
    readonly Dictionary<SDL_Scancode, int> _down = [];
    bool _typing;
    (Vector2, Vector2) _caret;

    public void Read(in SDL_Event happened)
    {
        switch (happened.Type)
        {
            case SDL_EventType.SDL_EVENT_KEY_DOWN:
                int key = KeyNumbers.Of(happened.key.key);
                if (TextInput.On) Edit(key, happened.key.mod);
                if (key == 0 || happened.key.repeat) break;
                _down[happened.key.scancode] = key;
                Input.Press(key);
                break;
            case SDL_EventType.SDL_EVENT_KEY_UP:
                if (_down.Remove(happened.key.scancode, out int released)) Input.Release(released);
                break;
            case SDL_EventType.SDL_EVENT_TEXT_EDITING:
                string composed = Marshal.PtrToStringUTF8((nint)happened.edit.text) ?? "";
                TextInput.Compose(composed, CaretIn(composed, happened.edit.start));
                break;
            case SDL_EventType.SDL_EVENT_TEXT_INPUT:
                TextInput.Type(Marshal.PtrToStringUTF8((nint)happened.text.text) ?? "");
                break;
        }
    }

    /// <summary>Opens and closes the input method with the text field, and keeps its candidates beside the caret.</summary>
    public void Follow()
    {
        if (TextInput.On && (!_typing || _caret != TextInput.Caret))
        {
            _caret = TextInput.Caret;
            var (at, size) = TextInput.Caret;
            float density = SDL_GetWindowPixelDensity(_window);
            var area = new SDL_Rect
            {
                x = (int)(at.X / density), y = (int)(at.Y / density),
                w = Math.Max(1, (int)(size.X / density)), h = Math.Max(1, (int)(size.Y / density)),
            };
            SDL_SetTextInputArea(_window, &area, 0);
        }
        if (TextInput.On == _typing) return;
        _typing = TextInput.On;
        if (_typing) SDL_StartTextInput(_window); else SDL_StopTextInput(_window);
    }

    static void Edit(int key, SDL_Keymod modifiers)
    {
        if (key == 'v' && (modifiers & (SDL_Keymod.SDL_KMOD_CTRL | SDL_Keymod.SDL_KMOD_GUI)) != 0)
            TextInput.Type((SDL_GetClipboardText() ?? "").ReplaceLineEndings(""));
        else if (key == Keys.Tab && (modifiers & SDL_Keymod.SDL_KMOD_SHIFT) != 0)
            TextInput.Edit(TextEdit.Previous);
        else if (KeyNumbers.EditOf(key) is { } edit)
            TextInput.Edit(edit);
    }

    /// <summary>The input method counts whole signs, texts count in halves of the rare ones. Without an answer the caret stands at the end.</summary>
    internal static int CaretIn(string composed, int signs)
    {
        if (signs < 0) return composed.Length;
        int at = 0;
        for (; signs > 0 && at < composed.Length; signs--) at += char.IsSurrogatePair(composed, at) ? 2 : 1;
        return at;
    }
}
