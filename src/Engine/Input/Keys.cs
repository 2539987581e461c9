namespace Vantor.Engine;

/// <summary>Numbers of keys. Letters, digits and signs have the number of their lower-case character.</summary>
public static class Keys
{
    public const int Backspace = 8, Tab = 9, Enter = 13, Escape = 27, Space = 32, Delete = 127;
    public const int Up = 273, Down = 274, Right = 275, Left = 276, Insert = 277, Home = 278, End = 279, PageUp = 280, PageDown = 281;
    /// <summary>F1 to F15 follow each other.</summary>
    public const int F1 = 282, F3 = F1 + 2;
    /// <summary>The digits of the number block follow each other.</summary>
    public const int Pad0 = 256, PadPoint = 266, PadDivide = 267, PadMultiply = 268, PadMinus = 269, PadPlus = 270, PadEnter = 271;
    public const int RightShift = 303, LeftShift = 304, RightControl = 305, LeftControl = 306, RightAlt = 307, LeftAlt = 308;
    /// <summary>The mouse's second button goes back, as on every list. The first one is a pointer and no key.</summary>
    public const int MouseBack = 324;
    /// <summary>Gamepad button n is this number + n.</summary>
    public const int Gamepad = 330, GamepadButtons = 20;

    public static bool IsGamepad(int key) => key is >= Gamepad and < Gamepad + GamepadButtons;

    /// <summary>What is written on the key; empty for a number that is no key.</summary>
    public static string Name(int key) => key switch
    {
        > Space and < Delete => char.ToUpperInvariant((char)key).ToString(),
        >= F1 and < F1 + 15 => "F" + (key - F1 + 1),
        >= Pad0 and < PadPoint => "Num " + (key - Pad0),
        _ when IsGamepad(key) => GamepadName(key - Gamepad),
        Backspace => "Backspace", Tab => "Tab", Enter => "Enter", Escape => "Esc", Space => "Space", Delete => "Del",
        Up => "↑", Down => "↓", Right => "→", Left => "←",
        Insert => "Ins", Home => "Home", End => "End", PageUp => "PgUp", PageDown => "PgDn",
        PadPoint => "Num .", PadDivide => "Num /", PadMultiply => "Num *", PadMinus => "Num -", PadPlus => "Num +", PadEnter => "Num Enter",
        LeftShift or RightShift => "Shift", LeftControl or RightControl => "Ctrl", LeftAlt or RightAlt => "Alt",
        _ => "",
    };

    static string GamepadName(int button) => button switch
    {
        0 => "A", 1 => "B", 2 => "X", 3 => "Y", 4 => "LB", 5 => "RB", 6 => "Back", 7 => "Start", 8 => "LS", 9 => "RS", 10 => "LT", 11 => "RT",
        _ => "Pad " + button,
    };
}
