using System.Numerics;

namespace Vantor.Engine;

/// <summary>What the editing keys of a text field do. A held key repeats.</summary>
public enum TextEdit { Left, Right, Home, End, Backspace, Delete, Enter, Escape, Next, Previous }

/// <summary>
/// Typed text on its way to the text field that has the focus. The field starts it, moves the caret's place along and stops it;
/// the window (or a test) reports what the player types. Text still being composed by an input method is drawn by the field itself,
/// the system opens its list of candidates beside the caret.
/// </summary>
public static class TextInput
{
    /// <summary>A text field takes the keys; they do not act as buttons until it stops.</summary>
    public static bool On { get; private set; }
    /// <summary>The caret in window pixels from the upper left corner: place and size.</summary>
    public static (Vector2 At, Vector2 Size) Caret { get; private set; }
    /// <summary>Text that the input method has not handed over yet; empty for none.</summary>
    public static string Composition { get; private set; } = "";
    /// <summary>Place of the caret inside <see cref="Composition"/>, from 0 to its length.</summary>
    public static int CompositionCaret { get; private set; }

    /// <summary>Finished text: a sign, a composed word, or what was pasted.</summary>
    public static event Action<string>? Typed;
    public static event Action<TextEdit>? Edited;

    /// <summary>Also moves the caret of a field that already has the keys.</summary>
    public static void Start(Vector2 caretAt, Vector2 caretSize) { On = true; Caret = (caretAt, caretSize); }

    public static void Stop() { On = false; Compose("", 0); }

    public static void Type(string text)
    {
        if (!On || text == "") return;
        Compose("", 0);
        Typed?.Invoke(text);
    }

    public static void Compose(string text, int caret) =>
        (Composition, CompositionCaret) = On ? (text, Math.Clamp(caret, 0, text.Length)) : ("", 0);

    /// <summary>While text is being composed, the keys belong to the input method.</summary>
    public static void Edit(TextEdit edit) { if (On && Composition == "") Edited?.Invoke(edit); }

    internal static void Reset() { Stop(); Typed = null; Edited = null; }
}
