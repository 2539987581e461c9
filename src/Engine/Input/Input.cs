namespace Vantor.Engine;

/// <summary>
/// Keys and gamepad buttons by number: 97 to 122 letters, 273 up, 274 down, 275 right, 276 left, 330 + n gamepad button n
/// (0 to 3 are A, B, X, Y, 4 and 5 the shoulders). The window reports them, tests press them. Without window focus nothing counts as pressed.
/// </summary>
public static class Input
{
    public static void Press(int key) => throw new NotImplementedException();
    public static void Release(int key) => throw new NotImplementedException();
    public static bool IsHeld(int key) => throw new NotImplementedException();
    /// <summary>In this frame.</summary>
    public static bool WentDown(int key) => throw new NotImplementedException();
    /// <summary>Any key, gamepad button or pointer in this frame.</summary>
    public static bool AnyWentDown => throw new NotImplementedException();
    /// <summary>The key or gamepad button that went down in this frame, 0 for none; for the key settings.</summary>
    public static int LastWentDown => throw new NotImplementedException();
    /// <summary>"Horizontal", "Vertical", "Joy X", "Joy Y"; raw, up is positive. Only sticks and the gamepad's cross feed them.</summary>
    public static float Axis(string name) => throw new NotImplementedException();
    public static void SetAxis(string name, float value) => throw new NotImplementedException();
    /// <summary>What is written on the key.</summary>
    public static string KeyName(int key) => throw new NotImplementedException();
    public static IReadOnlyList<string> GamepadNames => throw new NotImplementedException();
    /// <summary>The player used a gamepad last; the hints show its buttons.</summary>
    public static bool GamepadUsedLast => throw new NotImplementedException();
    /// <summary>A text field has the focus: its keys do not act as buttons.</summary>
    public static bool Typing => throw new NotImplementedException();
}
