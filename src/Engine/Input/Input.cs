namespace Vantor.Engine;

/// <summary>
/// Keys and gamepad buttons by number (<see cref="Keys"/>): 97 to 122 letters, 273 up, 274 down, 275 right, 276 left, 330 + n gamepad
/// button n (0 to 3 are A, B, X, Y, 4 and 5 the shoulders). The window reports them between two frames, tests press them.
/// Without window focus nothing counts as pressed.
/// </summary>
public static class Input
{
    static readonly List<(int Key, bool Down)> _reported = [];
    static readonly HashSet<int> _held = [], _wentDown = [], _letGoAlready = [];
    static readonly Dictionary<string, float> _axes = [];
    static bool _pointerReported, _pointerWentDown;

    /// <summary>Counts from the next frame on. While a text field has the focus, its keys are no buttons.</summary>
    public static void Press(int key)
    {
        if (Typing && !Keys.IsGamepad(key)) return;
        _reported.Add((key, true));
        GamepadUsedLast = Keys.IsGamepad(key);
    }

    public static void Release(int key) => _reported.Add((key, false));

    public static bool IsHeld(int key) => Answers(key) && _held.Contains(key);
    /// <summary>In this frame.</summary>
    public static bool WentDown(int key) => Answers(key) && _wentDown.Contains(key);
    /// <summary>Any key, gamepad button or pointer in this frame.</summary>
    public static bool AnyWentDown => Host.Focused && (_pointerWentDown || LastWentDown != 0);
    /// <summary>The key or gamepad button that went down in this frame, 0 for none; for the key settings.</summary>
    public static int LastWentDown { get => Answers(field) ? field : 0; private set; }

    /// <summary>"Horizontal", "Vertical", "Joy X", "Joy Y"; raw, up is positive. Only sticks and the gamepad's cross feed them.</summary>
    public static float Axis(string name) => Host.Focused ? _axes.GetValueOrDefault(name) : 0;

    public static void SetAxis(string name, float value)
    {
        _axes[name] = value;
        if (MathF.Abs(value) > 0.5f) GamepadUsedLast = true;
    }

    /// <summary>What is written on the key.</summary>
    public static string KeyName(int key) => Keys.Name(key);
    /// <summary>The connected gamepads. The window keeps the list, tests set it.</summary>
    public static IReadOnlyList<string> GamepadNames { get; set; } = [];
    /// <summary>The player used a gamepad last; the hints show its buttons.</summary>
    public static bool GamepadUsedLast { get; private set; }
    /// <summary>A text field has the focus: its keys do not act as buttons.</summary>
    public static bool Typing => TextInput.On;

    /// <summary>A mouse button or a finger went down.</summary>
    internal static void PressPointer() { _pointerReported = true; GamepadUsedLast = false; }

    /// <summary>Makes what was reported since the last frame the state of this one.</summary>
    internal static void BeginFrame()
    {
        _wentDown.Clear();
        LastWentDown = 0;
        (_pointerWentDown, _pointerReported) = (_pointerReported, false);
        foreach (int key in _letGoAlready) _held.Remove(key);
        _letGoAlready.Clear();
        if (!Host.Focused) { _held.Clear(); _reported.Clear(); _pointerWentDown = false; }

        foreach (var (key, down) in _reported)
        {
            if (!down)
            {
                // A tap shorter than a frame is held for that one frame, else nobody would see it.
                if (_wentDown.Contains(key)) _letGoAlready.Add(key); else _held.Remove(key);
            }
            else if (_held.Add(key)) { _wentDown.Add(key); LastWentDown = key; }
            else _letGoAlready.Remove(key);
        }
        _reported.Clear();
    }

    internal static void Reset()
    {
        _reported.Clear(); _held.Clear(); _wentDown.Clear(); _letGoAlready.Clear(); _axes.Clear();
        _pointerReported = _pointerWentDown = GamepadUsedLast = false;
        LastWentDown = 0;
        GamepadNames = [];
        TextInput.Reset();
    }

    static bool Answers(int key) => Host.Focused && (!Typing || Keys.IsGamepad(key));
}
